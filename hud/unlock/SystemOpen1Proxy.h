#pragma once

#include "framework/GameFacade.h"
#include "framework/GameProxy.h"

namespace G {

struct SystemNoticePo;

// The track of features to come, and which of their rewards the role has taken.
class SystemOpen1Proxy : public GameProxy {
 public:
  enum class State { STATE_ING, STATE_DONE, STATE_ALREADY_GET };

  static SystemOpen1Proxy& Instance() { return Module<SystemOpen1Proxy>(); }

  static std::vector<Row<SystemNoticePo>> SystemNoticeTable();  // by level
  State GetItemState(const SystemNoticePo& data) const;
  bool isAlreadyGetId(int id) const;
  int GetSelectedIndex() const;  // the first reward that waits, else the next goal, else the last

  static void C2SGetReward(int id);
  void S2CUpdateTakeRewardList(const Str& str);

 private:
  std::vector<int> _alreadyTakeRewardList;
};

}  // namespace G
