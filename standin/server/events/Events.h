#pragma once

#include "config/helpers/GameApp.h"
#include "net/ErrorCode.h"
#include "standin/server/recharge/Payments.h"
#include "util/Cell.h"

// What the operators' events share. All begin anew each Friday.

bool HasEvents(const Role& role);  // as its client knows
int EventNumber();
std::int64_t EventStart();  // in milliseconds, as its end
std::int64_t EventEnd();

template <class T>
using ThisTime = Lately<T, EventNumber>;

// What a role has done since they began.
struct Season {
  int paid = 0;
  std::map<int, int> orders;  // how many of each amount, in jade
  int spentBefore = -1, powerBefore = 0;
  int logins = 0, lastLogin = 0;  // days
  int felled = 0, activities = 0;
  std::map<int, int> paidDays;  // on which such an amount was reached
  std::set<int> done;           // activities

  void Fields(auto& f) {
    f("paid", paid, "orders", orders, "spentBefore", spentBefore, "powerBefore", powerBefore, "logins", logins);
    f("lastLogin", lastLogin, "felled", felled, "activities", activities, "paidDays", paidDays, "done", done);
  }
};
Season& SeasonOf(Role& role);
std::map<int, int>& OrdersToday(Role& role);
int Spent(Role& role);  // jade
int Grown(Role& role);  // power

// What it has had of an event, by the numbers that the event gives it.
std::set<int>& Taken(Role& role, const std::string& event);
std::set<int>& TakenToday(Role& role, const std::string& event);
// Gives a prize once it is earned, or refuses.
bool Award(Session& session, Role& role, std::set<int>& taken, int id, bool earned, G::Cell prize);

// `ranks` are the first and the last: "2|3".
bool IsAmong(int rank, G::Cell ranks);

// What a role has earned and not taken. It comes by letter when the events end.
class Unclaimed {
 public:
  void Add(const std::set<int>& taken, int id, bool earned, G::Cell prize);
  void Add(int item, int count) { items_[item] += count; }
  // For the best of a ranking, who have a letter for each.
  void AddPrize(const std::string& ranking, int rank, G::Cell prize);
  void PostTo(Role& role, const std::string& title, const std::string& text) const;  // if there is anything

 private:
  struct Prize {
    std::string ranking, text, gifts;
  };

  std::map<int, int> items_;
  std::vector<Prize> prizes_;
};

// A family of events. `news` comes after `open`, and is followed while they last.
struct EventFamily {
  GameServer::Act open, news, close;
  GameServer::Act settle = nullptr;  // once for each role, as soon as it is there after they have begun anew
  void (*collect)(Role& role, Unclaimed& left) = nullptr;
};
void AddEvents(const EventFamily& family);

// What a day's payments have earned, and nobody has fetched when it ends. `collect` is asked as of the end of that day.
void OnDayEnd(void (*collect)(Role& role, Unclaimed& left));
