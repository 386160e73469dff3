#pragma once

#include "framework/GameFacade.h"
#include "framework/GameProxy.h"
#include "net/messages/Events.h"
#include "util/OrderedMap.h"

namespace G {

enum class MergeServerActivityType { PowerRank = 1, ActiveTask, PowerUp, Investment };

struct MergeServerActivityVo {
  int id = 0;
  std::int64_t startTime = 0, endTime = 0;  // milliseconds since 1970
  bool isOpen = false;

  std::string StartTime() const;
  std::string EndTime() const;  // the last day on which it runs
};

// The activities that follow a merge of servers. One is open until the server closes it, whatever the clock says.
class MergeServerProxy : public GameProxy, public IDataModel {
 public:
  enum : int { kNotTaken, kTaken };            // states of a reward
  enum : int { kNotBought = 0, kBought = 2 };  // of the investment
  enum : int { kChest = 1, kTask };            // kinds of rows among the active and the power-up tasks

  static MergeServerProxy& Instance() { return Module<MergeServerProxy>(); }
  void Init() override;
  void Reset() override;

  std::map<int, MergeServerActivityVo> dictActivity;
  // By the ids of their rows. A record without a row isn't kept.
  OrderedMap<int, msg::HefuPowerMsg> dictPower;
  OrderedMap<int, msg::HefuBuyMsg> dictBuy;
  OrderedMap<int, msg::HefuActiveTaskMsg> dictActiveTask;
  OrderedMap<int, msg::HefuPowerUpMsg> dictPowerUp;
  msg::HefuInvestmentMsg hefuInvestmentMsg;  // not bought, until the server tells
  int rank = 0;                              // 0: none

  bool isOpen() const;
  MergeServerActivityVo Activity(MergeServerActivityType type) const;  // a closed one, when it was never announced
  // Days are spans of 24 hours from the activity's start on, counted from 1.
  bool HasDayCome(MergeServerActivityType type, int day) const;

  std::vector<msg::HefuActiveTaskMsg> getActiveTaskByDay(int day) const;
  std::vector<msg::HefuActiveTaskMsg> getActiveTaskAward() const;  // the chests
  bool isCompleteAllPowerUp() const;
  int getInvestmentReward(int day) const;  // a reward's state
  bool IsInvestmentReady(int day) const;

  bool isRed() const;
  static bool isPowerRankRed() { return false; }
  bool isPowerRed() const;
  bool isBuyRed() const;
  bool isActiveTaskRed() const;
  bool HasActiveTaskReward(int day) const;  // without the chests
  bool isPowerUpRed() const;
  bool isInvestmentRed() const;
  static void UpdateRed(int point);  // and the one of the panel

  static void C2SHefuPowerRank() { Send(msg::C2SHefuPowerRank{}); }
  static void C2SHefuPowerAward(int sBaseId) { Send(msg::C2SHefuPowerAward{.baseId = sBaseId}); }
  static void C2SHefuBuyAward(int sBaseId) { Send(msg::C2SHefuBuyAward{.baseId = sBaseId}); }
  static void C2SHefuActiveTaskAward(int sTaskId) { Send(msg::C2SHefuActiveTaskAward{.taskId = sTaskId}); }
  static void C2SHefuPowerUpAward(int sTaskId) { Send(msg::C2SHefuPowerUpAward{.taskId = sTaskId}); }
  static void C2SHefuInvestmentBuy() { Send(msg::C2SHefuInvestmentBuy{}); }
  static void C2SHefuInvestmentAward(int sBaseId) { Send(msg::C2SHefuInvestmentAward{.baseId = sBaseId}); }

 private:
  void OnS2CHefuActivityOpen(const msg::S2CHefuActivityOpen& open);
  void OnS2CHefuActivityClose(const msg::S2CHefuActivityClose& close);
  void OnS2CHefuPowerRank(const msg::S2CHefuPowerRank& answer);
  void OnS2CHefuPowerAward(const msg::S2CHefuPowerAward& answer);
  void OnS2CHefuBuyAward(const msg::S2CHefuBuyAward& answer);
  void OnS2CHefuActiveTaskRefresh(const msg::S2CHefuActiveTaskRefresh& refresh);
  void OnS2CHefuPowerUpRefresh(const msg::S2CHefuPowerUpRefresh& refresh);
  void OnS2CHefuInvestmentRefresh(const msg::S2CHefuInvestmentRefresh& refresh);

  bool IsDue(const msg::HefuActiveTaskMsg& task) const;
  void Keep(const msg::HefuPowerMsg& target);
  void Keep(const msg::HefuBuyMsg& offer);
  void Keep(const msg::HefuActiveTaskMsg& task);
  void Keep(const msg::HefuPowerUpMsg& task);
};

}  // namespace G
