/*
 * Follows the tags of a text as it is scanned and knows the colour and weight that hold at that
 * place. Open colours lie on a stack and bold is a count, so nested tags end one by one.
 */
#include "engine/widgets/TextInk.h"

#include <charconv>

namespace engine {

// "#rrggbb", "#rrggbbaa", "#rgb" or a name; none for anything else.
static std::optional<Color> InkOf(std::string_view text) {
  static constexpr std::pair<std::string_view, Color> kNames[] = {
      {"white", {1, 1, 1}},        {"black", {0, 0, 0}},  {"red", {1, 0, 0}},        {"green", {0, 0.5f, 0}},
      {"blue", {0, 0, 1}},         {"yellow", {1, 1, 0}}, {"orange", {1, 0.65f, 0}}, {"grey", {0.5f, 0.5f, 0.5f}},
      {"purple", {0.5f, 0, 0.5f}}, {"lime", {0, 1, 0}},   {"cyan", {0, 1, 1}},       {"brown", {0.65f, 0.16f, 0.16f}}};
  for (const auto& [name, color] : kNames) {
    if (name == text) return color;
  }
  if (text.empty() || text[0] != '#') return std::nullopt;
  std::uint32_t value = 0;
  const auto [end, error] = std::from_chars(text.data() + 1, text.data() + text.size(), value, 16);
  // Anything left unread, such as the g in #12g, makes it no colour.
  if (error != std::errc() || end != text.data() + text.size()) return std::nullopt;
  // Three digits are doubled: fa3 becomes ffaa33.
  if (text.size() == 4) value = (value >> 8) * 0x110000 + (value >> 4 & 15) * 0x1100 + (value & 15) * 0x11;
  // Without digits for alpha the colour is opaque.
  if (text.size() != 9) value = value << 8 | 0xFF;
  const auto part = [value](int shift) { return static_cast<float>(value >> shift & 0xFF) / 255; };
  return Color{part(24), part(16), part(8), part(0)};
}

void TextInk::Read(std::string_view tag) {
  if (tag == "<b>") ++bolds_;
  if (tag == "</b>") bolds_ = std::max(bolds_ - 1, 0);
  if (tag == "</color>" && !colors_.empty()) colors_.pop_back();
  if (!tag.starts_with("<color=")) return;
  // Seven characters lead up to the value and one bracket follows it: of 11 in all, the 3 of red
  // remain.
  tag = tag.substr(7, tag.size() - 8);
  while (!tag.empty() && (tag.front() == '"' || tag.front() == '\'')) tag.remove_prefix(1);
  while (!tag.empty() && (tag.back() == '"' || tag.back() == '\'')) tag.remove_suffix(1);
  // An unknown colour goes on with the present one but is still pushed, so that its closing tag
  // takes off the right entry.
  engine::Color color = InkOf(tag).value_or(Color());
  color.a *= own_.a;  // a faded text stays so
  colors_.push_back(color);
}

}  // namespace engine
