/*
 * Keeps the list of renderers that are switched on, gives their boxes in the world and hands out
 * their materials. Materials stay shared until someone asks for a renderer's own; then they are
 * copied once, and setting new ones makes them shared again.
 */
#include "engine/space/Renderer.h"

#include "engine/assets/Material.h"
#include "engine/scene/Binder.h"
#include "engine/space/Collider.h"
#include "engine/space/WorldBounds.h"

namespace engine {

void Renderer::Fields(Binder& b) {
  b.Field(kind, "kind");
  b.Field(shape.center, "center");
  b.Field(shape.extents, "extents");
  b.Field(sortingOrder, "sortingOrder");
  b.Field(figure, "figure");
  b.Field(lengthScale, "lengthScale");
  b.Field(velocityScale, "velocityScale");
  b.Field(materials_, "materials");
}

static std::vector<Renderer*> liveRenderers;

std::span<Renderer* const> Renderer::Live() { return liveRenderers; }
void Renderer::Enabled() { liveRenderers.push_back(this); }
void Renderer::Disabled() { std::erase(liveRenderers, this); }

Bounds Renderer::WorldBounds() const { return BoundsInWorld(shape, Node().Transform()); }

const Renderer::MaterialList& Renderer::Materials() {
  // The exchange marks the list as own and tells whether it already was. Copying again on a later
  // call would cut off those who hold the earlier copies.
  if (!std::exchange(own_, true)) {
    for (auto& material : materials_) {
      if (material) material = material->Copy();
    }
  }
  return materials_;
}
Material& Renderer::OwnMaterial() {
  // Materials() has to come first: it replaces shared materials by copies before the caller gets
  // one to change.
  if (Materials().empty()) materials_.emplace_back();
  if (!materials_.front()) materials_.front() = Material::Make({});
  return *materials_.front();
}
void Renderer::SetMaterials(MaterialList materials) {
  materials_ = std::move(materials);
  // The next call of Materials() copies these, too, so that the giver's stay unchanged.
  own_ = false;
}

Ref<Mesh> Renderer::BakeMesh() const {
  const Ref<Mesh> mesh = new Mesh;
  mesh->bounds = shape;
  return mesh;
}

Ref<SceneNode> Renderer::MakeShape(std::string_view shape) {
  const auto node = SceneNode::Make(shape);
  const auto renderer = node->Add<Renderer>();
  renderer->kind = Kind::Mesh;
  if (shape == "sphere") {
    renderer->shape = {{}, {0.5f, 0.5f, 0.5f}};
    node->Add<SphereCollider>();
  } else {
    // Extents are halves, so 5 to each side matches the collider's 10. Any name but "sphere" ends
    // here.
    renderer->shape = {{}, {5, 0, 5}};
    node->Add<BoxCollider>()->size = {10, 0, 10};
  }
  return node;
}

}  // namespace engine
