#pragma once

#include "framework/ModelProxy.h"

namespace G {

struct BossVo;

struct ResponseBossVo {
  int id = 0, state = 0, time = 0;
};

// The world bosses of the activity hall, and whether the festival's boss is open.
class YULActivitypanelBossViewProxy : public ModelProxy {
 public:
  static constexpr char NAME[] = "YULActivitypanelBossViewProxy";

  static Ref<YULActivitypanelBossViewProxy> Instance();
  YULActivitypanelBossViewProxy() : ModelProxy(NAME) {}
  void Reset() override { listVo.clear(); }

  std::vector<Ptr<BossVo>> listVo;  // empty until the first request
  bool WorldBossNianOpenState = false;

  void RequestBossData();  // of both types
  void RequestBossData(int type);
  void RequestWorldBossNianOpenState();

  // What the server reports. Bosses that aren't listed are ignored.
  void setBossData(const std::vector<ResponseBossVo>& dataList) const;
  void SetBossHpData(int id, int hp) const;  // in ten-thousandths
  void ChangeBossState(int bossid) const;    // it has fallen
  void AddLiveBoss(int bossid) const;

 private:
  void initBossData();
  std::vector<Ptr<BossVo>> BossesOf(int id) const;
};

}  // namespace G
