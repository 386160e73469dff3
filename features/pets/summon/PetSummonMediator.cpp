/*
 * Drives the summon page, which has one panel for each of the two kinds of summon. Show adopts the
 * page, then wires and paints the panel of each kind; later notifications about items, currencies
 * and summon data repaint through updateDrawBtnState. The kinds live in PetSummonProxy, and the
 * numeric value of PetSummonType serves as the panel's index. A draw button has two roles: it
 * draws while it is interactable and offers the missing draw items while it is not.
 */
#include "features/pets/summon/PetSummonMediator.h"

#include "config/StaticGroup.h"
#include "config/define/SystemParamType.h"
#include "config/records/NewItemPo.h"
#include "config/records/RmbShopPo.h"
#include "config/records/SystemParamPo.h"
#include "features/items/ItemNotes.h"
#include "features/items/ResourcePointProxy.h"
#include "features/items/widgets/ItemLook.h"
#include "features/pets/OwnNotes.h"
#include "features/pets/PetSummonProxy.h"
#include "ui/Widgets.h"
#include "ui/helpers/NADUtils.h"
#include "world/effects/EffectController.h"

namespace G {

// The shop offer that sells the draw item, found through a system parameter. Its resourceType is
// the currency and its price is for one item.
static Row<RmbShopPo> PetDrawItemOffer() { return Find<RmbShopPo>(ParamInt(SystemParamType::Rmbshop_Chongwuzms)); }

void PetSummonView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  for (int i = 0; i < std::ssize(panels); ++i) {
    PetSummonPanel& panel = panels.at(i);
    const std::string root = Format("SummonPanel{0}/", i);
    for (DrawButton& parts : panel.buttons) {
      // The single draw sits inside summon1NotFree and so disappears with it when a free draw is
      // due. For panel 1 the button for ten is SummonPanel1/btnSummon10, with its icon at
      // CostIcon10 below that.
      const std::string path = root + (parts.draws == 1 ? "summon1NotFree/btnSummon1" : "btnSummon10");
      b.Part(parts.button, path);
      b.Part(parts.imgItem, path + "/imgItem");
      b.Part(parts.txtItem, path + "/txtNum");
      b.Part(parts.costIcon, Format("{0}/CostIcon{1}", path, parts.draws));
      b.Part(parts.costNum, Format("{0}/CostNum{1}", path, parts.draws));
    }
    b.Part(panel.noFreeDraw1, root + "summon1NotFree");
    b.Part(panel.txtNoFreeChance, root + "summon1NotFree/txtFreeCount0");
    b.Part(panel.txtFreeTime, root + "summon1NotFree/txtFree1");
    b.Part(panel.freeDraw1, root + "summon1Free");
    b.Part(panel.btnFree, root + "summon1Free/btnFree");
    b.Part(panel.txtRestFreeChance, root + "summon1Free/txtFreeCount1");
    b.Part(panel.txtFirstTenGet, root + "txtFirst");
    b.Part(panel.txtHighDraw, root + "line/Text");
    b.Part(panel.txtLeftNum, root + "LeftNumText");
    // The tip buttons and effect roots lie outside the SummonPanel nodes, hence no root in their
    // paths.
    b.Part(panel.btnTip, i == 0 ? "btnInfo" : "btnInfoAdvanced");
    b.Part(panel.effectRoot, Format("effectRoot{0}", i));
  }
  b.Part(btnExchange, "btnExchange");
  b.Part(btnDecompose, "btnDecompose");
}

PetSummonMediator::PetSummonMediator() : WindowMediator("PET_SUMMON_MEDIATOR") {
  namespace N = NotificationConstant;
  using Me = PetSummonMediator;
  On(N::SHOW_PET_SUMMON_VIEW, &Me::Show);
  On(N::REFRESH_PET_SUMMON_BTN, &Me::updateDrawBtnState, When::Live);
  // Item changes are filtered for the Advanced draw item. The Normal panel follows the silver
  // coins instead, and the gold coins repaint the Advanced one.
  On(N::GET_ITEM_NAD, &Me::OnItemsChanged, When::Live);
  On(N::DELETE_PARCEL_ITEM_SUC, &Me::OnItemChanged, When::Live);
  On(N::CURRENCY_SILVERCOIN_UPDATE, &Me::RefreshNormal, When::Live);
  On(N::CURRENCY_GOLDCOIN_UPDATE, &Me::RefreshAdvanced, When::Live);
  On(N::UPDATE_PET_SUMMON_VIEW_HIGH, &Me::RefreshBoth, When::Live);
}

void PetSummonMediator::Show(const Ref<SceneNode>& page) {
  view.Adopt(page);
  // Without an adopted view there are no panels to fill.
  if (!view) return;
  for (const auto& [type, kind] : PetSummonProxy::Instance().Summons()) {
    Prepare(kind);
    updateDrawBtnState(type);
  }
  Click(view->btnExchange, [] { SendNotification(NotificationConstant::SHOW_PET_SUMMON_EXCHANGE_VIEW); });
  Click(view->btnDecompose, [] { SendNotification(NotificationConstant::SHOW_PET_DECOMPOSE_VIEW); });
}

