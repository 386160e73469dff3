#pragma once

#include "ui/BaseUIView.h"

namespace engine {
class Image;
class Sprite;
class Text;
class TextureImage;
}  // namespace engine

namespace G {

// The loading screen: a picture, a progress bar with its caption, and a second bar for the file on its way.
class LoadingSceneView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "UI/Loading/LoadingSceneView";

  Ref<Image> loadingBg, mask, progressBar, progressBg, hot_progressBar;
  Ref<engine::Text> txtTips, txtFileName;
  Ref<SceneNode> gb_hot_progressBar;
  Ref<TextureImage> m_RawImg;
  int nowProcess = 0;  // in percent

  void setProcessInfo(std::string_view tips, int process);
  void UpdateBgImg(const Ref<Sprite>& sprite);
  void ShowOrHideOneFile(bool isShow);
  void UnLoadLastSprite();  // the picture goes with the window
  static void Test();       // logs the screen's size

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Frame() override;
};

}  // namespace G
