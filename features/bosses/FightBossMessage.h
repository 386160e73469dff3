#pragma once

namespace G {
class ByteArray;
struct FightBossDungeonSvo;
struct FightBossPmAucSvo;
}  // namespace G

namespace Message {

// The server's commands for guild bosses and auctions.
class FightBossMessage {
 public:
  static void OnResponseGuildBossInfos(G::ByteArray& command);
  static void OnResponseServerAucMsg(G::ByteArray& command);
  static void OnResponseServerAucPay(G::ByteArray& command);

 private:
  static void ReadFight(G::ByteArray& command, G::FightBossDungeonSvo& dungeon);
  static void ReadAuction(G::ByteArray& command, G::FightBossPmAucSvo& auction);
  static void ReadHighestBid(G::ByteArray& command, G::FightBossPmAucSvo& auction);
};

}  // namespace Message
