/*
 * Runs the client's connection code against a simulated line that is network, socket and server in
 * one and moves only when Pass steps it, so minutes of trouble take no real time. A test brings
 * the connection to some state, disturbs the line and lets time pass; then it checks whether the
 * game goes on, the player is sent to the login or the line stays down. Events of the line are
 * queued and raised on its next step, as a real network would report them later. The last test
 * exchanges the simulated line for a real local socket.
 */
#include <asio.hpp>

#include "config/records/ScenePo.h"
#include "features/quests/QuestNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "framework/Facade.h"
#include "framework/KFramework.h"
#include "login/LoginNotes.h"
#include "login/UserProxy.h"
#include "net/CommandManager.h"
#include "net/LineState.h"
#include "net/NetMgr.h"
#include "net/NetworkProxy.h"
#include "net/ReconnectProxy.h"
#include "net/Request.h"
#include "net/messages/Session.h"
#include "net/transport/GamePacket.h"
#include "net/transport/NetworkManager.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/WindowTest.h"
#include "world/combat/GameCDMgr.h"
#include "world/scene/SceneController.h"

namespace G::gameconnectiontest {

// Refused closes the line and fails each new attempt; Dropped closes it once and lets new attempts
// through. Silent leaves it open, but what is sent vanishes and attempts hang. BadPacket only
// reports an error and closes nothing.
enum class Trouble { Refused, Dropped, Silent, BadPacket };

// Network, socket and game server in one, on the virtual clock.
class Line : public F::INetworkManager, public F::IConnector, public std::enable_shared_from_this<Line> {
 public:
  Trouble trouble = Trouble::BadPacket;
  bool troubled = false;
  bool open = false;
  int attempts = 0, beats = 0, rebuilds = 0;
  bool rebuildable = true;  // answers requests for the scene
  bool refuses = false;     // them, and hangs up on the login that follows
  // The raw bytes of each legacy command that got through, in order, with the id in the first two.
  std::vector<std::string> commands;
  std::string address;

  Ptr<F::IConnector> CreateConnector(const std::string&, std::shared_ptr<F::INetworkAdapter>) override {
    // Network and connector are the same object, so the client's connector shares its life with
    // the fixture's pointer.
    return Ptr<F::IConnector>(shared_from_this());
  }
  float pingInterval() const override { return 30; }
  void SetPingInterval(float) override {}
  float lastPing() const override { return 0; }
  float averagePing() const override { return 0; }
  void SetDefaultHandler(PacketHandler handler) override { receive_ = std::move(handler); }

