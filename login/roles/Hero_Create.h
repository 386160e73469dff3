#pragma once

#include "engine/motion/AnimatorController.h"
#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

// On the model of a career that shows off: plays the effects that its animation asks for.
class Hero_Create : public Component {
 public:
  void InitList(int clan);
  void PlayEffect(int index);

 private:
  std::vector<int> List_Effect;
};

// On a show-off state of a role-creation model: plays the effect of that number.
class StateEvent : public StateHook {
 public:
  void Fields(JsonFields& f) override { f("index", index); }
  void Entered(Animator& animator) override;

 private:
  int index = 0;
  Ref<Hero_Create> mHero;
};

}  // namespace G
