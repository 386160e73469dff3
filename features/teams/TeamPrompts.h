#pragma once

#include "ui/dialogs/MessageBox.h"

namespace G {

// How the team model speaks to the player.
class TeamPrompts {
 public:
  static BoxSpec Question(const std::string& text, std::function<void()> yes);
  static void OnScreen(const std::string& name, int textId);  // a line that flies over the scene
  static void ShowFollowing(bool shown);
  // For a team, or members for the player's own. The panel stays away from dungeons and battles.
  static void ShowMatching(bool shown, bool forMembers = false);
};

}  // namespace G
