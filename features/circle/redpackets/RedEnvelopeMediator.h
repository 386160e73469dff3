#pragma once

#include "features/circle/RedEnvelopeVO.h"
#include "features/circle/redpackets/RedEnvelopeView.h"
#include "ui/Window.h"

namespace G {

// Lists the red packets of world and guild on two tabs, and leads to taking, details and sending.
class RedEnvelopeMediator : public WindowMediator<RedEnvelopeView> {
 public:
  RedEnvelopeMediator();

 private:
  void showView(RedEnvelopeSendType type);
  void bindEvent();
  void refreshView();
  void OnUpdateOne(const Ptr<RedEnvelopeVO>& vo);
  static void onRedEnvelopeItemClick(int id);
  static void onDetailClick(int id);
  void OpenSending(RedEnvelopeSendType target);
};

}  // namespace G
