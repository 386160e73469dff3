/*
 * Shows the looks of one kind: the list, the figure of the selected look, and either what unlocks
 * it or its stars. selectedId ties these together: Fill marks its entry in the list and hands it
 * to updateShowInfo, which branches into ShowLocked or ShowStars. Presses in the list arrive as
 * notes, and the other buttons ask the proxy or send a note. The figure is drawn apart from the
 * rest, by ShowFigure, and only after selectedId is settled.
 */
#include "features/appearance/looks/HuaXingMediator.h"

#include "config/Entries.h"
#include "config/StaticGroup.h"
#include "config/records/DressPo.h"
#include "config/records/MountsStarPo.h"
#include "engine/widgets/LoopList.h"
#include "engine/widgets/Slider.h"
#include "features/appearance/OwnNotes.h"
#include "features/appearance/looks/ApperanceView.h"
#include "features/appearance/widgets/ApperanceModelView.h"
#include "features/items/widgets/ItemCell.h"
#include "features/role/RoleAttributeType.h"
#include "features/role/RoleInfoProxy.h"
#include "framework/Facade.h"
#include "ui/Widgets.h"
#include "ui/helpers/NADUtils.h"
#include "ui/widgets/Star.h"
#include "util/DebugUtil.h"
#include "util/Lists.h"
#include "util/Text.h"
#include "world/characters/Hero.h"
#include "world/scene/SceneController.h"

