#pragma once

#include "framework/Note.h"
#include "util/Names.h"

namespace G {

// The strips of the main screen. Each has a layout file in `content/resources/UI/MainUI/`, which says where its buttons
// stand and what they look like.
enum class EntryStrip {
  Screen,      // "Template/Main/MainView" itself, with what other files put into it: single buttons all around
  Activities,  // "ActivityEntry": two rows in the upper right corner
  Tips,        // "ActivityTips": beside the activities that have begun
  Growth,      // "GrowthEntry": in turns with the skills
};

// A button of the main screen. Its feature tells of it in its `Register` function, so that the strip needn't know.
struct MainEntry {
  EntryStrip strip;
  std::string_view button;           // its path in the layout file
  std::function<void()> press = {};  // see `Sends`; without it the strip has its own
  std::string_view sound = {};       // of a press; empty: the usual click
  // It shows while its feature is open and the test holds. With neither, the layout file has the say.
  int feature = 0;
  std::function<bool()> shows = {};
  // Its dot follows a point of the tree, or a test of its own.
  int dot = 0;
  std::function<bool()> lit = {};
  std::function<bool()> glows = {};

  bool HasRule() const { return feature != 0 || shows; }
  bool IsDue() const;
  bool IsLit() const;
};

// For the tests of entries. Whether the role has the level from which a feature is announced.
bool IsNear(int feature);
// A scene may hide each of these groups of buttons.
enum class SceneGroup { Switch = 1, Rewards = 2, Trails = 3, Stronger = 4, Chat = 5, Offers = 7, Quests = 8 };
bool SceneShows(SceneGroup group);
bool HasChatBar();
// Whether the scene has room for entries: away from the open world, only beside the growth entries.
bool ShowsEntries();

void AddEntry(MainEntry entry);
const std::vector<MainEntry>& EntriesOf(EntryStrip strip);

// A press that sends a notification.
auto Sends(const auto& notification, auto... body) {
  return [=] { NoteSender::SendNotification(notification, body...); };
}

}  // namespace G
