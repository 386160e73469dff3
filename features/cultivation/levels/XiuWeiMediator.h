#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

class ExtendImage;
struct WuXueLevelPo;

// The card of one level of cultivation.
struct XiuWeiItem : Component {
  Ref<ExtendImage> imgBg, imgLevel2, imgTitle;
  Ref<Text> txtRank, txtLevel2, txtHp, txtAct, txtDef, txtNeiLi, txtMoney;

  void Show(Row<WuXueLevelPo> level) const;  // hidden for none
  void Fields(Binder& b) override;
};

struct XiuWeiView : BaseUIView {
  static constexpr char kTemplate[] = "Template/XiuWei/XiuWeiView";

  Ref<XiuWeiItem> xiuWei1, xiuWei2;
  Ref<Button> btnDetail, btnGotoJingMai, btnLvUp;
  Ref<Text> txtPoint;
  Ref<Image> imgProcess;
  Ref<SceneNode> imgArrow, goUp, effect, mask;

  void ShowProgress(int have, int need) const;
  void PlayRise();  // under a mask that keeps fingers off

  void Fields(Binder& b) override;
  void Frame() override;

 private:
  static constexpr float kMaskSeconds = 2;

  float maskLeft_ = kMaskSeconds;
};

// The cultivation page of the martial panel: this level beside the next, and the button that asks for it.
class XiuWeiMediator : public WindowMediator<XiuWeiView> {
 public:
  XiuWeiMediator();

 private:
  void Show(const Ref<SceneNode>& page);
  void Refresh();
  void PlayRise() { view->PlayRise(); }
  void Close() { view.Close(); }
};

}  // namespace G
