/*
 * Drives the growth page of one appearance kind. Notes carry the kind's message and pass through
 * Own, so controllers of other kinds ignore them. UpdateGrowth redraws levels, items, skills,
 * fragments and totals from the proxy, while updateDisplayView redraws the model and its name.
 * Clicks send requests through the proxy, and the page follows when notes come back. The window of
 * looks is laid over the page, and the main part is hidden as long as it is there.
 */
#include "features/appearance/looks/ApperanceMediator.h"

#include "config/StaticGroup.h"
#include "config/records/DressPo.h"
#include "config/records/NewItemPo.h"
#include "features/appearance/OwnNotes.h"
#include "features/appearance/looks/HuaXingMediator.h"
#include "features/appearance/widgets/ApperanceModelView.h"
#include "features/items/ItemNotes.h"
#include "features/items/ItemVO.h"
#include "features/items/ResourcePointProxy.h"
#include "features/items/widgets/ItemCell.h"
#include "features/role/RoleNotes.h"
#include "net/ReconnectProxy.h"
#include "ui/Widgets.h"
#include "ui/dialogs/PopTips.h"
#include "ui/helpers/NADUtils.h"
#include "ui/widgets/CommonProgressBar.h"
#include "ui/widgets/OpenSources.h"
#include "world/characters/Hero.h"
#include "world/scene/SceneController.h"

