/*
 * Writes two dungeon records as text, each value behind its localized label.
 */
#include "features/dungeons/DungeonData.h"

#include "config/KLocalization.h"
#include "util/Format.h"

namespace G {

static std::string DungeonLogField(int label, const auto& value) {
  // Nothing is put between the fields, so any spacing has to come from the labels.
  return Format("{0}{1}", KLocalization::GetLocalString(label), value);
}

std::string DungeonEnterReadyMemberData::ToString() const {
  return DungeonLogField(21800176, roleId) + DungeonLogField(21800177, id);
}

std::string DungeonDamageInfoData::ToString() const {
  return DungeonLogField(21800171, roleId) + DungeonLogField(21800172, roleName) + DungeonLogField(21800173, damage) +
         DungeonLogField(21800174, hurt) + DungeonLogField(21800175, heal);
}

}  // namespace G
