/*
 * Plays a chapter's title with its effect and moves the quest on. Show opens the window, and Begin
 * fills it, hides the story layers and starts a routine. That routine waits until the view is
 * over, closes it, and brings the layers back unless a story is playing. The quest moves on in
 * Begin or at the end of the routine, depending on its row.
 */
#include "features/quests/chapters/ChapterForecastView.h"

#include "config/StaticGroup.h"
#include "config/records/NewTaskPo.h"
#include "config/records/SubtitlesPo.h"
#include "engine/motion/Animator.h"
#include "features/quests/OwnNotes.h"
#include "features/quests/QuestNotes.h"
#include "ui/Widgets.h"
#include "ui/effects/UIDepth.h"
#include "ui/helpers/SceneNodeUtility.h"
#include "ui/images/RenderTextureKit.h"
#include "world/WorldNotes.h"
#include "world/characters/SceneNodeFactory.h"
#include "world/effects/EffectController.h"
#include "world/story/StoryMgr.h"

namespace G {

void ChapterForecastView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(title, "Caption");
  b.Part(subTitle, "SubTitle");
}

void ChapterForecastView::SetData(Row<SubtitlesPo> notice) {
  // An unknown notice starts no loading, so a fresh view counts as over at once.
  if (!notice) return;
  Localize(title, notice->titleId);
  subTitle->SetText(notice->subTitle());
  // Set before the call, because the callback may come while the call still runs. Set afterwards,
  // it could stay true and keep the window open.
  loading_ = true;
  const auto arrived = [self = RefTo(this)](const Ref<SceneNode>& effect) {
    if (self) return self->Play(effect);
    // The view went away during loading, so nobody else would own the effect.
    Destroy(effect);
  };
  SceneNodeFactory::createEffect(EffectController::EffectPathFolderOther, notice->Effect.Text(), arrived,
                                 [arrived] { arrived({}); });
}

void ChapterForecastView::Play(const Ref<SceneNode>& effect) {
  // Cleared for an empty effect too; otherwise IsOver would wait for ever.
  loading_ = false;
  if (!effect) return;
  effect->SetParent(RefTo(&Node()), false);
  effect->Transform().SetLocalPosition({0, -21, 0});
  effect->Add<UIDepth>();
  effect->SetActive(true);
  ani = SceneNodeUtility::GetChildComponent<Animator>(effect, "02");
}

// Without an animation there is nothing to wait for.
bool ChapterForecastView::IsOver() const {
  if (!Node().ActiveInScene()) return true;
  // While loading, a missing animation doesn't yet count as the end. After that a time of 0.4
  // still waits and 1 is over.
  return !loading_ && (!ani || !ani->controller || ani->State().time >= 1);
}

void ChapterForecastMediator::Show(int noticeID, int taskID) {
  view.Open(
      {.path = ChapterForecastView::kTemplate, .layer = CanvasLayerOption::Overlay, .history = true, .animation = true},
      [=, this](auto&, bool) { Begin(noticeID, taskID); });
}

void ChapterForecastMediator::Begin(int noticeID, int taskID) {
  Row<SubtitlesPo> notice;
  for (const auto row : All<SubtitlesPo>()) {
    // There is no break, so the last row with the id wins.
    if (row->id == noticeID) notice = row;
  }
  view->SetData(notice);
  // A routine that still runs is kept: it reads view and nowTask when it resumes, so it serves the
  // new title too. It is started on RenderTextureKit, not on the view, whose end it has to
  // outlast.
  if (!watch_.Running()) watch_ = RenderTextureKit::GetInstance()->StartRoutine(UpdateChapterForecast());
  nowTask = Find<NewTaskPo>(taskID);
  if (nowTask && nowTask->isNoticeAuto) MoveQuestOn();
  StoryMgr::ShowLayers(false);
  SendNotification(NotificationConstant::OPEN_NPCDIALOGPANEL_STATE, true);
  SendNotification(NotificationConstant::CHAPTER_FORCAST_LOADED);
}

// Also to the end of a window that somebody else has destroyed.
Routine ChapterForecastMediator::UpdateChapterForecast() {
  co_await Until([this] { return !view || view->IsOver(); });
  view.Close(true, true);
  SendNotification(NotificationConstant::OPEN_NPCDIALOGPANEL_STATE, false);
  if (!StoryMgr::isPlayingCG) StoryMgr::ShowLayers(true);  // else the story shows them at its end
  // The counterpart of the test in Begin, for rows whose quest waits for the title.
  if (nowTask && !nowTask->isNoticeAuto) MoveQuestOn();
}

void ChapterForecastMediator::MoveQuestOn() const {
  // Callers check nowTask first, as it is empty for an unknown quest.
  SendNotification(NotificationConstant::CLOSE_CHAPTER_PANEL_FROMTASKEND, nowTask->id);
}

}  // namespace G
