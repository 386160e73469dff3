/*
 * Runs the skill bar: it turns presses, drags and hot keys into casts, attacks, jumps and drinks,
 * and keeps locks, cooldowns, rage and the bottle current on the view. Attach takes over the panel
 * and binds the buttons, after which notifications bring the refreshes. A skill press passes
 * through skillOnClick twice, first to open the indicator and then, on release, to cast; in
 * between skillOnDrag passes on the thumb's movement. Cooldowns are looked up in GameCDMgr at each
 * of these steps.
 */
#include "hud/skillbar/MainSkillControlMediator.h"

#include "config/define/NoviceTrigger.h"
#include "config/records/NewSkillPo.h"
#include "config/records/SkillSeatPo.h"
#include "features/cultivation/CultivationNotes.h"
#include "features/cultivation/SkillProxy.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/dungeons/MainDungeonProxy.h"
#include "features/items/ItemNotes.h"
#include "features/items/ItemProxy.h"
#include "features/items/MedicamentProxy.h"
#include "features/martial/MartialNotes.h"
#include "features/mounts/MountNotes.h"
#include "features/quests/NewGuideProxy.h"
#include "features/quests/NewTaskProxy.h"
#include "features/quests/QuestNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "features/role/RoleNotes.h"
#include "hud/HudNotes.h"
#include "hud/OwnNotes.h"
#include "hud/skillbar/RageSkillView.h"
#include "hud/skillbar/SkillMiniTipsView.h"
#include "hud/skillbar/SkillTouchController.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "ui/Widgets.h"
#include "ui/input/HotKey.h"
#include "ui/input/PressEventTriggers.h"
#include "ui/tabs/GlobalPanelEnum.h"
#include "world/WorldNotes.h"
#include "world/botting/BotProxy.h"
#include "world/characters/Hero.h"
#include "world/combat/ActBatScriptlet.h"
#include "world/combat/BatController.h"
#include "world/combat/BattleProxy.h"
#include "world/combat/GameCDMgr.h"
#include "world/combat/SkillIndicator.h"
#include "world/control/RoleControlProxy.h"
#include "world/scene/SceneFunction.h"

