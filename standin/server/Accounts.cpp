/*
 * Keeps the accounts with their roles, brings a session from its sign-in into the game, and saves
 * the world to a file. Take notes the account in the session, Queue lets it wait, and AnswerSignIn
 * sends the roles to choose from. CreateRole or PlayRole then sets the session's role and hands
 * over to EnterGame, while Reconnect resumes a role that still stands in its scene. LoadWorld has
 * to come before SaveWorld, since it decides whether there is a file to write to.
 */
#include "standin/server/Accounts.h"

#include <fcntl.h>
#include <sys/file.h>

#include <filesystem>
#include <random>

#include "config/helpers/GameApp.h"
#include "engine/core/Files.h"
#include "features/items/ResourcePointType.h"
#include "net/messages/Session.h"
#include "standin/server/Belongings.h"
#include "standin/server/People.h"
#include "standin/server/Scenes.h"
#include "standin/server/Settings.h"
#include "standin/server/appearance/Appearance.h"
#include "standin/server/mail/Mail.h"
#include "standin/server/quests/Quests.h"
#include "util/Text.h"

namespace {

// The roles are shared with the sessions that play them, so what changes in play is saved with the
// account without being copied back.
struct Account {
  int id = 0;
  std::vector<std::shared_ptr<Role>> roles;

