#pragma once

#include "features/events/newarea/NewAreaActivityPanel.h"
#include "ui/Window.h"
#include "ui/tabs/TabHost.h"

namespace G {

struct StartSLabelPo;

// The panel of a new server: a tab for each activity on offer. Many of its pages belong to other features.
class NewAreaActivityMediator : public WindowMediator<NewAreaActivityPanel> {
 public:
  static constexpr char NAME[] = "NewAreaActivityMediator";

  NewAreaActivityMediator();

 private:
  static std::span<const TabPage> Pages();
  static Ptr<PageEnterData> EnterDataOf(const Ref<SceneNode>& page);

  void OpenPanel(int kind);  // 0: on its first tab
  void ClosePanel();
  void InitPageMenuList(int kind);
  void SetSelectPage(int activityId);
  void OpenPage(Row<StartSLabelPo> po);
  void HideCurSelectedPanel();

  TabHost pages_;
  Row<StartSLabelPo> shown_;  // the activity whose page is on show, if any
};

}  // namespace G
