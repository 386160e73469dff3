#pragma once

#include "framework/ModelProxy.h"

namespace G {

struct NewMonsterPo;

// The player's current run.
struct ParkourVO {
  static constexpr int kNoRun = 0, kNormalRun = 1, kMasterRun = 2;

  int type = kNoRun;
  int rank = 0;
  std::string reward;  // empty until it is earned
};

// How far the player has come on one course, and its record.
struct ParkourInfoVO {
  static constexpr int kRunning = 1, kFinished = 2;

  int type = ParkourVO::kNoRun;
  int startSec = 0, endSec = 0;  // on the server's clock
  int idx = 0;                   // of the next NPC
  int status = 0;
  std::string topRoleName;
  int topSec = 0;  // 0 without a record
};

// The race along a chain of NPCs, which the server times.
class ParkourProxy : public ModelProxy {
 public:
  ParkourProxy() : ModelProxy("ParkourProxy") {}
  void Reset() override;

  bool isOpen = false;
  std::vector<Ptr<ParkourInfoVO>> parkourInfoVOList;
  Ptr<ParkourVO> parkourVO;      // none before the first report
  bool isParkourReward = false;  // one waits to be announced

  Ptr<ParkourInfoVO> GetParkourInfoVO(int type) const;
  Row<NewMonsterPo> GetParkourNpcInfo() const;  // the next of the current run, or none
  std::string GetHistory() const;               // the records, a line each

  static void RequestParkourInfo();
  static void RequestParkourStart(int type);
  void RequestParkourNext(int npcId) const;

  void ResponeParkourInfo(std::vector<Ptr<ParkourInfoVO>> list, const Ptr<ParkourVO>& run);
  static void ResponeParkourStart(int result);

 private:
  static constexpr int kNoRecordText = 22500067;

  static bool IsCourse(int type) { return type == ParkourVO::kNormalRun || type == ParkourVO::kMasterRun; }
  static std::string RecordLine(const ParkourInfoVO& course);
};

}  // namespace G
