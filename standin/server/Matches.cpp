/*
 * Runs fights of two sides, each on a ground opened for it. BeginMatch moves the Match into a
 * Running that the ground's callbacks share, enlists both sides and then fits the common people to
 * the strongest player. From there the ground's watch drives it: Watch sets foes, lets Decide look
 * for a winner, and once End has marked the run as over and the stay has passed, sends people
 * home. The list of matches holds weak pointers, so a match lasts only as long as something else
 * holds it.
 */
#include "standin/server/Matches.h"

#include "standin/server/Blows.h"
#include "standin/server/Dice.h"
#include "standin/server/Fellows.h"
#include "standin/server/Growth.h"
#include "standin/server/Lobby.h"
#include "standin/server/Revival.h"
#include "standin/server/teams/Parties.h"
#include "standin/server/teams/Teams.h"

namespace {

constexpr int kDraw = -1;

struct Running {
  Match match;
  // A plain pointer, because the ground's callbacks own this Running: a shared one would close a
  // circle and neither would ever be freed.
  Ground* ground;
  std::int64_t begins;
  std::map<std::int64_t, std::int64_t> awaited;  // until when, for those who have lost their line

  engine::Vector3 PlaceOf(const Role& role) const;
  void Enlist(Role& role, int side, const std::shared_ptr<Ground>& here);
  void Spur() const;
  bool TakesPart(const Role& role);
  void CountFallen(Role& fallen, int by) const;
  void Decide();
  void End(int winner) const;
  void Watch();
};

// Each side in a row of its own.
engine::Vector3 Running::PlaceOf(const Role& role) const {
  constexpr float kApart = 6;
  const auto& side = match.sides.at(SideOf(role));
  const auto row = static_cast<float>(2 * (std::ranges::find(side, &role) - side.begin()));
  return Arrival(match.scene) + engine::Vector3{SideOf(role) == 0 ? -kApart : kApart, 0, row};
}

void Running::Enlist(Role& role, int side, const std::shared_ptr<Ground>& here) {
  // Comes first, since PlaceOf below depends on it.
  role.camp = side + 1;
  role.health = Strength(role, kLife);
  role.Of<Tally>() = {};
  if (role.common) return Settle(role, ground->scene, PlaceOf(role), here);
  GoAlone(role, ground->scene, PlaceOf(role), here);
}

// Common people stand up to the strongest player, however far he has outgrown them, and have better and worse days. So
// he wins two of three against his like, and hardly against a master.
void Running::Spur() const {
  constexpr int kWhole = 100, kFar = 15, kMastery = 60, kAmongPeople = 3;
  static Dice dice(59), days(58);
  const Role* best = nullptr;
  for (const auto& side : match.sides) {
    for (const Role* one : side) {
      // The strongest is the player with the most life; of equals, the first found.
      if (!one->common && (!best || Strength(*one, kLife) > Strength(*best, kLife))) best = one;
    }
  }
  if (!best) return;
  // Percent of what he could do himself by plain blows alone. More of his arts come with each level.
  const int kept = std::min(250 + 3 * best->level, 380);
  const auto blow = [](const Role& by, const Role& at) { return Wound(Strength(by, kAttack), Strength(at, kDefence)); };
  // How many blows of his somebody survives, in thousandths.
  const auto lasts = [&](const Role& one) { return std::int64_t{1000} * Strength(one, kLife) / blow(*best, one); };
  for (const auto& side : match.sides) {
    // Where nobody gets up again, several fall upon one life.
    const int people = match.goal > 0 ? 1 : static_cast<int>(side.size());
    // Several whom no player leads have a great day together one time in three. Else his side would always win.
    const bool isLed = side.size() == 1 || std::ranges::count(side, false, &Role::common) > 0;
    const int day = isLed ? kWhole : days(1, 3) == 1 ? 150 : days(80, 105);
    // On a plain day one fighter keeps the full percentage and each of three keeps half: 310
    // becomes 155.
    const auto each = [=](int percent) { return percent * day / kWhole * 2 / (1 + people); };
    for (Role* one : side) {
      if (!one->common) continue;
      // As much life as that takes, so that his blows look as they do elsewhere.
      const auto life = static_cast<int>(each(kept) * lasts(*best) / std::max(lasts(*one), std::int64_t{1}));
      // Life below 100 counts as 100, so this is at least 200; 155 gives 365.
      ground->run.hardened[one->body] = kAmongPeople * std::max(life, kWhole) - kWhole;
      // Read anew after the line above, as Enlist filled the health before hardened was set.
      one->health = Strength(*one, kLife);
      const int strikes = each(dice(80, 165) + (one->level > best->level + kFar ? kMastery : 0));
      // What he needs beyond his plain blow to hit as hard as strikes asks, never less than
      // nothing. If he wounds the player for 50 where the player would wound himself for 100,
      // strikes of 120 give 140.
      ground->run.inspired[one->body] = std::max(strikes * blow(*best, *best) / blow(*one, *best) - kWhole, 0);
    }
  }
}

bool Running::TakesPart(const Role& role) {
  constexpr int kPatience = 30'000;
  if (role.ground.get() != ground || ground->run.yielded.contains(role.id)) return false;
  if (role.common || IsOnline(role)) return awaited.erase(role.id), true;
  // The deadline is set when he is first found off line and kept by later calls, as try_emplace
  // leaves an existing entry alone. Coming back erases it, so another loss grants the full 30
  // seconds again.
  return Now() < awaited.try_emplace(role.id, Now() + kPatience).first->second;
}

void Running::CountFallen(Role& fallen, int by) const {
  Tally& his = fallen.Of<Tally>();
  ++his.deaths;
  his.streak = 0;
  Role* victor = WithBody(*ground, by);
  // Emptied before the early return, so that blows from this life don't earn assists in the next.
  const auto strikers = std::exchange(ground->run.strikers[fallen.body], {});
  // The death has been counted by now, but without a victor from the other side, or after the end,
  // nobody gains by it.
  if (!victor || ground->run.over || SideOf(*victor) == SideOf(fallen)) return;
  for (const int striker : strikers) {
    if (Role* one = WithBody(*ground, striker); one && one != victor) ++one->Of<Tally>().assists;
  }
  Tally& tally = victor->Of<Tally>();
  ++tally.kills;
  ++tally.streak;
  ground->run.points.at(SideOf(*victor)) += match.worth;
  if (match.felled) match.felled(*victor, fallen);
}

void Running::Decide() {
  for (int side = 0; side < 2; ++side) {
    // With a goal the fallen still stand for their side, since they get up again.
    const auto stands = [&](const Role* one) { return TakesPart(*one) && (match.goal > 0 || one->health > 0); };
    // Side 0 is tried first, so it wins if neither side has anybody left.
    if (std::ranges::none_of(match.sides.at(1 - side), stands)) return End(side);
    if (match.goal > 0 && ground->run.points.at(side) >= match.goal) return End(side);
  }
}

void Running::End(int winner) const {
  ground->run.over = true;
  // From here on ends is the time to leave, no longer the limit of the fight.
  ground->run.ends = Now() + match.stay;
  // Once over is set, this finds no foes and so makes the living common people let go of theirs.
  Fight(*ground);
  for (int side = 0; side < 2; ++side) {
    const int won = winner == kDraw ? kDraw : int{side == winner};
    for (Role* one : match.sides.at(side)) {
      if (!match.ended || one->ground.get() != ground) continue;
      TellOnceThere(*one, [won, ended = match.ended, fought = one->ground](Session& session, Role& role) {
        // The call may come later, when he has gone elsewhere. Holding the ground in the capture
        // keeps the comparison sound.
        if (role.ground == fought) ended(session, role, won);
      });
    }
  }
}

void Running::Watch() {
  const Run& run = ground->run;
  const bool late = Now() >= run.ends;
  if (run.over) return late ? Disperse(*ground, false) : void();
  if (late) {
    const auto [first, second] = run.points;
    // Without a goal, running out of time is a draw whatever the points. With one, 300 to 450
    // gives side 1 the match.
    return End(match.goal == 0 || first == second ? kDraw : int{second > first});
  }
  if (Now() < begins) return;
  if (match.eachSecond) match.eachSecond(*ground);
  Fight(*ground);
  Decide();
}

std::vector<std::weak_ptr<Running>> matches;

}  // namespace

