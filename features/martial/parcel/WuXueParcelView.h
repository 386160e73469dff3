#pragma once

#include "ui/BaseUIView.h"
#include "ui/lists/LoopItem.h"

namespace G {

class WuXueIcon;
class WuXueTipView;
struct WuXueVo;

// A book in the list.
struct WuXueParcelIcon {
  Ptr<WuXueVo> wuXueVo;
  bool isMarked = false;    // to be resolved
  bool isSelected = false;  // in the current tab
};

// A cell of the list, which may be empty.
struct WuXueParcelItem : LoopItem {
  Ref<WuXueIcon> wuXueIcon;
  Ptr<WuXueParcelIcon> item;

  void Fields(Binder& b) override;
  void ScrollCellContent(const List<Any>& obj) override;
};

struct WuXueParcelView : BaseUIView {
  static constexpr char kTemplate[] = "Template/WuXueBag/WuXueParcelView";
  enum Tab { Bag, Resolve, Restore, kTabs };

  std::array<Ref<Toggle>, kTabs> toggles;
  std::array<Ref<Text>, kTabs> txtTabs;
  Ref<LoopList> wuXueScrollRect;
  Ref<WuXueTipView> skillInfo;
  Ref<SceneNode> noSelectWuXue, decomposeGo, restoreGo, bgNei;
  Ref<Button> btnAllBooks, btnDecompose, btnRestore;
  Ref<Text> txtParcelCount, txtNoSelect, txtDecompose, txtRestore;

  void Fields(Binder& b) override;
  void ShowLabels(std::string_view kind);
  void ShowTab(Tab current);
  void ShowBook(const Ptr<WuXueVo>& book);  // or none
};

}  // namespace G
