#pragma once

#include "features/bosses/trial/BossPageMediator.h"

namespace G {

struct BossTrialTeQuanView : BossPageView {
  static constexpr char kTemplate[] = "UI/BossTrial/BossTrialTeQuan";

  BossGroupToggles tiers;
  Ref<Text> fightNum, noVipText, costNum;
  Ref<SceneNode> noLvClick, noVipClick, noTimesClick, costClick, canClick;  // the faces of the fight button

  void Fields(Binder& b) override;
};

// The page of the bosses that are kept for VIPs, a tier at a time.
class BossTrialTeQuanMediator : public BossPageOf<BossTrialTeQuanView> {
 public:
  BossTrialTeQuanMediator();

 private:
  void ShowView() override;
  void ShowBossByType(int tier);
  void SetInfo(int index) override;
  void RefreshFightTime() const;
  void OnClickFightBtn() override;

  int curVip = 0;
};

}  // namespace G
