/*
 * Runs team fights between two sides and the monthly ranking they feed. The lobby gathers players,
 * and its complete lineups wait in one shared list until a client asks to enter; EnterTrial then
 * begins the match, CountKill reacts to kills and Settle books the result for one role at a time.
 * Scores live in the role's Season, from which place and grade are worked out on demand.
 * TurnSeason and EndDay close a month and a day by mailing what was left untaken.
 */
#include "config/StaticGroup.h"
#include "config/helpers/GameApp.h"
#include "config/records/TrailGradePo.h"
#include "features/pvp/DeathFightProxy.h"
#include "net/messages/Pvp.h"
#include "standin/server/Belongings.h"
#include "standin/server/Growth.h"
#include "standin/server/Lobby.h"
#include "standin/server/Revival.h"
#include "standin/server/Today.h"
#include "standin/server/activities/Activities.h"
#include "standin/server/appearance/Appearance.h"
#include "standin/server/mail/Mail.h"
#include "standin/server/pvp/Pvp.h"
#include "util/Lists.h"
#include "util/Text.h"

// The life-and-death trial.

namespace {

using Rules = G::DeathFightProxy;
using namespace msg;

// One running number, so neighbouring months differ by 1 even over New Year: December 2024 is
// 24300 and January 2025 is 24301. TurnSeason and DeathFightScore rely on it.
int Month() {
  const G::DateTime now = G::GameApp::convertToDateTime(Now());
  return now.Year() * 12 + now.Month();
}

// A calendar month.
struct Season {
  int month = 0;
  int wins = 0, losses = 0, score = 0;
  int grade = 0;              // the highest that was reached
  int rewards = 0;            // bit n - 1: that of grade n is taken
  int last = 0, earlier = 0;  // scores of the last season, and of all that are over
  ThisWeek<int> week;         // its score
  Today<int> won, battle, kills;
  Today<std::set<int>> chests;  // by wins

