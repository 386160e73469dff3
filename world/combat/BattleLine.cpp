/*
 * Draws a line between two fighters by placing a pooled effect on the first, turning it to the
 * second and scaling its z to their ground distance, and gives it up as soon as either is gone.
 */
#include "world/combat/BattleLine.h"

#include "world/Ground.h"
#include "world/combat/ActBatScriptlet.h"
#include "world/combat/ActBatSysUtils.h"
#include "world/combat/CharacterWrap.h"
#include "world/effects/EffectHelper.h"

namespace G {

void BattleLine::Init() {
  from = ActBatSysUtils::GetEntityById(fromId);
  to = ActBatSysUtils::GetEntityById(toId);
}

void BattleLine::Update(float deltaTime) {
  constexpr float kSeconds = 10;
  // An effect that the pool has taken back may soon be that of another line.
  const bool expired = effect && !effect->Node().Active();
  if (expired) effect = {};
  if (!from || !to || from->IsDirty(true) || to->IsDirty(true)) return recycle();
  if (!effect) {
    effect = EffectHelper::GetEffectItem0("Template/Effect/other/boss_lianxian", ActBatScriptlet::Instance(), kSeconds);
    // Only a replacement starts at full length; a first effect grows to it in Stretch.
    if (effect && expired) {  // the line goes on as long as it was
      const float length = GroundDistance(from->Position(), to->Position());
      effect->Node().Transform().SetLocalScale({1, 1, length});
    }
  }
  if (effect) Stretch(deltaTime);
}

void BattleLine::Stretch(float deltaTime) const {
  constexpr float kSlack = 0.2f, kGrowth = 5;  // the latter in a second
  Transform& place = effect->Node().Transform();
  place.SetPosition(from->Position());
  place.LookAt(to->Position());
  const float length = GroundDistance(from->Position(), to->Position());
  // With 3 missing and a frame of 0.1 seconds it grows by 0.5, never past the target. Differences
  // of up to 0.2 either way are left alone.
  const float missing = length - place.LocalScale().z;
  if (missing > kSlack) {
    place.SetLocalScale(place.LocalScale() + Vector3::Forward * std::min(kGrowth * deltaTime, missing));
  } else if (missing < -kSlack) {
    place.SetLocalScale({1, 1, length});
  }
}

void BattleLine::recycle() {
  // The scale is zeroed while the effect is still held, since the next line gives it up.
  if (effect) effect->Node().Transform().SetLocalScale(Vector3::Zero);
  EffectHelper::Recycle0(std::exchange(effect, {}));
  from = to = nullptr;
}

}  // namespace G
