#pragma once

namespace G {

struct OpenNpcDialogVO {
  int NpcId = 0, NpcUid = 0;
};

}  // namespace G
