/*
 * Plays through the team windows as a user would: a notification opens a window, buttons and rows
 * are pressed, and the outgoing commands and visible widgets are compared. Receive, GiveTeam and
 * GiveGroup stand in for the server's side in between. Open windows also send requests on their
 * own as time passes, so tests call ForgetSent before they look for one particular command. A Ref
 * to a closed window turns false, which is how the tests notice that it has gone.
 */
#include "engine/canvas/FadeGroup.h"
#include "engine/canvas/Ui.h"
#include "engine/widgets/TextInput.h"
#include "engine/widgets/TextureImage.h"
#include "features/friends/FriendNotes.h"
#include "features/pvp/PvpNotes.h"
#include "features/quests/QuestNotes.h"
#include "features/teams/AssistProxy.h"
#include "features/teams/OwnNotes.h"
#include "features/teams/QuickTeamAction.h"
#include "features/teams/TeamNotes.h"
#include "features/teams/help/TeamHelpMediator.h"
#include "features/teams/joining/TeamAcceptInviteMediator.h"
#include "features/teams/joining/TeamApplyListMediator.h"
#include "features/teams/joining/TeamCallMediator.h"
#include "features/teams/joining/TeamInviteMemberMediator.h"
#include "features/teams/platform/TeamMemberSlots.h"
#include "features/teams/platform/TeamPlatMediator.h"
#include "features/teams/platform/TeamPlatRows.h"
#include "features/teams/platform/TeamPlatTabs.h"
#include "features/teams/platform/TeamTargetTree.h"
#include "features/teams/targets/NumReadingPanel.h"
#include "features/teams/targets/TeamTargetSelectPanel.h"
#include "features/teams/widgets/TeamContentMiniPanel.h"
#include "features/teams/widgets/TeamMiniItem.h"
#include "features/teams/widgets/TeamTabToggle.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/ReconnectProxy.h"
#include "net/messages/Teams.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/EnterScene.h"
#include "tests/OpenFeature.h"
#include "tests/Touchable.h"
#include "tests/features/teams/TeamTest.h"

namespace G::teamtest {

class TeamWindows : public TeamTest {
 protected:
  using Plat = TeamPlatPanel::Plat;

  // The base constructor has already run, so level 12 replaces its 10.
  TeamWindows() { GiveRole({.camp = 1, .level = 12}); }

  static Ref<TeamPlatPanel> Open(Plat tab) {
    Notify(Said::OPEN_TEAMPLATPANEL, tab);
    return View<TeamPlatPanel>();
  }
  // The row that shows the element of that index.
  template <class Item>
  static Ref<Item> RowAt(int index) {
    // Rows are told apart by the index of the element they show, not by the order in which they
    // are found. No row means that the list has no such element on show, which some tests rely on
    // to prove that it is shorter.
    for (const auto& row : engine::World::FindAll<Item>()) {
      if (row->DRect().Index == index) return row;
    }
    return {};
  }
  static bool Shown(const Ref<Component>& widget) { return widget->Node().ActiveInScene(); }
  // As many members as a team can hold.
  static std::vector<TestMember> Five() { return {me, yi, bing, {.id = 4}, {.id = 5}}; }
  static void GiveApplicants() {
    // Kind 1 lists those who apply to team 40. The same command with kind 2 brings an invitation
    // to the player.
    Receive(ProtocolOut::CMD_ORGANIZE_APPLY_LIST, Byte{1}, Varint{40}, Count{2}, PlayerRecord(yi), Varint{6},
            PlayerRecord(bing), Varint{6});
  }
};

TEST_F(TeamWindows, AMatchedTeamIsFilledByInvitationAndSetsOut) {
  const auto window = Open(Plat::Main);
  // Nothing is chosen in the tree yet, so the button gives a tip instead of founding a team.
  Press(window->m_PlatContent->m_BtnCreate);
  EXPECT_EQ(Tips(), TextOf(21801294));
  Press(RowAt<TeamTargetTreeCataItem>(0));
  Press(window->m_PlatContent->m_BtnCreate);
  // Pressing a catalog entry also chooses its first target, here 1. The levels 5 to 90 come with
  // it, and the last 1 asks for matching at once.
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ORGANIZE_CREATE, 1, 5, 90, 1));

  // The server's answer, not the button, turns the window to the page of the own team.
  Receive(ProtocolOut::CMD_ORGANIZE_CREATE, TeamRecord({.isAuto = 1}));
  const auto self = window->m_SelfContent;
  EXPECT_EQ(window->m_TxtTitle->GetText(), TextOf(22500334));
  EXPECT_TRUE(self->m_TeamMembers.at(0)->m_GoImgLeader->ActiveInScene());
  Press(self->m_TeamMembers.at(1)->m_MemberInvite);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ORGANIZE_GETROLELIST, 1));
  Receive(ProtocolOut::CMD_ORGANIZE_GETROLELIST, Byte{1}, Count{0});
  Press(View<TeamInviteMemberPanel>()->m_TogBanghui);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ORGANIZE_GETROLELIST, 2));
  ForgetSent();
  ReconnectProxy::Renew().Raise();  // the answer went down with the line
  // The tab that is open now is asked for again, so the 2 matters: a repeated request for the
  // first tab would bring the wrong list.
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ORGANIZE_GETROLELIST, 2));
  Receive(ProtocolOut::CMD_ORGANIZE_GETROLELIST, Byte{2}, Count{2}, PlayerRecord(yi), PlayerRecord(bing));
  Press(RowAt<TeamInviteMemberItem>(1)->m_BtnInvite);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ORGANIZE_INVITE, 40, kBing));
  // The button hides right after the invitation, so that the same player isn't invited twice from
  // this row.
  EXPECT_FALSE(Shown(RowAt<TeamInviteMemberItem>(1)->m_BtnInvite));

  Heard setOut(Said::START_RUN2NPC_AND_DOING_ACITVITY);
  Facade::RemoveMediator("MainCenterMediator");  // nobody walks without a scene
  GiveTeam({.isAuto = 1, .members = {me, yi, bing}});
  EXPECT_EQ(setOut.Times(), 0);
  // Three members don't set out. The step to five does, and the second update with the same five
  // must not start it again.
  for (int update = 0; update < 2; ++update) GiveTeam({.isAuto = 1, .members = Five()});
  EXPECT_EQ(setOut.Times(), 1);
  EXPECT_EQ(self->m_TeamMembers.at(2)->m_MemberName->GetText(), "丙");
  EXPECT_TRUE(window) << "only the button closes it";
}

