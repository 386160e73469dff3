/*
 * Adds up frame time and, when 0.3 seconds are full, loads a randomly chosen sprite onto the
 * node's image.
 */
#include "ui/images/ChangeEGUISprite.h"

#include "engine/assets/Sprite.h"
#include "engine/core/Random.h"
#include "engine/scene/Clock.h"
#include "engine/widgets/Image.h"

namespace G {

void ChangeEGUISprite::Fields(Binder& b) { b.Field(usa, "usa"); }

void ChangeEGUISprite::Frame() {
  fTime += Clock::DeltaTime();
  // Time keeps adding up while the list is missing or empty.
  if (fTime < 0.3f || !usa || usa->listSpriteAssetInfor.empty()) return;
  fTime = 0;
  const auto& sprites = usa->listSpriteAssetInfor;
  const int chosen = engine::Random::Int(0, static_cast<int>(sprites.size()));
  Node().Get<Image>()->SetSprite(engine::Assets::Load<Sprite>(sprites.at(chosen).sprite));
}

}  // namespace G
