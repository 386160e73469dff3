/*
 * Keeps the one table of attacks that all fighters share and looks them up by skill id.
 * `GetAttackData` calls `Current`, which loads the text when nothing is kept, and `Fields` builds
 * the index as part of that load.
 */
#include "world/actions/AttackConfig.h"

#include "util/Singleton.h"
#include "world/actions/ActionFile.h"

namespace G {

struct AttackConfig::Kept : Singleton<Kept> {
  Ptr<AttackConfig> current;
};

Ptr<BallisticData> AttackData::Ballistic(int index) const {
  // With two entries, 0 and 1 give a ballistic; -1 and 2 give none.
  return index >= 0 && index < std::ssize(ballistic) ? ballistic.at(index) : nullptr;
}

void AttackData::Fields(JsonFields& f) {
  f("id", id);
  f("skillId", skillId);
  f("name", name);
  f("cd", cd);
  f("effectFadeTime", effectFadeTime);
  f("range", range);
  f("effect", effect);
  f("interruptArea", interruptArea);
  f("ballistic", ballistic);
  f("poseEventDatas", poseEventDatas);
}

Ptr<AttackConfig> AttackConfig::Current() {
  Ptr<AttackConfig>& current = Kept::Instance().current;
  if (!current) current = ActionFile::Load<AttackConfig>("Action/AttackCfg", "Get ActtackCfg Failed ");
  return current;
}

// Setting none makes the next `Current` load the text again.
void AttackConfig::SetCurrent(const Ptr<AttackConfig>& config) { Kept::Instance().current = config; }

Ptr<AttackData> AttackConfig::GetAttackData(int skillId) {
  const auto config = Current();
  if (!config) return {};
  const auto found = config->dataBase.find(skillId);
  return found == config->dataBase.end() ? nullptr : found->second;
}

void AttackConfig::Fields(JsonFields& f) {
  f("attacks", attacks);
  // Has to follow the reading of `attacks`, which it walks. A later entry with the same skill id
  // replaces the earlier one.
  for (const auto& attack : attacks) dataBase[attack->skillId] = attack;
}

}  // namespace G
