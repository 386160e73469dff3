/*
 * Fades two full-screen images, one for danger and one for a cure, each with its own Tint. Start
 * makes the image on first use and marks it running, Swell fades it up and down, and Stop hides it
 * and kills its tween. A start while the same tint is running does nothing. Danger begins anew
 * after each swell, while a cure ends after one.
 */
#include "hud/headbars/HpDangerEffect.h"

#include "config/define/NoviceTrigger.h"
#include "features/items/MedicamentProxy.h"
#include "features/quests/QuestNotes.h"
#include "framework/Facade.h"
#include "ui/Widgets.h"
#include "world/characters/Hero.h"
#include "world/scene/SceneController.h"

namespace G {

void HpDangerEffect::StartDoEffect() {
  if (danger_.running) return;
  if (!MedicamentProxy::Instance()->medicineEquiped()) {
    Facade::SendNotification(NotificationConstant::START_DO_NOVICE, NoviceTrigger::OnFirstHPDanger);
  }
  // Danger goes first among the children and a cure last, so the cure is drawn over it.
  Start(danger_, "hp_danger_effect", "HpDangerEffect").ToFirst();
  Pulse();
}

void HpDangerEffect::Pulse() {
  // After a logout nobody else would end it.
  Swell(danger_, 1, 1, [this] { SceneController::CurrentHero() ? Pulse() : StopDoEffect(); });
}

void HpDangerEffect::StartDoCureEffect() {
  if (cure_.running) return;
  Start(cure_, "hp_safe_effect", "HpSafeEffect").ToLast();
  Swell(cure_, 0.2f, 1.0f / 3, [this] { StopDoCureEffect(); });
}

SceneNode& HpDangerEffect::Start(Tint& tint, std::string_view sprite, std::string_view name) {
  if (!m_imageNode) m_imageNode = MakeCover("ImageEffectNode", &Node());
  if (!tint.image) {
    tint.image = MakeCover(name, m_imageNode)->Add<Image>();
    tint.image->catchesTouches = false;
    // Set only when the image is made. After an early stop the next swell sets out from the alpha
    // left behind.
    tint.image->SetAlpha(MinAlpha);
    ShowSprite(tint.image, "DangerTips", sprite);
  }
  ShowPart(tint.image, true);
  tint.running = true;
  return tint.image->Node();
}

void HpDangerEffect::Stop(Tint& tint) {
  if (!std::exchange(tint.running, false)) return;
  ShowPart(tint.image, false);
  tint.tween.Kill();
}

void HpDangerEffect::Swell(Tint& tint, float up, float down, std::function<void()> done) {
  tint.tween = Tween::Fade(tint.image, MaxAlpha, up);
  // The tint is held by reference, so it has to outlive the tween. The second half replaces the
  // first in tint.tween, so Stop kills whichever is running.
  tint.tween.OnComplete([&tint, down, done = std::move(done)] {
    tint.tween = Tween::Fade(tint.image, MinAlpha, down, {.onComplete = done});
  });
}

Ref<SceneNode> HpDangerEffect::MakeCover(std::string_view name, const Ref<SceneNode>& parent) {
  const auto node = SceneNode::Make(name, parent);
  UiRect& box = node->NeedRect();
  box.SetAnchors({0, 0}, {1, 1});
  box.SetSizeDelta({});
  return node;
}

}  // namespace G
