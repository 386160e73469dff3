#pragma once

#include "ui/BaseUIView.h"

namespace G {

class ExtendImage;
class ShowModelView;
struct NewItemPo;

// One source of an item.
struct GetWayItemView : Component {
  static constexpr char kTemplate[] = "UI/GetWay/GetWayItem";

  Ref<Button> btnOnClick;
  Ref<Text> txtGetWayName;
  Ref<Image> imgCornetMark;
  Ref<ExtendImage> imgGetWayIcon;

  void Fields(Binder& b) override;
};

// The sources of an item, with the model of what it unlocks and a place for its tip.
class GetWayView : public BaseUIView {
 public:
  static constexpr char kScrolling[] = "UI/GetWay/GetWayView-ScrollView";
  static constexpr char kShort[] = "UI/GetWay/GetWayView-NoScrollView";

  Ref<SceneNode> gridLayoutTrans, rectTransGetWayBg, modelGo, Pos0, Pos1;
  Ref<ShowModelView> modelView;
  Ref<Button> btnClose;
  std::function<void()> closeOnClick;  // for a press beside the list

  Ref<GetWayItemView> AddRow(std::string_view icon, int textId, std::function<void()> clickAction);
  void DisplayModel(const NewItemPo& po);
  void PointerPressedOverTip(Vector2 pressedPos) const;
  Ref<SceneNode> showPos() const { return modelGo->Active() ? Pos0 : Pos1; }  // of the tip

 protected:
  void Fields(Binder& b) override;
};

}  // namespace G
