#pragma once

#include "config/Entries.h"
#include "framework/GameFacade.h"
#include "framework/GameProxy.h"
#include "framework/ModelProxy.h"

namespace msg {
struct S2CSevenDaySignInfo;
struct S2CSignSevenDay;
}  // namespace msg

namespace G {

// The seven-day sign-in as the welfare panel would show it. Its tab is switched off, so this only mirrors the server.
class SevenDayAwardProxy : public GameProxy, public IDataModel {
 public:
  struct SevenDayAwardInfo {
    static constexpr int kReady = 1, kTaken = 2;

    int day = 0;
    Reward reward;
    int status = 0;
  };

  static SevenDayAwardProxy& Instance() { return Module<SevenDayAwardProxy>(); }
  void Init() override;
  void Reset() override;

  bool IsRedPoint = false;
  int leftGetCount = 0;  // days that wait to be signed

  OrderedMap<int, SevenDayAwardInfo>& SevenDayAwardInfoDic();
  bool IsTabOpen() const { return isTabOpen; }
  static void SendC2SSevenDaySignIn(int day);

 private:
  void createSevenDayAwardInfo();
  void SetIsTabOpen(bool open);
  void SetStatus(int day, int status);
  void ResponseS2CSevenDaySignInfo(const msg::S2CSevenDaySignInfo& info);
  void ResponseS2CSignSevenDay(const msg::S2CSignSevenDay& signedDay);

  OrderedMap<int, SevenDayAwardInfo> sevenDayAwardInfoDic;
  bool isTabOpen = false;
};

}  // namespace G
