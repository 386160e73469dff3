#include "features/martial/WuXueProxy.h"
#include "features/martial/WuXueTipContentHandler.h"
#include "features/martial/assembly/WaiGongAssembleMediator.h"
#include "features/martial/panel/MasterMediators.h"
#include "features/martial/panel/WuXuePanelMediator.h"
#include "features/martial/panel/WuXueView.h"
#include "features/martial/parcel/WuXueParcelConfirmMediator.h"
#include "features/martial/parcel/WuXueParcelMediator.h"
#include "features/martial/suits/WuXueSuitMediator.h"
#include "features/martial/widgets/MasterViews.h"
#include "features/martial/widgets/WuXueIcon.h"
#include "features/martial/widgets/WuXuePanelLeftCommonView.h"
#include "features/martial/widgets/WuXueReplacePanel.h"
#include "features/martial/widgets/WuXueStar.h"
#include "framework/Provide.h"
#include "hud/redpoints/RedPointChecker.h"
#include "pending/PagesToCome.h"

namespace G {

void RegisterMartial() {
  Provide<StarMasterMediator>();
  Provide<WaiGongAssembleMediator>();
  Provide<WuXuePanelMediator>();
  Provide<WuXueParcelConfirmMediator>();
  Provide<WuXueParcelMediator>();
  Provide<WuXueProxy>();
  Provide<WuXueSuitMediator>();
  Provide<WuXueSuitProxy>();
  Provide<XiuWeiMasterMediator>();

  Register<StarMasterView>("StarMasterView", {StarMasterView::kTemplate});
  Register<WaiGongAssembleCell>("WaiGongAssembleCell");
  Register<WaiGongAssembleView>("WaiGongAssembleView", {WaiGongAssembleView::kTemplate});
  Register<WuXueIcon>("WuXueIcon");
  Register<WuXueItem>("WuXueItem");
  Register<WuXuePanelLeftCommonView>("WuXuePanelLeftCommonView");
  Register<WuXuePanelView>("WuXuePanelView", {WuXuePanelView::kTemplate});
  Register<WuXueParcelConfirmItem>("WuXueParcelConfirmItem");
  Register<WuXueParcelConfirmView>("WuXueParcelConfirmView", {WuXueParcelConfirmView::kTemplate});
  Register<WuXueParcelItem>("WuXueParcelItem");
  Register<WuXueParcelView>("WuXueParcelView", {WuXueParcelView::kTemplate});
  Register<WuXueReplaceItem>("WuXueReplaceItem");
  Register<WuXueReplacePanel>("WuXueReplacePanel");
  Register<WuXueStar>("WuXueStar");
  Register<WuXueSuitBonus>("WuXueSuitBonus");
  Register<WuXueSuitItem>("WuXueSuitItem");
  Register<WuXueSuitLine>("WuXueSuitLine");
  Register<WuXueSuitTier>("WuXueSuitTier");
  Register<WuXueSuitView>("WuXueSuitView", {WuXueSuitView::kTemplate});
  Register<WuXueView>("WuXueView", {WuXueView::kTemplate});
  Register<XiuWeiMasterView>("XiuWeiMasterView", {XiuWeiMasterView::kTemplate});
  RegisterPagesToCome();

  PropTip::AddContent<WuXueTipContentHandler>(TipContent::WuXue);
  RedPointChecker::Add(RedPointType::EQUIP_WUXUESUIT, [] { return WuXueSuitProxy::Instance().isShowRed(); });
  RedPointChecker::Add(RedPointType::WUXUESTUDY,
                       [] { return WuXueProxy::Instance().WuXueStudyUnderstandAssemblyRed(); });
}

}  // namespace G
