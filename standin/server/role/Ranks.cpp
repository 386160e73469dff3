#include "standin/server/role/Ranks.h"

#include <limits>

#include "config/records/NewLvConfigPo.h"
#include "config/records/NewTaskPo.h"
#include "config/records/WuzheStatePo.h"
#include "features/items/ResourcePointType.h"
#include "features/role/RoleChecks.h"
#include "net/messages/Bosses.h"
#include "standin/server/Belongings.h"
#include "standin/server/Growth.h"
#include "standin/server/Scenes.h"
#include "standin/server/quests/Quests.h"
#include "standin/server/sidedungeons/SideDungeons.h"
#include "standin/server/welfare/Welfare.h"
#include "util/Lists.h"

namespace {

using G::Find;

struct Ranks {
  int won = 0;  // the highest that was fought for

  void Fields(auto& f) { f("won", won); }
};

// None but on the last level of a rank.
G::Row<G::WuzheStatePo> NextRank(const Role& role) {
  if (role.common || role.level == kHighestLevel) return {};
  return G::FirstWhere(G::All<G::WuzheStatePo>(), [&](const auto& row) {
    return row->level == role.level && row->challengeTask != 0 && row->id > role.Of<Ranks>().won;
  });
}

// What their page promises is for whoever fights for them, and a win makes up for those that were passed over.
int OfRanks(const Role& role, int attribute) {
  std::int64_t sum = 0;
  // Veterans of earlier worlds have no win noted.
  const bool byLevel = role.common || (role.veteran && role.Of<Ranks>().won == 0);
  for (const auto rank : G::All<G::WuzheStatePo>()) {
    if (byLevel ? rank->level >= role.level : rank->id > role.Of<Ranks>().won) break;
    for (const auto& [id, gain] : rank->GetListChallengeAttribute(role.clan)) sum += id == attribute ? gain : 0;
  }
  return static_cast<int>(sum);
}

bool IsReady(const Role& role, const G::WuzheStatePo& rank) {
  const bool full = Held(role, G::ResourcePointType::EXPERIENCE) >= Find<G::NewLvConfigPo>(role.level)->exp;
  if (!full || StateLevel(role) < rank.stateLv) return false;
  switch (static_cast<G::RankCondition>(rank.conditionType)) {
    case G::RankCondition::Experience:
      return StagesOfTrail(role) >= rank.conditionNum;
    case G::RankCondition::StoneRoom:
      return StepsThroughRooms(role) >= rank.conditionNum;
    case G::RankCondition::Power:
      return PowerOf(role) > rank.conditionNum;
  }
  return false;
}

bool IsAtChallenge(const Role& role) {
  return role.ground && std::ranges::any_of(G::All<G::WuzheStatePo>(), [&](const auto& rank) {
           const auto quest = Find<G::NewTaskPo>(rank->challengeTask);
           return quest && quest->para1 == role.ground->run.dungeon;
         });
}

// Whoever has won rises as soon as he is back. Of a level that comes earlier his client would show nothing.
void Watch(Session& session, Role& role) {
  if (!role.there) return;
  const auto rank = NextRank(role);
  if (rank && !Has(role, rank->challengeTask) && IsReady(role, *rank)) HandOut(session, role, {rank->challengeTask});
  const bool rises =
      role.level < kHighestLevel && Held(role, G::ResourcePointType::EXPERIENCE) >= ExperienceToLeave(role);
  if (rises) GiveExperience(session, role, 0);
}

// It is too late for it.
void Withdraw(Session& session, Role& role) {
  if (NextRank(role)) return;
  for (const auto rank : G::All<G::WuzheStatePo>()) {
    if (Has(role, rank->challengeTask)) TakeBack(session, role, rank->challengeTask);
  }
}

void Win(Session& session, Role& role, int quest) {
  const auto rank = NextRank(role);
  if (!rank || rank->challengeTask != quest) return;
  constexpr int kWon = 1;
  role.Of<Ranks>().won = rank->id;
  SendStrength(session, role);
  session.Answer(msg::S2CWuzheStateResult{kWon});
}

}  // namespace

int ExperienceToLeave(const Role& role) {
  if (IsAtChallenge(role)) return std::numeric_limits<int>::max();
  const int exp = Find<G::NewLvConfigPo>(role.level)->exp;
  return NextRank(role) ? 2 * exp : exp;
}

void ServeRanks(GameServer& server) {
  constexpr int kSecond = 1000;
  OnFinished(Win);
  OnLevelUp(Withdraw);
  server.Every(kSecond, Watch);
  AddStrength(OfRanks);
  server.OnPromotion([](Role& role) {
    for (const auto rank : G::All<G::WuzheStatePo>()) {
      if (rank->level < role.level) role.Of<Ranks>().won = rank->id;
    }
  });
}
