/*
 * Declares the proxy for a camp battle: public numbers that windows can read, and the methods that
 * replace them.
 */
#pragma once

#include "framework/ModelProxy.h"

namespace G {

// A battle between the camps for their towers.
class CampPVPProxy : public ModelProxy {
 public:
  static constexpr char NAME[] = "CampPVPProxy";
  // The values of RefreshTowerNum's type.
  static constexpr int kBlueTower = 0, kRedTower = 1;

  CampPVPProxy() : ModelProxy(NAME) {}
  void Reset() override;

  int m_curLevel = 1;
  int m_curKillNum = 0, m_curDeathNum = 0;
  int m_blueTowerNum = 0, m_redTowerNum = 0;

  static void ReceiveStart();
  static void ReceiveEnd();
  void ReceiveLevel(int level);
  // Takes the new total, not an amount to add.
  void ReceiveKillNum(int killNum);
  void ReceiveDeathNum(int deathNum);
  void RefreshTowerNum(int type, int num);
};

}  // namespace G
