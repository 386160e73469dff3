/*
 * Makes buildings between the camera and its target see-through, and opaque again afterwards. Each
 * frame casts rays, compares the renderers hit with those already tracked in myTransParamDic, and
 * starts a fade for each difference. A tracked renderer keeps its materials' own shaders until its
 * way back is finished; only then is its entry dropped, and it can be faded out anew.
 */
#include "world/camera/BuildingTransparent.h"

#include "engine/assets/Material.h"
#include "engine/draw/Landscape.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Layers.h"
#include "engine/space/Physics.h"
#include "engine/space/Renderer.h"
#include "world/story/StoryMgr.h"

namespace G {

// Collects the renderers below each node hit. The set keeps a renderer once, although several rays
// may hit the same building.
std::set<Ref<Renderer>> BuildingsBetween(const SceneNode& camera, const SceneNode& target, float height) {
  static const int buildings = LayerMask({"Building"});
  const Vector3 eye = camera.Transform().Position(), aim = target.Transform().Position() + Vector3::Up * height;
  std::set<Ref<Renderer>> found;
  // Both ways and from above, as nothing is hit from inside: the camera may be in a high one, the target, or both.
  const Vector3 sky = aim + Vector3::Up * 100;
  for (const auto& [from, way] : {std::pair(eye, aim - eye), std::pair(aim, eye - aim), std::pair(sky, aim - sky)}) {
    for (const RayHit& hit : Physics::RayAll(from, Normalized(way), Length(way), buildings)) {
      for (const auto& renderer : hit.node->AllBelow<Renderer>()) found.insert(renderer);
    }
  }
  return found;
}

void BuildingTransparent::Frame() {
  const auto land = engine::Landscape::Current(-1);
  // Cleared before the early return, so the landscape keeps no old subject while there is no
  // target or a story plays.
  if (land) land->subject.reset();
  if (!targetObject || StoryMgr::isPlayingCG) return;
  if (land) land->subject = targetObject->Transform().Position() + Vector3::Up * height;
  // Finished entries go first, so a building that is in the way again gets a new entry in this
  // same frame.
  std::erase_if(myTransParamDic, IsBack);
  auto inTheWay = BuildingsBetween(Node(), *targetObject, height);
  for (auto& part : myTransParamDic) {
    // The erase does two jobs: it tells whether a tracked renderer is still in the way, and it
    // leaves only untracked ones for the loop below. One that is hit while fading back is not
    // restarted until that fade has ended.
    if (inTheWay.erase(part.renderer) == 0 && !part.fadesBack) FadeBack(part);
  }
  for (const auto& renderer : inTheWay) myTransParamDic.push_back(FadeOut(renderer));
}

BuildingTransparent::MyTransParam BuildingTransparent::FadeOut(const Ref<Renderer>& renderer) {
  struct Twin {
    std::string_view opaque, transparent;
    bool grey = false;
  };
  static constexpr Twin kTwins[] = {
      {"0/Tree_DiffuseCut_L_Anim", "0/Tree_DiffuseCut_L_Anim_a"},
      {"Hollin/Legacy Shaders/Transparent/Cutout/Diffuse", "0/Tree_DiffuseCut_L_Anim_a"},
      {"0/normal_diffuse_mat", "0/normal_diffuse_mat_a"},
      {"Hollin/Mobile/Diffuse", "0/normal_diffuse_mat_a", true},
      {"0/normal_diffuse_alphatest_mat", "0/normal_diffuse_alphatest_mat_a"},
  };
  constexpr float kGrey = 150.0f / 255;

  // The entry is returned even if no material has a twin. Being tracked, such a renderer is not
  // searched again each frame.
  MyTransParam part{renderer};
  for (const auto& material : renderer->Materials()) {
    if (!material || !material->shader) continue;
    const auto twin = std::ranges::find(kTwins, material->shader->name, &Twin::opaque);
    if (twin == std::end(kTwins)) continue;
    // The exchange puts in the transparent shader and keeps the former one for FadeBack.
    part.materials.push_back({material, std::exchange(material->shader, Shader::Find(twin->transparent))});
    if (twin->grey) material->Set("_Color", Color{kGrey, kGrey, kGrey, 1});
    Fade(material, 1, destTransparent, TimeMaxToMin);
  }
  return part;
}

void BuildingTransparent::FadeBack(MyTransParam& part) {
  part.fadesBack = true;
  for (const Swapped& swapped : part.materials) {
    // The lambda holds its own copy of the pair, as it runs after this call, when the vector of
    // parts may have moved its elements.
    Fade(swapped.material, destTransparent, 1, TimeMinToMax, [swapped] { swapped.material->shader = swapped.shader; });
  }
}

// Without swapped materials this is true as soon as fadesBack is set.
bool BuildingTransparent::IsBack(const MyTransParam& part) {
  return part.fadesBack && std::ranges::none_of(part.materials, [](const Swapped& swapped) {
           return Tween::IsTweening(swapped.material);
         });
}

void BuildingTransparent::Fade(const Ref<Material>& material, float from, float to, float seconds,
                               std::function<void()> done) {
  const auto show = [material](float alpha) { material->Set("_AlphaValue", alpha); };
  // Ends an earlier fade of this material first, so that two tweens do not write its alpha in
  // turn.
  Tween::KillAll(material);
  show(from);
  Tween::Value([from] { return from; }, show, to, seconds, {.target = material, .onComplete = std::move(done)});
}

}  // namespace G
