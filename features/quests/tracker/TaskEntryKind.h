#pragma once

#include "resource/pools/ObjectPoolCacheable.h"

namespace G {

class ITriggerTask;

// How the tracker shows the quests of one family, and what a click on them does.
struct TaskEntryKind {
  using Quest = Ptr<ITriggerTask>;
  enum Trait {
    kMarker = 1,    // shows while the quest runs by itself
    kFlyShoes = 2,  // has the button
    kScolds = 4,    // a click within the pause gets a tip
    kFixed = 8,     // keeps the size of its template
  };

  static const TaskEntryKind& Of(CacheVars key);  // raises for a key of another list
  bool Has(Trait trait) const { return traits & trait; }

  CacheVars key;
  std::string (*name)(const Quest& quest);
  std::string (*description)(const Quest& quest);
  void (*click)(const Quest& quest);
  float pause;  // seconds after a click in which no other counts
  int traits;
};

}  // namespace G
