/*
 * Carries boss trial state in public fields, which Reset leaves as they are. The boss lookup
 * ignores the id and hands back the one boss field.
 */
#pragma once

#include "framework/ModelProxy.h"
#include "net/messages/Bosses.h"
#include "pending/MartialArtBossVo.h"

namespace G {

class BossTrialPoxy : public ModelProxy {
 public:
  BossTrialPoxy() : ModelProxy("BossTrialPoxy") {}
  void Reset() override {}

  // Static, so all instances share it, unlike the counters below.
  static inline int findNextLevelId = 0;
  int currBossType = 0;
  int kuaFuTimes = 0;
  int jiangHuTimes = 0;
  Ptr<msg::S2CInsp> s2CInsp;
  std::int64_t MyDamage = 0;
  Ptr<MartialArtBossVo> GetMartialArtBossVoByBossId(int /*bossid*/) const { return boss; }
  Ptr<MartialArtBossVo> boss;  // set by tests alone
  std::vector<msg::DamageInScene> DamageList;
};

}  // namespace G
