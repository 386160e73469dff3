/*
 * Announces the martial-art feature to the rest of the program in one call. It provides the
 * mediators and proxies, registers the views and the smaller widgets they are built from, and then
 * hooks the feature into shared places: the item tip, the red points and the main screen's
 * entries. The conditions of the red points are lambdas that fetch their proxy when they are run,
 * so they read the state of that moment and not that of registration.
 */
#include "features/martial/MartialNotes.h"
#include "features/martial/WuXueProxy.h"
#include "features/martial/WuXueTipContentHandler.h"
#include "features/martial/assembly/WaiGongAssembleMediator.h"
#include "features/martial/bag/WuXueBagMediator.h"
#include "features/martial/bag/WuXueRestoreMediator.h"
#include "features/martial/choice/ChooseWuXueMediator.h"
#include "features/martial/collect/WuXueCollectMediator.h"
#include "features/martial/illustrated/WuXueIllustratedMediator.h"
#include "features/martial/panel/MasterMediators.h"
#include "features/martial/panel/WuXueMediator.h"
#include "features/martial/panel/WuXuePanelMediator.h"
#include "features/martial/panel/WuXueView.h"
#include "features/martial/parcel/WuXueParcelConfirmMediator.h"
#include "features/martial/parcel/WuXueParcelMediator.h"
#include "features/martial/study/WaiGongWuXueStudyMediator.h"
#include "features/martial/study/WaiGongWuXueUnderstandMediator.h"
#include "features/martial/study/WuXueStudyMediator.h"
#include "features/martial/study/WuXueUnderstandChoosMediator.h"
#include "features/martial/study/WuXueUnderstandMediator.h"
#include "features/martial/suits/WuXueSuitMediator.h"
#include "features/martial/widgets/MasterViews.h"
#include "features/martial/widgets/WuXueIcon.h"
#include "features/martial/widgets/WuXuePanelLeftCommonView.h"
#include "features/martial/widgets/WuXueReplacePanel.h"
#include "features/martial/widgets/WuXueStar.h"
#include "features/martial/widgets/WuXueTipView.h"
#include "framework/Provide.h"
#include "hud/entries/MainEntry.h"
#include "hud/redpoints/RedPointConfig.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "ui/WindowKind.h"
#include "ui/tabs/GlobalPanelEnum.h"

