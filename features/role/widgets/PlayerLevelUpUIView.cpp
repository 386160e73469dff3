/*
 * Floats a badge with the player's level above the scene: it starts fully transparent, fades in,
 * stays a while and fades out. A caller sets the level and then calls hideAnim, which plays both
 * fades and reports the end.
 */
#include "features/role/widgets/PlayerLevelUpUIView.h"

#include "engine/canvas/FadeGroup.h"
#include "features/role/RoleInfoProxy.h"
#include "ui/Widgets.h"
#include "ui/dialogs/Floats.h"

namespace G {

void PlayerLevelUpUIView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(img, "Badge");
  b.Part(levelText, "LevelText");
}

void PlayerLevelUpUIView::Frame() { Floats::Put(Floating::Level, Node(), {0, 286}); }

void PlayerLevelUpUIView::setLevel(int level) {
  // An equal level passes and is drawn again; after 30, a late 29 leaves the 30 in place.
  if (level < nowLevel) return;
  nowLevel = level;
  levelText->SetText(RoleInfoProxy::GetRankLevelStrByLv2(level));
  const int rank = RoleInfoProxy::Instance()->rank();
  ShowPart(img, rank >= 1);
  RoleInfoProxy::SetSpriteS(rank, img, false);
}

// Told again while it is there, it stays for its full time again.
void PlayerLevelUpUIView::hideAnim(std::function<void()> animFinish) {
  // The fade-out of an earlier call would otherwise still be pending and hide the badge too soon.
  engine::Tween::KillAll(canvasGroup());
  engine::Tween::Fade(canvasGroup(), 1, kFade);
  engine::Tween::Fade(canvasGroup(), 0, kFade, {.delay = 2, .onComplete = std::move(animFinish)});
}

void PlayerLevelUpUIView::PlayUIShowAni() { canvasGroup()->alpha = 0; }

}  // namespace G
