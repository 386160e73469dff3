/*
 * Keeps the player's mentorship state on the client and turns it into requests. Level and current
 * relation decide which side of a bond is open, and canGetTeacher and canGetTwoStudent are the
 * gates that the search for a partner goes through. Settings gather one by one in dicSetting until
 * setAnnouncement sends them together and asks for recommendations. Details about persons come
 * back through updateTSInfo, which fills the shared person objects in place and notifies the
 * windows. Task histories, kept per teacher and student pair, decide about graduation.
 */
#include "features/friends/TeacherStudentProxy.h"

#include "config/StaticGroup.h"
#include "config/records/ApprenticePo.h"
#include "config/records/SystemParamPo.h"
#include "features/circle/PersonalInfoVO.h"
#include "features/friends/OwnNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "features/teams/TeamProxy.h"
#include "features/teams/TeamSVO.h"
#include "framework/Facade.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "ui/dialogs/PopTips.h"
#include "ui/helpers/Localized.h"
#include "util/IdNumberVo.h"
#include "util/Lists.h"
#include "util/Text.h"
#include "util/Worker.h"

namespace G {

Ref<TeacherStudentProxy> TeacherStudentProxy::Instance() { return Facade::Proxy<TeacherStudentProxy>(); }

void TeacherStudentProxy::Reset() {
  clearListSetting();
  resetState();
  // Has to follow resetState, which leaves students as an empty list; here it goes back to none,
  // as before the server has told anything.
  students = listRecommendTeachers = listRecommendStudents = {};
  alreadySetting = TSSettingHistory::None;
  // Zeroes the counts but keeps the keys, so the grades stay present in the map.
  for (auto& [grade, count] : dicGraduateNum) count = 0;
  studyPoint = curChooseStudentIndex = 0;
  isStudentConfirm = asksForPower = false;
}

// Levels and people.

int TeacherStudentProxy::getTSLV(TSLV tslv) {
  // Positions of the level values within the parameter. Position 0 is a real one, so a miss is
  // marked by -1 and then answered with level 0.
  static constexpr int kFields[] = {0, 1, 2, 8};
  const int field = At1(kFields, static_cast<int>(tslv), -1);
  return field < 0 ? 0 : ParamInt(kLevelsParam, field);
}

int TeacherStudentProxy::getQuitEnergy() { return ParamInt(kLevelsParam, 6); }

// Tests from the highest level downwards, and the teacher band includes both its ends. If the
// parameter gave 10 and 30 for the band and 50 for having students, 9 would be LV_None_1, 10 and
// 30 LV_Can_Have_Teacher, 31 LV_None_2 and 50 LV_Can_Have_Student.
TSLVState TeacherStudentProxy::calLvState(int lv) {
  if (lv >= getTSLV(TSLV::Lv_Can_have_Student)) return TSLVState::LV_Can_Have_Student;
  if (lv > getTSLV(TSLV::Lv_Can_have_Teacher_Max)) return TSLVState::LV_None_2;
  return lv < getTSLV(TSLV::Lv_Can_have_Teacher_Min) ? TSLVState::LV_None_1 : TSLVState::LV_Can_Have_Teacher;
}

TSLVState TeacherStudentProxy::myLVState() { return calLvState(MyRole().level); }

// Can't be true together with canGetTwoStudent, since a level has just one state. Callers rely on
// this when they test both in a row.
bool TeacherStudentProxy::canGetTeacher() const {
  return myLVState() == TSLVState::LV_Can_Have_Teacher && myRelation == TSRelation::None;
}

// Turns false once a relation exists, even with room for a second student; isTeacherOrCanbeTeacher
// covers that case.
bool TeacherStudentProxy::canGetTwoStudent() const {
  return myLVState() == TSLVState::LV_Can_Have_Student && myRelation == TSRelation::None;
}

bool TeacherStudentProxy::isMe(std::int64_t role) { return role == MyRole().roleid; }

// The player, his students and his teacher don't count as others. Without a team the answer is
// false.
bool TeacherStudentProxy::isTeamHaveOtherPeople() const {
  const auto team = TeamProxy::Instance()->GetMyTeam();
  return team && std::ranges::any_of(team->Members, [this](const auto& member) {
           return !isMe(member->RoleID) && !isMyStudent(member->RoleID) && !isMyTeacher(member->RoleID);
         });
}

bool TeacherStudentProxy::teacherInMyTeam() const {
  const auto team = TeamProxy::Instance()->GetMyTeam();
  return team && myTeacher && team->HasMemberRoleID(myTeacher->roleID);
}

Ptr<TeacherStudentInfoVO> TeacherStudentProxy::PersonIn(const People& people, std::int64_t role) {
  if (!people) return {};
  return FirstWhere(*people, [role](const auto& person) { return person->roleID == role; });
}

// A player with a teacher gets him alone. Otherwise students come first and then the
// recommendations, and a role found in several lists appears once, at its first place.
std::vector<Ptr<TeacherStudentInfoVO>> TeacherStudentProxy::AllPeople() const {
  if (myTeacher) return {myTeacher};
  std::vector<Ptr<TeacherStudentInfoVO>> all;
  const auto add = [&all](const People& people) {
    for (int i = 0; people && i < std::ssize(people); ++i) {
      const auto& person = people.at(i);
      if (std::ranges::find(all, person->roleID, &TeacherStudentInfoVO::roleID) == all.end()) all.push_back(person);
    }
  };
  add(students);
  // With both places taken there is no use in recommending more, so the recommendations are left
  // out.
  if (std::ssize(all) == kMostStudents) return all;
  add(listRecommendTeachers);
  add(listRecommendStudents);
  return all;
}

// Stores a position counted from 0, which inviteGivePower reads later. A role that isn't among the
// students leaves the earlier choice as it was.
void TeacherStudentProxy::ChooseStudent(std::int64_t role) {
  for (int i = 0; students && i < std::ssize(students); ++i) {
    if (students.at(i)->roleID == role) curChooseStudentIndex = i;
  }
}

void TeacherStudentProxy::requestTSInfo() { Request(ProtocolIn::CMD_MENTORSHIP); }

void TeacherStudentProxy::requestConfig() { Request(ProtocolIn::CMD_MENTORCONFIG); }

void TeacherStudentProxy::RequestAll() {
  requestTSInfo();
  requestConfig();
}

void TeacherStudentProxy::requestMemberInfor() const {
  if (myRelation == TSRelation::Teacher) AskAbout(students);
  if (myRelation == TSRelation::Student) checkTeacherInfo();
}

void TeacherStudentProxy::checkTeacherInfo() const {
  if (myTeacher) AskAbout({myTeacher});
}

// The friends' circle reads the answers, and hands them to `updateTSInfo`.
void TeacherStudentProxy::AskAbout(const People& people) {
  if (!people) return;
  for (const auto& person : people) Request(ProtocolIn::CMD_FRIEND_ZONE_QUREY_ONE, person->roleID);
}

// Updates the first match only, looking at the teacher, then the students, then the two
// recommended lists. The person is changed in place, so whoever shares the pointer sees the new
// values. An answer about anybody else is dropped without a notification.
void TeacherStudentProxy::updateTSInfo(const PersonalInfoVO& vo) {
  auto person = isMyTeacher(vo.roleId) ? myTeacher : nullptr;
  for (const People& people : {students, listRecommendStudents, listRecommendTeachers}) {
    if (!person) person = PersonIn(people, vo.roleId);
  }
  if (!person) return;
  person->birth = vo.birthday;
  person->clan = vo.clan;
  person->gender = vo.gender;
  person->lv = vo.level;
  person->name = vo.name;
  person->guild = vo.gang;
  person->isOnline = person->isTeacher = true;
  person->pic = "123";
  SendNotification(NotificationConstant::TS_TEACHER_STUDENT_INFO_UPDATE, person);
}

// Goes back to no relation, with an empty student list rather than none. The histories go too, as
// they belong to the bonds being dropped.
void TeacherStudentProxy::resetState() {
  students = std::vector<Ptr<TeacherStudentInfoVO>>();
  myTeacher = {};
  myRelation = TSRelation::None;
  clearHistory();
}

// Finding a partner.

void TeacherStudentProxy::iWantTeacher() const {
  if (!canGetTeacher()) return TipTeacherBand(21800528);
  SendNotification(NotificationConstant::TS_SHOW_SETTING);
}

void TeacherStudentProxy::iWantStudent() const {
  if (!canGetTwoStudent()) return Tip(21800529, getTSLV(TSLV::Lv_Can_have_Student));
  SendNotification(NotificationConstant::TS_SHOW_SETTING);
}

void TeacherStudentProxy::TipTeacherBand(int textId) {
  Tip(textId, getTSLV(TSLV::Lv_Can_have_Teacher_Min), getTSLV(TSLV::Lv_Can_have_Teacher_Max));
}

void TeacherStudentProxy::Choose(TSSettingProgress p, std::string s) {
  addDicSetting(p, std::move(s));
  SendNotification(NotificationConstant::TS_LIST_SETTING_UPDATE);
}

void TeacherStudentProxy::setMyTSGender(TSChooseGender type) {
  Choose(TSSettingProgress::P1, std::to_string(static_cast<int>(type)));
}

void TeacherStudentProxy::setWishTSGender(TSChooseGender type) {
  Choose(TSSettingProgress::P2, std::to_string(static_cast<int>(type)));
}

// Stores the localized text, not the number as the gender settings do. At most one of the two
// conditions holds, so one text is written at most; if neither does, P3 keeps its old value and
// the windows are still told.
void TeacherStudentProxy::setWishTSType(TSWishTSType type) {
  if (canGetTeacher()) addDicSetting(TSSettingProgress::P3, getWishTSTypeName(type, TSRelationType::As_Teacher));
  if (canGetTwoStudent()) addDicSetting(TSSettingProgress::P3, getWishTSTypeName(type, TSRelationType::As_Student));
  SendNotification(NotificationConstant::TS_LIST_SETTING_UPDATE);
}

void TeacherStudentProxy::setWishTSAge(TSWishTSAge type) { Choose(TSSettingProgress::P4, getWishTSAge(type)); }

// Sends no update itself; setConfirmGPS does that as a separate step. Choosing GPS also starts a
// lookup whose result goes to the server.
void TeacherStudentProxy::setWishGPS(TSWishGPS type) {
  addDicSetting(TSSettingProgress::P5, std::to_string(static_cast<int>(type)));
  if (type == TSWishGPS::GPS) saveAddress();
}

void TeacherStudentProxy::setConfirmGPS() { SendNotification(NotificationConstant::TS_LIST_SETTING_UPDATE); }

// The text must be stored before sending, because sendSetting reads it back from dicSetting. The
// side sent is the player's own: one who may have students sends As_Teacher. If neither condition
// holds, the text is stored and nothing is sent.
void TeacherStudentProxy::setAnnouncement(std::string s) {
  addDicSetting(TSSettingProgress::P6, std::move(s));
  if (canGetTwoStudent()) sendSetting(TSRelationType::As_Teacher);
  if (canGetTeacher()) sendSetting(TSRelationType::As_Student);
}

// Writes each setting as a key byte followed by its string, except P6, which travels as the last
// field of the request.
void TeacherStudentProxy::sendSetting(TSRelationType type) const {
  ByteArray entries;
  for (const auto& [key, value] : dicSetting) {
    if (key != TSSettingProgress::P6) entries.WriteByte(static_cast<std::uint8_t>(key)).WriteString(value);
  }
  // The count leaves out P6, so P6 has to be present by now: with P1 to P6 set, six entries give a
  // count of 5, matching the five pairs written.
  Request(ProtocolIn::CMD_MENTOR_EXPECT, static_cast<std::uint8_t>(type),
          static_cast<std::int16_t>(dicSetting.size() - 1), entries, dicSetting.At(TSSettingProgress::P6));
  Recommend(type);
}

// A type outside the table gives an empty string instead of looking up text 0.
std::string TeacherStudentProxy::getWishTSTypeName(TSWishTSType type, TSRelationType relation) {
  static constexpr int kTeachers[] = {21800517, 21800518, 21800519, 21800520};
  static constexpr int kStudents[] = {21800521, 21800522, 21800523, 21800524};
  const int text = At1(relation == TSRelationType::As_Teacher ? kTeachers : kStudents, static_cast<int>(type), 0);
  return text == 0 ? "" : Localized(text);
}

std::string TeacherStudentProxy::getWishTSAge(TSWishTSAge type) {
  static constexpr int kAges[] = {21800525, 21800526, 21800527};
  const int text = At1(kAges, static_cast<int>(type), 0);
  return text == 0 ? "" : Localized(text);
}

void TeacherStudentProxy::Recommend(TSRelationType side) {
  Request(ProtocolIn::CMD_MENTOR_RECOMMEND, static_cast<int>(side));
}

// Students not yet told count as none. A teacher with one student may have another, one with two
// may not.
bool TeacherStudentProxy::canHaveMore() const {
  const auto taught = students ? std::ssize(students) : 0;
  return canGetTeacher() || (isTeacherOrCanbeTeacher() && taught < kMostStudents);
}

// The conditions exclude each other, since canGetTeacher needs no relation and a level outside the
// student range, so one request goes out at most.
void TeacherStudentProxy::changeTS() const {
  if (isTeacherOrCanbeTeacher()) changeStudents();
  if (canGetTeacher()) changeTeachers();
}

// Stays silent until a setting has been recorded, since recommendations follow from a card.
void TeacherStudentProxy::requestRecommend() const {
  if (alreadySetting != TSSettingHistory::None) changeTS();
}

void TeacherStudentProxy::requestRecommendInfo() const {
  AskAbout(listRecommendTeachers);
  AskAbout(listRecommendStudents);
}

// The player's place.

void TeacherStudentProxy::requestMyAddress() {
  // A stored address stops further lookups. The callback holds this, so the proxy has to outlive
  // the routine.
  if (!myAddress) Worker::Instance()->StartRoutine(AddressTool::Request([this](const auto& rb) { setLocalPos(rb); }));
}

void TeacherStudentProxy::saveAddress() {
  // Looks the place up anew even if one is stored; the overload taking the response then finishes
  // the job.
  Worker::Instance()->StartRoutine(AddressTool::Request([this](const auto& rb) { saveAddress(rb); }));
}

// A failed lookup keeps the address from before, so the overload below may go on with the earlier
// place.
void TeacherStudentProxy::setLocalPos(const Ptr<ResponseBody>& rb) {
  if (rb && rb->content) myAddress = rb->content;
}

void TeacherStudentProxy::saveAddress(const Ptr<ResponseBody>& rb) {
  setLocalPos(rb);
  // The request reads through address_detail and point, so both must be there.
  if (!KnowsPlace()) return;
  const auto& detail = *myAddress->address_detail;
  Request(ProtocolIn::CMD_LOCATION_SET, detail.province.Text(), detail.city.Text(), detail.city_code,
          myAddress->point->x.Text(), myAddress->point->y.Text());
}

void TeacherStudentProxy::openGPSResponse() const {
  if (KnowsPlace()) SendNotification(NotificationConstant::MY_ADDRESS_UPDATE, myCity());
}

std::string TeacherStudentProxy::myCity() const {
  return KnowsPlace() ? std::string(myAddress->address_detail->city.Text()) : "";
}

// Tasks and graduation.

void TeacherStudentProxy::addHistory(std::int64_t teacher, std::int64_t student, History history) {
  // An empty history is ignored, so it can't wipe one stored earlier for the same pair.
  if (!history.empty()) dicHistory[buildHistoryKey(teacher, student)] = std::move(history);
}

// The key puts the teacher first, so the roles must be sorted out before the lookup: teacher 7 and
// student 12 give 70012, the reverse 120007. A partner who isn't the player's teacher is taken for
// his student. An unknown pair yields an empty history.
TeacherStudentProxy::History TeacherStudentProxy::HistoryWith(std::int64_t partner) const {
  const std::int64_t me = MyRole().roleid;
  return ValueOr(dicHistory, isMyTeacher(partner) ? buildHistoryKey(partner, me) : buildHistoryKey(me, partner));
}

// Searches from the back, so the latest entry of a type wins: progress 3 followed by 5 gives 5. A
// type without an entry counts as 0.
int TeacherStudentProxy::getProgressByTaskType(int taskType, const History& history) {
  const auto last = std::ranges::find(history.rbegin(), history.rend(), taskType, &TeacherStudentHistoryVO::type);
  return last == history.rend() ? 0 : last->progress;
}

int TeacherStudentProxy::calGraduatedProgress(const History& history) {
  // Needed because a missing entry reads as progress 0, which would meet a task whose needValue is
  // 0.
  if (history.empty()) return 0;
  int met = 0;
  // Each comparison adds 1 if the task is met and 0 if not.
  for (const auto& task : All<ApprenticePo>()) met += getProgressByTaskType(task->taskType, history) >= task->needValue;
  return met;
}

// Graduate_1 is the bar for graduating at all; the other grades play no part in this check.
bool TeacherStudentProxy::isGraduateConditionMeet(std::int64_t student) const {
  return calGraduatedProgress(HistoryWith(student)) >= calGraduateCondition(TSGraduateType::Graduate_1);
}

// A type that the table doesn't hold needs 8 tasks.
int TeacherStudentProxy::calGraduateCondition(TSGraduateType type) {
  static constexpr int kTasks[] = {4, 6};
  return At1(kTasks, static_cast<int>(type), 8);
}

// The parameter holds groups parted by commas, with numbers parted by bars, and the second number
// of the chosen group is the answer. From "1|3,2|5" the second group would give 5. The parameter
// must hold a group for the type, with at least two numbers in it.
int TeacherStudentProxy::getTeacherRewardNum(TSTeacherRewardType type) {
  constexpr int kRewardsParam = 201;
  if (type < TSTeacherRewardType::Type_1 || type > TSTeacherRewardType::Type_4) return 0;
  // Held in a local because the entries of groups are views into its text.
  const Str param = Param(kRewardsParam);
  std::vector<std::string_view> groups;
  text::EachPiece(param.Need(), ',', [&](std::string_view group) { groups.push_back(group); });
  return text::Ints(At1(groups, static_cast<int>(type)), '|').at(1);
}

TSTeacherQualificationType TeacherStudentProxy::getTeacherQualification(const GraduateNum& graduateNum) {
  using enum TSGraduateType;
  using Reward = TSTeacherRewardType;
  using Qualification = TSTeacherQualificationType;
  // The limit itself isn't enough: with a limit of 3, three graduates fail and four pass. A grade
  // missing from the map counts as 0.
  const auto exceeds = [&](TSGraduateType grade, Reward reward) {
    return ValueOr(graduateNum, grade) > getTeacherRewardNum(reward);
  };
  // The highest qualification is tried first, so lower ones matter only when it fails. Either of
  // the two limits is enough here, so the smaller one decides.
  if (exceeds(Graduate_3, Reward::Type_4) || exceeds(Graduate_3, Reward::Type_3)) return Qualification::Type_3;
  if (exceeds(Graduate_2, Reward::Type_2)) return Qualification::Type_2;
  return exceeds(Graduate_1, Reward::Type_1) ? Qualification::Type_1 : Qualification::None;
}

}  // namespace G
