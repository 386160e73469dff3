/*
 * Runs the server's clock, its connections and the way of each request to its handler, on the
 * thread that calls Run. Listen starts a Talk for each connection it takes; Talk cuts packets out
 * of the stream, and Receive and Take bring them to the handler registered for their id. The time
 * is `First()`, a beginning that can be moved, plus Age(), which follows the machine until Pass or
 * SetZone sets `led`; from then on only these two move it. Waits hang on the age and not on the
 * date, so moving the date hurries none of them.
 */
#include "standin/server/GameServer.h"

#include <cstdio>

#include "config/helpers/GameDate.h"
#include "engine/scene/Clock.h"
#include "net/messages/Session.h"
#include "net/wire/Layout.h"
#include "net/wire/SceneCommands.h"
#include "standin/server/Errand.h"
#include "standin/server/Ledger.h"
#include "standin/server/OwnUser.h"
#include "standin/server/Refusals.h"
#include "standin/server/Role.h"
#include "standin/server/Settings.h"
#include "util/DateTime.h"
#include "util/Text.h"

namespace {

using namespace std::chrono;

using G::DateTime;

// When the player's calendar shows that.
std::int64_t MomentOf(DateTime date) {
  const auto zone = [](std::int64_t at) { return engine::Clock::Zone(at) * std::int64_t{1000}; };
  // The offset has to be that of the very moment sought. So the date is first read as if in
  // Greenwich, its offset gives a near guess, and the offset at that guess counts. Eight hours
  // east, 12:00 becomes 04:00 in Greenwich; the second look matters close to a change to summer
  // time.
  return date.Milliseconds() - zone(date.Milliseconds() - zone(date.Milliseconds()));
}

// Worked out at its first use, and handed out by reference because StartClock, PassTime and
// SetZone move it.
std::int64_t& First() {
  static std::int64_t first = MomentOf(DateTime(2024, 5, 18, 12));
  return first;
}
std::optional<steady_clock::time_point> started;  // none before it serves: so however long that takes, waits end alike
std::optional<microseconds> led;                  // how long the server has lived, where a client leads its clock

microseconds Age() {
  return led.value_or(started ? duration_cast<microseconds>(steady_clock::now() - *started) : microseconds());
}

// Waits of the same age end in the order in which they were added.
std::multimap<microseconds, std::function<void()>> waits;  // by the age at which they end

std::vector<std::weak_ptr<Session>> sessions;

struct Turn {
  int (*now)();
  int known;
  std::function<void()> act;
};
std::vector<Turn> turns;

// The border of all that the server does: a fault ends only that.
void Guard(Session* session, const std::function<void()>& act) {
  try {
    act();
  } catch (const std::exception& error) {
    std::fprintf(stderr, "stand-in: %s\n", error.what());
    // The client may be waiting for its answer. Callers pass null where no client asked.
    if (session && session->role) session->Refuse(ErrorCode::ERR_SERVER_LOCK);
  }
}

void TakeTurns() {
  for (Turn& turn : turns) {
    const int now = turn.now();
    // The new value is noted before acting, so an act that fails isn't tried again. An act must
    // not add a turn: that could move the vector under this loop.
    if (std::exchange(turn.known, now) != now) Guard(nullptr, turn.act);
  }
}

void EndWaits(microseconds age) {
  // The first wait is looked up anew each round and taken out before it runs, so an act may add
  // others, even ones that end within this call.
  while (!waits.empty() && waits.begin()->first <= age) {
    const auto wait = waits.extract(waits.begin());
    // Led time halts at each wait, so whatever its act adds counts from there: at 10 s, Pass(3)
    // ends a wait that renews itself every second at 11, 12 and 13. `max` keeps time from running
    // back for waits that SetZone has jumped over.
    if (led) led = std::max(*led, wait.key());
    TakeTurns();
    Guard(nullptr, wait.mapped());
  }
}

void Wait(const asio::any_io_executor& executor, int time, std::function<void()> act) {
  // The age is read before the timer is made, so on a running server the wait is due once its
  // timer fires.
  waits.emplace(Age() + milliseconds(time), std::move(act));
  if (led) return;
  const auto timer = std::make_shared<asio::steady_timer>(executor, milliseconds(time));
  // The handler holds its own timer, which would otherwise be cancelled on return. If time has
  // come to be led meanwhile, the wait is left to Pass.
  timer->async_wait([timer](asio::error_code) {
    if (!led) EndWaits(Age());
  });
}

std::string NameOf(int id) {
  const bool isMessage = id < std::ssize(msg::Messages) && msg::Messages[id];
  return isMessage ? msg::Messages[id]->name : "command " + std::to_string(id);
}

std::string KindsOf(const std::set<std::string>& kinds) {
  return kinds.empty() ? "ok" : G::text::Join(std::vector(kinds.begin(), kinds.end()), ", ");
}

std::set<std::string> refused;

// With the setting on, requests of a role are turned down and their names kept for TakeRefused,
// except scene commands and what belongs to the line itself.
bool Denies(Session& session, int id) {
  static constexpr int kOfLine[] = {errand::kEcho, msg::C2SHeartBeat::MessageType, msg::C2SReconnection::MessageType};
  const bool ofLine = std::ranges::count(kOfLine, id) > 0;
  if (!session.role || G::IsSceneCommand(id) || ofLine || Settings::Number("refuse") == 0) return false;
  refused.insert(NameOf(id));
  session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  return true;
}

}  // namespace

