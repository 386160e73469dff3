/*
 * Sets up stages whose camera picture appears in a window with a transparent background. NextPlace
 * spreads the stages out, Face aims a camera still at its default pose, and CreateGRender adds a
 * second camera and joins both pictures in one material.
 */
#include "ui/previews/GRender.h"

#include "engine/assets/Material.h"
#include "engine/assets/Texture.h"
#include "engine/scene/SceneNode.h"
#include "engine/space/Camera.h"
#include "engine/widgets/TextureImage.h"

namespace G {

Vector3 GRender::NextPlace() {
  constexpr int kPlaces = 100;
  constexpr float kApart = 100;
  static int taken = 0;
  // Counts from 1 to 100 and starts over, so heights run from -500 to -10400 and the 101st stage
  // shares the first one's place.
  taken = taken % kPlaces + 1;
  return Vector3::Up * -(static_cast<float>(taken) * kApart + kApart * 4);
}

void GRender::Face(const Camera& camera, Vector3 from) {
  Transform& place = camera.Node().Transform();
  if (place.LocalPosition() != Vector3::Zero || place.LocalEuler() != Vector3::Zero) return;
  place.SetLocalPosition(from);
  place.SetLocalEuler({0, 180, 0});
}

void GRender::CreateGRender(const Ref<Camera>& camera, const Ref<TextureImage>& rawImage, int size,
                            std::string_view ShaderName) {
  constexpr char kTwin[] = "GRender_BlackCamera";
  const auto stage = camera->Node().Parent();
  // The twin's name marks a parent that is already set up.
  if (stage->Find(kTwin)) return;
  constexpr int kSolidColour = 2;
  camera->clearMode = kSolidColour;
  // The copy inherits the clear mode, so that is set before; backgrounds and targets differ and
  // are set after.
  const auto twin = SceneNode::Copy(camera, stage);
  twin->Node().SetName(kTwin);
  camera->background = Color::White;
  twin->background = {0, 0, 0, 0};
  camera->target = RenderTexture::Take(size, size);
  twin->target = RenderTexture::Take(size, size);

  const auto material = Material::Make(Shader::Find("UI/" + std::string(ShaderName)));
  material->Set("_MainTex", camera->target);
  material->Set("_BlackTex", twin->target);
  rawImage->SetTexture(camera->target);
  rawImage->SetMaterial(material);
}

}  // namespace G
