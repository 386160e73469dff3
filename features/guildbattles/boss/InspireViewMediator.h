#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"
#include "util/IdNumberVo.h"

namespace G {

struct InspireView : BaseUIView {
  static constexpr char kTemplate[] = "UI/GangLingzhu/InspireView";

  Ref<Button> Btn_Close, Btn_Insper;
  Ref<Text> text_percent, Text_hurt, Text_cost;
  Ref<Image> Img_gold;

  void Fields(Binder& b) override;
};

// Sells inspiration for the fight against the guild's bosses. The first boss's row has the price and the limit.
class InspireViewMediator : public WindowMediator<InspireView> {
 public:
  InspireViewMediator();

 private:
  static IdNumberVo Cost();
  static int Limit();
  static int Inspired();  // percent
  static void AskToInspire();
  static void Inspire();

  void ShowView();
  void Close() { view.Close(); }
  void Fill();
};

}  // namespace G
