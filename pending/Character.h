/*
 * A component that points to the data of a character; its title, trail and status calls leave that
 * data unchanged.
 */
#pragma once

#include "engine/scene/Component.h"
#include "pending/CharacterVo.h"
#include "util/Names.h"

namespace G {

class Character : public Component {
 public:
  Ptr<CharacterVo> characterVo;
  void SetTitleName(const std::string& name) {}
  void DoChangeTrailEffect() {}
  void ChangeStatus(int /*type*/, bool /*isreset*/, const std::vector<Any>& /*params*/) {}
};

}  // namespace G
