#include "engine/core/Fault.h"

namespace engine {

void RaiseNone(const char* what) { throw Fault(Fault::Kind::None, std::string(what) + " is none"); }

void RaiseIndex(long long index, unsigned long long size) {
  throw Fault(Fault::Kind::Index, "index " + std::to_string(index) + " of " + std::to_string(size));
}

}  // namespace engine
