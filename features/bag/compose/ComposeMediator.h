#pragma once

#include "ui/Window.h"
#include "ui/input/GaveWay.h"
#include "ui/keyboard/CountInput.h"
#include "ui/lists/LoopItem.h"

namespace G {

class ItemIconCell;
struct ComposeItem;
struct ComposeTab;

// A line of the list: a tab or a recipe.
struct ComposeLoopItem : LoopItem {
  Ref<Button> btnLevel1, btnLevel2;
  Ref<Text> txtLevel1Name, txtLevel1Arrow, txtLevel2Name;
  Ref<SceneNode> beSelectedLevel2, red;
  Ref<ItemIconCell> itemIconCell;

  void Fields(Binder& b) override;
  void ScrollCellContent(const List<Any>& entry) override;
  void ShowTab(const ComposeTab& tab) const;
  void ShowRecipe(const ComposeItem& recipe) const;
};

struct ComposeView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Compose/ComposeView";

  Ref<LoopList> loopVerticalScrollRect;
  Ref<Text> txtResultName, txtNum;
  Ref<ItemIconCell> resultItem;
  std::vector<Ref<ItemIconCell>> needItems;
  Ref<Button> btnCompose, btnDecrease, btnNum, btnAdd;
  Ref<Toggle> selectToggle;
  Ref<SceneNode> enterNumPos, none;
  bool isRefresh = false;  // all changes of items in one frame make one refresh

  void Fields(Binder& b) override;
  void Frame() override;
};

// The page on which a recipe is chosen and made. Keeps the red point of composing current, too.
class ComposeMediator : public WindowMediator<ComposeView> {
 public:
  ComposeMediator();

 private:
  void Show(const Ref<SceneNode>& page);
  void Detach() { view.Adopt({}); }
  void Bind();
  void ShowList(bool reset) const;
  void ShowRecipe();
  void ShowCount(int count) const;
  void ShowCosts(const ComposeItem& recipe, int count) const;
  int Limit(int wanted, bool typing) const;

  void OnTab(int tab);
  void OnRecipe(int id);
  void OnKey(SmallKeyboardKeyValue::KeyValue key, const Str& source) { composeCount.Press(key, source); }
  void OnMeansChanged();
  void Refresh();

  CountInput composeCount;
  bool isFilterCanCompose = false;
  GaveWay gaveWay_;  // a recipe, to the next one
};

}  // namespace G
