/*
 * Changes the colours and positions of a text's corners. Gradient and the plain TextGradient
 * recolour through BlendMesh, with isMid the mesh is rebuilt with two more corners per character,
 * and TextSpace shifts characters sideways. Those last two count four corners to a character, so
 * neither fits a mesh already rebuilt to six.
 */
#include "ui/richtext/TextMeshModifiers.h"

namespace G {

// From the bottom or the left end of a mesh to the other one.
static void BlendMesh(UiMesh& mesh, TextGradient::Direction direction, Color from, Color to) {
  const auto along = [direction](const UiVertex& corner) {
    return direction == TextGradient::Direction::Vertical ? corner.position.y : corner.position.x;
  };
  // The mesh must not be empty here, which both callers check beforehand.
  const auto [first, last] = std::ranges::minmax(mesh.vertices, {}, along);
  const float low = along(first), length = along(last) - low;
  for (UiVertex& corner : mesh.vertices) {
    // With corners from 10 to 30, one at 15 lies at 0.25. A mesh without extent takes the first
    // colour, which avoids dividing by zero.
    corner.color = length > 0 ? Lerp(from, to, (along(corner) - low) / length) : from;
  }
}

void TextGradient::Fields(Binder& b) {
  b.Field(mDirection, "mDirection");
  b.Field(color, "color");
  b.Field(isMid, "isMid");
}

void TextGradient::ModifyMesh(UiMesh& mesh) {
  if (mesh.vertices.empty()) return;
  if (isMid) {
    BlendToMiddle(mesh);
  } else {
    BlendMesh(mesh, mDirection, mesh.vertices.front().color, color);
  }
}

void TextGradient::BlendToMiddle(UiMesh& mesh) const {
  const auto corners = std::exchange(mesh.vertices, {});
  mesh.indices.clear();
  const auto between = [this](const UiVertex& a, const UiVertex& b) {
    return UiVertex{(a.position + b.position) / 2, color, (a.uv + b.uv) / 2};
  };
  for (std::size_t i = 0; i + 3 < corners.size(); i += 4) {
    const UiVertex &topLeft = corners[i], &topRight = corners[i + 1], &bottomRight = corners[i + 2],
                   &bottomLeft = corners[i + 3];
    const int at = static_cast<int>(mesh.vertices.size());
    // Clockwise from the top left, with the right middle third and the left middle last; the first
    // two triangles fill the upper half, the others the lower.
    mesh.vertices.insert(mesh.vertices.end(), {topLeft, topRight, between(topRight, bottomRight), bottomRight,
                                               bottomLeft, between(topLeft, bottomLeft)});
    mesh.AddTriangle(at, at + 1, at + 2);
    mesh.AddTriangle(at, at + 2, at + 5);
    mesh.AddTriangle(at + 2, at + 3, at + 4);
    mesh.AddTriangle(at + 2, at + 4, at + 5);
  }
}

void Gradient::Fields(Binder& b) {
  b.Field(topColor, "topColor");
  b.Field(bottomColor, "bottomColor");
}

void Gradient::ModifyMesh(UiMesh& mesh) {
  if (!mesh.vertices.empty()) BlendMesh(mesh, TextGradient::Direction::Vertical, bottomColor, topColor);
}

void TextSpace::ModifyMesh(UiMesh& mesh) {
  for (std::size_t i = 4; i < mesh.vertices.size(); ++i) {
    // Whole division gives the character's number: with a spacing of 2, corners 8 to 11 move by 4.
    mesh.vertices[i].position.x += static_cast<float>(i / 4) * _textSpacing;
  }
}

}  // namespace G
