#include "config/Entries.h"
#include "config/records/RotateActivityPlanPo.h"
#include "config/records/RotateRankPo.h"
#include "config/records/RotateTodayPayRankPo.h"
#include "features/events/RotateActivityProxy.h"
#include "features/events/RotateTodayPayRankProxy.h"
#include "features/role/StrongerProxy.h"
#include "net/messages/Events.h"
#include "net/messages/Pvp.h"
#include "standin/server/Belongings.h"
#include "standin/server/Growth.h"
#include "standin/server/events/Events.h"
#include "standin/server/pets/Souls.h"
#include "util/Lists.h"
#include "util/Text.h"

// The rotating rankings: of today's recharge, and of the power of one thing each.

namespace {

using engine::New;
using Kind = G::RotateKind;
using Power = G::PowerType;
using namespace msg;

struct Goods {
  Today<std::map<int, int>> bought;

  void Fields(auto& f) { f("bought", bought); }
};

RotateTodayPayMsg TodayPay(const Role& role) {
  const auto ranks = PayRanks(role);
  RotateTodayPayMsg today{.rank = ranks.selfRank, .pay = ranks.selfValue};
  for (const auto& [id, count] : *role.Of<Goods>().bought) today.rotateTodayPayBuyMsg.push_back({id, count});
  return today;
}

S2CRotateTodayPayNowMsg TellPay(const Role& role, const C2SRotateTodayPayNowMsg&) {
  const auto today = TodayPay(role);
  return {today.rank, today.pay};
}

int Rotation() {
  constexpr int kFirstDay = 8, kRotations = 7;
  return (WorldAge() - kFirstDay) / G::Find<G::RotateActivityPlanPo>(1)->startTime % kRotations + 1;
}

void BuyGoods(Session& session, Role& role, const C2SRotateTodayPayBuy& asked) {
  const auto row = G::Find<G::RotateTodayPayRankPo>(asked.id);
  int& bought = (*role.Of<Goods>().bought)[asked.id];
  const bool sold = row && row->awardType == G::RotateTodayPayRankProxy::kGoods && row->rotate == Rotation();
  if (!sold || bought >= row->needNum) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  if (!HasRoom(session, role) || !Pay(session, role, row->price)) return;
  Give(session, role, row->reward);
  session.Answer(S2CRotateTodayPayBuy{New<RotateTodayPayBuyMsg>(asked.id, ++bought)});
}

// The rankings of power

struct Race {
  int kind, module;
  const G::RotateRankPo* (*find)(int id);
  std::vector<int> (*goals)();
};

template <class Po>
constexpr Race RaceOf(int kind, int module) {
  constexpr int kGoal = 2;
  return {kind, module,
          [](int id) -> const G::RotateRankPo* {
            const auto row = G::Find<Po>(id);
            return row && row->type == kGoal ? &*row : nullptr;
          },
          [] {
            std::vector<int> goals;
            for (const auto row : G::All<Po>()) {
              if (row->type == kGoal) goals.push_back(row->id);
            }
            return goals;
          }};
}

constexpr Race kRaces[] = {
    RaceOf<G::RotateBaoShiRankPo>(Kind::Gem, Power::EQUIP_GEM),
    RaceOf<G::RotateChongWuRankPo>(Kind::Pet, Power::PET_ALL),
    RaceOf<G::RotateHunShiRankPo>(Kind::SoulStone, Power::HUNSHI),
    RaceOf<G::RotateWuHunRankPo>(Kind::WarriorSoul, kPowerOfSouls),
    RaceOf<G::RotateWuXueRankPo>(Kind::MartialArt, Power::MARTIAL_ALL),
    RaceOf<G::RotateZhuangBeiRankPo>(Kind::Equipment, Power::EQUIP_ALL),
    RaceOf<G::RotateZuoQiRankPo>(Kind::Mount, Power::MOUNT_ALL),
};

std::string NameOf(const Race& race) { return "rotating" + std::to_string(race.kind); }

RotatePowerRankMsg Standing(Role& role, const Race& race) {
  const auto power = [&](const auto& one) { return PowerOf(*one, race.module); };
  const auto first = *std::ranges::max_element(People(), {}, power);
  const int own = PowerOf(role, race.module);
  const auto better = std::ranges::count_if(People(), [&](const auto& one) { return power(one) > own; });
  RotatePowerRankMsg standing{.type = race.kind, .nowPower = own};
  if (own > 0) standing.rank = static_cast<int>(better) + 1;
  if (power(first) > 0) {
    standing.rotatePowerFirstMsg = New<RotatePowerFirstMsg>(first->name, first->clan, power(first));
  }
  for (const int goal : race.goals()) {
    standing.rotatePowerRankRewardMsg.push_back({goal, Taken(role, NameOf(race)).contains(goal)});
  }
  return standing;
}

void TellStanding(Session& session, Role& role, const C2SRotatePowerRankNowMsg& asked) {
  const auto race = std::ranges::find(kRaces, asked.type, &Race::kind);
  if (race == std::end(kRaces)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  const auto now = Standing(role, *race);
  session.Answer(S2CRotatePowerRankNowMsg{now.type, now.rank, static_cast<int>(now.nowPower), now.rotatePowerFirstMsg});
}

void TakeGoal(Session& session, Role& role, const C2SGetRotatePowerRankRewardMsg& asked) {
  const auto race = std::ranges::find(kRaces, asked.type, &Race::kind);
  const auto* goal = race == std::end(kRaces) ? nullptr : race->find(asked.id);
  if (!goal) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  const bool earned = PowerOf(role, race->module) >= G::text::Int(goal->value);
  if (!Award(session, role, Taken(role, NameOf(*race)), asked.id, earned, goal->rankAward)) return;
  session.Answer(S2CGetRotatePowerRankRewardMsg{asked.type, New<RotatePowerRankRewardMsg>(asked.id, 1)});
}

void OpenAll(Session& session, Role& role) {
  session.Answer(
      S2CRotateActivityOpen{Kind::TodayPay, EventStart(), EventEnd(), New<RotateTodayPayMsg>(TodayPay(role))});
  for (const Race& race : kRaces) {
    session.Answer(
        S2CRotateActivityOpen{race.kind, EventStart(), EventEnd(), {}, New<RotatePowerRankMsg>(Standing(role, race))});
  }
}

void CloseAll(Session& session, Role&) {
  for (int kind = Kind::TodayPay; kind <= Kind::Mount; ++kind) session.Answer(S2CRotateActivityClose{kind});
}

}  // namespace

void ServeRotations(GameServer& server) {
  server.OnRole(TellPay);
  server.OnRole(BuyGoods);
  server.OnRole(TellStanding);
  server.OnRole(TakeGoal);
  AddEvents({OpenAll, [](Session&, Role&) {}, CloseAll});
}
