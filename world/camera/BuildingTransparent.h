#pragma once

#include "util/Names.h"

namespace G {

// The renderers of the buildings between a camera and a point above its target.
std::set<Ref<Renderer>> BuildingsBetween(const SceneNode& camera, const SceneNode& target, float height);

// On a camera: fades the buildings in the way of its target, and fades them back when they no longer are.
class BuildingTransparent : public Component {
 public:
  Ref<SceneNode> targetObject;

 protected:
  void Frame() override;

 private:
  static constexpr float height = 1;  // of the point looked at
  static constexpr float destTransparent = 0.15f;
  static constexpr float TimeMaxToMin = 0.5f, TimeMinToMax = 0.3f;

  struct Swapped {
    Ref<Material> material;
    Ref<Shader> shader;  // its own
  };
  struct MyTransParam {
    Ref<Renderer> renderer;
    std::vector<Swapped> materials;
    bool fadesBack = false;
  };

  static MyTransParam FadeOut(const Ref<Renderer>& renderer);
  static void FadeBack(MyTransParam& part);
  static bool IsBack(const MyTransParam& part);
  static void Fade(const Ref<Material>& material, float from, float to, float seconds, std::function<void()> done = {});

  std::vector<MyTransParam> myTransParamDic;
};

}  // namespace G
