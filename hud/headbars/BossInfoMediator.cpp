/*
 * Turns notifications about bosses into calls on the main screen's BossInfoBar. Each handler looks
 * the bar up afresh and does nothing while there is none. Show binds the bar to a monster, hit
 * points and casts then update it, and Hide releases it.
 */
#include "hud/headbars/BossInfoMediator.h"

#include "config/records/NewSkillPo.h"
#include "engine/canvas/Canvas.h"
#include "engine/core/Files.h"
#include "hud/HudNotes.h"
#include "hud/headbars/BossInfoBar.h"
#include "hud/headbars/TopBossBar.h"
#include "hud/main/MainView.h"
#include "ui/UIManager.h"
#include "ui/Widgets.h"
#include "world/scene/SceneController.h"

namespace G {

BossInfoMediator::BossInfoMediator() : Mediator("BossInfoMediator") {
  namespace N = NotificationConstant;
  On(N::SHOW_BOSS_INFO_BAR, &BossInfoMediator::Show);
  On(N::SWITCH_BOSS_INFO_BAR, &BossInfoMediator::Show);
  On(N::UPDATE_BOSS_INFO_BAR, &BossInfoMediator::ShowHp);
  On(N::SET_BOSS_SKILL_STATE, &BossInfoMediator::ShowCast);
  On(N::UPDATE_BOSS_WORLDBOSS_MAXDAMAGE, &BossInfoMediator::ShowMostDamage);
  On(N::HIDE_BOSS_INFO_BAR, &BossInfoMediator::Hide);
}

Ref<BossInfoBar> BossInfoMediator::Bar() {
  const auto main = UIManager::GetUI(Files::NameOf(MainView::kTemplate));
  return main ? main->Find<BossInfoBar>("BossInfoBar") : nullptr;
}

Ref<BossInfoBar> BossInfoMediator::BarOf(int uid) {
  const auto bar = Bar();
  return bar && bar->Shows(uid) ? bar : nullptr;
}

bool BossInfoMediator::PanelHasBar() {
  // A single active panel with a TopBossBar below it, in either of the two layers, is enough.
  return std::ranges::any_of(std::array{CanvasLayerOption::Dynamic, CanvasLayerOption::Main}, [](auto layer) {
    return std::ranges::any_of(UIManager::GetCanvasLayer(layer)->Node().Children(), [](const Ref<SceneNode>& panel) {
      return panel->Active() && panel->Below<TopBossBar>(true);
    });
  });
}

void BossInfoMediator::Show(int uid) {
  const auto bar = Bar();
  if (!bar) return;
  // setBossInfo ignores what isn't a monster. Shows then stays false, and the next line hides the
  // bar.
  if (!bar->Shows(uid)) bar->setBossInfo(uid);
  ShowPart(bar, bar->Shows(uid) && !bar->IsLeftBehind() && !PanelHasBar());
}

void BossInfoMediator::ShowHp(const List<int>& uidAndOldHp) {
  // This goes to the bar whoever it shows, since a hit on the other boss of a pair counts too;
  // setHpValue sorts out the rest.
  if (const auto bar = Bar()) bar->setHpValue(uidAndOldHp.at(0));
}

void BossInfoMediator::ShowCast(const List<float>& cast) {
  // The list carries state, skill, seconds and the caster's number, in that order and all as
  // floats. Casts of other monsters end here.
  const auto bar = BarOf(static_cast<int>(cast.at(3)));
  if (!bar) return;
  const auto skill = Find<NewSkillPo>(static_cast<int>(cast.at(1)));
  const auto state = static_cast<BossInfoBar::SkillState>(static_cast<int>(cast.at(0)));
  // A skill without a row is shown with an empty name, so the cast bar still runs.
  bar->setBossSkillState(skill ? std::string(skill->name().Text()) : std::string(), state, cast.at(2));
}

void BossInfoMediator::ShowMostDamage() {
  const auto scene = SceneController::Instance();
  if (const auto bar = Bar(); bar && scene) bar->showMaxDamagePlayer(scene->maxDamagePlayer);
}

void BossInfoMediator::Hide(int uid) {
  const auto bar = uid == 0 ? Bar() : BarOf(uid);
  if (!bar) return;
  // Only a general hide drops the pair's records; hiding one boss by number leaves them for the
  // partner.
  if (uid == 0) bar->HideBossInfo();
  // Without this, Show would take the same number for already bound and not read the monster
  // again.
  bar->Forget();
  ShowPart(bar, false);
}

}  // namespace G
