/*
 * Plays a looping drum whose volume follows whether the hero is in battle in the open world. The
 * clip arrives asynchronously, and the source stays off until it is there.
 */
#include "world/scene/FightDrum.h"

#include "engine/motion/AudioSource.h"
#include "engine/scene/Clock.h"
#include "resource/bundles/AssetProxy.h"
#include "world/combat/BattleProxy.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneState.h"

namespace G {

void FightDrum::Created() {
  source_ = Node().Add<AudioSource>();
  source_->loop = true;
  source_->minDistance = source_->maxDistance = 1;  // the same from everywhere
  AssetProxy::LoadSoundAsync("", "drum_fight", [source = source_](const Ref<Object>& asset) {
    // The callback holds the source itself, not this component, and tests it because loading may
    // outlast it.
    if (source) source->clip = dynamic_cast<AudioClip*>(asset.Get());
  });
}

void FightDrum::Frame() {
  constexpr float kComes = 1, kGoes = 4;  // seconds
  const bool fights = BattleProxy::inBattle() && SceneController::sceneState == SceneState::OpenWorld;
  // A frame of 0.1 seconds adds 0.1 in a fight and takes away 0.025 afterwards.
  loud_ = std::clamp(loud_ + Clock::DeltaTime() / (fights ? kComes : -kGoes), 0.0f, 1.0f);
  source_->volume = loud_;
  source_->SetEnabled(loud_ > 0 && source_->clip);
}

}  // namespace G
