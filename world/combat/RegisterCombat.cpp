/*
 * Connects combat to the rest of the program: the reset of BattleProxy, the animator hook for
 * rising numbers and the handlers of the server's battle commands. It has to run before the first
 * of these commands is to be handled.
 */
#include "engine/Engine.h"
#include "net/CommandManager.h"
#include "net/wire/ProtocolOut.h"
#include "world/combat/BattleMessage.h"
#include "world/combat/BattleProxy.h"
#include "world/combat/NumberRise.h"

namespace G {

void RegisterCombat() {
  AtReset(&BattleProxy::ResetInBattle);
  // The string is independent of the class name, so renaming the class leaves the registered name
  // as it was.
  engine::StateHook::Register<NumberRise>("NumberRise");

  using Message::BattleMessage;
  // Names on the two sides don't always match: CMD_MAP_REPEL, for one, goes to ServerOnLash.
  CommandManager::Bind(ProtocolOut::CMD_BUFF_RESULT, &BattleMessage::BuffResult);
  CommandManager::Bind(ProtocolOut::CMD_MAP_ATK, &BattleMessage::ServerSbCast);
  CommandManager::Bind(ProtocolOut::CMD_MAP_BALLISTIC_INFO, &BattleMessage::ServerSpawnBullet);
  CommandManager::Bind(ProtocolOut::CMD_MAP_BUFF, &BattleMessage::ServerOnBuff);
  CommandManager::Bind(ProtocolOut::CMD_MAP_CREATURE_ROTATE_START, &BattleMessage::ServerOnRotate);
  CommandManager::Bind(ProtocolOut::CMD_MAP_DAMAGE, &BattleMessage::ServerSbHurt);
  CommandManager::Bind(ProtocolOut::CMD_MAP_DIR_END, &BattleMessage::ServerOnDirEnd);
  CommandManager::Bind(ProtocolOut::CMD_MAP_DIR_START, &BattleMessage::ServerOnDirStart);
  CommandManager::Bind(ProtocolOut::CMD_MAP_ENTERBATTLE, &BattleMessage::mapEnterBattle);
  CommandManager::Bind(ProtocolOut::CMD_MAP_HATRED_LINE, &BattleMessage::ServerHateLine);
  CommandManager::Bind(ProtocolOut::CMD_MAP_REPEL, &BattleMessage::ServerOnLash);
  CommandManager::Bind(ProtocolOut::CMD_SKILL_INTERRUPT, &BattleMessage::InterrupSkill);
}

}  // namespace G
