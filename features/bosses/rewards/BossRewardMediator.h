#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

class ExtendImage;

// A boss whose kill counts.
struct BossRewardTarget : Component {
  Ref<ExtendImage> icon;
  Ref<Text> name;

  void Fields(Binder& b) override;
};

struct BossRewardView : BaseUIView {
  static constexpr char kTemplate[] = "UI/BossReward/BossRewardView";

  Ref<Text> TxtDes;
  Ref<Button> BtnGoing, BtnGet;
  Ref<SceneNode> RecommendGrid, RewardGrid;
  Ref<BossRewardTarget> RecommendItem;

  void ShowRecommended(const std::vector<int>& monsters) const;
  void SetBtnGetGray(bool isGray) const;
  void Fields(Binder& b) override;
};

// The current step of the boss rewards, as a page of the new server's events.
class BossRewardMediator : public WindowMediator<BossRewardView> {
 public:
  BossRewardMediator();

 private:
  static std::string Description();
  static void Claim();

  void Show(const Ref<SceneNode>& page);
  void Update();
  void Hide() { view.Close(); }
};

}  // namespace G
