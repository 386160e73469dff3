#pragma once

#include "features/dungeons/ExpTrialProxy.h"
#include "ui/BaseUIView.h"

namespace G {

class ExtendImage;
class ItemCell;

// The player's floor of the experience trial: what each of its stars takes and pays, and what the next floor asks.
class ExpTrialView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "Template/ExpTrial/ExpTrialView";

  Ref<Button> CloseBtn, BtnReset, BtnChallenge;
  Ref<Text> TxtInfoTip, TxtHaveExpCurr, TxtHaveExpNext, TxtDayMaxKills, txtReset, txtVip;
  Ref<Image> BarKillsValue;
  Ref<ExtendImage> imgVip;
  Ref<ItemCell> cellExpCurr, cellExpNext;
  Ref<SceneNode> effectRoot0, effectRoot1, effectRoot2;
  std::vector<Ref<Image>> NumberLevel;
  // One for each star.
  std::vector<Ref<SceneNode>> StarLevel, rewardGrids, rewardGrounds;
  std::vector<Ref<Text>> txtPowers, txtKills;
  int floor = 0;  // on show

  void Fill(const ExpTrialProxy& trial);
  void Refresh(const msg::S2CExpShilianCurInfo& info);  // only what a run or a reset changes

 protected:
  void Fields(Binder& b) override;

 private:
  static int TotalExp(const ExpChallengePo& floor);
  static float KillShare(int kills, int needed);

  void ShowProgress(const msg::S2CExpShilianCurInfo& info);
  void ShowNumber(int floor);
  void ShowFloor(const ExpChallengePo& floor);
  void showStarRward(int index, const ExpTrialProxy::Star& star);
  void ShowNextFloor(Row<ExpChallengePo> next);
  void PlayEffects();
  void ShowVip();
};

}  // namespace G
