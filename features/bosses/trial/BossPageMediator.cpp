/*
 * Runs the course that the boss pages share: adopt the page, bind its controls, then let the
 * derived class show its content. The chosen boss is kept in the trial proxy under the page's
 * type, so others can read it there. Filling the list and picking a row both store the boss before
 * they call SetInfo.
 */
#include "features/bosses/trial/BossPageMediator.h"

#include "config/records/MartialArtBossPo.h"
#include "features/bosses/BossTrialPoxy.h"
#include "features/bosses/trial/BossTrialItem.h"
#include "features/bosses/trial/BossTrialMediator.h"
#include "ui/Widgets.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "util/Lists.h"

namespace G {

BossPageMediator::BossPageMediator(std::string_view name, const NoteName<Ref<SceneNode>>& showName, BossType type)
    : WindowMediator(name), type_(type) {
  On(showName, &BossPageMediator::Show);
}

void BossPageMediator::Show(const Ref<SceneNode>& page) {
  if (view.Adopt(page)) {
    view->list->InitRendererList([this](DynamicInfinityItem& row) {
      const auto entry = row.GetData<Ptr<BossTrialItem::Entry>>();
      Pick(entry->po, entry->index);
    });
    Click(view->fightBtn, [this] {
      // OnClickFightBtn runs only with a boss chosen, so derived classes can rely on Boss() there.
      if (Boss()) OnClickFightBtn();
    });
    BindButtons();
  }
  ShowPart(view->awardPanel, view->togAward->IsOn());
  ShowView();
}

Row<MartialArtBossPo> BossPageMediator::Choice(const Bosses& bosses) {
  // The wanted id counts only if this list holds it; otherwise GetMaxBattlePo decides.
  const auto wanted = FirstWhere(bosses, [](const auto& boss) { return boss->id == BossTrialView::selectId; });
  return wanted ? wanted : BossTrialPoxy::GetMaxBattlePo(bosses);
}

void BossPageMediator::ShowBosses(const Bosses& bosses, bool asFloors) {
  const auto choice = Choice(bosses);
  BossTrialPoxy::Instance().curBossPo[type_] = choice;
  std::vector<Ptr<BossTrialItem::Entry>> entries;
  for (const auto& boss : bosses) {
    // The size before the push is the entry's own place: 0 for the first, 1 for the second.
    entries.push_back(New<BossTrialItem::Entry>(boss, static_cast<int>(entries.size()), asFloors));
  }
  view->list->SetDataProvider(std::move(entries));
  const int index = static_cast<int>(std::ranges::find(bosses, choice) - bosses.begin());
  SetInfo(index);
  view->list->LocateRenderItemAtIndex(index, 0.3f);
}

void BossPageMediator::Pick(const Row<MartialArtBossPo>& boss, int index) {
  BossTrialPoxy::Instance().curBossPo[type_] = boss;
  BossTrialPoxy::RequeseBossCd(boss->id);
  SetInfo(index);
  view->list->RefreshDataProvider();
}

Row<MartialArtBossPo> BossPageMediator::Boss() const { return ValueOr(BossTrialPoxy::Instance().curBossPo, type_); }

Ptr<MartialArtBossVo> BossPageMediator::BossState() const {
  // Needs a chosen boss, since Boss() is used unchecked.
  return BossTrialPoxy::Instance().GetMartialArtBossVo(Boss()->id);
}

}  // namespace G
