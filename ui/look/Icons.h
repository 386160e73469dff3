#pragma once

#include "util/Names.h"

namespace G {

// What stands in the place of a picture that isn't there.
struct Icon {
  std::string text;      // a sign of the icon font, a number, or the first character of the thing's name
  int quality = 0;       // of the thing; 0: it has none
  bool picture = true;   // else it stands for a number or a name
  bool unknown = false;  // no word of it is known
};

class Icons {
 public:
  // By the name of a sprite, or of the part that shows one. Kept for the next time.
  static const Icon& Of(std::string_view name);
  // What a picture of digits shows; empty for any other.
  static std::string_view DigitsOf(std::string_view sprite);
  // The sign for a thing called so; empty when no word of the name has one.
  static std::string_view SignFor(std::string_view words);
};

}  // namespace G
