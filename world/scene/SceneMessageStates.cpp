// The commands of SceneMessage that change the state of a character, and the cooldowns of the hero's skills.
#include "config/define/AnimationType.h"
#include "config/records/NewMonsterPo.h"
#include "engine/motion/Animator.h"
#include "features/cultivation/SkillProxy.h"
#include "features/equipment/EquipmentNotes.h"
#include "features/mounts/MountNotes.h"
#include "hud/HudNotes.h"
#include "hud/headbars/CharacterInfoBar.h"
#include "hud/revive/ReviveProxy.h"
#include "util/MapUtil.h"
#include "util/Numbers.h"
#include "world/Ground.h"
#include "world/WorldNotes.h"
#include "world/camera/CameraController.h"
#include "world/characters/CharacterMgr.h"
#include "world/characters/Monster.h"
#include "world/characters/MovableComp.h"
#include "world/combat/CharacterWrap.h"
#include "world/combat/GameCDMgr.h"
#include "world/combat/TweenEffectController.h"
#include "world/effects/EffectController.h"
#include "world/scene/SceneCommand.h"
#include "world/scene/SceneMessage.h"

namespace Message {

using G::CharacterStatusType;

static void CheckHeroDanger() {
  if (const auto cameras = G::CameraController::instance) cameras->CheckIfShowDangerEffect();
}

// For changes to the hero's own camp or mode, which may alter how he stands to everyone and not
// just to one character.
static void RefreshFriendsAndFoes() {
  G::CharacterMgr::resetRolesInfoBar();
  G::CharacterWrap::RefreshAllIdentityType();
}

// Resets the animator's parameter only. The character's status stays as it is until somebody
// changes it.
static void EndCharacterPose(Character& character) {
  if (character.animator)
    character.animator->SetInt(G::AnimationType::PARAMETERS_MOVESUBTYPE, G::CharacterAnimationSubType::NULL_);
}

// Once the animator has left the pose, if the character is still there.
static void AfterCharacterPose(const Ref<Character>& character, std::function<void()> act) {
  // The animator gets 0.1 to take in the reset parameter. Without a controller to delay it, the
  // act is dropped and not run at once.
  if (const auto delays = G::TweenEffectController::Instance()) {
    delays->DelayToInvokeDo(WhenAlive(character, std::move(act)), 0.1f);
  }
}

// Away from its killer, unless the ground there is missing or on another level.
static void KnockCorpseBack(Character& corpse, Vector3 killer) {
  constexpr float kFar = 3, kNear = 1.5f, kMostStep = 2, kSpeed = 15, kTime = 0.3f;
  const Vector3 at = corpse.Position();
  // Measured from the killer to the corpse, so that going on along this angle leads away from the
  // killer.
  const auto angle = static_cast<float>(G::MapUtil::getDegree(killer.x, killer.z, at.x, at.z));
  // Only x and z come from the range. The height is set far up so that the search for ground can
  // go downwards.
  const auto skyAt = [&](float range) {
    const Vector3 point = G::MapUtil::getTargetVectorByAngle(at, angle, range);
    return Vector3{point.x, G::kSkyHeight, point.z};
  };
  std::optional target = Character::GetTargetPosByRay(skyAt(kFar));
  // The first search reports a miss as Vector3::Zero, this one as an empty optional, hence the two
  // different tests. The second try is at half the distance, 1.5 instead of 3.
  if (target == Vector3::Zero) target = G::GroundBelow(skyAt(kNear), 0);
  // For a corpse at height 10, ground at 8.5 will do, while ground at 12 is refused, as the
  // difference has reached 2. The corpse then stays where it fell.
  if (!target || std::abs(target->y - at.y) >= kMostStep) return;
  corpse.movableComp->moveTo(*target, kSpeed, G::MovableComp::kAnyDirection, {}, false, kTime);
}

static void AnnounceHeroDeath(SceneController& scene, int killerId) {
  Facade::SendNotification(NotificationConstant::EQUIPMENT_LIST_CLOSE);
  // On this one map the killer is not named and no revival is offered. All the other steps of a
  // death apply there as well.
  if (SceneController::curScenePo->id != SceneMessage::ParBattleMapId()) {
    Facade::SendNotification(NotificationConstant::ROLE_KILLER, killerId);
    Facade::SendNotification(NotificationConstant::ROLE_REVIVE, true, "0");
  }
  Facade::SendNotification(NotificationConstant::ROLE_CONTROL_STOP_AUTO_ATTACK, "SceneMessage 2");
  CheckHeroDanger();
  SceneController::CallOffAim();
  scene.resetHeroMove();
  scene.setSelectTarget({});
  if (const auto hero = scene.hero; hero && hero->characterWrap) {
    hero->characterWrap->CleartTarget(G::CharacterWrap::kEnemy);
  }
}

// He lies there until he gets up elsewhere, and nobody would go on hunting him by himself.
static void LeaveFallen(SceneController& scene, const Player& fallen) {
  // Only a hero whose present enemy is the fallen one forgets his foe; a fight with somebody else
  // goes on.
  const auto wrap = scene.hero ? scene.hero->characterWrap : nullptr;
  if (wrap && wrap->Targets().at(G::CharacterWrap::kEnemy).id == fallen.characterVo->id) wrap->ForgetFoe();
}

void SceneMessage::mapHp(ByteArray& command) {
  const int id = command.ReadVarint32(), hp = command.ReadVarint32(), senderId = command.ReadVarint32();
  if (const auto character = NamedCharacter("mapHp", id)) {
    // Takes both the new value and the change against the one held so far: with 800 held and 650
    // reported, the change is -150. Healing gives a positive number.
    character->ChangeHp(hp, hp - character->characterVo->batHp, senderId, 0);
  }
}

void SceneMessage::mapDie(ByteArray& command) {
  constexpr int kThrownBack = 1;  // a monster's way to die
  const int id = command.ReadVarint32(), killerId = command.ReadVarint32();
  const std::string treasure = command.ReadString();
  const auto dead = NamedCharacter("mapDie", id);
  if (!dead) return;
  SceneController& scene = *SceneController::Instance();
  const auto monster = dead->As<G::Monster>();
  // Treasure falls only from a monster that the hero himself has killed in a dungeon. For other
  // deaths the string is read and left unused.
  if (monster && killerId == SceneController::curUid && SceneController::isInDungeon) {
    scene.dropTreasure(dead, treasure);
  }
  dead->Die();
  if (const auto killer = scene.getCharacter(killerId);
      killer && monster && monster->monsterPo->deathExpression == kThrownBack) {
    // Needs the killer in the scene, for his position gives the direction. It comes after Die(),
    // so the body is thrown as a corpse.
    KnockCorpseBack(*monster, killer->Position());
  }
  // The hero's death ends here. Only the death of another player can make the hero forget a foe; a
  // monster's death needs neither step.
  if (dead->IsLocal()) return AnnounceHeroDeath(scene, killerId);
  if (const auto player = dead->As<Player>()) LeaveFallen(scene, *player);
}

// Clears the death from the data, the animator and the status, for whoever has risen. The health
// bar, the effect and the check for danger at the end are the hero's alone.
void SceneMessage::mapResurrection(ByteArray& command) {
  constexpr int kRevivalEffect = 150001;
  const auto character = NamedCharacter("mapResurrection", command.ReadVarint32());
  if (!character) return;
  int& state = character->characterVo->state;
  if (state == RoleType::STATE_DIE) state = RoleType::STATE_STAND;  // or its next model would lie down again
  const auto bar = character->characterInfoBar;
  // CharacterDie starts its clip directly and not through a parameter, so the lying pose is left
  // by playing another clip directly.
  if (character->animator) character->animator->Play("Idle", 0, 0);
  character->ChangeStatus(CharacterStatusType::IDLE);
  if (bar) bar->InitInfoBar();
  character->ResetRealPoint();
  if (const auto revive = Facade::Proxy<G::ReviveProxy>()) revive->m_roleDied = false;
  if (!character->IsLocal()) return;
  if (bar) bar->SetHpBarIsShow(true);
  G::EffectController::Instance()->playRoleEffect(kRevivalEffect, &character->Node(), true);
  CheckHeroDanger();
}

void SceneMessage::mapMount(ByteArray& command) {
  const int id = command.ReadVarint32(), mount = command.ReadVarint32(), skin = command.ReadVarint32();
  const auto character = NamedCharacter("mapMount", id);
  if (!character) return;
  const auto player = character->As<Player>();
  if (!player) return LogUnknownCharacter("mapMount", id);
  // The old mount is kept for the last branch: a report of 0 for one who was on foot already takes
  // no horse away. The records are set before AddHorse(), also when that has to wait.
  const int before = std::exchange(player->characterVo->horseResourceId, mount);
  player->characterVo->horseSkinResourcesId = skin;
  // One in the middle of a gesture has to leave its pose first, so the horse comes a moment later.
  // Otherwise it comes at once.
  if (mount > 0 && player->currentStatus() == CharacterStatusType::PLAY_ANIMATION) {
    EndCharacterPose(*player);
    AfterCharacterPose(player, [player] { player->AddHorse(); });
  } else if (mount > 0) {
    player->AddHorse();
  } else if (mount == 0 && before != 0) {
    player->RemoveHorse();
  }
  // Sent without waiting for a horse that has been put off, so a listener can count on the records
  // but not yet on the horse.
  if (player->IsLocal()) Facade::SendNotification(NotificationConstant::HORSE_SELECT_UPDATE);
}

void SceneMessage::mapAction(ByteArray& command) {
  constexpr std::array kReady = {CharacterStatusType::IDLE, CharacterStatusType::MOVE,
                                 CharacterStatusType::PLAY_ANIMATION, CharacterStatusType::Battle};
  if (!SceneController::Instance()) return;
  std::vector<int> ids;
  // The ids come before the action that they share, so they are gathered first. A count of 0
  // leaves the list empty, and nothing is done.
  for (int left = command.ReadVarint32(); left > 0; --left) ids.push_back(command.ReadVarint32());
  const int action = command.ReadVarint32();
  for (const int id : ids) {
    const auto character = NamedCharacter("mapAction", id);
    if (!character || character->IsLocal()) return;  // the hero has begun by itself
    // One who is in any other status, such as dying or jumping, is passed over, and the gesture is
    // not made up for later.
    if (std::ranges::find(kReady, character->currentStatus()) == kReady.end()) continue;
    EndCharacterPose(*character);
    const auto player = character->As<Player>();
    if (!player) return;
    // The pose has just been reset, so that a gesture which follows another is seen by the
    // animator as a new one. The player and the action are captured by value, as the loop has
    // moved on by the time this runs.
    AfterCharacterPose(player,
                       [player, action] { player->ChangeStatus(CharacterStatusType::PLAY_ANIMATION, true, action); });
  }
}

void SceneMessage::campGrade(ByteArray& command) {
  const int id = command.ReadVarint32(), grade = command.ReadByte();
  const auto character = NamedCharacter("campGrade", id);
  if (!character) return;
  character->characterVo->grade = grade;
  if (character->characterInfoBar) character->characterInfoBar->SetTxtName(character->characterVo->name());
}

void SceneMessage::campBroadcast(ByteArray& command) {
  const int id = command.ReadVarint32(), camp = command.ReadByte();
  const auto character = NamedCharacter("campBroadcast", id);
  if (!character) return;
  // Sets the camp joined as well as the present one, whereas mapCamp changes only the present one.
  character->characterVo->joinCamp = character->characterVo->camp = camp;
  // A new camp for the hero changes how he stands to everybody, so all are refreshed. For anyone
  // else, refreshing that one character is enough.
  if (character->IsLocal()) return RefreshFriendsAndFoes();
  if (character->characterInfoBar) character->characterInfoBar->InitInfoBar();
  if (character->characterWrap) character->characterWrap->RefreshIdentity();
}

void SceneMessage::mapCamp(ByteArray& command) {
  if (!SceneController::Instance()) return;
  for (int left = command.ReadShort(); left > 0; --left) {
    const int id = command.ReadVarint32(), camp = command.ReadVarint32();
    if (const auto character = NamedCharacter("mapCamp", id)) character->characterVo->camp = camp;
  }
  // Once after the whole list, not per entry, since each refresh goes over all characters. An
  // empty list still brings it about.
  RefreshFriendsAndFoes();
}

void SceneMessage::creatureLevel(ByteArray& command) {
  const int id = command.ReadVarint32(), level = command.ReadVarint32();
  if (const auto character = NamedCharacter("creatureLevel", id)) character->characterVo->lv = level;
}

void SceneMessage::mapChangeName(ByteArray& command) {
  const int id = command.ReadVarint32();
  const std::string name = command.ReadString();
  if (const auto character = NamedCharacter("mapChangeName", id)) character->Rename(name);
}

void SceneMessage::creatureBattleStatus(ByteArray& command) {
  const int id = command.ReadVarint32(), status = command.ReadByte();
  if (const auto character = NamedCharacter("creatureBattleStatus", id)) character->characterVo->battleStatus = status;
}

void SceneMessage::rolePkMode(ByteArray& command) {
  const int id = command.ReadVarint32(), mode = command.ReadByte();
  const auto character = NamedCharacter("rolePkMode", id);
  if (!character) return;
  character->characterVo->pkMode = mode;
  // Another's mode needs only his own bar redrawn, but the identities of all are worked out again.
  // The hero's mode also redraws every bar and drops his selection, which was made under the old
  // mode.
  if (!character->IsLocal()) {
    if (character->characterInfoBar) character->characterInfoBar->InitInfoBar();
    return G::CharacterWrap::RefreshAllIdentityType();
  }
  Facade::SendNotification(NotificationConstant::ROLE_CHANGE_BATTLE_MODE_SEND_BACK);
  RefreshFriendsAndFoes();
  SceneController::Instance()->setSelectTarget({});
  SceneController::Instance()->ClearSelectEffect(false);
}

void SceneMessage::mapCanClick(ByteArray& command) {
  const int id = command.ReadVarint32();
  const bool selectable = command.ReadBool();
  const auto character = NamedCharacter("mapCanClick", id);
  if (!character) return;
  // Set before the identity is refreshed, so that the refresh can already take it into account.
  character->characterVo->isCanSelect = selectable;
  if (character->characterWrap) character->characterWrap->RefreshIdentity();
}

void SceneMessage::mapShow(ByteArray& command) {
  const auto character = NamedCharacter("mapShow", command.ReadVarint32());
  if (character) character->characterVo->isDebutShow = true;
}

void SceneMessage::changeSkillCD(ByteArray& command) {
  const int skillId = command.ReadVarint32(), cooldown = command.ReadVarint32();
  if (const auto skills = Facade::Proxy<G::SkillProxy>()) skills->changeSKillCD(skillId, cooldown);
}

// Shortens a cooldown that is running; for a key without one, nothing happens. The reduction comes
// in thousandths and is cut to whole seconds: with a cooldown of 10 that has run for 4, a
// reduction of 2500 counts as 2 and leaves 10 - 4 - 2 = 4.
void SceneMessage::skillCDUpdate(ByteArray& command) {
  const int key = command.ReadVarint32(), secondsOff = command.ReadVarint32() / 1000;
  const auto running = G::GameCDMgr::getInstance().getGameCD(key);
  const auto skills = Facade::Proxy<G::SkillProxy>();
  if (!running || !skills) return;
  skills->updateSkillCD(key, G::ToInt(running->cd - running->runTime - static_cast<float>(secondsOff)));
}

}  // namespace Message
