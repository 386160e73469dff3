#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

// The portrait of a clan.
struct NewHeadView : Component {
  Ref<Image> picture;

  void Fields(Binder& b) override;
  void showView(int clan) const;
};

}  // namespace G
