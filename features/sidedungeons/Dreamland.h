#pragma once

namespace G {

class DreamlandProxy;

// One of the three dreamlands: a series of levels with visits of its own.
struct Dreamland {
  static const Dreamland kWeapons, kGems, kItems;

  int series;  // from 1
  int activity;
  int nameId, titleId;
  int keeper;  // the NPC that leads in without a dialog
  int DreamlandProxy::*visits;

  // The one with that series, activity or keeper: `With(&Dreamland::keeper, id)`. None when there is none.
  static const Dreamland* With(int Dreamland::*field, int value);

  int VisitsLeft() const;
  void QueryVisits() const;
  void Enter() const;  // or tells the level that it takes
};

}  // namespace G
