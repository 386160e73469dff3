/*
 * Works out what mounts, horsemanship steps, grade mounts and masteries cost, give and are worth.
 * The objects hold little more than ids and levels; attributes and costs are read from the tables
 * on each call, and held amounts from the item and point proxies. A mount's attributes build up in
 * order: its own with the speed, then scaled by the horsemanship, then joined with those of its
 * star.
 */
#include "features/mounts/HorseVO.h"

#include "config/StaticGroup.h"
#include "config/helpers/StringUtil.h"
#include "config/records/DressPo.h"
#include "config/records/HorsemanshipPo.h"
#include "config/records/MountMasterPo.h"
#include "config/records/MountsStarPo.h"
#include "features/items/ItemProxy.h"
#include "features/items/ResourcePointProxy.h"
#include "features/mounts/HorseProxy.h"
#include "features/role/RoleAttributeType.h"
#include "features/role/RoleInfoProxy.h"
#include "util/Lists.h"
#include "util/Numbers.h"
#include "world/characters/Hero.h"
#include "world/scene/SceneController.h"

namespace G {

Row<DressPo> HorseVO::GetPo() const { return Find<DressPo>(horseId); }

// Compares objects, not ids: a copy with the same horseId doesn't count as on.
bool HorseVO::GetIsOn() const { return HorseProxy::Instance().GetMyHorse().Get() == this; }

bool HorseVO::GetIsSkin() const { return HorseProxy::Instance().GetMyHorseSkin().Get() == this; }

// "1|item|count": the 1 marks an unlock by item.
IdNumberVo HorseVO::GetCost() const {
  std::string_view condition = GetPo()->unlockCondition3.Text();
  // Each pass strips one leading mark: 1|1001|5 becomes |1001|5, then 1001|5, so the item's own
  // leading 1 stays. A text made of the mark alone is cut to nothing.
  for (const char mark : {'1', '|'})
    condition.remove_prefix(std::min(condition.find_first_not_of(mark), condition.size()));
  return *StringUtil::BuildIdNumberVoList(condition).at(0);
}

int HorseVO::GetOwn() const { return ItemProxy::Instance()->GetParcelItemNumByID(GetCost().id); }

HorsePairs HorseVO::GetStarCost() const {
  // A mount without stars is charged by the row of star 1.
  const auto row = HorseProxy::Instance().StarRow(horseId, std::max(star, 1));
  if (!row) return {};
  auto cost = StringUtil::BuildIdNumberVoList(row->needItem);
  for (const auto& point : StringUtil::BuildIdNumberVoList(row->needCost)) cost->push_back(point);
  return cost;
}

HorsePairs HorseVO::GetAttr() const {
  auto attributes = StringUtil::BuildIdNumberVoList(GetPo()->attribute);
  attributes->push_back(New<IdNumberVo>(RoleAttributeType::ATTRIBUTE_TYPE_RIDE_SPEED_RATE, GetPo()->moveSpeed));
  return attributes;
}

HorsePairs HorseVO::GetActiveAttr() const {
  using A = RoleAttributeType;
  const auto step = HorseProxy::Instance().GetHorseSkill().GetPo();
  const std::map<int, int> bonuses{{A::ATTRIBUTE_TYPE_ZUIDAQIXUE, step->hp},
                                   {A::ATTRIBUTE_TYPE_NEIGONGSHANGHAI, step->attack},
                                   {A::ATTRIBUTE_TYPE_NEIGONGFANGYU, step->defense}};
  const auto attributes = GetAttr();
  for (const auto& attribute : attributes) {
    // The bonus counts in ten-thousandths: 2500 turns 1000 into 1250. Attributes outside the map,
    // such as the speed, stay as they are.
    if (const int bonus = ValueOr(bonuses, attribute->id)) {
      attribute->num = ToInt(static_cast<float>(attribute->num) * (static_cast<float>(bonus) / 10'000 + 1));
    }
  }
  return attributes;
}

HorsePairs HorseVO::GetStarAttr(int starLevel) const {
  if (starLevel == 0) return GetActiveAttr();  // a reply to its activation tells no star
  const auto row = HorseProxy::Instance().StarRow(horseId, starLevel);
  if (!row) return {};
  auto attributes = StringUtil::BuildIdNumberVoList(row->attribute);
  for (const auto& own : GetActiveAttr()) {
    // Shared ids are added up and others appended: 100 from the star and 250 of its own give 350.
    // Only its own part carries the horsemanship bonus.
    if (const auto same = FirstWhere(attributes, [&](const auto& pair) { return pair->id == own->id; })) {
      same->num += own->num;
    } else {
      attributes->push_back(own);
    }
  }
  return attributes;
}

int HorseVO::GetPower() const { return RoleAttributeType::GetBattlePower(GetActiveAttr(), MyRole().clan); }

int HorseVO::GetStarPower(int starLevel) const {
  const auto attributes = GetStarAttr(starLevel);
  // Rated for one fixed clan, unlike GetPower, so the role's clan doesn't change the figure. A
  // star without a row is worth 0.
  return attributes ? RoleAttributeType::GetBattlePower(attributes, HorseProxy::kRatedClan) : 0;
}

// Ids run from 1: rank 2, star 3 is row 2 * 11 + 3 + 1 = 26, so the last id equals the row count.
bool HorseSkillVO::IsMaxLv() const { return GetSkillId() >= std::ssize(All<HorsemanshipPo>()); }

Row<HorsemanshipPo> HorseSkillVO::GetPo() const { return Find<HorsemanshipPo>(GetSkillId()); }

std::vector<IdNumberVo2> HorseSkillVO::GetShowAttr() const {
  const auto now = StringUtil::BuildIdNumberVoList(GetPo()->attribute);
  const auto next =
      IsMaxLv() ? now : StringUtil::BuildIdNumberVoList(Find<HorsemanshipPo>(GetSkillId() + 1)->attribute);
  std::vector<IdNumberVo2> shown;
  for (int i = 0; const auto& attribute : now) {
    // The two rows are matched by position, so they must list their attributes in the same order.
    // 100 now and 130 next show a gain of 30; without a partner the gain is 0.
    shown.push_back({attribute->id, attribute->num, At1(next, ++i, attribute)->num - attribute->num});
  }
  return shown;
}

HorsePairs HorseSkillVO::GetNextCost() const {
  // The price of the next step stands in the current row, whereas a mastery's stands in the row of
  // the next level.
  return StringUtil::BuildIdNumberVoList(IsMaxLv() ? Cell("") : GetPo()->cost);
}

bool HorseSkillVO::IsCostEnough() const { return ResourcePointProxy::IsItemEnough(GetNextCost(), false); }

Row<DressPo> HorseGradeSelectVO::GetDressPo() const { return Find<DressPo>(dressId); }

bool HorseGradeSelectVO::GetIsOn() const {
  const auto hero = SceneController::CurrentHero();
  return hero && hero->characterVo && GetDressPo() && hero->characterVo->horseResourceId == GetDressPo()->resourceId;
}

Row<MountMasterPo> HorseMasterSelectVO::RowAt(int level) const {
  constexpr int kIdsOfEach = 100;
  // Position 3, level 7 is row 207. Without the check, level 0 would give 200, the id for level
  // 100 of position 2.
  return level < 1 ? nullptr : Find<MountMasterPo>((pos - 1) * kIdsOfEach + level);
}

IdNumberVo HorseMasterSelectVO::AttrAt(int level) const {
  const IdNumberVo first = *StringUtil::BuildIdNumberVoList(RowAt(std::max(level, 1))->attribute).at(0);
  return {first.id, level < 1 ? 0 : first.num};
}

bool HorseMasterSelectVO::isMaxLv() const { return lv >= HorseProxy::GetMaxMasterLv(); }

HorsePairs HorseMasterSelectVO::GetCost() const {
  return StringUtil::BuildIdNumberVoList(isMaxLv() ? Cell("") : RowAt(lv + 1)->cost);
}

int HorseMasterSelectVO::GetPreConditionLvDiff() const {
  const auto next = RowAt(lv + 1);
  if (!next || next->limitLevel.Empty()) return 0;
  const IdNumberVo other = *StringUtil::BuildIdNumberVoList(next->limitLevel).at(0);
  // Needing level 10 of a mastery that is at 7 gives 3; zero or less means the condition is met.
  return other.num - At1(HorseProxy::Instance().GetListMaster(), other.id).lv;
}

bool HorseMasterSelectVO::HasFirstCost() const {
  // Ask this below the top level only, as there must be a next level whose cost has a first pair.
  // CanRise keeps that order.
  const auto first = GetCost().at(0);
  return ItemProxy::Instance()->GetParcelItemNumByID(first->id) >= first->num;
}

}  // namespace G