std::string TakeRefused() { return KindsOf(std::exchange(refused, {})); }

std::int64_t Now() { return First() + duration_cast<milliseconds>(Age()).count(); }
int NowInSeconds() { return static_cast<int>(Now() / 1000); }

int CalendarDay() { return static_cast<int>(G::GameApp::convertToDateTime(Now()).Milliseconds() / DateTime::kDay); }
// At 03:00 on 18 May 2024 the calendar day is 19861, but the game day is still 19860.
int GameDay() {
  return static_cast<int>(G::GameDate(G::GameApp::convertToDateTime(Now())).Milliseconds() / DateTime::kDay);
}

std::int64_t Midnight(int calendarDay) { return MomentOf(DateTime(calendarDay * DateTime::kDay)); }
// At noon on the 18th this is five in the morning on the 19th; at 03:00 on the 18th it is five on
// the same day.
std::int64_t NextDay() { return MomentOf(DateTime((GameDay() + 1) * DateTime::kDay + G::kDawn)); }
// Both are cut to whole seconds before subtracting, so NowInSeconds() plus this is exactly the
// second of NextDay().
int SecondsToNextDay() { return static_cast<int>(NextDay() / 1000) - NowInSeconds(); }

// Whoever has travelled, or comes with a world whose days were those of Greenwich, has none of them twice.
void StartClock(std::int64_t reached, DateTime date, bool afterNight) {
  if (afterNight) date = G::GameDate(date) + DateTime::kDay + DateTime::kDay / 2;
  while (MomentOf(date) < reached) date = date + DateTime::kDay;
  // Only whole days were added to catch up with `reached`, so the time of day is kept. Now() still
  // adds Age(), so it shows this date exactly only while the age is zero.
  First() = MomentOf(date);
}

void PassTime(std::int64_t milliseconds) { First() += milliseconds; }

std::vector<SessionPtr> Playing() {
  std::erase_if(sessions, [](const auto& session) { return session.expired(); });
  // Owning pointers in a list of their own, so connections may come and go while a caller loops
  // over it.
  std::vector<SessionPtr> playing;
  for (const auto& known : sessions) {
    if (const auto session = known.lock(); session->role && session->socket.is_open()) playing.push_back(session);
  }
  return playing;
}

void Session::Send(const G::GamePacket& packet) {
  F::IO::ByteStream stream;
  adapter.Serialize(packet, stream);
  // While TellNews compares, packets go to its list and don't count as sent.
  if (compared_) return compared_->push_back(stream.Bytes());
  if (Settings::Number("deaf")) return;  // as if it had gone down with the line
  lately_.insert(stream.Bytes());
  // If something is left over, Write already waits for the socket and goes on by itself; calling
  // it here would start a second wait.
  const bool isWaiting = !unsent.empty();
  unsent += stream.Bytes();
  if (!isWaiting) Write();
}

