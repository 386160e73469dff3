/*
 * Feeds encoded server commands to the team model and checks the teams, notifications, tips and
 * outgoing commands that result. Receive takes a command and its fields in wire order, where
 * Varint, Byte and Count choose the encoding, so order and width are part of each test. The model
 * keeps a team and a raid group side by side, and much of the testing is about what a repeated or
 * changed record does to the objects already held. Heard.Take empties what was gathered, so a
 * later Times counts from there.
 */
#include "config/records/BuffPo.h"
#include "features/chat/ChatNotes.h"
#include "features/pvp/PvpNotes.h"
#include "features/teams/OwnNotes.h"
#include "features/teams/TeamNotes.h"
#include "gm/SettingProxy.h"
#include "hud/HudNotes.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/EnterScene.h"
#include "tests/features/teams/TeamTest.h"
#include "world/characters/Character.h"
#include "world/characters/CharacterVo.h"

namespace G::teamtest {

class Membership : public TeamTest {};

// Takes one team through its whole life; the team object fetched after the founding is reused by
// each later step up to the leaving.
TEST_F(Membership, ATeamIsFoundedJoinedHandedOverAndLeft) {
  Heard entered(Said::ENTERTEAM_THIS_INSTANT), created(Said::RESPONSE_CREATEMYTEAM), changed(Said::OnUpdateMyTeamSVO),
      filter(Said::UPDATE_MYTEAMSELECT_FILTER_DATA), flying(Said::CHAT_ON_SCREEN_SHOW), left(Said::RESPONSE_LEAVE_TEAM);

  // Team fields come first: id 40, target 1, levels 5 to 18, degree 4, scene, captain, auto. Then
  // follow the member count and the member. The follow byte 2 reads as true, and the health byte
  // 200 must be read as unsigned, or it would turn negative.
  Receive(ProtocolOut::CMD_ORGANIZE_CREATE, Varint{40}, Varint{1}, Varint{5}, Varint{18}, Varint{4}, Varint{201001},
          kMe, Varint{1}, Count{1}, kMe, Varint{10}, Varint{2}, Varint{3}, Varint{4}, "云中鹤", "青云", Byte{2},
          Varint{5}, Byte{200}, Byte{0});
  const auto team = Model().GetMyTeam();
  EXPECT_EQ(std::tie(team->ID, team->TargetID, team->MinLv, team->MaxLv, team->Degree, team->SceneID, team->CaptainID,
                     team->IsAuto),
            std::tuple(40, 1, 5, 18, 4, 201001, kMe, 1));
  const auto self = team->GetSelfMember();
  EXPECT_EQ(std::tie(self->Lv, self->Gender, self->Clan, self->Camp, self->Name, self->GuildName, self->IsFollow,
                     self->SchoolID, self->HpPercent, self->IsLeave),
            std::tuple(10, 2, 3, 4, "云中鹤", "青云", true, 5, 200, false));
  EXPECT_TRUE(team->IsCaptainOfTeam());
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ORGANIZE_QUERY_MODEL, kMe));
  EXPECT_EQ(created.Times(), 1);
  EXPECT_EQ(filter.Take<Ptr<TeamTargetSelectVO>>().at(0)->MaxLv, 18);

  // A full record for a team already held is merged into the same object, so pointers kept by
  // others stay valid. Models are queried for the two newcomers, and the filter takes over target
  // 2 without the notification that the founding raised.
  GiveTeam({.target = 2, .members = {me, yi, {.id = kBing, .name = "丙", .follows = true, .scene = 201002, .hp = 55}}});
  EXPECT_EQ(Model().GetMyTeam(), team);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ORGANIZE_QUERY_MODEL, kYi));
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ORGANIZE_QUERY_MODEL, kBing));
  EXPECT_EQ(team->GetMember(kBing)->GetSceneName(), TextOf(10200002));
  EXPECT_FLOAT_EQ(team->GetMember(kBing)->GetHpPercent(), 0.55f);
  EXPECT_EQ(Model().Team().Filter()->TargetID, 2);
  EXPECT_EQ(filter.Times(), 0);
  EXPECT_EQ(entered.Times(), 1);

  Heard searchEnded(Said::UI_YULACTIVITY_PANEL_BATTLE_CANCEL_MATCHING);
  // The new captain moves to the front and the others keep their order: me, yi, bing becomes bing,
  // me, yi. He also stops following, although his record said he did.
  Receive(ProtocolOut::CMD_ORGANIZE_TRANSFER_LEADER, kBing);
  EXPECT_EQ(searchEnded.Times(), 1);
  EXPECT_EQ(IdsOf(team->Members), (Ids{kBing, kMe, kYi}));
  EXPECT_FALSE(team->IsCaptainOfTeam());
  EXPECT_FALSE(team->GetCaptainMember()->IsFollow);
  EXPECT_EQ(flying.Take<FlyingLine>().at(0).text, "丙" + TextOf(21800605));
  EXPECT_EQ(changed.Times(), 2);
  // Naming the captain who already leads must stay silent. The earlier Take emptied the flying
  // lines, so 0 means that no second one was raised.
  Receive(ProtocolOut::CMD_ORGANIZE_TRANSFER_LEADER, kBing);
  EXPECT_EQ(flying.Times(), 0) << "it is told again after a lost line";

  // Leaves an application to team 41 pending, so that leaving the own team can be seen to drop it
  // along with the filter's target.
  Model().RequestApply(41, 0);
  Receive(ProtocolOut::CMD_ORGANIZE_LEAVE);
  EXPECT_FALSE(Model().HasMyTeam());
  EXPECT_FALSE(Model().Team().applied.contains(41));
  EXPECT_EQ(Model().Team().Filter()->TargetID, 0);
  EXPECT_EQ(left.Times(), 1);
}

