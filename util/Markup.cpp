/*
 * Finds the next tag of a given kind in rich text and reports its byte range. Parts are views into
 * the text passed in, which must outlive the Tag. Find picks the scanner for the kind; the
 * scanners search forward and give up or skip ahead where another try couldn't succeed.
 * MarkupReader checks the fixed sequence of sizes in an emotion.
 */
#include "util/Markup.h"

namespace G {
namespace {

constexpr std::size_t kNoMarkup = std::string_view::npos;

// Reads along a text; what isn't there leaves it failed.
struct MarkupReader {
  std::string_view text;
  std::size_t at;
  bool good = true;

  void Skip(std::string_view expected) {
    // Once a piece is missing, good stays false, so a chain of calls can run on and be tested once
    // at its end. at must not pass the text's size, or substr throws.
    good = good && text.substr(at).starts_with(expected);
    if (good) at += expected.size();
  }
  void Digits() {
    while (at < text.size() && text[at] >= '0' && text[at] <= '9') ++at;
  }
  std::string_view Number() {
    const std::size_t from = at;
    Digits();
    // A point counts only with a digit behind it: "1.3" is read whole, of "1." just the "1".
    // Digits before it may be missing, so ".5" passes too.
    if (at + 1 < text.size() && text[at] == '.' && text[at + 1] >= '0' && text[at + 1] <= '9') {
      ++at;
      Digits();
    }
    good = good && at > from;
    if (good && at < text.size() && text[at] == '%') ++at;
    return text.substr(from, at - from);
  }
};

std::optional<Tag> MarkupTag(std::size_t from, std::size_t to, std::array<std::string_view, 4> parts = {}) {
  return Tag{static_cast<int>(from), static_cast<int>(to), parts};
}

std::optional<Tag> MarkupLiteral(std::string_view text, std::string_view tag, std::size_t from) {
  const std::size_t at = text.find(tag, from);
  return at == kNoMarkup ? std::nullopt : MarkupTag(at, at + tag.size());
}

std::optional<Tag> MarkupLinkStart(std::string_view text, std::size_t from) {
  const std::string_view start = "<href=";
  while ((from = text.find(start, from)) != kNoMarkup) {
    const std::size_t data = from + start.size(), end = text.find_first_of("> \t\n\v\f\r", data);
    if (end == kNoMarkup) break;
    if (text[end] == '>' && end > data) return MarkupTag(from, end + 1, {text.substr(data, end - data)});
    // A blank ended the data, or there was none. A start inside the skipped part would run into
    // the same blank, so no match is lost.
    from = end;
  }
  return std::nullopt;
}

std::optional<Tag> MarkupLink(std::string_view text, std::size_t from) {
  const auto start = MarkupLinkStart(text, from);
  if (!start) return std::nullopt;
  const auto end = MarkupLiteral(text, "</href>", start->to);
  if (!end) return std::nullopt;
  return MarkupTag(
      start->from, end->to,
      {start->parts[0], text.substr(start->to, end->from - start->to), text.substr(end->from, end->to - end->from)});
}

std::optional<Tag> MarkupEmotion(std::string_view text, std::size_t from) {
  const std::string_view start = "<quad name=";
  from = text.find(start, from);
  if (from == kNoMarkup) return std::nullopt;
  // The name is whatever stands before the first good sizes. If there are none, later tags can't have them either.
  const std::size_t name = from + start.size();
  // The search begins one byte into the name, so a name is never empty. In "<quad name=5 x=23 y=23
  // width=1.3/>" the name begins at 11, " x=" is at 12 and the tag ends at 34.
  for (std::size_t end = name; (end = text.find(" x=", end + 1)) != kNoMarkup;) {
    MarkupReader sizes{text, end};
    sizes.Skip(" x=");
    const auto x = sizes.Number();
    sizes.Skip(" y=");
    const auto y = sizes.Number();
    sizes.Skip(" width=");
    const auto width = sizes.Number();
    sizes.Skip("/>");
    if (sizes.good) return MarkupTag(from, sizes.at, {text.substr(name, end - name), x, y, width});
  }
  return std::nullopt;
}

std::optional<Tag> MarkupColorStart(std::string_view text, std::size_t from) {
  const std::string_view start = "<color=#";
  for (; (from = text.find(start, from)) != kNoMarkup; ++from) {
    // Only the '>' behind six bytes is tested: in "<color=#00ff00>" it stands at 8 + 6 = 14, so
    // the tag ends at 15.
    const std::size_t end = from + start.size() + 6;
    if (end < text.size() && text[end] == '>') return MarkupTag(from, end + 1);
  }
  return std::nullopt;
}

std::optional<Tag> MarkupDigitsAround(std::string_view text, char sign, bool before, std::size_t from) {
  const std::size_t at = text.find(sign, from);
  if (at == kNoMarkup) return std::nullopt;
  // Digits in front are taken back to from at most: in "10-50", a search from 1 gives "0-50".
  // Without digits the sign alone is the tag.
  std::size_t begin = at;
  while (before && begin > from && text[begin - 1] >= '0' && text[begin - 1] <= '9') --begin;
  MarkupReader after{text, at + 1};
  after.Digits();
  return MarkupTag(begin, after.at);
}

}  // namespace

std::optional<Tag> Markup::Find(std::string_view text, TagKind kind, int from) {
  // A negative start counts as 0; one past the end finds nothing.
  const auto start = static_cast<std::size_t>(std::max(from, 0));
  switch (kind) {
    case TagKind::TypedEmotion:
      return MarkupDigitsAround(text, '#', false, start);
    case TagKind::Link:
      return MarkupLink(text, start);
    case TagKind::LinkStart:
      return MarkupLinkStart(text, start);
    case TagKind::LinkEnd:
      return MarkupLiteral(text, "</href>", start);
    case TagKind::Emotion:
      return MarkupEmotion(text, start);
    case TagKind::ColorStart:
      return MarkupColorStart(text, start);
    case TagKind::ColorEnd:
      return MarkupLiteral(text, "</color>", start);
    case TagKind::LevelRange:
      return MarkupDigitsAround(text, '-', true, start);
  }
  return std::nullopt;
}

}  // namespace G
