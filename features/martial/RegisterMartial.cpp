#include "features/martial/WuXueProxy.h"
#include "features/martial/WuXueTipContentHandler.h"
#include "features/martial/assembly/WaiGongAssembleMediator.h"
#include "features/martial/panel/WuXuePanelMediator.h"
#include "features/martial/parcel/WuXueParcelConfirmMediator.h"
#include "features/martial/parcel/WuXueParcelMediator.h"
#include "features/martial/widgets/WuXueIcon.h"
#include "framework/Provide.h"
#include "hud/redpoints/RedPointChecker.h"
#include "pending/PagesToCome.h"

namespace G {

void RegisterMartial() {
  Provide<WaiGongAssembleMediator>();
  Provide<WuXuePanelMediator>();
  Provide<WuXueParcelConfirmMediator>();
  Provide<WuXueParcelMediator>();
  Provide<WuXueProxy>();

  Register<WaiGongAssembleCell>("WaiGongAssembleCell");
  Register<WaiGongAssembleView>("WaiGongAssembleView", {WaiGongAssembleView::kTemplate});
  Register<WuXueIcon>("WuXueIcon");
  Register<WuXuePanelView>("WuXuePanelView", {WuXuePanelView::kTemplate});
  Register<WuXueParcelConfirmItem>("WuXueParcelConfirmItem");
  Register<WuXueParcelConfirmView>("WuXueParcelConfirmView", {WuXueParcelConfirmView::kTemplate});
  Register<WuXueParcelItem>("WuXueParcelItem");
  Register<WuXueParcelView>("WuXueParcelView", {WuXueParcelView::kTemplate});
  RegisterPagesToCome();

  PropTip::AddContent<WuXueTipContentHandler>(TipContent::WuXue);
  RedPointChecker::Add(RedPointType::WUXUESTUDY,
                       [] { return WuXueProxy::Instance().WuXueStudyUnderstandAssemblyRed(); });
}

}  // namespace G
