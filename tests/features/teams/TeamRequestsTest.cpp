/*
 * Checks which commands the team model sends, and when it refuses, asks or waits first. A test
 * calls a request, lets time pass with Settle, Run or a pressed button, and then looks at the
 * outgoing commands, the tips and the open question. WasSent and SentCommand take the command they
 * find, so a second look tells whether it went out twice. The later tests feed server messages in
 * between, because presence, matching and following hang on the answers as much as on the calls.
 */
#include "features/pvp/PvpNotes.h"
#include "features/pvp/YULActivityBattleProxy.h"
#include "hud/HudNotes.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/EnterScene.h"
#include "tests/features/teams/TeamTest.h"
#include "ui/dialogs/MessageBox.h"
#include "world/characters/Hero.h"
#include "world/combat/CharacterWrap.h"

namespace G::teamtest {

class TeamRequests : public TeamTest {
 protected:
  // The flag is static and outlives the fixture. Left on, it would make the requests of later
  // tests ask a question instead of sending.
  ~TeamRequests() override { SetMatching(false); }

  static void SetMatching(bool on) { YULActivityBattleProxy::s_IsShowSSDMatching = on; }
  // The states that the client has reported since the last call.
  static std::string Presence() {
    std::string states;
    // Taking commands until none is left empties the queue, so the next call starts afresh. Each
    // report adds one digit: "1110" stands for four reports, the last of them a 0.
    while (const auto report = SentCommand(ProtocolIn::CMD_ORGANIZE_ROLE_LEAVE))
      states += std::to_string(report->ReadInt());
    return states;
  }
};

TEST_F(TeamRequests, EachHasItsBytesAndOnlySomeAreBarredByTheScene) {
  struct Case {
    std::function<void()> request;
    int command;
    ByteArray fields;
    // Set for requests that a scene with teamEnable 0 refuses. None of the group commands is among
    // them.
    bool barred = false;
  };
  TeamProxy& m = Model();
  // The types of the fields matter as much as their values, which is why role ids are written as
  // 64-bit numbers and counts as Byte. Command 5029 stands here twice: a search for a team is
  // barred by the scene, an offer of help is not.
  const std::vector<Case> cases{
      {[&] { m.RequestAllTeamList(); }, 5000, Bytes(-1)},
      {[&] { m.RequestNearbyTeamList(); }, 5000, Bytes(0)},
      {[&] { m.RequestTeamListByTypeID(1, 2, 3, 4); }, 5000, Bytes(1, 2, 3, 4)},
      {[&] { m.RequestCreateATeam(1, 2, 3, 4); }, 5001, Bytes(1, 2, 3, 4), true},
      {[&] { m.RequestApply(40, kYi); }, 5003, Bytes(40, kYi), true},
      {[&] { m.Team().RequestApplicants(40); }, 5004, Bytes(40)},
      {[&] { m.RequestAcceptApply(40, kYi); }, 5005, Bytes(40, kYi, 1, std::int64_t{0}), true},
      {[&] { m.RequestAcceptInvite(40, kMe, kYi); }, 5005, Bytes(40, kMe, 2, kYi), true},
      {[&] { m.RequestInvite(40, TeamMemberSVO{.RoleID = kYi}); }, 5006, Bytes(40, kYi), true},
      {[&] { m.RequestLeaveTeam(40, kMe, true); }, 5007, Bytes(40, 1, kMe), true},
      {[&] { m.RequestKickLeaveTeam(40, kYi); }, 5007, Bytes(40, 2, kYi), true},
      {[&] { m.RequestTeamInviteFollow(40); }, 5009, Bytes(Byte{1}, 40)},
      {[&] { m.RequestSetTeamTarget(40, 1, 2, 3, 4); }, 5010, Bytes(40, 1, 2, 3, 4), true},
      {[&] { m.RequestNearbyPlayers(); }, 5011, Bytes()},
      {[&] { m.RequestTeamAutoMatchPlayer(40, 1); }, 5012, Bytes(40, 1), true},
      {[&] { m.RequestTransferTeamLeader(kYi); }, 5018, Bytes(kYi), true},
      {[&] { m.RequestGetRoleListFriendOrGuild(2); }, 5019, Bytes(2), true},
      {[&] { m.RequestQueryRoleTeamID(kYi); }, 5025, Bytes(kYi)},
      {[&] {
         m.Team().RequestClearApply(Ids{kYi, kBing});
       },
       5027, Bytes(Byte{2}, kYi, kBing)},
      {[&] { m.RequestRoleAutoMatchTeam(7, 1); }, 5029, Bytes(1, 7, 0, 0), true},
      {[&] { m.RequestTeamHelpSupport(1, 2, 3, 4); }, 5029, Bytes(1, 2, 3, 4)},
      {[&] { m.RequestTeamChangeLeaderApply(); }, 5033, Bytes()},
      {[&] { m.QueryPos(kYi); }, 18402, Bytes(kYi)},
      {[&] { m.RequestTeamEnterRaid(9); }, 20100, Bytes(9)},
      {[&] { m.RequestAllGroupList(); }, 5500, Bytes(-1)},
      {[&] { m.RequestCreateAGroup(1, 2, 3, 4); }, 5501, Bytes(1, 2, 3, 4)},
      {[&] { m.RequestGroupApply(70, kYi); }, 5503, Bytes(70, kYi)},
      {[&] { m.Group().RequestApplicants(70); }, 5504, Bytes(70)},
      {[&] { m.RequestGroupAcceptApply(70, kYi); }, 5505, Bytes(70, kYi, 1, std::int64_t{0})},
      {[&] { m.RequestGroupInvite(70, TeamMemberSVO{.RoleID = kYi}); }, 5506, Bytes(70, kYi)},
      {[&] { m.Group().RequestKick(70, kYi); }, 5507, Bytes(70, 2, kYi)},
      {[&] { m.RequestSetGroupTarget(70, 1, 2, 3, 4); }, 5510, Bytes(70, 1, 2, 3, 4)},
      {[&] { m.RequestTransferGroupLeader(kYi); }, 5518, Bytes(kYi)},
      {[&] { m.RequestGetGroupRoleListFriendOrGuild(1); }, 5519, Bytes(1)},
      {[&] { m.Group().RequestClearApply({}); }, 5527, Bytes(Byte{0})},
  };
  // The first pass shows that each request reaches the server with the right fields, the second
  // which ones the scene holds back.
  for (const int teamEnable : {1, 0}) {
    StandIn({.teamEnable = teamEnable});
    for (const Case& c : cases) {
      SCOPED_TRACE(c.command);
      const bool refused = c.barred && teamEnable == 0;
      c.request();
      Settle();
      // The call to follow gives its own tip in both passes, as it isn't barred. The other
      // requests say nothing unless they are refused.
      EXPECT_EQ(Tips(), refused ? TextOf(22500075) : c.command == 5009 ? TextOf(21800606) : "");
      EXPECT_TRUE(refused ? !SentCommand(c.command) : bool(WasSent(c.command, c.fields)));
    }
  }
}

TEST_F(TeamRequests, ManyApplicantsAreClearedInSeveralCommands) {
  // The count in the command is a single byte, so 256 ids don't fit into one. The first command
  // takes 255 of them, and the one left over goes out in a second.
  Ids ids(255, kYi);
  ids.push_back(kBing);
  Model().Team().RequestClearApply(ids);
  Settle();
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ORGANIZE_CLEAR_APPLY, Byte{255}, Ids(255, kYi)));
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ORGANIZE_CLEAR_APPLY, Byte{1}, kBing));
}

