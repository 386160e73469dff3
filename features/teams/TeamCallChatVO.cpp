/*
 * Builds rich text in which a green target name and white words stand inside a localized line that
 * is otherwise blue.
 */
#include "features/teams/TeamCallChatVO.h"

#include "features/teams/TeamSVO.h"
#include "ui/helpers/Localized.h"

namespace G {

std::string TeamCallChatVO::ToString() const {
  const std::string line = Localized(22500149, "<color=#56ff66>" + TeamData->GetTargetName(false) + "</color>",
                                     "<color=#FFFFFF>" + ChatContent + "</color>");
  return "<color=#399ef4>" + line + "</color>";
}

}  // namespace G
