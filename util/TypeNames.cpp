#include "util/TypeNames.h"

#include <cxxabi.h>

#include <cstdlib>
#include <memory>

namespace G {

std::string FullName(const std::type_info& type) {
  const std::unique_ptr<char, void (*)(void*)> plain(abi::__cxa_demangle(type.name(), nullptr, nullptr, nullptr),
                                                     std::free);
  std::string name = plain ? plain.get() : type.name();
  for (std::size_t at; (at = name.find("::")) != std::string::npos;) name.replace(at, 2, ".");
  return name;
}

}  // namespace G
