#include "features/bosses/widgets/TopBossInfo.h"

#include "config/records/TransmitPo.h"
#include "features/dungeons/MainDungeonProxy.h"
#include "framework/NotificationConstant.h"
#include "ui/Widgets.h"
#include "util/RateGate.h"
#include "world/characters/Hero.h"
#include "world/characters/Monster.h"
#include "world/scene/SceneController.h"

namespace G {

void TopBossInfo::Fields(Binder& b) {
  TopBossBar::Fields(b);
  b.PartIfAny(btnInspire, "BtnInspire");
  b.PartIfAny(btnNextLevel, "BtnNextLevel");
}

void TopBossInfo::Created() {
  Click(btnInspire, OnClickInspireBtn);
  Click(btnNextLevel, OnClickNextLevelBtn);
}

void TopBossInfo::Frame() {
  constexpr int kLookEveryFrames = 180;
  if (!monster && EveryNth(kLookEveryFrames)) {
    showBossInfo = false;
    Node().SetActive(false);
  }
  TopBossBar::Frame();
}

void TopBossInfo::ShowBossInfo(int uid) {
  Node().SetActive(true);
  showBossInfo = true;
  const auto scene = SceneController::Instance();
  if (const auto character = scene ? scene->getCharacter(uid) : nullptr) Show(character->As<Monster>());
}

void TopBossInfo::SwitchMenuButton(bool active) { Node().SetActive(active && showBossInfo); }

void TopBossInfo::OnClickInspireBtn() {
  NoteSender::SendNotification(NotificationConstant::OPEN_INSPIRE, MainDungeonProxy::Instance()->GetDungeonID());
}

void TopBossInfo::OnClickNextLevelBtn() {
  const auto hero = SceneController::CurrentHero();
  const auto gate = hero ? SceneController::Instance()->getSceneFirstTransmitPo() : Row<TransmitPo>();
  if (!gate) return;
  NoteSender::SendNotification(NotificationConstant::ROLE_CONTROL_SWITCH_AUTO_BATTLE, false);
  hero->FindRoad(
      Vector3{static_cast<float>(gate->posX), static_cast<float>(gate->posY), static_cast<float>(gate->posZ)} * 0.01f);
}

}  // namespace G
