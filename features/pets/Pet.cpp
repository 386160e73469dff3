/*
 * Turns rows of the pet tables into Pet, PetStar and PetCameraParam, and works out attributes and
 * power from them. A Pet is built without stars, so AddPetStar has to fill petStars before its
 * values are asked for; until then maxStar is -1 and star 0 already counts as beyond. The limits
 * of level and rank come from PetProxy, and power also depends on the player's own pet of the same
 * id.
 */
#include "features/pets/Pet.h"

#include "config/KLocalization.h"
#include "config/StaticGroup.h"
#include "config/helpers/StringUtil.h"
#include "config/records/NewPetPo.h"
#include "config/records/NewPetStarPo.h"
#include "config/records/PassiveSkillPo.h"
#include "features/pets/PetProxy.h"
#include "features/role/RoleAttributeType.h"
#include "features/role/RoleInfoProxy.h"
#include "util/DebugUtil.h"
#include "util/Format.h"
#include "util/Text.h"

namespace G {

// An empty cell skips the parser and gives a default pair, for costs that a row may leave out.
static IdNumberVo PetCostIfAny(Cell pair) {
  return pair.Empty() ? IdNumberVo() : *StringUtil::GetIdNumberVoOften1(pair);
}

PetCameraParam PetCameraParam::Parse(Cell camera) {
  // "1,2,3|0,90,0|5|0.5" gives position (1,2,3), rotation (0,90,0), size 5, uiHeight 0.5 and, with
  // no fifth field, sceneHeight 0.
  const auto fields = StringUtil::SplitOften1(camera);
  const auto point = [&](std::size_t i) {
    const auto axes = StringUtil::converToFloatArr(fields.at(i), ',');
    return Vector3{axes.at(0), axes.at(1), axes.at(2)};
  };
  const auto height = [&](std::size_t i) { return i < fields.size() ? text::Float(fields.at(i)) : 0; };
  return {point(0), point(1), text::Float(fields.at(2)), height(3), height(4)};
}

PetStar::PetStar(const NewPetStarPo& row)
    : petId(row.newPetId),
      star(row.starlevel),
      starUpAttribtues(PetProxy::GetAttribute(row.attribute)),
      leaderSkill(row.leaderSkill),
      passiveSkill(row.defaultSkill),
      leaderSkillDes(KLocalization::GetLocalString(row.leaderSkillDes)),
      passiveSkillDes(KLocalization::GetLocalString(row.defaultSkillDes)),
      needItem(*StringUtil::GetIdNumberVoOften1(row.needItem)),
      needResource(*StringUtil::GetIdNumberVoOften1(row.needCost)) {}

Pet::Pet(const NewPetPo& row)
    : id(row.id),
      quality(static_cast<PetQuality>(row.quality)),
      name(KLocalization::GetLocalString(row.nameId)),
      descripe(KLocalization::GetLocalString(row.descripeId)),
      itemId(row.itemId),
      basicAttributes(PetProxy::GetAttribute(row.basicAttribute)),
      levelUpAttributes(PetProxy::GetAttribute(row.lvUpAttribute)),
      rankUpAttributes(PetProxy::GetAttribute(row.advancedAttribute)),
      modelId(row.model),
      icon(row.icon.Text()),
      listCameraPosition(PetCameraParam::Parse(row.cameraPosition)),
      levelUpItem(StringUtil::converToIntArr(row.costItem, '|')),
      getItemResource(PetCostIfAny(row.exchangeCost)),
      getItemLimitLv(row.exchangeLimit),
      resetItem(PetCostIfAny(row.resetItem)) {}

void Pet::AddPetStar(const Ptr<PetStar>& petStar) {
  if (petStars.Find(petStar->star)) {
    return DebugUtil::log(Format("重复的宠物星级{0} {1}", id, petStar->star), DebugUtil::INFO);
  }
  // Rows may come in any order: stars 3, 1 and 5 leave 5 here.
  maxStar = std::max(maxStar, petStar->star);
  petStars.Add(petStar->star, petStar);
}

PetAttributes Pet::GetPetAttribute(int lv, int rank, int star) const {
  const bool beyond = IsBeyond(lv, rank, star);
  PetAttributes values = basicAttributes;
  // Only the basic attributes come out: a gain for another attribute is ignored, and a missing
  // gain counts as 0.
  for (auto& entry : values) {
    const auto gain = [&](const PetAttributes& gains) {
      const int* found = gains.Find(entry.first);
      return found ? *found : 0;
    };
    // With a base of 100, gains of 10 a level and 50 a rank, and 30 from the star, level 5 at rank
    // 1 gives 100 + 50 + 50 + 30 = 230. The star's gain counts once, without those of lower stars.
    // Beyond a limit the star isn't looked up.
    entry.second = beyond ? kBeyond
                          : entry.second + gain(levelUpAttributes) * lv + gain(rankUpAttributes) * rank +
                                gain(petStars.At(star)->starUpAttribtues);
  }
  return values;
}

PetAttributes Pet::GetMaxAttribute() const {
  auto& model = PetProxy::Instance();
  return GetPetAttribute(model.maxLevel(), model.maxRank(), maxStar);
}

int Pet::GetPower(int level, int rank, int star) const {
  // Tested first, or the -1 of each attribute would be weighed as a real value and a missing star
  // looked up.
  if (IsBeyond(level, rank, star)) return kBeyond;
  std::vector<Ptr<IdNumberVo>> values;
  for (const auto& [attribute, value] : GetPetAttribute(level, rank, star)) {
    values.push_back(New<IdNumberVo>(attribute, value));
  }
  return RoleAttributeType::GetBattlePower(StringUtil::Vos(values), MyRole().clan) + SkillPower(*petStars.At(star));
}

// This shifts with the team too, since GetPower adds skills by the pet's present place.
int Pet::GetMaxPower() const {
  auto& model = PetProxy::Instance();
  return GetPower(model.maxLevel(), model.maxRank(), maxStar);
}

bool Pet::IsBeyond(int level, int rank, int star) const {
  auto& model = PetProxy::Instance();
  // The limits themselves are still allowed: with a highest level of 60, 60 passes and 61 is
  // beyond.
  return level > model.maxLevel() || rank > model.maxRank() || star > maxStar;
}

int Pet::SkillPower(const PetStar& star) const {
  const auto own = PetProxy::Instance().playerPets().At(id);
  if (!own->IsInTeam()) return 0;
  // With a leader skill of 200 and a passive one of 80, the leader adds 280 and another member of
  // the team 80.
  const int leading = own->status() == PetStatus::Leader ? Find<PassiveSkillPo>(star.leaderSkill)->power : 0;
  return leading + Find<PassiveSkillPo>(star.passiveSkill)->power;
}

}  // namespace G
