#pragma once

#include <string>
#include <string_view>

// Lengths and cuts of texts as the server and the tables count them: in 16-bit units.
namespace G::u16 {

int Length(std::string_view text);
// `count` units from unit `from` on, as far as the text goes. Half of a character is left out.
std::string Cut(std::string_view text, int from, int count);

}  // namespace G::u16
