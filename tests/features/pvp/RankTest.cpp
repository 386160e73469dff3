/*
 * Checks the rankings from the request to the rows on screen. A view is opened by rank id and
 * filter, which become one request type, and the reply is fed in with that same type so that the
 * view accepts it. Many tests clear earlier requests or read them one by one, since opening a view
 * already sends some. The rest covers likes, which are shown before the server confirms them, and
 * the older wire command, which fills a proxy of its own.
 */
#include "config/records/CareerPo.h"
#include "features/friends/FriendNotes.h"
#include "features/pvp/NewRankProxy.h"
#include "features/pvp/PvpNotes.h"
#include "features/pvp/RankProxy.h"
#include "features/pvp/rank/RankItemView.h"
#include "features/pvp/rank/RankView.h"
#include "features/role/NewClanType.h"
#include "features/role/RoleInfoProxy.h"
#include "net/Asked.h"
#include "net/ReconnectProxy.h"
#include "net/messages/Guild.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/GiveGuild.h"
#include "tests/GiveTables.h"
#include "tests/features/pvp/PvpTest.h"
#include "ui/helpers/KitLite.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "ui/widgets/LevelIcon.h"

namespace G {

class Rankings : public PvpTest {
 protected:
  static Ref<RankView> Open(int rankId, int filterId = 0) {
    Notify(NotificationConstant::OPEN_RANKBYID_TITLE, List<int>{rankId, filterId});
    return View<RankView>();
  }
  // Takes the oldest request not read yet, so repeated calls walk through them in the order sent.
  // Zero means that none is left.
  static int Asked() {
    const auto request = Sent<msg::C2SFindRankList>();
    return request ? request->rankType : 0;
  }
  // Place n has role 100 + n of clan n, with 10 n likes. The player is ninth.
  static void GiveRoles(int rankType, int count, const std::string& name = "侠") {
    // The player's own place and value come beside the list and not in it, so the own row can be
    // filled even when no entry is the player.
    msg::CommonRanks ranks{.selfRank = 9, .selfValue = 77};
    for (int n = 1; n <= count; ++n) {
      ranks.commonRank.push_back({.rank = n,
                                  .roleId = 100 + n,
                                  .name = name + std::to_string(n),
                                  .career = n,
                                  .guildName = "青云",
                                  .value = 1000 - n,
                                  .likeCount = 10 * n});
    }
    Receive(msg::S2CFindRankList{.rankType = rankType, .commonRanks = New<msg::CommonRanks>(ranks)});
  }
  static Ref<RankItemView> RowAt(int i) { return View<RankView>()->rankList->Node().Child(i)->Get<RankItemView>(); }
  static std::string Columns(const Ref<RankItemView>& row) {
    const auto& texts = row->RankConents;
    return Line({row->RankText, texts.at(0), texts.at(1), texts.at(2), texts.at(3)});
  }
  static Str Clan(int clan) { return NewClanType::GetClanName(clan); }
};

TEST_F(Rankings, TheTypeTellsWhichPartOfAReplyCounts) {
  const auto common = New<msg::CommonRanks>(msg::CommonRanks{.commonRank = {{.name = "common"}}});
  const auto level = New<msg::LevelRanks>(msg::LevelRanks{.LevelRank = {{.name = "level"}}});
  const auto guild = New<msg::GuildRanks>(msg::GuildRanks{.GuildRank = {{.guildName = "guild"}}});
  const auto arena = New<msg::ArenaRanks>(msg::ArenaRanks{.ArenaRank = {{.name = "arena"}}});
  // The reply carries all four parts at once, and the range of the type picks one. The pairs lie
  // at or near the edges: 59999 is still common while 60000 is nothing, and 100000 is nothing
  // while 100001 is common. A type without a part still sets rankId but leaves the list empty.
  const std::pair<int, std::string> cases[] = {{9999, ""},       {10203, "level"},  {11200, "common"}, {20200, "guild"},
                                               {30100, "arena"}, {40100, ""},       {59999, "common"}, {60000, ""},
                                               {100000, ""},     {100001, "common"}};
  for (const auto& [type, part] : cases) {
    Receive(msg::S2CFindRankList{type, common, level, guild, arena});
    const auto list = NewRankProxy::Instance().rankVo;
    EXPECT_EQ(list->rankId, type);
    EXPECT_EQ(list->rankList.empty() ? "" : list->rankList.front()->name, part) << type;
  }
  // The type asks for a part that the reply lacks. The list must then be empty and not keep the
  // entry of the reply before.
  Receive(msg::S2CFindRankList{.rankType = 10100});
  EXPECT_TRUE(NewRankProxy::Instance().rankVo->rankList.empty());

  // Two races are mapped to another type, while 1012 is passed on as it is.
  for (const auto& [race, type] : {std::pair(1007, 1010200), {1011, 10800}, {1012, 1012}}) {
    EXPECT_EQ(NewRankProxy::RankTypeOf(OpenServerRankType{race}), type);
  }
}

TEST_F(Rankings, AreAskedForInBothWays) {
  const struct {
    int rankId, filter, type, legacyFilter, asc;
    bool hasFilters;
  } cases[] = {{1, 0, 10100, 0, 1, true},  {1, 4, 10104, 4, 1, true},  {3, 4, 10304, 4, 1, true},
               {20, 3, 30103, 3, 1, true}, {20, 8, 30100, 0, 1, true}, {29, 0, 50100, 0, 0, false}};
  for (const auto& c : cases) {
    const auto v = Open(c.rankId, c.filter);
    EXPECT_EQ(Asked(), c.type);
    EXPECT_TRUE(WasSent(ProtocolIn::CMD_RANKLIST, c.rankId, c.legacyFilter, c.asc));
    EXPECT_EQ(Shown(v->dropdown), c.hasFilters);
  }
  // An unknown rank id asks for nothing.
  Notify(NotificationConstant::OPEN_RANKBYRANKID, 99);
  EXPECT_EQ(Asked(), 0);
}

TEST_F(Rankings, OfferOnlyTheClansThatAreOpen) {
  const auto clan = [](int id, int isOpen) {
    std::string row = Format("[{0}", id);
    // Fills columns 1 to 38 with zeros, so that isOpen lands in column 39, with one more behind
    // it. A change in the number of columns would move the flag.
    for (int column = 1; column < 39; ++column) row += ", 0";
    return row + Format(", {0}, 0]", isOpen);
  };
  GiveTable<CareerPo>(clan(1, 0) + "," + clan(6, 1));
  const auto v = Open(1);
  EXPECT_EQ(v->dropdown->Options(), (std::vector<std::string>{"全部", TextOf(10100200)}));
  // Opening has sent requests of its own, and dropping them leaves just those of the tab to check.
  ForgetSent();
  Press(v->listTabs.at(2));
  EXPECT_EQ(Asked(), 10300);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_RANKLIST, 3, 0, 1));
}

