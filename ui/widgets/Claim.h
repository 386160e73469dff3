#pragma once

#include "util/Names.h"

namespace G {

enum class Claim { NotYet, Ready, Taken };

// What shows the state of a reward. Any part may be none.
struct ClaimParts {
  Ref<Button> button;   // grey until the reward is ready, but it still takes clicks
  Ref<SceneNode> mark;  // once it is taken, in place of the button
  Ref<SceneNode> dot;   // while it is ready
  bool keepsButton = false;
};

void ShowClaim(Claim state, const ClaimParts& parts);
// Disabled it is grey, and a handler of `ClickEnabled` doesn't run.
void EnableButton(const Ref<Button>& button, bool enabled);

}  // namespace G
