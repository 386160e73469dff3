#pragma once

#include "ui/BaseUIView.h"

namespace G {

// A line whose characters swell one after another, as long as it is shown.
class PulsingCaption : public Component {
 public:
  bool IsShown() const { return Node().Active(); }
  void Show();
  void Hide();

 protected:
  void Fields(Binder& b) override;

 private:
  static constexpr float PathAniTime = 0.2f, PahtAniDelayTime = 0.8f, PathAniBigScale = 1.5f;

  void Grow(std::size_t index, float delay);
  void Shrink(std::size_t index);

  std::vector<Ref<SceneNode>> fonts_;
  Tween tween_;
};

// Tells that the hero moves by itself, and names the map after a change of scene.
class ArtsDynamicPromptView : public BaseUIView {
 public:
  static constexpr char kPath[] = "Template/ArtsDynamicPrompt/ArtsDynamicPrompt";
  // The types of the prompts, as the notifications carry them.
  static constexpr char AutoPathFinding[] = "AutoPathFinding", FollowCaptain[] = "FollowCaptain",
                        ChangeMapTips[] = "ChangeMapTips";

  Ref<PulsingCaption> m_autoPathFinding, m_followCaptain;
  Ref<SceneNode> m_changeMapTips;
  Ref<Image> m_mapBg;
  Ref<Text> m_mapText;

  void OpenPrompt(std::string_view type, const std::string& mapName);
  void ClosePrompt(std::string_view type);  // the map's name fades by itself

 protected:
  void Fields(Binder& b) override;
  void Enabled() override;

 private:
  static constexpr float kMapSeconds = 2, MapAniTime = 2;  // in full, then fading

  void ShowMapName(const std::string& name);

  Tween m_mapT1, m_mapT2;
};

}  // namespace G
