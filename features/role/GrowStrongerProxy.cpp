/*
 * Rates how far the role has grown, system by system and in total power, and leads the player to
 * where a system can be improved. GetValueByReferenceValue picks a measure by the row's
 * referenceType and divides it by a reference, mostly one that ReferenceOf chooses by level.
 * GetReferenceLv turns such a fraction into a grade, and GetReferenceName into a coloured name.
 * Total power is graded separately, against a reference from the parameters. Nothing is stored
 * here: each call reads the other proxies and the tables afresh.
 */
#include "features/role/GrowStrongerProxy.h"

#include <cmath>

#include "config/Entries.h"
#include "config/define/MapType.h"
#include "config/helpers/ColorUtil.h"
#include "config/records/BackAtbPo.h"
#include "config/records/NewItemPo.h"
#include "config/records/NewMonsterPo.h"
#include "config/records/StrongerPo.h"
#include "config/records/SystemParamPo.h"
#include "features/activities/YULActivityProxy.h"
#include "features/companions/TorvinProxy.h"
#include "features/cultivation/SkillProxy.h"
#include "features/cultivation/SkillVos.h"
#include "features/equipment/EquipPowerVO.h"
#include "features/equipment/GemProxy.h"
#include "features/equipment/PowerProxy.h"
#include "features/items/ItemProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "hud/unlock/ElfProxy.h"
#include "ui/helpers/Localized.h"
#include "util/IdNumberVo.h"
#include "util/Lists.h"
#include "util/Numbers.h"
#include "util/Text.h"
#include "world/characters/AutoFindVo.h"
#include "world/scene/SceneController.h"

