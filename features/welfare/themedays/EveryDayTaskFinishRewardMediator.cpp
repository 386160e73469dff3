/*
 * Shows the theme day's quests and the reward for finishing them. Show adopts the page node, sets
 * up the claim button and the countdown and calls Update, which redraws everything from
 * EveryDayTaskFinishRewardProxy and runs again when the reward or the quest lists change. The rows
 * read their quest's state from the same proxy. Hide stops the countdown and lets the node go.
 */
#include "features/welfare/themedays/EveryDayTaskFinishRewardMediator.h"

#include "config/Entries.h"
#include "config/records/NewTaskPo.h"
#include "engine/widgets/LoopList.h"
#include "features/items/ItemNotes.h"
#include "features/items/widgets/RewardCells.h"
#include "features/quests/NewTaskFinishCondi.h"
#include "features/quests/NewTaskProxy.h"
#include "features/quests/QuestNotes.h"
#include "features/welfare/EveryDayTaskFinishRewardProxy.h"
#include "features/welfare/OwnNotes.h"
#include "features/welfare/themedays/ThemeDayClock.h"
#include "ui/Widgets.h"
#include "ui/effects/UiEffect.h"
#include "ui/helpers/CUtils.h"
#include "ui/helpers/Grey.h"

namespace G {

void EveryDayTaskFinishRewardItemView::Fields(Binder& b) {
  LoopItem::Fields(b);
  b.Part(TxtTaskName, "TxtTaskName");
  b.Part(GobjLayoutReward, "LayoutReward");
  b.Parts(gobjStates, "State{0}", 0, 2);
  // Each button is a child of a state's node, so it can be seen only while that node is active; no
  // button is bound under State2.
  b.Part(BtnGet, "State0/BtnGet");
  b.Part(BtnGoWay, "State1/BtnGoWay");
}

void EveryDayTaskFinishRewardItemView::ScrollCellContent(const List<Any>& obj) {
  // The quest is the second element of the list; the first is not used here.
  const auto task = obj.at(1).As<Row<NewTaskPo>>();
  const auto& model = EveryDayTaskFinishRewardProxy::Instance();
  // The state's number is used as an index into gobjStates, so the values of the enum have to keep
  // in step with the nodes State0 to State2.
  CUtils::SetGobjStates(gobjStates, static_cast<int>(model.GetTaskState(task->id)));
  Click(BtnGet, [task] { NewTaskProxy::RequestTaskSubmit(task->id); });
  Click(BtnGoWay, [task] { GoTo(task->id); });
  TxtTaskName->SetText(model.TaskName(*task));
  FillItemCells(GobjLayoutReward, ReadEntries<IdNumberVo>(task->taskAwardId), 0.75f);
}

void EveryDayTaskFinishRewardItemView::GoTo(int taskId) {
  NoteSender::SendNotification(NotificationConstant::HIDE_SPRINT_PANEL_VIEW);
  NewTaskFinishCondi::LeadTo(taskId);
}

void EveryDayTaskFinishRewardView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Rows<EveryDayTaskFinishRewardItemView>(list, "Scroll View");
  b.Part(TxtCountDown, "TxtCountDown");
  b.Parts(gobjStates, "State{0}", 0, 1);
  b.Part(GobjEffectNode1, "State1/EffectNode1");
  b.Part(BtnGet, "BtnGet");
  b.Part(BtnGetRed, "RedPoint");
  b.Part(EffectRoot, "EffectRoot");
  b.Part(GobjFinished, "Finished");
}

void EveryDayTaskFinishRewardView::Created() {
  BaseUIView::Created();
  // This glow is put on once, under State1, and is seen whenever that node is. The one on
  // EffectRoot is Update's work.
  UiEffect(GobjEffectNode1, kGlow);
}

EveryDayTaskFinishRewardMediator::EveryDayTaskFinishRewardMediator()
    : WindowMediator("EveryDayTaskFinishRewardMediator") {
  namespace N = NotificationConstant;
  On(N::SHOW_EVERY_DAY_TASK_FINISH_REWARD_VIEW, &EveryDayTaskFinishRewardMediator::Show);
  On(N::UPDATE_EVERY_DAY_TASK_FINISH_REWARD_VIEW, &EveryDayTaskFinishRewardMediator::Update, When::Live);
  // The rows depend on the state of the quests, so a change in the quest lists redraws the page as
  // well.
  On(N::UPDATA_NEWUNSUMBITEDTASKLISTS, &EveryDayTaskFinishRewardMediator::Update, When::Live);
  On(N::HIDE_EVERY_DAY_TASK_FINISH_REWARD_VIEW, &EveryDayTaskFinishRewardMediator::Hide, When::Live);
}

void EveryDayTaskFinishRewardMediator::Show(const Ref<SceneNode>& page) {
  view.Adopt(page);
  // Set at each Show, since the page just adopted need not be the one from last time.
  Click(view->BtnGet, &OnClickBtnGet);
  ThemeDayClock::Start(view->TxtCountDown);
  Update();
}

void EveryDayTaskFinishRewardMediator::Hide() {
  ThemeDayClock::Stop();
  view.Adopt({});
}

void EveryDayTaskFinishRewardMediator::Update() {
  using Model = EveryDayTaskFinishRewardProxy;
  const auto& model = Model::Instance();
  const bool claimable = model.IsCanGet();
  view->GobjFinished->SetActive(model.State == Model::kTaken);
  // Grey only while the reward is neither claimable nor taken. Once it is taken the button is not
  // greyed, and GobjFinished marks it instead.
  SetGrey(view->BtnGet, !claimable && model.State == Model::kNotTaken);
  view->BtnGetRed->SetActive(claimable);
  view->EffectRoot->SetActive(claimable);
  if (claimable) UiEffect(view->EffectRoot, EveryDayTaskFinishRewardView::kGlow);
  CUtils::SetGobjStates(view->gobjStates, claimable ? 1 : 0);
  view->list->SetRows(model.Tasks());
  view->list->RefreshCells();
}

// A claimable reward is requested from the server, and nothing on the page changes here; the
// redraw comes with a later notification. Otherwise the click shows a tip with what the reward
// holds.
void EveryDayTaskFinishRewardMediator::OnClickBtnGet() {
  const auto& model = EveryDayTaskFinishRewardProxy::Instance();
  if (model.IsCanGet()) return EveryDayTaskFinishRewardProxy::ReqC2SGetAllTaskAward();
  SendNotification(NotificationConstant::SHOW_CHEST_TIP_VIEW, Str(model.StrFinishTaskReward));
}

}  // namespace G
