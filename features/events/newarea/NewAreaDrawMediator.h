#pragma once

#include "features/events/newarea/NewAreaPage.h"
#include "ui/Window.h"
#include "ui/input/GaveWay.h"

namespace G {

class ExtendImage;
struct LuckDrawPo;

struct NewAreaDrawPage : BaseUIView {
  static constexpr char kTemplate[] = "Template/ActivityNotify/ActivityLuckPage";
  static constexpr int kMultiples = 8;

  Ref<Text> drawn, price;
  Ref<SceneNode> offer, usedUp;  // the next draw, or that there is none
  std::vector<Ref<Text>> multiples;
  Ref<ExtendImage> currency;
  Ref<Button> btnDraw;

  void Fields(Binder& b) override;
  void ShowOffer(const LuckDrawPo& next, bool payable) const;
};

// The lucky draw of a new server: each draw costs more than the last and returns a multiple of its price.
class NewAreaDrawMediator : public WindowMediator<NewAreaDrawPage> {
 public:
  NewAreaDrawMediator();

 private:
  void Enter(const Ptr<PageEnterData>& data);
  void OnDrawn(int place);  // of its multiple
  void Refresh();
  void Draw();

  GaveWay gaveWay_;  // a draw, to the next one, which costs more
};

}  // namespace G
