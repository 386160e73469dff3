/*
 * Shares progress for an exam whose first, retrial and final rounds are numbered 0, 1 and 2. The
 * final has its own record beside data, so writing to one leaves the other unchanged.
 */
#pragma once

namespace G {

struct EXAM_CONSTANT {
  static constexpr int EXAM_FIRST = 0;
  static constexpr int EXAM_RETRIAL = 1;
  static constexpr int EXAM_FINAL = 2;
};

struct ExaminationVo {
  int length = 0;
  bool isEnd = false;
};

class ImperialExaminationProxy {
 public:
  static ImperialExaminationProxy* Instance() {
    static ImperialExaminationProxy instance;
    return &instance;
  }
  bool checkRetrialIsCurrentNPC(int /*npcId*/) const { return false; }
  bool checkActivityRetrialAccepted() const { return false; }
  bool checkActivityFinalFinished() const { return false; }
  ExaminationVo data;
  ExaminationVo finalData;
};

}  // namespace G
