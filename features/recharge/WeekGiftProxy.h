#pragma once

#include "framework/GameFacade.h"
#include "framework/GameProxy.h"
#include "util/DateTime.h"

namespace msg {
struct S2CGetWeekendGift;
struct S2CWeekendMsg;
}  // namespace msg

namespace G {

// The three gifts of the weekend. Their state is asked for whenever it is needed.
class WeekGiftProxy : public GameProxy, public IDataModel {
 public:
  static WeekGiftProxy& Instance() { return Module<WeekGiftProxy>(); }
  void Init() override;
  void Reset() override { s2CWeekendMsg = {}; }

  Ptr<msg::S2CWeekendMsg> s2CWeekendMsg;  // none until the first answer

  static bool isWeekend(DateTime date) { return date.WeekDay() >= kSaturday; }
  static void SendWeekendMsg();
  static void SendGetWeekendGift(int giftType);

 private:
  static constexpr int kSaturday = 6;

  void OnState(const Ptr<msg::S2CWeekendMsg>& state);
  void OnClaimed(const msg::S2CGetWeekendGift& claim);
};

}  // namespace G
