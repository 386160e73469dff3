/*
 * Shows the enhancement of the chosen position and plays back the levels that a response leaves in
 * EquipProxy::tempEquipPower. PlayStep drops the targets already reached, RaiseNext raises one
 * position by one level, and a timer shows it and calls PlayStep again until the list is empty. If
 * the page is left or closed, ApplyPending writes the remaining targets at once. The page's own
 * state is curSelect, which Pick sets and which the buttons and refreshes read.
 */
#include "features/equipment/forge/EquipPowerMediator.h"

#include "config/helpers/ColorUtil.h"
#include "config/helpers/StringUtil.h"
#include "config/records/EquipPowerPo.h"
#include "engine/widgets/LoopList.h"
#include "features/equipment/EnhancementSuitKind.h"
#include "features/equipment/EquipProxy.h"
#include "features/equipment/EquipmentNotes.h"
#include "features/equipment/OwnNotes.h"
#include "features/equipment/forge/EquipPageParts.h"
#include "features/items/ItemNotes.h"
#include "features/items/widgets/ItemIconCell.h"
#include "features/recharge/RechargeNotes.h"
#include "features/recharge/VipProxy.h"
#include "features/role/RoleAttributeType.h"
#include "features/role/RoleNotes.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "ui/Widgets.h"
#include "ui/effects/UiEffect.h"
#include "ui/helpers/Grey.h"
#include "util/TimerMgr.h"

namespace G {

void EquipPowerLoopItem::Fields(Binder& b) {
  LoopItem::Fields(b);
  b.Part(txtLv, "TxtLV");
  b.Part(txtAttr, "TxtAttr");
  b.Part(txtValue, "TxtValue");
  b.Part(txtState, "TxtState");
}

void EquipPowerLoopItem::ScrollCellContent(const List<Any>& obj) {
  const auto stage = obj.at(1).As<Ptr<EquipPowerVO>>();
  // A position at level 20 has reached the stages of 10 and 20 but not that of 30.
  const bool reached = EquipProxy::Instance().GetEquipPowerVO(stage->type)->lv >= stage->lv;
  txtLv->SetText(Format("{0}{1}", stage->lv, Localized(19911025)));
  txtAttr->SetText(RoleAttributeType::GetRoleAttributeNameByTypeId(stage->GetExtraType()));
  txtValue->SetText(Format("+{0}", stage->GetExtra()));
  txtState->SetText(ColorUtil::buildColor(Localized(reached ? 19911023 : 19911024), reached ? "209405FF" : "C70C19FF"));
}

void EquipPowerView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(target, "Right/Target");
  b.EachChild(attrUpList, "Right/AttrGroup", 3);
  b.Part(arrow, "Right/Arrow");
  b.Part(texTips, "Right/PowerTips");
  b.Part(btnTips, "Right/BtnTips");
  b.Part(txtTips, "Right/BtnTips/Text");
  b.Part(cost, "Cost");
  b.EachChild(costItemList, "Cost/Group", 3);
  b.Part(btnPower, "Cost/BtnPower");
  b.Part(txtPower, "Cost/BtnPower/Text");
  b.Part(btnAutoPower, "Cost/BtnAutoPower");
  b.Part(txtAutoPower, "Cost/BtnAutoPower/Text");
  b.Part(maxTips, "MaxLvTips");
  b.Part(btnSuit, "SuitButton");
  b.Part(effectRoot, "EffectRoot");
  b.Part(Tips, "Tips");
  b.Part(txtTipsTittle, "Tips/BG1/BG3/Text");
  b.Rows<EquipPowerLoopItem>(loop, "Tips/BG1/Loop");
  b.Part(btnBack, "Tips/BtnBack");
  b.Part(txtBack, "Tips/BtnBack/Text");
}

void EquipPowerView::Created() {
  BaseUIView::Created();
  Localize(txtTips, 19911017);
  Localize(txtPower, 19911020);
  Localize(txtAutoPower, 19911021);
  Localize(txtBack, 19911022);
  Localize(texTips, 40160518);
  PlayEffect();  // unseen, so that it is loaded when it is needed
  effectRoot->SetActive(false);
}

// Redraws all that depends on a level, including the slot itself. It takes the position as an
// argument and leaves curSelect alone, so playback can pass through other positions without
// changing the player's choice.
void EquipPowerView::ShowDetail(const EquipPowerVO& power) const {
  group->listItem.at(power.type - 1)->setData(EquipSlotUse::Power, power.type);
  target->Show(power.GetEquip());
  ShowAttributes(power);
  ShowCost(power);
  group->Mark(power.type);
}

