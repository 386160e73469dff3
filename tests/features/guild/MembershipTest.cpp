/*
 * Follows membership in a guild from founding, invitation or application to being thrown out, and
 * checks what the proxies then hold and tell the rest of the game. Nearly all tests feed in server
 * messages and read the state of the proxies, the lights and the notes sent out. Overheard records
 * several notes in their order, which matters here because listeners depend on it, and Take
 * empties the record so that the next look shows only what came after. The GuildList tests work on
 * the proxy behind the list of guilds and need no window.
 */
#include "features/guild/GangJoinProxy.h"
#include "features/guild/GuildNotes.h"
#include "features/guild/NewGangProxy.h"
#include "features/guild/OwnNotes.h"
#include "features/guildbattles/GuildBattleNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "net/Asked.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/features/guild/GuildTest.h"

namespace G::guildtest {

class GuildMembership : public GuildTest {};

TEST_F(GuildMembership, AFounderIsAMemberOnceTheServerNamesTheGuild) {
  Overheard heard({Said::GANG_VIEW_CREATE_SUCCESSED, Said::GANG_VIEW_REAL_CREATE_SUVVESSED,
                   Said::GANG_VIEW_BUILDING_LEVELUP_SUCCESSED, Said::GANG_VIEW_REFRESH_INFO,
                   Said::GET_INERNAL_FORCEINFO});
  GangMessageProxy::SendC2SCreateGuild("青云", "广纳贤才");
  // The answer to the founding does not yet make the player a member. That happens with the record
  // of the guild, which brings the id.
  Receive(msg::S2CCreateGuild{.result = 1});
  const auto sent = Sent<msg::C2SCreateGuild>();
  EXPECT_EQ(sent->guildName.Text() + sent->declaration.Text(), "青云广纳贤才");
  EXPECT_FALSE(GangProxy::haveGuild());

  // The gold is above the range of 32 bits and has to come through whole.
  GiveGuild({.level = 2,
             .gold = 5'000'000'000,
             .position = 1,
             .powers = 31,
             .applicants = 3,
             .hasBox = true,
             .skills = {{1, 2}}});
  EXPECT_EQ(heard.Take(),
            "GANG_VIEW_CREATE_SUCCESSED GANG_VIEW_REAL_CREATE_SUVVESSED GANG_VIEW_BUILDING_LEVELUP_SUCCESSED "
            "GANG_VIEW_REFRESH_INFO:true GET_INERNAL_FORCEINFO");
  EXPECT_TRUE(GangProxy::haveGuild());
  const auto guild = Gang().gangVO;
  EXPECT_EQ(Format("{0} {1} {2} {3}", guild->id, guild->name, guild->building1Lv, guild->gold),
            "3120 青云 2 5000000000");
  // The same message also fills the role, the rights and the applicants, which are kept in
  // separate places and must agree.
  EXPECT_EQ(Format("{0} {1} {2} {3}", MyRole().guildId, MyRole().guild, Rights().heroPosition, Members().applyCount),
            "3120 青云 1 3");
  EXPECT_EQ(GangMessageProxy::Instance().GetGuildSkillLevel(1), 2);
  EXPECT_TRUE(Lit(3411));
  EXPECT_TRUE(Lit(3421));
  EXPECT_TRUE(Lit(3433));
  // A second record finds the player already in a guild, so the two notes about the founding are
  // missing while the others are repeated.
  GiveGuild();
  EXPECT_EQ(heard.Take(), "GANG_VIEW_BUILDING_LEVELUP_SUCCESSED GANG_VIEW_REFRESH_INFO:true GET_INERNAL_FORCEINFO")
      << "told again after a lost line";
}

TEST_F(GuildMembership, WhoIsThrownOutLosesAllOfTheGuildAndIsOfferedAnother) {
  TakeGuild();
  EXPECT_FALSE(Box()) << "there was none to lose";
  // The rights, an applicant and a box are given so that there is something to lose in each of the
  // places checked below.
  GiveGuild({.position = 2, .powers = 63, .applicants = 1, .hasBox = true});
  GiveMembers({{.roleId = 8, .roleName = "乙"}});
  ASSERT_TRUE(Lit(3400));
  Overheard heard({Said::GANG_VIEW_CLOSE_GANG_UI, Said::GANG_VIEW_REFRESH_RED_POINT_DATA,
                   Said::GANG_WARS_PRELIMINARY_OPEN_OR_CLOSE, Said::GANG_VIEW_OPEN_CREATE_UI});
  TakeGuild();
  EXPECT_EQ(heard.Take(),
            "GANG_VIEW_CLOSE_GANG_UI GANG_VIEW_REFRESH_RED_POINT_DATA GANG_WARS_PRELIMINARY_OPEN_OR_CLOSE:false");
  EXPECT_FALSE(GangProxy::IsJoinGuild() || Gang().gangVO);
  EXPECT_EQ(MyRole().guild, "");
  EXPECT_TRUE(Members().dicGangMembers.empty());
  EXPECT_EQ(Rights().heroPosition + Rights().heroPower + Members().applyCount, 0);
  EXPECT_FALSE(Lit(3400));
  EXPECT_EQ(Box()->txtDetailMsg->GetText(), TextOf(22500039));
  Run(0.5f);
  // The window for founding is offered only after the box has been confirmed, hence the separate
  // look at the notes.
  Press(Box()->btnOk);
  EXPECT_EQ(heard.Take(), "GANG_VIEW_OPEN_CREATE_UI");
}

TEST_F(GuildMembership, TheNextRoleHasNoGuildRightsOrSkillsOfTheLast) {
  GiveGuild({.position = 1, .powers = 31, .skills = {{2, 3}}});
  Receive(msg::S2CGuildBuildRedDot{.build4ReqNum = 1});
  LogOut();
  SignIn();
  // The role itself names its guild, which is enough for IsJoinGuild. haveGuild waits for the
  // record of the guild, and until then no right, skill or red dot of the former role may show
  // through.
  GiveRole({.id = 9, .guildId = 5});
  EXPECT_TRUE(GangProxy::IsJoinGuild());
  EXPECT_FALSE(GangProxy::haveGuild()) << "its record is still to come";
  EXPECT_FALSE(Rights().HavePowerHero(GangPowerProxy::POWER_MANAGE_APPLY));
  EXPECT_EQ(GangMessageProxy::Instance().GetGuildSkillLevel(2), 0);
  EXPECT_EQ(Gang().buildRedDot->build4ReqNum, 0);
}

TEST_F(GuildMembership, ARefreshChangesOnlyTheValueThatItNames) {
  Overheard heard(
      {Said::GANG_VIEW_REFRESH_INFO_BASE, Said::UPDATE_GANG_MEMBER_COUNT, Said::GANG_VIEW_BUILDING_LEVELUP_SUCCESSED});
  // The message carries new values for several fields at once, so a field that changes without
  // being named would be noticed.
  const auto refresh = [](GuildParam param) {
    Receive(msg::S2CGuildRefresh{
        .guildParam = param, .gold = 70, .memberCount = 24, .guildLv = 3, .notice = "N", .declaration = "D"});
  };
  const msg::S2CFindGuild full{.guildId = 3120,
                               .guildLevel = 2,
                               .guildName = "青云",
                               .memberCount = 23,
                               .roleName = "甲",
                               .notice = "n",
                               .declaration = "d",
                               .downTime = 90,
                               .isDeputyTime = true};
  // Without a guild both messages are dropped and no note goes out.
  refresh(GuildParam::GUILD_LV);
  Receive(full);
  EXPECT_EQ(heard.Take(), "") << "without a guild";
  GiveGuild();
  Receive(full);
  heard.Take();
  // The pointer is kept over the refreshes below, which therefore have to change this object and
  // not replace it.
  const auto guild = Gang().gangVO;
  EXPECT_EQ(Format("{0} {1}", guild->leaderName, guild->downTime), "甲 90");
  EXPECT_TRUE(guild->isDeputyTime);

  // The rows build on each other: the gold of 70 set in the second stays in those that follow. The
  // first names a value that is not among these and changes nothing. A new level is told twice, as
  // a change of the record and as a finished building.
  const std::pair<GuildParam, std::string> cases[] = {
      {GuildParam::DONATE_COUNT, "0 23 2 n d "},
      {GuildParam::GOLD, "70 23 2 n d GANG_VIEW_REFRESH_INFO_BASE"},
      {GuildParam::MEMBER_COUNT, "70 24 2 n d UPDATE_GANG_MEMBER_COUNT"},
      {GuildParam::GUILD_LV, "70 24 3 n d GANG_VIEW_REFRESH_INFO_BASE GANG_VIEW_BUILDING_LEVELUP_SUCCESSED"},
      {GuildParam::NOTICE, "70 24 3 N d GANG_VIEW_REFRESH_INFO_BASE"},
      {GuildParam::DECLARATION, "70 24 3 N D GANG_VIEW_REFRESH_INFO_BASE"},
  };
  for (const auto& [param, expected] : cases) {
    refresh(param);
    EXPECT_EQ(Format("{0} {1} {2} {3} {4} {5}", guild->gold, guild->memberAmount, guild->building1Lv, guild->notice,
                     guild->declaration, heard.Take()),
              expected);
  }
}

TEST_F(GuildMembership, AChangedTextIsFetchedOnce) {
  Heard changed(Said::UPDATE_GANG_INFO_CHECK_UPDATE);
  // Only the notice counts as a changed text, so of three messages two are told. They concern the
  // same value, though, and the two requests below lead to a single fetch.
  for (const auto param : {GuildParam::NOTICE, GuildParam::GOLD, GuildParam::NOTICE}) {
    Receive(msg::S2CGuildRefreshType{.guildParam = param});
  }
  EXPECT_EQ(changed.Times(), 2);
  GangMessageProxy::Instance().RequestPramUpdate();
  GangMessageProxy::Instance().RequestPramUpdate();
  Settle();
  EXPECT_EQ(Sent<msg::C2SGuildRefresh>()->guildParam, GuildParam::NOTICE);
  EXPECT_FALSE(Sent<msg::C2SGuildRefresh>());
}

TEST_F(GuildMembership, AnImpeachmentIsToldAndTheRecordFetched) {
  // The message is empty, so the new state has to come from the record, which is asked for at
  // once.
  Receive(msg::S2CGuildImpeach{});
  EXPECT_EQ(Tips(), TextOf(22200079));
  EXPECT_TRUE(Sent<msg::C2SFindGuild>());
}

TEST_F(GuildMembership, AnAcceptedInvitationOpensTheGuildWindowOnce) {
  Heard opened(Said::GANG_VIEW_OPEN_GANG_UI);
  Receive(msg::S2CInviteJoinGuild{.inviteRoleId = 8, .guildId = 3120, .inviteRoleName = "乙", .guildName = "青云"});
  EXPECT_EQ(Box()->txtDetailMsg->GetText(),
            Format(TextOf(22500036), "<color=#399F39FF>乙</color>", "<color=#399F39FF>青云</color>"));
  Run(0.5f);
  Press(Box()->btnOk);
  const auto sent = Sent<msg::C2SAcceptInviteJoinGuild>();
  EXPECT_EQ(Format("{0} {1}", sent->inviteRoleId, sent->guildId), "8 3120");
  // Joining a guild other than the accepted one must not open the window.
  GiveGuild({.id = 77});
  EXPECT_EQ(opened.Times(), 0) << "another guild was faster";
  // Accepts the invitation once more and then receives its guild twice. The first record uses the
  // acceptance up, so the second, as after a reconnect, opens nothing.
  NewGangProxy::Instance().ReqC2SAcceptInviteJoinGuild(8, 3120);
  GiveGuild();
  GiveGuild();
  EXPECT_EQ(opened.Times(), 1);
}

TEST_F(GuildMembership, AnInvitationByCommandIsAnsweredWithItsCode) {
  // The first number is the guild and the third value goes back with it in the answer: 77 and 901
  // are returned in the order in which they came.
  Receive(ProtocolOut::CMD_GUILD_RECEIVE_JOIN_INVITATION, std::int64_t{77}, "乙", std::int64_t{901}, "青云");
  EXPECT_EQ(Box()->txtDetailMsg->GetText(),
            Format(TextOf(22500036), "<color=#00ff00>乙</color>", "<color=#00ff00>青云</color>"));
  Run(0.5f);
  Press(Box()->btnOk);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_GUILD_ACCEPT_JOIN_INVITATION, std::int64_t{77}, std::int64_t{901}));
  // Code 0 only shows a tip. Code 1 makes the player a member, with the id and name taken from the
  // invitation, since the answer has neither.
  Gang().ResponseGuildAcceptJoinInvitation(0);
  EXPECT_EQ(Tips(), TextOf(22500037));
  EXPECT_EQ(MyRole().guildId, 0);
  Gang().ResponseGuildAcceptJoinInvitation(1);
  EXPECT_EQ(Tips(), TextOf(22500038));
  EXPECT_EQ(Format("{0} {1}", MyRole().guildId, MyRole().guild), "77 青云");
}

