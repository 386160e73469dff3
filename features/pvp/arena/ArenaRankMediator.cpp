/*
 * Runs the ranking tab and the pop-up with the rewards. Choosing a season recolours the labels,
 * empties the list and sends a request; the rows appear later, when refreshRankScrollRect is
 * called with the answer. That call also looks for the player among the roles and shows either the
 * own rank or the panel for the unranked. The pop-up has a window of its own and takes its rows
 * from the static tables, without a request.
 */
#include "features/pvp/arena/ArenaRankMediator.h"

#include "config/StaticGroup.h"
#include "config/helpers/ColorUtil.h"
#include "config/records/ChallengePo.h"
#include "config/records/ChallengeRewardPo.h"
#include "engine/widgets/LoopList.h"
#include "features/pvp/ArenaProxy.h"
#include "features/pvp/OwnNotes.h"
#include "features/pvp/arena/ArenaLook.h"
#include "features/pvp/arena/ArenaRankItems.h"
#include "features/role/RoleInfoProxy.h"
#include "hud/HudNotes.h"
#include "ui/Widgets.h"

namespace G {

void ArenaRankView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(toggleSeasons.at(0), "ToggleGroup/NowSeason");
  b.Part(txtSeasons.at(0), "ToggleGroup/NowSeason/Label");
  b.Part(toggleSeasons.at(1), "ToggleGroup/LastSeason");
  b.Part(txtSeasons.at(1), "ToggleGroup/LastSeason/Label");
  b.Rows<ArenaRankLoopItem>(rankScrollRect, "Bg/RankScrollRect");
  b.Part(none, "Bg/None");
  b.Part(btnAward, "bottonBg/btnRank");
  b.Part(notInRankPanel, "bottonBg/NotInrankInfo");
  b.Part(rankPanel, "bottonBg/rankInfo");
  b.Part(txtRank, "bottonBg/rankInfo/txtPlayerRankNum");
  b.Part(txtLevel, "bottonBg/rankInfo/txtPlayerLevelNum");
  b.Part(txtPoint, "bottonBg/rankInfo/txtPlayerPointNum");
}

void ArenaRankAwardView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnClose, "bg/Title/CloseButton");
  b.Rows<ArenaRankAwardLoopItem>(awardScrollRect, "bg/RankAwardList/Loop Vertical Scroll Rect");
}

ArenaRankMediator::ArenaRankMediator() : WindowMediator(NAME) {
  On(NotificationConstant::SHOW_ARENA_RANK_VIEW, &ArenaRankMediator::showView);
  On(NotificationConstant::ELF_ClOSE_SECOND_VIEW, &ArenaRankMediator::hideAwardView);
}

void ArenaRankMediator::refreshRankScrollRect(const msg::S2CChallengeRank& ranking) {
  // The answer to a request can come when the tab is already gone, and then there is nothing to
  // fill.
  if (!view) return;
  const auto& roles = ranking.challengeRankMsg;
  view->rankScrollRect->SetRows(roles);
  view->rankScrollRect->RefillCells();
  view->none->SetActive(roles.empty());

  const auto own = std::ranges::find(roles, MyRole().roleid, &msg::ChallengeRankMsg::roleId);
  view->rankPanel->SetActive(own != roles.end());
  view->notInRankPanel->SetActive(own == roles.end());
  // Past this point own is read, which needs a role that was found; the two panels are already
  // set.
  if (own == roles.end()) return;
  view->txtRank->SetText(std::to_string(own->rank));
  view->txtLevel->SetText(ArenaLook::GradeOf(own->score)->name());
  view->txtPoint->SetText(std::to_string(own->score));
}

void ArenaRankMediator::showView(const Ref<SceneNode>& page) {
  // Handlers are added only when Adopt reports true; adding them at every showing would send a
  // request several times over for one change.
  if (view.Adopt(page)) addEvent();
  const auto thisSeason = view->toggleSeasons.at(0);
  // Setting a toggle that is already on need not report a change, so the ranking is asked for
  // directly. Otherwise SetOn leads to onToggleChange through the handler.
  if (thisSeason->IsOn()) return onToggleChange(0);
  thisSeason->SetOn(true);
}

void ArenaRankMediator::addEvent() {
  Click(view->btnAward, [this] { showAwardView(); });
  for (const int index : {0, 1}) {
    view->toggleSeasons.at(index)->changed.Add([this, index](bool on) {
      // The toggle that goes off reports a change as well; passing that on would ask for the
      // season just left.
      if (on) onToggleChange(index);
    });
  }
}

void ArenaRankMediator::onToggleChange(int index) {
  if (ArenaProxy::IsServerClose()) return;
  view->txtSeasons.at(index)->SetColor(ColorUtil::IntToColor(0xB6752F));
  // With two seasons, 1 - index is the other one: choosing 1 greys label 0.
  view->txtSeasons.at(1 - index)->SetColor(ColorUtil::IntToColor(0x4D5061));
  // The old rows and the own line are taken away before the request, so that one season's places
  // don't stand under the other's label while the answer is awaited.
  view->rankScrollRect->ClearCells();
  HideParts(view->rankPanel, view->notInRankPanel, view->none);
  ArenaProxy::SendC2SChallengeRank(index == 0 ? ArenaProxy::kThisSeason : ArenaProxy::kLastSeason);
}

void ArenaRankMediator::showAwardView() {
  if (ArenaProxy::IsServerClose()) return;
  awardView.Open({.path = ArenaRankAwardView::kTemplate, .layer = CanvasLayerOption::Window},
                 [this](ArenaRankAwardView& popup, bool) {
                   // The tab may have closed before the pop-up was ready; it is then closed at
                   // once instead of being left on its own.
                   if (!view) return hideAwardView();
                   const auto bands = All<ChallengeRewardPo>();
                   Click(popup.btnClose, [this] { hideAwardView(); });
                   popup.awardScrollRect->SetRows(std::vector(bands.begin(), bands.end()));
                   popup.awardScrollRect->RefillCells();
                 });
}

}  // namespace G
