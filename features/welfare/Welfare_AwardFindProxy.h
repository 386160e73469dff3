#pragma once

#include "framework/EmberFacade.h"
#include "framework/ModelProxy.h"

namespace G {

// A missed activity, whose reward can be had once for free and once for a token.
struct AwardFindData {
  static constexpr int kOpen = 0, kTaken = 1;

  int id = 0;
  int temid = 0;          // its row of "AwardRetrieve"
  std::int64_t time = 0;  // the deadline, in seconds since 1970
  int freeState = kOpen, itemState = kOpen;
};

// The older find-back, a tab of the activity hall. `AwardFindProxy` has the one that is paid for.
class Welfare_AwardFindProxy : public ModelProxy {
 public:
  static constexpr int kFree = 1;  // the only kind that is offered

  Welfare_AwardFindProxy() : ModelProxy("Welfare_AwardFindProxy") {}
  static Ref<Welfare_AwardFindProxy> Instance() { return EmberFacade::Proxy<Welfare_AwardFindProxy>(); }
  void Reset() override { list.clear(); }

  std::vector<Ptr<AwardFindData>> list;

  bool isAllRewardFindBack() const;
  bool IsHaveGetFreeAward() const;
  static bool IsHaveItemAward(int /*itemid*/) { return false; }  // no item counts as a token

  void AwardInfo() const;  // tells the welfare model whether anything is left
  void AwardGet(int id, int freeState, int itemState);
  void RefreshData();
  static void RequestAwardGet(int id, int type);
};

}  // namespace G
