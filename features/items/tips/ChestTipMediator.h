/*
 * Declares the chest tip window, its reward rows and the mediator that fills them on a note.
 */
#pragma once

#include "ui/Window.h"

namespace G {

class ItemIconCell;
struct IdNumberVo;

struct ChestTipRow : Component {
  Ref<ItemIconCell> cell;
  Ref<Text> txtName, txtCount;

  void Fields(Binder& b) override;
  void Show(const IdNumberVo& reward);
};

struct ChestTipView : BaseUIView {
  static constexpr char kTemplate[] = "Template/ChestTip/ChestTipView";

  Ref<Button> btnMask;
  // Bound to the numbered places in the template, so its size is fixed there and not by the
  // rewards.
  std::vector<Ref<ChestTipRow>> itemInfos;

  void Fields(Binder& b) override;
};

// Lists what a chest holds.
class ChestTipMediator : public WindowMediator<ChestTipView> {
 public:
  ChestTipMediator();

 private:
  void Show(const Str& rewards);
  void Hide() { view.Close(); }
};

}  // namespace G
