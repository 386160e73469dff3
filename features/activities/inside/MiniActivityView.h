#pragma once

#include "ui/BaseUIView.h"

namespace G {

class BossRevivalTip;
class DefendFBNewView;
class DefendFBView;
class DragonTowerInfo;
class ExpTrialInfo;
class ExtendImage;
class GameCD;
class NineTowersInfo;
struct MsgArgs;

// Lies over the main screen, comes and goes with it, and holds the panels of the activity that the player is in.
class MiniActivityView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "Template/MiniActivity/MiniActivityView";
  Ref<G::DefendFBView> DefendFBView;
  Ref<DefendFBNewView> defendFBNewView;
  Ref<ExpTrialInfo> expTrialInfo;
  Ref<NineTowersInfo> nineTowersInfo;
  Ref<DragonTowerInfo> dragonTowerInfo;
  Ref<G::BossRevivalTip> BossRevivalTip;

  Ref<Button> btnExam, btnParkour;
  Ref<Text> txtExamName, txtExamDes, txtExamCond;
  Ref<Text> txtParkourName, txtParkourDes, txtParkourCond, txtParkourTip;  // like their button, each may be none

  Ref<SceneNode> tranArena, shareTimerShow;
  Ref<Text> txtArena;

  // The experience trial's inspiring: its button, and the dialog that asks.
  Ref<Button> btnInspire;
  Ref<Image> imgInspireItem;
  Ref<Text> txtInspirePrice, txtInspiresLeft, txtInspireBonus;
  Ref<SceneNode> panelInspire;
  Ref<Button> btnCloseInspire, btnCancelInspire, btnConfirmInspire;
  Ref<ExtendImage> imgInspireIcon;
  Ref<Text> txtTotalPercentInspire, txtInspireCount;

  void SwitchMenuButton(bool active) const;  // buttons give way to the growth entries
  void StartShareTime(int sec);              // counts down to an arena fight
  void SetShareTime(int sec);
  void ShowParkourItem(bool value, const std::string& name = {}, int time = 0);
  void showExamItem(bool value, const std::string& name = {}, const std::string& time = {}) const;
  void CountTimer();  // anew, after each change of the examination

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Enabled() override { CountTimer(); }
  void Frame() override;
  void Destroyed() override {
    BaseUIView::Destroyed();
    systemOpenSeq.Kill();
  }

 private:
  static bool IsArenaFight();

  void BindEntries(Binder& b);
  void BindInspire(Binder& b);
  void OnMainScreenChanged(const Any&, const Ptr<MsgArgs>& shown);
  void UpdateArena() const;
  void UpdateDragonTower() const;
  void OnCountdownTick(GameCD& countdown);
  void OnCountdownEnd(GameCD&);
  void ShowParkourTime() const;
  void UpdateParkourTime();
  Routine CountTime();

  std::array<Ref<SceneNode>, 4> countdownPictures;  // for one second left, two, and so on
  engine::Tween systemOpenSeq;                      // their pop
  int curParkourTime = 0;
  RoutineHandle examClock_;
};

}  // namespace G