// A client that doesn't read, as one that is stopped, must not keep the others waiting.
void Session::Write() {
  asio::error_code error;
  // The socket doesn't block, so this takes what fits for now, and just that much is erased.
  unsent.erase(0, socket.write_some(asio::buffer(unsent), error));
  if (error && error != asio::error::would_block) unsent.clear();  // a client that left finds out by itself
  if (unsent.empty()) return;
  socket.async_wait(socket.wait_write, [weak = weak_from_this()](asio::error_code) {
    if (const auto session = weak.lock()) session->Write();
  });
}

void Session::TellNews(std::span<const Act> tell) {
  // Another role on the same connection hasn't been told anything yet.
  if (knows_.lock() != role) known_.clear();
  knows_ = role;
  std::string news;
  std::set<std::string> lately = std::exchange(lately_, {});
  for (const Act act : tell) {
    std::vector<std::string> now;
    compared_ = &now;
    // Guard comes back even if the act throws, so `compared_` is reset. The refusal it sends then
    // is collected too, and so goes out once and not at every glance.
    Guard(this, [&] { act(*this, *role); });
    compared_ = nullptr;
    const std::vector<std::string> known = std::exchange(known_[act], now);
    for (const std::string& packet : now) {
      // Compared with the last time only: a value that goes from 1 to 2 and back is told again.
      // `insert` also drops what has been sent since the last glance or by an earlier act in this
      // one.
      if (std::ranges::count(known, packet) == 0 && lately.insert(packet).second) news += packet;
    }
  }
  if (news.empty() || Settings::Number("deaf")) return;
  const bool isWaiting = !unsent.empty();
  unsent += news;
  if (!isWaiting) Write();
}

void Session::Refuse(int error) { Answer(ProtocolOut::CMD_ALERT_MSG, Varint{error}); }

// The pending read in Talk fails by this, which ends it and leads to Depart. With the error code,
// closing twice raises nothing.
void Session::Close() {
  asio::error_code gone;
  socket.close(gone);
}

void Session::After(int milliseconds, std::function<void()> act) {
  // Holds the role, to compare with that very one, but not the session, which a wait mustn't keep
  // alive.
  Wait(socket.get_executor(), milliseconds, [weak = weak_from_this(), played = role, act = std::move(act)] {
    if (const auto session = weak.lock(); session && session->role == played) act();
  });
}

void GameServer::Later(int milliseconds, std::function<void()> act) {
  Wait(context_.get_executor(), milliseconds, std::move(act));
}

void GameServer::On(int command, Command handler) {
  if (!commands_.emplace(command, std::move(handler)).second) {
    throw engine::Fault("command " + std::to_string(command) + " has a second handler");
  }
}

void GameServer::OnMessage(int id, Message handler) {
  if (!messages_.emplace(id, std::move(handler)).second) {
    throw engine::Fault(NameOf(id) + " has a second handler");
  }
}

void GameServer::Hear(std::initializer_list<int> ids) {
  for (const int id : ids) {
    // Messages and commands share one range of numbers, and the size of the message table parts
    // them. The empty handlers keep these ids out of Unanswered().
    id < std::ssize(msg::Messages) ? OnMessage(
                                         id, [](const auto&, const auto&) {})
                                   : On(
                                         id, [](const auto&, auto&) {});
  }
}

void GameServer::Welcome(Session& session, Role& role, bool login) const {
  for (const auto& [act, onlyLogin] : entries_) {
    if (login || !onlyLogin) act(session, role);
  }
}

void GameServer::Arrive(Session& session, Role& role) const {
  for (const Act tell : arrivals_) tell(session, role);
}

void GameServer::Depart(Session& session) const {
  if (!session.role) return;
  // Guarded one by one, so that a failing act doesn't keep the others from running.
  for (const Act act : departures_) Guard(nullptr, [&] { act(session, *session.role); });
}

void GameServer::Remove(Role& role) const {
  for (const auto forget : removals_) forget(role);
}

