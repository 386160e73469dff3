/*
 * Fills the page of worn insights, their bag and three resource counters. Showing the page adopts
 * its scene node, wires the buttons and the list if the adoption returns true, and then draws the
 * data held by WuYiProxy and ItemProxy. Later notifications redraw either the whole page or just
 * the counters; the text of bonuses is put together when its button is clicked.
 */
#include "features/cultivation/insights/WuYiViewMediator.h"

#include "features/cultivation/OwnNotes.h"
#include "features/cultivation/WuYiProxy.h"
#include "features/cultivation/insights/WuYiCells.h"
#include "features/items/ItemNotes.h"
#include "features/items/ItemProxy.h"
#include "features/items/ResourcePointType.h"
#include "features/items/widgets/ItemLook.h"
#include "net/messages/Cultivation.h"
#include "ui/Widgets.h"
#include "ui/effects/UiEffect.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "ui/widgets/OpenSources.h"
#include "util/Lists.h"

namespace G {

void WuYiView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Parts(resourceIcons, "Item/Info{0}/Icon/ItemCell", 1, 3);
  b.Parts(resourceCounts, "Item/Info{0}/NumText", 1, 3);
  // The core position has its own node, so this vector ends one short of kCorePos, and position
  // pos sits at index pos - 1.
  b.Parts(normalPositions, "Group/NormalPos{0}", 1, WuYiProxy::kCorePos - 1);
  b.Part(corePosition, "Group/CorePos");
  b.Rows<WuYiItem>(list, "List/ListContainer/List");
  b.Part(none, "List/Empty");
  b.Part(txtNum, "NumText");
  b.Part(btnAttr, "AttrButton");
  b.Part(btnResolve, "ResolveButton");
  b.Part(effectRoot, "EffectRoot");
  b.Part(attrTips, "AttrTips");
  b.Part(attrMask, "AttrTips/MaskBg");
  b.Part(btnCloseAttr, "AttrTips/CloseButton");
  b.Part(txtAttr, "AttrTips/AttrText");
}

// Entry i belongs to icon and counter i, so a fourth id would also need a wider range in Fields.
const std::array<int, 3> WuYiViewMediator::kResources{ResourcePointType::TRANQUIL_POWDER, 109007, 109008};

WuYiViewMediator::WuYiViewMediator() : WindowMediator("WUYI_VIEW_MEDIATOR") {
  On(NotificationConstant::SHOW_WUYI_VIEW, &WuYiViewMediator::Show);
  On(NotificationConstant::HIDE_WUYI_VIEW, &WuYiViewMediator::Close);
  // Refresh and ShowResources use the view unchecked and are therefore registered with When::Live;
  // Show may come before there is a view.
  On(NotificationConstant::UPDATE_WUYI_VIEW, &WuYiViewMediator::Refresh, When::Live);
  On({NotificationConstant::UPDATE_PARCEL_ITEM, NotificationConstant::RESOURCEPOINT_UPDATA},
     &WuYiViewMediator::ShowResources, When::Live);
}

void WuYiViewMediator::Show(const Ref<SceneNode>& page) {
  if (view.Adopt(page)) Bind();
  if (!view) return;
  UiEffect(view->effectRoot, "wushu_effectUI_02");
  // Comes after Bind, which has prepared the list that is given its data here.
  Refresh();
}

void WuYiViewMediator::Bind() {
  const auto hideBonuses = [this] { view->attrTips->SetActive(false); };
  hideBonuses();
  Click(view->btnCloseAttr, hideBonuses);
  Click(view->attrMask, hideBonuses);
  Click(view->btnAttr, [this] { ShowBonuses(); });
  Click(view->btnResolve, [] { SendNotification(NotificationConstant::SHOW_WUYI_RESOLVE); });
  for (std::size_t i = 0; i < kResources.size(); ++i) {
    ItemIcon(view->resourceIcons.at(i), kResources.at(i));
    Click(view->resourceIcons.at(i), [i] { OpenSources(kResources.at(i)); });
  }
  view->list->InitRendererList();
}

void WuYiViewMediator::Refresh() {
  const auto& bag = WuYiProxy::Instance().wuYiBagList();
  view->list->SetDataProvider(bag);
  ShowPart(view->none, bag.empty());
  view->txtNum->SetText(std::to_string(bag.size()) + "/200");
  // Positions count from 1; the last, kCorePos, lies past the end of the vector and falls back to
  // corePosition.
  for (int pos = 1; pos <= WuYiProxy::kCorePos; ++pos)
    At1(view->normalPositions, pos, view->corePosition)->SetPosId(pos);
  ShowResources();
}

void WuYiViewMediator::ShowResources() {
  for (std::size_t i = 0; i < kResources.size(); ++i) {
    view->resourceCounts.at(i)->SetText(std::to_string(ItemProxy::Instance()->GetParcelItemNumByID(kResources.at(i))));
  }
}

void WuYiViewMediator::ShowBonuses() {
  std::string bonuses;
  for (int pos = 1; pos <= WuYiProxy::kCorePos; ++pos) {
    // An empty position adds nothing, so with nothing worn the panel opens with an empty text.
    const auto worn = WuYiProxy::Instance().GetWuYiByPos(pos);
    if (worn) bonuses += WuYiLook::Attributes(worn->itemId, worn->level, " +");
  }
  view->txtAttr->SetText(bonuses);
  view->attrTips->SetActive(true);
}

}  // namespace G
