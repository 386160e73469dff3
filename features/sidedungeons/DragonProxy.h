#pragma once

#include <deque>
#include <optional>

#include "framework/EmberFacade.h"
#include "framework/ModelProxy.h"
#include "net/Asked.h"

namespace G {

struct DragonSelectOneVO {
  std::int64_t roleId = 0;
  int raidId = 0, index = 0;
};

// The highest gates cleared are given as their dungeons.
struct DragonGetLastVO {
  int sceneId = 0, count = 0, todayMaxId = 0, monthMaxId = 0;
};

struct DragonGetTeamProgressVO {
  std::int64_t roleId = 0;
  int todayMaxId = 0, monthMaxId = 0;
};

struct DragonGetFirstTeamInfoVO {
  int raidId = 0;
  std::string teamInfo;
};

struct DragonDropInfoVO {
  std::int64_t roleId = 0;
  std::string dropInfo;
};

struct DragonBossHpInfoVO {
  int monsterId = 0, percent = 0;
};

// The dragon gates, which a team clears one after the other. It keeps what the server has last said of each matter.
class DragonProxy : public ModelProxy {
 public:
  static Ref<DragonProxy> Instance() { return EmberFacade::Proxy<DragonProxy>(); }
  DragonProxy() : ModelProxy("DragonProxy") {}
  void Reset() override;

  int curRaidId = 0;  // the dungeon of the team's next gate
  std::optional<DragonGetLastVO> dragonGetLastVO;
  std::vector<DragonGetTeamProgressVO> dragonGetTeamProgressVOList;
  std::optional<DragonSelectOneVO> dragonSelectOneVO;
  std::optional<DragonDropInfoVO> dragonDropInfoVO;
  std::optional<DragonGetFirstTeamInfoVO> dragonGetFirstTeamInfoVO;
  std::deque<DragonBossHpInfoVO> dragonBossHpInfoVOList;  // the newest, oldest first

  static void RequestDragonChallenge();
  void RequestDragonEnterGate(int raidId);
  void RequestDragonSelectOne(int index) const;
  static void RequestDragonGetLast();
  static void RequestDragonGetTeamProgress();
  static void RequestDragonGetFirstTeamInfo(int raidId);
  static void RequestDragonBossHpInfo();
  static void RequestDragonLeaveScene();

  static void ResponseDragonChallenge(int sceneId);
  void ResponseDragonEnterGate(int result, int raidId);
  void ResponseDragonSelectOne(const DragonSelectOneVO& vo);
  void ResponseDragonGetLast(const DragonGetLastVO& vo);
  void ResponseDragonGetTeamProgress(std::vector<DragonGetTeamProgressVO> list);
  void ResponseDragonGetFirstTeamInfo(const DragonGetFirstTeamInfoVO& vo);
  void ResponseDragonDropInfo(const DragonDropInfoVO& vo);
  void ResponseDragonBossHpInfo(const DragonBossHpInfoVO& vo);
  static void ResponseDragonAlert(int type, const std::string& tip);

  static bool IsGateScene(int sceneId);

 private:
  static constexpr int kGateScenes = 294;  // a parameter

  static int FirstGate();

  Asked<int> asked_;  // the gate that the player wants to enter
};

}  // namespace G