namespace G {

MainSkillControlMediator::MainSkillControlMediator() : WindowMediator("MainSkillControlMediator") {
  namespace N = NotificationConstant;
  using Me = MainSkillControlMediator;
  // Attach is what provides the view, and AskForBottles only sends a request, so these are
  // registered without When::Live. Many of the others use the view unchecked.
  On(N::MAIN_UI_SHOW_SKILL_AREA, &Me::Attach);
  On(N::MAINUI_UI_ON_TOGGLE_RIGHT_BOTTOM_CLICK, &Me::OnToggled, When::Live);
  On(N::MAIN_UI_OPEN, &Me::OnMainScreenOpen, When::Live);
  On(N::MAINUI_SYSTEM_OPEN_ANIM_START, &Me::showBtns, When::Live);
  On(N::MAINUI_SYSTEM_OPEN_SET_POS, &Me::showBtns, When::Live);
  On(N::OPEN_SKILL_IN_NEWBIE, &Me::OnNovicePoint, When::Live);
  On(N::MAINUI_UPDATE_SKILL_CD, &Me::OnCooldown, When::Live);
  On(N::UI_MAIN_DUNGEON_IN_SCENE, &Me::RefreshRage, When::Live);
  On(N::UPDATE_RAGEVALUE, &Me::OnRage, When::Live);
  On(N::ROLE_SKILL_RAGE_RELEASE, &Me::ReleaseRage, When::Live);
  On(N::ROLE_ATTRIBUTE_UPDATE_LEVEL, &Me::refreshAllSkillLock, When::Live);
  On(N::UI_MAIN_DUNGEON_OUT_SCENE, &Me::RefreshLocksAndRage, When::Live);
  On(N::EVENT_UPDATE_SKILLSEAT, &Me::RefreshLocksAndRage, When::Live);
  On(N::REFRESH_WUXUE_SLOT_INFO, &Me::RefreshLocksAndRage, When::Live);
  On(N::BUFF_LIST_UPDATE, &Me::OnBuffs, When::Live);
  On(N::UPDATE_PARCEL_ITEM, &Me::AskForBottles);
  On(N::DELETE_PARCEL_ITEM_SUC, &Me::AskForBottles);
  On(N::ROLE_MEDIC_CMD_DRUG_EQUIP, &Me::AskForBottles);
  On(N::ROLE_MEDIC_CMD_DRUG_OPNE, &Me::AskForBottles);
  On(N::ROLE_MEDIC_GET_DRUG_EQUIP_LIST, &Me::updateBottle, When::Live);
  On(N::HORSE_SELECT_UPDATE, &Me::OnMountChanged, When::Live);
  On(N::USE_HP_BOTTLE, &Me::DrinkIfLow, When::Live);
  On(N::USE_HP_BOTTLE_TIP, &Me::ShowBottleTip, When::Live);
}

void MainSkillControlMediator::Attach(const Ref<SceneNode>& panel) {
  // A second notification while the view lives is ignored; otherwise each button would get its
  // handlers twice and one press would act twice.
  if (view) return;
  view.Adopt(panel);
  if (!view) return;
  bindEvent();
  refreshAllSkillLock();
  // Only asks for the list; the bottle button is filled in by updateBottle when the list is
  // announced.
  AskForBottles();
  RefreshRage();
  NewGuideProxy::RegisterChildTrigger(view.Node(), NewGuidePosition::Skill);
}

void MainSkillControlMediator::bindEvent() {
  Click(view->btnJump, jumpOnClick);
  Click(view->btnSwitch, switchOnClick);
  Click(view->btnHPAdd, [this] { addHPOnClick(); });
  BindMainAttack();
  for (int behaviour = 1; behaviour <= MainSkillControlView::kSkills; ++behaviour) bindSkill(behaviour);
  // Dodge and rage have behaviour ids outside the loop's range, so they are bound on their own.
  bindSkill(SkillProxy::kDodgeBehavior);
  bindSkill(SkillProxy::kRageBehavior);
  BindKeys();
}

// One who moves the mouse over the scene has the other hand on these.
void MainSkillControlMediator::BindKeys() {
  HotKey::Add(view->btnSkillMain, {' '});
  for (int behaviour = 1; behaviour <= MainSkillControlView::kSkills; ++behaviour) {
    // The digit follows from the behaviour: 1 gives '1' and 4 gives '4'. A fifth skill would share
    // '5' with the bottle below.
    HotKey::Add(view->ButtonOf(behaviour)->skillTouch, {'0' + behaviour});
  }
  HotKey::Add(view->btnHPAdd, {'5'});
  HotKey::Add(view->rage->skillTouch, {'r'});
  HotKey::Add(view->dodge->skillTouch, {'q'});
  HotKey::Add(view->btnJump, {'q'});  // stands in the same place, out of battle
  HotKey::Add(view->btnSwitch, {'e'});
}

void MainSkillControlMediator::BindMainAttack() {
  view->btnSkillMain->clicked.Add([this] {
    if (IsDisguised(true)) return;
    // Automatic task running and auto attack are stopped before the hero's own attack is
    // requested.
    SendNotification(NotificationConstant::INTERRUPT_TASK_AUTO_EXECUTION, "mainuiskill470");
    SendNotification(NotificationConstant::ROLE_CONTROL_PAUSE_AUTO_ATTACK);
    skillMainOnClick(true);
  });
  pulse_.Pass(0, false);
  view->longPress->onLongPress.Add(this, &MainSkillControlMediator::HoldMainAttack);
  // A pulse may have shrunk the button to 0.95, so it gets its full size back when the press
  // leaves it.
  view->longPress->onLeave.Add([this] { view->btnSkillMain->Node().Transform().SetLocalScale(Vector3::One); });
}

// A cast that was called off is asked for all the same: the battle knows, and refuses it.
void MainSkillControlMediator::bindSkill(int behaviour) {
  const auto slot = view->ButtonOf(behaviour);
  // Holds the button itself but reads its state at each event, so a button disabled after binding
  // stops reacting without being bound again.
  const auto works = [button = slot->button] { return button && button->interactable; };
  SkillTouchController& touch = *slot->skillTouch;
  touch.onMoveStart.Add([=, this] {
    if (!works()) return;
    skillOnClick(behaviour, true);
    SendNotification(NotificationConstant::INTERRUPT_TASK_AUTO_EXECUTION, "mainuiskill 539");
  });
  touch.onMove.Add([=](Vector2 thumb, bool cancel) {
    if (works()) skillOnDrag(behaviour, thumb, cancel);
  });
  touch.onMoveEnd.Add([=, this](bool /*cancel*/) {
    // What the press has shown goes with it, also in the midst of a jump.
    if (!GroundedHero()) ActBatScriptlet::Instance()->indicator->hideIndicator();
    if (!works()) return;
    skillOnClick(behaviour, false);
    SendNotification(NotificationConstant::ROLE_CONTROL_PAUSE_AUTO_ATTACK);
  });
  touch.onSkillTipsShow.Add([=, this](bool show) {
    // The view is checked here because setSKillMiniData uses it unchecked.
    if (view) setSKillMiniData(SkillProxy::GetSkillIDByBehaviour(behaviour), show);
  });
  slot->onCDOver = [=, this] { OnCooledDown(behaviour); };
}

void MainSkillControlMediator::OnToggled(bool shown) {
  view.Node()->SetActive(shown);
  if (shown) RefreshRage();
}

void MainSkillControlMediator::OnMainScreenOpen() {
  // Only takes the lock off. Putting it on is left to OnBuffs, which acts when the state changes.
  if (!RoleInfoProxy::Instance()->isRoleInLockSKill()) showLockSkill(false);
  RefreshRage();
}

void MainSkillControlMediator::showBtns(int feature) {
  if (feature == OpenSystemType::OPEN_SYSTEM_MADICINE) {
    ShowPart(view->btnHPAdd, true);
    view->btnHPAdd->Node().Rect()->SetAnchored({423, -6.5f});
  }
  if (feature == OpenSystemType::OPEN_SYSTEM_SKILL) refreshAllSkillLock();
  RefreshRage();
}

void MainSkillControlMediator::OnNovicePoint(const NovicePos& point) {
  constexpr int kFirstSkillLesson = 63, kLastSkillLesson = 65;
  // Both ends belong to the range: points 63, 64 and 65 go on to the novice guide, 62 and 66 are
  // dropped.
  if (point.id < kFirstSkillLesson || point.id > kLastSkillLesson) return;
  SendNotification(NotificationConstant::START_DO_NOVICE, point.Trigger);
}

bool MainSkillControlMediator::IsDisguised(bool withTip) {
  return NewTaskProxy::Instance()->IsCamouflageState(withTip);
}

bool MainSkillControlMediator::IsSkillOpen() {
  return SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_SKILL);
}

