/*
 * Queues announcements and shows them one after another. The mediator holds texts in `waiting_`
 * until the window is there, then moves them to the view's queue. A check each second takes the
 * next text unless one is still showing, and the end of the last fade hides the window.
 */
#include "hud/notices/SystemBroadcastViewMediator.h"

#include "config/helpers/StringUtil.h"
#include "engine/canvas/FadeGroup.h"
#include "hud/HudNotes.h"
#include "ui/dialogs/Floats.h"
#include "ui/richtext/TextPic.h"

namespace G {

void SystemBroadcastView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(bg, "BG");
  b.Part(txtContent, "BG/Text");
  // The name has to match the one that `Started` gives to `CallEvery`.
  b.Op("checkContent", &SystemBroadcastView::checkContent);
}

void SystemBroadcastView::Started() {
  checkContent();
  CallEvery("checkContent", 1, 1);
}

void SystemBroadcastView::Frame() {
  if (bg->alpha > 0) Floats::Put(Floating::Broadcast, bg->Node(), {0, 120});
}

void SystemBroadcastView::addContent(std::string_view s) { queContent.push_back(StringUtil::replaceQualityColor0(s)); }

void SystemBroadcastView::checkContent() {
  if (isInAnim || queContent.empty()) return;
  // `showContent` gets the front by reference, so the pop must come after it.
  showContent(queContent.front());
  queContent.pop_front();
}

void SystemBroadcastView::showContent(const std::string& s) {
  isInAnim = true;
  txtContent->SetText(s);
  bg->alpha = 1;
  // `isInAnim` stays set for 5.5 seconds, delay and fade together; the next text then waits for
  // the next check.
  Tween::Fade(bg, 0, kFadeSeconds, {.delay = kShownSeconds, .onComplete = [this] { EndContent(); }});
}

void SystemBroadcastView::EndContent() {
  isInAnim = false;
  if (queContent.empty()) UIManager::HideUI(uiAssetName());
}

SystemBroadcastViewMediator::SystemBroadcastViewMediator() : WindowMediator("SystemBroadcastViewMediator") {
  On(NotificationConstant::SYSTEM_BRAODCAST_UI_SHOW, &SystemBroadcastViewMediator::Announce);
}

void SystemBroadcastViewMediator::Announce(const std::string& text) {
  waiting_.push_back(text);
  view.Keep({.path = SystemBroadcastView::kTemplate, .layer = CanvasLayerOption::System},
            [this](SystemBroadcastView& v, bool) {
              for (const auto& content : std::exchange(waiting_, {})) v.addContent(content);
            });
}

}  // namespace G
