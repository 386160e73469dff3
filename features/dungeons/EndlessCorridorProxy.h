#pragma once

#include "framework/EmberFacade.h"
#include "framework/ModelProxy.h"

namespace G {

// The numbers of the endless corridor. Each command overwrites its own.
struct EndlessRorridorVO {
  int m_chuangGuanNum = 0, m_jingSuNum = 0, m_MaxBraveCount = 0;  // runs: ordinary ones, races, the most allowed
  int m_jiFen = 0, m_exp = 0;                                     // points and experience
  int m_buff1Num = 0, m_buff2Num = 0, m_buff3Num = 0, m_buff4Num = 0;
  std::string m_randomReward;
  int m_type = 1;
  int m_currentRewardId = 0, m_reward1 = 0, m_reward2 = 0;
  int m_guanKaNum = 0, m_layerNum = 0;  // stage and floor
  int m_currentProgress = 0, m_totalProgress = 0;
  int m_remainTime = 0, m_totalTime = 0;  // seconds
};

// How a run through the corridor has ended. Only a race that was won has a best and a rank.
struct JingSuWinData {
  int curLevel = 0, time = 0, best = 0, rank = 0;
};

class EndlessCorridorProxy : public ModelProxy {
 public:
  static Ref<EndlessCorridorProxy> Instance() { return EmberFacade::Proxy<EndlessCorridorProxy>(); }
  EndlessCorridorProxy() : ModelProxy("EndlessCorridorProxy") {}
  void Reset() override {}

  EndlessRorridorVO m_endlessRorridorVo;

  void EmptyBuff() {
    auto& record = m_endlessRorridorVo;
    record.m_buff1Num = record.m_buff2Num = record.m_buff3Num = record.m_buff4Num = 0;
  }
};

}  // namespace G
