#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"
#include "ui/tabs/TabHost.h"

namespace G {

struct CommonWidgetUIData;

struct EquipGroupEntryView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Equip/EquipGroupEntry";

  Ref<Button> btnClose;
  Ref<SceneNode> tabMenu, tabParent;
  Ref<Text> txtTittle;
  Ptr<CommonWidgetUIData> cwd;

  void Fields(Binder& b) override;
};

// The window around the page of the fate plates, its only tab.
class EquipGroupEntryMediator : public WindowMediator<EquipGroupEntryView> {
 public:
  EquipGroupEntryMediator();

 private:
  static constexpr int kPlates = 0;

  void Show(int tab);
  void Initialise();
  void Close();

  TabHost pages_;
};

}  // namespace G
