/*
 * Opens the hearsay panel and keeps it in step with RumorProxy. Opening draws what the proxy
 * already holds and then asks for the list; the update notes lead back to Refresh, which redraws
 * slots and ventures alike. Refresh and ShowLeft use the view unchecked, which is why their notes
 * are registered with When::Live.
 */
#include "features/quests/hearsay/RumorMediator.h"

#include "features/quests/OwnNotes.h"
#include "features/quests/QuestNotes.h"
#include "features/quests/RumorProxy.h"
#include "features/quests/hearsay/RumorItems.h"
#include "ui/Widgets.h"

namespace G {

void RumorPanel::Fields(Binder& b) {
  constexpr int kSlots = 3, kVentures = 3;
  BaseUIView::Fields(b);
  b.Part(btnClose, "BtnClose");
  b.Part(btnFresh, "BtnFresh");
  b.Part(txtLeft, "Left");
  b.Part(noVentures, "NoVentures");
  b.Parts(slots, "Slot{0}", 1, kSlots);
  b.Parts(news, "Slot{0}/News", 1, kSlots);
  b.Parts(ventures, "Venture{0}", 1, kVentures);
}

void RumorPanel::Created() {
  BaseUIView::Created();
  int index = 0;
  // Slots are numbered from 1 in the order they were bound, and this number is what both the slot
  // and Refresh look their entry up by.
  for (const auto& slot : slots) slot->Index = ++index;
}

RumorMediator::RumorMediator() : WindowMediator("RumorMediator") {
  namespace N = NotificationConstant;
  On(N::OPEN_RUMORV2PANEL, &RumorMediator::Open);
  On(N::OPEN_RUMORTALKPANEL, &RumorMediator::Open);
  On(N::UPDATE_RUMORV2INFO, &RumorMediator::Refresh, When::Live);
  On(N::UPDATE_RUMORVENTUREINFO, &RumorMediator::Refresh, When::Live);
  On(N::UPDATE_RUMORLEFTCOUNT, &RumorMediator::ShowLeft, When::Live);
  On({N::CLOSE_RUMORPANEL, N::CLOSE_RUMORTALKPANEL}, &RumorMediator::Close, When::Live);
}

void RumorMediator::Open() {
  view.Open({.path = RumorPanel::kTemplate, .history = true, .animation = true}, [this](RumorPanel& v, bool fresh) {
    // The buttons live as long as the view, so they are hooked up only when it is fresh.
    if (fresh) {
      Click(v.btnClose, [this] { Close(); });
      Click(v.btnFresh, [] { RumorProxy::RequestHearsayFresh(); });
    }
    Refresh();
    RumorProxy::RequestHearsayList();
  });
}

void RumorMediator::Refresh() {
  const auto rumors = RumorProxy::Instance();
  for (std::size_t i = 0; i < view->slots.size(); ++i) {
    const auto entry = rumors->GetV2SvoByIndex(view->slots.at(i)->Index);
    // The news shows only for an active entry; RumorWItem draws the unqueried and the empty slot
    // itself.
    const bool known = entry && entry->State == RumorV2Svo::kActive;
    ShowPart(view->news.at(i), known);
    if (known) Show(*view->news.at(i), entry);
  }
  const auto ventures = rumors->GetSortedRumSvos(true);
  // The panel has a fixed number of cells: of five ventures, three cells show the first three.
  FillCells(view->ventures, static_cast<int>(std::min(ventures.size(), view->ventures.size())),
            [&](RumorItem& item, int i) { item.SetData(ventures.at(i)); });
  view->noVentures->SetActive(ventures.empty());
}

void RumorMediator::ShowLeft(int count) { view->txtLeft->SetText(std::to_string(count)); }

void RumorMediator::Show(RumorItem& item, const Ptr<IRumor>& rumor) {
  item.SetData(rumor);
  // The press has to lead to the entry now shown, so it is set again with each redraw.
  Click(RefTo(&item.Node()), [this, rumor] { view->StartLasting(RumorItem::_GotoNpcHandler(rumor)); });
}

}  // namespace G
