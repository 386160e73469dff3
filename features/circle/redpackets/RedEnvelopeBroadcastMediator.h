#pragma once

#include "ui/Window.h"

namespace G {

class GameCD;
struct RedEnvelopeBroadCastVO;

class RedEnvelopeBroadcastView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "UI/RedEnvelope/RedEnvelopeBroadcastTemplate";
  Ref<Button> btnOpenRedEnvelop;
  Ref<Text> txt;
  Ref<SceneNode> icon;

  void showText(const std::string& name, const std::string& s);
  void moveLeft();  // out of sight
  void resetPos();

 protected:
  void Fields(Binder& b) override;

 private:
  Tween pulse_;
};

// The bar that announces a red packet for a while and leads to it. It makes way for a camera that has zoomed in.
class RedEnvelopeBroadcastMediator : public WindowMediator<RedEnvelopeBroadcastView> {
 public:
  RedEnvelopeBroadcastMediator();

 private:
  void Show(const Ptr<RedEnvelopeBroadCastVO>& vo);
  void OnTimeUp(GameCD&);
  void OnCameraDistance();
  static bool IsCameraNear();
};

}  // namespace G
