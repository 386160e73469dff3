#pragma once

#include "features/recharge/gifts/FreeBuyView.h"
#include "ui/Window.h"

namespace G {

// The window of the packs whose price comes back.
class FreeBuyMediator : public WindowMediator<FreeBuyView> {
 public:
  FreeBuyMediator();

 private:
  void Show(int id);  // 0: the first offer
  void Renew();
  void ShowTabs(int id);
  void ShowJade();
  void SetInfo(int id);
  void ShowTimeLeft();
  static void OnFreeBuyClick(const FreeBuyPo& po);

  int selectId = 0;  // the offer on show
};

}  // namespace G