namespace G {

HuaXingMediator::HuaXingMediator(ApperanceProxy& model) : ApperanceKindMediator(model.kind.huaXingMediator, model) {
  namespace N = NotificationConstant;
  using M = HuaXingMediator;
  On(N::SHOW_HUAXING_VIEW, &M::Own<&M::showView>);
  On(N::UPDATE_SELECT_HUAXING, &M::Own<&M::Select>, When::Live);
  // The same handler as for a press in the list: the look that the note carries becomes the
  // selected one, whichever was selected before.
  On(N::UPDATE_HUAXING_ACTIVE, &M::Own<&M::Select>, When::Live);
  On(N::UPDATE_HUAXING_STAR, &M::Own<&M::Refresh>, When::Live);
  On(N::UPDATE_APPERANCE_REDPOINT, &M::Own<&M::Refresh>, When::Live);  // what it costs has come or gone
  // Unlike the notes above it has no When::Live, so OnEquip tests the view itself; the hero's
  // trail must follow even while no window is there.
  On(N::UPDATE_HUAXING_EQUIP, &M::Own<&M::OnEquip>);
  DataModelManager::RegisterDataModel(this);
}

Ref<HuaXingMediator> HuaXingMediator::Of(const ApperanceKind& kind) {
  return Ref<HuaXingMediator>(dynamic_cast<HuaXingMediator*>(Facade::RetrieveMediator(kind.huaXingMediator).Get()));
}

// Only stores the id and draws nothing. Call it before showView, whose Fill then selects that look
// in the list.
void HuaXingMediator::UpdateViewSelectedId(const Str& unlockItem) {
  if (!unlockItem.Empty()) selectedId = proxy.LookOfItem(text::Int(unlockItem, 0));
}

// Fill must run before ShowFigure: with selectedId at 0 it picks the first look, and only then is
// there a figure to draw. Its answer, the place of the selected look, goes to RefillCells.
void HuaXingMediator::showView(const Ref<SceneNode>& page) {
  constexpr int kClanOfLongWeapons = 4;
  // The handlers are wired only when Adopt answers true, and not at each showing.
  if (view.Adopt(page)) addEvent();
  if (!view) return;
  view.Node()->SetActive(true);
  ShowPart(view->btnReturn, bool(view.Node()->Above<ApperanceView>()));  // as a tab it has nowhere to go back to
  view->loop->RefillCells(Fill());
  ShowFigure();
  if (&proxy.kind != &ApperanceKind::kWeaponDecoration) return;
  // For weapon decorations alone the figure is moved down: by 20 for clan 4, by 60 for the others.
  view->modelView->Node().Transform().SetLocalPosition({0, MyRole().clan == kClanOfLongWeapons ? -20.0f : -60.0f, 0});
}

// The handlers read selectedId at the press and not at the wiring, so a new selection needs no new
// handlers.
void HuaXingMediator::addEvent() {
  Click(view->btnReturn,
        [this] { SendNotification(NotificationConstant::HIDE_HUAXING_VIEW, nullptr, proxy.kind.Message); });
  ClickEnabled(view->btnActive, [this] { proxy.useUnLockItem(selectedId); });
  ClickEnabled(view->btnHuaXing, [this] { proxy.equipHuaXingRequest(selectedId); });
  Click(view->btnStar, [this] { proxy.RequestStar(selectedId); });
}

void HuaXingMediator::Select(const Ptr<DressSVO>& look) {
  selectedId = look->dressPo->id;
  Refresh();
  ShowFigure();
}

// Redraws only what wearing changes: the marks in the list and the button or badge of the selected
// look. The details and the figure stay as they are.
void HuaXingMediator::OnEquip() {
  if (view) {
    view->loop->RefreshCells();
    const auto isSelected = [this](const auto& entry) { return entry->dressPo->id == selectedId; };
    if (const auto selected = FirstWhere(proxy.GetHuaXingList(), isSelected)) ShowWorn(selected->isActive);
  }
  if (const auto hero = SceneController::CurrentHero()) hero->DoChangeTrailEffect();
}

// A locked look shows neither part, the worn one shows the badge, and any other unlocked one shows
// the button to wear it.
void HuaXingMediator::ShowWorn(bool isUnlocked) {
  const bool worn = selectedId == proxy.HuaXingId();
  ShowPart(view->btnHuaXing, isUnlocked && !worn);
  ShowPart(view->imgEquipped, isUnlocked && worn);
}

// Rebuilds the list and the details from the proxy. The marks are set before RefreshCells because
// the rows read isSelected while they are drawn. If selectedId is not in the list, no row is
// marked, the details keep their former content and the answer is 0.
int HuaXingMediator::Fill() {
  const auto entries = proxy.GetHuaXingList();
  if (selectedId == 0 && !entries.empty()) selectedId = entries.front()->dressPo->id;
  for (const auto& entry : entries) entry->isSelected = entry->dressPo->id == selectedId;
  view->loop->SetRows(entries);
  view->loop->RefreshCells();
  const auto selected = std::ranges::find(entries, true, [](const auto& entry) { return entry->isSelected; });
  if (selected == entries.end()) return 0;
  updateShowInfo(**selected);
  return static_cast<int>(selected - entries.begin());
}

void HuaXingMediator::updateShowInfo(const DressSVO& entry) {
  const DressPo& look = *entry.dressPo;
  // Hides every part that only some states show; the branches below turn on just what they need. A
  // new part of that sort belongs in this list, or it would linger from the look shown before.
  // starPanel is missing here because both branches set it themselves.
  HideParts(view->marryNote, view->activePanel, view->attributePanel, view->btnActive, view->starCost, view->btnStar,
            view->maxStar, view->attrStarRoot, view->txtAddPower, view->noStars);
  ShowPart(view->title, true);
  ShowWorn(entry.isActive);
  view->txtName->SetText(look.name());
  view->txtPower->SetText(std::to_string(proxy.GetBattlePower(look.id)));
  // A locked look shows no stars, whatever the proxy would answer for it.
  view->stars->SetStar(entry.isActive ? proxy.GetStar(look.id) : 0);
  entry.isActive ? ShowStars(look) : ShowLocked(look);
  ShowAttributes(entry);
}

// News leave it alone, as it would blink.
void HuaXingMediator::ShowFigure() {
  if (const auto look = Find<DressPo>(selectedId)) {
    view->modelView->ShowModel(look->id, look->resourceId, proxy.kind.Message);
  }
}

// A look unlocked by marriage gets the note and its gains, but neither button nor cost. One
// unlocked by an item hides starPanel, and ShowUnlockCost opens attributePanel for its values
// instead. One without an item keeps starPanel open, since the rows of gains lie inside it.
void HuaXingMediator::ShowLocked(const DressPo& look) {
  const bool marry = proxy.GetUnlockCondition(look, UnLockCondition::kMarry).has_value();
  const auto item = proxy.GetUnlockCondition(look, UnLockCondition::kItem);
  const auto level = proxy.GetUnlockCondition(look, UnLockCondition::kLevel);
  ShowPart(view->marryNote, marry);
  ShowPart(view->starPanel, marry || !item);
  ShowPart(view->txtAddPower, true);
  view->txtAddPower->SetText(std::to_string(proxy.PowerOf(look.attribute)));
  std::vector<Gain> gains;
  // The whole value counts as gain: an attribute worth 50 is shown as 0, an arrow and 50.
  for (const auto& [attribute, value] : ReadEntries<IdNumberVo>(look.attribute)) gains.push_back({attribute, 0, value});
  ShowGains(gains);
  if (marry) return;
  // If the item is needed 10 times and 9 are owned, it is lacking and the caption changes to text
  // 21701400; with 10 it is not.
  const bool lacks = item && proxy.ItemCount(item->param1) < item->param2;
  ShowPart(view->btnActive, true);
  view->btnActive->interactable = (item && !lacks) || (level && proxy.Level() > level->param1);
  Localize(view->TxtTextActive, lacks ? 21701400 : 21800771);
  if (item) ShowUnlockCost(*item);
}

// In an item condition param1 is the id of the item and param2 the count needed. With 3 owned of
// 10 the text reads "3/10".
void HuaXingMediator::ShowUnlockCost(const UnLockCondition& item) {
  const int owned = proxy.ItemCount(item.param1);
  view->activePanel->SetActive(true);
  view->attributePanel->SetActive(true);
  view->itemCell->UpdateItemCell2(item.param1, 0);
  view->itemCell->setCount(owned);
  view->txtCount->SetText(Format("{0}/{1}", owned, item.param2));
  view->progress->SetValue(NADUtils::GetProgressBarValue(owned, item.param2));
}

// Works from two rows, that of the present star and that of the one above. Without the first the
// look has no stars to show, so the note for that replaces the panel and the gap is logged.
// Without the second the look is at its highest star, so maxStar appears and the cost, the button
// and the added power stay hidden.
void HuaXingMediator::ShowStars(const DressPo& look) {
  const int star = proxy.GetStar(look.id);
  const auto now = proxy.GetMountsStarPo(look.id, star), next = proxy.GetMountsStarPo(look.id, star + 1);
  ShowPart(view->starPanel, bool(now));
  ShowPart(view->noStars, !now);
  ShowPart(view->title, bool(now));
  if (!now) return DebugUtil::log(Format("MountsStarPo为空！mountsId:{0} star:{1}", look.id, star), 2);
  SetAttrStarAttr(look, now->attribute, next ? next->attribute : Cell());
  ShowPart(view->maxStar, !next);
  if (!next) return;
  // The price of the next star stands in the row of the present one.
  ShowStarCost(*now);
  ShowPart(view->txtAddPower, true);
  // Only the step between the two rows counts: if they are worth 300 and 420, the text says 120.
  // The look's own attributes are the same at both stars and so are left out.
  view->txtAddPower->SetText(std::to_string(proxy.PowerOf(next->attribute) - proxy.PowerOf(now->attribute)));
}

// Each column fills one cell with its first entry, and an empty column hides its cell. The button
// stays visible when the cost can't be paid, but is dead and has another caption.
void HuaXingMediator::ShowStarCost(const MountsStarPo& row) {
  for (const auto& [cell, column] : {std::pair{view->itemCell0, row.needItem}, {view->itemCell1, row.needCost}}) {
    const auto cost = ReadEntries<IdNumberVo>(column);
    ShowPart(cell, !cost.empty());
    if (!cost.empty()) cell->SetItemCell(cost.front().id, cost.front().num);
  }
  const bool affordable = proxy.CheckStarCost(row.mountsId);
  ShowPart(view->starCost, true);
  ShowPart(view->btnStar, true);
  view->btnStar->interactable = affordable;
  Localize(view->TxtTextStar, affordable ? 22200085 : 21701400);
}

// The values of the look and of its stars are paired by place.
void HuaXingMediator::SetAttrStarAttr(const DressPo& look, Cell now, Cell next) {
  const auto own = ReadEntries<IdNumberVo>(look.attribute), present = ReadEntries<IdNumberVo>(now),
             later = ReadEntries<IdNumberVo>(next);
  std::vector<Gain> gains;
  for (int i = 0; i < std::ssize(present); ++i) {
    // At1 counts from 1, hence i + 1. A look with fewer attributes than its star row falls back to
    // a default entry.
    const int base = At1(own, i + 1, IdNumberVo()).num;
    const bool grows = i < std::ssize(later);
    // Own value 100, 20 from the present star and 35 from the next give 120 and 135. Where the
    // next row has no entry at this place, as at the highest star, the gain has no next value. The
    // name comes from the present row, so the columns must list their attributes in the same
    // order.
    gains.push_back(
        {present.at(i).id, base + present.at(i).num, grows ? std::optional(base + later.at(i).num) : std::nullopt});
  }
  ShowGains(gains);
}

// The root is turned on here because updateShowInfo has just hidden it. A gain without a next
// value leaves its last text blank and hides the arrow.
void HuaXingMediator::ShowGains(const std::vector<Gain>& gains) {
  view->attrStarRoot->SetActive(true);
  FillRows(view->attrStarRoot, RefTo(&view->attrStarTemplate->Node()), static_cast<int>(gains.size()),
           [&](SceneNode& node, int i) {
             const auto& [attribute, now, next] = gains.at(i);
             const auto row = node.Get<HuaXingStarRow>();
             row->name->SetText(RoleAttributeType::GetRoleAttributeNameByTypeId(attribute));
             row->now->SetText(std::to_string(now));
             row->add->SetText(next ? std::to_string(*next) : "");
             row->arrow->SetActive(next.has_value());
           });
}

void HuaXingMediator::ShowAttributes(const DressSVO& entry) {
  // Compared with an empty set, so each gain is the full value of the attribute and not a
  // difference.
  const auto gains = LevelUpAttribute::GetAddAttributes({}, entry.dressPo->attribute);
  FillCells(view->objsAttribute, static_cast<int>(gains.size()), [&](Text& line, int i) {
    line.SetText(entry.isActive ? gains.at(i).GetDescri2() : gains.at(i).GetDescri3() + Localized(19911314));
  });
}

}  // namespace G
