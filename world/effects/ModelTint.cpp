/*
 * Sums up a renderer's material effects in one colour, read from the shader name and properties of
 * its first shared material. A renderer without a material or shader counts as white.
 */
#include "world/effects/ModelTint.h"

#include "engine/assets/Material.h"
#include "engine/space/Renderer.h"

namespace G {

Color ModelTint(const Renderer& renderer) {
  constexpr Color kFrost{0.72f, 0.88f, 1, 1};
  const auto& materials = renderer.SharedMaterials();
  const auto material = materials.empty() ? nullptr : materials.front();
  if (!material || !material->shader) return Color::White;
  const std::string& shader = material->shader->name;
  if (shader == "Custom/Frost") return kFrost;
  Color tint = Color::White;
  if (shader == "MyMobile/Monster/Transparent_VertLit") tint.a = material->Float("_AlphaCon");
  if (shader == "Unlit/DissolveVF") tint.a = 1 - material->Float("_Amount");
  if (shader == "Particles/Additive" && material->Has("_TintColor")) tint = material->ColorOf("_TintColor");  // a ghost
  // Comes last, so this value replaces an alpha set above; only Frost, which has returned already,
  // is not affected.
  if (material->Has("_AlphaValue")) tint.a = material->Float("_AlphaValue");  // a building in the way
  return tint;
}

}  // namespace G
