/*
 * Shows short end effects from queues of loaded instances, one queue for each path. playEffect
 * takes an idle instance, places it and sets a timer that switches it off again; if none is idle
 * it only starts a load. Instances whose owner wants to be followed are also listed for Update,
 * which moves them until their timer ends.
 */
#include "world/effects/EndEffectHelper.h"

#include "config/helpers/StringUtil.h"
#include "engine/core/Files.h"
#include "engine/scene/Clock.h"
#include "engine/space/Renderer.h"
#include "resource/bundles/AssetProxy.h"
#include "util/Worker.h"
#include "world/effects/IOwnedEffect.h"

namespace G {

void EndEffectHelper::playEffect(std::string_view path, Vector3 pos, Quaternion rotation, float time,
                                 const Ref<IOwnedEffect>& owner, std::string mainPath, Vector3 flyVec) {
  constexpr std::string_view kFolder = "Template\\";
  if (mainPath.empty() || std::ranges::count(path, '|') != 1) return;
  if (const auto at = mainPath.find(kFolder); at != mainPath.npos) mainPath.erase(at, kFolder.size());
  // The end effect must belong to this main effect: main path Template\hit becomes hit, which
  // matches "hit|boom" and plays boom.
  if (!path.starts_with(mainPath + "|")) return;
  const std::string endPath = StringUtil::replaceEscapeCharacter(path.substr(path.find('|') + 1));

  const auto entry = TakeIdle(endPath);
  if (!entry) return addEffect(endPath);
  entry->owner = owner;
  entry->flyVec = flyVec;
  entry->effect->Transform().SetPosition(pos);
  entry->effect->Transform().SetRotation(rotation);
  entry->effect->SetActive(true);
  if (owner && owner->IsFollowPos()) listMoveEffect.push_back(entry);
  Worker::DelayByTime(
      [this, entry] {
        // Leaves the list before it is switched off, so Update doesn't move an idle instance. The
        // effect itself may have gone with its scene.
        std::erase(listMoveEffect, entry);
        if (entry->effect) entry->effect->SetActive(false);
      },
      time);
}

void EndEffectHelper::Update() {
  for (const auto& entry : listMoveEffect) {
    if (!entry->effect) continue;
    Transform& place = entry->effect->Transform();
    const auto carrier = entry->owner && entry->owner->IsFollowPos() ? entry->owner->Transform() : nullptr;
    // A followed owner gives the starting point; otherwise the effect moves on from where it is,
    // by 0.2 units at speed 10 in a frame of 0.02 seconds.
    const Vector3 from = carrier ? carrier->Transform().Position() : place.Position();
    place.SetPosition(from + entry->flyVec * Clock::DeltaTime());
  }
}

Ptr<EndEffectCache> EndEffectHelper::TakeIdle(const std::string& path) {
  auto& queue = pool[path];
  while (!queue.empty() && !queue.front()->effect) queue.pop_front();  // gone with their scene
  // Only the front, the longest unused, is looked at. One that is taken moves to the back.
  if (queue.empty() || queue.front()->effect->ActiveInScene()) return {};
  std::ranges::rotate(queue, queue.begin() + 1);
  return queue.back();
}

void EndEffectHelper::addEffect(const std::string& path) {
  if (pool[path].size() >= kMostOfPath) return;
  AssetProxy::LoadEffectAsync("", Files::NameOf(path), [this, path](const Ref<Object>& asset) {
    constexpr char kHolder[] = "EndEffectPool";
    const Ref<SceneNode> source = dynamic_cast<SceneNode*>(asset.Get());
    if (!source) return;
    auto holder = World::Find(kHolder);
    if (!holder) {
      holder = Renderer::MakeShape("sphere");
      holder->SetName(kHolder);
    }
    const auto effect = SceneNode::Copy(source, holder);
    // Switched off, it counts as idle for TakeIdle.
    effect->SetActive(false);
    pool[path].push_back(New<EndEffectCache>(EndEffectCache{effect}));
  });
}

}  // namespace G
