#pragma once

#include "net/wire/ByteArray.h"

namespace G {
class Character;
struct CharacterVo;
}  // namespace G

namespace Message {

// The commands that keep the scene in step with the server. Places travel in hundredths.
struct SceneMessage {
  // Where the current scene demands it, the player is asked first, or refused.
  static void RequestMapTeleport(int sceneID, std::function<void()> OnConfirm = {},
                                 std::function<void()> OnCancel = {});
  static void AskToLeaveScene(std::function<void()> leave, std::function<void()> OnCancel = {});
  static void RequestAction(int character, int animation);
  static void RequestJumpStickingPlace();  // for a hero that is stuck
  static void CancelFollow2Leader();
  static int ParBattleMapId();  // the battlefield's scene

  // The map as a whole.
  static void teleport(G::ByteArray& command);
  static void mapReady(G::ByteArray& command);
  static void mapUid(G::ByteArray& command);
  static void mapHeartBeat(G::ByteArray& command);
  static void ResponseJumpStickingPlace(G::ByteArray&) {}  // other commands move the hero
  static void mapQueryPos(G::ByteArray& command);
  static void mapBackSceneBorn(G::ByteArray& command);
  static void findTreasure(G::ByteArray& command);
  static void digTreasure(G::ByteArray&) {}  // other commands bring the find
  static void finishTreasureMsg(G::ByteArray& command);
  static void visitHundredGoustNpc(G::ByteArray& command);
  static void guildRobberNpc(G::ByteArray& command);
  static void raidPlot(G::ByteArray& command);
  static void RandomMoster(G::ByteArray& command);
  static void RandomMosterAward(G::ByteArray& command);
  static void ResponseMapNoticeMsg(G::ByteArray& command);
  static void worldBossMaxDamage(G::ByteArray& command);

  // Who comes into view and leaves it.
  static void creatureMini(G::ByteArray& command);
  static void creatureRemove(G::ByteArray& command);

  // Their moves.
  static void mapMoveStart(G::ByteArray& command);
  static void mapMoveEnd(G::ByteArray& command);
  static void mapMovePos(G::ByteArray& command);
  static void mapJump(G::ByteArray& command);
  static void mapJumpDown(G::ByteArray& command);
  static void mapJumpEnd(G::ByteArray& command);
  static void creatureMoveSpeed(G::ByteArray& command);

  // Their states.
  static void mapHp(G::ByteArray& command);
  static void mapDie(G::ByteArray& command);
  static void mapResurrection(G::ByteArray& command);
  static void mapMount(G::ByteArray& command);
  static void mapAction(G::ByteArray& command);
  static void campGrade(G::ByteArray& command);
  static void campBroadcast(G::ByteArray& command);
  static void mapCamp(G::ByteArray& command);
  static void creatureLevel(G::ByteArray& command);
  static void mapChangeName(G::ByteArray& command);
  static void creatureBattleStatus(G::ByteArray& command);
  static void rolePkMode(G::ByteArray& command);
  static void mapCanClick(G::ByteArray& command);
  static void mapShow(G::ByteArray& command);
  static void changeSkillCD(G::ByteArray& command);
  static void skillCDUpdate(G::ByteArray& command);
};

}  // namespace Message
