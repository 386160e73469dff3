#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "util/Cell.h"

namespace G::text {

// Numbers out of texts, with one grammar: blanks, sign, digits, blanks. A float may have a fraction, an exponent
// and ',' between its digits.

// Raise on none, on anything unreadable and on what is out of range.
int Int(Cell text);
std::int64_t Long(Cell text);
float Float(Cell text);

// Give `bad` instead.
int Int(Cell text, int bad);
std::int64_t Long(Cell text, std::int64_t bad);
float Float(Cell text, float bad);

std::optional<int> TryInt(Cell text);
std::optional<std::int64_t> TryLong(Cell text);
std::optional<float> TryFloat(Cell text);

// What an unreadable piece of a list gives. MinusOne is also logged.
enum class Bad { Raise, Zero, MinusOne, Skip };
std::vector<int> Ints(Cell text, char separator, Bad bad = Bad::Raise);

bool IsBlank(std::string_view text);       // or empty
std::string Lower(std::string_view text);  // of the letters A to Z
// With a line break for each backslash and "n", as tables write one.
std::string WithLineBreaks(std::string text);
// With `with` for each `part`; an empty part is nowhere.
std::string Replaced(std::string text, std::string_view part, std::string_view with);
std::string Join(const std::vector<std::string>& pieces, std::string_view separator);
// Two digits for each byte, in capitals.
std::string Hex(std::span<const std::uint8_t> bytes);

// Calls act with every piece between the separators, empty ones too; an empty text is one empty piece.
template <class Act>
void EachPiece(std::string_view text, char separator, Act act) {
  for (;;) {
    const std::size_t end = text.find(separator);
    act(text.substr(0, end));
    if (end == std::string_view::npos) return;
    text.remove_prefix(end + 1);
  }
}

}  // namespace G::text
