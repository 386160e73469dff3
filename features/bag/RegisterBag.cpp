#include "boot/RegisterAll.h"
#include "features/bag/ComposeProxy.h"
#include "features/bag/FoodProxy.h"
#include "features/bag/parcel/BagQuickUsePanel.h"
#include "features/bag/parcel/ParcelDetails.h"
#include "features/bag/parcel/ParcelMediator.h"
#include "features/bag/parcel/SlotGrid.h"
#include "features/bag/popups/BagPopUpMediator.h"
#include "features/bag/popups/BatchUsageMediator.h"
#include "features/bag/popups/QuickUseMediator.h"
#include "features/bag/popups/SelectAwardMediator.h"
#include "framework/Provide.h"
#include "hud/redpoints/RedPointChecker.h"
#include "hud/redpoints/RedPointType.h"

namespace G {

void RegisterBag() {
  Provide<BagPopUpMediator>();
  Provide<BatchUsageMediator>();
  Provide<ComposeProxy>();
  Provide<FoodProxy>();
  Provide<ParcelMediator>();
  Provide<QuickUseMediator>();
  Provide<SelectAwardMediator>();

  Register<bagLoopItem>("bagLoopItem");
  Register<BagPopUpView>("BagPopUpView", {BagPopUpView::kTemplate});
  Register<BagQuickUseItem>("BagQuickUseItem");
  Register<BagQuickUsePanel>("BagQuickUsePanel");
  Register<BatchUsageView>("BatchUsageView", {BatchUsageView::kTemplate});
  Register<ParcelDetails>("ParcelDetails");
  Register<ParcelView>("ParcelView", {ParcelView::kTemplate});
  Register<QuickUseView>("QuickUseView", {QuickUseView::kTemplate});
  Register<SelectAwardItem>("SelectAwardItem");
  Register<SelectAwardView>("SelectAwardView", {SelectAwardView::kTemplate});

  RedPointChecker::Add(RedPointType::COMPOSE, [] { return ComposeProxy::Instance().IsRed(); });
  RedPointChecker::Add(RedPointType::FOOD, FoodProxy::isShowRedFood);
}

}  // namespace G