// The group shares its merging and ordering with the team but differs in side effects: no model
// queries, no flying line for a new captain, and its own set of notifications.
TEST_F(Membership, ARaidGroupStandsBesideTheTeam) {
  Heard created(Said::RESPONSE_CREATEMYGROUP), changed(Said::OnUpdateMyGroupSVO), flying(Said::CHAT_ON_SCREEN_SHOW),
      filter(Said::UPDATE_MYGROUPSELECT_FILTER_DATA), left(Said::RESPONSE_LEAVE_GROUP);
  GiveTeam();
  // GiveTeam may have sent commands of its own; without this the check for no model query could be
  // upset by them.
  ForgetSent();

  Receive(ProtocolOut::CMD_GROUP_CREATE,
          TeamRecord({.id = 70, .target = 7, .captain = kYi, .members = {me, yi, bing}}, {.group = true}));
  const auto group = Model().GetMyGroup();
  // The record lists me, yi, bing with yi as captain, and creation already puts the captain first.
  EXPECT_EQ(IdsOf(group->Members), (Ids{kYi, kMe, kBing}));
  EXPECT_EQ(group->dataType, TeamSVO::kGroup);
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_ORGANIZE_QUERY_MODEL));
  // Sharing a raid group doesn't make somebody a member of the own team.
  EXPECT_FALSE(Model().IsInMyTeam(kYi));

  Receive(ProtocolOut::CMD_GROUP_TRANSFER_LEADER, kBing);
  EXPECT_EQ(IdsOf(group->Members), (Ids{kBing, kYi, kMe}));
  // Yi is missing from this record and is dropped. Bing stays in front though the record names him
  // second, and his health is updated to 30.
  GiveGroup({.id = 70, .target = 6, .captain = kBing, .members = {me, {.id = kBing, .hp = 30}}});
  EXPECT_EQ(IdsOf(group->Members), (Ids{kBing, kMe}));
  EXPECT_EQ(group->GetCaptainMember()->HpPercent, 30);
  EXPECT_EQ(Model().Group().Filter()->TargetID, 6);
  Receive(ProtocolOut::CMD_GROUP_ROLE_OFFLINE, kBing, "丙");
  EXPECT_EQ(IdsOf(group->GetOffLineMembers()), Ids{kBing});
  Receive(ProtocolOut::CMD_GROUP_ROLE_ONLINE, kBing, "丙");
  EXPECT_EQ(IdsOf(group->GetOffLineMembers()), Ids{});

  Receive(ProtocolOut::CMD_GROUP_LEAVE);
  EXPECT_FALSE(Model().HasMyGroup());
  EXPECT_TRUE(Model().HasMyTeam());
  // Four steps lie between creation and leaving: the transfer, the merged record, going offline
  // and coming online. The 4 matches them.
  EXPECT_EQ(std::tuple(created.Times(), filter.Times(), changed.Times(), flying.Times(), left.Times()),
            std::tuple(1, 1, 4, 0, 1));
}

