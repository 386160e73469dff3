/*
 * Declares a window for choosing books, with its cells and its mediator. The mediator works on
 * lists it shares with the opener, so there is no result to hand back on closing.
 */
#pragma once

#include "ui/Window.h"
#include "ui/lists/DynamicInfinityItem.h"

namespace G {

class DynamicInfinityListRenderer;
class WuXueIcon;
struct WuXueVo;
struct BooksToChoose;

struct WuXueUnderstandChoosCell : DynamicInfinityItem {
  Ref<WuXueIcon> icon;
  Ref<Text> txtState, txtName;
  Ref<Image> imgBottom1;
  Ref<Button> btnCell;
  // Set by OnRenderer whenever the cell gets its data; it changes as the list reuses the cell.
  Ptr<WuXueVo> vo;

  void Fields(Binder& b) override;
  void OnRenderer() override;
  void ShowSelect(bool isSelect);
};

struct WuXueUnderstandChoosView : BaseUIView {
  static constexpr char kTemplate[] = "Template/WuXueUnderstand/WuXueUnderstandChoosView";

  Ref<DynamicInfinityListRenderer> listItems;
  Ref<Button> btnClose, btnConfirm, btnTip, btnCloseTip;
  Ref<SceneNode> goNo, tip;
  Ref<Text> txtDesc, txtSelect, txtTitle;

  void Fields(Binder& b) override;
};

// Lets the player pick the books that an understanding uses up. Each tap changes the caller's own list at once.
class WuXueUnderstandChoosMediator : public WindowMediator<WuXueUnderstandChoosView> {
 public:
  WuXueUnderstandChoosMediator();

 private:
  void OnShow(const BooksToChoose& books);
  void Bind();
  void RefreshView();
  void BagChanged();
  void Dismiss();
  bool IsChosen(std::int64_t id) const;
  // An upper limit only: the window may close with fewer books. With a needed number of 0 nothing
  // can be chosen.
  bool IsFull() const { return std::ssize(*SelectConsumptionList) >= _ConsumptionCount; }
  void OnSelectClick(const Ptr<WuXueVo>& book);
  void SelectConsumtion(std::int64_t id);
  void Changed();

  List<Ptr<WuXueVo>> consumptionList;
  // Holds ids in the order of picking; OnSelectClick and SelectConsumtion keep them free of
  // duplicates.
  List<std::int64_t> SelectConsumptionList;
  int _ConsumptionCount = 0;
  // Affects only the wording, not which books are offered.
  bool outer_ = false;
};

}  // namespace G