TEST_F(TeamWindows, ANewMemberNeverLooksLikeWhoStoodInHisPlaceBefore) {
  GiveTeam({.members = {me, yi}});
  const auto picture = Open(Plat::Self)->m_SelfContent->m_TeamMembers.at(1)->m_RawImgHead;
  // Only the answer about his looks lets the picture of kYi appear, after some time to load.
  Receive(ProtocolOut::CMD_ORGANIZE_QUERY_MODEL, kYi, Varint{0}, Varint{0}, Varint{0}, Varint{0});
  Run(2);
  EXPECT_TRUE(Shown(picture));
  // Slot 1 passes from yi to bing. Had the picture stayed, bing's name would stand beside the
  // looks of yi.
  GiveTeam({.members = {me, bing}});
  EXPECT_FALSE(Shown(picture)) << "the server hasn't told his looks yet";
}

TEST_F(TeamWindows, TeamsAreListedForTheChosenTargetAndAppliedTo) {
  const auto window = Open(Plat::Main);
  Press(RowAt<TeamTargetTreeCataItem>(0));
  // The first press has unfolded entry 0, whose targets now take up rows 1 and 2. Row 2 is
  // therefore target 2 and not the third entry.
  Press(RowAt<TeamTargetTreeCataItem>(2));
  ForgetSent();
  // The page asks for its list by itself within these three seconds.
  Run(3);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ORGANIZE_LIST, 2));
  Receive(ProtocolOut::CMD_ORGANIZE_LIST, Byte{1}, Count{2},
          TeamRecord({.id = 50, .target = 1, .captain = kYi, .members = {yi}}),
          TeamRecord({.id = 51, .target = 2, .captain = kBing, .members = {bing}}));
  EXPECT_EQ(RowAt<TeamPlatItemRender>(0)->m_TxtName->GetText(), "丙");
  // Team 50 has come in the same list but is for target 1, so the one row left belongs to team 51.
  EXPECT_FALSE(RowAt<TeamPlatItemRender>(1));
  Press(RowAt<TeamPlatItemRender>(0)->m_BtnApply);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ORGANIZE_APPLY, 51, std::int64_t{0}));
  // The row is marked as soon as the application is sent, without an answer from the server.
  EXPECT_TRUE(RowAt<TeamPlatItemRender>(0)->m_GoApplied->Active());

  Press(window->m_PlatContent->m_BtnSelect);
  Press(RowAt<TeamTargetCatalogItem>(0));
  ForgetSent();
  Press(View<TeamTargetSelectPanel>()->m_BtnOk);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ORGANIZE_LIST, -1)) << "all targets again";

  Press(window->m_ToNear);
  // Turning to the teams nearby forgets the earlier applications, so they can be made anew.
  EXPECT_FALSE(Model().Team().applied.contains(51));
  Receive(ProtocolOut::CMD_ORGANIZE_LIST, Byte{0}, Count{2},
          TeamRecord({.id = 52, .minLv = 15, .captain = kYi, .members = {yi}}),
          TeamRecord({.id = 53, .captain = kBing, .members = {bing}}));
  // Applying to all skips team 52, which starts at level 15 while the player is 12. The second
  // look proves that a single application went out.
  Press(window->m_NearContent->m_BtnApply1Key);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ORGANIZE_APPLY, 53, std::int64_t{0}));
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_ORGANIZE_APPLY));
  ForgetSent();
  GiveTeam({.captain = kBing, .members = {bing, me}});
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ORGANIZE_LIST, 0)) << "whoever has joined applies no more";

  // Losing the team turns the window to the platform page. The same message again finds no team to
  // lose, so it must leave the page that the player has chosen since.
  Receive(ProtocolOut::CMD_ORGANIZE_LEAVE);
  EXPECT_TRUE(window->m_PlatContent->IsLive());
  Press(window->m_ToNear);
  Receive(ProtocolOut::CMD_ORGANIZE_LEAVE);
  EXPECT_TRUE(window->m_NearContent->IsLive()) << "told once more after a lost line";

  Press(window->m_BtnClose);
  // The page's own requests have to stop with the window, and four seconds would be enough to show
  // another one.
  ForgetSent();
  Run(4);
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_ORGANIZE_LIST));
}

