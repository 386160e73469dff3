/*
 * Starts the film as soon as the window is created, and uncovers its picture on request.
 */
#include "boot/OpenMVView.h"

#include "engine/motion/VideoPlayer.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/TextureImage.h"
#include "ui/helpers/SoundUtil.h"

namespace G {

void OpenMVView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnClose, "CloseButton");
  b.Part(media, "MediaPlayer");
  b.Part(videoSurface, "VideoSurface");
}

void OpenMVView::Created() {
  BaseUIView::Created();
  media->Open("torvin.mp4");
  // Set before Play, so a player without music hears nothing.
  media->mute = !SoundUtil::isOpenMusic(1);
  media->Play();
}

void OpenMVView::ShowVideoSurface(bool value) {
  // The texture comes first, so the surface doesn't appear without it.
  videoSurface->SetTexture(media->Picture());
  videoSurface->Node().SetActive(value);
}

}  // namespace G
