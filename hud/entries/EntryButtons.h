#pragma once

#include "hud/entries/MainEntry.h"

namespace G {

// What the strips of the main screen share. `root` is the node of the strip's template.

inline constexpr int kEntryPollFrames = 15;

// In the strips whose buttons slide, one that is on the move ignores its clicks.
void ClickAtRest(const Ref<Button>& button, std::string_view sound, std::function<void()> act);
// Gives the buttons what their features have told of them: press, sound and dot. `first` comes before each press.
void BindEntries(EntryStrip strip, const SceneNode& root, const std::function<void()>& first = {});
// Shows the buttons that are due, and hides the others.
void ShowEntries(EntryStrip strip, const SceneNode& root);
// Shows the dots and glows that have tests of their own.
void ShowEntrySigns(EntryStrip strip, const SceneNode& root);

// Switches the holder of a button's glow. One that is on goes on.
void ShowGlow(const Ref<SceneNode>& effectRoot, bool on = true, std::string_view name = "Q_MainIcon_01",
              float scale = 1);

// Which of a strip's buttons are due, in the order of their features.
std::vector<int> DueEntries(EntryStrip strip);
// What buttons have been laid out by.
class EntriesSeen {
 public:
  // Whether they are to be laid out anew: a feature has reported a change, or what decides on them has changed.
  bool Changed(std::vector<int> conditions);

 private:
  int changes_ = 0;
  std::vector<int> conditions_;
};

}  // namespace G
