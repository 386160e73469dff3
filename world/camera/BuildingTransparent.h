#pragma once

#include "util/Names.h"

namespace G {

// Both classes sit on a camera and clear its view of a target.

// Fades the buildings in the way, and fades them back when they no longer are.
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

// Dissolves the buildings for just as long as they are in the way. The map names the target.
class CameraDissolution : public Component {
 protected:
  void Fields(Binder& b) override;
  void Frame() override;

 private:
  static void Dissolve(Material& material);

  Ref<SceneNode> targetObject;
  float height = 1;                                                    // of the point looked at
  std::map<Ref<Renderer>, std::vector<Ref<Material>>> transparentDic;  // with the materials to give back
};

}  // namespace G
