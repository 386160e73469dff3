/*
 * Opens the guild window, switches its pages and keeps its info and welfare pages up to date.
 * Opening asks the server for the guild, builds the widgets if the view is fresh and draws what
 * GangProxy and GangPowerProxy hold at that moment. Later changes arrive as notifications whose
 * handlers read the proxies again. curPageIndex is the shared state: it decides what is loaded on
 * a change of tab and which child must be told to stop.
 */
#include "features/guild/panel/GangViewMediator.h"

#include "config/StaticGroup.h"
#include "config/records/GuildPowerPo.h"
#include "config/records/SystemParamPo.h"
#include "engine/widgets/ScrollView.h"
#include "features/circle/CircleNotes.h"
#include "features/circle/RedEnvelopeVO.h"
#include "features/guild/GangMessageProxy.h"
#include "features/guild/GangPowerProxy.h"
#include "features/guild/GangProxy.h"
#include "features/guild/GuildNotes.h"
#include "features/guild/NewGangProxy.h"
#include "features/guild/OwnNotes.h"
#include "features/guild/help/GuildHelp.h"
#include "features/guild/panel/GangNoticeViewMediator.h"
#include "features/guild/panel/GuildActivityMediator.h"
#include "features/guild/widgets/GangEntries.h"
#include "features/guildbattles/GuildBattleNotes.h"
#include "features/items/ItemNotes.h"
#include "features/shop/ShopNotes.h"
#include "hud/HudNotes.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "net/messages/Guild.h"
#include "ui/Widgets.h"
#include "ui/dialogs/AskFirst.h"
#include "ui/tabs/TabStrip.h"
#include "world/InField.h"
#include "world/scene/SceneController.h"

