#pragma once

#include <set>

#include "framework/GameFacade.h"
#include "framework/GameProxy.h"
#include "ui/widgets/Claim.h"
#include "util/OrderedMap.h"

namespace msg {
struct S2CGetEveryday;
struct S2CGetTarget;
struct S2CServerRecharge;
}  // namespace msg

namespace G {

struct NewServerRechargePo;

// The recharge activity of a server's first days: a reward for each tier that a day reaches, and boxes for reaching a
// tier on so many days. A tier is known by its amount, `needTarget`.
class NewServerRechargeProxy : public GameProxy, public IDataModel {
 public:
  using Rewards = std::vector<Row<NewServerRechargePo>>;
  struct BoxProgress {
    int progress = 0;  // days
    Claim state = Claim::NotYet;
  };

  static NewServerRechargeProxy& Instance() { return Module<NewServerRechargeProxy>(); }
  void Init() override;
  void LoadCompleted() override;
  void Reset() override;

  int activityDay = 0;                // its length
  std::vector<int> dayList;           // the numbers of days that have boxes
  Rewards rechargeList;               // the tiers
  OrderedMap<int, Rewards> giftList;  // the boxes, by tier

  bool isOpen = false;
  int nowDay = -1;  // from 1
  int money = 0;    // recharged today

  Claim EveryDayIsReceive(const NewServerRechargePo& tier) const;
  Rewards GetRechargePosByNeedTarget(int needTarget) const;
  BoxProgress GetTargetMsgByNeedTarget(int day, int needTarget) const;
  bool RedPoint() const;

  static void SendGetEveryday(int needTarget);
  static void SendGetTarget(int day, int needTarget);

 private:
  static Claim BoxState(int state);
  void OnState(const msg::S2CServerRecharge& state);
  void OnTierClaimed(const msg::S2CGetEveryday& claim);
  void OnBoxClaimed(const msg::S2CGetTarget& claim);
  void Changed();

  std::set<int> everyday;                                // the tiers claimed today
  std::map<int, std::map<int, BoxProgress>> targetMsgs;  // by days, then by tier
};

}  // namespace G
