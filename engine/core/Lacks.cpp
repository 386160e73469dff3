#include "engine/core/Lacks.h"

#include "engine/Engine.h"

namespace engine {

static EngineStatic<std::set<std::string>> notedLacks;

void Lacks::Note(std::string what) {
  constexpr std::size_t kMost = 1000;  // a server may name any number of texts
  if (notedLacks->size() < kMost) notedLacks->insert(std::move(what));
}

std::set<std::string> Lacks::Take() { return std::exchange(*notedLacks, {}); }

}  // namespace engine
