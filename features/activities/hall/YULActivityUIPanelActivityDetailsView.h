/*
 * Declares the panel for a single activity, which is bound once through Fields and then filled by
 * Fill, with the private helpers each looking after one part of the work.
 */
#pragma once

#include "ui/BaseUIView.h"

namespace G {

class ExtendImage;
struct ActivityVO;
struct GameSystemPo;

// All about one activity.
class YULActivityUIPanelActivityDetailsView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "UI/YULActivity/YULActivity_Panel_Activity_Details_View";
  Ref<Button> Btn_Goto, Img_Mask;
  Ref<ExtendImage> Image_Icon;
  Ref<Text> Text_Name, Text_Level, Text_Shape_Value, Text_Time_Value, Text_Desc_Value, Text_ActiveNum_Value;
  Ref<SceneNode> bottomPanel, Text_Desc, activeNum;
  std::vector<Ref<Image>> awardIcons;
  Ref<Toggle> Tog_SetReminder;
  // The pool of points, which only one activity has.
  Ref<SceneNode> DianshiShuObj, tranBurningPoint;
  Ref<Text> dianshuText, dianshuName;
  Ref<Image> dianshuImage;
  Ref<Button> btnAddNormalPoint;

  // The activity must have its gameSystemPo set. May be called again on the same panel, as the
  // reward slots are emptied first.
  void Fill(ActivityVO& vo);
  void hideBurningPoint() const;
  // Adds a Canvas to the panel's node if there is none yet.
  void setCanvasLayerOrder(int order);

 protected:
  void Fields(Binder& b) override;

 private:
  static std::string TimesOf(const ActivityVO& vo);
  static void MoveTo(const Ref<Component>& part, float x);

  void ShowPoints(const GameSystemPo& row) const;
  void ShowAwards(const GameSystemPo& row) const;
};

}  // namespace G
