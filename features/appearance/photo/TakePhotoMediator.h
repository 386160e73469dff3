#pragma once

#include "features/appearance/photo/TakePhoto.h"
#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace engine {
class RenderTexture;
}

namespace G {

class EffectformOperator;
class PhotoModificationStep;
class RectransformOperator;
class TakePhotoCameraFilterCtrl;

struct TakePhotoItem : Component {
  Ref<Button> button;
  Ref<Image> icon;
  Ref<Text> name;

  void Show(const DecoratePo& decoration) const;
  void Fields(Binder& b) override;
};

struct TakePhotoView : BaseUIView {
  static constexpr char kTemplate[] = "Template/TakePhoto/TakePhotoView";

  Ref<TextureImage> scene;
  Ref<SceneNode> effects, stickers;
  Ref<RectransformOperator> frame;
  Ref<SceneNode> tools;  // all that isn't in the picture
  std::vector<Ref<Toggle>> tabs;
  Ref<SceneNode> list;
  Ref<TakePhotoItem> item;
  Ref<Button> btnUndo, btnRedo, btnClear, btnShoot, btnClose;
  Ref<TextInput> words;

  void Fields(Binder& b) override;
};

// The photo mode: the scene stands still, and the player decorates it and takes the picture.
class TakePhotoMediator : public WindowMediator<TakePhotoView> {
 public:
  TakePhotoMediator();

 private:
  void Show();
  void Bind();
  void StartHistory();
  void ShowScene();
  void ShowKind(TakePhotoType kind);
  void Add(const DecoratePo& decoration);
  void Step(void (PhotoModificationStep::*step)());
  void ShowSteps();
  void AskForWords(const Ref<Text>& label);
  void Write(const std::string& words);
  void Clear();
  void Shoot();
  void Close() { view.Close(); }
  void Closed() override;

  Ref<RenderTexture> scene_;
  Ref<EffectformOperator> effects_;
  Ref<TakePhotoCameraFilterCtrl> filters_;
  Ptr<PhotoModificationStep> history_;  // while the window is open
  Ref<Text> label_;                     // whose words are being written
};

}  // namespace G
