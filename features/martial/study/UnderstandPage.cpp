/*
 * Runs a window for raising the star of an art picked from a strip. The page shows either the
 * understanding section or a pointer to where arts are placed. The mediator binds a page once,
 * then answers each notification by refreshing only what it affects. Derived classes supply the
 * strip, the section and, through way_, the notifications and the red point.
 */
#include "features/martial/study/UnderstandPage.h"

#include "features/items/ItemNotes.h"
#include "features/martial/MartialNotes.h"
#include "features/martial/OwnNotes.h"
#include "hud/unlock/ElfProxy.h"
#include "ui/Widgets.h"

namespace G {

void UnderstandPage::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnClose, "CloseButton");
  b.Part(goGoto, "Goto");
  b.Part(btnGoto, "Goto/btnGoto");
  b.Part(txtGoto, "Goto/txtGoto");
  b.Part(effectRoot, "effectRoot");
}

// Understanding switches this node on, so the page has to start with it off, or an earlier effect
// would be in view again.
void UnderstandPage::Enabled() { effectRoot->SetActive(false); }

void UnderstandPage::ShowArt() {
  const PlacedArt placed = Chosen();
  const bool starred = placed.art && placed.art->UnderstandLv > 0;
  Section().Node().SetActive(starred);
  // Passing an empty placement clears the section's cost row, so that later refreshes of its cells
  // return early.
  Section().Show(starred ? placed : PlacedArt{});
  goGoto->SetActive(!starred);
  if (!starred) Localize(txtGoto, placed.art ? 19910131 : 19910118);
}

UnderstandPageMediator::UnderstandPageMediator(std::string_view name, const Way& way)
    : WindowMediator(name), way_(way) {
  namespace N = NotificationConstant;
  On(way.show, &UnderstandPageMediator::ShowView);
  On(way.close, &UnderstandPageMediator::Close);
  // Handlers registered without When::Live test the view themselves, because the red point has to
  // follow even while no page is open.
  On(N::REFRESH_WUXUE_SLOT_INFO, &UnderstandPageMediator::SlotsChanged);
  On(N::REFRESH_WUXUE_UNDERSTAND_SPECIAL_CONSUMPTION, &UnderstandPageMediator::RefreshCells, When::Live);
  On(N::RESOURCEPOINT_UPDATA, &UnderstandPageMediator::PointsChanged);
  On(N::GET_ITEM_NAD, &UnderstandPageMediator::MaterialChanged);
  On(N::UPDATE_WUXUE_BAG, &UnderstandPageMediator::MaterialChanged);
}

void UnderstandPageMediator::ShowView(const Ref<SceneNode>& page) {
  // A page that is already bound only needs a refresh; binding it again would repeat the click
  // handlers.
  if (!view.Adopt(page)) {
    if (view) RefreshView();
    return;
  }
  view->Section().Bind(view->effectRoot);
  Click(view->btnClose, [this] { Close(); });
  Click(view->btnGoto, [this] {
    Close();  // it would lie over the page
    ElfProxy::OpenUIByID(way_.assembly);
  });
  // The strip picks its first art here, so the refresh below has a choice to show.
  view->BindStrip([this] { RefreshView(); });
  RefreshView();
}

void UnderstandPageMediator::RefreshView() {
  view->ShowArt();
  view->RefreshMeans();
}

void UnderstandPageMediator::RefreshArts() {
  view->RefreshStrip();
  RefreshView();
}

void UnderstandPageMediator::SlotsChanged() {
  way_.refreshRedPoint();
  if (view) RefreshArts();
}

void UnderstandPageMediator::PointsChanged() {
  way_.refreshRedPoint();
  if (!view) return;
  // Points don't affect which books can be used, so the player's choice is kept and only redrawn.
  RefreshCells();
  view->RefreshMeans();
}

void UnderstandPageMediator::MaterialChanged() {
  way_.refreshRedPoint();
  if (!view) return;
  // Chosen books may be gone from the bag, so the choice is made anew here, not just redrawn.
  view->Section().RefreshConsumption();
  view->RefreshMeans();
}

}  // namespace G
