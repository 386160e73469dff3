/*
 * Builds the list of pieces for one position and lets the player put them on, take them off or
 * compare them. Open stores the position, Pieces gathers and orders the rows, and Refresh hands
 * them to the list, whose items draw themselves in OnRenderer. A click on a row only sends a
 * notification; the list changes when an equipment or parcel update calls Refresh again.
 * m_ShowEquipType tells whether there is anything to refresh, so Open sets it first and Close
 * clears it.
 */
#include "features/equipment/worn/EquipmentListMediator.h"

#include "config/helpers/ColorUtil.h"
#include "config/records/NewItemPo.h"
#include "features/equipment/EquipInfoVO.h"
#include "features/equipment/EquipProxy.h"
#include "features/equipment/EquipmentNotes.h"
#include "features/equipment/PowerProxy.h"
#include "features/items/ItemNotes.h"
#include "features/items/ItemProxy.h"
#include "features/items/PropTip.h"
#include "features/items/widgets/ItemIconCell.h"
#include "features/role/RoleInfoProxy.h"
#include "features/role/RoleNotes.h"
#include "ui/UiNotes.h"
#include "ui/Widgets.h"
#include "ui/helpers/KitLite.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "ui/tabs/GlobalPanelEnum.h"
#include "util/DebugUtil.h"

namespace G {

void EquipListItem::Fields(Binder& b) {
  DynamicInfinityItem::Fields(b);
  b.Part(itemCell, "ItemIconCell");
  b.Part(m_equipName, "Name");
  b.Part(m_FightingCapacity, "Power");
  b.Part(m_FightCUp, "Up");
  b.Part(m_FightCDown, "Down");
  b.Part(m_NeedLV, "NeedLv");
  b.Part(m_BtnEquip, "BtnEquip");
  b.Part(txtEquip, "BtnEquip/Text");
}

void EquipListItem::OnRenderer() {
  constexpr int kFirstColoured = 2;
  const auto info = GetData<Ptr<EquipInfoVO>>();
  const auto po = info->itemPo;
  // Qualities below 2 have their names in black, the others in the colour of their record.
  m_equipName->SetText(ColorUtil::ColorText(po->quality < kFirstColoured ? "000000" : po->GetQualityHexColor(),
                                            KitLite::GetItemName(po, info->itemVo)));
  itemCell->UpdateItemByVo(info->itemVo);
  // The lambda holds its own pointer to the piece, which thus outlives a Refresh that replaces the
  // list's data.
  itemCell->onClickAction = [this, info](ItemIconCell&) { ShowTip(*info); };
  ShowPower(*info);

  // At level 49 a piece of level 50 shows the needed level in place of the button; at level 50 the
  // button is back. Both parts are set each time, so nothing remains from the piece drawn before.
  const bool tooHigh = MyRole().level < po->lv;
  ShowPart(m_NeedLV, tooHigh);
  ShowPart(m_BtnEquip, !tooHigh);
  m_NeedLV->SetText(po->GetLegendLevel() + Localized(21800311));
  Localize(txtEquip, info->IsWare ? 22500663 : 22500664);
  Click(m_BtnEquip, [info] { WearOrTakeOff(*info); });
}

void EquipListItem::ShowPower(const EquipInfoVO& info) const {
  constexpr float kGap = 11;
  m_FightingCapacity->SetText(Localized(22500662) + std::to_string(info.power));
  // The width is read after the new text is set, since the arrows stand right behind it: a text at
  // x 20 that is 80 wide puts them at 20 + 80 + 11 = 111.
  const Vector3 behind = m_FightingCapacity->Node().Transform().LocalPosition() +
                         Vector3{m_FightingCapacity->PreferredWidth() + kGap, 0, 0};
  for (const auto& arrow : {m_FightCUp, m_FightCDown}) arrow->Transform().SetLocalPosition(behind);
  // Both arrows share one place, which works because at most one is active. Equal powers show
  // neither, and so does the worn piece, whose power is compared with itself.
  m_FightCUp->SetActive(info.power > info.curPower);
  m_FightCDown->SetActive(info.power < info.curPower);
}

void EquipListItem::ShowTip(const EquipInfoVO& info) const {
  // A piece from the parcel is shown together with the one in use at its position; the worn piece
  // has nothing to be compared with.
  PropTip::Show(info.itemVo, Node().Above<EquipmentListView>()->tipPosPreset,
                info.IsWare ? nullptr : EquipProxy::GetEquipInUse(info.itemVo->subType));
}

void EquipListItem::WearOrTakeOff(const EquipInfoVO& info) {
  if (info.IsWare) return NoteSender::SendNotification(NotificationConstant::SEND_ITEM_UNEQUIP, info.itemVo->index);
  // Both conditions are worked out before either is reported, so a piece of another clan that is
  // also too high brings up both tips and sends nothing.
  const bool fits = PowerProxy::IsOfOwnClan(*info.itemPo), reached = MyRole().level >= info.itemPo->lv;
  if (!fits) Tip(21801439);
  if (!reached) Tip(21801440);
  if (fits && reached) NoteSender::SendNotification(NotificationConstant::SEND_ITEM_EQUIP, info.itemVo->index);
}

void EquipmentListView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(mask, "Mask");
  b.Part(btnClose, "Bg/Title/CloseButton");
  b.Part(txtTile, "Bg/Title/TitleText");
  b.Part(btnEquipMake, "Bg/EquipMakeBtn");
  b.Part(tipPosPreset, "Bg/TipPosPreset");
  b.Rows<EquipListItem>(m_dynList, "Bg/listContainer/List");
}

