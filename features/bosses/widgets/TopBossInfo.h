#pragma once

#include "hud/headbars/TopBossBar.h"

namespace G {

// The bar of a boss that comes when the boss is hit, and goes a while after the boss has.
class TopBossInfo : public TopBossBar {
 public:
  Ref<Button> btnInspire, btnNextLevel;  // not in every layout

  void ShowBossInfo(int uid);
  void SwitchMenuButton(bool active);
  static void OnClickInspireBtn();
  static void OnClickNextLevelBtn();

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Enabled() override { showBossInfo = false; }
  void Frame() override;

 private:
  bool showBossInfo = false;
};

}  // namespace G
