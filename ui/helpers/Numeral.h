#pragma once

#include "ui/helpers/Localized.h"

namespace G {

// The word for a number from 0 to 10; empty for any other.
inline std::string Numeral(int number) {
  static constexpr std::array kTexts{21801317, 21800044, 21800045, 21800046, 21800047, 21800048,
                                     21800049, 21800465, 21800466, 21800467, 21800468};
  return number >= 0 && number < std::ssize(kTexts) ? Localized(kTexts.at(number)) : "";
}

}  // namespace G
