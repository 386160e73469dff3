/*
 * Gathers waiting players into line-ups of two sides and sees them through a ready check. Joining
 * queues a role's id and sets a timer; when it fires, Find splits the queue into sides, fills gaps
 * with common people and calls the hooks of the Kind. A line-up ends when everybody has confirmed,
 * or when somebody refuses or lets the time run out, which puts the others back in the queue. The
 * lobbies are listed in one place, so that a role can wait in only one of them.
 */
#include "standin/server/Lobby.h"

#include "standin/server/Matches.h"
#include "standin/server/teams/Teams.h"

std::vector<Role*> Lineup::All() const {
  std::vector<Role*> all = sides[0];
  all.insert(all.end(), sides[1].begin(), sides[1].end());
  return all;
}

int Lineup::CampOf(const Role& role) const { return std::ranges::count(sides[0], &role) > 0 ? 1 : 2; }

static constexpr int kMoment = 4000, kPatience = 25'000;  // longer than a client lets its player think

static std::vector<const Lobby*>& Lobbies() {
  // Created on first use, so lobbies that are globals of other files can register in whatever
  // order they are built. Nothing takes a pointer off again: a lobby has to outlive all calls of
  // Waits.
  static std::vector<const Lobby*> all;
  return all;
}

Lobby::Lobby(Kind kind) : kind_(kind) { Lobbies().push_back(this); }

bool Waits(const Role& role) {
  return std::ranges::any_of(Lobbies(), [&](const Lobby* one) { return one->Has(role); });
}

bool Lobby::Join(Session& session, const Role& role) {
  if (IsAside(role) || Waits(role)) {
    session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
    return false;
  }
  Queue(session, role);
  return true;
}

void Lobby::Queue(Session& session, const Role& role) {
  waiting_.push_back(role.id);
  // Each arrival sets its own timer, and the first to fire takes the whole queue. With arrivals at
  // 0 and 3 s, Find at 4 s takes both and at 7 s finds nobody.
  session.After(kMoment, [this] { Find(); });
}

bool Lobby::Has(const Role& role) const { return LineupOf(role) || std::ranges::count(waiting_, role.id) > 0; }

bool Lobby::Leave(const Role& role) { return std::erase(waiting_, role.id) > 0; }

void Lobby::Find() {
  std::vector<Role*> people;
  for (const std::int64_t id : std::exchange(waiting_, {})) {
    const SessionPtr session = Online(id);
    if (session && !IsAside(*session->role)) people.push_back(session->role.get());
  }
  if (people.empty()) return;
  const SessionPtr first = Online(people.front()->id);
  const auto lineup = std::make_shared<Lineup>(Lineup{.id = Now()});
  const auto size = static_cast<std::size_t>(2 * kind_.each);
  // Those beyond a full match wait on, in their order: with 3 on a side and 8 people, the last
  // two.
  for (std::size_t i = size; i < people.size(); ++i) waiting_.push_back(people[i]->id);
  if (!waiting_.empty()) Online(waiting_.front())->After(kMoment, [this] { Find(); });
  people.resize(std::min(people.size(), size));
  const std::vector<Role*> players = people;
  const int missing = static_cast<int>(size - people.size());
  for (Role* one : Opponents(*players.front(), missing)) people.push_back(one);
  if (people.size() == 1) return Queue(*first, *people.front());  // nobody is free: he waits on
  // Whoever has mates here comes first, while they find room on one side.
  const auto matesOf = [all = people](const Role* one) {
    const std::vector<Role*> team = TeamOf(*one);
    return std::ranges::count_if(all, [&](const Role* other) { return std::ranges::count(team, other) > 0; });
  };
  std::ranges::stable_sort(people, std::greater(), matesOf);
  auto& [left, right] = lineup->sides;
  for (Role* one : people) {
    const std::vector<Role*> team = TeamOf(*one);
    const auto joins = [&](const std::vector<Role*>& side) {  // his mates, where they leave him a place
      return 2 * side.size() < people.size() && std::ranges::find_first_of(side, team) != side.end();
    };
    (joins(left) || (!joins(right) && left.size() <= right.size()) ? left : right).push_back(one);
  }
  lineups_.push_back(lineup);
  for (Role* player : players) kind_.found(*lineup, *player);
  // Holding the line-up keeps its address from being used again, and EndWait compares addresses.
  first->After(kPatience, [this, lineup] { EndWait(*lineup); });
  int moment = 0;
  for (const Role* one : people) {
    if (one->common) first->After(moment += 700, [this, one] { Confirm(*one); });
  }
}

std::shared_ptr<Lineup> Lobby::LineupOf(const Role& role) const {
  for (const auto& lineup : lineups_) {
    for (const Role* one : lineup->All()) {
      if (one == &role) return lineup;
    }
  }
  return nullptr;
}

void Lobby::Dissolve(const Lineup& lineup) {
  std::erase_if(lineups_, [&](const auto& one) { return one.get() == &lineup; });
}

void Lobby::Confirm(const Role& role) {
  const auto lineup = LineupOf(role);
  // A second confirmation by the same role stops here, so confirmed is called once for each.
  if (!lineup || !lineup->ready.insert(role.id).second) return;
  kind_.confirmed(*lineup, role);
  if (lineup->ready.size() < lineup->All().size()) return;
  Dissolve(*lineup);
  kind_.complete(*lineup);
}

void Lobby::Refuse(const Role& role) {
  const auto lineup = LineupOf(role);
  if (!lineup) return;
  // Before Repeat, which passes over whoever still waits, as members of a standing line-up do. The
  // shared pointer keeps the line-up alive meanwhile.
  Dissolve(*lineup);
  kind_.refused(*lineup, role);
  Repeat(*lineup, &role);
}

void Lobby::Repeat(const Lineup& lineup, const Role* without) {
  for (const Role* one : lineup.All()) {
    const SessionPtr session = one == without ? nullptr : Online(one->id);
    if (!session || Waits(*one)) continue;
    Queue(*session, *one);
    kind_.again(*one);
  }
}

void Lobby::EndWait(const Lineup& lineup) {
  for (const Role* one : lineup.All()) {
    // One silent member is enough: Refuse dissolves the line-up, so the loop must not go on.
    if (LineupOf(*one).get() == &lineup && !lineup.ready.contains(one->id)) return Refuse(*one);
  }
}
