/*
 * Shows what the next level of the selected slot gives and costs, and what it costs to raise all
 * open slots to the cap; the buttons send the requests. UpdateView runs when the view is enabled
 * and again in each frame, and reads levels, prices and money afresh, so a change in them shows
 * without a note. A selection in the slots view leads to the same drawing through
 * OnSkillSlotSelected. The button handlers compare price and money again before they send
 * anything.
 */
#include "features/cultivation/skills/SlotsUpgradeView.h"

#include "config/records/NewLvConfigPo.h"
#include "config/records/SkillSeatPo.h"
#include "engine/scene/Binder.h"
#include "features/cultivation/RoleWuXueSlotProxy.h"
#include "features/cultivation/widgets/SkillSlotsView.h"
#include "features/items/ResourcePointProxy.h"
#include "features/role/RoleAttributeType.h"
#include "features/role/RoleInfoProxy.h"
#include "ui/UiNotes.h"
#include "ui/Widgets.h"
#include "ui/helpers/Grey.h"
#include "ui/helpers/NADUtils.h"
#include "ui/input/UIScale.h"
#include "ui/widgets/OpenSources.h"

namespace G {

void SlotGainRow::Fields(Binder& b) {
  b.Part(name, "SkillPropertyName");
  b.Part(from, "FromValue");
  b.Part(to, "ToValue");
}

void SlotUpgradeOffer::Fields(Binder& b) {
  b.Part(energy, "1need/value");
  b.Part(energyIcon, "1need/icon");
  b.Part(copper, "2need/value");
  b.Part(copperIcon, "2need/icon");
  b.Part(button, "btnUpdate");
  // The same node as the button: this is its image, which Enable greys out.
  b.Part(face, "btnUpdate");
  b.Part(label, "btnUpdate/Text");
  b.Part(redTip, "btnUpdate/RedTip1");
}

void SlotUpgradeOffer::ShowLabel(int textId, bool lit) {
  Localize(label, textId);
  label->SetColor(NADUtils::StringToColor(lit ? "#B6752FFF" : "#636475FF"));
}

void SlotUpgradeOffer::Enable(bool enabled) {
  button->interactable = enabled;
  if (const auto shrink = button->Node().Get<UIScale>()) shrink->SetEnabled(enabled);
  SetDisabled(face, !enabled);
}

void SlotsUpgradeView::Fields(Binder& b) {
  b.Part(txtSkillSlotName, "Name/txtSkillName");
  b.Part(curSlotLv, "txtBeforeLv/value");
  b.Part(nextSlotLv, "txtAfterLv/value");
  b.Part(hitUpgradeMax, "txtTips");
  b.Parts(gains, "attrParent/SkillUpgradePropertyDesc0{0}", 1, 3);
  b.Part(one, "updateOneLv");
  b.Part(all, "updateAllLv");
}

void SlotsUpgradeView::Created() {
  // The slots view lies beside this one, so it is looked up from the parent. UpdateView can't work
  // without it.
  skillSlotsView = Node().Parent()->Below<SkillSlotsView>(true);
  HideParts(hitUpgradeMax, one->redTip);
  Click(one->button, [this] { UpgradeSelectedSlot(); });
  Click(all->button, UpgradeAllSlots);
  Click(one->copperIcon, [] { OpenSources(ResourcePointType::COPPER); });
  Click(one->energyIcon, [] { OpenSources(ResourcePointType::ENERGY); });
}

void SlotsUpgradeView::Enabled() {
  // The event belongs to the class, not to one slots view, so Disabled has to remove the same pair
  // again. Otherwise a hidden view would go on answering selections.
  SkillSlotsView::onSkillSlotViewSelected.Add({this, &SlotsUpgradeView::OnSkillSlotSelected});
  UpdateView();
  ShowAllUpRedPoint();
}

void SlotsUpgradeView::Disabled() {
  SkillSlotsView::onSkillSlotViewSelected.Remove({this, &SlotsUpgradeView::OnSkillSlotSelected});
}

void SlotsUpgradeView::ShowAllUpRedPoint() { all->redTip->SetActive(IsRed()); }

SlotsUpgradeView::Amount SlotsUpgradeView::Owned() {
  const auto points = ResourcePointProxy::Instance();
  return {points->getPoint(ResourcePointType::COPPER), points->getPoint(ResourcePointType::ENERGY)};
}

std::optional<SlotsUpgradeView::Amount> SlotsUpgradeView::PriceAt(int level) {
  // The row of a level prices the step out of it: the row of 4 pays for going from 4 to 5.
  const auto row = Find<NewLvConfigPo>(level);
  if (!row) return {};
  return Amount{row->skillUpCostSilver, row->skillUpCostExperience};
}

std::optional<SlotsUpgradeView::Amount> SlotsUpgradeView::PriceOfAll() {
  // Stays empty until a slot below the cap is found, which keeps "nothing to raise" apart from a
  // price of zero.
  std::optional<Amount> total;
  const int cap = Cap();
  for (const auto& [position, slot] : RoleWuXueSlotProxy::Instance().DicWaiGongWuXueSlot) {
    if (!slot->IsOpen() || slot->Level < 1 || slot->Level >= cap) continue;
    if (!total) total = Amount{};
    // Adds each step up to the cap. With a cap of 5, a slot at level 3 adds the rows of 3 and 4; a
    // level without a row adds nothing.
    for (int level = slot->Level; level < cap; ++level) {
      const Amount price = PriceAt(level).value_or(Amount{});
      total->copper += price.copper;
      total->energy += price.energy;
    }
  }
  return total;
}

int SlotsUpgradeView::Cap() {
  const auto row = Find<NewLvConfigPo>(MyRole().level);
  // The cap follows the player's own level. Without a row it is 0, and then no slot counts as one
  // that can be raised.
  return row ? row->skillUpMax : 0;
}

bool SlotsUpgradeView::IsRed() {
  return RoleWuXueSlotProxy::Instance().DicRedPoint().at(RoleWuXueSlotProxy::SkillTab2);
}

void SlotsUpgradeView::ShowCost(Text& label, std::int64_t cost, bool enough) {
  label.SetText(Format("<color={0}>{1}</color>", enough ? "#4c5d61" : "#bb2b28", cost));
}

void SlotsUpgradeView::UpdateView() {
  auto cell = skillSlotsView->GetSelectedSkillSlotView();
  // With nothing selected the first cell is marked, so that there is a slot to describe. This
  // needs at least one cell in the list.
  if (!cell) {
    cell = skillSlotsView->skillSlotViews.front();
    cell->UpdateSkillSlotViewSelectedState(true);
  }
  OnSkillSlotSelected(cell);
  AllSlotsUpgradeNeedResPoint();
}

void SlotsUpgradeView::OnSkillSlotSelected(const Ref<SkillSlotUnitView>& cell) {
  // Set before the early return, so the raise button follows the selection even if the cell has no
  // seat record to draw.
  selectedSkillSlotVo = cell->skillSlotVo;
  if (!cell->skillSeatPo) return;
  const int level = selectedSkillSlotVo->Level;
  txtSkillSlotName->SetText(cell->skillSeatPo->name());
  curSlotLv->SetText(std::to_string(level));
  nextSlotLv->SetText(std::to_string(level + 1));
  const auto& effects = cell->skillSeatPo->upEffectList();
  FillCells(gains, static_cast<int>(effects.size()), [&](SlotGainRow& row, int i) {
    const auto [attribute, perLevel] = effects.at(i);
    row.name->SetText(RoleAttributeType::GetRoleAttributeNameByTypeId(attribute));
    // Gains grow evenly with the level: at 5 per level, a slot at level 3 shows 15 and 20.
    row.from->SetText(std::to_string(perLevel * level));
    row.to->SetText(std::to_string(perLevel * (level + 1)));
  });
  ShowPrice(level);
}

void SlotsUpgradeView::ShowPrice(int level) {
  const Amount owned = Owned(), price = PriceAt(level).value_or(Amount{});
  ShowCost(*one->copper, price.copper, owned.copper >= price.copper);
  ShowCost(*one->energy, price.energy, owned.energy >= price.energy);
  // One step must be paid for and the slot must be below the cap. At level 5 with a cap of 5 the
  // button stays off, however much the player owns.
  const bool affordable = owned.Covers(price), belowCap = level < Cap();
  one->ShowLabel(affordable && !belowCap ? kAtCap : kRaise, affordable && belowCap);
  one->Enable(affordable && belowCap);
}

void SlotsUpgradeView::AllSlotsUpgradeNeedResPoint() {
  const auto toRaise = PriceOfAll();
  const Amount owned = Owned(), total = toRaise.value_or(Amount{});
  ShowCost(*all->copper, total.copper, owned.copper > total.copper);
  ShowCost(*all->energy, total.energy, owned.energy > total.energy);
  all->ShowLabel(toRaise ? kRaiseAll : kAtCap, toRaise.has_value());
  // The total needn't be covered for the button to work, since a request may raise the slots part
  // of the way.
  all->Enable(toRaise && IsRed());
}

void SlotsUpgradeView::UpgradeSelectedSlot() const {
  // Without a selection, or without a price for its level, a press does nothing.
  const auto price = selectedSkillSlotVo ? PriceAt(selectedSkillSlotVo->Level) : std::nullopt;
  if (!price) return;
  if (selectedSkillSlotVo->Level >= Cap()) return Tip(kCapTip);
  const Amount owned = Owned();
  // Energy is tested before copper, so a player who is short of both gets the energy tip.
  if (owned.energy < price->energy) return Tip(kEnergyTip);
  if (owned.copper < price->copper) return NoteSender::SendNotification(NotificationConstant::SHOW_NEED_TIPS_VIEW);
  RoleWuXueSlotProxy::SendSlotUp(selectedSkillSlotVo->Position);
}

// The server raises as far as the money goes, so one step is enough to ask.
void SlotsUpgradeView::UpgradeAllSlots() {
  const Amount owned = Owned(), total = PriceOfAll().value_or(Amount{});
  if (total.copper == 0 && total.energy == 0) return Tip(kCapTip);
  for (const auto& [position, slot] : RoleWuXueSlotProxy::Instance().DicWaiGongWuXueSlot) {
    const auto price = slot->IsOpen() ? PriceAt(slot->Level) : std::nullopt;
    // One step of one open slot is enough. With 100 of each resource, a step at 80 of each sends
    // the request even if the total is 300 of each.
    if (price && owned.Covers(*price)) return RoleWuXueSlotProxy::SendUpgradeAllSlots();
  }
  if (owned.energy < total.energy) return Tip(kEnergyTip);
  if (owned.copper < total.copper) Tip(19911104);
}

}  // namespace G
