/*
 * Decides what the page of titles lists and keeps the worn title and the power up to date. Select
 * stores the choice in category_, and ListTitles reads it, so Refresh can list the same category
 * again without scrolling back to the top. Bind has to run on a newly adopted page before Select,
 * because it prepares the lists that Select fills.
 */
#include "features/role/panel/TitleViewMediator.h"

#include "config/records/TitelPo.h"
#include "features/items/PointNotes.h"
#include "features/role/OwnNotes.h"
#include "features/role/RoleNotes.h"
#include "features/role/TitleViewProxy.h"
#include "features/role/widgets/ShowHero.h"
#include "framework/Facade.h"
#include "ui/Widgets.h"
#include "ui/lists/DynamicInfinityListRenderer.h"

namespace G {

// Also the order of the tabs. The first is the one opened for a role without titles.
constexpr int kTitleCategories[] = {1, 2, 5, 6, 7, 8, 9};

TitleViewMediator::TitleViewMediator() : WindowMediator("TITLEVIEW_MEDIATOR") {
  On(NotificationConstant::ROLE_TITLE_SHOW, &TitleViewMediator::Show);
  // Refresh and ShowOwnedButton use the view without a test and depend on When::Live; Show tests
  // for itself.
  On(NotificationConstant::ROLE_TITLE_UPDATE, &TitleViewMediator::Refresh, When::Live);
  // Once a lost line is back, the titles are told silently, and then the whole purse.
  On(NotificationConstant::RESOURCEPOINT_ALL_UPDATA, &TitleViewMediator::Refresh, When::Live);
  On(NotificationConstant::SET_TITLE_VIEW_BUTTON_CURRENT, &TitleViewMediator::ShowOwnedButton, When::Live);
}

void TitleViewMediator::Show(const Ref<SceneNode>& page) {
  if (view.Adopt(page)) Bind();
  if (!view) return;
  Select(Facade::Proxy<TitleViewProxy>()->titles.empty() ? kTitleCategories[0] : kOwned);
  ShowOwnedButton(true);
  ShowHero(*view->roleShowModel, "TitleViewMediator");
  ShowWorn();
  TitleViewProxy::RequestCheckInTitles();
}

void TitleViewMediator::Bind() {
  view->tabList->InitRendererList([this](DynamicInfinityItem& tab) { Select(tab.GetData<Ptr<TitleTabVO>>()->ID); });
  view->titleList->InitRendererList();
  Click(view->btnCurrent, [this] { Select(kOwned); });
}

void TitleViewMediator::Select(int category) {
  category_ = category;
  std::vector<Ptr<TitleTabVO>> tabs;
  // kOwned is 0 and equals no category, so choosing the owned titles leaves all tabs unchosen and
  // lights btnCurrent instead.
  for (const int id : kTitleCategories) tabs.push_back(New<TitleTabVO>(id, id == category));
  view->tabList->SetDataProvider(std::move(tabs));
  // There is a first row to scroll to only if the list is not empty.
  if (ListTitles()) view->titleList->LocateRenderItemAtIndex(0, 0.3f);
  ShowOwnedButton(category == kOwned);
}

bool TitleViewMediator::ListTitles() {
  const auto titles = Facade::Proxy<TitleViewProxy>();
  const auto rows = category_ == kOwned ? titles->GetHasTitles() : titles->GetTitlesByTabID(category_);
  view->titleList->SetDataProvider(rows);
  ShowPart(view->empty, rows.empty());
  return !rows.empty();
}

void TitleViewMediator::ShowWorn() {
  const auto titles = Facade::Proxy<TitleViewProxy>();
  view->txtPower->SetText(std::to_string(titles->CalcPowers()));
  view->ShowWorn(titles->getTitleVoByID(titles->nowTitleID));
}

void TitleViewMediator::Refresh() {
  ListTitles();
  ShowWorn();
}

// A number and not a bool, because it also handles a notification; true from the calls above
// arrives as 1.
void TitleViewMediator::ShowOwnedButton(int chosen) { view->btnCurrent->Show(24840004, chosen == 1); }

}  // namespace G
