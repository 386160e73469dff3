/*
 * Runs the page on which the player chooses a recipe and makes a piece of equipment. curSelectId
 * and isUnfold are its whole state: Tabs derives the list on the left from them, and Chosen the
 * recipe whose results and cost fill the right side. A click on a tab comes back as a notification
 * to OnSelectTab, which changes that state and redraws everything. New items only redraw the tabs
 * and the cost. Making goes through several checks before a notification with the recipe's id is
 * sent.
 */
#include "features/equipment/forge/EquipMadeMediator.h"

#include <numeric>

#include "config/Entries.h"
#include "config/helpers/ColorUtil.h"
#include "config/records/EquipBuildPo.h"
#include "config/records/NewItemPo.h"
#include "engine/widgets/LoopList.h"
#include "features/equipment/EquipProxy.h"
#include "features/equipment/EquipUpVO.h"
#include "features/equipment/OwnNotes.h"
#include "features/items/ItemNotes.h"
#include "features/items/ItemProxy.h"
#include "features/items/PropTip.h"
#include "features/items/widgets/ItemIconCell.h"
#include "features/role/RoleInfoProxy.h"
#include "ui/Widgets.h"
#include "ui/dialogs/AskFirst.h"
#include "ui/widgets/OpenSources.h"

namespace G {

std::string EquipMadeTab::GetTabName() const {
  // A type that is no position gets an empty name, so its recipe tabs show the tier alone.
  const Str position =
      IsEquipPosition(po->equipType) ? KLocalization::GetLocalString(NameOfPosition(po->equipType)) : "";
  return tab == kPosition ? position.Text() : Format(KLocalization::GetLocalString("{0}阶{1}"), po->lv, position);
}

void EquipBuildTabItem::Fields(Binder& b) {
  LoopItem::Fields(b);
  b.Part(big, "BigImgUnChoose");
  b.Part(txtNames[0], "BigImgUnChoose/txtName");
  b.Part(icon, "BigImgUnChoose/Icon");
  b.Part(bigChosen, "BigImgChoose");
  b.Part(txtNames[1], "BigImgChoose/txtName");
  b.Part(iconChosen, "BigImgChoose/Icon");
  b.Part(small, "SmallImgLine");
  b.Part(txtNames[2], "SmallImgLine/txtName");
  b.Part(smallChosen, "SmallImgChoose");
  b.Part(txtNames[3], "SmallImgChoose/txtName");
  b.Part(redPoint1, "RedPoint1");
  b.Part(redPoint2, "RedPoint2");
}

// One cell serves both kinds of tab: the big parts for a position, the small ones for a recipe.
// Every part is set each time, so a reused cell keeps nothing of its former row.
void EquipBuildTabItem::ScrollCellContent(const List<Any>& obj) {
  const auto row = obj.at(1).As<Ptr<EquipMadeTab>>();
  const bool isBig = row->tab == EquipMadeTab::kPosition, red = row->red;
  big->SetActive(isBig);
  bigChosen->SetActive(isBig && row->select);
  redPoint1->SetActive(isBig && red);
  small->SetActive(!isBig);
  smallChosen->SetActive(!isBig && row->select);
  redPoint2->SetActive(!isBig && red);
  Node().NeedRect().SetSizeDelta({177, isBig ? 53.0f : 41.0f});
  // All four texts get the name, since which of them is visible depends on the kind and the
  // selection.
  for (const auto& name : txtNames) name->SetText(row->GetTabName());
  icon->SetSprite("NewEquip", Format("zbxt_icon0{0}a", row->po->equipType));
  iconChosen->SetSprite("NewEquip", Format("zbxt_icon0{0}", row->po->equipType));
  Click(RefTo(&Node()), [row] { NoteSender::SendNotification(NotificationConstant::CLICKTAB_EQUIP_MADE, row); });
}

void EquipMadePreItem::Fields(Binder& b) {
  b.Part(itemCell, "ItemIconCell");
  b.Part(txtQuality, "Quality");
  b.Part(txtRate, "Rate");
}

void EquipMadeView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Rows<EquipBuildTabItem>(loop, "Left/Loop");
  b.Part(texName, "Right/Title/Name");
  b.Part(texLevel, "Right/Title/Level");
  b.EachChild(preItemList, "Right/Preview/Group", 4);
  b.EachChild(listSlotItem, "Right/Cost/Group", 4);
  b.Part(btnMake, "BtnMake");
}

void EquipMadeView::SetPreview(const EquipBuildPo& recipe) const {
  const auto results = text::Ints(recipe.awardItem, '|', text::Bad::Zero);
  const auto weights = text::Ints(recipe.awardWeight, '|', text::Bad::Zero);
  // Chances are shares of the sum of the weights: 1|3 gives 25% and 75%. The float keeps the
  // division from dropping the fraction.
  const auto total = static_cast<float>(std::reduce(weights.begin(), weights.end()));
  // The first result lends the recipe its title, so a recipe needs at least one; at() throws
  // otherwise.
  texName->SetText(G::Find<NewItemPo>(results.at(0))->name());
  const int wearLevel = EquipUpVO::WearLevel(recipe.lv);
  const std::string level = RoleInfoProxy::GetRankLevelStrByLv(wearLevel);
  // Red marks a piece that the player could make but not yet wear.
  texLevel->SetText(MyRole().level < wearLevel ? ColorUtil::ColorText("FF0000", level) : level);
  FillCells(preItemList, static_cast<int>(results.size()), [&](EquipMadePreItem& row, int i) {
    row.itemCell->UpdateItemById(results.at(i), 0);
    row.txtQuality->SetText(ColorUtil::GetQualityDescByItemQuality(row.itemCell->itemPo->quality));
    row.txtRate->SetText(Format("{0}%", static_cast<float>(weights.at(i)) / total * 100));
  });
}

