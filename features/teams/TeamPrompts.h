#pragma once

#include "ui/dialogs/MessageBox.h"

namespace G {

enum class MatchingKind;

// How the team model speaks to the player.
class TeamPrompts {
 public:
  static BoxSpec Question(const std::string& text, std::function<void()> yes);
  static void OnScreen(const std::string& name, int textId);  // a line that flies over the scene
  static void ShowFollowing(bool shown);
  // The panel of the search for a team, or for members. It stays away from dungeons and battles, and leaves that of a
  // battle's queue alone.
  static void ShowMatching(MatchingKind kind);
  static void HideMatching();
};

}  // namespace G
