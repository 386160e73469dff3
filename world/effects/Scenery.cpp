/*
 * Runs the small behaviours of map objects: grass that bends, lights that turn with the camera, a
 * mirrored picture, late snow and merged meshes. For grass, the base class measures the walker's
 * distance in each late frame and calls Touch or Release; the subclasses answer by writing shader
 * properties. A subclass must set m_start in Touch, or Release never comes.
 */
#include "world/effects/Scenery.h"

#include "engine/assets/Material.h"
#include "engine/assets/Texture.h"
#include "engine/space/Camera.h"
#include "engine/space/Records.h"
#include "engine/space/Renderer.h"
#include "engine/widgets/TextureImage.h"

namespace G {

void Grass::LateFrame() {
  if (!m_targetHero) return;
  const Vector3 walker = m_targetHero->Transform().Position();
  if (Distance(walker, Node().Transform().Position()) < MovedDistance) {
    Touch(Node().Transform().ToLocal(walker));
  } else if (std::exchange(m_start, false)) {
    Release();
  }
}

Material& Grass::OwnMaterial() const { return Node().Get<Renderer>()->OwnMaterial(); }

void GrassEffect::Started() {
  // Kept before the first touch swaps the shader, so that Release can bring it back.
  m_preShader = OwnMaterial().shader;
  m_curShader = Shader::Find("Consume/Leaf Swing");
}

void GrassEffect::Touch(Vector3 local) {
  OwnMaterial().shader = m_curShader;
  if (std::ranges::any_of(m_vecArray, [&](Vector3 point) { return Distance(point, local) < kSpacing; })) return;
  m_start = true;
  // The slots form a ring: after 8 comes 0, and the oldest place is overwritten.
  m_index = (m_index + 1) % kPoints;
  SetPoint(m_index, local);
  // The slot is copied into the callback because m_index will have moved on by then.
  After(this, kBentSeconds, [this, slot = m_index] { SetPoint(slot, {}); });
}

void GrassEffect::Release() {
  // Waits as long as a bent place lasts, so the last one runs out before the usual shader returns.
  After(this, kBentSeconds, [this] { OwnMaterial().shader = m_preShader; });
}

void GrassEffect::SetPoint(std::size_t slot, Vector3 point) {
  m_vecArray.at(slot) = point;
  OwnMaterial().Set("_PosArray", m_vecArray);
}

void GrassEffectSimple::Touch(Vector3 local) {
  m_start = true;
  OwnMaterial().Set("_Pos", local);
  Swing(MovedPower + SinglePower, false);
}

Routine GrassEffectSimple::SwingOut() {
  Direction = MovedPower;
  Swing(Direction, true);
  for (int step = 0; step < Count; ++step) {
    co_await Seconds(DelayTime);
    // Each step takes off 0.002, so ten steps of a second lead from 0.04 down to 0.02.
    Direction -= (MovedPower - SinglePower) / Count;
    Swing(Direction, true);
  }
}

void GrassEffectSimple::Swing(float power, bool delayed) const {
  OwnMaterial().Set("_Delay", delayed ? 1.0f : 0.0f);
  OwnMaterial().Set("_Direction", Vector3::One * power);
}

void LightsBind::Frame() {
  const auto camera = Camera::Main();
  // Only the yaw follows: a camera at 30 degrees gives 210, with pitch and roll held at 0.
  if (camera) Node().Transform().SetEuler({0, camera->Node().Transform().Euler().y + 180, 0});
}

void LiteMirrorKit::Started() {
  Node().Get<TextureImage>()->SetTexture(Node().Parent()->Get<TextureImage>()->GetTexture());
}

void SnowActive::Started() {
  Node().SetActive(false);
  CallLater("SnowAction", 0.8f);
}

void MeshMergeCombine::Started() { CombineStatic(&Node()); }

}  // namespace G