namespace G {

namespace {

// The numbers of both enums are those in the StrongerPo rows (referenceType and leadType), so
// their order must not change.
enum class GrowthSystem { Enhance = 1, Drops, Seats, Gems, Advance, Recast, Wash, Refine, School, Training, Always };
enum class GrowthLead { Window = 1, Activity, Monster, Point };

constexpr int kGrowthPowerByLevel = 217, kGrowthPowerGrades = 218, kGrowthGrades = 232;  // parameters
// Thresholds are written in ten-thousandths: 5000 stands for 0.5.
constexpr float kGrowthWhole = 10'000;

std::vector<int> GrowthParam(int id) {
  const Str param = Param(id);
  return text::Ints(param, '|', text::Bad::Skip);
}

// The place of the first threshold above the value, or `top`.
int GrowthGrade(const std::vector<int>& thresholds, float value, int top) {
  // Thresholds must ascend. With 3000 and 6000, a value of 0.45 passes the first only and gets 1;
  // a value equal to a threshold has passed it.
  const auto above = std::ranges::find_if(thresholds, [=](int each) { return each / kGrowthWhole > value; });
  return above == thresholds.end() ? top : static_cast<int>(above - thresholds.begin());
}

// What is not a number stays so.
float GrowthShare(float measure, float reference) { return std::min(measure / reference, 1.f); }
// A reference of 0 or less scores 0 here instead of being divided by.
float GrowthShareIfAny(float measure, float reference) { return reference > 0 ? GrowthShare(measure, reference) : 0; }

float SumOverWorn(auto score) {
  float sum = 0;
  // The item row is dereferenced unchecked, so each worn piece must have one.
  for (const auto& piece : ItemProxy::Instance()->getRoleEquip()) sum += score(*piece, *Find<NewItemPo>(piece->itemId));
  return sum;
}

// An attribute scores from -1, at nothing, to 1, at `most`; without a `most` it scores 0.
float MeanScore(const ItemVO::Attributes& attributes, auto most) {
  float sum = 0;
  for (const auto& attribute : attributes) {
    // 30 of at most 40 scores 30 / 40 * 2 - 1 = 0.5. An attribute without a `most` still counts in
    // the divisor below, so it draws the mean towards 0.
    if (const float full = most(attribute); full > 0) sum += attribute.attrValue / full * 2 - 1;
  }
  return attributes.empty() ? 0 : sum / attributes.size();
}

}  // namespace

std::map<int, std::vector<Row<StrongerPo>>> GrowStrongerProxy::Dic_Type_List_StrongerPo() {
  std::map<int, std::vector<Row<StrongerPo>>> groups;
  for (const auto row : All<StrongerPo>()) groups[row->type].push_back(row);
  return groups;
}

std::vector<std::string> GrowStrongerProxy::List_Lv_Name() {
  return {Localized(21801461), Localized(21801462), Localized(21801463), Localized(21801464), Localized(21801465)};
}

float GrowStrongerProxy::GetValueByReferenceValue(const StrongerPo& row) {
  using enum GrowthSystem;
  const auto system = static_cast<GrowthSystem>(row.referenceType);
  if (system == Always) return 1;
  // The row's own level is not enough: a row of level 30 counts from level 31. `Always` is
  // answered before this test.
  if (MyRole().level <= row.lv) return 0;
  const auto skills = SkillProxy::Instance();
  switch (system) {
    case Drops:
      return GrowthShare(DropQuality(), ReferenceOf(row, true));
    case Seats: {
      int levels = 0;
      for (const auto& seat : skills->listSkills) levels += seat.lv;
      return GrowthShareIfAny(levels, ReferenceOf(row, false));
    }
    case Gems:
      return GrowthShare(GemProxy::Instance()->allGemLevel(), ReferenceOf(row, true));
    case Advance:
      return GrowthShareIfAny(PowerProxy::AdvancePower(), ReferenceOf(row, false));
    case Recast:
      // The sum of the pieces' scores is divided by the number of positions, not of worn pieces,
      // so an empty position counts as 0. The result can be negative, since a piece scores from
      // -1.
      return GrowthShare(RecastQuality(), kEquipPositions);
    case Wash:
      return GrowthShare(WashQuality(), kEquipPositions);
    case Refine:
      return GrowthShareIfAny(SumOverWorn([](const ItemVO& piece, const NewItemPo&) { return piece.refineLv; }),
                              text::Int(row.referenceValue, 0));
    case School:
      // All or nothing: the points either reach the reference or score 0.
      return skills->genreSkillsVO->allPoint >= ReferenceOf(row, true) ? 1 : 0;
    case Training:
      return GrowthShareIfAny(skills->trainSkillsVO->m_trainLevel, ReferenceOf(row, false));
    default:  // enhancement has no measure either
      return 0;
  }
}

float GrowStrongerProxy::ValueByTorvinLv(const StrongerPo& row) {
  if (MyRole().level <= row.lv) return 0;
  return GrowthShareIfAny(TorvinProxy::Instance()->torvinAllLevel, ReferenceOf(row, false));
}

int GrowStrongerProxy::GetReferenceLv(float f) {
  const auto thresholds = GrowthParam(kGrowthGrades);
  // A value that is not a number is below no threshold, so GrowthGrade would give it the top
  // grade; it is caught here and gets 0.
  return thresholds.empty() || std::isnan(f) ? 0 : GrowthGrade(thresholds, f, 4);
}

std::string GrowStrongerProxy::GetReferenceName(float f) {
  static constexpr std::pair<int, int> kNames[] = {
      {22500424, 2}, {22500425, 3}, {22500426, 4}, {22500427, 5}, {21801466, 5}};
  // Grades start at 0 and At1 counts from 1, hence the + 1. Grade 0 takes the first pair, and a
  // grade past the table takes the last.
  const auto [textId, quality] = At1(kNames, GetReferenceLv(f) + 1, kNames[4]);
  return ColorUtil::GetColorStringByQuality(Localized(textId), quality);
}

int GrowStrongerProxy::GetPowerLv() {
  // Counts the thresholds that the ratio of total power to the level's reference has reached; past
  // the last it is 5.
  return GrowthGrade(GrowthParam(kGrowthPowerGrades), MyRole().totalPower / PowerReference(), 5);
}

std::vector<int> GrowStrongerProxy::GetPowerList() {
  auto targets = GrowthParam(kGrowthPowerGrades);
  // The reverse of GetPowerLv: with a reference of 20000, a threshold of 5000 becomes a target of
  // 10000 power.
  for (int& target : targets) target = ToInt(PowerReference() * (target / kGrowthWhole));
  return targets;
}

void GrowStrongerProxy::growStrongGoTo(int id) {
  const auto row = Find<StrongerPo>(id);
  if (!row) return;
  switch (static_cast<GrowthLead>(row->leadType)) {
    case GrowthLead::Window:
      return ElfProxy::OpenUIByID(text::Int(row->leadParam));
    case GrowthLead::Activity:
      return YULActivityProxy::activityGoTo(text::Int(row->leadParam));
    case GrowthLead::Monster: {
      const auto monster = Find<NewMonsterPo>(text::Int(row->leadParam));
      return SceneController::autoFindRoad({MapType::TYPE_NPC, monster->sceneId, monster->id});
    }
    case GrowthLead::Point: {
      // The parameter needs at least four numbers, since `at` throws on fewer: the first goes
      // where the case above gives the scene, the next three are the point.
      const auto place = text::Ints(row->leadParam, '|');
      const auto at = [&](int i) { return static_cast<float>(place.at(i)); };
      return SceneController::autoFindRoad({MapType::TYPE_POINT, place.at(0), 0, {at(1), at(2), at(3)}});
    }
  }
}

// The row has a reference for each level above its own; the last holds for all further ones.
float GrowStrongerProxy::ReferenceOf(const StrongerPo& row, bool dropEmpty) {
  std::vector<std::string_view> pieces;
  text::EachPiece(row.referenceValue.Text(), '|', [&](std::string_view piece) {
    // Kept empty pieces hold their place, so the later ones stay at their level's index; dropping
    // them moves the later ones forward.
    if (!dropEmpty || !piece.empty()) pieces.push_back(piece);
  });
  // Callers that keep empty pieces use GrowthShareIfAny, which turns this 0 into a score of 0.
  if (!dropEmpty && row.referenceValue.Empty()) return 0;
  // The index is the number of levels above the row's. With three pieces and a row of level 30,
  // level 32 takes index 2, and so does level 40. Callers have checked that the role is above the
  // row's level; with `dropEmpty`, at least one piece must be left.
  return text::Float(pieces.at(std::min<std::size_t>(MyRole().level - row.lv, pieces.size() - 1)));
}

float GrowStrongerProxy::DropQuality() {
  // Ten item levels weigh as much as two steps of quality: quality 4 at level 50 gives 4 + 10 =
  // 14.
  return SumOverWorn([](const ItemVO&, const NewItemPo& po) { return po.quality + po.lv / 10.f * 2; });
}

float GrowStrongerProxy::RecastQuality() {
  return SumOverWorn([](const ItemVO& piece, const NewItemPo& po) {
    return MeanScore(piece.equipmentRecastAttrList, [&](const EquipmentAttributeVO& attribute) {
      if (attribute.mul != 1 && attribute.mul != 2) return 0.f;
      // The maximum is a percentage of the row's value, times `mul`: 200 * 50 * 0.01 * 2 = 200.
      // Attributes with a `mul` other than 1 or 2 have no maximum and score 0.
      return Find<BackAtbPo>(attribute.attrKey)->atbValueMax1 * po.backAtbBase * 0.01f * attribute.mul;
    });
  });
}

float GrowStrongerProxy::WashQuality() {
  return SumOverWorn([](const ItemVO& piece, const NewItemPo& po) {
    const auto ranges = ReadEntries<IdNumberVo>(po.atbExp);
    return MeanScore(piece.equipmentAttrList, [&](const EquipmentAttributeVO& attribute) {
      // The search runs from the back, so the last of several entries with the same id counts.
      const auto range = std::ranges::find(ranges.rbegin(), ranges.rend(), attribute.attrKey, &IdNumberVo::id);
      // Full marks take twice the listed number: with 50 listed, 50 scores 0, 75 scores 0.5 and
      // 100 scores 1.
      return range == ranges.rend() ? 0.f : range->num * 2.f;
    });
  });
}

// The parameter lists one number per level, level 1 first, and must reach the role's level, since
// `at` throws beyond the end.
float GrowStrongerProxy::PowerReference() { return GrowthParam(kGrowthPowerByLevel).at(MyRole().level - 1); }

}  // namespace G
