/*
 * Carries out what teacher and student do together: forming the bond at the NPC, graduating,
 * giving power and parting. Conditions are checked on the client first, usually ending in a tip,
 * and then a request goes to the server; myRelation is read here but not changed. Forming a bond
 * runs from requestGetTeacher through the student's vote to confirmToAcceptStudent. Giving power
 * runs from an invitation through onStudyResponse to readyToGivePower, which stores the target
 * that givePower and, for a teacher, playGivePowerAnim need.
 */
#include "config/StaticGroup.h"
#include "config/define/MsgType.h"
#include "config/helpers/GameApp.h"
#include "config/records/GameSystemPo.h"
#include "engine/scene/Clock.h"
#include "features/friends/FriendNotes.h"
#include "features/friends/OwnNotes.h"
#include "features/friends/TeacherStudentProxy.h"
#include "features/items/ResourcePointProxy.h"
#include "features/items/ResourcePointType.h"
#include "features/quests/QuestNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "features/teams/TeamProxy.h"
#include "features/teams/TeamSVO.h"
#include "framework/MessagerMgr.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "ui/dialogs/InvitationProxy.h"
#include "ui/dialogs/PopTips.h"
#include "ui/helpers/Localized.h"
#include "util/DateTime.h"
#include "util/IdNumberVo.h"
#include "util/Lists.h"
#include "world/Ground.h"
#include "world/characters/CharacterVo.h"
#include "world/characters/Hero.h"
#include "world/dialogs/OpenNpcDialogVO.h"
#include "world/scene/SceneController.h"
#include "world/states/CharacterStatus.h"

