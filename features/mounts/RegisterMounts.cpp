/*
 * Connects mounts and soul stones to the rest of the client. RegisterMounts provides the mediators
 * and proxies, registers the views, adds tooltip contents and binds server replies, then describes
 * the red points and the entry buttons. Much of this is callbacks that run later: the red point
 * tests ask the proxies for their current state, and the buttons either send a notification or
 * call RideOrDismount.
 */
#include "features/mounts/HorseProxy.h"
#include "features/mounts/HunShiProxy.h"
#include "features/mounts/MountNotes.h"
#include "features/mounts/SoulStoneExchangeProxy.h"
#include "features/mounts/SoulStoneFindRewardProxy.h"
#include "features/mounts/SoulStoneProxy.h"
#include "features/mounts/SoulstoneTipContentHandler.h"
#include "features/mounts/horse/HorseControlMediator.h"
#include "features/mounts/horse/HorseGradeMediator.h"
#include "features/mounts/horse/HorseMasterMediator.h"
#include "features/mounts/horse/HorseMediator.h"
#include "features/mounts/horse/HorseRows.h"
#include "features/mounts/horse/HorseSelectMediator.h"
#include "features/mounts/stones/HunShiDecomposeMediator.h"
#include "features/mounts/stones/HunShiExchangeMediator.h"
#include "features/mounts/stones/HunShiInlayMediator.h"
#include "features/mounts/stones/HunShiItem.h"
#include "features/mounts/stones/HunShiMediator.h"
#include "features/mounts/stones/HunShiSearchMediator.h"
#include "features/mounts/stones/SoulStoneMediator.h"
#include "framework/Provide.h"
#include "hud/entries/MainEntry.h"
#include "hud/redpoints/RedPointConfig.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/CommandManager.h"
#include "net/wire/ProtocolOut.h"
#include "ui/dialogs/PopTips.h"
#include "world/WorldNotes.h"
#include "world/combat/BattleProxy.h"

