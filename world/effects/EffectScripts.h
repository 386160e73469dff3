#pragma once

#include "util/Names.h"

// What the artists put on the objects of effects.
namespace G {

// Makes all that is drawn below it transparent, a step a frame, until it is switched off.
class ParticleFadeoutEffect : public Component {
 public:
  void Fadeout(float delay);
  void playFade() { start = true; }
  void reduceAlpha();
  void setAlpha(float a) const;

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Frame() override;
  void Disabled() override { setAlpha(1); }

 private:
  bool start = false;
  float alpha = 1;
  std::vector<Ref<Material>> listMaterial;
};

// Moves the texture over its shape.
class ScrollUV : public Component {
 protected:
  void Fields(Binder& b) override;
  void Frame() override;

 private:
  float scrollSpeed_X = 0.5f, scrollSpeed_Y = 0.5f;  // a second
  Ref<Renderer> renderer;
};

class SetParticleSortingLayer : public Component {
 protected:
  void Fields(Binder& b) override { b.Field(sortingLayerName, "sortingLayerName"); }
  void Started() override;

 private:
  std::string sortingLayerName;
};

// Spins about its own up axis.
class TestRot : public Component {
 protected:
  void Fields(Binder& b) override { b.Field(angle, "angle"); }
  void Frame() override { Node().Transform().Turn({0, angle, 0}); }

 private:
  float angle = 1;  // a frame
};

// These do nothing, but stored objects name them.
struct VolumeLightScript : Component {};
struct Moon_Center : Component {};

}  // namespace G
