#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"
#include "ui/lists/LoopItem.h"

namespace G {

struct VipTaskItem;

// One VIP task, or the line that closes the list.
class VipTaskItemView : public LoopItem {
 public:
  Ref<SceneNode> state0, state1;
  Ref<Text> txtName, txtVipExp, txtBg;
  Ref<Button> btnGet, btnGetWay, btnToPay;
  Ref<SceneNode> txtLoginTaskFinish;

  void ScrollCellContent(const List<Any>& obj) override;

 protected:
  void Fields(Binder& b) override;

 private:
  void ShowTask(const Ptr<VipTaskItem>& item);
  static std::string Title(const VipTaskItem& item);
  void OfferToGuide() const;
};

struct VipTaskView : BaseUIView {
  Ref<LoopList> list;

  void Fields(Binder& b) override;
};

// The list of tasks inside the VIP window.
class VipTaskMediator : public WindowMediator<VipTaskView> {
 public:
  VipTaskMediator();

 private:
  void Show(const Ref<SceneNode>& panel);
  void Refresh();
};

}  // namespace G
