#pragma once

#include "ui/lists/DynamicInfinityItem.h"

namespace G {

class ExtendImage;
class ItemCell;
struct NewTaskPo;

// A quest of the current stage.
class ExperienceItem : public DynamicInfinityItem {
 public:
  Ref<Button> btnReceive, btnGo;
  Ref<Text> txtProgress, txtTitle, txtTarget, txtReward;
  Ref<ExtendImage> imgTag, imgIcon;
  Ref<SceneNode> handedIn;

  void OnRenderer() override;

 protected:
  void Fields(Binder& b) override;

 private:
  static std::string ProgressText(const NewTaskPo& po, int count, int needed);
  void ShowTag(int labelType);
  void ShowReward(const NewTaskPo& po);
};

// A reward for trail points.
struct ExperienceAwardItem : DynamicInfinityItem {
  Ref<Text> txtDes;
  Ref<ItemCell> itemCell, award;  // the points it takes, and what they earn
  Ref<Image> imgMask, imgUnlock;

  void Fields(Binder& b) override;
  void OnRenderer() override;
};

}  // namespace G
