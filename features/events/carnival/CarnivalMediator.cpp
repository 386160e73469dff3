/*
 * Shows the carnival page: the quests that earn points, the rewards that points reach, the
 * player's score and a countdown to the end. The state lives in CarnivalProxy. A note leads to
 * SetInfo, which hands both lists to their renderers, and the rows then ask the proxy for their
 * own state as they are drawn. ShowView has to adopt the panel and prepare the two lists before
 * Refresh fills them. Claiming a reward only sends a request; the row changes when it is next
 * drawn.
 */
#include "features/events/carnival/CarnivalMediator.h"

#include "config/StaticGroup.h"
#include "config/records/CarnivalRewardPo.h"
#include "config/records/CarnivalTaskPo.h"
#include "config/records/NewTaskPo.h"
#include "features/events/CarnivalProxy.h"
#include "features/events/EventNotes.h"
#include "features/events/OwnNotes.h"
#include "features/items/ItemNotes.h"
#include "features/items/widgets/ItemIconCell.h"
#include "features/items/widgets/ItemLook.h"
#include "features/items/widgets/RewardCells.h"
#include "features/quests/NewTaskFinishCondi.h"
#include "features/quests/NewTaskProxy.h"
#include "features/quests/QuestNotes.h"
#include "features/quests/TaskVO.h"
#include "features/role/RoleInfoProxy.h"
#include "ui/Widgets.h"
#include "ui/effects/UiEffect.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "util/EachSecond.h"

namespace G {

void CarnivalTaskItem::Fields(Binder& b) {
  DynamicInfinityItem::Fields(b);
  b.Part(texName, "Left/Name");
  b.Part(texDesc, "Left/Desc");
  b.Part(award, "Award");
  b.Part(rewardIcon, "Award/ItemIconCell");
  b.Part(btnGo, "Btn");
  b.Part(texCount, "Count");
  b.Part(complete, "Complete");
  b.Part(texUnlock, "Unlock");
}

void CarnivalTaskItem::OnRenderer() {
  using enum CarnivalProxy::TaskState;
  const auto& model = CarnivalProxy::Instance();
  const auto task = GetData<Row<CarnivalTaskPo>>();
  const auto quest = Find<NewTaskPo>(task->taskId);
  const auto state = model.GetTaskState(*task);

  texName->SetText(quest->name());
  // A done quest shows its bare description, because Progress would count 0 for a quest that
  // NewTaskProxy no longer holds.
  texDesc->SetText(state == Done ? quest->taskDesc().Text() : Progress(*quest));
  texCount->SetText(Format(KLocalization::GetLocalString("剩余任务次数:{0}"), model.TimesLeft(*task)));
  texUnlock->SetText(Format(KLocalization::GetLocalString("达到<color=#ff0000>{0}</color>解锁任务"),
                            RoleInfoProxy::GetRankLevelStrByLv(task->taskLv)));
  // The parts are set both ways on each drawing, since a row is used again for other quests and
  // would keep what the last one showed.
  ShowPart(btnGo, state == Open);
  ShowPart(texCount, state == Open);
  ShowPart(texUnlock, state == Locked);
  ShowPart(complete, state == Done);
  // Hidden first: ShowReward turns it on again only if the quest has an item to show, and a locked
  // quest never gets that far.
  ShowPart(award, false);
  if (state != Locked) ShowReward(*quest);
  Click(btnGo, [task] { NewTaskFinishCondi::LeaveFor(task->taskId); });
}

// Puts the count behind the description, so a quest held at 3 of 10 ends in "(3/10)" with the 3 in
// green. A quest that the proxy doesn't hold counts as 0.
std::string CarnivalTaskItem::Progress(const NewTaskPo& quest) {
  const auto held = NewTaskProxy::Instance()->GetTaskVO(quest.id);
  return Format(KLocalization::GetLocalString("{0}(<color=#3CBE2A>{1}</color>/{2})"), quest.taskDesc(),
                held ? held->condition : 0, quest.taskCondtionNum);
}

// The first one, without a frame.
void CarnivalTaskItem::ShowReward(const NewTaskPo& quest) const {
  const auto reward = ReadEntry<Reward>(quest.taskAwardId);
  // Item id 0 stands for no reward, and the award part then stays hidden as OnRenderer left it.
  if (reward.itemId == 0) return;
  ShowPart(award, true);
  ItemIcon(rewardIcon->imgItemIcon, reward.itemId);
  rewardIcon->imgItemQuality->SetShown(false);
  rewardIcon->HideWuXueQuailty();
  rewardIcon->ShowCountText(Format("X{0}", reward.itemNum));
}

void CarnivalRewardItem::Fields(Binder& b) {
  DynamicInfinityItem::Fields(b);
  b.Part(texCondition, "Condition");
  b.EachChild(rewardList, "Group", 4);
  b.Part(btnReceive, "Btn");
  b.Part(insufficient, "Insufficient");
  b.Part(received, "Received");
  b.Part(effectRoot, "EffectRoot");
}

void CarnivalRewardItem::OnRenderer() {
  using enum CarnivalProxy::RewardState;
  const auto tier = GetData<Row<CarnivalRewardPo>>();
  const auto state = CarnivalProxy::Instance().GetRewardState(*tier);

  texCondition->SetText(Format(KLocalization::GetLocalString("积分达到 <color=#FFEA00>{0}</color>"), tier->fraction));
  ShowRewards(rewardList, ReadEntries<Reward>(tier->reward));
  ShowPart(btnReceive, state == Claimable);
  ShowPart(received, state == Claimed);
  ShowPart(insufficient, state == Lacking);
  // Switched off at first, or a row that showed a claimable reward before would carry its effect
  // over to this one.
  ShowPart(effectRoot, false);
  Click(btnReceive, [tier] { CarnivalProxy::SendGetCarnivalRewardMsg(tier->id); });
  // The effect starts half a second late, by which time the row may show something else, so
  // PlayEffect tests the button again instead of relying on this state.
  if (state == Claimable) After(RefTo(this), 0.5f, [this] { PlayEffect(); });
}

void CarnivalRewardItem::PlayEffect() const {
  if (!btnReceive->Node().Active()) return;  // claimed meanwhile, or scrolled on to another reward
  ShowPart(effectRoot, true);
  UiEffect(effectRoot, "UI_notice01");
}

void CarnivalView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(texEndTimer, "Content/EndTimer/Timer");
  b.Part(texScore, "BG/ListBG2/Score");
  b.Rows<CarnivalRewardItem>(rewardList, "Content/RewardList/List");
  b.Rows<CarnivalTaskItem>(taskList, "Content/TaskList/List");
}

