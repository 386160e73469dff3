/*
 * Runs scenes with bosses, and the loss of equipment between players who fight there. Enter admits
 * a player by his power; on his arrival Prepare hangs handlers on the ground, which pay those who
 * struck a fallen boss, take a piece from a killed player and send out the damage done. A lost
 * piece is recorded on both sides, in the loser's lost and the victor's held, and Redeem settles
 * the two together. The grounds are kept in a map that all players share, while prizes and booty
 * live on the roles.
 */
#include "config/records/EquipmentRedemptionPo.h"
#include "config/records/ScenePo.h"
#include "config/records/SystemParamPo.h"
#include "config/records/TorvinRewardPo.h"
#include "features/items/ResourcePointType.h"
#include "features/sidedungeons/TorvinBossProxy.h"
#include "standin/server/Belongings.h"
#include "standin/server/Growth.h"
#include "standin/server/Scenes.h"
#include "standin/server/Today.h"
#include "standin/server/guild/Guild.h"
#include "standin/server/mail/Mail.h"
#include "standin/server/sidedungeons/SideDungeons.h"
#include "util/Format.h"
#include "util/Lists.h"
#include "world/scene/SceneType.h"

// The companion bosses' lairs. Whoever is killed there by somebody loses a piece of equipment, and can buy it back.

namespace {

using engine::New;
using G::Find;
using G::TorvinBossProxy;
using G::TorvinRewardPo;
using LogType = G::TorvinBossLogType;
using namespace msg;

// Bosses.

std::map<int, std::shared_ptr<Ground>> lairs;  // by scene. They stay, so that the dead do until their time.

struct LairPrizes {
  Today<int> done;  // bosses that have brought something

  void Fields(auto& f) { f("done", done); }
};

// Never negative, even if the limit is set below what was already done: a limit of 3 with 4 done
// gives 0.
int HuntsLeft(const Role& role) {
  constexpr int kMostParam = 665;
  return std::max(G::ParamInt(kMostParam) - *role.Of<LairPrizes>().done, 0);
}

// Serves both as the answer to a request and as the message of TellHunters. A scene that nobody
// has entered yet has no ground in lairs and gets an empty list of bosses.
S2CTorvinBossCDMsg Describe(const Role& role, const C2STorvinBossCDMsg& asked) {
  S2CTorvinBossCDMsg lair{.sceneId = asked.sceneId,
                          .torvinBossNum = HuntsLeft(role),
                          .torvinBossCDTime = *role.Of<LairPrizes>().done > 0 ? SecondsToNextDay() : 0};
  if (const auto ground = G::ValueOr(lairs, asked.sceneId)) {
    for (const Creature& boss : ground->creatures) {
      // A living boss shows 0, and so does a dead one whose time has passed. The clock is in
      // milliseconds and the division cuts off the rest, so 2500 left are told as 2 seconds.
      const std::int64_t left = boss.health > 0 ? 0 : std::max(boss.busyUntil - Now(), std::int64_t{0});
      lair.torvinBossCDMsg.push_back({boss.row, static_cast<int>(left / 1000)});
    }
  }
  return lair;
}

// Built anew for each hearer, because the hunts left are his own.
void TellHunters(const Ground& ground) {
  for (const Role* one : Present(ground)) Tell(one->id, Describe(*one, {ground.scene}));
}

// All who have struck it have a share.
void Share(const Role& killer, int row) {
  const auto prize = G::FirstWhere(G::All<TorvinRewardPo>(), [=](const auto& boss) { return boss->bossId == row; });
  // The killer serves only to find the ground; his own share depends on the same tests as that of
  // the others.
  const Ground& ground = *killer.ground;
  const auto fallen = std::ranges::find(ground.creatures, row, &Creature::row);
  if (!prize || fallen == ground.creatures.end()) return;
  for (const Role* one : Present(ground)) {
    const SessionPtr session = Online(one->id);
    // The damage is kept by body, not by id. Whoever has left the ground, is offline or has no
    // hunts left goes without, and his count stays as it is.
    if (!session || !fallen->struck.contains(one->body) || HuntsLeft(*one) == 0) continue;
    ++*session->role->Of<LairPrizes>().done;
    Give(*session, *session->role, prize->reward);
  }
  // Comes after the counting, so that the numbers sent include this boss.
  TellHunters(ground);
}

S2CDamageRankMsg Rank(const Ground& ground, const Creature& boss) {
  S2CDamageRankMsg ranking{.monsterTempId = boss.row};
  for (const Role* one : Present(ground)) {
    const std::int64_t dealt = G::ValueOr(boss.struck, one->body);
    if (dealt > 0) ranking.damageRankMsg.push_back({one->id, one->name, dealt});
  }
  // Equal damage keeps the order of those present: 500, 900, 500 becomes 900, then the two with
  // 500 as they stood.
  std::ranges::stable_sort(ranking.damageRankMsg, std::greater(), &DamageRankMsg::damage);
  return ranking;
}

// Each hears of the boss whom he fights.
void TellDamage(const Ground& ground) {
  for (const Role* one : Present(ground)) {
    // If he has struck several bosses that are fighting, the first in the ground's list is taken.
    const auto boss = std::ranges::find_if(
        ground.creatures, [&](const Creature& beast) { return beast.prey != 0 && beast.struck.contains(one->body); });
    if (boss != ground.creatures.end()) Tell(one->id, Rank(ground, *boss));
  }
}

// What was knocked off.

struct Loss {
  // The drop is the id of the matching entry in the victor's held. Hold numbers from 1, so a 0
  // matches none and LetGo passes over it.
  std::int64_t victor = 0;
  int drop = 0;  // its number among what he holds

