#pragma once

#include "config/Entries.h"
#include "framework/GameFacade.h"
#include "framework/GameProxy.h"
#include "ui/widgets/Claim.h"

namespace msg {
struct S2CGetOneSprintServerType;
struct S2CSprintServerList;
}  // namespace msg

namespace G {

struct SprintServerPo;

// The race that is on. Gears count from 1.
struct OpenServerRankVO {
  static constexpr int kGears = 3;

  // A band of places with its rewards, and a goal with its own.
  struct Gear {
    int rankMin = 0, rankMax = 0;
    std::vector<Reward> rankReward;
    int goal = 0;
    std::vector<Reward> goalReward;
  };

  int id = 0;        // of its row; 0 when the table lacks its kind
  int rank = 0;      // the player's; below 1: none
  int leftTime = 0;  // its end, in seconds on the server's clock
  std::array<Claim, kGears> rewardsState{};

  Row<SprintServerPo> GetPo() const;
  // These two raise without a row.
  Gear GetGear(int gear) const;
  std::int64_t GetPower() const;
};

// On each of its first days a server ranks one kind of power.
class OpenServerRankProxy : public GameProxy, public IDataModel {
 public:
  // The sprites of the main screen's button; empty on a day without a race.
  struct Icon {
    std::string name, description;
  };

  static OpenServerRankProxy& Instance() { return Module<OpenServerRankProxy>(); }
  void Init() override;
  void Reset() override { _curRank = {}; }

  Ptr<OpenServerRankVO> GetRankVO() const { return _curRank; }  // none before the server has named one
  Row<SprintServerPo> Race() const;                             // its row, if any
  int ServerEndTimer() const;                                   // seconds left
  bool IsOutOfTime() const { return ServerEndTimer() < 1; }
  bool HaveRewardsUntake() const;
  static Icon GetCurIcon();
  static std::int64_t GetPowerTypeByRankType(int type);
  static int ModuleOf(int type);  // whose power that race ranks, see `PowerType`; -1 for a role's whole power

  void RequestRankInfo() const;
  static void RequestTakeReward(int type, int gear);

 private:
  void ResponseS2CSprintServerList(const msg::S2CSprintServerList& race);
  void ResponseS2CGetOneSprintServerType(const msg::S2CGetOneSprintServerType& race);
  void SetCurRankInfo(int type);

  Ptr<OpenServerRankVO> _curRank;
};

}  // namespace G
