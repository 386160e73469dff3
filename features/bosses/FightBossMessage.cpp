#include "features/bosses/FightBossMessage.h"

#include "features/bosses/FightBossProxy.h"
#include "features/bosses/OwnNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "net/wire/ByteArray.h"
#include "ui/dialogs/PopTips.h"

namespace Message {

void FightBossMessage::OnResponseGuildBossInfos(G::ByteArray& command) {
  for (int left = command.ReadShort(); left > 0; --left) {
    const auto dungeon = New<G::FightBossDungeonSvo>();
    const bool known = dungeon->SetDungeonTemplateId(command.ReadVarint32());
    ReadFight(command, *dungeon);
    if (known) G::FightBossProxy::Instance()->OnResponseFightInfos(dungeon);
  }
  G::Facade::SendNotification(G::NotificationConstant::UPDATE_ALLFIGHTBOSS_INFO);
}

void FightBossMessage::ReadFight(G::ByteArray& command, G::FightBossDungeonSvo& dungeon) {
  dungeon.BossHp = command.ReadLong();
  dungeon.JoinRoleNum = command.ReadVarint32();
  dungeon.IsSelfJoined = command.ReadBool();
  for (int left = command.ReadShort(); left > 0; --left) {
    const auto guild = New<G::FightBossGuildSvo>();
    guild->GuildId = command.ReadLong();
    guild->GuildName = command.ReadString();
    guild->GuildDamage = command.ReadLong();
    guild->BossHp = dungeon.BossHp;
    guild->IsSelfGuild = guild->GuildId == G::MyRole().guildId;
    dungeon.TotalDamage += guild->GuildDamage;
    dungeon.Guilds.push_back(guild);
  }
}

void FightBossMessage::OnResponseServerAucMsg(G::ByteArray& command) {
  for (int left = command.ReadShort(); left > 0; --left) {
    const auto auction = New<G::FightBossPmAucSvo>();
    ReadAuction(command, *auction);
    G::FightBossProxy::Instance()->OnResponsePmInfo(auction);
  }
  G::Facade::SendNotification(G::NotificationConstant::UPDATE_PM_MSGS);
}

void FightBossMessage::ReadAuction(G::ByteArray& command, G::FightBossPmAucSvo& auction) {
  auction.AucId = command.ReadVarint32();
  auction.GroupId = command.ReadByte();
  auction.TargetId = command.ReadVarint32();
  for (int left = command.ReadShort(); left > 0; --left) {
    auction.Items.push_back({command.ReadVarint32(), command.ReadVarint32()});
  }
  auction.PayItemId = command.ReadVarint32();
  auction.PayNumMin = command.ReadVarint32();
  auction.PayNumMax = command.ReadVarint32();
  auction.PayNumStep = command.ReadVarint32();
  auction.StartSecs = command.ReadInt();
  auction.EndSecs = command.ReadInt();
  auction.DealSecs = command.ReadInt();
  auction.IsMaxPay = command.ReadByte() == 1;
  if (auction.IsMaxPay) ReadHighestBid(command, auction);
}

void FightBossMessage::ReadHighestBid(G::ByteArray& command, G::FightBossPmAucSvo& auction) {
  auction.RoleId = command.ReadLong();
  auction.RoleName = command.ReadString();
  auction.GuildId = command.ReadLong();
  auction.GuildName = command.ReadString();
  auction.CurrentPayNum = command.ReadVarint32();
  auction.CurrentPaySecs = command.ReadInt();
}

void FightBossMessage::OnResponseServerAucPay(G::ByteArray& command) {
  command.ReadVarint32();
  if (command.ReadByte() == 1) G::Tip(22500001);
  G::FightBossProxy::Instance()->RequestPmInfos();  // the price has risen, by this bid or by another
}

}  // namespace Message