TEST_F(Rankings, ShowOnlyTheAnswerToTheLastChoice) {
  Notify(NotificationConstant::OPEN_RANK);
  const auto v = View<RankView>();
  Press(v->listTabs.at(2));
  // The value is an index into the options, where 0 is the entry for all clans, so 2 asks for
  // 10302.
  v->dropdown->SetValue(2);
  Settle();
  for (const int type : {10100, 10300, 10302}) EXPECT_EQ(Asked(), type);
  // The answer to the last choice arrives first and the two older ones after it. Those use another
  // name and four rows, so they would be noticed if they replaced the list.
  GiveRoles(10302, 2);
  for (const int type : {10100, 10300}) GiveRoles(type, 4, "迟");
  // Place 2 has an icon instead of its number, hence the dash, and its value is 1000 - 2 = 998.
  EXPECT_EQ(Columns(RowAt(1)), Format("- 侠2 {0} 青云 998", Clan(2)));
  EXPECT_EQ(SpriteOf(RowAt(1)->RankIcon), "paihang_no2a");
  EXPECT_FALSE(Shown(RowAt(1)->BtnFavour));
  // The player has no guild here, so that column is shown empty and leaves a double space.
  EXPECT_EQ(Columns(v->myRankItem), Format("9 云中鹤 {0}  77", Clan(2)));
  const auto& second = v->podium.at(1);
  EXPECT_EQ(Line({second.RoleName, second.RankTitle, second.RoleSore, v->podium.at(2).RoleName}), "侠2 战力 998 -");
  EXPECT_EQ(SpriteOf(second.HeadIcon), "clan_2");

  Heard menus(NotificationConstant::ROLE_OPERATION_VIEW_SHOW);
  Press(second.HeadBg);
  Press(RowAt(0));
  EXPECT_EQ(menus.Take<std::int64_t>(), (std::vector<std::int64_t>{102, 101}));

  v->dropdown->SetValue(3);
  // Drops the first request for 10303, so the one found after the line is renewed must be a
  // repeat. Once an answer has come, a second renewal asks for nothing.
  ForgetSent();
  ReconnectProxy::Renew().Raise();  // the answer went down with the line
  EXPECT_EQ(Asked(), 10303);
  GiveRoles(10303, 2);
  ReconnectProxy::Renew().Raise();
  EXPECT_EQ(Asked(), 0);
  EXPECT_FALSE(Shown(v->myRankItem)) << "another clan's";
}

