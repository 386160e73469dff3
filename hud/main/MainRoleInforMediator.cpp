/*
 * Keeps the role panel of the main screen in step with the game. The constructor subscribes the
 * handlers, `Adopt` takes over the loaded panel, wires its buttons and paints it once from the
 * proxies, and from then on each notification repaints its own part. The notifications may come
 * before the panel does, so handlers either test `view` themselves or are registered with
 * `When::Live`. Clicks on a battle mode go out as requests, and the badge is drawn from the hero's
 * own data.
 */
#include "hud/main/MainRoleInforMediator.h"

#include "features/appearance/AppearanceNotes.h"
#include "features/appearance/DecorateOverProxy.h"
#include "features/items/ItemNotes.h"
#include "features/items/ResourcePointProxy.h"
#include "features/items/ResourcePointType.h"
#include "features/pets/PetNotes.h"
#include "features/pets/PetProxy.h"
#include "features/recharge/RechargeNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "features/role/RoleNotes.h"
#include "features/role/StateLvProxy.h"
#include "features/shop/ShopNotes.h"
#include "features/teams/TeamNotes.h"
#include "framework/Facade.h"
#include "gm/GmNotes.h"
#include "hud/HudNotes.h"
#include "hud/OwnNotes.h"
#include "hud/buffs/BuffView.h"
#include "ui/Widgets.h"
#include "ui/helpers/SceneNodeUtil.h"
#include "ui/helpers/SoundUtil.h"
#include "ui/input/ClickWithSound.h"
#include "ui/widgets/LevelIcon.h"
#include "util/BuildingConfig.h"
#include "world/WorldNotes.h"
#include "world/characters/Hero.h"
#include "world/control/RoleControlProxy.h"
#include "world/control/ePkModeType.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneType.h"

