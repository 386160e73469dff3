#pragma once

#include "framework/GameFacade.h"
#include "framework/GameProxy.h"
#include "ui/widgets/Claim.h"

namespace msg {
struct S2CGetOneSprintType;
struct S2CSprintList;
}  // namespace msg

namespace G {

struct SprintPo;

struct SprintVo {
  struct Gear {
    Row<SprintPo> po;
    Claim state;
  };

  bool haveReward = false, isClose = false;
  int plusTime = 0;        // its end, in seconds on the server's clock
  std::vector<Gear> list;  // the lowest first
};

// The level race and the power race of a new server: rewards for reaching their marks in time.
class SprintProxy : public GameProxy, public IDataModel {
 public:
  static constexpr int SPRINT_LEVEL_TYPE = 102, SPRINT_POWER_TYPE = 103;

  static SprintProxy& Instance() { return Module<SprintProxy>(); }
  void Init() override;
  void Reset() override { dictSprint.clear(); }

  const SprintVo& Race(int type) const;  // one that the server hasn't named is empty and over
  int GetTimer(int type) const;          // seconds left
  bool IsShowRed(int type) const { return Race(type).haveReward; }
  bool IsSystemOpen(int systemId) const;  // also answers for the rank race

  static void C2SGetOneSprintType(int sType);  // asks for the details of one race
  static void C2SGetOneSprintReward(int sType, int sId);

 private:
  bool Runs(int type) const { return !Race(type).isClose && GetTimer(type) > 0; }
  void OnS2CSprintList(const msg::S2CSprintList& list);
  void OnS2CGetOneSprintType(const msg::S2CGetOneSprintType& details);

  std::map<int, SprintVo> dictSprint;
};

}  // namespace G
