#include "standin/server/Matches.h"

#include "standin/server/Fights.h"
#include "standin/server/Growth.h"

namespace {

constexpr int kPrepare = 6000, kSettlement = 5000;  // milliseconds before the first blow and after the last
constexpr int kTimeUp = -1;

struct Running {
  Match match;
  Ground* ground;
  std::int64_t begins;

  bool Stands(const Role* role) const {
    return role->ground.get() == ground && role->health > 0 && !ground->run.yielded.contains(role->id) &&
           (role->common || IsOnline(*role));
  }
  void Fight() const;
  void End(int winner) const;
  void Watch() const;
};

// Common people turn to the first who still stands against them.
void Running::Fight() const {
  for (int side = 0; side < 2; ++side) {
    const auto& foes = match.sides.at(1 - side);
    const auto foe = std::ranges::find_if(foes, [this](const Role* one) { return Stands(one); });
    if (foe == foes.end()) return End(side);
    for (Role* one : match.sides.at(side)) {
      if (one->common && Stands(one)) SetFoe(*one, (*foe)->id);
    }
  }
}

void Running::End(int winner) const {
  ground->run.over = true;
  ground->run.ends = Now() + kSettlement;
  for (int side = 0; side < 2; ++side) {
    for (Role* one : match.sides.at(side)) {
      if (one->common) SetFoe(*one, 0);
      const SessionPtr session = one->ground.get() == ground ? Online(one->id) : nullptr;
      if (session && match.ended) match.ended(*session, *one, winner == kTimeUp ? kTimeUp : int{side == winner});
    }
  }
}

void Running::Watch() const {
  const bool over = Now() >= ground->run.ends;
  if (!ground->run.over) return over ? End(kTimeUp) : Now() < begins ? void() : Fight();
  if (!over) return;
  for (const auto& side : match.sides) {
    for (Role* one : side) {
      if (one->ground.get() != ground) continue;
      one->camp = 0;
      if (one->common) {
        GoHome(*one);
      } else if (const SessionPtr session = Online(one->id)) {
        if (one->health == 0) Rise(*one, 50);
        GoBack(*session, *one);
      }
    }
  }
}

}  // namespace

void BeginMatch(Match match) {
  constexpr float kApart = 6;
  const auto ground = OpenGround(match.scene);
  ground->run.ends = Now() + kPrepare + match.seconds * 1000;
  ground->fell = [](Role&) {};  // nobody gets up before the end
  const engine::Vector3 middle = Arrival(match.scene);
  for (int side = 0; side < 2; ++side) {
    int number = 0;
    for (Role* one : match.sides.at(side)) {
      const auto row = static_cast<float>(2 * number++);
      const engine::Vector3 place = middle + engine::Vector3{side == 0 ? -kApart : kApart, 0, row};
      one->camp = side + 1;
      one->health = Strength(*one, kLife);
      const SessionPtr session = Online(one->id);
      session ? GoAside(*session, *one, match.scene, place, ground) : Settle(*one, match.scene, place, ground);
    }
  }
  ground->watch = [running = Running{std::move(match), ground.get(), Now() + kPrepare}] { running.Watch(); };
}

void Yield(const Role& role) {
  if (role.ground) role.ground->run.yielded.insert(role.id);
}

std::vector<Role*> Opponents(const Role& role, int count) {
  std::vector<Role*> found;
  for (Role* other : Others(role)) {
    if (other->common && other->there && other->camp == 0) found.push_back(other);
  }
  std::ranges::sort(found, {}, [&](const Role* one) { return std::abs(one->level - role.level); });
  found.resize(std::min(found.size(), static_cast<std::size_t>(count)));
  return found;
}
