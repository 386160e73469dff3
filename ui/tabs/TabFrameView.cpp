/*
 * Fills the shared frame of a window with tabs and keeps their state up to date by way of
 * TabStrip. Fields finds the parts first; BuildTabs then makes the strip and keeps its data in
 * cwd. The other methods read cwd without a check, so they have to come after it.
 */
#include "ui/tabs/TabFrameView.h"

#include "engine/widgets/ScrollView.h"
#include "ui/Widgets.h"
#include "ui/tabs/TabStrip.h"

namespace G {

void TabFrameView::BuildTabs(std::vector<std::string> names, std::function<void(int tab)> select,
                             std::vector<int> redPoints) {
  cwd = SideTabs(tabMenu, std::move(names), std::move(select), std::move(redPoints));
}

void TabFrameView::OfferTabs(const std::function<bool(int tab)>& isOpen) {
  for (int tab = 0; tab < std::ssize(cwd->M_TabObjList); ++tab) TabStrip::SetOpenOrClose(cwd, tab, isOpen(tab));
}

bool TabFrameView::ShowRedTabs(const std::function<bool(int tab)>& isRed) const {
  bool any = false;
  // No early end at the first red tab, as each dot has to be set.
  for (int tab = 0; tab < std::ssize(cwd->M_TabObjList); ++tab) {
    const bool red = isRed(tab);
    TabStrip::ShowRedPoint(cwd, tab, red);
    any |= red;
  }
  return any;
}

void TabFrameView::ShowTitleOf(int tab) const { txtTitle->SetText(cwd->M_NameList.at(tab)); }

void TabFrameView::BindFrame(Binder& b, const char* menuPath) {
  BaseUIView::Fields(b);
  b.Part(btnClose, "CommonTitle/btn_close");
  b.Part(txtTitle, "CommonTitle/img_paiziBg/txt_title");
  b.Part(tabMenu, menuPath);
  b.Part(tabParent, "TabParent");
}

void ScrollingTabFrameView::OfferTabs(const std::function<bool(int tab)>& isOpen) {
  constexpr int kInView = 5;
  TabFrameView::OfferTabs(isOpen);
  // Counted after the base has opened and closed the tabs: with five active ones the column stays
  // still, a sixth lets it scroll.
  scrollRect->vertical =
      std::ranges::count_if(cwd->M_TabObjList, [](const auto& tab) { return tab->Active(); }) > kInView;
}

void ScrollingTabFrameView::Fields(Binder& b) {
  b.Part(scrollRect, "Scroll View");
  BindFrame(b, "Scroll View/Viewport/Content/TabMenu");
}

}  // namespace G
