#pragma once

#include <string>

#include "engine/core/Json.h"

namespace engine {

class SceneNode;

// An operation that a clip calls at one of its moments, on the components of its node. One that takes a ClipEvent gets
// all of it, one that takes a text or a number gets that.
struct ClipEvent {
  float time = 0;  // seconds from the start of the clip
  std::string call = {};
  int number = 0;
  float real = 0;
  std::string text = {};
  int state = 0;  // of the animator that raised it, as a NameHash

  void Fields(JsonFields& f) {
    f("time", time);
    f("call", call);
    f("int", number);
    f("float", real);
    f("text", text);
  }
  void Raise(SceneNode& node) const;
};

}  // namespace engine
