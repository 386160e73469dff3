#include "features/friends/FriendFunctionProxy.h"
#include "features/friends/TeacherStudentProxy.h"
#include "features/teams/TeamProxy.h"
#include "tests/standin/WholeRoad.h"

namespace G::roadtest {

TEST_F(WholeRoad, GroupsLastAndAStudentIsTaughtUntilGraduation) {
  constexpr std::int64_t kStudent = 9001, kOld = 9002, kNew = 9003;
  ASSERT_TRUE(ReachLogin());
  ASSERT_TRUE(Pass(road.IntoGame()) && village.Promote());
  const auto friends = FriendFunctionProxy::Instance();
  const auto lessons = TeacherStudentProxy::Instance();
  const auto isGrouped = [&](std::int64_t id) { return friends->CheckIsFriend(id) == FriendStatus::kGrouped; };
  ASSERT_TRUE(player.Await([&] { return isGrouped(kOld) && lessons->isMyStudent(kStudent); }));

  friends->SendToDeleteGroup(friends->M_FriendGroupList.back()->id);
  FriendFunctionProxy::SendToAddGroup({.name = "知己", .FriendsId = {kNew}});
  EXPECT_TRUE(player.Await([&] { return isGrouped(kNew) && !isGrouped(kOld) && friends->CheckIfFriend(kOld); }));

  ASSERT_TRUE(player.Await([&] { return lessons->studyPoint == 3; }));
  lessons->inviteGivePower();
  ASSERT_TRUE(player.Await([&] { return TestPlayer::Sees("MasterGivePowerView"); }));
  ASSERT_TRUE(player.Press("MasterGivePowerView", "Kind3"));
  EXPECT_TRUE(player.Await([&] { return lessons->studyPoint == 2; }));

  TeamProxy::Instance()->RequestInvite(-1, kStudent);
  ASSERT_TRUE(player.Await([&] { return TeamProxy::Instance()->IsInMyTeam(kStudent); }));
  lessons->requestGraduate();
  TestPlayer::ClearWay();
  EXPECT_TRUE(player.Await([&] { return !lessons->isMyStudent(kStudent); }));
  ASSERT_TRUE(LogOut() && Pass(road.IntoGame()));
  EXPECT_TRUE(
      player.Await([&] { return isGrouped(kNew) && lessons->dicGraduateNum[TSGraduateType::Graduate_1] == 3; }));
}

}  // namespace G::roadtest