void GameServer::Promote(Role& role) const {
  // The flag is set before equipping, and a second call ends here.
  if (std::exchange(role.veteran, true)) return;
  for (const auto equip : promotions_) equip(role);
}

void GameServer::OnRole(std::initializer_list<std::pair<int, Deed>> handlers) {
  for (const auto& [id, handler] : handlers) {
    On(id, [handler](const SessionPtr& session, ByteArray& command) {
      if (session->role) handler(*session, *session->role, command);
    });
  }
}

void GameServer::Every(int milliseconds, Act act) {
  Later(milliseconds, [=, this] {
    // Set before acting, so the next round doesn't depend on how long the acts take or whether
    // they fail.
    Every(milliseconds, act);
    for (const auto& session : Playing()) Guard(session.get(), [&] { act(*session, *session->role); });
  });
}

// The 0 makes the first TakeTurns in Run act, unless `now` itself gives 0.
void GameServer::OnTurn(int (*now)(), std::function<void()> act) { turns.push_back({now, 0, std::move(act)}); }

void GameServer::AwaitNews() {
  constexpr int kGlance = 1000;
  for (News& news : days_) {
    const int before = std::exchange(news.told, news.day());
    // The first glance only notes the day. After that, going from 19861 to 19862 tells the news,
    // and a leap over several days tells it once.
    if (before == 0 || before == news.told) continue;
    for (const auto& session : Playing()) Guard(session.get(), [&] { news.tell(*session, *session->role); });
  }
  for (const auto& session : Playing()) session->TellNews(followed_);
  Later(kGlance, [this] { AwaitNews(); });
}

void GameServer::OnOrder(const std::string& name, Order order) {
  OnQuestion(name, [order = std::move(order)](Session& session) {
    order(session);
    return "ok";
  });
}

void GameServer::OnOrder(const std::string& name, std::function<void(Session& session, Role& role)> order) {
  OnOrder(name, [order = std::move(order)](Session& session) {
    if (session.role) order(session, *session.role);
  });
}

std::string GameServer::Unanswered() const { return KindsOf(unanswered_); }

std::string GameServer::Obey(const std::string& order) {
  if (!orders_.contains(order)) return "no such order";
  const auto obey = [&] {
    SessionPtr newest;
    for (const auto& known : sessions) {
      if (const auto session = known.lock()) newest = session;
    }
    const std::string answer = newest ? orders_.at(order)(*newest) : "nobody is there";
    TakeTurns();  // it may have let time pass
    return answer;
  };
  // The caller waits until the server's thread is done, so `obey` may refer to its locals. Called
  // on the server's own thread, this would wait for itself.
  return asio::post(context_, asio::use_future(obey)).get();
}

void GameServer::Run() {
  started = steady_clock::now();
  asio::co_spawn(context_, Listen(), asio::detached);
  TakeTurns();
  AwaitNews();
  context_.run();
  // These outlive the server, and their acts may hold roles or point to it.
  waits.clear();
}

void GameServer::Pass(double seconds) {
  const auto pass = [&]() -> asio::awaitable<void> {
    // What the client has sent so far is still handled at the old time.
    co_await HearAll();
    led = Age();
    const auto age = *led + duration_cast<microseconds>(duration<double>(seconds));
    EndWaits(age);
    // The last wait may have ended earlier than this.
    led = age;
  };
  asio::co_spawn(context_, pass, asio::use_future).get();
}

void GameServer::SetZone(int seconds) {
  const auto move = [=]() -> asio::awaitable<void> {
    // Rounded up to a full minute: after 0.8 s the age becomes 60 s.
    led = ceil<minutes>(Age());  // whose zone it is leads from now on, however long the server took to begin
    // Has to come before the new zone is set, as it needs the old one. From two hours east to
    // eight, the beginning moves back six hours, and noon stays noon.
    First() += (engine::Clock::Zone(Now()) - seconds) * std::int64_t{1000};
    engine::Clock::SetZone([=](std::int64_t) { return seconds; });
    co_return;
  };
  asio::co_spawn(context_, move, asio::use_future).get();
}

