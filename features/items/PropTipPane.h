#pragma once

#include "features/items/widgets/ItemCellEffect.h"

namespace engine {
struct Mask;
}

namespace G {

class ExtendImage;
class Star;
struct ItemVO;
struct NewItemPo;

// One side of the item tip: a header, a list of blocks that scrolls when it is long, a row for a button, and the power.
class PropTipPane : public Component {
 public:
  // The tip lies on this layer until it has its size.
  static constexpr char kHiddenLayer[] = "UI Invisible";
  // Adds to the viewport of the compare pane.
  using CompareAction = std::function<void(const Ref<SceneNode>& viewport, const Ptr<ItemVO>& compared)>;

  Ref<ExtendImage> imgPropQualityBG, imgPropQualityIcon, icon;
  Ref<Star> star;
  Ref<ColumnLayout> propDescVerLayout;
  Ref<Text> txtPropName, txtPropDescLine02;
  Ref<ScrollView> scrollRect;
  Ref<SceneNode> viewport, content, extBtn, powerPanel;
  FrameOverlays overlays;

  // Without what the last content has switched on.
  void Reset();

  void ShowBackground(int quality, bool native);
  void ShowItem(Row<NewItemPo> po, const Ptr<ItemVO>& owned = {});  // icon, frame, overlays and name
  void ShowRequirements(Row<NewItemPo> po);                         // the second line of what is worn
  void SetEffect(int quality);
  void SetEquipEffect(std::string_view effectName);
  void ShowPower(std::int64_t power);

  // The blocks of the list.
  void Clear() const;
  void AddDivider(const Str& title) const;  // none: the template's
  Ref<Text> AddText(std::string_view text) const;
  void AddSpacedText(std::string_view text) const;
  void AddSection(const Str& title, std::string_view text) const;  // a divider and a spaced text
  Ref<SceneNode> AddBlock(const Ref<SceneNode>& source) const;
  void ShowCompareExtra(const CompareAction& action, const Ptr<ItemVO>& compared) const;

  // To the height of the list, once that is laid out.
  void Fit(bool withPower);
  float ShownHeight() const;

 protected:
  void Fields(Binder& b) override;

 private:
  static constexpr float VIEW_PORT_MAX_HEIGHT = 460, TIP_INIT_HEIGHT = 110, TIP_BUTTON_HEIGHT = 50,
                         TIP_POWER_HEIGHT = 70;
  static constexpr float kOverlayScale = 1.6f;

  void PlaceButton() const;

  Ref<engine::Mask> mask;
  Ref<Image> imgMask;
  Ref<ExtendImage> powerNum;
  Ref<SceneNode> powerGroup;
};

}  // namespace G
