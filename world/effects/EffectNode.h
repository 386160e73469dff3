#pragma once

#include "util/Names.h"

namespace engine {
struct Trail;
}

namespace G {

class IOwnedEffect;

// One effect of the battle's pool. It follows its owner and goes back by itself when its life is over; then it waits,
// switched off, for the next request of its path.
class EffectNode : public Component {
 public:
  using Action = std::function<void()>;

  std::string path;
  std::string endPath;  // played when this one closes
  Ref<IOwnedEffect> owner;
  float life = 0;          // seconds
  Vector3 localPosition;   // in the owner's space
  bool followRot = false;  // even when the owner doesn't ask for it
  bool active = false;     // hidden, and to be shown again: nobody else takes it meanwhile

  // Loads the effect unless it is there, then opens it. ownedTime is the life of one that has no length of its own.
  void Play(float ownedTime, Action callBack);
  // Places it at the owner and takes over the owner's speed, as soon as the effect is loaded.
  void Open(float scale = 1);
  void Close();
  void Hide(bool hide);
  void DelayClear(Action callBack);

 protected:
  void Frame() override;

 private:
  enum class Load { None, Running, Done };
  struct Emitter {
    Ref<Particles> particles;
    Ref<Renderer> renderer;
    float size, lengthScale, velocityScale;  // at scale 1
  };

  void Loaded(const Ref<Object>& asset);
  void Collect(const SceneNode& effect);
  void RememberStates(const Ref<SceneNode>& node);
  void SetScale(float scale);
  void SetAnimationSpeed(float speed);
  void SetSounds();
  void TakeGivenPlace();

  Load load_ = Load::None;
  float scale_ = 1;      // as last asked for
  float ownedTime_ = 0;  // as last asked for
  Action callBack_;      // of the last request, until the effect is loaded
  float length_ = 0;     // of the effect itself
  std::vector<Emitter> ps;
  std::vector<Ref<Animator>> animators;
  std::vector<Ref<ClipPlayer>> animations;
  std::vector<Ref<Trail>> trails;
  std::vector<std::pair<Ref<AudioSource>, float>> sounds;           // with their volumes
  std::vector<std::pair<Ref<SceneNode>, bool>> animChildOrigState;  // the last animator switches these on and off
  RoutineHandle delayTimer;
};

}  // namespace G