// At the top level the next value is an empty string, which makes EquipAttrUpItem::Fill hide that
// text, and the arrow goes with it.
void EquipPowerView::ShowAttributes(const EquipPowerVO& power) const {
  const bool rises = power.lv < EquipPowerVO::GetMaxLv();
  const auto next = [rises](int value) { return rises ? std::to_string(value) : ""; };
  // The table holds hundredths of a percent, so 500 reads "5%". A level without a row gives an
  // empty text, which covers the step beyond the last row.
  const auto percent = [](int lv) {
    const auto row = G::Find<EquipPowerPo>(lv);
    return row ? Format("{0}%", row->percentAtb / 100) : "";
  };
  EquipAttrUpItem::Fill(attrUpList,
                        {{Localized(19911018), std::to_string(power.lv), next(power.lv + 1)},
                         {KLocalization::GetLocalString("提升百分比"), percent(power.lv), percent(power.lv + 1)},
                         {RoleAttributeType::GetRoleAttributeNameByTypeId(power.GetAttrType()),
                          std::to_string(power.GetAttrValue()), next(power.GetAttrNext())}});
  arrow->SetActive(rises);
}

void EquipPowerView::ShowCost(const EquipPowerVO& power) const {
  const bool rises = power.lv < EquipPowerVO::GetMaxLv();
  cost->SetActive(rises);
  maxTips->SetActive(!rises);
  // Costs are built only below the top level; above it the whole cost block gives way to the
  // maximum notice.
  if (rises) ShowEquipCost(costItemList, StringUtil::BuildIdNumberVoList(power.GetCostItem()));
  // Set here rather than once at creation, so that the refresh on a VIP update changes the button
  // too.
  SetGrey(btnAutoPower, !VipProxy::Instance()->VipDetect(VipSVO::Function::OneKeyStrength, false));
}

void EquipPowerView::ShowStageTitle(const EquipPowerVO& power) const {
  txtTipsTittle->SetText(RoleAttributeType::GetRoleAttributeNameByTypeId(power.GetAttrType()) +
                         KLocalization::GetLocalString("强化加成提示").Text());
  ShowPart(txtTipsTittle, power.HaveExtra());
  HideParts(btnTips);
}

void EquipPowerView::ShowStages(int position) const {
  auto& stages = EquipProxy::Instance().ListTempEquipPower;
  EquipProxy::SetStageList(position, stages);
  std::vector<Ptr<EquipPowerVO>> rows;
  // Each row gets an object of its own, because the list in the proxy is shared and filled again
  // on the next call.
  for (const auto& stage : stages) rows.push_back(New<EquipPowerVO>(stage));
  loop->SetRows(rows);
  loop->RefillCells();
}

void EquipPowerView::PlayEffect() const {
  effectRoot->SetActive(true);
  // The callback keeps its own reference to the node and does not touch the view. It leaves the
  // node visible only while something hangs under it.
  UiEffect(
      effectRoot, "equip_qh", [root = effectRoot] { ShowPart(root, root->ChildCount() > 0); }, true);
}

EquipPowerMediator::EquipPowerMediator() : WindowMediator("EquipPowerMediator") {
  namespace N = NotificationConstant;
  On(N::SHOW_EQUIP_POWER_VIEW, &EquipPowerMediator::Show);
  On(N::CLOSE_EQUIP_POWER_VIEW, &EquipPowerMediator::Close);
  On(N::EQUIP_POWER_RESPONSE, &EquipPowerMediator::StartPlayback);
  On(N::GET_ITEM_NAD, &EquipPowerMediator::RefreshPieces, When::Active);
  On(N::UPDATE_PARCEL_ITEM, &EquipPowerMediator::RefreshCost, When::Live);
  On(N::RESOURCEPOINT_UPDATA, &EquipPowerMediator::RefreshCost, When::Live);
  On(N::OnUpdateVipInfo, &EquipPowerMediator::RefreshCost, When::Live);
  // These notes mean that another page takes over, so levels still waiting are written before that
  // page shows them.
  On({N::SHOW_EQUIP_MADE_VIEW, N::SHOW_EQUIP_REFINE, N::SHOW_GEM_FILL, N::SHOW_EQUIP_UP_VEIW},
     &EquipPowerMediator::ApplyPending, When::Live);
}

// Buttons are bound only when Adopt reports a new page. The group must be taken before Pick, since
// ShowDetail draws into its slots, and Pick must run before any button or refresh uses curSelect.
void EquipPowerMediator::Show(const EquipPage& shown) {
  if (view.Adopt(shown.page)) BindButtons();
  view->group = EquipSlotGroup::Take(shown.slots, [this](int position) { Pick(position); });
  view->group->Fill(EquipSlotUse::Power);
  Pick(EquipProxy::kFirstShown);
}

