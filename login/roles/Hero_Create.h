#pragma once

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

}  // namespace G
