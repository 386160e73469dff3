#pragma once

#include <variant>

#include "ui/BaseUIView.h"
#include "ui/Window.h"
#include "ui/tabs/GlobalPanelEnum.h"
#include "ui/tabs/TabHost.h"

namespace G {

struct CommonWidgetUIData;

struct SkillPanelView : BaseUIView {
  static constexpr char kTemplate[] = "Template/SkillPanel/SkillPanel";

  Ref<Text> txtTitel;
  Ref<Button> btnClose;
  Ref<SceneNode> tabMenu, tabParent;
  Ptr<CommonWidgetUIData> cwd;

  void Fields(Binder& b) override;
};

// The window of the outer arts, their slots and rage: a column of tabs, each with a page of another controller.
class SkillPanelMediator : public WindowMediator<SkillPanelView> {
 public:
  SkillPanelMediator();

 private:
  using Index = GlobalPanelEnum::SkillPanelIndex;
  struct Tab {
    std::variant<int, const char*> name;  // the id of a text, or the text to translate
    std::optional<int> feature;           // without one it is never shown
    std::optional<int> redPoint;
  };
  static const std::array<Tab, 6> kTabs;
  static const std::array<TabPage, 5> kPages;
  static std::string NameOf(const Tab& tab);

  void ShowView(Index tab);
  void InitView();
  void AddTabGuide();
  void Select(int tab);
  void RefreshTabRedPoint();
  void SlotsChanged();
  void Close();

  TabHost pages_;
};

}  // namespace G
