/*
 * Plays a mentorship from both sides, with role 8 as the partner: finding one another, taking a
 * student, lessons, graduation and parting. Mentoring drives the model directly, while MentorPage
 * goes through the views. The server's part is fed in by hand: a relation of 1 makes role 8 the
 * student, 0 makes him the teacher, and the config reply brings the study points. Requests made at
 * the NPC pass a check of the team first. Sent commands and tips are used up when read, so a step
 * often empties the tips before the one it wants to check.
 */
#include "config/define/AnimationType.h"
#include "engine/motion/Animator.h"
#include "features/friends/FocusParameter.h"
#include "features/friends/FriendNotes.h"
#include "features/friends/TeacherStudentProxy.h"
#include "features/friends/contacts/FriendLists.h"
#include "features/friends/mentors/MentorAcceptMediator.h"
#include "features/friends/mentors/MentorGivePowerMediator.h"
#include "features/friends/mentors/MentorMediator.h"
#include "features/friends/mentors/MentorSettingMediator.h"
#include "features/quests/QuestNotes.h"
#include "features/teams/TeamProxy.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/EnterScene.h"
#include "tests/GiveItem.h"
#include "tests/GiveTeam.h"
#include "tests/features/friends/FriendTest.h"
#include "util/Span.h"
#include "world/characters/Hero.h"
#include "world/dialogs/OpenNpcDialogVO.h"
#include "world/scene/SceneController.h"
#include "world/states/CharacterStatus.h"

namespace G::friendtest {

class Mentoring : public FriendTest {
 protected:
  // Level 50 is where the highest band starts, so the own role can teach unless a test says
  // otherwise.
  Mentoring() { GiveRole({.level = 50}); }
  static TeacherStudentProxy& Model() { return *TeacherStudentProxy::Instance(); }
  // With role 8, whose first tasks are met.
  static void GiveRelation(Byte relation, int tasks = 0, int hoursAgo = 100, int level = 45) {
    // What tasks 1 to 4 need. The counters below are set to exactly these values, which is enough
    // to meet them; asking for more than four tasks would make at() throw.
    constexpr std::array kNeeded{1800, 5, 3, 10};
    std::vector<ByteArray> counters;
    for (Byte task = 1; task <= tasks; ++task) counters.push_back(Bytes(task, Varint{kNeeded.at(task - 1)}));
    // The start is sent in seconds, so the milliseconds of kNow are divided first. The default of
    // 100 hours lies beyond the 72 after which graduation no longer asks.
    Receive(ProtocolOut::CMD_MENTORSHIP, Short{1}, Id{8}, relation,
            static_cast<int>(kNow / 1000) - hoursAgo * span::kHour, static_cast<Short>(tasks), counters, "勤学");
    // The relation carries neither name nor level. The client asks for them, and they count once
    // the second reply is in.
    EXPECT_TRUE(WasSent(ProtocolIn::CMD_FRIEND_ZONE_QUREY_ONE, Id{8}));
    Receive(ProtocolOut::CMD_FRIEND_ZONE_QUREY_ONE, Id{8}, Varint{level}, std::vector(3, Varint{}),
            std::vector<std::string>(12), std::vector(4, Varint{}), "乙");
  }
  // The points are the last field of the whole config, so the card and the other values go along
  // unchanged.
  static void GivePoints(int points) {
    Receive(ProtocolOut::CMD_MENTORCONFIG, Short{0}, "", Short{1}, Byte{1}, "2", "收徒", Varint{9}, Varint{6},
            Varint{1}, Varint{2}, Varint{points});
  }
  // This is the level the team reports. GiveRelation sets another one, and the two can differ.
  static void TeamUp(int level) { GiveTeam({.members = {{}, {.id = 8, .name = "乙", .level = level}}}); }
  // The request is handed over as a callback that runs if the team passes the check; otherwise a
  // tip is all that comes.
  static void AtNpc(void (TeacherStudentProxy::*request)()) {
    Model().teamValidate([request] { (Model().*request)(); });
    Settle();
  }
};

TEST_F(Mentoring, LevelsFallIntoBands) {
  // The pairs sit on both sides of each border: 19 and 20, 40 and 41, 49 and 50.
  for (const auto& [level, state] : {std::pair{19, 1}, {20, 2}, {40, 2}, {41, 3}, {49, 3}, {50, 4}}) {
    EXPECT_EQ(static_cast<int>(TeacherStudentProxy::calLvState(level)), state) << level;
  }
}

TEST_F(Mentoring, TheCardGoesOutInItsOrderAndPartnersAreRecommended) {
  Model().setWishTSAge(TSWishTSAge::Type2);
  Model().setMyTSGender(TSChooseGender::Female);
  Model().setAnnouncement("收徒");
  Settle();
  // The Short counts the pairs of number and text, one for each of the two wishes. They aren't
  // sorted by number, as 4 goes before 1, and the announcement comes last without a number.
  EXPECT_TRUE(
      WasSent(ProtocolIn::CMD_MENTOR_EXPECT, Byte{1}, Short{2}, Byte{4}, TextOf(21800526), Byte{1}, "2", "收徒"));
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_MENTOR_RECOMMEND, 1));
  // The 2 before the distance reads as offline.
  Receive(ProtocolOut::CMD_MENTOR_RECOMMEND, Byte{1}, Short{1}, Id{8}, "求师", "乙", Varint{25}, Varint{3}, Byte{2},
          Varint{700});
  const auto found = Model().listRecommendStudents.at(0);
  EXPECT_EQ(std::tie(found->name, found->lv, found->clan, found->isOnline, found->distance),
            std::tuple("乙", 25, 3, false, 700.f));
  GivePoints(300);
  EXPECT_EQ(Model().alreadySetting, TSSettingHistory::Teacher_Only);
  EXPECT_EQ(Model().studyPoint, 300);
  EXPECT_EQ(TeacherStudentProxy::getTeacherQualification(Model().dicGraduateNum), TSTeacherQualificationType::Type_1);
}

