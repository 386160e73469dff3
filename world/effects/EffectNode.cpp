/*
 * Carries one pooled effect from request to return. Play loads the asset on first use and later
 * goes straight to Open, which places the node at its owner and sets speed and sound; Frame then
 * keeps it there. The timer set by DelayClear hands the node to EffectHelper::Recycle0, which
 * calls Close to undo what the play has changed. A load may finish after the node was recycled or
 * requested again, so the last request's scale, time and callback are kept in members until then.
 */
#include "world/effects/EffectNode.h"

#include "engine/core/Files.h"
#include "engine/motion/Animator.h"
#include "engine/motion/AudioSource.h"
#include "engine/motion/ClipPlayer.h"
#include "engine/motion/Particles.h"
#include "engine/space/Records.h"
#include "engine/space/Renderer.h"
#include "resource/bundles/AssetProxy.h"
#include "util/Worker.h"
#include "world/effects/EffectHelper.h"
#include "world/effects/IOwnedEffect.h"

namespace G {

void EffectNode::Play(float ownedTime, Action callBack) {
  scale_ = 1;
  ownedTime_ = ownedTime;  // the owner before may have asked for minutes
  if (load_ == Load::Done) {
    Open();
    return DelayClear(std::move(callBack));
  }
  callBack_ = std::move(callBack);
  // A load already under way serves this request too: it will find the new callback and owned time
  // in the members, so a second one would only add a second copy of the effect.
  if (std::exchange(load_, Load::Running) == Load::Running) return;
  if (path.find('/') == path.npos) DebugUtil::log("技能特效的路径错误！ path:" + path, DebugUtil::ERROR);
  AssetProxy::LoadEffectAsync(Files::NameOf(Files::FolderOf(path)), Files::NameOf(path),
                              [self = RefTo(this)](const auto& asset) {
                                if (self) self->Loaded(asset);
                              });
}

void EffectNode::Loaded(const Ref<Object>& asset) {
  // Taken out of the member first, so that a new request made from the callback can store its own.
  Action callBack = std::exchange(callBack_, {});
  const Ref<SceneNode> source = dynamic_cast<SceneNode*>(asset.Get());
  if (!source) {
    DebugUtil::log("Not Found Effect! path:" + path, DebugUtil::ERROR);
    // Left active it would hold one of the few places for good.
    load_ = Load::None;
    // Close would otherwise play the end effect of something that was never seen. With load_ back
    // at None, the next request tries to load again.
    endPath.clear();
    EffectHelper::Recycle0(this);
    if (callBack) callBack();
    return;
  }
  load_ = Load::Done;
  // Looked into before it is parented: this node may be back in the pool, where nothing counts as active.
  const auto effect = SceneNode::Copy(source, {}, {});
  Collect(*effect);
  length_ = EffectHelper::ParticleSystemLength(*effect);
  effect->SetName(Files::NameOf(path));
  effect->SetParent(&Node(), false);
  effect->Transform().SetLocalScale(Vector3::One);
  // The life starts when the effect is there, not when it was asked for, so loading time doesn't
  // shorten it.
  DelayClear(std::move(callBack));
  Open(scale_);
}

// Keeps the sizes and volumes as loaded. Later changes are worked out from these, so a node used
// many times doesn't drift.
void EffectNode::Collect(const SceneNode& effect) {
  animators = effect.AllBelow<Animator>();
  animations = effect.AllBelow<ClipPlayer>();
  trails = effect.AllBelow<Trail>();
  for (const auto& sound : effect.AllBelow<AudioSource>()) sounds.emplace_back(sound, sound->volume);
  for (const auto& particles : effect.AllBelow<Particles>()) {
    const auto renderer = particles->Node().Get<Renderer>();
    ps.push_back({particles, renderer, particles->size, renderer ? renderer->lengthScale : 0,
                  renderer ? renderer->velocityScale : 0});
  }
  if (!animators.empty()) RememberStates(&animators.back()->Node());
}

void EffectNode::RememberStates(const Ref<SceneNode>& node) {
  animChildOrigState.emplace_back(node, node->Active());
  for (const auto& child : node->Children()) RememberStates(child);
}

// Before the load is done only the scale is noted, and Loaded calls again with it. The owner is
// missing when the node was recycled in the meantime.
void EffectNode::Open(float scale) {
  scale_ = scale;
  if (!owner || load_ != Load::Done) return;
  if (const auto carrier = owner->Transform()) {
    Node().Transform().SetPosition(carrier->Transform().ToWorld(localPosition * scale));
    Node().Transform().SetRotation(carrier->Transform().Rotation());
    SetScale(scale);
  } else {
    TakeGivenPlace();
  }
  const float speed = owner->PlaySpeed();
  if (speed != 1) {
    for (const auto& emitter : ps) emitter.particles->speed = speed;
  }
  // An animation can stop with parts switched on or off; each play begins with the states found at
  // loading.
  for (const auto& [node, on] : animChildOrigState) node->SetActive(on);
  SetAnimationSpeed(speed);
  SetSounds();
}

// The place is read for the end effect before it is reset. The node is switched off last: while it
// is on, the request for the end effect can't be given this same node, even if both paths are
// equal.
void EffectNode::Close() {
  active = false;
  Worker::StopTimer(delayTimer);
  for (const auto& trail : trails) trail->Clear();
  for (const auto& emitter : ps) emitter.particles->speed = 1;
  SetAnimationSpeed(1);
  Transform& place = Node().Transform();
  constexpr float kEndLife = 100;
  if (const auto end =
          EffectHelper::GetEffectItem0(endPath, owner, kEndLife, {}, EffectHelper::LIMIT_SHOW_EFFECT_NUM)) {
    end->Node().Transform().SetPosition(place.Position());
    end->Node().Transform().SetRotation(place.Rotation());
  }
  place.SetPosition({});
  SetScale(1);
  Node().SetActive(false);
}

// Hiding twice keeps the mark, and an idle node gets none, so showing can't wake it. The timer
// runs on; Recycle0 also closes a node that is hidden.
void EffectNode::Hide(bool hide) {
  if (hide) {
    active = active || Node().Active();
    Node().SetActive(false);
  } else if (std::exchange(active, false)) {
    Node().SetActive(true);
  }
}

void EffectNode::DelayClear(Action callBack) {
  // A looping effect has length -1 and takes the owned time instead. Length 2.5 ends after 3.5
  // seconds, a loop with owned time 4 after 5. If neither is above 0, no timer is set and the
  // callback is dropped; the effect then plays until someone recycles it.
  life = length_ > 0 ? length_ : ownedTime_;
  if (life <= 0) return;
  Worker::StopTimer(delayTimer);
  delayTimer = Worker::DelayByTime(
      [self = RefTo(this), callBack = std::move(callBack)] {
        EffectHelper::Recycle0(self);
        if (callBack) callBack();
      },
      life + 1);
}

void EffectNode::Frame() {
  if (!owner) return;
  const auto carrier = owner->Transform();
  if (!carrier) return TakeGivenPlace();
  Transform& place = Node().Transform();
  if (owner->IsRidingHorse()) return place.SetPosition({1000, 1000, 1000});  // out of sight
  if (owner->IsFollowPos()) {
    // Recycling clears the owner, which the lines below still use, so the frame must end here.
    if (owner->HasLeftSkill()) return EffectHelper::Recycle0(this);
    place.SetPosition(carrier->Transform().ToWorld(localPosition));
  }
  if (followRot || owner->IsFollowRot()) place.SetRotation(carrier->Transform().Rotation());
}

// Particles don't take their size from their node.
void EffectNode::SetScale(float scale) {
  for (const auto& emitter : ps) {
    emitter.particles->size = emitter.size * scale;
    if (!emitter.renderer) continue;
    emitter.renderer->lengthScale = emitter.lengthScale * scale;
    emitter.renderer->velocityScale = emitter.velocityScale * scale;
  }
  Node().Transform().SetLocalScale(Vector3::One * scale);
}

void EffectNode::SetAnimationSpeed(float speed) {
  for (const auto& animator : animators) animator->speed = speed;
  for (const auto& animation : animations) animation->speed = speed;
}

// One's own blows are heard first.
void EffectNode::SetSounds() {
  constexpr float kOthers = 0.5f;
  for (const auto& [sound, volume] : sounds) {
    sound->mute = !owner->PlaySound();
    sound->volume = owner->ByLeader() ? volume : volume * kOthers;
  }
}

// Whichever of the two the owner doesn't give stays as it is.
void EffectNode::TakeGivenPlace() {
  if (const auto position = owner->GetPos()) Node().Transform().SetPosition(*position);
  if (const auto angles = owner->GetRot()) Node().Transform().SetEuler(*angles);
}

}  // namespace G
