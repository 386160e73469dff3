#pragma once

#include "ui/BaseUIView.h"

namespace G {

class ExtendImage;

class PlayerLevelUpUIView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "UI/PlayerLevelUpUI/PlayerLevelUpUITemplate";
  static inline bool S_ISACTIVE = false;  // from the announcement until it has closed

  Ref<Text> levelText;
  Ref<ExtendImage> img;

  void setLevel(int level);  // never a lower one than it has shown
  void hideAnim(std::function<void()> animFinish);
  void PlayUIShowAni() override;

 protected:
  void Fields(Binder& b) override;
  void Frame() override;

 private:
  static constexpr float kFade = 0.5f;

  int nowLevel = 0;
};

}  // namespace G