TEST_F(TeamWindows, ACaptainMakesTheBrowsedTargetThatOfTheTeam) {
  GiveTeam();
  const auto main = Open(Plat::Main)->m_PlatContent;
  Press(RowAt<TeamTargetTreeCataItem>(1));
  // The group of buttons gives way while one target is browsed, and returns when all are shown or
  // when the target has become the team's.
  EXPECT_FALSE(main->m_BtnGroup->Active());
  Press(main->m_BtnSelect);
  Press(RowAt<TeamTargetCatalogItem>(0));
  Press(View<TeamTargetSelectPanel>()->m_BtnOk);
  EXPECT_TRUE(main->m_BtnGroup->Active()) << "no single target is browsed";
  Press(RowAt<TeamTargetTreeCataItem>(1));
  ForgetSent();
  Press(main->m_BtnSetTarget);
  // The browsed target 3 is set for team 40 with levels 1 to 90 and no matching. The window then
  // turns to the own team without waiting for the server.
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ORGANIZE_SET, 40, 3, 1, 90, 0));
  EXPECT_TRUE(View<TeamPlatSelf>());
  EXPECT_TRUE(main->m_BtnGroup->Active());
}

TEST_F(TeamWindows, ARaidGroupIsFoundedFromItsTree) {
  // The raid tab belongs to a system that the player has to unlock first.
  OpenFeature(OpenSystemType::OPEN_SYSTEM_GROUP);
  const auto window = Open(Plat::CorpsPlat);
  Press(RowAt<TeamTargetTreeCataItem>(0));
  Press(window->m_CorpsPlatContent->m_BtnCreate);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_GROUP_CREATE, 7, 10, 90, 1));
  Receive(ProtocolOut::CMD_GROUP_CREATE, TeamRecord({.id = 41, .target = 7, .members = {me, yi}}, {.group = true}));
  Heard menu(Said::ROLE_OPERATION_VIEW_SHOW);
  for (const int slot : {0, 1}) Press(View<TeamMyCorps>()->m_TeamCorpsMembers.at(slot)->m_ImgHead);
  // Both heads are pressed but one menu is heard: the first slot holds the player himself, who
  // gets none.
  EXPECT_EQ(menu.Take<std::int64_t>(), Ids{kYi});
}

TEST_F(TeamWindows, ARaidGroupIsAppliedToAndItsLeaderChangesTheTarget) {
  OpenFeature(OpenSystemType::OPEN_SYSTEM_GROUP);
  const auto tab = Open(Plat::CorpsPlat)->m_CorpsPlatContent;
  Press(RowAt<TeamTargetTreeCataItem>(0));
  // Kind 1 fills the list for target 7, and the record needs the group layout to be read properly.
  Receive(ProtocolOut::CMD_GROUP_LIST, Byte{1}, Count{1},
          TeamRecord({.id = 60, .target = 7, .captain = kYi, .members = {yi}}, {.group = true}));
  EXPECT_EQ(RowAt<TeamPlatGroupItemRender>(0)->m_TxtName->GetText(), "乙");
  Press(RowAt<TeamPlatGroupItemRender>(0)->m_BtnApply);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_GROUP_APPLY, 60, std::int64_t{0}));

  // The group has no target yet. Entry 0 has been unfolded above, so row 1 is its first target, 7,
  // and not a second entry.
  GiveGroup({.id = 41, .target = 0});
  Press(RowAt<TeamTargetTreeCataItem>(1));
  Press(tab->m_BtnSet);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_GROUP_SET, 41, 7, 1, 90, 0)) << "up to the highest level";
  Press(View<TeamMyCorps>()->m_BtnLeave);
  Press(Box()->btnOk);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_GROUP_LEAVE, 41, 1, kMe));
}

