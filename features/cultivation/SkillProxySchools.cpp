/*
 * Looks up a career's schools, turns breakthrough skills into the skill for their learned level,
 * sends the requests for school and life skills, and works out the limits of training. The
 * training part fills trainSkillsVO in steps: LoadTrainLimit stores the lists of role levels and
 * limits, then UpdateGrade finds how far the role has come in them. UpdateGrade therefore needs
 * the lists loaded first, and has to run again when the role's level changes.
 */
#include "config/Entries.h"
#include "config/define/SystemParamType.h"
#include "config/helpers/StringUtil.h"
#include "config/records/NewSkillPo.h"
#include "config/records/SchoolPo.h"
#include "config/records/SchoolSkillPo.h"
#include "config/records/SystemParamPo.h"
#include "features/cultivation/SkillProxy.h"
#include "features/cultivation/SkillVos.h"
#include "features/items/ItemProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "util/Lists.h"

namespace G {

// The table lists the two schools of a career one after the other.
int SkillProxy::getSkillGenreByCareer(int career, bool isGenre1) {
  const auto schools = All<SchoolPo>();
  int genre = 0;
  // First schools stand at even indexes and second ones at odd indexes, so the search moves in
  // steps of two. It rests on the table's row order: one row inserted alone would swap the two for
  // all rows after it.
  for (std::size_t i = isGenre1 ? 0 : 1; i < schools.size(); i += 2) {
    if (schools.at(i)->career == career) genre = schools.at(i)->id;
  }
  return genre;
}

int SkillProxy::GetSkillIdByBreakThrough(int skillId) const {
  const auto skill = Find<NewSkillPo>(skillId);
  // Other kinds of skill come back unchanged, as does a breakthrough whose school skill the role
  // has not learned.
  if (!skill || !IsOfType(skill, SkillType::Breakthrough)) return skillId;
  const std::string base = std::to_string(skill->baseSkillId);
  const auto source = FirstWhere(
      All<SchoolSkillPo>(), [&](const auto& row) { return row->activeSkillId.Text().find(base) != std::string::npos; });
  const auto learned = source ? genreSkillsVO->GetSchoolSkillDataById(source->id) : nullptr;
  if (!learned) return skillId;
  const auto byLevel = StringUtil::SplitInt1(source->activeSkillId);
  // The list holds one skill per level, counted from 1. With 501, 502 and 503, level 2 gives 502;
  // the clamp turns level 0 into 501 and level 5 into 503.
  return At1(byLevel, std::clamp(learned->value1, 1, static_cast<int>(byLevel.size())));
}

void SkillProxy::GenreSkillUpdateOrReset(int genreSkillId, GenreSkillStep type) {
  Request(ProtocolIn::CMD_SCHOOL_SKILL_UPDATE, genreSkillId, static_cast<std::uint8_t>(type));
}

void SkillProxy::GenrePointExchange(int exchagePointNum) { Request(ProtocolIn::CMD_SCHOOL_POINT, exchagePointNum); }

void SkillProxy::SwitchGenre(int genreId) { Request(ProtocolIn::CMD_SCHOOL_SWITCH, genreId); }

void SkillProxy::LifeSkillExp(int lifeSkillType, LifeSkillMethod addExpMethod, std::uint8_t times) {
  Request(ProtocolIn::CMD_LIFESKILL_EXP, lifeSkillType, static_cast<std::uint8_t>(addExpMethod), times);
}

void SkillProxy::LifeSkillNew(std::uint8_t lifeSkillType) { Request(ProtocolIn::CMD_LIFESKILL_NEW, lifeSkillType); }

void SkillProxy::LifeSkillUse(int lifeSkillType) {
  // Without room in the backpack no request is sent.
  if (ItemProxy::Instance()->canPutinBackpack(true)) Request(ProtocolIn::CMD_LIFESKILL_USE, lifeSkillType);
}

void SkillProxy::LifeSkillAward() { Request(ProtocolIn::CMD_LIFESKILL_AWARD); }

void SkillProxy::LoadAllPoint() {
  // remainItemPoint and remainResourcePoint subtract from these two limits, which are 0 until this
  // has run.
  trainSkillsVO->m_expItemAllCount = ParamInt(SystemParamType::Train_Skill_Up_Item_Times);
  trainSkillsVO->m_expPointAllCount = ParamInt(SystemParamType::Train_Skill_Up_Resource_Times);
}

void SkillProxy::LoadTrainLimit() {
  const auto load = [](int param, TrainVO::Pairs& steps, std::vector<int>& limits) {
    steps = ReadEntries<IdValueVO<int, int>>(Cell(Param(param)));
    // The limits keep the order of the steps, so one index serves both lists.
    limits = TrainVO::LimitsOf(steps);
  };
  TrainVO& train = *trainSkillsVO;
  load(8, train.firstTrainGradeList, train.firstTrainLimit);
  load(9, train.secondTrainGradeList, train.secondTrainLimit);
  load(10, train.thirdTrainGradeList, train.thirdTrainLimit);
}

void SkillProxy::UpdateGrade() {
  const auto reach = [level = MyRole().level](const TrainVO::Pairs& steps, int& reached) {
    for (int i = 0; i < std::ssize(steps); ++i) {
      // Keeps the index of the last step the role has reached: with steps at role levels 10, 30
      // and 50, level 35 gives 1. There is no early exit, so the steps must be listed in rising
      // order. Below the first step the old index stays.
      if (steps.at(i).id <= level) reached = i;
    }
  };
  TrainVO& train = *trainSkillsVO;
  reach(train.firstTrainGradeList, train.m_firstTrainGrade);
  reach(train.secondTrainGradeList, train.m_secondTrainGrade);
  reach(train.thirdTrainGradeList, train.m_thirdTrainGrade);
  // These steps are read anew on each call and only their limits are kept, so this part does not
  // depend on LoadTrainLimit.
  const auto levelSteps = ReadEntries<IdValueVO<int, int>>(Cell(Param(SystemParamType::Train_Skill_Lv_Need_Player_Lv)));
  reach(levelSteps, train.m_tranLevelGrade);
  train.tranLevelLimit = TrainVO::LimitsOf(levelSteps);
}

}  // namespace G
