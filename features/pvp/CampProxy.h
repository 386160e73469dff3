#pragma once

#include "framework/ModelProxy.h"

namespace G {

// The player's standing in the two camps.
struct CampVO {
  int m_zhangJianNum = 0, m_yinRenNum = 0;  // members of each
  int m_camp = 0;
  int m_grade = 0, m_exp = 0;  // `PvpGradePo::id`, or 0; points towards the next
  int m_killNum = 0, m_maxKillNum = 0;
  int m_limitCamp = 0, m_recommendCamp = 0;  // the one that is full; the one to join
  int m_needGold = 0;
  int m_jinDiID = 0;  // the scene of the camps' battle
};

// The player's camp record, and the score between the camps.
class CampProxy : public ModelProxy {
 public:
  static constexpr char NAME[] = "CampProxy";

  CampProxy() : ModelProxy(NAME) {}
  static Ref<CampProxy> Instance();
  void Reset() override { m_campVO = {}; }

  CampVO m_campVO;
  List<int> PvpScores;  // none before the first

  static void RequestCounts();  // the members of each
  bool haveRewardToReceive() const { return m_campVO.m_maxKillNum > 0 && m_campVO.m_killNum >= m_campVO.m_maxKillNum; }
  bool canGradePointExp() const;
  void UpdateCampPvpScore(const List<int>& values);
};

}  // namespace G