TEST_F(TeamWindows, PlayersNearbyAreInvitedSinglyIfTheirLevelFitsOrAllAtOnce) {
  GiveTeam();
  const auto tab = Open(Plat::NearWJ)->m_NearContent;
  Receive(ProtocolOut::CMD_ORGANIZE_ROLE_LIST, Count{2}, PlayerRecord(yi),
          PlayerRecord({.id = kBing, .name = "丙", .level = 19}));
  Press(RowAt<TeamNearPlayerRenderer>(0)->m_BtnInvite);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ORGANIZE_INVITE, 40, kYi));
  // Clears the tip of the first invitation, so that the next comparison sees the refusal alone.
  Tips();
  // Level 19 lies above the team's range, so the single invitation is refused with his name. The
  // button for all doesn't look at levels and invites him too.
  Press(RowAt<TeamNearPlayerRenderer>(1)->m_BtnInvite);
  EXPECT_EQ(Tips(), "丙" + TextOf(21801302));
  Press(tab->m_BtnInvite1Key);
  for (const auto id : {kYi, kBing}) EXPECT_TRUE(WasSent(ProtocolIn::CMD_ORGANIZE_INVITE, 40, id));
  Heard menu(Said::ROLE_OPERATION_VIEW_SHOW);
  Press(RowAt<TeamNearPlayerRenderer>(1)->headInfo);
  EXPECT_EQ(menu.Take<std::int64_t>(), Ids{kBing});
}

TEST_F(TeamWindows, APlayerAloneIsMatchedAndAMemberFollowsAndLeaves) {
  EnterScene();
  const auto main = Open(Plat::Main)->m_PlatContent;
  Press(RowAt<TeamTargetTreeCataItem>(0));
  Press(main->m_BtnMatch);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ORGANIZE_HELP_AUTO, 1, 1, 0, 0));
  // The cancel button relies on the server's word that the search is on. Ending it names the same
  // target, with 0 in the first field.
  Receive(ProtocolOut::CMD_ORGANIZE_ROLE_AUTO, Varint{1}, Varint{1});
  Press(main->m_BtnMatchCancel);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ORGANIZE_HELP_AUTO, 0, 1, 0, 0));

  GiveTeam({.captain = kYi, .members = {yi, me}});
  const auto self = Open(Plat::Self)->m_SelfContent;
  // In the window a member follows without a question, while the captain's call would ask him
  // first. Leaving is still confirmed.
  Press(self->m_BtnFollow);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ORGANIZE_FOLLOW, Byte{1}, 40));
  Press(self->m_BtnLeave);
  Press(Box()->btnOk);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ORGANIZE_LEAVE, 40, 1, kMe));
}

TEST_F(TeamWindows, ACaptainWhoIsLeavingIsntRefusedWhatTheWindowAsksForHim) {
  GiveTeam({.members = {me, yi}});
  const auto asksForApplicants = [](float seconds) {
    // Drops the requests that are already out, so that just those of the given seconds are
    // counted.
    while (SentCommand(ProtocolIn::CMD_ORGANIZE_APPLY_LIST)) {
    }
    Run(seconds);
    return bool(SentCommand(ProtocolIn::CMD_ORGANIZE_APPLY_LIST));
  };
  const auto self = Open(Plat::Self)->m_SelfContent;
  Run(2);
  Press(self->m_BtnLeave);
  Press(Box()->btnOk);
  // Having asked to leave, he may be captain no more when a request arrives. The page therefore
  // pauses its questions for applicants, and takes them up again when no answer to the leave has
  // come.
  EXPECT_FALSE(asksForApplicants(1.5f));
  EXPECT_TRUE(asksForApplicants(3)) << "the server has kept him";
}

