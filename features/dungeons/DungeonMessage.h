/*
 * Declares static handlers that each consume one command's body from the ByteArray, and the
 * private steps they share. RecvDungeonInfo leads into Begin, which prepares the hero and the
 * damage table; RecvDungeonAccount leads into ShowLoss or ShowWin. There is no instance and no
 * state here.
 */
#pragma once

#include "util/Names.h"

namespace G {
class ByteArray;
struct DungeonAccountData;
struct DungeonDamageInfoData;
struct DungeonInfoData;
struct DungeonPo;
}  // namespace G

namespace Message {

// The server's commands for a dungeon run, from the ready check to the settlement.
class DungeonMessage {
 public:
  static void RecvDungeonEnterReadyCaptain(G::ByteArray& command);
  static void RecvDungeonEnterReady(G::ByteArray& command);
  static void RecvDungeonCloseReadyCaptain(G::ByteArray& command);
  static void RecvDungeonTianGangDiShaOpen(G::ByteArray& command);
  static void RecvDungeonTianGangDiShaState(G::ByteArray& command);

  static void RecvDungeonInfo(G::ByteArray& command);
  static void RecvDungeonDamageInfo(G::ByteArray& command);
  static void raidAllDie(G::ByteArray& command);
  static void raidClearAllDie(G::ByteArray& command);
  static void CMD_RAID_GUARD_INFO(G::ByteArray& command);
  static void CMD_RAID_GUARD_NEW_INFO(G::ByteArray& command);
  static void ResonseRaidTalk(G::ByteArray& command);
  static void guanZhanNum(G::ByteArray& command);

  static void RecvDungeonAccount(G::ByteArray& command);
  static void MarryRaidFinish(G::ByteArray&) {}

 private:
  // Expects the proxy to hold the dungeon's id and state already, as RecvDungeonInfo stores both
  // first.
  static void Begin(const G::DungeonPo& dungeon, const Ptr<G::DungeonInfoData>& info);
  static void PrepareHero(int state);
  static void CreatDungeonDamageItem();
  // Serves the empty table at the start as well as each later report that has rows.
  static void ShowDamage(const List<G::DungeonDamageInfoData>& rows);
  static void ShowLoss(const G::DungeonAccountData& account);
  static void ShowWin(const Ptr<G::DungeonAccountData>& account);
};

}  // namespace Message
