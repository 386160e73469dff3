/*
 * Runs the page where the outer art of a slot is chosen, worn, replaced or taken off. The picked
 * slot decides what ArtsOnOffer lists, and the book selected from that list fills the info panel.
 * Equip and Unload only send requests; the page is redrawn when a notification reaches Changed. A
 * slot must be picked before PickedSlot is called, and a book selected before a cell is drawn.
 */
#include "features/martial/assembly/WaiGongAssembleMediator.h"

#include <set>

#include "config/records/NewItemPo.h"
#include "config/records/NewSkillPo.h"
#include "features/cultivation/RoleWuXueSlotProxy.h"
#include "features/cultivation/widgets/SkillSlotsView.h"
#include "features/martial/MartialNotes.h"
#include "features/martial/OwnNotes.h"
#include "features/martial/WuXueProxy.h"
#include "features/martial/widgets/WuXueTipView.h"
#include "features/role/RoleInfoProxy.h"
#include "hud/unlock/ElfProxy.h"
#include "ui/Widgets.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "ui/widgets/OpenSources.h"
#include "util/Lists.h"
#include "world/combat/GameCDMgr.h"

namespace G {

WaiGongAssembleMediator::WaiGongAssembleMediator() : WindowMediator("WAIGONG_ASSEMBLE_MEDIATOR") {
  On(NotificationConstant::SHOW_WAIGONG_ASSEMBLE_VIEW, &WaiGongAssembleMediator::Show);
  On(NotificationConstant::CLOSE_WAIGONG_ASSEMBLE_VIEW, &WaiGongAssembleMediator::Close);
  On(NotificationConstant::UPDATE_WUXUE_BAG, &WaiGongAssembleMediator::Changed, When::Live);
  On(NotificationConstant::REFRESH_WUXUE_SLOT_INFO, &WaiGongAssembleMediator::Changed, When::Live);
}

void WaiGongAssembleMediator::ShowView() {
  view->skillSlotsView->SelectChangeableSlot();
  // PickSlot ignores the slot that is already picked, so reopening the page needs a refresh of its
  // own.
  RefreshWuXueListView();
}

void WaiGongAssembleMediator::RefreshWuXueListView() {
  const auto arts = ArtsOnOffer();
  view->listWuxue->SetDataProvider(arts);
  view->ShowEmpty(arts.empty());
  if (arts.empty()) {
    // The list is also empty when no slot is picked, hence the null check. Past this branch a slot
    // is certain, since ArtsOnOffer offers nothing without one.
    ShowPart(view->btnRec, _curSelectedSlot && PickedSlot().State == RoleWuXueSlotState::ACTIVATION);
    return;
  }
  // The slot's own art, which the bag may list once more; else the first.
  const auto& held = PickedSlot().WuXueVo;
  // Searches from the back, so a bag copy of the held book wins over the front entry. With five
  // entries and the copy at 3, index goes from 4 to 3 and stops; without a copy it runs down to 0,
  // the held book itself.
  int index = held ? static_cast<int>(arts.size()) - 1 : 0;
  while (index > 0 && arts.at(index)->uId != held->uId) --index;
  _curSelectVo = arts.at(index);
  view->listWuxue->LocateRenderItemAtIndex(index, kScrollSeconds);
  view->wuXueInfo->UpdateWuXue(_curSelectVo);
}

void WaiGongAssembleMediator::Show(const Ref<SceneNode>& page) {
  if (view.Adopt(page)) Bind();
  if (view) ShowView();
}

void WaiGongAssembleMediator::Bind() {
  view->listWuxue->InitRendererList(
      [this](DynamicInfinityItem& cell) { SelectArt(cell.GetData<Ptr<WuXueVo>>()); },
      [this](DynamicInfinityItem& cell) { Draw(static_cast<WaiGongAssembleCell&>(cell)); });
  // The event is that of all strips; the listener ends with this page.
  SkillSlotsView::onSkillSlotViewSelected.Add({view, [this](const Ref<SkillSlotUnitView>& slot) { PickSlot(slot); }});
  Click(view->btnIllustrated, [this] {
    SendNotification(NotificationConstant::SHOW_WUXUE_ILLUSTRATED_VIEW, view.Node()->Parent()->Parent());
  });
  Click(view->btnGetWay, [] { OpenSources(kSourcesItem); });
  Click(view->btnRec, [] { ElfProxy::OpenUIByID(Window_ID::NEI_MEN_TIAO_ZHAN); });
}

void WaiGongAssembleMediator::Close() { view.Close(); }

void WaiGongAssembleMediator::Changed() {
  view->skillSlotsView->UpdateView();
  // A hidden page skips the list, as ShowView fills it again on the next show.
  if (view.Node()->Active()) RefreshWuXueListView();
}

void WaiGongAssembleMediator::PickSlot(const Ref<SkillSlotUnitView>& slot) {
  if (!view.Node()->Active() || (_curSelectedSlot && _curSelectedSlot->slot == slot->slot)) return;
  _curSelectedSlot = slot;
  RefreshWuXueListView();
}

const RoleWuXueSlotVo& WaiGongAssembleMediator::PickedSlot() const { return *_curSelectedSlot->skillSlotVo; }

// The slot's own art, then the best book of each art of the player's school that no other slot holds.
std::vector<Ptr<WuXueVo>> WaiGongAssembleMediator::ArtsOnOffer() const {
  if (!_curSelectedSlot) return {};
  const auto& slot = PickedSlot();
  auto& owned = WuXueProxy::Instance().waigongWuXueList;
  // Sorts the proxy's own list in place, best first, which is what lets taken keep the best book
  // of each art. On a tie the higher wuXueId leads: 12 against 10 gives 10 - 12, which is
  // negative, so 12 comes first.
  StableSort(owned, [](const Ptr<WuXueVo>& a, const Ptr<WuXueVo>& b) {
    const int order = WuXueVo::Sort(a, b);
    return order != 0 ? order : b->wuXueId - a->wuXueId;
  });

  std::vector<Ptr<WuXueVo>> arts;
  // Goes in without the school check and is not entered in taken, so the same art can be added
  // again below.
  if (slot.WuXueVo) arts.push_back(slot.WuXueVo);
  const int most = MostOnOffer();
  std::set<int> taken;
  for (const auto& book : owned) {
    if (book->po->career != MyRole().clan) continue;
    if (RoleWuXueSlotProxy::Instance().GetIsAssembleSameTypeWuxue(book->baseWuXueId, slot.Position)) continue;
    if (taken.insert(book->baseWuXueId).second) arts.push_back(book);
    // Counts taken rather than arts, which may also hold the slot's own book.
    if (std::ssize(taken) == most) break;
  }
  return arts;
}

// The arts of a school, less those in the slots between the first and the last.
int WaiGongAssembleMediator::MostOnOffer() {
  const auto& slots = RoleWuXueSlotProxy::Instance().DicWaiGongWuXueSlot;
  int most = RoleWuXueSlotProxy::MAX_WAIGONG_TYPE_COUNT;
  for (const auto& [position, slot] : slots) {
    if (slot->WuXueVo && position > RoleWuXueSlotProxy::kFixedSlot && position < std::ssize(slots)) --most;
  }
  return most;
}

void WaiGongAssembleMediator::Draw(WaiGongAssembleCell& cell) {
  // The click handlers keep this copy of the pointer, not the cell, so a click acts on the book
  // drawn here.
  const auto art = cell.vo;
  cell.imgSelect->SetActive(art->uId == _curSelectVo->uId);
  cell.ShowFor(PickedSlot());
  Click(cell.btnWear, [this, art] { Equip(art); });
  Click(cell.btnReplace, [this, art] { Equip(art); });
  Click(cell.btnUnload, [this, art] { Unload(art); });
}

void WaiGongAssembleMediator::SelectArt(const Ptr<WuXueVo>& art) {
  if (art->uId == _curSelectVo->uId) return;
  // Set before the refresh below, because Draw marks the selected cell by it.
  _curSelectVo = art;
  view->wuXueInfo->UpdateWuXue(art);
  view->listWuxue->RefreshDataProvider();
}

void WaiGongAssembleMediator::Equip(const Ptr<WuXueVo>& art) {
  const auto& slot = PickedSlot();
  // The cooldown asked about is that of the art to be replaced, not of the new one.
  if (slot.WuXueVo && RefuseWhileCooling(slot.WuXueVo)) return;
  auto& slots = RoleWuXueSlotProxy::Instance();
  if (slots.GetIsAssembleSameTypeWuxue(art->baseWuXueId, slot.Position)) return Tip(19911159);
  slots.SendWaerWuXue(slot.Position, art);
}

void WaiGongAssembleMediator::Unload(const Ptr<WuXueVo>& art) {
  if (!RefuseWhileCooling(art)) RoleWuXueSlotProxy::SendUnloadWuXue(PickedSlot().Position);
}

bool WaiGongAssembleMediator::RefuseWhileCooling(const Ptr<WuXueVo>& art) {
  // A book without a skill row never counts as cooling. The tip is shown here, so callers just
  // stop on true.
  const bool cooling = art->skillPo && GameCDMgr::Instance().checkGameCD(art->skillPo->id);
  if (cooling) Tip(20800015);
  return cooling;
}

}  // namespace G
