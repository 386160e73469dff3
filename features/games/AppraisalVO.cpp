/*
 * Turns one config row into the slots, rewards and costs of an appraisal, and joins them with the
 * progress held by AppraisalProxy. The parsed columns are kept in Lazy members, so the text is
 * read on first use. The counts and states come from the proxy at each call, and they are the same
 * whichever appraisal is asked.
 */
#include "features/games/AppraisalVO.h"

#include "config/Entries.h"
#include "config/StaticGroup.h"
#include "config/records/DressPo.h"
#include "config/records/NewItemPo.h"
#include "config/records/OpenSeverAppraisalPo.h"
#include "features/games/AppraisalProxy.h"
#include "features/items/ItemProxy.h"
#include "util/Lists.h"

namespace G {

AppraisalVO::AppraisalVO(Row<OpenSeverAppraisalPo> row) : id(row->id), po(row) {}

int AppraisalVO::GetDrawTimeThisWeek() { return AppraisalProxy::Instance().appraisalInfo.times; }

int AppraisalVO::GetPrayValue() { return AppraisalProxy::Instance().appraisalInfo.wishValue; }

int AppraisalVO::GetLeftTime() { return AppraisalProxy::Instance().plusTime; }

Row<DressPo> AppraisalVO::GetModel() { return Find<DressPo>(2197); }

const std::vector<IdNumberVo3>& AppraisalVO::GetPrize() const {
  return listPrize.Get([this] { return ReadPrizes(); });
}

std::vector<IdNumberVo3> AppraisalVO::ReadPrizes() const {
  // The kind of prize in each of the 14 slots: one of kind 1, three of kind 2 and ten of kind 3.
  static constexpr int kKinds[kSlots] = {1, 3, 3, 3, 2, 3, 3, 2, 3, 3, 3, 2, 3, 3};
  const std::vector<Reward> byKind[] = {ReadEntries<Reward>(po->reward1), ReadEntries<Reward>(po->reward2),
                                        ReadEntries<Reward>(po->reward3)};
  std::vector<IdNumberVo3> prizes;
  for (const int kind : kKinds) {
    // The place is the number of earlier slots of the same kind. Kind 2 stands in slots 4, 7 and
    // 11, which get places 0, 1 and 2.
    const auto place = static_cast<int>(std::ranges::count(prizes, kind, &IdNumberVo3::int3));
    // At1 counts from 1, hence the added one. A column with too few entries yields an empty prize,
    // so later slots keep their numbers.
    const Reward prize = At1(At1(byKind, kind), place + 1, Reward{});
    prizes.push_back({prize.itemId, prize.itemNum, kind, place});
  }
  return prizes;
}

std::vector<int> AppraisalVO::GetDrawIndex(const std::vector<int>& types, const std::vector<int>& indexs) const {
  std::vector<int> slots;
  for (int slot = 0; const auto& [item, count, kind, place] : GetPrize()) {
    // Only complete pairs count if the lists differ in length. Types {3, 1} with places {2, 0}
    // give slots {0, 3}; a result that occurs twice gives its slot twice.
    for (std::size_t i = 0; i < std::min(types.size(), indexs.size()); ++i) {
      if (types.at(i) == kind && indexs.at(i) == place) slots.push_back(slot);
    }
    ++slot;
  }
  return slots;
}

std::vector<msg::KvIntInt> AppraisalVO::GetDrawInfo(const std::vector<int>& types,
                                                    const std::vector<int>& indexs) const {
  std::vector<msg::KvIntInt> items;
  for (const int slot : GetDrawIndex(types, indexs)) {
    const auto& [item, count, kind, place] = GetPrize().at(slot);
    items.push_back({.key = item, .value = count});
  }
  return items;
}

std::vector<IdNumberVo3> AppraisalVO::GetAccumulate() const {
  // This is a copy, so the states written below don't reach the cached rewards.
  auto rewards = listAccumulate.Get([this] { return ReadRewards(); });
  const auto& states = AppraisalProxy::Instance().appraisalInfo.rewards;
  // Unless there is one state for each reward, all of them stay at not yet.
  if (states.size() != kRewards) return rewards;
  for (int i = 0; i < kRewards; ++i) rewards.at(i).int4 = states.at(i);
  return rewards;
}

std::vector<IdNumberVo3> AppraisalVO::ReadRewards() const {
  const auto needs = text::Ints(po->cumulativeFrequency, '|', text::Bad::Zero);
  std::vector<IdNumberVo3> rewards;
  for (const Cell column : {po->cumulativeReward1, po->cumulativeReward2, po->cumulativeReward3, po->cumulativeReward4,
                            po->cumulativeReward5}) {
    const auto reward = ReadEntry<Reward>(column);
    // The size before the push is the index of this reward, which pairs it with its number of
    // draws. The column must hold at least five numbers, or at() throws.
    rewards.push_back({reward.itemId, reward.itemNum, needs.at(rewards.size()), kNotYet});
  }
  return rewards;
}

int AppraisalVO::GetCanTakeAccumulate() const {
  return static_cast<int>(std::ranges::count(GetAccumulate(), kReady, &IdNumberVo3::int4));
}

float AppraisalVO::GetCanTakeRate() const {
  const auto rewards = GetAccumulate();
  const int draws = GetDrawTimeThisWeek();
  // From here on draws exceeds the first need, so the span found below has a width above zero and
  // the division is sound.
  if (draws <= std::max(rewards.front().int3, 0)) return 0;
  for (int span = 0; span < kRewards - 1; ++span) {
    const int from = rewards.at(span).int3, to = rewards.at(span + 1).int3;
    if (draws > to) continue;
    // Each span fills a quarter of the bar, however many draws it takes. With needs of 10, 20, 30,
    // 40 and 50, 25 draws lie halfway through the second span: (1 + 0.5) / 4 = 0.375.
    const float part = static_cast<float>(draws - from) / static_cast<float>(to - from);
    return (static_cast<float>(span) + part) / (kRewards - 1);
  }
  return 1;
}

Row<NewItemPo> AppraisalVO::GetOwn1Item() const { return Find<NewItemPo>(Token().itemId); }

Row<NewItemPo> AppraisalVO::GetOwn2Item() const { return Find<NewItemPo>(Jade().itemId); }

int AppraisalVO::GetOwn1Num() const { return ItemProxy::Instance()->GetParcelItemNumByID(Token().itemId); }

int AppraisalVO::GetOwn2Num() const { return ItemProxy::Instance()->GetParcelItemNumByID(Jade().itemId); }

const ConsumptionVo& AppraisalVO::Token() const {
  return token_.Get([this] { return ReadEntry<ConsumptionVo>(po->appraisalItem); });
}

const ConsumptionVo& AppraisalVO::Jade() const {
  return jade_.Get([this] { return ReadEntry<ConsumptionVo>(po->appraisalPrice); });
}

}  // namespace G
