#pragma once

#include "config/records/StoneroomPo.h"
#include "engine/motion/Tween.h"
#include "ui/Window.h"

namespace msg {
struct S2CStoneroomRandom;
}  // namespace msg

namespace engine {
class GridLayout;
}

namespace G {

class ExtendImage;
struct StoneRoomVO;

// A reward for so many fragments of the selected room. It shakes while it can be taken.
class StoneRoomRewardCell : public Component {
 public:
  Ref<Button> button;
  Ref<Text> txtCondition, txtReceive, txtRewardNum;
  Ref<ExtendImage> imgRewardIcon;
  engine::Tween shakeScale, shakePos;

  void UpdateCell(const StoneRoomProgressReward& reward);

 protected:
  void Fields(Binder& b) override;
  void Created() override;

 private:
  bool CanTake() const;

  StoneRoomProgressReward rewardVo;
};

// The page of an activated room: its picture in fragments that are dug for, or whole once the room is delved.
class StoneRoomJigsawView : public Component {
 public:
  Ref<Text> txtName, txtActivatiAttribute, txtUnActivatiAttribute, txtPsbNum, txtCurrencyNum, txtCost, txtUnderstand;
  Ref<SceneNode> goActivati, goUnActivati, popHolder;
  Ref<ExtendImage> imgRoom, imgTitle, imgCurrency, imgPop;
  Ref<engine::GridLayout> imgGroup;
  std::vector<Ref<ExtendImage>> slots;
  std::vector<Ref<Text>> slotCounts;
  Ref<Image> imgPsb;
  std::vector<Ref<StoneRoomRewardCell>> rewards;
  Ref<Button> btnDigInto, btnUnderstand;

  void RefreshView();
  void RefreshRewardView() const;
  void RefreshBtnView() const;
  void ShowImagePop(const msg::S2CStoneroomRandom& data);  // the picture shows the fragment once it has flown there

 protected:
  void Fields(Binder& b) override;
  void Created() override;

 private:
  void RefreshJigSawView() const;
  void ShowFragments() const;
  void ShowCost() const;
  void FlyTo(Vector3 slot);

  Ptr<StoneRoomVO> roomVo;
  engine::Tween flight_;  // of the fragment that was found last
};

}  // namespace G
