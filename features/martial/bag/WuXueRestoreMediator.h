#pragma once

#include "features/martial/bag/WuXueBagView.h"
#include "ui/Window.h"

namespace G {

struct WuXueRestoreItem : WuXueBookItem {
  Ref<Text> txtInfo;
  Ref<Button> btnSelect;

  void Fields(Binder& b) override;
  void OnRenderer() override;
};

struct WuXueRestoreView : BaseUIView {
  static constexpr char kTemplate[] = "Template/WuXueBag/WuXueRestoreView";

  Ref<Image> mask;
  Ref<Button> btnClose;
  Ref<DynamicInfinityListRenderer> dynList;

  void Fields(Binder& b) override;
};

// The list from which the bag page gets the book to restore.
class WuXueRestoreMediator : public WindowMediator<WuXueRestoreView> {
 public:
  WuXueRestoreMediator();

 private:
  void Show();
  void Hide() { view.Close(); }
};

}  // namespace G
