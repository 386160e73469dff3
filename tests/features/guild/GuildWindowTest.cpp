/*
 * Walks through the guild window as players of different positions: its info, member, welfare and
 * activity pages, the panels over them, and joining, leaving and being thrown out. Open puts the
 * player in a guild with a given position and powers and turns to a page; GiveRecord and GiveCrew
 * then play the server's answers that fill it. The tests compare what is shown with what is sent,
 * and often check that nothing goes out until a box is confirmed. Clock and timers move on with
 * Run.
 */
#include "config/helpers/GameApp.h"
#include "engine/canvas/Ui.h"
#include "engine/canvas/UiRect.h"
#include "engine/widgets/ScrollView.h"
#include "engine/widgets/Toggle.h"
#include "features/friends/FriendNotes.h"
#include "features/guild/GuildNotes.h"
#include "features/guild/OwnNotes.h"
#include "features/guild/help/GuildHelp.h"
#include "features/guild/join/GangCreateView.h"
#include "features/guild/panel/GangApplyMediator.h"
#include "features/guild/panel/GangPositionMediator.h"
#include "features/guild/panel/GangPowerMediator.h"
#include "features/guild/panel/GangView.h"
#include "features/guild/panel/GuildActivityMediator.h"
#include "features/guild/tasks/NewGangTaskMediator.h"
#include "features/guild/widgets/GangEntries.h"
#include "features/guild/widgets/GangRows.h"
#include "features/guildbattles/GuildBattleNotes.h"
#include "features/shop/ShopNotes.h"
#include "hud/HudNotes.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/ReconnectProxy.h"
#include "tests/GiveItem.h"
#include "tests/OpenFeature.h"
#include "tests/features/guild/GuildTest.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "ui/paging/ScrollViewStylePage.h"
#include "ui/tabs/TabStrip.h"
#include "util/TimerMgr.h"

namespace G::guildtest {

class GuildWindow : public GuildTest {
 protected:
  // Positions count from 1 with the highest first, while the lists of their buttons count from 0,
  // hence the "- 1" at those lookups. kLongAway is three days and a second: 3 x 86400 + 1 =
  // 259201.
  static constexpr int kLeader = 1, kDeputy = 2, kOfficial = 3, kMember = 4, kLongAway = 259201;

  GuildWindow() {
    OpenFeatures({OpenSystemType::OPEN_SYSTEM_GUILD_MAIN, OpenSystemType::OPEN_SYSTEM_GUILD_MEMBER,
                  OpenSystemType::OPEN_SYSTEM_GUILD_WELFARE});
  }
  void Open(const TestGuild& guild, int tab = GangView::kInfoPage) {
    // Closes the window that an earlier pass of a loop left open, so that View finds the one
    // opened for this guild.
    Notify(Said::GANG_VIEW_CLOSE_GANG_UI);
    GiveGuild(guild);
    Notify(Said::GANG_VIEW_OPEN_GANG_UI);
    window = View<GangView>();
    Press(window->cwd->M_TabObjList.at(tab));
  }
  static void GiveRecord(int downTime = 0, bool isDeputyTime = false, int members = 12) {
    Receive(msg::S2CFindGuild{3120, 2, "青云", members, "甲", "今晚集合", "招人", downTime, isDeputyTime});
  }
  // Ids 1 to 5, and the player.
  static void GiveCrew(int position) {
    // The fourth value orders column 2 of the basic list. The seventh is the time last seen, with
    // 0 for online, and the last orders column 1 of the detailed list. No two rows share a value
    // in any of these, so each sort has a single outcome.
    GiveMembers({{1, "甲", kLeader, 50, 1, 900, 0, 30},
                 {2, "乙", kDeputy, 40, 1, 800, 500, 10},
                 {3, "丙", kDeputy, 45, 1, 700, 600, 50},
                 {4, "丁", kOfficial, 30, 1, 600, 700, 20},
                 {5, "戊", kMember, 35, 1, 500, 800, 40},
                 {TestRole::kId, "我", position, 20, 1, 400, 900, 0}});
  }
  template <class Item>
  static std::string Names(const Ref<Component>& list) {
    // Runs the names together from the top, so that one string stands for a whole sort order.
    std::string names;
    for (const auto& row : RowsOf<Item>(list)) names += row->template GetData<Ptr<GangMemberVO>>()->name;
    return names;
  }
  static bool Shown(const Ref<Component>& part) { return part->Node().Active(); }

