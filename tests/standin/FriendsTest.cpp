/*
 * Checks friendships, bonds between teacher and student, and chat between several players. The
 * WholeRoad tests run the full client and use SecondPlayer as the other side; the Players tests
 * have only such second players, who exchange packets directly. Most steps depend on the one
 * before having reached the other side, so Await, Hear or a wait stands between them. Several
 * tests cut a line and bring the player back to see what he is told on his return.
 */
#include "config/define/ChatType.h"
#include "features/friends/FriendFunctionProxy.h"
#include "features/friends/TeacherStudentProxy.h"
#include "features/teams/TeamProxy.h"
#include "net/messages/Chat.h"
#include "net/messages/Session.h"
#include "tests/standin/SecondPlayer.h"
#include "tests/standin/WholeRoad.h"
#include "world/Ground.h"
#include "world/characters/CharacterVo.h"
#include "world/scene/SceneController.h"

namespace G::roadtest {

TEST_F(WholeRoad, GroupsLastAndAStudentIsTaughtUntilGraduation) {
  constexpr std::int64_t kStudent = 9001, kOld = 9002, kNew = 9003;
  ASSERT_TRUE(ReachLogin());
  ASSERT_TRUE(Pass(road.IntoGame()) && village.Promote());
  const auto friends = FriendFunctionProxy::Instance();
  const auto lessons = TeacherStudentProxy::Instance();
  const auto isGrouped = [&](std::int64_t id) { return friends->CheckIsFriend(id) == FriendStatus::kGrouped; };
  ASSERT_TRUE(player.Wait([&] { return isGrouped(kOld) && lessons->isMyStudent(kStudent); }));

  // kOld belongs to the group deleted here. He must lose the grouping yet remain a friend, while
  // kNew is grouped through the new one.
  friends->SendToDeleteGroup(friends->M_FriendGroupList.back()->id);
  FriendFunctionProxy::SendToAddGroup({.name = "知己", .FriendsId = {kNew}});
  EXPECT_TRUE(player.Wait([&] { return isGrouped(kNew) && !isGrouped(kOld) && friends->CheckIfFriend(kOld); }));

  ASSERT_TRUE(player.Wait([&] { return lessons->studyPoint == 3; }));
  SecondPlayer bystander(Folder() + "/packed", &engine_);
  bystander.SignIn("other");
  ASSERT_NE(Meet(bystander.Enter("燕十三")), 0);
  // The bystander is placed 2 units from the hero before the invitation goes out.
  const auto beside = SceneController::CurrentHero()->Position() + engine::Vector3{2, 0, 0};
  bystander.Send(ProtocolIn::CMD_MAP_MOVE_POS, ToHundredths(beside));
  bystander.Hear();
  lessons->inviteGivePower();
  ASSERT_TRUE(player.Wait([&] { return TestPlayer::Sees("MasterGivePowerView"); }));
  ASSERT_TRUE(player.Press("MasterGivePowerView", "Kind3"));
  // The third kind costs 2 points: studyPoint was 3 before and must be 1 now.
  EXPECT_TRUE(player.Wait([&] { return lessons->studyPoint == 1; }));

  TeamProxy::Instance()->RequestInvite(-1, kStudent);
  ASSERT_TRUE(player.Wait([&] { return TeamProxy::Instance()->IsInMyTeam(kStudent); }));
  lessons->requestGraduate();
  TestPlayer::ClearWay();
  EXPECT_TRUE(player.Wait([&] { return !lessons->isMyStudent(kStudent); }));
  // Entering anew makes the client load the group and the graduate count again, which shows that
  // both were kept.
  ASSERT_TRUE(LogOut() && Pass(road.IntoGame()));
  EXPECT_TRUE(player.Wait([&] { return isGrouped(kNew) && lessons->dicGraduateNum[TSGraduateType::Graduate_1] == 3; }));
}

TEST_F(WholeRoad, AStudentHearsWhatBecameOfHisBondWhileHisLineWasDown) {
  ASSERT_TRUE(ReachLogin());
  ASSERT_TRUE(Pass(road.IntoGame()) && village.Promote());
  auto other = std::make_unique<SecondPlayer>(Folder() + "/packed", &engine_);
  other->SignIn("other");
  const int body = other->Enter("燕十三");
  const auto seen = [&] { return SceneController::Instance()->getCharacter(body); };
  ASSERT_TRUE(player.Wait([&] { return bool(seen()); }));
  const std::int64_t student = seen()->characterVo->roleId;
  // Returns on a new connection by naming the role, with no sign-in, and reports the map ready.
  // Await then demands the notice of what happened while he was away.
  const auto comesBack = [&](int notice) {
    other = std::make_unique<SecondPlayer>(Folder() + "/packed", &engine_);
    other->Send(msg::C2SReconnection{.roleId = student});
    other->Send(ProtocolIn::CMD_MAP_READY);
    other->Await(notice);
  };
  standIn.Set("level", "20");
  standIn.Order("rise");
  ASSERT_TRUE(TeamUp(*other, student));
  const auto bonds = TeacherStudentProxy::Instance();
  bonds->requestGetTeacher();
  ASSERT_TRUE(player.HearEcho());
  other->Send(ProtocolIn::CMD_MENTOR_VOTE, std::uint8_t{1});
  ASSERT_TRUE(player.Wait([&] { return bonds->isStudentConfirm; }));
  const auto teams = TeamProxy::Instance();
  const auto isAway = [&] { return !teams->GetMyTeam()->GetMember(student)->IsOnLine; };
  other->LoseLine();
  // The teacher must see him offline before confirming. Otherwise the student would get the news
  // on his old line and the return would prove nothing.
  ASSERT_TRUE(player.Wait(isAway));
  bonds->confirmToAcceptStudent();
  ASSERT_TRUE(player.Wait([&] { return bonds->isMyStudent(student); }));
  // A condition that cannot come true, used to let 12 seconds of play go by while the client keeps
  // running. The time read further down must be at least 10.
  ASSERT_FALSE(player.Wait([] { return false; }, 12));
  comesBack(ProtocolOut::CMD_MENTOR_CREATE);
  // The teacher alone has counted the time; the student reads the same.
  other->Send(ProtocolIn::CMD_MENTORSHIP);
  // The fields are read in the order they were written. Those of no interest are read too, since
  // each read moves on to the next field.
  const auto told = other->Await(ProtocolOut::CMD_MENTORSHIP);
  constexpr int kTogether = 1;
  EXPECT_EQ(told->ReadShort(), 1);
  told->ReadLong();  // the teacher
  told->ReadByte();
  told->ReadInt();  // since
  EXPECT_GT(told->ReadShort(), 0);
  EXPECT_EQ(told->ReadByte(), kTogether);
  EXPECT_GE(told->ReadVarint32(), 10);

  // The same again for the end of a bond: he is away while the teacher dissolves it and must be
  // told on his return.
  other->LoseLine();
  ASSERT_TRUE(player.Wait(isAway));
  bonds->teacherQuitRelation(1);
  TestPlayer::ClearWay();
  ASSERT_TRUE(player.Wait([&] { return !bonds->isMyStudent(student); }));
  comesBack(ProtocolOut::CMD_MENTOR_DISPOSE_ALERT);
}

TEST_F(Players, AreFoundByNameNumberOrPartOfTheName) {
  const auto player = Join("甲");
  constexpr std::int64_t kStudent = 9001;
  // The full name, the number and a part of the name must lead to the same role; a name that
  // nobody bears gives 0.
  for (const auto& [text, found] :
       {std::pair("柳如烟", kStudent), {"9001", kStudent}, {"如烟", kStudent}, {"无名氏", 0}}) {
    player->Send(ProtocolIn::CMD_FRIEND_ROLENAME_SEARCH, std::string(text));
    EXPECT_EQ(player->Await(ProtocolOut::CMD_FRIEND_ROLENAME_SEARCH)->ReadLong(), found) << text;
  }
}

TEST_F(Players, FriendsAndTeachersHearThatARoleIsDeleted) {
  constexpr std::uint8_t kYes = 1;
  const auto teacher = Join("甲"), student = Join("乙", false);
  standIn.Set("level", "20");
  standIn.Order("rise");
  TakeIn(*teacher, Found(*teacher), *student);
  // Each applies to the other, which makes them friends, while the steps of the bond run in
  // between. Every Await holds back the next step until the other side's packet is there.
  teacher->Send(ProtocolIn::CMD_FRIEND_ADDAPPLY, student->role);
  teacher->Send(ProtocolIn::CMD_MENTOR_UI);
  student->Await(ProtocolOut::CMD_MENTOR_UI);
  student->Send(ProtocolIn::CMD_FRIEND_ADDAPPLY, teacher->role);
  student->Send(ProtocolIn::CMD_MENTOR_VOTE, kYes);
  teacher->Await(ProtocolOut::CMD_MENTOR_VOTE);
  teacher->Send(ProtocolIn::CMD_MENTOR_CREATE, student->role);
  teacher->Await(ProtocolOut::CMD_MENTOR_CREATE);
  student->Send(ProtocolIn::CMD_ROLE_LOGOFF);
  student->Send(ProtocolIn::CMD_ROLE_REMOVE, student->role);
  student->Hear();
  // Two packets are expected in all, one for the lost friend and one for the bond that ended.
  EXPECT_EQ(teacher->Heard([](const GamePacket& one) {
    return one.command && (one.id == ProtocolOut::CMD_FRIEND_DEL || one.id == ProtocolOut::CMD_MENTOR_DISPOSE_ALERT);
  }),
            2);
}

TEST_F(Players, AStudentMayStillSayNoBeforeHeIsTaken) {
  constexpr std::uint8_t kNo = 0, kYes = 1;
  constexpr std::int64_t kOwnStudent = 9001;  // of every veteran
  const auto teacher = Join("甲");
  standIn.Set("level", "25");
  const auto student = Join("乙");
  // The student joined as a veteran and so has a student of his own, whom he gives up before
  // becoming one himself.
  student->Send(ProtocolIn::CMD_MENTOR_DISPOSE, kOwnStudent);
  TakeIn(*teacher, Found(*teacher), *student);
  teacher->Send(ProtocolIn::CMD_MENTOR_UI);
  student->Await(ProtocolOut::CMD_MENTOR_UI);
  // Yes comes first and no after it. The teacher hears both, and the later answer must count, so
  // the creation that follows may not go through.
  for (const std::uint8_t answer : {kYes, kNo}) {
    student->Send(ProtocolIn::CMD_MENTOR_VOTE, answer);
    EXPECT_EQ(teacher->Await(ProtocolOut::CMD_MENTOR_VOTE)->ReadByte(), answer);
  }
  teacher->Send(ProtocolIn::CMD_MENTOR_CREATE, student->role);
  EXPECT_FALSE(teacher->Hears(ProtocolOut::CMD_MENTOR_CREATE));

  // The question is opened a second time to try the other side: now the teacher says no while the
  // student waits.
  teacher->Send(ProtocolIn::CMD_MENTOR_UI);
  student->Await(ProtocolOut::CMD_MENTOR_UI);
  teacher->Send(ProtocolIn::CMD_MENTOR_VOTE, kNo);
  EXPECT_EQ(student->Await(ProtocolOut::CMD_MENTOR_VOTE)->ReadByte(), kNo) << "who waits is told";
}

TEST_F(Players, WhoHearsWhom) {
  const auto speaker = Join("甲"), listener = Join("乙"), stranger = Join("丙");
  const int team = Found(*speaker);
  TakeIn(*speaker, team, *listener);
  TakeIn(*speaker, team, *stranger);
  listener->Send(ProtocolIn::CMD_FRIEND_ADDBLACKLIST, speaker->role);
  listener->Hear();
  const auto hear = [&](SecondPlayer& one) {
    return one.Heard([](const GamePacket& packet) {
      // Chat within the server comes as a command and chat between servers as a message. Each has
      // its own numbers, so the kind of packet decides which id to compare with.
      return packet.id == (packet.command ? int{ProtocolOut::CMD_GM_MSG_CALLBACK} : msg::S2CKuafuChatMsg::MessageType);
    });
  };
  // Clears what the stranger has heard up to now, so that each count below covers a single line of
  // chat.
  hear(*stranger);
  const auto expect = [&](const std::string& where) {
    speaker->Hear();
    // The stranger shares the team and has blocked nobody, so his 1 proves that the line was
    // delivered and gives the listener's 0 its meaning.
    EXPECT_EQ(hear(*stranger), 1) << where;
    EXPECT_EQ(hear(*listener), 0) << where;
  };
  for (const int channel :
       {ChatType::CHAT_TYPE_CHANNEL_WORLD, ChatType::CHAT_TYPE_CHANNEL_TEAM, ChatType::CHAT_TYPE_CHANNEL_CURRENT}) {
    speaker->Send(ProtocolIn::CMD_GM_MSG, channel, std::int64_t{0}, "有人吗？", 0);
    expect("channel " + std::to_string(channel));
  }
  speaker->Send(msg::C2SKuafuChatMsg{"有人吗？"});
  expect("between servers");

  const auto late = Connect();
  late->SignIn("丁");
  late->Send(ProtocolIn::CMD_CREATE_ROLE, 0, "丁", std::uint8_t{2}, std::uint8_t{1}, 0, "");
  // Four lines were spoken before he came, three in channels and one between servers. Only the one
  // to the world is repeated to a newcomer.
  EXPECT_EQ(hear(*late), 1) << "what the world has said lately";
}

TEST_F(Players, WhoIsBackReadsOnceWhatWasSaidMeanwhile) {
  const auto speaker = Join("甲");
  standIn.Set("late", "600");
  speaker->Send(ProtocolIn::CMD_GM_MSG, ChatType::CHAT_TYPE_CHANNEL_WORLD, std::int64_t{0}, "有人吗？", 0);
  speaker->LoseLine();
  Pass(2);
  // The setting is in force while the line is spoken and the speaker drops out, and is cleared
  // before anyone comes back.
  standIn.Set("late", "");
  // The first return must bring the line once and the second must bring none, so reading it uses
  // it up.
  for (const int lines : {1, 0}) {
    const auto back = ComeBack(*speaker);
    EXPECT_EQ(back->Heard([](const GamePacket& one) { return one.id == ProtocolOut::CMD_GM_MSG_CALLBACK; }), lines);
    back->LoseLine();
    Pass(1);
  }
}

TEST_F(Players, WhoeverIsTakenOffABlacklistKeepsHisFriend) {
  const auto angry = Join("甲"), friendly = Join("乙");
  angry->Send(ProtocolIn::CMD_FRIEND_ADDAPPLY, friendly->role);
  friendly->Await(ProtocolOut::CMD_FRIEND_APPLY_NOTIFY);
  friendly->Send(ProtocolIn::CMD_FRIEND_ADDAPPLY, angry->role);
  friendly->Hear();
  // Blacklisting comes first and the deletion second, both for the same role. The deletion must
  // then leave the friendship alone, so the friend hears of none.
  for (const int command : {int{ProtocolIn::CMD_FRIEND_ADDBLACKLIST}, int{ProtocolIn::CMD_FRIEND_DEL}}) {
    angry->Send(command, friendly->role);
    angry->Hear();
  }
  EXPECT_FALSE(friendly->Hears(ProtocolOut::CMD_FRIEND_DEL));
}

TEST_F(Players, WhoeverIsAskedAgainWhileHeLoadsHearsItOnce) {
  const auto asker = Join("甲"), friendly = Join("乙");
  const auto ask = [&] {
    asker->Send(ProtocolIn::CMD_FRIEND_ADDAPPLY, friendly->role);
    asker->Hear();
  };
  friendly->LoseLine();
  Pass(1);
  ask();
  const auto back = Connect();
  // Logs in step by step, because the second request has to fall between the login and
  // CMD_MAP_READY, while he is still loading.
  back->Send(ProtocolIn::CMD_LOGIN, friendly->role);
  back->Await(ProtocolOut::CMD_MAP_TELEPORT);
  ask();
  back->Send(ProtocolIn::CMD_MAP_READY);
  // Leaves time for a second notice to arrive. A count of 1 then means that the request made
  // offline and the one made during loading were told as one.
  Pass(3);
  const auto asks = [](const GamePacket& one) { return one.command && one.id == ProtocolOut::CMD_FRIEND_APPLY_NOTIFY; };
  EXPECT_EQ(back->Heard(asks), 1);
}

}  // namespace G::roadtest
