#pragma once

#include "features/cultivation/ShenGongProxy.h"
#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace msg {
struct ShengongMsg;
}

namespace G {

// One divine skill, with what its next level costs.
struct ShenGongItem : Component {
  Ref<Text> txtName, txtLevel, txtEffect, txtCost;
  Ref<Button> btnUpgrade;
  Ref<SceneNode> red;

  void Fields(Binder& b) override;
  void Show(const msg::ShengongMsg& skill, bool own);
};

struct ShenGongView : BaseUIView {
  static constexpr char kTemplate[] = "Template/ShenGong/ShenGongView";

  Ref<SceneNode> list;
  Ref<ShenGongItem> item;

  void Fields(Binder& b) override;
};

// The page of the role window that lists the divine skills: the player's own, or those of the one looked at.
class ShenGongMediator : public WindowMediator<ShenGongView> {
 public:
  ShenGongMediator();

 private:
  void Show(const Ref<SceneNode>& page);
  void Refresh();
  void AskForList() { ShenGongProxy::AskForList(); }
  void Close() { view.Close(); }
};

}  // namespace G