void EquipPowerMediator::BindButtons() {
  // The handlers read curSelect at the click, not at binding, so they follow every later pick.
  Click(view->btnPower, [this] { EquipProxy::Instance().RequestPower(curSelect->type); });
  Click(view->btnAutoPower, [this] { EnhanceAll(); });
  Click(view->btnTips, [this] {
    view->Tips->SetActive(true);
    view->ShowStages(curSelect->type);
  });
  Click(view->btnBack, [this] { view->Tips->SetActive(false); });
  Click(view->btnSuit,
        [] { SendNotification(NotificationConstant::SHOW_ENHANCEMENT_SUIT_VIEW, EnhancementSuitKind::Equipment); });
}

// Keeps the model's own object, not a snapshot, so levels raised during playback show in later
// refreshes.
void EquipPowerMediator::Pick(int position) {
  curSelect = EquipProxy::Instance().GetEquipPowerVO(position);
  view->ShowDetail(*curSelect);
  view->ShowStageTitle(*curSelect);
}

void EquipPowerMediator::EnhanceAll() {
  // The red point serves as the test for whether anything can be enhanced; without it no request
  // is sent.
  if (!RedPointMgr::IsRedPointActive(RedPointType::EQUIP_POWER)) {
    return PopTips::ShowPopTips(KLocalization::GetLocalString("没有可强化的装备"));
  }
  EquipProxy::Instance().RequestAutoPower(curSelect->type);
}

void EquipPowerMediator::RefreshPieces() {
  view->target->Show(curSelect->GetEquip());
  view->group->Fill(EquipSlotUse::Power);
}

void EquipPowerMediator::RefreshCost() { view->ShowCost(*curSelect); }

void EquipPowerMediator::Close() {
  view.Close();
  // A timer from RaiseNext may still fire after this. It then finds no active page and an empty
  // list, so no level is raised twice.
  ApplyPending();
}

void EquipPowerMediator::PlayStep(int turn) {
  if (!IsCurrentTab()) return ApplyPending();
  auto& model = EquipProxy::Instance();
  // A position at 5 with target 7 stays for two raises and is dropped on the third pass, when its
  // level is 7.
  std::erase_if(model.tempEquipPower, [&](const TempEquipPowerVO& pending) {
    return model.GetEquipPowerVO(pending.power.first)->lv >= pending.power.second;
  });
  if (!model.tempEquipPower.empty()) {
    RaiseNext(turn);
  } else {
    view->ShowDetail(*curSelect);  // the steps have shown other positions
  }
  // Runs after every step, so red points and the role panel follow the levels as they rise.
  RedPointMgr::CheckRefPoint(RedPointType::EQUIP_POWER);
  SendNotification(NotificationConstant::ROLE_EQUIPLIST_PANEL_UPDATE);
}

// The first position whose turn has not yet passed; after the last one, a new round.
void EquipPowerMediator::RaiseNext(int turn) {
  constexpr float kPause = 0.1f;
  auto& model = EquipProxy::Instance();
  // The search needs the list sorted by type. With types 1, 3 and 4 pending, turn 1 finds 1, turn
  // 2 finds 3, turn 4 finds 4, and turn 5 finds the end and starts again at 1. Positions thus rise
  // in turn instead of one after another to their targets.
  const auto due = std::ranges::lower_bound(model.tempEquipPower, turn, {}, &TempEquipPowerVO::type);
  // Copied, because the list can change or be emptied before the timer fires. Taking the front
  // relies on PlayStep calling this only with a list that is not empty.
  const TempEquipPowerVO next = due == model.tempEquipPower.end() ? model.tempEquipPower.front() : *due;
  const auto power = model.GetEquipPowerVO(next.power.first);
  // This raises the level in the model at once; only the display waits for the pause. PlayStep
  // reads the same level back to decide when the target is reached.
  ++power->lv;
  const auto show = [this, power, next] {
    // The page may have been left during the pause. Then nothing is drawn, and PlayStep writes the
    // rest through ApplyPending.
    if (IsCurrentTab()) {
      view->ShowDetail(*power);
      view->PlayEffect();
    }
    PlayStep(next.type + 1);
  };
  // Position and new level make the name differ from step to step.
  TimerMgr::Instance()->CreateTimerByTime(Format("AutoPowerCD{0}_{1}", next.type, power->lv), show, kPause, 1);
}

void EquipPowerMediator::ApplyPending() {
  auto& model = EquipProxy::Instance();
  // The list is emptied before the levels are written, so a step that runs later finds nothing
  // left to play. Targets are absolute levels, so positions already raised part of the way end at
  // the right value.
  const auto pending = std::exchange(model.tempEquipPower, {});
  for (const auto& level : pending) model.SetEquipPowerVO(level.power.first, level.power.second);
  if (!pending.empty()) RedPointMgr::CheckRefPoint(RedPointType::EQUIP_POWER);
  SendNotification(NotificationConstant::ROLE_EQUIPLIST_PANEL_UPDATE);
}

}  // namespace G
