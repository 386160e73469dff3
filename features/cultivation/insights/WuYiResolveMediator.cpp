/*
 * Runs the window in which many insights are resolved at once. The marked ids live in WuYiProxy:
 * the quality toggles make the model mark anew through ShowList, UpdateSelect adds up the powder
 * for whatever is marked, and the button sends those ids. A change in the bag goes through
 * FollowBag instead, which renews the rows without marking.
 */
#include "features/cultivation/insights/WuYiResolveMediator.h"

#include "config/Entries.h"
#include "features/cultivation/OwnNotes.h"
#include "features/cultivation/insights/WuYiCells.h"
#include "features/items/ResourcePointType.h"
#include "features/items/widgets/ItemLook.h"
#include "net/messages/Cultivation.h"
#include "ui/Widgets.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "ui/widgets/Claim.h"
#include "ui/widgets/OpenSources.h"
#include "util/IdNumberVo.h"

namespace G {

void WuYiResolveView::Fields(Binder& b) {
  // The place of a colour is the place of its toggle in filters, and the word is part of the node
  // name. Each filter needs an entry here, since at() throws beyond the end.
  static constexpr std::array kColours{"White", "Green", "Blue", "Purple", "Orange"};
  BaseUIView::Fields(b);
  b.Part(itemItemCell, "Info/Icon/ItemCell");
  b.Part(txtItemNum, "Info/NumText");
  for (std::size_t i = 0; i < filters.size(); ++i) b.Part(filters.at(i), Format("Toggle/{0}Toggle", kColours.at(i)));
  b.Rows<WuYiResolveItem>(wuYiDynList, "List/ListContainer/List");
  b.Part(btnResolve, "ResolveButton");
  b.Part(btnClose, "Title/CloseButton");
}

WuYiResolveMediator::WuYiResolveMediator() : WindowMediator("WUYI_RESOLVE_MEDIATOR") {
  On(NotificationConstant::SHOW_WUYI_RESOLVE, &WuYiResolveMediator::ShowView);
  On(NotificationConstant::HIDE_WUYI_RESOLVE, &WuYiResolveMediator::HideView);
  // These two write to the open view, so they are registered with When::Live, unlike the one that
  // opens it.
  On(NotificationConstant::UPDATE_WUYI_VIEW, &WuYiResolveMediator::FollowBag, When::Live);
  On(NotificationConstant::SELECT_WUYI_RESOLVE, &WuYiResolveMediator::UpdateSelect, When::Live);
}

void WuYiResolveMediator::ShowView() {
  view.Open({.path = WuYiResolveView::kTemplate, .layer = CanvasLayerOption::Window, .animation = true},
            [this](WuYiResolveView&, bool fresh) {
              if (fresh) Bind();
              ShowList();
            });
}

void WuYiResolveMediator::Bind() {
  // The marked ids are read at the click and not when the button is bound, so the request carries
  // the latest marks.
  Click(view->btnResolve,
        [] { WuYiProxy::C2SSplitWushu(WuYiProxy::Undoing::Resolve, WuYiProxy::Instance().selectResolves()); });
  Click(view->btnClose, [this] { HideView(); });
  ItemIcon(view->itemItemCell, ResourcePointType::TRANQUIL_POWDER);
  Click(view->itemItemCell, [] { OpenSources(ResourcePointType::TRANQUIL_POWDER); });
  // Added once for each fresh view; adding it at every opening would run ShowList several times
  // for one toggle.
  for (const auto& filter : view->filters) filter->changed.Add({view, [this](bool) { ShowList(); }});
  view->wuYiDynList->InitRendererList();
}

void WuYiResolveMediator::ShowList() {
  auto& model = WuYiProxy::Instance();
  std::array<bool, WuYiProxy::kFilters> qualities;
  std::ranges::transform(view->filters, qualities.begin(), [](const Ref<Toggle>& filter) { return filter->IsOn(); });
  // The model has to mark first, because the total in UpdateSelect is read from those marks.
  model.SetSelectResolve(qualities);
  view->wuYiDynList->SetDataProvider(model.GetResolveList());
  UpdateSelect();
}

// The player's choice stays: what he has spared mustn't be marked again under his finger.
void WuYiResolveMediator::FollowBag() {
  view->wuYiDynList->SetDataProvider(WuYiProxy::Instance().ResolveCandidates());
  UpdateSelect();
}

// Three marked insights worth 10, 10 and 50 show 70. With nothing marked the total is 0 and the
// button is disabled. Every marked id must still be found in the model, as its item id is needed
// for the lookup.
void WuYiResolveMediator::UpdateSelect() {
  const auto& model = WuYiProxy::Instance();
  int powder = 0;
  for (const std::int64_t id : model.selectResolves()) {
    powder += ReadEntry<IdNumberVo>(model.GetWushuMeditationByItemId(model.GetWuYiById(id)->itemId)->decomposition).num;
  }
  view->txtItemNum->SetText(std::to_string(powder));
  EnableButton(view->btnResolve, !model.selectResolves().empty());
}

}  // namespace G