  void Fields(auto& f) {
    f("month", month, "wins", wins, "losses", losses, "score", score, "rewards", rewards);
    f("grade", grade, "last", last, "earlier", earlier, "week", week);
    f("won", won, "battle", battle, "kills", kills, "chests", chests);
  }
};

// Strictly higher scores count, so equals share a place: 1200, 900 and 900 give 1, 2 and 2.
int PlaceOf(const Role& role) {
  const auto isBetter = [&](const Role* other) { return DeathFightScore(*other) > DeathFightScore(role); };
  return static_cast<int>(std::ranges::count_if(Others(role), isBetter)) + 1;
}

// The last row whose rule is met decides, so the table's order matters; 0 means none. The grade
// can fall when others overtake him, which is why SendSeason keeps the highest.
int GradeOf(const Role& role) {
  int reached = 0;
  for (const auto grade : G::All<G::TrailGradePo>()) {
    if (Rules::JudgeRank(grade->id, PlaceOf(role), role.Of<Season>().score)) reached = grade->id;
  }
  return reached;
}

void SendSeason(Session& session, Role& role) {
  Season& season = role.Of<Season>();
  season.grade = std::max(season.grade, GradeOf(role));
  int taken = 0;
  // Wins of 1 and 3 give 1 | 4 = 5.
  for (const int wins : *season.chests) taken |= 1 << (wins - 1);
  session.Answer(S2CTrailLoginMsg{*season.won, taken, season.wins, PlaceOf(role), season.rewards, season.score});
}

// Whoever rises fast or takes nothing for long loses no grade's reward.
std::string TakeRewards(Season& season) {
  std::vector<std::string> rewards;
  for (const auto grade : G::All<G::TrailGradePo>()) {
    const int bit = 1 << (grade->id - 1);
    if (grade->id > season.grade || grade->seasonReward.Empty() || (season.rewards & bit) != 0) continue;
    season.rewards |= bit;
    rewards.emplace_back(grade->seasonReward.Text());
  }
  return G::text::Join(rewards, ",");
}

void TurnSeason(Session& session, Role& role) {
  Season& season = role.Of<Season>();
  // The month is stored first, so later calls within it end at the next line.
  const int before = std::exchange(season.month, Month());
  if (before == Month()) return;
  // Comes before the reset, since TakeRewards reads the season's grade and rewards.
  if (const std::string left = TakeRewards(season); !left.empty()) {
    Post(role, "生死试炼赛季奖励", "恭喜你在上赛季取得佳绩，特此送上段位奖励。", left);
  }
  // Only the month just before counts as the last season: from 24299 to 24301 this becomes 0,
  // while earlier still grows.
  season.last = before + 1 == Month() ? season.score : 0;
  season.earlier += season.score;
  season.wins = season.losses = season.score = season.grade = season.rewards = 0;
  SendSeason(session, role);
}

// The chests that a day's wins have opened, and that he hasn't.
void EndDay(Role& role, const int& won) {
  const auto taken = role.Of<Season>().chests.TakeLast().value_or(std::set<int>());
  std::vector<std::string> left;
  for (const auto& chest : Rules::ChestsOfDay(0)) {
    if (won >= chest.needWinCount && !taken.contains(chest.needWinCount)) left.emplace_back(chest.itemStr.Text());
  }
  if (left.empty()) return;
  Post(role, "生死试炼奖励", "昨日你尚有胜场宝箱未领，特此送上。", G::text::Join(left, ","));
}

S2CTrailMsg SeasonOf(const Role& role, const C2STrailMsg&) {
  const Season& season = role.Of<Season>();
  return {season.wins, PlaceOf(role), season.losses, *season.battle, *season.kills};
}

void TakeChest(Session& session, Role& role, const C2SGetWinReward& asked) {
  Season& season = role.Of<Season>();
  const auto chest =
      G::FirstWhere(Rules::ChestsOfDay(0), [&](const auto& one) { return one.needWinCount == asked.winCount; });
  // Refusing 0 also keeps the shift by wins - 1 in SendSeason from going negative.
  if (chest.needWinCount == 0 || *season.won < chest.needWinCount) {
    return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  }
  if (Claim(session, role, *season.chests, chest.needWinCount, chest.itemStr)) SendSeason(session, role);
}

void TakeGradeReward(Session& session, Role& role, const C2SGetGradeReward& asked) {
  Season& season = role.Of<Season>();
  const auto grade = G::Find<G::TrailGradePo>(asked.grade);
  // He must hold this grade now, but TakeRewards pays by the season's highest and brings along
  // lower ones that he passed over.
  if (!grade || GradeOf(role) != grade->id || (season.rewards >> (grade->id - 1) & 1) != 0) {
    return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  }
  // Checked first, as TakeRewards marks the rewards as taken before they are given.
  if (!HasRoom(session, role)) return;
  Give(session, role, TakeRewards(season));
  SendSeason(session, role);
}

// The fight.

constexpr int kGoal = 10;
constexpr int kStreak = 3;  // so many kills in a row heal

void Describe(Session& session, Role& role) {
  const Run& run = role.ground->run;
  if (run.over) return;
  S2CTrailBattleMsg battle{.isFristJoin = true,
                           .blueCampKill = run.points[0],
                           .redCampKill = run.points[1],
                           .buffCount = role.Of<Tally>().streak / kStreak};
  for (const auto& [one, tally] : Tallies(role)) {
    battle.trailMiniPlayerMsg.push_back(
        {one->id, SideOf(*one) + 1, one->name, one->clan, ClothesOf(*one).frame, one->level});
  }
  // The whole lastTime includes the wait: with 300 and a waitTime of 20, say, the match is begun
  // with 280 seconds and a wait of 20.
  battle.startTime = run.ends - Rules::lastTime() * 1000;
  session.Answer(battle);
}

// At a streak of 3, 6 or 9 the victor is healed. The whole ground is shown that, while the number
// of heals so far, streak / 3, goes to him alone.
void CountKill(Role& victor, Role& fallen) {
  const Run& run = victor.ground->run;
  ShowOn(*victor.ground, Packet(S2CTrailKillMsg{victor.id, fallen.id, run.points[0], run.points[1]}));
  if (const int streak = victor.Of<Tally>().streak; streak % kStreak == 0) {
    Heal(victor, Strength(victor, kLife));
    ShowOn(*victor.ground, Packet(S2CTrailBuffMsg{victor.id}));
    Tell(victor.id, S2CTrailBuffCountMsg{streak / kStreak});
  }
}

// What a day can still yield.
int Earn(Today<int>& today, int gain, int most) {
  gain = std::min(gain, most - *today);
  *today += gain;
  return gain;
}

// At a draw the side that has dealt more.
int WinnerOf(const Role& role, int won) {
  if (won >= 0) return won == 1 ? SideOf(role) : 1 - SideOf(role);
  std::array<std::int64_t, 2> dealt{};
  for (const auto& [one, tally] : Tallies(role)) {
    dealt.at(SideOf(*one)) += G::ValueOr(role.ground->run.dealt, one->body);
  }
  return dealt[1] > dealt[0];
}

void Settle(Session& session, Role& role, int result) {
  constexpr int kForWin = 100, kForLoss = 40, kForKill = 10;
  Season& season = role.Of<Season>();
  const int winner = WinnerOf(role, result);
  const bool won = SideOf(role) == winner;
  S2CTrailEnd end{.winCamp = winner + 1};
  const auto worth = [&](const Role& one, const Tally& tally) {
    return (SideOf(one) == winner ? kForWin : kForLoss) + tally.kills * kForKill;
  };
  for (const auto& [one, tally] : Tallies(role)) {
    end.trailEndPlayerMsg.push_back({one->id, tally.kills, tally.deaths, worth(*one, tally)});
  }
  const Tally& tally = role.Of<Tally>();
  // Result and kills have separate daily limits, which cut the honour alone; the scores below take
  // the full worth, 130 for a win with 3 kills.
  const int gain = Earn(season.battle, won ? kForWin : kForLoss, Rules::todayMaxBattlePoint()) +
                   Earn(season.kills, tally.kills * kForKill, Rules::todayMaxKillPoint());
  season.score += worth(role, tally);
  *season.week += worth(role, tally);
  (won ? season.wins : season.losses) += 1;
  *season.won += won;
  Give(session, role, kHonour, gain);
  CountActivity(session, role, Rules::kActivity);
  session.Answer(end);
  SendSeason(session, role);
}

// Filled by the lobby's complete hook. The lineups point to roles, so one with a removed role
// mustn't stay here.
std::vector<Lineup> complete;  // whose clients are about to ask for it

Lobby lobby({.found = [](const Lineup& lineup,
                         Role& player) { Tell(player.id, S2CTrailMatchOn{lineup.CampOf(player)}); },
             .confirmed =
                 [](const Lineup& lineup, const Role& one) {
                   Tell(one.id, S2CTrailDeadyBegin());
                   for (const Role* other : lineup.All()) {
                     if (other != &one) Tell(other->id, S2CTrailDeadyOn{lineup.CampOf(one), one.name, one.clan});
                   }
                 },
             .refused = [](const Lineup&, const Role& one) { Tell(one.id, S2CTrailDeadyCancel()); },
             .again = [](const Role& player) { Tell(player.id, S2CTrailDeadyFail()); },
             .complete =
                 [](const Lineup& lineup) {
                   // An older lineup that shares a player with this one was not entered; left
                   // here, it would be the first that EnterTrial finds. Common people don't count,
                   // as they may stand in several.
                   std::erase_if(complete, [&](const Lineup& old) {  // which a lost line has kept a player from
                     return std::ranges::any_of(
                         lineup.All(), [&](const Role* one) { return !one->common && old.ready.contains(one->id); });
                   });
                   complete.push_back(lineup);
                 }});

// The first client to ask begins the match for the whole lineup. It leaves the list then, so those
// who ask later find nothing and are ignored.
void EnterTrial(Session&, Role& role, const C2SEnterTrail&) {
  const auto lineup = std::ranges::find_if(complete, [&](const Lineup& one) { return one.ready.contains(role.id); });
  if (lineup == complete.end()) return;
  const Lineup found = std::move(*lineup);
  complete.erase(lineup);
  // Common people may have been taken into another fight since.
  const auto isGone = [](const auto& side) {
    return std::ranges::all_of(side, [](const Role* one) { return IsFighting(*one); });
  };
  // The lineup goes back to the lobby if a side has nobody free left; one free player on either
  // side is enough to begin.
  if (std::ranges::any_of(found.sides, isGone)) return lobby.Repeat(found);
  // The client counts the time from the gathering on.
  BeginMatch({.scene = Rules::SceneId(),
              .seconds = Rules::lastTime() - Rules::waitTime,
              .sides = found.sides,
              .ended = Settle,
              .wait = Rules::waitTime * 1000,
              .stay = 10'000,  // its result ends with the scene
              .goal = kGoal,
              .arrived = Describe,
              .felled = CountKill});
}

void BeginSearch(Session& session, Role& role, const C2STrailMatchBegin&) {
  if (!IsUnderWay(Rules::kActivity)) return session.Refuse(ErrorCode::ERR_ACTIVITY_NOT_OPEN);
  if (lobby.Join(session, role)) session.Answer(S2CTrailMatchBegin());
}

void EndSearch(Session& session, Role& role, const C2STrailMatchCancel&) {
  lobby.Leave(role);
  if (!lobby.Has(role)) session.Answer(S2CTrailMatchCancel());  // also when a duel has taken him from it
}

}  // namespace

