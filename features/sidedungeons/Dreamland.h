#pragma once

namespace G {

// One of the three dreamlands, as the NPCs at their entrances know it.
struct Dreamland {
  static const Dreamland kWeapons, kGems, kItems;

  int kind;  // for its window
  int activity;
  int nameId;
  int keeper;  // the NPC that leads in without a dialog

  void QueryPoints() const;
  void Enter() const;  // or tells the level that it takes
};

}  // namespace G
