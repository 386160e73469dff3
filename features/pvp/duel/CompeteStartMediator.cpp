/*
 * Opens a window at the start of a duel that counts three, two, one, start and keeps a button to
 * give up. The show note leads to Show, which wires the button and starts CountIn; that routine
 * pops one number a second, and the last one takes the mask and the count away. The button stays,
 * and slides out and back with the main UI's animation note.
 */
#include "features/pvp/duel/CompeteStartMediator.h"

#include "engine/motion/Tween.h"
#include "features/pvp/CompeteProxy.h"
#include "features/pvp/OwnNotes.h"
#include "hud/HudNotes.h"
#include "ui/Widgets.h"
#include "ui/widgets/UITransitionAnim.h"
#include "world/WorldNotes.h"

namespace G {

void CompeteStartView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(mask, "Mask");
  b.Part(btnGiveUp, "BtnGiveUp");
  b.Part(countAnchor, "CountAnchor");
  b.Part(countBG, "CountAnchor/CountBG");
  b.Part(countSecTemplate, "CountAnchor/CountSec");
}

void CompeteStartView::Created() {
  BaseUIView::Created();
  btnAnim = btnGiveUp->Node().Add<UITransitionAnim>();
  HideParts(countAnchor, countSecTemplate);
}

void CompeteStartView::startCountSec() {
  // A count from an earlier show is stopped first, or two of them would pop their numbers over
  // each other.
  StopLasting();
  StartLasting(CountIn());
}

void CompeteStartView::playBtnAnim(bool show) {
  if (show) return btnAnim->reset();
  btnAnim->hide(UIMoveType::DOWN, 1000, 0.5f);
}

Routine CompeteStartView::CountIn() {
  co_await Seconds(2);
  countAnchor->SetActive(true);
  for (int number = 3; number >= 0; --number) {
    PopNumber(number);
    co_await Seconds(1);
  }
}

void CompeteStartView::PopNumber(int number) {
  // Indexed by the number itself, so 3 is the first picture shown and 0 the closing start.
  constexpr std::array kSprites{"start", "one", "two", "three"};
  const auto copy = SceneNode::Copy(countSecTemplate, countBG);
  copy->SetName(std::to_string(number));
  copy->SetActive(true);
  copy->Rect()->SetAnchored({0, 12.4f});
  ShowSprite(copy->GetOrAdd<Image>(), "battle_field_ui_01", kSprites.at(number));
  const auto hide = [self = RefTo(this), copy, number] {
    HideParts(copy);
    // The view may be gone by the time the sequence ends, hence the check of self.
    if (self && number == 0) HideParts(self->mask, self->countAnchor);
  };
  // The steps take 0.2 + 0.2 + 0.1 + 0.1 = 0.6 seconds, so a number is hidden before the next one
  // comes a second after it.
  engine::Sequence()
      .Append(engine::Tween::Scale(copy, Vector3::One * 2, 0.2f))
      .Append(engine::Tween::Scale(copy, Vector3::One, 0.2f))
      .Append(engine::Tween::Scale(countBG, Vector3::One * 1.1f, 0.1f))
      .Append(engine::Tween::Scale(countBG, Vector3::One, 0.1f))
      .Call(hide);
}

CompeteStartMediator::CompeteStartMediator() : WindowMediator("CompeteStartMediator") {
  namespace N = NotificationConstant;
  using Me = CompeteStartMediator;
  On(N::COMPETE_START_VIEW_SHOW, &Me::Show);
  On(N::COMPETE_START_VIEW_HIDE, &Me::Close);
  On(N::ROLE_CHANGE_SCENE, &Me::Close);
  On(N::MAIN_UI_ANIM_ACTION, &Me::SlideButton, When::Live);
}

void CompeteStartMediator::Show() {
  view.Open({.path = CompeteStartView::kTemplate}, [](CompeteStartView& v, bool) {
    Click(v.btnGiveUp, CompeteProxy::requestCompeteGiveUp);
    v.startCountSec();
  });
}

}  // namespace G
