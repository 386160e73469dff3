/*
 * Opens the boss trial window on a notification and switches between its pages. Show stores what
 * was asked for, requests the cooldowns and opens the view; a fresh view gets its page host, tabs
 * and close button once, and both paths end in ShowPanelByType. Tabs count from 0 and pages from
 * 1, so the mediator converts between them. The view looks at the red points again each second.
 */
#include "features/bosses/trial/BossTrialMediator.h"

#include "features/bosses/BossNotes.h"
#include "features/bosses/BossTrialPoxy.h"
#include "features/bosses/OwnNotes.h"
#include "features/bosses/trial/BossTrialNeiMenMediator.h"
#include "features/bosses/trial/BossTrialTeQuanMediator.h"
#include "features/bosses/trial/FieldBossPages.h"
#include "features/bosses/trial/FloorBossPages.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "ui/Widgets.h"
#include "ui/tabs/TabStrip.h"
#include "ui/tabs/TabTitle.h"

namespace G {

namespace {

struct BossTrialTab {
  int feature = 0;  // 0: never shown
  bool (BossTrialPoxy::*isRed)() const = nullptr;
};

// The position is the tab number and must match the order of the names in BuildTabs: row 3 belongs
// to page 4. The empty row holds the place of tab 4, so that the tab after it keeps its number.
constexpr std::array<BossTrialTab, 6> kBossTrialTabs{{
    {OpenSystemType::OPEN_SYSTEM_NEIMENE, &BossTrialPoxy::ShowRedPointNeiMen},
    {OpenSystemType::OPEN_SYSTEM_CHUE, &BossTrialPoxy::ShowRedPointChuE},
    {OpenSystemType::OPEN_SYSTEM_JIANGHU, &BossTrialPoxy::ShowRedPointJiangHu},
    {OpenSystemType::OPEN_SYSTEM_TEQUAN, &BossTrialPoxy::ShowRedPointTeQuan},
    {},
    {OpenSystemType::OPEN_SYSTEM_STATE_BOSS, &BossTrialPoxy::ShowRedPointState},
}};

bool IsBossTrialTab(int tab) { return tab >= 0 && tab < std::ssize(kBossTrialTabs); }

}  // namespace

void BossTrialView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Parts(GobjBgs, "MaskBg/Bg/Bg{0}", 0, 3);
  b.Part(txtTitel, "MaskBg/Bg/Title/txtTitle");
  b.Part(closeBtn, "MaskBg/Bg/BtnClose");
  b.Part(tabMenu, "MaskBg/TabMenu");
  b.Part(tabParent, "MaskBg/TabParent");
}

void BossTrialView::BuildTabs(std::function<void(int tab)> select) {
  names = {Localized(22200021), Localized(22200022), Localized(22200023),
           Localized(22200024), Localized(22200025), "境界\n首领"};
  cwd = SideTabs(tabMenu, names, std::move(select));
}

void BossTrialView::ShowTabs(int selected) const {
  for (int tab = 0; IsBossTrialTab(tab); ++tab) {
    const int feature = kBossTrialTabs.at(tab).feature;
    TabStrip::SetOpenOrClose(cwd, tab, feature != 0 && SystemOpenProxy::isSystemOpen(feature));
  }
  TabStrip::SetSelectedByIndex(cwd, IsBossTrialTab(selected) ? selected : TabStrip::kNone, false);
  UpdateRedPoint();
}

void BossTrialView::UpdateRedPoint() const {
  // cwd is empty until BuildTabs has run; an earlier tick ends here.
  if (!cwd) return;
  for (int tab = 0; IsBossTrialTab(tab); ++tab) {
    const auto isRed = kBossTrialTabs.at(tab).isRed;
    // The empty row has a null isRed, which must be tested before the call through it.
    TabStrip::ShowRedPoint(cwd, tab, isRed && (BossTrialPoxy::Instance().*isRed)());
  }
}

void BossTrialView::ShowFrameOf(int tab) const {
  const int last = static_cast<int>(GobjBgs.size()) - 1;
  // Tabs past the last background share it: with three backgrounds, tab 5 uses number 2.
  for (int i = 0; i <= last; ++i) GobjBgs.at(i)->SetActive(i == std::min(tab, last));
  RefreshTitelText(*txtTitel, IsBossTrialTab(tab) ? names.at(tab) : Localized(70002771));  // world bosses have no tab
}

const std::array<TabPage, 7> BossTrialMediator::kPages{{
    {1, BossTrialNeiMenView::kTemplate, NotificationConstant::OPEN_BOSS_NEIMEN},
    {2, BossTrialChuEView::kTemplate, NotificationConstant::OPEN_BOSS_CHUE},
    {3, BossTrialJiangHuView::kTemplate, NotificationConstant::OPEN_BOSS_JIANGHU},
    {4, BossTrialTeQuanView::kTemplate, NotificationConstant::OPEN_BOSS_TEQUAN},
    {5, BossTrialKuaFuView::kTemplate, NotificationConstant::OPEN_BOSS_KUAFU},
    {6, BossTrialStateView::kTemplate, NotificationConstant::OPEN_BOSS_STATE},
    {7, BossTrialWorldView::kTemplate, NotificationConstant::OPEN_BOSS_WORLD},
}};

BossTrialMediator::BossTrialMediator() : WindowMediator("BossTrialMediator") {
  On(NotificationConstant::OPEN_BOSS_TRIAL, &BossTrialMediator::Show);
  On(NotificationConstant::CLOSE_BOSS_TRIAL, &BossTrialMediator::Close);
}

void BossTrialMediator::Show(const List<int>& pageAndBoss) {
  // Without a list, page 1 opens with no particular boss. A given list needs two values, the page
  // and then the boss id.
  const auto asked = pageAndBoss ? pageAndBoss : List<int>{1, -1};
  const int page = asked.at(0);
  // The state below is set before Open, because its callback already selects a page.
  BossTrialView::selectId = asked.at(1);
  BossTrialPoxy::Instance().findNextLevelId = 0;
  BossTrialPoxy::Instance().isTrialOpen = true;
  BossTrialPoxy::RequeseBossCd(0);
  // The page is captured by value, so the callback doesn't depend on this call's locals.
  view.Open({.path = BossTrialView::kTemplate, .history = true}, [this, page](BossTrialView& v, bool fresh) {
    if (fresh) {
      pages_ = TabHost(view, v.tabParent, kPages);
      v.BuildTabs([this](int tab) { ShowPanelByType(tab + 1); });
      Click(v.closeBtn, [this] { Close(); });
    }
    v.ShowTabs(page - 1);
    ShowPanelByType(page);
  });
}

void BossTrialMediator::ShowPanelByType(int page) {
  view->ShowFrameOf(page - 1);
  // Deselecting first makes Select start from no page, even when the page asked for is the one
  // already shown.
  pages_.Deselect();
  pages_.Select(page);
}

void BossTrialMediator::Close() {
  view.Close();
  BossTrialPoxy::Instance().isTrialOpen = false;
}

}  // namespace G