namespace G {

MainRoleInforMediator::MainRoleInforMediator() : WindowMediator("MainRoleInforMediator") {
  namespace N = NotificationConstant;
  using M = MainRoleInforMediator;
  On(N::MAIN_UI_SHOW_ROLE_INFO, &M::Adopt);
  On(N::MAIN_UI_OPEN, &M::OnMainOpened);
  On(N::MAIN_UI_ALL_LOADED, &M::OnAllLoaded);
  On(N::ROLE_ATTRIBUTE_UPDATE_LEVEL, &M::OnLevelChanged);
  // The handlers registered with `When::Live` use `view` without a test. One that is moved to a
  // plain `On` needs its own check, as `OnLevelChanged` has.
  On(N::ROLE_ATTRIBUTE_UPDATE, &M::OnAttributesChanged, When::Live);
  On(N::MAINUI_UI_ON_TOGGLE_RIGHT_BOTTOM_CLICK, &M::OnMenuToggled, When::Live);
  On(N::ROLE_HP_UPDATE, &M::ShowHp, When::Live);
  On(N::ROLE_CHANGE_BATTLE_MODE_SEND_BACK, &M::ShowPKMode, When::Live);
  On(N::ON_SCENE_LOADED, &M::ShowPKMode, When::Live);  // an arena has its own
  On(N::SERVER_DAY_UPDATE, &M::ShowMaxLevel, When::Live);
  On(N::TOTAL_BATTLE_POWER_CHANGE, &M::ShowPower, When::Live);
  On(N::RESOURCEPOINT_UPDATA, &M::ShowMoney, When::Live);
  On(N::REFRESH_TEAM_POS, &M::ShowPet, When::Live);
  On(N::UPDATE_DECORATE_PHOTO_VIEW, &M::ShowPhotoFrame, When::Live);
  On(N::BUFF_LIST_UPDATE, &M::setBuff, When::Live);
  On(N::SIGNAL_CHANGE, &M::ShowSignal, When::Live);
  On(N::BATTERY_VALUE_CHANGE, &M::ShowBattery, When::Live);
  On(N::TEAMROLE_FOCUS, &M::HideChoice, When::Live);
}

void MainRoleInforMediator::Adopt(const Ref<SceneNode>& panel) {
  // Once a panel is held, a repeated notification ends here, so the click handlers below are not
  // added twice.
  if (view || !view.Adopt(panel)) return;
  BindButtons();
  SchoolHead(view->imgAvatar, MyRole().clan);
  ShowHp();
  ShowLevel();
  ShowMoney();
  ShowPower();
  ShowPet();
  ShowPhotoFrame();
  ShowPKMode();
  setBuff();  // they were asked for before the screen began to load
}

void MainRoleInforMediator::BindButtons() {
  Click(view->btnPKAll, [this] { PKModeOnClick(ePkModeType::PK_KILL); });
  Click(view->btnPKPeace, [this] { PKModeOnClick(ePkModeType::PK_PEACE); });
  Click(view->btnPKGuild, [this] { PKModeOnClick(ePkModeType::PK_GUILD); });
  Click(view->btnPKTeam, [this] { PKModeOnClick(ePkModeType::PK_TEAM); });
  // The build is tested at the click, not here: the button is wired in every build but opens
  // nothing outside a debug one.
  view->gmBtn->clicked.Add([] {
    if (BuildingConfig::isDebug) SendNotification(NotificationConstant::UI_GMVIEW_OPEN);
  });
  // The list is fetched at the click, so the window gets the buffs of that moment and not those of
  // the binding.
  view->buffView->onBuffAddHandler = [] {
    SendNotification(NotificationConstant::BUFF_LIST_VIEW_OPEN,
                     RoleInfoProxy::removeNoneIconBuff(RoleInfoProxy::Instance()->getBuffs()));
  };
}

// Sends the wish only. The badge changes when ROLE_CHANGE_BATTLE_MODE_SEND_BACK runs `ShowPKMode`,
// so it doesn't show a mode before the hero has it.
void MainRoleInforMediator::PKModeOnClick(int type) {
  // Without a current scene the request still goes out; only the one dungeon type blocks it.
  const auto scene = SceneController::curScenePo;
  if (scene && scene->type == SceneType::Dungeon && scene->subType == SceneSubType::PeachRobbery)
    return;  // it is fixed
  view->ShowPKModeBtn(false);
  RoleControlProxy::SendPkMode(type);
}

// The old buffs are cleared before the new ones are asked for, so that the clearing can't wipe an
// answer. Both calls stand before the test of `view`, because the list has to be requested even
// when the panel isn't there yet; `Adopt` then paints what has come.
void MainRoleInforMediator::OnMainOpened() {
  RoleInfoProxy::Instance()->clearAllBuff();
  RoleInfoProxy::Instance()->inquireMyBuff();
  if (!view) return;
  setBuff();
  view->ShowPKModeBtn(false);
}

// `Adopt` paints neither signal nor battery: those two texts are filled only by the handlers of
// SIGNAL_CHANGE and BATTERY_VALUE_CHANGE.
void MainRoleInforMediator::OnAllLoaded() {
  const auto device = Facade::Proxy<PhoneInforProxy>();
  device->setBattery();
  device->setSignal();
  RoleInfoProxy::requestWorldBuffState();
  if (view) view->ShowPKModeBtn(false);
}

// The world buff state is asked for at each new level, panel or not. The rest is drawing and needs
// the view.
void MainRoleInforMediator::OnLevelChanged() {
  RoleInfoProxy::requestWorldBuffState();
  if (!view) return;
  view->ShowPKModeBtn(false);
  ShowLevel();
  ShowPower();
}

void MainRoleInforMediator::OnAttributesChanged() {
  ShowHp();
  ShowPower();
}

void MainRoleInforMediator::OnMenuToggled(bool active) { view->SwitchMenuButton(active); }

void MainRoleInforMediator::ShowHp() { view->ShowHeroHp(); }

// Takes the mode from the hero rather than from the notification, so the same method serves the
// reply, a loaded scene and the first painting. Without a hero the badges stay as they are.
void MainRoleInforMediator::ShowPKMode() {
  if (const auto hero = SceneController::CurrentHero()) view->ShowPKMode(hero->characterVo->pkMode);
}

void MainRoleInforMediator::ShowLevel() {
  view->iconLevel->SetLv(MyRole().level);
  ShowMaxLevel();
}

// Apart from `ShowLevel` because SERVER_DAY_UPDATE calls it too, with the level unchanged. With a
// limit of 80 the mark is off at level 79 and on from 80.
void MainRoleInforMediator::ShowMaxLevel() { view->goMaxLevel->SetActive(MyRole().level >= StateLvProxy::limitLv()); }

void MainRoleInforMediator::ShowPower() { SceneNodeUtil::CreateBattlePower(view->numRoot, MyRole().totalPower, -3); }

void MainRoleInforMediator::ShowMoney() {
  constexpr int kMyriad = 10000;
  const auto points = ResourcePointProxy::Instance();
  const int copper = points->getPoint(ResourcePointType::COPPER);
  view->txtGold->SetText(Format("{0}", points->getPoint(ResourcePointType::GOLDINGOT)));
  // Copper is shortened only above 10000, and the division drops the rest: 10000 is written in
  // full, 10001 becomes 1 with the localized suffix, 25999 becomes 2 with it. Gold is always
  // written in full.
  view->txtCoin->SetText(copper > kMyriad ? Format("{0}{1}", copper / kMyriad, KLocalization::GetLocalString(19910031))
                                          : Format("{0}", copper));
}

void MainRoleInforMediator::ShowPet() {
  const auto leader = PetProxy::Instance().leaderPet()->pet();
  // `pet()` may be null when no pet leads; the placeholder comes from the same atlas.
  view->imgPet->SetSprite(PetProxy::PET_ATLAS, leader ? leader->pet->icon : "noPet", true);
}

void MainRoleInforMediator::ShowPhotoFrame() {
  DecorateOverProxy::SetDecoPhotoIconMySelf(view->EImgHeadBG, false, Image::Type::Simple);
}

// Filters the list in the same way as the click handler in `BindButtons`, so the row and the
// window agree on which buffs exist.
void MainRoleInforMediator::setBuff() {
  view->buffView->showBuff(RoleInfoProxy::removeNoneIconBuff(RoleInfoProxy::Instance()->getBuffs()));
}

void MainRoleInforMediator::HideChoice() { view->chooseBG->SetActive(false); }

}  // namespace G
