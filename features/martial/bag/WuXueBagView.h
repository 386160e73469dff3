/*
 * Declares the bag window with its two kinds of rows: one that describes a book, and one that can
 * be ticked. The window holds the widgets of the book list and of the restore and resolve
 * sections, of which ShowSection opens one.
 */
#pragma once

#include "features/martial/widgets/WuXueBookItem.h"
#include "ui/BaseUIView.h"

namespace G {

class DynamicInfinityListRenderer;
class ItemCell;

struct WuXueBagItem : WuXueBookItem {
  Ref<Text> txtInfo, txtMenPai;

  void Fields(Binder& b) override;
  void OnRenderer() override;
};

// A tap ticks the book for resolving, or takes the tick away.
struct WuXueResolveItem : WuXueBookItem {
  // Mirrors whether the book's id is in the proxy's selectResolveIds; it is set at each rendering
  // and turned over by Flip.
  bool _isSelected = false;

  void OnRenderer() override;
  void Flip();
};

struct WuXueBagView : BaseUIView {
  static constexpr char kTemplate[] = "Template/WuXueBag/WuXueBagView";

  Ref<Button> btnClose, btnShowResolve, btnShowRestore;
  Ref<DropDown> dropdownStarList, dropdownXiuWeiList;
  Ref<Text> txtBagCount;
  Ref<DynamicInfinityListRenderer> wuxueDynList;
  Ref<Text> noBook;

  // selectObj and restoreObj take turns within restorePart: the first while no book is chosen, the
  // second once there is one.
  Ref<SceneNode> restorePart, selectObj, restoreObj;
  Ref<Button> btnSelect, btnReplace, btnRestore;
  Ref<WuXueIcon> wuXueIcon;
  Ref<Text> txtName;
  std::vector<Ref<ItemCell>> restoreList;

  Ref<SceneNode> resolvePart;
  Ref<DropDown> dropdownResolveList;
  Ref<DynamicInfinityListRenderer> resolveDynList;
  Ref<Text> txtSelectCount, txtFenJie;
  Ref<Toggle> toggleAuto;
  Ref<ItemCell> imgFenJie;
  Ref<Button> btnResolve;

  void Fields(Binder& b) override;
  void ShowSection(bool resolve);
  void ShowRestoreBook(const Ptr<WuXueVo>& book);  // none: asks for one
};

}  // namespace G
