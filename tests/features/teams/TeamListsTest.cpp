/*
 * Checks which targets, teams and players the team model offers out of what the server has listed.
 * A test builds records, hands them to the client through GiveList or Receive, and compares the
 * ids that the getters return, in their order. The answers depend on state set before: the
 * player's camp and level from TeamTest, the scene he stands in and the team he belongs to. The
 * same lists therefore give other results once one of these changes.
 */
#include "features/role/RoleInfoProxy.h"
#include "features/teams/OwnNotes.h"
#include "net/wire/ProtocolOut.h"
#include "tests/features/teams/TeamTest.h"

namespace G::teamtest {

class TeamLists : public TeamTest {
 protected:
  // All members are copies of one player who is also the captain, so just the head count and the
  // camp tell such teams apart.
  static TestTeam Others(int id, int target, int camp, std::size_t size = 1) {
    return {
        .id = id, .target = target, .captain = kYi, .members = std::vector(size, TestMember{.id = kYi, .camp = camp})};
  }
  // Kind 0 brings the teams nearby and kind 1 those of the platform. Group records are laid out
  // differently from team records, hence the flag for command 5500.
  static void GiveList(int command, Byte kind, const std::vector<TestTeam>& teams) {
    std::vector<ByteArray> records;
    for (const TestTeam& team : teams) records.push_back(TeamRecord(team, {.group = command == 5500}));
    Receive(command, kind, static_cast<Count>(records.size()), records);
  }
};

TEST_F(TeamLists, TargetsAreOfferedByPlatformAndLevel) {
  const auto groups = [](int platform, bool otherLevels) {
    std::vector<int> ids;
    for (const auto& one : TeamProxy::GetTeamTargetCatalogList(platform, otherLevels)) ids.push_back(one->GetGroupID());
    return ids;
  };
  EXPECT_EQ(groups(1, false), (std::vector{0, 1, 2, 6}));
  EXPECT_EQ(groups(2, false), std::vector{7});

  const auto dungeons = TeamProxy::GetTeamTargetCatalogList(1, false).at(1);
  // A catalog entry comes without its targets. They are fetched separately, with the entry passed
  // in as their parent, and have to be set before GetChild finds one.
  EXPECT_FALSE(dungeons->GetChild(1));
  dungeons->SetChildren(TeamProxy::GetTeamTargetsByGroupID(1, dungeons, 1));
  EXPECT_EQ(dungeons->GetChild(2)->GetParent(), dungeons);
  EXPECT_FALSE(dungeons->GetChild(5)) << "for higher levels";
  EXPECT_FALSE(TeamProxy::GetTeamTargetsByGroupID(0, {}, 1));

  EXPECT_EQ(TeamProxy::GetTeamTargetVOListByGroup(0).size(), 8u);
  const auto stronghold = TeamProxy::GetTeamTargetVOListByGroup(1).at(1);
  EXPECT_EQ(stronghold->GetSmallTargetName(), (std::vector<std::string>{"普通", "困难"}));
  // Target 4 is the second of the two difficulties, so its index is 1. A target that belongs to
  // another entry gives -1.
  EXPECT_EQ(stronghold->GetTargetIndexByTargetID(4), 1);
  EXPECT_EQ(stronghold->GetTargetIndexByTargetID(3), -1);

  GiveLevel(16);
  EXPECT_EQ(groups(1, false), (std::vector{0, 1, 6}));
  EXPECT_EQ(groups(1, true), (std::vector{0, 1, 2, 6}));
}

TEST_F(TeamLists, ATeamIsNamedByTargetAndLevels) {
  const std::string levels =
      "(" + RoleInfoProxy::GetRankLevelStrByLv(5) + "-" + RoleInfoProxy::GetRankLevelStrByLv(18) + ")";
  EXPECT_EQ((TeamSVO{.TargetID = 2, .MinLv = 5, .MaxLv = 18}.GetTargetName(true)), "黑风寨\n" + levels + "普通");
  // An unknown target leaves the bare range of levels, without a name or a line break.
  EXPECT_EQ((TeamSVO{.TargetID = 99, .MinLv = 5, .MaxLv = 18}.GetTargetName(true)), levels);
}

TEST_F(TeamLists, FiltersTellOfChangesAndKeepToTheHighestLevel) {
  Heard all(Said::UPDATE_ALLTEAMSELECT_FILTER_DATA), mine(Said::UPDATE_MYTEAMSELECT_FILTER_DATA);
  EXPECT_EQ(Model().GetFilterAllTeamSelectVO()->MaxLv, RoleInfoProxy::MaxLevel());
  Model().CreateMyTeamSelectVO(2, 5, 15, true);
  Model().CreateMyTeamSelectVO(2, 5, 15, true);
  // With true as the last argument both filters are set, and repeating the same values tells
  // nobody again. With false each call tells the own filter anew, and the filter for all teams is
  // left alone.
  EXPECT_EQ(std::pair(all.Times(), mine.Times()), std::pair(1, 1));
  EXPECT_EQ(Model().GetFilterAllTeamSelectVO()->GetTargetName(), "黑风寨普通");

  Model().CreateMyTeamSelectVO(3, 5, 200, false);
  Model().CreateMyTeamSelectVO(3, 5, 200, false);
  EXPECT_EQ(std::pair(all.Times(), mine.Times()), std::pair(0, 2));
  EXPECT_EQ(Model().Team().Filter()->MaxLv, RoleInfoProxy::MaxLevel());
}

TEST_F(TeamLists, OnlyTeamsThatThePlayerCanJoinAreOffered) {
  TestTeam veterans = Others(4, 1, 1);
  veterans.minLv = 11;
  const std::vector teams{Others(1, 1, 2), Others(2, 2, 1, 4), Others(3, 1, 1, 5),
                          veterans,        Others(5, 6, 1),    Others(6, 6, 2)};
  GiveList(5000, 1, teams);
  // The player is of camp 1 and level 10. Team 3 is full with five, team 4 starts at level 11, and
  // team 6 is of the other camp, which counts for target 6 but not for team 1 with target 1. A
  // target of -5 takes in all the rest, while 99 matches none.
  for (const auto& [target, offered] : {std::pair(-5, Ids{1, 2, 5}), {1, {1}}, {6, {5}}, {99, {}}}) {
    EXPECT_EQ(IdsOf(Model().GetTeamListByTargetFilter(target)), offered) << target;
  }

  // Five members don't fill a group, so team 3 is offered here, while team 4 still asks for too
  // high a level.
  GiveList(5500, 1, teams);
  Model().Group().SetFilter(1, 1, 20);
  EXPECT_EQ(IdsOf(Model().GetGroupListByTargetFilter()), (Ids{1, 3}));
}

TEST_F(TeamLists, InACampSceneATeamSeesItsCaptainsCampOnly) {
  const TestTeam mine{.captain = kBing, .members = {me, {.id = kBing, .camp = 2}}};
  const std::vector teams{Others(1, 1, 1), Others(2, 1, 2), mine};
  StandIn({.type = 4});
  GiveList(5000, 0, teams);
  Receive(ProtocolOut::CMD_ORGANIZE_ROLE_LIST, Count{2}, PlayerRecord({.id = 8, .camp = 1}),
          PlayerRecord({.id = 9, .camp = 2}));
  // The own team among those nearby doesn't make the player a member. The list of kind 1 below
  // does, and from then on the captain's camp 2 decides, though the player is of camp 1.
  EXPECT_FALSE(Model().HasMyTeam());
  EXPECT_EQ(IdsOf(Model().GetNearTeamList()), (Ids{1, 2, 40}));
  EXPECT_EQ(IdsOf(Model().GetNearPlayers()), (Ids{8, 9}));

  GiveList(5000, 1, teams);
  EXPECT_EQ(IdsOf(Model().GetNearTeamList()), Ids{2});
  EXPECT_EQ(IdsOf(Model().GetAllTeamList()), (Ids{2, 40}));
  EXPECT_EQ(IdsOf(Model().GetNearPlayers()), Ids{9});
  StandIn({.type = 1});
  EXPECT_EQ(IdsOf(Model().GetNearTeamList()), (Ids{1, 2}));
}

TEST_F(TeamLists, ThoseWhoCanBeInvitedAreNoMembers) {
  // The middle entry is a zero id with nothing behind it. The reader has to go straight on to the
  // next record, or bing would be read from the wrong place.
  const auto candidates = Bytes(Count{3}, PlayerRecord(yi), std::int64_t{0}, PlayerRecord(bing));
  Heard listed(Said::UPDATE_ROLELIST_FRIEND_GUILD);
  Receive(ProtocolOut::CMD_ORGANIZE_GETROLELIST, Byte{1}, candidates);
  EXPECT_EQ(IdsOf(Model().GetListFriendsOrGuildMembers(1)), Ids{});

  GiveTeam({.members = {me, yi}});
  GiveGroup({.members = {me, bing}});
  Receive(ProtocolOut::CMD_ORGANIZE_GETROLELIST, Byte{1}, candidates);
  Receive(ProtocolOut::CMD_GROUP_GETROLELIST, Byte{2}, candidates);
  EXPECT_EQ(IdsOf(Model().GetListFriendsOrGuildMembers(1)), Ids{kBing});
  EXPECT_EQ(IdsOf(Model().GetListFriendsOrGuildGroupMembers(2)), Ids{kYi});
  // The first 1 comes from the answer that was received without a team: the windows are told even
  // though nobody is listed.
  EXPECT_EQ(listed.Take<int>(), (std::vector{1, 1, 2}));
}

}  // namespace G::teamtest