TEST_F(TeamWindows, ACaptainCallsRobotsAndMatchesPlayers) {
  EnterScene();
  GiveTeam({.target = 7});
  Press(Open(Plat::Self)->m_SelfContent->m_BtnCallRobot);
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_ORGANIZE_ROBOT_ROLE)) << "nobody helps with this target";
  GiveTeam();
  const auto self = Open(Plat::Self)->m_SelfContent;
  // The second press falls into the waiting time, so one command is expected for two presses.
  for (int press = 0; press < 2; ++press) Press(self->m_BtnCallRobot);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ORGANIZE_ROBOT_ROLE));
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_ORGANIZE_ROBOT_ROLE)) << "not again so soon";
  // The match button stands on two pages and has to act alike on both. Each page is turned to
  // first, since its button can't be pressed while it is hidden.
  for (const TeamMatchTab* tab :
       std::initializer_list<TeamMatchTab*>{self.Get(), View<TeamPlatPanel>()->m_PlatContent.Get()}) {
    Press(tab == self.Get() ? View<TeamPlatPanel>()->m_ToSelf : View<TeamPlatPanel>()->m_ToPlat);
    ForgetSent();
    Press(tab->m_BtnMatch);
    EXPECT_TRUE(WasSent(ProtocolIn::CMD_ORGANIZE_AUTO, 40, 1));
  }
  Press(View<TeamPlatPanel>()->m_ToSelf);
  // The cancel button takes the place of the other once an update says that the team is being
  // matched.
  GiveTeam({.isAuto = 1});
  Press(self->m_BtnMatchCancel);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ORGANIZE_AUTO, 40, 0));
}

TEST_F(TeamWindows, TheQuickActionListsTeamsOrRetargetsTheOwn) {
  // Without a team the action opens the list for target 2, and the request seen after ForgetSent
  // is one that the page repeats by itself.
  QuickTeamAction(2);
  Settle();
  ForgetSent();
  Run(3);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ORGANIZE_LIST, 2));
  GiveTeam();
  // With a team the action changes the team's target and then starts matching. Both commands come
  // with a delay, so forgetting what was sent up to here doesn't lose them.
  QuickTeamAction(3);
  ForgetSent();
  Run(1.2f);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ORGANIZE_SET, 40, 3, 1, 15, 0));
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ORGANIZE_AUTO, 40, 1));
  QuickTeamAction(2);
  // Closing the window within the delay calls the matching off. A command after that would start a
  // search that the player no longer sees.
  Press(View<TeamPlatPanel>()->m_BtnClose);
  ForgetSent();
  Run(1.2f);
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_ORGANIZE_AUTO)) << "he has closed the window again";
  Tips();
  // Target 3 was set above with levels 1 to 15, so at level 16 the player himself is outside, and
  // he gets a tip instead.
  GiveRole({.level = 16});
  QuickTeamAction(3);
  EXPECT_EQ(Tips(), TextOf(21801871));
}

TEST_F(TeamWindows, ThePickerTakesARangeThatHoldsAllMembers) {
  GiveTeam({.target = 2, .minLv = 6, .members = {me, {.id = kYi, .level = 8}}});
  Press(Open(Plat::Self)->m_SelfContent->m_BtnSelect);
  const auto picker = View<TeamTargetSelectPanel>();
  EXPECT_EQ(picker->minLv, 6) << "as the captain has set it";
  // The other difficulty brings a range of its own that doesn't hold all members, of whom one is
  // level 8. The picker refuses it on OK and stays open for another choice.
  Press(RowAt<TeamTargetItem>(1)->m_Ts.at(1));
  Tips();
  Press(picker->m_BtnOk);
  EXPECT_EQ(Tips(), TextOf(21801303));

  Press(RowAt<TeamTargetItem>(1)->m_Ts.at(0));
  Press(picker->m_BtnSelectLv);
  Run(2);
  // The choice of another target replaces the captain's lowest level 6 by that target's own range.
  EXPECT_EQ(std::pair(picker->minLv, picker->maxLv), std::pair(5, 90));
  const auto wheels = View<NumReadingPanel>();
  constexpr int kFirst = 3;  // behind the blanks
  // Three blank rows come first, so two steps further stand for 5, 6, 7 on the wheel of the lowest
  // level. The other wheel gives 84 on its fourth value.
  wheels->m_NumMinReader->LocateToIndex(kFirst + 2);
  wheels->m_NumMaxReader->LocateToIndex(kFirst + 3);
  Run(1);
  int under = 0;
  // Keeps track of the row under the mark while the wheel moves, so that its final position can be
  // checked.
  wheels->m_StateMinReader->OnPicking = [&](int row) { under = row; };
  engine::Ui::Drag(RefTo(wheels->m_StateMinReader->Node().Parent().Get()), {0, -300});
  Run(3);
  EXPECT_EQ(under, kFirst) << "pulled too far, the wheel turns back to its first value";
  Press(wheels->m_GoBg);
  // The window below the picker goes away while it is open. The picker must keep its choice and
  // still send it for the team.
  Notify(Said::CLOSE_TEAMPLAT_PANEL);  // as a talk does
  ForgetSent();
  Press(picker->m_BtnOk);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ORGANIZE_SET, 40, 2, 7, 84, 0));
}

