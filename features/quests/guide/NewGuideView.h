#pragma once

#include "ui/BaseUIView.h"

namespace G {

class ExtendImage;
class NewGuideTrigger;
struct NewGuidePo;

enum class NewGuideDisplayType { Finger = 1, Tip, Arrow, Anger, VirtualFinger, GoToTip };

// Points at the target of a guide step and follows it. For a forced step it takes all taps, and passes on those over
// the target.
class NewGuideView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "Template/NewGuide/NewGuideView";

  Ref<SceneNode> guide, angerImg, Tip, arrow, finger, fingerEffect, goToO;
  Ref<Image> forceMask;
  Ref<ExtendImage> goToPicture;
  Ref<Button> btnClick, btnGoTo;
  Ref<Text> txtTip;

  Ref<NewGuideTrigger> trigger;
  Row<NewGuidePo> step;  // outlasts a target that the tap itself has destroyed

  // Runs the first handler from that node upward.
  static void PassTapOn(Ref<SceneNode> node, bool toToggles);

  void SetDisplay(Row<NewGuidePo> po);
  void closeViewExcepetMask();  // between two steps

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Frame() override;

 private:
  static constexpr float kWideOpen = 1500;

  void ShowParts();
  void PointTrigger() const;
  static void SetGuidePos(SceneNode& g, Vector3 dis, Vector3 destPos);
  void UpdateMask();
  void onBtnClick();

  float t = kWideOpen;  // size of the mask's hole
  bool lastActive = false;
  Vector3 lastPosition;
};

}  // namespace G