void PetSummonMediator::Prepare(const Ptr<PetSummon>& kind) {
  const auto& panel = view->PanelOf(kind->type);
  for (const auto& parts : panel.buttons) {
    ItemIcon(parts.imgItem, kind->drawItemId, true);
    ItemIcon(parts.costIcon, PetDrawItemOffer()->resourceType, true);
    // A tap counts even when the button is not interactable, and then leads to buying. The flag is
    // read at the tap, so it is the one ShowCost set last.
    Click(parts.button,
          [kind, parts] { parts.button->interactable ? kind->Draw(parts.draws) : kind->BuyMissing(parts.draws); });
  }
  Click(panel.btnFree, [kind] { kind->Draw(1); });
  Click(panel.btnTip, [kind] { SendNotification(NotificationConstant::SHOW_PET_SUMMON_INFO_VIEW, kind->type); });
  // An id of 0 means that this kind has no item for the first ten draws, so there is no name to
  // look up.
  if (kind->firstTenDrawId != 0) {
    panel.txtFirstTenGet->SetText(Localized(24000308, Find<NewItemPo>(kind->firstTenDrawId)->name()));
  }
  EffectController::Instance()->playEffect(EffectController::EffectPathFolderUI,
                                           kind->type == PetSummonType::Normal ? "Q_ZMpet_01" : "Q_ZMpet_02",
                                           panel.effectRoot, {.pos = {-25, 5, 0}, .scale = {5, 5, 5}});
}

// Repaints one panel from the model. It can be repeated at will, as it sets widgets only and
// leaves the handlers from Prepare alone.
void PetSummonMediator::updateDrawBtnState(PetSummonType type) {
  constexpr int kFirstDraws = 10;
  auto& model = PetSummonProxy::Instance();
  const PetSummon& kind = *model.Summons().At(type);
  const auto& panel = view->PanelOf(type);
  for (const auto& parts : panel.buttons) ShowCost(parts, kind);
  // The note stays while HighSummonNumber is below 10: at 9 it still shows, at 10 it is gone.
  if (type == PetSummonType::Advanced) ShowPart(panel.txtFirstTenGet, model.HighSummonNumber < kFirstDraws);
  // This one refreshes the counts of both panels, whichever type was asked for.
  ShowDrawsLeft();
  ShowFreeDraw(kind);
  ShowPart(panel.txtHighDraw, kind.highDrawCount > 0);
  // The line promises a pet of grade A or above after restHighDrawCount draws. It is hidden for a
  // kind whose highDrawCount is 0.
  panel.txtHighDraw->SetText(
      Format(KLocalization::GetLocalString("进行<color=#ffff00>{0}次</color>必得<color=#9000ff>A</color>级及以上宠物"),
             kind.restHighDrawCount));
}

void PetSummonMediator::ShowCost(const PetSummonView::DrawButton& parts, const PetSummon& kind) {
  const auto colour = [](bool enough) { return NADUtils::StringToColor(enough ? "#FFFFFFFF" : "#FF0000FF"); };
  const bool enough = kind.Held() >= kind.Price(parts.draws);
  // Prepare's click handler reads this flag to choose between drawing and buying.
  parts.button->interactable = enough;
  parts.txtItem->SetColor(colour(enough));
  parts.txtItem->SetText(kind.PriceText(parts.draws));
  // Only the Advanced kind has a price in currency to fill in.
  if (kind.type == PetSummonType::Normal) return;
  const auto offer = PetDrawItemOffer();
  // The cost covers all the draw items, whatever is already held. If ten draws take 10 items at 28
  // each, it shows 280, in red with 279 in hand.
  const int cost = kind.Price(parts.draws) * offer->price;
  parts.costNum->SetText(std::to_string(cost));
  parts.costNum->SetColor(colour(ResourcePointProxy::Instance()->getPoint(offer->resourceType) >= cost));
}

// Exactly one of the free and not free parts is visible. With 2 of 3 free draws left but none due
// yet, the not free part shows the time to wait; with 0 left it shows that no chance remains.
void PetSummonMediator::ShowFreeDraw(const PetSummon& kind) {
  const auto& panel = view->PanelOf(kind.type);
  panel.freeDraw1->SetActive(kind.IsFreeNow());
  panel.txtRestFreeChance->SetText(Format("{0}/{1}", kind.restFreeCountDay(), kind.maxFreeCountDay));
  panel.noFreeDraw1->SetActive(!kind.IsFreeNow());
  const bool comesToday = kind.restFreeCountDay() >= 1;
  ShowPart(panel.txtFreeTime, comesToday);
  panel.txtFreeTime->SetText(kind.restTimeFreeStr());
  panel.txtNoFreeChance->SetActive(!comesToday);
}

void PetSummonMediator::ShowDrawsLeft() {
  const auto show = [this](PetSummonType type, int drawn) {
    constexpr int kEachDay = 1000;
    // Counts down from the daily limit: after 37 draws it reads 963/1000.
    view->PanelOf(type).txtLeftNum->SetText(Format("剩余次数\n{0}/{1}", kEachDay - drawn, kEachDay));
  };
  show(PetSummonType::Normal, PetSummonProxy::Instance().commonEverydayCount);
  show(PetSummonType::Advanced, PetSummonProxy::Instance().seniorEverydayCount);
}

void PetSummonMediator::OnItemsChanged(const ItemList& items) {
  for (const auto& item : items) OnItemChanged(item);
}

// The Advanced draw item is the only one that matters here, since its number held decides the
// button and its colour.
void PetSummonMediator::OnItemChanged(const Ptr<ItemVO>& item) {
  if (item->itemId == PetSummonProxy::Instance().Summons().At(PetSummonType::Advanced)->drawItemId) RefreshAdvanced();
}

}  // namespace G
