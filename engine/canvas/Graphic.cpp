/*
 * Holds the colour, material and mesh of a drawn widget and builds the mesh only after something
 * has marked it dirty. SetVerticesDirty sets dirty_ and puts the graphic on the list of Layout
 * once; Layout::Step then builds it, unless a call of Mesh did so earlier. Cross-fade and fade
 * groups stay out of the mesh: ShownAlpha works them out at each call, so fading needs no rebuild.
 */
#include "engine/canvas/Graphic.h"

#include "engine/assets/Material.h"
#include "engine/canvas/FadeGroup.h"
#include "engine/canvas/Layout.h"
#include "engine/canvas/MeshModifier.h"
#include "engine/canvas/UiRect.h"
#include "engine/scene/Binder.h"
#include "engine/scene/Clock.h"
#include "engine/scene/FrameHooks.h"

namespace engine {

void Graphic::Fields(Binder& b) {
  b.Field(color_, "color");
  b.Field(material_, "material");
  b.Field(catchesTouches, "catchesTouches");
}

void Graphic::SetColor(const Color& color) {
  if (Same(color, color_)) return;
  color_ = color;
  SetVerticesDirty();
}

void Graphic::SetAlpha(float alpha) { SetColor({color_.r, color_.g, color_.b, alpha}); }

void Graphic::SetMaterial(const Ref<Material>& material) {
  if (material != material_) painted.reset();
  material_ = material;
}

void Graphic::CrossFade(float alpha, float seconds) {
  // Read before the other fields change, so that a fade begun in the middle of another goes on
  // from the alpha reached so far.
  fadeFrom_ = FadeNow();
  fadeTo_ = alpha;
  fadeStart_ = Clock::RealTime();
  fadeSeconds_ = seconds;
}

float Graphic::FadeNow() const {
  const float passed = Clock::RealTime() - fadeStart_;
  // With 0 seconds the first case holds at once, which also avoids a division by zero. From 1 to 0
  // in 2 seconds, 0.5 seconds in, gives 0.75.
  return passed >= fadeSeconds_ ? fadeTo_ : Lerp(fadeFrom_, fadeTo_, passed / fadeSeconds_);
}

float Graphic::ShownAlpha() const { return color_.a * FadeNow() * FadeGroup::AlphaAt(Node()); }

void Graphic::Turned(bool on) {
  if (on) SetVerticesDirty();
}

void Graphic::Resized() { SetVerticesDirty(); }

void Graphic::SetVerticesDirty() {
  dirty_ = true;
  // A graphic that isn't live keeps dirty_ but isn't listed; Turned calls this again when it is
  // switched on.
  if (!IsLive() || listed_) return;
  listed_ = true;
  Layout::Redraw(*this);
}

void Graphic::OnPopulateMesh(UiMesh& toFill) { toFill.AddQuad(Box().Area(), {}, color_); }

const UiMesh& Graphic::Mesh() {
  if (dirty_) BuildMesh();
  return mesh_;
}

void Graphic::BuildMesh() {
  // Cleared first, so that a change made while the mesh is being filled marks it dirty again and
  // isn't lost.
  dirty_ = false;
  painted.reset();
  FrameHooks::Run(*this, "OnPopulateMesh", [this] {
    mesh_.Clear();
    OnPopulateMesh(mesh_);
    if (!Node().Get<MeshModifier>()) return;
    for (const auto& modifier : Node().GetAll<MeshModifier>()) {
      if (modifier->IsLive()) modifier->ModifyMesh(mesh_);
    }
  });
}

}  // namespace engine