Ref<Hero> MainSkillControlMediator::GroundedHero() {
  const auto hero = SceneController::CurrentHero();
  // Gives none without a hero, without his battle controller or in mid-jump, so callers may use
  // BatCtrl() on the result unchecked.
  return hero && hero->BatCtrl() && !hero->IsJump() ? hero : nullptr;
}

// A mounted hero counts as none: the press that finds him riding only asks him to dismount, and
// the action has to be asked for again once he is on foot.
Ref<Hero> MainSkillControlMediator::HeroOnFoot() {
  const auto hero = GroundedHero();
  if (!hero || !hero->isRidingHorse) return hero;
  if (dismount_.Begin()) hero->RequestDisMountMyHorse();  // a held button asks in every frame
  return {};
}

void MainSkillControlMediator::MarkOwnAct() {
  RoleControlProxy::MarkSelfOperate();
  BotProxy::Instance()->stopBotRequest();
}

// Called with true when the finger goes down and with false when it lifts. The disguise tip is
// allowed only on the second call, so one press doesn't show it twice.
void MainSkillControlMediator::skillOnClick(int behaviour, bool onlyPointDown) {
  if (!IsSkillOpen() || IsDisguised(!onlyPointDown)) return;
  const auto hero = HeroOnFoot();
  if (!hero) return;
  if (const int skill = SkillProxy::GetSkillIDByBehaviour(behaviour); skill != 0) {
    const auto battle = hero->BatCtrl();
    // On cooldown the indicator is closed and the method ends before MarkOwnAct, so such a press
    // doesn't stop the bot.
    if (GameCDMgr::getInstance().checkGameCD(skill)) return battle->SwitchIndicatorOpen(skill, false);
    const auto cast = [=, this] { OnCast(behaviour, skill); };
    if (onlyPointDown) {
      battle->SwitchIndicatorOpen(skill, true);
    } else if (!battle->TryRequestCastSkill(skill, false, cast, SkillProxy::CheckSkillIgnoreAbnormalState(skill))) {
      // A refused cast has to close the indicator that the press opened.
      battle->SwitchIndicatorOpen(skill, false);
    }
  }
  // Also reached when the slot holds no skill or the cast was refused: the attempt alone counts as
  // the player's own act.
  MarkOwnAct();
}

