#pragma once

#include "ui/Window.h"
#include "util/IdNumberVo.h"

namespace msg {
struct S2CExpShilianCurInfo;
}

namespace G {

class ItemCell;

class ExpTrialFinishedView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "Template/ExpTrial/ExpTrialFinishedView";

  Ref<Button> BtnOk;
  Ref<Image> ImgTitle1, ImgTitle2;  // won, lost
  Ref<Text> TxtNewLevel, TxtKillMonster, TxtRewardInfo;
  std::vector<Ref<SceneNode>> StarLevel;
  Ref<SceneNode> rewardList, rewardCell;

  void Fill(const msg::S2CExpShilianCurInfo& run, const std::vector<IdNumberVo>& rewards);

 protected:
  void Fields(Binder& b) override;
};

// The end of a run of the experience trial, with what its new stars have paid.
class ExpTrialFinishedMediator : public WindowMediator<ExpTrialFinishedView> {
 public:
  ExpTrialFinishedMediator();

 private:
  // One entry for each item, experience first; none without a new star.
  static std::vector<IdNumberVo> RewardsOf(const msg::S2CExpShilianCurInfo& run);
  static int WithBonuses(int exp);

  void Show();
  void Leave();
  void SceneLoading();
};

}  // namespace G
