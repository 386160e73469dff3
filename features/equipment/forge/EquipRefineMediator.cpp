/*
 * Draws one worn piece with its entries and refine cost, and repeats the refine request while the
 * button is switched on. The chosen slot lives in EquipProxy::CurRefineType, so Chosen can rebuild
 * the data for a redraw at any time and the page keeps no copy of the piece. A slot click stores
 * the position and calls Refresh; answers and item changes call Refresh too, while copper changes
 * redraw just the cost. Whether the repetition is on is told by the existence of the timer, which
 * ResetRefine removes.
 */
#include "features/equipment/forge/EquipRefineMediator.h"

#include "config/records/EquipBasicPo.h"
#include "config/records/NewItemPo.h"
#include "features/equipment/EquipProxy.h"
#include "features/equipment/EquipRefineVO.h"
#include "features/equipment/EquipmentNotes.h"
#include "features/equipment/OwnNotes.h"
#include "features/equipment/forge/EquipEntryItem.h"
#include "features/equipment/forge/EquipPageParts.h"
#include "features/items/ItemNotes.h"
#include "features/items/widgets/ItemIconCell.h"
#include "ui/Widgets.h"
#include "util/TimerMgr.h"

namespace G {

void EquipRefineView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(target, "TargetBG");
  b.Part(txtTips, "TargetBG/TxtRefine");
  b.EachChild(entryRows, "EntryGroup", 4);
  b.Part(cost, "Cost");
  b.EachChild(costCells, "Cost/Group", 3);
  b.Part(btnRefine, "Cost/BtnRefine");
  b.Part(txtRefine, "Cost/BtnRefine/Text");
  b.Part(maxLvTips, "MaxLvTips");
  b.Part(qualityTips, "QualityTips");
}

void EquipRefineView::Created() {
  BaseUIView::Created();
  Localize(txtTips, 40160519);
}

// Hides the optional parts first, so an empty slot leaves just the target and the slot mark, and
// SetCost and SetEntry need to do no more than turn parts on.
void EquipRefineView::SetData(const EquipRefineVO& vo) const {
  target->Show(vo.equip);
  HideParts(cost, maxLvTips, qualityTips);
  for (const auto& row : entryRows) HideParts(row);
  if (vo.equip) {
    SetCost(vo);
    SetEntry(vo);
  }
  group->Mark(vo.type);
}

void EquipRefineView::SetCost(const EquipRefineVO& vo) const {
  // The quality test comes before the top level test, so a piece that fails both shows the quality
  // tip. One of the three parts is turned on per call.
  if (vo.ItemPo()->quality <= EquipProxy::kBestCommonQuality) return qualityTips->SetActive(true);
  if (vo.IsMax()) return maxLvTips->SetActive(true);
  cost->SetActive(true);
  ShowEquipCost(costCells, vo.GetCost());
}

void EquipRefineView::SetEntry(const EquipRefineVO& vo) const {
  auto& model = EquipProxy::Instance();
  const bool refined = model.equipUpType == EquipUpType::Refine;
  for (int idx = 0; idx < std::ssize(entryRows); ++idx) {
    const auto entry = EquipProxy::EntryAt(vo.equip->equipEntryList, idx);
    // A key of 0 marks a place without an entry. Its row stays hidden, and the loop goes on,
    // because idx must remain the true place in the list for the wash button.
    if (entry.attrKey == 0) continue;
    const auto& row = entryRows.at(idx);
    ShowPart(row, true);
    // The old value is passed just after a refine, and 0 otherwise. That is why Refresh may reset
    // equipUpType only after SetData has run.
    row->SetEntry(vo.type, entry, G::Find<EquipBasicPo>(vo.equip->itemId)->lv,
                  refined ? model.GetOldEntryValue(vo.equip->index, idx) : 0);
    ShowPart(row->btnWash, vo.ItemPo()->quality > EquipProxy::kBestCommonQuality);
    // The handler holds its own index and piece, because vo refers to a temporary that is gone
    // when the click comes.
    Click(row->btnWash, [idx, piece = vo.equip] {
      NoteSender::SendNotification(NotificationConstant::SHOW_EQUIP_WASH, New<EquipWashVO>(idx, piece));
    });
  }
}

