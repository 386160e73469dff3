#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/assets/Asset.h"
#include "engine/motion/ClipEvent.h"

namespace engine {

class Animator;

// A state or parameter by its name or by the number that stands for it. Literals are worked out by the compiler.
struct NameHash {
  int value = 0;

  constexpr NameHash() = default;
  constexpr NameHash(std::string_view name) {
    std::uint32_t hash = 2166136261u;
    for (const char letter : name) hash = (hash ^ static_cast<unsigned char>(letter)) * 16777619u;
    value = static_cast<int>(hash);
  }
  constexpr NameHash(const char* name) : NameHash(std::string_view(name)) {}
  NameHash(const std::string& name) : NameHash(std::string_view(name)) {}
  constexpr explicit NameHash(int value) : value(value) {}

  friend constexpr bool operator==(NameHash, NameHash) = default;
};

// Rides on a state of an animator and hears when it is entered and left. Its fields come from the asset.
class StateHook {
 public:
  virtual ~StateHook() = default;
  virtual void Fields(JsonFields&) {}
  virtual void Entered(Animator&) {}
  virtual void Left(Animator&) {}

  template <class T>
  static void Register(std::string_view name) {
    Makers()[std::string(name)] = [] { return std::unique_ptr<StateHook>(new T); };
  }
  static std::unique_ptr<StateHook> Make(const Json& record);  // raises for an unknown class

 private:
  using Maker = std::unique_ptr<StateHook> (*)();
  static std::unordered_map<std::string, Maker>& Makers();
};

struct AnimatorState {
  float length = 1;
  bool loop = false;
  std::vector<ClipEvent> events = {};
  std::vector<Json> hooks = {};  // {"class": …, and its fields}

  void Fields(JsonFields& f) {
    f("length", length);
    f("loop", loop);
    f("events", events);
    f("hooks", hooks);
  }
};

// The states of a kind of model. The first one is where an animator begins.
class AnimatorController : public Asset {
 public:
  bool everyState = false;  // made up: any state is there

  static Ref<Object> Read(const Json& record);
  static Ref<Object> Invent();

  void Add(std::string_view name, AnimatorState state);
  static void Sort(AnimatorState& state);  // its events by time
  const AnimatorState* Find(NameHash name) const;
  NameHash First() const { return first_; }

 private:
  std::unordered_map<int, AnimatorState> states_;
  NameHash first_;
};

// The same states with the clips of one character.
class AnimatorOverrideController : public AnimatorController {};

}  // namespace engine