std::shared_ptr<Ground> BeginMatch(Match match) {
  // Since they were found, others may have taken common people into another fight.
  for (auto& side : match.sides) std::erase_if(side, [](const Role* one) { return IsFighting(*one); });
  const auto ground = OpenGround(match.scene);
  ground->duels = true;
  const std::int64_t begins = Now() + match.wait;
  // Match is moved away here, so what follows reads running->match.
  const auto running = std::make_shared<Running>(Running{std::move(match), ground.get(), begins, {}});
  if (running->match.countedIn) ground->run.began = begins;
  ground->run.ends = begins + running->match.seconds * 1000;
  ground->arrived = running->match.arrived;
  ground->fell = [running](Role& fallen, int by) { running->CountFallen(fallen, by); };
  ground->watch = [running] { running->Watch(); };
  if (running->match.goal > 0) ground->rally = [running](const Role& fallen) { return running->PlaceOf(fallen); };
  for (int side = 0; side < 2; ++side) {
    for (Role* one : running->match.sides.at(side)) running->Enlist(*one, side, ground);
  }
  // Only after both sides are enlisted, since it measures everybody against the best player of
  // either side and changes health that Enlist sets.
  running->Spur();
  std::erase_if(matches, [](const auto& one) { return one.expired(); });
  matches.push_back(running);
  return ground;
}

