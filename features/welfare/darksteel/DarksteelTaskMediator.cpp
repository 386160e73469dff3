/*
 * Fills the page that lists the pass's tasks. Show adopts the node that the note brings, starts
 * the countdown and draws the list; notes about the pass or the quest lists draw it again. Each
 * row joins a BlackIronTaskPo to its quest through taskId, and adds the progress from the quest
 * the player holds, if there is one.
 */
#include "features/welfare/darksteel/DarksteelTaskMediator.h"

#include "config/StaticGroup.h"
#include "config/records/BlackIronTaskPo.h"
#include "config/records/NewTaskPo.h"
#include "engine/widgets/LoopList.h"
#include "features/items/ResourcePointType.h"
#include "features/quests/NewTaskFinishCondi.h"
#include "features/quests/NewTaskProxy.h"
#include "features/quests/QuestNotes.h"
#include "features/quests/TaskVO.h"
#include "features/role/RoleInfoProxy.h"
#include "features/welfare/DarksteelTaskProxy.h"
#include "features/welfare/OwnNotes.h"
#include "features/welfare/WelfareNotes.h"
#include "ui/Widgets.h"
#include "ui/helpers/CUtils.h"
#include "util/EachSecond.h"

namespace G {

void DarksteelTaskItemView::Fields(Binder& b) {
  LoopItem::Fields(b);
  b.Part(TxtName, "TxtName");
  b.Part(TxtDes, "TxtDes");
  b.Part(EImgItemIcon, "EImgItemIcon");
  b.Part(TxtItemNum, "TxtItemNum");
  b.Parts(GobjStates, "State{0}", 0, 2);
  b.Part(TxtTaskNum, "State0/TxtTaskNum");
  b.Part(BtnGetWay, "State0/BtnGetWay");
  b.Part(TxtLockDes, "State1/TxtLockDes");
}

void DarksteelTaskItemView::ScrollCellContent(const List<Any>& obj) {
  const auto po = obj.at(1).As<Row<BlackIronTaskPo>>();
  const auto quest = Find<NewTaskPo>(po->taskId);
  const auto held = NewTaskProxy::Instance()->GetTaskVO(po->taskId);
  TxtName->SetText(quest->name().Text());
  // Progress comes from the held quest, so a task the player does not hold shows its description
  // alone.
  TxtDes->SetText(quest->taskDesc().Text() +
                  (held ? CUtils::GetDesByMinAndMax(held->condition, quest->taskCondtionNum) : ""));
  CUtils::SetExtendImageIcon(EImgItemIcon, ResourcePointType::DARKSTEEL_EXP);
  TxtItemNum->SetText(std::to_string(ReadEntry<Reward>(quest->taskAwardId).itemNum));

  const auto& model = DarksteelTaskProxy::Instance();
  // The state's number picks the node, so the enum's order has to match State0 and its followers.
  CUtils::SetGobjStates(GobjStates, static_cast<int>(model.GetBlackIronTaskPoState(*po)));
  TxtLockDes->SetText(RoleInfoProxy::GetRankLevelStrByLv(po->taskLv) + Localized(11600289));
  TxtTaskNum->SetText(CUtils::GetStringColorNumGreenRed(model.GetCount(*po)));
  Click(BtnGetWay, [id = po->taskId] { OnClickBtnGetWay(id); });
}

void DarksteelTaskItemView::OnClickBtnGetWay(int taskId) {
  // The pass window is told to hide before the quest leads elsewhere. The quest is looked up at
  // the click, since it may be gone by then; the window hides even so.
  NoteSender::SendNotification(NotificationConstant::HIDE_DARKSTEEL_VIEW);
  if (NewTaskProxy::Instance()->GetTaskVO(taskId)) NewTaskFinishCondi::LeadTo(taskId);
}

void DarksteelTaskView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(TxtResetTime, "TxtResetTime");
  b.Part(TxtBg1, "TxtBg1");
  b.Rows<DarksteelTaskItemView>(list, "Scroll View");
}

DarksteelTaskMediator::DarksteelTaskMediator() : WindowMediator("DarksteelTaskMediator") {
  On(NotificationConstant::SHOW_DARKSTEEL_TASK_VIEW, &DarksteelTaskMediator::Show);
  On(NotificationConstant::UPDATE_DARKSTEEL_TASK_VIEW, &DarksteelTaskMediator::Update, When::Live);
  On(NotificationConstant::UPDATA_NEWUNSUMBITEDTASKLISTS, &DarksteelTaskMediator::Update, When::Live);
  On(NotificationConstant::HIDE_DARKSTEEL_TASK_VIEW, &DarksteelTaskMediator::Hide, When::Live);
}

void DarksteelTaskMediator::Show(const Ref<SceneNode>& page) {
  view.Adopt(page);
  // The test on the view comes first, because ShowTimeLeft uses it unchecked.
  EachSecond("DarksteelTaskMediator.UpdateEverySecond", [this] { return view && ShowTimeLeft(); });
  Update();
}

void DarksteelTaskMediator::Hide() {
  view.Node()->SetActive(false);
  view.Adopt({});
}

void DarksteelTaskMediator::Update() {
  view->list->SetRows(DarksteelTaskProxy::Instance().ListBlackIronTaskPo());
  view->list->RefreshCells();
}

bool DarksteelTaskMediator::ShowTimeLeft() const {
  // At 0 both texts are hidden and the answer is false, which the callback in Show passes on to
  // EachSecond.
  const float left = DarksteelTaskProxy::Instance().CurCountDown();
  ShowPart(view->TxtBg1, left > 0);
  ShowPart(view->TxtResetTime, left > 0);
  view->TxtResetTime->SetText(CUtils::GetTimeDesBySecond(left));
  return left > 0;
}

}  // namespace G
