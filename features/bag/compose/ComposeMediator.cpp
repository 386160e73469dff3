/*
 * Runs the compose page: a list of tabs and recipes, the chosen recipe with its costs, and the
 * number to make. ComposeProxy holds the selection and the lines, while the mediator holds the
 * filter and the number. Clicks on rows come back as notifications, change the proxy and redraw
 * what depends on it. Changes of items or currencies only set a flag on the view, whose next Frame
 * sends the one notification that leads to Refresh.
 */
#include "features/bag/compose/ComposeMediator.h"

#include "config/StaticGroup.h"
#include "config/helpers/ColorUtil.h"
#include "config/records/NewItemPo.h"
#include "engine/widgets/LoopList.h"
#include "features/bag/ComposeProxy.h"
#include "features/bag/OwnNotes.h"
#include "features/items/ItemNotes.h"
#include "features/items/ItemProxy.h"
#include "features/items/ResourcePointProxy.h"
#include "features/items/widgets/ItemIconCell.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "ui/UiNotes.h"
#include "ui/Widgets.h"
#include "ui/helpers/NADUtils.h"

namespace G {

void ComposeLoopItem::Fields(Binder& b) {
  LoopItem::Fields(b);
  b.Part(btnLevel1, "TabLevel1");
  b.Part(txtLevel1Name, "TabLevel1/Label");
  b.Part(txtLevel1Arrow, "TabLevel1/mark");
  b.Part(btnLevel2, "TabLevel2");
  b.Part(beSelectedLevel2, "TabLevel2/Background");
  b.Part(itemIconCell, "TabLevel2/ItemIconCell");
  b.Part(txtLevel2Name, "TabLevel2/Label");
  b.Part(red, "Red");
}

void ComposeLoopItem::ScrollCellContent(const List<Any>& entry) {
  const Any& line = entry.at(1);
  // A line holds either a tab or a recipe, and the type stored in it is the only thing that tells
  // them apart.
  const bool isTab = line.Is<Ptr<ComposeTab>>();
  // Both parts are switched each time, since a reused row may have shown the other kind before.
  ShowPart(btnLevel1, isTab);
  ShowPart(btnLevel2, !isTab);
  isTab ? ShowTab(*line.As<Ptr<ComposeTab>>()) : ShowRecipe(*line.As<Ptr<ComposeItem>>());
}

void ComposeLoopItem::ShowTab(const ComposeTab& tab) const {
  Localize(txtLevel1Name, tab.nameId);
  txtLevel1Arrow->SetText(tab.isExpand ? "▲" : "▼");
  red->SetActive(tab.isRed);
  // Keeps the id and not the tab, which is only borrowed for this call.
  Click(btnLevel1, [id = tab.id] { NoteSender::SendNotification(NotificationConstant::COMPOSE_CHANGE_TAB, id); });
}

void ComposeLoopItem::ShowRecipe(const ComposeItem& recipe) const {
  const auto product = Find<NewItemPo>(recipe.itemId);
  const Str name = KLocalization::GetLocalString(product->name().Text());
  txtLevel2Name->SetText(ColorUtil::GetColorStringByQuality(name.Text(), product->quality));
  itemIconCell->UpdateItemByPo(product, 0);
  // Asked of the proxy at each drawing, so refreshing the cells is enough to move the mark.
  beSelectedLevel2->SetActive(ComposeProxy::Instance().IsSelectItem(recipe.id));
  red->SetActive(recipe.isRed);
  Click(btnLevel2,
        [id = recipe.id] { NoteSender::SendNotification(NotificationConstant::COMPOSE_CHANGE_SELECTED_ITEM, id); });
}

void ComposeView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Rows<ComposeLoopItem>(loopVerticalScrollRect, "Compose/Loop Vertical Scroll Rect");
  b.Part(none, "Compose/None");
  b.Part(txtResultName, "Compose/right/ItemName");
  b.Part(resultItem, "Compose/right/ItemIconCell");
  b.EachChild(needItems, "Compose/right/down/Grid", 4);
  b.Part(btnCompose, "Compose/right/down/composeBtn");
  b.Part(btnDecrease, "Compose/right/btnDecrease");
  b.Part(btnNum, "Compose/right/NumBuy");
  b.Part(txtNum, "Compose/right/NumBuy/Text");
  b.Part(btnAdd, "Compose/right/btnAdd");
  b.Part(enterNumPos, "Compose/right/numEnter");
  b.Part(selectToggle, "showFullToggle");
}

