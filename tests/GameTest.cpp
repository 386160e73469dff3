/*
 * Puts a test between the client and its server: packets go in through the fake line's ToClient,
 * and what the client sends is searched for in FromClient. The constructor fixes the clock, boots
 * to the login screen, signs in, then sets the time and the random seed again, so a test body
 * starts from the same state. Operations that feed or touch the client end in Settle, which steps
 * the engine until no window is loading. Waits that a test can't do without go through Need, which
 * raises a Fault listing the caught output.
 */
#include "tests/GameTest.h"

#include "boot/RegisterAll.h"
#include "config/KLocalization.h"
#include "config/helpers/GameApp.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/Ui.h"
#include "engine/core/Lacks.h"
#include "engine/core/Random.h"
#include "engine/device/Web.h"
#include "engine/widgets/Text.h"
#include "framework/Note.h"
#include "login/LoginNotes.h"
#include "net/NetworkProxy.h"
#include "net/transport/GamePacket.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "standin/TestPlayer.h"
#include "tests/FakeLine.h"
#include "ui/UIManager.h"
#include "ui/dialogs/PopTips.h"

namespace G::gametest {

// Reads each tip as it appears: it may have faded before the test asks.
class TipReader : public SingletonEmber<TipReader> {
 public:
  // Grows by one entry per tip until Tips takes the whole list and leaves an empty one.
  std::vector<std::string> texts;

 protected:
  // Counts on node ids growing with each new tip and on the walk meeting them in that order: a tip
  // met after one with a higher id would be passed over.
  void LateFrame() override {
    const auto layer = UIManager::GetCanvasLayer(CanvasLayerOption::System);
    if (!layer) return;
    for (const auto& tip : layer->Node().AllBelow<Poptip>()) {
      if (tip->Node().Id() <= newest_) continue;
      newest_ = tip->Node().Id();
      texts.push_back(tip->text->GetText());
    }
  }

 private:
  // The id of the last tip read. It keeps a tip that stays for many frames from being noted twice,
  // while two tips of equal text still count as two, being different nodes.
  int newest_ = 0;
};

// Line breaks stand between the texts only: "one" and "two" give "one\ntwo", and no texts give an
// empty string.
static std::string Lines(const auto& texts) {
  std::string lines;
  for (const std::string& text : texts) lines += text + "\n";
  if (!lines.empty()) lines.pop_back();
  return lines;
}

// Each byte brings its own leading space, so 0x1f becomes " 1f" and the messages in WasSentAs need
// none before it. The bytes are read as unsigned, since a negative char would index outside the
// digits.
static std::string Hex(std::string_view bytes) {
  constexpr std::string_view digits = "0123456789abcdef";
  std::string hex;
  for (const unsigned char byte : bytes) hex += {' ', digits[byte / 16], digits[byte % 16]};
  return hex;
}

// A test can't go on without it, and what was caught on the way mostly tells why.
static void Need(bool reached, std::string_view what) {
  if (reached) return;
  std::string text(what);
  for (const auto& line : Output::Caught()) text += "\ncaught: " + line.source + ": " + line.text;
  throw Fault(text);
}

static void AnswerPages() {
  Web::On("http", [](const WebCall& call) -> WebAnswer {
    if (call.address.ends_with("/noticeInfo.json")) return {R"({"list": [], "isEject": 0})"};
    if (!call.address.ends_with("/serverInfo.json")) return {.status = 404};
    return {R"({"code": 0, "ServerList": [{"groupId": 1, "groupName": "G1", "serverId": 1, "serverName": "S1",
                                           "serverIp": "127.0.0.1", "serverPort": 9001, "serverState": 1}]})"};
  });
}

// Works on the line's own list, so the packet found is gone for later searches; the others keep
// their order.
static Ptr<GamePacket> TakeSent(const std::function<bool(const GamePacket&)>& wanted) {
  auto& packets = FakeLine::Instance()->FromClient();
  const auto found = std::ranges::find_if(packets, [&](const auto& packet) { return wanted(*packet); });
  if (found == packets.end()) return {};
  // A pointer of its own, as erasing destroys the element that `found` refers to.
  const Ptr<GamePacket> packet = *found;
  packets.erase(found);
  return packet;
}

}  // namespace G::gametest

