#include "standin/server/role/Ranks.h"

#include <limits>

#include "config/records/DungeonPo.h"
#include "config/records/NewLvConfigPo.h"
#include "config/records/NewTaskPo.h"
#include "config/records/WuzheStatePo.h"
#include "features/items/ResourcePointType.h"
#include "features/role/RoleChecks.h"
#include "net/messages/Bosses.h"
#include "standin/server/Belongings.h"
#include "standin/server/Growth.h"
#include "standin/server/Pay.h"
#include "standin/server/Scenes.h"
#include "standin/server/dungeons/Dungeons.h"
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

// Of common people, and of veterans of earlier worlds, none is noted.
int Won(const Role& role) {
  const int noted = role.Of<Ranks>().won;
  if (!role.common && (!role.veteran || noted != 0)) return noted;
  const auto ranks = G::Where(G::All<G::WuzheStatePo>(), [&](const auto& rank) { return rank->level < role.level; });
  return ranks.empty() ? 0 : ranks.back()->id;
}

// The first that isn't won yet: whoever had the experience to pass it can still fight for it.
G::Row<G::WuzheStatePo> NextRank(const Role& role) {
  const int level = std::min(role.level, kHighestLevel - 1), won = Won(role);
  return G::FirstWhere(G::All<G::WuzheStatePo>(), [=](const auto& row) {
    return row->level <= level && row->challengeTask != 0 && row->id > won;
  });
}

// What their page promises is for whoever fights for them.
int OfRanks(const Role& role, int attribute) {
  std::int64_t sum = 0;
  const int won = Won(role);
  for (const auto rank : G::All<G::WuzheStatePo>()) {
    if (rank->id > won) break;
    for (const auto& [id, gain] : rank->GetListChallengeAttribute(role.clan)) sum += id == attribute ? gain : 0;
  }
  return static_cast<int>(sum);
}

bool IsReady(const Role& role, const G::WuzheStatePo& rank) {
  const bool full = role.level > rank.level ||
                    Held(role, G::ResourcePointType::EXPERIENCE) >= Find<G::NewLvConfigPo>(role.level)->exp;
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
  if (rank && !Has(role, rank->challengeTask)) HandOut(session, role, {rank->challengeTask});
  const bool rises =
      role.level < kHighestLevel && Held(role, G::ResourcePointType::EXPERIENCE) >= ExperienceToLeave(role);
  if (rises) GiveExperience(session, role, 0);
}

// Only one challenge is open at a time.
void Withdraw(Session& session, Role& role) {
  const auto next = NextRank(role);
  for (const auto rank : G::All<G::WuzheStatePo>()) {
    if (rank != next && Has(role, rank->challengeTask)) TakeBack(session, role, rank->challengeTask);
  }
}

// Told before the errand is done, by which the client knows whose challenge it was.
void Win(Session& session, Role& role, const G::DungeonPo& dungeon) {
  const auto rank = NextRank(role);
  const auto quest = rank ? Find<G::NewTaskPo>(rank->challengeTask) : nullptr;
  if (!quest || quest->para1 != dungeon.id || !Has(role, quest->id) || !IsReady(role, *rank)) return;
  constexpr int kWon = 1;
  session.Answer(msg::S2CWuzheStateResult{kWon});
  role.Of<Ranks>().won = rank->id;
  SendStrength(session, role);
}

}  // namespace

// A rank that isn't won can be passed by longer toil.
int ExperienceToLeave(const Role& role) {
  if (IsAtChallenge(role)) return std::numeric_limits<int>::max();
  const int exp = Find<G::NewLvConfigPo>(role.level)->exp;
  const auto rank = NextRank(role);
  constexpr int kWhole = 10'000;
  return rank && rank->level == role.level ? exp + pay::ShareOfLevel(role.level, kWhole) : exp;
}

void ServeRanks(GameServer& server) {
  constexpr int kSecond = 1000;
  OnAnyVictory(Win);
  server.OnEntry(Withdraw);
  server.Every(kSecond, Watch);
  AddStrength(OfRanks);
  server.OnPromotion([](Role& role) {
    for (const auto rank : G::All<G::WuzheStatePo>()) {
      if (rank->level < role.level) role.Of<Ranks>().won = rank->id;
    }
  });
}
