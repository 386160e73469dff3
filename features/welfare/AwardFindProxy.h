#pragma once

#include "framework/GameFacade.h"
#include "framework/GameProxy.h"
#include "framework/ModelProxy.h"
#include "util/OrderedMap.h"

namespace msg {
struct S2CAwardRetrieveList;
struct S2CDungeonList;
}  // namespace msg

namespace G {

struct AwardRetrievePo;

// How often the reward of each missed activity can still be bought back.
class AwardFindProxy : public GameProxy, public IDataModel {
 public:
  static AwardFindProxy& Instance() { return Module<AwardFindProxy>(); }
  void Init() override;
  void Reset() override;

  OrderedMap<int, int> data;  // by activity
  bool firstShow = false;     // this login has offered the window

  int GetReceiveNum(int activityId) const;
  bool IsFind() const;
  // The row of rewards that fits the player now, or none.
  Row<AwardRetrievePo> GetAwardFindInfo(int activityId) const;
  static void SendAwardRetrieveFetch(int id, int num);

 private:
  enum { kRoleLevel = 1, kTrialFloor, kDungeonLevel };  // what chooses the row of an activity
  int DecidingLevel(const AwardRetrievePo& row) const;
  void GetAwardRetrieveList(const msg::S2CAwardRetrieveList& list);
  void GetDungeonList(const msg::S2CDungeonList& list);

  std::map<int, int> dicDungeonLv;  // of each activity's highest dungeon
};

}  // namespace G