TEST_F(TeamWindows, AnInvitationIsRefusedForGoodOrAccepted) {
  Receive(ProtocolOut::CMD_ORGANIZE_APPLY_LIST, Byte{2}, Varint{41}, Count{1}, PlayerRecord(yi), Varint{6});
  const auto popup = View<TeamAcceptInviteView>();
  // The first press refuses further invitations from this player with 1, and the second takes that
  // back with 0. Neither closes the popup, which is needed for the answer below.
  for (const int type : {1, 0}) {
    Press(popup->toggleAccept);
    const auto refusal = Sent<msg::C2STeamRefuse>();
    EXPECT_EQ(refusal->otherRoleId, kYi);
    EXPECT_EQ(refusal->type, type);
  }
  Run(0.5f);
  Press(popup->btnOK);
  // The same command accepts applicants with a 1 in its third field. The 2 says that the player
  // accepts an invitation, with the inviter's id behind it.
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ORGANIZE_ACCEPT, 41, kMe, 2, kYi));
  EXPECT_FALSE(popup);

  Run(2);
  // Two players invite, so one invitation waits behind the popup of the other. Joining a team has
  // to drop both, and the two seconds leave time for the second to come up.
  for (const TestMember& inviter : {yi, bing}) {
    Receive(ProtocolOut::CMD_ORGANIZE_APPLY_LIST, Byte{2}, Varint{42}, Count{1}, PlayerRecord(inviter), Varint{6});
  }
  EXPECT_TRUE(View<TeamAcceptInviteView>());
  GiveTeam({.captain = kYi, .members = {me, yi}});
  Run(2);
  EXPECT_FALSE(View<TeamAcceptInviteView>()) << "whoever has joined a team isn't asked any more";
}

TEST_F(TeamWindows, TheApplicantListClosesWhenEitherListRunsEmpty) {
  GiveTeam();
  const auto self = Open(Plat::Self)->m_SelfContent;
  GiveApplicants();
  EXPECT_TRUE(self->m_GoApplyRedPoint->Active());
  Press(self->m_BtnApply);
  Run(1);
  Press(RowAt<TeamApplyItem>(0)->m_BtnAccept);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ORGANIZE_ACCEPT, 40, kYi, 1, std::int64_t{0}));
  Press(View<TeamAppyListPanel>()->m_BtnClear);
  // The accepted player has left the list at once, so clearing it names bing alone. With nobody
  // left, the panel closes and the red point goes out.
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ORGANIZE_CLEAR_APPLY, Byte{1}, kBing));
  Run(1);
  EXPECT_FALSE(View<TeamAppyListPanel>());
  EXPECT_FALSE(self->m_GoApplyRedPoint->Active());

  GiveApplicants();
  Press(self->m_BtnApply);
  // Clearing the applicants of the group closes the panel too, although those of the team are
  // still there.
  Model().Group().ClearApplicants();
  Run(1);
  EXPECT_FALSE(View<TeamAppyListPanel>());

  GiveApplicants();
  Press(self->m_BtnApply);
  StandIn({.teamEnable = 0});
  Press(RowAt<TeamApplyItem>(0)->m_BtnAccept);
  // The scene refuses the command, so the applicant must stay listed. Removing him before the
  // check would lose him without an answer.
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_ORGANIZE_ACCEPT));
  EXPECT_EQ(Model().GetApplyPlayers().size(), 2) << "they may be accepted later";
}

TEST_F(TeamWindows, ACallWaitsUntilItsChannelIsFreeAgain) {
  GiveTeam();
  // The window closes after a call, so each try opens it anew. The waiting time thus has to be
  // kept outside the window.
  const auto call = [] {
    Notify(Said::OPEN_TEAMCALLPANEL, TeamCallPlat::Team);
    ForgetSent();
    Press(View<TeamCallPanel>()->m_BtnTeamChannel);
    Run(1);
    return bool(SentCommand(ProtocolIn::CMD_GM_MSG));
  };
  EXPECT_TRUE(call());
  EXPECT_FALSE(call());
  // Together with the seconds run by the two calls this is long enough for the channel to open
  // again.
  Run(30);
  EXPECT_TRUE(call());
}

