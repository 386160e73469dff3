/*
 * Works out what is left of school and training points and finds entries in the lists of learned
 * skills.
 */
#include "features/cultivation/SkillVos.h"

#include "config/records/SchoolSkillPo.h"
#include "util/Lists.h"

namespace G {

int GenreSkillsVO::RemainPoint(int genreId) const {
  int left = allPoint;
  for (const auto& skill : curGenreSkillList) {
    const auto row = Find<SchoolSkillPo>(skill->id);
    // Only skills of the asked school are charged: with 20 points, one at level 3 costing 2 a
    // level leaves 14.
    if (row && row->type == genreId) left -= skill->value1 * row->costSchoolPoint;
  }
  return left;
}

Ptr<GenreSkillsVO::Skill> GenreSkillsVO::GetSchoolSkillDataById(int schoolSkillId) const {
  return FirstWhere(curGenreSkillList, [&](const auto& skill) { return skill->id == schoolSkillId; });
}

int GenreSkillsVO::resetTimesByGenreId(int genreId) const {
  return FirstWhere(resetTimes, [&](const auto& resets) { return resets.id == genreId; }).value;
}

Ptr<LifeSkillItemVO> LifeSkillsVO::GetLifeSkillVOByType(int type) const {
  return FirstWhere(lifeSkillItemVOList, [&](const auto& skill) { return skill->type == type; });
}

std::vector<int> TrainVO::LimitsOf(const Pairs& steps) {
  std::vector<int> limits;
  for (const auto& step : steps) limits.push_back(step.value);
  return limits;
}

int TrainVO::remainPoint() const {
  // The first level gives no point: level 5 with 3 points placed leaves 1.
  int left = m_trainLevel - 1;
  for (const auto& skill : curTrainSkillList) left -= skill.value;
  return left;
}

}  // namespace G