void ComposeView::Frame() {
  // The flag is cleared before sending, so a change that comes in during the refresh is kept for
  // the next frame.
  if (std::exchange(isRefresh, false)) NoteSender::SendNotification(NotificationConstant::COMPOSE_UPDATE_GET_ITEM);
}

// CountInput asks Limit about each number wanted, by button or by keyboard, and Limit also puts
// the granted one on the screen.
ComposeMediator::ComposeMediator()
    : WindowMediator("COMPOSE_MEDIATOR"),
      composeCount(CountInput::KeySources::Compose, [this](int wanted, bool typing) { return Limit(wanted, typing); }) {
  namespace N = NotificationConstant;
  using Me = ComposeMediator;
  On(N::SHOW_COMPOSE_VIEW, &Me::Show);
  On(N::COMPOSE_CHANGE_TAB, &Me::OnTab, When::Live);
  On(N::COMPOSE_CHANGE_SELECTED_ITEM, &Me::OnRecipe, When::Live);
  On(N::SMALL_KEYBOARD_VIEW_SEND, &Me::OnKey, When::Live);
  // These two are heard without an open page as well, because the red point has to follow what the
  // player owns at all times. Handlers marked Live use `view` unchecked.
  On(N::GET_ITEM_NAD, &Me::OnMeansChanged);
  On(N::RESOURCEPOINT_UPDATA, &Me::OnMeansChanged);
  On(N::COMPOSE_UPDATE_GET_ITEM, &Me::Refresh, When::Live);
  On(N::CLOSE_COMPOSE_VIEW, &Me::Detach);
}

// A jump wants its own recipe seen, be it affordable or not.
void ComposeMediator::Show(const Ref<SceneNode>& page) {
  // Handlers are bound only when a page is newly adopted.
  if (view.Adopt(page)) Bind();
  if (!view) return;
  // Reading the count also uses it up; otherwise the next ordinary opening would pass for a jump.
  const bool jumped = std::exchange(ComposeProxy::Instance().JumpCount, 0) > 0;
  isFilterCanCompose = !jumped && RedPointMgr::IsRedPointActive(RedPointType::COMPOSE);
  // Set without raising `changed`, whose handler would build list and recipe here and now, ahead
  // of the steps below.
  view->selectToggle->SetQuietly(isFilterCanCompose);
  ComposeProxy::Instance().oldLocateIdx = ComposeProxy::kNone;  // the player may have scrolled since
  ShowList(isFilterCanCompose);
  ShowRecipe();
}

void ComposeMediator::Bind() {
  view->selectToggle->changed.RemoveAll();
  view->selectToggle->changed.Add([this](bool on) {
    if (!view) return;
    isFilterCanCompose = on;
    // The filter may drop the selected recipe from the list, so the right side has to be shown
    // again after it.
    ShowList(true);
    ShowRecipe();
  });
  ClickEnabled(view->btnCompose, [this] {
    // After Refresh has put another recipe in place of the chosen one, a press may still be meant
    // for the old one, and must not spend materials on the new.
    if (gaveWay_.Refuses()) return;
    // The number is 0 while the player is typing a new one; nothing is made then.
    if (const int count = composeCount.Count(); count > 0) ComposeProxy::Instance().Compose(count);
  });
  Click(view->btnDecrease, [this] { composeCount.Minus(); });
  Click(view->btnAdd, [this] { composeCount.Plus(); });
  Click(view->btnNum, [this] {
    composeCount.Preset(0);
    ShowCount(0);
    composeCount.OpenKeyboard(view->enterNumPos);
  });
}

void ComposeMediator::ShowList(bool reset) const {
  auto& model = ComposeProxy::Instance();
  LoopList& list = *view->loopVerticalScrollRect;
  int top = 0;
  // `top` is filled in by this call, so it can be compared with the old place only afterwards.
  const auto lines = model.GetDisplayList(isFilterCanCompose, reset, top);
  view->none->SetActive(lines->empty());
  list.SetRows(*lines);
  list.RefreshCells();
  // Scrolls only if the line to show has changed: with 4 before and 4 now the player's position
  // stays. Show sets the old value to kNone to force the jump.
  if (std::exchange(model.oldLocateIdx, top) != top) list.RefillCells(top);
}

// Begins with as many as can be made.
void ComposeMediator::ShowRecipe() {
  const auto recipe = ComposeProxy::Instance().getSelectItem();
  // At least 1, so that a recipe which can't be afforded still shows the costs of one piece.
  composeCount.Preset(recipe ? std::max(ComposeProxy::ItemMaxComposeNum(*recipe), 1) : 1);
  if (!recipe) return;
  const auto product = Find<NewItemPo>(recipe->itemId);
  view->resultItem->UpdateItemByPo(product, 0);
  view->txtResultName->SetText(ColorUtil::GetColorStringByQualityWhite(product->name().Text(), product->quality));
  ShowCount(composeCount.Count());
}

