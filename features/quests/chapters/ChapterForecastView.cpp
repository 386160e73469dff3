#include "features/quests/chapters/ChapterForecastView.h"

#include "config/StaticGroup.h"
#include "config/records/NewTaskPo.h"
#include "config/records/SubtitlesPo.h"
#include "engine/canvas/Canvas.h"
#include "engine/motion/Animator.h"
#include "framework/NotificationConstant.h"
#include "ui/effects/UIDepth.h"
#include "ui/helpers/SceneNodeUtility.h"
#include "ui/images/RenderTextureKit.h"
#include "world/characters/SceneNodeFactory.h"
#include "world/effects/EffectController.h"
#include "world/story/StoryMgr.h"

namespace G {

void ChapterForecastView::ShowChapterForecastView(int noticeID, int taskID) {
  window_.Open({.path = kTemplate, .layer = CanvasLayerOption::Overlay, .history = true, .animation = true},
               [=](auto&, bool) { Begin(noticeID, taskID); });
}

void ChapterForecastView::Begin(int noticeID, int taskID) {
  window_->SetData(noticeID);
  if (!watch_.Running()) watch_ = RenderTextureKit::GetInstance()->StartRoutine(UpdateChapterForecast());
  nowTask = G::Find<NewTaskPo>(taskID);
  if (nowTask && nowTask->isNoticeAuto) MoveQuestOn();
  CoverScreen(true);
  NoteSender::SendNotification(NotificationConstant::OPEN_NPCDIALOGPANEL_STATE, true);
  NoteSender::SendNotification(NotificationConstant::CHAPTER_FORCAST_LOADED);
}

Routine ChapterForecastView::UpdateChapterForecast() {
  co_await Until([] { return !window_ || window_->IsOver(); });
  window_.Close(true, true);
  NoteSender::SendNotification(NotificationConstant::OPEN_NPCDIALOGPANEL_STATE, false);
  if (!StoryMgr::isPlayingCG) CoverScreen(false);  // else the story shows the layers at its end
  if (nowTask && !nowTask->isNoticeAuto) MoveQuestOn();
}

void ChapterForecastView::CoverScreen(bool covered) {
  UIManager::SetBaseLayerActive(!covered);
  for (const auto other : {CanvasLayerOption::Dynamic, CanvasLayerOption::System}) {
    UIManager::GetCanvasLayer(other)->Node().SetActive(!covered);
  }
}

void ChapterForecastView::MoveQuestOn() {
  NoteSender::SendNotification(NotificationConstant::CLOSE_CHAPTER_PANEL_FROMTASKEND, nowTask->id);
}

void ChapterForecastView::SetData(int noticeID) {
  Row<SubtitlesPo> notice;
  for (const auto row : All<SubtitlesPo>()) {
    if (row->id == noticeID) notice = row;
  }
  if (!notice) return;
  loading_ = true;
  const auto arrived = [self = RefTo(this)](const Ref<SceneNode>& effect) {
    if (self) return self->Play(effect);
    Destroy(effect);
  };
  SceneNodeFactory::createEffect(EffectController::EffectPathFolderOther, notice->Effect.Text(), arrived,
                                 [arrived] { arrived({}); });
}

void ChapterForecastView::Play(const Ref<SceneNode>& effect) {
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
  return !loading_ && (!ani || !ani->controller || ani->State().time >= 1);
}

}  // namespace G
