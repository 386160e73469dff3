#include "framework/Provide.h"
#include "gm/SettingProxy.h"
#include "gm/settings/CouponMediator.h"
#include "gm/settings/PersonageMediator.h"
#include "gm/settings/RelationGMMediator.h"
#include "gm/settings/SettingPanelMediator.h"
#include "gm/settings/SystemMediator.h"

namespace G {

void RegisterGm() {
  Provide<SettingProxy>();

  Provide<CouponMediator>();
  Provide<PersonageMediator>();
  Provide<RelationGMMediator>();
  Provide<SettingPanelMediator>();
  Provide<SystemMediator>();

  Register<CouponView>("CouponView", {CouponView::kTemplate});
  Register<Panel_RelationGM_elfView>("Panel_RelationGM_elfView");
  Register<PersonageView>("PersonageView", {PersonageView::kTemplate});
  Register<RelationGMView>("RelationGMView", {RelationGMView::kTemplate});
  Register<SettingPanel>("SettingPanel", {SettingPanel::kTemplate});
  Register<SystemView>("SystemView", {SystemView::kTemplate});
}

}  // namespace G
