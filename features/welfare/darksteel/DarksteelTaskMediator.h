/*
 * Declares the page of tasks: a list whose rows fill themselves from a task's row, a countdown,
 * and the mediator that adopts and redraws the page.
 */
#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"
#include "ui/lists/LoopItem.h"

namespace G {

class ExtendImage;

struct DarksteelTaskItemView : LoopItem {
  Ref<Text> TxtName, TxtDes, TxtItemNum, TxtLockDes, TxtTaskNum;
  Ref<Button> BtnGetWay;
  Ref<ExtendImage> EImgItemIcon;
  // Indexed by the task's state, one node for each.
  std::vector<Ref<SceneNode>> GobjStates;

  void Fields(Binder& b) override;
  void ScrollCellContent(const List<Any>& obj) override;

 private:
  // Static, because a click needs the task's id and nothing of the row.
  static void OnClickBtnGetWay(int taskId);
};

struct DarksteelTaskView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Darksteel/DarksteelTaskView";

  Ref<Text> TxtResetTime, TxtBg1;
  Ref<LoopList> list;

  void Fields(Binder& b) override;
};

// The season pass's page of tasks.
class DarksteelTaskMediator : public WindowMediator<DarksteelTaskView> {
 public:
  DarksteelTaskMediator();

 private:
  void Show(const Ref<SceneNode>& page);
  void Hide();
  void Update();
  bool ShowTimeLeft() const;  // answers whether any is left
};

}  // namespace G