  void Fields(auto& f) { f("victor", victor, "drop", drop); }
};

// One role can be loser and victor at once, hence both lists. An entry in lost belongs to an item
// lying in that same slot, and the two have to come and go together.
struct Booty {
  std::map<int, Loss> lost;         // by slot
  std::vector<WaitRedeemMsg> held;  // of others, who may buy it back
  std::vector<EquipLogMsg> log;     // the newest last

  void Fields(auto& f) { f("lost", lost, "held", held, "log", log); }
};

void Note(Role& role, LogType type, std::vector<std::string> params) {
  auto& log = role.Of<Booty>().log;
  // Numbered by position, which works because entries are only added: after 2 entries the next
  // gets 3.
  log.push_back({static_cast<int>(std::ssize(log)) + 1, static_cast<int>(type), std::move(params)});
  Tell(role.id, S2CEquipLogMsgRefresh{New<EquipLogMsg>(log.back())});
}

// Tells its number.
int Hold(Role& victor, const Role& owner, int item) {
  auto& held = victor.Of<Booty>().held;
  // One more than the last, not the size plus one: if 2 goes out of 1, 2, 3, the next is 4,
  // whereas the size would give 3 a second time.
  const WaitRedeemMsg drop{held.empty() ? 1 : held.back().id + 1, item, owner.name, NowInSeconds()};
  held.push_back(drop);
  Tell(victor.id, S2CWaitRedeemRefresh{1, New<WaitRedeemMsg>(drop)});
  return drop.id;
}

void LetGo(Role& victor, int number) {
  constexpr int kRemoved = 2;
  auto& held = victor.Of<Booty>().held;
  const auto drop = std::ranges::find(held, number, &WaitRedeemMsg::id);
  if (drop == held.end()) return;
  // Told before the erasing, since the message is built from the entry.
  Tell(victor.id, S2CWaitRedeemRefresh{kRemoved, New<WaitRedeemMsg>(*drop)});
  held.erase(drop);
}

// What is carried goes before what is worn.
int SlotToLose(const Role& role) {
  for (const auto& [slot, stack] : role.items) {
    const bool withRole = slot <= kSlots || G::ItemProxy::ContainerOf(slot) == Container::Worn;
    // Just what has a price for buying back can be lost. A result of 0 means that he has nothing
    // of the kind.
    if (withRole && TorvinBossProxy::RedemptionCost(stack.item)) return slot;
  }
  return 0;
}

// Needs a filled slot to move from and a different, free one to move to, as whatever lies in the
// target is overwritten. The items change for an absent role too; only the messages need a
// session.
void Move(Role& role, int from, int to) {
  role.items[to] = role.items.at(from);
  role.items.erase(from);
  const SessionPtr session = Online(role.id);
  if (!session) return;
  SendSlots(*session, role, {from, to});
  SendStrength(*session, role);
}

void TellGuild(const Role& fallen, const Role& victor) {
  // A guild of 0 means none, and then nobody is told.
  const int guild = GuildOf(fallen).id;
  for (const SessionPtr& session : Playing()) {
    if (guild == 0 || GuildOf(*session->role).id != guild) continue;
    session->Answer(S2CTorvinBossPlayerDieMsg{fallen.name, fallen.scene, victor.name, static_cast<int>(fallen.place.x),
                                              static_cast<int>(fallen.place.z)});
  }
}

void KnockOff(Role& fallen, int by) {
  // Nothing is lost unless the blow came from another player on the same ground.
  Role* victor = WithBody(*fallen.ground, by);
  if (!victor || victor == &fallen) return;
  // Stands before the tests below, so the guild hears of the death even when no equipment is lost.
  TellGuild(fallen, *victor);
  const int from = SlotToLose(fallen), to = FreeSlot(fallen, Container::WaitRedeem);
  // Both slots are settled before anything changes, so without a piece to lose or a free place to
  // wait the items stay as they were.
  if (from == 0 || to == 0) return;
  // Read now, because Move empties the slot.
  const int item = fallen.items.at(from).item;
  Move(fallen, from, to);
  fallen.Of<Booty>().lost[to] = {victor->id, Hold(*victor, fallen, item)};
  Note(fallen, LogType::RedeemWait, {victor->name, std::to_string(item)});
  Note(*victor, LogType::Get, {fallen.name, std::to_string(item)});
}

void Redeem(Session& session, Role& role, const C2SRedeemEquip& asked) {
  constexpr int kSilver = G::ResourcePointType::SILVERINGOT;
  const auto found = Owned(session, role.Of<Booty>().lost, asked.idx);
  if (!found) return;
  // A copy, because the entry is erased below while the victor and the number are still needed
  // after it.
  const Loss loss = *found;
  const int item = role.items.at(asked.idx).item, cost = TorvinBossProxy::RedemptionCost(item).value_or(0);
  // Space comes before payment, so a full bag costs no silver. Up to here nothing has changed, and
  // giving up needs neither.
  if (asked.isRedeem && (!HasRoom(session, role) || !Pay(session, role, kSilver, cost))) return;
  role.Of<Booty>().lost.erase(asked.idx);
  if (asked.isRedeem) {
    Move(role, asked.idx, FreeSlot(role, Container::Bag));
    Note(role, LogType::RedeemSelf, {std::to_string(item), std::to_string(cost)});
  } else {
    TakeFrom(session, role, asked.idx, 1);
  }
  session.Answer(S2CRedeemEquip{item, asked.isRedeem});
  Role* victor = Known(loss.victor);
  // The player's own side is complete by now, so an unknown victor stops only the messages and the
  // mail to him.
  if (!victor) return;
  LetGo(*victor, loss.drop);
  if (asked.isRedeem) {
    Note(*victor, LogType::Redeem, {role.name, std::to_string(item), std::to_string(cost)});
    // The victor receives what was paid: a cost of 200 brings him 200 silver. If the owner gives
    // up, the piece itself is posted below instead.
    Post(*victor, "侠客首领", role.name + "赎回了装备。", G::Format("{0}|{1}", kSilver, cost));
  } else {
    Note(*victor, LogType::RedeemCancel, {role.name, std::to_string(item)});
    Post(*victor, "侠客首领", role.name + "放弃了赎回，装备归你。", G::Format("{0}|1", item));
  }
}

// The way in, for which no transmit point stands.

void Enter(Session& session, Role& role, int scene) {
  for (int line = 1; line <= TorvinBossProxy::kLines; ++line) {
    // Power equal to the line's is enough. A scene that belongs to no line falls through to the
    // refusal.
    const auto [its, power] = TorvinBossProxy::GetLine(line);
    if (its == scene && PowerOf(role) >= power) return GoTo(role, scene, Arrival(scene));
  }
  session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
}

void Prepare(Session& session, Role& role) {
  if (Find<G::ScenePo>(role.scene)->type != G::SceneType::CompanionBoss) return;
  lairs[role.scene] = role.ground;
  Ground* ground = role.ground.get();
  ground->killed = Share;
  ground->fell = KnockOff;
  // Holds a plain pointer, since the ground itself keeps this function; a shared one would make it
  // own itself and never be freed.
  ground->watch = [ground] { TellDamage(*ground); };
}

}  // namespace