  // Only notes the attempt; Step decides whether it succeeds, fails or hangs.
  void Connect(const std::string& to) override {
    ++attempts;
    address = to;
    attempt_ = true;
  }
  void Close() override {
    // A line that is already down reports nothing, so one loss can't be reported twice. An attempt
    // that still hangs counts as something to close.
    if (!open && !attempt_) return;
    open = attempt_ = false;
    Later([this] { networkClosed.Raise({}); });
  }
  void Send(Ptr<F::IPacket> packet) override {
    const auto& sent = static_cast<const GamePacket&>(*packet);
    // What is sent on a closed or silent line is lost without an error, and it isn't counted
    // either.
    if (!open || (troubled && trouble == Trouble::Silent)) return;
    if (sent.command) {
      commands.push_back(sent.command->ToArray());
      const int id = ByteArray(sent.command->ToArray()).ReadShort();
      // Both kinds of heartbeat count as signs of life, but only CMD_MAP_HEARTBEAT gets an answer
      // below.
      beats += id == ProtocolIn::CMD_MAP_HEARTBEAT || id == ProtocolIn::CMD_MAP_HEARTBEAT_EX;
      if (refuses && id == ProtocolIn::CMD_LOGIN) return Close();
      if (id == ProtocolIn::CMD_MAP_HEARTBEAT) Answer(GamePacket(msg::S2CHeartBeat::MessageType, msg::S2CHeartBeat()));
    } else if (sent.id == msg::C2SReconnection::MessageType) {
      ++rebuilds;
      // With refuses set, the answer carries states 0 instead of 1. Without rebuildable there is
      // no answer at all, though the request is still counted.
      const msg::S2CReconnection answer{.states = refuses ? 0 : 1};
      if (rebuildable) Answer(GamePacket(msg::S2CReconnection::MessageType, answer));
    }
  }
  // The packet is copied and delivered on the next step, even if the line has been closed by then.
  void Answer(const GamePacket& packet) {
    Later([this, packet] { receive_(*this, Ptr<F::IPacket>(New<GamePacket>(packet))); });
  }
  // The trouble lasts until a test sets troubled to false. Starting it again also restarts the
  // count of silent seconds.
  void Begin(Trouble what) {
    trouble = what;
    troubled = true;
    silentFor_ = 0;
    if (trouble == Trouble::Refused || trouble == Trouble::Dropped) Close();
    if (trouble == Trouble::BadPacket) Fail(F::NetworkError::CustomError);
  }
  void Step(float seconds) {
    // The list is taken out before it runs: acts queued by these acts go to a fresh list and wait
    // for the next step, and the loop's own list doesn't change under it.
    for (const auto& act : std::exchange(later_, {})) act();
    const bool silent = troubled && trouble == Trouble::Silent;
    // During silence attempt_ stays set, so the attempt goes through as soon as the silence ends,
    // unless the client has closed it before.
    if (attempt_ && !silent) {
      attempt_ = false;
      if (troubled && trouble == Trouble::Refused) {
        networkClosed.Raise({});
        Fail(F::NetworkError::ConnectError);
      } else {
        open = true;
        networkConnected.Raise({});
      }
    }
    silentFor_ = open && silent ? silentFor_ + seconds : 0;
    // With steps of 0.25 the sum must pass 60, so the error first comes at 60.25 seconds of
    // silence on an open line, and then on each further step.
    if (silentFor_ > 60) Fail(F::NetworkError::LossPing);
  }

 private:
  void Later(std::function<void()> act) { later_.push_back(std::move(act)); }
  void Fail(F::NetworkError error) {
    F::NetworkErrorEventArgs args;
    args.errorCode = error;
    networkError.Raise(args);
  }

  PacketHandler receive_;
  std::vector<std::function<void()>> later_;
  bool attempt_ = false;
  float silentFor_ = 0;
};

// Hears how the player is sent back.
class Watcher : public Mediator {
 public:
  Watcher() : Mediator("Watcher") {
    On(NotificationConstant::MAIN_SCENE_BACK_TO_LOGIN, &Watcher::Heard);
    On(NotificationConstant::CLEAR_ALL_TASKS, &Watcher::Heard);
  }
  // Two different notes count here, so one way back may raise the number by more than one; the
  // tests only compare it with zero.
  void Heard() { ++backToLogin; }
  int backToLogin = 0;
};

class GameConnection : public WindowTest {
 protected:
  GameConnection() {
    CommandManager::init();
    // The simulated line is put in place before Init, as the real network is in the last test.
    NetworkProxy::SetNetwork(line);
    NetworkProxy::Instance().Init();
    ReconnectProxy::Instance().Init();
    Facade::RegisterMediator(watcher);
    Facade::RegisterProxy(role);
  }
  ~GameConnection() override {
    // These are static and would otherwise carry this test's scene into the next one.
    SceneController::curScenePo = {};
    SceneController::loadingFinished = false;
  }

  // Time passes in whole steps of a quarter second, so 0.3 becomes two steps and 0.2 becomes one.
  // The line goes first, so that the manager sees its events in the same step.
  void Pass(float seconds) {
    constexpr float kStep = 0.25f;
    for (float passed = 0; passed < seconds; passed += kStep) {
      line.Step(kStep);
      NetMgr::Instance()->update();
      GameCDMgr::getInstance().update();
      engine_.Step(kStep);
    }
  }
  void EnterGame() {
    role.roleBaseInfo->roleid = 77;
    // Static because the row is made from its address and is still used after this method returns.
    static const ScenePo scene;
    SceneController::curScenePo = Row<ScenePo>(&scene);
    SceneController::loadingFinished = true;
    // SignedIn has to come first: from SigningIn a direct change to Playing is refused, as the
    // table in KnowsWhereItStands shows.
    for (const LineState next : {LineState::SignedIn, LineState::Playing}) NetMgr::Instance()->To(next);
  }
  void Play() {
    Pass(16);
    NetMgr::Instance()->Connect("127.0.0.1", 9001, {});
    Pass(1);
    EnterGame();
  }
  void Reach(LineState state);
  // An open line isn't proof enough; heartbeats must also arrive within six seconds.
  bool Answering() {
    const int before = line.beats;
    Pass(6);
    return line.open && line.beats > before;
  }

