/*
 * Reads numbers out of texts by one grammar and does small string work such as replacing, joining
 * and hex output. A single number passes through TextRead, which trims it and takes off a plus
 * sign, and then TextScan, which must use up all that is left. TextNeed turns a failure into a
 * Fault and TextTry into an empty optional, on which the forms with a fallback value rest. Ints
 * applies the same readers to each piece of a list.
 */
#include "util/Text.h"

#include <charconv>

#include "util/DebugUtil.h"

namespace G::text {
namespace {

std::string_view TextTrim(std::string_view text) {
  const auto blank = [](char c) { return c == ' ' || (c >= '\t' && c <= '\r'); };
  while (!text.empty() && blank(text.front())) text.remove_prefix(1);
  while (!text.empty() && blank(text.back())) text.remove_suffix(1);
  return text;
}

template <class T>
std::errc TextScan(std::string_view text, T& value) {
  const char* end = text.data() + text.size();
  const auto result = std::from_chars(text.data(), end, value);
  // from_chars stops at the first character that does not fit, so without the comparison "12a"
  // would pass as 12.
  return result.ptr == end ? result.ec : std::errc::invalid_argument;
}

std::errc TextScan(std::string_view text, float& value) {
  // Keeps out words such as "inf" and "nan", which from_chars would accept for a float.
  if (text.find_first_not_of("0123456789.,eE+-") != std::string_view::npos) return std::errc::invalid_argument;
  std::string plain;
  if (text.find(',') != std::string_view::npos) {
    // For a comma at the start i - 1 wraps to a huge index, which the bound check turns into "no
    // digit". So "1,234.5" is read as 1234.5, and ",5" and "1,,2" are refused.
    const auto digit = [&](std::size_t i) { return i < text.size() && text[i] >= '0' && text[i] <= '9'; };
    for (std::size_t i = 0; i < text.size(); ++i) {
      if (text[i] != ',') {
        plain += text[i];
      } else if (!digit(i - 1) || !digit(i + 1)) {
        return std::errc::invalid_argument;
      }
    }
    text = plain;
  }
  // The explicit <float> picks the template; a plain call would choose this overload again and
  // never end.
  const auto error = TextScan<float>(text, value);
  if (error != std::errc::result_out_of_range) return error;
  // Too small is 0, only too large is an error.
  double wide = 0;
  // from_chars reports one error for both directions, so the wider type tells them apart: 1e50
  // stays an error and 1e-50 becomes 0.
  if (TextScan<double>(text, wide) == std::errc() && std::abs(wide) > 1) return error;
  value = 0;
  return std::errc();
}

template <class T>
std::errc TextRead(Cell cell, T& value) {
  std::string_view text = TextTrim(cell.Text());
  // from_chars knows '-' but not '+'. The second check stops "+-5" from being read as -5.
  if (text.starts_with('+')) {
    text.remove_prefix(1);
    if (text.starts_with('-')) return std::errc::invalid_argument;
  }
  return TextScan(text, value);
}

template <class T>
T TextNeed(Cell cell) {
  T value{};
  const auto error = TextRead(Cell(cell.Need()), value);
  if (error == std::errc()) return value;
  const bool range = error == std::errc::result_out_of_range;
  throw Fault(range ? Fault::Kind::Range : Fault::Kind::Format,
              (range ? "number out of range: '" : "not a number: '") + std::string(cell.Text()) + "'");
}

template <class T>
std::optional<T> TextTry(Cell cell) {
  T value{};
  return TextRead(cell, value) == std::errc() ? std::optional<T>(value) : std::nullopt;
}

}  // namespace

int Int(Cell text) { return TextNeed<int>(text); }
std::int64_t Long(Cell text) { return TextNeed<std::int64_t>(text); }
float Float(Cell text) { return TextNeed<float>(text); }

int Int(Cell text, int bad) { return TryInt(text).value_or(bad); }
std::int64_t Long(Cell text, std::int64_t bad) { return TryLong(text).value_or(bad); }
float Float(Cell text, float bad) { return TryFloat(text).value_or(bad); }

std::optional<int> TryInt(Cell text) { return TextTry<int>(text); }
std::optional<std::int64_t> TryLong(Cell text) { return TextTry<std::int64_t>(text); }
std::optional<float> TryFloat(Cell text) { return TextTry<float>(text); }

// Chinese keyboards also have a wide space.
bool IsBlank(std::string_view text) { return TextTrim(Replaced(std::string(text), "\u3000", "")).empty(); }

std::string Lower(std::string_view text) {
  std::string lower(text);
  // Bytes outside A to Z stay as they are, so UTF-8 characters are not damaged.
  for (char& c : lower) c = static_cast<char>(c >= 'A' && c <= 'Z' ? c + 'a' - 'A' : c);
  return lower;
}

std::string WithLineBreaks(std::string text) { return Replaced(std::move(text), "\\n", "\n"); }

std::string Replaced(std::string text, std::string_view part, std::string_view with) {
  // An empty part would be found at the same place again and again, and the loop below would not
  // end.
  if (part.empty()) return text;
  std::string replaced;
  std::size_t done = 0;
  // The search goes on behind the part in the source text, so inserted text is not replaced again:
  // "aa" by "a" turns "aaa" into "aa".
  for (std::size_t at; (at = text.find(part, done)) != text.npos; done = at + part.size()) {
    replaced.append(text, done, at - done).append(with);
  }
  return replaced.append(text, done);
}

std::string Hex(std::span<const std::uint8_t> bytes) {
  constexpr std::string_view digits = "0123456789ABCDEF";
  std::string hex;
  for (const std::uint8_t byte : bytes) {
    hex += digits[byte >> 4];
    hex += digits[byte & 15];
  }
  return hex;
}

std::vector<int> Ints(Cell text, char separator, Bad bad) {
  std::vector<int> numbers;
  if (text.None() && bad != Bad::Raise) return numbers;
  // For "1|x|3" Zero gives 1, 0, 3 and MinusOne gives 1, -1, 3. Skip gives 1, 3, so positions no
  // longer match the text.
  EachPiece(text.Need(), separator, [&](std::string_view piece) {
    if (bad == Bad::Raise) {
      numbers.push_back(Int(piece));
    } else if (const auto number = TryInt(piece)) {
      numbers.push_back(*number);
    } else if (bad == Bad::Zero) {
      numbers.push_back(0);
    } else if (bad == Bad::MinusOne) {
      DebugUtil::log("not a number: '" + std::string(piece) + "'", DebugUtil::ERROR);
      numbers.push_back(-1);
    }
  });
  return numbers;
}

std::string Join(const std::vector<std::string>& pieces, std::string_view separator) {
  std::string joined;
  // Empty in the first round and the separator from then on, so none is written in front.
  for (std::string_view before; const std::string& piece : pieces) {
    joined.append(std::exchange(before, separator)).append(piece);
  }
  return joined;
}

}  // namespace G::text
