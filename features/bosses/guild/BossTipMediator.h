/*
 * Declares a paged window on the guild's bosses and the view with its parts. The mediator keeps no
 * boss id itself.
 */
#pragma once

#include "net/Asked.h"
#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace engine {
struct Mask;
}

namespace G {

struct GuildBossPo;

struct BossTipsView : BaseUIView {
  static constexpr char kTemplate[] = "UI/GangLingzhu/BossTipsView";

  Ref<Image> Image_icon, Img_bossnumber;
  Ref<Button> Btn_Close, btn_Left, btn_Right;
  Ref<Text> Text_name, Text_jieshao, Text_sszkname, Text_sszktime, Text_tzsc, Text_tzsc1;
  Ref<SceneNode> Text_sszk1, Text_sszk2;  // without a fastest challenge, and with one
  Ref<SceneNode> iconFather;
  Ref<engine::Mask> mask;  // clips the picture

  void Fields(Binder& b) override;
};

// Pages through the guild's ladder of bosses.
class BossTipMediator : public WindowMediator<BossTipsView> {
 public:
  BossTipMediator();

 private:
  static std::string GetTime(int seconds);

  void Turn(int pages);

  void ShowView();
  void InitView(int id);
  void ShowBoss(const Row<GuildBossPo>& boss) const;
  void HistoryFastestOrOnWheelFastest() const;
  void ShowLastChallenge(int id) const;

  // Marked when a page is turned and taken when ShowView runs, which is how an answer that comes
  // after closing is kept from opening the window again.
  Asked<> page_;
};

}  // namespace G
