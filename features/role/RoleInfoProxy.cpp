/*
 * Holds the state of the player's own role between server updates and translates levels into what
 * is shown. The record and the attributes belong to the single instance and are emptied by Reset,
 * while the level functions are static and read the configuration tables. Rank and level within it
 * both come from one row per level, and the texts and badges build on these two numbers.
 */
#include "features/role/RoleInfoProxy.h"

#include "config/records/NewLvConfigPo.h"
#include "config/records/NewSkillPo.h"
#include "config/records/WuzheStatePo.h"
#include "engine/Engine.h"
#include "features/role/ExpAddMessage.h"
#include "features/role/RoleAttributeType.h"
#include "framework/Facade.h"
#include "login/UserPersistentData.h"
#include "ui/images/ExtendImage.h"
#include "util/Format.h"
#include "util/Text.h"
#include "world/characters/Hero.h"
#include "world/combat/BattleProxy.h"
#include "world/scene/SceneController.h"

namespace G {

Ref<RoleInfoProxy> RoleInfoProxy::Instance() { return Facade::Proxy<RoleInfoProxy>(); }

void RoleInfoProxy::Reset() {
  listBuffs = {};
  reSetBuff();
  // A new record replaces the old one, so no field can carry over to the next role.
  roleBaseInfo = New<RoleBaseInfoVO>();
  attributes_.clear();
  Message::ExpAddMessage::ServerDays = 0;  // the next role may live on a younger server
  BattleProxy::ResetInBattle();
}

// Without a hero in the scene, the id from the last call that found one is returned, or 0 if there
// was none yet.
int RoleInfoProxy::getMyUID() {
  if (const auto hero = SceneController::CurrentHero(); hero && hero->characterVo) MyUID = hero->characterVo->id;
  return MyUID;
}

void RoleInfoProxy::SaveSkillReleaseSettings() const {
  constexpr int kActiveSkill = 1;
  const auto stored = UserPersistentData::GetOrNew();
  auto& roles = stored->userOwnRoleList;
  // A role already in the list is left alone; otherwise each call would overwrite the player's own
  // choices with the defaults.
  if (std::ranges::find(roles, roleBaseInfo->roleid, &UserOwnRoleVO::roleId) != roles.end()) return;
  UserOwnRoleVO role{.roleId = roleBaseInfo->roleid};
  for (const auto skill : All<NewSkillPo>()) {
    // Normal attacks and skills that aren't active are left out, so the list holds only the active
    // skills of the role's clan.
    if (skill->career == roleBaseInfo->clan && skill->skillType == kActiveSkill && !skill->isNormalAttack) {
      role.skillSettings.push_back({.skillId = skill->baseSkillId, .selected = true});
    }
  }
  roles.push_back(std::move(role));
  UserPersistentData::Save(stored);
}

int RoleInfoProxy::GetAttriValueInt(int id) const {
  const auto found = attributes_.find(id);
  return found == attributes_.end() ? 0 : found->second;
}

// Hundredths become percent with one decimal: 1250 is shown as 12.5%. Other attributes are printed
// as whole numbers.
std::string RoleInfoProxy::GetAttriValueString(int id) const {
  const int value = GetAttriValueInt(id);
  return IsFloatAttribute(id) ? Format("{0:0.0}%", value / 100.0) : std::to_string(value);
}

// The range goes by number, so an attribute added between its two ends counts as a percentage
// unless it is excluded like ATTRIBUTE_TYPE_YINGWU.
bool RoleInfoProxy::IsFloatAttribute(int id) {
  using Type = RoleAttributeType;
  if (id == Type::ATTRIBUTE_TYPE_CRI_DAMAGE_RATE || id == Type::ATTRIBUTE_TYPE_CRI_RATE_ADD) return true;
  return id >= Type::ATTRIBUTE_TYPE_XUANYUNQIANGHUA && id <= Type::ATTRIBUTE_TYPE_JINENG4SHANGHAIJIACHENG &&
         id != Type::ATTRIBUTE_TYPE_YINGWU;
}

int RoleInfoProxy::MaxLevel() {
  const auto levels = All<NewLvConfigPo>();
  // Returned before anything is cached, so that a call made too early doesn't fix the maximum at
  // 0.
  if (levels.empty()) return 0;  // not loaded yet
  if (!maxLevel_) {
    maxLevel_ = 0;
    AtReset([] { maxLevel_.reset(); });
    for (const auto level : levels) {
      // The first row without a rank or a level ends the count: with rows 1 to 80 filled and 81
      // blank, the maximum is 80, even if filled rows follow.
      if (level->stateName.Empty() || level->stateLv.Empty()) break;
      maxLevel_ = level->id;
    }
  }
  return *maxLevel_;
}

std::int64_t RoleInfoProxy::getExpByLevel(int lv) {
  const auto level = Find<NewLvConfigPo>(lv);
  return level ? level->exp : 0;
}

// Adds the full cost of each level left behind. From level 3 with 80 to level 5 with 10, at costs
// of 100 and 150, the gain is 10 - 80 + 100 + 150 = 180. Within one level it is the plain
// difference.
std::int64_t RoleInfoProxy::calExpChangeByLvl(int lastLv, int newLv, std::int64_t lastExp, std::int64_t curExp) {
  std::int64_t gained = curExp - lastExp;
  for (int lv = lastLv; lv < newLv; ++lv) gained += getExpByLevel(lv);
  return gained;
}

int RoleInfoProxy::GetRankByLv(int lv) {
  if (lv > MaxLevel()) return DISPLAY_MAX_RANK;
  const auto level = Find<NewLvConfigPo>(lv);
  return level ? text::Int(level->stateName, 0) : 0;
}

int RoleInfoProxy::GetRankLevelByLv(int lv) {
  if (lv > MaxLevel()) return DISPLAY_MAX_LEVEL;
  const auto level = Find<NewLvConfigPo>(lv);
  return level ? text::Int(level->stateLv, 0) : 0;
}

// Ranks above DISPLAY_MAX_RANK take the name of that rank; rank 0 has none, even if a row exists.
std::string RoleInfoProxy::GetRankNameByRank(int rank) {
  const auto state = Find<WuzheStatePo>(std::min(rank, DISPLAY_MAX_RANK));
  return rank != 0 && state ? state->Name().Text() : "";
}

std::string RoleInfoProxy::GetRankLevelStrByLv(int lv) {
  return Format(KLocalization::GetLocalString(24000302), GetRankNameByLv(lv), GetRankLevelByLv(lv));
}

std::string RoleInfoProxy::GetRankLevelStrByLv2(int lv) {
  return GetRankNameByLv(lv) + std::to_string(GetRankLevelByLv(lv));
}

// Without a name the number stands alone, which avoids an empty first line.
std::string RoleInfoProxy::GetRankLevelStrByLv3(int lv) {
  const std::string name = GetRankNameByLv(lv);
  if (name.empty()) return std::to_string(GetRankLevelByLv(lv));
  return Format("{0}\n{1}{2}", name, GetRankLevelByLv(lv), KLocalization::GetLocalString(22500605));
}

void RoleInfoProxy::SetSpriteS(int rank, const Ref<ExtendImage>& image, bool nativeSize) {
  ShowBadge(rank, *image, "WuZheJingJieS", "wjzz_lv2_", nativeSize);
}

void RoleInfoProxy::SetSpriteL(int rank, const Ref<ExtendImage>& image, bool nativeSize) {
  ShowBadge(rank, *image, "WuZheJingJieL", "wjzz_lv_", nativeSize);
}

// The rank is padded to two digits to match the sprite names: rank 3 in the small set gives
// wjzz_lv2_03.
void RoleInfoProxy::ShowBadge(int rank, ExtendImage& image, std::string_view atlas, std::string_view prefix,
                              bool nativeSize) {
  if (rank < 1) return image.SetEnabled(false);
  image.SetSprite(atlas, Format("{0}{1:00}", prefix, rank), nativeSize);
}

}  // namespace G
