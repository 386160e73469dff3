#include "standin/VillageRoad.h"

#include "engine/canvas/Ui.h"
#include "engine/scene/Scene.h"
#include "features/quests/NewTaskProxy.h"
#include "features/quests/steps/SubmitItemMediator.h"
#include "features/quests/tracker/MultiNewTaskItem.h"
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

constexpr char kNpcDialog[] = "NpcDialogPanel", kPrompt[] = "FristView";

// None until its model has come.
engine::Ref<G::Character> Seen(int id) {
  const auto character = SceneController::Instance()->getCharacter(id);
  return character && character->modelObj ? character : nullptr;
}

// The nearest of that row that is alive.
engine::Ref<G::Character> Nearest(int row) {
  // Needs a hero in the scene, so Do looks for him before it asks for a wolf.
  const Vector3 here = SceneController::CurrentHero()->Position();
  engine::Ref<G::Character> nearest;
  for (const auto& [id, one] : SceneController::Instance()->objDic) {
    if (!one || !one->modelObj || one->characterVo->monsterTemplateId != row) continue;
    // The dead can still be listed, and would draw the blows meant for the next one.
    if (one->currentStatus() == G::CharacterStatusType::DIE) continue;
    if (!nearest || Distance(one->Position(), here) < Distance(nearest->Position(), here)) nearest = one;
  }
  return nearest;
}

template <class Row>
void PressFirst(std::string_view button) {
  for (const auto& row : engine::World::FindAll<Row>()) {
    if (row->Node().ActiveInScene() && engine::Ui::Click(row->Node().Find(button))) return;
  }
}

bool Holds(int quest) { return bool(G::NewTaskProxy::Instance()->GetITriggerTask(quest)); }
bool HasRisen() { return G::MyRole().level > 1; }
// Awaited twice, first to run and then to stop: a bar that hasn't begun yet would otherwise pass
// for one that is over.
bool BarRuns() { return G::GeneralOperationBox::currType == G::OperationType::Teleport; }
bool InCity() { return TestPlayer::SeesGame() && SceneController::curScenePo->id == errand::kCity; }

}  // namespace

std::vector<Station> VillageRoad::Stations() {
  constexpr Vector3 kSquare{48, 0, 58}, kTransmitPoint{20, 0, 150};
  // Makes a station of a condition. The condition is copied, as it is called long after this
  // function has returned.
  const auto await = [this](const TestPlayer::Test& reached) { return [=, this] { return player_.Wait(reached); }; };
  return {
      {"walk", [=, this] { return player_.WalkTo(kSquare, 1); }},
      {"another player", [this] { return SeeStrangerWalk(); }},
      {"talk", [this] { return TalkToElder(errand::kGreeting); }},
      {"quest taken", await([] { return Holds(errand::kHerbs); })},
      {"gather", [this] { return Do(errand::kHerbs); }},
      {"deliver", [this] { return Do(errand::kDelivery); }},
      {"kill", [this] { return Do(errand::kHunt); }},
      {"level", await(HasRisen)},
      {"quest handed in", [this] { return Do(errand::kReport); }},
      // Who stops on it is sent on when its bar is full.
      {"transmit point", [=, this] { return player_.WalkTo(kTransmitPoint, 1) && player_.Wait(BarRuns); }},
      {"teleport", [this] { return player_.Wait(std::not_fn(BarRuns)); }},
      {"city", await(InCity)},
      {"lost line", [this] { return CutLine() && road_.Return() && InCity(); }},
      {"logout", [this] { return LogOut(); }},
      {"second entry", [this] { return road_.Return() && InCity() && HasRisen(); }},
  };
}

bool VillageRoad::CutLine() {
  standIn_.Order("cut");
  return player_.Wait([] { return !G::NetworkProxy::Instance().connected(); });
}

bool VillageRoad::SeeStrangerWalk() {
  constexpr float kWayAtLeast = 5;
  if (!player_.Wait([] { return bool(Seen(errand::kStranger)); })) return false;
  const auto stranger = Seen(errand::kStranger);
  // Read before the order goes out, or the first part of his way would be missing from the
  // distance.
  const Vector3 start = stranger->Position();
  standIn_.Order("stroll");
  return player_.Wait([&] { return stranger->currentStatus() == G::CharacterStatusType::MOVE; }) &&
         player_.Wait([&] { return G::GroundDistance(stranger->Position(), start) > kWayAtLeast; });
}

