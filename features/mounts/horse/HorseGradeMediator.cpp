/*
 * Runs the page on which the mount is fed through its levels and grades. HorseProxy holds the
 * level, the selected grade and the picked item, and the page redraws from there. Now() boils
 * these down to one state, by which the parts are shown or hidden and a click is taken as feeding
 * or as a breakthrough. A click on a grade changes the selection and sends notes that redraw the
 * page; a click on a cost item sends a note that ends in OnUse and a request. A grade must be
 * selected before anything is drawn, which ShowView sees to.
 */
#include "features/mounts/horse/HorseGradeMediator.h"

#include "config/StaticGroup.h"
#include "config/helpers/ColorUtil.h"
#include "config/helpers/StringUtil.h"
#include "config/records/DressPo.h"
#include "config/records/MountsStairsPo.h"
#include "config/records/NewItemPo.h"
#include "engine/widgets/ScrollView.h"
#include "features/items/ItemNotes.h"
#include "features/items/ItemProxy.h"
#include "features/items/ResourcePointType.h"
#include "features/items/widgets/ItemCell.h"
#include "features/mounts/HorseProxy.h"
#include "features/mounts/MountNotes.h"
#include "features/mounts/OwnNotes.h"
#include "features/mounts/horse/HorseRows.h"
#include "features/role/RoleAttributeType.h"
#include "features/role/RoleInfoProxy.h"
#include "features/role/widgets/AttributeRows.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "ui/Widgets.h"
#include "ui/dialogs/PopTips.h"
#include "ui/helpers/CUtils.h"
#include "ui/helpers/Grey.h"
#include "ui/helpers/NADUtils.h"
#include "ui/widgets/CommonProgressBar.h"
#include "ui/widgets/OpenSources.h"
#include "ui/widgets/StepRow.h"
#include "util/Lists.h"
#include "util/RateGate.h"

namespace G {

void HorseGradeLoopItem::Fields(Binder& b) {
  b.Part(btn, "");
  b.Part(bg, "BG");
  b.Part(icon, "Head");
  b.Part(lock, "Lock");
  b.Part(select, "Select");
  b.Part(caption, "Text");
}

void HorseGradeLoopItem::Show(const Ptr<HorseGradeSelectVO>& entry) {
  HorseRows::ShowHead(icon, bg, *entry->GetDressPo());
  // Compares pointers, so the list and the selection must share the same entry objects; an equal
  // copy would not be marked.
  select->SetActive(entry == HorseProxy::Instance().GetSelectedGradedHorse());
  lock->SetActive(!entry->isActive);
  caption->SetText(Format("{0}阶", entry->grade));
  // The selection is stored before the notes go out, because their listeners read it back from the
  // proxy. The first note refreshes the mount buttons, the second the whole page.
  Click(btn, [grade = entry->grade] {
    HorseProxy::Instance().SetHorseGradeSelected(grade);
    NoteSender::SendNotification(NotificationConstant::HORSE_SELECT_UPDATE);
    NoteSender::SendNotification(NotificationConstant::HORSE_GRADE_ITEM_CLICK);
  });
}

void HorseGradeView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnClose, "BtnClose");
  b.Part(btnUpgrade, "BtnUpgrade");
  b.Part(btnGetOn, "BtnGetOn");
  b.Part(btnGetOff, "BtnGetOff");
  b.Part(loopHorse, "LoopHorse");
  b.Part(horseTemplate, "HorseTemplate");
  b.Part(costRoot, "CostRoot");
  b.EachChild(costCells, "CostRoot", 3);
  b.Part(txtExp, "txtExp");
  b.Part(expSlider, "ExpSlider");
  b.Part(txtLv, "TxtLv");
  b.Part(txtLvTip, "txtLvTip");
  b.Part(txtPower, "NameBG/txtPower");
  b.Part(txtSpeed, "NameBG/txtSpeed");
  b.Part(txtName, "NameBG/TxtName");
  b.Part(txtSelectCost, "TxtSelectCost");
  b.Part(selectBg, "SelectBg");
  b.Part(txtGradeTips, "TxtGradeTips");
  b.Part(txtMax, "txtMax");
  b.Part(curActive, "CurActive");
  b.Part(activeAttrTemplate, "CurActive/ActiveAttrTemplate");
  b.Part(activeAttrRoot, "CurActive/ActiveAttrRoot");
  b.Part(activePower, "CurActive/BattlePower");
  b.Part(notCurActive, "NotCurActive");
  b.Part(attrTemplate, "NotCurActive/AttrTemplate");
  b.Part(attrRoot, "NotCurActive/AttrRoot");
  b.Part(attrCaption, "NotCurActive/Text");
  b.Part(txtUnreachedPower, "NotCurActive/BattlePower/Text");
}