  // These names are the keys in the saved file. A field that isn't listed here isn't kept.
  void Fields(auto& f) { f("id", id, "roles", roles); }
};

std::map<std::string, Account> accounts;
std::string saveFile;  // where all that lasts is kept; empty for nowhere

// Of the player's calendar.
int RealDay() {
  // The machine's clock, not the world's Now(). LoadWorld compares this day with the saved one to
  // learn whether a real day has passed.
  const auto now = std::chrono::system_clock::now().time_since_epoch() / std::chrono::milliseconds(1);
  return static_cast<int>(G::GameApp::convertToDateTime(now).Milliseconds() / G::DateTime::kDay);
}

enum SignIn : std::uint8_t { Accepted = 1, WrongAccount = 2, Maintenance = 6 };

void PutRoles(ByteArray& command, const Account& account) {
  // The client reads by position: a count, then for each role its id, name, clan, level, gender
  // and eleven looks. Places without a look are therefore written as 0.
  command.WriteShort(Short(account.roles.size()));
  for (const auto& role : account.roles) {
    command.WriteLong(role->id).WriteString(role->name).WriteInt(role->clan).WriteInt(role->level);
    command.WriteInt(role->gender);
    const Clothes worn = ClothesOf(*role);
    for (const int look :
         {worn.body, 0, 0, worn.wings, worn.weapon, worn.bodyDress, 0, 0, worn.wingDress, worn.weaponDress, 0}) {
      command.WriteInt(look);
    }
  }
}

void AnswerSignIn(const SessionPtr& session, SignIn result) {
  const Account& account = accounts[session->account];
  const auto reply = ByteArray::Create(std::int64_t{ProtocolOut::CMD_CREATE_USER});
  reply->WriteByte(result).WriteInt(account.id).WriteLong(0);
  PutRoles(*reply, account);
  // Only an accepted sign-in gets a token, which replaces the user's earlier one. The empty
  // strings hold the places of fields that the client still reads.
  reply->WriteString(result == Accepted ? IssueToken(session->account) : "").WriteString("").WriteString("");
  reply->WriteString(Settings::Text("circle"));
  session->Send(G::GamePacket(reply));
}

std::shared_ptr<Role> Make(const GameServer& server, Account& account, std::string name, int clan, int gender);

// One place further every now and then.
void Queue(GameServer& server, const SessionPtr& session, int position) {
  // From position 2 the client hears 2, after 50 milliseconds 1, and after 50 more it is signed
  // in.
  if (position == 0) return AnswerSignIn(session, Accepted);
  const auto place = ByteArray::Create(std::int64_t{ProtocolOut::CMD_LOGIN_QUEUE});
  place->WriteRawVarint32(static_cast<std::uint32_t>(position));
  session->Send(G::GamePacket(place));
  constexpr int kMilliseconds = 50;
  // At the stuck position the same place is sent again and again, and the sign-in is never
  // answered.
  const int next = position == Settings::Number("queueStuckAt") ? position : position - 1;
  // Holding the session keeps it alive until the timer runs. The server is only referred to and
  // has to outlive it.
  server.Later(kMilliseconds, [&server, session, next] { Queue(server, session, next); });
}

void Take(GameServer& server, const SessionPtr& session, const std::string& name, bool trusted) {
  // Counts down with each sign-in: at 2 the first two lines are closed without an answer, and the
  // third goes on.
  if (Settings::Number("drop") > 0) {
    Settings::Set("drop", std::to_string(Settings::Number("drop") - 1));
    return session->Close();
  }
  session->account = name;
  if (name.empty() || !trusted) return AnswerSignIn(session, WrongAccount);
  constexpr int kStopped = 2;
  if (Settings::Number("state", 1) == kStopped) return AnswerSignIn(session, Maintenance);
  Account& account = accounts[name];
  if (account.id == 0) account.id = static_cast<int>(accounts.size()) + 1000;
  // A veteran's account is never shown empty: its first role is made here, and the empty name lets
  // Make invent one.
  if (account.roles.empty() && Settings::Number("veteran")) Make(server, account, "", 1, 1);
  session->userId = account.id;
  Queue(server, session, Settings::Number("queue"));
}

constexpr char kGiftCode[] = "JIANGHU";

// Sets points and items anew instead of adding to them, so it is only for a role that has just
// been made.
void Outfit(Role& role) {
  using Points = G::ResourcePointType;
  constexpr int kPotion = 101001;
  role.points = {{Points::EXPERIENCE, 0}, {Points::COPPER, 3000}, {Points::SILVERINGOT, 300}, {Points::JADE, 60}};
  role.items = {{1, {kPotion, 5}}};
  // The mail takes the code from the constant that Redeem compares with, so the two can't drift
  // apart.
  const std::string code = std::string("另有礼包码") + kGiftCode + "，可在设置中兑换。";
  // The gifts are pairs of item and amount, parted by commas: the second pair is three more of the
  // potion above.
  Post(role, "欢迎来到江湖", "少侠初来乍到，一点盘缠，聊表心意。桃花村的村长正在等你。" + code, "100002|1000,101001|3");
}

std::shared_ptr<Role> Make(const GameServer& server, Account& account, std::string name, int clan, int gender) {
  // Not numbers of an earlier run: the client remembers things by role.
  static std::int64_t newest = std::chrono::system_clock::now().time_since_epoch() / std::chrono::seconds(1);
  const auto role = std::make_shared<Role>(Role{.id = ++newest, .name = name, .clan = clan, .gender = gender});
  // The last four digits of the id make the name: 1700001234 gives 1234. Leading zeros are lost,
  // so 1700000007 gives just 7.
  if (name.empty()) role->name = "侠客" + std::to_string(role->id % 10'000);
  Outfit(*role);
  Join(role);
  if (Settings::Number("veteran")) server.Promote(*role);
  // Returns the pointer now held by the account, so session and account share one role.
  return account.roles.emplace_back(role);
}

void CreateRole(const GameServer& server, const SessionPtr& session, ByteArray& command) {
  // Any number but 0 refuses, and is itself the reason sent to the client.
  if (const int refusal = Settings::Number("refuseRole")) {
    return session->Answer(ProtocolOut::CMD_CREATE_ROLE, Byte(refusal));
  }
  // Not used, but it has to be read to get to the name behind it.
  command.ReadInt();
  const std::string name = command.ReadString();
  // Declarators are evaluated from left to right, so the clan is read before the gender.
  const int clan = command.ReadByte(), gender = command.ReadByte();
  session->role = Make(server, accounts[session->account], name, clan, gender);
  // The answer is handed over as a function, so that EnterGame can send it at its place in the
  // entry. The session's role has to be set by then.
  EnterGame(server, *session, [&] { session->Answer(ProtocolOut::CMD_CREATE_ROLE, std::uint8_t{Accepted}); });
}

// The first name is free, a new one costs a brush.
template <int kAnswer>
void Rename(Session& session, Role& role, ByteArray& command) {
  // One body serves both messages, and kAnswer tells them apart: it is the number of the reply and
  // decides whether a brush is due.
  enum : std::uint8_t { Taken = 1, Refused = 2 };
  const std::string name = command.ReadString();
  const Role* bearer = KnownByName(name);
  // A role may take the name it already bears, as only another bearer stands in the way.
  if (G::text::IsBlank(name) || name.find('_') != name.npos || (bearer && bearer != &role)) {
    return session.Answer(kAnswer, std::uint8_t{Refused});
  }
  // Paid after the name has been checked, so a refused name costs nothing.
  if (kAnswer == ProtocolOut::CMD_ROLE_ITEM_RENAME && !Pay(session, role, kBrush, 1)) return;
  role.name = name;
  session.Answer(kAnswer, std::uint8_t{Taken}, name);
  Show(role, Packet(ProtocolOut::CMD_MAP_CHANGENAME, Varint{role.body}, name));
  Advance(session, role, G::TaskFinishCondi::GiveName, CurrentQuest(role));
}

// Kept by each role, not by the account: two roles of one player can each redeem the code once.
struct GiftCodes {
  std::set<std::string> redeemed;

  void Fields(auto& f) { f("redeemed", redeemed); }
};

void Redeem(Session& session, Role& role, ByteArray& command) {
  enum : int { Given = 1, Unknown = 2, Used = 3 };
  std::string code;  // however it was typed
  // Spaces and control signs are dropped and letters raised: " jiang hu" becomes JIANGHU. The sign
  // is unsigned because toupper takes no negative values, which bytes of Chinese text could
  // otherwise be.
  for (const unsigned char sign : command.ReadString()) {
    if (sign > ' ') code += static_cast<char>(std::toupper(sign));
  }
  // Only the right code is inserted, and insert tells whether it is new: the first time it is
  // Given, the second time Used.
  const bool given = code == kGiftCode && role.Of<GiftCodes>().redeemed.insert(code).second;
  if (given) Give(session, role, G::ResourcePointType::COPPER, 1000);
  session.Answer(ProtocolOut::CMD_GIFTBAG_NUM, Varint{given ? Given : code == kGiftCode ? Used : Unknown});
}

// Who still plays the role elsewhere has to go.
void Dismiss(const GameServer& server, Session& other) {
  // The departure needs the role, so the role is taken from the session last.
  server.Depart(other);
  other.Answer(msg::S2CForceQuit{.states = 1});
  other.role = nullptr;
}

// A line that was taken up again has not signed in: it names only its role.
bool TakeRole(const GameServer& server, Session& session, std::int64_t id) {
  for (const auto& [name, account] : accounts) {
    const auto role = std::ranges::find(account.roles, id, &Role::id);
    if (role == account.roles.end()) continue;
    // A session that names the role it already plays doesn't throw itself out.
    if (const SessionPtr other = Online(id); other && other.get() != &session) Dismiss(server, *other);
    // Taken from where the role was found, so that what looks up the account by the session also
    // works after a reconnection.
    session.account = name;
    session.userId = account.id;
    session.role = *role;
    return true;
  }
  return false;
}

void PlayRole(const GameServer& server, const SessionPtr& session, ByteArray& command) {
  constexpr int kUnknown = 2;
  constexpr Varint kServerId{1};
  // The second argument counts where refuseRole isn't set: 0 for a role that was found, 2 for an
  // unknown one.
  if (const int refusal =
          Settings::Number("refuseRole", TakeRole(server, *session, command.ReadLong()) ? 0 : kUnknown)) {
    return session->Answer(ProtocolOut::CMD_LOGIN, Byte(refusal));
  }
  EnterGame(server, *session, [&] { session->Answer(ProtocolOut::CMD_LOGIN, std::uint8_t{Accepted}, kServerId); });
}

void Reconnect(const GameServer& server, const SessionPtr& session, const msg::Record& request) {
  // After the server's own end the role stands nowhere, and has to enter anew.
  if (!TakeRole(server, *session, request.As<msg::C2SReconnection>()->roleId) || !session->role->ground) {
    // TakeRole may have set the role before its missing ground was noticed, so it is taken back.
    session->role = nullptr;
    return session->Answer(msg::S2CReconnection{.states = 0});
  }
  ResumeGame(server, *session);
}

// Guards the tokens and nothing else: accounts has no lock and must stay with the server's thread.
std::mutex tokenMutex;  // the pages have a thread of their own
std::map<std::string, std::string> tokens;

bool IsToken(const std::string& user, const std::string& token) {
  const std::lock_guard lock(tokenMutex);
  // Looked up with find, as [] would add an empty token for an unknown user, and an empty one
  // would then match.
  const auto found = tokens.find(user);
  return found != tokens.end() && found->second == token;
}

}  // namespace

void LoadWorld(const std::string& file) {
  // Of two servers with one file only the first writes to it.
  std::filesystem::create_directories(std::filesystem::path(file).parent_path());
  // The descriptor stays open, since closing it would give up the lock; the system releases it
  // when the process ends. O_CLOEXEC keeps it from programs started from here.
  const int lock = open((file + ".lock").c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0600);
  // Doesn't wait: a second server goes on at once, reads the same world and leaves saveFile empty.
  if (flock(lock, LOCK_EX | LOCK_NB) == 0) {
    saveFile = file;
  } else {
    std::fprintf(stderr, "stand-in: %s is in use, and nothing is kept\n", file.c_str());
  }
  const auto text = engine::Files::Read(file);
  if (!text) return;
  try {
    const auto saved = engine::Json::Parse(*text, file);
    // Filled apart and moved over last, so a file that breaks off halfway leaves accounts as they
    // were.
    std::map<std::string, Account> read;
    kept::Read(saved.At("accounts"), read);
    kept::Read(saved.At("world"), Realm());
    const std::int64_t now = saved.At("now").Int();
    const engine::Json* date = saved.Find("date");  // earlier worlds had that of Greenwich
    StartClock(now, G::DateTime(date ? date->Int() : now), saved.At("day").Int() != RealDay());
    accounts = std::move(read);
  } catch (const std::exception& error) {
    std::fprintf(stderr, "stand-in: %s.unreadable keeps what can't be read: %s\n", file.c_str(), error.what());
    // Moved out of the way, or the next save would write over it. An earlier .unreadable is
    // replaced.
    std::filesystem::rename(file, file + ".unreadable");
  }
  constexpr int kChart = 137501, kOpeningPill = 120001;  // earlier worlds had charts of the meridians, too
  for (const auto& [name, account] : accounts) {
    for (const auto& role : account.roles) {
      for (auto& [slot, stack] : role->items) stack.item = stack.item == kChart ? kOpeningPill : stack.item;
      // Make does this for new roles; those from the file have to be made known here.
      Join(role);
    }
  }
}

void SaveWorld() {
  if (saveFile.empty()) return;
  // The keys have to match those that LoadWorld reads. "now" and "date" are the world's time,
  // "day" is the real one.
  const auto saved = engine::Json()
                         .Set("now", Now())
                         .Set("date", G::GameApp::convertToDateTime(Now()).Milliseconds())
                         .Set("day", RealDay())
                         .Set("world", kept::Write(Realm()))
                         .Set("accounts", kept::Write(accounts));
  engine::Files::Write(saveFile, saved.Write(), true);
}

std::string IssueToken(const std::string& user) {
  std::random_device random;
  const std::string token = std::to_string(random()) + std::to_string(random());
  const std::lock_guard lock(tokenMutex);
  // The caller's copy is made while the lock is still held.
  return tokens[user] = token;
}

// The handlers keep a reference to the server, which has to outlive them.
void ServeAccounts(GameServer& server) {
  server.OnMessage(msg::C2SHeartBeat::MessageType,
                   [](const SessionPtr& session, const msg::Record&) { session->Answer(msg::S2CHeartBeat()); });
  server.On(ProtocolIn::CMD_CREATE_USER, [&server](const SessionPtr& session, ByteArray& command) {
    Take(server, session, command.ReadString(), true);
  });
  server.On(ProtocolIn::CMD_LOGIN_SUPPER, [&server](const SessionPtr& session, ByteArray& command) {
    Take(server, session, command.ReadString(), true);
  });
  // Both messages carry the user and then the token, so one handler reads them.
  for (const int form : {ProtocolIn::CMD_LOGIN_TOKEN, ProtocolIn::CMD_LOGIN_HAVISTO}) {
    server.On(form, [&server](const SessionPtr& session, ByteArray& command) {
      const std::string user = command.ReadString(), token = command.ReadString();
      Take(server, session, user, IsToken(user, token));
    });
  }
  server.On(ProtocolIn::CMD_CREATE_ROLE,
            [&server](const SessionPtr& session, ByteArray& command) { CreateRole(server, session, command); });
  server.On(ProtocolIn::CMD_LOGIN,
            [&server](const SessionPtr& session, ByteArray& command) { PlayRole(server, session, command); });
  server.OnMessage(msg::C2SReconnection::MessageType, [&server](const SessionPtr& session, const msg::Record& request) {
    Reconnect(server, session, request);
  });
  server.OnRole({
      {ProtocolIn::CMD_ROLE_RENAME, Rename<ProtocolOut::CMD_ROLE_RENAME>},
      {ProtocolIn::CMD_ROLE_ITEM_RENAME, Rename<ProtocolOut::CMD_ROLE_ITEM_RENAME>},
      {ProtocolIn::CMD_GIFTBAG_NUM, Redeem},
  });
  server.Hear({ProtocolIn::CMD_YSDKORDER_EXT, ProtocolIn::CMD_YSDKORDER_FAIL, ProtocolIn::CMD_YSDKORDER_PAY});
  constexpr int kMinute = 60'000;
  // With the save at each departure, a crash costs about a minute of play.
  server.Every(kMinute, [](Session&, Role&) { SaveWorld(); });
  server.OnDeparture([](Session&, Role&) { SaveWorld(); });
  server.On(errand::kEcho, [](const SessionPtr& session, ByteArray&) { session->Answer(errand::kEcho); });
  // Sends only the message and, unlike Dismiss above, leaves the role in the session.
  server.OnOrder("dismiss", [](Session& session) { session.Answer(msg::S2CForceQuit{.states = 1}); });
  server.OnOrder("promote", [&server](Session&, Role& role) { server.Promote(role); });
  server.On(ProtocolIn::CMD_ROLE_REMOVE, [&server](const SessionPtr& session, ByteArray& command) {
    const std::int64_t id = command.ReadLong();
    auto& roles = accounts[session->account].roles;
    // Searched in the session's own account only, so the id of another player's role counts as not
    // found.
    const auto role = std::ranges::find(roles, id, &Role::id);
    const bool removed = role != roles.end();
    if (removed) {
      if (const SessionPtr other = Online(id)) Dismiss(server, *other);
      server.Remove(**role);
      Forget(**role);
      // Erased last: the iterator is still needed by the calls before, and is invalid afterwards.
      roles.erase(role);
    }
    session->Answer(ProtocolOut::CMD_ROLE_REMOVE, Byte(removed ? 1 : 2), id);
  });
  server.On(ProtocolIn::CMD_ROLE_LOGOFF, [&server](const SessionPtr& session, ByteArray&) {
    server.Depart(*session);
    // The account stays in the session, so the player can choose another role from the list
    // without a new sign-in.
    session->role = nullptr;
    const auto reply = ByteArray::Create(std::int64_t{ProtocolOut::CMD_ROLE_LOGOFF});
    PutRoles(*reply, accounts[session->account]);
    session->Send(G::GamePacket(reply));
  });
}
