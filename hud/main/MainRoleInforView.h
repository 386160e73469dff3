#pragma once

#include "hud/notices/PhoneInforProxy.h"
#include "ui/BaseUIView.h"

namespace G {

class BuffView;
class CommonProgressBar;
class ExtendImage;
class LevelIcon;

// The top left block of the main screen: who the player is, what they own, and how the line fares.
// What changes without a notification it looks up by itself.
class MainRoleInforView : public BaseUIView {
 public:
  Ref<Image> imgAvatar;
  Ref<ExtendImage> EImgHeadBG, imgPet;
  Ref<Button> btnRoleHead, btnVip, gmBtn, btnAddGold, btnPet;
  Ref<Button> btnMode, btnPKAll, btnPKPeace, btnPKGuild, btnPKTeam, btnClosePKMode;
  Ref<SceneNode> all, peace, guild, team;  // the badges of the modes
  Ref<SceneNode> numRoot, goMaxLevel, chooseBG;
  Ref<Text> txtGold, txtCoin, txtPing, txtSignal, txtBattery, txtHP, txtVip;
  Ref<LevelIcon> iconLevel;
  Ref<BuffView> buffView;
  Ref<CommonProgressBar> hpBar;

  void ShowHeroHp();  // stays as it is without a hero
  void ShowPKMode(int type);
  void ShowPKModeBtn(bool value);
  bool IsPKModeActicve() const;
  void SwitchMenuButton(bool active);

  // Of the device. What it doesn't tell isn't shown.
  void ShowSignal(PhoneInforProxy::Signal signal) const;
  void ShowBattery(int percent) const;

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Frame() override;

 private:
  static constexpr int kRefreshFrames = 15;
  static constexpr char kFine[] = "66E50FFF", kFair[] = "E5C40FFF", kPoor[] = "E50F0FFF";  // how a line fares

  void ShowVip();
  void ShowPing();

  int lastVip = -1;
};

}  // namespace G
