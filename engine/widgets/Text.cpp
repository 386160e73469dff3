/*
 * Measures a text for the layout and draws it as quads. Both start with Break, which leaves the
 * lines in a shared buffer; drawing then scans the same text again and hands the tags to a TextInk
 * for colour and weight. Changed marks the mesh and touches the layout; a new alignment needs the
 * mesh alone, as it leaves the wanted size as it was.
 */
#include "engine/widgets/Text.h"

#include "engine/assets/Font.h"
#include "engine/canvas/Layout.h"
#include "engine/canvas/UiRect.h"
#include "engine/core/Utf8.h"
#include "engine/scene/Binder.h"
#include "engine/widgets/GlyphMark.h"
#include "engine/widgets/TextInk.h"
#include "engine/widgets/TextScan.h"

namespace engine {

// Shared by the texts, so the lines must be used up before another Break.
static std::vector<TextLine> textLines;  // of the text at work, to spare allocations

void Text::Fields(Binder& b) {
  Graphic::Fields(b);
  b.Field(text_, "text");
  b.Field(font_, "font");
  b.Field(fontSize_, "fontSize");
  b.Field(lineSpacing_, "lineSpacing");
  b.Field(alignment_, "alignment");
  b.Field(wraps_, "wraps");
  b.Field(style, "style");
  b.Field(richText, "richText");
}

void Text::Changed() {
  // Comes first: SecretText renews its stars in here, and those are what the layout measures.
  SetVerticesDirty();
  Layout::Touch(Node());
}

void Text::SetText(std::string_view text) {
  constexpr std::size_t kLongest = 60'000;  // in bytes: more than anybody reads in one piece
  if (text.size() > kLongest) {
    // The byte at the cut may continue a UTF-8 character, as those of the form 10xxxxxx do; the
    // cut then moves back to where that character starts.
    std::size_t end = kLongest;
    while (end > 0 && (text[end] & 0xC0) == 0x80) --end;  // between two characters
    text = text.substr(0, end);
  }
  if (text == text_) return;
  text_ = text;
  Changed();
}

void Text::SetFontSize(int size) {
  fontSize_ = std::max(size, 0);
  Changed();
}

void Text::SetLineSpacing(float factor) {
  lineSpacing_ = factor;
  Changed();
}

void Text::SetAlignment(TextAnchor alignment) {
  alignment_ = alignment;
  SetVerticesDirty();
}

void Text::SetWraps(bool wraps) {
  wraps_ = wraps;
  Changed();
}

float Text::LineHeight() const { return 1.15f * static_cast<float>(fontSize_) * lineSpacing_; }

// In usual lines: larger characters need a higher one.
static float TextLinesHigh(const TextLine& line, int fontSize) {
  // Size 30 in a text of 20 takes 1.5 lines; smaller characters still take a whole one.
  return std::max(line.size / static_cast<float>(std::max(fontSize, 1)), 1.0f);
}

static float TextLinesHigh(const std::vector<TextLine>& lines, int fontSize) {
  float high = 0;
  for (const TextLine& line : lines) high += TextLinesHigh(line, fontSize);
  return high;
}

void Text::Break(bool wraps) const {
  const float most = wraps ? Box().Width() : std::numeric_limits<float>::infinity();
  BreakLines(ShownText(), static_cast<float>(fontSize_), richText, most, textLines);
}

float Text::PreferredWidth() const {
  Break(false);
  float width = 0;
  for (const TextLine& line : textLines) width = std::max(width, line.width);
  return width;
}

float Text::PreferredHeight() const {
  Break(wraps_);
  return TextLinesHigh(textLines, fontSize_) * LineHeight();
}

LayoutSize Text::Wants(int axis) const {
  return {.min = 0, .preferred = axis == 0 ? PreferredWidth() : PreferredHeight()};
}

void Text::OnPopulateMesh(UiMesh& toFill) {
  Break(wraps_);
  const Rect area = Box().Area();
  const float size = static_cast<float>(fontSize_), height = TextLinesHigh(textLines, fontSize_) * LineHeight();
  // The anchors count row by row, three to a row: number 5 gives across 1 and down 0.5, the right
  // edge at half height.
  const int anchor = static_cast<int>(alignment_);
  const float across = static_cast<float>(anchor % 3) / 2, down = static_cast<float>(anchor / 3) / 2;
  float top = area.y + area.height - (area.height - height) * down, left = 0;
  const bool bold = style == Style::Bold || style == Style::BoldItalic;
  // The same text, size and tag setting as in Break, or the ends of the lines would not match the
  // pieces.
  TextScan scan(ShownText(), size, richText);
  TextInk ink{GetColor(), bold};
  std::size_t begin = 0;
  for (const TextLine& line : textLines) {
    left = area.x + (area.width - line.width) * across;
    const float foot = top - std::max(size, line.size);  // all stand on it
    while (begin < line.end && scan.Next()) {
      begin = scan.end;
      const std::string_view piece = std::string_view(ShownText()).substr(scan.begin, scan.end - scan.begin);
      if (scan.tag) ink.Read(piece);
      std::size_t at = 0;
      const GlyphMark mark{scan.tag || scan.blank ? 0 : NextCharacter(piece, at), scan.Size(), ink.Bold()};
      const float high = foot + scan.Size();
      // Every place in the text has four corners, so that code finds a character's by its number.
      for (int i = 0; i < scan.units; ++i) {
        // Units after the first get a quad without area, as does a piece without width. They are
        // there for the count, by which TextInput::CaretTop finds its corner.
        const float right = i == 0 ? left + scan.width : left, bottom = scan.width > 0 && i == 0 ? foot : high;
        const GlyphMark shown = i == 0 ? mark : GlyphMark{};
        toFill.AddQuad({{{{left, high}, ink.Color(), shown.At(0, 1)},
                         {{right, high}, ink.Color(), shown.At(1, 1)},
                         {{right, bottom}, ink.Color(), shown.At(1, 0)},
                         {{left, bottom}, ink.Color(), shown.At(0, 0)}}});
        left = right;
      }
    }
    top -= TextLinesHigh(line, fontSize_) * LineHeight();
  }
}

}  // namespace engine
