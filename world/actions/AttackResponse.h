/*
 * Describes what an attack does to one side: a change of pose, a set of buffs and further effects.
 * `AttackResponse` is the root and owns the rest, buffs by value and pose effects by pointer. The
 * initial values stand for a record that asks for nothing special.
 */
#pragma once

#include "world/actions/PoseEffect.h"
#include "world/combat/IdentityType.h"

namespace G {

// Follow-up effects and buffs share their file with the server, which alone acts on them.

enum class AttackBehaviourType {
  // Values count up from 0 by position, so a new entry put anywhere but last shifts the numbers of
  // those after it.
  changeTarget,
  changeDiffTarget,
  copyBallistic,
  newBallistic,
  spawnPet,
  spawnMirror,
  revive
};

struct OtherEffect {
  int id = 0, delay = 0;
  AttackBehaviourType type = AttackBehaviourType::changeTarget;
  int num = 0;
  std::string param;

  void Fields(JsonFields& f);
};

struct AttribEffect {
  int id = 0;
  float damageRatio = 0, damageRatioAdd = 0, damageNum = 0, damageNumAdd = 0;
  int abnormalTypes = AbnormalType::none;

  void Fields(JsonFields& f);
};

enum class AttribType {
  hp,
  maxHp,
  attackSpeed,
  moveSpeed,
  attack,
  defence,
  shield,
  criticalRatio,
  aroundFriendCount,
  aroundSelfPetCount,
  aroundEnemyCount
};

enum class BuffEffectConditionType {
  onlyratio,
  attribLarge,
  attribEqual,
  attribLess,
  dieState,
  onBuff,
  onCastSkill,
  onHurtBySkill,
  onCastCritical,
  onHurtCritical
};

struct BuffEffectCondition {
  int id = -1;
  bool powerDecision = false;  // it decides alone
  BuffEffectConditionType type = BuffEffectConditionType::onlyratio;
  // The default, 10000, is a ratio of 1; 2500 would be a quarter. The type holds no more than
  // 32767.
  std::int16_t triggerRatio = 10000;  // ten-thousandths
  // An int rather than the enum type, as are the other target types here that hold bits.
  int targetType = IdentityType::self;
  AttribType attribId = AttribType::hp;
  int checkValue = 0;
  std::string paramsExt;

  void Fields(JsonFields& f);
};

enum class BuffOverLayType { timeOverlay, effectOverlay };

struct BuffData {
  int id = 0, tid = 0;
  int lifeTime = 0, effectCount = 0, interval = -1;
  std::vector<BuffEffectCondition> conditions;
  BuffOverLayType overlayType = BuffOverLayType::timeOverlay;
  int overlayCount = 1;
  std::string buffIcon, HUDTxt, HUDTemplate;
  std::string beginEffectTemplate, keepEffectTemplate, endEffectTemplate;
  // A pointer, so that a buff without a pose effect differs from one whose pose effect has only
  // default values.
  Ptr<PoseEffect> poseEffect;
  std::vector<AttribEffect> buffEffects;

  void Fields(JsonFields& f);
};

// What happens to one side of an attack at one moment.
struct AttackResponse {
  int id = -1;
  Ptr<PoseEffect> poseEffect;  // may be none
  std::vector<BuffData> buffs;
  std::vector<OtherEffect> otherEffect;
  std::string showEffect;

  void Fields(JsonFields& f);
};

}  // namespace G
