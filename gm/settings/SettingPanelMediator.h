#pragma once

#include "ui/Window.h"
#include "ui/tabs/TabFrameView.h"
#include "ui/tabs/TabHost.h"

namespace G {

struct SettingPanel : TabFrameView {
  static constexpr char kTemplate[] = "Template/SettingPanel/SettingPanelView";
  enum Tab { System, Personage, RelationGM, Coupon };

  TabHost pages;

  // For controls of the template: only switches among the pages that have been loaded.
  void SetShowPanel(int index);
  void Fields(Binder& b) override;
  void Frame() override;
};

// The frame of the settings. Each of its four pages has a controller of its own.
class SettingPanelMediator : public WindowMediator<SettingPanel> {
 public:
  SettingPanelMediator();

 private:
  static constexpr int kTitles[] = {19910080, 19910081, 19910082, 19910083};

  static bool OffersContact();

  void Open(const std::optional<int>& tab) { ShowView(tab.value_or(SettingPanel::System), false); }
  void OpenRename() { ShowView(SettingPanel::System, true); }
  void ShowView(int tabIndex, bool isOpenRename);
  void CreateTab();
  void ShowTabView(int tab);
  void HideView() { view.Close(); }

  bool openRename = false;  // waits for the system page
};

}  // namespace G
