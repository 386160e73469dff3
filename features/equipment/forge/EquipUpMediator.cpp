/*
 * Raises a worn piece by tier on one tab and by star or quality on the other, showing present and
 * next values side by side. Fill loads curEquipUpVo from the slot position of the open tab and
 * hands it to the view. A press passes the checks in OnEquipUpClick, on the tier tab also an
 * effect, and ends in Request, which remembers the kind of step in raising_. The answer clears
 * raising_ and redraws the page from the piece now in the slot.
 */
#include "features/equipment/forge/EquipUpMediator.h"

#include "config/helpers/ColorUtil.h"
#include "config/records/EquipBasicPo.h"
#include "config/records/NewItemPo.h"
#include "features/equipment/EquipProxy.h"
#include "features/equipment/EquipmentNotes.h"
#include "features/equipment/OwnNotes.h"
#include "features/items/ItemMessageProxy.h"
#include "features/items/ItemNotes.h"
#include "features/items/ItemProxy.h"
#include "features/items/widgets/ItemIconCell.h"
#include "features/role/RoleAttributeType.h"
#include "features/role/RoleInfoProxy.h"
#include "ui/Widgets.h"
#include "ui/effects/UiEffect.h"
#include "ui/helpers/Grey.h"

namespace G {

void EquipUpView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(target, "AttrInfoPanel/EequipGroup/Cur");
  b.Part(preview, "AttrInfoPanel/EequipGroup/New");
  b.Part(arrow, "AttrInfoPanel/Arrow");
  b.Part(txtDes, "AttrInfoPanel/TxtDes");
  b.Part(attrGroup, "AttrInfoPanel/AttrGroup");
  b.EachChild(attrRows, "AttrInfoPanel/AttrGroup", 6);
  b.Part(cost, "Cost");
  b.EachChild(costCells, "Cost/Group", 3);
  b.Part(imgUp, "Cost/BtnUp");
  b.Part(btnUp, "Cost/BtnUp");
  b.Part(txtUp, "Cost/BtnUp/Text");
  b.Part(maxTips, "MaxTips");
  b.Part(effectRoot, "EffectRoot");
  b.Part(btnHelp, "TipsButton");
}

// Handles three cases: an empty slot, a piece at the top, and one that can rise. IsMax is asked
// before the piece is tested, so it has to cope with an empty itemVo.
void EquipUpView::SetInfo(const EquipUpVO& step) const {
  const bool ofTier = step.type == EquipUpVO::kLevel;
  const bool rises = !step.IsMax();
  group->Mark(step.idx);
  txtDes->SetText(ofTier ? KLocalization::GetLocalString("升阶可大幅提升装备基础属性")
                         : KLocalization::GetLocalString(40160521));
  target->Show(step.itemVo);
  ShowPart(target->name, bool(step.itemVo));
  ShowPart(preview, rises);
  for (const auto& part : {arrow, cost}) part->SetActive(rises);
  attrGroup->SetActive(bool(step.itemVo));
  // Everything below reads the piece, so an empty slot must leave here. Its attribute rows need no
  // clearing, as their group is already hidden.
  if (!step.itemVo) return HideParts(maxTips);

  txtUp->SetText(KLocalization::GetLocalString(ofTier ? "升阶" : "升品"));
  SetTopTip(step);
  SetCostItem(step);
  if (rises) preview->Show(step.NewItemVo());
  SetAttrItem(step);
}

// Sets the text even when it stays hidden. A piece of too low quality gets that reason, whether or
// not it is also at the top.
void EquipUpView::SetTopTip(const EquipUpVO& step) const {
  const bool ofTier = step.type == EquipUpVO::kLevel;
  const bool common = step.ItemPo()->quality <= EquipProxy::kBestCommonQuality;
  const char* tooCommon = ofTier ? "橙色及橙色以上品质装备才可以升阶！" : "橙色及橙色以上品质装备才可以升品！";
  const char* atTop = ofTier ? "已达到最高阶数！" : "已达到最高品质！";
  maxTips->SetText(KLocalization::GetLocalString(common ? tooCommon : atTop));
  ShowPart(maxTips, common || step.IsMax());
}

void EquipUpView::SetCostItem(const EquipUpVO& step) const {
  // Repeated here because the mediator also calls this directly when items or resources change,
  // without passing through SetInfo.
  if (step.IsMax()) return;
  ShowEquipCost(costCells, step.type == EquipUpVO::kLevel ? EquipProxy::GetLevelUpCostItem(step.itemVo)
                                                          : EquipProxy::GetQualityUpCostItem(step.itemVo));
}

