/*
 * Holds the parts of the loading screen and draws its progress. setProcessInfo writes the caption
 * at once but only stores the percent; Frame carries it to the main bar. The bar for a single file
 * is filled from outside, through hot_progressBar.
 */
#include "boot/LoadingSceneView.h"

#include "engine/assets/Assets.h"
#include "engine/assets/Sprite.h"
#include "engine/assets/Texture.h"
#include "engine/canvas/CanvasScale.h"
#include "engine/canvas/UiRect.h"
#include "engine/device/Screen.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"
#include "engine/widgets/TextureImage.h"
#include "ui/UIManager.h"
#include "util/DebugUtil.h"
#include "util/Format.h"

namespace G {

// The strings are node paths within the template, so a node renamed or moved there has to be
// changed here as well.
void LoadingSceneView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(m_RawImg, "RawImg");
  b.Part(loadingBg, "LoadingBg");
  b.Part(mask, "Mask");
  b.Part(progressBg, "ProgressBg");
  b.Part(progressBar, "ProgressBg/ProgressBar");
  b.Part(txtTips, "ProgressBg/TxtTips");
  b.Part(gb_hot_progressBar, "ProgressBg/HotProgress");
  b.Part(hot_progressBar, "ProgressBg/HotProgress/ProgressBar");
  b.Part(txtFileName, "ProgressBg/HotProgress/TxtFileName");
}

void LoadingSceneView::Created() {
  BaseUIView::Created();
  // Starts in the low layout, without the second bar.
  ShowOrHideOneFile(false);
  progressBar->SetFillAmount(0);
}

// 42 becomes 0.42. The cast comes before the division, as whole numbers would give 0 until 100 is
// reached.
void LoadingSceneView::Frame() { progressBar->SetFillAmount(static_cast<float>(nowProcess) / 100); }

void LoadingSceneView::setProcessInfo(std::string_view tips, int process) {
  txtTips->SetText(tips);
  nowProcess = process;
}

void LoadingSceneView::UpdateBgImg(const Ref<Sprite>& sprite) {
  constexpr float kShape = 2.164251f;  // of the pictures: width by height
  // The picture fills the height of the canvas and keeps its shape: at a height of 640 it is about
  // 1385 wide, whatever the width of the screen.
  const float height = UIManager::canvasScaler()->Node().Rect()->Height();
  m_RawImg->Node().SetActive(false);
  loadingBg->Node().Rect()->SetSize({height * kShape, height});
  loadingBg->Node().SetActive(true);
  loadingBg->SetSprite(sprite);
}

// The image still points at the sprite afterwards, so this belongs right before the window closes.
// The sprite's source is fetched before the sprite itself is unloaded.
void LoadingSceneView::UnLoadLastSprite() {
  const Ref<Sprite> shown = loadingBg->GetSprite();
  if (!shown) return;
  engine::Assets::Unload(shown->Source());
  engine::Assets::Unload(shown);
}

void LoadingSceneView::Test() {
  for (const char* what : {"Screen", "currentResolution"}) {
    DebugUtil::log(Format("{0} {1} {2}", what, engine::Screen::Width(), engine::Screen::Height()), DebugUtil::INFO);
  }
}

void LoadingSceneView::ShowOrHideOneFile(bool isShow) {
  gb_hot_progressBar->SetActive(isShow);
  // The second bar needs room: the background grows from 99 to 170 and the caption moves up by 30.
  progressBg->Node().Rect()->SetSize({1136, isShow ? 170.0f : 99.0f});
  txtTips->Node().Transform().SetLocalPosition({0, isShow ? 30.0f : 0, 0});
}

}  // namespace G