// Tests CopyFrom by itself, with each callback writing to a string so that both the reports and
// their order can be compared.
TEST_F(Membership, AMergeReportsMembersFollowingAndMatchingOnly) {
  const auto member = [](int id, bool follows) {
    return New<TeamMemberSVO>(TeamMemberSVO{.RoleID = id, .IsFollow = follows});
  };
  TeamSVO team{.CaptainID = 1, .Members = {member(1, false), member(2, false)}};
  const auto merge = [&](const TeamSVO& source) {
    std::string told;
    // The member count is written along with the id, because it tells whether a callback runs
    // before or after the list changes.
    team.CopyFrom(
        source, [&](auto& added) { told += Format("+{0} to {1} ", added.RoleID, team.Members.size()); },
        [&](auto& removed) { told += Format("-{0} of {1} ", removed.RoleID, team.Members.size()); },
        [&] { told += "changed"; });
    return told;
  };
  // Another order, another target and another captain are not worth a report. The target is copied
  // all the same, while the captain stays 1.
  EXPECT_EQ(merge({.TargetID = 3, .CaptainID = 2, .Members = {member(2, false), member(1, false)}}), "");
  EXPECT_EQ(std::tie(team.TargetID, team.CaptainID), std::tuple(3, 1));
  EXPECT_EQ(merge({.Members = {member(1, false), member(2, true)}}), "changed");
  EXPECT_EQ(merge({.IsAuto = 1, .Members = {member(1, false), member(2, true)}}), "changed");
  // Member 3 is reported while the team still has 2 members and is then added. Member 1 is
  // reported while there are 3 and is then removed. The general change comes last. Kept members
  // hold their place and the new one goes to the end, giving 2, 3 although the source says 3, 2.
  EXPECT_EQ(merge({.IsAuto = 1, .Members = {member(3, false), member(2, true)}}), "+3 to 2 -1 of 3 changed");
  EXPECT_EQ(IdsOf(team.Members), (Ids{2, 3}));
}

// The same six messages go to yi, who is in the team, and to bing, who is not. Six changes in
// total instead of twelve show that the ones for a stranger raise nothing.
TEST_F(Membership, NewsOfAMemberReachesItAlone) {
  GiveTeam({.members = {me, yi}});
  Heard changed(Said::OnUpdateMyTeamSVO);
  for (const std::int64_t role : {kYi, kBing}) {
    Receive(ProtocolOut::CMD_ORGANIZE_ROLE_POS, role, Varint{12345}, Varint{-250}, Varint{700}, Varint{201001});
    Receive(ProtocolOut::CMD_ORGANIZE_ROLE_HP, role, Byte{42});
    Receive(ProtocolOut::CMD_ORGANIZE_QUERY_MODEL, role, Varint{1}, Varint{2}, Varint{3}, Varint{4});
    Receive(ProtocolOut::CMD_ORGANIZE_GUANZHAN, Byte{1}, role);
    Receive(ProtocolOut::CMD_ORGANIZE_ROLE_LEAVE, Varint{0}, role);
    Receive(ProtocolOut::CMD_ORGANIZE_ROLE_OFFLINE, role, "乙");
  }
  EXPECT_EQ(changed.Times(), 6);
  const auto member = Model().GetMyTeam()->GetOthers().at(0);
  // Positions arrive in hundredths and lose their fraction toward zero: 12345 becomes 123, and
  // -250 becomes -2, where rounding down would give -3.
  EXPECT_EQ(std::tie(member->PosX, member->PosY, member->PosZ, member->SceneID, member->HpPercent),
            std::tuple(123, -2, 7, 201001, 42));
  EXPECT_EQ(std::tie(member->Model, member->Weapon, member->Wing, member->DressID), std::tuple(1, 2, 3, 4));
  EXPECT_TRUE(member->GuanZhan && member->IsLeave && !member->IsOnLine);

  Receive(ProtocolOut::CMD_ORGANIZE_ROLE_ENTERSCENE, kYi, Varint{204001});
  Receive(ProtocolOut::CMD_ORGANIZE_ROLE_ONLINE, kYi, "乙");
  // The test still holds yi's member object, so what the new team record does to it can be read:
  // Model is back at 0, while DressID keeps its 4.
  GiveTeam();
  EXPECT_EQ(std::tie(member->SceneID, member->IsOnLine, member->Model, member->DressID),
            std::tuple(204001, true, 0, 4));
}

