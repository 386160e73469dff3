#pragma once

#include "ui/Window.h"
#include "ui/tabs/TabHost.h"

namespace G {
struct ItemVO;

struct CommonWidgetUIData;

struct BagPackView : BaseUIView {
  static constexpr char kTemplate[] = "Template/BagPack/BagPackView";

  Ref<Button> CloseBtn;
  Ref<Text> titleText;
  Ref<SceneNode> bg, tabParent;
  Ptr<CommonWidgetUIData> cwd;

  void Fields(Binder& b) override;
};

// The window whose tabs are the bag, the warehouse and composing.
class BagPackMediator : public WindowMediator<BagPackView> {
 public:
  BagPackMediator();

 private:
  enum Tab { Parcel, Warehouse, Compose };
  static const std::array<TabPage, 3> kPages;

  void showView(Tab tab, std::function<void()> then = {});
  void OpenBag() { showView(Parcel); }
  void OpenAtItem(const Ptr<ItemVO>& item);
  void OpenAndResolve();
  void OpenCompose() { showView(Compose); }
  void UseStoveItem();
  void createTab();
  void BagPackTabOnClick(int tab);
  void OnPageShown(int tab);
  void CloseView();

  TabHost pages_;
  std::function<void()> onceShown_;  // waits for the page, which may have to load
};

}  // namespace G