TEST_F(TeamRequests, WhoWaitsForABattleIsAskedFirst) {
  SetMatching(true);
  Model().RequestApply(41, 0);
  Press(Box()->btnCancle);
  // A refusal must leave no trace: the team isn't marked as applied to either, or its row would
  // claim an application that was not sent.
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_ORGANIZE_APPLY) || Model().Team().applied.contains(41));
  Model().RequestApply(41, 0);
  Press(Box()->btnOk);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ORGANIZE_APPLY, 41, std::int64_t{0}));
  EXPECT_TRUE(Model().Team().applied.contains(41));

  Model().RequestInvite(40, TeamMemberSVO{.RoleID = kYi});
  // Inviting takes two answers while the player waits for a battle. After the first yes nothing
  // has gone out yet, and the second one sends the command.
  Press(Box()->btnOk);
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_ORGANIZE_INVITE));
  Press(Box()->btnOk);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ORGANIZE_INVITE, 40, kYi));

  Model().RequestApplyToAll({42, 43});
  Press(Box()->btnOk);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ORGANIZE_APPLY, 42, std::int64_t{0}));
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ORGANIZE_APPLY, 43, std::int64_t{0})) << "one question is for all";
}

TEST_F(TeamRequests, MembersAreNotInvitedAndLeavingIsConfirmed) {
  GiveTeam({.members = {me, yi}});
  GiveGroup({.members = {me, bing}});
  Model().RequestInvite(40, kYi);
  Model().RequestGroupInvite(70, kBing, "丙");
  Model().RequestKickLeaveTeam(40, kYi);
  // The kick is called with an id alone, so the name in its tip has to come from the model's own
  // list of members.
  EXPECT_EQ(Tips(), TextOf(21800571) + "\n" + Format(TextOf(21800572), "丙") + "\n" + TextOf(21800574) + "乙");
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_ORGANIZE_INVITE) || SentCommand(ProtocolIn::CMD_GROUP_INVITE));
  // Kicking and leaving share one command, with 2 or 1 in its second field. The kick has to be
  // forgotten here, or it would pass for a leave that nobody has confirmed.
  ForgetSent();

  // False as the last argument asks first. With true, as in the next test, the command goes out
  // without a question.
  Model().RequestLeaveTeam(40, kMe, false);
  EXPECT_EQ(Box()->txtDetailMsg->GetText(), TextOf(21800575));
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_ORGANIZE_LEAVE));
  Press(Box()->btnOk);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ORGANIZE_LEAVE, 40, 1, kMe));
  Model().Group().AskAndLeave(70, kMe);
  Press(Box()->btnOk);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_GROUP_LEAVE, 70, 1, kMe));

  Model().RequestTeamEnterRaid(9);
  Settle();
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_TEAM_ENTER_RAID, 9));
}