void HorseGradeView::Frame() {
  // The callback is empty until BindEvent sets it. It is tested first, so EveryNth isn't even
  // asked before then.
  if (redrawBar && EveryNth(15)) redrawBar();
}

HorseGradeMediator::HorseGradeMediator() : WindowMediator("HorseGradeMediator") {
  namespace N = NotificationConstant;
  using Me = HorseGradeMediator;
  On(N::SHOW_HORSE_GRADE, &Me::ShowView);
  On(N::HIDE_HORSE_GRADE, &Me::Hide);
  On(N::GET_ITEM_NAD, &Me::SetData, When::Live);
  On(N::HORSE_GRADE_UPDATE, &Me::OnGradeChanged, When::Live);
  On(N::HORSE_GRADE_ITEM_CLICK, &Me::SetData, When::Live);
  On(N::HORSE_SELECT_UPDATE, &Me::SetBtnState, When::Active);
  On(N::HORSE_SEND_LEVEL_UP_OR_UPGRAGE, &Me::OnUse, When::Active);
}

// The order of the tests matters. The top level wins whatever grade is selected, and a grade must
// be active before it can count as passed. In the current grade, the last level means a
// breakthrough and each level before it means feeding. Except at the top level, a selection must
// exist.
HorseGradeMediator::State HorseGradeMediator::Now() {
  auto& model = HorseProxy::Instance();
  const auto selected = model.GetSelectedGradedHorse();
  if (model.IsGradeMaxLevel()) return State::Complete;
  if (!selected->isActive) return State::Unreached;
  if (selected != model.GetCurActiveHorse()) return State::Passed;
  return selected->endLv == model.HorseGradeLevel ? State::Breakthrough : State::Feeding;
}

// Of the player's own level or of one after it; any other grade shows its level that is nearest.
HorsePairs HorseGradeMediator::Attributes(int levelsOn) {
  auto& model = HorseProxy::Instance();
  const auto selected = model.GetSelectedGradedHorse();
  // With the player at level 25 in grade levels 21 to 30, one level on gives 26, capped at the top
  // level. A passed grade of 1 to 10 gives 10 and a later one of 31 to 40 gives 31. For those
  // levelsOn has no effect, so now and next come out equal.
  const int level = selected == model.GetCurActiveHorse()
                        ? std::min(model.HorseGradeLevel + levelsOn, HorseProxy::TopLevel())
                        : std::clamp(model.HorseGradeLevel, selected->startLv, selected->endLv);
  return StringUtil::BuildIdNumberVoList(Find<MountsStairsPo>(level)->attribute);
}

void HorseGradeMediator::ShowView(const Ref<SceneNode>& page) {
  if (view.Adopt(page)) BindEvent();
  if (!view) return;
  HorseProxy::Instance().ResetGradeActiveState();
  // Must come before OnGradeChanged, since SetData draws nothing without a selection.
  HorseProxy::Instance().SetDefaultSelectGrade();
  OnGradeChanged();
  // Opening the page starts from the first item, whether owned or not, in place of the choice
  // SetCost has just made.
  if (const auto held = HorseProxy::Instance().GetUpgradeOwn(); !held.empty()) Pick(held.front().id);
  SendNotification(NotificationConstant::HORSE_SELECT_UPDATE);
}

void HorseGradeMediator::BindEvent() {
  Click(view->btnClose, [this] { Hide(); });
  Click(view->btnUpgrade, [this] { GradeUpOnClick(); });
  Click(view->btnGetOn, [] { HorseProxy::RequestGetOn(HorseProxy::Instance().GetSelectedGradedHorse()->dressId); });
  Click(view->btnGetOff, HorseProxy::RequestGetOff);
  view->redrawBar = [this] { SetExpBar(); };
}

void HorseGradeMediator::OnGradeChanged() {
  SetData();
  const auto& grades = HorseProxy::Instance().ListHorseGradeSelect();
  const auto current = std::ranges::find(grades, HorseProxy::Instance().GetCurActiveHorse());
  // Counts the grades in front of the current one, to scroll it to the left edge. With two before
  // it and rows 100 wide, the content moves to 30 - 200 = -170. If the current grade isn't in the
  // list, the strip stays at its start.
  const auto before = current == grades.end() ? 0 : current - grades.begin();
  const float itemWidth = view->horseTemplate->Node().Rect()->Width();
  view->loopHorse->content->Rect()->SetAnchored({30 - static_cast<float>(before) * itemWidth, 0});
  RedPointMgr::UpdatePoint(RedPointType::HORSE_LEVELUP);
}

