/*
 * Runs two panels of the members page, one that appoints a member to a position and one that shows
 * and edits the powers of each position. The chosen role and position live in GangMemberProxy; a
 * click changes them and redraws, and nothing is sent before the choice is confirmed. Ticks in the
 * powers panel go to GangPowerProxy, and closing the panel sends them if the player leads the
 * guild.
 */
#include "config/StaticGroup.h"
#include "config/records/GuildPowerPo.h"
#include "features/guild/GangMemberProxy.h"
#include "features/guild/GangPowerProxy.h"
#include "features/guild/panel/GangViewMediator.h"
#include "features/guild/widgets/GangEntries.h"
#include "ui/Widgets.h"
#include "ui/helpers/CUtils.h"
#include "util/Lists.h"

namespace G {

void GangViewMediator::BindPositions() {
  const GangPositionPanel& panel = *view->gb_zhiWei;
  // Ids count up from GANG_LEADER in list order, so the third choice gets GANG_LEADER + 2. The
  // list must follow the order of the positions.
  for (int position = GangPosition::GANG_LEADER; const auto& choice : panel.zhiWeiList) {
    choice->id = position++;
    Click(choice->btn_onClick, [this, id = choice->id] {
      GangMemberProxy::Instance().SelectedPosition = id;
      refreshZhiWeiList();
    });
  }
  Click(panel.btn_zhiWei_ok, [this] { ConfirmPosition(); });
  Click(panel.btn_zhiWei_close, [this] { HideZhiWeiUI(); });
}

void GangViewMediator::ShowZhiWeiUI(const Any& roleId) {
  // A notification without a role is ignored.
  if (roleId.None()) return;
  if (!view) return PopTips::ShowPopTips("帮会职位只能在帮会成员界面进行设置");
  auto& members = GangMemberProxy::Instance();
  members.SelectedRoleId = roleId.As<std::int64_t>();
  const auto* member = members.dicGangMembers.Find(members.SelectedRoleId);
  if (!member) return PopTips::ShowPopTips("无法对帮会外的角色设置职位");
  // Starting from the present position means that confirming at once changes nothing.
  members.SelectedPosition = (*member)->position;
  ShowPart(view->gb_zhiWei, true);
  refreshZhiWeiList();
}

void GangViewMediator::refreshZhiWeiList() {
  using enum GangPositionSetState;
  const int own = GangPowerProxy::Instance().heroPosition;
  for (const auto& choice : view->gb_zhiWei->zhiWeiList) {
    // The leader may choose any position, others only those below their own. Someone of position 3
    // who does not lead can pick 4 but not 3 or 2. This comes before the selection, so a forbidden
    // choice never looks selected.
    const bool allowed = own == GangPosition::GANG_LEADER || own < choice->id;
    const bool selected = choice->id == GangMemberProxy::Instance().SelectedPosition;
    choice->SetState(!allowed ? CantSelect : selected ? BeSelected : NotSelected);
  }
}

// A smaller position ranks higher.
void GangViewMediator::ConfirmPosition() {
  // The order of the checks decides which answer is given. Take a player of position 3 who has the
  // right but does not lead. A member at 5 can be moved to 4; asking for 3 gives a tip and leaves
  // the panel open to choose again; a member already at 3 is refused and the panel closes.
  const auto& members = GangMemberProxy::Instance();
  const auto& rights = GangPowerProxy::Instance();
  const auto refuse = [this](int tip) {
    Tip(tip);
    HideZhiWeiUI();
  };
  // The member may have left the guild while the panel was open, so he is looked up again.
  const auto* member = members.dicGangMembers.Find(members.SelectedRoleId);
  if (!member) return refuse(70002040);
  const int own = rights.heroPosition, present = (*member)->position, wanted = members.SelectedPosition;
  if (present == wanted) return HideZhiWeiUI();
  if (!rights.HavePowerHero(GangPowerProxy::POWER_SET_POSITION)) return refuse(22500598);
  // Handing over the leadership needs a confirmation. It also skips the vacancy count, which would
  // find the present leader in the place.
  if (own == GangPosition::GANG_LEADER && wanted == own) return Ask(22500026, 22500600, [this] { Appoint(); });
  // Covers the player himself as well, since his position equals his own.
  if (present <= own) return refuse(70002041);
  if (wanted > own) return AppointIfVacant();
  Tip(70002042);
  refreshZhiWeiList();
}

// Of a position that the table lacks the server is the judge.
void GangViewMediator::AppointIfVacant() {
  const auto& members = GangMemberProxy::Instance();
  const auto position = Find<GuildPowerPo>(members.SelectedPosition);
  // The member to be moved is not among the holders, because an unchanged position has returned
  // earlier. With a maxNum of 2, two holders bring the tip and one lets the appointment go on.
  const auto holders = std::ranges::count(members.dicGangMembers, members.SelectedPosition,
                                          [](const auto& entry) { return entry.second->position; });
  if (position && holders >= position->maxNum) return Tip(70002039, position->name());
  Appoint();
}

void GangViewMediator::Appoint() {
  GangMemberProxy::Instance().SetSelectedGangMemeberPosition();
  HideZhiWeiUI();
}

void GangViewMediator::HideZhiWeiUI() {
  // The leader's confirmation may be answered after the window has closed.
  if (view) HideParts(view->gb_zhiWei);
}

void GangViewMediator::BindPowers() {
  const GangPowerPanel& panel = *view->gb_powerSetting;
  // Positions and rights both count from 1, as SelectPowerPage and SelectPowerButton expect.
  for (int i = 1; const auto& page : panel.pages) Click(page, [this, position = i++] { SelectPowerPage(position); });
  for (int i = 1; const auto& check : panel.checks) {
    ClickEnabled(check->button, [this, right = i++] { SelectPowerButton(right); });
  }
  Click(panel.btn_power_close, [this] { ClosePowers(); });
}

void GangViewMediator::ShowPowers() {
  if (curPageIndex != GangView::kMemberPage) return;
  ShowPart(view->gb_powerSetting, true);
  // Opens on the player's own position.
  SelectPowerPage(GangPowerProxy::Instance().heroPosition);
}

void GangViewMediator::SelectPowerPage(int position) {
  const auto& rights = GangPowerProxy::Instance();
  const bool leads = rights.heroPosition == GangPosition::GANG_LEADER;
  _curPosition = position;
  // The list of marks counts from 0, so position 1 lights mark 0.
  CUtils::SetGobjStates(view->gb_powerSetting->powerPageBtnSelectedList, position - 1);
  for (int right = 1; const auto& check : view->gb_powerSetting->checks) {
    // A tick shows whether the position holds the right. It can be changed only by the leader, and
    // only where CanPowerEdit allows it.
    check->Show(rights.HavePowerByPosition(position, right), leads && GangPowerProxy::CanPowerEdit(position, right));
    ++right;
  }
}

// The tick itself holds the present state: it is flipped first, then its new value is recorded for
// the position last chosen.
void GangViewMediator::SelectPowerButton(int right) {
  SceneNode& tick = At1(view->gb_powerSetting->checks, right)->tick->Node();
  tick.SetActive(!tick.Active());
  GangPowerProxy::Instance().SetMemberPower(_curPosition, right, tick.Active());
}

void GangViewMediator::ClosePowers() {
  auto& rights = GangPowerProxy::Instance();
  // The request has to come before ClearDic, while the edits are still there to send. For others
  // there is nothing to send.
  if (rights.heroPosition == GangPosition::GANG_LEADER) rights.RequestSetPower();
  rights.ClearDic();
  HideParts(view->gb_powerSetting);
}

}  // namespace G