void ServeTorvinBoss(GameServer& server) {
  server.OnRole(Describe);
  server.OnRole(Redeem);
  server.OnArrival(Prepare);
  for (int line = 1; line <= TorvinBossProxy::kLines; ++line) OpenWay(TorvinBossProxy::GetLine(line).sceneId, Enter);
  server.OnEntry([](Session& session, Role& role) {
    session.Answer(S2CWaitRedeemList{role.Of<Booty>().held});
    session.Answer(S2CEquipLogMsg{role.Of<Booty>().log});
  });
  server.OnPromotion([](Role& role) {
    constexpr int kSword = 104001, kHat = 104002;
    // Needs at least one other role, as the first is taken without a test.
    const Role& rival = *Others(role).front();
    const int slot = FirstSlot(Container::WaitRedeem);
    role.items[slot] = {kSword, 1};
    // The lost entry uses the slot just filled, where Redeem looks for the item. The log is
    // numbered 1 and 2, so that Note goes on with 3.
    role.Of<Booty>() = {.lost = {{slot, {rival.id}}},
                        .held = {{1, kHat, rival.name, NowInSeconds()}},
                        .log = {{1, static_cast<int>(LogType::Get), {rival.name, std::to_string(kHat)}},
                                {2, static_cast<int>(LogType::RedeemWait), {rival.name, std::to_string(kSword)}}}};
  });
}
