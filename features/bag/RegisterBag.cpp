#include "boot/RegisterAll.h"
#include "features/bag/BagNotes.h"
#include "features/bag/ComposeProxy.h"
#include "features/bag/FoodProxy.h"
#include "features/bag/HandbookProxy.h"
#include "features/bag/compose/ComposeMediator.h"
#include "features/bag/food/FoodMediator.h"
#include "features/bag/handbook/HandbookCompare.h"
#include "features/bag/parcel/BagPackMediator.h"
#include "features/bag/parcel/BagQuickUsePanel.h"
#include "features/bag/parcel/ParcelDetails.h"
#include "features/bag/parcel/ParcelMediator.h"
#include "features/bag/popups/BagPopUpMediator.h"
#include "features/bag/popups/BatchUsageMediator.h"
#include "features/bag/popups/QuickUseMediator.h"
#include "features/bag/popups/SelectAwardMediator.h"
#include "features/bag/popups/SellOrDecomposeMediator.h"
#include "features/bag/warehouse/TempBagMediator.h"
#include "features/bag/warehouse/WarehouseMediator.h"
#include "framework/Provide.h"
#include "hud/redpoints/RedPointChecker.h"
#include "hud/redpoints/RedPointType.h"
#include "ui/WindowKind.h"

namespace G {

void RegisterBag() {
  Provide<BagPackMediator>();
  Provide<BagPopUpMediator>();
  Provide<BatchUsageMediator>();
  Provide<ComposeMediator>();
  Provide<ComposeProxy>();
  Provide<FoodMediator>();
  Provide<FoodProxy>();
  Provide<HandbookLevelUpMediator>();
  Provide<HandbookMediator>();
  Provide<HandbookPreviewMediator>();
  Provide<HandbookProxy>();
  Provide<ParcelMediator>();
  Provide<QuickUseMediator>();
  Provide<SelectAwardMediator>();
  Provide<SellOrDecomposeMediator>();
  Provide<TempBagMediator>();
  Provide<WarehouseMediator>();

  Register<bagLoopItem>("bagLoopItem");
  Register<BagPackView>("BagPackView", {BagPackView::kTemplate});
  Register<BagPopUpView>("BagPopUpView", {BagPopUpView::kTemplate});
  Register<BagQuickUseItem>("BagQuickUseItem");
  Register<BagQuickUsePanel>("BagQuickUsePanel");
  Register<BatchUsageView>("BatchUsageView", {BatchUsageView::kTemplate});
  Register<ComposeLoopItem>("ComposeLoopItem");
  Register<ComposeView>("ComposeView", {ComposeView::kTemplate});
  Register<FoodEffectLoopItem>("FoodEffectLoopItem");
  Register<FoodItem>("FoodItem");
  Register<FoodView>("FoodView", {FoodView::kTemplate});
  Register<HandbookItem>("HandbookItem");
  Register<HandbookLevelUpView>("HandbookLevelUpView", {HandbookLevelUpView::kTemplate});
  Register<HandbookPreviewView>("HandbookPreviewView", {HandbookPreviewView::kTemplate});
  Register<HandbookView>("HandbookView", {HandbookView::kTemplate});
  Register<ParcelDetails>("ParcelDetails");
  Register<parcelLoopItem>("parcelLoopItem");
  Register<ParcelView>("ParcelView", {ParcelView::kTemplate});
  RegisterWindow<QuickUseView>("QuickUseView", QuickUseView::kTemplate,
                               {.closedBy = NotificationConstant::HIDE_QUICK_USE_VIEW});
  Register<SelectAwardItem>("SelectAwardItem");
  Register<SelectAwardView>("SelectAwardView", {SelectAwardView::kTemplate});
  Register<SellOrDecomposeView>("SellOrDecomposeView", {SellOrDecomposeView::kTemplate});
  Register<TempBagView>("TempBagView", {TempBagView::kTemplate});
  Register<warehouseLoopItem>("warehouseLoopItem");
  Register<WarehouseTipButton>("WarehouseTipButton", {WarehouseTipButton::kTemplate});
  Register<WarehouseView>("WarehouseView", {WarehouseView::kTemplate});

  RedPointChecker::Add(RedPointType::COMPOSE, [] { return ComposeProxy::Instance().IsRed(); });
  RedPointChecker::Add(RedPointType::FOOD, FoodProxy::isShowRedFood);
  RedPointChecker::Add(RedPointType::HORSE_HANDBOOK,
                       [] { return HandbookProxy::Instance().IsShowRed(HandbookType::RIDE); });
  RedPointChecker::Add(RedPointType::PET_HANDBOOK,
                       [] { return HandbookProxy::Instance().IsShowRed(HandbookType::POE); });
}

}  // namespace G
