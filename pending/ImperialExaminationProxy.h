#pragma once

namespace G {

struct EXAM_CONSTANT {
  static constexpr int EXAM_RETRIAL = 1;
};

class ImperialExaminationProxy {
 public:
  static ImperialExaminationProxy* Instance() {
    static ImperialExaminationProxy instance;
    return &instance;
  }
  bool checkRetrialIsCurrentNPC(int /*npcId*/) const { return false; }
};

}  // namespace G
