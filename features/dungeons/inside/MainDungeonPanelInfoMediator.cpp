/*
 * Opens the panel inside a dungeon and passes on to it what happens outside: menu toggles, the end
 * of the raid, inspiration and hits on a boss. Inspiration and damage are kept in BossTrialPoxy,
 * not in the panel, so Open can catch up on what came earlier and ForgetFight can clear it when a
 * loading screen appears. For contested bosses the panel asks for a check when it is enabled;
 * after a pause this decides whether the hero walks on towards the level held in findNextLevelId.
 */
#include "features/dungeons/inside/MainDungeonPanelInfoMediator.h"

#include "boot/BootNotes.h"
#include "config/StaticGroup.h"
#include "config/helpers/StringUtil.h"
#include "config/records/DungeonPo.h"
#include "config/records/MartialArtBossPo.h"
#include "config/records/NewMonsterPo.h"
#include "config/records/ScenePo.h"
#include "config/records/TransmitPo.h"
#include "features/bosses/BossNotes.h"
#include "features/bosses/BossTrialPoxy.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/dungeons/DungeonType.h"
#include "features/dungeons/MainDungeonProxy.h"
#include "features/dungeons/MainDungeonUtil.h"
#include "features/dungeons/OwnNotes.h"
#include "features/dungeons/inside/MainDungeonPanelInfoBattlePanelMediator.h"
#include "features/guildbattles/GuildBattleNotes.h"
#include "features/pvp/TigerDragonProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "framework/FindMediator.h"
#include "hud/HudNotes.h"
#include "hud/headbars/CharacterInfoBar.h"
#include "ui/Widgets.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "world/WorldNotes.h"
#include "world/characters/Hero.h"
#include "world/combat/TweenEffectController.h"
#include "world/scene/SceneController.h"

