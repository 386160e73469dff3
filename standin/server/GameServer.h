#pragma once

#include <asio.hpp>

#include "net/transport/GameNetworkAdapter.h"
#include "standin/server/Answering.h"
#include "util/DateTime.h"

struct Role;

// The server's clock, in milliseconds. It starts at noon on a Saturday, so that every run finds the same events open.
std::int64_t Now();
int NowInSeconds();
// Days are those of the player's own zone, counted from 1970 on.
int CalendarDay();
int GameDay();  // a new one begins at five in the morning
int SecondsToNextDay();
std::int64_t NextDay();
std::int64_t Midnight(int calendarDay);
// For a world that goes on from `reached`, when its calendar showed `date`. After a night it is noon on the next day.
void StartClock(std::int64_t reached, G::DateTime date, bool afterNight);
void PassTime(std::int64_t milliseconds);  // at once, and nothing that waits comes sooner

// The connection to one client.
class Session : public std::enable_shared_from_this<Session> {
 public:
  explicit Session(asio::ip::tcp::socket socket) : socket(std::move(socket)) {}

  void Send(const G::GamePacket& packet);
  // A command with its arguments, or a record.
  void Answer(const auto&... parts) { Send(Packet(parts...)); }
  void Refuse(int error);  // see ErrorCode
  void Close();
  // What takes somebody else a moment. Not done when the role has left by then.
  void After(int milliseconds, std::function<void()> act);
  // Of all that `tell` sends, only what it hasn't said last time and nobody else has said since.
  using Act = void (*)(Session& session, Role& role);
  void TellNews(std::span<const Act> tell);

  std::string account;  // once it has signed in
  int userId = 0;
  std::shared_ptr<Role> role;  // once it plays
  asio::ip::tcp::socket socket;
  G::GameNetworkAdapter adapter;

 private:
  void Write();
  std::string unsent;
  std::vector<std::string>* compared_ = nullptr;   // gets all that is sent, while set
  std::set<std::string> lately_;                   // sent since the last comparison
  std::map<Act, std::vector<std::string>> known_;  // to the client, by who told it
  std::weak_ptr<Role> knows_;                      // as whom it plays
};

using SessionPtr = std::shared_ptr<Session>;

// The connections of all who play.
std::vector<SessionPtr> Playing();

// The game protocol. Everything runs on the one thread that calls Run; each feature adds its handlers.
class GameServer {
 public:
  using Command = std::function<void(const SessionPtr& session, ByteArray& command)>;
  using Message = std::function<void(const SessionPtr& session, const msg::Record& data)>;
  using Order = std::function<void(Session& session)>;
  using Question = std::function<std::string(Session& session)>;
  using Act = Session::Act;

  // A second handler for an id raises.
  void On(int command, Command handler);
  void OnMessage(int id, Message handler);

  // What only a role can ask for. Before it plays, such requests are ignored.
  using Deed = void (*)(Session& session, Role& role, ByteArray& command);
  void OnRole(std::initializer_list<std::pair<int, Deed>> handlers);
  template <class Request>
  void OnRole(void (*handler)(Session& session, Role& role, const Request& request)) {
    OnMessage(Request::MessageType, [handler](const SessionPtr& session, const msg::Record& data) {
      if (session->role) handler(*session, *session->role, data ? *data.As<Request>() : Request());
    });
  }
  // The same for a request that is only asked for its answer.
  template <class Request, class Reply>
  void OnRole(Reply (*answer)(const Role& role, const Request& request)) {
    OnMessage(Request::MessageType, [answer](const SessionPtr& session, const msg::Record& data) {
      if (session->role) session->Answer(answer(*session->role, data ? *data.As<Request>() : Request()));
    });
  }
  // Reports that need no answer.
  void Hear(std::initializer_list<int> ids);

  // What a client is told as its role enters the game, before it is sent to its scene, and whenever its line is back:
  // whatever went down with the old one.
  void OnEntry(Act tell) { entries_.push_back({tell}); }
  // What only begins with a session.
  void OnLogin(Act act) { entries_.push_back({act, true}); }
  // The same, and again within a second whenever it would say something else: for whatever follows from a level, a day
  // or somebody else. It changes nothing, and tells no time that runs.
  void Follow(Act tell) {
    OnEntry(tell);
    followed_.push_back(tell);
  }
  // The same as on entry, and again when a day begins, for what begins anew with it.
  void OnDay(Act tell) {
    OnEntry(tell);
    days_.push_back({GameDay, 0, tell});
  }
  // Only when a date begins, for the little that changes with it.
  void OnMidnight(Act tell) { days_.push_back({CalendarDay, 0, tell}); }
  // Before anything else happens after `now` has changed, and as the server starts.
  void OnTurn(int (*now)(), std::function<void()> act);
  void Welcome(Session& session, Role& role, bool login = false) const;
  // The line to its client is gone or its player chooses another one.
  void OnDeparture(Act act) { departures_.push_back(act); }
  void Depart(Session& session) const;
  // What a client is told each time it has loaded a scene, and as its line is back there.
  void OnArrival(Act tell) { arrivals_.push_back(tell); }
  void Arrive(Session& session, Role& role) const;
  // A role is deleted: whoever remembers it by its id forgets it.
  void OnRemoval(void (*forget)(Role& role)) { removals_.push_back(forget); }
  void Remove(Role& role) const;
  // What a role must have to see all of a feature. A veteran gets it once.
  void OnPromotion(void (*equip)(Role& role)) { promotions_.push_back(equip); }
  void Promote(Role& role) const;

  // For each role that plays, again and again.
  void Every(int milliseconds, Act act);

  // What the server does unasked by its client, when whoever started it says so.
  void OnOrder(const std::string& name, Order order);
  // The same for the role that plays. Before there is one, nothing happens.
  void OnOrder(const std::string& name, std::function<void(Session& session, Role& role)> order);
  // What it tells whoever started it.
  void OnQuestion(const std::string& name, Question question) { orders_[name] = std::move(question); }
  void Later(int milliseconds, std::function<void()> act);

  // The kinds of requests that nobody answered. "ok" when there were none.
  std::string Unanswered() const;

  // To the newest connection that is left. May be called by another thread, and returns the answer when it is done.
  std::string Obey(const std::string& order);

  // Time passes only so from now on: for a client on a virtual clock. May be called by another thread.
  void Pass(double seconds);
  // Of whoever plays, in seconds east of Greenwich. Without it, it is the machine's. The time of day stays.
  void SetZone(int seconds);

  int Port() const { return acceptor_.local_endpoint().port(); }
  void Run();
  void Stop() { context_.stop(); }

 private:
  asio::awaitable<void> Listen();
  asio::awaitable<void> Talk(SessionPtr session);
  void Receive(const SessionPtr& session, const G::GamePacket& packet);
  void Take(const SessionPtr& session, const G::GamePacket& packet);
  void Refuse(Session& session, int id);
  void AwaitNews();
  asio::awaitable<void> HearAll();

  asio::io_context context_;
  asio::ip::tcp::acceptor acceptor_{context_, {asio::ip::address_v4::loopback(), 0}};
  std::map<int, Command> commands_;
  std::map<int, Message> messages_;
  struct News {
    int (*day)();
    int told;
    Act tell;
  };
  std::vector<News> days_;
  struct Entry {
    Act act;
    bool onlyLogin = false;
  };
  std::vector<Entry> entries_;
  std::vector<Act> followed_, arrivals_, departures_;
  std::vector<void (*)(Role&role)> promotions_, removals_;
  std::map<std::string, Question> orders_;
  std::set<std::string> unanswered_;
  int heard_ = 0;
};
