#pragma once

#include "standin/server/Scenes.h"

// Two sides that have yet to confirm.
struct Lineup {
  std::int64_t id = 0;
  std::array<std::vector<Role*>, 2> sides;
  std::set<std::int64_t> ready;

  std::vector<Role*> All() const;
  int CampOf(const Role& role) const;  // 1 or 2
};

// The way into a kind of match: a queue, and a ready check once there is a match. Players who look for one at the same
// time meet, and common people fill the sides.
class Lobby {
 public:
  struct Kind {
    int each = 3;  // on a side
    void (*found)(const Lineup& lineup, Role& player) = nullptr;
    void (*confirmed)(const Lineup& lineup, const Role& one) = nullptr;  // for all to be told
    void (*refused)(const Lineup& lineup, const Role& one) = nullptr;
    void (*again)(const Role& player) = nullptr;  // is back in the queue, since somebody else has refused or gone
    void (*complete)(const Lineup& lineup) = nullptr;
  };

  explicit Lobby(Kind kind);
  bool Join(Session& session, const Role& role);  // false after a refusal, as of whoever waits in another
  bool Leave(const Role& role);                   // the queue; false for whoever isn't in it
  bool Has(const Role& role) const;               // in the queue or a line-up
  void Confirm(const Role& role);
  void Refuse(const Role& role);  // by a word, or by silence
  // Its players look for another match.
  void Repeat(const Lineup& lineup, const Role* without = nullptr);

 private:
  void Queue(Session& session, const Role& role);
  void Find();
  void EndWait(const Lineup& lineup);
  std::shared_ptr<Lineup> LineupOf(const Role& role) const;
  void Dissolve(const Lineup& lineup);

  Kind kind_;
  std::vector<std::int64_t> waiting_;
  std::vector<std::shared_ptr<Lineup>> lineups_;
};

// In any of them: everybody waits for one match at a time.
bool Waits(const Role& role);