class GuildList : public GuildTest {
 protected:
  GuildList() {
    // Guild 7 comes marked as applied to. The names and ids are chosen so that a search for 12
    // finds one guild by its id, 3120, and one by its name, 云12.
    Receive(msg::S2CFindGuildList{
        .guildSimpleMsg = {{.guildId = 3120, .guildLevel = 2, .guildName = "青云", .memberCount = 23, .roleName = "甲"},
                           {.guildId = 7, .guildName = "云12", .roleName = "乙", .isApply = true},
                           {.guildId = 5, .guildName = "黑风", .roleName = "丙"}}});
  }
  // The declaration is made from the guild's name, so a text that went to the wrong guild can be
  // recognised.
  static void Answer(const char* guild, std::int64_t leader) {
    Receive(msg::S2CFindGuildDeclaration{.guildName = guild, .declaration = Format("{0}!", guild), .roleId = leader});
  }
  std::string Detail(int id) const {
    return Format("{0} {1}", list.dicGangs.At(id)->declaration, list.dicGangs.At(id)->leaderId);
  }

  GangJoinProxy& list = GangJoinProxy::Instance();
};

TEST_F(GuildList, IsSearchedByNameAndId) {
  const std::pair<const char*, std::string> cases[] = {{"", "甲乙丙"}, {"12", "甲乙"}, {"风", "丙"}, {"雨", ""}};
  for (const auto& [search, expected] : cases) {
    std::string leaders;
    for (const auto& guild : list.GetJoinGangs(search)) leaders += guild->leaderName;
    EXPECT_EQ(leaders, expected) << search;
  }
}

