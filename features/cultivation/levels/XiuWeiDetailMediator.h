/*
 * Declares the window of ranks in three parts: a cell that draws one rank, a view with the list
 * and its close button, and a mediator that opens it on notification.
 */
#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"
#include "ui/lists/LoopItem.h"

namespace G {

class ExtendImage;

struct XiuWeiDetailItem : LoopItem {
  Ref<ExtendImage> imgLevel;
  Ref<Text> txtLevelName;
  // Marks the rank of the player's current level.
  Ref<SceneNode> own;

  void ScrollCellContent(const List<Any>& content) override;
  void Fields(Binder& b) override;
};

struct XiuWeiDetailView : BaseUIView {
  static constexpr char kTemplate[] = "Template/XiuWei/XiuWeiDetailView";

  Ref<Button> btnClose;
  Ref<LoopList> xiuWeiDetailList;

  void Fields(Binder& b) override;
};

// Lists the ranks of cultivation.
class XiuWeiDetailMediator : public WindowMediator<XiuWeiDetailView> {
 public:
  XiuWeiDetailMediator();

 private:
  void Show();
};

}  // namespace G