CarnivalMediator::CarnivalMediator() : WindowMediator("CarnivalMediator") {
  namespace N = NotificationConstant;
  On(N::SHOW_CARNIVAL_VIEW, &CarnivalMediator::ShowView);
  // This handler and those below use the view without testing it, which is why they are bound for
  // a live view only.
  On(N::CLOSE_CARNIVAL_VIEW, &CarnivalMediator::HideView, When::Live);
  On(N::RESOURCEPOINT_UPDATA, &CarnivalMediator::SetInfo, When::Live);
  On(N::UPDATE_CARNIVAL_INFO, &CarnivalMediator::Refresh, When::Live);
  On(N::UPDATA_NEWUNSUMBITEDTASKLISTS, &CarnivalMediator::SetInfo, When::Live);
}

void CarnivalMediator::ShowView(const Ref<SceneNode>& panel) {
  view.Adopt(panel);
  view->rewardList->InitRendererList();
  view->taskList->InitRendererList();
  Refresh();
}

// The next carnival may begin as one ends.
void CarnivalMediator::Refresh() {
  SetInfo();
  // The view is tested before ShowTimeLeft writes to it, since a tick may come after the page has
  // closed. The answer turns false then, or when the time is up.
  EachSecond("CarnivalEndTimer", [this] { return view && ShowTimeLeft(); });
}

// Reads everything anew from the proxy, so it can run on any of the notes in any order. It leaves
// the countdown alone; only Refresh starts that.
void CarnivalMediator::SetInfo() {
  const auto& model = CarnivalProxy::Instance();
  view->texScore->SetText(
      Format(KLocalization::GetLocalString("我的积分: <color=#d66731>{0}</color>"), CarnivalProxy::Points()));
  view->taskList->SetDataProvider(model.GetTaskListByPeriod());
  view->rewardList->SetDataProvider(model.GetRewardListByPeriod());
}

// Splits the seconds by whole division, dropping the rest: 93784 seconds are 1563 minutes or 26
// hours, shown as 1 day, 02 hours and 03 minutes. A negative timer counts as 0.
bool CarnivalMediator::ShowTimeLeft() {
  const int left = std::max(CarnivalProxy::Instance().endTimer, 0), minutes = left / 60, hours = minutes / 60;
  view->texEndTimer->SetText(Format(KLocalization::GetLocalString("{0}天{1}小时{2}分钟"), hours / 24,
                                    Format("{0:00}", hours % 24), Format("{0:00}", minutes % 60)));
  return left > 0;
}

}  // namespace G
