/*
 * Steps an image through a list of sprites, a new one about every 0.2 seconds, and hides the image
 * while its sprite is missing.
 */
#include "ui/richtext/DynamicEmotionAnimView.h"

#include "engine/assets/Sprite.h"
#include "engine/scene/Binder.h"
#include "engine/scene/Clock.h"
#include "engine/widgets/Image.h"

namespace G {

void DynamicEmotionAnimView::Fields(Binder& b) { b.Part(image, ""); }

void DynamicEmotionAnimView::Started() {
  if (!image->GetSprite()) image->SetEnabled(false);
}

void DynamicEmotionAnimView::setSprite(const List<Ref<Sprite>>& list) {
  if (!list || list.size() == 0) return;
  listSprite = list;
  image->SetSprite(list.at(0));
  image->SetEnabled(bool(list.at(0)));
}

void DynamicEmotionAnimView::Frame() {
  constexpr float kFrameSeconds = 0.2f;
  if (!listSprite || (fTime += Clock::DeltaTime()) < kFrameSeconds) return;
  fTime = 0;
  // The index outlives a change of list, so it must be checked before use, as the new list may be
  // shorter.
  if (index >= listSprite.size()) index = 0;
  image->SetSprite(listSprite.at(index++));
  image->SetEnabled(bool(image->GetSprite()));
}

}  // namespace G
