#pragma once

#include "ui/Window.h"

namespace G {

class LevelIcon;

struct SystemView : BaseUIView {
  static constexpr char kTemplate[] = "Template/System/SystemView";
  static constexpr int kTiers = 3;

  Ref<Toggle> toggleViewSight, toggleHonrizal, toggleCamera, toggleBgm, toggleSoundEffect;
  Ref<Slider> sliderPeopleNum, sliderVolume, sliderSoundEffect;
  Ref<Text> txtPeopleNum, txtVolume, txtSoundEffect;

  std::vector<Ref<Toggle>> toggleQuality;  // by tier
  Ref<Button> btnPreview;                  // a layout may do without
  Ref<SceneNode> goModifyQuality;
  Ref<Button> btnSureModifyQuality, btnCancelModifyQuality, btnCloseModifyQuality;
  Ref<Text> TxtQuality, txtBtnCancelModifyQuality, txtDesModifyQuality;

  Ref<Text> txtRoleName, txtRoleID;
  Ref<LevelIcon> levelIcon;
  Ref<Image> imgCareer;
  Ref<Button> btnJump, btnBackLogin, btnChangeRole, btnModify, btnCopyId, btnCopyName;

  std::function<void()> Action_Update;

  void Fields(Binder& b) override;
  void Frame() override {
    if (Action_Update) Action_Update();
  }
};

// The first page of the settings: picture and sound, the role, and the ways out of the game.
class SystemMediator : public WindowMediator<SystemView> {
 public:
  SystemMediator();

  // A cursor through the tiers, for a preview.
  int quality = 0;
  void OnClickBtn_Preview();
  void OnClickBtn_Left() { quality = (quality + SystemView::kTiers - 1) % SystemView::kTiers; }
  void OnClickBtn_Right() { quality = (quality + 1) % SystemView::kTiers; }

 private:
  static constexpr int kFewestPeople = 5, kPeopleSteps = 25, kPercentSteps = 100;

  static int StepOf(float sliderValue, int steps);
  static void FreeStuckHero();

  void ShowView(const Ref<SceneNode>& page);
  void BindSwitches();
  void BindSliders();
  void BindQuality();
  void BindRole();
  void ShowSettings();
  void ShowAmounts();
  void ShowRole();
  void Renamed();

  void SetModifyQuality(int tier);
  void CountDownQuality();
  void CloseModifyQuality();
  void OnClickBtn_Sure_ModifyQuality();

  int quality_Modify = 0;  // the tier that waits for its confirmation
  float timer_Modify = 0;  // since when
};

}  // namespace G