namespace G {

// At the NPC.

bool TeacherStudentProxy::gotoNPC(TSRelationType state) {
  constexpr int kActivity = 5103, kNpc = 201003830;
  const TSLVState level = myLVState();
  if (level == TSLVState::LV_None_2) {
    Tip(21800531, getTSLV(TSLV::Lv_Can_have_Student));
    return false;
  }
  if (level == TSLVState::LV_None_1 && state != TSRelationType::As_Teacher) {
    Tip(21800530, getTSLV(TSLV::Lv_Can_have_Teacher_Min));
    return false;
  }
  const auto activity = Find<GameSystemPo>(kActivity);
  // Stops without a tip, so the caller learns of it only from the answer.
  if (!activity || activity->npcId < 1) return false;
  SendNotification(NotificationConstant::START_RUN2NPC_AND_DOING_ACITVITY, New<OpenNpcDialogVO>(kNpc, 0));
  return true;
}

// Gives null for any other size. Callers take the first of GetOthers as the partner, which relies
// on there being exactly one.
Ptr<TeamSVO> TeacherStudentProxy::TeamOfTwo() {
  const auto team = TeamProxy::Instance()->GetMyTeam();
  return team && team->Members.size() == 2 ? team : nullptr;
}

// The order of the checks picks the tip: no partner at all, then too many people, then a player
// who isn't captain or can't teach. The action runs at once and only if all of them pass.
void TeacherStudentProxy::teamValidate(const std::function<void()>& action) const {
  const auto team = TeamProxy::Instance()->GetMyTeam();
  if (!team || team->Members.size() < 2) return Tip(21800542);
  if (!TeamOfTwo()) return Tip(21800543);
  if (!isTeacherOrCanbeTeacher() || !team->IsCaptainOfTeam()) return Tip(21800544);
  action();
}

void TeacherStudentProxy::requestGetTeacher() {
  if (!isTeacherOrCanbeTeacher()) return Tip(21800532, getTSLV(TSLV::Lv_Can_have_Student));
  // A list not yet told passes, just like one with a free place.
  if (students && students.size() >= kMostStudents) return Tip(21800533);
  const auto team = TeamOfTwo();
  if (!team) return Tip(21800534);
  const auto other = team->GetOthers().at(0);
  if (!other->MatchTeamLevelFilter(getTSLV(TSLV::Lv_Can_have_Teacher_Min), getTSLV(TSLV::Lv_Can_have_Teacher_Max)))
    return TipTeacherBand(21800535);
  if (isMyStudent(other->RoleID)) return PopTips::ShowPopTips(other->Name + Localized(22500071));
  // Opens the window before the server has answered; OnNoAnswer takes it away again if the request
  // is refused at once.
  ShowAcceptance(false);
  // Drops an earlier question first, so the start time stored next belongs to this request.
  asksStudent_.Forget();
  asksStudent_.Begin(Clock::RealTime());
  Request(ProtocolIn::CMD_MENTOR_UI);
}

// A refusal comes at once: the student has never been asked. Later it is he who takes his time.
void TeacherStudentProxy::OnNoAnswer(float askedAt) {
  // Measured from the time stored when asking: after 2 seconds the window is closed, after 20 it
  // stays open.
  constexpr float kAtOnce = 5;
  if (Clock::RealTime() - askedAt < kAtOnce) SendNotification(NotificationConstant::TS_CLOSE_ACCEPT_STUDENT);
}

void TeacherStudentProxy::ShowAcceptance(bool accepted) {
  SendNotification(NotificationConstant::TS_SHOW_ACCEPT_STUDENT, New<IdValueVO<bool, bool>>(false, accepted));
}

// The flag keeps a student who has already agreed from voting again. The vote is a single byte, 1
// here and 0 in disagree.
void TeacherStudentProxy::confirmToBeStudent() const {
  if (isStudentConfirm) return Tip(21800545);
  Request(ProtocolIn::CMD_MENTOR_VOTE, std::uint8_t{1});
}

void TeacherStudentProxy::disagree() { Request(ProtocolIn::CMD_MENTOR_VOTE, std::uint8_t{0}); }

// Checks the team again, because it may have changed while the student was making up his mind.
void TeacherStudentProxy::confirmToAcceptStudent() const {
  if (!TeamProxy::Instance()->HasMyTeam()) return Tip(21800542);
  const auto team = TeamOfTwo();
  if (!team) return Tip(21800546);
  if (!team->IsCaptainOfTeam() || !isTeacherOrCanbeTeacher()) return TipTeacherBand(21800535);
  Request(ProtocolIn::CMD_MENTOR_CREATE, team->GetOthers().at(0)->RoleID);
}

// Takes the first team member who is a student, in the order of the team. Having no team passes
// the first check and ends at the last tip.
void TeacherStudentProxy::requestGraduate() {
  if (isTeamHaveOtherPeople()) return Tip(21800534);
  if (!students) return Tip(21800541);
  if (const auto team = TeamProxy::Instance()->GetMyTeam()) {
    for (const auto& member : team->Members) {
      if (const auto student = PersonIn(students, member->RoleID)) return Graduate(*student);
    }
  }
  Tip(21800540);
}

void TeacherStudentProxy::Graduate(const TeacherStudentInfoVO& student) const {
  constexpr std::int64_t kEarly = 3 * DateTime::kDay;
  const int level = getTSLV(TSLV::LV_Can_Graduate);
  if (student.lv < level) return PopTips::ShowPopTips(student.name + Localized(21800536, level));
  if (!isGraduateConditionMeet(student.roleID)) return PopTips::ShowPopTips(student.name + Localized(21800537));
  // Copies the id instead of holding the student, because the confirmation may be answered long
  // after this call has returned.
  const auto send = [id = student.roleID] { Request(ProtocolIn::CMD_MENTOR_FINISH, id); };
  // createSec is in seconds and the server time in milliseconds. It is widened before multiplying,
  // as 1,700,000,000 times 1000 doesn't fit in 32 bits. After exactly three days the request goes
  // out directly; after two the player has to confirm.
  if (GameApp::getServerTime() - std::int64_t{student.createSec} * 1000 >= kEarly) return send();
  Confirm(Localized(21800538), Localized(21800539), send);
}

// Giving power.

bool TeacherStudentProxy::RequireStudyPoint() const {
  // Gives the tip itself, so callers need only return when the answer is false.
  if (studyPoint < 1) Tip(21800547);
  return studyPoint >= 1;
}

void TeacherStudentProxy::inviteGivePower() const {
  if (!RequireStudyPoint() || !students) return;
  // The stored index starts at 0 while At1 counts from 1, so index 0 asks for entry 1. An index
  // past the end yields null, and nobody is invited.
  if (const auto student = At1(*students, curChooseStudentIndex + 1, nullptr)) Invite(21800548, *student);
}

void TeacherStudentProxy::requestGivePower() {
  if (!RequireStudyPoint() || !myTeacher) return;
  // Raised before the request goes out, so that it is already set when an answer arrives.
  asksForPower = true;
  Invite(21800550, *myTeacher);
}

void TeacherStudentProxy::Invite(int textId, const TeacherStudentInfoVO& person) {
  PopTips::ShowPopTips(Localized(textId) + person.name + Localized(21800549));
  Request(ProtocolIn::CMD_MENTOR_STUDY, person.roleID);
}

void TeacherStudentProxy::onStudyResponse(std::int64_t sender) {
  const auto scene = SceneController::Instance();
  const auto followed = scene ? scene->getCharacter(scene->folllowUid) : nullptr;
  // A player following somebody else refuses without being asked. With no scene or no followed
  // character, the invitation goes on.
  if (followed && followed->characterVo && followed->characterVo->roleId != sender) return AnswerStudy(false, sender);
  // Only a teacher standing within reach of the sender skips the question and goes straight to
  // giving power; a student is asked even when close by.
  const bool meets = myRelation == TSRelation::Teacher && canGivePower(sender, MyRole().roleid);
  meets ? readyToGivePower(sender) : AskToStudy(sender);
}

void TeacherStudentProxy::AskToStudy(std::int64_t sender) {
  // May find nobody, for instance if the bond has ended meanwhile; the box then leaves the name
  // out.
  const auto inviter = isMyTeacher(sender) ? myTeacher : PersonIn(students, sender);
  const std::string prompt = Localized(myRelation == TSRelation::Teacher ? 21800551 : 21800552);
  const BoxSpec box{.title = Localized(21800549),
                    .msg = prompt + (inviter ? inviter->name : "") + Localized(21800553),
                    .okAction = [this, sender] { AcceptStudy(sender); },
                    .stypeType = MessageBoxStyleType::OK_CANCLE,
                    .cancleAction = [sender] { AnswerStudy(false, sender); }};
  InvitationProxy::Instance()->Ask(InvitationKind::Study, box);
}

// A student answers by walking over, and invites the teacher on arrival.
void TeacherStudentProxy::AcceptStudy(std::int64_t sender) const {
  if (myRelation == TSRelation::Teacher) return AnswerStudy(true, sender);
  gotoTeacher();
  // gotoTeacher shows the reason but returns nothing, so the check is repeated here to let the
  // sender know that the student isn't coming.
  if (HeldBack() != 0) AnswerStudy(false, sender);
}

void TeacherStudentProxy::AnswerStudy(bool accept, std::int64_t sender) {
  Request(ProtocolIn::CMD_MENTOR_STUDY_RESPONSE, std::uint8_t{accept}, sender);
}

int TeacherStudentProxy::HeldBack() const {
  const auto team = TeamProxy::Instance()->GetMyTeam();
  // Being in no team is no obstacle; being in one without the teacher is.
  if (team && !teacherInMyTeam()) return 21800554;
  // He would run to and fro between the two.
  const auto captain = TeamProxy::FollowsCaptain() ? team->GetCaptainMember() : nullptr;
  // Following a captain matters only if he is neither the player nor the teacher.
  return captain && !captain->IsSelf && !isMyTeacher(captain->RoleID) ? 21800628 : 0;
}

void TeacherStudentProxy::gotoTeacher() const {
  if (const int reason = HeldBack(); reason != 0) return Tip(reason);
  if (myTeacher)
    MessagerMgr::getInstance().sendMessage({}, MsgType::FOLLOW_TO_PLAYER, std::vector<Any>{myTeacher->roleID});
}

Ref<Character> TeacherStudentProxy::CharacterOf(std::int64_t role) {
  const auto scene = SceneController::Instance();
  return scene ? scene->getCharacterByRoleId(role) : nullptr;
}

// Both characters have to be in the current scene, otherwise the answer is false. A distance of
// exactly 2.5 is already too far.
bool TeacherStudentProxy::canGivePower(std::int64_t role1, std::int64_t role2) {
  constexpr float kReach = 2.5f;
  const auto a = CharacterOf(role1), b = CharacterOf(role2);
  return a && b && GroundDistance(a->Position(), b->Position()) < kReach;  // a rider sits high
}

// The points and the time together may be those of an earlier day.
void TeacherStudentProxy::readyToGivePower(std::int64_t target) {
  // Set before the window is announced, since givePower reads the target from here for both the
  // time check and the request.
  givePowerTarget = target;
  RequestAll();
  SendNotification(NotificationConstant::TS_SHOW_GIVE_POWER);
}

// Only Type2 asks for time together: 1800 seconds, half an hour, so 1799 is refused. A pair
// without a history counts as 0 seconds.
bool TeacherStudentProxy::givePower(TSPowerType type) const {
  constexpr int kProgressForType2 = 1800;
  if (!RequireStudyPoint()) return false;
  const int together = getProgressByTaskType(kTeamTimeTask, HistoryWith(givePowerTarget));
  if (type == TSPowerType::Type2 && together < kProgressForType2) {
    Tip(21800555);
    return false;
  }
  Request(ProtocolIn::CMD_MENTOR_TEACH, static_cast<std::uint8_t>(type), givePowerTarget);
  return true;
}

void TeacherStudentProxy::playGivePowerAnim() const {
  const bool teaches = myRelation == TSRelation::Teacher;
  if (!teaches && !myTeacher) return;
  // The teacher's partner is the stored target, the student's is his one teacher.
  const auto other = CharacterOf(teaches ? givePowerTarget : myTeacher->roleID);
  const auto hero = SceneController::CurrentHero();
  // Guards the uses below: a character may be absent from the scene or have no _fsm.
  const auto acts = [](const Ref<Character>& one) { return one && one->_fsm; };
  if (hero) hero->RequestDisMountMyHorse();  // in the saddle there is no such gesture
  // Turning needs both, but the gesture below is played by whichever of them is there, so a
  // missing partner doesn't stop the hero.
  if (acts(hero) && acts(other)) faceToFace(*hero, *other);
  for (const auto& one : {other, Ref<Character>(hero)}) {
    if (acts(one)) one->ChangeStatus(CharacterStatusType::PLAY_ANIMATION, true, CharacterAnimationSubType::PassOn);
  }
}

void TeacherStudentProxy::faceToFace(Character& a, Character& b) {
  a.TurnTo(b.Position(), 0);
  b.TurnTo(a.Position(), 0);
}

// Leaving.

void TeacherStudentProxy::studentQuitRelation() const {
  if (myTeacher) AskToQuit(*myTeacher);
}

void TeacherStudentProxy::teacherQuitRelation(int index) const {
  // The index starts at 0, hence the added 1; a missing list or an index past the end asks
  // nothing.
  if (const auto student = students ? At1(*students, index + 1, nullptr) : nullptr) AskToQuit(*student);
}

void TeacherStudentProxy::AskToQuit(const TeacherStudentInfoVO& person) {
  // Read once and captured, so the price named in the question is the one checked on confirming.
  const int cost = getQuitEnergy();
  const auto question =
      Localized(21800557) + person.name + Localized(21800558) + std::to_string(cost) + Localized(21800559);
  Confirm(Localized(21800556), question, [cost, id = person.roleID] {
    // Checked on confirming rather than before asking, because the energy may change while the box
    // is open.
    if (ResourcePointProxy::Instance()->getPoint(ResourcePointType::ENERGY) < cost) return Tip(21800560);
    Request(ProtocolIn::CMD_MENTOR_DISPOSE, id);
    Instance()->RequestAll();  // nothing else tells that it is over
    SendNotification(NotificationConstant::SOCIAL_CONNECTIONS_CLOSE);
  });
}

}  // namespace G
