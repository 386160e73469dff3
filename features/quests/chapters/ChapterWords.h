#pragma once

#include "ui/BaseUIView.h"

namespace G {

class ChapterForecastView_2;

// The words of a chapter's title: one effect brings them, another takes them away.
class ChapterForecastView_3 : public BaseUIView {
 public:
  Ref<ChapterForecastView_2> parent;
  Ref<SceneNode> Effect_Appear, Effect_Disappear;
  float f_wait = 3;     // seconds that the words stand
  float f_forward = 0;  // by so much the mask comes back before they are gone
  Vector3 Pos;

  void LoadEffect();

 protected:
  void Fields(Binder& b) override;
  void Frame() override;

 private:
  static float GetPlayTime(const SceneNode& effect);
  void Load(std::string_view name, Ref<SceneNode> ChapterForecastView_3::*asset);
  Ref<SceneNode> Place(const Ref<SceneNode>& asset);
  void PlayAnim();
  void ShowDisappear();
  void CloseUI();

  Ref<SceneNode> obj_appear, obj_Disappear;  // from their load until both are there
};

// A chapter's title for any layout that carries it: a mask lifts, the words play, the mask falls and lifts again.
class ChapterForecastView_2 : public BaseUIView {
 public:
  Ref<ChapterForecastView_3> child;
  Ref<Image> Sprite_Mask;
  float Wait_1 = 2, Wait_2 = 2, Wait_3 = 2;  // seconds of the three fades

  void FadeOut();

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Enabled() override;

 private:
  void FadeMask(float alpha, float seconds, std::function<void()> then);
};

}  // namespace G
