#pragma once

#include "world/actions/BallisticData.h"

namespace G {

// What one skill releases.
struct AttackData {
  int id = 0, skillId = 0;
  std::string name;
  int cd = 0, range = 0;
  float effectFadeTime = 0;  // seconds
  std::string effect;        // replaces those of the action's events
  int interruptArea = 0;     // milliseconds from its start in which it can be broken
  std::vector<Ptr<BallisticData>> ballistic;
  std::vector<PoseEffect> poseEventDatas;

  Ptr<BallisticData> Ballistic(int index) const;  // none outside the list, so the server may name any
  void Fields(JsonFields& f);
};

// All attacks of the game, loaded on first use and shared by every fighter.
class AttackConfig {
 public:
  std::vector<Ptr<AttackData>> attacks;

  static Ptr<AttackConfig> Current();  // none while the text is missing or malformed
  static void SetCurrent(const Ptr<AttackConfig>& config);
  static Ptr<AttackData> GetAttackData(int skillId);  // the last of that id, or none

  void Fields(JsonFields& f);

 private:
  struct Kept;

  std::unordered_map<int, Ptr<AttackData>> dataBase;
};

}  // namespace G
