#pragma once

#include "ui/BaseUIView.h"

namespace G {

struct DressVO;

// One dress of the strip, with its group.
struct DressItemView : Component {
  Ref<SceneNode> obj;
  std::vector<Ptr<DressVO>> list;
  int type = 2;
  Ptr<DressVO> tempChoose;

  void setData(const Ref<SceneNode>& node, std::vector<Ptr<DressVO>> group, int kind, const Ptr<DressVO>& vo);
};

// Dresses on a strip of pages that a finger swipes, and the time that the chosen one has left.
class DressView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "Template/Dress/DressView";

  Ref<Button> closeBtn, levelUpBtn, clothBtn, rideBtn, wingBtn, weaponBtn, directionBtn;
  Ref<Button> weekBtn, monthBtn, foreverBtn, conditionBtn, conditionBtn1, conditionBtn2;
  Ref<Text> m_title, level, treasureNum, dressName, dressAdds, dressContent, foreverText, timeLeft;
  Ref<DressItemView> dressItem;
  Ref<SceneNode> m_redPoint, rightView, PanelMove, dressesGrid, idItem, idGrid, Effects, condition_2_parent;
  Ref<SceneNode> groupDressRoot, groupDressItem, groupDressGrid;
  Ref<SceneNode> timeLimitRoot, dressLimitRoot, dressLimitItem, dressLimitGrid;
  float speed = 5;  // a frame
  int currentPage = 1;
  std::function<void(int page)> pageEvent;  // a move has ended

  void setPageNum(int count);  // of entries
  int getPageNum() const { return pageNum; }
  void moveToPage(int page);
  void setChooseTime(const Ptr<DressVO>& vo) { chooseVo = vo; }
  void chooseItem(int id, const std::function<void(DressItemView&)>& onChooseItem) const;

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Frame() override;

 private:
  void checkInput();
  void Drag(float pointerX);
  void Release(float pointerX);
  void checkTimeLeft();
  Routine moveToPos(int page);
  float PlaceOf(int page) const { return static_cast<float>(1 - page) * pageWidth_; }
  void SetStripX(float x);

  int pageNum = 1;
  float pageWidth_ = 0, firstX_ = 0, lastX_ = 0;
  bool isHit = false;  // a finger holds the strip
  Ptr<DressVO> chooseVo;
};

}  // namespace G
