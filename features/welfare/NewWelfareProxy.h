#pragma once

#include "framework/GameFacade.h"
#include "framework/GameProxy.h"
#include "framework/ModelProxy.h"

namespace msg {
struct S2CMoneyTree;
struct S2CUseMoneyTree;
}  // namespace msg

namespace G {

// The shakes of the money tree. The server counts them; when the free one is back is worked out here.
class NewWelfareProxy : public GameProxy, public IDataModel {
 public:
  static NewWelfareProxy& Instance() { return Module<NewWelfareProxy>(); }
  void Init() override;
  void Reset() override { firstShow = false; }

  bool firstShow = false;  // this login has asked the server
  bool isFree = true;
  std::int64_t lastFreeRefreshTime = 0;  // server milliseconds
  int payNum = 0;

  std::int64_t SecondsUntilFree() const;
  static void SendMoneyTree();
  static void SendUseMoneyTree(int type);  // 1 free, 2 paid

 private:
  void GetMoneyTree(const msg::S2CMoneyTree& tree);
  void GetUseMoneyTree(const Ptr<msg::S2CUseMoneyTree>& shake);
  void SetMoneyTreeIsFree(bool free);
};

}  // namespace G
