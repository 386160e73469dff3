/*
 * Turns the server's word on the fight into calls on the characters it names. An id is looked up
 * anew in the current scene for each call, so no character is held between calls. Effects on a
 * fighter go to its battle controller or its wrap, while damage areas, turning bullets and hate
 * lines go to ActBatScriptlet without a lookup here. The one piece of state is the fighting flag,
 * which stays until LeaderEnterBattle or ResetInBattle changes it.
 */
#include "world/combat/BattleProxy.h"

#include "config/records/NewSkillPo.h"
#include "engine/scene/Clock.h"
#include "framework/Facade.h"
#include "hud/notices/MainHintAlert.h"
#include "world/Ground.h"
#include "world/OwnNotes.h"
#include "world/WorldNotes.h"
#include "world/actions/ActController.h"
#include "world/characters/Hero.h"
#include "world/characters/Monster.h"
#include "world/combat/ActBatScriptlet.h"
#include "world/combat/BatController.h"
#include "world/combat/CharacterWrap.h"
#include "world/combat/SkillHelper.h"
#include "world/scene/SceneController.h"

namespace G {

Ref<Character> BattleProxy::CharacterOf(int id) {
  const auto scene = SceneController::Instance();
  return scene ? scene->getCharacter(id) : nullptr;
}

Ptr<BatController> BattleProxy::BattleOf(int id) {
  const auto character = CharacterOf(id);
  return character ? character->BatCtrl() : nullptr;
}

void BattleProxy::BroadCastPlaySkill(int casterId, const std::vector<int>& targetsIds, int skillId,
                                     const std::vector<int>& x, const std::vector<int>& z, int newX, int newZ) {
  const auto caster = CharacterOf(casterId);
  // A cast by somebody outside the scene ends here, so it raises no warning either.
  if (!caster || !caster->BatCtrl() || caster->characterWrap->IsDirty(true)) return;
  if (caster->As<Monster>()) caster->RunStop(false);
  caster->BatCtrl()->PlaySkill(skillId, targetsIds, x, z, newX, newZ);
  DisplayBattleWarningMsg(targetsIds, skillId, casterId);
}

void BattleProxy::DisplayBattleWarningMsg(const std::vector<int>& ids, int sid, int castId) {
  const auto skill = Find<NewSkillPo>(sid);
  if (!skill || skill->hintsID < 1) return;
  Facade::SendNotification(NotificationConstant::BATTLE_WARNING_ALERT, New<BattleWarning>(sid, castId, ids, skill));
}

void BattleProxy::InterrupSkill(int fromWho, int skillOwner, int skillId) {
  const auto owner = CharacterOf(skillOwner), breaker = CharacterOf(fromWho);
  // Both sides are needed: the skill is found through the owner's action controller, and the break
  // is told who caused it.
  if (!owner || !owner->ActCtrl() || !breaker || !breaker->characterWrap) return;
  const auto skill = owner->ActCtrl()->GetBindSkill(skillId, false);
  if (skill) skill->BreakSkill(breaker->characterWrap.Get(), owner->characterWrap.Get());
}

void BattleProxy::BroadCastOnHurt(int targetId, int casterId, int hp, int hpMax, int damage, int damageType,
                                  int skillId) {
  constexpr float kFlashPause = 1.5f;
  const auto target = CharacterOf(targetId);
  if (!target) return;
  // Set first, so that the new maximum is in place when the hit is applied. A maximum of 0 is
  // ignored, and so is one for a hero.
  if (hpMax != 0 && !target->As<Hero>()) target->characterVo->batHpMax = hpMax;
  const auto battle = target->BatCtrl();
  // The sign turns because a change of health is passed on: a damage of 30 becomes -30. Without a
  // battle controller the health still changes, but no hurt effect plays.
  if (!battle) return target->ChangeHp(hp, -damage, casterId, damageType);
  battle->OnHurt(casterId, hp, -damage, damageType, skillId, 0);
  // The time is noted only when the effect plays, so steady hits can't put it off for good. After
  // a long quiet, hits at 10.0, 11.0 and 11.6 flash at 10.0 and 11.6.
  if (damage <= 0 || Clock::Time() - target->hurtTime <= kFlashPause) return;
  target->hurtTime = Clock::Time();
  battle->CommonOnHurtEffect({});
}

void BattleProxy::BroadCastOnBuff(int targetId, const ServerBuffVo& buff) {
  const auto target = CharacterOf(targetId);
  if (!target || !target->characterWrap) return;
  target->characterWrap->ReportBuff(buff);
}

void BattleProxy::BroadCastOnLash(int casterId, int targetId, int x, int z, int skillId, int speed) {
  if (!BattleOf(casterId) || !BattleOf(targetId)) return;
  const auto caster = CharacterOf(casterId), target = CharacterOf(targetId);
  if (caster->hasDestroyed || target->characterWrap->IsDirty(true)) return;
  const auto pose = SkillHelper::GetAttackeePoseEffect(skillId, 0);
  if (!pose || pose->id == -1) return;

  Vector3 landing = FromHundredths(x, 0, z), onGround = landing;
  // onGround is corrected in place. The target's record takes the corrected point, while the
  // forced move keeps the server's x and z and borrows just the corrected height.
  SkillHelper::AdjustNavmeshPos(caster->Position(), onGround, pose->stepHeight, pose->canCrossDiffNav, true);
  target->characterVo->pos = onGround;
  landing.y = onGround.y;
  target->BatCtrl()->OnForcemove(*pose, landing, target->Position(), caster->characterWrap.Get(),
                                 FromHundredths(speed));
}

void BattleProxy::BroadCastOnDirStart(int targetId, float dir, float dirTarget, float speed) {
  if (const auto battle = BattleOf(targetId)) battle->StartChangeDir(dir, dirTarget, speed);
}

void BattleProxy::BroadCastOnDirEnd(int targetId, float dir) {
  if (const auto battle = BattleOf(targetId)) battle->EndChangeDir(dir);
}

void BattleProxy::BroadCastSpawnBullet(int casterId, int skillId, int ballisticId, int x, int z) {
  ActBatScriptlet::Instance()->CreateServerDamageArea(casterId, skillId, ballisticId, x, z);
}

void BattleProxy::BroadCastBulletRotate(int bulletUid, float startAngle, int radius, float speed) {
  // The radius is turned into units here, 250 into 2.5; the speed comes as a float and goes on
  // unchanged.
  ActBatScriptlet::Instance()->BroadCastOnRotate(bulletUid, startAngle, FromHundredths(radius), speed);
}

void BattleProxy::ServerHateLine(int bossId, int playerId) {
  ActBatScriptlet::Instance()->ServerHateLine(bossId, playerId);
}

void BattleProxy::LeaderEnterBattle(bool enter) {
  // Set before the notification, so that a listener who asks inBattle() gets the new answer.
  // Leaving the fight sends nothing.
  _inBattle = enter;
  if (!enter) return;
  Facade::SendNotification(NotificationConstant::IN_BATTLE);
  const auto hero = SceneController::CurrentHero();
  if (hero && hero->isRidingHorse && !SceneController::autoFindVo) hero->RequestDisMountMyHorse();
}

}  // namespace G
