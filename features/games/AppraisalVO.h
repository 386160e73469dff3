#pragma once

#include "util/IdNumberVo.h"
#include "util/Lazy.h"

namespace msg {
struct KvIntInt;
}

namespace G {

struct DressPo;
struct NewItemPo;
struct OpenSeverAppraisalPo;

// The prizes, costs and rewards of one appraisal draw. The progress that it reports is that of the current one.
class AppraisalVO {
 public:
  static constexpr int kSlots = 14, kRewards = 5;
  static constexpr int kCommon = 3;                          // the lowest kind of prize
  static constexpr int kNotYet = 0, kReady = 1, kTaken = 2;  // of a reward

  explicit AppraisalVO(Row<OpenSeverAppraisalPo> row);

  int id = 0;
  Row<OpenSeverAppraisalPo> po;

  static int GetDrawTimeThisWeek();
  static int GetPrayValue();
  static int GetLeftTime();  // hours
  static Row<DressPo> GetModel();

  // For each slot: item, count, kind, place among its kind.
  const std::vector<IdNumberVo3>& GetPrize() const;
  // A result is a kind and a place. Both answer in the order of the slots, without results that have none.
  std::vector<int> GetDrawIndex(const std::vector<int>& types, const std::vector<int>& indexs) const;
  std::vector<msg::KvIntInt> GetDrawInfo(const std::vector<int>& types, const std::vector<int>& indexs) const;

  // For each reward: item, count, draws needed, state.
  std::vector<IdNumberVo3> GetAccumulate() const;
  static int GetMaxAccumulate() { return kRewards; }
  int GetCanTakeAccumulate() const;
  float GetCanTakeRate() const;  // 0 at the first reward, 1 at the last

  // Own1 is the token that pays for draws, Own2 the jade that is shown beside it.
  Row<NewItemPo> GetOwn1Item() const;
  Row<NewItemPo> GetOwn2Item() const;
  int GetOwn1Num() const;
  int GetOwn2Num() const;
  int GetOwn1CostNum() const { return Token().itemCount; }
  int GetOwn2CostNum() const { return Jade().itemCount; }
  bool IsEnoughByOwn1(int draws) const { return GetOwn1Num() >= draws * GetOwn1CostNum(); }
  bool IsEnoughByOwn2(int draws) const { return GetOwn2Num() >= draws * GetOwn2CostNum(); }
  const ConsumptionVo& Token() const;

 private:
  const ConsumptionVo& Jade() const;
  std::vector<IdNumberVo3> ReadPrizes() const;
  std::vector<IdNumberVo3> ReadRewards() const;

  Lazy<std::vector<IdNumberVo3>> listPrize, listAccumulate;
  Lazy<ConsumptionVo> token_, jade_;
};

}  // namespace G
