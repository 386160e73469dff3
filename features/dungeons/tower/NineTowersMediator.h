#pragma once

#include "ui/Window.h"

namespace G {

class ItemCell;

class NineTowersView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "Template/NineTowers/NineTowersView";

  Ref<Image> mask;
  Ref<Button> btnClose, btnGo;
  Ref<Text> txtTime;
  std::vector<Ref<ItemCell>> rewardList;

 protected:
  void Fields(Binder& b) override;
};

// Tells when the nine towers are open and what they pay. The server's answer to a join closes it.
class NineTowersMediator : public WindowMediator<NineTowersView> {
 public:
  NineTowersMediator();

 private:
  void ShowView();
  void HideView() { view.Close(); }
  void UpdateView();
};

}  // namespace G
