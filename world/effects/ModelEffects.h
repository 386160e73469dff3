#pragma once

#include "util/Names.h"

namespace G {

class Character;
class Timer;

// Fades a character's model to see-through, where it stays, and back. The character sets the shader beforehand.
class ModelAlphaEffect : public Component {
 public:
  static constexpr float alphaMin = 0.2f, alphaMax = 1;
  static constexpr float alphaSpeed = 1;  // a second

  Ref<Character> character;

  void alphaIn();
  void alphaOut();  // at the end the model has its usual shader again, and this is gone

 protected:
  void Frame() override { updateAlpha(); }

 private:
  void updateAlpha();

  float alpha = alphaMax;
  int alphaInOrOut = -1;  // 1: back to opaque
};

// Drives the shader that dissolves a dead character's model.
class DissolveEffect : public Component {
 public:
  static constexpr float speed = 0.7f;  // a second

  Ref<Character> character;

 protected:
  void Frame() override;

 private:
  float amount = 0;
};

// Leaves fading snapshots of a character's model behind it.
class MotionGhostEffect : public Component {
 public:
  Ref<Material> material;
  Color defaultColor{0, 0, 1, 1};
  float showTime = 0.1f;  // seconds before a ghost fades

  void setCharacter(const Ref<Character>& character) { _me = character; }
  // A ghost after every delay; 0 keeps the last delay.
  void play(float argDelay);
  void stop();  // the ghosts live out their time
  void draw(float duration, float fadeTime, Color drawColor);
  void destroy();

 protected:
  void Started() override;
  void Frame() override;
  void Destroyed() override;

 private:
  static constexpr float kFadeTime = 1.5f;
  static constexpr char kTint[] = "_TintColor";

  struct MotionGhost {
    Ref<Renderer> renderer;
    float m_FadeTime, m_Time;  // the second counts down
  };

  Ref<Renderer> createMesh(const Renderer& skinnedMeshRendere, Vector3 pos, Vector3 rot) const;

  float delay = 0;
  Ref<Character> _me;
  Ptr<Timer> _timer;
  std::vector<MotionGhost> _motionGhosts;
};

}  // namespace G
