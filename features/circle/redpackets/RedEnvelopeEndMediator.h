#pragma once

#include "ui/Window.h"

namespace G {

class ExtendImage;
struct RedEnvelopEndVO;

class RedEnvelopeEndView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "UI/RedEnvelope/RedEnvelopeEndTemplate";
  Ref<Button> btnClose;
  Ref<Text> goldNum, txtName;
  Ref<ExtendImage> img;
  Ref<Image> redBag;
  Ref<SceneNode> pannel;

  void show(int value, const std::string& senderName);
  void showAnim();  // the bag drops in and bursts, then the result grows
  void showIcon(const RedEnvelopEndVO& vo);

 protected:
  void Fields(Binder& b) override;

 private:
  Tween opening_;
};

// Shows what the player got out of a red packet.
class RedEnvelopeEndMediator : public WindowMediator<RedEnvelopeEndView> {
 public:
  RedEnvelopeEndMediator();

 private:
  void Show(const Ptr<RedEnvelopEndVO>& vo);
};

}  // namespace G