TEST_F(Rankings, ScrollToTheLastPlace) {
  const auto v = Open(1);
  GiveRoles(10100, 40);
  const auto lastShown = [&] {
    std::string last;
    for (const auto& row : v->rankList->Node().AllBelow<RankItemView>())
      last = std::max(last, row->RankText->GetText());
    return last;
  };
  EXPECT_LT(lastShown(), "9");
  Run(0.5f);  // it comes to rest at the top
  // Zero is the bottom of the list. Scrolling before it has come to rest could be undone by the
  // list's own move to the top.
  v->rankList->Node().Above<ScrollView>()->SetVertical(0);
  Run(0.1f);
  EXPECT_EQ(lastShown(), "40");
}

TEST_F(Rankings, AreFilteredByTheClanThatIsPressed) {
  const auto v = Open(1);
  ForgetSent();
  Press(v->dropdown);
  // The children of the unfolded list are one ahead of the options, so child 3 is option 2 and
  // asks for 10102.
  Press(v->dropdown->Node().Find("Unfolded")->Child(3));
  EXPECT_EQ(Asked(), 10102);
  EXPECT_EQ(v->dropdown->caption->GetText(), v->dropdown->Options().at(2));
  EXPECT_FALSE(v->dropdown->Node().Find("Unfolded"));
}

