/*
 * Gives banners their limited time on screen. PlayEffect stops a running timer before it starts
 * the next, so a banner shown again gets its full time.
 */
#include "features/quests/widgets/NewTaskHasFinishPanel.h"

#include "engine/widgets/Image.h"
#include "ui/UIManager.h"
#include "ui/images/RenderTextureKit.h"

namespace G {

void NewTaskHasFinishPanel::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Field(m_Img, "m_Img");
  b.Field(m_FloatDelay, "m_FloatDelay");
}

void NewTaskHasFinishPanel::PlayEffect() {
  Routines::Stop(time_);
  // The timer runs on RenderTextureKit and captures only the name, so it does not need the banner
  // itself when it fires.
  time_ = After(RenderTextureKit::GetInstance(), m_FloatDelay,
                [name = uiAssetName()] { UIManager::HideUI(name, false, true); });
}

void NewTaskHasFinishPanel::hideView() {
  // Only fades; the timer still closes the window.
  if (m_Img) Fade(0, 0.1f);
}

void NewTaskHasFinishPanel::Fade(float alpha, float seconds) const {
  for (const auto& part : m_Img->Node().AllBelow<Graphic>(true)) part->CrossFade(alpha, seconds);
}

void RushFinishPanel::PlayEffect() {
  Routines::Stop(time_);
  time_ = After(RenderTextureKit::GetInstance(), 2, [name = uiAssetName()] { UIManager::HideUI(name, true, true); });
}

}  // namespace G
