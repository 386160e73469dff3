#pragma once

#include <vector>

#include "engine/assets/Asset.h"
#include "engine/core/EnumNames.h"
#include "engine/core/Math.h"
#include "engine/scene/Component.h"

namespace engine {

class Material;

// A shape of its own, as a model takes at one moment.
class Mesh : public Asset {
 public:
  Bounds bounds;
};

// What is seen of a node in the scene: a box of room and the materials on it.
class Renderer : public Component {
 public:
  enum class Kind { Skinned, Mesh, Particles, Trail };
  using MaterialList = std::vector<Ref<Material>>;

  Kind kind = Kind::Skinned;
  Bounds shape{{0, 1, 0}, {0.5f, 1, 0.5f}};  // in the node's space, standing on its zero
  int sortingOrder = 0;
  std::string figure;  // the file that says what it looks like; none: nobody sees it
  // Only stored.
  std::string sortingLayer;
  float lengthScale = 2, velocityScale = 0;  // how particles stretch

  static std::span<Renderer* const> Live();  // all that are switched on
  // What its materials make of its figure's colours; set by who knows them.
  static inline Color (*tint)(const Renderer&) = nullptr;

  Bounds WorldBounds() const;

  // Copies of its own from the first call on; changes show on this renderer alone.
  const MaterialList& Materials();
  Material& OwnMaterial();  // the first of them; who has none gets a plain one
  const MaterialList& SharedMaterials() const { return materials_; }
  void SetMaterials(MaterialList materials);

  Ref<Mesh> BakeMesh() const;
  // A new node with a renderer and a collider: "sphere" or "plane".
  static Ref<SceneNode> MakeShape(std::string_view shape);

 protected:
  void Fields(Binder& b) override;
  void Enabled() override;
  void Disabled() override;

 private:
  MaterialList materials_;
  bool own_ = false;
};

constexpr auto EnumTable(Renderer::Kind) {
  using enum Renderer::Kind;
  return std::to_array<EnumEntry<Renderer::Kind>>(
      {{Skinned, "Skinned"}, {Mesh, "Mesh"}, {Particles, "Particles"}, {Trail, "Trail"}});
}

}  // namespace engine
