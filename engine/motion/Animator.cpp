/*
 * Keeps the time of the clips in each layer, and raises their events and hooks. Play and its kin
 * only store a request, the latest for a layer replacing the one before; Advance carries it out,
 * moves the clips and ends a fade. Events and hooks run in the middle of this and may call Advance
 * again. So each switch of clips raises the layer's count of changes, and the steps that raise
 * events compare it and stop when it has moved on.
 */
#include "engine/motion/Animator.h"

#include "engine/scene/Binder.h"
#include "engine/scene/Clock.h"
#include "engine/scene/FrameHooks.h"

namespace engine {

void Animator::Fields(Binder& b) {
  b.Field(controller, "controller");
  b.Field(speed, "speed");
  b.State(parameters_);
}

void Animator::Animate() { Advance(Clock::DeltaTime()); }

void Animator::Ask(int layer, NameHash state, std::optional<double> seconds, double fade) {
  const AnimatorState* found = Find(state);
  if (!found || layer >= kLayers) return;
  // A negative layer means the first, while one past the last was ignored above.
  Layer& asked = layers_[static_cast<std::size_t>(std::max(layer, 0))];
  asked.asked = {state, found, seconds.value_or(0)};
  asked.askedFade = std::max(fade, 0.0);
  asked.askedTime = seconds.has_value();
}
void Animator::Play(NameHash state, int layer, std::optional<float> time) {
  const AnimatorState* found = Find(state);
  // The time is a share of the length: 0.5 in a clip of 2 seconds starts it at 1 second.
  if (found) Ask(layer, state, time ? std::optional<double>(*time * found->length) : std::nullopt, 0);
}
void Animator::PlayAt(NameHash state, float seconds, int layer) { Ask(layer, state, seconds, 0); }
void Animator::CrossFade(NameHash state, float seconds, int layer, float time) {
  const AnimatorState* found = Find(state);
  // A start time is always passed, so fading to the state that plays already starts it again.
  if (found) Ask(layer, state, time * found->length, seconds);
}

const AnimatorState* Animator::Find(NameHash state) const {
  if (!scripts_.empty()) {
    // A script hides a state of the same name in the controller.
    const auto script = scripts_.find(state.value);
    if (script != scripts_.end()) return &script->second;
  }
  return controller ? controller->Find(state) : nullptr;
}

void Animator::Script(std::string_view state, AnimatorState script) {
  AnimatorController::Sort(script);
  scripts_[NameHash(state).value] = std::move(script);
  // The next use makes the hooks anew from the new script.
  hooks_.erase(NameHash(state).value);
}

// A new controller starts from its first state, unless another was asked for.
void Animator::Begin() {
  begun_ = controller;
  hooks_.clear();
  for (Layer& layer : layers_) {
    // The old clips go without a call to their hooks.
    layer.now = layer.next = {};
    ++layer.changes;
    // It was found in what was there when it was asked for, so it is looked up again; a name that
    // is gone now drops the request.
    if (layer.asked.state) layer.asked.state = Find(layer.asked.name);
  }
  if (!layers_[0].asked.state && controller) Ask(0, controller->First(), {}, 0);
}

void Animator::Advance(float seconds) {
  if (begun_ != controller) Begin();
  const double passed = static_cast<double>(seconds) * speed;
  for (Layer& layer : layers_) {
    if (layer.asked.state) Change(layer);
    // With 0 seconds a request is still carried out, but no time passes and no event is raised.
    if (!layer.now.state || passed <= 0) continue;
    const int changes = layer.changes;
    Move(layer, layer.now, passed);
    if (!layer.next.state || layer.changes != changes) continue;
    Move(layer, layer.next, passed);
    if (layer.changes != changes) continue;
    // The fade runs at the animator's speed: at speed 2 and 0.1 seconds a frame, a fade of 0.5
    // goes to 0.3, 0.1 and below 0, so it ends in the third frame.
    layer.fade -= passed;
    if (layer.fade > 0) continue;
    // The incoming clip takes its place before the hooks of the old one run, so that they find the
    // layer complete.
    const Clip left = std::exchange(layer.now, std::exchange(layer.next, {}));
    ++layer.changes;
    Leave(left);
  }
}

void Animator::Change(Layer& layer) {
  const Clip asked = std::exchange(layer.asked, {});
  if (!layer.askedTime && !layer.next.state && layer.now.state == asked.state && layer.now.name == asked.name) return;
  ++layer.changes;
  // A clip still fading in gives way to the new request and is left, while the current one plays
  // on beneath the new fade.
  const Clip faded = std::exchange(layer.next, {});
  if (layer.askedFade > 0 && layer.now.state) {
    layer.next = asked;
    layer.fade = layer.askedFade;
  } else {
    Leave(std::exchange(layer.now, asked));
  }
  Leave(faded);
  Enter(asked);
}

// Raises the events on the way, each as often as a loop passes it.
void Animator::Move(Layer& layer, Clip& clip, double seconds) {
  // The end is not included, so an event right on it is raised once, by the next step. In a loop
  // of 2 seconds with an event at 0.5, a step from 1.8 to 2.7 starts its rounds at 0 and 2 and
  // raises it at 2.5.
  const double from = clip.seconds, to = clip.seconds += seconds;
  const AnimatorState& state = *clip.state;
  if (state.events.empty()) return;
  const NameHash name = clip.name;
  const int changes = layer.changes;
  const double round = state.loop && state.length > 0.001f ? state.length : 0;  // a file may say anything
  for (double start = round > 0 ? std::floor(from / round) * round : 0; start < to; start += round) {
    for (std::size_t i = 0; i < state.events.size(); ++i) {
      const double at = start + state.events[i].time;
      if (at < from || at >= to) continue;
      // A copy, as it is given the state's name and its handler may replace the state through
      // Script.
      ClipEvent event = state.events[i];
      event.state = name.value;
      event.Raise(Node());
      if (layer.changes != changes) return;  // it asked for another state and evaluated at once
    }
    if (round == 0) return;
  }
}

// A copy, since a hook may change the controller.
Animator::Hooks Animator::HooksOf(const Clip& clip) {
  // Made at the first use of a name and then kept, so that Entered and Left reach the same
  // objects.
  const auto [at, fresh] = hooks_.try_emplace(clip.name.value);
  if (fresh) {
    for (const Json& record : clip.state->hooks) {
      FrameHooks::Run(*this, "state hook", [&] { at->second.push_back(StateHook::Make(record)); });
    }
  }
  return at->second;
}
void Animator::Enter(const Clip& clip) {
  if (!clip.state || clip.state->hooks.empty()) return;
  for (const auto& hook : HooksOf(clip)) FrameHooks::Run(*this, "state hook", [&] { hook->Entered(*this); });
}
void Animator::Leave(const Clip& clip) {
  if (!clip.state || clip.state->hooks.empty()) return;
  for (const auto& hook : HooksOf(clip)) FrameHooks::Run(*this, "state hook", [&] { hook->Left(*this); });
}

AnimatorStateInfo Animator::Info(const Clip& clip) {
  const float length = clip.state->length;
  // Time isn't wrapped: 5 seconds in a loop of 2 give 2.5. A clip without length counts as played
  // to its end.
  return {clip.name, length > 0 ? static_cast<float>(clip.seconds / length) : 1, length, clip.state->loop};
}
AnimatorStateInfo Animator::State(int layer) const {
  // Unlike a request, a layer past the last throws here.
  const Clip& clip = layers_.at(static_cast<std::size_t>(std::max(layer, 0))).now;
  return clip.state ? Info(clip) : AnimatorStateInfo();
}
std::optional<AnimatorStateInfo> Animator::Next(int layer) const {
  const Clip& clip = layers_.at(static_cast<std::size_t>(std::max(layer, 0))).next;
  return clip.state ? std::optional(Info(clip)) : std::nullopt;
}

// A name that was never set reads as 0, and so as false.
double Animator::Value(NameHash name) const {
  for (const Parameter& parameter : parameters_) {
    if (parameter.name == name) return parameter.value;
  }
  return 0;
}
void Animator::SetValue(NameHash name, double value) {
  for (Parameter& parameter : parameters_) {
    if (parameter.name == name) {
      parameter.value = value;
      return;
    }
  }
  parameters_.push_back({name, value});
}

}  // namespace engine
