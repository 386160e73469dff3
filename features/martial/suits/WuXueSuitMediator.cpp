/*
 * Runs the page on which the positions of a suit are activated, upgraded and reset. The chosen
 * type, subtype and position are the shared state: the toggles write them, the painting methods
 * read the ranks for them, and the buttons send them in their requests. Turning a type tab on
 * chooses its first cell, whose listener repaints the rest. For another player the same page
 * appears without buttons and red dots. Ranks aren't kept here, so each repaint reads them anew.
 */
#include "features/martial/suits/WuXueSuitMediator.h"

#include "engine/widgets/ToggleGroup.h"
#include "features/items/ItemNotes.h"
#include "features/martial/MartialNotes.h"
#include "features/martial/OwnNotes.h"
#include "features/role/CheckInforProxy.h"
#include "features/role/RoleNotes.h"
#include "features/role/StrongerProxy.h"
#include "net/messages/Role.h"
#include "ui/Widgets.h"
#include "ui/effects/UiEffect.h"
#include "ui/helpers/NADUtils.h"
#include "ui/helpers/SceneNodeUtil.h"
#include "ui/previews/RoleShowModelView.h"
#include "util/Lists.h"
#include "util/Text.h"

namespace G {

// The handlers marked When::Live use view without testing it. Show and HideView are registered
// without that mark and test it themselves.
WuXueSuitMediator::WuXueSuitMediator() : WindowMediator("WUXUE_SUIT_MEDIATOR") {
  On(NotificationConstant::SHOW_WUXUE_SUIT_VIEW, &WuXueSuitMediator::Show);
  On(NotificationConstant::UPDATE_WUXUE_SUIT_VIEW, &WuXueSuitMediator::UpdateView, When::Live);
  On(NotificationConstant::UPDATE_MODULE_POWER, &WuXueSuitMediator::ShowPower, When::Live);
  On(NotificationConstant::GET_ITEM_NAD, &WuXueSuitMediator::OnItems, When::Live);
  On(NotificationConstant::CLOSE_WUXUE_SUIT_VIEW, &WuXueSuitMediator::HideView);
}

// An empty condition keeps the stored number, which HideView sets back to 0. UpdateView is called
// even though the tab's listener paints too, because the first tab may have been on already.
void WuXueSuitMediator::Show(const Ref<SceneNode>& page, const Str& condition) {
  if (!condition.Empty()) showCondition = text::Int(condition);
  if (view.Adopt(page)) Bind();
  if (!view) return;
  view->tabs.front().toggle->SetOn(true);
  ShowModel();
  UpdateView();
}

// Each toggle captures its own numbers, but the buttons read _type, _subType and _pos at the click
// and so act on whatever is chosen then. A cell ignores being turned off, since the one turned on
// repaints them all.
void WuXueSuitMediator::Bind() {
  for (int type = 1; type <= WuXueSuitProxy::kTypes; ++type) {
    const auto toggle = At1(view->tabs, type).toggle;
    toggle->SetGroup(view->tabGroup);
    toggle->changed.Add({view, [this, type](bool on) { TypeTurned(type, on); }});
  }
  for (int subType = 1; subType <= WuXueSuitProxy::kSubTypes; ++subType) {
    for (int pos = 1; pos <= WuXueSuitProxy::kPositions; ++pos) {
      const auto toggle = At1(At1(view->cells, subType), pos)->toggle;
      toggle->SetGroup(view->cellGroup);
      toggle->changed.Add({view, [this, subType, pos](bool on) {
                             if (on) ShowSuitPostion(subType, pos);
                           }});
    }
  }
  for (const auto& button : {view->btnActive, view->btnUpgrade}) {
    ClickEnabled(button, [this] { WuXueSuitProxy::C2SWuxueSuitActiveUp(_type, _subType, _pos); });
  }
  Click(view->btnReset, [this] { WuXueSuitProxy::C2SWuxueSuitReset(_type, _subType, _pos); });
  view->roleShowModel->InitPanel();
}

void WuXueSuitMediator::ShowModel() {
  auto figure = ModelVariable::OfHero();
  if (const auto& viewer = CheckInforProxy::Instance(); viewer.IsCheckInfor()) {
    const msg::S2CFindRoleData& role = *viewer.CheckInforEntryVO->roleData;
    figure = ModelVariable{.ModelAvatar = role.bodylId,
                           .WeaponAvatar = role.weaponId,
                           .CareerId = role.career,
                           .bodyDressId = role.dressIdBody,
                           .faceDressId = role.dressIdFace,
                           .id = role.roleId};
    // The host's other tabs would work on the player's own equipment.
    HideParts(view.Node()->Parent()->Parent()->Find("TabMenu"), view->PowerRoot->Parent());
  }
  if (!figure) return;
  figure->Source = "WuXueSuitMediator";
  view->roleShowModel->showRoleModal(New<ModelVariable>(std::move(*figure)));
}

void WuXueSuitMediator::UpdateView() {
  const bool open = WuXueSuitProxy::IsOpen(WuXueSuitProxy::kTypes);
  view->tabs.back().toggle->interactable = open;
  view->imgLock->SetActive(!open);
  ShowSuitPostion(_subType, _pos);
  ShowTypes();
  // The result isn't read here: ShowPower takes it from the same proxy once UPDATE_MODULE_POWER
  // names kPowerType.
  StrongerProxy::Instance().RequestPower(kPowerType);
}

// A tab that is turned off gets here too and is only recoloured. For the one turned on, _type must
// change before the cell is touched, because the cell's listener reads the ranks of _type.
void WuXueSuitMediator::TypeTurned(int type, bool on) {
  const auto& tab = At1(view->tabs, type);
  tab.label->SetColor(NADUtils::StringToColor(on ? "#B6752F" : "#79979C"));
  if (!on) return;
  _type = type;
  const auto first = view->cells.front().front()->toggle;
  // Cleared quietly first, so that turning it on is a change even when the first cell was chosen
  // already; otherwise the cells could keep showing the former type.
  first->SetQuietly(false);
  first->SetOn(true);
  ShowTypes();
  UiEffect(tab.effectRoot, type == 1 ? "Q_WuXueSuit_01_b" : "Q_WuXueSuit_01_a");
}

// Repaints every cell, not just the chosen one, because a change of type affects them all.
// ShowDots has to follow, as a cell's Show hides its red dot.
void WuXueSuitMediator::ShowSuitPostion(int subType, int pos) {
  _subType = subType;
  _pos = pos;
  for (int group = 1; group <= WuXueSuitProxy::kSubTypes; ++group) {
    const auto ranks = RanksOf(group);
    for (int place = 1; place <= WuXueSuitProxy::kPositions; ++place) {
      At1(At1(view->cells, group), place)->Show({_type, group, place, At1(ranks, place)});
    }
  }
  ShowDots();
  const auto ranks = RanksOf(subType);
  const int rank = At1(ranks, pos);
  view->ShowPreview({_type, subType, pos, rank});
  ShowCondition(rank);
  // A position at rank 0 has no suit rank to show yet, so rank 1 is shown as the goal.
  view->ShowSuit(_type, subType, std::max(rank, 1), ranks);
}

void WuXueSuitMediator::ShowDots() {
  const bool own = !CheckInforProxy::Instance().IsCheckInfor();  // only there can be raised what a dot is for
  for (int group = 1; group <= WuXueSuitProxy::kSubTypes; ++group) {
    const auto ranks = RanksOf(group);
    for (int place = 1; place <= WuXueSuitProxy::kPositions; ++place) {
      const bool due = own && WuXueSuitProxy::Instance().isShowRedPos(_type, group, place, At1(ranks, place));
      At1(At1(view->cells, group), place)->red->SetActive(due);
    }
  }
}

// The cost's picture leads to a shop over this page.
void WuXueSuitMediator::OnItems() {
  ShowDots();
  const auto ranks = RanksOf(_subType);
  ShowCondition(At1(ranks, _pos));
  ShowTypes();
}

// The row of rank + 1 decides what the player is offered. At rank 0 that is activation, at a
// middle rank upgrade and reset, and at the top, where there is no such row, reset and the maximum
// text.
void WuXueSuitMediator::ShowCondition(int rank) {
  const bool own = !CheckInforProxy::Instance().IsCheckInfor();
  const auto next = WuXueSuitProxy::Instance().getSuitPo(_type, _subType, rank + 1);
  ShowPart(view->btnReset, own && rank > 0);
  ShowPart(view->btnUpgrade, own && next && rank > 0);
  ShowPart(view->btnActive, own && next && rank == 0);
  ShowPart(view->txtMax, !next);
  view->tranCondition->SetActive(next && showCondition == 0);
  if (next) view->ShowDemand(WuXueSuitDemand::Of(*next, _pos));
}

void WuXueSuitMediator::ShowTypes() {
  const bool own = !CheckInforProxy::Instance().IsCheckInfor();
  for (int type = 1; type <= WuXueSuitProxy::kTypes; ++type) {
    const auto& tab = At1(view->tabs, type);
    tab.red->SetActive(own && WuXueSuitProxy::Instance().isShowTypeRed(type));
    tab.effectRoot->SetActive(type == _type);
    // RanksOf knows only the ranks of _type, so lines are filled for that tab alone and the other
    // one gets zero cells.
    FillCells(tab.lines, type == _type ? WuXueSuitProxy::kSubTypes : 0,
              [this](WuXueSuitLine& line, int i) { line.setRank(RanksOf(i + 1)); });
  }
}

void WuXueSuitMediator::ShowPower(int type) {
  if (type != kPowerType) return;
  SceneNodeUtil::CreateBattlePower(view->PowerRoot, StrongerProxy::Instance().GetPowerByType(kPowerType), -1);
}

void WuXueSuitMediator::HideView() {
  if (view) CheckInforProxy::Instance().OpenFlag = 0;
  view.Close();
  showCondition = 0;
}

WuXueSuitProxy::Ranks WuXueSuitMediator::RanksOf(int subType) const {
  WuXueSuitProxy::Ranks ranks;
  for (int pos = 1; pos <= WuXueSuitProxy::kPositions; ++pos) {
    At1(ranks, pos) = CheckInforProxy::Instance().GetSuitRank(_type, subType, pos);
  }
  return ranks;
}

}  // namespace G