TEST_F(TeamRequests, WhoLeavesDropsTheChosenFriendButNotTheEnemy) {
  EnterScene();
  GiveTeam({.members = {me, yi}});
  auto& targets = SceneController::CurrentHero()->characterWrap->Targets();
  targets.at(CharacterWrap::kFriend).Set(7);
  targets.at(CharacterWrap::kEnemy).Set(8);
  Model().RequestLeaveTeam(40, kMe, true);
  // The friend is dropped with the request itself, before the server has answered. The enemy stays
  // chosen, as he doesn't depend on the team.
  EXPECT_FALSE(targets.at(CharacterWrap::kFriend).IsValid());
  EXPECT_EQ(targets.at(CharacterWrap::kEnemy).id, 8);
  Settle();
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ORGANIZE_LEAVE, 40, 1, kMe));
}

TEST_F(TeamRequests, APlayerIsAwayAfterFourIdleWindows) {
  Model().BlSelfOperateIn15sec = false;
  Run(20);
  EXPECT_EQ(Presence(), "");
  GiveTeam();
  // Four windows of 15 seconds fit into 60.5. The first three idle ones still report 1, and the
  // fourth reports 0.
  Run(60.5f);
  EXPECT_EQ(Presence(), "1110");
  Model().BlSelfOperateIn15sec = true;
  // The return isn't held back until a window ends: two seconds are enough for two reports of 1.
  Run(2);
  EXPECT_EQ(Presence(), "11");

  // Without a team there is nobody to report to, so 20 more seconds stay silent, as they did
  // before the team was given.
  Receive(ProtocolOut::CMD_ORGANIZE_LEAVE);
  Run(20);
  EXPECT_EQ(Presence(), "");
}

