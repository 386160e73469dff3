#pragma once

#include "net/Asked.h"
#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

struct GoldNotHaveMessage;

struct GoldNotHaveView : BaseUIView {
  static constexpr char kTemplate[] = "Template/GoldNotHave/GoldNotHaveView";

  Ref<Text> TxtNeedNum, TxtCurNum;
  Ref<Button> BtnYes, BtnGoRecharge, BtnClose;

  void Fields(Binder& b) override;
};

// Offers missing gold ingots for as many silver ones, and takes the purchase up again afterwards.
class GoldNotHaveMediator : public WindowMediator<GoldNotHaveView> {
 public:
  GoldNotHaveMediator();

 private:
  void Show(const Ptr<GoldNotHaveMessage>& message);
  void Update();
  void OnPointChanged(int id);
  void Buy();
  void OnClickBtnGoRecharge();
  void OnExchanged(const Ptr<GoldNotHaveMessage>& message);
  void Hide();

  Ptr<GoldNotHaveMessage> curMessage;
  Asked<> exchanging_;
};

}  // namespace G
