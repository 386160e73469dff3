/*
 * Declares the view and the controller of a tabbed window, in which BindEvent fills pages_ from
 * kPages once the view has been opened.
 */
#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"
#include "ui/tabs/TabHost.h"

namespace G {

class ExtendImage;

struct HunShiView : BaseUIView {
  static constexpr char kTemplate[] = "Template/HunShi/HunShi";

  struct Counter {
    Ref<ExtendImage> icon;
    Ref<Text> value;
  };
  Ref<Button> btnClose;
  Ref<SceneNode> toggleTran, tabParent;
  std::array<Ref<Toggle>, 4> toggles;
  std::array<Counter, 2> counters{};

  void Fields(Binder& b) override;
  void Created() override;
};

// The soul-stone window: two currencies, and four pages of other controllers.
class HunShiMediator : public WindowMediator<HunShiView> {
 public:
  // kTabs is last so that it equals the number of pages and sizes kPages; the toggles array of the
  // view has its own 4 to keep in step.
  enum { kInlay, kDecompose, kExchange, kSearch, kTabs };

  HunShiMediator();
  static void GoDragonTower();

 private:
  static const std::array<TabPage, kTabs> kPages;
  static const std::array<int, 2> kPoints;  // the currencies that are shown

  void ShowView(int index);
  void BindEvent();
  void RefreshTab(int index);
  void SetInfo();

  TabHost pages_;
};

}  // namespace G
