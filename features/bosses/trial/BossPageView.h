#pragma once

#include "features/bosses/MartialArtBossVo.h"
#include "ui/BaseUIView.h"
#include "util/Cell.h"
#include "util/RateGate.h"

namespace engine {
class ToggleGroup;
}

namespace G {

class DynamicInfinityListRenderer;
class RoleShowModelView;

// What all pages of the boss trial have: the list, a boss's drops and model, the rules and a fight button.
class BossPageView : public BaseUIView {
 public:
  Ref<DynamicInfinityListRenderer> list;
  Ref<SceneNode> vipProDropContent, vipSureDropContent, awardPanel, preView, rulePanle;
  Ref<Toggle> togAward;
  Ref<Text> txtBoss;
  Ref<Button> rewardRuleBtn, ruleCloseBtn;
  Ref<RoleShowModelView> roleShowModel;
  Ref<SceneNode> fightBtn;  // bound by the page

  virtual void ShowBoss(const MartialArtBossPo& boss);

  static std::string LevelTip(int level, std::string_view beforeLastWord);
  static void ShowCount(const Ref<Text>& label, int have, int of, int enough = 1);

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  virtual void OnClickAward(bool on);
  void ShowDropsAndModel(const MartialArtBossPo& boss, Cell possibleDrops) const;
  // The panel starts hidden.
  static void BindPanel(const Ref<SceneNode>& panel, const Ref<Button>& open, const std::vector<Ref<Button>>& close);
};

// A page that also tells whether its boss is up, and offers reminders.
class LiveBossView : public BossPageView {
 public:
  Ref<SceneNode> inFight, inCd;
  Ref<Text> hitFirstName1, hitFirstName2;  // while it is down, and up
  Ref<Image> hpFill;
  Ref<Text> hpNum, tips2;
  Ref<Button> revivalBtn;

  virtual void ShowHPCd(const Ptr<MartialArtBossVo>& state) = 0;  // none before the server has reported it
  void ShowLevelGate(bool locked, const std::string& tip) const;
  void UpdatePerSecond() override;

 protected:
  explicit LiveBossView(BossType type) : type_(type) {}
  void Fields(Binder& b) override;
  void Created() override;
  void OnClickAward(bool on) override;
  // Answers the seconds until it revives.
  float ShowLife(const Ptr<MartialArtBossVo>& state, std::string MartialArtBossVo::*nameWhileDown,
                 std::string MartialArtBossVo::*nameWhileUp) const;

  const BossType type_;

 private:
  Ptr<MartialArtBossVo> CurrentState() const;
  void ShowBlock(const Ptr<MartialArtBossVo>& state) const;

  RateGate asked_;
};

// Chooses a group of bosses.
struct BossGroupToggle : Component {
  Ref<Toggle> toggle;
  Ref<SceneNode> background, checkmark, red;
  Ref<Text> labelOff, labelOn;

  void SetLabel(const std::string& label) const;
  void ShowOn(bool on) const;
  void Fields(Binder& b) override;
};

// The row of them.
struct BossGroupToggles {
  Ref<BossGroupToggle> vipToggle;
  Ref<engine::ToggleGroup> vipToggleParent;
  std::vector<Ref<BossGroupToggle>> vipToggles;

  void Bind(Binder& b);
  // Anew, and all off.
  void InitVipToggle(const std::vector<int>& groups, const std::function<void(int group)>& chosen);
};

}  // namespace G
