/*
 * Lists for a Binder which values of the plain component records it handles, each under a text
 * key. The key stands apart from the member's name: a renamed member keeps its key, while a
 * changed key no longer matches data stored under the old one.
 */
#include "engine/space/Records.h"

#include "engine/assets/Material.h"
#include "engine/scene/Binder.h"

namespace engine {

void DetailSwitcher::Fields(Binder& b) { b.Field(level, "level"); }

void Light::Fields(Binder& b) {
  b.Field(color, "color");
  b.Field(intensity, "intensity");
  b.Field(range, "range");
  b.Field(directional, "directional");
}

void Mask::Fields(Binder& b) { b.Field(showsGraphic, "showsGraphic"); }

void Outline::Fields(Binder& b) {
  b.Field(color, "color");
  b.Field(distance, "distance");
}

// The aspect is not bound, so binding leaves it as it is.
void Projector::Fields(Binder& b) {
  b.Field(material, "material");
  b.Field(nearPlane, "nearPlane");
  b.Field(farPlane, "farPlane");
  b.Field(size, "size");
  b.Field(orthographic, "orthographic");
  b.Field(ignoredLayers, "ignoredLayers");
}

void RigidBody::Fields(Binder& b) {
  b.Field(kinematic, "kinematic");
  b.Field(freezeRotation, "freezeRotation");
}

void Trail::Fields(Binder& b) {
  b.Field(seconds, "seconds");
  b.Field(width, "width");
}

}  // namespace engine
