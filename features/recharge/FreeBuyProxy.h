#pragma once

#include "framework/GameFacade.h"
#include "framework/GameProxy.h"
#include "util/OrderedMap.h"

namespace msg {
struct FreeBuyInfoMsg;
struct S2CFreeBuyList;
struct S2CGetFreeBuyReward;
struct S2CRobFreeBuy;
}  // namespace msg

namespace G {

// The packs whose price comes back after some days, as the server last sent them. It sends them anew at each login.
class FreeBuyProxy : public GameProxy {
 public:
  static FreeBuyProxy& Instance() { return Module<FreeBuyProxy>(); }
  void Init() override;

  OrderedMap<int, Ptr<msg::FreeBuyInfoMsg>> freeBuyInfos;  // by id

  bool HasReward() const;  // of a pack that is bought
  bool HasReward(int id) const;
  int HoursLeft(int id) const;  // until it ends

  static void SendRobFreeBuy(int id);
  static void SendGetFreeBuyReward(int id);

 private:
  void GetFreeBuyList(const msg::S2CFreeBuyList& list);
  void GetRobFreeBuy(const msg::S2CRobFreeBuy& purchase);
  void GetFreeBuyReward(const msg::S2CGetFreeBuyReward& claim);
  void ShowChanged(const Ptr<msg::FreeBuyInfoMsg>& offer);
  void Keep(const Ptr<msg::FreeBuyInfoMsg>& offer);

  std::map<int, float> toldAt_;  // by id, as the server tells the hours left only with a change
};

}  // namespace G