TEST_F(TeamRequests, ACaptainKeepsThePostByDefaultOnlyWhileActive) {
  Run(10);  // until presence is reported
  Model().BlSelfOperateIn15sec = false;
  GiveTeam({.members = {me, yi}});
  // Member kYi asks for the captain's post. The half second lets the question come up before a
  // test presses its buttons.
  const auto ask = [] {
    Receive(ProtocolOut::CMD_ORGANIZE_CHANGE_LEADER_APPLY, Varint{0}, kYi);
    Run(0.5f);
  };
  ask();
  Press(Box()->btnOk);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ORGANIZE_CHANGE_LEADER, 1));
  ask();
  // Left alone, the question answers itself within 61 seconds. A 0 keeps the post while the
  // captain still counts as present, and a 1 gives it up once he is away.
  Run(61);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ORGANIZE_CHANGE_LEADER, 0));

  ask();
  Run(61);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ORGANIZE_CHANGE_LEADER, 1)) << "away by now";
  // Another question now stands open. The default answer has to go out all the same, since it
  // comes from the countdown and not from a button.
  Confirm("", "卖掉？", [] {});
  ask();
  Run(61);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ORGANIZE_CHANGE_LEADER, 1)) << "away, with a question left open";
  ask();
  // He returns 20 seconds into the countdown. What counts is whether he is away when it ends, 41
  // seconds later, not when he was asked.
  Run(20);
  Model().BlSelfOperateIn15sec = true;
  Run(41);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ORGANIZE_CHANGE_LEADER, 0)) << "he is back, and hasn't seen it";
  // This closes the question about selling, so that the next one to come up is the captain's.
  Press(Box()->btnCancle);
  ask();
  Press(Box()->btnClose);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ORGANIZE_CHANGE_LEADER, 0)) << "a cross is never a yes";

  // The one who asked goes offline before the yes, so the yes sends nothing. The two messages from
  // the server after it are merely told as tips.
  ask();
  Receive(ProtocolOut::CMD_ORGANIZE_ROLE_OFFLINE, kYi, "乙");
  Press(Box()->btnOk);
  Receive(ProtocolOut::CMD_ORGANIZE_CHANGE_LEADER_APPLY, Varint{2}, kMe);
  Receive(ProtocolOut::CMD_ORGANIZE_CHANGE_LEADER, Varint{1});
  EXPECT_EQ(Tips(), TextOf(21800570) + "\n" + TextOf(21800562) + "\n" + TextOf(21800566));
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_ORGANIZE_CHANGE_LEADER));
}

TEST_F(TeamRequests, MatchingNeedsATargetAndShowsItsPanelOutsideBattles) {
  Heard opened(Said::UI_YULACTIVITY_PANEL_BATTLE_MATCHING_UI),
      closed(Said::UI_YULACTIVITY_PANEL_BATTLE_CANCEL_MATCHING);
  Model().ChangeTeamTargetAutoState(true);
  EXPECT_EQ(Tips(), TextOf(22500073));
  Model().ChangeTeamTargetAutoState(false);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ORGANIZE_HELP_AUTO, 0, 0, 0, 0)) << "an end needs none";
  Model().CreateFilterAllTeamSelectVO(7, true);
  Model().ChangeTeamTargetAutoState(true);
  Model().ChangTeamTargetAutoStateFromRole(true);
  GiveTeam();
  // Without a team the player searches for himself: the second field holds the target, and the
  // command that matches for a team stays unused.
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ORGANIZE_HELP_AUTO, 1, 7, 0, 0));
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_ORGANIZE_AUTO));
  Model().ChangTeamTargetAutoStateFromRole(true);
  Receive(ProtocolOut::CMD_ORGANIZE_ROLE_AUTO, Varint{7}, Varint{1});
  // Now that he has a team, matching goes out with the team's id instead of the target.
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ORGANIZE_AUTO, 40, 1));
  EXPECT_EQ(Model().GetRoleAutoMatch(), 1);

  StandIn({.type = 7});
  Receive(ProtocolOut::CMD_ORGANIZE_ROLE_AUTO, Varint{7}, Varint{1});
  StandIn({.type = 11});
  Receive(ProtocolOut::CMD_ORGANIZE_HELP_NUM, Varint{9});
  // The number of helps has come in a command of its own before this one. Setting the other four
  // values must not wipe it, hence the 9 below.
  Receive(ProtocolOut::CMD_ORGANIZE_HELP_AUTO, Varint{1}, Varint{2}, Varint{3}, Varint{4});
  const TeamSupportSVO help = Model().GetTeamSupportSVO();
  EXPECT_EQ(std::tie(help.IsAuto, help.Param0, help.Param1, help.Param2, help.Count), std::tuple(1, 2, 3, 4, 9));
  Receive(ProtocolOut::CMD_ORGANIZE_ROLE_AUTO, Varint{7}, Varint{0});
  // The start of matching has come twice, once in the scene of type 7, but the panel is announced
  // a single time.
  EXPECT_EQ(opened.Take<int>(), std::vector{3});
  EXPECT_EQ(closed.Times(), 1);
}

