/*
 * Fills and drives a window that shows what the main hall gains at its next level and what the
 * step costs, and sends the order to raise it. RequireStep is the gate on each path: it runs
 * before the window opens, at each refresh and at a click on the upgrade button. The level and
 * gold come from GangProxy each time and aren't kept here. The one state of its own is rising_,
 * begun by the click and taken back by the note of success.
 */
#include "features/guild/buildings/GuildUpgradeTisMediator.h"

#include "config/StaticGroup.h"
#include "config/records/InternalForcePo.h"
#include "engine/widgets/Slider.h"
#include "features/guild/GangMessageProxy.h"
#include "features/guild/GangPowerProxy.h"
#include "features/guild/GangProxy.h"
#include "features/guild/GuildNotes.h"
#include "features/guild/OwnNotes.h"
#include "ui/Widgets.h"
#include "ui/helpers/Grey.h"
#include "ui/helpers/NADUtils.h"
#include "util/Lists.h"

namespace G {

void GuildUpgradeTisView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(txt_view8, "Bg/TittleBG/Txt");
  b.Part(txt_view9, "Bg/Content/BG1/TxtName");
  b.Part(levelNow, "Bg/Content/BG1/TxtPrev");
  b.Part(levelNext, "Bg/Content/BG1/TxtNext");
  b.Part(effectName, "Bg/Content/BG2/TxtPrev");
  b.Part(effectNext, "Bg/Content/BG2/TxtNext");
  b.Part(capRow, "Bg/Content/BG3");
  b.Part(capNow, "Bg/Content/BG3/TxtPrev");
  b.Part(capNext, "Bg/Content/BG3/TxtNext");
  b.Part(newSkillRow, "Bg/Content/BG4");
  b.Part(newSkill, "Bg/Content/BG4/TxtDes");
  b.Part(funds, "Bg/Content/BG5/TxtValue");
  b.Part(fundsBar, "Bg/Content/BG5/SliderBG");
  b.Part(btn_Close_UpgradeTips, "btn_close");
  b.Part(btn_Upgrade, "BtnUpgrade");
  b.Part(imgUpgrade, "BtnUpgrade");
}

void GuildUpgradeTisView::Created() {
  BaseUIView::Created();
  for (const auto& label : {txt_view8, txt_view9}) Localize(label, 19911063, Localized(19911042));
  Localize(effectName, 19911071);
}

// Takes the present level and shows it next to level + 1. Update calls it only after RequireStep
// has found a cost for that step.
void GuildUpgradeTisView::ShowStep(int level) const {
  constexpr int kLevelText = 19911033, kRowsOfType = 10000;
  Localize(levelNow, kLevelText, level);
  Localize(levelNext, kLevelText, level + 1);
  const int effect = At1(GuildBuildingItem(GuildBuildingItem::kMainHall).EffectParam(), level + 1, 0);
  // The division is done in float so that fractions survive: an effect of 250 reads 2.5%.
  effectNext->SetText(Format("{0}%", static_cast<float>(effect) / 100));

  // Value1 is the cap, and its row shows only if the next level raises it. Value0 names a skill
  // type: if it changes, the record to show has the id type * 10000, so type 3 looks up 30000.
  // Without a change or a record the row stays hidden.
  const auto now = GangProxy::SkillLimit(level), next = GangProxy::SkillLimit(level + 1);
  capRow->SetActive(now.Value1 < next.Value1);
  Localize(capNow, kLevelText, now.Value1);
  Localize(capNext, kLevelText, next.Value1);
  const auto opened = next.Value0 != now.Value0 ? G::Find<InternalForcePo>(next.Value0 * kRowsOfType) : nullptr;
  newSkillRow->SetActive(bool(opened));
  if (opened) Localize(newSkill, opened->name);
}

void GuildUpgradeTisView::ShowFunds(std::int64_t gold, int cost) const {
  Localize(funds, 19911047, gold, cost);
  fundsBar->SetValue(NADUtils::GetProgressBarValue(gold, cost));
  // Only the image turns grey. The button still takes clicks, and OnUpgrade answers them with a
  // tip. Gold equal to the cost is enough in both places.
  SetGrey(imgUpgrade, gold < cost);
}

GuildUpgradeTisMediator::GuildUpgradeTisMediator() : WindowMediator("GuildUpgradeTisMediator") {
  On(NotificationConstant::SHOW_GUILD_UPGRADE_TIPS, &GuildUpgradeTisMediator::Show);
  On(NotificationConstant::GANG_VIEW_CLOSE_GANG_UI, &GuildUpgradeTisMediator::Close);
  // OnRisen touches no view, so it is bound without When::Live, while Update writes to the view.
  On(NotificationConstant::GANG_VIEW_BUILDING_LEVELUP_SUCCESSED, &GuildUpgradeTisMediator::OnRisen);
  On(NotificationConstant::GANG_VIEW_BUILDING_LEVELUP_SUCCESSED, &GuildUpgradeTisMediator::Update, When::Live);
  On(NotificationConstant::GANG_VIEW_REFRESH_INFO_BASE, &GuildUpgradeTisMediator::Update, When::Live);
}

void GuildUpgradeTisMediator::Show() {
  // An open window is left as it is, without a tip, since view is tested before RequireStep.
  if (view || !RequireStep()) return;
  view.Open({.path = GuildUpgradeTisView::kTemplate}, [this](GuildUpgradeTisView& window, bool) {
    Click(window.btn_Close_UpgradeTips, [this] { Close(); });
    Click(window.btn_Upgrade, [this] { OnUpgrade(); });
    // The window has to be filled here, once it exists. If the step has gone by then, Update
    // closes it again.
    Update();
  });
}

void GuildUpgradeTisMediator::Update() {
  const auto cost = RequireStep();
  // This also ends the last upgrade: at the top there is no further cost, so RequireStep gives its
  // tip and the window closes.
  if (!cost) return Close();
  const auto guild = GangProxy::Instance()->gangVO;
  view->ShowStep(guild->building1Lv);
  view->ShowFunds(guild->gold, *cost);
}

void GuildUpgradeTisMediator::OnUpgrade() {
  const auto cost = RequireStep();
  if (!cost) return;
  if (GangProxy::Instance()->gangVO->gold < *cost) return Tip(19911188);
  // Begin comes after the other checks, so a refused click leaves nothing pending. While one order
  // waits for its answer, a second gets a tip and isn't sent.
  if (!rising_.Begin()) return Tip(22500103);
  GangMessageProxy::ReqC2SGuildUpLv();
}

std::optional<int> GuildUpgradeTisMediator::RequireStep() {
  const auto cost = GangProxy::Instance()->GetBuildingCost(GuildBuildingItem::kMainHall);
  if (cost && GangPowerProxy::Instance().HavePowerHero(GangPowerProxy::POWER_GUILD_LEVEL_UP)) return cost;
  // No cost although there is a guild means that the top is reached. A missing guild and a missing
  // right share the other tip.
  const bool atTop = !cost && GangProxy::haveGuild();
  Tip(atTop ? 19911323 : 19911171);
  return std::nullopt;
}

}  // namespace G
