/*
 * Fills the places of a form with printed numbers and texts. FormatList walks the form and hands
 * each opening brace that isn't doubled to FormatPlace, which reads index, width and inner form
 * and lets the FormatArg print itself. Numbers go through a FormatDecimal, and FormatNumber
 * chooses between the general look, a letter form and a pattern of places. Rounding and scaling
 * work on decimal digits and change the object, so a FormatDecimal serves for one print.
 */
#include "util/Format.h"

#include <charconv>
#include <cmath>

#include "util/Utf16.h"

namespace G {
namespace {

// A number as 0.d1d2d3… × 10^point. Floats come with 7 digits and doubles with 15: what lies below is noise.
class FormatDecimal {
 public:
  explicit FormatDecimal(std::int64_t value) : digits_(std::to_string(value)), negative_(value < 0) {
    // The sign is cut from the text instead of negating the value, so the smallest 64-bit integer,
    // which has no positive twin, works too.
    if (negative_) digits_.erase(0, 1);
    point_ = static_cast<int>(digits_.size());
    Trim();
  }
  FormatDecimal(double value, int precision) : negative_(value < 0) {
    char text[40];
    const char* end =
        std::to_chars(text, text + sizeof text, std::abs(value), std::chars_format::scientific, precision - 1).ptr;
    const char* exponent = std::find<const char*>(text, end, 'e');
    // 1234.5 with 7 digits is written as "1.234500e+03": dropping the point leaves "1234500", and
    // exponent 3 becomes point_ 4 because the point stands before the first digit. A plus is
    // skipped since from_chars doesn't take one, while a minus is left for it.
    digits_.assign<const char*>(text, exponent).erase(1, 1);
    exponent += exponent[1] == '+' ? 2 : 1;
    std::from_chars(exponent, end, point_);
    ++point_;
    Trim();
  }

  // "1234.5", or "1.234568E+09" for what has more digits than it knows.
  std::string General(int precision) {
    // 0.0001 has point_ -3 and is still written out, 0.00001 has -4 and becomes "1E-05". Up to
    // three zeros and `precision` digits can follow the point, so precision + 4 decimals never
    // round here.
    if (point_ > -4 && point_ <= precision) return Fixed(1, 0, precision + 4);
    std::string text = Sign() + digits_.substr(0, 1);
    if (digits_.size() > 1) text += "." + digits_.substr(1);
    const int exponent = point_ - 1;
    const std::string power = std::to_string(std::abs(exponent));
    return text + (exponent < 0 ? "E-" : "E+") + (power.size() < 2 ? "0" : "") + power;
  }

  std::string Fixed(int whole, int leastDecimals, int mostDecimals, bool grouped = false) {
    // Must come before the sign and the digits are read: rounding can add a whole digit, and it
    // clears the sign of what becomes zero, so -0.004 with two decimals gives "0.00".
    Round(mostDecimals);
    std::string text = Sign();
    for (int left = std::max(point_, whole); left > 0; --left) {
      // The index is negative for places left of the first digit, and Digit answers '0' there: 7
      // with two whole places gives "07".
      text += Digit(point_ - left);
      if (grouped && left > 1 && left % 3 == 1) text += ',';
    }
    const int decimals = std::max(leastDecimals, static_cast<int>(digits_.size()) - point_);
    if (decimals > 0) text += '.';
    for (int i = 0; i < decimals; ++i) text += Digit(point_ + i);
    return text;
  }

  void TimesHundred() {
    // Zero has no digits and must keep point_ 0, or Fixed would print "00" for it.
    if (!digits_.empty()) point_ += 2;
  }

 private:
  std::string Sign() const { return negative_ ? "-" : ""; }
  char Digit(int i) const { return i >= 0 && i < static_cast<int>(digits_.size()) ? digits_[i] : '0'; }
  void Trim() {
    digits_.erase(digits_.find_last_not_of('0') + 1);
    if (!digits_.empty()) return;
    negative_ = false;
    point_ = 0;
  }
  // Halves go away from zero.
  void Round(int decimals) {
    const int keep = point_ + decimals;
    if (keep >= static_cast<int>(digits_.size())) return;
    // With a negative `keep` the value is below a tenth of the last place and simply becomes zero.
    // Otherwise the first dropped digit decides: 2.675 to two decimals gives 2.68, whatever its
    // binary value is.
    const bool up = keep >= 0 && digits_[keep] >= '5';
    digits_.resize(std::max(keep, 0));
    if (up) {
      // Nines that carry become zeros, which aren't stored: "129" turns into "13". When only nines
      // were kept, as for 0.996 to two decimals, a single 1 remains and the point moves, which
      // gives 1.00.
      digits_.erase(digits_.find_last_not_of('9') + 1);
      if (digits_.empty()) {
        digits_ = "1";
        ++point_;
      } else {
        ++digits_.back();
      }
    }
    Trim();
  }

