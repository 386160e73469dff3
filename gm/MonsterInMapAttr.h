#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

// Marks a monster that the editor of deploy files has placed. The values are the texts of the file.
class MonsterInMapAttr : public Component {
 public:
  struct Attributes {
    std::string groupId, priority, dalayEnter, directTrigger, monsterid, rotate, interval, tag, x, y, z;
  };

  const Attributes& BaseAttr() const { return attributes_; }
  void setBaseAttr(Attributes attributes) { attributes_ = std::move(attributes); }

 private:
  Attributes attributes_;
};

}  // namespace G