TEST_F(Rankings, HaveTheColumnsOfTheirKind) {
  const auto v = Open(2);
  // The entry carries the player's role id, so the own row is taken from it: it shows the name 我
  // and clan 3, not the role's own name and clan.
  const msg::LevelRank me{
      .rank = 4, .roleId = kMe, .name = "我", .career = 3, .guildName = "青云", .level = 60, .level2 = 3};
  Receive(
      msg::S2CFindRankList{.rankType = 10200, .levelRanks = New<msg::LevelRanks>(msg::LevelRanks{.LevelRank = {me}})});
  EXPECT_EQ(NewRankProxy::Instance().rankVo->rankList.at(0)->rankInfo4, "60（3）");
  EXPECT_EQ(Columns(v->myRankItem), Format("4 我 {0} 青云 {1}", Clan(3), KitLite::GetLevelString(60, true)));
  // The podium goes by position in the list, so the entry of rank 4 stands first on it. For levels
  // it shows an icon in place of the score.
  EXPECT_TRUE(Shown(v->podium.at(0).levelIcon) && !Shown(v->podium.at(0).RoleSore));

  Press(v->groupTabs.at(1));
  EXPECT_TRUE(Shown(v->listTabs.at(3)->selected) && !Shown(v->listTabs.at(1)));
  const msg::GuildRank guild{
      .rank = 5, .guildName = "天机", .guildLevel = 6, .leaderName = "帮主", .value = 5'000'000'000, .guildId = 8};
  const msg::S2CFindRankList guilds{.rankType = 20100, .guildRanks = New<msg::GuildRanks>(msg::GuildRanks{{guild}})};
  Receive(guilds);
  EXPECT_EQ(Columns(RowAt(0)), "5 天机 6 帮主 5000000000");
  // The icon is awaited by name, because the podium may hold its previous picture until the new
  // one arrives.
  EXPECT_TRUE(Until([&] { return SpriteOf(v->podium.at(0).HeadIcon) == "guildRand1"; }));
  // Without a guild there is no own row. Once the player has one that is not in the list, the row
  // shows a text in place of the rank and leaves leader and value empty.
  EXPECT_FALSE(Shown(v->myRankItem));
  GiveGuild({.level = 2});
  Receive(guilds);
  EXPECT_EQ(Columns(v->myRankItem), TextOf(21801392) + " 青云 2  ");
  Heard menus(NotificationConstant::ROLE_OPERATION_VIEW_SHOW);
  Press(RowAt(0));
  EXPECT_EQ(menus.Times(), 0);
  Press(v->groupTabs.at(0));
  Press(v->groupTabs.at(1));
  EXPECT_TRUE(Sent<msg::C2SFindGuild>()) << "it names the leader";

  Press(v->groupTabs.at(2));
  // The list is followed by the player's own place and score, 300 and 10. The titles are not in
  // the message and follow from the scores 400 and 10.
  const msg::ArenaRanks fighters{{{.rank = 200, .name = "甲", .career = 1, .score = 400}}, 300, 10};
  Receive(msg::S2CFindRankList{.rankType = 30100, .arenaRanks = New<msg::ArenaRanks>(fighters)});
  EXPECT_EQ(Columns(RowAt(0)), Format("200 甲 {0} 崭露头角 400", Clan(1)));
  EXPECT_EQ(Columns(v->myRankItem), Format("300 云中鹤 {0} 初入江湖 10", Clan(2)));

  Open(27);
  // The value is a number of seconds here: 999 is 16 * 60 + 39, shown as 16:39, and the player's
  // 77 becomes 01:17.
  GiveRoles(50300, 1);
  EXPECT_EQ(Columns(RowAt(0)), Format("- 侠1 {0} 青云 16:39", Clan(1))) << "a race's time";
  EXPECT_EQ(v->podium.at(0).RoleSore->GetText(), "16:39");
  EXPECT_EQ(Columns(v->myRankItem), Format("9 云中鹤 {0} 青云 01:17", Clan(2)));
}

TEST_F(Rankings, TakeThreeLikesForThreeRoles) {
  Open(1);
  GiveRoles(10100, 4);
  Press(RowAt(1)->BtnFavour);
  // The second press comes before any answer and must do nothing. The number ends at 21 and not
  // 22, and the requests read further down hold no second one for 102.
  Press(RowAt(1)->BtnFavour);
  EXPECT_EQ(Sent<msg::C2SRankLike>()->roleId, 102);
  EXPECT_EQ(Tips(), "");

  // Lists the roles liked so far. Two of three likes are used, so the red point stays lit.
  Receive(msg::S2CRankLikeCount{{102, 7}});
  Press(RowAt(1)->BtnFavour);
  EXPECT_EQ(Tips(), TextOf(22200070));
  EXPECT_EQ(RowAt(1)->TxtNumFavour->GetText(), "21");
  EXPECT_TRUE(NewRankProxy::Instance().IsRedPoint());

  const auto likes = [&] { return RowAt(0)->TxtNumFavour->GetText(); };
  const std::string before = likes();
  // The number changes at the press. As the server's list then lacks 101 and the request gets no
  // answer, the like is taken back and may be given again, which makes two requests for 101.
  Press(RowAt(0)->BtnFavour);
  EXPECT_NE(likes(), before);
  Receive(msg::S2CRankLikeCount{{102, 7}});  // without this one
  AnyAsked::NoAnswer();
  Settle();
  EXPECT_EQ(likes(), before);
  Press(RowAt(0)->BtnFavour);
  for (int i = 0; i < 2; ++i) EXPECT_EQ(Sent<msg::C2SRankLike>()->roleId, 101);

  // Three likes are now spent, so a role not yet liked gets the other tip, no request goes out and
  // the red point is off. A logout clears the count and lights it again.
  Receive(msg::S2CRankLikeCount{{102, 7, 8}});
  Press(RowAt(3)->BtnFavour);
  EXPECT_EQ(Tips(), TextOf(22200071));
  EXPECT_FALSE(Sent<msg::C2SRankLike>());
  EXPECT_FALSE(NewRankProxy::Instance().IsRedPoint());
  LogOut();
  EXPECT_TRUE(NewRankProxy::Instance().IsRedPoint());
}

TEST_F(Rankings, HaveAHelpForEachFilter) {
  // Filter 0 has the rules of the whole list, while the clans 1 and 5 share one text.
  for (const auto& [filter, help] :
       {std::pair(0, "<b>战力榜</b>\n每日可点赞三次"), {1, "本门派的战力排名"}, {5, "本门派的战力排名"}}) {
    const auto v = Open(1, filter);
    Press(v->Info);
    EXPECT_EQ(Line({v->RankInfoText}), help);
    Press(v->RankInfoBtn);
    EXPECT_FALSE(Shown(v->RankInfoBtn));
  }
}

TEST_F(Rankings, ByLegacyCommandAreKeptButNotShown) {
  Open(1);
  GiveRoles(10100, 1);
  // The order and width of the fields are the wire format: list id, filter, own rank, own score in
  // 64 bits, then a 16-bit count of rows. Within the row the role id and level are sent as text,
  // and the last string ends up in rankInfo4.
  Receive(ProtocolOut::CMD_RANKLIST, 1, 2, 3, std::int64_t{4}, std::int16_t{1}, 5, "6", "1", "旧", "", "2", "30", "0",
          "a", "b", "c");
  const RankVO& list = Facade::Proxy<RankProxy>()->rankVo;
  const RankItemVO& row = *list.rankList.at(0);
  EXPECT_EQ(std::tuple(list.rankId, list.filterId, list.myRankDescription, list.myScoreDescription),
            std::tuple(1, 2, 3, 4));
  EXPECT_EQ(std::tuple(row.rank, row.roleId, row.name, row.level, row.rankInfo4), std::tuple(5, "6", "旧", "30", "c"));
  // The older reply fills RankProxy alone, so the open view still shows the row it was given
  // before.
  EXPECT_EQ(RowAt(0)->RankConents.at(0)->GetText(), "侠1");
}

}  // namespace G
