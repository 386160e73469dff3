#pragma once

#include "framework/DataModelManager.h"
#include "ui/Window.h"

namespace G {

class ExtendImage;
struct OpenSystemPo;

// The icon of a new feature. It waits, flies to the feature's button, fades, and then asks for the next feature. The
// main screen hears when it sets off and when it is there.
class OpenItemView : public Component {
 public:
  Ref<ExtendImage> icon;
  Ref<FadeGroup> canvas;

  void PerformAction(int feature, std::string desPath);

 protected:
  void Fields(Binder& b) override;
  void Frame() override;

 private:
  static constexpr float flyTime = 1, kLifeTime = 4;

  void FindFlyTo();
  Ref<SceneNode> Goal() const;

  int feature_ = 0;
  std::string path;
  Ref<SceneNode> flyTo;
  Vector3 startPos;
  std::optional<float> animTime;  // since the target was found
};

struct SystemOpenPopView : BaseUIView {
  static constexpr char kTemplate[] = "UI/SystemOpen/SystemOpenTipTemplate";

  Ref<SceneNode> root;
  Ref<Button> btnClose;
  Ref<Text> txt, txtName;
  Ref<OpenItemView> iconTemplate;

  void Fields(Binder& b) override;
  void showText(const OpenSystemPo& feature) const;
  void showIconInCenter(const OpenSystemPo& feature) const;
  void playAnim();
};

// Announces the features that have just opened, one at a time and for a second each.
class SystemOpenPopMediator : public WindowMediator<SystemOpenPopView>, public IDataModel {
 public:
  SystemOpenPopMediator();
  void Reset() override { isAnim = false; }

 private:
  void ShowView();
  void showWaitToShowSystemView();
  void closeView() { view.Close(true, true); }

  bool isAnim = false;
};

}  // namespace G
