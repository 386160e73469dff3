/*
 * Draws the cells and rows of the gem windows from the slots and gems that GemProxy holds. The
 * chosen gem is not kept by a row but marked by `isSelect` on the gem itself: Offer fills the list
 * and marks the first gem, a click moves the mark, and a refresh makes the rows show it. A socket
 * is drawn in two layers, SetSlot for all of it and ShowState for the part that also changes with
 * the bag.
 */
#include "features/equipment/gems/GemItems.h"

#include "config/helpers/ColorUtil.h"
#include "config/records/GemsSlotPo.h"
#include "config/records/NewItemPo.h"
#include "features/equipment/EquipProxy.h"
#include "features/equipment/GemFillVO.h"
#include "features/equipment/GemProxy.h"
#include "features/items/ItemProxy.h"
#include "features/items/widgets/ItemCell.h"
#include "features/items/widgets/ItemIconCell.h"
#include "ui/Widgets.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "world/effects/EffectController.h"

namespace G {

void GemFillItem::Fields(Binder& b) {
  b.Part(btnClick, "");
  b.Part(itemCell, "ItemIconCell");
  b.Part(txtName, "NameText");
  b.Part(select, "Select");
  b.Parts(starList, "StarRoot/Star{0}/On", 1, GemFillVO::GEM_NUM);
}

// Nothing may be worn at the position; the icon and name are then hidden, while the slot marks are
// still drawn. `CurGemFill` must be set, as the last line reads its type.
void GemFillItem::setData(const GemFillVO& vo) const {
  const auto worn = EquipProxy::GetEquipInUse(vo.type);
  ShowPart(itemCell, bool(worn));
  ShowPart(txtName, bool(worn));
  if (worn) {
    // Has to come before the name, which is read from the record that the cell now holds.
    itemCell->UpdateItemByVo(worn);
    txtName->SetText(
        ColorUtil::GetColorStringByQualityBlack(itemCell->itemPo->name().Text(), itemCell->itemPo->quality));
  }
  for (const auto& [number, slot] : vo.slots) {
    const auto& mark = starList.at(number - 1);
    ShowPart(mark, slot->IsOpen());
    if (slot->IsOpen()) mark->SetSprite("GemIcon", MarkOf(*slot));
  }
  select->SetActive(vo.type == GemProxy::Instance()->CurGemFill->type);
}

// Called for open slots only. The unlock state is tested before the gem; after that a gem of type
// 2 gives "baoshi_2" and an empty slot "baoshi_on".
std::string GemFillItem::MarkOf(const GemSlotVO& slot) {
  if (slot.IsUnlock()) return "baoshi_off";
  const auto gem = slot.Gem();
  return gem ? Format("baoshi_{0}", gem->gemType) : "baoshi_on";
}

void GemSocket::Fields(Binder& b) {
  b.Part(button, "");
  b.Part(lvBg, "LvBG");
  b.Part(txtLv, "LvBG/Text");
  b.Part(txtState, "StateText");
  b.Part(quality, "Quality");
  b.Part(icon, "Icon");
  b.Part(lock, "Lock");
  b.Part(unLock, "UnLock");
  b.Part(fill, "Fill");
  b.Part(redPoint, "RedPoint");
  b.Part(effectRoot1, "effectRoot1");
  b.Part(effectRoot2, "effectRoot2");
}

void GemSocket::SetSlot(const GemSlotVO& slot, bool withEffect) const {
  // A socket is reused for each position shown. Without this, the early return for an empty slot
  // would leave the last position's gem and glow on view.
  HideParts(lvBg, quality, icon, unLock, effectRoot1, effectRoot2);
  ShowState(slot);
  lock->SetActive(slot.IsLock());
  fill->SetActive(slot.IsOpen() && !slot.IsFillIn());

  const auto gem = slot.Gem();
  if (!gem) return;
  lvBg->SetActive(true);
  for (const auto& image : {quality, icon}) ShowPart(image, true);
  txtLv->SetText(std::to_string(gem->gemLv) + Localized(19911025));
  quality->SetSprite("RoundQuality", Format("RoundQuality{0}", gem->quality));
  icon->SetSprite(gem->atlas.Text(), gem->icon.Text());
  Glow(withEffect);
}

void GemSocket::ShowState(const GemSlotVO& slot) const {
  txtState->SetText(StateOf(slot));
  redPoint->SetActive(slot.IsSlotRedPointShow());
}

// The first match wins, so a gem that could be both replaced and raised gets the text for
// replacing, which is also what a click does. A filled slot with neither choice shows no text,
// though a click there takes the gem out.
Str GemSocket::StateOf(const GemSlotVO& slot) {
  if (slot.IsLock()) return KLocalization::GetLocalString("未解锁");
  if (!slot.IsFillIn()) return KLocalization::GetLocalString("点击镶嵌");
  if (slot.IsReplace()) return Localized(22200047);
  return slot.IsLevelUp() ? Localized(22200048) : "";
}

// A gem just set plays its burst on the first root and then calls this again with false, which
// swaps to the second root and its steady glow. Other gems start with the steady glow.
void GemSocket::Glow(bool justSet) const {
  constexpr int kAboveTheGem = 3;
  effectRoot1->SetActive(justSet);
  effectRoot2->SetActive(!justSet);
  const auto effects = EffectController::Instance();
  if (!justSet)
    return effects->playEffect(EffectController::EffectPathFolderUI, "Q_Gem_04", effectRoot2, {.order = kAboveTheGem});
  // By then the socket may show another position's slot.
  const auto settle = WhenAlive(effectRoot1, [this] {
    // SetSlot hides this root before it draws another slot, so an inactive root means that the
    // burst has been overtaken and must not start a glow.
    if (effectRoot1->Active()) Glow(false);
  });
  effects->playEffect(EffectController::EffectPathFolderUI, "Q_Gem_02", effectRoot1,
                      {.isClearEffect = true, .order = kAboveTheGem, .callback = settle});
}

// `gems` refers to the list stored in GemProxy, so the mark set here is on the same gems that are
// inlaid from later. The best gem is chosen only as far as GetGemInBag puts it first. With an
// empty bag nothing is marked and the list is cleared.
void GemSelectItem::Offer(const Ref<DynamicInfinityListRenderer>& list, int position) {
  auto& gems = GemProxy::Instance()->ListSelectGem = GemProxy::GetGemInBag(position);
  if (!gems.empty()) gems.front()->isSelect = true;
  list->InitRendererList([list](DynamicInfinityItem& row) {
    const int id = row.GetData<Ptr<GemInfoVO>>()->id;
    // Going through the whole list keeps a single choice: with ids 5, 7 and 9, a click on 7 clears
    // the other two. The refresh is needed because a row reads the mark only when it is rendered.
    for (const auto& gem : list->GetDataProvider<Ptr<GemInfoVO>>()) gem->isSelect = gem->id == id;
    list->RefreshDataProvider();
  });
  list->SetDataProvider(gems);
}

void GemSelectItem::Fields(Binder& b) {
  DynamicInfinityItem::Fields(b);
  b.Part(itemCell, "ItemCell");
  b.Part(txtName, "TxtName");
  b.Part(txtValue, "TxtValue");
  b.Part(on, "On");
}

void GemSelectItem::OnRenderer() {
  const auto gem = GetData<Ptr<GemInfoVO>>();
  itemCell->UpdateItemCell2(gem->gemId, ItemProxy::Instance()->GetParcelItemNumByID(gem->gemId));
  txtName->SetText(ColorUtil::GetColorStringByQualityBlack(gem->GetGemPo()->name().Text(), gem->GetGemPo()->quality));
  // The same gem can give a different attribute at each position, so the text depends on the one
  // shown. With none shown it is left alone.
  if (const auto shown = GemProxy::Instance()->CurGemFill) txtValue->SetText(gem->GetAttrDes(shown->type));
  on->SetActive(gem->isSelect);
  // The whole row takes the click, and so does the icon, which has an action of its own.
  Click(RefTo(&Node()), [this] { Select(); });
  itemCell->onClickAction = [this](const Any&) { Select(); };
}

void GemFillInItem::Fields(Binder& b) {
  DynamicInfinityItem::Fields(b);
  b.Part(itemCell, "ItemCell");
  b.Part(txtName, "NameText");
  b.Part(txtType, "TypeText");
  b.Part(btnUnFill, "UnFillButton");
}

void GemFillInItem::OnRenderer() {
  const auto slot = GetData<Ptr<GemSlotVO>>();
  // The handler holds the slot and not the row, so it asks for the right gem even if the row is
  // later given other data. It is bound before the check for a gem.
  Click(btnUnFill, [slot] { GemProxy::RequestGemUnFill(slot->type, slot->slotId); });
  const auto gem = slot->Gem();
  if (!gem) return;
  itemCell->UpdateItem(gem, 0);
  txtName->SetText(ColorUtil::GetColorStringByQuality(gem->name().Text(), gem->quality));
  // Needs a record for the slot's type, as the result is used without a check.
  txtType->SetText(G::Find<GemsSlotPo>(slot->type)->position());
}

void GemView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(tabEquip, "Tabs/Equip");
  b.Part(tabPet, "Tabs/Pet");
  // A fixed three sockets, independent of GEM_NUM.
  b.Parts(sockets, "Socket{0}", 1, 3);
}

}  // namespace G
