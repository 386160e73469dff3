/*
 * Lists the first recharge rewards as tabs and shows the models, items and claim state of the
 * selected one. RefreshList fills the loop; the cell whose toggle is on sends
 * FIRST_RECHARGE_SELECTDAY, and ChooseDay answers by drawing the rest, so the mediator never calls
 * it directly. states_ holds the reward ids and states last listed and spares the tabs a rebuild
 * when nothing has changed. The window opens on request or, in certain story dungeons, by itself
 * after the loading view closes.
 */
#include "features/recharge/first/FirstRechargeMediator_New.h"

#include "boot/BootNotes.h"
#include "config/StaticGroup.h"
#include "config/define/SystemParamType.h"
#include "config/records/FirstChargeRewardPo.h"
#include "config/records/ScenePo.h"
#include "config/records/SystemParamPo.h"
#include "engine/widgets/LoopList.h"
#include "engine/widgets/ToggleGroup.h"
#include "features/dungeons/MainDungeonProxy.h"
#include "features/items/widgets/ItemCell.h"
#include "features/items/widgets/RewardCells.h"
#include "features/recharge/FirstRechargeProxyNew.h"
#include "features/recharge/OpenRecharge.h"
#include "features/recharge/OwnNotes.h"
#include "features/recharge/RechargeNotes.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "ui/Widgets.h"
#include "util/TimerMgr.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneType.h"