// While a new number is begun, the costs stay those of the old one.
void ComposeMediator::ShowCount(int count) const {
  view->txtNum->SetText(std::to_string(count));
  if (const auto recipe = ComposeProxy::Instance().getSelectItem(); recipe && count > 0) ShowCosts(*recipe, count);
}

void ComposeMediator::ShowCosts(const ComposeItem& recipe, int count) const {
  const auto materials = static_cast<int>(recipe.costItem.size());
  bool enough = true;
  FillCells(view->needItems, materials + static_cast<int>(recipe.costRes.size()), [&](ItemIconCell& cell, int i) {
    // Materials come first, then currencies. With two materials and one currency, cell 2 takes
    // costRes.at(0).
    const auto [id, each] = i < materials ? recipe.costItem.at(i) : recipe.costRes.at(i - materials);
    const int held =
        i < materials ? ItemProxy::Instance()->GetParcelItemNumByID(id) : ResourcePointProxy::Instance()->getPoint(id);
    // Multiplied in 64 bits: 50,000 each for 50,000 pieces is 2,500,000,000, more than an int can
    // hold.
    const std::int64_t needed = std::int64_t{each} * count;
    cell.UpdateItemById(id, 0);
    cell.txtItemCount->SetText(NADUtils::NumToAdvancedChinese(held) + "/" + NADUtils::NumToAdvancedChinese(needed));
    cell.txtItemCount->SetColor(ColorUtil::StringToColor(held >= needed ? "fff4df" : "ff6b5e"));
    ShowPart(cell.txtItemCount, true);
    enough &= held >= needed;
  });
  // Relies on FillCells having gone through all the cells by now. One cost that falls short is
  // enough to block the button.
  view->btnCompose->interactable = enough;
}

// Fewer than before is always granted, also when a currency has fallen since.
int ComposeMediator::Limit(int wanted, bool typing) const {
  const auto recipe = ComposeProxy::Instance().getSelectItem();
  const int most = recipe ? ComposeProxy::ItemMaxComposeNum(*recipe) : 0;
  const bool fewer = !typing && wanted < composeCount.Count();
  if (recipe && wanted > most && !fewer) PopTips::ShowPopTips("已达当前最大可合成数");
  // With 5 possible, plus from 5 wants 6 and gets 5 with the tip, while minus from 8 gets 7.
  // Typing 12 gives 5, and typing may go down to 0. The buttons stop at 1, even if none can be
  // made.
  const int count = std::max(fewer ? wanted : std::min(wanted, most), typing ? 0 : 1);
  ShowCount(count);
  return count;
}

void ComposeMediator::OnTab(int tab) {
  ComposeProxy::Instance().updateSelectedTab(tab);
  ShowList(false);
}

void ComposeMediator::OnRecipe(int id) {
  gaveWay_ = {};  // the player has chosen himself
  ComposeProxy::Instance().updateSelectedComposeItem(id);
  // Redraws the marks in place, so the list doesn't scroll away under the player's finger.
  view->loopVerticalScrollRect->RefreshCells();
  ShowRecipe();
}

void ComposeMediator::OnMeansChanged() {
  // The page waits for the next frame, so a reward of many items redraws it once. The red point is
  // brought up to date at once.
  if (view) view->isRefresh = true;
  ComposeProxy::Instance().RefreshRed();
  RedPointMgr::UpdatePoint(RedPointType::COMPOSE);
}

// The player's recipe and number stay; only what can't be afforded any more is taken off.
void ComposeMediator::Refresh() {
  // Remembered before the list is rebuilt, since that may select another recipe.
  const auto recipe = ComposeProxy::Instance().getSelectItem();
  isFilterCanCompose ? ShowList(true) : view->loopVerticalScrollRect->RefreshCells();
  if (ComposeProxy::Instance().getSelectItem() != recipe) {
    gaveWay_.Note();
    return ShowRecipe();
  }
  const int count = composeCount.Count();
  if (!recipe || count == 0) return;  // the player is about to type another
  // From 5 chosen, 3 affordable gives 3, 9 leaves 5, and 0 gives 1. The return above also keeps
  // the bounds in order, because std::clamp must not get an upper bound of 0 with a lower one of
  // 1.
  composeCount.Preset(std::clamp(ComposeProxy::ItemMaxComposeNum(*recipe), 1, count));
  ShowCount(composeCount.Count());
}

}  // namespace G
