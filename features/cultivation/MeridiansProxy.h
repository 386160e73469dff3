#pragma once

#include <set>

#include "framework/GameFacade.h"

namespace msg {
struct S2CZhengJingResp;
}

namespace G {

struct TwelveMeridiansActivationPo;

// The quest that opens the twelve meridians, one after another, each for six tasks.
class MeridiansProxy : public GameProxy, public IDataModel {
 public:
  enum class State { Running, Ready, Finished };

  static MeridiansProxy& Instance() { return Module<MeridiansProxy>(); }
  void Init() override;
  void Reset() override;

  State state = State::Running;

  bool isMeridiansEnd() const { return state == State::Finished; }
  Row<TwelveMeridiansActivationPo> CurrentPo() const;  // none before the server has told
  bool isTaskComplete(int taskId) const { return finishTaskIds.contains(taskId); }
  bool IsShowRed() const;

  static void C2SZhengJingActivityReq();

 private:
  bool CanHandIn(int taskId) const;
  void OnS2CZhengJingResp(const msg::S2CZhengJingResp& quest);

  int currentTableId = 0;
  std::set<int> finishTaskIds;
};

}  // namespace G