  Ref<GangView> window;
};

TEST_F(GuildWindow, TheInfoPageFollowsTheRecord) {
  GivePoint(100006, 12345);
  Open({.gold = 5'000'000'000, .position = kOfficial});
  EXPECT_TRUE(Sent<msg::C2SFindGuild>() && Sent<msg::C2SGetInernalForceInfo>());
  const auto& page = *window->gb_info;
  // Below 120 seconds the leader counts as online. From there whole days are shown, so 120 gives 0
  // and 86400 gives 1.
  for (const auto& [seconds, away] : {std::pair{119, "在线"}, {120, "0天前"}, {86400, "1天前"}}) {
    GiveRecord(seconds);
    EXPECT_EQ(page.txt_main_gangBossDown->GetText(), away);
  }
  // The capital of 5000000000 does not fit in 32 bits and is shown without separators, unlike the
  // money, 12,345.
  EXPECT_EQ(Line(page.txt_gangName, page.txt_main_gangBoss, page.txt_main_gangLv, page.txt_main_gangID,
                 page.txt_main_memberNum, page.txt_main_gangCapital, page.txt_main_gangMoneyNum, page.txt_main_zhiWei,
                 page.txt_main_gangDes),
            "青云 甲 2 3120 12/50 5000000000 12,345 官员 今晚集合");
  // The server first names what has changed, the client asks for that part, and the answer updates
  // the open page.
  Receive(msg::S2CGuildRefreshType{GuildParam::NOTICE});
  EXPECT_EQ(Sent<msg::C2SGuildRefresh>()->guildParam, GuildParam::NOTICE);
  Receive(msg::S2CGuildRefresh{.guildParam = GuildParam::NOTICE, .notice = "改期"});
  EXPECT_EQ(page.txt_main_gangDes->GetText(), "改期");
  ReconnectProxy::Renew().Raise();  // news may have gone down with the line
  EXPECT_TRUE(Sent<msg::C2SFindGuild>());
}

TEST_F(GuildWindow, EachPositionSeesWhatItMayDo) {
  // Bit 0b000010 offers the notice and the declaration, 0b000100 the upgrade and 0b001000 the
  // applicants. Impeaching goes by position and time instead: a deputy may while isDeputyTime is
  // set, an official while it is not. For the deputy exactly 259200 seconds is still too soon.
  const struct {
    int position, powers, downTime;
    bool isDeputyTime;
    std::string_view offered;
  } cases[] = {
      {kLeader, 31, kLongAway, false, "notice declaration upgrade applicants "},
      {kDeputy, 0b000010, kLongAway, true, "notice declaration impeach "},
      {kDeputy, 0b000100, kLongAway - 1, true, "upgrade "},
      {kOfficial, 0b001000, kLongAway, true, "applicants "},
      {kOfficial, 0, kLongAway, false, "impeach "},
      {kMember, 0b100000, kLongAway, false, ""},
      {9, 0b001000, kLongAway, false, "applicants "},
  };
  for (const auto& row : cases) {
    Open({.position = row.position, .powers = row.powers});
    GiveRecord(row.downTime, row.isDeputyTime);
    std::string offered;
    for (const auto& [button, name] : {std::pair{window->gb_info->btn_main_editNotice, "notice "},
                                       {window->gb_member->btn_member_xuanYan, "declaration "},
                                       {window->gb_info->BtnUpgrade, "upgrade "},
                                       {window->gb_member->btn_member_shenQing, "applicants "},
                                       {window->gb_info->btn_impeach, "impeach "}}) {
      if (Shown(button)) offered += name;
    }
    EXPECT_EQ(offered, row.offered) << row.position;
  }
}

TEST_F(GuildWindow, MembersAreSortedAndOthersOpenTheirMenu) {
  Open({}, GangView::kMemberPage);
  EXPECT_TRUE(Sent<msg::C2SFindGuildMember>());
  GiveCrew(kMember);
  const auto &base = window->gb_member->base, &detailed = window->gb_member->detailed;
  // Just 甲 has 0 as the time last seen, so 1 of 6 is online; the player's own row, with 900, does
  // not count.
  EXPECT_EQ(window->gb_member->txt_member_onlineNum->GetText(), "1/6");
  // Whoever is online comes first, then the latest seen: 900, 800, 700, 600, 500.
  EXPECT_EQ(Names<GangMemberInfo>(base.scroll), "甲我戊丁丙乙");
  // The first press on a column sorts from the highest: 50, 45, 40, 35, 30, 20.
  Press(base.columns.at(2));
  EXPECT_EQ(Names<GangMemberInfo>(base.scroll), "甲丙乙戊丁我");
  EXPECT_TRUE(base.columns.at(2)->down->Active() && !base.columns.at(1)->down->Active());

  Heard menu(Said::ROLE_OPERATION_VIEW_SHOW);
  // Row 5 is the player himself and opens no menu, so the one heard is for 丙, whose id is 3.
  Press(RowsOf<GangMemberInfo>(base.scroll).at(5)->btn_onClick);
  Press(RowsOf<GangMemberInfo>(base.scroll).at(1)->btn_onClick);
  EXPECT_EQ(menu.Take<std::int64_t>(), std::vector<std::int64_t>{3});
  Press(detailed.toggle);
  Press(detailed.columns.at(1));
  // The second press on the same column turns the order round: 0, 10, 20, 30, 40, 50.
  Press(detailed.columns.at(1));
  EXPECT_FALSE(base.root->Active());
  EXPECT_EQ(Names<GangMemberXiangXiInfo>(detailed.scroll), "我乙丁甲戊丙");
  EXPECT_TRUE(detailed.columns.at(1)->up->Active());
}

TEST_F(GuildWindow, ALongListOfMembersScrollsToItsEnd) {
  Open({}, GangView::kMemberPage);
  std::vector<msg::GuildMemberMsg> members;
  for (int i = 1; i <= 50; ++i) members.push_back({i, "成员", kMember, 30, 1, 900, i});
  GiveMembers(members);
  const auto& list = window->gb_member->base.scroll;
  // 0 is the bottom of the scroll range. The short run lets the list fill its rows for the new
  // place before the last one is pressed.
  list->Node().Above<ScrollView>()->SetVertical(0);
  Run(0.1f);
  Heard menu(Said::ROLE_OPERATION_VIEW_SHOW);
  Press(RowsOf<GangMemberInfo>(list).back()->btn_onClick);
  EXPECT_EQ(menu.Take<std::int64_t>(), std::vector<std::int64_t>{1}) << "who was seen first";
  Press(window->gb_member->base.columns.at(2));
  Run(0.5f);
  EXPECT_EQ(list->Node().Rect()->Anchored().y, 0) << "another order begins at its top";
}

TEST_F(GuildWindow, TheMarkedApplicantsAreAcceptedTogether) {
  Open({.powers = 8, .applicants = 3}, GangView::kMemberPage);
  Press(window->gb_member->btn_member_shenQing);
  Receive(msg::S2CFindGuildApplyMember{{{7, "子", 20, 1}, {8, "丑", 20, 1}, {9, "寅", 20, 1}}});
  const auto& panel = *window->gb_shenQing;
  // Applicants start out marked, so this press takes the mark off 丑.
  Press(RowsOf<GangApplicationInfo>(panel.shenQing_listScroll).at(1)->btn_onClick);
  // Accounts for the request made on opening the panel, so that it is not taken for the one that
  // the news causes.
  ASSERT_TRUE(Sent<msg::C2SFindGuildApplyMember>());
  Receive(msg::S2CGuildRefresh{.guildParam = msg::GuildParam::APPLY_COUNT, .applyCount = 3});
  EXPECT_TRUE(Sent<msg::C2SFindGuildApplyMember>()) << "the list follows the news";
  // 寅 has gone, 丑 stays unmarked through the new list and the newcomer 卯 arrives marked, which
  // leaves 7 and 10 to be accepted.
  Receive(msg::S2CFindGuildApplyMember{{{7, "子", 20, 1}, {8, "丑", 20, 1}, {10, "卯", 20, 1}}});
  Press(panel.btn_shenQing_pass);
  const auto accepted = Sent<msg::C2SGuildApplyHandle>();
  EXPECT_EQ(accepted->type, 1);
  EXPECT_EQ(accepted->roleId, (std::vector<std::int64_t>{7, 10}));
  EXPECT_EQ(Names<GangApplicationInfo>(panel.shenQing_listScroll), "丑");
  // The first press leaves the common mark off and the second puts it on, so there is someone to
  // refuse below.
  for (const bool all : {false, true}) {
    Press(panel.btn_shenQing_allSelected);
    EXPECT_EQ(panel.img_shenQing_allSelected->Active(), all);
  }
  Press(panel.btn_shenQing_refuse);
  EXPECT_EQ(Sent<msg::C2SGuildApplyHandle>()->type, 0);
}

TEST_F(GuildWindow, PositionsAreGivenOnlyDownwardsAndWhileVacant) {
  // The crew already has two deputies, 乙 and 丙, so a third is turned down and the panel stays open
  // for another choice. Giving a member the position he already has closes the panel and sends
  // nothing. A deputy needs bit 1 in his powers, and even then cannot change another deputy.
  const struct {
    int own, powers, member, wanted;
    std::string tip;
    bool sent, staysOpen;
  } cases[] = {
      {kLeader, 1, 5, kOfficial, "", true, false},
      {kLeader, 1, 5, kMember, "", false, false},
      {kLeader, 1, 4, kDeputy, "副帮主人数已满", false, true},
      {kDeputy, 0, 4, kMember, TextOf(22500598), false, false},
      {kDeputy, 1, 4, kMember, "", true, false},
      {kDeputy, 1, 2, kMember, TextOf(70002041), false, false},
  };
  for (const auto& row : cases) {
    SCOPED_TRACE(Format("{0} makes {1} a {2}", row.own, row.member, row.wanted));
    Open({.position = row.own, .powers = row.powers}, GangView::kMemberPage);
    GiveCrew(row.own);
    Notify(Said::GANG_VIEW_CHANGE_POSITION, row.member);
    Press(window->gb_zhiWei->zhiWeiList.at(row.wanted - 1)->btn_onClick);
    Press(window->gb_zhiWei->btn_zhiWei_ok);
    EXPECT_EQ(Tips(), row.tip);
    EXPECT_EQ(Shown(window->gb_zhiWei), row.staysOpen);
    const auto change = Sent<msg::C2SGuildEditMemberType>();
    // No message and a message with other contents both count as not sent.
    EXPECT_EQ(change && change->roleId == row.member && change->type == row.wanted, row.sent);
  }
  Notify(Said::GANG_VIEW_CHANGE_POSITION, 4);
  // The player is still the deputy of the table's last row, so he cannot raise anyone to his own
  // rank. Click reports that the button took no press.
  EXPECT_FALSE(engine::Ui::Click(RefTo(&window->gb_zhiWei->zhiWeiList.at(kDeputy - 1)->btn_onClick->Node())));
}

TEST_F(GuildWindow, TheLeaderHandsOverBeforeHeMayLeave) {
  Open({.position = kLeader, .powers = 31}, GangView::kMemberPage);
  GiveRecord();
  GiveCrew(kLeader);
  Notify(Said::GANG_VIEW_ON_CLICK_QUIT);
  EXPECT_EQ(Tips(), TextOf(22500607));
  Notify(Said::GANG_VIEW_CHANGE_POSITION, 2);
  // Entry 0 is the leader's own position. Giving it away is sent after a confirmation, unlike the
  // lower positions in the table above.
  Press(window->gb_zhiWei->zhiWeiList.at(0)->btn_onClick);
  Press(window->gb_zhiWei->btn_zhiWei_ok);
  EXPECT_FALSE(Sent<msg::C2SGuildEditMemberType>());
  Press(Box()->btnOk);
  EXPECT_EQ(Sent<msg::C2SGuildEditMemberType>()->type, kLeader);

  ForgetSent();
  // The handover arrives as two changes, the old leader's first. The guild record still names him,
  // so it has to be fetched again.
  for (const auto& [id, position] : {std::pair(TestRole::kId, kMember), {std::int64_t{2}, kLeader}}) {
    Receive(msg::S2CGuildRefresh{.guildParam = GuildParam::EDIT_TYPE,
                                 .GuildMemberType = New<msg::GuildMemberType>(id, position)});
  }
  EXPECT_TRUE(Sent<msg::C2SFindGuild>()) << "which names the new leader";
  // The same player may leave now that he is a plain member. The window closes at once, but the
  // request waits for the OK.
  Press(window->gb_member->btn_member_quit);
  EXPECT_FALSE(window);
  Press(Box()->btnOk);
  EXPECT_TRUE(Sent<msg::C2SQuitGuild>());
}

TEST_F(GuildWindow, OnlyTheLeaderEditsTheOptionalRights) {
  for (const int position : {kLeader, kDeputy}) {
    Open({.position = position}, GangView::kMemberPage);
    Press(window->gb_member->btn_member_quanXian);
    EXPECT_TRUE(Sent<msg::C2SFindGuildType>());
    // 63 has all six rights set; 0b101001 is 41, which is rights 1, 4 and 6.
    Receive(msg::S2CFindGuildType{{{kDeputy, 63}, {kOfficial, 0b101001}}});
    const auto& panel = *window->gb_powerSetting;
    Press(panel.pages.at(kOfficial - 1));
    // Right n is bit n - 1. For the leader 41 loses 8 and gains 2, which makes 35: right 1 keeps
    // its bit although it is clicked. For the deputy the clicks change nothing, so closing the
    // panel sends no edit.
    for (const int right : {1, 2, 4}) engine::Ui::Click(RefTo(&panel.checks.at(right - 1)->Node()));
    Press(panel.btn_power_close);
    const auto edit = Sent<msg::C2SGuildTypeEdit>();
    EXPECT_EQ(edit ? Format("{0} {1}", edit->type, edit->powers) : "", position == kLeader ? "3 35" : "");
  }
  Press(window->gb_member->btn_member_quanXian);
  Press(window->cwd->M_TabObjList.at(GangView::kInfoPage));
  // The reply comes after the page was turned, and must not bring up the panel over another page.
  Receive(msg::S2CFindGuildType{{{kDeputy, 63}}});
  EXPECT_FALSE(Shown(window->gb_powerSetting)) << "he has turned the page";
}

TEST_F(GuildWindow, TheWelfareEntriesOpenTheirWindows) {
  Overheard heard({Said::SHOW_GUILD_SKILL, Said::SHOW_GUILD_DONATE, Said::SHOW_GUILD_TREASURE, Said::SHOPVIEW_OPEN});
  Open({}, GangView::kWelfarePage);
  // Entry 2, the shop, comes last because it closes the guild window, which the loop needs for the
  // other entries.
  for (const int entry : {0, 1, 3, 2}) {
    Press(window->fuliItemList.at(entry)->btn_open);
    // Clears away what the entry opened and keeps the guild window for the next press.
    UIManager::CleanAllUIExcept({"GangView"});
  }
  EXPECT_FALSE(window) << "the shop has taken its place";
  EXPECT_EQ(heard.Take(), "SHOW_GUILD_SKILL SHOW_GUILD_DONATE SHOW_GUILD_TREASURE SHOPVIEW_OPEN:1");
}

TEST_F(GuildWindow, MembersHelpEachOtherInAWindowOfItsOwn) {
  // The red dot message comes before the window exists, so its state has to be kept until the page
  // is built.
  Receive(msg::S2CGuildBuildRedDot{.build4ReqNum = 1});
  Open({}, GangView::kWelfarePage);
  EXPECT_TRUE(window->helpRedPoint->Active());
  Press(window->fuliItemList.at(4)->btn_open);
  const auto help = View<GuildHelp>();
  EXPECT_TRUE(Sent<msg::C2SGetGuildHelpList>());
  Press(help->btnClose);
  EXPECT_TRUE(window && !View<GuildHelp>());
}

TEST_F(GuildWindow, ActivitiesFollowTheClockAndLeadOn) {
  GiveGuild();
  Notify(Said::OPEN_GANG_ACTIVITY);
  window = View<GangView>();
  const auto& cards = window->gb_guildActivity->itemViews;
  EXPECT_EQ(Line(cards[0]->TxtOpenTime, cards[3]->TxtOpenTime, cards[5]->TxtOpenTime),
            Format("{0}12 : 30-12 : 45{1}19 : 30-19 : 45 {2}一,三12 : 05-12 : 20{1}20 : 00-20 : 15 {3}",
                   TextOf(21801401), TextOf(22200066), TextOf(21800043), TextOf(19911313)));
  // Card 0 opens at 12:30, which the clock has not reached, so its second state shows.
  EXPECT_TRUE(cards[0]->GobjState0s.at(1)->Active() && cards[6]->GobjStates.at(1)->Active());
  EXPECT_EQ(Line(cards[0]->GobjState0s.at(0)->Find("Text")->Get<Text>(), cards[0]->GobjState0s.at(1)->Get<Text>()),
            "前往 未开始");
  // 31 minutes on, the time lies between 12:30 and 12:45. The further 1.1 seconds let the update
  // that runs each second turn the card over.
  GameApp::SetCurrentTime(kNow + 31 * 60'000);
  Run(1.1f);
  EXPECT_TRUE(cards[0]->GobjState0s.at(0)->Active());

  Press(cards[5]);
  EXPECT_TRUE(View<NewGangTaskView>());
  Receive(msg::S2CGuildTaskAccept{3});
  EXPECT_FALSE(window || View<NewGangTaskView>());
  // The timer has to end with the window, or it would go on updating cards that are gone.
  EXPECT_FALSE(TimerMgr::Instance()->HasTimer("GuildActivityMediator.UpdateSecond"));
}

TEST_F(GuildWindow, TheBossAndTheBattleOpenFromTheirPagesOfCards) {
  Open({}, GangView::kActivityPage);
  const auto page = window->gb_guildActivity;
  Heard boss(Said::GANGLINGZHUVIEW_OPEN), battle(Said::SHOW_NEW_GANG_BATTLE_VIEW);
  Press(page->itemViews[3]);
  // Times counts from the last time it was asked, so the boss reads 1 here and 0 after the battle
  // card is pressed.
  EXPECT_EQ(std::pair(boss.Times(), battle.Times()), std::pair(1, 0));
  Press(page->btnRight);
  EXPECT_EQ(page->ScrollViewStylePageItems->CurPageIndex(), 1);
  Press(page->itemViews[4]);
  EXPECT_EQ(std::pair(boss.Times(), battle.Times()), std::pair(0, 1));
}

TEST_F(GuildWindow, AMemberGoesFromHisApplicationToBeingThrownOut) {
  Notify(Said::GANG_VIEW_OPEN_CREATE_UI);
  Receive(msg::S2CFindGuildList{{{3120, 1, "青云", 5, "甲", false}}});
  Receive(msg::S2CFindGuildDeclaration{"青云", "招人", 1});
  Press(View<GangCreateView>()->btn_join);
  EXPECT_TRUE(Sent<msg::C2SGuildApplyJoin>());
  // Being given a guild is enough to bring up the guild window here; no note asks for it.
  GiveGuild();
  window = View<GangView>();
  EXPECT_EQ(Line(window->gb_info->txt_gangName, window->gb_info->txt_main_zhiWei), "青云 帮众");
  Press(window->cwd->M_TabObjList.at(GangView::kMemberPage));
  GiveCrew(kMember);

  TakeGuild();
  EXPECT_FALSE(window);
  // With the window gone there is no member page to set a position on, so the request ends in a
  // tip.
  Notify(Said::GANG_VIEW_CHANGE_POSITION, 5);
  EXPECT_EQ(Tips(), "帮会职位只能在帮会成员界面进行设置");
  // Half a second passes before the box is looked for. Its OK leads back to the window for joining
  // or founding a guild.
  Run(0.5f);
  Press(Box()->btnOk);
  EXPECT_TRUE(View<GangCreateView>());
}

TEST_F(GuildWindow, TheInfoPageImpeachesAndLeadsToTheGuildsGround) {
  Open({.position = kDeputy});
  // A deputy with isDeputyTime set and a leader away for kLongAway is one of the pairs that offer
  // the button.
  GiveRecord(kLongAway, true);
  Press(window->gb_info->btn_impeach);
  EXPECT_FALSE(Sent<msg::C2SGuildImpeach>());
  Press(Box()->btnOk);
  EXPECT_TRUE(Sent<msg::C2SGuildImpeach>());

  Heard goes(Said::FACTION_BONFIRE_START);
  Press(window->gb_info->btn_main_backGang);
  EXPECT_EQ(goes.Times(), 1);
  EXPECT_FALSE(window);
}

TEST_F(GuildWindow, ANewMemberCountFetchesTheListOnlyWhileItShows) {
  for (const int page : {GangView::kInfoPage, GangView::kMemberPage}) {
    Open({}, page);
    GiveRecord();
    // Opening the member page asks for the list by itself, so that request is dropped before the
    // news comes.
    ForgetSent();
    Receive(msg::S2CGuildRefresh{.guildParam = GuildParam::MEMBER_COUNT, .memberCount = 13});
    // The count changes on the info page even while the member page covers it; just the list
    // request depends on the page.
    EXPECT_EQ(window->gb_info->txt_main_memberNum->GetText(), "13/50");
    EXPECT_EQ(bool(Sent<msg::C2SFindGuildMember>()), page == GangView::kMemberPage);
  }
}

}  // namespace G::guildtest
