/*
 * Gives the hero an order, lets the player change his mind, and compares what happens afterwards
 * with a second run in which the order was not given. Orders draws the errands from the quest
 * content and adds two plain walks. ExpectNothingLater calls Later twice, and Later gathers events
 * through Happens, first on the spot and then across a change of scene. Events are plain strings,
 * so whatever also happens without the order is left out by name, and only a surplus one fails.
 */
#include "config/StaticGroup.h"
#include "config/define/MapType.h"
#include "config/records/NewMonsterPo.h"
#include "config/records/NewTaskPo.h"
#include "engine/canvas/Ui.h"
#include "engine/device/Input.h"
#include "engine/space/Camera.h"
#include "features/quests/NewTaskFinishCondi.h"
#include "features/quests/NewTaskProxy.h"
#include "features/quests/QuestScripts.h"
#include "hud/HudNotes.h"
#include "hud/main/MainView.h"
#include "hud/main/TouchAreaController.h"
#include "net/transport/GamePacket.h"
#include "net/wire/ProtocolIn.h"
#include "standin/Sight.h"
#include "tests/EnterScene.h"
#include "tests/FakeLine.h"
#include "tests/GameTest.h"
#include "tests/GiveQuest.h"
#include "ui/UIManager.h"
#include "ui/dialogs/GeneralOperationBox.h"
#include "ui/helpers/KitLite.h"
#include "world/Ground.h"
#include "world/WorldNotes.h"
#include "world/characters/AutoFindVo.h"
#include "world/characters/Hero.h"
#include "world/scene/SceneController.h"

namespace G {

// Once the player wants something else, nothing comes of what he wanted before: no walk, no window and no request,
// neither soon nor at the end of a fight or in the next scene.
class LastOrder : public GameTest {
 protected:
  // A quest of 0 means that the order needs none. Otherwise the quest is handed out before the
  // order is given, because give looks it up among those held.
  struct Order {
    std::string name;
    std::function<void()> give;
    int quest = 0;
    TestScene from{.id = TestScene::kVillage};
  };
  // An empty act means that closing the windows is itself the change of mind.
  struct Change {
    std::string name;
    std::function<void(const Order&)> act;
  };
  using Events = std::set<std::string>;

  // An errand of each kind that takes the hero away, given near whom it leads to, and the ways of no quest.
  static std::vector<Order> Orders() {
    std::vector<Order> orders;
    std::set<int> kinds;
    for (const auto quest : All<NewTaskPo>()) {
      const bool leadsAway = QuestScripts::Of(*quest).path == QuestScript::Path::Auto;
      // The order of the two tests matters: a quest that does not lead away must not use up its
      // taskCondition, or a later one of the same kind that does would be skipped.
      if (!leadsAway || !kinds.insert(quest->taskCondition).second) continue;
      Order order{.name = Format("the errand {0}", quest->id), .quest = quest->id};
      // Keeps the id and looks the quest up when the order is given, since it is not yet held
      // while the list is being built.
      order.give = [id = quest->id] {
        const auto held = NewTaskProxy::Instance()->GetITriggerTask(id);
        if (held) KitLite::StartTriggerTaskItemImplByManuallyClick(held);
      };
      // Starts him 4 units beside the one he is sent to, so the errand is quickly under way.
      // Without a record or a known place, the start stays in the village.
      if (const auto npc = Find<NewMonsterPo>(quest->endNpcId)) {
        const Vector3 place = NewTaskProxy::getNpcPosition(npc->sceneId, npc->id);
        if (place != Vector3::Zero) order.from = {.id = npc->sceneId, .at = place + Vector3{4, 0, 0}};
      }
      orders.push_back(order);
    }
    // The inner lambda owns its copy of the path, so the order can be given long after this
    // function has returned.
    const auto walk = [](AutoFindVo path) { return [path] { SceneController::autoFindRoad(path); }; };
    orders.push_back({"the way to the elder", walk({MapType::TYPE_NPC, TestScene::kVillage, 201001201})});
    orders.push_back({"the way to the city",
                      walk({.findType = MapType::TYPE_POINT, .sceneId = TestScene::kCity, .targetPos = {60, 0, 60}})});
    return orders;
  }

  static void SignInAgain(const Order& order) {
    LogOut();
    SignIn();
    LogRoleIn();
    if (order.quest != 0) GiveQuests({{.id = order.quest}});  // servers tell them before the scene
    EnterScene(order.from);
  }

  // Puts a finger on the middle of the stick, drags it 50 to the right and lifts it there. The
  // time run after each phase lets the controller see them one by one.
  static void Steer() {
    const Vector3 stick = View<MainView>()->touchController->Node().Transform().Position();
    const std::pair<TouchPhase, float> kPush[] = {
        {TouchPhase::Began, 0}, {TouchPhase::Moved, 50}, {TouchPhase::Ended, 50}};
    for (const auto& [phase, x] : kPush) {
      const Vector3 at = UIManager::uiCamera()->WorldToScreen(stick + Vector3{x, 0, 0});
      Input::Touch(0, phase, at.x, at.y);
      Run(0.1f);
    }
  }