TEST_F(Mentoring, AStudentIsTakenInATeamOfTwo) {
  AtNpc(&TeacherStudentProxy::requestGetTeacher);
  EXPECT_EQ(Tips(), TextOf(21800542));
  // One level above what a student may have; 40 is still accepted further down.
  TeamUp(41);
  Tips();
  AtNpc(&TeacherStudentProxy::requestGetTeacher);
  EXPECT_EQ(Tips(), Localized(21800535, 20, 40));
  TeamUp(40);
  AtNpc(&TeacherStudentProxy::requestGetTeacher);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_MENTOR_UI));
  AnyAsked::NoAnswer();
  EXPECT_FALSE(View<MentorAcceptView>()) << "nobody has been asked";
  AtNpc(&TeacherStudentProxy::requestGetTeacher);
  // No vote arrives in these eleven seconds, and the view has to outlast them.
  Run(11);
  EXPECT_TRUE(View<MentorAcceptView>()) << "the student takes his time";
  Receive(ProtocolOut::CMD_MENTOR_VOTE, Byte{1});
  EXPECT_TRUE(Model().isStudentConfirm);
  // The teacher confirms after the student's vote, and that confirmation is what requests the
  // relation.
  Model().confirmToAcceptStudent();
  Receive(ProtocolOut::CMD_MENTOR_CREATE, Byte{1});
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_MENTOR_CREATE, Id{8}));
  EXPECT_EQ(Tips(), TextOf(21800246) + TextOf(21800245));
  // With a student already there, the same request is refused and names him.
  GiveRelation(1);
  AtNpc(&TeacherStudentProxy::requestGetTeacher);
  EXPECT_EQ(Tips(), "乙" + TextOf(22500071));
}