TEST_F(TeamWindows, ACallIsCutPostedAndRemembered) {
  GiveTeam();
  Notify(Said::OPEN_TEAMCALLPANEL, TeamCallPlat::Team);
  auto window = View<TeamCallPanel>();
  // Eleven characters are typed and ten are kept, so no more are left to write. The same cut text
  // is expected in the post and in the history.
  Type(window->m_InputSpeak, "一二三四五六七八九十百");
  EXPECT_EQ(window->m_TxtLeftWords->GetText(), Localized(22500331, 0));
  Tips();
  // This channel gives a tip instead of a post, and the window stays open for the next button.
  Press(window->m_BtnBanghuiChannel);
  EXPECT_EQ(Tips(), TextOf(21800667));
  Press(window->m_BtnTeamChannel);
  // The call is a link that carries the team's id, the player's id and the levels 5 and 18. The
  // target's name is taken without its levels.
  const std::string line = "<href=3.40.7000000001.5.18.0><color=#399ef4><color=#56ff66>" +
                           Model().GetMyTeam()->GetTargetName(false) +
                           "</color>招募队员：<color=#FFFFFF>一二三四五六七八九十</color></color></href>";
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_GM_MSG, 1017, std::int64_t{0}, line, 0, 0));
  Run(1);
  EXPECT_FALSE(window);

  // The history is kept outside the window and shared by both kinds of call: what was written for
  // the team is offered for the group as well.
  Notify(Said::OPEN_TEAMCALLPANEL, TeamCallPlat::Corps);
  window = View<TeamCallPanel>();
  Press(window->m_BtnHis);
  Press(RowAt<CallHistoryItem>(0));
  EXPECT_EQ(window->m_InputSpeak->GetText(), "一二三四五六七八九十");
  Tips();
  Press(window->m_BtnTeamChannel);
  EXPECT_EQ(Tips(), TextOf(21801290));
}

TEST_F(TeamWindows, ASpecialBuffOnThePlayerWarnsWhileItLasts) {
  constexpr int kBursting = 4230001;
  GiveTeam({.members = {me, yi}});
  Receive(ProtocolOut::CMD_ORGANIZE_BUFF, kYi, Byte{1}, Varint{kBursting});
  // The buff of another member raises no alert, only one on the player himself does.
  EXPECT_FALSE(View<TeamBuffAlert>());
  Receive(ProtocolOut::CMD_ORGANIZE_BUFF, kMe, Byte{1}, Varint{kBursting});
  EXPECT_TRUE(View<TeamBuffAlert>());
  // He also warns the others by himself, with a message in the team's chat.
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_GM_MSG, 1012, std::int64_t{0}, "我中了爆裂，快散开", 0, 0));
  // Byte 1 marks the start of the buff and Byte 2 its end.
  Receive(ProtocolOut::CMD_ORGANIZE_BUFF, kMe, Byte{2}, Varint{kBursting});
  EXPECT_FALSE(View<TeamBuffAlert>());
  Receive(ProtocolOut::CMD_ORGANIZE_BUFF, kMe, Byte{1}, Varint{kBursting});
  Receive(ProtocolOut::CMD_ORGANIZE_LEAVE);
  EXPECT_FALSE(View<TeamBuffAlert>()) << "nobody would tell of its end";
}

TEST_F(TeamWindows, TheMainScreenShowsTheOtherMembers) {
  const auto panel = SceneNode::Copy(engine::Assets::Load<SceneNode>(TeamContentMiniPanel::kTemplate), {})
                         ->Get<TeamContentMiniPanel>();
  // The third member is in another scene and has a quarter of his health, which is what the faded
  // item and its bar show below.
  const TestTeam team{.isAuto = 1, .members = {me, yi, {.id = kBing, .name = "丙", .scene = 201001, .hp = 25}}};
  GiveTeam(team);
  GiveTeam(team);  // only updates tell the scenes
  Heard matching(Said::UI_YULACTIVITY_PANEL_BATTLE_MATCHING_UI);
  panel->SetMembers(Model().GetMyTeam());
  EXPECT_EQ(matching.Take<int>(), std::vector{4});
  const auto& items = panel->m_TeamMiniItems;
  // The player himself is left out, so item 0 is yi and item 1 is bing. With two others in the
  // team, the third item stays hidden.
  EXPECT_EQ(items.at(0)->m_CanvasGroup->alpha, 1);
  EXPECT_EQ(items.at(1)->m_CanvasGroup->alpha, 0.5f);
  EXPECT_EQ(items.at(1)->m_TxtNameLv->GetText(), "1 丙");
  EXPECT_EQ(items.at(1)->m_ImgBar->FillAmount(), 0.25f);
  EXPECT_FALSE(Shown(items.at(2)));

  // Each line shows for more than 1.5 and less than 2.5 seconds. The second check comes 3 seconds
  // after the first line, so that line's end must not hide the second one.
  for (int line = 0; line < 2; ++line) {
    panel->SetMemberChat(kBing, "走");
    Run(1.5f);
    EXPECT_TRUE(items.at(1)->m_GoChatBG->Active());
  }
  Run(1);
  EXPECT_FALSE(items.at(1)->m_GoChatBG->Active());
  Tips();
  Receive(ProtocolOut::CMD_ORGANIZE_TRANSFER_LEADER, kYi);
  // The label follows the state in the latest update: it offers to stop for a member who follows
  // and to start for one who doesn't.
  for (const bool follows : {false, true}) {
    GiveTeam({.members = {yi, {.follows = follows}}});
    panel->SetMembers(Model().GetMyTeam());
    EXPECT_EQ(panel->m_TeamOperItem->followLabel->GetText(), follows ? "取消跟随" : "跟随队长");
  }
  // The panel was copied without a window around it, so it has to be made ready for touches before
  // an item can be pressed.
  Touchable(RefTo(&panel->Node()));
  Press(items.at(0));
  EXPECT_EQ(Tips(), TextOf(21801870));
}

