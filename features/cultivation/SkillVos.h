#pragma once

#include "util/IdNumberVo.h"

namespace G {

// The skills of the role's two schools, and the points that pay for them.
struct GenreSkillsVO {
  // A school skill, its level, the stage of its breakthrough and the progress in that stage.
  using Skill = IdValueVO<int, int, int, int>;

  int curGenreId = 0;
  int allPoint = 0, exchangePoint = 0, totalExchangePoint = 0;
  std::vector<IdValueVO<int, int>> resetTimes;  // by school
  std::vector<Ptr<Skill>> curGenreSkillList;

  int RemainPoint(int genreId) const;
  Ptr<Skill> GetSchoolSkillDataById(int schoolSkillId) const;
  int resetTimesByGenreId(int genreId) const;
};

struct LifeSkillItemVO {
  int type = 0, lv = 0, exp = 0;
  int expItemCount = 0;  // used so far
  std::vector<int> ownLifeSkillIdList;
};

struct LifeSkillsVO {
  std::vector<Ptr<LifeSkillItemVO>> lifeSkillItemVOList;

  Ptr<LifeSkillItemVO> GetLifeSkillVOByType(int type) const;
};

// Skill training: each level gives a point to place, within limits that rise with the role's level.
struct TrainVO {
  using Pairs = std::vector<IdValueVO<int, int>>;

  int m_trainLevel = 0, m_trainExp = 0;
  int m_expItemCount = 0, m_expPointCount = 0;                       // used for experience
  int m_expItemAllCount = 0, m_expPointAllCount = 0;                 // and their limits
  Pairs curTrainSkillList, resetTrainSkillList, tempTrainSkillList;  // skill and points

  Pairs firstTrainGradeList, secondTrainGradeList, thirdTrainGradeList;  // role level and limit
  std::vector<int> firstTrainLimit, secondTrainLimit, thirdTrainLimit, tranLevelLimit;
  int m_firstTrainGrade = 0, m_secondTrainGrade = 0, m_thirdTrainGrade = 0, m_tranLevelGrade = 0;  // the limit reached

  static std::vector<int> LimitsOf(const Pairs& steps);
  int remainPoint() const;
  int remainItemPoint() const { return m_expItemAllCount - m_expItemCount; }
  int remainResourcePoint() const { return m_expPointAllCount - m_expPointCount; }
};

}  // namespace G
