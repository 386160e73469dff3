#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

class MoveCurveScript;

// How far the main line has carried the story towards the hero island.
class MainLineTaskProcess : public Component {
 public:
  Ref<Image> m_ImgTitle, m_ImgBar;
  Ref<SceneNode> progress;  // all but the red point
  Ref<SceneNode> m_GoBarLight, m_NewEffect, m_GoRedPoint;
  Ref<Text> m_TxtRate;
  std::vector<Ref<MoveCurveScript>> m_CurvesScript;  // markers that fly to the bar when it grows

  void SetBarValue(float value) const;  // 0 to 1

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Frame() override;

 private:
  Routine MoveBar(int from, int to);
  Routine MoveEffect();
  void OnMoveEndHandler();

  int m_Rate = 0;  // percent
};

}  // namespace G
