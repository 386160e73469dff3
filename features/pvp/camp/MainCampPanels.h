#pragma once

#include "ui/BaseUIView.h"

namespace engine {
class Animator;
}

namespace G {

// Who has killed whom.
struct MainCampFightResultPanel : BaseUIView {
  static constexpr char kTemplate[] = "UI/MainUI/MainCampFightResultPanel";

  struct Fighter {
    int camp = 1, clan = 0;
  };

  Ref<Text> m_TxtTitle;
  Ref<Image> m_ImgBg, m_ImgLeftCamp, m_ImgLeftHead, m_ImgRightCamp, m_ImgRightHead;

  void Fields(Binder& b) override;
  void Created() override;
  void ShowKill(const std::string& title, Fighter killer, Fighter victim) const;
};

// A streak of kills, with a title from the second on.
struct MainCampkillcountPanel : BaseUIView {
  static constexpr char kTemplate[] = "UI/MainUI/MainCampkillcountPanel";

  Ref<SceneNode> m_GoNumRoot;
  Ref<SceneNode> m_GoNumTemp;  // the digits
  Ref<engine::Animator> m_AniContainer;
  Ref<Image> m_ImgTitle;

  void Fields(Binder& b) override;
  void SetCount(int count, bool withTitle);
};

}  // namespace G
