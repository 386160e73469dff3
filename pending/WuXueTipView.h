/*
 * Component that keeps the book last given to UpdateWuXue; a null one replaces it too.
 */
#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

struct WuXueVo;

class WuXueTipView : public Component {
 public:
  Ptr<WuXueVo> vo;
  void UpdateWuXue(const Ptr<WuXueVo>& book) { vo = book; }
};

}  // namespace G
