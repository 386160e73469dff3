#pragma once

#include "ui/dialogs/MessageBox.h"

namespace G {

// How the team model speaks to the player.
class TeamPrompts {
 public:
  enum class Seeking { Team = 3, Members };  // as the matching panel knows them

  static BoxSpec Question(const std::string& text, std::function<void()> yes);
  static void OnScreen(const std::string& name, int textId);  // a line that flies over the scene
  static void ShowFollowing(bool shown);
  static void ShowMatching(bool shown, Seeking what = Seeking::Team);  // the panel stays away from dungeons and battles
};

}  // namespace G
