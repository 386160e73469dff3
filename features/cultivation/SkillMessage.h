#pragma once

#include "net/wire/ByteArray.h"
#include "util/IdNumberVo.h"

namespace G {
struct SkillSlotVo;
struct TrainVO;
}  // namespace G

namespace Message {

// What the server tells of the seats of the older skill bar, and of school, life and training skills.
class SkillMessage {
 public:
  enum class TY { CMD_TRAIN_POINT };

  static inline bool isReset = false;  // from a reset of the training to its next preview

  static void skillPositionAttr(G::ByteArray& command);
  static void skillPointInfo(G::ByteArray& command);

  static void SkillGenrePreview(G::ByteArray& command);
  static void SkillGenreUpdate(G::ByteArray& command);
  static void SkillGenrePoint(G::ByteArray& command);
  static void SkillGenreSwitch(G::ByteArray& command);
  static void SkillGenreNew(G::ByteArray& command);  // progress of a breakthrough

  static void LifeSkillPreview(G::ByteArray& command);
  static void LifeSkillExp(G::ByteArray& command);
  static void LifeSkillNew(G::ByteArray& command) { command.ReadByte(); }
  static void LifeSkillUse(G::ByteArray& command);

  static void SkillTrainPreview(G::ByteArray& command);
  static void SkillTrainLevelUp(G::ByteArray& command);
  static void SkillTrainUpdate(G::ByteArray& command);
  static void SkillTrainReset(G::ByteArray& command);

 private:
  static G::SkillSlotVo ReadSeat(G::ByteArray& command);
  static G::IdValueVO<int, int> ReadPair(G::ByteArray& command);
  static auto ReadAll(G::ByteArray& command, auto read);
  static bool ReadSuccess(G::ByteArray& command) { return command.ReadByte() == 1; }
  static G::Ptr<G::TrainVO> ReadTraining(G::ByteArray& command);
};

}  // namespace Message
