#pragma once

#include "features/items/widgets/ItemCellBase.h"

namespace G {

class Star;
struct WuXueVo;

// The item slot of the bag and the newer windows, which also shows the stars of equipment and owned martial arts.
// A click opens the item's sources with its tip, or runs the owner's action.
class ItemIconCell : public ItemCellBase {
 public:
  static constexpr Vector3 defaultCellScale{1, 1, 1};

  Ref<Button> btnCell;
  Ref<Image> imgAdd;
  Ref<SceneNode> goStar;
  Ref<Star> star;  // on `goStar`; older templates have three images there

  Ptr<WuXueVo> wuXueVo;
  int m_starCount = 0, m_studyLv = 0;                // of a book
  std::function<void(ItemIconCell&)> onClickAction;  // in place of the tip

  // Counts show from 2 on, and never for equipment.
  void UpdateItemByVo(const Ptr<ItemVO>& vo);
  void UpdateItemById(int itemId, int count, bool CellLock = false);
  void UpdateItemByPo(Row<NewItemPo> po, int count, bool CellLock = false);  // a book as `UpdateWuXuePo` does
  void UpdateItem(Row<NewItemPo> po, int count, bool cellLock = false);
  void UpdateWuXueVo(const Ptr<WuXueVo>& vo);
  void UpdateWuXuePo(Row<NewItemPo> po);  // at the levels that the row presets
  void UpdateWuXuePo(Row<NewItemPo> po, int starCount, int studyLevel);
  void UpdateWuXue(Row<NewItemPo> po, int starCount, int studyLevel);
  void EmptyItemCell(bool isWuxue = false);

  void ShowLock(bool show);
  void ShowSelect(bool show);
  void ShowMask(bool show);
  void ShowAdd(bool show);
  void HideCount() { HideCountParts(); }
  void UpdateClan(const Ptr<ItemVO>& itemvo);  // marks equipment of another clan
  void SetEffectQuality(int quality, bool isSetNativeSize);
  void ShowTip() const;

  void RefreshStar();               // of owned equipment
  void RefreshStar(int starCount);  // of a book
  void ShowStar(int starCount);
  void HideStar();
  void SetWuXueQuailty(int quailty);
  void HideWuXueQuailty() { bookFrames_.Show(0); }

 protected:
  void Fields(Binder& b) override;
  void Clicked() override;
  bool PointerEvent(PointerKind kind, PointerData& data) override;

 private:
  // Takes the row and drops the marks, stars and frames of the last one.
  void Begin(Row<NewItemPo> po);
  void ShowStarWidget(int stars);

  std::vector<Ref<ExtendImage>> imgStars;
};

}  // namespace G