void MainSkillControlMediator::OnCast(int behaviour, int skill) {
  SkillProxy::updateSkillCD(skill, SkillProxy::getSkillCD(skill));
  SendNotification(NotificationConstant::MAINUI_SKILL_SEND);
  // In the novice's dungeon the cooldown is drawn right here; elsewhere it is drawn when
  // OnCooldown is notified.
  if (const auto dungeon = Facade::Proxy<MainDungeonProxy>(); dungeon && dungeon->isInNewBieDungeon()) {
    showReleaseSKill(behaviour, SkillProxy::GetSkillIDByBehaviour(behaviour));
  }
}

void MainSkillControlMediator::skillOnDrag(int behaviour, Vector2 thumb, bool cancel) {
  if (!IsSkillOpen() || IsDisguised(false)) return;
  // Uses GroundedHero rather than HeroOnFoot, so dragging doesn't ask a rider to dismount.
  const auto hero = GroundedHero();
  const int skill = SkillProxy::GetSkillIDByBehaviour(behaviour);
  if (!hero || skill == 0 || GameCDMgr::getInstance().checkGameCD(skill)) return;
  hero->BatCtrl()->TryPreProcessAct(skill, thumb, cancel);
}

void MainSkillControlMediator::setSKillMiniData(int skill, bool value) {
  value ? view->skillMiniView->ShowSkill(skill) : HideParts(view->skillMiniView);
}

void MainSkillControlMediator::hideSkillMiniInPos(Vector2 position) {
  // Hides the hint only if it stands at exactly this position, so one that has since moved to
  // another button stays.
  if (view && view->skillMiniView->Node().Rect()->Anchored() == position) HideParts(view->skillMiniView);
}

void MainSkillControlMediator::OnCooldown(const Ptr<IdValueVO<int, int>>& started) {
  // The pair carries the behaviour as its id and the skill as its value.
  showReleaseSKill(started->id, started->value);
}

void MainSkillControlMediator::showReleaseSKill(int behaviour, int skill) {
  if (view && IsSkillOpen()) view->showSkillCD(behaviour, GameCDMgr::getInstance().getGameCD(skill));
}

// Runs when a slot's cooldown ends. If the role is under a skill lock by then, the slot changes
// from cooling down to locked instead of becoming ready.
void MainSkillControlMediator::OnCooledDown(int behaviour) {
  const auto slot = view->ButtonOf(behaviour);
  // The end of a buff doesn't unlock the dodge, so it is never left locked here.
  const bool exempt = behaviour == SkillProxy::kDodgeBehavior || IsFreeCast(behaviour);
  if (exempt || !RoleInfoProxy::Instance()->isRoleInLockSKill()) return slot->cdOver();
  slot->showLockSkill(true);
  slot->lockCDOver();
}

// A click passes true and a held button false; the flag only reaches the view's effect, the attack
// is the same.
void MainSkillControlMediator::skillMainOnClick(bool stopLast) {
  const auto hero = HeroOnFoot();
  if (!hero) return;
  hero->BatCtrl()->TryRequestBaseAttack();
  SendNotification(NotificationConstant::START_DO_NOVICE, NoviceTrigger::OnClickButtonAttack);
  if (view) view->showSkillMainEffect(stopLast);
  MarkOwnAct();
}

void MainSkillControlMediator::HoldMainAttack() {
  constexpr float kBetweenPulses = 0.5f;
  if (IsDisguised(false)) return;
  skillMainOnClick(false);
  // The attack is requested on each call, but the button pulses at most once in 0.5 seconds. A
  // pulse takes 0.1 seconds down and 0.1 up, so it is over before the next one starts.
  if (!pulse_.Pass(kBetweenPulses)) return;
  const auto button = RefTo(&view->btnSkillMain->Node());
  Sequence().Append(Tween::Scale(button, Vector3::One * 0.95f, 0.1f)).Append(Tween::Scale(button, Vector3::One, 0.1f));
}

