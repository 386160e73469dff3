#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

class ItemCell;
class RotateModelView;
class SceneNodeRenderTexture;
struct FourteenDayVO;
struct ResourcePo;

// A leaf of the strip: narrow, or opened wide with a model that the finger turns.
class IFourteenDay : public Component {
 public:
  Ref<Button> button;
  Ref<SceneNode> child;  // the wide content
  Ref<Text> txtDay;
  Ref<TextureImage> picture;

  virtual void SetData(const Ptr<FourteenDayVO>& day) = 0;
  void Expand();
  void Collapse();
  bool IsExpanded() const;

 protected:
  static constexpr Vector2 kModelSize{300, 300};
  static constexpr int kModelGroup = 3;

  void Fields(Binder& b) override;
  void Created() override;
  void Frame() override;

  // Both only once there is data.
  virtual void ShowContent() = 0;
  virtual Ptr<SceneNodeRenderTexture> Rig() const = 0;

  Ptr<FourteenDayVO> data_;

 private:
  void SetWide(bool wide);

  Ref<SceneNode> narrowBack_, wideBack_;
  Ref<RotateModelView> turner_;
  Ref<SceneNode> turned_;
};

// A day with its reward.
class FourteenDayItemView : public IFourteenDay {
 public:
  Ref<Button> btnTake;
  Ref<Text> txtTitle, txtDes, txtState, txtModelName, txtPower;
  Ref<SceneNode> battlePower, rewards;
  Ref<Image> pic;

  void SetData(const Ptr<FourteenDayVO>& day) override;

 protected:
  void Fields(Binder& b) override;
  void ShowContent() override;
  Ptr<SceneNodeRenderTexture> Rig() const override;

 private:
  static constexpr char kAtlas[] = "FourteenDayLoad";

  void ShowState() const;
  Row<ResourcePo> Model() const;

  Ref<SceneNode> cellTemplate_;
  Ref<Image> narrowPicture_, widePicture_;
};

// The card of the monthly clock-in, with the mount that it leads to.
class FourteenDaySignView : public IFourteenDay {
 public:
  Ref<Text> txtName;
  Ref<Image> bar;
  std::vector<Ref<ItemCell>> listReward;
  std::vector<Ref<Text>> rewardDays;

  void SetData(const Ptr<FourteenDayVO>& day) override;

 protected:
  void Fields(Binder& b) override;
  void ShowContent() override;
  Ptr<SceneNodeRenderTexture> Rig() const override;

 private:
  static constexpr int kMount = 2197, kRewards = 5;

  void ShowMonthRewards() const;
};

}  // namespace G
