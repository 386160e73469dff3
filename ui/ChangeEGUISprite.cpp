/*
 * Changes the node's image to a randomly chosen sprite of `usa` about every 0.3 seconds.
 */
#include "ui/ChangeEGUISprite.h"

#include "engine/Clock.h"
#include "engine/Image.h"
#include "engine/Random.h"
#include "engine/Sprite.h"

namespace G {

void ChangeEGUISprite::Fields(Binder& b) { b.Field(usa, "usa"); }

void ChangeEGUISprite::Frame() {
  fTime += Clock::DeltaTime();
  // Without sprites the time isn't reset, so a list that comes later is used at once.
  if (fTime < 0.3f || !usa || usa->listSpriteAssetInfor.empty()) return;
  fTime = 0;
  const auto& sprites = usa->listSpriteAssetInfor;
  const int chosen = engine::Random::Int(0, static_cast<int>(sprites.size()));
  Node().Get<Image>()->SetSprite(engine::Assets::Load<Sprite>(sprites.at(chosen).sprite));
}

}  // namespace G