void EquipmentListView::Created() {
  BaseUIView::Created();
  Localize(txtTile, 22500665);
}

EquipmentListMediator::EquipmentListMediator() : WindowMediator("EquipmentListMediator") {
  namespace N = NotificationConstant;
  On(N::EQUIPMENT_LIST_OPEN, &EquipmentListMediator::Open);
  On(N::EQUIPMENT_LIST_CLOSE, &EquipmentListMediator::Close);
  On(N::UI_OPEN_FROM_UI_MANAGER, &EquipmentListMediator::MakeRoomFor, When::Active);
  On(N::UPDATE_ROELEQUIPMENT_ITEM, &EquipmentListMediator::Refresh, When::Active);
  On(N::UPDATE_PARCEL_ITEM, &EquipmentListMediator::Refresh, When::Active);
}

void EquipmentListMediator::Open(int position) {
  // The exchange stores the new position and yields the old one. An old position other than 0 with
  // a live view means that the list is on screen, so it is refilled in place instead of being
  // opened again.
  const bool shown = std::exchange(m_ShowEquipType, position) != 0 && view && view->IsLive();
  if (shown) return Refresh();
  if (Pieces(position).empty()) {
    DebugUtil::log("身上和背包中都没有装备。。关闭背包列表", DebugUtil::INFO);
    Tip(40200006);
    // The position is already stored here although no view was opened; the close notification
    // leads to Close, which sets it back to 0.
    return SendNotification(NotificationConstant::EQUIPMENT_LIST_CLOSE);
  }
  view.Open({.path = EquipmentListView::kTemplate, .animation = true}, [this](EquipmentListView&, bool fresh) {
    // Position and click handlers are set up only for a fresh view, but the rows are filled at
    // every opening.
    if (fresh) Initialise();
    Refresh();
  });
}

void EquipmentListMediator::Initialise() {
  constexpr Vector2 kAtTheLeft{-340, 0};  // the tips of two pieces find room beside it
  view->Node().Rect()->SetAnchored(kAtTheLeft);
  const auto close = [] { SendNotification(NotificationConstant::EQUIPMENT_LIST_CLOSE); };
  view->m_dynList->InitRendererList();
  Click(view->btnClose, close);
  Click(view->mask, close);
  Click(view->btnEquipMake, [close] {
    SendNotification(NotificationConstant::SHOW_EQUIP_VIEW, GlobalPanelEnum::EquipMadeIndex::Made);
    close();
  });
}

void EquipmentListMediator::Refresh() {
  // A refresh that comes in after Close must neither fill the list nor bring the tip back.
  if (m_ShowEquipType == 0) return;
  view->m_dynList->SetDataProvider(Pieces(m_ShowEquipType));
  const auto content = view->m_dynList->Node().Rect();
  // Scrolls back to the start, where the worn piece stands, and leaves the horizontal position
  // alone.
  content->SetAnchored({content->Anchored().x, 0});
  // Hidden first, because without a worn piece no new tip would replace the old one.
  PropTip::Hide();
  if (const auto worn = EquipProxy::GetEquipInUse(m_ShowEquipType)) PropTip::Show(worn, view->tipPosPreset);
}

// The result of a fight takes the place of the role's window, and the tip would cover half of it.
void EquipmentListMediator::MakeRoomFor(const Ref<BaseUIView>& window) {
  if (UIManager::getPeekView() != window) return;
  SendNotification(NotificationConstant::EQUIPMENT_LIST_CLOSE);
  PropTip::Hide();
}

void EquipmentListMediator::Close() {
  m_ShowEquipType = 0;
  view.Close(true, true);
}

std::vector<Ptr<EquipInfoVO>> EquipmentListMediator::Pieces(int position) {
  const int wornPower = PowerProxy::getWornPower(position);
  std::vector<Ptr<EquipInfoVO>> pieces;
  for (const auto& item : ItemProxy::Instance()->getParcelEquip()) {
    const auto po = Find<NewItemPo>(item->itemId);
    // Pieces above the role's level are kept, since the row itself tells the level they need.
    if (item->subType != position || !PowerProxy::IsOfOwnClan(*po)) continue;
    pieces.push_back(New<EquipInfoVO>(po, item, false, PowerProxy::getEquipmentPower(item), wornPower));
  }
  DebugUtil::log(Format("EquipList count    ===   {0}", pieces.size()), DebugUtil::INFO);
  // Pieces of equal power stay in the order of the parcel.
  std::ranges::stable_sort(pieces, std::greater(), &EquipInfoVO::power);
  // Put in after the sort, so that it leads even when it is weaker: with 500 worn and 300, 700 and
  // 500 in the parcel, the list reads 500, 700, 500, 300.
  if (const auto worn = EquipProxy::GetEquipInUse(position)) {
    pieces.insert(pieces.begin(), New<EquipInfoVO>(Find<NewItemPo>(worn->itemId), worn, true, wornPower, wornPower));
  }
  return pieces;
}

}  // namespace G