void HorseGradeMediator::SetData() {
  const auto& grades = HorseProxy::Instance().ListHorseGradeSelect();
  const auto selected = HorseProxy::Instance().GetSelectedGradedHorse();
  if (!selected) return;
  FillRows(view->loopHorse->content, RefTo(&view->horseTemplate->Node()), static_cast<int>(grades.size()),
           [&](SceneNode& row, int i) { row.Get<HorseGradeLoopItem>()->Show(grades.at(i)); });
  // SetExpBar has to run after SetCost and SetActiveState: at a breakthrough it writes its own
  // count over that of the first cost cell and sets whether the upgrade button is disabled.
  SetCost();
  SetActiveState(*selected);
  SetExpInfo(*selected);
  SetGradeAttr(*selected);
  SetExpBar();
  SetBtnState();
}

// What was picked stays while it is held; else the last item that is held is picked, or the first.
void HorseGradeMediator::SetCost() {
  const auto held = HorseProxy::Instance().GetUpgradeOwn();
  // Read before the cells are filled, because Pick overwrites SelectCost in the loop.
  const int picked = HorseProxy::Instance().SelectCost;
  FillCells(view->costCells, static_cast<int>(held.size()), [&](ItemCell& cell, int i) {
    const auto [itemId, count] = held.at(i);
    cell.SetItemCell2(itemId, count);
    cell.onClickAction = [this, id = itemId](const Any&) { OnCostClick(id); };
    // The first item is the fallback, and each later one that is held replaces it: counts of 0, 4
    // and 2 leave the third picked.
    if (i == 0 || count > 0) Pick(itemId);
  });
  // An id of 0 means that no item matched, so the earlier pick is gone or used up and the choice
  // of the loop stands.
  if (FirstWhere(held, [picked](IdNumberVo item) { return item.id == picked && item.num > 0; }).id != 0) Pick(picked);
}

void HorseGradeMediator::SetActiveState(const HorseGradeSelectVO& selected) {
  using enum State;
  const State state = Now();
  // Feeding and breakthrough are the two states in which items can be spent, so the cost parts are
  // shown in these alone.
  const bool grows = state == Breakthrough || state == Feeding;
  ShowPart(view->txtGradeTips, state == Complete || state == Unreached);
  view->txtGradeTips->SetText(state == Complete ? "坐骑已达满级" : Format("需提升坐骑至{0}阶", selected.grade));
  ShowPart(view->txtSelectCost, grows);
  for (const auto& part : {view->selectBg, view->costRoot, view->activeAttrRoot}) part->SetActive(grows);
  ShowPart(view->btnUpgrade, state == Breakthrough);
  view->txtMax->SetActive(state == Feeding);
  view->attrCaption->SetActive(state == Unreached);
}

void HorseGradeMediator::SetExpInfo(const HorseGradeSelectVO& selected) {
  // The number of levels in the grade, both ends included: 11 to 20 makes 10. Level 14 then reads
  // 4/10, and a passed grade is capped at 10/10.
  const int last = selected.endLv - selected.startLv + 1;
  view->txtName->SetText(selected.GetDressPo()->name());
  // Rated for the player's own clan, while SetGradeAttr rates for kRatedClan, so the two figures
  // on the page can differ.
  view->txtPower->SetText(std::to_string(RoleAttributeType::GetBattlePower(Attributes(0), MyRole().clan)));
  view->txtSpeed->SetText(HorseRows::Percent(selected.GetDressPo()->moveSpeed));
  view->txtLv->SetText(
      Format("{0}/{1}", std::min(HorseProxy::Instance().HorseGradeLevel - selected.startLv + 1, last), last));
  // Hidden for a grade not yet reached, where the count would be zero or negative: level 14
  // against a start of 21 gives -6.
  for (const auto& text : {view->txtLv, view->txtExp}) ShowPart(text, selected.isActive);
  ShowPart(view->expSlider, selected.isActive);
  view->txtLvTip->SetActive(selected.isActive);
}

void HorseGradeMediator::SetGradeAttr(const HorseGradeSelectVO& selected) {
  // For a passed grade both lists are the same, so its steps show no gain.
  const HorsePairs now = Attributes(0), next = Attributes(1);
  const int power = RoleAttributeType::GetBattlePower(now, HorseProxy::kRatedClan);
  view->curActive->SetActive(selected.isActive);
  view->notCurActive->SetActive(!selected.isActive);
  if (selected.isActive) {
    view->activePower->ShowPower(power, RoleAttributeType::GetBattlePower(next, HorseProxy::kRatedClan));
    HorseRows::ShowSteps(view->activeAttrRoot, view->activeAttrTemplate, now, next);
  } else {
    view->txtUnreachedPower->SetText(std::to_string(power));
    FillAttributeRows(view->attrRoot, view->attrTemplate, now, "Name");
  }
}

