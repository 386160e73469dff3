#pragma once

#include "features/martial/widgets/WuXueFrameMgr.h"

namespace G {

class ExtendImage;
struct NewItemPo;
struct WuXueUnderstandPo;
struct WuXueVo;

// A martial-art book in its animated frame, with the stars of its understanding. A tap opens the book's tip.
class WuXueIcon : public Component {
 public:
  static constexpr Vector3 defaultCellScale{1, 1, 1};

  Ref<Button> btnCell;
  Ref<ExtendImage> imgItemQuality, imgItemIcon;
  Ref<Text> txtItemCount;
  Ref<Image> imgMask, imgItemLock, imgSelect, imgAdd, imgBg;
  Ref<SceneNode> redPoint;

  Row<NewItemPo> itemPo;
  Ptr<WuXueVo> wuXueVo;  // none for a bare row
  int m_starCount = 0, m_studyLv = 0;
  int Index = -1;                                 // free for the owner
  std::function<void(WuXueIcon&)> onClickAction;  // in place of the tip

  // The row that tells a book's quality at a level; below 1, the lowest. None when the table lacks it.
  static Row<WuXueUnderstandPo> UnderstandRow(Row<NewItemPo> po, int starCount);

  void UpdateWuXue(const Ptr<WuXueVo>& vo);
  void UpdateWuXuePo(Row<NewItemPo> po);  // at the levels that the row presets
  void UpdateWuXuePo(Row<NewItemPo> po, int starCount, int studyLevel);
  void UpdateWuXue(Row<NewItemPo> po, int starCount, int studyLevel);
  void EmptyItemCell();

  void SetQuailty(int quailty);
  void SetStarCount(int quality, int starCount);
  void ShowStar(int quality, int count);
  void HideStar();
  void ShowBg(bool show);
  void ShowSelect(bool show);
  void ShowLock(bool show);
  void ShowMask(bool show);
  void ShowAdd(bool show);
  void hiddenCount();
  void doFade(float endValue, float duration);
  void ShowTip() const;

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  bool PointerEvent(PointerKind kind, PointerData& data) override;

 private:
  void InitStar();
  void HideMarks();
  void BtnOnClick();

  Ref<ExtendImage> Count1, Count2, Count3;
  std::vector<Ref<ExtendImage>> imgStars;
  WuXueFrames listImgQuailty;
};

}  // namespace G
