/*
 * RefreshView takes the room by reference to its Ptr and keeps no hold on it.
 */
#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

struct StoneRoomVO;

class StoneRoomMiniPanel : public Component {
 public:
  void RefreshView(const Ptr<StoneRoomVO>& /*curVo*/) {}
};

}  // namespace G
