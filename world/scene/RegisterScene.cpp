/*
 * Ties the world scene into the rest of the client. It registers components and a window, names
 * what has to be cleared at a reset, provides the mediator for random events, and binds each
 * listed scene command to its handler in SceneMessage. It only sets up these links; the handlers
 * run later, when their commands are dispatched.
 */
#include "engine/Engine.h"
#include "framework/Provide.h"
#include "hud/headbars/CharacterInfoLayer.h"
#include "net/CommandManager.h"
#include "net/wire/ProtocolOut.h"
#include "world/characters/RobotController.h"
#include "world/scene/NavExport.h"
#include "world/scene/RondomBoxMediator.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneMessage.h"

namespace G {

void RegisterScene() {
  Register<NavExport>();
  Register<SceneController>();
  // Passed on to be called at a reset, not now, so that what these two classes remember does not
  // outlive it. A class that gathers similar state needs its own entry here.
  AtReset(&RobotController::ForgetAll);
  AtReset(&SceneController::ForgetAll);
  Provide<RondomBoxMediator>();
  // The mediator opens the window by this same constant, so registration and opening cannot drift
  // apart.
  Register<RandomBoxUI>({RandomBoxUI::kTemplate});

  using Message::SceneMessage;
  // The bindings are sorted by command name and each command occurs once. Keep it so when adding
  // one, as a second entry for a command is then easy to spot. Bind gets just the handler, without
  // an object to call it on.
  CommandManager::Bind(ProtocolOut::CMD_CAMP_BROADCAST, &SceneMessage::campBroadcast);
  CommandManager::Bind(ProtocolOut::CMD_CAMP_GRADE, &SceneMessage::campGrade);
  CommandManager::Bind(ProtocolOut::CMD_CREATURE_BATTLE_STATUS, &SceneMessage::creatureBattleStatus);
  CommandManager::Bind(ProtocolOut::CMD_CREATURE_LEVEL, &SceneMessage::creatureLevel);
  CommandManager::Bind(ProtocolOut::CMD_CREATURE_MINI, &SceneMessage::creatureMini);
  CommandManager::Bind(ProtocolOut::CMD_CREATURE_MOVESPEED, &SceneMessage::creatureMoveSpeed);
  CommandManager::Bind(ProtocolOut::CMD_CREATURE_REMOVE, &SceneMessage::creatureRemove);
  CommandManager::Bind(ProtocolOut::CMD_DIG_TREASURE, &SceneMessage::digTreasure);
  CommandManager::Bind(ProtocolOut::CMD_FIND_TREASURE, &SceneMessage::findTreasure);
  CommandManager::Bind(ProtocolOut::CMD_FINISH_TREASURE_MSG, &SceneMessage::finishTreasureMsg);
  CommandManager::Bind(ProtocolOut::CMD_GUILDROBBER_OPENNPC, &SceneMessage::guildRobberNpc);
  CommandManager::Bind(ProtocolOut::CMD_MAP_ACTION, &SceneMessage::mapAction);
  CommandManager::Bind(ProtocolOut::CMD_MAP_BACK_SCENE_BORN, &SceneMessage::mapBackSceneBorn);
  CommandManager::Bind(ProtocolOut::CMD_MAP_CAMP, &SceneMessage::mapCamp);
  CommandManager::Bind(ProtocolOut::CMD_MAP_CANCLICK, &SceneMessage::mapCanClick);
  CommandManager::Bind(ProtocolOut::CMD_MAP_CHANGENAME, &SceneMessage::mapChangeName);
  CommandManager::Bind(ProtocolOut::CMD_MAP_DIE, &SceneMessage::mapDie);
  CommandManager::Bind(ProtocolOut::CMD_MAP_HEARTBEAT, &SceneMessage::mapHeartBeat);
  CommandManager::Bind(ProtocolOut::CMD_MAP_HP, &SceneMessage::mapHp);
  CommandManager::Bind(ProtocolOut::CMD_MAP_JUMP, &SceneMessage::mapJump);
  CommandManager::Bind(ProtocolOut::CMD_MAP_JUMPDOWN, &SceneMessage::mapJumpDown);
  CommandManager::Bind(ProtocolOut::CMD_MAP_JUMPEND, &SceneMessage::mapJumpEnd);
  CommandManager::Bind(ProtocolOut::CMD_MAP_MOUNT, &SceneMessage::mapMount);
  // The start and end of a move use the constants that end in 1, while the position between them
  // has no such ending.
  CommandManager::Bind(ProtocolOut::CMD_MAP_MOVE_END1, &SceneMessage::mapMoveEnd);
  CommandManager::Bind(ProtocolOut::CMD_MAP_MOVE_POS, &SceneMessage::mapMovePos);
  CommandManager::Bind(ProtocolOut::CMD_MAP_MOVE_START1, &SceneMessage::mapMoveStart);
  // Most handlers are named after their command, but not this one, so search by the constant when
  // looking for what answers a message.
  CommandManager::Bind(ProtocolOut::CMD_MAP_NOTICE, &SceneMessage::ResponseMapNoticeMsg);
  CommandManager::Bind(ProtocolOut::CMD_MAP_QUERY_POS, &SceneMessage::mapQueryPos);
  CommandManager::Bind(ProtocolOut::CMD_MAP_READY, &SceneMessage::mapReady);
  CommandManager::Bind(ProtocolOut::CMD_MAP_SHOW, &SceneMessage::mapShow);
  CommandManager::Bind(ProtocolOut::CMD_MAP_TELEPORT, &SceneMessage::teleport);
  CommandManager::Bind(ProtocolOut::CMD_MAP_UID, &SceneMessage::mapUid);
  CommandManager::Bind(ProtocolOut::CMD_RAID_PLOT, &SceneMessage::raidPlot);
  CommandManager::Bind(ProtocolOut::CMD_RANDOM_MOSTER, &SceneMessage::RandomMoster);
  CommandManager::Bind(ProtocolOut::CMD_RANDOM_MOSTERAWARD, &SceneMessage::RandomMosterAward);
  // Not to be confused with CMD_MAP_BACK_SCENE_BORN above, which has a handler of its own.
  CommandManager::Bind(ProtocolOut::CMD_ROLE_BACK_BORN, &SceneMessage::ResponseJumpStickingPlace);
  CommandManager::Bind(ProtocolOut::CMD_ROLE_PKMODE, &SceneMessage::rolePkMode);
  // The command speaks of reviving and the handler of resurrection; they are the same link.
  CommandManager::Bind(ProtocolOut::CMD_ROLE_REVIVE, &SceneMessage::mapResurrection);
  // Two separate commands deal with skill cooldowns, and each has its own handler: this one and
  // CMD_SKILL_CD_INFO.
  CommandManager::Bind(ProtocolOut::CMD_SKILLCD, &SceneMessage::changeSkillCD);
  CommandManager::Bind(ProtocolOut::CMD_SKILL_CD_INFO, &SceneMessage::skillCDUpdate);
  CommandManager::Bind(ProtocolOut::CMD_VISIT_HUNDRED_GOUST_NPC, &SceneMessage::visitHundredGoustNpc);
  CommandManager::Bind(ProtocolOut::CMD_WORLDBOSS_MAXDAMAGE, &SceneMessage::worldBossMaxDamage);
}

}  // namespace G
