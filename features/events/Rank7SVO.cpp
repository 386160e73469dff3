/*
 * Turns one ranking place into display text by looking up the tiers of its Day: GetRankType picks
 * the caption and the unit in ToValue, while ToRankRange finds the reward band that holds Rank.
 */
#include "features/events/Rank7SVO.h"

#include "config/Entries.h"
#include "config/StaticGroup.h"
#include "config/records/PvpGradePo.h"
#include "config/records/SevenDayTopPo.h"
#include "ui/Widgets.h"
#include "util/IdNumberVo.h"
#include "util/Lists.h"

namespace G {

int Rank7SVO::GetRankType() const {
  return FirstWhere(All<SevenDayTopPo>(), [this](const auto& tier) { return tier->day == Day; })->type;
}

std::string Rank7SVO::ToValue() const {
  // Types start at 1, so the first caption is 22500763.
  constexpr int kCaptions = 22'500'762;  // by type
  return Localized(kCaptions + GetRankType()) + ValueWithUnit();
}

std::string Rank7SVO::ValueWithUnit() const {
  switch (static_cast<SevenRankType>(GetRankType())) {
    case SevenRankType::Type2:
      return Value + Localized(22500145);
    case SevenRankType::Type3: {
      const auto grade = Find<PvpGradePo>(text::Int(Value, 0));
      return grade ? grade->name().Text() + grade->name1().Text() : Value;
    }
    case SevenRankType::Type6:
      return Value + Localized(22500146);
    default:
      return Value;
  }
}

Rank7SVO::Band Rank7SVO::ToRankRange() const {
  for (const auto tier : All<SevenDayTopPo>()) {
    if (tier->day != Day) continue;
    const auto [first, last] = ReadEntry<IdNumberVo>(tier->needRank);
    // Both ends belong to the band: 4 and 10 take in ranks 4 to 10, and the first match wins.
    if (Rank < first || Rank > last) continue;
    return {first == last ? std::to_string(first) : Format("{0}-{1}", first, last),
            std::string(tier->rewardIcon.Text())};
  }
  return {};
}

}  // namespace G