  std::string digits_;  // without zeros at the end, none for 0
  int point_ = 0;
  bool negative_ = false;
};

// "D2", "F1", "N0": a letter and perhaps a number.
std::optional<std::string> FormatStandard(FormatDecimal& number, std::string_view form) {
  int places = -1;
  const char* end = form.data() + form.size();
  // Nothing has touched `number` when this answers none, so FormatNumber can still print it in
  // another way.
  if (form.size() > 3 || (form.size() > 1 && std::from_chars(form.data() + 1, end, places).ptr != end)) return {};
  const int decimals = places < 0 ? 2 : places;
  switch (form[0]) {
    case 'D':
    case 'd':
      return number.Fixed(std::max(places, 1), 0, 0);
    case 'F':
    case 'f':
      return number.Fixed(1, decimals, decimals);
    case 'N':
    case 'n':
      return number.Fixed(1, decimals, decimals, true);
    default:
      return {};
  }
}

// "00", "0.#", "0.00%": the places between a text before and a text behind.
std::string FormatPlaces(FormatDecimal& number, std::string_view form) {
  const std::size_t from = std::min(form.find_first_of("0#."), form.size());
  const std::size_t to = std::min(form.find_first_not_of("0#.", from), form.size());
  const std::string_view places = form.substr(from, to - from);
  const std::string_view whole = places.substr(0, places.find('.'));
  const std::string_view decimals = places.substr(std::min(whole.size() + 1, places.size()));
  // Places count from the first '0' before the point and up to the last '0' behind it; a '#'
  // beyond them shows a digit only if there is one. "0.0#" asks for at least one decimal and at
  // most two.
  const std::size_t firstZero = std::min(whole.find('0'), whole.size());
  if (form.find('%') != std::string_view::npos) number.TimesHundred();
  return std::string(form.substr(0, from)) +
         number.Fixed(static_cast<int>(whole.size() - firstZero), static_cast<int>(decimals.rfind('0') + 1),
                      static_cast<int>(decimals.size())) +
         std::string(form.substr(to));
}

std::string FormatNumber(FormatDecimal number, int precision, std::string_view form) {
  if (form.empty()) return number.General(precision);
  if (auto text = FormatStandard(number, form)) return *std::move(text);
  return form.find_first_of("0#") == std::string_view::npos ? number.General(precision) : FormatPlaces(number, form);
}

std::string FormatReal(double value, int precision, std::string_view form) {
  // These two must be caught before FormatDecimal, which relies on finding an exponent in the
  // printed number.
  if (std::isnan(value)) return "NaN";
  if (std::isinf(value)) return value < 0 ? "-Infinity" : "Infinity";
  return FormatNumber(FormatDecimal(value, precision), precision, form);
}

// Prints the place at the start of `text` and gives its length, or 0 when it is none.
std::size_t FormatPlace(std::string_view text, std::span<const FormatArg> args, std::string& out) {
  const std::size_t end = text.find('}');
  if (end == std::string_view::npos) return 0;
  const char* at = text.data() + 1;
  const char* last = text.data() + end;
  unsigned index = 0;
  int width = 0;
  // The index is unsigned, so "{-1}" is no place. Nothing goes to `out` before all checks have
  // passed, which lets FormatList copy the brace as text after a 0.
  auto read = std::from_chars(at, last, index);
  if (read.ec != std::errc() || index >= args.size()) return 0;
  if (read.ptr != last && *read.ptr == ',') {
    read = std::from_chars(read.ptr + 1, last, width);
    if (read.ec != std::errc() || std::abs(width) > 1000) return 0;
  }
  if (read.ptr != last && *read.ptr != ':') return 0;
  const std::string value = args[index].Print(read.ptr == last ? "" : std::string_view(read.ptr + 1, last));
  const std::string blanks(std::max(std::abs(width) - u16::Length(value), 0), ' ');
  // A positive width puts the blanks in front, a negative one behind: 42 in "{0,5}" gets three
  // blanks before it. A longer value is never cut.
  out += width > 0 ? blanks + value : value + blanks;
  return end + 1;
}

}  // namespace

std::string FormatArg::Print(std::string_view form) const {
  if (auto* text = std::get_if<std::string_view>(&value_)) return std::string(*text);
  // Floats stay apart from doubles, because 0.1f read with 15 digits would show 0.100000001490116.
  if (auto* number = std::get_if<float>(&value_)) return FormatReal(*number, 7, form);
  if (auto* number = std::get_if<double>(&value_)) return FormatReal(*number, 15, form);
  const std::int64_t number = std::get<std::int64_t>(value_);
  // No 64-bit integer has more than 19 digits, so precision 20 keeps General from using an
  // exponent.
  return form.empty() ? std::to_string(number) : FormatNumber(FormatDecimal(number), 20, form);
}

std::string FormatList(Cell format, std::span<const FormatArg> args) {
  const std::string_view text = format.Text();
  std::string out;
  out.reserve(text.size() + 8 * args.size());
  for (std::size_t i = 0; i < text.size();) {
    const std::size_t brace = std::min(text.find_first_of("{}", i), text.size());
    out += text.substr(i, brace - i);
    i = brace;
    if (i == text.size()) break;
    // Checked before the place, so "{{0}" prints "{0}": the doubled brace is used up and the last
    // one is a stray.
    if (i + 1 < text.size() && text[i + 1] == text[i]) {
      out += text[i];
      i += 2;
    } else if (const std::size_t length = text[i] == '{' ? FormatPlace(text.substr(i), args, out) : 0) {
      i += length;
    } else {
      out += text[i++];
    }
  }
  return out;
}

}  // namespace G
