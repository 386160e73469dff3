/*
 * Connects the bag's features to the rest of the game: it provides their proxies and mediators,
 * registers their views and rows, and adds their red points and the buttons of the main screen.
 * The conditions of the red points are handed over as functions, so they are asked when a point is
 * checked and not while this runs. Red points and buttons meet through their ids: a button names
 * the point that lights its dot, and a point may name a parent.
 */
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
#include "features/bag/parcel/ParcelMediator.h"
#include "features/bag/popups/BagPopUpMediator.h"
#include "features/bag/popups/BatchUsageMediator.h"
#include "features/bag/popups/QuickUseMediator.h"
#include "features/bag/popups/SelectAwardMediator.h"
#include "features/bag/popups/SellOrDecomposeMediator.h"
#include "features/bag/warehouse/TempBagMediator.h"
#include "features/bag/warehouse/WarehouseMediator.h"
#include "features/role/RoleNotes.h"
#include "framework/Provide.h"
#include "hud/entries/MainEntry.h"
#include "hud/redpoints/RedPointConfig.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "ui/WindowKind.h"
#include "ui/tabs/GlobalPanelEnum.h"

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

  // Types without a template are pieces found inside the nodes of another view, as ComposeLoopItem
  // is in the list of ComposeView. Those with a kTemplate bring their own layout, and a new view
  // of that kind has to name it here.
  Register<bagLoopItem>();
  Register<BagPackView>({BagPackView::kTemplate});
  RegisterWindow<BagPopUpView>(BagPopUpView::kTemplate, {.pays = true});
  Register<BagQuickUseItem>();
  Register<BagQuickUsePanel>();
  Register<BatchUsageView>({BatchUsageView::kTemplate});
  Register<ComposeLoopItem>();
  Register<ComposeView>({ComposeView::kTemplate});
  Register<FoodEffectLoopItem>();
  Register<FoodItem>();
  Register<FoodView>({FoodView::kTemplate});
  Register<HandbookItem>();
  Register<HandbookLevelUpView>({HandbookLevelUpView::kTemplate});
  Register<HandbookPreviewView>({HandbookPreviewView::kTemplate});
  Register<HandbookView>({HandbookView::kTemplate});
  Register<parcelLoopItem>();
  Register<ParcelView>({ParcelView::kTemplate});
  // Unlike the views around it, this window is given the notification that closes it.
  RegisterWindow<QuickUseView>(QuickUseView::kTemplate, {.closedBy = NotificationConstant::HIDE_QUICK_USE_VIEW});
  Register<SelectAwardItem>();
  Register<SelectAwardView>({SelectAwardView::kTemplate});
  Register<SellOrDecomposeView>({SellOrDecomposeView::kTemplate});
  Register<TempBagView>({TempBagView::kTemplate});
  Register<warehouseLoopItem>();
  Register<WarehouseTipButton>({WarehouseTipButton::kTemplate});
  Register<WarehouseView>({WarehouseView::kTemplate});

  // Has no condition of its own here. COMPOSE names it as parent, so a recipe worth showing also
  // lights the bag button, whose dot is BAG.
  AddRedPoint({.id = RedPointType::BAG});
  AddRedPoint({.id = RedPointType::COMPOSE, .parent = RedPointType::BAG, .lit = [] {
                 return ComposeProxy::Instance().IsRed();
               }});
  // Static and without arguments, so it can be passed as it is; the other conditions need a lambda
  // to fetch their proxy first. There is no parent, because the food button below shows this point
  // directly.
  AddRedPoint({.id = RedPointType::FOOD, .feature = OpenSystemType::OPEN_SYSTEM_FOOD, .lit = FoodProxy::isShowRedFood});
  // This point and PET_HANDBOOK are the two that HandbookProxy updates after each list from the
  // server. They differ in the handbook type they ask for, which has to match the id: RIDE here,
  // POE there.
  AddRedPoint({.id = RedPointType::HORSE_HANDBOOK,
               .parent = RedPointType::HORSE_ENTRY,
               .feature = OpenSystemType::OPEN_SYSTEM_HORSE_HANDBOOK,
               .lit = [] { return HandbookProxy::Instance().IsShowRed(HandbookType::RIDE); }});
  AddRedPoint({.id = RedPointType::PET_HANDBOOK,
               .parent = RedPointType::PET_MAIN,
               .feature = OpenSystemType::OPEN_SYSTEM_NEW_PET_HANDBOOK,
               .lit = [] { return HandbookProxy::Instance().IsShowRed(HandbookType::POE); }});

  namespace N = NotificationConstant;
  // The button leads to a tab of the role window, not to a window of the bag. It names the same
  // feature as the FOOD point, so button and dot depend on the same unlocking.
  AddEntry({.strip = EntryStrip::Growth,
            .button = "Group/BtnFood",
            .press = Sends(N::ROLE_ATTRIBUTE_TAB_SHOW, GlobalPanelEnum::RolePanelIndex::MedicView),
            .sound = "ui_paihang",
            .feature = OpenSystemType::OPEN_SYSTEM_FOOD,
            .dot = RedPointType::FOOD});
  AddEntry({.strip = EntryStrip::Screen,
            .button = "CenterBottom/BtnBag",
            .press = Sends(N::BAGPACK_OPEN),
            .sound = "ui_baoguo",
            .dot = RedPointType::BAG});
  // Names neither a feature nor a dot, so no unlocking and no red point is tied to this button.
  AddEntry({.strip = EntryStrip::Screen, .button = "CenterBottom/BtnTempBag", .press = Sends(N::TEMP_OPEN)});
}

}  // namespace G
