#pragma once

#include "ui/Window.h"

namespace G {

class ItemCell;

struct TempBagView : BaseUIView {
  static constexpr char kTemplate[] = "Template/BagPack/TempBagView";
  static constexpr int kCells = 12;

  Ref<Text> titleName, cellCount, removeTemBagBtnName;
  Ref<Button> CloseBtn, removeTemBagBtn;
  std::vector<Ref<ItemCell>> cells;

  void Fields(Binder& b) override;
};

// Shows what found no room in the bag, and asks for it to be moved there.
class TempBagMediator : public WindowMediator<TempBagView> {
 public:
  TempBagMediator();

 private:
  void showView();
  void LocalizationView();
  void OnItemsChanged();
  void CloseView() { view.Close(false); }
  static void GetAll();
};

}  // namespace G
