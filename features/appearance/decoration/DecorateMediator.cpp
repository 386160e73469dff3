/*
 * Switches the decorations page between its three tabs. Show builds the tab heads, and
 * UpdateOpenToggles hides those whose system isn't open and switches one of the rest on. Its
 * toggle leads to ShowChildView, which tells the former child to hide and has pages_ select the
 * new one. kTabs, kPages and the tab heads share one index, and pages_ alone knows which child is
 * current.
 */
#include "features/appearance/decoration/DecorateMediator.h"

#include "config/helpers/ColorUtil.h"
#include "engine/widgets/ToggleGroup.h"
#include "features/appearance/AppearanceNotes.h"
#include "features/appearance/DecorateKind.h"
#include "features/appearance/OwnNotes.h"
#include "features/appearance/decoration/DecorateKindMediator.h"
#include "features/appearance/decoration/DecorateOverMediator.h"
#include "features/items/PointNotes.h"
#include "hud/redpoints/RedPointItem.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "ui/Widgets.h"

namespace G {

void DecorateTabItemView::Fields(Binder& b) {
  b.Part(ToggleSelf, "");
  b.Part(TxtName, "TxtName");
  b.Part(RedPoint, "ImgRedPoint");
}

void DecorateView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(TabItem, "TabItem");
  b.Part(TabGrid, "TabGrid");
  b.Part(Views, "Views");
  b.Part(Money, "Money");
}

Ref<DecorateTabItemView> DecorateView::Tab(int index) const {
  return TabGrid->Node().Child(index)->Get<DecorateTabItemView>();
}

// Takes the red point, feature and hide note from the kind, so that a tab can't mix those of two
// kinds.
DecorateMediator::Tab DecorateMediator::Of(int nameId, const DecorateKind& kind) {
  return {nameId, kind.redPoint, kind.feature, kind.hide};
}

// Must keep the order of kPages: index 1 is kPhoto in both, so the hide note sent for a tab
// reaches the page that was shown there.
const std::array<DecorateMediator::Tab, DecorateMediator::kTabCount> DecorateMediator::kTabs{{
    {25882002, RedPointType::DECORATE_OVER, OpenSystemType::OPEN_SYSTEM_DECORATE,
     NotificationConstant::HIDE_DECORATE_OVER_VIEW},
    Of(25882004, DecorateKind::kPhoto),
    Of(25882005, DecorateKind::kPop),
}};

const std::array<TabPage, DecorateMediator::kTabCount> DecorateMediator::kPages{{
    {0, DecorateOverView::kTemplate, NotificationConstant::SHOW_DECORATE_OVER_VIEW},
    {1, DecoratePhotoView::kTemplate, DecorateKind::kPhoto.show},
    {2, DecoratePopView::kTemplate, DecorateKind::kPop.show},
}};

DecorateMediator::DecorateMediator() : WindowMediator("DecorateMediator") {
  namespace N = NotificationConstant;
  On(N::SHOW_DECORATE_VIEW, &DecorateMediator::Show);
  On(N::SET_DECORATE_TAB_PAGE, &DecorateMediator::SetNextTab);
  On({N::UPDATE_DECORATE_OVER_VIEW, N::UPDATE_DECORATE_PHOTO_VIEW, N::UPDATE_DECORATE_POP_VIEW,
      N::UPDATE_DECORATE_EXCHANGE_VIEW, N::UPDATE_DECORATE_RESOLVE_VIEW, N::RESOURCEPOINT_ALL_UPDATA},
     &DecorateMediator::UpdateMoney, When::Live);
}

void DecorateMediator::Show(const Ref<SceneNode>& body) {
  // Comes before pages_ may be replaced below, since the new host wouldn't know which child still
  // has to be told to hide.
  HideChildView();
  if (view.Adopt(body)) pages_ = TabHost(view, view->Views, kPages);
  if (!view) return;
  FillRows(RefTo(&view->TabGrid->Node()), RefTo(&view->TabItem->Node()), kTabCount, [this](SceneNode&, int i) {
    const auto tab = view->Tab(i);
    Localize(tab->TxtName, kTabs.at(i).nameId);
    tab->RedPoint->SetPointId(kTabs.at(i).redPoint);
    BindChoice(tab->ToggleSelf, view->TabGrid, [this, i] { ShowChildView(i); });
  });
  UpdateOpenToggles();
}

// Needs the tab heads filled by Show. With no system open, no tab is chosen.
void DecorateMediator::UpdateOpenToggles() {
  std::vector<int> open;
  for (int i = 0; i < kTabCount; ++i) {
    const bool isOpen = SystemOpenProxy::isSystemOpen(kTabs.at(i).feature);
    ShowPart(view->Tab(i), isOpen);
    if (isOpen) open.push_back(i);
  }
  if (open.empty()) return;
  // A wished tab is used up once it is open; until then it stays. With 2 wished and tabs 0 and 1
  // open, tab 0 is chosen and 2 waits for the next Show. Once tab 2 is open, it is chosen and the
  // wish becomes kNone.
  const int index = std::ranges::count(open, nextToggleIndex) ? std::exchange(nextToggleIndex, kNone) : open.front();
  view->Tab(index)->ToggleSelf->SetOn(true);
}

void DecorateMediator::UpdateToggleTxtName() {
  for (int i = 0; i < kTabCount; ++i) {
    view->Tab(i)->TxtName->SetColor(ColorUtil::IntToColor(view->Tab(i)->ToggleSelf->IsOn() ? 0xC68E4A : 0x4A5163));
  }
}

void DecorateMediator::ShowChildView(int index) {
  // Stands before the early return, so that the colours are right even when the current tab is
  // chosen again.
  UpdateToggleTxtName();
  if (index == pages_.Current()) return;
  HideChildView();
  pages_.Select(index);
  UpdateMoney();
}

void DecorateMediator::HideChildView() {
  if (pages_.Current() == kNone) return;
  // Sent before Deselect, as the current index is what picks the note.
  SendNotification(kTabs.at(pages_.Current()).hide);
  pages_.Deselect();
}

void DecorateMediator::UpdateMoney() {
  // Without a current child there is nothing to refresh, and view isn't touched.
  if (pages_.Current() != kNone) view->Money->Show();
}

}  // namespace G
