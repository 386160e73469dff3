#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

class ApperanceModelView : public Component {
 public:
  void ShowMobilModel(int /*clan*/, int /*bodyDressId*/, int /*bodyResourceId*/, int /*wingResourceId*/,
                      int /*weaponResourceId*/, int /*index*/) {}
  void ShowModel(int /*dressId*/, int /*resourceId*/, std::string_view /*type*/) {}
};

}  // namespace G
