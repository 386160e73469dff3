/*
 * Holds what differs between clans (name, jumps, animator, icons and animations) in one table that
 * the getters read through `Of`. Unknown ids get a fallback row there, so the getters need no
 * check of their own; only GetClanName tells the two apart.
 */
#include "features/role/NewClanType.h"

#include "config/KLocalization.h"
#include "util/Lists.h"
#include "world/states/MMOSetting.h"

namespace G {

struct NewClanType::Traits {
  int id, nameId;
  MMOSetting::JumpValues jumpEndTime;
  MMOSetting::JumpEffects jumpEffect;
  int animatorId;
  const char *skillIcon, *animations;
};

// An unknown clan moves like `CLAN_TYPE_ALL`.
const NewClanType::Traits& NewClanType::Of(int clanId) {
  using S = MMOSetting;
  // The rows are static, so references into them outlive the call. The fallback below picks a row
  // by index, not by id, so a row put in front of it would change what unknown clans get. Some
  // settings are shared: clans 2 and 4 jump with the end times of row 0.
  static constexpr Traits clans[] = {
      {0, 17800033, S::ROLE_JUMP_ENDTIME_SL, S::ROLE_JUMP_EFFECT_SL, 160001, "", ""},
      {1, 17800034, S::ROLE_JUMP_ENDTIME_XS, S::ROLE_JUMP_EFFECT_XS, 160001, "skill_icon_xueshan", "Role_10001"},
      {2, 17800035, S::ROLE_JUMP_ENDTIME_SL, S::ROLE_JUMP_EFFECT_TM, 160007, "skill_icon_tangmen", "Role_10001"},
      {3, 17800036, S::ROLE_JUMP_ENDTIME_QC, S::ROLE_JUMP_EFFECT_QC, 160006, "skill_icon_qingcheng", "Role_10001"},
      {4, 17800037, S::ROLE_JUMP_ENDTIME_SL, S::ROLE_JUMP_EFFECT_SL, 160002, "skill_icon_shaolin", "Role_10002"},
      {5, 17800038, S::ROLE_JUMP_ENDTIME_EM, S::ROLE_JUMP_EFFECT_EM, 160003, "skill_icon_emei", "Role_10003"},
      {6, 17800039, S::ROLE_JUMP_ENDTIME_WD, S::ROLE_JUMP_EFFECT_WD, 160005, "skill_icon_wudu", "Role_10005"},
  };
  const auto clan = std::ranges::find(clans, clanId, &Traits::id);
  return clan == std::end(clans) ? clans[CLAN_TYPE_ALL] : *clan;
}

Str NewClanType::GetClanName(int clanId) {
  const Traits& clan = Of(clanId);
  // For an unknown clan, say 9, `Of` returns a row whose id is not 9, and the name stays empty
  // instead of being another clan's.
  return clan.id == clanId ? KLocalization::GetLocalString(clan.nameId) : Str();
}

const std::array<float, 4>& NewClanType::GetClanJumpEndTime(int clanId) { return Of(clanId).jumpEndTime; }

const std::array<int, 4>& NewClanType::GetClanJumpEffect(int clanId) { return Of(clanId).jumpEffect; }

std::vector<int> NewClanType::getJumpEffectListByClanId(int clanId) {
  const auto& jumps = GetClanJumpEffect(clanId);
  // The result holds the four jump effects first, then the trail and the two followers, seven in
  // all. The last three come from lists counted from 1, so clan 1 takes their first entries; they
  // are looked up by the id itself, without the fallback of `Of`.
  std::vector<int> effects(jumps.begin(), jumps.end());
  effects.push_back(At1(MMOSetting::ROLE_JUMP_EFFECT_TRAIL, clanId));
  effects.push_back(At1(MMOSetting::ROLE_JUMP3_EFFECT_FOLLOW, clanId));
  effects.push_back(At1(MMOSetting::ROLE_JUMP4_EFFECT_FOLLOW, clanId));
  return effects;
}

int NewClanType::GetClanAnimatorId(int clanId) { return Of(clanId).animatorId; }

std::string NewClanType::getClanSkillIconPath(int clan) { return Of(clan).skillIcon; }

std::string NewClanType::GetClanAnimPath(int clan) { return Of(clan).animations; }

}  // namespace G
