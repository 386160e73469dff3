#pragma once

namespace G {

class TeamPlatPanel {
 public:
  static void QuickTeamAction(int /*teamTargetID*/) {}
};

}  // namespace G
