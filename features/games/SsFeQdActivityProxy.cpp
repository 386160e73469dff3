/*
 * Keeps, by kind of leads, the maps and monsters the server has reported, along with the page,
 * kind and map chosen now. SelectPage asks for maps and SelectScene for monsters; the answers land
 * in DicActivityInfo, and a notification tells listeners to read it again. Walking to a monster
 * takes two steps, held in _lookingForMonsterState: GotoMonster asks whether its map can be
 * joined, and RecvS2CMapIsJoin sets off once the server agrees. Frame returns the state to None
 * when the walk is over.
 */
#include "features/games/SsFeQdActivityProxy.h"

#include "config/helpers/StringUtil.h"
#include "config/records/GameSystemPo.h"
#include "config/records/ScenePo.h"
#include "config/records/SystemParamPo.h"
#include "features/activities/YULActivityProxy.h"
#include "features/games/OwnNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "net/messages/Games.h"
#include "ui/dialogs/PopTips.h"
#include "world/scene/SceneController.h"

namespace G {

void SsFeQdActivityProxy::Init() {
  On(&SsFeQdActivityProxy::RecvS2CMapRefreshLead);
  On(&SsFeQdActivityProxy::RecvS2CMonsterRefreshLead);
  On(&SsFeQdActivityProxy::RecvS2CMapIsJoin);
  DataModelManager::RegisterDataModel(this);
}

void SsFeQdActivityProxy::Reset() {
  PartReset();
  histroyIdx = historySceneIdSSFE = historySceneIdQd = kNone;
}

void SsFeQdActivityProxy::PartReset() {
  curSelectedIndex = curSelectedType = curSelectedSceneId = kNone;
  DicActivityInfo.clear();
}

bool SsFeQdActivityProxy::IsShowToggleItem(Page page) {
  if (page == Page::SsFe) return IsOpenSs() || IsOpenFe();
  return page == Page::Qd && IsOpenQd();
}
// Counts a scene only if the second group of the parameter names it and the first does not. With
// the groups {5} and {5, 7}, scene 7 passes and scene 5 fails. A group missing from the parameter
// holds nothing, so a short value answers false.
bool SsFeQdActivityProxy::IsSsOrFeBySceneId(int sceneId) {
  constexpr int kSceneGroupsParam = 638;
  const auto groups = StringUtil::SplitToList1(Param(kSceneGroupsParam));
  const auto isIn = [&](std::size_t group) {
    return group < groups.size() && std::ranges::count(groups.at(group), std::to_string(sceneId)) > 0;
  };
  return !isIn(0) && isIn(1);
}

int SsFeQdActivityProxy::RunsLeft(int activity) {
  const auto today = YULActivityProxy::Instance()->getActivityVO(activity);
  return today ? today->gameSystemPo->recommendTimes - today->num : 0;
}

int SsFeQdActivityProxy::GetTypeByIndex(Page page) {
  constexpr int kSsFeLeads = 1, kQdLeads = 2;
  if (page == Page::SsFe) return kSsFeLeads;
  return page == Page::Qd ? kQdLeads : kNone;
}

// While no map is chosen, one that isn't kept: it would turn up in the list of maps.
Ptr<SsFeQdActivitySceneItem> SsFeQdActivityProxy::GetCurSceneItem() {
  if (curSelectedSceneId == kNone) return New<SsFeQdActivitySceneItem>(kNone);
  return GetCurActivityItem().GetOrCreateScene(curSelectedSceneId);
}

void SsFeQdActivityProxy::SelectPage(int index) {
  // Set first, because CurrentPage and LastSceneOfPage both read curSelectedIndex.
  curSelectedIndex = histroyIdx = index;
  curSelectedType = GetTypeByIndex(CurrentPage());
  const int* last = LastSceneOfPage();
  curSelectedSceneId = last ? *last : kNone;
  Send(msg::C2SMapRefreshLead{.type = curSelectedType});
}

void SsFeQdActivityProxy::SelectScene(int sceneId) {
  curSelectedSceneId = sceneId;
  if (int* last = LastSceneOfPage()) *last = sceneId;
  RequestMonsterCur();
}

void SsFeQdActivityProxy::RequestMonsterCur() {
  // Until the answer has come, too: nobody is led to a monster of the map before.
  SendNotification(NotificationConstant::UPDATE_SS_FE_QD_ACTIVITY_BOSS);
  // True once RecvS2CMonsterRefreshLead has stored an answer for this map, so further visits use
  // what is there.
  if (GetCurSceneItem()->IsFirstRequest) return;
  Send(msg::C2SMonsterRefreshLead{.tempSceneId = curSelectedSceneId, .type = curSelectedType});
}

void SsFeQdActivityProxy::RefreshMonsterCur() {
  if (curSelectedSceneId == kNone) return;  // the maps are on their way
  // Taking the flag back makes RequestMonsterCur ask again; the old monsters stay until the answer
  // replaces them.
  GetCurSceneItem()->IsFirstRequest = false;
  RequestMonsterCur();
}

void SsFeQdActivityProxy::GotoMonster(int type, int sceneId, int monsterUid) {
  const auto* monster = GetOrCreateActivityItem(type).GetOrCreateScene(sceneId)->DicMonster.Find(monsterUid);
  // An unknown uid empties the target, and RecvS2CMapIsJoin then ignores an answer still on its
  // way to an earlier request.
  _curLookingForMonsterItem = monster ? *monster : nullptr;
  if (!monster) return;
  _lookingForMonsterState = LookingForMonsterState::WaitingForCheck;
  Send(msg::C2SMapIsJoin{.mapId = _curLookingForMonsterItem->SceneUid, .tempSceneId = sceneId});
}

void SsFeQdActivityProxy::Frame() {
  if (_lookingForMonsterState != LookingForMonsterState::GoingMonsterPoint || SceneController::autoFindVo) return;
  _lookingForMonsterState = LookingForMonsterState::None;
  _curLookingForMonsterItem = nullptr;
}

bool SsFeQdActivityProxy::IsOpen(int activity) { return YULActivityProxy::IsActivityOpen(activity, false); }

// A pointer, so that SelectPage reads and SelectScene writes through it. After PartReset the index
// is -1, which matches neither page and gives null.
int* SsFeQdActivityProxy::LastSceneOfPage() {
  if (CurrentPage() == Page::SsFe) return &historySceneIdSSFE;
  return CurrentPage() == Page::Qd ? &historySceneIdQd : nullptr;
}

void SsFeQdActivityProxy::RecvS2CMapRefreshLead(const msg::S2CMapRefreshLead& leads) {
  auto& kind = GetOrCreateActivityItem(leads.type);
  for (const auto& map : leads.mapCatalog) {
    const auto scene = Find<ScenePo>(map.tempSceneId);
    // Maps above the player's level are left out: one with mapLv 50 is not listed at level 49. A
    // map without a ScenePo has no level to test and is kept.
    if (!scene || MyRole().level >= scene->mapLv) kind.GetOrCreateScene(map.tempSceneId);
  }
  if (leads.type == curSelectedType) SendNotification(NotificationConstant::UPDATE_SS_FE_QD_ACTIVITY_MAP);
}

void SsFeQdActivityProxy::RecvS2CMonsterRefreshLead(const msg::S2CMonsterRefreshLead& leads) {
  const auto scene = GetOrCreateActivityItem(leads.type).GetOrCreateScene(leads.tempSceneId);
  scene->IsFirstRequest = true;
  // Replaced, not merged: a monster missing from the new list must not be offered any more.
  scene->DicMonster.clear();
  for (const auto& monster : leads.monsterCatalog) scene->AddMonster(monster);
  if (leads.tempSceneId == curSelectedSceneId) SendNotification(NotificationConstant::UPDATE_SS_FE_QD_ACTIVITY_BOSS);
}

void SsFeQdActivityProxy::RecvS2CMapIsJoin(const msg::S2CMapIsJoin& answer) {
  const auto monster = _curLookingForMonsterItem;
  if (_lookingForMonsterState != LookingForMonsterState::WaitingForCheck || !monster) return;
  // An answer for some other map counts as a refusal, too.
  if (monster->SceneUid != answer.mapId || !answer.isJoin) return Tip(70002209);
  _lookingForMonsterState = LookingForMonsterState::GoingMonsterPoint;
  monster->GotoMonsterPoint();
}

}  // namespace G
