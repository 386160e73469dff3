#pragma once

#include "engine/canvas/UiMesh.h"
#include "engine/scene/Component.h"

namespace engine {

class Camera;
class Material;

// Base of all that is drawn on a canvas.
class Graphic : public Widget {
 public:
  bool catchesTouches = true;

  const Color& GetColor() const { return color_; }
  void SetColor(const Color& color);
  void SetAlpha(float alpha);
  // None: the default one.
  const Ref<Material>& GetMaterial() const { return material_; }
  void SetMaterial(const Ref<Material>& material);

  // Fades what is drawn in real time and leaves the colour as it is.
  void CrossFade(float alpha, float seconds);
  float ShownAlpha() const;  // with colour, cross-fade and fade groups

  // To be drawn anew at the end of the frame.
  virtual void SetVerticesDirty();
  virtual void OnPopulateMesh(UiMesh& toFill);
  // Whether a touch inside the rectangle hits it.
  virtual bool HitTest(Vector2 /*screen*/, const Camera* /*camera*/) const { return true; }
  const UiMesh& Mesh();
  // What the drawing has made of the mesh. It goes when the mesh is built anew.
  std::shared_ptr<void> painted;

 protected:
  void Fields(Binder& b) override;
  void Turned(bool on) override;
  void Resized() override;

 private:
  friend class Layout;
  void BuildMesh();
  float FadeNow() const;

  Color color_ = Color::White;
  Ref<Material> material_;
  float fadeFrom_ = 1, fadeTo_ = 1, fadeStart_ = 0, fadeSeconds_ = 0;
  bool dirty_ = true, listed_ = false;
  UiMesh mesh_;
};

}  // namespace engine
