/*
 * Turns a run-time type into a readable name and builds the texts of the faults that failed checks
 * raise.
 */
#include "engine/core/Fault.h"

#include <cxxabi.h>

#include <cstdlib>

namespace engine {

std::string NameOf(const std::type_info& type) {
  // The demangler hands over a malloc buffer, so std::free releases it; on failure it gives null
  // and the raw name stands.
  const std::unique_ptr<char, void (*)(void*)> plain(abi::__cxa_demangle(type.name(), nullptr, nullptr, nullptr),
                                                     std::free);
  std::string name = plain ? plain.get() : type.name();
  // One star goes: "G::Pet*" gives "G::Pet".
  if (name.ends_with('*')) name.pop_back();
  return name;
}

void RaiseNone(const char* what) { throw Fault(Fault::Kind::None, std::string(what) + " is none"); }

void RaiseNone(const char* handle, const std::type_info& type) { RaiseNone((handle + (' ' + NameOf(type))).c_str()); }

void RaiseNoRow(int id, const std::type_info& type) {
  throw Fault(Fault::Kind::None, "the table of " + NameOf(type) + " has no row " + std::to_string(id));
}

void RaiseIndex(long long index, unsigned long long size) {
  throw Fault(Fault::Kind::Index, "index " + std::to_string(index) + " of " + std::to_string(size));
}

}  // namespace engine
