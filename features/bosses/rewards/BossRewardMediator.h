#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

class ExtendImage;

struct BossRewardView : BaseUIView {
  static constexpr char kTemplate[] = "UI/BossReward/BossRewardView";

  Ref<Text> TxtDes, TxtBtnGet;
  Ref<Button> BtnGoing, BtnGet;
  Ref<Image> ImageBtnGet;
  Ref<SceneNode> RecommendItem, RecommendGrid, RewardGrid;

  void ShowRecommended(const std::vector<int>& monsters) const;
  void SetBtnGetGray(bool isGray) const;
  void Fields(Binder& b) override;

 private:
  Ref<ExtendImage> recommendIcon_;  // of the item that is copied
};

// The current step of the boss rewards, as a page of the new server's events.
class BossRewardMediator : public WindowMediator<BossRewardView> {
 public:
  BossRewardMediator();

 private:
  static std::string Description();
  static void Claim();

  void Show(const Any& page);
  void Update();
  void Hide() { view.Close(); }
};

}  // namespace G
