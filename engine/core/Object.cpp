/*
 * Shares one Life between an object and its Refs; deleting the object at count one drops the last
 * hold.
 */
#include "engine/core/Object.h"

namespace engine {

Object::~Object() {
  life_->alive = false;
  life_->object = nullptr;
  life_->Drop();
}

void Life::Drop() {
  const int left = holders.fetch_sub(1, std::memory_order_acq_rel) - 1;
  if (left == 0) {
    delete this;
  } else if (left == 1 && object && object->OwnedByRefs()) {
    delete object;
  }
}

}  // namespace engine