TEST_F(GuildList, ADeclarationGoesToTheGuildThatItWasAskedOf) {
  Heard shown(Said::GANG_CREATE_VIEW_APPLY_DETAIL_REFRESH);
  // Four guilds are selected in a row before an answer comes; 99 is not in the list, so 5 remains
  // the selected one.
  for (const int id : {3120, 7, 5, 99}) list.SelectGangAndRequestDetail(id);
  // The answer names 青云, whose declaration is stored, but nothing is shown because the selection
  // has moved on.
  Answer("青云", 11);
  EXPECT_EQ(Sent<msg::C2SFindGuildDeclaration>()->guildId, 3120);
  EXPECT_EQ(shown.Times(), 0);
  Answer("黑风", 13);  // the server has refused the second
  EXPECT_EQ(shown.Times(), 1);
  // Guild 7 has received nothing, so its empty text and leader 0 appear as the lone 0 in the
  // middle. An answer is matched by the name in it, not merely by its turn.
  EXPECT_EQ(Detail(3120) + Detail(7) + Detail(5), "青云! 11 0黑风! 13");

  ForgetSent();
  // The declaration is already there, so selecting the guild again sends nothing. The former
  // selection is cleared.
  list.SelectGangAndRequestDetail(3120);
  Settle();
  EXPECT_FALSE(Sent<msg::C2SFindGuildDeclaration>());
  EXPECT_FALSE(list.dicGangs.At(5)->isSelected);
}

