/*
 * Sorts the rows of each power ranking's table into the prize for first place, the tiers of ranks
 * below it and the rewards for reaching a power. Of picks the table by kind and keeps the result,
 * and the getters read from that.
 */
#include "features/events/RotatePowerRankProxy.h"

#include "config/Entries.h"
#include "config/StaticGroup.h"
#include "config/helpers/StringUtil.h"
#include "config/records/RotateRankPo.h"
#include "features/events/RotateActivityProxy.h"

namespace G {

// Null when the table has no tiers at all, or the kind has no table.
Ptr<RotatePowerRankListVo> RotatePowerRankProxy::GetPowerFristRankByType(int type) {
  const Lists& lists = Of(type);
  return lists.first || lists.tiers.empty() ? lists.first : lists.tiers.back();
}

void RotatePowerRankProxy::Lists::Add(int type, const RotateRankPo& row) {
  enum : int { kTier = 1, kReward };
  const auto award = StringUtil::GetIdNumberVoList(row.rankAward);
  if (row.type == kReward) {
    rewards.push_back(
        New<RotatePowerRankRewardVo>(RotatePowerRankRewardVo{type, row.id, text::Int(row.value, 0), award}));
  } else if (row.type == kTier) {
    // The entry's pair is read as lowest and highest rank.
    const auto [minRank, maxRank] = ReadEntry<IdNumberVo>(row.value);
    const auto tier = New<RotatePowerRankListVo>(RotatePowerRankListVo{type, row.id, minRank, maxRank, award});
    // Just the range 1 to 1 is the first place; 1 to 3 is an ordinary tier. A second row for 1 to
    // 1 is ignored.
    if (minRank != 1 || maxRank != 1) {
      tiers.push_back(tier);
    } else if (!first) {
      first = tier;
    }
  }
}

template <class Po>
RotatePowerRankProxy::Lists RotatePowerRankProxy::Read(int type) {
  Lists lists;
  for (const Row<Po> row : All<Po>()) lists.Add(type, *row);
  return lists;
}

const RotatePowerRankProxy::Lists& RotatePowerRankProxy::Of(int type) {
  static const std::map<int, Lists (*)(int)> kTables = {
      {RotateKind::Gem, &Read<RotateBaoShiRankPo>},       {RotateKind::Pet, &Read<RotateChongWuRankPo>},
      {RotateKind::SoulStone, &Read<RotateHunShiRankPo>}, {RotateKind::WarriorSoul, &Read<RotateWuHunRankPo>},
      {RotateKind::MartialArt, &Read<RotateWuXueRankPo>}, {RotateKind::Equipment, &Read<RotateZhuangBeiRankPo>},
      {RotateKind::Mount, &Read<RotateZuoQiRankPo>},
  };
  if (!lists_.contains(type) && kTables.contains(type)) lists_[type] = kTables.at(type)(type);
  // A kind without a table, such as TodayPay, gets an empty entry here. The returned reference
  // stays good when other kinds are added, since std::map doesn't move its elements.
  return lists_[type];
}

}  // namespace G