void EquipUpView::SetAttrItem(const EquipUpVO& step) const {
  const bool ofTier = step.type == EquipUpVO::kLevel;
  // Grey appears on the tier tab alone, when a next tier exists but could not be worn. RaiseTier
  // tests the wear level again and tells the player why.
  const bool grey = ofTier && !step.IsMax() && !step.CanWearNew();
  SetGrey(imgUp, grey);
  SetGrey(txtUp, grey);

  // The two head lines take the first of the six rows, which leaves four for attributes.
  Lines lines = ofTier ? TierLines(step) : QualityLines(step);
  const auto raised = step.NewAttrList();
  // Present and raised values are paired by place, so both lists must have the same order. With
  // three attributes and two raised values, the third line gets an empty next value.
  for (std::size_t i = 0; const auto& attribute : step.itemVo->equipmentAttrList) {
    lines.push_back({RoleAttributeType::GetRoleAttributeNameByTypeId(attribute.attrKey),
                     Format("+{0}", attribute.attrValue), i < raised.size() ? Format("+{0}", raised.at(i).num) : ""});
    ++i;
  }
  EquipAttrUpItem::Fill(attrRows, lines);
}

EquipUpView::Lines EquipUpView::TierLines(const EquipUpVO& step) {
  const auto wearLevel = [](int tier) { return RoleInfoProxy::GetRankLevelStrByLv(EquipUpVO::WearLevel(tier)); };
  const int now = step.EquipBasicPo()->lv;
  EquipAttrUpItem::Texts tier{KLocalization::GetLocalString("阶数"), std::to_string(now)};
  EquipAttrUpItem::Texts level{KLocalization::GetLocalString("穿戴等级"), wearLevel(now)};
  if (!step.IsMax()) {
    const int next = step.NewEquipBasicPo()->lv;
    tier.next = std::to_string(next);
    // A wear level that the player has not reached is written in red; at the top tier the next
    // texts simply stay empty.
    level.next = step.CanWearNew() ? wearLevel(next) : ColorUtil::ColorText("ff0000", wearLevel(next));
  }
  return {tier, level};
}

EquipUpView::Lines EquipUpView::QualityLines(const EquipUpVO& step) {
  // Joins the quality name and the star count, then colours the whole by quality. The next grade
  // may have another quality and so another colour.
  const auto grade = [](int quality, int star) {
    return ColorUtil::GetColorStringByQuality(
        Format(KLocalization::GetLocalString("{0}{1}星"), ColorUtil::GetQualityDescByItemQuality(quality), star),
        quality);
  };
  EquipAttrUpItem::Texts quality{KLocalization::GetLocalString("品质"),
                                 grade(step.ItemPo()->quality, step.itemVo->star)};
  EquipAttrUpItem::Texts entries{KLocalization::GetLocalString("词条数量"),
                                 std::to_string(step.EquipBasicPo()->entryNum)};
  if (!step.IsMax()) {
    quality.next = grade(step.NewQuality(), step.NewStar());
    entries.next = std::to_string(step.NewEquipBasicPo()->entryNum);
  }
  return {quality, entries};
}

EquipUpMediator::EquipUpMediator() : WindowMediator("EquipUpMediator") {
  namespace N = NotificationConstant;
  On(N::SHOW_EQUIP_UP_VEIW, &EquipUpMediator::ShowView);
  On(N::CLOSE_EQUIP_UP_VEIW, &EquipUpMediator::HideView);
  // OnAnswer must read equipUpType before Refresh overwrites it with Shown, or raising_ would not
  // be cleared and further presses would be refused.
  On(N::EQUIP_UPINFO, &EquipUpMediator::OnAnswer);
  On(N::EQUIP_UPINFO, &EquipUpMediator::Refresh, When::Active);
  On(N::GET_ITEM_NAD, &EquipUpMediator::Refresh, When::Active);
  On(N::UPDATE_PARCEL_ITEM, &EquipUpMediator::SetCostItem, When::Active);
  On(N::RESOURCEPOINT_UPDATA, &EquipUpMediator::SetCostItem, When::Active);
}