TEST_F(GuildList, NoGuildIsAppliedToTwice) {
  // Gives the ids of the application that was sent, or -1 when none was.
  const auto apply = [&](bool all) {
    list.ApplyGang(all);
    Settle();
    const auto sent = Sent<msg::C2SGuildApplyJoin>();
    return sent ? sent->guildId : std::vector{-1};
  };
  // Nothing is selected yet, so a single application has no target. Applying to all leaves out 7,
  // which was marked in the list.
  EXPECT_EQ(apply(false), std::vector{-1});
  EXPECT_EQ(apply(true), (std::vector{3120, 5}));
  list.SelectGangAndRequestDetail(5);
  EXPECT_EQ(apply(false), std::vector{5});
  // The type tells a single application from one to all. This answer marks only 5, although an
  // application to both had gone out before, so 3120 can still be applied to.
  Receive(msg::S2CGuildApplyJoin{.applyType = false});
  EXPECT_EQ(apply(true), std::vector{3120});
  EXPECT_TRUE(list.IsCanApplyAll());
  // The answer to an application to all marks what was left, after which nothing remains to be
  // sent.
  Receive(msg::S2CGuildApplyJoin{.applyType = true});
  EXPECT_EQ(apply(true), std::vector{-1});
  EXPECT_FALSE(list.IsCanApplyAll());
}

TEST_F(GuildList, EachReplyIsForTheOldestApplication) {
  // Two single applications are under way at once. The answers do not say which guild they mean,
  // so the first belongs to 3120 and the second to 5.
  for (const int id : {3120, 5}) {
    list.SelectGangAndRequestDetail(id);
    list.ApplyGang(false);
  }
  const auto applied = [&] { return Format("{0} {1}", list.dicGangs.At(3120)->inApply, list.dicGangs.At(5)->inApply); };
  Receive(msg::S2CGuildApplyJoin{.applyType = false});
  EXPECT_EQ(applied(), "True False");
  // A refusal of some other request comes in between. It must not use up the waiting application,
  // or the next answer would find none to mark.
  AnyAsked::Refused();  // something else
  Receive(msg::S2CGuildApplyJoin{.applyType = false});
  EXPECT_EQ(applied(), "True True");
}

}  // namespace G::guildtest
