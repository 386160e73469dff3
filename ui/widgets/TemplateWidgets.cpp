/*
 * Three independent widgets: one lays out currency amounts, one fits particle effects to the
 * screen's shape, one plays a video into an image. The last two prepare in Created and act in
 * Started, so the original scales and the player's settings are in place before they are used.
 */
#include "ui/widgets/TemplateWidgets.h"

#include "engine/canvas/CanvasScale.h"
#include "engine/device/App.h"
#include "engine/device/Screen.h"
#include "engine/motion/AudioSource.h"
#include "engine/motion/Particles.h"
#include "engine/motion/VideoPlayer.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"
#include "engine/widgets/TextureImage.h"
#include "features/items/ResourcePointProxy.h"
#include "resource/bundles/AssetProxy.h"
#include "ui/UIManager.h"

namespace G {

void Text_Item::Fields(Binder& b) {
  b.Field(yuanbao, "yuanbao");
  b.Field(yuanbao_Lock, "yuanbao_Lock");
  b.Field(yuanbao_image, "yuanbao_image");
  b.Op("PositionChange", &Text_Item::PositionChange);
}

void Text_Item::PositionChange() {
  yuanbao->SetText(std::to_string(ResourcePointProxy::Instance()->getPoint(ResourcePointType::GOLDINGOT)));
  yuanbao_Lock->SetText(std::to_string(ResourcePointProxy::Instance()->getPoint(ResourcePointType::JADE)));
  // Measured after the new text is set, as the rest is placed by it: a width of 60 puts the icon
  // at x -60 and the other amount at -160.
  const float width = yuanbao_Lock->PreferredWidth();
  const auto moveTo = [](const Component& part, float x) {
    const Vector3 at = part.Node().Transform().Position();
    part.Node().Transform().SetPosition({x, at.y, at.z});
  };
  moveTo(*yuanbao_image, -width);
  moveTo(*yuanbao, -100 - width);
}

void UIParticleScale::Created() {
  for (const auto& particles : Node().AllBelow<engine::Particles>(true)) {
    scaleDatas.push_back({RefTo(&particles->Node()), particles->Node().Transform().LocalScale()});
  }
}

void UIParticleScale::Started() {
  const Vector2 screen = Screen::Size(), reference = UIManager::canvasScaler()->reference;
  // Compares the two aspect ratios: 2400x1080 against a reference of 1920x1080 gives 1.25.
  // Multiplying the stored scale, not the current one, keeps the factor from piling up.
  const float factor = (screen.x / screen.y) / (reference.x / reference.y);
  for (const auto& [transform, beginScale] : scaleDatas) {
    // The node may be gone since Created.
    if (transform) transform->Transform().SetLocalScale(beginScale * factor);
  }
}

void PlayVideoOnPanex::Fields(Binder& b) {
  b.Part(videoPlayer, "");
  b.Part(rawImage, "");
  b.Part(sound_, "");
  b.Field(format, "format");
  b.Field(videoName, "videoName");
}

std::string PlayVideoOnPanex::GetFilePath() const { return engine::App::Data() + "/Resources/" + videoName + format; }

void PlayVideoOnPanex::Created() {
  videoPlayer->sound = sound_;
  // Playing has to wait until Started has set the clip.
  videoPlayer->playOnStart = false;
}

void PlayVideoOnPanex::Started() {
  if (videoName.empty()) return;
  // Loaded by videoName alone; format only matters to GetFilePath.
  videoPlayer->SetClip(ResourcesMgr::Load<engine::VideoClip>(videoName));
  videoPlayer->Play();
}

void PlayVideoOnPanex::Frame() {
  const auto& picture = videoPlayer->Picture();
  // There may be no picture yet; the image is switched on only once there is one to show.
  if (!picture) return;
  rawImage->SetEnabled(true);
  rawImage->SetTexture(picture);
}

}  // namespace G
