/*
 * Lets the player turn the arena's VIP privilege on or off in a pop-up. Opening it compares the
 * VIP level with the one required, which decides the title and whether the switch can be seen. A
 * click only sends the wish to the server; the on and off pictures follow the notification about
 * the new state.
 */
#include "features/pvp/arena/ArenaVipMediator.h"

#include "features/pvp/ArenaProxy.h"
#include "features/pvp/OwnNotes.h"
#include "features/recharge/VipProxy.h"
#include "ui/Widgets.h"

namespace G {

void ArenaVipView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnClose, "bg/Title/CloseButton");
  b.Part(txtTitle, "bg/Panel/Title");
  b.Part(txtTip, "bg/Panel/Tip");
  b.Part(btnSwitch, "bg/Panel/SwitchBtn");
  b.Part(imgOn, "bg/Panel/SwitchBtn/imgOn");
  b.Part(imgOff, "bg/Panel/SwitchBtn/ImgOff");
}

ArenaVipMediator::ArenaVipMediator() : WindowMediator("ARENAVIP_MEDIATOR") {
  On(NotificationConstant::SHOW_ARENA_VIP_VIEW, &ArenaVipMediator::showView);
  On(NotificationConstant::UPDATE_ARENA_VIP_ONOFF, &ArenaVipMediator::SetVipSwitchImg, When::Live);
  On(NotificationConstant::ARENA_PANEL_TAB_HIDE, &ArenaVipMediator::Close);
}

void ArenaVipMediator::showView() {
  view.Open({.path = ArenaVipView::kTemplate}, [this](ArenaVipView&, bool) { initView(); });
}

static bool ArenaVipIsOn() { return ArenaProxy::Instance().record.vipOpen == 1; }

void ArenaVipMediator::initView() {
  Click(view->btnClose, [this] { Close(); });
  Click(view->btnSwitch, [] {
    // The state is read at the moment of the click, so each click asks for the opposite of the
    // current record: 1 sends 0, anything else sends 1.
    if (!ArenaProxy::IsServerClose()) ArenaProxy::SendC2SChallengeVIPOpen(ArenaVipIsOn() ? 0 : 1);
  });
  const int needed = VipProxy::Instance()->GetFunctionOpenLv(VipProxy::Function::ChallengeDouble);
  // The required level itself is enough: with 5 needed, level 5 shows the switch and level 4 hides
  // it.
  const bool reached = VipProxy::Instance()->Level() >= needed;
  Localize(view->txtTitle, reached ? VIPREACH : VIPNOTREACH, needed);
  Localize(view->txtTip, VIPTIP);
  ShowPart(view->btnSwitch, reached);
  SetVipSwitchImg(ArenaVipIsOn());
}

void ArenaVipMediator::SetVipSwitchImg(bool on) {
  ShowPart(view->imgOn, on);
  ShowPart(view->imgOff, !on);
}

}  // namespace G