TEST_F(Membership, BuffsAreKeptWhenKnownAndShownByTheirKind) {
  GiveTeam({.members = {me, yi}});
  Heard told(Said::TEAM_MEMBER_BUFF_CHANGE);
  // Kind 1 adds a buff and kind 2 removes one. If all three had been stored, two would be left
  // after the removal; the size of 1 shows that one without a known record is not kept.
  for (const int buff : {4000001, 4000002, 9}) Receive(ProtocolOut::CMD_ORGANIZE_BUFF, kYi, Byte{1}, Varint{buff});
  Receive(ProtocolOut::CMD_ORGANIZE_BUFF, kYi, Byte{2}, Varint{4000001});
  // Index 3 is the fourth notification, so listeners are told of each message, even of the buff
  // that is not stored. The list holds role, kind and buff.
  EXPECT_EQ(*told.Take<List<std::int64_t>>().at(3), (Ids{kYi, 2, 4000001}));
  const auto member = Model().GetMyTeam()->GetMember(kYi);
  EXPECT_EQ(member->m_DictBuffs.size(), 1u);

  // The keys run against the kinds: key 1 has shortType 2 and key 2 has shortType 1. The expected
  // order therefore proves sorting by shortType and not by key.
  const BuffPo late{.shortType = 2}, early{.shortType = 1};
  member->m_DictBuffs.Set(1, Row(&late));
  member->m_DictBuffs.Set(2, Row(&early));
  EXPECT_EQ(member->GetBuffShortList(), (std::vector{Row(&early), Row(&late)}));
}

TEST_F(Membership, ApplicantsGatherUntilTheyAreRemoved) {
  GiveTeam({.members = {me, yi}});
  GiveGroup();
  // Yi is a member already and is left out of the applicants. The next list adds player 9 beside
  // bing instead of replacing him.
  Receive(ProtocolOut::CMD_ORGANIZE_APPLY_LIST, Byte{1}, Varint{40}, Count{2}, PlayerRecord(bing), Varint{6},
          PlayerRecord(yi), Varint{6});
  Receive(ProtocolOut::CMD_ORGANIZE_APPLY_LIST, Byte{1}, Varint{40}, Count{1}, PlayerRecord({.id = 9}), Varint{6});
  // Team and group keep separate applicants. Yi may apply to the group although he is in the team,
  // while the own role is left out. These records have no school field after the player.
  Receive(ProtocolOut::CMD_GROUP_APPLY_LIST, Byte{1}, Varint{70}, Count{2}, PlayerRecord(yi), PlayerRecord(me));
  EXPECT_EQ(IdsOf(Model().GetApplyPlayers()), (Ids{kBing, 9}));
  EXPECT_EQ(Model().GetApplyPlayers().at(0)->SchoolID, 6);

  Heard dropped(Said::UPDATE_APPLYLISTSTATE);
  GiveTeam({.members = {me, yi, bing}});
  EXPECT_EQ(IdsOf(Model().GetApplyPlayers()), Ids{9}) << "the other was invited";
  // A change of captain empties the team's applicants, and the group's list must survive it. Each
  // of the two removals raises one notification.
  Receive(ProtocolOut::CMD_ORGANIZE_TRANSFER_LEADER, kYi);
  EXPECT_EQ(IdsOf(Model().GetApplyPlayers()), Ids{}) << "another captain's affair";
  EXPECT_EQ(dropped.Times(), 2);
  EXPECT_EQ(IdsOf(Model().Group().Applicants()), Ids{kYi});
}