TEST_F(TeamRequests, AMemberFollowsOnTheCaptainsCallWhereTheSceneAllows) {
  Heard prompt(Said::SEND_TO_OPEN_ARTS_DYNAMIC_PROMPT_VIEW);
  GiveTeam({.captain = kYi, .members = {me, yi}});
  Receive(ProtocolOut::CMD_ORGANIZE_FOLLOW, Byte{1});
  // The leader changes between the call and its question. The question has to check the captain
  // when it comes up, not when the call arrives.
  Receive(ProtocolOut::CMD_ORGANIZE_TRANSFER_LEADER, MyRole().roleid);
  Run(0.5f);
  EXPECT_FALSE(Box()) << "he leads by now, and would call the others";
  Receive(ProtocolOut::CMD_ORGANIZE_TRANSFER_LEADER, kYi);
  Receive(ProtocolOut::CMD_ORGANIZE_FOLLOW, Byte{1});
  Run(0.5f);
  Press(Box()->btnOk);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ORGANIZE_FOLLOW, Byte{1}, 40));
  EXPECT_EQ(Tips(), TextOf(21800576));
  EXPECT_EQ(prompt.Times(), 0) << "the server has to agree";

  // The same state comes twice, and the prompt is heard once: it marks the change to following,
  // not each update.
  for (int update = 0; update < 2; ++update) GiveTeam({.captain = kYi, .members = {{.follows = true}, yi}});
  EXPECT_EQ(prompt.Times(), 1);
  Receive(ProtocolOut::CMD_ORGANIZE_FOLLOW, Byte{1});
  EXPECT_FALSE(Box());

  // This scene holds back both following and asking for a position, with one tip between the two
  // calls.
  StandIn({.skipType = 2, .funtionClose = 8});
  TeamProxy::RequestTeamAcceptFollow(0, 40);
  TeamProxy::QueryPos(kYi);
  EXPECT_EQ(Tips(), TextOf(22500076));
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_ORGANIZE_FOLLOW) || SentCommand(ProtocolIn::CMD_MAP_QUERY_POS));
}

TEST_F(TeamRequests, NewsOfTheTeamStopOnlyWhoHasFollowed) {
  EnterScene();
  const auto hero = SceneController::CurrentHero();
  const auto walks = [&] { return hero->currentStatus() == CharacterStatusType::MOVE; };
  GiveTeam({.captain = kYi, .members = {me, yi}});
  // The player walks on his own account here. A new member changes the team but must not end this
  // walk, while leaving the team ends it once the player has followed.
  hero->FindRoad(hero->Position() + Vector3{0, 0, 20});
  Run(0.5f);
  GiveTeam({.captain = kYi, .members = {me, yi, bing}});
  Run(0.5f);
  EXPECT_TRUE(walks());
  GiveTeam({.captain = kYi, .members = {{.follows = true}, yi}});
  Receive(ProtocolOut::CMD_ORGANIZE_LEAVE);
  Run(0.1f);
  EXPECT_FALSE(walks());
}

TEST_F(TeamRequests, RobotsAreCalledOnceInTenSeconds) {
  EXPECT_TRUE(TeamProxy::CanCallRobotTeamTarget(1));
  EXPECT_FALSE(TeamProxy::CanCallRobotTeamTarget(7));
  Model().RequestCallRobot();
  Run(3.7f);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ORGANIZE_ROBOT_ROLE));
  Model().RequestCallRobot();
  // After 3.7 of the 10 seconds 6.3 are left, told as 6. The first tip belongs to the call that
  // went through. Another 6.4 seconds make 10.1, and the next call is free.
  EXPECT_EQ(Tips(), TextOf(21800568) + "\n" + Format(TextOf(21800567), 6));
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_ORGANIZE_ROBOT_ROLE));
  Run(6.4f);
  Model().RequestCallRobot();
  Settle();
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ORGANIZE_ROBOT_ROLE));
}

}  // namespace G::teamtest
