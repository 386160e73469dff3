#pragma once

#include "engine/core/Math.h"
#include "util/Names.h"

namespace G {

// A plate, and the sign on it: what a part or a picture is drawn as.
struct Skin {
  // What the theme adds, or draws instead.
  enum class Shape {
    Plate,
    Behind,
    Cell,
    Button,
    Disc,
    Entry,
    Box,
    Dot,
    List,
    Quality,
    Word,
    Sticker,
    Ball,
    Border,
    Glow
  };

  Shape shape = Shape::Plate;
  Color fill = Color::Clear, edge = Color::Clear;
  Color ink;                    // of what is written on it
  float width = 0, radius = 0;  // of the edge and of the corners
  std::string sign;
  float size = 0;       // of the sign at most; 0: it fills the plate
  bool corner = false;  // the sign stands in the upper left one
  // What takes its place: while it is on or can't be used, and over the scene or any other dark ground.
  const Skin *on = nullptr, *off = nullptr, *scene = nullptr, *dark = nullptr;

  bool IsPlate() const { return fill.a > 0 || edge.a > 0; }
  bool LooksLike(const Skin& other) const {
    return shape == other.shape && fill == other.fill && edge == other.edge && ink == other.ink && sign == other.sign &&
           radius == other.radius;
  }

  // A row of "Look/Plates.json"; null for none.
  static const Skin* Named(std::string_view plate);
  // What a picture stands for that shows no thing: a row of "Look/Sprites.json"; null for none.
  static const Skin* OfSprite(std::string_view sprite);
};

}  // namespace G