EquipRefineMediator::EquipRefineMediator() : WindowMediator("EquipRefineMediator") {
  namespace N = NotificationConstant;
  On(N::SHOW_EQUIP_REFINE, &EquipRefineMediator::ShowView);
  On(N::CLOSE_EQUIP_REFINE, &EquipRefineMediator::Close);
  On(N::SHOW_EQUIP_WASH, &EquipRefineMediator::ResetRefine, When::Live);  // it would go on behind that window
  On(N::GET_ITEM_NAD, &EquipRefineMediator::Refresh, When::Active);
  On(N::EQUIP_UPINFO, &EquipRefineMediator::Refresh, When::Active);
  On(N::RESOURCEPOINT_UPDATA, &EquipRefineMediator::RefreshCost, When::Active);  // copper is no item
}

void EquipRefineMediator::ShowView(const EquipPage& shown) {
  view.Adopt(shown.page);
  view->group = EquipSlotGroup::Take(shown.slots, [this](int position) { EquipOnClick(position); });
  Click(view->btnRefine, [this] { RefineOnClick(); });
  EquipOnClick(EquipProxy::kFirstShown);
}

void EquipRefineMediator::EquipOnClick(int position) {
  ResetRefine();  // or it would go on with a piece that the player only wants to look at
  EquipProxy::Instance().CurRefineType = position;
  Refresh();
}

// Consumes the refine mark after drawing: with Refine set, the rows get their old values and the
// mark becomes Shown, so the next Refresh passes 0. Marks of other steps are left alone for the
// pages that wait for them.
void EquipRefineMediator::Refresh() {
  view->group->Fill(EquipSlotUse::Refine);
  view->SetData(Chosen());
  int& lastStep = EquipProxy::Instance().equipUpType;
  if (lastStep == EquipUpType::Refine) lastStep = EquipUpType::Shown;
}

void EquipRefineMediator::RefreshCost() {
  if (const auto vo = Chosen(); vo.equip) view->SetCost(vo);
}

EquipRefineVO EquipRefineMediator::Chosen() {
  const int position = EquipProxy::Instance().CurRefineType;
  return {EquipProxy::GetRefineLvByType(position), position, EquipProxy::GetEquipInUse(position)};
}

// Works as a switch. The first press finds no timer, changes the caption and starts one that ticks
// every 0.3 seconds; the second finds it and stops.
void EquipRefineMediator::RefineOnClick() {
  constexpr float kInterval = 0.3f;
  if (TimerMgr::Instance()->HasTimer(kTimer)) return ResetRefine();
  Localize(view->txtRefine, 19911328);
  // The timer belongs to TimerMgr and can outlast the page, so a tick without a live view ends the
  // repetition instead of sending.
  TimerMgr::Instance()->CreateTimerByTime(
      kTimer, [this] { view && view->IsLive() ? RequestRefine() : ResetRefine(); }, kInterval, 0);
  // Not by this very press, or the next one, which stops it, would have to wait for the answer.
  view->Later(0, [this] {
    // The repetition may have been stopped since the press, for example by a click on another
    // slot, and then nothing must be sent.
    if (TimerMgr::Instance()->HasTimer(kTimer)) RequestRefine();
  });
}

void EquipRefineMediator::RequestRefine() {
  if (!EquipProxy::Instance().RequestRefine()) ResetRefine();
}

// Can be called with no view or no running timer, as the tick and EquipOnClick do; the timer is
// removed even when there is no caption to restore.
void EquipRefineMediator::ResetRefine() {
  if (view) Localize(view->txtRefine, 19911327);
  TimerMgr::Instance()->RemoveTimer(kTimer);
}

}  // namespace G
