#pragma once

#include "engine/canvas/Graphic.h"
#include "engine/canvas/TextAnchor.h"
#include "engine/core/EnumNames.h"

namespace engine {

class Font;

// Shows a text. Tags such as <color=#ff0000>, <size=20>, <b>, <i> and <quad …/> stay in it as written.
class Text : public Graphic {
 public:
  enum class Style { Normal, Bold, Italic, BoldItalic };

  const std::string& GetText() const { return text_; }
  void SetText(std::string_view text);
  // From a text that may be none, which shows nothing.
  template <class T>
  requires requires(const T& text) {
    { text.Text() } -> std::convertible_to<std::string_view>;
  }
  void SetText(const T& text) { SetText(std::string_view(text.Text())); }

  const Ref<Font>& GetFont() const { return font_; }
  void SetFont(const Ref<Font>& font) { font_ = font; }
  int FontSize() const { return fontSize_; }
  void SetFontSize(int size);
  void SetLineSpacing(float factor);
  TextAnchor Alignment() const { return alignment_; }
  void SetAlignment(TextAnchor alignment);
  // Off: lines run on past the right edge.
  void SetWraps(bool wraps);
  Style style = Style::Normal;
  bool richText = true;

  float PreferredWidth() const;   // of the longest line, unwrapped
  float PreferredHeight() const;  // wrapped at the present width

  LayoutSize Wants(int axis) const override;
  void OnPopulateMesh(UiMesh& toFill) override;

 protected:
  // What is drawn and measured.
  virtual const std::string& ShownText() const { return text_; }
  void Fields(Binder& b) override;

 private:
  void Changed();
  float LineHeight() const;
  void Break(bool wraps) const;

  std::string text_;
  Ref<Font> font_;
  int fontSize_ = 14;
  float lineSpacing_ = 1;
  TextAnchor alignment_ = TextAnchor::UpperLeft;
  bool wraps_ = true;
};

constexpr auto EnumTable(Text::Style) {
  using enum Text::Style;
  return std::to_array<EnumEntry<Text::Style>>(
      {{Normal, "Normal"}, {Bold, "Bold"}, {Italic, "Italic"}, {BoldItalic, "BoldItalic"}});
}

}  // namespace engine