TEST_F(Mentoring, GraduationNeedsLevelAndTasksAndAsksWhenItIsEarly) {
  TeamUp(45);
  Tips();
  const auto graduate = [](int tasks, int hours, int level) {
    // Replaces the whole relation, so the cases don't build on one another.
    GiveRelation(1, tasks, hours, level);
    AtNpc(&TeacherStudentProxy::requestGraduate);
  };
  // Refused although the team says 45: the level that counts is the one that came with the
  // relation.
  graduate(4, 72, 44);
  EXPECT_EQ(Tips(), "乙" + Localized(21800536, 45));
  graduate(3, 72, 45);
  EXPECT_EQ(Tips(), "乙" + TextOf(21800537));
  // An hour short of 72, graduation is still possible but asks first. At exactly 72 it goes out at
  // once.
  graduate(4, 71, 45);
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_MENTOR_FINISH));
  Agree();
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_MENTOR_FINISH, Id{8}));
  graduate(4, 72, 45);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_MENTOR_FINISH, Id{8}));
}

TEST_F(Mentoring, PowerIsGivenFaceToFace) {
  const auto hero = EnterScene();
  GiveRelation(1);
  GivePoints(2);
  Receive(ProtocolOut::CMD_MENTOR_STUDY, Id{8});
  Agree();
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_MENTOR_STUDY_RESPONSE, Byte{1}, Id{8}));
  const auto student = Appear({.id = 7, .kind = RoleType::PLAYER, .at = {52, 0, 50}, .roleId = 8});
  // The lesson must still work with the hero 1.6 above the student.
  hero->Node().Transform().SetPosition(hero->Position() + Vector3{0, 1.6f, 0});  // in the saddle
  Receive(ProtocolOut::CMD_MENTOR_STUDY, Id{8});
  // This kind is refused and the next one accepted without a new request from the student, so a
  // refusal leaves the lesson ready.
  Model().givePower(TSPowerType::Type2);
  EXPECT_EQ(Tips(), TextOf(21800555));
  Model().givePower(TSPowerType::Type3);
  Receive(ProtocolOut::CMD_MENTOR_TEACH, Varint{1});
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_MENTOR_TEACH, Byte{3}, Id{8}));
  EXPECT_EQ(hero->currentStatus(), CharacterStatusType::PLAY_ANIMATION);
  EXPECT_EQ(student->currentStatus(), CharacterStatusType::PLAY_ANIMATION);
}

TEST_F(Mentoring, ATeacherGetsOffHisHorseForALesson) {
  const auto ride = [](int mount) {
    Receive(ProtocolOut::CMD_MAP_MOUNT, Varint{TestScene::kHeroUid}, Varint{mount}, Varint{0});
  };
  const auto hero = EnterScene();
  GiveRelation(1);
  Appear({.id = 7, .kind = RoleType::PLAYER, .at = {52, 0, 50}, .roleId = 8});
  Model().readyToGivePower(8);
  ride(70008);
  // The horse doesn't appear at once, and the lesson has to start with the hero mounted.
  ASSERT_TRUE(Until([&] { return bool(hero->horse); }));
  Receive(ProtocolOut::CMD_MENTOR_TEACH, Varint{1});
  // The reply to the lesson first makes the client ask to dismount. The animation is checked after
  // the server has confirmed that with mount 0.
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_MAP_MOUNT, 0));
  ride(0);
  Run(0.5f);
  EXPECT_EQ(hero->animator->Int(AnimationType::PARAMETERS_MOVESUBTYPE), CharacterAnimationSubType::PassOn);
  EXPECT_GT(hero->Node().Transform().Forward().x, 0.99f) << "toward the student";
}

TEST_F(Mentoring, WhoFollowsTheTeacherIsAskedByNobodyElse) {
  EnterScene();
  GiveRelation(0);
  Appear({.id = 7, .kind = RoleType::PLAYER, .at = {52, 0, 50}, .roleId = 8});
  // Following goes by the id in the scene: 7 is the character of role 8, the teacher.
  SceneController::Instance()->folllowUid = 7;
  // Role 9 is turned down without a question. The teacher's own request below gets no such answer
  // but a message box.
  Receive(ProtocolOut::CMD_MENTOR_STUDY, Id{9});
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_MENTOR_STUDY_RESPONSE, Byte{0}, Id{9}));
  Receive(ProtocolOut::CMD_MENTOR_STUDY, Id{8});
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_MENTOR_STUDY_RESPONSE));
  Run(0.5f);
  EXPECT_TRUE(View<MessageBoxView>());
}