// What a client has sent comes in pieces, each within some rounds of the thread.
asio::awaitable<void> GameServer::HearAll() {
  constexpr int kRounds = 6;
  for (int round = 0, known = heard_; round < kRounds; ++round) {
    co_await asio::post(context_, asio::use_awaitable);
    // A request starts the count again, so this ends after several rounds in a row without one.
    if (std::exchange(known, heard_) != heard_) round = 0;
  }
}

asio::awaitable<void> GameServer::Listen() {
  for (;;) {
    asio::error_code failure;
    asio::ip::tcp::socket socket = co_await acceptor_.async_accept(asio::redirect_error(asio::use_awaitable, failure));
    if (failure) {  // too many are open
      co_await asio::steady_timer(context_, milliseconds(100)).async_wait(asio::use_awaitable);
      continue;
    }
    const auto peer = socket.remote_endpoint(failure);
    if (failure || !IsOwnUser(peer.port(), Port())) continue;
    socket.set_option(asio::ip::tcp::no_delay(true));
    // Write relies on this: a full socket would otherwise hold up the only thread.
    socket.non_blocking(true);
    const auto session = std::make_shared<Session>(std::move(socket));
    sessions.push_back(session);
    // Talk ends by an exception when the line is gone, and that is dropped here. Closing comes
    // before Depart, so Playing() no longer counts this session while the others are told.
    asio::co_spawn(context_, Talk(session), [this, session](std::exception_ptr) {
      session->Close();
      Depart(*session);
    });
  }
}

asio::awaitable<void> GameServer::Talk(SessionPtr session) {
  for (;;) {
    std::string bytes(4, '\0');
    co_await asio::async_read(session->socket, asio::buffer(bytes), asio::use_awaitable);
    F::IO::ByteStream head(bytes);
    engine::Str wrong;
    const F::PacketHeader header = session->adapter.DeserializePacketHeader(head, wrong);
    constexpr int kMost = 1 << 20;
    // A length below 0 or above 1,048,576 bytes ends the connection, before memory is taken for
    // the body.
    if (header.packetLength < 0 || header.packetLength > kMost) co_return;
    std::string body(static_cast<std::size_t>(header.packetLength), '\0');
    co_await asio::async_read(session->socket, asio::buffer(body), asio::use_awaitable);
    F::IO::ByteStream stream(std::move(body));
    const auto packet = session->adapter.DeserializePacket(header, stream, wrong);
    if (packet) Receive(session, static_cast<const G::GamePacket&>(*packet));
  }
}

// The client may wait for an answer.
void GameServer::Refuse(Session& session, int id) {
  std::fprintf(stderr, "stand-in: no answer to %s\n", NameOf(id).c_str());
  unanswered_.insert(NameOf(id));
  if (session.role) session.Refuse(ErrorCode::ERR_SERVER_LOCK);
}

void GameServer::Receive(const SessionPtr& session, const G::GamePacket& packet) {
  // Counted on arrival, even if it is handled late, because HearAll watches for what comes in.
  ++heard_;
  const int late = Settings::Number("late");
  if (late == 0) return Take(session, packet);
  Later(late, [=, this] {
    // Held here, since handling the packet may take the role from the session while the ledger
    // still needs it.
    const auto role = session->role;
    if (!role) return Take(session, packet);
    const int id = packet.command ? packet.CommandId() : packet.id;
    Ledger::Note(*role, packet, NameOf(id), [&] { Take(session, packet); });
  });
}

void GameServer::Take(const SessionPtr& session, const G::GamePacket& packet) {
  // First of all, so that a handler finds a new day already begun.
  TakeTurns();
  Guard(session.get(), [&] {
    if (!packet.command) {
      if (Denies(*session, packet.id)) return;
      const auto found = messages_.find(packet.id);
      return found != messages_.end() ? found->second(session, packet.data) : Refuse(*session, packet.id);
    }
    // Reading the id moves on to the arguments, where the handler begins to read.
    const int id = packet.command->ReadShort();
    if (Denies(*session, id)) return;
    const auto found = commands_.find(id);
    found != commands_.end() ? found->second(session, *packet.command) : Refuse(*session, id);
  });
}
