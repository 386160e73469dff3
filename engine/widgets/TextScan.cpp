/*
 * Cuts a text into pieces, each a single character or a whole tag, measures them and packs them
 * into lines no wider than a limit. BreakLines calls TextScan::Next until it answers false. Next
 * tries ReadTag at a "<" and otherwise takes one character, while TakeSize changes the font size
 * for the pieces that follow. Places are byte offsets, and a line is stored by its end alone, so
 * the next one begins there.
 */
#include "engine/widgets/TextScan.h"

#include <charconv>

#include "engine/assets/Font.h"
#include "engine/core/Utf8.h"

namespace engine {

// The number behind `name=` in a tag.
static float TagNumber(std::string_view tag, std::string_view name, float missing) {
  // The name counts only behind a space, so the same letters inside a longer attribute name are
  // passed over. A number that cannot be read leaves `missing`.
  for (auto at = tag.find(name); at != tag.npos; at = tag.find(name, at + 1)) {
    if (at == 0 || tag[at - 1] != ' ') continue;
    const char* from = tag.data() + at + name.size();
    float value = missing;
    std::from_chars(from, tag.data() + tag.size(), value);
    return value;
  }
  return missing;
}

void TextScan::TakeSize(std::string_view tag) {
  constexpr float kMost = 60;
  if (tag == "/size") {
    if (outer_.empty()) return;
    size_ = outer_.back();
    outer_.pop_back();
  } else if (tag.starts_with("size=")) {
    float size = 0;
    std::from_chars(tag.data() + 5, tag.data() + tag.size(), size);
    // The outer size is kept even if the new one is unreadable or below 1, so that the closing tag
    // finds its own entry. Within 20, "size=30" stores 20 and "/size" brings it back.
    outer_.push_back(size_);
    if (size >= 1) size_ = std::min(size, kMost);
  }
}

bool TextScan::ReadTag() {
  // A second "<" or a line end before the ">" means that this is no tag. `end` is still untouched
  // then, and Next reads the "<" as a plain character.
  const auto close = text_.find_first_of("<>\n", begin + 1);
  if (close == text_.npos || text_[close] != '>') return false;
  const std::string_view tag = text_.substr(begin + 1, close - begin - 1);
  const std::string_view name = tag.substr(0, tag.find_first_of(" =", 1));
  static constexpr std::array kNames{"b", "i", "color", "size", "material", "/b", "/i", "/color", "/size", "/material"};
  const bool picture = name == "quad" || name == "quad/";
  if (!picture && std::find(kNames.begin(), kNames.end(), name) == kNames.end()) return false;
  end = close + 1;
  units = 0;
  // Counts in UTF-16: a character above 0xFFFF adds one here besides the loop's own step, so it
  // takes two places.
  for (std::size_t at = begin; at < end; ++units) units += NextCharacter(text_, at) > 0xFFFF;
  constexpr float kWidest = 6;  // in characters
  // Measured before TakeSize runs, so by the size outside the tag. At size 20, "width=2" gives 40,
  // and the cap is 120.
  width = picture ? TagNumber(tag, "width=", 1) * size_ : 0;
  width = std::isfinite(width) ? std::clamp(width, 0.0f, kWidest * size_) : 0;
  TakeSize(tag);
  return true;
}

bool TextScan::Next() {
  if (end >= text_.size()) return false;
  begin = end;
  tag = blank = narrow = endsLine = false;
  if (tags_ && text_[begin] == '<' && ReadTag()) return tag = true;
  const char32_t character = NextCharacter(text_, end);
  units = character > 0xFFFF ? 2 : 1;
  endsLine = character == '\n';
  blank = character == ' ';
  width = endsLine ? 0 : Font::Advance(character, size_);
  narrow = width < size_;
  return true;
}

// No line begins with the mark that ends a phrase.
static bool EndsPhrase(std::string_view rest) {
  static constexpr std::string_view kMarks = "，。、：；？！…”’）】》」』,.:;?!)%";
  std::size_t end = 0;
  NextCharacter(rest, end);
  return kMarks.find(rest.substr(0, end)) != kMarks.npos;
}

void BreakLines(std::string_view text, float size, bool tags, float most, std::vector<TextLine>& lines) {
  lines.clear();
  if (text.empty()) return;
  TextScan scan(text, size, tags);
  TextLine fits{0, 0};  // up to the last place where the line may end
  float width = 0, largest = 0;
  bool after = false;  // a blank or a wide character
  while (scan.Next()) {
    if (scan.endsLine) {
      lines.push_back({scan.end, width, largest});
      width = largest = 0;
      fits = {};
      after = false;
      continue;
    }
    // A line may end before a wide piece or behind a blank or wide one, but not before a blank or
    // a closing mark. A picture counts as wide, since `narrow` stays false for tags.
    const bool may = (after || !scan.narrow) && !scan.blank && !EndsPhrase(text.substr(scan.begin));
    if (may && width > 0 && scan.width > 0) fits = {scan.begin, width};
    // Blanks may hang over the edge.
    if (width > 0 && width + scan.width > most + 0.001f && !scan.blank && scan.width > 0) {
      // No place to break was found, so the word is cut right before this piece.
      if (fits.end == 0) fits = {scan.begin, width};
      lines.push_back({fits.end, fits.width, largest});
      // What stands behind the break moves to the next line. With `most` 100, a break at 70 and 95
      // filled, a piece of 10 closes a line of 70 and leaves 25 for the next.
      width -= fits.width;
      largest = 0;
      fits = {};
    }
    if (scan.width > 0) largest = std::max(largest, scan.Size());
    width += scan.width;
    // A tag without width leaves `after` alone, so a blank before it still allows a break behind
    // it.
    if (scan.width > 0) after = scan.blank || !scan.narrow;
  }
  // Also runs after a final line end, which gives an empty last line.
  lines.push_back({text.size(), width, largest});
}

}  // namespace engine
