#pragma once

#include "engine/canvas/Graphic.h"
#include "util/Names.h"

namespace G {

// Flies an object along an arc from one marker to another.
class MoveCurveScript : public Component {
 public:
  std::function<void()> OnMoveEnd;
  float speedScale = 0.6f;  // seconds of a flight

  void Begin();
  void End();

 protected:
  void Fields(Binder& b) override;
  void Started() override;
  void Frame() override;

 private:
  Ref<SceneNode> m_Start, m_End, m_Target;
  Vector3 m_Vec3{10, -2000, 10};  // from the centre of the arc
  float passedSecond = 0;
  bool running = false;
};

// Draws a curve across its rectangle, as a band.
class Curve_Nad : public Graphic {
 public:
  engine::Curve m_Curve;
  float m_LineWidth = 1;
  int Acc = 2;  // units between two points

  void OnPopulateMesh(UiMesh& toFill) override;

 protected:
  void Fields(Binder& b) override;

 private:
  float CalcY(float x) const;
  std::array<engine::UiVertex, 4> GenerateQuad(Vector2 p1, Vector2 p2) const;
};

}  // namespace G
