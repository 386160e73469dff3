#pragma once

#include <array>
#include <optional>

#include "engine/core/Math.h"
#include "engine/motion/AnimatorController.h"
#include "engine/scene/Component.h"

namespace engine {

// What plays in a layer of an animator.
struct AnimatorStateInfo {
  NameHash name;
  float time = 0;  // in lengths of the clip, so it goes past 1
  float length = 0;
  bool loop = false;
};

// Plays the states of a controller: their time, their events and their hooks. A change asked for shows at the next
// evaluation, in the frame or by Advance(0). Without a controller all is ignored.
class Animator : public Component {
 public:
  Ref<AnimatorController> controller;
  float speed = 1;
  // Only stored.
  bool alwaysAnimate = false;  // off screen too
  struct {
    Vector3 position;
    float weight = 0, body = 0, head = 1, eyes = 0, clamp = 0.5f;
  } lookAt;

  // Without a time, a state that plays already goes on.
  void Play(NameHash state, int layer = 0, std::optional<float> time = {});
  void PlayAt(NameHash state, float seconds, int layer = 0);
  void CrossFade(NameHash state, float seconds, int layer = 0, float time = 0);
  void Advance(float seconds);

  AnimatorStateInfo State(int layer = 0) const;
  std::optional<AnimatorStateInfo> Next(int layer = 0) const;  // during a cross-fade

  // They change no state by themselves.
  int Int(NameHash name) const { return static_cast<int>(Value(name)); }
  float Float(NameHash name) const { return static_cast<float>(Value(name)); }
  bool Bool(NameHash name) const { return Value(name) != 0; }
  void SetInt(NameHash name, int value) { SetValue(name, value); }
  void SetFloat(NameHash name, float value) { SetValue(name, value); }
  void SetBool(NameHash name, bool value) { SetValue(name, value); }
  void SetTrigger(NameHash name) { SetValue(name, 1); }
  void ResetTrigger(NameHash name) { SetValue(name, 0); }

  // Adds or replaces a state of this animator alone.
  void Script(std::string_view state, AnimatorState script);

 protected:
  void Fields(Binder& b) override;
  void Animate() override;

 private:
  static constexpr int kLayers = 4;
  struct Clip {
    NameHash name;
    const AnimatorState* state = nullptr;
    double seconds = 0;
  };
  struct Layer {
    Clip now, next;
    double fade = 0;  // what is left of it
    Clip asked;
    double askedFade = 0;
    bool askedTime = false;
    int changes = 0;
  };
  using Hooks = std::vector<std::shared_ptr<StateHook>>;
  struct Parameter {
    NameHash name;
    double value;
  };

  void Ask(int layer, NameHash state, std::optional<double> seconds, double fade);
  const AnimatorState* Find(NameHash state) const;
  void Begin();
  void Change(Layer& layer);
  void Move(Layer& layer, Clip& clip, double seconds);
  void Enter(const Clip& clip);
  void Leave(const Clip& clip);
  Hooks HooksOf(const Clip& clip);
  static AnimatorStateInfo Info(const Clip& clip);
  double Value(NameHash name) const;
  void SetValue(NameHash name, double value);

  std::array<Layer, kLayers> layers_;
  Ref<AnimatorController> begun_;
  std::vector<Parameter> parameters_;
  std::unordered_map<int, AnimatorState> scripts_;
  std::unordered_map<int, Hooks> hooks_;
};

}  // namespace engine