// Called from the view's frames as well as from SetData, so it checks the selection itself.
void HorseGradeMediator::SetExpBar() {
  const auto& model = HorseProxy::Instance();
  if (!model.GetSelectedGradedHorse()) return;
  const State state = Now();
  const bool grows = state == State::Breakthrough || state == State::Feeding;
  const int exp = model.GetCurExp(), need = HorseProxy::GetGradeExpByLv(model.HorseGradeLevel);
  view->txtExp->SetText(grows ? Format("{0}/{1}", exp, need) : "已满级");
  view->expSlider->SetChangeType(ValueChangeType::Lerp, 0.1f);
  // The level goes along with the fill, so the slider is told of a level change as well as of new
  // experience. Outside feeding and breakthrough the bar is full.
  view->expSlider->SetDest(model.HorseGradeLevel, grows ? NADUtils::GetProgressBarValue(exp, need) : 1);
  if (state == State::Breakthrough) ShowBreakthroughCost(need - exp);
}

// Prices the breakthrough in the first upgrade item: 300 missing experience at 100 an item needs
// 3. The count turns green when enough are owned and red when not.
void HorseGradeMediator::ShowBreakthroughCost(int missingExp) {
  const auto [itemId, owned] = HorseProxy::Instance().GetUpgradeOwn().at(0);
  // An item worth nothing would divide by zero. Its need is set to 0 instead, and the test below
  // still keeps the button disabled.
  const int each = Find<NewItemPo>(itemId)->useValue2, need = each > 0 ? missingExp / each : 0;
  const bool enough = each > 0 && owned >= need;
  SetDisabled(view->btnUpgrade, !enough);
  const auto count = view->costCells.at(0)->txtItemCount;
  count->SetText(ColorUtil::buildColor(std::to_string(owned), enough ? "00FF00" : "FF0000") +
                 ColorUtil::buildColor(Format("/{0}", need), "FFFFFF"));
  ShowPart(count, true);
}

// Also runs by itself on HORSE_SELECT_UPDATE, so it has its own check for a missing selection.
void HorseGradeMediator::SetBtnState() {
  const auto selected = HorseProxy::Instance().GetSelectedGradedHorse();
  if (!selected) return;
  ShowPart(view->btnGetOn, selected->isActive && !selected->GetIsOn());
  ShowPart(view->btnGetOff, selected->GetIsOn());
}

// The pick lives in the proxy, where the next SetCost and GradeUpOnClick find it again.
void HorseGradeMediator::Pick(int itemId) {
  HorseProxy::Instance().SelectCost = itemId;
  view->txtSelectCost->SetText(CUtils::GetItemName(itemId));
}

void HorseGradeMediator::OnCostClick(int itemId) {
  Pick(itemId);
  // The item stays picked even when it can't be fed now. If none is held, or the state isn't
  // feeding, the click leads to the item's sources and spends nothing; a breakthrough is left to
  // its button.
  if (Now() != State::Feeding || ItemProxy::Instance()->GetParcelItemNumByID(itemId) < 1) return OpenSources(itemId);
  SendNotification(NotificationConstant::HORSE_SEND_LEVEL_UP_OR_UPGRAGE, itemId);
}

void HorseGradeMediator::OnUse(int itemId) {
  // The note may come in another state than feeding; then it is treated like a click on the
  // upgrade button.
  if (Now() != State::Feeding) return GradeUpOnClick();
  const int needed = HorseProxy::Instance().GetRequestCost(itemId, ResourcePointType::HorseExp);
  // Neither more than the level needs nor more than the bag holds: with 12 needed and 5 owned, 5
  // are sent.
  HorseProxy::RequestHorseUpgrade({{itemId, std::min(needed, ItemProxy::Instance()->GetParcelItemNumByID(itemId))}});
}

// What completes the level; short of that, all of the picked item.
void HorseGradeMediator::GradeUpOnClick() {
  const auto& model = HorseProxy::Instance();
  if (model.IsGradeMaxLevel()) return PopTips::ShowPopTips("坐骑等级已达上线");
  const auto held = model.GetUpgradeOwn();
  auto cost = model.GetRequestCost(held, ResourcePointType::HorseGradeExp);
  if (cost.empty()) cost = Where(held, [&](IdNumberVo item) { return item.id == model.SelectCost && item.num > 0; });
  // Still empty when the picked item has run out too; the player then gets a tip and no empty
  // request is sent.
  cost.empty() ? PopTips::ShowPopTips("材料不足") : HorseProxy::RequestHorseUpgrade(cost);
}

}  // namespace G
