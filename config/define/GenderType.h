#pragma once

namespace G {

// Genders of a role.
struct GenderType {
  static constexpr int MALE = 1;
  static constexpr int FEMALE = 2;

  static constexpr int getDenderByClan(int clan) { return clan == 2 || clan == 5 || clan == 6 ? FEMALE : MALE; }
};

}  // namespace G