  static void Tap(Vector3 at) {
    for (const TouchPhase phase : {TouchPhase::Began, TouchPhase::Ended}) Input::Touch(0, phase, at.x, at.y);
    Run(0.5f);
  }
  static void TapGround() {
    Tap(Camera::Main()->WorldToScreen(SceneController::CurrentHero()->Position() + Vector3{1, 0, 1}));
  }

  // Some go with a touch beside them, or with several. False when there was none but the bar of what the hero does.
  static bool CloseWindows() {
    // A bound for windows that will not close or keep coming back, so that the loop ends after 8
    // tries at the latest.
    constexpr int kMost = 8;
    bool any = false;
    for (int i = 0; i < kMost && !sight::Windows().empty() && !GeneralOperationBox::IsRunning; ++i) {
      // Starts with the last window of the list. Where it has no button, or the click does not
      // take, a touch near the corner of the screen stands in for it.
      const auto close = sight::CloseButton(sight::Windows().back());
      if (!close || !engine::Ui::Click(close)) Tap({1, 1, 0});
      Run(0.5f);
      any = true;
    }
    return any;
  }

  static Events Happens(const std::function<void()>& meanwhile) {
    // Taken before meanwhile runs, which may change the scene; hence the second look at hero
    // before his position is compared.
    const auto hero = SceneController::CurrentHero();
    const Vector3 before = hero->Position();
    const auto open = sight::Windows();
    ForgetSent();
    meanwhile();
    Events events;
    // Half a unit is allowed for settling, so a shift of 0.3 is no walk.
    if (hero && GroundDistance(before, hero->Position()) > 0.5f) events.insert("he walks");
    if (GeneralOperationBox::IsRunning) events.insert("he is about to do something");
    for (const auto& window : sight::Windows()) {
      if (std::ranges::count(open, window) == 0) events.insert(window->Name() + " opens");
    }
    for (const auto& packet : FakeLine::Instance()->FromClient()) {
      // Rewinds, since the command's number is the short at the very start and the position may
      // stand elsewhere. A packet without a command is known by its id.
      if (packet->command) packet->command->SetPosition(0);
      events.insert("it sends " + std::to_string(packet->command ? packet->command->ReadShort() : packet->id));
    }
    return events;
  }

  static void Enter(const Order& order) {
    EnterScene(order.from);
    Run(1.2f);
    if (order.quest != 0) GiveQuests({{.id = order.quest}});
  }

  // With given false this is the run to compare with: the same steps and times, but no order. Both
  // runs must stay alike in everything else, or the difference would be put down to the order.
  static Events Later(const Order& order, const Change& change, float after, bool given) {
    Enter(order);
    Run(0.2f);
    if (given) order.give();
    Run(after);
    const bool closed = CloseWindows();
    if (change.act) change.act(order);
    // If no window had to be closed and there is no act, the player has not changed his mind, and
    // the order may rightly go on. That run returns no events, so nothing is held against it.
    const bool changed = closed || change.act || !given;
    Run(0.3f);
    Events events = Happens([] { Run(4); });
    events.merge(Happens([&] {
      // Goes to whichever of city and village he is not in, so that the scene really changes and
      // an order kept for the next one would show itself.
      EnterScene({.id = order.from.id == TestScene::kCity ? TestScene::kVillage : TestScene::kCity});
      Run(5);
    }));
    // Leaves no quest and no window behind, as the next run would otherwise begin with them.
    if (order.quest != 0) RemoveQuest(order.quest);
    UIManager::CleanAllUIExcept({"MainView"});
    return changed ? events : Events();
  }

  static void ExpectNothingLater(const Order& order, const Change& change, float after) {
    const Events usual = Later(order, change, after, false);
    for (const auto& event : Later(order, change, after, true)) {
      EXPECT_TRUE(usual.contains(event)) << order.name << ", then he " << change.name << " after " << after
                                         << " s, and later " << event;
    }
  }
};

TEST_F(LastOrder, EndsWithTheNextOne) {
  const Change kChanges[] = {{"closes what has come", {}},
                             {"steers", [](const Order&) { Steer(); }},
                             {"taps the ground", [](const Order&) { TapGround(); }}};
  EnterScene({.id = TestScene::kVillage});
  StopTracker();
  for (const Order& order : Orders()) {
    for (const Change& change : kChanges) {
      // Strikes once when the order has barely begun and once when it has had 4 s to get
      // somewhere. With three changes that makes 6 comparisons, or 12 runs of Later, for an order.
      for (const float after : {0.1f, 4.f}) ExpectNothingLater(order, change, after);
    }
  }
}

TEST_F(LastOrder, EndsWithTheSession) {
  EnterScene({.id = TestScene::kVillage});
  StopTracker();
  for (const Order& order : Orders()) ExpectNothingLater(order, {"signs in again", &SignInAgain}, 0.1f);
}

}  // namespace G