// That of common people goes with their level.
int DeathFightScore(const Role& role, TrialSpan span) {
  // At level 50 that is 250 for the week, 3000 for ever and 1000 for a season.
  if (role.common) return role.level * (span == TrialSpan::Week ? 5 : span == TrialSpan::Ever ? 60 : 20);
  const Season& season = role.Of<Season>();
  switch (span) {
    case TrialSpan::Ever:
      // Holds before and after TurnSeason, which moves a finished month's score from one summand
      // to the other.
      return season.earlier + season.score;
    case TrialSpan::Week:
      return *season.week;
    case TrialSpan::LastSeason:
      // TurnSeason may not have run for this role yet. If the stored month is the current one,
      // last holds the answer; if it is one behind, the finished season is still in score; if it
      // is older, there was no last season.
      return season.month == Month() ? season.last : season.month + 1 == Month() ? season.score : 0;
    default:
      return season.month == Month() ? season.score : 0;
  }
}

void ServeDeathFight(GameServer& server) {
  server.OnRole(BeginSearch);
  server.OnRole(EndSearch);
  server.OnRole(EnterTrial);
  server.OnRole(SeasonOf);
  server.OnRole(TakeChest);
  server.OnRole(TakeGradeReward);
  server.OnRole<C2STrailDeadyBegin>([](Session&, Role& role, const C2STrailDeadyBegin&) { lobby.Confirm(role); });
  server.OnRole<C2STrailDeadyCancel>([](Session&, Role& role, const C2STrailDeadyCancel&) { lobby.Refuse(role); });
  server.Follow(SendSeason);
  server.Follow([](Session& session, Role& role) { session.Answer(SeasonOf(role, {})); });
  OnTurn(server, &Season::won, EndDay);
  server.Every(1000, TurnSeason);
  // He may be searching or have been asked to confirm, so he is taken out of both.
  server.OnDeparture([](Session&, Role& role) {
    lobby.Leave(role);
    lobby.Refuse(role);
  });
  server.OnRemoval(
      [](Role& role) { std::erase_if(complete, [&](const Lineup& one) { return one.ready.contains(role.id); }); });
  server.OnPromotion([](Role& role) {
    Season& season = role.Of<Season>();
    // Replaces the whole season, so today's values are set afterwards. With the month left at 0,
    // TurnSeason would take the season for an old one and clear its numbers.
    season = {.month = Month(), .wins = 6, .losses = 3, .score = 1200};
    *season.won = 1;
    *season.battle = 100;
  });
}
