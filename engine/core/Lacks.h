#pragma once

#include <set>
#include <string>

namespace engine {

// What the code asked for and the content doesn't have: parts, templates, texts. The client goes on without them, so
// only this list tells whoever checks the content.
class Lacks {
 public:
  static void Note(std::string what);
  // Those since the last call, each once.
  static std::set<std::string> Take();
};

}  // namespace engine