// The first check that fails decides which tip is shown, so their order matters: a bot in a scene
// without jumps is told about the bot. IsDisguised shows its own tip.
void MainSkillControlMediator::jumpOnClick() {
  constexpr int kFeature = OpenSystemType::OPEN_SYSTEM_FLY;
  if (BotProxy::Instance()->InBot()) return Tip(21801023);
  if (SceneForbids(SceneFunction::Jumps)) return Tip(21801022);
  if (IsDisguised(true)) return;
  if (!SystemOpenProxy::HasLevelFor(kFeature)) return Tip(21801024, SystemOpenProxy::OpenLevel(kFeature));
  if (SceneController::CurrentHero() && BattleProxy::inBattle()) return Tip(21801025);
  SendNotification(NotificationConstant::ROLE_CONTROL_JUMP);
}

void MainSkillControlMediator::switchOnClick() {
  if (IsDisguised(true)) return;
  SendNotification(NotificationConstant::INTERRUPT_TASK_AUTO_EXECUTION, "mainuiskill 458");
  // The tip appears only if there is a scene and it found no target to select.
  if (const auto scene = SceneController::Instance(); scene && !scene->ManualSelectTarget()) Tip(21801916);
}

void MainSkillControlMediator::RefreshRage() { view->rage->updateRageEffect(); }

void MainSkillControlMediator::OnRage() {
  RefreshRage();
  RageSkillView::removeCD();
}

void MainSkillControlMediator::ReleaseRage() {
  // Goes straight to the release step, as no press came before it: the skill is cast without
  // opening the indicator.
  if (SystemOpenProxy::HasLevelFor(OpenSystemType::OPEN_SYSTEM_ANGER)) skillOnClick(SkillProxy::kRageBehavior, false);
}

void MainSkillControlMediator::RefreshLocksAndRage() {
  refreshAllSkillLock();
  RefreshRage();
}

// The novice's dungeon lends the role a higher level.
void MainSkillControlMediator::refreshAllSkillLock() {
  const auto dungeon = Facade::Proxy<MainDungeonProxy>();
  const bool novice = dungeon && dungeon->isInNewBieDungeon();
  // Without the dungeon proxy the real level counts. A role of level 3 that is lent level 40 has
  // its seats judged at 40 while in the novice's dungeon.
  const int level = novice ? dungeon->getNewBieFakeLv() : MyRole().level, clan = MyRole().clan;
  const auto refresh = [&](int behaviour, Row<SkillSeatPo> seat) {
    const auto skill = Find<NewSkillPo>(SkillProxy::GetSkillIDByBehaviour(behaviour));
    view->ButtonOf(behaviour)->refreshSkillLock(level, seat, skill, clan, !novice);
  };
  for (int behaviour = 1; behaviour <= MainSkillControlView::kSkills; ++behaviour) {
    refresh(behaviour, SkillProxy::GetSkillSeat(clan, SkillProxy::getSkillSeatByBehaviorType(behaviour)));
  }
  // Rage has no seat in the table, so it passes an empty row.
  refresh(SkillProxy::kRageBehavior, {});
}

void MainSkillControlMediator::OnBuffs() {
  const auto role = RoleInfoProxy::Instance();
  const bool locked = role->isRoleInLockSKill();
  // Stores the new state and compares it with the old in one step. Going from unlocked to locked
  // repaints the buttons once; further buff updates while still locked leave them alone.
  if (std::exchange(role->waslockSkill, locked) != locked) showLockSkill(locked);
  RefreshRage();
}

// Buttons that the level still locks keep their look.
void MainSkillControlMediator::showLockSkill(bool isLockSkill) {
  const auto lock = [&](int behaviour) {
    if (SkillProxy::GetSkillIDByBehaviour(behaviour) == 0) return;
    // Skills that ignore abnormal states are shown unlocked even during a lock. With isLockSkill
    // false the result is false for every button.
    view->ButtonOf(behaviour)->showLockSkill(isLockSkill && !IsFreeCast(behaviour));
  };
  view->lockMainSKill(isLockSkill);
  for (int behaviour = 1; behaviour <= MainSkillControlView::kSkills; ++behaviour) {
    const auto seat = SkillProxy::GetSkillSeat(MyRole().clan, SkillProxy::getSkillSeatByBehaviorType(behaviour));
    // Reaching the level is enough: with needLv 30, a role of level 29 is skipped and one of level
    // 30 is updated. A behaviour without a seat is skipped too.
    if (seat && MyRole().level >= seat->needLv) lock(behaviour);
  }
  if (SystemOpenProxy::HasLevelFor(OpenSystemType::OPEN_SYSTEM_ANGER)) lock(SkillProxy::kRageBehavior);
}