  // The module keeps it to the engine's end.
  const std::shared_ptr<Line> held_ = std::make_shared<Line>();
  // Refers into held_ and therefore has to be declared after it.
  Line& line = *held_;
  Watcher watcher;
  RoleInfoProxy role;
  int connections = 0, refusals = 0;
};

TEST_F(GameConnection, IsNeverDeafAfterTrouble) {
  enum class Stage { FirstAttempt, AtLogin, InGame, TakingUp };
  int cases = 0;
  for (const Stage stage : {Stage::FirstAttempt, Stage::AtLogin, Stage::InGame, Stage::TakingUp}) {
    for (const Trouble trouble : {Trouble::Refused, Trouble::Dropped, Trouble::Silent, Trouble::BadPacket}) {
      // The trouble ends either after 25 seconds or after 150, which is longer than the 60 the
      // silent line itself waits before it reports an error.
      for (const float seconds : {25.0f, 150.0f}) {
        SCOPED_TRACE(testing::Message() << "stage " << int(stage) << ", trouble " << int(trouble) << ", " << seconds);
        NetMgr::Instance()->ResetReconnect();
        role.Reset();
        SceneController::curScenePo = {};
        SceneController::loadingFinished = false;
        Pass(20);
        // Begun before the connection is made, so that it meets the very first attempt; the other
        // stages get their trouble only further down.
        if (stage == Stage::FirstAttempt) line.Begin(trouble);
        refusals = 0;
        NetMgr::Instance()->Connect("127.0.0.1", 9001, [this](bool connected) { refusals += !connected; });
        Pass(1);
        if (stage >= Stage::InGame) EnterGame();
        // Two steps after the loss the client is busy with its return, and the trouble strikes
        // there.
        if (stage == Stage::TakingUp) {
          line.Close();
          Pass(0.3f);
        }
        watcher.backToLogin = 0;
        line.Begin(trouble);
        Pass(seconds);
        line.troubled = false;
        Pass(60);
        // Three ends are fine: the game goes on, the player is sent to the login, or the caller
        // has heard exactly one refusal. Anything else would be a client that waits forever.
        EXPECT_TRUE(Answering() || watcher.backToLogin > 0 || refusals == 1);
        // One bad packet must not cost the player the game, except while the line is being taken
        // up again.
        const bool harmless = trouble == Trouble::BadPacket && stage != Stage::TakingUp;
        EXPECT_TRUE(!harmless || watcher.backToLogin == 0);
        NetMgr::Instance()->Close();
        Pass(1);
        ++cases;
      }
    }
  }
  EXPECT_EQ(cases, 32);
}

// By what happens to a client, not by orders.
void GameConnection::Reach(LineState state) {
  // The cleanup comes first, since Reach is called again and again within one test and each call
  // must start from Closed.
  const auto net = NetMgr::Instance();
  line.troubled = false;
  // Without an answer to its request for the scene, the client stays in Returning.
  line.rebuildable = state != LineState::Returning;
  net->ResetReconnect();
  net->Close();
  role.Reset();
  SceneController::curScenePo = {};
  SceneController::loadingFinished = false;
  Pass(20);
  if (state == LineState::Closed) return;
  // A silent line keeps the attempt hanging, and so the state at Connecting.
  if (state == LineState::Connecting) line.Begin(Trouble::Silent);
  net->Connect("127.0.0.1", 9001, [this](bool connected) { refusals += !connected; });
  Pass(1);
  if (state == LineState::SignedIn) net->To(state);
  // Needs Lost, Returning and Leaving to stand after Playing in the enum, as each of them is
  // reached from the game.
  if (state >= LineState::Playing) EnterGame();
  // The silence has to begin before the line is closed; otherwise the next attempt would succeed
  // and end in Returning.
  if (state == LineState::Lost) line.Begin(Trouble::Silent);
  if (state == LineState::Lost || state == LineState::Returning) line.Close();
  if (state == LineState::Leaving) UserProxy::SetBackLogin(true);
  Pass(2);
}

TEST_F(GameConnection, IsTakenUpAtOnceWhenItIsLostAgainOnItsReturn) {
  Reach(LineState::Returning);
  const int before = line.attempts;
  line.Close();
  Pass(2);
  EXPECT_GT(line.attempts, before);
}

// As a gate does whose server is still starting.
TEST_F(GameConnection, OutlivesAMomentInWhichEachReturnIsCutOff) {
  Play();
  line.rebuildable = false;
  // Twenty losses a second apart, each while the scene is still unanswered, must not use up the
  // client's patience.
  for (int i = 0; i < 20; ++i) {
    line.Close();
    Pass(1);
  }
  line.rebuildable = true;
  Pass(15);
  EXPECT_EQ(watcher.backToLogin, 0);
  EXPECT_TRUE(Answering());
}

TEST_F(GameConnection, KnowsWhereItStands) {
  using enum LineState;
  // Dropped closes the line, then Silent lets all further attempts hang, so no return can succeed.
  const auto serverDies = [this] { line.Begin(Trouble::Dropped), line.Begin(Trouble::Silent); };
  const auto throwsOut = [] { NetMgr::Instance()->Close(); };
  const auto signsInAnew = [this] {
    NetMgr::Instance()->ResetReconnect();
    Pass(1);
    NetMgr::Instance()->Connect("127.0.0.1", 9001, {});
  };
  const auto leaves = [] { UserProxy::SetBackLogin(true); };
  const auto letsIn = [] { NetMgr::Instance()->To(Playing); };
  // Each row gives a starting state and the state expected after each of the five events.
  const struct {
    LineState from, serverDies, throwsOut, signsInAnew, leaves;
    std::optional<LineState> letsIn;  // none where nobody has asked
  } rows[] = {
      {Closed, Closed, Closed, SigningIn, Leaving, {}},       {Connecting, Closed, Closed, Connecting, Leaving, {}},
      {SigningIn, Lost, Closed, SigningIn, Leaving, {}},      {SignedIn, Lost, Closed, SignedIn, Leaving, Playing},
      {Playing, Lost, Closed, Playing, Leaving, Playing},     {Lost, Lost, Closed, Connecting, Leaving, {}},
      {Returning, Lost, Closed, Returning, Leaving, Playing}, {Leaving, Leaving, Closed, Leaving, Leaving, Leaving},
  };
  for (const auto& row : rows) {
    // Reaches the starting state anew for each event, so that the events can't influence one
    // another.
    const auto after = [&](const auto& event, float seconds = 2) {
      Reach(row.from);
      EXPECT_EQ(EnumName(NetMgr::Instance()->state()), EnumName(row.from));
      event();
      Pass(seconds);
      return EnumName(NetMgr::Instance()->state());
    };
    SCOPED_TRACE(EnumName(row.from));
    // Longer than the usual two seconds, because a hanging attempt is only given up after its ten
    // seconds.
    EXPECT_EQ(after(serverDies, 20), EnumName(row.serverDies));
    EXPECT_EQ(after(throwsOut), EnumName(row.throwsOut));
    EXPECT_EQ(after(signsInAnew), EnumName(row.signsInAnew));
    EXPECT_EQ(after(leaves), EnumName(row.leaves));
    // Where the change isn't allowed the state must stay as it was; the next line then expects
    // exactly one error for the whole row.
    EXPECT_EQ(after(letsIn), EnumName(row.letsIn.value_or(row.from)));
    EXPECT_EQ(TakeCaught(), row.letsIn ? 0u : 1u) << "a change that can't be is told of";
  }
}

TEST_F(GameConnection, RebuildsTheSceneAfterALoss) {
  Pass(16);
  NetMgr::Instance()->Connect("127.0.0.1", 9001, [this](bool connected) { connections += connected; });
  Pass(1);
  EXPECT_EQ(line.address, "127.0.0.1:9001");
  EXPECT_EQ(connections, 1);
  EnterGame();
  line.Close();
  Pass(5);
  EXPECT_EQ(line.rebuilds, 1);
  // The caller's function hears of the first connection only, not of the return.
  EXPECT_EQ(connections, 1);
  EXPECT_TRUE(NetMgr::Instance()->isReconnect()) << "the next loss continues the game, too";
  EXPECT_TRUE(Answering());

  // Where the server stays silent, the role logs in anew.
  Pass(16);
  line.rebuildable = false;
  line.Close();
  Pass(5);
  EXPECT_EQ(line.rebuilds, 2);
  line.commands.clear();
  Pass(30);
  // The id is sent with its low byte first, so EA 03 is 0x03EA, or 1002.
  const auto isLogin = [](const std::string& command) { return command.starts_with("\xEA\x03"); };
  EXPECT_EQ(std::ranges::count_if(line.commands, isLogin), 1);

  // Left on purpose, the line stays down, however long ago the last loss was.
  Pass(16);
  // The test above has shown that a loss is normally followed by a return; after these two calls
  // there must be none for a minute.
  NetMgr::Instance()->ResetReconnect();
  NetMgr::Instance()->Close();
  Pass(60);
  EXPECT_FALSE(line.open);
}

TEST_F(GameConnection, ComesBackSoonAfterEachLoss) {
  Play();
  Pass(60);
  EXPECT_EQ(line.attempts, 1) << "a live line is left alone";
  // Without a route each attempt fails at once.
  line.Begin(Trouble::Refused);
  // The attempts of these eight seconds all fail, yet the next one has to follow within four
  // seconds of the route's recovery.
  Pass(8);
  line.troubled = false;
  Pass(4);
  EXPECT_EQ(line.rebuilds, 1);
  // It flickers.
  line.Close();
  Pass(3);
  EXPECT_EQ(line.rebuilds, 2);
  // It dies without a word.
  line.Begin(Trouble::Silent);
  // The line reports its own error only after 60 seconds, so the client has to notice the missing
  // answers by itself.
  Pass(21);
  line.troubled = false;
  Pass(11);
  EXPECT_EQ(line.rebuilds, 3);
  EXPECT_EQ(watcher.backToLogin, 0);
}

TEST_F(GameConnection, LeavesAnAttemptItsTime) {
  Play();
  line.Begin(Trouble::Silent);
  line.Close();
  Pass(38);
  // The count includes the attempt made by Play, which leaves at most three for these 38 seconds.
  EXPECT_LE(line.attempts, 4) << "each has ten seconds";
  line.troubled = false;
  Pass(4);
  EXPECT_EQ(line.rebuilds, 1);
}

// As it may be after the server's restart.
TEST_F(GameConnection, EndsAtTheLoginWhenTheSceneIsRefusedAgainAndAgain) {
  Play();
  // The scene is refused and the login that follows is cut off, so no return can ever succeed. The
  // client must give up after a few tries instead of going round forever.
  line.refuses = true;
  line.Close();
  Pass(20);
  EXPECT_LE(line.rebuilds, 5);
  EXPECT_GT(watcher.backToLogin, 0);
}

TEST_F(GameConnection, ExpectsNoAnswerOfALineLeftOnPurpose) {
  Play();
  line.rebuildable = false;
  line.Close();
  Pass(5);
  EXPECT_EQ(line.rebuilds, 1);
  // The request for the scene is still open here; once the line is closed, its missing answer must
  // not send anyone to the login.
  NetMgr::Instance()->Close();
  role.Reset();  // as a logout leaves it
  watcher.backToLogin = 0;
  Pass(60);
  EXPECT_EQ(watcher.backToLogin, 0);
}

TEST_F(GameConnection, StaysDownAfterAForcedQuit) {
  Play();
  line.Answer(GamePacket(msg::S2CForceQuit::MessageType, msg::S2CForceQuit{.states = 1}));
  // Unlike a plain loss, this end must not be followed by a return, though the test itself never
  // calls ResetReconnect.
  Pass(60);
  EXPECT_FALSE(line.open);
  EXPECT_TRUE(UIManager::HasView("MessageBoxView-OK")) << "and tells why";
}

TEST_F(GameConnection, WritesLegacyCommandsByTheTypesOfTheirArguments) {
  NetMgr::Instance()->Connect("127.0.0.1", 9001, {});
  Pass(0.2f);
  Request(18401, std::uint8_t{1}, std::int16_t{2}, 3, std::vector{4, 5}, "ab");
  ASSERT_EQ(line.commands.size(), 1u);
  // Low bytes come first: 18401 is 0x47E1, so E1 47, then one byte, two for 2 and four for 3. The
  // vector's two ints follow without a count, while the text has a 16-bit length ahead of it. That
  // makes 2+1+2+4+8+2+2 = 21 bytes, given explicitly because the literal contains zeros.
  EXPECT_EQ(line.commands.at(0), std::string("\xE1\x47\1\2\0\3\0\0\0\4\0\0\0\5\0\0\0\2\0ab", 21));
}

TEST_F(GameConnection, DeliversLegacyCommands) {
  // Static, so that the bound function can reach it without a capture; hence it is emptied at the
  // start.
  static std::string heard;
  heard.clear();
  CommandManager::Bind(2, [](ByteArray& command) { heard += std::to_string(command.ReadInt()); });
  // An id can have only one taker; a second Bind fails loudly.
  EXPECT_THROW(CommandManager::Bind(2, nullptr), Fault);
  NetMgr::Instance()->Connect("127.0.0.1", 9001, {});
  // One that is too short and one that nobody takes cost only themselves.
  for (const auto& command : {std::string("\2\0", 2), std::string("\x0F\x27", 2), std::string("\2\0\5\0\0\0", 6)}) {
    line.Answer(GamePacket(ByteArray::Create(command)));
  }
  Pass(1);
  EXPECT_EQ(heard, "5");
  // The three commands have the ids 2, 9999 and 2 again; together they leave one error and one
  // delivered 5.
  EXPECT_EQ(TakeCaught(), 1u);
}

TEST_F(GameConnection, TakesARealSocketUpAgain) {
  asio::io_context context;
  // Port 0 lets the system choose a free one, which is read back when the client connects.
  asio::ip::tcp::acceptor acceptor(context, {asio::ip::make_address("127.0.0.1"), 0});
  // Accepting is polled between engine steps; a blocking call would stop the very client it waits
  // for.
  acceptor.non_blocking(true);
  asio::ip::tcp::socket peer(context);
  SceneNode::Make("KFramework")->Add<KFramework>();
  NetworkProxy::SetNetwork(KFramework::NetworkManager());
  NetworkProxy::Instance().Init();
  Pass(16);
  engine_.Pace(1);
  const auto connect = [&] {
    const auto accepted = [&] {
      asio::error_code none;
      acceptor.accept(peer, none);
      return !none;
    };
    // An accepted socket is only half the way: the client has to report the connection as well,
    // before the test goes on.
    return engine_.RunUntil(accepted, 100) &&
           engine_.RunUntil([] { return NetworkProxy::Instance().connected(); }, 100);
  };
  NetMgr::Instance()->Connect("127.0.0.1", acceptor.local_endpoint().port(), {});
  ASSERT_TRUE(connect());
  engine_.Step();
  EnterGame();
  // Plays the loss, and also frees peer for the second accept, which needs a socket that isn't
  // open.
  peer.close();
  ASSERT_TRUE(connect());
  // The first packet on the new line asks for the scene.
  ASSERT_TRUE(engine_.RunUntil([&] { return peer.available() >= 8; }, 100));
  std::string header(8, 0);
  // Reading blocks until all eight bytes are there, which the wait before has already made sure
  // of.
  asio::read(peer, asio::buffer(header));
  EXPECT_EQ(header.substr(4), std::string("\xCE\x56\x94\x01", 4));
}

}  // namespace G::gameconnectiontest
