#pragma once

#include "engine/canvas/MeshModifier.h"
#include "engine/core/EnumNames.h"
#include "util/Names.h"

namespace G {

// Draws the text beside it in a gradient from its own colour to another one: over the whole text, or to the middle of
// each character.
class TextGradient : public engine::MeshModifier {
 public:
  enum class Direction { Vertical, Horizontal };

  Direction mDirection = Direction::Vertical;
  Color color = Color::White;
  bool isMid = false;

  void ModifyMesh(UiMesh& mesh) override;

 protected:
  void Fields(Binder& b) override;

 private:
  void BlendToMiddle(UiMesh& mesh) const;
};

constexpr auto EnumTable(TextGradient::Direction) {
  using enum TextGradient::Direction;
  return std::to_array<EnumEntry<TextGradient::Direction>>({{Vertical, "Vertical"}, {Horizontal, "Horizontal"}});
}

// Colours the text beside it from top to bottom, whatever colour it has itself.
class Gradient : public engine::MeshModifier {
 public:
  Color topColor = Color::White, bottomColor = Color::Black;

  void ModifyMesh(UiMesh& mesh) override;

 protected:
  void Fields(Binder& b) override;
};

// Puts room between the characters of the text beside it.
class TextSpace : public engine::MeshModifier {
 public:
  float _textSpacing = 0;

  void ModifyMesh(UiMesh& mesh) override;

 protected:
  void Fields(Binder& b) override { b.Field(_textSpacing, "_textSpacing"); }
};

}  // namespace G
