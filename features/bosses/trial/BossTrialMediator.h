#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"
#include "ui/tabs/TabHost.h"

namespace G {

struct CommonWidgetUIData;

class BossTrialView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "UI/BossTrial/BossTrial";
  static inline int selectId = -1;  // the boss that the window was last opened for

  Ref<Button> closeBtn;
  Ref<SceneNode> tabMenu, tabParent;
  Ref<Text> txtTitel;
  std::vector<Ref<SceneNode>> GobjBgs;
  Ptr<CommonWidgetUIData> cwd;
  std::vector<std::string> names;  // of the tabs, as the title shows them

  void BuildTabs(std::function<void(int tab)> select);
  void ShowTabs(int selected) const;
  void ShowFrameOf(int tab) const;
  void UpdatePerSecond() override { UpdateRedPoint(); }

 protected:
  void Fields(Binder& b) override;

 private:
  void UpdateRedPoint() const;
};

// The frame around the pages of the boss trial. A page's number is its `BossType`, its tab one less.
class BossTrialMediator : public WindowMediator<BossTrialView> {
 public:
  BossTrialMediator();

 private:
  static const std::array<TabPage, 7> kPages;

  void Show(const List<int>& pageAndBoss);
  void ShowPanelByType(int page);
  void Close();

  TabHost pages_;
};

}  // namespace G