bool VillageRoad::ReadDialog() {
  return player_.Wait([] {
    // The condition does the clicking itself and is asked again until the dialog is gone. With no
    // dialog open it is true at once, so TalkToElder first waits to see one.
    if (!TestPlayer::Sees(kNpcDialog)) return true;
    engine::Ui::Click(G::UIManager::GetUI(kNpcDialog)->Find("Container/NextClick"));
    return false;
  });
}

// A tap on him leads there.
bool VillageRoad::TalkToElder(int quest) {
  constexpr float kInSight = 4;
  if (!player_.Wait([=] { return Holds(quest) && Nearest(errand::kElder); })) return false;
  const Vector3 elder = Nearest(errand::kElder)->Position();
  if (!player_.WalkTo(elder, kInSight)) return false;
  if (TestPlayer::Sees(kPrompt)) engine::Ui::Click(G::UIManager::GetUI(kPrompt)->Find("FristButton"));
  player_.Tap(elder + Vector3::Up);
  return player_.Wait([] { return TestPlayer::Sees(kNpcDialog); }) && ReadDialog() &&
         player_.Wait([=] { return !Holds(quest); });
}

// A tap on the quest leads to where it is done. There the player talks, hands over and strikes.
bool VillageRoad::Do(int quest) {
  // In seconds: a look around every 0.2, the quest pressed at most once in 4, and given up after
  // 240. A wolf is struck within 3 units.
  constexpr float kStep = 0.2f, kPause = 4, kReach = 3, kLongest = 240;
  float next = 0;
  Vector3 before;
  // Does one thing a round. Open windows come first, then a wolf in reach, and the quest is
  // pressed only if there is neither.
  const auto act = [&] {
    const auto hero = SceneController::CurrentHero();
    if (!hero) return;
    if (TestPlayer::Sees(kNpcDialog)) {
      engine::Ui::Click(G::UIManager::GetUI(kNpcDialog)->Find("Container/NextClick"));
    } else if (TestPlayer::Sees("SubmitItemPanel")) {
      PressFirst<G::SubmitItem>("BtnSubmit");
    } else if (TestPlayer::Sees("CommonTipsView")) {
      TestPlayer::ClearWay();
    } else if (const auto wolf = Nearest(errand::kWolf);
               wolf && Distance(wolf->Position(), hero->Position()) < kReach) {
      engine::Ui::Click(G::UIManager::GetUI("MainView")->Find("RightBottom/SkillControl/Root/Skill/BtnSkillMain"));
    } else if (engine::Clock::RealTime() >= next) {
      next = engine::Clock::RealTime() + kPause;
      // Pressed only if the hero stands where he stood at the last look: one who has moved between
      // second 10 and second 14 is still on his way and is left alone.
      if (std::exchange(before, hero->Position()) == hero->Position()) PressFirst<G::MultiNewTaskItem>("Bg");
    }
  };
  if (!player_.Wait([=] { return Holds(quest); })) return false;
  // The way there takes long, the server doesn't: it only has to keep up.
  for (const float end = engine::Clock::RealTime() + kLongest; Holds(quest);) {
    if (engine::Clock::RealTime() > end) return false;
    act();
    // The result isn't needed: false only means that the quest is still held after this step.
    player_.Wait([=] { return !Holds(quest); }, kStep);
    // Without an echo the quest is given up now, not when the 240 seconds are over.
    if (!player_.HearEcho()) return false;
  }
  return true;
}

// Under a channel that allows no logout the settings have no button for it.
bool VillageRoad::LogOut() {
  // Without a channel the settings are used, too. Both ways end at the login, where the second
  // entry begins.
  if (const auto channel = G::HvsdkGameHandler::Sdk; channel && !channel->canLoginout()) return Dismiss();
  return player_.Press("MainView", "CenterBottom/ChatBar/BtnSetting") &&
         player_.Press("SystemView", "MyInfo/BackLoginButton") && player_.Wait(TestPlayer::SeesLogin);
}

bool VillageRoad::Dismiss() {
  standIn_.Order("dismiss");
  // The box has to be there before it is cleared away, or it would come up later and block the way
  // to the login.
  if (!player_.Wait([] { return !TestPlayer::Message().empty(); })) return false;
  TestPlayer::ClearWay();
  return player_.Wait(TestPlayer::SeesLogin);
}

bool VillageRoad::Promote() {
  // Ordered while the role is still in the game, as the server promotes the role of this session.
  // The dismissal then makes the client enter anew.
  standIn_.Order("promote");
  return Dismiss() && road_.Return();
}
