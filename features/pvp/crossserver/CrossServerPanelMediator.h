#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"
#include "ui/lists/LoopItem.h"

namespace G {

class ExtendImage;

// The card of an activity. Its row is the activity's id, or a negative number for one that is still to come.
class CrossServerLoopItem : public LoopItem {
 public:
  Ref<ExtendImage> imgBg, imgName;
  Ref<SceneNode> goIsOpen, effectRoot, goNotOpen, level, redPointItem;
  Ref<Text> txtOpenTime, txtLevel;
  Ref<Button> btnItem;

  void ScrollCellContent(const List<Any>& obj) override;

 protected:
  void Fields(Binder& b) override;

 private:
  static bool IsRed(int systemId);
  static void GoTo(int systemId);

  void ShowPictures(std::string_view title, std::string_view picture);
  void ShowLocked(int openLv);
  void ShowHours(int systemId);
};

struct CrossServerPanelView : BaseUIView {
  static constexpr char kTemplate[] = "Template/CrossServerPanel/CrossServerPanelView";

  Ref<Button> btnClose;
  Ref<LoopList> loopScrollRect;

  void Fields(Binder& b) override;
};

// The common entry of the activities that are played across servers.
class CrossServerPanelMediator : public WindowMediator<CrossServerPanelView> {
 public:
  CrossServerPanelMediator();

 private:
  void Show();
  void Close() { view.Close(); }
};

}  // namespace G
