#pragma once

#include <compare>

#include "world/actions/ActionID.h"

namespace G {

// One skill, as one action of one kind of fighter delivers it.
struct SkillKey {
  int attackId = 0;  // the skill
  int cfgId = -1;    // of the action configuration
  ActionID actId = ActionID::max;

  friend auto operator<=>(const SkillKey&, const SkillKey&) = default;
};

}  // namespace G
