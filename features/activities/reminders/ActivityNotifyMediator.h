#pragma once

#include "features/activities/ActivityVO.h"
#include "ui/Window.h"

namespace G {

// The days and hours of an activity, and the switch of its reminder if it has one.
class ActivityNotifyItemView : public Component {
 public:
  static constexpr char kTemplate[] = "Template/ActivityNotify/ActivityNotifyItemTemplate";

  Ref<SceneNode> bg, itemNotify, imgNotifyOn, imgNotifyOff;
  Ref<Text> txtName, txtPeriod, txtTime;
  Ref<Button> btnNotify;

  void updateView(const ActivityVO& vo) const;

 protected:
  void Fields(Binder& b) override;
};

class ActivityNotifyView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "Template/ActivityNotify/ActivityNotifyTemplate";

  Ref<SceneNode> content, none;
  Ref<Button> btnClose, btnMask;
  std::map<int, Ref<ActivityNotifyItemView>> rows;  // by activity

 protected:
  void Fields(Binder& b) override;
};

// The list in which the player chooses of which activities to be reminded.
class ActivityNotifyMediator : public WindowMediator<ActivityNotifyView> {
 public:
  ActivityNotifyMediator();

 private:
  static void Flip(int id);

  void Open(const List<Ptr<ActivityVO>>& list);
  void Close() { view.Close(true, true); }
  void BuildRows(const Activities& activities);
  void UpdateRow(const Ptr<ActivityVO>& vo);
};

}  // namespace G
