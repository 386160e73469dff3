#pragma once

#include "framework/Facade.h"

namespace G {

// The controller that is registered under `T::NAME`; none when there is none.
template <class T>
Ref<T> FindMediator() {
  return Ref<T>(dynamic_cast<T*>(Facade::RetrieveMediator(T::NAME).Get()));
}

}  // namespace G