namespace G {

void RegisterMartial() {
  // Mediators and proxies stand in one list sorted by name. A new one belongs at its alphabetical
  // place, whatever its kind.
  Provide<ChooseWuXueMediator>();
  Provide<StarMasterMediator>();
  Provide<WaiGongAssembleMediator>();
  Provide<WaiGongWuXueStudyMediator>();
  Provide<WaiGongWuXueUnderstandMediator>();
  Provide<WaiGongWuXueUnderstandPMediator>();
  Provide<WuXueBagMediator>();
  Provide<WuXueCollectMediator>();
  // One of the three proxies in this list, with `WuXueProxy` and `WuXueSuitProxy`. The red points
  // below reach all three through `Instance()`.
  Provide<WuXueCollectProxy>();
  Provide<WuXueIllustratedMediator>();
  Provide<WuXueMediator>();
  Provide<WuXuePanelMediator>();
  Provide<WuXueParcelConfirmMediator>();
  Provide<WuXueParcelMediator>();
  Provide<WuXueProxy>();
  Provide<WuXueRestoreMediator>();
  Provide<WuXueStudyMediator>();
  Provide<WuXueSuitMediator>();
  Provide<WuXueSuitProxy>();
  Provide<WuXueUnderstandChoosMediator>();
  Provide<WuXueUnderstandMediator>();
  Provide<XiuWeiMasterMediator>();

  // Types registered with a `kTemplate` bring a template of their own; the cells, items, icons and
  // other parts are registered without one.
  Register<ChooseWuXueView>({ChooseWuXueView::kTemplate});
  Register<StarMasterView>({StarMasterView::kTemplate});
  Register<WaiGongAssembleCell>();
  Register<WaiGongAssembleView>({WaiGongAssembleView::kTemplate});
  Register<WaiGongWuXueStudyView>({WaiGongWuXueStudyView::kTemplate});
  Register<WaiGongWuXueUnderstandPanel>();
  Register<WaiGongWuXueUnderstandView>({WaiGongWuXueUnderstandView::kTemplate});
  Register<WuXueBagItem>();
  Register<WuXueBagView>({WuXueBagView::kTemplate});
  Register<WuXueCollectGetWay>();
  Register<WuXueCollectIcon>();
  Register<WuXueCollectItem>();
  Register<WuXueCollectView>({WuXueCollectView::kTemplate});
  Register<WuXueIcon>();
  Register<WuXueIllustratedCell>();
  Register<WuXueIllustratedView>({WuXueIllustratedView::kTemplate});
  Register<WuXueItem>();
  Register<WuXueLeftSkillView>();
  Register<WuXuePanelLeftCommonView>();
  // A window also names the notification that closes it. Whoever wants the panel gone sends that
  // message and needs no reference to the view.
  RegisterWindow<WuXuePanelView>(WuXuePanelView::kTemplate, {.closedBy = NotificationConstant::HIDE_WUXUE_PANEL_VIEW});
  Register<WuXueParcelConfirmItem>();
  Register<WuXueParcelConfirmView>({WuXueParcelConfirmView::kTemplate});
  Register<WuXueParcelItem>();
  Register<WuXueParcelView>({WuXueParcelView::kTemplate});
  Register<WuXueReplaceItem>();
  Register<WuXueReplacePanel>();
  Register<WuXueResolveItem>();
  Register<WuXueRestoreItem>();
  Register<WuXueRestoreView>({WuXueRestoreView::kTemplate});
  Register<WuXueStar>();
  Register<WuXueStarAttributeItem>();
  Register<WuXueStudyView>({WuXueStudyView::kTemplate});
  Register<WuXueSuitItem>();
  Register<WuXueSuitLine>();
  Register<WuXueSuitView>({WuXueSuitView::kTemplate});
  Register<WuXueTipAttribute>();
  Register<WuXueTipView>({WuXueTipView::kTemplate});
  Register<WuXueTypeLabel>();
  Register<WuXueUnderstandChoosCell>();
  // The window of choice is closed by a message too. The ids picked in it lie in the shared
  // `chosen` list of `BooksToChoose`, so closing does not have to bring them back.
  RegisterWindow<WuXueUnderstandChoosView>(WuXueUnderstandChoosView::kTemplate,
                                           {.closedBy = NotificationConstant::HIDE_WUXUE_UNDERSTAND_CHOOS_VIEW});
  Register<WuXueUnderstandView>({WuXueUnderstandView::kTemplate});
  Register<WuXueView>({WuXueView::kTemplate});
  Register<XiuWeiMasterView>({XiuWeiMasterView::kTemplate});

  // Ties the handler to the tip content `WuXue`; another kind of tip content needs a registration
  // of its own.
  PropTip::AddContent<WuXueTipContentHandler>(TipContent::WuXue);
  // Both halves of the condition are needed. The task list is not emptied when the countdown runs
  // out, so `Uncollected()` alone could keep the point lit after the event has ended.
  // `WuXueCollectProxy` asks for a check of the parent, `COLLECT`, when its tasks change.
  AddRedPoint(
      {.id = RedPointType::COLLECT_WUXUE,
       .parent = RedPointType::COLLECT,
       .feature = OpenSystemType::OPEN_SYSTEM_WUXUECOLLECT,
       .lit = [] { return WuXueCollectProxy::Instance().IsOpen() && WuXueCollectProxy::Instance().Uncollected(); }});
  // Hangs under the equipment entry and leaves the whole decision to the suit proxy.
  AddRedPoint({.id = RedPointType::EQUIP_WUXUESUIT,
               .parent = RedPointType::EQUIP_ENTRY,
               .feature = OpenSystemType::OPEN_SYSTEM_SUIT,
               .lit = [] { return WuXueSuitProxy::Instance().isShowRed(); }});
  // This point names no parent and is kept out of the tree. The designated initialisers have to
  // follow the order in which the struct declares its fields, so `inTree` must stay behind `lit`.
  AddRedPoint({.id = RedPointType::WUXUESTUDY,
               .feature = OpenSystemType::OPEN_SYSTEM_STUDY,
               .lit = [] { return WuXueProxy::Instance().WuXueStudyUnderstandAssemblyRed(); },
               .inTree = false});

  namespace N = NotificationConstant;
  // A press opens the panel at the page for placing inner arts, because the page index travels as
  // the payload. The dot is `WUXUE`, which is none of the three points added above.
  AddEntry({.strip = EntryStrip::Growth,
            .button = "Group/BtnWuxue",
            .press = Sends(N::SHOW_WUXUE_PANEL_VIEW, GlobalPanelEnum::WuXuePanelIndex::NeiGongAssembleView),
            .sound = "ui_jineng",
            .feature = OpenSystemType::OPEN_SYSTEM_MAIN_UI_WUXUE,
            .dot = RedPointType::WUXUE});
}

}  // namespace G