TEST_F(Membership, AnInvitationWaitsForTheEndOfAnArenaChallengeAndComesUpOnce) {
  EnterScene();
  Heard shown(Said::SHOW_TEAMACCEPTINVITE_VIEW);
  const auto invite = [] {
    Receive(ProtocolOut::CMD_ORGANIZE_APPLY_LIST, Byte{2}, Varint{41}, Count{1}, PlayerRecord(yi), Varint{6});
  };
  // Covers two ways an invitation stays off the screen: the setting refuses it, or it arrives in a
  // scene of type 8 and is held. After the move to type 1, ShowHeldInvitation brings up the held
  // one.
  Facade::Proxy<SettingProxy>()->SetbInvitation_Team(false);
  invite();
  Facade::Proxy<SettingProxy>()->SetbInvitation_Team(true);
  StandIn({.type = 8});
  invite();
  EXPECT_EQ(shown.Times(), 0);

  StandIn({.type = 1});
  Model().ShowHeldInvitation();
  const auto invitation = shown.Take<TeamInvitation>().at(0);
  EXPECT_EQ(invitation.question, "乙" + TextOf(21800580));
  EXPECT_EQ(invitation.inviter, kYi);
  EXPECT_EQ(invitation.team, 41);
  Model().ShowHeldInvitation();
  EXPECT_THROW(Model().OnResponseInviteAlert({}, 41), Fault);
}

TEST_F(Membership, AnInvitationToARaidGroupIsAnsweredInABox) {
  // Two inviters arrive in one message. The box names the first, and accepting answers the first,
  // so kYi goes out and not kBing.
  Receive(ProtocolOut::CMD_GROUP_APPLY_LIST, Byte{2}, Varint{70}, Count{2}, PlayerRecord(yi), PlayerRecord(bing));
  EXPECT_EQ(Box()->txtDetailMsg->GetText(), "乙" + TextOf(21800581));
  Run(0.5f);
  Press(Box()->btnOk);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_GROUP_ACCEPT, 70, kMe, 2, kYi));
}

// Each row gives a command, an alert kind, a name, and the text expected as a tip or as a flying
// line, where 0 stands for none. Kind 3 shows why the name matters: another player's name gives a
// flying line, the own name gives a tip.
TEST_F(Membership, AlertsAreTipsOrFlyingLines) {
  struct Case {
    int command, kind;
    std::string name;
    int tip, line;
  };
  GiveTeam();
  TeamProxy::SetIsDamMuEnable(true);
  Heard flying(Said::CHAT_ON_SCREEN_SHOW);
  for (const Case& c : std::vector<Case>{{5010, 1, "", 21800594, 0},
                                         {5010, 2, "乙", 0, 21800595},
                                         {5010, 3, "乙", 0, 21800597},
                                         {5010, 3, me.name, 21800596, 0},
                                         {5010, 5, "乙", 0, 0},
                                         {5010, 9, "乙", 21800590, 0},
                                         {5010, 11, "乙", 21800602, 0},
                                         {5010, 11, "", 0, 0},
                                         {5510, 7, "", 21800589, 0},
                                         {5510, 8, "乙", 0, 0},
                                         {5510, 12, "乙", 21800593, 0},
                                         {5510, 12, "", 0, 0}}) {
    SCOPED_TRACE(Format("{0} {1} {2}", c.command, c.kind, c.name));
    Receive(c.command, static_cast<Byte>(c.kind), Varint{40}, c.name);
    // Tips and Take both empty what they read, so a message left by one row can't satisfy the
    // next, and rows with two zeros do check for silence.
    EXPECT_EQ(Tips(), c.tip ? Format(TextOf(c.tip), c.name) : "");
    const auto lines = flying.Take<FlyingLine>();
    EXPECT_EQ(lines.empty() ? "" : lines.at(0).text, c.line ? c.name + TextOf(c.line) : "");
  }

  // The two names arrive as separate fields and are joined into one tip. The offline command below
  // brings them in one comma-separated string, and each name gets its own line.
  Receive(ProtocolOut::CMD_ORGANIZE_INPVP, Byte{2}, "乙", "丙");
  EXPECT_EQ(Tips(), Format(TextOf(21800251), "乙、丙"));
  Receive(ProtocolOut::CMD_ORGANIZE_OFFLINE, "乙,丙");
  EXPECT_EQ(Tips(), Format("乙{0}\n丙{0}", TextOf(21800579)));

  Heard page(Said::UI_CHANGE_NEWTASKTOGGLEINDEX);
  // From here on the own role doesn't lead. Kind 2 then switches the task page to index 1 and
  // shows its text as a tip, where the captain's row above expects a flying line.
  Receive(ProtocolOut::CMD_ORGANIZE_TRANSFER_LEADER, kYi);
  for (const std::string& joined : {std::string("丙"), me.name}) {
    Receive(ProtocolOut::CMD_ORGANIZE_ALERT, Byte{2}, Varint{40}, joined);
    EXPECT_EQ(page.Take<int>(), std::vector{1}) << "whoever doesn't lead looks at the team";
    EXPECT_EQ(Tips(), TextOf(21800595)) << "once";
  }
}

