#pragma once

#include "features/events/ActivityHundredVO.h"
#include "framework/EmberFacade.h"
#include "framework/ModelProxy.h"

namespace G {

// The battle of the hundred riders, shadow camp against windy camp: passes on what the server tells of it.
class ActivityHundredProxy : public ModelProxy {
 public:
  static constexpr char NAME[] = "ActivityHundredProxy";

  static Ref<ActivityHundredProxy> Instance() { return EmberFacade::Proxy<ActivityHundredProxy>(); }
  ActivityHundredProxy() : ModelProxy(NAME) {}
  void Reset() override { camp = wave = allWave = 0; }

  int camp = 0;  // the one that the player has joined
  int wave = 0, allWave = 0;

  static void requestBaiqiMapEnter();
  static void requestBaiqiRankInfo(int camp);

  void responseBaiqiCampInfo(const ActivityHundredCampInfoVO& info);
  static void responseBaiqiWaveInfo(const ActivityHundredWaveInfoVO& info);
  static void responseBaiqiRaidMonsterInfo(const ActivityHundredRaidMonsterInfoVO& info);
  static void responseBaiqiRankInfo(const ActivityHundredRankInfoVO& ranking);
  static void responseBaiqiResultInfo(const ActivityHundredRankInfoVO& ranking);
  static void responseBaiqiRaidMatch(const ActivityHundredRaidMatchVO& match);
  static void responseBaiqiRaidEmpty();
  void responseBaiqiRaidCamp(int joined);
  static void leaveCamp();

 private:
  static void HideReports();
  static void Tell(int textId);
};

}  // namespace G
