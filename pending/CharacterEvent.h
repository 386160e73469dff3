/*
 * A component that holds a reference to a character and adds no behaviour.
 */
#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

class Character;

class CharacterEvent : public Component {
 public:
  Ref<Character> _me;
};

}  // namespace G
