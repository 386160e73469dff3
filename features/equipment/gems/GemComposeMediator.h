#pragma once

#include <map>

#include "ui/BaseUIView.h"
#include "ui/Window.h"
#include "ui/input/GaveWay.h"

namespace G {

class DynamicInfinityListRenderer;
class ItemCell;
struct GemComposeVO;

// A recipe in the list, with how often it can be made.
struct GemRecipeToggle : Component {
  Ref<Toggle> toggle;
  Ref<Text> txtName, txtNum;
  Ref<SceneNode> red;

  void Fields(Binder& b) override;
};

// An item with its name.
struct GemComposeCell : Component {
  Ref<ItemCell> cell;
  Ref<Text> txtName;

  void Fields(Binder& b) override;
  void ShowName() const;  // of what the cell shows
};

struct GemComposeView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Gem/GemCompose";

  // By colour.
  std::vector<Ref<Toggle>> categories;
  std::vector<Ref<SceneNode>> categoryReds;
  std::vector<Ref<ToggleGroup>> groups;
  Ref<GemRecipeToggle> toggleGemLevel;
  std::map<int, Ref<GemRecipeToggle>> dictToggleGemLevel;  // its copies, by recipe

  Ref<GemComposeCell> targetItem, costGem, costItem;
  Ref<SceneNode> content, arrow1, arrow2, superMark, effectRoot;
  Ref<Button> btnClose, btnCompose, btnSuperCompose;
  Ref<Image> imgCompose;
  Ref<Text> txtCompose, txtComposeTips;
  Ref<DynamicInfinityListRenderer> dynList;

  void Fields(Binder& b) override;
  void Created() override;
  void ShowCounts() const;
  void SetData(const GemComposeVO& recipe) const;

 private:
  void Arrange(bool withMaterial) const;
  void ShowShortage(const GemComposeVO& recipe) const;
};

// The window that makes gems out of lesser ones.
class GemComposeMediator : public WindowMediator<GemComposeView> {
 public:
  GemComposeMediator();

 private:
  void Show();
  void InitView();
  void BindEvent();
  void Select(int recipeId);
  void ChooseRecipe();  // the first that can be made, unless the chosen one can
  void OnSlotsChanged();
  void Close() { view.Close(); }

  std::optional<int> isSelectId;
  bool made_ = false;  // since the slots last changed
  GaveWay gaveWay_;    // a recipe, to the next one
};

}  // namespace G
