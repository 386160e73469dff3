#pragma once

#include "features/welfare/WelfareProxy.h"
#include "ui/Window.h"
#include "ui/tabs/TabHost.h"

namespace G {

struct CommonWidgetUIData;

struct WelfareView : BaseUIView {
  static constexpr char kTemplate[] = "UI/Welfare/Welfare";

  std::map<WelfareType, Ref<SceneNode>> panelDic;  // what each tab's page lies in
  Ref<Button> closeBtn;
  Ref<ScrollView> scr;
  Ref<Text> pageText;
  Ptr<CommonWidgetUIData> cwd;

  void Fields(Binder& b) override;
};

// The welfare panel: a strip of tabs, each of which shows the window of a track.
class WelfareMediator : public WindowMediator<WelfareView> {
 public:
  static constexpr char NAME[] = "WelfareMediators";

  WelfareMediator();

  // Lands on that tab, or on the next one that shows. Nothing happens while the panel is closed.
  void initView(int id);

 private:
  static const std::array<TabPage, 4> kPages;
  static constexpr std::array kNames{19911186, 19911187, 19911184, 19911185, 19911309, 12900196};

  static std::optional<int> LandingTab(int id);
  void Show(const std::optional<int>& tab);
  void Hide() { view.Close(true, true); }
  void Build();
  void SelectPage(int index);
  void updateTab();
  void setReadPoint();

  std::map<int, TabHost> pages_;  // one for each tab, since each page has a parent of its own
};

}  // namespace G
