#pragma once

#include "util/Names.h"

// What the maps put on their own objects.
namespace G {

// Grass that feels a walker, whom the map names.
class Grass : public Component {
 protected:
  void Fields(Binder& b) override { b.Field(m_targetHero, "m_targetHero"); }
  void LateFrame() override;
  virtual void Touch(Vector3 local) = 0;  // in every frame while the walker is near
  virtual void Release() = 0;             // once, after a touch that set m_start
  Material& OwnMaterial() const;

  bool m_start = false;

 private:
  static constexpr float MovedDistance = 2;

  Ref<SceneNode> m_targetHero;
};

// Stays bent for a while at the last few places that were stepped on.
class GrassEffect : public Grass {
 protected:
  void Started() override;
  void Touch(Vector3 local) override;
  void Release() override;

 private:
  static constexpr std::size_t kPoints = 9;
  static constexpr float kSpacing = 1, kBentSeconds = 2;

  void SetPoint(std::size_t slot, Vector3 point);

  Ref<Shader> m_preShader, m_curShader;
  std::vector<Vector3> m_vecArray = std::vector<Vector3>(kPoints);
  std::size_t m_index = 0;
};

// Bends at one place and swings out afterwards.
class GrassEffectSimple : public Grass {
 protected:
  void Touch(Vector3 local) override;
  void Release() override { StartRoutine(SwingOut()); }

 private:
  static constexpr float MovedPower = 0.04f, SinglePower = 0.02f;
  static constexpr int Count = 10;  // steps from the first power down to the second
  static constexpr float DelayTime = 1;

  Routine SwingOut();
  void Swing(float power, bool delayed) const;

  float Direction = 0;
};

// Lights that face the camera, in every scene from here on.
class LightsBind : public Component {
 protected:
  void Started() override { Node().KeepAcrossScenes(); }
  void Frame() override;
};

// Shows its parent's picture.
class LiteMirrorKit : public Component {
 protected:
  void Started() override;
};

// Snow that sets in shortly after the scene has begun.
class SnowActive : public Component {
 protected:
  void Fields(Binder& b) override { b.Op("SnowAction", &SnowActive::SnowAction); }
  void Started() override;

 private:
  void SnowAction() { Node().SetActive(true); }
};

// Has what never moves below it drawn at once.
class MeshMergeCombine : public Component {
 protected:
  void Started() override;
};

}  // namespace G