void EquipMadeView::SetSlotItem(const EquipBuildPo& recipe) const {
  // Shared by the colour and the click. The click counts the bag anew, so it goes by what the
  // player holds at that moment: the sources if short, the item's tip if not.
  const auto lacks = [](IdNumberVo need) { return ItemProxy::Instance()->GetParcelItemNumByID(need.id) < need.num; };
  const auto cost = ReadEntries<IdNumberVo>(recipe.costItem);
  FillCells(listSlotItem, static_cast<int>(cost.size()), [&](ItemIconCell& cell, int i) {
    const IdNumberVo need = cost.at(i);
    cell.UpdateItemById(need.id, 0);
    cell.txtItemCount->SetText(ColorUtil::ColorText(lacks(need) ? "FF0000" : "FFFFFF", std::to_string(need.num)));
    ShowPart(cell.txtItemCount, true);
    cell.onClickAction = [=](ItemIconCell&) {
      lacks(need) ? OpenSources(need.id, 0) : PropTip::Show(G::Find<NewItemPo>(need.id));
    };
  });
}

EquipMadeMediator::EquipMadeMediator() : WindowMediator("EquipMadeMediator") {
  namespace N = NotificationConstant;
  On(N::SHOW_EQUIP_MADE_VIEW, &EquipMadeMediator::Show);
  On(N::CLOSE_EQUIP_MADE_VEIW, &EquipMadeMediator::Close);
  On(N::CLICKTAB_EQUIP_MADE, &EquipMadeMediator::OnSelectTab, When::Live);
  On(N::GET_ITEM_NAD, &EquipMadeMediator::Refresh, When::Live);
  DataModelManager::RegisterDataModel(this);
}

void EquipMadeMediator::Show(const Ref<SceneNode>& page) {
  // The button is wired only when Adopt reports true, so showing the same page again adds no
  // second handler.
  if (view.Adopt(page)) Click(view->btnMake, [this] { EquipMade(); });
  // 0 means that nothing was chosen yet; a later choice survives closing and reopening the page.
  if (curSelectId == 0) curSelectId = EquipProxy::GetBuildPos().at(0)->id;
  isUnfold = true;
  view->loop->ClearCells();
  SetInfo();
}

void EquipMadeMediator::OnSelectTab(const Ptr<EquipMadeTab>& row) {
  // A click on the position that is already open folds or unfolds it and keeps the chosen recipe.
  // Any other position tab selects the recipe it carries, which is the first one of that position.
  if (row->tab == EquipMadeTab::kPosition && row->po->equipType == Chosen()->equipType) {
    isUnfold = !isUnfold;
  } else {
    isUnfold = true;
    curSelectId = row->po->id;
  }
  SetInfo();
}

void EquipMadeMediator::SetInfo() {
  ShowRecipes();
  view->SetPreview(*Chosen());
  view->SetSlotItem(*Chosen());
}

void EquipMadeMediator::ShowRecipes() const {
  view->loop->SetRows(Tabs());
  view->loop->RefreshCells();
}

std::vector<Ptr<EquipMadeTab>> EquipMadeMediator::Tabs() const {
  // Recipes are listed up to one tier above the rank: rank 2 shows tiers up to 3.
  const int highestTier = RoleInfoProxy::Instance()->rank() + 1;
  std::vector<Ptr<EquipMadeTab>> tabs;
  Ptr<EquipMadeTab> position;
  for (const auto& recipe : EquipProxy::GetBuildPos()) {
    const int type = recipe->equipType;
    const bool open = type == Chosen()->equipType, red = EquipProxy::CanEquipMade(recipe);
    // A heading starts whenever the type changes, so the recipes must come grouped by type; a type
    // that returned later would get a second heading.
    if (!position || position->po->equipType != type) {
      tabs.push_back(position = New<EquipMadeTab>(EquipMadeTab::kPosition, open, recipe));
    }
    // The heading is already in the list but shared by pointer, so its dot still gathers from
    // every recipe of the group, including those that are folded away or above the tier limit.
    position->red |= red;
    if (open && isUnfold && recipe->lv <= highestTier) {
      const bool isOnly = EquipProxy::GetBuildPosByType(type).size() == 1;  // the position's dot says it already
      tabs.push_back(New<EquipMadeTab>(EquipMadeTab::kRecipe, recipe->id == curSelectId, recipe, red && !isOnly));
    }
  }
  return tabs;
}

void EquipMadeMediator::Refresh() {
  // Items can change before a recipe has been chosen, and then there is nothing to redraw.
  if (!Chosen()) return;
  ShowRecipes();
  // The preview is left alone, because its results and chances depend on the recipe and not on the
  // bag.
  view->SetSlotItem(*Chosen());
}

void EquipMadeMediator::EquipMade() const {
  if (!EquipProxy::CanEquipMade(Chosen())) return Tip(21801355);
  if (!ItemProxy::Instance()->canPutinBackpack(true)) return;
  // The id is copied, so a confirmation given later makes the recipe that was chosen at the click,
  // even if the selection has moved on.
  const auto make = [id = curSelectId] { SendNotification(NotificationConstant::SHOW_EQUIP_EFFECT, id); };
  const int wearLevel = EquipUpVO::WearLevel(Chosen()->lv);
  // Too low a level does not forbid making the piece; it only asks first.
  if (MyRole().level >= wearLevel) return make();
  AskFirst("打造", Format("{0}才可穿戴，仍要打造吗？", RoleInfoProxy::GetRankLevelStrByLv(wearLevel)), make);
}

Row<EquipBuildPo> EquipMadeMediator::Chosen() const { return Find<EquipBuildPo>(curSelectId); }

}  // namespace G
