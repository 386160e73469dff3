#pragma once

#include "ui/widgets/ExScriptlet.h"

namespace msg {
struct S2CBossCD;
}

namespace G {

class ExtendImage;

// Counts down to a boss's revival on the main screen. Its owner activates it.
class BossRevivalTip : public ExScriptlet {
 public:
  static constexpr char kTemplate[] = "UI/BossTrial/BossRevivalTip";

  Ref<Text> TxtName, TxtLv, TxtCDTip;
  Ref<Button> BtnClose, BtnTipSetting, BtnFight;
  Ref<ExtendImage> ImgBoss;

  void showViewInfo(const msg::S2CBossCD& report);
  void closeTip();
  void UpdatePerSecond() override;

 protected:
  void Fields(Binder& b) override;

 private:
  static constexpr int cdId = 9909;

  void ShowTime(int seconds) const;
};

}  // namespace G