namespace G {

ApperanceMediator::ApperanceMediator(ApperanceProxy& model) : ApperanceKindMediator(model.kind.mediator, model) {
  namespace N = NotificationConstant;
  using M = ApperanceMediator;
  On(N::SHOW_APPERANCE_VIEW, &M::Own<&M::showView>);
  On(N::UPDATE_APPERANCE_INFO, &M::Own<&M::Refresh>, When::Live);
  On(N::UPDATE_APPERANCE_EXP, &M::Own<&M::UpdateGrowth>, When::Live);
  On(N::UPDATE_APPERANCE_FRAGMENT, &M::Own<&M::UpdateGrowth>, When::Live);
  On(N::UPDATE_HUAXING_EQUIP, &M::Own<&M::updateDisplayView>, When::Live);
  On(N::SWITCH_IS_SHOW_HUAXING, &M::Own<&M::OnSwitch>);
  On(N::GO_TO_HUAXING, &M::Own<&M::OnGoToLooks>, When::Live);
  On(N::HIDE_HUAXING_VIEW, &M::Own<&M::OnReturn>, When::Live);
  // The item and point notes name no kind, so each controller hears them and sorts them out
  // itself. They are taken without a page too, because red points must stay right while it is
  // closed.
  On(N::GET_ITEM_NAD, &M::OnItems);
  On(N::RESOURCEPOINT_UPDATA, &M::OnPoint);
  On(N::DELETE_PARCEL_ITEM_SUC, &M::OnItemGone);
  On(N::ROLE_ATTRIBUTE_UPDATE, &M::UpdateGrowth, When::Live);
  ReconnectProxy::Renew().Add([this] { isHuaXingHide = !proxy.IsShow(); });  // what was asked may be lost
}

void ApperanceMediator::showView(const Ref<SceneNode>& page) {
  // Clicks are bound just when a page is newly adopted; a repeated note for a page already held
  // only redraws it.
  if (view.Adopt(page)) addEvent();
  if (!view) return;
  view.Node()->SetActive(true);
  Localize(view->txtFragment, 19911173);
  Localize(view->txtUpgrade, 19911161, Localized(12900017));
  view->txtLooksTitle->SetText("化形属性加成");
  view->txtFragmentsTitle->SetText("外观光辉加成");
  ShowAll();
}

void ApperanceMediator::addEvent() {
  Click(view->btnHuaXing, [this] { huaXingOnClick({}); });
  Click(view->btnHide, [this] { hideOnClick(); });
}

void ApperanceMediator::ShowAll() {
  // The page may have been left with the looks on top, so it first returns to its main part.
  hideHuaXingView();
  Refresh();
}

void ApperanceMediator::Refresh() {
  UpdateGrowth();
  updateDisplayView();
}

void ApperanceMediator::OnSwitch() {
  if (view) updateDisplayView();
  // The hero's trail depends on the switch as well, and changes even if the page isn't shown.
  if (const auto hero = SceneController::CurrentHero()) hero->DoChangeTrailEffect();
}

void ApperanceMediator::OnGoToLooks(const Str& item) { huaXingOnClick(item); }

void ApperanceMediator::OnReturn() {
  hideHuaXingView();
  UpdateGrowth();  // looks count in the totals
}

void ApperanceMediator::OnItems(const ItemList& items) {
  if (view) proxy.AfterUpgradeItemUse();
  // The list may be null; the step above runs regardless.
  if (!items) return;
  for (const auto& item : items) proxy.UpdateRedPointByItem(item->itemId);
}

void ApperanceMediator::OnPoint(const Ptr<ResourcePointVO>& point) {
  if (point->Id == proxy.kind.ExpType) {
    // A change of this kind's experience points counts as the answer to the last feeding and lets
    // upgradeItemOnClick send again.
    feeding_.Forget();
    if (view) proxy.AfterUpgradeItemUse();
  }
  proxy.UpdateRedPointByItem(point->Id);
}

void ApperanceMediator::OnItemGone(const Ptr<ItemVO>& item) { proxy.UpdateRedPointByItem(item->itemId); }

void ApperanceMediator::UpdateGrowth() {
  updateBaseInfo();
  updateUpgradeItem();
  updatePassiveSkillPanel();
  updateFragmentInfo();
  updateAttributeView();
}

void ApperanceMediator::updateBaseInfo() {
  // At the highest level the bar is drawn full: with a need of 500 it reads 500/500, whatever
  // experience is stored.
  const int need = proxy.LevelExp(), gained = proxy.IsReachMaxLevel() ? need : proxy.Exp();
  Localize(view->txtLevel, 19911126, proxy.Level());
  view->txtExp->SetText(Format("{0}/{1}", gained, need));
  view->expBar->SetChangeType(ValueChangeType::Lerp, 0.1f);
  view->expBar->SetDest(proxy.Level(), NADUtils::GetProgressBarValue(gained, need));
}

void ApperanceMediator::updateUpgradeItem() {
  const auto items = proxy.GetUpgradeItemInfo();
  FillCells(view->upgradeItems, static_cast<int>(items.size()), [&](ItemCell& cell, int i) {
    // A place without an item still gets a cell, an empty one.
    if (!items.at(i)) return cell.EmptyItemCell();
    const int id = items.at(i)->id;
    cell.UpdateItemCell2(id, 0);
    // Shows how many the player owns. An item at 0 keeps its click, which then leads to its
    // sources.
    cell.setCount(proxy.ItemCount(id));
    cell.onClickAction = [this, id](const Any&) { upgradeItemOnClick(id); };
  });
}

void ApperanceMediator::updatePassiveSkillPanel() {
  const auto& skills = proxy.passiveSkillLockInfo();
  FillCells(view->skillCells, static_cast<int>(skills.size()), [&](ApperancePSkillCell& cell, int i) {
    // The skills are walked in the container's own order, so cell i shows its i-th pair of skill
    // and unlocking level.
    const auto [skillId, unlockLv] = *std::next(skills.begin(), i);
    cell.UpdatePSkillCell(proxy, skillId, unlockLv);
  });
}

void ApperanceMediator::updateFragmentInfo() {
  const auto slots = proxy.FragmentIndex();
  FillCells(view->fragmentCells, static_cast<int>(slots.size()),
            [&](ApperanceFragmentCell& cell, int i) { cell.Show(proxy, slots.at(i)); });
}

// Fills three lists from one row template: what the next level adds, the total of the looks and
// the total of the fragments.
void ApperanceMediator::updateAttributeView() {
  const auto fill = [this](const Ref<SceneNode>& grid, const ApperanceProxy::Attributes& lines) {
    FillRows(grid, RefTo(&view->attributeTemplate->Node()), static_cast<int>(lines.size()),
             [&](SceneNode& row, int i) { row.Get<Text>()->SetText(lines.at(i).GetDescri()); });
  };
  fill(view->attributePanel, proxy.GetNextLevelAddAttributes());
  fill(view->looksGrid, proxy.TotalOfLooks());
  fill(view->fragmentsGrid, proxy.TotalOfFragments());
  view->txtPower->SetText(std::to_string(proxy.GetTotalBattlePower()));
}

void ApperanceMediator::updateDisplayView() {
  // Takes the proxy's state again, which overrides a flip made by hideOnClick that wasn't carried
  // out.
  isHuaXingHide = !proxy.IsShow();
  view->txtHide->SetText(isHuaXingHide ? "显示" : "隐藏");
  const auto worn = Find<DressPo>(proxy.HuaXingId());
  // Hiding swaps only the model for the default dress. The name remains that of the look worn, and
  // the button names what a press will do.
  const auto shown = isHuaXingHide ? Find<DressPo>(proxy.DefaultDressId()) : worn;
  view->txtName->SetText(worn ? worn->name() : Str());
  if (!shown) return view->modelView->HideModel();
  view->modelView->ShowModel(shown->id, shown->resourceId, proxy.kind.Message);
}

// The checks go from final to passing: highest level, none owned, then an answer still awaited.
void ApperanceMediator::upgradeItemOnClick(int itemId) {
  if (proxy.IsReachMaxLevel()) return PopTips::ShowPopTips("已达到满级");
  if (proxy.ItemCount(itemId) == 0) return OpenSources(itemId);
  if (feeding_) return Tip(22500103);
  // Waiting begins only if the request went out; otherwise no answer would come to end it.
  if (proxy.UseUpgradeItem(itemId)) feeding_.Begin();
}

void ApperanceMediator::hideOnClick() {
  // Flips at once, without waiting for the answer, so two quick presses ask for opposite things:
  // from shown, the first sends false and the second true.
  isHuaXingHide = !isHuaXingHide;
  proxy.SendC2SAppearanceEditShow(!isHuaXingHide);
}

void ApperanceMediator::huaXingOnClick(const Str& unlockItemId) {
  // Hidden before the window loads, because the callback reads this very flag to learn whether the
  // player has come back.
  view->mainObj->SetActive(false);
  HuaXingMediator::Of(proxy.kind)->UpdateViewSelectedId(unlockItemId);
  huaXing_.Open({.path = proxy.kind.huaXingTemplate}, [this](HuaXingView&, bool) {
    // The page went away while the window was loading, so nothing is left to lay it on.
    if (!view) return huaXing_.Close();
    BaseUIView::setParent(huaXing_.Node(), view.Node());
    if (view->mainObj->Active()) return hideHuaXingView();  // the player has gone back meanwhile
    SendNotification(NotificationConstant::SHOW_HUAXING_VIEW, huaXing_.Node(), proxy.kind.Message);
  });
}

void ApperanceMediator::hideHuaXingView() {
  // The window is hidden only while it hangs under this page. If a tab of the panel has taken it
  // over, it must stay visible there.
  if (huaXing_ && huaXing_.Node()->Parent() == view.Node()) huaXing_.Node()->SetActive(false);
  view->mainObj->SetActive(true);
}

}  // namespace G
