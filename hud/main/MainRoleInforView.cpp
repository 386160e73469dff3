/*
 * Draws the role block of the main screen and refreshes by itself what has no notification.
 * `Fields` ties the members to the nodes of the template, `Created` sets the starting state, and
 * `Frame` polls health, VIP level and ping every few frames. The other values are pushed in from
 * outside through the public methods. The buttons for choosing a battle mode open and fold as one
 * group, whose state is read back from its close button.
 */
#include "hud/main/MainRoleInforView.h"

#include "config/helpers/ColorUtil.h"
#include "config/helpers/GameApp.h"
#include "features/pets/PetProxy.h"
#include "features/recharge/VipProxy.h"
#include "framework/Facade.h"
#include "hud/buffs/BuffView.h"
#include "net/NetMgr.h"
#include "ui/Widgets.h"
#include "ui/widgets/CommonProgressBar.h"
#include "ui/widgets/LevelIcon.h"
#include "world/camera/CameraController.h"
#include "world/characters/Hero.h"
#include "world/control/ePkModeType.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneState.h"

namespace G {

void MainRoleInforView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  // One node serves twice: as the picture of the frame and as the button on the head.
  b.Part(EImgHeadBG, "HeadBG");
  b.Part(btnRoleHead, "HeadBG");
  b.Part(imgAvatar, "HeadBG/Head");
  b.Part(chooseBG, "Infor/ChooseBG");
  b.Part(iconLevel, "LevelIcon");
  b.Part(goMaxLevel, "LevelMax");
  b.Part(hpBar, "HpBar");
  b.Part(txtHP, "TxtHP");
  b.Part(gmBtn, "BattlePowerBG");
  b.Part(numRoot, "BattlePowerBG/BattlePower");
  b.Part(btnAddGold, "ResourceBG/GoldAdd");
  b.Part(txtGold, "TxtGold");
  b.Part(txtCoin, "TxtCoin");
  b.Part(txtPing, "TxtPing");
  b.Part(txtSignal, "TxtSignal");
  b.Part(txtBattery, "TxtBattery");
  b.Part(btnVip, "VIPBG");
  b.Part(txtVip, "VIPBG/txt");
  b.Part(btnPet, "btnPet");
  b.Part(imgPet, "btnPet/icon");
  b.Part(buffView, "BuffRoot");
  // The badges and the buttons of the choice are children of this button, so hiding it takes them
  // all along.
  b.Part(btnMode, "BtnPKMode");
  b.Part(all, "BtnPKMode/All");
  b.Part(peace, "BtnPKMode/Peace");
  b.Part(guild, "BtnPKMode/Guild");
  b.Part(team, "BtnPKMode/Team");
  b.Part(btnClosePKMode, "BtnPKMode/BtnClose");
  b.Part(btnPKAll, "BtnPKMode/BtnPKAll");
  b.Part(btnPKPeace, "BtnPKMode/BtnPKPeace");
  b.Part(btnPKGuild, "BtnPKMode/BtnPKGuild");
  b.Part(btnPKTeam, "BtnPKMode/BtnPKTeam");
}

void MainRoleInforView::Created() {
  BaseUIView::Created();
  // Stands until `ShowVip` finds a current VIP record.
  txtVip->SetText("0");
  hpBar->SetChangeType(ValueChangeType::Lerp, 0.3f);
  Click(btnMode, [this] { ShowPKModeBtn(!IsPKModeActicve()); });
  Click(btnClosePKMode, [this] { ShowPKModeBtn(false); });
  ShowPKModeBtn(false);
}

void MainRoleInforView::Frame() {
  // With 60 frames a second this lets the work below through four times a second.
  if (!EveryNth(kRefreshFrames)) return;
  ShowHeroHp();
  if (const auto cameras = CameraController::instance) cameras->CheckIfShowDangerEffect();
  ShowVip();
  ShowPing();
}

// Called both by the poll and by the mediator on ROLE_HP_UPDATE. The bar takes the share, the text
// the plain figures.
void MainRoleInforView::ShowHeroHp() {
  const auto hero = SceneController::CurrentHero();
  if (!hero) return;
  const CharacterVo& vo = *hero->characterVo;
  hpBar->SetDest(0, vo.HpShare());
  txtHP->SetText(Format("{0}/{1}", vo.batHp, vo.batHpMax));
}

void MainRoleInforView::ShowPKMode(int type) {
  peace->SetActive(type == ePkModeType::PK_PEACE);
  guild->SetActive(type == ePkModeType::PK_GUILD);
  team->SetActive(type == ePkModeType::PK_TEAM);
  // Has to come last, as it reads what the three lines above have set. It is also the fallback:
  // PK_KILL and any unknown type light this badge, so exactly one of the four is on.
  all->SetActive(!peace->Active() && !guild->Active() && !team->Active());
}

// All five change together; `IsPKModeActicve` relies on that when it asks the close button alone.
void MainRoleInforView::ShowPKModeBtn(bool value) {
  for (const auto& button : {btnPKAll, btnPKPeace, btnPKGuild, btnPKTeam, btnClosePKMode}) ShowPart(button, value);
}

bool MainRoleInforView::IsPKModeActicve() const { return btnClosePKMode->Node().ActiveInScene(); }

void MainRoleInforView::SwitchMenuButton(bool active) {
  // In the open world the pet button is left untouched. Elsewhere it shows only while `active` is
  // false and the pet feature is open.
  if (SceneController::sceneState != SceneState::OpenWorld) ShowPart(btnPet, !active && PetProxy::IsSystemOpen());
}

void MainRoleInforView::ShowVip() {
  const auto vip = VipProxy::Instance();
  if (!vip || !vip->m_CurrentVip) return;
  const int level = vip->m_CurrentVip->GetLv();
  // Writes the text only when the level differs from the last one written. As `lastVip` starts at
  // -1, level 0 is written once too.
  if (std::exchange(lastVip, level) != level) txtVip->SetText(Format("{0}", level));
}

void MainRoleInforView::ShowPing() {
  constexpr int kSlow = 200, kBad = 800;
  // A line that has gone silent shows how long it has been.
  const float silence = GameApp::pingCount > 0 ? static_cast<float>((GameApp::pingCount - 1) * NetMgr::kHeartbeat) +
                                                     Clock::RealTime() - GameApp::m_HeatSendTime
                                               : 0;
  // The larger of the last measured ping and the present silence counts. With a PING of 80 and one
  // ping sent 0.05 s ago, 50 loses and 80 stays; after 1.2 s without an answer it reads 1200ms. Up
  // to 199 is fine, 200 to 799 fair, 800 and more poor.
  const int ping = ToInt(std::max(GameApp::PING, silence * 1000));
  txtPing->SetText(ColorUtil::ColorText(ping < kSlow ? kFine : ping < kBad ? kFair : kPoor, Format("{0}ms", ping)));
}

void MainRoleInforView::ShowSignal(PhoneInforProxy::Signal signal) const {
  using enum PhoneInforProxy::Signal;
  ShowPart(txtSignal, signal != NONE);
  // Every value but GOOD and Medium gets the poor colour; for NONE that doesn't matter, since the
  // text is hidden.
  const char* colour = signal == GOOD ? kFine : signal == Medium ? kFair : kPoor;
  txtSignal->SetText(ColorUtil::ColorText(colour, Localized(70002985)));
}

void MainRoleInforView::ShowBattery(int percent) const {
  // Zero and less count as unknown and hide the text.
  ShowPart(txtBattery, percent > 0);
  Localize(txtBattery, 70002986, percent);
}

}  // namespace G
