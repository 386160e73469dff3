#pragma once

#include "framework/GameFacade.h"
#include "util/OrderedMap.h"

namespace msg {
struct S2CRoleLv2Up;
}

namespace G {

// The state level, which the role raises step by step with state experience, and the rules of the world level.
class StateLvProxy : public GameProxy, public IDataModel {
 public:
  static StateLvProxy& Instance() { return Module<StateLvProxy>(); }
  void Init() override;
  void Reset() override { lv = kUnknown; }

  static constexpr int kUnknown = -1;
  int lv = kUnknown;

  static std::int64_t expPool();
  int GetNextExp() const { return StepCost(lv).value_or(0); }
  bool isReachMaxLv() const;
  float GetPercent() const;  // the steps that the pool pays for, with the fraction of the next
  bool IsRedPoint() const;
  static OrderedMap<int, int> GetAttributeLv(int level);
  static std::vector<int> GetItems();  // those that give state experience
  static void SendC2SRoleLv2Up();

  // The world level rises with the server's age.
  static int day();
  static int LimitOn(int day);  // no role gets past it
  static int limitLv() { return LimitOn(day()); }
  static int bonusLevel();                     // the lowest role level with a bonus
  static int BonusOf(int roleLevel, int day);  // experience in percent, 100 without a bonus
  static int bonus();

 private:
  static std::optional<int> StepCost(int level);
  static std::size_t PassedWorldLevels(int day);
  void RecvS2CRoleLv2Up(const msg::S2CRoleLv2Up& recv);
};

}  // namespace G
