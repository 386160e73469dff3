#pragma once

#include "util/Names.h"

namespace G {

enum class TSRelation { None = -1, Student, Teacher };  // what the player is
enum class TSRelationType { As_Student, As_Teacher };
enum class TSLVState { LV_None_1 = 1, LV_Can_Have_Teacher, LV_None_2, LV_Can_Have_Student };
enum class TSLV { Lv_Can_have_Teacher_Min = 1, Lv_Can_have_Teacher_Max, Lv_Can_have_Student, LV_Can_Graduate };
// The entries of the card by which partners are found: own gender; the wished gender, type and age; whether the place
// counts; the announcement.
enum class TSSettingProgress { P1 = 1, P2, P3, P4, P5, P6 };
enum class TSSettingHistory { None = 1, Stuendt_Only, Teacher_Only, Both };  // the cards that the server holds
enum class TSChooseGender { Male = 1, Female };
enum class TSWishTSType { Type1 = 1, Type2, Type3, Type4 };
enum class TSWishTSAge { Type1 = 1, Type2, Type3 };
enum class TSWishGPS { GPS = 1, None_GPS };
enum class TSPowerType { Type1 = 1, Type2, Type3 };
enum class TSGraduateType { Graduate_1 = 1, Graduate_2, Graduate_3 };
enum class TSTeacherRewardType { None, Type_1, Type_2, Type_3, Type_4 };
enum class TSTeacherQualificationType { None, Type_1, Type_2, Type_3 };

// The player's teacher or student, or one who is recommended.
struct TeacherStudentInfoVO {
  std::int64_t roleID = 0;
  bool isTeacher = false;
  std::string pic;
  int gender = 0;
  float distance = 0;
  int lv = 0;
  std::string name;
  int clan = 0;
  std::string announcement;
  bool isOnline = false;
  std::string birth, guild;
  int createSec = 0;  // when the relation began
};

// How far a teacher and a student have come with one task.
struct TeacherStudentHistoryVO {
  int type = 0, progress = 0;
};

}  // namespace G