bool MainSkillControlMediator::IsFreeCast(int behaviour) {
  return SkillProxy::CheckSkillIgnoreAbnormalState(SkillProxy::GetSkillIDByBehaviour(behaviour));
}

void MainSkillControlMediator::AskForBottles() {
  SendNotification(NotificationConstant::ROLE_MEDIC_CMD_DRUG_EQUIP_LIST);
}

// The first equipped bottle still in the bag wins, in the order of the list. If the first has 0
// left and the second 3, the second is shown with 3.
void MainSkillControlMediator::updateBottle(const List<int>& equipped) {
  for (const int id : equipped) {
    const int count = ItemProxy::Instance()->GetParcelItemNumByID(id);
    if (count > 0) return view->showHPBottle(id, count);
  }
  // Id 0 stands for no bottle; addHPOnClick and DrinkIfLow test currentHPID against it.
  view->showHPBottle(0, 0);
}

// Drinks the shown bottle, or opens the medicine tab if none is shown or the bag has run out of
// it. Full health, death and cooldown each end with a tip instead, and don't lead to the tab.
void MainSkillControlMediator::addHPOnClick() {
  view->showHPBottleTip(false);
  if (!RequireOpen(OpenSystemType::OPEN_SYSTEM_MADICINE, 21801026)) return;
  if (view->currentHPID != 0) {
    const auto hero = SceneController::CurrentHero();
    if (!hero) return;
    if (hero->characterVo->batHp >= hero->characterVo->batHpMax) return Tip(21801027);
    if (hero->characterVo->batHp < 1) return Tip(21801028);
    if (GameCDMgr::getInstance().checkGameCD(GameCDMgr::HPBottleCD)) return Tip(21801029);
    if (ItemProxy::Instance()->GetParcelItemNumByID(view->currentHPID) > 0) return requestUseHPBottle();
  }
  SendNotification(NotificationConstant::ROLE_ATTRIBUTE_TAB_SHOW, GlobalPanelEnum::RolePanelIndex::MedicView);
}

void MainSkillControlMediator::DrinkIfLow() {
  const auto hero = SceneController::CurrentHero();
  if (!hero || view->currentHPID == 0 || GameCDMgr::getInstance().checkGameCD(GameCDMgr::HPBottleCD)) return;
  const CharacterVo& record = *hero->characterVo;
  // Strictly below the threshold: with a maximum of 1000 and a rate of 0.5, the hero drinks at 499
  // but not at 500. The casts keep the comparison in floating point.
  if (static_cast<float>(record.batHp) < static_cast<float>(record.batHpMax) * MedicamentProxy::getAutoRecoverRate()) {
    requestUseHPBottle();
  }
}

void MainSkillControlMediator::requestUseHPBottle() {
  constexpr float kCooldownSeconds = 15, kTickSeconds = 0.05f;
  const int id = view->currentHPID;
  // DrinkIfLow doesn't look at the stock, so an empty one is caught here before a request or a
  // cooldown starts.
  if (ItemProxy::Instance()->GetParcelItemNumByID(id) < 1) return;
  if (MedicamentProxy::Instance()->isOnlyOneHPPoint()) SendNotification(NotificationConstant::USE_HP_BOTTLE_TIP);
  SendNotification(NotificationConstant::SEND_USER_ITEM, New<UserItemVo>(id, 1, -1));
  // The cooldown starts with the request, without waiting for an answer. For 15 seconds it holds
  // back both the button and the automatic drink, which check the same key.
  GameCDMgr::getInstance().startCDTimer(GameCDMgr::HPBottleCD, kCooldownSeconds, kTickSeconds);
}

void MainSkillControlMediator::ShowBottleTip() { view->showHPBottleTip(true); }

}  // namespace G
