/*
 * Runs a window with three levels of choice: a page, a map and a monster. A page toggle tells the
 * proxy, and the map note leads to `UpdateMap`; that switches on a map row, the row tells the
 * proxy in turn, and the boss note leads to `UpdateBoss`. The chosen page and map are kept in the
 * proxy, where the handlers read them. Toggles switched on by code take the same path as the
 * player's, which is why a group is cleared before a choice is made in it.
 */
#include "features/games/leads/SsFeQdActivityMediator.h"

#include "engine/widgets/LoopList.h"
#include "engine/widgets/ToggleGroup.h"
#include "features/activities/ActivityNotes.h"
#include "features/activities/YULActivityProxy.h"
#include "features/games/GameNotes.h"
#include "features/games/OwnNotes.h"
#include "ui/Widgets.h"
#include "util/Lists.h"
#include "world/WorldNotes.h"

namespace G {

SsFeQdActivityMediator::SsFeQdActivityMediator() : WindowMediator("SsFeQdActivityMediator") {
  namespace N = NotificationConstant;
  On(N::SHOW_SS_FE_QD_ACTIVITY, &SsFeQdActivityMediator::Show);
  On(N::UPDATE_SS_FE_QD_ACTIVITY_MAP, &SsFeQdActivityMediator::UpdateMap, When::Live);
  On(N::UPDATE_SS_FE_QD_ACTIVITY_BOSS, &SsFeQdActivityMediator::UpdateBoss, When::Live);
  On(N::ACTIVITY_NUMER_UPDATE, &SsFeQdActivityMediator::ShowProgress, When::Live);
  On(N::HIDE_SS_FE_QD_ACTIVITY, &SsFeQdActivityMediator::Hide, When::Live);
}

// Static, so a monster's row can call it without holding this window, which is then closed by a
// note. Once the day's count is full, say 5 of 5, it gives a tip and goes nowhere.
void SsFeQdActivityMediator::OnClickBtnGoto(int monsterUid) {
  if (const auto today = ActivityOfPage(); today && today->num >= today->MaxNum1()) {
    return PopTips::ShowPopTips("该日常已完成，继续挑战将无任何收益");
  }
  SendNotification(NotificationConstant::ROLE_CONTROL_SWITCH_AUTO_BATTLE, false);
  Leads().GotoMonsterCur(monsterUid);
  SendNotification(NotificationConstant::HIDE_SS_FE_QD_ACTIVITY);
}

// Page 0 reads the first id and page 1 the second; a page past them looks up id 0. The callers
// test the result for null.
Ptr<ActivityVO> SsFeQdActivityMediator::ActivityOfPage() {
  static constexpr int kCounted[] = {ActivityId::kShangShan, ActivityId::kDaoBaoQiangDao};
  return YULActivityProxy::Instance()->getActivityVO(At1(kCounted, Leads().curSelectedIndex + 1, 0));
}

void SsFeQdActivityMediator::Show(const std::optional<int>& page) {
  if (!SsFeQdActivityProxy::IsOpen()) return;
  auto& leads = Leads();
  if (view) {
    const int wanted = page.value_or(leads.curSelectedIndex);
    if (view->ToggleItems.at(wanted)->Node().Active()) view->ToggleItems.at(wanted)->SetOn(true);
    return;
  }
  if (page) leads.histroyIdx = *page;
  // `curSelectedIndex` is set after the reset so that the reset cannot undo it; `histroyIdx`
  // carries the wanted page across.
  leads.PartReset();
  leads.curSelectedIndex = leads.histroyIdx;
  view.Open({.path = SsFeQdActivityView::kTemplate}, [this](SsFeQdActivityView&, bool) { Init(); });
}

void SsFeQdActivityMediator::Init() {
  HideParts(view->GobjMapTemplate, view->GobjDonateHistory, view->TxtNotHaveBoss);
  Click(view->BtnCloseClick, [this] { Hide(); });
  Click(view->BtnRefreshClick, [] { Leads().RefreshMonsterCur(); });
  Click(view->BtnHelpClick, [this] { OnClickBtnHelp(); });
  Click(view->BtnCloseDonateHistoryClick, [this] { HideParts(view->GobjDonateHistory); });
  Click(view->BtnGoToActivity, [this] { OnClickBtnGoToActivity(); });
  for (int index = 0; index < std::ssize(view->ToggleItems); ++index) {
    view->ToggleItems.at(index)->changed.Add([this, index](bool on) { onValueChangedToggleItem(on, index); });
  }

  const auto shown = InitToggleItems();
  // With the group cleared, switching a toggle on is a change even if it was on before, so the
  // handler added above runs. A wanted page that is hidden gives way to the first one shown: page
  // 1 wanted with just page 0 shown selects 0.
  view->ToggleGroupItems->SetAllOff();
  if (shown.empty()) return;
  const int wanted = Leads().curSelectedIndex;
  view->ToggleItems.at(std::ranges::count(shown, wanted) > 0 ? wanted : shown.front())->SetOn(true);
}

std::vector<int> SsFeQdActivityMediator::InitToggleItems() {
  std::vector<int> shown;
  for (int index = 0; index < std::ssize(view->ToggleItems); ++index) {
    const bool open = SsFeQdActivityProxy::IsShowToggleItem(static_cast<Page>(index));
    ShowPart(view->ToggleItems.at(index), open);
    if (open) shown.push_back(index);
  }
  return shown;
}

void SsFeQdActivityMediator::onValueChangedToggleItem(bool isOn, int index) {
  if (!isOn) return;
  Leads().SelectPage(index);
  view->LoopVerticalScrollRectBoss->ClearCells();
  HideParts(view->TxtNotHaveBoss);
  ShowProgress();
}

void SsFeQdActivityMediator::ShowProgress() {
  const auto today = ActivityOfPage();
  view->TxtProgress->SetText(today ? Format("{0}/{1}", today->num, today->MaxNum1()) : "");
  ShowPart(view->BtnGoToActivity, today && today->boxState == 0 && today->num >= today->MaxNum1());
}

void SsFeQdActivityMediator::UpdateMap() {
  const auto scenes = ValuesOf(Leads().GetCurActivityItem().DicScene);
  const int lastChosen = Leads().curSelectedSceneId;
  Ref<Toggle> chosen;
  FillRows(RefTo(&view->ToggleGroupMap->Node()), RefTo(&view->GobjMapTemplate->Node()), std::ssize(scenes),
           [&](SceneNode& row, int i) {
             const auto item = row.Get<SsFeQdActivityItemMapView>();
             item->Show(scenes.at(i));
             // Row 0 is the fallback and a later match replaces it: with scenes 11, 12 and 13, and
             // 12 chosen before, the second row wins.
             if (i == 0 || (lastChosen >= 1 && scenes.at(i)->SceneId == lastChosen)) chosen = item->ToggleSelf;
           });
  InitToggleItems();
  view->ToggleGroupMap->SetAllOff();
  if (chosen) return chosen->SetOn(true);
  // There is no row to switch on that would lead to `UpdateBoss`, so the monster list is refreshed
  // from here.
  Leads().curSelectedSceneId = SsFeQdActivityProxy::kNone;
  UpdateBoss();
}

void SsFeQdActivityMediator::UpdateBoss() {
  const auto scene = Leads().GetCurSceneItem();
  auto monsters = ValuesOf(scene->DicMonster);
  if (Leads().CurrentPage() == Page::SsFe) {
    std::ranges::stable_sort(monsters, {}, [](const auto& monster) { return monster->MonsterId; });
  }
  std::vector<int> uids;
  for (const auto& monster : monsters) uids.push_back(monster->MonsterUid);
  // The empty hint is held back while a real map still has `IsFirstRequest` unset; with no map
  // chosen it shows at once.
  const bool isAwaited = scene->SceneId != SsFeQdActivityProxy::kNone && !scene->IsFirstRequest;
  ShowPart(view->TxtNotHaveBoss, uids.empty() && !isAwaited);
  const auto list = view->LoopVerticalScrollRectBoss;
  list->ClearCells();
  list->SetRows(uids);
  list->RefreshCells();
}

void SsFeQdActivityMediator::OnClickBtnHelp() {
  static constexpr int kHelpTexts[] = {40410027, 40410028};
  view->GobjDonateHistory->SetActive(true);
  if (const int help = At1(kHelpTexts, Leads().curSelectedIndex + 1, 0)) Localize(view->TxtContentDonateHistory, help);
}

void SsFeQdActivityMediator::OnClickBtnGoToActivity() {
  // Hidden at once; the next `ShowProgress` brings it back if its conditions still hold.
  HideParts(view->BtnGoToActivity);
  SendNotification(NotificationConstant::UI_ACTIVITYHALLVIEW_OPEN, 0);
}

void SsFeQdActivityMediator::Hide() {
  view.Close();
  // Sent after closing, so that other listeners hear it while this window's own handler, bound
  // with `When::Live`, does not.
  SendNotification(NotificationConstant::ACTIVITY_NUMER_UPDATE);
}

}  // namespace G
