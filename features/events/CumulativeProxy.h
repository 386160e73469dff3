#pragma once

#include <set>

#include "framework/GameFacade.h"
#include "framework/GameProxy.h"
#include "ui/widgets/Claim.h"
#include "util/Text.h"

namespace msg {
struct S2CCumulativeCost;
struct S2CCumulativeRecharge;
}  // namespace msg

namespace G {

// A reward of a cumulative event, and the total that earns it.
struct CumulativeStep {
  int id = 0, needScore = 0;
  Cell reward;
};

// An event that counts an amount up over a period, and rewards each step of it once.
class CumulativeProxy : public GameProxy, public IDataModel {
 public:
  void Reset() override { state = {}; }

  struct State {
    int period = 0;  // 0 while none runs
    int total = 0;
    int endDay = 0;
    std::set<int> taken;  // steps
  } state;

  virtual std::vector<CumulativeStep> Steps() const = 0;  // of all periods
  bool IsGetAward(int id) const { return state.taken.contains(id); }
  Claim StateOf(const CumulativeStep& step) const;
  bool RedPoint() const;

 protected:
  void SetPeriod(int newPeriod, int newTotal, int newEndDay, Cell periodAwards);
};

// Counts what the player has recharged.
class CumulativeRechargeProxy : public CumulativeProxy {
 public:
  static CumulativeRechargeProxy& Instance() { return Module<CumulativeRechargeProxy>(); }
  void Init() override;
  std::vector<CumulativeStep> Steps() const override;
  static void ReqC2SCumulativeRechargeAward(int tId);

 private:
  void OnS2CCumulativeRecharge(const msg::S2CCumulativeRecharge& info);
};

// Counts what the player has spent.
class CumulativeCostProxy : public CumulativeProxy {
 public:
  static CumulativeCostProxy& Instance() { return Module<CumulativeCostProxy>(); }
  void Init() override;
  std::vector<CumulativeStep> Steps() const override;
  static void ReqC2SCumulativeCostAward(int tId);

 private:
  void OnS2CCumulativeCost(const msg::S2CCumulativeCost& info);
};

}  // namespace G
