/*
 * Runs the window in which six tasks light the shards of a meridian's picture, until the meridian
 * can be activated. UpdateView draws from the state in MeridiansProxy: the tasks while a step is
 * running, the button with its effect when it is ready, and it closes the window at the end of the
 * quest. Pressing the button plays the effect first; OnActivity then sends the request and opens
 * the martial panel. The flag activating_ spans that wait and keeps updates from restarting the
 * effect.
 */
#include "features/cultivation/twelve/MeridiansMediator.h"

#include "config/records/NewTaskPo.h"
#include "config/records/TwelveMeridiansActivationPo.h"
#include "engine/core/Files.h"
#include "features/cultivation/CultivationNotes.h"
#include "features/cultivation/MeridiansProxy.h"
#include "features/cultivation/OwnNotes.h"
#include "features/cultivation/twelve/TwelveMeridiansView.h"
#include "features/martial/MartialNotes.h"
#include "features/quests/NewTaskFinishCondi.h"
#include "features/quests/NewTaskProxy.h"
#include "features/quests/QuestNotes.h"
#include "features/quests/TaskVO.h"
#include "features/role/RoleInfoProxy.h"
#include "features/welfare/WelfareNotes.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "ui/Widgets.h"
#include "ui/effects/TextEffects.h"
#include "ui/effects/UiEffect.h"
#include "ui/helpers/Grey.h"
#include "ui/tabs/GlobalPanelEnum.h"

namespace G {

void MeridiansItem::Fields(Binder& b) {
  b.Part(btnReceive, "btn_receive");
  b.Part(btnGo, "btn_go");
  b.Part(txtTarget, "TargetText");
  b.Part(rewardImage, "RewardImage");
  b.Part(imgIcon, "EImgIcon");
}

void MeridiansItem::SetData(Row<NewTaskPo> task) const {
  const auto quest = NewTaskProxy::Instance()->GetTaskVO(task->id);
  // Without a quest the progress counts as 0. A finished task therefore shows its target as its
  // progress, 10/10 and not 0/10.
  const int target = NewTaskProxy::GetTaskCondtionNum(task), progress = quest ? quest->condition : 0;
  const bool finished = MeridiansProxy::Instance().isTaskComplete(task->id);
  // A quest is required as well as missing progress, because Go reads its id.
  ShowPart(btnGo, quest && progress < target);
  ShowPart(btnReceive, progress >= target);
  rewardImage->SetActive(finished);
  // The inner Format puts the target into the description. With a target of 10, a progress of 4
  // reads 4/10 in red; from 10 on, or once the task is finished, the count is green.
  txtTarget->SetText(Format("{0} (<color=#{1}>{2}/{3}</color>)", Format(task->taskDesc(), target),
                            progress < target && !finished ? "FF0000FF" : "4FAE41FF",
                            CountText(task, finished ? target : progress), CountText(task, target)));
  Click(btnReceive, [id = task->id] { NewTaskProxy::RequestTaskSubmit(id); });
  Click(btnGo, [quest] { Go(quest); });
}

std::string MeridiansItem::CountText(Row<NewTaskPo> task, int count) {
  // For a task about the role's level the count is a level, so it is shown as the name of a rank.
  const bool isRank = task->taskCondition == static_cast<int>(TaskFinishCondi::RoleLevel);
  return isRank ? RoleInfoProxy::GetRankLevelStrByLv2(count) : std::to_string(count);
}

void MeridiansItem::Go(Ptr<TaskVO> quest) {
  NoteSender::SendNotification(NotificationConstant::CLOSE_EXPERIENCE_VIEW);
  NoteSender::SendNotification(NotificationConstant::HIDE_MERIDIANS_VIEW);
  NewTaskFinishCondi::LeadTo(quest->GetID());
}

void MeridiansView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnClose, "CloseButton");
  b.Part(btnActivation, "ActivationButton");
  b.Part(pic, "Pic");
  b.Part(effectRoot, "EffectRoot");
  b.Parts(list, "RewardItem{0}", 1, kTasks);
  b.Parts(suiList, "Suipian{0}", 1, kTasks);
  // The same nodes as the line above: one list holds their pictures, the other their outlines.
  b.Parts(glowList, "Suipian{0}", 1, kTasks);
  b.Parts(lineList, "Line{0}", 1, kTasks);
}

