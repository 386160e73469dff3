/*
 * Lists the gem recipes under their colours, shows what the chosen one needs and sends the order
 * to make it. isSelectId holds the choice: a toggle sets it through Select, and ChooseRecipe moves
 * it when the chosen recipe can no longer be made. Item and slot changes both recount the recipes
 * through ChooseRecipe. A slot change also plays the success effect, provided that made_ was set
 * by an earlier press.
 */
#include "features/equipment/gems/GemComposeMediator.h"

#include "config/helpers/ColorUtil.h"
#include "config/records/GemComposePo.h"
#include "config/records/NewItemPo.h"
#include "engine/widgets/ToggleGroup.h"
#include "features/equipment/EquipmentNotes.h"
#include "features/equipment/GemComposeVO.h"
#include "features/equipment/GemFillVO.h"
#include "features/equipment/GemProxy.h"
#include "features/equipment/OwnNotes.h"
#include "features/equipment/gems/GemItems.h"
#include "features/items/ItemNotes.h"
#include "features/items/widgets/ItemCell.h"
#include "hud/HudNotes.h"
#include "ui/Widgets.h"
#include "ui/effects/UiEffect.h"
#include "ui/helpers/Grey.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "util/Lists.h"

namespace G {

void GemRecipeToggle::Fields(Binder& b) {
  b.Part(toggle, "");
  b.Part(txtName, "Label");
  b.Part(txtNum, "NumText");
  b.Part(red, "Red");
}

void GemComposeCell::Fields(Binder& b) {
  b.Part(cell, "");
  b.Part(txtName, "Text");
}

// Reads the item from the cell, so the cell must have been given its item first, as SetData does.
void GemComposeCell::ShowName() const {
  txtName->SetText(ColorUtil::GetColorStringByQuality(cell->itemPo->name().Text(), cell->itemPo->quality));
}

void GemComposeView::Fields(Binder& b) {
  constexpr int kColours = 4;
  BaseUIView::Fields(b);
  b.Parts(categories, "Left/Viewport/Content/Gem{0}Toggle", 1, kColours);
  b.Parts(categoryReds, "Left/Viewport/Content/Gem{0}Toggle/Red", 1, kColours);
  b.Parts(groups, "Left/Viewport/Content/Gem{0}", 1, kColours);
  b.Part(toggleGemLevel, "Left/Viewport/Content/GemLevelToggle");
  b.Part(content, "Content");
  b.Part(targetItem, "Content/ItemCell1");
  b.Part(costGem, "Content/ItemCell2");
  b.Part(arrow1, "Content/ItemCell2/Arrow");
  b.Part(costItem, "Content/ItemCell3");
  b.Part(arrow2, "Content/ItemCell3/Arrow");
  b.Part(btnClose, "btn_close");
  b.Part(imgCompose, "BtnCompose");
  b.Part(btnCompose, "BtnCompose");
  b.Part(txtCompose, "BtnCompose/Text");
  b.Part(txtComposeTips, "BtnCompose/TxtComposeTips");
  b.Part(btnSuperCompose, "BtnSuperCompose");
  b.Part(superMark, "BtnSuperCompose/Image");
  b.Part(effectRoot, "effectRoot");
  b.Rows<GemFillInItem>(dynList, "FillInList/ListContainer/List");
}

void GemComposeView::Created() {
  BaseUIView::Created();
  content->Transform().SetLocalPosition({});
  Localize(txtComposeTips, 22000033);
  content->SetActive(false);  // until a gem is chosen
  SetGrey(imgCompose, true);
  Arrange(costItem->Node().Active());
}

void GemComposeView::ShowCounts() const {
  // The marks start off and are turned on by the rows below. One recipe that can be made is enough
  // for its colour, and clearing inside the loop would wipe out the result of an earlier row.
  for (const auto& red : categoryReds) red->SetActive(false);
  for (const auto& [id, row] : dictToggleGemLevel) {
    const GemComposeVO recipe{id};
    // How often the recipe can be made now: 3 gives "(3)" and a red mark, 0 gives an empty text
    // and none.
    const int times = recipe.IsCostEnoughNumber();
    row->txtNum->SetText(times > 0 ? Format("({0})", times) : "");
    row->red->SetActive(times > 0);
    if (times > 0) At1(categoryReds, recipe.GetComposePo()->type)->SetActive(true);
  }
  ShowPart(btnCompose, !dictToggleGemLevel.empty());
}

void GemComposeView::SetData(const GemComposeVO& recipe) const {
  // An item id of 0 means that the recipe takes gems alone; the material cell is then hidden and
  // not filled.
  const bool withMaterial = recipe.GetCostItemId() != 0;
  content->SetActive(true);
  Arrange(withMaterial);
  if (withMaterial) {
    costItem->cell->SetItemCell1(recipe.GetCostItemId(), recipe.GetCostItemNum(), recipe.GetCostItemOwnNum());
    costItem->ShowName();
  }
  costGem->cell->SetItemCell1(recipe.GetCostGemId(), recipe.GetCostGemNum(), recipe.GetCostGemOwnNum());
  costGem->ShowName();
  targetItem->cell->UpdateItemCell2(recipe.GetItemId(), 1);
  targetItem->ShowName();
  ShowShortage(recipe);
  dynList->SetDataProvider(GemProxy::Instance()->getFillInGemByType(recipe.GetComposePo()->type));
}

// With a material the gem cell moves to x -70 and the arrows lean at 45 and 135 degrees. Without
// one it sits at -10 with its arrow at 90. The second arrow hangs under the material cell and
// disappears with it.
void GemComposeView::Arrange(bool withMaterial) const {
  ShowPart(costItem, withMaterial);
  arrow1->Transform().SetLocalEuler({0, 0, withMaterial ? 45.0f : 90.0f});
  arrow2->Transform().SetLocalEuler({0, 0, withMaterial ? 135.0f : 0.0f});
  costGem->Node().Rect()->SetAnchored({withMaterial ? -70.0f : -10.0f, -120});
}

void GemComposeView::ShowShortage(const GemComposeVO& recipe) const {
  // The place is the distance from Gems: Gems itself takes 22000037, the next value 22000038. A
  // fourth kind of shortage would need a hint here, as at() throws beyond the third.
  static constexpr std::array kHints{22000037, 22000038, 22000039};  // from `GemShortage::Gems` on
  const auto [shortage, missing] = recipe.GetWillCostList();
  const bool lacks = shortage != GemShortage::None;
  txtCompose->SetColor(ColorUtil::StringToColor(lacks ? "5E6292" : "B6752F"));
  SetGrey(imgCompose, lacks);
  ShowPart(txtComposeTips, lacks);
  if (lacks) Localize(txtComposeTips, kHints.at(shortage - GemShortage::Gems), missing);
}

GemComposeMediator::GemComposeMediator() : WindowMediator("GemComposeMediator") {
  namespace N = NotificationConstant;
  On(N::SHOW_GEM_COMPOSE, &GemComposeMediator::Show);
  On(N::SLOT_STATE_CHANGE, &GemComposeMediator::OnSlotsChanged, When::Live);
  On(N::GET_ITEM_NAD, &GemComposeMediator::ChooseRecipe, When::Live);
  On(N::ELF_ClOSE_SECOND_VIEW, &GemComposeMediator::Close);
}

void GemComposeMediator::Show() {
  view.Open({.path = GemComposeView::kTemplate, .layer = CanvasLayerOption::Window},
            [this](GemComposeView&, bool fresh) {
              // Rows and handlers are made once per new window, or they would double. The choice
              // of recipe is renewed at every opening.
              if (fresh) {
                InitView();
                BindEvent();
              }
              ChooseRecipe();
            });
}

void GemComposeMediator::InitView() {
  // A new window has no rows yet, so a choice or a pending success from the last one must not
  // carry over.
  isSelectId.reset();
  made_ = false;
  view->dynList->InitRendererList();
  for (const auto& recipe : GemProxy::Instance()->GetListGemComposePo()) {
    const auto& group = At1(view->groups, recipe->type);
    const auto row = view->dictToggleGemLevel[recipe->id] =
        SceneNode::Copy(view->toggleGemLevel, RefTo(&group->Node()));
    ShowPart(row, true);
    row->txtName->SetText(GemComposeVO{recipe->id}.GetName());
    row->toggle->SetGroup(group);
    row->toggle->changed.Add([this, id = recipe->id](bool on) {
      // A toggle that goes off is ignored, since the one that goes on makes the new choice.
      if (!on) return;
      gaveWay_ = {};  // the player has chosen himself
      Select(id);
    });
  }
}

void GemComposeMediator::BindEvent() {
  Click(view->btnClose, [this] { Close(); });
  Click(view->btnCompose, [this] {
    if (!isSelectId || gaveWay_.Refuses()) return;
    // Set before sending, so that the slot change which follows finds it. The |= keeps an earlier
    // success: if the first press can make a gem and a second cannot, made_ remains true.
    made_ |= GemComposeVO{*isSelectId}.IsCostEnoughNumber() > 0;
    GemProxy::SendComposeGem({*isSelectId});
  });
  Click(view->btnSuperCompose, [mark = view->superMark] { mark->SetActive(!mark->Active()); });
  for (int i = 0; const auto& category : view->categories) {
    // Pairs each category with the group at the same place. It is called once right away to match
    // the toggle's starting state, then on each change.
    const auto fold = [group = view->groups.at(i++)](bool on) { ShowPart(group, on); };
    fold(category->IsOn());
    category->changed.Add(fold);
  }
}

// Each colour has a group of its own, so the toggles of the others don't go off by themselves.
void GemComposeMediator::Select(int recipeId) {
  isSelectId = recipeId;
  // Set quietly because the change handler of a row calls Select, and a loud change would lead
  // back into here.
  for (const auto& [id, row] : view->dictToggleGemLevel) row->toggle->SetQuietly(id == recipeId);
  view->SetData({recipeId});
}

void GemComposeMediator::ChooseRecipe() {
  const auto canMake = [](int id) { return GemComposeVO{id}.IsCostEnoughNumber() > 0; };
  view->ShowCounts();
  const auto first =
      FirstWhere(GemProxy::Instance()->GetListGemComposePo(), [&](auto row) { return canMake(row->id); });
  // A choice that can still be made is left alone. If recipe 5 has run out and 2 is the first that
  // can be made, the choice moves to 2; if none can be made, 5 stays and its shortage is shown.
  if (first && !(isSelectId && canMake(*isSelectId))) {
    At1(view->categories, first->type)->SetOn(true);
    // Noted just when an earlier choice was replaced, so that a press meant for the old recipe can
    // be refused. The first choice in a new window replaces nothing.
    if (isSelectId) gaveWay_.Note();
    isSelectId = first->id;
  }
  if (isSelectId) Select(*isSelectId);
}

void GemComposeMediator::OnSlotsChanged() {
  ChooseRecipe();
  // Reads and clears the mark in one step, so one successful press gives one effect however many
  // slot changes follow.
  if (!std::exchange(made_, false)) return;  // a gem was only taken out of its slot
  view->effectRoot->SetActive(true);
  // When one effect ends another may still be playing under the same root, so the root is hidden
  // just when it has no children left.
  UiEffect(
      view->effectRoot, "Q_Gem_03", [root = view->effectRoot] { ShowPart(root, root->ChildCount() > 0); }, true,
      CanvasLayerOption::Window);
}

}  // namespace G
