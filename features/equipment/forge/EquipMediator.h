#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"
#include "ui/tabs/GlobalPanelEnum.h"
#include "ui/tabs/TabHost.h"

namespace G {

struct CommonWidgetUIData;
struct EquipSlotGroup;

struct EquipView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Equip/Equip";

  Ref<Button> btnClose;
  Ref<SceneNode> cwdTabParent, tabParent;
  Ref<Text> txtTitle;
  Ref<EquipSlotGroup> group;
  Ptr<CommonWidgetUIData> cwd;
  std::optional<GlobalPanelEnum::EquipMadeIndex> selected;

  void Fields(Binder& b) override;
};

// The window in which equipment grows: a column of tabs, each with a page of another controller.
class EquipMediator : public WindowMediator<EquipView> {
 public:
  EquipMediator();

 private:
  using Index = GlobalPanelEnum::EquipMadeIndex;
  struct Tab {
    int textId, feature, redPoint;
  };
  static const std::array<Tab, 7> kTabs;
  static const std::array<TabPage, 6> kPages;

  void Show(Index page, const Str& condition);
  void Initialise();
  void Select(Index tab);
  void Close();
  void Closed() override { showCondition = "0"; }

  TabHost pages_;
  std::string showCondition = "0";  // for the suit page
};

}  // namespace G
