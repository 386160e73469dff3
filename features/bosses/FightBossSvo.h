#pragma once

#include "util/Names.h"

namespace G {

struct ChallengeBossPo;
struct DungeonPo;
struct NewItemPo;
struct NewMonsterPo;

// What one guild has dealt a guild boss.
struct FightBossGuildSvo {
  std::int64_t GuildId = 0;
  std::string GuildName;
  std::int64_t GuildDamage = 0, BossHp = 0;
  bool IsSelfGuild = false;
};

// A guild boss's dungeon.
struct FightBossDungeonSvo {
  int DungeonTemplateId = 0;
  Row<DungeonPo> DunPo;
  Row<ChallengeBossPo> ChallengeBoss;
  Row<NewMonsterPo> Monster;
  std::int64_t BossHp = 0, TotalDamage = 0;
  int JoinRoleNum = 0;
  bool IsSelfJoined = false;
  std::vector<Ptr<FightBossGuildSvo>> Guilds;

  // Looks up the three rows. False, with a line in the log, when one is missing.
  bool SetDungeonTemplateId(int id);
  bool IsDead() const { return BossHp <= 0; }
  Ptr<FightBossGuildSvo> GetSelf() const;
  // The leading guild, or the leading four, and then the player's own.
  std::vector<Ptr<FightBossGuildSvo>> SortDamAddMine(bool expand);
};

// The auction of a boss's drop. Times are server seconds.
struct FightBossPmAucSvo {
  struct PmItemSvo {
    int ItemId = 0, Num = 0;
  };

  int AucId = 0, GroupId = 0, TargetId = 0;
  std::vector<PmItemSvo> Items;
  int PayItemId = 0, PayNumMin = 0, PayNumMax = 0, PayNumStep = 0;
  int StartSecs = 0, EndSecs = 0;
  int DealSecs = 0;       // 0 while it is open
  bool IsMaxPay = false;  // somebody has bid; the highest bid follows
  std::int64_t RoleId = 0, GuildId = 0;
  std::string RoleName, GuildName;
  int CurrentPayNum = 0, CurrentPaySecs = 0;
  int Index = 0;  // in the last list of sold ones

  bool IsSelf() const;
  int GetItemId() const;  // raises unless it has one item
  Row<NewItemPo> GetItemPo() const;
  int GetDeltaPayPrize() const { return PayNumStep; }
  bool IsOpen() const;  // for bids
  std::string GetRemindTimeString() const;
};

}  // namespace G
