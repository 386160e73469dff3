#pragma once

#include <map>

#include "features/friends/TeacherStudentVO.h"
#include "framework/ModelProxy.h"
#include "net/Asked.h"
#include "util/AddressTool.h"
#include "util/OrderedMap.h"

namespace G {

class Character;
struct PersonalInfoVO;
struct TeamSVO;

// The player's teacher or students, as the server reports them, and all that they do together. A condition that fails
// is told by a tip.
class TeacherStudentProxy : public ModelProxy {
 public:
  using People = List<Ptr<TeacherStudentInfoVO>>;
  using History = std::vector<TeacherStudentHistoryVO>;
  using GraduateNum = std::map<TSGraduateType, int>;

  static constexpr int kTeamTimeTask = 1;  // its progress counts seconds

  TeacherStudentProxy() : ModelProxy("TeacherStudentProxy") {}
  static Ref<TeacherStudentProxy> Instance();
  void Reset() override;

  TSRelation myRelation = TSRelation::None;
  Ptr<TeacherStudentInfoVO> myTeacher;
  People students, listRecommendTeachers, listRecommendStudents;  // none until the server has told them
  std::map<std::int64_t, History> dicHistory;
  OrderedMap<TSSettingProgress, std::string> dicSetting;
  TSSettingHistory alreadySetting = TSSettingHistory::None;
  GraduateNum dicGraduateNum{
      {TSGraduateType::Graduate_1, 0}, {TSGraduateType::Graduate_2, 0}, {TSGraduateType::Graduate_3, 0}};
  bool isStudentConfirm = false;
  bool asksForPower = false;  // the teacher's answer is still to come
  std::int64_t givePowerTarget = 0;
  int studyPoint = 0;
  int curChooseStudentIndex = 0, SettingTag = 0;  // for the windows to set
  Ptr<ResponseBody::Content> myAddress;

  // Levels and people.

  static int getTSLV(TSLV tslv);
  static TSLVState calLvState(int lv);
  static TSLVState myLVState();
  bool canGetTeacher() const;
  bool canGetTwoStudent() const;
  bool isTeacherOrCanbeTeacher() const { return canGetTwoStudent() || myRelation == TSRelation::Teacher; }
  static bool isMe(std::int64_t role);
  bool isMyTeacher(std::int64_t role) const { return myTeacher && myTeacher->roleID == role; }
  bool isMyStudent(std::int64_t role) const { return bool(PersonIn(students, role)); }
  // The player's teacher or students, then whom the server recommends to one who may have another.
  std::vector<Ptr<TeacherStudentInfoVO>> AllPeople() const;
  void ChooseStudent(std::int64_t role);  // for giving power
  bool isTeamHaveOtherPeople() const;
  bool teacherInMyTeam() const;

  static void requestTSInfo();
  static void requestConfig();
  void RequestAll();  // both: once the game is ready, and whenever the relation may have changed
  void requestMemberInfor() const;
  void checkTeacherInfo() const;
  void updateTSInfo(const PersonalInfoVO& vo);
  void resetState();

  // Finding a partner.

  void iWantTeacher() const;
  void iWantStudent() const;
  void clearListSetting() { dicSetting = {}; }
  void addDicSetting(TSSettingProgress p, std::string s) { dicSetting.Set(p, std::move(s)); }
  void setMyTSGender(TSChooseGender type);
  void setWishTSGender(TSChooseGender type);
  void setWishTSType(TSWishTSType type);
  void setWishTSAge(TSWishTSAge type);
  void setWishGPS(TSWishGPS type);
  static void setConfirmGPS();
  void setAnnouncement(std::string s);  // and sends the card
  void sendSetting(TSRelationType type) const;
  static std::string getWishTSTypeName(TSWishTSType type, TSRelationType relation);
  static std::string getWishTSAge(TSWishTSAge type);
  static void changeStudents() { Recommend(TSRelationType::As_Teacher); }
  static void changeTeachers() { Recommend(TSRelationType::As_Student); }
  void changeTS() const;
  bool canHaveMore() const;  // a teacher, or another student
  void requestRecommend() const;
  void requestRecommendInfo() const;  // of each of them

  void requestMyAddress();  // once
  void saveAddress();       // looks the place up, and tells the server
  void requestOpenGPS() { saveAddress(); }
  void openGPSResponse() const;
  std::string myCity() const;  // nothing until it is known

  // Tasks and graduation.

  static std::int64_t buildHistoryKey(std::int64_t teacher, std::int64_t student) { return teacher * 10000 + student; }
  void addHistory(std::int64_t teacher, std::int64_t student, History history);
  void clearHistory() { dicHistory.clear(); }
  History HistoryWith(std::int64_t partner) const;
  static int getProgressByTaskType(int taskType, const History& history);
  static int calGraduatedProgress(const History& history);  // tasks that are met
  bool isGraduateConditionMeet(std::int64_t student) const;
  static int calGraduateCondition(TSGraduateType type);  // tasks to be met
  void addGraduateNum(TSGraduateType key, int num) { dicGraduateNum[key] = num; }
  static int getTeacherRewardNum(TSTeacherRewardType type);
  static TSTeacherQualificationType getTeacherQualification(const GraduateNum& graduateNum);

  // At the NPC, the teacher leading a team of two.

  static bool gotoNPC(TSRelationType state);  // answers whether the hero sets out
  void teamValidate(const std::function<void()>& action) const;
  void requestGetTeacher();
  static void ShowAcceptance(bool accepted);
  void StudentAnswered() { asksStudent_.Forget(); }
  void confirmToBeStudent() const;
  static void disagree();
  void confirmToAcceptStudent() const;
  void requestGraduate();

  // Giving power, face to face.

  void inviteGivePower() const;  // as the teacher
  void requestGivePower();       // as the student
  void onStudyResponse(std::int64_t sender);
  void gotoTeacher() const;
  static bool canGivePower(std::int64_t role1, std::int64_t role2);
  void readyToGivePower(std::int64_t target);
  bool givePower(TSPowerType type) const;  // answers whether it does
  void playGivePowerAnim() const;

  // Leaving.

  static int getQuitEnergy();
  void studentQuitRelation() const;
  void teacherQuitRelation(int index) const;

 private:
  static constexpr int kLevelsParam = 192, kMostStudents = 2;

  static Ptr<TeacherStudentInfoVO> PersonIn(const People& people, std::int64_t role);
  static void AskAbout(const People& people);
  static void Recommend(TSRelationType side);
  void Choose(TSSettingProgress p, std::string s);
  bool KnowsPlace() const { return myAddress && myAddress->address_detail && myAddress->point; }
  void setLocalPos(const Ptr<ResponseBody>& rb);
  void saveAddress(const Ptr<ResponseBody>& rb);

  static Ptr<TeamSVO> TeamOfTwo();
  static void TipTeacherBand(int textId);
  void Graduate(const TeacherStudentInfoVO& student) const;
  bool RequireStudyPoint() const;
  static void Invite(int textId, const TeacherStudentInfoVO& person);
  void AskToStudy(std::int64_t sender);
  void AcceptStudy(std::int64_t sender) const;
  static void AnswerStudy(bool accept, std::int64_t sender);
  int HeldBack() const;  // the text of what keeps a student from going to the teacher, or 0
  static Ref<Character> CharacterOf(std::int64_t role);
  static void faceToFace(Character& a, Character& b);
  static void AskToQuit(const TeacherStudentInfoVO& person);
  static void OnNoAnswer(float askedAt);

  Asked<float> asksStudent_{&OnNoAnswer};  // since when
};

}  // namespace G