namespace G {

void FirstRechargeDayItem::Fields(Binder& b) {
  LoopItem::Fields(b);
  b.Part(toggle, "");
  b.Part(background, "Background");
  b.Part(offLabel, "Background/Text");
  b.Part(selected, "Selected");
  b.Part(onLabel, "Selected/Text");
  b.Part(redPoint, "RedPoint");
}

// The reward is the second element of the row data. It has to be stored first, since Switched
// sends it along.
void FirstRechargeDayItem::ScrollCellContent(const List<Any>& obj) {
  vo = obj.at(1).As<Ptr<firstRechargeVO>>();
  const std::string label = vo->IsDayReward() ? Format(KLocalization::GetLocalString("第{0}天"), vo->firstCharge)
                                              : Format(KLocalization::GetLocalString("{0}尊享"), vo->capital);
  offLabel->SetText(label);
  onLabel->SetText(label);
  redPoint->SetActive(vo->IsClaimable());

  // A cell can be filled again with another reward. The old listener goes before the toggle is set
  // and the new one comes after, so setting it tells nobody; the call to Switched at the end then
  // does so exactly once.
  toggle->changed.RemoveAll();
  // The group sits on the common parent and is made by the first cell that needs it, so all tabs
  // exclude one another.
  toggle->SetGroup(Node().Parent()->GetOrAdd<ToggleGroup>());
  toggle->SetOn(vo->id == FirstRechargeProxyNew::Instance()->GetShowDay());
  toggle->changed.Add([this](bool on) { Switched(on); });
  Switched(toggle->IsOn());
}

void FirstRechargeDayItem::Switched(bool on) const {
  background->SetActive(!on);
  selected->SetActive(on);
  if (on) EmberFacade::SendNotification(NotificationConstant::FIRST_RECHARGE_SELECTDAY, vo);
}

void FirstRechargeView_New::Fields(Binder& b) {
  BaseUIView::Fields(b);
  const std::string root = "Bg/FirstRecharge/";
  b.Part(content, "Bg/FirstRecharge");
  showcase.Fields(b, root, "RoleShowModel");
  b.Rows<FirstRechargeDayItem>(loop, root + "Loop");
  b.Part(rewardCondition, root + "RewardCondition");
  b.EachChild(items, root + "ItemGroup", 5);
  b.Part(btnRecharge, root + "BtnRecharge");
  b.Part(btnReceive, root + "BtnReceive");
  b.Part(claimed, root + "ReceiveFirstDay");
  b.Part(dueTomorrow, root + "ReceiveNextDay");
  b.Part(dueOnThirdDay, root + "ReceiveThirdDay");
  b.Part(btnClose, "Btn_close");
}

FirstRechargeMediator_New::FirstRechargeMediator_New() : WindowMediator("FirstRechargeMediator_New") {
  On(NotificationConstant::FIRSTRECHARGEVIEWOPEN, &FirstRechargeMediator_New::Show);
  // Registered without When::Live, so that the red point is kept up to date while the window is
  // closed. OnUpdate therefore checks the view itself.
  On(NotificationConstant::FIRSTRECHARGEVIEWUPDATE, &FirstRechargeMediator_New::OnUpdate);
  On(NotificationConstant::FIRST_RECHARGE_SELECTDAY, &FirstRechargeMediator_New::ChooseDay, When::Live);
  On(NotificationConstant::CLOSE_LOADING_SCENE_VIEW, &FirstRechargeMediator_New::OnSceneShown);
}

void FirstRechargeMediator_New::Show() {
  view.Open({.path = FirstRechargeView_New::kTemplate, .history = true, .animation = true},
            [this](FirstRechargeView_New& v, bool) {
              Click(v.btnClose, [this] { view.Close(); });
              Click(v.btnRecharge, OpenRecharge);
              // A newly opened view has to be filled even if the rewards are the same as last
              // time; with the old states kept, RefreshList would return early.
              states_.clear();
              RefreshList();
              v.showcase.PlayBackground(CanvasLayerOption::Game);
            });
}

void FirstRechargeMediator_New::OnUpdate() {
  RedPointMgr::UpdatePoint(RedPointType::FIRST_RECHARGE_NEW);
  if (view) RefreshList();
}

// The tabs themselves tell which one is selected.
void FirstRechargeMediator_New::RefreshList() {
  const auto rewards = FirstRechargeProxyNew::Instance();
  auto tabs = rewards->getThreeDayReward();
  std::ranges::copy(rewards->getCRechargeList(), std::back_inserter(tabs));
  std::vector<std::pair<int, int>> states;
  for (const auto& tab : tabs) states.emplace_back(tab->id, tab->sec);
  // The exchange stores the new states and hands back the old ones for the comparison. A rebuild
  // would select the tab of GetShowDay again and lose the player's choice. An empty list skips the
  // comparison and goes on to the rebuild.
  if (!states.empty() && std::exchange(states_, states) == states) return;  // told again: the chosen tab stays
  view->content->SetActive(true);
  // The models come before the cells, because filling the selected cell leads to ChooseDay, which
  // already uses the showcase.
  view->showcase.InitModels();
  view->loop->ClearCells();
  view->loop->SetRows(tabs);
  view->loop->RefillCells();
}

void FirstRechargeMediator_New::ChooseDay(const Ptr<firstRechargeVO>& vo) {
  const auto po = Find<FirstChargeRewardPo>(vo->id);
  view->showcase.Show(*po);
  const std::string_view words = po->showWord.Text();
  // Only the part before the first bar names the sprite: "a|b" gives "a". Without a bar, find
  // returns npos and substr takes the whole text.
  ShowSprite(view->rewardCondition, RewardShowcase::kAtlas, words.substr(0, words.find('|')));
  ShowRewards(view->items, ReadEntries<Reward>(po->reward));
  Click(view->btnReceive, [id = vo->id] { FirstRechargeProxyNew::SendGetReward(id); });
  ShowState(*vo);
}

// Once the first day is paid for, the later ones only have to be waited for.
void FirstRechargeMediator_New::ShowState(const firstRechargeVO& vo) {
  // A day without a reward counts as not reached.
  const auto reached = [](int day) {
    const auto reward = FirstRechargeProxyNew::Instance()->GetDayReward(day);
    return reward && reward->IsReached();
  };
  const int day = vo.firstCharge;
  // On day 3 with only day 1 reached, the recharge button and dueTomorrow stay hidden and
  // dueOnThirdDay shows. Once day 2 is reached, dueTomorrow takes over. If day 1 is not reached
  // either, only the recharge button shows.
  const bool isLaterDay = !vo.IsReached() && (day == 2 || day == 3);
  ShowPart(view->btnReceive, vo.IsClaimable());
  ShowPart(view->btnRecharge, isLaterDay ? !reached(1) : vo.sec == firstRechargeVO::kNotReached);
  view->claimed->SetActive(vo.IsClaimed());
  view->dueTomorrow->SetActive(isLaterDay && reached(day - 1));
  view->dueOnThirdDay->SetActive(isLaterDay && day == 3 && reached(1) && !reached(2));
}

void FirstRechargeMediator_New::OnSceneShown() {
  const auto scene = SceneController::curScenePo;
  // The scene is checked for null before its type is read, and the parameter is parsed only for
  // story scenes while the flag is still set.
  if (!scene || scene->type != SceneType::Story || !FirstRechargeProxyNew::Instance()->isFirstEnterDungeon) return;
  const auto listed = ReadEntries<IdNumberVo>(Cell(Param(SystemParamType::EnterDungeonShowFirstRecharge)));
  const int dungeon = MainDungeonProxy::Instance()->GetDungeonID();
  if (std::ranges::count(listed, dungeon, &IdNumberVo::id) == 0) return;
  const auto show = [this] {
    // Cleared when the timer fires rather than when it is set, so the flag is used up only as the
    // window opens. The callback holds this, so the mediator must outlive the timer.
    FirstRechargeProxyNew::Instance()->isFirstEnterDungeon = false;
    Show();
  };
  TimerMgr::Instance()->CreateTimerByTime("ShowFirstRecharge", show, 3, 1);
}

}  // namespace G