GameTest::GameTest() : EngineTest({.invent = true}, Reads::ProjectFiles) {
  engine::Clock::SetUtc(kNow);
  // The offset is in seconds, 28800, and the same at every instant, so no test meets a change to
  // summer time.
  engine::Clock::SetZone([](std::int64_t) { return 8 * 3600; });
  Boot();
  SignIn();
  // However long the boot comes to be, and whatever it draws.
  engine::Clock::SetUtc(kNow);
  // SignIn has set the game's time from a clock that had run on during the boot, so it goes back
  // together with the clock.
  G::GameApp::SetCurrentTime(kNow);
  engine::Random::Seed(1);
}

// Lacks that a test has fetched with TakeLacks are no longer in the list and don't fail it.
void GameTest::TearDown() {
  for (const std::string& lack : engine::Lacks::Take()) ADD_FAILURE() << "lacking: " << lack;
  EngineTest::TearDown();
}

void GameTest::Boot() {
  // The client takes no lost line up again in its first seconds.
  constexpr float kFirstSeconds = 15;
  engine::Engine::Current().Step(kFirstSeconds);
  RegisterAll();
  // The line, the tip reader and the pages stand ready before the scene loads, as the boot begins
  // with it.
  G::NetworkProxy::SetNetwork(*FakeLine::Instance());
  G::gametest::TipReader::Instance();
  G::gametest::AnswerPages();
  engine::World::LoadScene("first");
  G::gametest::Need(Until(&TestPlayer::SeesLogin, 30), "the boot doesn't reach the login screen");
}

void GameTest::SignIn() {
  // SentCommand takes the request out of the list, so this holds once for each request.
  const auto asked = [] { return bool(SentCommand(G::ProtocolIn::CMD_CREATE_USER)); };
  G::gametest::Need(TestPlayer(engine::Engine::Current()).SignIn(kAccount, "secret") && Until(asked),
                    "the login screen doesn't sign in");
  constexpr std::uint8_t kAccepted = 1;
  constexpr std::int16_t kRoles = 0;
  // The types of the arguments set their widths on the wire. An account with no roles is what
  // leads to the screen that makes one.
  Receive(G::ProtocolOut::CMD_CREATE_USER, kAccepted, kUserId, std::int64_t{0}, kRoles, "token", "", "", "");
  G::gametest::Need(Until(&TestPlayer::SeesRoles), "the account doesn't reach the making of a role");
  G::GameApp::SetCurrentTime(engine::Clock::UtcNow());
  // Otherwise the first Sent or SentCommand of a test could find packets from the sign-in.
  ForgetSent();
}

void GameTest::LogOut() {
  Notify(G::NotificationConstant::MAIN_SCENE_BACK_TO_LOGIN);
  // Both are needed: the login screen alone wouldn't show that the old connection is closed.
  const auto back = [] { return !G::NetworkProxy::Instance().connected() && TestPlayer::SeesLogin(); };
  G::gametest::Need(Until(back, 30), "the logout doesn't reach the login screen");
}

std::string GameTest::TakeLacks() { return G::gametest::Lines(engine::Lacks::Take()); }

void GameTest::ReceiveMessage(int id, msg::Record record) {
  FakeLine::Instance()->ToClient(G::GamePacket(id, std::move(record)));
  if (!inOneFrame_) Settle();
}

void GameTest::ReceiveCommand(G::ByteArray command) {
  FakeLine::Instance()->ToClient(G::GamePacket(engine::New<G::ByteArray>(std::move(command))));
  if (!inOneFrame_) Settle();
}

// While the flag is set, Receive only hands its packets to the line, and the single step
// afterwards lets the client take them together. Nothing settles here, so a window opened by them
// may still be loading on return.
void GameTest::InOneFrame(const std::function<void()>& receive) {
  inOneFrame_ = true;
  engine::Guard("InOneFrame", receive);
  inOneFrame_ = false;
  engine::Engine::Current().Step();
}

void GameTest::CutLine() {
  FakeLine::Instance()->Cut();
  Settle();
}

