#pragma once

#include "hud/headbars/TopBossBar.h"

namespace G {

// The bar of a boss that comes when the boss is hit, and goes a while after the boss has. The main screen's menu lies
// over its place.
class TopBossInfo : public TopBossBar {
 public:
  Ref<Monster> ShowBossInfo(int uid);  // none when the boss is out of sight
  void SwitchMenuButton(bool active);  // false: the menu is open
  bool HasBoss() const;

 protected:
  void Frame() override;
};

}  // namespace G
