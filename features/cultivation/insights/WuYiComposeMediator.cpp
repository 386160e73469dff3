/*
 * Runs the page on which the player picks a recipe and makes an insight from a cost item and up to
 * two insights. A tab changes recipe and isExpand, SetInfo rebuilds the list from them, and
 * ShowWuYiInfo then checks the cost, settles a choice for each slot and enables the button. A
 * click on a material offers its candidates through a note, and the answer comes back in Chosen.
 * Updates of the bag or the insights run ShowWuYiInfo again, so a choice that is gone gets
 * replaced.
 */
#include "features/cultivation/insights/WuYiComposeMediator.h"

#include <set>

#include "config/Entries.h"
#include "config/records/NewItemPo.h"
#include "features/cultivation/OwnNotes.h"
#include "features/items/ItemNotes.h"
#include "features/items/ItemProxy.h"
#include "features/items/widgets/ItemIconCell.h"
#include "net/messages/Cultivation.h"
#include "ui/Widgets.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "ui/widgets/Claim.h"
#include "util/IdNumberVo.h"
#include "util/Lists.h"
#include "util/TimerMgr.h"

namespace G {

WuYiComposeMediator::WuYiComposeMediator() : WindowMediator("WuYiComposeMediator") {
  On(NotificationConstant::SHOW_WUYI_COMPOSE_VIEW, &WuYiComposeMediator::ShowView);
  On(NotificationConstant::UPDATE_PARCEL_ITEM, &WuYiComposeMediator::ShowWuYiInfo, When::Active);
  On(NotificationConstant::UPDATE_WUYI_VIEW, &WuYiComposeMediator::ShowWuYiInfo, When::Active);
  On(NotificationConstant::HIDE_WUYI_MATERIALCHOOSE, &WuYiComposeMediator::Chosen, When::Live);
  On(NotificationConstant::SHOW_WUYI_COMPOSE_EFFECT, &WuYiComposeMediator::Composed, When::Live);
}

void WuYiComposeMediator::ShowView(const Ref<SceneNode>& page) {
  if (view.Adopt(page)) Bind();
  if (!view) return;
  // Has to come before SetInfo, which reads recipe without a check.
  recipe = TakeFirstRecipe();
  isExpand = true;
  SetInfo(true);
}

void WuYiComposeMediator::Bind() {
  view->list->InitRendererList([this](DynamicInfinityItem& row) { OnSelectTab(*row.GetData<Ptr<WuYiComposeTab>>()); });
  ClickEnabled(view->btnCompos, [this] { OnClickCompos(); });
  for (int slot = 1; slot <= WuYiComposeView::kMaterials; ++slot) {
    At1(view->materials, slot).cell->onClickAction = [this, slot](ItemIconCell&) { OnClickMaterial(slot); };
  }
}

// The one that the tip of an insight has asked for, else the first of all.
WuYiProxy::Recipe WuYiComposeMediator::TakeFirstRecipe() {
  auto& model = WuYiProxy::Instance();
  // The exchange clears the request as it reads it, so a tip steers one show and the next starts
  // from the first recipe again.
  const auto insight = model.GetWuYiById(std::exchange(model.tipsWuYiId, 0));
  const auto asked = insight ? model.GetWushuMeditationComposeByMaterial(insight->itemId) : nullptr;
  // The table has to hold at least one recipe, as front() needs an element.
  return asked ? asked : All<WushuMeditationComposePo>().front();
}

// A press on the open type's heading folds or unfolds it. One on another type's heading opens that
// type with its first recipe, which the heading carries as po. One on the chosen recipe does
// nothing. The list scrolls only when the type changes.
void WuYiComposeMediator::OnSelectTab(const WuYiComposeTab& entry) {
  const bool otherType = entry.po->type != recipe->type;
  if (entry.tab == WuYiComposeTab::Kind::Type && !otherType) {
    isExpand = !isExpand;
  } else if (entry.po == recipe) {
    return;
  } else {
    recipe = entry.po;
    isExpand = true;
  }
  SetInfo(otherType);
}

void WuYiComposeMediator::SetInfo(bool scroll) {
  constexpr char kScroll[] = "WuYiComposeRefreshList";
  const auto tabs = Tabs();
  const auto chosen = std::ranges::find_if(
      tabs, [](const auto& entry) { return entry->tab == WuYiComposeTab::Kind::Recipe && entry->select; });
  view->list->SetDataProvider(tabs);
  TimerMgr::Instance()->RemoveTimer(kScroll);  // of a list that has changed since
  if (scroll && chosen != tabs.end()) {
    // Aims one row above the chosen recipe, so index 4 scrolls to 3. A heading always precedes a
    // recipe in Tabs, so this can't fall below 0.
    const auto locate = [list = view->list, above = static_cast<int>(chosen - tabs.begin()) - 1] {
      list->LocateRenderItemAtIndex(above, 0.3f);
    };
    // The list may be gone when the timer fires, hence WhenAlive.
    TimerMgr::Instance()->CreateTimerByTime(kScroll, WhenAlive(view->list, locate), 0.2f, 1);
  }
  ShowWuYiInfo();
}

std::vector<Ptr<WuYiComposeTab>> WuYiComposeMediator::Tabs() const {
  using Kind = WuYiComposeTab::Kind;
  const auto recipes = All<WushuMeditationComposePo>();
  std::vector<Ptr<WuYiComposeTab>> tabs;
  std::set<int> types;
  for (const auto first : recipes) {
    // The insertion fails for a type already seen, so each type gets one heading, in the order of
    // its first row. Rows of types 1, 2, 1 with type 1 open and unfolded give heading 1, its two
    // recipes and heading 2.
    if (!types.insert(first->type).second) continue;
    const bool open = first->type == recipe->type;
    tabs.push_back(New<WuYiComposeTab>(Kind::Type, open, first));
    if (!open || !isExpand) continue;
    for (const auto row : recipes) {
      if (row->type == first->type) tabs.push_back(New<WuYiComposeTab>(Kind::Recipe, row == recipe, row));
    }
  }
  return tabs;
}

void WuYiComposeMediator::ShowWuYiInfo() {
  const auto cost = ReadEntry<IdNumberVo>(recipe->costItem);
  const int owned = ItemProxy::Instance()->GetParcelItemNumByID(cost.id);
  view->ShowProduct(recipe->makeItem);
  view->ShowCost(cost.id, cost.num, owned);
  bool enough = owned >= cost.num;
  // The &= doesn't stop at the first shortage, so each slot is drawn even when the cost is
  // lacking. Slot 1 must be settled first, because the candidates of slot 2 leave out its choice.
  for (int slot = 1; slot <= WuYiComposeView::kMaterials; ++slot) enough &= SetMaterialIcon(slot);
  EnableButton(view->btnCompos, enough);
  view->ShowReturn(GetReturnItemNum());
}

bool WuYiComposeMediator::SetMaterialIcon(int slot) {
  const auto material = MaterialOf(slot);
  const auto& parts = At1(view->materials, slot);
  Insight& choice = At1(choices, slot);
  if (material.id == 0) {
    // Drops what an earlier recipe left here, so that it is neither sent nor counted in the
    // return.
    choice = {};
    parts.Clear();
    return true;
  }
  const auto candidates = CandidatesFor(slot);
  const auto kept = FirstWhere(candidates, [&](const Insight& one) { return choice && one->id == choice->id; });
  // Keeps the earlier choice while its id is still among the candidates; otherwise takes the first
  // candidate, or none if there are none.
  choice = kept || candidates.empty() ? kept : candidates.front();
  const bool enough = std::ssize(candidates) >= material.num;
  parts.Show(material.id, choice, enough);
  return enough;
}

// What the levels of the materials have cost.
int WuYiComposeMediator::GetReturnItemNum() const {
  int powder = 0;
  for (const auto& choice : choices) {
    // Empty slots add nothing. ShowWuYiInfo calls this after settling the slots, so the sum fits
    // the choices on show.
    if (choice) powder += WuYiProxy::GetCostNumByLvQuality(choice->level, Find<NewItemPo>(choice->itemId)->quality);
  }
  return powder;
}

IdNumberVo WuYiComposeMediator::MaterialOf(int slot) const {
  return ReadEntry<IdNumberVo>(slot == 1 ? recipe->material1 : recipe->material2);
}

// The worn one comes first.
WuYiProxy::Insights WuYiComposeMediator::GetWuShuList(int itemId) {
  const auto& model = WuYiProxy::Instance();
  auto candidates = model.GetBagWuYiByItemId(itemId);
  if (const auto worn = model.GetEquipWuYiByItemId(itemId)) candidates.insert(candidates.begin(), worn);
  return candidates;
}

// An insight can't be both materials.
WuYiProxy::Insights WuYiComposeMediator::CandidatesFor(int slot) const {
  auto candidates = GetWuShuList(MaterialOf(slot).id);
  // With A and B available and A in slot 1, slot 2 is offered only B. If the player then picks B
  // for slot 1, the next ShowWuYiInfo no longer finds it for slot 2 and takes A there.
  if (slot > 1) std::erase(candidates, choices.front());
  return candidates;
}

void WuYiComposeMediator::OnClickMaterial(int slot) {
  if (MaterialOf(slot).id == 0) return;
  auto offer = CandidatesFor(slot);
  if (const auto& choice = At1(choices, slot)) offer.insert(offer.begin(), choice);
  // The answer brings only an insight, so Chosen needs this to know its slot.
  materialIndex = slot;
  SendNotification(NotificationConstant::SHOW_WUYI_MATERIALCHOOSE, List<Insight>(std::move(offer)));
}

void WuYiComposeMediator::Chosen(const Insight& insight) {
  if (!insight || insight->itemId != MaterialOf(materialIndex).id) return;  // the recipe may be another by now
  At1(choices, materialIndex) = insight;
  ShowWuYiInfo();
}

void WuYiComposeMediator::OnClickCompos() const {
  // An empty slot is sent as id 0.
  const auto idOf = [](const Insight& choice) { return choice ? choice->id : 0; };
  WuYiProxy::C2SWushuCompose(recipe->makeItem, idOf(choices.front()), idOf(choices.back()));
}

void WuYiComposeMediator::Composed(int itemId) {
  // The player may have moved to another recipe before the result arrives, and then no effect is
  // played.
  if (itemId == recipe->makeItem) view->PlayEffect();
}

}  // namespace G