TEST_F(TeamWindows, HelpIsOfferedAndItsRewardsAreCounted) {
  Notify(Said::OPEN_TEAMHELPPANEL);
  const auto window = View<TeamHelpPanel>();
  Press(window->m_ToggleSet1);
  Press(window->m_BtnStart);
  // The chosen toggle stands in the third field. The second, which holds the target in a search
  // for a team, stays 0.
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ORGANIZE_HELP_AUTO, 1, 0, 1, 0));
  Receive(ProtocolOut::CMD_ORGANIZE_HELP_AUTO, Varint{1}, Varint{0}, Varint{1}, Varint{0});
  Receive(ProtocolOut::CMD_ORGANIZE_HELP_NUM, Varint{3});
  EXPECT_TRUE(Shown(window->m_BtnStop));
  // Each help counts 1, 20 and 5 towards the three rewards, so three of them give 3, 60 and 15.
  EXPECT_EQ(window->m_TxtReward0->GetText(), "3/5");
  EXPECT_EQ(window->m_TxtReward1->GetText(), "60/100");
  EXPECT_EQ(window->m_TxtReward2->GetText(), "15/25");
  // A search for a team uses the same command as help. The target in its second field tells the
  // two apart, so the window offers to start again.
  TeamProxy::Instance()->RequestRoleAutoMatchTeam(1, 1);
  Receive(ProtocolOut::CMD_ORGANIZE_HELP_AUTO, Varint{1}, Varint{1}, Varint{0}, Varint{0});
  EXPECT_TRUE(Shown(window->m_BtnStart)) << "a search for a team isn't help";
}

TEST_F(TeamWindows, AssistsAreSummedByKind) {
  const auto assist = [](int id, int exp, int just) { return Bytes(Varint{id}, kMe, Varint{exp}, Varint{just}, kYi); };
  // Kind 1 goes to ExpList and kind 2 to JustList, while the entry of kind 9 adds to neither. The
  // two of kind 1 become one with 10 + 20 = 30 and 1 + 3 = 4.
  Receive(ProtocolOut::CMD_ASSIST_LIST, Varint{4}, assist(1, 10, 1), assist(2, 5, 6), assist(9, 0, 0),
          assist(1, 20, 3));
  const auto model = AssistProxy::Instance();
  // Stops the test here if the list has another size, since the next lines reach into it.
  ASSERT_EQ(model->ExpList.size(), 1u);
  EXPECT_EQ(std::pair(model->ExpList.at(0)->exp, model->ExpList.at(0)->justExp), std::pair(30, 4));
  EXPECT_EQ(model->JustList.at(0)->targetRoleId, kYi);

  Heard asked(Said::OPEN_ASSIST_REQUEST);
  // The numbers differ from each other so that a mix-up of fields would show: 15 is the level, 4
  // the clan and the final 2 the assistant's id.
  Receive(ProtocolOut::CMD_ASSIST_REQUEST, kBing, Varint{15}, "丙", Varint{4}, Varint{1}, Varint{2});
  const auto request = asked.Take<Ptr<AssistRequestVO>>().at(0);
  EXPECT_EQ(std::tuple(request->level, request->name, request->clan, request->assistantId), std::tuple(15, "丙", 4, 2));
}

}  // namespace G::teamtest
