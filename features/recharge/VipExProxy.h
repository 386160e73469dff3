#pragma once

#include <set>

#include "framework/GameFacade.h"
#include "framework/GameProxy.h"

namespace msg {
struct S2CFindRoleData;
struct S2CVipDailyReward;
struct S2CVipLvPackageList;
struct S2CVipLvUp;
}  // namespace msg

namespace G {

// All that client and server say about VIP levels and their gifts. Keeps which free and daily gifts can be taken;
// the level and the packs bought go to `VipProxy`.
class VipExProxy : public GameProxy, public IDataModel {
 public:
  static VipExProxy& Instance() { return Module<VipExProxy>(); }
  void Init() override;
  void Reset() override;

  bool IsHaveEveryDayReward() const;
  bool IsFreeGiftCanBuy(int lv) const;
  // Whether a gift that is worth a red point waits at one of the levels `from` to `to`.
  bool HasGiftWaiting(int from, int to) const;
  bool IsGiftRed() const;
  static bool IsTaskRed();

  static void SendC2SFindRoleData();
  static void SendC2SVipLvPackageBuy(int lv);
  static void SendC2SVipLvPackageBuyFree(int lv);
  static void SendC2SVipDailyRewardFetch();

 private:
  static constexpr int kRoleIdField = 1, kVipLvField = 36;  // of the role's data, by their tags

  void ResponseS2CFindRoleData(const msg::S2CFindRoleData& data);
  void ResponseS2CVipLvPackageList(const msg::S2CVipLvPackageList& list);
  void ResponseS2CVipDailyReward(const msg::S2CVipDailyReward& daily);
  void ResponseS2CVipLvUp(const msg::S2CVipLvUp& up);
  static void SetLevel(int lv);

  bool isHaveEveryDayReward = false;
  std::set<int> vipLvFreeGift;  // the levels whose free gift is taken
};

}  // namespace G
