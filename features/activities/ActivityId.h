/*
 * Names activity ids as compile-time integers, so that they can be compared with an activity's id
 * and stand in constant tables such as the one in ActivityVO.cpp.
 */
#pragma once

namespace G {

// The rows of "GameSystem" that the code treats apart.
struct ActivityId {
  // The values have to equal the ids in the data, or the special cases silently stop matching.
  static constexpr int kSectQuests = 5101, kWuZhengRing = 5102, kExamination = 5109, kParkour = 5115, kExpTrial = 5146,
                       kNineTowers = 5147, kTrainingPath = 5133;
  static constexpr int kShangShan = 5110, kFaE = 5111, kDaoBaoQiangDao = 5125, kFuDiDongTian = 5119, kRetrial = 5121,
                       kFinalExam = 5122, kSchoolChallenge = 5106, kZhuRong = 5113, kTower = 5120,
                       kHundredRiders = 5135;
  // These three are not consecutive, so test each one instead of a range.
  static constexpr int kShenBingDao = 5103, kBiLuoDao = 5148, kZiYanDao = 5149;  // the islands of the dreamland
  static constexpr int kGuildRobber = 5114, kGangWarsPre = 5128, kGangWarsFinal = 5129, kGuildBonfire = 5130,
                       kGuildDaily = 5131, kGuildTasks = 5132, kFlowers = 5116, kBattlefields = 5124,
                       kPeachRobbery = 5126, kGuildQuiz = 5138, kBonfireRobbers = 5139, kGuildLord = 5141,
                       kCashCarrier = 5144, kGangBattleSignUp = 5198, kGangBattle = 5199;
};

}  // namespace G
