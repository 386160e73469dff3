#pragma once

#include <functional>

#include "engine/scene/Component.h"
#include "util/OneByOne.h"
#include "util/Singleton.h"

namespace G {

enum class CharacterDamageType {
  Default,
  Damage,
  DamageCrit,
  DamageThrough,
  DamageBlock,
  SelfDamage = 11,
  SelfDamageCrit,
  SelfDamageThrough,
  SelfDamageBlock,
  Cure = 20
};

// Moves what floats over a fight, flies gained items to the bag, and hosts delayed actions. The main scene carries it.
// All points are those of the interface.
class TweenEffectController : public Component, public Placed<TweenEffectController> {
 public:
  // Runs the action here after the seconds. For another host: engine::After.
  RoutineHandle DelayToInvokeDo(std::function<void()> action, float delaySeconds) {
    return engine::After(RefTo(this), delaySeconds, std::move(action));
  }

  // A number floats off by its type, or by the kind of damage, and then goes back to its pool.
  void doDisplayMove(const Ref<SceneNode>& display, Vector3 startPos, Vector3 endPos, int type, float time);
  static void doDisplayMove(const Ref<SceneNode>& numObj, Vector3 startPos, CharacterDamageType hpType);
  static void numberMoveEnd(const Ref<SceneNode>& obj);

  // The same for a hint, by its `BuffHintType`.
  static void doBuffMove(const Ref<SceneNode>& display, Vector3 startPos, Vector3 endPos, int type);
  static void buffMoveEnd(const Ref<SceneNode>& obj);

  // The item's icon flies to the bag when its turn has come.
  void addFlyIconList(int itemId);
  static void playIconFlyEffect(int itemId);

 private:
  static void Rise(const Ref<SceneNode>& display, Vector3 to, float time);
  void PlayNumberAsset(const Ref<SceneNode>& display);
  static void DoDamage(const Ref<SceneNode>& numObj);
  static void DoDamageCrit(const Ref<SceneNode>& numObj);
  static void DoSelfDamage(const Ref<SceneNode>& numObj);
  static void DoCure(const Ref<SceneNode>& numObj);
  static void Toss(const Ref<SceneNode>& numObj, float height, float drift, float fallSeconds);
  static void Swell(const Ref<SceneNode>& numObj, Vector3 most, Vector3 rest);
  static void MakeOpaque(const Ref<SceneNode>& display);
  static void FadeOut(const Ref<SceneNode>& display, float delay, float seconds);
  static std::vector<Vector3> Arc(Vector3 from, Vector3 to, float height);
  void queueFlyIcon(int itemId);

  Ref<AnimatorController> hpNumber;
  OneByOne<int> flyIconList{[this](int itemId) { queueFlyIcon(itemId); }};
};

}  // namespace G
