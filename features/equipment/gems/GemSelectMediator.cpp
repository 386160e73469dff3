/*
 * Lists the gems that fit the slot in focus and inlays the chosen one. `CurGemFill` and its
 * focused slot must be set before SHOW_GEM_SELECT is sent, because Initialise reads both without a
 * check.
 */
#include "features/equipment/gems/GemSelectMediator.h"

#include "features/equipment/GemFillVO.h"
#include "features/equipment/GemProxy.h"
#include "features/equipment/OwnNotes.h"
#include "features/equipment/gems/GemItems.h"
#include "ui/Widgets.h"
#include "ui/lists/DynamicInfinityListRenderer.h"

namespace G {

void GemSelectView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Rows<GemSelectItem>(loopList, "Bg/Content/listContainer/List");
  b.Part(btnClose, "btn_close");
  b.Part(btnFill, "BtnFill");
  b.Part(btnExchange, "BtnExchange");
}

GemSelectMediator::GemSelectMediator() : WindowMediator("GemSelectMediator") {
  On(NotificationConstant::SHOW_GEM_SELECT, &GemSelectMediator::Show);
  On(NotificationConstant::CLOSE_GEM_SELECT, &GemSelectMediator::Close);
}

void GemSelectMediator::Show() {
  // A second request while the window is open does nothing.
  if (!view) view.Open({.path = GemSelectView::kTemplate}, [this](GemSelectView&, bool) { Initialise(); });
}

void GemSelectMediator::Initialise() {
  Click(view->btnClose, [this] { Close(); });
  Click(view->btnFill, [this] { Inlay(); });
  Click(view->btnExchange, [this] { Inlay(); });
  const auto slot = GemProxy::Instance()->CurGemFill->GetFocuseSlot();
  // Both buttons run Inlay; just one is shown, by whether the slot is empty or already holds a
  // gem.
  ShowPart(view->btnFill, slot->IsEmpty());
  ShowPart(view->btnExchange, !slot->IsEmpty());
  GemSelectItem::Offer(view->loopList, slot->type);
}

// The slot is looked up again at the click. The window closes even if no position is set any more.
void GemSelectMediator::Inlay() {
  const auto model = GemProxy::Instance();
  if (model->CurGemFill) model->InlayChosenGem(*model->CurGemFill->GetFocuseSlot());
  Close();
}

}  // namespace G