TEST_F(Membership, CaptainsInSightAreMarked) {
  EnterScene();
  const auto first = Appear({.id = 7, .kind = RoleType::PLAYER, .roleId = kYi})->characterVo;
  const auto second = Appear({.id = 8, .kind = RoleType::PLAYER, .roleId = kBing})->characterVo;
  // The steps build on each other: kind 1 marks character 7, kind 2 moves the mark from 7 to 8,
  // and kind 3 clears it from 8. Under kind 1 the second id is 8 as well, yet 8 stays unmarked.
  for (const auto& [kind, uid, marks] : {std::tuple(1, 7, std::pair(1, 0)), {2, 7, {0, 1}}, {3, 8, {0, 0}}}) {
    Receive(ProtocolOut::CMD_ORGANIZE_CHANGELEADER, static_cast<Byte>(kind), Varint{uid}, Varint{8});
    EXPECT_EQ(std::pair(first->isLeader, second->isLeader), marks);
  }
}

TEST_F(Membership, WhatTheServerDoesNotTellAgainAfterALostLineIsGone) {
  GiveTeam({.captain = kYi, .members = {{.follows = true}, yi}});
  GiveGroup();
  Heard team(Said::RESPONSE_LEAVE_TEAM), group(Said::RESPONSE_LEAVE_GROUP),
      banner(Said::SEND_TO_CLOSE_ARTS_DYNAMIC_PROMPT_VIEW);
  // After a reconnect the held team and group can't be relied on, so both are dropped with their
  // usual leave notifications, and the prompt banner is told to close.
  Model().OnReconnected();
  EXPECT_FALSE(Model().HasMyTeam() || Model().HasMyGroup());
  EXPECT_EQ(std::tuple(team.Times(), group.Times(), banner.Times()), std::tuple(1, 1, 1));
}

TEST_F(Membership, ALogoutForgetsTeamAndGroup) {
  GiveTeam();
  GiveGroup();
  Receive(ProtocolOut::CMD_ORGANIZE_REQUEST_TEAMID, kYi, Varint{41});
  EXPECT_EQ(Model().QueryRoleTeamID(kYi), 41);
  // A team id of 0 is turned into -1, which is also the answer for a role with no stored reply, as
  // the check after the logout shows.
  Receive(ProtocolOut::CMD_ORGANIZE_REQUEST_TEAMID, kBing, Varint{0});
  EXPECT_EQ(Model().QueryRoleTeamID(kBing), -1) << "who has no team can be invited";
  // The repeated call is not stored twice, so three saves leave two entries.
  for (const char* call : {"来", "速来", "来"}) Model().SaveCallData(New<TeamCallData>(TeamCallData{call}));
  EXPECT_EQ(Model().GetTeamCallHistorys().size(), 2u);

  LogOut();
  EXPECT_FALSE(Model().HasMyTeam() || Model().HasMyGroup());
  EXPECT_EQ(Model().QueryRoleTeamID(kYi), -1);
  EXPECT_EQ(Model().Group().Filter()->TargetID, 0);
  EXPECT_TRUE(Model().GetTeamCallHistorys().empty());
}

}  // namespace G::teamtest