TEST_F(Mentoring, TheNextRoleHasItsOwnRelation) {
  GiveRelation(1);
  // The model is one shared instance, so without this the next role would inherit the student.
  Model().Reset();
  EXPECT_EQ(Model().myRelation, TSRelation::None);
  EXPECT_FALSE(Model().isMyStudent(8));
}

TEST_F(Mentoring, AStudentInAnotherTeamOrBehindACaptainRefusesAndLeavesForEnergy) {
  EnterScene();
  GiveRelation(0);
  // The teacher isn't in this team at all. In the next one he is, but the own role follows captain
  // 9 and so can't follow him.
  const TestTeam another{.captain = 9, .members = {{}, {.id = 9}}};
  const TestTeam behind{.captain = 9, .members = {{.follows = true}, {.id = 8}, {.id = 9}}};
  for (const auto& [team, reason] : {std::pair{another, 21800554}, {behind, 21800628}}) {
    GiveTeam(team);
    Tips();
    Receive(ProtocolOut::CMD_MENTOR_STUDY, Id{8});
    // Agreeing isn't enough: the team is checked afterwards, and the teacher still receives a 0.
    Agree();
    EXPECT_EQ(Tips(), TextOf(reason));
    EXPECT_TRUE(WasSent(ProtocolIn::CMD_MENTOR_STUDY_RESPONSE, Byte{0}, Id{8}));
    EXPECT_EQ(SceneController::Instance()->followRoleId, 0);
  }
  // Leaving takes 30 energy, so at 29 even a confirmed wish sends nothing.
  for (const int energy : {29, 30}) {
    GivePoint(100011, energy);
    Model().studentQuitRelation();
    Agree();
    EXPECT_EQ(bool(SentCommand(ProtocolIn::CMD_MENTOR_DISPOSE)), energy == 30);
  }
}

// The page belongs to a feature that has to be open first. Open returns it before any reply has
// come, so a test feeds relation and config itself.
class MentorPage : public Mentoring {
 protected:
  MentorPage() { OpenFeature(5279); }
  static Ref<MentorView> Open() {
    Notify(N::SOCIAL_CONNECTIONS_OPEN, New<FocusParameter>(FocusParameter{.m_view = 3}));
    EXPECT_TRUE(WasSent(ProtocolIn::CMD_MENTORSHIP));
    EXPECT_TRUE(WasSent(ProtocolIn::CMD_MENTORCONFIG));
    return View<MentorView>();
  }
  // One entry of the recommendation reply; the caller puts the count in front.
  static ByteArray Found(Id id, const char* name) {
    return Bytes(id, "求师", name, Varint{25}, Varint{3}, Byte{1}, Varint{700});
  }
};

TEST_F(MentorPage, ATeacherSeesTheStudentsTasksPassesPowerOnAndLeaves) {
  const auto page = Open();
  GiveRelation(1, 2);
  GivePoints(2);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_MENTOR_RECOMMEND, 1));
  // Role 8 is already the student and is recommended again. Two cells mean that he is shown once,
  // next to 9.
  Receive(ProtocolOut::CMD_MENTOR_RECOMMEND, Byte{1}, Short{2}, Found(8, "乙"), Found(9, "丙"));
  ASSERT_EQ(page->people->cells.size(), 2) << "a student isn't recommended as well";
  EXPECT_EQ(page->name->GetText(), "乙");
  // The first counter is in seconds: 1800 of 1800 reads as 30:00 on both sides.
  EXPECT_EQ(page->taskHolder->Child(0)->Get<MentorTaskRow>()->progress->GetText(), "30:00/30:00");
  Receive(ProtocolOut::CMD_MENTORSHIP, Short{1}, Id{8}, Byte{1}, 0, Short{0}, "勤学");
  GivePoints(2);
  EXPECT_EQ(page->name->GetText(), "乙") << "while what was asked about the student is on its way";
  Press(page->btnPower);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_MENTOR_STUDY, Id{8}));
  // The least energy with which leaving is possible.
  GivePoint(100011, 30);
  Press(page->btnQuit);
  Agree();
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_MENTOR_DISPOSE, Id{8}));
  EXPECT_FALSE(View<MentorView>());
}

