/*
 * Sorts the recipes of the ComposePo table into tabs, works out how often each can be made, and
 * keeps what is chosen. ComposeDic builds the tabs on first use, and again after Reset. RefreshRed
 * stores the marks that IsRed and the filter only read, so it has to run after the bag changes.
 * GetDisplayList turns tabs and choice into lines, and the jumps set the choice before they open
 * the page.
 */
#include "features/bag/ComposeProxy.h"

#include "config/Entries.h"
#include "config/records/ComposePo.h"
#include "features/items/ItemProxy.h"
#include "features/items/ResourcePointProxy.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/ElfProxy.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "net/messages/Bag.h"
#include "ui/dialogs/MsgBoxToggleProxy.h"
#include "ui/dialogs/PopTips.h"
#include "util/Lists.h"

namespace G {

void ComposeProxy::Reset() {
  composeDic.clear();
  ResetSelect();
  JumpCount = 0;
  oldLocateIdx = kNone;
  isNeedConfirm = true;
}

const OrderedMap<int, Ptr<ComposeTab>>& ComposeProxy::ComposeDic() {
  if (!composeDic.empty()) return composeDic;
  for (const auto row : All<ComposePo>()) {
    // The first row of a type makes the tab and gives it its name; the name in later rows isn't
    // read.
    if (!composeDic.Find(row->type)) composeDic.Add(row->type, New<ComposeTab>(row->type, row->typeNameId));
    composeDic.At(row->type)->itemDic.Set(
        row->id, New<ComposeItem>(row->id, row->makeItem, ReadEntries<IdNumberVo>(row->costItem),
                                  ReadEntries<IdNumberVo>(row->costMoney)));
  }
  return composeDic;
}

std::vector<Ptr<ComposeItem>> ComposeProxy::GetCompose(bool isFiter, const ComposeTab& tab) {
  std::vector<Ptr<ComposeItem>> recipes;
  for (const auto& [id, recipe] : tab.itemDic) {
    if (!isFiter || recipe->isRed) recipes.push_back(recipe);
  }
  return recipes;
}

List<Any> ComposeProxy::GetDisplayList(bool isFiter, bool isResetSelectedTab, int& locateId) {
  const int previous = selectedItem;
  // On a reset, a choice that can't be made gives way to the first tab listed. The old item is
  // kept in previous and comes back at the end if no tab was listed.
  if (const auto chosen = getSelectItem(); isResetSelectedTab && (!chosen || ItemMaxComposeNum(*chosen) <= 0)) {
    ResetSelect();
  }

  locateId = 0;
  std::vector<Any> lines;
  for (const auto& [id, tab] : ComposeDic()) {
    const auto recipes = GetCompose(isFiter, *tab);
    if (recipes.empty()) continue;
    const bool byDefault = selectedTab == kNone;
    // Only the first tab listed can come here without a chosen tab, because Select sets one.
    if (byDefault) Select(*tab, selectedItem == kNone ? recipes.front()->id : selectedItem);
    // Tabs start out expanded, so this folds all but the chosen one, which keeps its state or
    // opens on a reset.
    tab->isExpand = id == selectedTab && (tab->isExpand || isResetSelectedTab);
    lines.emplace_back(tab);
    if (!tab->isExpand) continue;

    // The line above the chosen recipe comes to the top.
    locateId = static_cast<int>(lines.size()) - 1;
    for (const auto& recipe : recipes) {
      if (!byDefault && IsSelectItem(recipe->id)) locateId = static_cast<int>(lines.size()) - 1;
      lines.emplace_back(recipe);
    }
  }
  if (selectedItem == kNone) selectedItem = previous;
  return lines;
}

void ComposeProxy::updateSelectedTab(int tab) {
  const auto& pressed = ComposeDic().At(tab);
  // Pressing the open tab folds it; pressing a folded or another one opens it. This is worked out
  // before CollapseSelectedTab, which may fold the same tab.
  const bool expand = tab != selectedTab || !pressed->isExpand;
  CollapseSelectedTab();
  pressed->isExpand = expand;
  selectedTab = tab;
}

Ptr<ComposeItem> ComposeProxy::getSelectItem() {
  const auto row = Find<ComposePo>(selectedItem);
  return row ? ComposeDic().At(row->type)->itemDic.At(selectedItem) : nullptr;
}

// The scarcest material decides: 7 held for a need of 2 and 10 for a need of 5 give the smaller of
// 3 and 2, so 2. A need of 0 sets no limit, so a recipe without costs gives 9999.
int ComposeProxy::ItemMaxComposeNum(const ComposeItem& item) {
  constexpr int kMost = 9999;
  int times = kMost;
  const auto limit = [&](int held, int need) {
    if (need > 0) times = std::min(times, held / need);
  };
  for (const auto& [id, need] : item.costItem) limit(ItemProxy::Instance()->GetParcelItemNumByID(id), need);
  for (const auto& [id, need] : item.costRes) limit(ResourcePointProxy::Instance()->getPoint(id), need);
  return std::max(times, 0);
}

void ComposeProxy::RefreshRed() {
  for (const auto& [tabId, tab] : ComposeDic()) {
    tab->isRed = false;
    for (const auto& [id, recipe] : tab->itemDic) {
      recipe->isRed = ItemMaxComposeNum(*recipe) > 0;
      tab->isRed |= recipe->isRed;
    }
  }
}

bool ComposeProxy::IsRed() {
  return std::ranges::any_of(ComposeDic(), [](const auto& entry) { return entry.second->isRed; });
}

void ComposeProxy::Compose(int composeCount) {
  const auto row = Find<ComposePo>(selectedItem);
  if (!row) return;
  // The page may show another recipe by the time of the answer.
  const auto send = [id = row->id, composeCount] { SendC2SItemCompose(id, composeCount); };
  // Only rows with windowTips 1 ask. Once the player turns on the toggle in the box, they go out
  // unasked too, until Reset.
  if (row->windowTips != 1 || !isNeedConfirm) return send();
  MsgBoxToggleProxy::Instance().ShowMsgBox(
      "该物品为贵重物品，合成后无法分解\n是否确认合成", send, {}, [this](bool on) { ChangeNeedConfirmValue(on); },
      false);
}

void ComposeProxy::SendC2SItemCompose(int id, int composeCount) {
  Send(msg::C2SItemCompose{.composeId = id, .num = composeCount});
}

void ComposeProxy::JumpComposeByItemId(int itemId) {
  if (!MayJump()) return;
  BeginJump();
  bool found = false;
  for (const auto& [tabId, tab] : ComposeDic()) {
    for (const auto& [id, recipe] : tab->itemDic) {
      if (std::ranges::count(recipe->costItem, itemId, &IdNumberVo::id) == 0) continue;
      // The search goes on after a match, so of several recipes that take the item the last stays
      // chosen. GetDisplayList later folds the other tabs opened on the way.
      Select(*tab, id);
      found = true;
    }
  }
  // Once: the page takes a second opening for one without a jump.
  found ? ElfProxy::OpenUIByID(Window_ID::Compose) : Tip(70002961);
}

void ComposeProxy::JumpComposeByTab(int type) {
  if (!MayJump()) return;
  // While something can be made, the page opens on that instead.
  if (!RedPointMgr::IsRedPointActive(RedPointType::COMPOSE)) {
    BeginJump();
    selectedItem = kNone;
    // The filter is used only for a tab marked red, which has at least one marked recipe, and a
    // tab exists only because a row made it. So front() has something to return.
    if (const auto tab = FindTab(type)) Select(*tab, GetCompose(tab->isRed, *tab).front()->id);
  }
  ElfProxy::OpenUIByID(Window_ID::Compose);
}

Ptr<ComposeTab> ComposeProxy::FindTab(int id) {
  const auto* tab = ComposeDic().Find(id);
  return tab ? *tab : nullptr;
}

void ComposeProxy::CollapseSelectedTab() {
  if (const auto tab = FindTab(selectedTab)) tab->isExpand = false;
}

void ComposeProxy::Select(ComposeTab& tab, int item) {
  tab.isExpand = true;
  selectedTab = tab.id;
  selectedItem = item;
}

void ComposeProxy::BeginJump() {
  ++JumpCount;
  CollapseSelectedTab();
}

bool ComposeProxy::MayJump() {
  const bool open = SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_COMPOSE);
  if (!open) PopTips::ShowPopTips("功能未开启");
  return open;
}

}  // namespace G
