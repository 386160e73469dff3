/*
 * Draws one quest in the tracker and handles clicks on it. The entry's TaskEntryKind supplies the
 * texts, the flags and the click action, so this code only lays them out and limits how often a
 * click counts. The two derived items call the base OnRender first, then add their effects or
 * progress bar.
 */
#include "features/quests/tracker/MultiNewTaskItem.h"

#include "config/records/NewTaskPo.h"
#include "features/quests/FlyShoes.h"
#include "features/quests/NewTaskFinishCondi.h"
#include "features/quests/NewTaskProxy.h"
#include "features/quests/TaskVO.h"
#include "features/quests/tracker/TaskEntryKind.h"
#include "ui/Widgets.h"
#include "ui/helpers/KitLite.h"
#include "util/RateGate.h"
#include "world/characters/SceneNodeFactory.h"

namespace G {

void MultiNewTaskItem::Fields(Binder& b) {
  MultiSizeItem::Fields(b);
  b.Part(m_RectBg, "Bg");
  b.Part(m_TxtTaskName, "TxtName");
  b.Part(m_TxtTaskDes, "TxtDes");
  b.Part(m_GoAutoExec, "AutoExec");
}

void MultiNewTaskItem::Started() {
  Click(m_RectBg, [this] { OnClick(); });
  // Only some kinds have the button, so m_FlyShoes may be null and Frame tests it.
  if (Kind().Has(TaskEntryKind::kFlyShoes)) m_FlyShoes = SceneNodeFactory::AddFlyShoeObj(RefTo(&Node()));
}

void MultiNewTaskItem::Frame() {
  constexpr int kFlyShoesFrames = 30;
  // Refreshing every 30th frame means about twice a second at 60 frames a second.
  if (m_FlyShoes && EveryNth(kFlyShoesFrames)) m_FlyShoes->UpdateTaskVO(Quest());
}

void MultiNewTaskItem::OnRender() {
  const TaskEntryKind& kind = Kind();
  m_TxtTaskName->SetText(kind.name(Quest()));
  m_GoAutoExec->SetActive(kind.Has(TaskEntryKind::kMarker) && RunsByItself());
  const std::string description = kind.description(Quest());
  // Fixed kinds keep the size from their template, the others grow with their description.
  if (kind.Has(TaskEntryKind::kFixed)) return m_TxtTaskDes->SetText(description);
  KitLite::SetTextAndResize(m_TxtTaskDes, description);
  const Vector2 size = GetSize();
  Node().Rect()->SetSize(size);
  // The background has to grow along, since it is what takes the clicks.
  m_RectBg->Node().Rect()->SetSize(size);
}

Vector2 MultiNewTaskItem::GetSize() {
  constexpr float kWidth = 220, kNameHeight = 38, kGap = 5;
  // A description 40 high gives 40 + 38 + 5 = 83.
  return {kWidth, m_TxtTaskDes->PreferredHeight() + kNameHeight + kGap};
}

void MultiNewTaskItem::ResetFromCache() {
  // Until its next refresh the button would fly for the quest that was shown before.
  HideParts(m_GoAutoExec, m_FlyShoes);
}

Ptr<ITriggerTask> MultiNewTaskItem::Quest() const { return GetData<ITriggerTask>(); }

bool MultiNewTaskItem::RunsByItself() const {
  const int id = Quest()->GetID();
  // A quest without an active script counts as not running by itself.
  return NewTaskFinishCondi::IsNewTaskCondiActive(id) && NewTaskFinishCondi::Get(id)->IsAutoExec();
}

const TaskEntryKind& MultiNewTaskItem::Kind() const { return TaskEntryKind::Of(m_Data->GetRenderCacheVars()); }

void MultiNewTaskItem::OnClick() {
  if (NewTaskProxy::Instance()->flight) return Tip(21801505);  // who set out on foot would have paid for nothing
  const TaskEntryKind& kind = Kind();
  // With a pause of 2, a click taken at 10 blocks others until 12. Refused clicks don't move
  // m_TimeIgnore, so they don't prolong the wait.
  if (Clock::Time() >= m_TimeIgnore + kind.pause) {
    m_TimeIgnore = Clock::Time();
    kind.click(Quest());
  } else if (kind.Has(TaskEntryKind::kScolds)) {
    Tip(22500103);
  }
}

void MultiNewTaskMainLineItem::Fields(Binder& b) {
  MultiNewTaskItem::Fields(b);
  b.Part(m_GoNewEffect, "Bg/NewEffect");
  b.Part(m_GoGuideEffect, "GuideEffect");
}

void MultiNewTaskMainLineItem::OnRender() {
  MultiNewTaskItem::OnRender();
  const bool isNew = NewTaskFinishCondi::Get(Quest()->GetID())->GetGainNewEffectState();
  m_GoNewEffect->SetActive(isNew);
  // The guide shows only where the player has to click to start the quest.
  m_GoGuideEffect->SetActive(isNew && !RunsByItself());
}

void MultiNewTaskRewardItem::Fields(Binder& b) {
  MultiNewTaskItem::Fields(b);
  b.Part(m_ImgBar, "Bar");
}

void MultiNewTaskRewardItem::OnRender() {
  constexpr float kFullBar = 176;
  MultiNewTaskItem::OnRender();
  const auto quest = GetData<TaskVO>();
  const int target = quest->GetNewTaskPo()->taskCondtionNum;
  // With 3 of 4 done the bar is 176 * 3 / 4 = 132 wide. A target of zero gives an empty bar
  // instead of a division by zero.
  m_ImgBar->Node().Rect()->SetWidth(target > 0 ? kFullBar * quest->condition / target : 0);
}

// The bar lies in the empty last line of its description.
Vector2 MultiNewTaskRewardItem::GetSize() { return MultiNewTaskItem::GetSize() - Vector2{0, 10}; }

}  // namespace G