TEST_F(MentorPage, WhoSeeksAStudentWritesACard) {
  const auto page = Open();
  // A count of 0 means no relation, so the page hides the partnership and offers the card.
  Receive(ProtocolOut::CMD_MENTORSHIP, Short{0});
  GivePoints(0);
  Receive(ProtocolOut::CMD_MENTOR_RECOMMEND, Byte{1}, Short{1}, Found(9, "丙"));
  EXPECT_FALSE(page->partnership->Active());
  Press(page->btnCard);
  Run(0.5f);
  const auto card = View<MentorSettingView>();
  Press(card->entries.at(2).choices.at(3));
  // Refused with a tip while the announcement is empty. The card stays open and keeps its choices
  // for the second try.
  Press(card->btnSend);
  EXPECT_EQ(Tips(), TextOf(70002216));
  Type(card->announcement, "收徒");
  Press(card->btnSend);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_MENTOR_EXPECT, Byte{1}, Short{5}, Byte{1}, "1", Byte{2}, "1", Byte{3},
                      TextOf(21800524), Byte{4}, TextOf(21800525), Byte{5}, "2", "收徒"));
  EXPECT_FALSE(View<MentorSettingView>());

  Heard walk(N::START_RUN2NPC_AND_DOING_ACITVITY);
  Press(page->btnGo);
  EXPECT_EQ(walk.Take<Ptr<OpenNpcDialogVO>>().size(), 1);
  EXPECT_FALSE(View<MentorView>());
}

TEST_F(MentorPage, StudentAndTeacherAgreeInTurnAndPowerIsChosen) {
  // Role 8 leads and the own role joins him, so this half is played as the student.
  GiveTeam({.captain = 8, .members = {{.id = 8, .name = "乙"}, {}}});
  Receive(ProtocolOut::CMD_MENTOR_UI);
  // Presses made right after the view opens are ignored, so a test has to wait before its first
  // one counts.
  Run(0.6f);
  Press(View<MentorAcceptView>()->btnAccept);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_MENTOR_VOTE, Byte{1}));
  Receive(ProtocolOut::CMD_MENTOR_VOTE, Byte{1});
  EXPECT_FALSE(View<MentorAcceptView>()->btnAccept->Node().Active());
  Tips();
  Receive(ProtocolOut::CMD_MENTOR_CREATE, Byte{1});
  EXPECT_EQ(Tips(), TextOf(70002211) + TextOf(21800245)) << "he has found a teacher, not a student";
  EXPECT_FALSE(View<MentorAcceptView>());

  // Without this, role 8 would remain captain and the roles wouldn't change over.
  TeamProxy::Instance()->Reset();
  TeamUp(40);
  Receive(ProtocolOut::CMD_MENTOR_UI);
  // The teacher can't accept before the student has voted; the vote brings the button out.
  EXPECT_FALSE(View<MentorAcceptView>()->btnAccept->Node().Active());
  Receive(ProtocolOut::CMD_MENTOR_VOTE, Byte{1});
  Press(View<MentorAcceptView>()->btnAccept);
  EXPECT_FALSE(WasSent(ProtocolIn::CMD_MENTOR_CREATE, Id{8})) << "it was aimed at what lay there before";
  // The same press counts once the button has been there for a while.
  Run(0.6f);
  Press(View<MentorAcceptView>()->btnAccept);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_MENTOR_CREATE, Id{8}));
  Press(View<MentorAcceptView>()->btnRefuse);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_MENTOR_VOTE, Byte{0})) << "the student would go on waiting";

  GiveRelation(1);
  GivePoints(2);
  Model().readyToGivePower(8);
  Settle();
  Run(0.5f);
  Tips();
  Press(View<MentorGivePowerView>()->kinds.at(1));
  EXPECT_EQ(Tips(), TextOf(21800555));
  // The kinds are counted from 0 here and from 1 in the request, so index 2 sends 3.
  Press(View<MentorGivePowerView>()->kinds.at(2));
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_MENTOR_TEACH, Byte{3}, Id{8}));
}

}  // namespace G::friendtest