namespace G {

// Needs a remembered mount before it asks for the ride. With no last horse and active horse 7, it
// stores 7 and sends the notification; the next press finds 7 and skips the lookup. In battle, or
// with no horse at all, the player gets a tip and nothing is sent.
static void RideOrDismount() {
  if (BattleProxy::inBattle()) return Tip(21800842);
  auto& mounts = HorseProxy::Instance();
  if (mounts.GetLastHorseId() == 0) {
    const int active = mounts.GetActiveHorse();
    // Stored before the zero test, which does no harm: writing 0 leaves "none remembered" in
    // place, so the next press looks for an active horse again.
    mounts.SetLastHorseId(active);
    if (active == 0) return Tip(21800024);
  }
  // The same notification serves for getting on and off, since nothing here checks whether the
  // role is already riding.
  NoteSender::SendNotification(NotificationConstant::ROLE_CONTROL_RIDE_HORSE);
}

void RegisterMounts() {
  Provide<HorseControlMediator>();
  Provide<HorseGradeMediator>();
  Provide<HorseMasterAllMediator>();
  Provide<HorseMasterMediator>();
  Provide<HorseMediator>();
  Provide<HorsePanelMediator>();
  Provide<HorseProxy>();
  Provide<HorseSelectMediator>();
  Provide<HunShiDecomposeMediator>();
  Provide<HunShiExchangeMediator>();
  Provide<HunShiInlayMediator>();
  Provide<HunShiMediator>();
  Provide<HunShiProxy>();
  Provide<HunShiSearchMediator>();
  Provide<SoulStoneExchangeProxy>();
  Provide<SoulStoneFindRewardProxy>();
  Provide<SoulStoneMediator>();
  Provide<SoulStoneProxy>();

  // The braces hand over the view's own kTemplate. Row, cell and icon types, and a few views such
  // as HunShiSearchRewardView, are registered without one.
  Register<HorseControlView>({HorseControlView::kTemplate});
  Register<HorseGradeLoopItem>();
  Register<HorseGradeView>({HorseGradeView::kTemplate});
  Register<HorseMasterAll>({HorseMasterAll::kTemplate});
  Register<HorseMasterItem>();
  Register<HorseMasterLoopItem>();
  Register<HorseMasterView>({HorseMasterView::kTemplate});
  Register<HorsePanelView>({HorsePanelView::kTemplate});
  Register<HorseSelectLoopItem>();
  Register<HorseSelectView>({HorseSelectView::kTemplate});
  Register<HorseView>({HorseView::kTemplate});
  Register<HunShiBookGroupItem>();
  Register<HunShiDecomposeView>({HunShiDecomposeView::kTemplate});
  Register<HunShiExchangeView>({HunShiExchangeView::kTemplate});
  Register<HunShiHole>();
  Register<HunShiIcon>();
  Register<HunShiInlayView>({HunShiInlayView::kTemplate});
  Register<HunShiItem>();
  Register<HunShiSearchRewardView>();
  Register<HunShiSearchView>({HunShiSearchView::kTemplate});
  Register<HunShiView>({HunShiView::kTemplate});
  Register<SoulStoneCell>();
  Register<SoulStoneView>({SoulStoneView::kTemplate});
  Register<SoulStoneExchangeItemView>();
  Register<SoulStoneFindRewardGetInfoView>();

  PropTip::AddContent<HunShiTipContentHandler>(TipContent::HunShi);
  PropTip::AddContent<SoulstoneTipContentHandler>(TipContent::Soulstone);

  // Handlers that keep state look up the proxy when a reply arrives, so binding them here needs no
  // proxy object yet.
  SoulStoneProxy::BindReplies();

  // Has no test of its own; the four horse points below name it as their parent, and the horse
  // button shows it as its dot.
  AddRedPoint({.id = RedPointType::HORSE_ENTRY, .feature = OpenSystemType::OPEN_SYSTEM_MODEL_HORSE});
  // The lambda captures nothing and fetches the proxy each time it runs, so it reads current data
  // and adding the point doesn't touch the proxy.
  AddRedPoint({.id = RedPointType::HORSE_SELECT,
               .parent = RedPointType::HORSE_ENTRY,
               .feature = OpenSystemType::OPEN_SYSTEM_HORSESELECT,
               .lit = [] { return HorseProxy::Instance().CanHorseActive(); }});
  AddRedPoint({.id = RedPointType::HORSE_SKILL,
               .parent = RedPointType::HORSE_ENTRY,
               .feature = OpenSystemType::OPEN_SYSTEM_HORSECONTROL,
               .lit = [] { return HorseProxy::Instance().CanHorseLvUp(); }});
  AddRedPoint({.id = RedPointType::HORSE_MASTER,
               .parent = RedPointType::HORSE_ENTRY,
               .feature = OpenSystemType::OPEN_SYSTEM_HORSEMASTER,
               .lit = [] { return HorseProxy::Instance().CanHorseMaster(); }});
  AddRedPoint({.id = RedPointType::HORSE_LEVELUP,
               .parent = RedPointType::HORSE_ENTRY,
               .feature = OpenSystemType::OPEN_SYSTEM_HORSE_RANK_UP,
               .lit = [] { return HorseProxy::Instance().IsShowRedPointOfHorseGrade(); }});
  // This point and HUNSHI_INLAY run the same test and neither names a parent, so a changed
  // condition must go into both to keep them in step.
  AddRedPoint({.id = RedPointType::HUNSHI, .lit = [] { return HunShiProxy::Instance().InlayIsRedPoint(); }});
  AddRedPoint({.id = RedPointType::HUNSHI_INLAY, .lit = [] { return HunShiProxy::Instance().InlayIsRedPoint(); }});
  // This and the next two points are added with an id alone: no test, parent or feature is given
  // here.
  AddRedPoint({.id = RedPointType::HUNSHI_DECOMPOSE});
  AddRedPoint({.id = RedPointType::HUNSHI_EXCHANGE});
  AddRedPoint({.id = RedPointType::HUNSHI_FINDREWARD});

  namespace N = NotificationConstant;
  // The 0 fills the int that SHOW_HORSE_VIEW carries; a notification with a payload can't be sent
  // without one.
  AddEntry({.strip = EntryStrip::Growth,
            .button = "Group/BtnHorse",
            .press = Sends(N::SHOW_HORSE_VIEW, 0),
            .sound = "ui_jineng",
            .feature = OpenSystemType::OPEN_SYSTEM_MODEL_HORSE,
            .dot = RedPointType::HORSE_ENTRY});
  // Unlike the two horse buttons, this one gives a test of its own in place of a feature, so
  // IsNear on the inlay system decides whether it shows.
  AddEntry({.strip = EntryStrip::Growth,
            .button = "Group/BtnHunShi",
            .press = Sends(N::SHOW_HUNSHI_VIEW, 0),
            .sound = "ui_paihang",
            .shows = [] { return IsNear(OpenSystemType::OPEN_SYSTEM_HUNSHI_INLAY); },
            .dot = RedPointType::HUNSHI});
  // Calls the function directly instead of sending a notification, because the battle and horse
  // checks must run at the moment of the press.
  AddEntry({.strip = EntryStrip::Screen,
            .button = "LeftBottom/BtnHorse",
            .press = RideOrDismount,
            .feature = OpenSystemType::OPEN_SYSTEM_HORSE});
}

}  // namespace G
