/*
 * Fills the task panel of the VIP window. Show receives the panel's node with a notification,
 * takes it over as the view and calls Refresh, which hands the proxy's list to the loop list. The
 * rows get their data through ScrollCellContent, and presses go back to the task item that the row
 * shows.
 */
#include "features/recharge/vip/VipTaskMediator.h"

#include "config/records/NewTaskPo.h"
#include "engine/widgets/LoopList.h"
#include "features/quests/QuestNotes.h"
#include "features/quests/widgets/NewGuideTrigger.h"
#include "features/recharge/OwnNotes.h"
#include "features/recharge/RechargeNotes.h"
#include "features/recharge/VipTaskProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "ui/Widgets.h"

namespace G {

void VipTaskItemView::Fields(Binder& b) {
  LoopItem::Fields(b);
  b.Part(state0, "State0");
  b.Part(txtName, "State0/TxtName");
  b.Part(txtVipExp, "State0/VipExp/Text");
  b.Part(btnGet, "State0/BtnGet");
  b.Part(btnGetWay, "State0/BtnGetWay");
  b.Part(btnToPay, "State0/BtnToPay");
  b.Part(txtLoginTaskFinish, "State0/TxtLoginTaskFinish");
  b.Part(state1, "State1");
  b.Part(txtBg, "State1/TxtBg");
}

void VipTaskItemView::ScrollCellContent(const List<Any>& obj) {
  // The task is the second element, and an empty pointer there selects the closing line. Both
  // states are set on every call, so a row can change from one kind to the other.
  const auto item = obj.at(1).As<Ptr<VipTaskItem>>();
  state0->SetActive(bool(item));
  state1->SetActive(!item);
  if (item) return ShowTask(item);
  txtBg->SetText(KLocalization::GetLocalString(11100036));
}

void VipTaskItemView::ShowTask(const Ptr<VipTaskItem>& item) {
  using enum VipTaskItem::VipTaskStatusType;
  const auto status = item->Status();
  txtName->SetText(Title(*item));
  txtVipExp->SetText(std::to_string(item->RewardVipExp()));
  // An unfinished task shows one of two buttons, depending on whether it asks for a recharge,
  // though both call the same method of the item. A task whose reward was taken shows none of the
  // buttons, and the finished text just for a login task.
  ShowPart(btnGet, status == Done);
  ShowPart(btnGetWay, status == Ing && !item->IsRechargeTask());
  ShowPart(btnToPay, status == Ing && item->IsRechargeTask());
  ShowPart(txtLoginTaskFinish, status == AlreadyDone && item->IsLoginTask());
  Click(btnGet, [item] { item->OnClickBtnGet(); });
  for (const auto& button : {btnGetWay, btnToPay}) Click(button, [item] { item->OnClickBtnGetWay(); });
  const auto quest = item->NewTaskPo;
  // The config record can be missing, so it is tested before its condition is read.
  if (quest && static_cast<TaskFinishCondi>(quest->taskCondition) == TaskFinishCondi::VIP) OfferToGuide();
}

std::string VipTaskItemView::Title(const VipTaskItem& item) {
  constexpr char kForm[] = "{0}({1}/{2})";
  const int progress = item.Condition(), target = item.TaskCondtionNum();
  // Recharge tasks return before the config record is read. A name "Pay {0}" with target 100 and
  // progress 30 becomes "Pay 100(30/100)".
  if (item.IsRechargeTask()) return Format(kForm, Format(item.Name(), target), progress, target);
  const auto quest = item.NewTaskPo;
  // The larger of target and para1 goes into the name: a target of 1 with a para1 of 50 puts 50
  // there, while the count at the end still runs to 1.
  const std::string name = Format(item.Name(), std::max(target, quest->para1), quest->para2);
  const auto condition = static_cast<TaskFinishCondi>(quest->taskCondition);
  // For the two role level conditions the numbers are levels, so both are written as rank names.
  if (condition != TaskFinishCondi::IsRoleLevel && condition != TaskFinishCondi::RoleLevel) {
    return Format(kForm, name, progress, target);
  }
  return Format(kForm, name, RoleInfoProxy::GetRankLevelStrByLv(progress), RoleInfoProxy::GetRankLevelStrByLv(target));
}

void VipTaskItemView::OfferToGuide() const { NewGuideTrigger::Mark(btnGet->Node(), NewGuideId::VipGet); }

void VipTaskView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Rows<VipTaskItemView>(list, "Scroll View");
}

VipTaskMediator::VipTaskMediator() : WindowMediator("VipTaskMediator") {
  // Show has to work before there is a view, so it is registered without When::Live; Refresh uses
  // the view untested and is registered with it.
  On(NotificationConstant::SHOW_VIP_TASK_VIEW, &VipTaskMediator::Show);
  On(NotificationConstant::UPDATE_VIP_TASK_VIEW, &VipTaskMediator::Refresh, When::Live);
  On(NotificationConstant::OnUpdateVipInfo, &VipTaskMediator::Refresh, When::Live);
  On(NotificationConstant::UPDATA_NEWUNSUMBITEDTASKLISTS, &VipTaskMediator::Refresh, When::Live);
}

void VipTaskMediator::Show(const Ref<SceneNode>& panel) {
  view.Adopt(panel);
  if (view) Refresh();
}

void VipTaskMediator::Refresh() {
  view->list->SetRows(VipTaskProxy::ListVipTaskItem());
  view->list->RefreshCells();
}

}  // namespace G
