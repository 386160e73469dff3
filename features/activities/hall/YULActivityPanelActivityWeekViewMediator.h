#pragma once

#include "features/activities/ActivityVO.h"
#include "ui/Window.h"

namespace G {

// One activity on one day of the calendar. It gives way under the finger.
class YULActivityPanelWeekItemView : public Component {
 public:
  static constexpr char kTemplate[] = "UI/YULActivity/YULActivity_Panel_Week_Item";

  Ref<Button> button;
  Ref<Text> text_Name, text_Time;

  void Show(const GameSystemPo& row);

 protected:
  void Fields(Binder& b) override;
  bool PointerEvent(PointerKind kind, PointerData& data) override;
};

class YULActivityUIPanelActivityWeekView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "UI/YULActivity/YULActivity_Panel_Activity_Week_View";
  static constexpr int kDays = 7;

  Ref<Button> Btn_mask, Btn_Close;
  // From Monday on.
  std::vector<Ref<SceneNode>> dict_Week_Container, dict_Week_Bg;
  std::vector<Ref<Text>> dict_Week_Text;

  void ShowWeekItemBG(int today) const;

 protected:
  void Fields(Binder& b) override;
};

// The week's calendar of the activities that are bound to certain days.
class YULActivityPanelActivityWeekViewMediator : public WindowMediator<YULActivityUIPanelActivityWeekView> {
 public:
  YULActivityPanelActivityWeekViewMediator();

 private:
  static bool IsInCalendar(const GameSystemPo& row);
  static void Dismiss();

  void Show();
  void Hide() { view.Close(true, true); }
  void CreateWeekItem(int day, const Activities& activities);
};

}  // namespace G
