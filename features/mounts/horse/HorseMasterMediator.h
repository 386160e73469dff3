/*
 * Declares the mastery page with its tiles, and the pop-up list with its rows, each view with a
 * mediator of its own. The views only hold the widgets that Fields binds, and the mediators fill
 * them from HorseProxy. The two mediators don't know each other and meet only through notes.
 */
#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"
#include "ui/lists/LoopItem.h"

namespace G {

class ItemCell;
struct HorseMasterSelectVO;

struct HorseMasterItem : Component {
  Ref<Button> btn;
  Ref<Image> icon;
  Ref<SceneNode> select, line;
  Ref<Text> level;

  void Show(const HorseMasterSelectVO& mastery, bool selected);
  void Fields(Binder& b) override;
};

struct HorseMasterView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Horse/HorseMaster";

  Ref<Text> txtAttribute, txtValue, txtMasterTip, txtName;
  // Parent of the tiles in listItem; moving it brings the selected group of three into sight.
  Ref<SceneNode> costRoot, positions;
  Ref<ItemCell> itemTemplate;
  std::vector<Ref<HorseMasterItem>> listItem;
  Ref<Button> btnActive, btnAll;

  void Fields(Binder& b) override;
};

// The eight masteries in a row, and the next level of the selected one.
class HorseMasterMediator : public WindowMediator<HorseMasterView> {
 public:
  HorseMasterMediator();

 private:
  void Show(const Ref<SceneNode>& page);
  void BindEvent();
  void SetData();
  static std::string ValueText(const HorseMasterSelectVO& mastery);
  void CloseView() { view.Close(); }

  // Position counted from 1, as in HorseMasterSelectVO::pos. Show sets it anew each time the page
  // appears, so a clicked choice doesn't outlast that.
  int selected_ = 1;
};

struct HorseMasterLoopItem : LoopItem {
  Ref<Text> textName, textLv, textAttr;

  void ScrollCellContent(const List<Any>& content) override;
  void Fields(Binder& b) override;
};

struct HorseMasterAll : BaseUIView {
  static constexpr char kTemplate[] = "Template/Horse/HorseMasterAll";

  Ref<LoopList> loop;
  Ref<Button> btnClose, maskBg;

  void Fields(Binder& b) override;
};

// All masteries at a glance.
class HorseMasterAllMediator : public WindowMediator<HorseMasterAll> {
 public:
  HorseMasterAllMediator();

 private:
  void Show();
  void Hide() { view.Close(); }
};

}  // namespace G
