#pragma once

#include "hud/headbars/TopBossBar.h"

namespace G {

// The bar of a boss that comes when the boss is hit, and goes a while after the boss has.
class TopBossInfo : public TopBossBar {
 public:
  void ShowBossInfo(int uid);

 protected:
  void Frame() override;
};

}  // namespace G
