#pragma once

#include "framework/GameFacade.h"
#include "framework/GameProxy.h"
#include "ui/widgets/Claim.h"

namespace msg {
struct S2CEverydayMsg;
}

namespace G {

struct EverydayrechargePo;

// What the role has recharged today. Three tiers give rewards and energy, and the energy earns rewards of its own.
class EverydayRechargeProxy : public GameProxy, public IDataModel {
 public:
  static constexpr int kTier = 1, kEnergyReward = 2;  // types of rows

  static EverydayRechargeProxy& Instance() { return Module<EverydayRechargeProxy>(); }
  void Init() override;
  void Reset() override { everydayMsg = {}; }

  Ptr<msg::S2CEverydayMsg> everydayMsg;  // none until the server has told

  int Progress() const;
  int Energy() const;
  Claim GetRewardStatus(const EverydayrechargePo& row) const;
  bool Uncollected() const;
  bool ReceiveAwardCompleted() const;  // true while the day still has something to offer

  static void GetEverydayReward(int type, int id);

 private:
  static constexpr int kNotEarned = 0, kClaimable = 1, kClaimed = 2;

  void Everyday(const Ptr<msg::S2CEverydayMsg>& state);
  std::array<int, 3> TierStates() const;
  int StateOf(const EverydayrechargePo& row) const;
};

}  // namespace G
