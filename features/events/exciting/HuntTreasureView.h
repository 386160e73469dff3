#pragma once

#include "engine/scene/Routine.h"
#include "net/Asked.h"
#include "ui/BaseUIView.h"
#include "ui/widgets/Claim.h"

namespace G {

class ExtendImage;
class ItemCell;

// The box of a stage, earned by so many hunts.
struct HuntTreasureStage : Component {
  Ref<Button> button;
  Ref<Text> txtNeed;
  Ref<Image> icon;
  Ref<SceneNode> received, effectRoot1, effectRoot2, redPoint;

  void Fields(Binder& b) override;
  void Show(Claim state) const;
};

// Treasures circle around a chest. A hunt draws them into it, and is asked for only once the chest has opened.
class HuntTreasureView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "Template/HuntTreasure/HuntTreasureView";
  Ref<Text> TxtCountDown, txtFreeTime, txtCount;
  Ref<Button> btnFree, btnOne, btnTen;
  Ref<ExtendImage> imgOneIcon, imgTenIcon;
  Ref<Text> txtOneNum, txtTenNum;
  std::vector<Ref<ItemCell>> list;
  std::vector<Ref<HuntTreasureStage>> targetList;
  Ref<SceneNode> mask, rewardConter, effectRoot1, effectRoot2;
  Ref<TextureImage> imgBox;
  Ref<Animator> boxAnimator;
  Ref<Camera> camera;

  void PlayIdleEffect() const;
  void Hunt(int type);
  void Answered() { asked_.Forget(); }
  void ResetReward();

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Enabled() override { ResetReward(); }  // a hunt that was covered halfway has ended
  void Frame() override { RateReward(); }

 private:
  static constexpr Vector3 kEffectScale{200, 200, 200};

  void RateReward();
  engine::Routine ShowBoxEffect(int type);
  void SendHunt(int type);
  void OpenBox(float speed) const;

  float angles = 0;                           // in seconds of turning
  Asked<> asked_{[this] { ResetReward(); }};  // else the tip of the result does so
};

}  // namespace G