void EquipUpMediator::ShowView(const EquipPage& shown) {
  view.Adopt(shown.page);
  // Has to come before Fill, since Position chooses between the two stored slots by this type.
  curEquipUpVo.type = shown.tab;
  view->group = EquipSlotGroup::Take(shown.slots, [this](int position) { EquipOnClick(position); });
  view->effectRoot->SetActive(false);
  Click(view->btnUp, [this] { OnEquipUpClick(); });
  Click(view->btnHelp, [] { MessageBox::Show({.title = Localized(21800280), .msg = Localized(22200086)}); });
  Fill();
}

void EquipUpMediator::HideView() {
  auto& model = EquipProxy::Instance();
  // Both tabs go back to the first slot, whichever of them was open, since the positions live in
  // EquipProxy and outlast the page.
  model.qualityUpIdx = model.levelUpIdx = EquipProxy::kFirstShown;
  view.Close();
}

// Returns a reference into EquipProxy, so the assignment in EquipOnClick changes the stored
// position itself.
int& EquipUpMediator::Position() const {
  auto& model = EquipProxy::Instance();
  return curEquipUpVo.type == EquipUpVO::kLevel ? model.levelUpIdx : model.qualityUpIdx;
}

void EquipUpMediator::EquipOnClick(int position) {
  Position() = position;
  Fill();
}

void EquipUpMediator::Fill() {
  curEquipUpVo.idx = Position();
  curEquipUpVo.itemVo = EquipProxy::GetEquipInUse(Position());
  view->group->Fill(curEquipUpVo.type == EquipUpVO::kLevel ? EquipSlotUse::LevelUp : EquipSlotUse::QualityUp);
  view->SetInfo(curEquipUpVo);
}

// Differs from Fill by marking the last step as shown. A slot click uses plain Fill, so it leaves
// a step that is still to be handled untouched.
void EquipUpMediator::Refresh() {
  Fill();
  EquipProxy::Instance().equipUpType = EquipUpType::Shown;
}

void EquipUpMediator::OnEquipUpClick() {
  const auto& piece = curEquipUpVo.itemVo;
  if (!piece) return PopTips::ShowPopTips(KLocalization::GetLocalString("请选择装备"));
  if (curEquipUpVo.IsMax()) return PopTips::ShowPopTips(KLocalization::GetLocalString("当前装备已提升到最强"));
  // One step at a time: the cost and next values on the page are out of date until the answer
  // arrives.
  if (raising_) return Tip(22500103);
  if (curEquipUpVo.type == EquipUpVO::kLevel) return RaiseTier();
  if (!EquipProxy::QualityUpCostEnough(piece)) return Tip(21801355);
  // A next star of 0 means that the step enters a new quality, so it is sent as Quality. With a
  // next star of 1 or more it is sent as Star.
  Request(*piece, curEquipUpVo.NewStar() == 0 ? EquipUpType::Quality : EquipUpType::Star);
}

void EquipUpMediator::RaiseTier() {
  if (view->isRaisingTier) return;
  if (!EquipProxy::LevelUpCostEnough(curEquipUpVo.itemVo)) return Tip(21801355);
  if (!curEquipUpVo.CanWearNew()) return PopTips::ShowPopTips(KLocalization::GetLocalString("升阶后穿戴等级不足！"));
  // Runs when the effect ends. It holds the page by Ref and sends nothing if that is gone. The
  // piece is captured at the press, because curEquipUpVo may show another slot by then, and is
  // checked for having moved in the meantime.
  const auto send = [this, page = Ref<EquipUpView>(view), piece = curEquipUpVo.itemVo] {
    if (!page) return;
    page->isRaisingTier = false;
    page->effectRoot->SetActive(false);
    if (ItemProxy::Instance()->Unmoved(piece)) Request(*piece, EquipUpType::Tier);
  };
  // Blocks further presses during the effect, when raising_ is not yet set. The flag is cleared in
  // send just before Request takes over the guard.
  view->isRaisingTier = true;
  view->effectRoot->SetActive(true);
  UiEffect(view->effectRoot, "equip_xl", send, true);
}

void EquipUpMediator::Request(const ItemVO& piece, int upType) {
  // The index names the slot, not the piece, so callers must be sure what it holds.
  if (raising_.Begin(upType)) ItemMessageProxy::SendEquipUp(piece.index, upType, 0);
}

// Late answers to refining come here, too.
void EquipUpMediator::OnAnswer() {
  // Compares the kind of step: while a Star request waits, an answer marked Refine leaves it
  // waiting, and one marked Star ends it.
  if (raising_ && raising_.questions().front() == EquipProxy::Instance().equipUpType) raising_.Take();
}

}  // namespace G
