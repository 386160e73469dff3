#pragma once

#include "engine/core/Any.h"
#include "util/Names.h"

namespace G {

// What the buttons on the main screen share.

inline constexpr int kEntryPollFrames = 15;

struct EntryClick {
  Ref<Button> button;
  std::string_view sound;
  std::function<void()> act;
};

// A button that is on the move ignores its clicks.
void BindEntryClicks(std::initializer_list<EntryClick> clicks);
auto Sends(const auto& notification, auto... body) {
  return [=] { NoteSender::SendNotification(notification, body...); };
}

// Switches the holder of a button's glow, and plays the glow anew.
void ShowGlow(const Ref<SceneNode>& effectRoot, bool on = true, std::string_view name = "Q_MainIcon_01",
              float scale = 1);

// Whether the scene has room for entries: away from the open world, only beside the growth entries.
bool ShowsEntries();

// Whether any feature has reported a change since the count `seen`, which it brings up to date.
bool FeaturesChanged(int& seen);

}  // namespace G