MeridiansMediator::MeridiansMediator() : WindowMediator("MERIDIANS_MEDIATOR") {
  namespace N = NotificationConstant;
  DataModelManager::RegisterDataModel(this);
  On(N::SHOW_MERIDIANS_VIEW, &MeridiansMediator::Show);
  On(N::HIDE_MERIDIANS_VIEW, &MeridiansMediator::CloseView);
  On(N::UPDATE_MERIDIANS_VIEW, &MeridiansMediator::OnQuestChanged);
  On(N::UPDATA_NEWUNSUMBITEDTASKLISTS, &MeridiansMediator::OnQuestChanged);
}

void MeridiansMediator::Show() {
  view.Open({.path = MeridiansView::kTemplate}, [this](MeridiansView& window, bool) {
    Click(window.btnClose, [this] { CloseView(); });
    Click(window.btnActivation, [this] { Activate(); });
    // If the window was closed during the effect, the flag may still be set. UpdateView would then
    // leave out the effect, and Activate would ignore the button.
    activating_ = false;
    UpdateView();
  });
}

void MeridiansMediator::OnQuestChanged() {
  // The red point is updated even while the window is closed; only the drawing needs a view.
  RedPointMgr::UpdatePoint(RedPointType::MERIDIANS);
  if (view) UpdateView();
}

void MeridiansMediator::UpdateView() {
  const auto& quest = MeridiansProxy::Instance();
  if (quest.isMeridiansEnd()) return CloseView();
  const auto step = quest.CurrentPo();
  // A step that isn't ready shows its tasks, and the ready state shows the button instead. Without
  // either, both stay hidden.
  const bool ready = quest.state == MeridiansProxy::State::Ready, running = step && !ready;
  for (int k = 0; k < MeridiansView::kTasks; ++k) {
    ShowPart(view->list.at(k), running);
    ShowPart(view->suiList.at(k), running);
    ShowPart(view->lineList.at(k), running);
    if (running) ShowTask(*step, k);
  }
  if (step) MerdiansImgItem::ShowPicture(view->pic, step->normalMeridiansId);
  ShowPart(view->btnActivation, ready);
  if (activating_) return;  // the request waits for the end of its effect
  view->effectRoot->SetActive(ready);
  if (ready) UiEffect(view->effectRoot, kEffect);
}

void MeridiansMediator::ShowTask(const TwelveMeridiansActivationPo& step, int k) {
  // Task k and shard k belong together, so both lists need an entry for each of the kTasks places.
  const int task = step.meridiansTaskList().at(k), shard = step.meridiansPatchList().at(k);
  const bool finished = MeridiansProxy::Instance().isTaskComplete(task);
  view->list.at(k)->SetData(Find<NewTaskPo>(task));
  view->list.at(k)->imgIcon->SetSprite("TwelveMeridiansItemIcon", std::to_string(shard), true);
  view->suiList.at(k)->SetSprite("TwelveMeridiansIcon", std::to_string(shard));
  SetDisabled(view->suiList.at(k), !finished);
  if (!finished) return;
  // The insertion succeeds only the first time, so the first drawing of a finished shard passes
  // false and later ones true. The set outlives the window and is emptied by Reset.
  const bool isNew = listCompleteMeridiansPatch.insert(shard).second;
  view->glowList.at(k)->SetOutLineMaterial(!isNew);
}

void MeridiansMediator::Activate() {
  // Sets the flag and reads its old value in one go, so a second press during the effect does
  // nothing.
  if (std::exchange(activating_, true)) return;
  // The page that follows loads while the effect plays.
  if (!UIManager::HasView(engine::Files::NameOf(TwelveMeridiansView::kTemplate))) {
    UIManager::ShowUIAsync({.path = TwelveMeridiansView::kTemplate, .layer = CanvasLayerOption::CachePool},
                           [](const Ref<BaseUIView>& page) { UIManager::HideUI(page->uiAssetName(), false); });
  }
  view->effectRoot->SetActive(true);
  UiEffect(view->effectRoot, kEffect, [this] { OnActivity(); });
}

void MeridiansMediator::OnActivity() {
  // Cleared once the effect is over, so that later updates may draw the button's effect again.
  activating_ = false;
  view->effectRoot->SetActive(false);
  MeridiansProxy::C2SZhengJingActivityReq();
  // A step must still be current here, as its meridian id is handed to the panel as text.
  SendNotification(NotificationConstant::SHOW_WUXUE_PANEL_VIEW, GlobalPanelEnum::WuXuePanelIndex::TwelveMeridians,
                   std::to_string(MeridiansProxy::Instance().CurrentPo()->normalMeridiansId));
}

}  // namespace G
