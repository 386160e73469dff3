#include "standin/VillageRoad.h"

#include "engine/canvas/Ui.h"
#include "features/items/ItemProxy.h"
#include "features/quests/NewTaskProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "login/channels/HvsdkGameHandler.h"
#include "net/NetworkProxy.h"
#include "standin/StandIn.h"
#include "standin/server/Errand.h"
#include "ui/UIManager.h"
#include "ui/dialogs/GeneralOperationBox.h"
#include "world/Ground.h"
#include "world/characters/Hero.h"
#include "world/scene/SceneController.h"

using engine::Vector3;
using G::SceneController;

namespace {

constexpr char kNpcDialog[] = "NpcDialogPanel";

// None until its model has come.
engine::Ref<G::Character> Seen(int id) {
  const auto character = SceneController::Instance()->getCharacter(id);
  return character && character->modelObj ? character : nullptr;
}

bool Holds(int quest) { return bool(G::NewTaskProxy::Instance()->GetITriggerTask(quest)); }
bool HasPotion() { return bool(G::ItemProxy::Instance()->GetParcelItemVOByID(errand::kPotion)); }
bool HasRisen() { return G::MyRole().level == 2; }
bool BarRuns() { return G::GeneralOperationBox::currType == G::OperationType::Teleport; }
bool InCity() { return Player::SeesGame() && SceneController::curScenePo->id == errand::kCity; }

}  // namespace

std::vector<Station> VillageRoad::Stations() {
  constexpr Vector3 kSquare{48, 0, 58}, kTransmitPoint{20, 0, 150};
  const auto await = [this](const Player::Test& reached) { return [=, this] { return player_.Await(reached); }; };
  return {
      {"walk", [=, this] { return player_.WalkTo(kSquare, 1); }},
      {"another player", [this] { return SeeStrangerWalk(); }},
      {"talk", [this] { return TalkToElder(errand::kGreeting); }},
      {"quest taken", await([] { return Holds(errand::kHunt); })},
      {"kill", [this] { return KillWolf(); }},
      {"item", await(HasPotion)},
      {"level", await(HasRisen)},
      {"quest handed in", [this] { return TalkToElder(errand::kReport); }},
      // Who stops on it is sent on when its bar is full.
      {"transmit point", [=, this] { return player_.WalkTo(kTransmitPoint, 1) && player_.Wait(BarRuns); }},
      {"teleport", [this] { return player_.Wait(std::not_fn(BarRuns)); }},
      {"city", await(InCity)},
      {"lost line", [this] { return CutLine() && road_.Return() && InCity(); }},
      {"logout", [this] { return LogOut(); }},
      {"second entry", [this] { return road_.Return() && InCity() && HasPotion() && HasRisen(); }},
  };
}

bool VillageRoad::CutLine() {
  standIn_.Order("cut");
  return player_.Await([] { return !G::NetworkProxy::Instance().connected(); });
}

bool VillageRoad::SeeStrangerWalk() {
  constexpr float kWayAtLeast = 5;
  if (!player_.Wait([] { return bool(Seen(errand::kStranger)); })) return false;
  const auto stranger = Seen(errand::kStranger);
  const Vector3 start = stranger->Position();
  standIn_.Order("stroll");
  return player_.Await([&] { return stranger->currentStatus() == G::CharacterStatusType::MOVE; }) &&
         player_.Wait([&] { return G::GroundDistance(stranger->Position(), start) > kWayAtLeast; });
}

bool VillageRoad::ReadDialog() {
  return player_.Wait([] {
    if (!Player::Sees(kNpcDialog)) return true;
    engine::Ui::Click(G::UIManager::GetUI(kNpcDialog)->Find("Container/NextClick"));
    return false;
  });
}

// A tap on him leads there.
bool VillageRoad::TalkToElder(int quest) {
  constexpr float kInSight = 4;
  if (!player_.Await([=] { return Holds(quest) && Seen(errand::kElder); })) return false;
  const Vector3 elder = Seen(errand::kElder)->Position();
  if (!player_.WalkTo(elder, kInSight)) return false;
  player_.Tap(elder + Vector3::Up);
  return player_.Wait([] { return Player::Sees(kNpcDialog); }) && ReadDialog() &&
         player_.Await([=] { return !Holds(quest); });
}

bool VillageRoad::KillWolf() {
  constexpr float kReach = 2;
  if (!player_.Wait([] { return bool(Seen(errand::kWolf)); })) return false;
  const auto wolf = Seen(errand::kWolf);
  const auto strike = [&] {
    if (wolf->currentStatus() == G::CharacterStatusType::DIE) return true;
    engine::Ui::Click(G::UIManager::GetUI("MainView")->Find("RightBottom/SkillControl/Root/Skill/BtnSkillMain"));
    return false;
  };
  return player_.WalkTo(wolf->Position(), kReach) && player_.Await(strike);
}

// Under a channel that allows no logout the settings have no button for it.
bool VillageRoad::LogOut() {
  if (const auto channel = G::HvsdkGameHandler::Sdk; channel && !channel->canLoginout()) return Dismiss();
  return player_.Press("MainView", "CenterBottom/ChatBar/BtnSetting") &&
         player_.Press("SystemView", "MyInfo/BackLoginButton") && player_.Await(Player::SeesLogin);
}

bool VillageRoad::Dismiss() {
  standIn_.Order("dismiss");
  if (!player_.Await([] { return !Player::Message().empty(); })) return false;
  Player::ClearWay();
  return player_.Await(Player::SeesLogin);
}

bool VillageRoad::Promote() {
  standIn_.Order("promote");
  standIn_.Set("notices", R"({"list": [{"type": "公告", "title": "开服", "content": "欢迎"}], "isEject": 0})");
  return Dismiss() && road_.Return();
}