namespace G {

// Handlers registered without When::Live open the window, test view first or, like GangQuit, do
// without it. A new handler that goes through view untested needs the mark.
GangViewMediator::GangViewMediator() : WindowMediator("GangViewMediator") {
  namespace N = NotificationConstant;
  using Me = GangViewMediator;
  On(N::GANG_VIEW_OPEN_GANG_UI, &Me::ShowUI);
  On(N::OPEN_GANG_ACTIVITY, &Me::ShowActivities);
  On(N::GANG_VIEW_CLOSE_GANG_UI, &Me::HideUI);
  On(N::GANG_VIEW_ON_CLICK_QUIT, &Me::GangQuit);
  // Selecting the present page again reloads it: the members are requested anew, or the activities
  // shown again.
  On(N::GANG_VIEW_REAL_CREATE_SUVVESSED, &Me::SelectPageAgain, When::Live);
  On(N::GANG_VIEW_REFRESH_INFO, &Me::RefreshAll, When::Live);
  On(N::GANG_VIEW_REFRESH_INFO_BASE, &Me::RefreshGangInfo, When::Live);
  On(N::GANG_VIEW_EDIT_DECLARATION_SUCCESSED, &Me::RefreshGangInfo, When::Live);
  On(N::GANG_VIEW_REFRESH_APPLY_LIST_DATA, &Me::RefreshGangInfo, When::Live);
  On(N::UPDATE_GANG_INFO_CHECK_UPDATE, &Me::FetchChangedTexts, When::Live);
  On(N::RESOURCEPOINT_UPDATA, &Me::RefreshGangInfo, When::Live);
  On(N::REFRESH_GUILD_BUILDING_RED_POINT, &Me::ShowHelpRedPoint, When::Live);

  On(N::UPDATE_GANG_MEMBER_COUNT, &Me::MemberCountChanged, When::Live);
  On(N::GANG_VIEW_REFRESH_INFO_LIST, &Me::RefreshMemberListData, When::Live);
  On(N::GANG_VIEW_REFRESH_INFO_LIST_SIMPLE, &Me::RefreshMemberListData, When::Live);
  On(N::GANG_VIEW_KICK_OFF_SUCCESSED, &Me::RefreshMemberListData, When::Live);
  On(N::GANG_VIEW_HANDLE_APPLY_INFO_SUCCESSED, &Me::ApplicationsHandled, When::Live);
  On(N::GANG_VIEW_CHANGE_POSITION, &Me::ShowPositions);
  On(N::SEARCH_POWER_RETURN, &Me::ShowPowers, When::Live);
}

// Does nothing in an arena scene. The requests go out first, yet the window draws at once from the
// proxies and is redrawn when notifications report new data.
void GangViewMediator::Open(std::optional<int> page) {
  if (SceneController::isArenaScene()) return;
  GangMessageProxy::SendC2SFindGuild();
  GangMessageProxy::Instance().ClearParam();
  view.Open({.path = GangView::kTemplate, .history = true}, [this, page](GangView&, bool fresh) {
    // InitView has to come first, because it creates the tab strip that OpenSystem and the
    // selection below use.
    if (fresh) InitView();
    OpenSystem();
    RefreshGangInfo();
    if (page) TabStrip::SetSelectedByIndex(view->cwd, *page);
  });
  NewGangProxy::SendC2SGetInernalForceInfo();
}

// A player without a guild gets the window for creating one instead.
void GangViewMediator::ShowActivities() {
  if (!GangProxy::haveGuild()) return SendNotification(NotificationConstant::GANG_VIEW_OPEN_CREATE_UI);
  Open(GangView::kActivityPage);
}

void GangViewMediator::InitView() {
  // The index outlives the view. After closing on the activities it would still be 3, while a
  // fresh view has to start on the info page.
  curPageIndex = GangView::kInfoPage;
  view->ShowPage(curPageIndex);
  HideParts(view->gb_shenQing, view->gb_zhiWei, view->gb_powerSetting);
  Click(view->btn_close, [this] { HideUI(); });
  createTab();
  BindInfo();
  BindMembers();
  BindWelfare();
}

void GangViewMediator::createTab() {
  using Point = RedPointType;
  // Names, red points and page constants run in the same order: the second name goes with
  // GANG_MEMBER and kMemberPage, which is 1. A new tab has to be put at the same place in all
  // three.
  std::vector<std::string> names;
  for (const char* name : {"信息", "成员", "福利", "活动"}) names.push_back(KLocalization::GetLocalString(name).Text());
  view->cwd = SideTabs(view->scr->content, std::move(names), [this](int tab) { SelectPage(tab); },
                       {Point::GANG_INFO, Point::GANG_MEMBER, Point::GANG_WELFARE, Point::GANG_ACTIVITY});
  // InitView has already put the page up, so here the strip only has to agree with curPageIndex.
  TabStrip::SetSelectedByIndex(view->cwd, curPageIndex, false);
  view->scr->content->Rect()->SetAnchored({-60, 0});
}

// Runs at each opening, not just on a fresh view, so a system unlocked in the meantime gets its
// tab. The activities tab has no condition here.
void GangViewMediator::OpenSystem() {
  const auto& tabs = view->cwd->M_TabObjList;
  ShowIfOpen(tabs.at(GangView::kInfoPage), {OpenSystemType::OPEN_SYSTEM_GUILD_MAIN});
  ShowIfOpen(tabs.at(GangView::kMemberPage), {OpenSystemType::OPEN_SYSTEM_GUILD_MEMBER});
  ShowIfOpen(tabs.at(GangView::kWelfarePage), {OpenSystemType::OPEN_SYSTEM_GUILD_WELFARE});
}

void GangViewMediator::SelectPage(int index) {
  // HideChild looks at curPageIndex, so it must run before the new index is stored. Going from 3
  // to 1 first stops the activities, then stores 1 and loads the members. Choosing the same page
  // again stops nothing but does load it again.
  if (index != curPageIndex) HideChild();
  curPageIndex = index;
  view->ShowPage(index);
  if (index == GangView::kMemberPage) InitMemberData();
  if (index == GangView::kActivityPage) {
    // The activities page belongs to this view but is run by GuildActivityMediator, which takes
    // over the node sent here.
    SendNotification(NotificationConstant::SHOW_GUILD_ACTIVITY, RefTo(&view->gb_guildActivity->Node()));
  }
}

void GangViewMediator::HideChild() {
  if (curPageIndex == GangView::kActivityPage) SendNotification(NotificationConstant::HIDE_GUILD_ACTIVITY);
}

// May be called with no window open. The activities are told to stop before the view closes, since
// their handler is registered for a live view. The help window is separate and has to be closed
// too.
void GangViewMediator::HideUI() {
  if (view) HideChild();
  help_.Close();
  view.Close();
}

void GangViewMediator::BindInfo() {
  namespace N = NotificationConstant;
  const GangInfoPage& page = *view->gb_info;
  Click(page.BtnUpgrade, [] { SendNotification(N::SHOW_GUILD_UPGRADE_TIPS); });
  Click(page.btn_main_gangList, [] { SendNotification(N::GANG_VIEW_OPEN_GANG_LIST_UI); });
  Click(page.btn_main_editNotice, [] { SendNotification(N::GANG_VIEW_OPEN_NOTICE_UI, GangTextKind::Notice); });
  // If InField refuses, the window stays open. Otherwise it closes before the bonfire is
  // announced.
  Click(page.btn_main_backGang, [this] {
    if (!InField()) return;
    HideUI();
    SendNotification(N::FACTION_BONFIRE_START);
  });
  // Stays hidden until RefreshGangInfo has found the player's position and MayImpeach agrees.
  HideParts(page.btn_impeach);
  Click(page.btn_impeach, [] {
    MessageBox::Show(
        {.title = Localized(22200080), .msg = Localized(22200081), .okAction = &GangMessageProxy::SendC2SGuildImpeach});
  });
}

void GangViewMediator::BindWelfare() {
  namespace N = NotificationConstant;
  static constexpr int kGuildShop = 1;
  // Fills one welfare entry: its place in fuliItemList, the text ids of name and description, and
  // what its button does.
  const auto bindFuliItem = [this](int index, int nameId, int descriptionId, std::function<void()> open) {
    const GangFuLiInfo& entry = *view->fuliItemList.at(index);
    Localize(entry.txt_name, nameId);
    Localize(entry.txt_des, descriptionId);
    Click(entry.btn_open, std::move(open));
  };
  bindFuliItem(0, 22500583, 22500584, [] { SendNotification(N::SHOW_GUILD_SKILL); });
  bindFuliItem(1, 22500581, 22500582, [] { SendNotification(N::SHOW_GUILD_DONATE); });
  // The shop is the one entry that closes the guild window before it opens its own; the others
  // leave it open.
  bindFuliItem(2, 22500577, 22500578, [this] {
    HideUI();
    SendNotification(N::SHOPVIEW_OPEN, kGuildShop);
  });
  bindFuliItem(3, 22500585, 22500586, [] { SendNotification(N::SHOW_GUILD_TREASURE); });
  bindFuliItem(4, 70002600, 12601401, [this] {
    // The help panel is a window of its own, held by help_. Once it is open its node goes to the
    // controller that fills it.
    help_.Open({.path = GuildHelp::kTemplate},
               [](GuildHelp& panel, bool) { SendNotification(N::SHOW_GUILD_HELP, RefTo(&panel.Node())); });
  });
  bindFuliItem(5, 70003016, 70003017, [] { SendNotification(N::RED_ENVELOPE_UI_OPEN, RedEnvelopeSendType::GUILD); });
  // The count may have changed before this view existed, so the dot is set once here and then by
  // notification.
  ShowHelpRedPoint();
}

void GangViewMediator::ShowHelpRedPoint() {
  view->helpRedPoint->SetActive(GangProxy::Instance()->buildRedDot->build4ReqNum > 0);
}

void GangViewMediator::RefreshAll(bool wanted) {
  if (!wanted) return;
  RefreshGangInfo();
  RefreshMemberListData();
}

void GangViewMediator::ApplicationsHandled(int accepted) {
  // With none accepted the list of members has not changed, so there is nothing to redraw.
  if (accepted >= 1) RefreshMemberListData();
}

void GangViewMediator::RefreshGangInfo() {
  const auto guild = GangProxy::Instance()->gangVO;
  // Without a guild the page keeps what it last showed.
  if (!guild) return;
  const GangInfoPage& page = *view->gb_info;
  page.ShowGuild(*guild);
  // If the table has no record for the position, its name and the impeachment widgets stay as they
  // are, but the buttons below are still set.
  if (const auto position = Find<GuildPowerPo>(GangPowerProxy::Instance().heroPosition)) {
    const bool mayImpeach = MayImpeach(*guild, position->fixedPower);
    page.txt_main_zhiWei->SetText(position->name());
    // The button and the text about the leader's absence exclude each other: just one of them is
    // shown.
    ShowPart(page.btn_impeach, mayImpeach);
    ShowPart(page.txt_main_gangBossDown, !mayImpeach);
  }
  RefreshPowerBtn();
}

// Asks for the right, a long enough absence of the leader and a fitting position. The absence must
// exceed the configured limit: with a limit of 100, a downTime of 100 is refused and 101 passes. A
// deputy leader then qualifies at once, an official only while isDeputyTime is false.
bool GangViewMediator::MayImpeach(const GangVO& guild, int fixedPower) {
  constexpr int kLongestAbsenceParam = 649;
  if (!GangPowerProxy::Holds(fixedPower, GangPowerProxy::POWER_KICK_IMPEACH)) return false;
  if (guild.downTime <= ParamInt(kLongestAbsenceParam)) return false;
  const int position = GangPowerProxy::Instance().heroPosition;
  return position == GangPosition::GANG_DEPUTY_LEADER || (position == GangPosition::OFFICIAL && !guild.isDeputyTime);
}

void GangViewMediator::RefreshPowerBtn() {
  const auto& rights = GangPowerProxy::Instance();
  // Both buttons open the same editor, for the notice and for the declaration, and hang on the
  // same right.
  for (const auto& button : {view->gb_info->btn_main_editNotice, view->gb_member->btn_member_xuanYan}) {
    ShowPart(button, rights.HavePowerHero(GangPowerProxy::POWER_SET_NOTICE));
  }
  ShowPart(view->gb_info->BtnUpgrade, rights.HavePowerHero(GangPowerProxy::POWER_GUILD_LEVEL_UP));
  ShowPart(view->gb_member->btn_member_shenQing, rights.HavePowerHero(GangPowerProxy::POWER_MANAGE_APPLY));
}

void GangViewMediator::FetchChangedTexts() { GangMessageProxy::Instance().RequestPramUpdate(); }

// Works from the proxies alone, so the window may already be closed when it runs.
void GangViewMediator::GangQuit() {
  const auto guild = GangProxy::Instance()->gangVO;
  if (!guild) return;
  const bool leads = GangPowerProxy::Instance().heroPosition == GangPosition::GANG_LEADER;
  // A leader can leave only as the last member. With 3 members he gets a tip and nothing is sent;
  // with 1 he is asked, and the question adds that the guild will dissolve.
  if (leads && guild->memberAmount > 1) return Tip(22500607);
  const char* last = guild->memberAmount == 1 ? "\n你是最后一名成员，退出后帮会将解散" : "";
  AskFirst(Localized(22500141), Localized(22500608) + last, &GangMessageProxy::SendC2SQuitGuild);
}

}  // namespace G
