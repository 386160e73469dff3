#pragma once

#include "features/items/widgets/ItemCellEffect.h"
#include "features/martial/widgets/WuXueFrameMgr.h"

namespace G {

class ExtendImage;
struct ItemVO;
struct NewItemPo;

// What both kinds of item slot have: an icon in a quality frame with its overlays, and a count.
// A slot may be filled while it is still hidden. An unknown item leaves it empty, with a line in the log.
class ItemCellBase : public Component {
 public:
  static constexpr Vector2 defaultIconSize{72, 72}, defaultQualitySize{84, 84};

  Ref<ExtendImage> imgItemQuality, imgItemIcon;
  Ref<Text> txtItemCount;
  Ref<Image> imgMask, imgItemLock, imgSelect;
  Ref<SceneNode> Up;  // the item is better than the worn one; not in every template
  FrameOverlays overlays;

  Row<NewItemPo> itemPo;
  Ptr<ItemVO> itemVo;            // none for a bare row
  bool IsDisplayQEffect = true;  // counts from the next fill on

  // Stars come in tiers of three: the tier, and the stars within it.
  static std::pair<int, int> GetStarCount(int starCount) { return {(starCount + 2) / 3, (starCount + 2) % 3 + 1}; }

  void setCount(std::int64_t count);  // in the short form, "1.2万"
  void ShowCountText(std::string_view text, bool shown = true);
  void SetEffectEquip(bool isSetNativeSize);

 protected:
  void Fields(Binder& b) override;
  void Created() override { CheckInit(); }
  void Frame() override;
  virtual void Init();
  virtual void Clicked() = 0;
  void CheckInit();

  static Row<NewItemPo> FindItem(int itemId);
  static bool IsOfOtherClan(const ItemVO& item);
  bool IsEquipment() const;
  bool IsBook() const;

  void ShowFrame(int quality, bool isSetNativeSize);
  void ShowOverlays(int quality, bool isSetNativeSize);
  void ShowIcon();
  // In the short form when the template has a count image, else in digits.
  void ShowCount(int count, bool shown);
  void HideCountParts();
  void ShowPowerUp();

  Ref<ExtendImage> Count1, Count2, Count3;
  WuXueFrames bookFrames_;

 private:
  float OverlayScale(bool isSetNativeSize) const;

  bool initialised_ = false;
  int countSize_ = 0;      // as its template has it
  bool isFitted_ = false;  // the count, to the scale at which the cell rests
  float fittedScale_ = 0;
};

}  // namespace G
