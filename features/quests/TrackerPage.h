#pragma once

namespace G {

// The pages of the tracker on the main screen, as notifications name them.
struct TrackerPage {
  static constexpr int kQuests = 0, kTeam = 1;
};

}  // namespace G
