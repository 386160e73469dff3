/*
 * Shows the end of a fight: the outcome, both camps' kills and a row for each fighter. The figures
 * of a row come from the end message, but names, levels, clans and sides come from the roster in
 * DeathFightProxy, joined by role id. The roster, the kill totals and myCamp must therefore still
 * be in the proxy when the window has loaded.
 */
#include "features/pvp/trial/DeathFightResultMediator.h"

#include "boot/BootNotes.h"
#include "config/StaticGroup.h"
#include "config/records/DecoPo.h"
#include "features/pvp/DeathFightProxy.h"
#include "features/pvp/OwnNotes.h"
#include "net/messages/Pvp.h"
#include "ui/Widgets.h"
#include "ui/widgets/LevelIcon.h"
#include "util/Lists.h"

namespace G {

void DeathFightResultSlot::Fields(Binder& b) {
  b.Part(imgFrame, "HeadBG");
  b.Part(imgHead, "HeadBG/Head");
  b.Part(txtName, "txtName");
  b.Part(levelIcon, "LevelIcon");
  b.Part(txtKill, "Kill/Text");
  b.Part(txtBeKill, "BeKill/Text");
  b.Part(txtScore, "Score/Text");
}

void DeathFightResultSlot::Show(const DeathFightPlayer& fighter, const msg::TrailEndPlayerMsg& tally) {
  SchoolHead(imgHead, fighter.clan);
  // A frame without a config record leaves the picture as it is.
  if (const auto frame = Find<DecoPo>(fighter.photoFrame)) imgFrame->SetSprite(frame->atlas.Text(), frame->icon.Text());
  txtName->SetText(fighter.name);
  levelIcon->SetLv(fighter.lv);
  txtKill->SetText(std::to_string(tally.killCount));
  txtBeKill->SetText(std::to_string(tally.dieCount));
  txtScore->SetText(std::to_string(tally.score));
}

void DeathFightResultView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(successGo, "Info/Result/Success");
  b.Part(failGo, "Info/Result/Fail");
  b.Part(txtLeftCount, "Info/Left/Text");
  b.Part(txtRightCount, "Info/Right/Text");
  b.EachChild(leftPlayers, "Info/LeftPlayers", 3);
  b.EachChild(rightPlayers, "Info/RightPlayers", 3);
  b.Part(btnConfirm, "Info/BtnConfirm");
  b.Part(btnQuit, "Info/BtnQuit");
}

DeathFightResultMediator::DeathFightResultMediator() : WindowMediator("DEATH_FIGHT_RESULT_MEDIATOR") {
  On(NotificationConstant::SHOW_DEATH_FIGHT_RESULT_VIEW, &DeathFightResultMediator::Show);
  // Both buttons are hidden in Fill, so the window goes when the next scene starts to load.
  On(NotificationConstant::SHOW_LOADING_SCENE_VIEW, &DeathFightResultMediator::Close);
}

void DeathFightResultMediator::Show(const Ptr<msg::S2CTrailEnd>& end) {
  // The lambda holds `end` by its pointer, which keeps the message alive until the window has
  // loaded.
  view.Open({.path = DeathFightResultView::kTemplate}, [this, end](DeathFightResultView&, bool) { Fill(*end); });
}

void DeathFightResultMediator::Fill(const msg::S2CTrailEnd& end) {
  const auto& trial = DeathFightProxy::Instance();
  HideParts(view->btnConfirm, view->btnQuit);
  for (const bool ours : {true, false}) FillSide(end, ours);
  // The player's own side is always on the left, whichever camp it is. The totals are the proxy's
  // running counts, not a sum over the rows.
  view->txtLeftCount->SetText(std::to_string(trial.teamKill));
  view->txtRightCount->SetText(std::to_string(trial.enemyKill));
  view->successGo->SetActive(end.winCamp == trial.myCamp);
  // Any winCamp other than the player's own shows the failure, so exactly one of the two signs is
  // visible.
  view->failGo->SetActive(end.winCamp != trial.myCamp);
}

// The message does not say which side a fighter is on, so each tally is looked up in the roster.
// One whose role id is not found there appears on neither side.
void DeathFightResultMediator::FillSide(const msg::S2CTrailEnd& end, bool ours) {
  const auto& roster = DeathFightProxy::Instance().playerDic;
  const auto side = Where(end.trailEndPlayerMsg, [&](const msg::TrailEndPlayerMsg& tally) {
    const auto* fighter = roster.Find(tally.killRoleId);
    return fighter && fighter->isTeamMate == ours;
  });
  // roster.At can rely on the id being present, because the filter above kept only fighters that
  // the roster knows.
  FillCells(ours ? view->leftPlayers : view->rightPlayers, static_cast<int>(side.size()),
            [&](DeathFightResultSlot& slot, int i) { slot.Show(roster.At(side.at(i).killRoleId), side.at(i)); });
}

}  // namespace G
