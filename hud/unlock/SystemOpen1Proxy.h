#pragma once

#include "framework/GameFacade.h"

namespace G {

struct SystemNoticePo;

// The track of features to come, and which of their rewards the role has taken.
class SystemOpen1Proxy : public GameProxy, public IDataModel {
 public:
  enum class State { STATE_ING, STATE_DONE, STATE_ALREADY_GET };

  static SystemOpen1Proxy& Instance() { return Module<SystemOpen1Proxy>(); }
  void Init() override;
  void Reset() override { _alreadyTakeRewardList.clear(); }

  static std::vector<Row<SystemNoticePo>> SystemNoticeTable();  // by level
  State GetItemState(const SystemNoticePo& data) const;
  bool isAlreadyGetId(int id) const;
  Row<SystemNoticePo> Next() const;  // the first reward that waits, else the next goal; none when all are taken
  int GetSelectedIndex() const;      // its place, else the last

  static void C2SGetReward(int id);
  void S2CUpdateTakeRewardList(const Str& str);  // "1,2,5"

 private:
  std::vector<int> _alreadyTakeRewardList;
};

}  // namespace G