namespace G {

MainDungeonPanelInfoMediator::MainDungeonPanelInfoMediator() : WindowMediator(NAME) {
  namespace N = NotificationConstant;
  using Me = MainDungeonPanelInfoMediator;
  On(N::UI_MAIN_DUNGEON_PANEL_INFO_CREATE, &Me::Open);
  On(N::UI_MAIN_DUNGEON_PANEL_INFO_DESTORY, &Me::Close);
  // The handlers registered as Live use view without testing it, so they must not run while there
  // is no panel.
  On(N::MAINUI_UI_ON_TOGGLE_RIGHT_BOTTOM_CLICK, &Me::OnMenuToggled, When::Live);
  On(N::GANG_SEVEN_DAYS_GET_TIME, &Me::TellTime, When::Live);
  On(N::CMD_RAID_FINISH_OUT, &Me::OnFinished, When::Live);
  On(N::INSPIRE_SUCCESS, &Me::OnInspired, When::Live);
  On(N::SHOW_BOSS_INFO_BAR, &Me::OnBossHit, When::Live);
  // These two aren't tied to an open panel: the check tests view itself, and ForgetFight touches
  // only the proxy.
  On(N::CHECK_ARTBOSS_INFO, &Me::checkArtbossInfo);
  On(N::SHOW_LOADING_SCENE_VIEW, &Me::ForgetFight);
}

void MainDungeonPanelInfoMediator::Open(const Ptr<DungeonInfoData>& info) {
  const auto dungeon = MainDungeonProxy::Instance()->GetCurDungeonPo();
  if (dungeon && dungeon->type == DungeonType::NineTowers) return;  // which have a panel of their own
  // The info is captured by value, since the panel may be filled after Open has returned.
  view.Open({.path = MainDungeonPanelInfoView::kTemplate, .layer = CanvasLayerOption::Dynamic},
            [this, info = *info](MainDungeonPanelInfoView& panel, bool fresh) {
              // Click handlers are attached to a new panel only, not when an existing one is
              // filled again.
              if (fresh) AddEvent();
              CreateCheatsItem(info.raidTemId);
              panel.levelHint->SetActive(false);
              ShowPart(panel.Button_Sprite, panel.GetInspireType() != 0);
              OnInspired(BossTrialPoxy::Instance().s2CInsp);  // told before the panel was there
              FindMediator<MainDungeonPanelInfoBattlePanelMediator>()->Init(panel.view_BattlePanel);
              // Milliseconds to whole seconds, the rest dropped: 90500 gives 90.
              panel.StartCountDownTime(info.time / 1000);
            });
}

void MainDungeonPanelInfoMediator::AddEvent() {
  MainDungeonUtil::ClickLogged(view->Button_Quit, "点击了 离开按钮", ButtonQuitOnClick);
  Click(view->Button_NextLevel, WalkToNextLevel);
  // The dungeon's id is read at the click, not when the handler is attached.
  Click(view->Button_Sprite,
        [] { SendNotification(NotificationConstant::OPEN_INSPIRE, MainDungeonProxy::Instance()->GetDungeonID()); });
}

// An unknown dungeon and one without skills both show the noCheats part. Otherwise the ids are
// split at the commas, so "101,102" gives two rows, and each MainDungeonItem looks up its own
// skill.
void MainDungeonPanelInfoMediator::CreateCheatsItem(int id) {
  const auto dungeon = MainDungeonProxy::GetDungeonPoByID(id);
  const bool any = dungeon && !dungeon->skillID.Empty();
  ShowPart(view->noCheats, !any);
  if (!any) return;
  view->cheats->InitRendererList();
  view->cheats->SetDataProvider(StringUtil::Split(dungeon->skillID, ','));
}

// Follows the tables: the setting of type 17 holds a dungeon's id, and that dungeon's scene is
// compared with the current one. A missing link anywhere gives false.
bool MainDungeonPanelInfoMediator::InCampBattle() {
  constexpr int kDungeonOfCampBattle = 17;
  const auto setting = TigerDragonProxy::GetCampBattlePoByType(kDungeonOfCampBattle);
  const auto battle = setting ? MainDungeonProxy::GetDungeonPoByID(setting->value) : Row<DungeonPo>();
  const auto& scene = SceneController::curScenePo;
  return battle && scene && scene->id == battle->sceneId;
}

void MainDungeonPanelInfoMediator::ButtonQuitOnClick() {
  // The kind has to match the spelling that the exit window compares with. An empty one leaves
  // that window's text alone.
  SendNotification(NotificationConstant::UI_MAIN_DUNGEON_PANEL_EXIT_CREATE,
                   InCampBattle() ? Str("TigerDragon") : Str());
}

void MainDungeonPanelInfoMediator::OnMenuToggled(bool showsSkills) {
  view->SwitchMenuButton(showsSkills);
  SendNotification(NotificationConstant::GANG_WARS_PRELIMINARY_SHOW_OR_HIDE_BUTTON, showsSkills);
}

// Answers with the seconds left as of the last tick.
void MainDungeonPanelInfoMediator::TellTime() {
  SendNotification(NotificationConstant::GANG_SEVEN_DAYS_TIME, view->curTime);
}

void MainDungeonPanelInfoMediator::OnInspired(const Ptr<msg::S2CInsp>& inspiration) {
  // With no inspiration known the panel is set to zero, which also wipes what an earlier fight
  // left there.
  inspiration ? view->UpdateInspireTime(inspiration->times, inspiration->left) : view->UpdateInspireTime(0, 0);
}

// Leaves findNextLevelId alone: the walk to the goal leads through gates, so it has to survive the
// loading screen that clears the rest.
void MainDungeonPanelInfoMediator::ForgetFight() {
  auto& trial = BossTrialPoxy::Instance();
  trial.s2CInsp = {};
  trial.MyDamage = 0;
  trial.DamageList.clear();
}

// Challenges of contested bosses.

void MainDungeonPanelInfoMediator::checkArtbossInfo(const Row<MartialArtBossPo>& boss) {
  auto& trial = BossTrialPoxy::Instance();
  if (!boss) return;
  // Recorded for bosses of all types, before the others are turned away.
  trial.currBossType = boss->type;
  const BossType type{boss->type};
  if (type != BossType::JiangHu && type != BossType::KuaFu) return;
  const auto hero = SceneController::CurrentHero();
  if (trial.TimesLeft(type) < 1 && hero && hero->characterInfoBar) hero->characterInfoBar->SetDungeonStat(0, true);
  // The delay belongs to the TweenEffectController and not to the panel, which may be closed a
  // second later; hence the test of view. The boss's row is captured by value to last until then.
  After(TweenEffectController::Instance(), 1, [this, boss] {
    if (!view) return;
    ShowPart(view->Button_NextLevel, false);
    checkFindNextLevel(*boss);
  });
}

// A goal of 0 means that no level is being sought, and a role below the boss's level stays here
// with the goal kept. With goal 5, boss 3 sends the hero on to the gate, while boss 5 is the goal
// itself.
void MainDungeonPanelInfoMediator::checkFindNextLevel(const MartialArtBossPo& boss) {
  int& goal = BossTrialPoxy::Instance().findNextLevelId;
  if (goal == 0 || MyRole().level < Find<NewMonsterPo>(boss.bossId)->lv) return;
  if (boss.id != goal) return WalkToNextLevel();
  // Goal is a reference, so this clears it in the proxy, and the next check won't send the hero
  // on.
  goal = 0;
}

// Does nothing without a hero or a gate in the scene. Serves both the button and the automatic
// walk.
void MainDungeonPanelInfoMediator::WalkToNextLevel() {
  const auto hero = SceneController::CurrentHero();
  const auto gate = hero ? SceneController::Instance()->getSceneFirstTransmitPo() : Row<TransmitPo>();
  if (!gate) return;
  // Auto battle is switched off before the walk starts, so that the two don't compete for the
  // hero.
  SendNotification(NotificationConstant::ROLE_CONTROL_SWITCH_AUTO_BATTLE, false);
  const Vector3 place{static_cast<float>(gate->posX), static_cast<float>(gate->posY), static_cast<float>(gate->posZ)};
  // The table holds hundredths of a scene unit: a posX of 1250 becomes 12.5.
  hero->FindRoad(place * 0.01f);
}

}  // namespace G
