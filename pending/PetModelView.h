#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

class PetModelView : public Component {
 public:
  void SetPetView(int /*petID*/, int /*clearFlag*/, bool /*isFlyDown*/) {}
};

}  // namespace G
