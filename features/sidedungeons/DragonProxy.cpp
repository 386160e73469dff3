/*
 * Sends the player's dragon gate requests and keeps what the server answers. Answers that carry
 * state are stored before their notification goes out, so listeners can read the new values from
 * the proxy. A request to enter a gate is remembered in asked_, which lets the answer tell the
 * player who asked from the teammates. The team's progress sets curRaidId, which a later card
 * choice sends along.
 */
#include "features/sidedungeons/DragonProxy.h"

#include "config/records/LongmenPo.h"
#include "config/records/SystemParamPo.h"
#include "features/sidedungeons/OwnNotes.h"
#include "features/sidedungeons/SideDungeonNotes.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "ui/Widgets.h"
#include "util/Lists.h"
#include "util/Text.h"

namespace G {

namespace N = NotificationConstant;

void DragonProxy::Reset() {
  // Stays 0 until the next team progress arrives.
  curRaidId = 0;
  asked_.Forget();
  dragonGetLastVO.reset();
  dragonGetTeamProgressVOList.clear();
  dragonSelectOneVO.reset();
  dragonDropInfoVO.reset();
  dragonGetFirstTeamInfoVO.reset();
  dragonBossHpInfoVOList.clear();
}

void DragonProxy::RequestDragonChallenge() { Request(ProtocolIn::CMD_DRAGON_CHALLENGE); }
void DragonProxy::RequestDragonGetLast() { Request(ProtocolIn::CMD_DRAGON_GETLAST); }
void DragonProxy::RequestDragonGetTeamProgress() {
  Instance()->asked_.Forget();  // the player is behind the gate, or before it again
  Request(ProtocolIn::CMD_DRAGON_GETTEAMPROGRESS);
}
void DragonProxy::RequestDragonGetFirstTeamInfo(int raidId) {
  Request(ProtocolIn::CMD_DRAGON_GETFIRSTTEAMINFO, raidId);
}
void DragonProxy::RequestDragonBossHpInfo() { Request(ProtocolIn::CMD_DRAGON_BOSSHPINFO); }
void DragonProxy::RequestDragonLeaveScene() { Request(ProtocolIn::CMD_DRAGON_LEAVESCENE); }

void DragonProxy::RequestDragonEnterGate(int raidId) {
  // Drops a gate still waiting for its answer, so that only the newest request counts as the
  // player's own.
  asked_.Forget();
  asked_.Begin(raidId);
  Request(ProtocolIn::CMD_DRAGON_ENTERGATE, raidId);
}

void DragonProxy::RequestDragonSelectOne(int index) const {
  // The gate comes from curRaidId, so the team's progress must have arrived before. The index
  // travels as one byte and has to lie within 0 to 255.
  Request(ProtocolIn::CMD_DRAGON_SELECTONE, curRaidId, static_cast<std::uint8_t>(index));
}

void DragonProxy::ResponseDragonChallenge(int sceneId) {
  SendNotification(N::DRAGON_CAN_SHOW_MANY_PLAYER_CONFIRM_UI, sceneId);
}

void DragonProxy::ResponseDragonEnterGate(int result, int raidId) {
  constexpr int kAskTheTeam = 1, kCleared = 2, kRefused = 99;
  // Taken on every answer, not just for kAskTheTeam. If this player asked for gate 12, the answer
  // (1, 12) opens no window here, while a teammate who didn't ask gets the confirmation.
  const bool own = asked_.Take() == raidId;  // who has asked for it needn't be asked
  if (result == kAskTheTeam && !own) SendNotification(N::DRAGON_CAN_SHOW_MANY_PLAYER_CONFIRM_UI, raidId);
  if (result == kCleared) SendNotification(N::DRAGON_OPEN_RESULT_UI);
  if (result == kRefused) Tip(22500013);
}

void DragonProxy::ResponseDragonSelectOne(const DragonSelectOneVO& vo) {
  dragonSelectOneVO = vo;
  SendNotification(N::DRAGON_CHOOSE_ONE_CARD);
}

void DragonProxy::ResponseDragonGetLast(const DragonGetLastVO& vo) {
  dragonGetLastVO = vo;
  SendNotification(N::DRAGON_UPDATE_LOCK_INFO);
}

// The team goes on behind the gate that all of its members have cleared today.
void DragonProxy::ResponseDragonGetTeamProgress(std::vector<DragonGetTeamProgressVO> list) {
  // The slowest member decides: with 103, 101 and 105 cleared the result is 101 and the next gate
  // 102. One member at 0 sends the team to the first gate. This has to run before the list is
  // moved away.
  const int cleared = list.empty() ? 0 : std::ranges::min(list, {}, &DragonGetTeamProgressVO::todayMaxId).todayMaxId;
  // Relies on successive gates having successive dungeon ids. The upper bound keeps the + 1 from
  // overflowing.
  curRaidId = cleared > 0 && cleared < std::numeric_limits<int>::max() ? cleared + 1 : FirstGate();
  dragonGetTeamProgressVOList = std::move(list);
  SendNotification(N::DRAGON_UPDATE_TEAM_JIN_DU_INFO);
}

void DragonProxy::ResponseDragonGetFirstTeamInfo(const DragonGetFirstTeamInfoVO& vo) {
  dragonGetFirstTeamInfoVO = vo;
  SendNotification(N::DRAGON_UPDATE_FIRST_INFO);
}

void DragonProxy::ResponseDragonDropInfo(const DragonDropInfoVO& vo) {
  dragonDropInfoVO = vo;
  SendNotification(N::DRAGON_DROP_INFO);
}

void DragonProxy::ResponseDragonBossHpInfo(const DragonBossHpInfoVO& vo) {
  constexpr std::size_t kKept = 100;
  dragonBossHpInfoVOList.push_back(vo);
  // One report comes in at a time, so dropping one is enough: the 101st pushes out the first.
  if (dragonBossHpInfoVOList.size() > kKept) dragonBossHpInfoVOList.pop_front();
  SendNotification(N::DRAGON_UPDATE_BOSS_INFO);
}

void DragonProxy::ResponseDragonAlert(int type, const std::string& tip) {
  Instance()->asked_.Forget();
  static constexpr int kTexts[] = {0, 22500014, 22500015, 22500016, 22500017, 22500018, 22500019, 22500020, 22500021};
  constexpr int kAboutMembers = 6;
  // A text id of 0 means that there is nothing to say, so no tip pops up. Only for type 6 does the
  // server's own string go in front of the text.
  if (const int text = At1(kTexts, type, 0)) PopTips::ShowPopTips((type == kAboutMembers ? tip : "") + Localized(text));
}

bool DragonProxy::IsGateScene(int sceneId) {
  // The parameter holds several scene ids separated by '|'.
  return std::ranges::count(text::Ints(Param(kGateScenes).Text(), '|', text::Bad::Skip), sceneId) > 0;
}

int DragonProxy::FirstGate() {
  const int scene = ParamInt(kGateScenes);
  const auto gate = FirstWhere(All<LongmenPo>(), [scene](auto row) { return row->sceneId == scene; });
  // 0 when no row has that scene, which leaves curRaidId without a gate.
  return gate ? gate->dungeonID : 0;
}

}  // namespace G
