/*
 * Takes a type's name from engine::NameOf and writes each "::" in it as ".".
 */
#include "util/TypeNames.h"

#include "engine/core/Fault.h"

namespace G {

std::string FullName(const std::type_info& type) {
  std::string name = engine::NameOf(type);
  for (std::size_t at; (at = name.find("::")) != std::string::npos;) name.replace(at, 2, ".");
  return name;
}

}  // namespace G
