/*
 * Runs the treasure hunt page: it fills the view from ExcitingActivityProxy, turns clicks into
 * hunts or stage claims, and redraws on notice. Showing adopts the view first, as all later steps
 * write to it, then fills prices and treasures, binds the clicks, draws the changing state and
 * puts the chest at rest. A later update repeats just the changing state. Hunts are handed to the
 * view, which plays them and sends the request itself.
 */
#include "features/events/exciting/HuntTreasureMediator.h"

#include "config/helpers/ShowTimeUtil.h"
#include "features/events/ExcitingActivityProxy.h"
#include "features/events/OwnNotes.h"
#include "features/items/ItemNotes.h"
#include "features/items/widgets/ItemCell.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "ui/Widgets.h"
#include "ui/helpers/CUtils.h"
#include "util/EachSecond.h"
#include "util/Lists.h"

namespace G {

HuntTreasureMediator::HuntTreasureMediator() : WindowMediator(NAME) {
  On(NotificationConstant::SHOW_HUNT_TREASURE_VIEW, &HuntTreasureMediator::ShowView);
  // Not limited to When::Live, since the red point has to follow the data while the page is closed
  // too; UpdateView tests for the view itself.
  On(NotificationConstant::UPDATE_HUNT_TREASURE_VIEW, &HuntTreasureMediator::UpdateView);
  On(NotificationConstant::RESET_HUNT_TREASURE_REWARD, &HuntTreasureMediator::ResetReward, When::Live);
  On(NotificationConstant::HIDE_HUNT_TREASURE_VIEW, &HuntTreasureMediator::CloseView, When::Live);
}

void HuntTreasureMediator::ShowView(const Ref<SceneNode>& page) {
  view.Adopt(page);
  InitView();  // each hunt has treasures and stages of its own
  BindEvent();
  UpdateView();
  ResetReward();
}

void HuntTreasureMediator::InitView() {
  using Model = ExcitingActivityProxy;
  const auto activity = Model::Instance().Activity(ExcitingActivityType::HuntTreasure);
  if (!activity) return;
  view->TxtCountDown->SetText(activity->Period());
  for (const auto& icon : {view->imgOneIcon, view->imgTenIcon}) {
    CUtils::SetExtendImageIcon(icon, Model::kHuntItem, /*isSetNativeSize=*/false, /*isShowTip=*/false);
  }
  view->txtOneNum->SetText(Format("x{0}", Model::HuntCost(kOnce)));
  view->txtTenNum->SetText(Format("x{0}", Model::HuntCost(kTenTimes)));
  const auto& records = Model::Instance().wabaoBaseList;
  FillCells(view->list, static_cast<int>(records.size()), [&](ItemCell& cell, int i) {
    const auto reward = records.at(i).reward;
    // A record without a reward empties its cell, so no treasure of an earlier hunt stays in it.
    reward ? cell.UpdateItemCell2(reward->id, reward->num) : cell.EmptyItemCell();
  });
}

void HuntTreasureMediator::BindEvent() {
  for (const auto& button : {view->btnFree, view->btnOne}) Click(button, [this] { OnGet(kOnce); });
  Click(view->btnTen, [this] { OnGet(kTenTimes); });
  const auto& stages = ExcitingActivityProxy::Instance().wabaoBaseList;
  FillCells(view->targetList, static_cast<int>(stages.size()), [&](HuntTreasureStage& box, int i) {
    box.txtNeed->SetText(std::to_string(stages.at(i).stageRewardNeed));
    // The click keeps its own copy of the stage, but its claim state is looked up at the time of
    // the click, so a box needs no new binding after an update.
    Click(box.button, [stage = stages.at(i)] { OnClickTargetReward(stage); });
  });
}

void HuntTreasureMediator::UpdateView() {
  RedPointMgr::UpdatePoint(RedPointType::EXCITING_HUNT_TREASURE);
  if (!view) return;
  const auto& model = ExcitingActivityProxy::Instance();
  // Ends the wait for an answer and no more: the mask and the treasures stay as they are until
  // ResetReward runs.
  view->Answered();
  ShowFreeHunt();
  FillCells(view->targetList, static_cast<int>(model.wabaoBaseList.size()),
            [&](HuntTreasureStage& box, int i) { box.Show(StateOf(model.wabaoBaseList.at(i))); });
  view->PlayIdleEffect();
  view->txtCount->SetText(Format("已挖宝次数：{0}", model.wabaoCount));
}

void HuntTreasureMediator::ShowFreeHunt() {
  const auto& model = ExcitingActivityProxy::Instance();
  const bool free = model.HasFreeHunt();
  ShowPart(view->btnFree, free);
  ShowPart(view->txtFreeTime, !free);
  ShowPart(view->btnOne, !free);
  ShowPart(view->imgOneIcon, !free);
  if (free) return;
  // The view is tested before ShowFreeTime writes to it, as the page may close between two ticks.
  // At 1 second left the count goes on; at 0 the text is written once more and the result is
  // false.
  EachSecond("ExcitingWabaoEndTimer", [this] { return view && ShowFreeTime(); });
}

bool HuntTreasureMediator::ShowFreeTime() {
  const int left = ExcitingActivityProxy::Instance().wabaoFreeTime;
  view->txtFreeTime->SetText(Format("{0}后免费", ShowTimeUtil::GetTime(left)));
  return left > 0;
}

void HuntTreasureMediator::CloseView() { view.Close(); }

void HuntTreasureMediator::OnGet(int num) {
  // A free hunt covers a single one only. For ten, free is false even while a free hunt waits, and
  // the items for all ten are required.
  const bool free = num == kOnce && ExcitingActivityProxy::Instance().HasFreeHunt();
  if (free || ExcitingActivityProxy::RequireHuntItems(num)) view->Hunt(num);
}

void HuntTreasureMediator::OnClickTargetReward(const ExcitingWabaoBaseVo& stage) {
  // A ready box is claimed by the number of hunts it needs, not by its id. In any other state the
  // click shows what the box holds.
  if (StateOf(stage) == Claim::Ready)
    return ExcitingActivityProxy::ReqC2SActivityWabaoStageReward(stage.stageRewardNeed);
  SendNotification(NotificationConstant::SHOW_CHEST_TIP_VIEW, Str(stage.stageReward));
}

Claim HuntTreasureMediator::StateOf(const ExcitingWabaoBaseVo& stage) {
  return ValueOr(ExcitingActivityProxy::Instance().wabaoTragetState, stage.id);
}

}  // namespace G
