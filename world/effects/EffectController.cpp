/*
 * Loads, places, plays, masks and stops visual effects. Most ways of starting one end in the
 * playEffect that takes a node, which sets a timer by the longest particles and then destroys the
 * effect or parks it for reuse. Parking needs initObjectPool to have been called; until then there
 * is no pool. Loading ends in a callback, by which time the controller or the parent may have
 * gone, so both are held as references and tested again.
 */
#include "world/effects/EffectController.h"

#include "config/records/ResourcePo.h"
#include "engine/assets/Material.h"
#include "engine/canvas/UiRect.h"
#include "engine/motion/Animator.h"
#include "engine/motion/ClipPlayer.h"
#include "engine/motion/Particles.h"
#include "engine/space/Camera.h"
#include "engine/space/Renderer.h"
#include "resource/bundles/AssetProxy.h"
#include "util/Text.h"
#include "world/characters/SceneNodeFactory.h"

namespace G {

// Of one effect, so that the end of a play doesn't take it from a later one.
struct EffectPlays : Component {
  // Number of plays begun on this effect; each timer remembers the one it belongs to.
  int count = 0;
};

float EffectController::Duration(const SceneNode& effect, float speed) {
  float longest = 0;
  for (const auto& particles : effect.AllBelow<Particles>()) {
    // A delay of 0.5 and a lifetime of 2 at speed 2 give 1.25 seconds. The speed must not be 0,
    // and an effect without particles lasts 0 seconds.
    longest = std::max(longest, (particles->delay + particles->lifetime) / speed);
  }
  return longest;
}

void EffectController::playEffect(const Ref<SceneNode>& effect, bool isClearEffect, float speed, Action callback) {
  if (!effect) return;
  for (const auto& particles : effect->AllBelow<Particles>()) particles->Play();
  for (const auto& animator : effect->AllBelow<Animator>()) {
    animator->speed = speed;
    animator->Advance(0);
  }
  for (const auto& animation : effect->AllBelow<ClipPlayer>()) animation->Play();
  if (!isClearEffect && !callback && !_objectPool) return;  // nothing follows, and it may play for days
  const auto known = effect->Get<EffectPlays>();
  const auto plays = known ? known : effect->Add<EffectPlays>();

  // If an effect of 2 seconds is played at 0 and again at 1, the timer at 2 holds play 1 while the
  // count is 2, and leaves the effect alone. The timer at 3 destroys it.
  delayToInvokeDo(
      [this, effect, parent = effect->Parent(), plays, play = ++plays->count, isClearEffect,
       callback = std::move(callback)] {
        // The callback still comes when only the effect has gone, as long as its parent lives.
        if (!effect && !parent) return;
        if (isClearEffect) {
          if (plays && plays->count == play) Destroy(effect);
        } else {
          Park(effect);
        }
        if (callback) callback();
      },
      Duration(*effect, speed));
}

void EffectController::playEffect(std::string_view folderPath, std::string_view fileName, const Ref<SceneNode>& parent,
                                  EffectSpec spec) {
  if (text::IsBlank(fileName) || !parent) return;
  // A parent holds one effect at a time. The one already there is played again, and the position,
  // layer and mask of the new spec aren't applied to it.
  if (parent->ChildCount() > 0) {
    return playEffect(parent->Child(0), spec.isClearEffect, spec.speed, std::move(spec.callback));
  }
  // Serves success and failure alike: a failed load arrives as null, so that Arrive can still see
  // to the callback.
  const auto arrive = [self = RefTo(this), parent, spec = std::move(spec)](const Ref<SceneNode>& effect) {
    if (self && parent) return self->Arrive(effect, parent, spec);
    Destroy(effect);
  };
  SceneNodeFactory::createEffect(folderPath, fileName, arrive, [arrive] { arrive(nullptr); });
}

void EffectController::Arrive(const Ref<SceneNode>& effect, const Ref<SceneNode>& parent, const EffectSpec& spec) {
  if (!effect || parent->ChildCount() > 0) {
    // Another load may have filled the parent in the meantime. The newcomer is then dropped, but
    // its callback comes after the time it would have played, or without delay if the load failed.
    if (spec.callback) delayToInvokeDo(WhenAlive(parent, spec.callback), effect ? Duration(*effect, spec.speed) : 0);
    return Destroy(effect);
  }
  effect->SetParent(parent);
  Transform& place = effect->Transform();
  place.SetLocalPosition(spec.pos);
  place.SetLocalEuler(spec.rotation);
  place.SetLocalScale(spec.scale);
  // A window may be hidden just now.
  for (const auto& particles : effect->AllBelow<Particles>(true)) {
    const auto renderer = particles->Node().Get<Renderer>();
    if (renderer) renderer->sortingOrder = static_cast<int>(spec.layerOption) + spec.order;
  }
  // Must follow SetParent, because the mask is given to the particles found below the parent.
  setParticleMask(parent, spec.mask);
  playEffect(effect, spec.isClearEffect, spec.speed, spec.callback);
}

void EffectController::LoadUnder(int resId, const Ref<SceneNode>& parent, float posY,
                                 std::function<void(const Ref<SceneNode>&)> placed) {
  if (resId == 0 || !parent) return;
  SceneNodeFactory::createEffect(resId, [parent, posY, placed = std::move(placed)](const Ref<SceneNode>& effect) {
    if (!parent) return Destroy(effect);
    effect->SetParent(parent);
    effect->Transform().SetLocalPosition({0, posY, 0});
    effect->Transform().SetLocalRotation({});
    if (placed) placed(effect);
  });
}

void EffectController::playRoleEffect(int resId, const Ref<SceneNode>& parent, bool isClearEffect, float speed,
                                      float posY) {
  LoadUnder(resId, parent, posY, [self = RefTo(this), isClearEffect, speed](const Ref<SceneNode>& effect) {
    if (self) self->playEffect(effect, isClearEffect, speed);
  });
}

void EffectController::playRoleEffect1(int resId, const Ref<SceneNode>& parent, float posY) {
  // Only places the effect: no timer is set, so nothing here destroys or parks it later.
  LoadUnder(resId, parent, posY, {});
}

void EffectController::playSceneEffect(int resId, Vector3 pos, Vector3 rot, bool isClearEffect, float speed) {
  if (resId == 0) return;
  SceneNodeFactory::createEffect(resId, [=, self = RefTo(this)](const Ref<SceneNode>& effect) {
    effect->Transform().SetPosition(pos);
    effect->Transform().SetEuler(rot);
    if (self) self->playEffect(effect, isClearEffect, speed);
  });
}

void EffectController::playItemQualityEffect(int quality, const Ref<SceneNode>& qualityImage, CanvasLayerOption layer,
                                             const Ref<SceneNode>& mask, int order, Action callBack) {
  static constexpr std::pair<int, std::string_view> kGlints[] = {
      {4, "ICON_zi"}, {5, "ICON_huang"}, {6, "ICON_hong"}, {7, "ICON_cai"}};
  if (!qualityImage) return;
  // Each quality has its own child node, made when first needed and afterwards only switched on or
  // off. Quality 5 shows ICON_huang_root and hides the other three; quality 3 hides all four, and
  // the callback isn't called.
  for (const auto& [shownAt, file] : kGlints) {
    const std::string name = std::string(file) + "_root";
    auto root = qualityImage->Find(name);
    if (!root) root = SceneNode::Make(name, qualityImage);
    root->SetActive(quality == shownAt);
    if (quality != shownAt) continue;
    const auto done = [this, root, mask, callBack] {
      setParticleMask(root, mask);
      if (callBack) callBack();
    };
    playEffect(EffectPathFolderUI, file, root, {.layerOption = layer, .order = order, .callback = done});
  }
}

void EffectController::stopEffect(const Ref<SceneNode>& effect, float time, Action callback) {
  delayToInvokeDo(
      [this, effect, callback = std::move(callback)] {
        // When the effect has gone before the time is up, the callback is dropped too.
        if (!effect) return;
        Park(effect);
        if (callback) callback();
      },
      time);
}

void EffectController::stopEffectNow(const Ref<SceneNode>& effect) {
  if (!effect) return;
  for (const auto& particles : effect->AllBelow<Particles>()) {
    particles->Stop();
    particles->Clear();
  }
}

void EffectController::setParticleMask(const Ref<SceneNode>& parent, const Ref<SceneNode>& transform) const {
  if (!parent || !transform || !transform->Rect()) return;
  const auto rect = transform->Rect();
  const Vector2 at = transform->Transform().Position();
  if (!rect->ToLocal(at, Node().Get<Camera>().Get())) return;
  const Vector2 size = Scale(rect->Size(), transform->Transform().WorldScale());
  // A mask of 200 by 100 at (300, 200) with its pivot in the middle reaches from (200, 150) to
  // (400, 250). The shader value takes both x first, then both y: 200, 400, 150, 250.
  const Vector2 low = at - Scale(size, rect->Pivot()), high = low + size;
  for (const auto& particles : parent->AllBelow<Particles>()) {
    const auto renderer = particles->Node().Get<Renderer>();
    if (renderer) renderer->OwnMaterial().Set("_MaskRect", Color{low.x, high.x, low.y, high.y});
  }
}

void EffectController::initObjectPool() {
  const auto effects = std::ranges::count_if(
      All<ResourcePo>(), [](const auto& resource) { return resource->type == static_cast<int>(ResourceType::EFFECT); });
  // Room for as many effects as the resource table has rows of that type. A second call starts
  // again with an empty pool.
  _objectPool = Pool{static_cast<std::size_t>(effects)};
}

Ref<SceneNode> EffectController::getEffectByObjectPool(int resId) {
  if (!_objectPool) return {};
  auto& parked = _objectPool->parked;
  // Parked effects are found by their node name, which has to be the resource number. The one
  // found leaves the pool, so no two callers share it, and it still lies where Park put it until
  // the caller places it.
  const auto found = std::ranges::find_if(
      parked, [name = std::to_string(resId)](const auto& effect) { return effect && effect->Name() == name; });
  if (found == parked.end()) return {};
  const auto effect = *found;
  parked.erase(found);
  return effect;
}

void EffectController::Park(const Ref<SceneNode>& effect) {
  if (!_objectPool || !effect) return;
  auto& [size, parked] = *_objectPool;
  // Drops vanished effects before the room is measured, and this one too, so that parking it twice
  // leaves a single entry.
  std::erase_if(parked, [&](const auto& other) { return !other || other == effect; });
  if (parked.size() >= size) return Destroy(effect);
  stopEffectNow(effect);
  // Parked effects stay in the scene, far from the origin.
  effect->Transform().SetPosition({500, 500, 500});
  parked.push_back(effect);
}

}  // namespace G