void JoinMatch(Role& role, const std::shared_ptr<Ground>& ground, int side) {
  for (const auto& one : matches) {
    const auto running = one.lock();
    if (!running || running->ground != ground.get()) continue;
    auto& people = running->match.sides.at(side);
    // Whoever comes back is still listed and keeps his place in the row, but Enlist gives him full
    // life and an empty tally.
    if (std::ranges::count(people, &role) == 0) people.push_back(&role);
    running->Enlist(role, side, ground);
  }
}

void CloseForsaken() {
  for (const auto& one : matches) {
    const auto running = one.lock();
    if (!running) continue;
    const Ground& ground = *running->ground;
    bool awaits = running->match.awaits, plays = false;
    for (const auto& role : People()) {
      if (role->common || role->ground.get() != &ground) continue;
      awaits = true;
      plays |= IsOnline(*role);
    }
    if (plays) continue;
    if (!awaits) Disperse(ground);
    // With no player on line there, Watch is called from here once time is up. The first such call
    // ends the match and moves ends on by the stay; one after that sends people home.
    if (awaits && Now() >= ground.run.ends) running->Watch();
  }
}

int SideOf(const Role& role) { return role.camp - 1; }

std::vector<std::pair<const Role*, Tally>> Tallies(const Role& role) {
  std::vector<std::pair<const Role*, Tally>> all;
  for (const auto& one : People()) {
    if (one->ground == role.ground) all.emplace_back(one.get(), one->Of<Tally>());
  }
  return all;
}

void Fight(const Ground& ground) {
  const auto present = Present(ground);
  for (Role* one : present) {
    if (!one->common || one->health == 0) continue;
    const Role* nearest = nullptr;
    for (const Role* other : present) {
      // When the run is over everybody is passed over, so the foe becomes 0.
      if (other->camp == one->camp || other->health == 0 || ground.run.over) continue;
      if (!nearest || Distance(one->place, other->place) < Distance(one->place, nearest->place)) nearest = other;
    }
    SetFoe(*one, nearest ? nearest->id : 0);
  }
}

void Disperse(const Ground& ground, bool alsoAway) {
  for (const auto& one : People()) {
    if (one->ground.get() != &ground) continue;
    if (one->common) {
      SetFoe(*one, 0);  // some strike until the last moment
      GoHome(*one);
      continue;
    }
    if (one->health == 0) Rise(*one, 50);
    if (alsoAway || IsOnline(*one)) GoBack(*one);
  }
}

void Yield(const Role& role) {
  if (role.ground) role.ground->run.yielded.insert(role.id);
}

void Withdraw(Role& role) {
  for (const auto& one : matches) {
    const auto running = one.lock();
    if (!running) continue;
    // The sides hold plain pointers, which would dangle once the role is deleted.
    for (auto& side : running->match.sides) std::erase(side, &role);
  }
}

std::vector<Role*> Opponents(const Role& role, int count) {
  std::vector<Role*> found;
  const auto isLed = [](const Role& one) {
    return std::ranges::any_of(TeamOf(one), [](const Role* mate) { return !mate->common && !teams::HasGone(*mate); });
  };
  for (Role* other : Others(role)) {
    const bool isBusy = IsFighting(*other) || Waits(*other) || isLed(*other);
    if (other->common && other->there && !isBusy) found.push_back(other);
  }
  constexpr int kFarBelow = 10;  // nobody's match, unless he alone is free
  std::ranges::sort(found, {}, [&](const Role* one) {
    // False sorts before true, so those more than 10 levels below come last however near they are.
    // For level 50, the order of 39, 48 and 65 is 48, 65, 39.
    return std::pair(one->level < role.level - kFarBelow, std::abs(one->level - role.level));
  });
  found.resize(std::min(found.size(), static_cast<std::size_t>(count)));
  return found;
}
