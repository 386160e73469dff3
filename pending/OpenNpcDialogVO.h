/*
 * Carries two npc ids, zero until set, and reports -1 as its task id.
 */
#pragma once

namespace G {

struct OpenNpcDialogVO {
  int NpcId = 0, NpcUid = 0;
  int StateTaskID() const { return -1; }
};

}  // namespace G
