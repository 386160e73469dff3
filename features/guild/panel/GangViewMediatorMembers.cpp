/*
 * Runs the members page: two sortable tables over the same members, the menu of a row and the
 * buttons that lead to applications, positions and powers. GangMemberProxy keeps the lists, their
 * sort orders and the selection, and RefreshMemberListData copies that state to the widgets after
 * each change. The side panels are handed as nodes to other controllers.
 */
#include "features/friends/FriendNotes.h"
#include "features/guild/GangMemberProxy.h"
#include "features/guild/GangPowerProxy.h"
#include "features/guild/GuildNotes.h"
#include "features/guild/OwnNotes.h"
#include "features/guild/panel/GangApplyMediator.h"
#include "features/guild/panel/GangNoticeViewMediator.h"
#include "features/guild/panel/GangPositionMediator.h"
#include "features/guild/panel/GangPowerMediator.h"
#include "features/guild/panel/GangViewMediator.h"
#include "features/guild/widgets/GangEntries.h"
#include "features/role/RoleInfoProxy.h"
#include "ui/Widgets.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "world/InField.h"

namespace G {

void GangViewMediator::BindMembers() {
  namespace N = NotificationConstant;
  const GangMemberPage& page = *view->gb_member;
  // Both tables are wired alike. The pointer to a sort method lets each one order its own list.
  const auto bind = [this](const GangMemberPage::Table& table, void (GangMemberProxy::*sort)(int column)) {
    table.scroll->InitRendererList(
        [this](DynamicInfinityItem& row) { ShowMemberMenu(*row.GetData<Ptr<GangMemberVO>>()); });
    // Both toggles share this handler, and it reads the basic toggle rather than its argument.
    // Whichever of the two reports the change, the outcome is the same.
    table.toggle->changed.Add([this](bool) { SeletcMemberPage(view->gb_member->base.toggle->IsOn()); });
    table.ShowArrow({});
    for (int i = 0; const auto& head : table.columns) {
      // The column and the list are captured by value, because i and table are gone when a click
      // comes.
      Click(head->button, [this, sort, column = i++, list = table.scroll] {
        (GangMemberProxy::Instance().*sort)(column);
        // Sorting changes only the proxy, so the tables must be filled again before the list is
        // moved to its top.
        RefreshMemberListData();
        list->MoveToTop();
      });
    }
  };
  bind(page.base, &GangMemberProxy::SortBase);
  bind(page.detailed, &GangMemberProxy::SortDetailed);
  Click(page.btn_member_xuanYan, [] { SendNotification(N::GANG_VIEW_OPEN_NOTICE_UI, GangTextKind::Declaration); });
  Click(page.btn_member_shenQing,
        [this] { SendNotification(N::SHOW_GANG_APPLICANTS, RefTo(&view->gb_shenQing->Node())); });
  Click(page.btn_member_quanXian, &GangPowerProxy::RequestPowers);
  Click(page.btn_member_quit, [this] {
    if (!InField()) return;
    // GangQuit asks or refuses by itself. The window closes in either case.
    SendNotification(N::GANG_VIEW_ON_CLICK_QUIT);
    HideUI();
  });
}

// Called whenever the page is selected: it asks for the members anew and goes back to the basic
// table.
void GangViewMediator::InitMemberData() {
  GangMemberProxy::RequestUpdate();
  view->gb_member->base.toggle->SetOn(true);
}

void GangViewMediator::SeletcMemberPage(bool basic) {
  view->gb_member->base.Show(basic);
  view->gb_member->detailed.Show(!basic);
}

void GangViewMediator::MemberCountChanged() {
  RefreshGangInfo();
  // On another page no request is needed, since InitMemberData makes one when the members page is
  // entered.
  if (curPageIndex == GangView::kMemberPage) GangMemberProxy::RequestUpdate();
}

// Fills the hidden table too, so switching between them needs no reload. The count reads
// online/all, such as 5/30.
void GangViewMediator::RefreshMemberListData() {
  const auto& members = GangMemberProxy::Instance();
  const GangMemberPage& page = *view->gb_member;
  page.base.scroll->SetDataProvider(members.gangMemberListBase);
  page.base.ShowArrow(members.orderBase);
  page.detailed.scroll->SetDataProvider(members.gangMemberListDetailed);
  page.detailed.ShowArrow(members.orderDetailed);
  page.txt_member_onlineNum->SetText(Format("{0}/{1}", members.onlinePlayerNum, members.dicGangMembers.size()));
}

void GangViewMediator::ShowMemberMenu(const GangMemberVO& member) {
  // The id is copied before the lists are filled again, so what follows does not depend on the
  // row. The player's own row opens no menu.
  const std::int64_t roleId = member.roleId;
  if (roleId == MyRole().roleid) return;
  // One pass marks the chosen member and clears the mark on the rest.
  for (const auto& [id, listed] : GangMemberProxy::Instance().dicGangMembers) listed->isSelected = id == roleId;
  RefreshMemberListData();
  SendNotification(NotificationConstant::ROLE_OPERATION_VIEW_SHOW, roleId, "gang");
}

void GangViewMediator::ShowPositions(std::int64_t roleId) {
  // This notification is handled even with the window closed, and the panel needs the view's node.
  if (!view) return PopTips::ShowPopTips("帮会职位只能在帮会成员界面进行设置");
  auto& members = GangMemberProxy::Instance();
  members.SelectedRoleId = roleId;
  const auto* member = members.dicGangMembers.Find(members.SelectedRoleId);
  if (!member) return PopTips::ShowPopTips("无法对帮会外的角色设置职位");
  // The choice starts at the position the member holds now.
  members.SelectedPosition = (*member)->position;
  SendNotification(NotificationConstant::SHOW_GANG_POSITIONS, RefTo(&view->gb_zhiWei->Node()));
}

// The answer may have come when he had already turned the page.
void GangViewMediator::ShowPowers() {
  if (curPageIndex != GangView::kMemberPage) return;
  SendNotification(NotificationConstant::SHOW_GANG_POWERS, RefTo(&view->gb_powerSetting->Node()));
}

}  // namespace G
