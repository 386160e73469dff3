#pragma once

#include "hud/unlock/SystemOpen1Proxy.h"
#include "ui/Window.h"
#include "ui/lists/LoopItem.h"

namespace G {

class ExtendImage;
class ItemCell;

// The plain face of a notice.
struct SystemOpenItemStateView1 : Component {
  Ref<Text> TextTitle, TextDes;
  Ref<ItemCell> ItemCellBox;
  Ref<Button> ButtonGet;
  Ref<Image> ImageAlreadyGet;

  void Fields(Binder& b) override;
  virtual void Show(const SystemNoticePo& notice, SystemOpen1Proxy::State state) const;
};

// The big one, with a picture.
struct SystemOpenItemStateView2 : SystemOpenItemStateView1 {
  Ref<ExtendImage> ImageLoaderTitleBg;
  Ref<Text> TextTitleBgDes;

  void Fields(Binder& b) override;
  void Show(const SystemNoticePo& notice, SystemOpen1Proxy::State state) const override;
};

struct SystemOpenItemView : LoopItem {
  std::vector<Ref<Text>> TextLevels;  // for a short text, and for a long one
  std::vector<Ref<Image>> BgHands;    // by state
  Ref<SystemOpenItemStateView1> plain;
  Ref<SystemOpenItemStateView2> big;

  void Fields(Binder& b) override;
  void ScrollCellContent(const List<Any>& obj) override;
};

struct SystemOpenView1 : BaseUIView {
  static constexpr char kTemplate[] = "UI/SystemOpen/SystemOpenTemplate1";

  Ref<LoopList> loopHorizontalScroll;
  Ref<Button> BtnClose;

  void Fields(Binder& b) override;
};

// The window with the track of features to come.
class SystemOpen1Mediator : public WindowMediator<SystemOpenView1> {
 public:
  SystemOpen1Mediator();

 private:
  void Open();
  void Refresh();
};

}  // namespace G
