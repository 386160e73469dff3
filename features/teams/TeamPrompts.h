#pragma once

#include "ui/dialogs/MessageBox.h"

namespace G {

// How the team model speaks to the player.
class TeamPrompts {
 public:
  static std::string Text(int id);
  static BoxSpec Question(const std::string& text, std::function<void()> yes);
  static void OnScreen(const std::string& name, int textId);  // a line that flies over the scene
  static void ShowFollowing(bool shown);
  static void ShowMatching(bool shown);  // the panel stays away from dungeons and battles
};

}  // namespace G
