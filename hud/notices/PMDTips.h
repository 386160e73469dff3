#pragma once

#include "ui/BaseUIView.h"

namespace G {

// Lines that run across the top of the screen and leave in the order in which they came.
class PMDTips : public BaseUIView {
 public:
  static constexpr char kPath[] = "UI/PMDTipsTemplate/PMDTipsTemplate";

  static void ShowPopTips(const std::string& txt);

 protected:
  void Fields(Binder& b) override;
  void Frame() override;

 private:
  static constexpr float endPosX = 1200, kSpacing = 1024;  // each line stops that much beyond the one before
  static constexpr float kStep = 2;                        // in a frame
  static constexpr float kLeastSeconds = 4;

  struct Line {
    Ref<SceneNode> node;
    float shownAt;
  };

  void InitPopTips(const std::string& txt);

  Ref<SceneNode> PmdtipsBgObj;
  std::vector<Line> listTips;  // oldest first
};

}  // namespace G
