#pragma once

#include "ui/CanvasLayerOption.h"
#include "util/Singleton.h"

namespace G {

// How an effect is placed under its parent and played.
struct EffectSpec {
  Vector3 pos, rotation, scale = Vector3::One;
  bool isClearEffect = false;  // destroyed after its duration; else it stays for the next play
  CanvasLayerOption layerOption = CanvasLayerOption::Game;
  int order = 1;  // within the layer
  float speed = 1;
  Ref<SceneNode> mask;  // a window's rectangle that clips it, or none
  // After the duration. Windows wait for it, so it also comes when the effect is missing or was destroyed, as long as
  // the parent is there.
  std::function<void()> callback;
};

// Plays the effects of windows, characters and scenes. The camera of the windows carries it.
class EffectController : public Component, public Placed<EffectController> {
 public:
  using Action = std::function<void()>;
  static constexpr char EffectPathFolderUI[] = "ui", EffectPathFolderOther[] = "other";

  void playEffect(const Ref<SceneNode>& effect, bool isClearEffect, float speed, Action callback = {});
  // A parent holds one effect: its first child is replayed as it stands, whatever file is asked for.
  void playEffect(std::string_view folderPath, std::string_view fileName, const Ref<SceneNode>& parent,
                  EffectSpec spec = {});
  // Each call loads a new one. Resource 0 is none.
  void playRoleEffect(int resId, const Ref<SceneNode>& parent, bool isClearEffect, float speed = 1, float posY = 0);
  static void playRoleEffect1(int resId, const Ref<SceneNode>& parent, float posY = 0);  // runs by its own settings
  void playSceneEffect(int resId, Vector3 pos, Vector3 rot, bool isClearEffect, float speed = 1);
  // The glint on the frame of an item's slot. Low qualities have none, and no callback.
  void playItemQualityEffect(int quality, const Ref<SceneNode>& qualityImage, CanvasLayerOption layer,
                             const Ref<SceneNode>& mask, int order, Action callBack = {});

  // Without a pool the effect stays as it is.
  void stopEffect(const Ref<SceneNode>& effect, float time, Action callback = {});
  static void stopEffectNow(const Ref<SceneNode>& effect);
  // Clips the effects below the parent to a rectangle of a window.
  void setParticleMask(const Ref<SceneNode>& parent, const Ref<SceneNode>& transform) const;

  // From then on, stopped effects are parked out of sight.
  void initObjectPool();
  Ref<SceneNode> getEffectByObjectPool(int resId);  // none when there is none of that resource

  void delayToInvokeDo(Action action, float delaySeconds) { After(RefTo(this), delaySeconds, std::move(action)); }

 private:
  struct Pool {
    std::size_t size;
    std::vector<Ref<SceneNode>> parked;
  };

  void Arrive(const Ref<SceneNode>& effect, const Ref<SceneNode>& parent, const EffectSpec& spec);
  static void LoadUnder(int resId, const Ref<SceneNode>& parent, float posY,
                        std::function<void(const Ref<SceneNode>&)> placed);
  static float Duration(const SceneNode& effect, float speed);
  void Park(const Ref<SceneNode>& effect);

  std::optional<Pool> _objectPool;
};

}  // namespace G
