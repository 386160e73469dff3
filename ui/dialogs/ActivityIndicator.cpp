/*
 * Opens the waiting window on the loading layer, hides it by name and animates it while it is up.
 * Each showing raises a counter that hiding leaves alone, so a delayed hide can tell whether its
 * own showing is still the newest.
 */
#include "ui/dialogs/ActivityIndicator.h"

#include "config/KLocalization.h"
#include "engine/scene/Clock.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"
#include "ui/UIManager.h"
#include "ui/dialogs/ActivityIndicatorView.h"
#include "ui/images/RenderTextureKit.h"

namespace G {

void ActivityIndicatorView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(imgMask, "");
  b.Part(imgTxtTip, "title");
  b.Part(imgCircle, "Circle");
  b.Part(txtInfo, "TxtInfo");
}

void ActivityIndicatorView::Frame() {
  constexpr float kSpeed = 100;  // degrees a second
  // Scaled by the frame's time, so a full turn takes 3.6 seconds at any frame rate.
  imgCircle->Node().Transform().Turn({0, 0, -kSpeed * Clock::DeltaTime()});
  Node().ToLast();
}

static int shownIndicators = 0;

void ActivityIndicator::ShowActivityIndicatorView(ActivityIndicatorViewType type, const Str& info) {
  ++shownIndicators;
  const auto view = UIManager::ShowUI<ActivityIndicatorView>(
      {.path = ActivityIndicatorView::kTemplate, .layer = CanvasLayerOption::Loading});
  if (!view) return;
  view->txtInfo->SetText(info.None() ? KLocalization::GetLocalString(21800119) : info);
  view->imgTxtTip->Node().SetActive(type == ActivityIndicatorViewType::WITH_TXT_TIP);
}

void ActivityIndicator::ShowNetWaitingForASecond() {
  ShowActivityIndicatorView(ActivityIndicatorViewType::NO_TXT_TIP);
  // Whoever has shown it again takes it away.
  const auto hide = [mine = shownIndicators] {
    // If the counter stood at 4 and another showing within the second made it 5, this hide does
    // nothing and the newer showing keeps the window.
    if (mine == shownIndicators) HideActivityIndicatorView();
  };
  RenderTextureKit::GetInstance()->DoDelayAction(hide, 1);
}

void ActivityIndicator::HideActivityIndicatorView() { UIManager::HideUI("ActivityIndicatorView"); }

}  // namespace G
