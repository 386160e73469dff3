#pragma once

namespace G {

// The kinds of rows of "Dress".
struct DressType {
  enum : int { kFashion = 1, kMount = 2, kWings = 3, kWeapon = 4 };
};

}  // namespace G
