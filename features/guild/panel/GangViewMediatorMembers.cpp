#include "features/friends/FriendNotes.h"
#include "features/guild/GangMemberProxy.h"
#include "features/guild/GangPowerProxy.h"
#include "features/guild/GangProxy.h"
#include "features/guild/GuildNotes.h"
#include "features/guild/OwnNotes.h"
#include "features/guild/panel/GangNoticeViewMediator.h"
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
  const auto bind = [this](const GangMemberPage::Table& table, void (GangMemberProxy::*sort)(int column)) {
    table.scroll->InitRendererList(
        [this](DynamicInfinityItem& row) { ShowMemberMenu(*row.GetData<Ptr<GangMemberVO>>()); });
    table.toggle->changed.Add([this](bool) { SeletcMemberPage(view->gb_member->base.toggle->IsOn()); });
    table.ShowArrow({});
    for (int i = 0; const auto& head : table.columns) {
      Click(head->button, [this, sort, column = i++] {
        (GangMemberProxy::Instance().*sort)(column);
        RefreshMemberListData();
      });
    }
  };
  bind(page.base, &GangMemberProxy::SortBase);
  bind(page.detailed, &GangMemberProxy::SortDetailed);
  Click(page.btn_member_xuanYan, [] { SendNotification(N::GANG_VIEW_OPEN_NOTICE_UI, GangTextKind::Declaration); });
  Click(page.btn_member_quanXian, &GangPowerProxy::RequestPowers);
  Click(page.btn_member_quit, [this] {
    if (!InField()) return;
    SendNotification(N::GANG_VIEW_ON_CLICK_QUIT);
    HideUI();
  });
}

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
  if (curPageIndex == GangView::kMemberPage) GangMemberProxy::RequestUpdate();
}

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
  const std::int64_t roleId = member.roleId;
  if (roleId == MyRole().roleid) return;
  for (const auto& [id, listed] : GangMemberProxy::Instance().dicGangMembers) listed->isSelected = id == roleId;
  RefreshMemberListData();
  SendNotification(NotificationConstant::ROLE_OPERATION_VIEW_SHOW, roleId, "gang");
}

void GangViewMediator::BindApplications() {
  const GangApplyPanel& panel = *view->gb_shenQing;
  const auto showMark = [mark = panel.img_shenQing_allSelected] {
    mark->SetActive(GangMemberProxy::Instance().isSelectApplyAll);
  };
  panel.shenQing_listScroll->InitRendererList([this](DynamicInfinityItem& row) {
    const auto applicant = row.GetData<Ptr<GangMemberVO>>();
    applicant->isSelected = !applicant->isSelected;
    RefreshApplyListData();
  });
  Click(view->gb_member->btn_member_shenQing, [this, showMark] {
    GangMemberProxy::Instance().RequestApplyPlayer();
    showMark();
    ShowPart(view->gb_shenQing, true);
  });
  Click(panel.btn_shenQing_allSelected, [this, showMark] {
    GangMemberProxy::Instance().SwitchSelectApplyAll();
    showMark();
    RefreshApplyListData();
  });
  Click(panel.btn_shenQing_refuse, [] { GangMemberProxy::Instance().RequestHandleApplyList(false); });
  Click(panel.btn_shenQing_pass, [] { GangMemberProxy::Instance().RequestHandleApplyList(true); });
  Click(panel.btn_shenQing_close, [this] { HideParts(view->gb_shenQing); });
}

void GangViewMediator::RefreshApplyListData() {
  view->gb_shenQing->shenQing_listScroll->SetDataProvider(GangMemberProxy::Instance().listGangApplyVo);
}

void GangViewMediator::RefreshApplyOrResponeListData() {
  if (GangProxy::Instance()->gangVO) return RefreshGangInfo();
  RefreshApplyListData();
}

void GangViewMediator::ApplicationsHandled(const Any& accepted) {
  if (accepted.None()) return;
  RefreshApplyListData();
  if (accepted.As<int>() > 0) RefreshMemberListData();
}

}  // namespace G
