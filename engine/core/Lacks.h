#pragma once

#include <set>
#include <string>

namespace engine {

// What the code asked for by name and didn't get: parts, templates, texts, classes. The client goes on without them, so
// only this list tells whoever checks it.
class Lacks {
 public:
  static void Note(std::string what);
  // Those since the last call, each once.
  static std::set<std::string> Take();
};

}  // namespace engine