msg::Record GameTest::SentMessage(int id) {
  const auto packet = G::gametest::TakeSent([id](const G::GamePacket& sent) { return sent.id == id; });
  return packet ? packet->data : nullptr;
}

engine::Ptr<G::ByteArray> GameTest::SentCommand(int command) {
  const auto packet = G::gametest::TakeSent([command](const G::GamePacket& sent) {
    if (!sent.command) return false;
    // An earlier search may have read this packet's id already, so reading starts from the front
    // again. After a match the position is behind the two bytes of the id, where the caller reads
    // on.
    sent.command->SetPosition(0);
    return sent.command->ReadShort() == static_cast<std::int16_t>(command);
  });
  return packet ? packet->command : nullptr;
}

testing::AssertionResult GameTest::WasSentAs(int command, const G::ByteArray& args) {
  const auto sent = SentCommand(command);
  if (!sent) return testing::AssertionFailure() << "command " << command << " wasn't sent";
  // The id has been read by now, and `args` is built without it, so both sides hold arguments
  // only.
  const std::string_view bytes = sent->innerStream.Rest();
  if (bytes == args.ToArray()) return testing::AssertionSuccess();
  return testing::AssertionFailure() << "command " << command << " was sent with" << G::gametest::Hex(bytes)
                                     << ", not with" << G::gametest::Hex(args.ToArray());
}

void GameTest::ForgetSent() { FakeLine::Instance()->FromClient().clear(); }

void GameTest::Notify(std::string_view name, engine::Any body) {
  G::NoteSender::SendAny(name, std::move(body));
  Settle();
}

// Stops below the canvas and leaves its name out: a node Ok in Window on the canvas gives
// "Window/Ok".
static std::string PathOf(const engine::SceneNode& node) {
  const auto above = node.Parent();
  return above && !above->Get<engine::Canvas>() ? PathOf(*above) + "/" + node.Name() : node.Name();
}

void GameTest::Press(const engine::Ref<engine::SceneNode>& node) {
  constexpr float kComesIn = 2;  // seconds that a window may take to stand still
  // Taken before the wait, since the node may be gone when the message is written.
  const std::string path = PathOf(*node);
  // The click is tried again until it lands, so a button that is still moving or covered for a
  // moment doesn't fail the test.
  if (!Until([&] { return engine::Ui::Click(node); }, kComesIn)) {
    const auto front = node && node->ActiveInScene() ? engine::Ui::Touch(*node) : nullptr;
    const std::string met = front ? PathOf(*front) : node && node->ActiveInScene() ? "nothing" : "a hidden part";
    G::gametest::Need(false, "a finger on " + path + " meets " + met);
  }
  Settle();
}

void GameTest::Type(const engine::Ref<engine::TextInput>& input, std::string_view text) {
  TestPlayer::Type(*input, text);
  Settle();
}

std::string GameTest::Tips() {
  // Tips that still wait for their turn have no node yet, so the reader couldn't have seen them.
  G::gametest::Need(Until([] { return !G::PopTips::HasWaiting(); }), "the tips don't end");
  return G::gametest::Lines(std::exchange(G::gametest::TipReader::Instance()->texts, {}));
}

std::string GameTest::TextOf(int id) { return G::KLocalization::GetLocalString(id).Text(); }

void GameTest::Run(float seconds) {
  engine::Engine::Current().Run(seconds);
  AwaitWindows();
}

bool GameTest::Until(const std::function<bool()>& reached, float seconds) {
  return engine::Engine::Current().RunUntil(reached, seconds);
}

void GameTest::AwaitWindows() {
  // Steps only when something is loading, so Run and View pass no extra frames otherwise.
  if (G::UIManager::IsLoadingUI()) Settle();
}

// In the frames after its own a window starts and its lists draw their rows, which may open the next one.
void GameTest::Settle() {
  constexpr int kQuietFrames = 2;
  int quiet = 0;
  const auto atRest = [&quiet] {
    quiet = G::UIManager::IsLoadingUI() ? 0 : quiet + 1;
    // Takes three checks in a row without loading: quiet goes 1, 2, 3, and only 3 is above 2. A
    // window that starts loading in between sets it back to 0.
    return quiet > kQuietFrames;
  };
  G::gametest::Need(Until(atRest), "a window is loading without end");
}
