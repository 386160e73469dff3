#pragma once

#include "config/Entries.h"
#include "framework/GameFacade.h"
#include "framework/GameProxy.h"

namespace G {

enum class OnlineAwardState { Received, CanReceived, UnReceived };

// The rewards for today's time online, one for each step. A logout keeps them until the server sends new ones.
class OnlineAwardProxy : public GameProxy {
 public:
  static OnlineAwardProxy& Instance() { return Module<OnlineAwardProxy>(); }

  std::vector<OnlineAwardState> onlineAwardState;  // of each step
  std::string onLineAward;                         // positions of the claimed steps: "0,1"
  std::map<int, Reward> rewardInfo;                // by step, in place of the usual ones
  int reached = 0;                                 // the next step to reach; 0: none

  static std::vector<int> Steps();  // seconds, ascending
  std::vector<Reward> Rewards() const;

  bool IsShow() const { return isShowOnLineAward; }  // they are offered today
  void SetIsShowOnLineAward(bool offered);
  bool IsShowRedPoint() const { return Has(OnlineAwardState::CanReceived); }
  bool HasStepAhead() const { return Has(OnlineAwardState::UnReceived); }
  bool IsCloseOnLineView() const { return !IsShowRedPoint() && !HasStepAhead(); }

  void refreshView(std::int64_t time);  // the seconds that the server has counted
  void ChangeState(int time);           // that step is reached
  void ReflushTheViewAtFive();          // no more for today

  static void RequestData();
  static void RequestOnLineAward(int index);

 private:
  static int StepAfter(std::int64_t time);
  bool Has(OnlineAwardState state) const { return std::ranges::count(onlineAwardState, state) > 0; }
  void AddOnLineState(std::int64_t time);
  void Report() const;

  bool isShowOnLineAward = false;
};

}  // namespace G
