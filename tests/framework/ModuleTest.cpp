/*
 * Runs the framework's state machines, events, entities, tasks and the game's start on small
 * scenes and compares what happened with one expected text. The helper states, listeners and tasks
 * append short words to a shared string, so its content shows which calls came and in what order.
 * What the framework logs is gathered apart, through a listener on the engine's output. Take and
 * TakeLog empty what they return, so an expectation covers just the time since the read before it,
 * and moving or dropping one changes the next.
 */
#include "boot/Startup.h"
#include "engine/device/Screen.h"
#include "engine/scene/Clock.h"
#include "engine/scene/Scene.h"
#include "framework/EntityManager.h"
#include "framework/EventManager.h"
#include "framework/FsmManager.h"
#include "framework/KFramework.h"
#include "framework/TaskManager.h"
#include "tests/EngineTest.h"
#include "util/Format.h"

namespace F::ModuleTests {

// Global because the helper types below have no access to the fixture. The fixture's constructor
// empties it, so words left over from one test don't reach the next.
std::string trace;

// The lines of the framework's log since the last call.
class ModuleTest : public EngineTest {
 protected:
  ModuleTest() {
    trace.clear();
    listener_ = engine::Output::Listen([this](const engine::OutputLine& line) { log_ += line.text + "\n"; });
  }
  // The listener holds the fixture's address and writes to log_, so it must be gone before the
  // members are.
  ~ModuleTest() override { engine::Output::Unlisten(listener_); }
  std::string TakeLog() { return std::exchange(log_, {}); }
  static std::string Take() { return std::exchange(trace, {}); }

 private:
  int listener_;
  std::string log_;
};

// Machines are kept by the type of their owner and a name. The log joins both with a dot, so a
// machine without a name reads 'F.ModuleTests.Owner.' with nothing after the dot.
struct Owner : Component {};

struct Login : FsmState {
  void OnInit(Fsm&) override {
    trace += "init ";
    SubscribeEvent(1,
                   [](Fsm& fsm, const Any&, const Any& data) { trace += "a" + std::to_string(data.As<int>()) + " "; });
    SubscribeEvent(1, [](Fsm& fsm, const Any&, const Any&) { trace += "b "; });
    // An empty handler is refused with a log line, and event 1 keeps the two handlers above,
    // called in the order they subscribed.
    SubscribeEvent(1, {});
  }
  void OnEnter(Fsm&) override { trace += "login "; }
  void OnExit(Fsm&) override { trace += "/login "; }
  void Update(Fsm& fsm, float) override;
  void OnDestroy(Fsm&) override { trace += "end "; }
};
struct Running : FsmState {
  void OnEnter(Fsm&) override { trace += "running "; }
  void Update(Fsm&, float) override { trace += "run "; }
};
// Defined here, not in the class, because ChangeState needs Running to be complete.
void Login::Update(Fsm& fsm, float) { fsm.ChangeState<Running>(); }

TEST_F(ModuleTest, MachinesChangeStateByEvents) {
  auto node = SceneNode::Make("Owner");
  auto owner = node->Add<Owner>();
  auto manager = node->Add<FsmManager>();
  // The second Login and the null are each logged and left out; Running, behind them, is still
  // taken. The handler's line comes first in the log because OnInit of the first Login runs before
  // the second one is looked at.
  auto fsm = manager->CreateFsm(owner.Get(), {New<Login>(), New<Login>(), nullptr, New<Running>()});
  EXPECT_EQ(TakeLog(),
            "Log : Fsm Event handler is null.\n"
            "Log : Fsm 'F.ModuleTests.Owner.' state 'F.ModuleTests.Login' is already exist.\n"
            "Log : Fsm state is null.\n");
  // The same owner and name give the machine that exists already, and the empty list of states is
  // ignored without a log line.
  EXPECT_EQ(manager->CreateFsm(owner.Get(), {}), fsm);
  // Before Start there is no current state: an event, a change and a start with an unknown state
  // are each logged and change nothing.
  fsm->SendEvent({}, 1);
  fsm->ChangeState<Login>();
  fsm->Start<FsmState>();
  EXPECT_EQ(TakeLog(),
            "Log : Current state is invalid.\nLog : Current state is null.\n"
            "Log : Fsm 'F.ModuleTests.Owner.' can not start state 'F.FsmState' which is not exist.\n");

  fsm->Start<Login>();
  fsm->Start<Running>();
  EXPECT_EQ(TakeLog(), "Log : Fsm is running, can not start again.\n");
  fsm->SendEvent({}, 1, 5);
  fsm->SendEvent({}, 2);
  // A change to the current state isn't skipped: it leaves and enters Login again, hence "/login
  // login". Event 2 has no handler and leaves no word.
  fsm->ChangeState<Login>();
  EXPECT_EQ(Take(), "init login a5 b /login login ");
  // This update runs Login, which changes to Running. Running's own Update waits for the next
  // call, so "run" appears once after two updates.
  manager->UpdateInternal(1);
  fsm->SendEvent({}, 1, 5);  // only the other state listens
  manager->UpdateInternal(1);
  EXPECT_EQ(Take(), "/login running run ");

  EXPECT_FALSE(manager->DestroyFsm<Owner>("other"));
  EXPECT_TRUE(manager->DestroyFsm(fsm));
  EXPECT_FALSE(manager->HasFsm<Owner>());
  EXPECT_EQ(Take(), "end ");
  EXPECT_FALSE(manager->DestroyFsm(nullptr));
  EXPECT_EQ(TakeLog(), "Log : Fsm is null.\n");
}

// Each machine destroys the other one from inside its Update, while the manager is still walking
// through its machines.
struct Killer : FsmState {
  void Update(Fsm& fsm, float) override { manager->DestroyFsm<Owner>(fsm.name() == "a" ? "b" : "a"); }
  Ref<FsmManager> manager;
};

TEST_F(ModuleTest, AMachineDestroyedDuringTheWalkIsSkipped) {
  auto node = SceneNode::Make("Owner");
  auto owner = node->Add<Owner>();
  auto manager = node->Add<FsmManager>();
  for (const char* name : {"a", "b"}) {
    auto state = New<Killer>();
    state->manager = manager;
    manager->CreateFsm(name, owner.Get(), {state})->Start<Killer>();
  }
  // "a" is updated first and destroys "b". Were "b" still updated after that, it would destroy "a"
  // as well and the count would be 0.
  manager->UpdateInternal(1);
  EXPECT_TRUE(manager->HasFsm<Owner>("a"));
  EXPECT_EQ(manager->fsmCount(), 1);
}

struct Ticking : FsmState {
  void UpdatePerSecond(Fsm&) override { trace += "tick "; }
};

TEST_F(ModuleTest, OneModuleAFrameDoesItsWorkOfTheSecond) {
  const auto root = SceneNode::Make("Root")->Add<G::KFramework>();
  G::KFramework::FsmManager().CreateFsm(root.Get(), {New<Ticking>()})->Start<Ticking>();
  // 0.25 is exact in binary, so four steps take a second to exactly 0. With a step such as 0.1
  // rounding would decide in which frame the tick falls.
  engine_.Step(0.25f);
  EXPECT_EQ(Take(), "tick ");
  // The others have their turn, then a second passes; a timer at exactly 0 is not over yet.
  const auto modules = root->Node().AllBelow<FrameworkModule>().size();
  // These are modules + 3 steps: modules - 1 turns of the others, then four quarters that bring
  // the timer down to 0. The step after the loop takes it below 0 and ticks.
  for (std::size_t i = 1; i < modules + 4; ++i) engine_.Step(0.25f);
  EXPECT_EQ(Take(), "");
  engine_.Step(0.25f);
  EXPECT_EQ(Take(), "tick ");
}

struct Listener : Object {
  void First(const Any& sender, const EventBase& event) {
    trace += "first" + std::to_string(event.eventId()) + " ";
    // Sent while 7 is being delivered. The 8 goes out in the same update, but only after the
    // second handler of 7 has run: "first7 args first8 none".
    if (event.eventId() == 7) GlobalEvent::Send(sender, 8);
  }
  void Second(const Any&, const EventBase& event) { trace += event.eventArgs() ? "args " : "none "; }
};

TEST_F(ModuleTest, EventsAreDeliveredAtOnceOrInTheNextUpdate) {
  SceneNode::Make("Root")->Add<G::KFramework>();
  auto& events = G::KFramework::EventManager();
  auto listener = std::make_unique<Listener>();
  const EventManager::Handler first(listener.get(), &Listener::First), second(listener.get(), &Listener::Second);
  for (int id : {7, 8}) {
    GlobalEvent::Subscribe(id, first);
    GlobalEvent::Subscribe(id, second);
  }
  GlobalEvent::SendImmediate({}, 8);
  EXPECT_EQ(Take(), "first8 none ");
  GlobalEvent::Send({}, 7, 1);
  // Nobody listens to 9, yet it is queued and counted like any other, and its delivery logs
  // nothing.
  GlobalEvent::Send({}, 9);
  EXPECT_EQ(events.eventCount(), 2);
  EXPECT_EQ(Take(), "");
  engine_.Step();
  EXPECT_EQ(Take(), "first7 args first8 none ");

  // The same handler may subscribe twice and is then called twice. Unsubscribe takes away one of
  // the two, so Check still finds it until the call with the id alone removes the rest.
  GlobalEvent::Subscribe(8, first);
  GlobalEvent::Unsubscribe(8, second);
  GlobalEvent::SendImmediate({}, 8);
  EXPECT_EQ(Take(), "first8 first8 ");
  GlobalEvent::Unsubscribe(8, first);
  EXPECT_TRUE(events.Check(8, first));
  GlobalEvent::Unsubscribe(8);
  EXPECT_FALSE(events.Check(8, first));
  EXPECT_FALSE(events.Check(7, {}));
  EXPECT_EQ(TakeLog(), "Log : Event handler is null.\n");

  // Both handlers are still subscribed to 7. Once their object is gone they are passed over, not
  // called.
  listener.reset();
  GlobalEvent::SendImmediate({}, 7);
  EXPECT_EQ(Take(), "");
}

struct Entities : EntityManager {
  Entities() {
    // Fills the inherited map directly, so that ids 1 to 3 exist without going through the
    // manager's own calls.
    for (int id : {1, 2, 3}) _entityInfos[id].entity = New<IEntity>();
  }
};

TEST_F(ModuleTest, EntitiesHaveParents) {
  auto entities = SceneNode::Make("Entities")->Add<Entities>();
  entities->SetParentEntity(1, 3);
  entities->SetParentEntity(2, 3);
  // Entity 1 moves from 3 to 2, so 3 keeps just 2 as its child: an entity has one parent, and a
  // new one replaces the old.
  entities->SetParentEntity(1, 2);
  std::vector<Ptr<IEntity>> children;
  EXPECT_TRUE(entities->GetEntityChildren(3, children));
  EXPECT_EQ(children, std::vector{entities->GetEntity(2)});
  EXPECT_EQ(entities->GetEntityParent(1), entities->GetEntity(2));
  // An unknown parent takes the entity away from its old one, without a log line.
  entities->SetParentEntity(1, 9);
  EXPECT_FALSE(entities->GetEntityParent(1));
  // The check for being one's own parent comes before the search for the child: 5 doesn't exist,
  // but the message speaks of the parent.
  entities->SetParentEntity(5, 5);
  entities->SetParentEntity(5, 1);
  EXPECT_EQ(TakeLog(), "Log : can not set self for parent '5'.\nLog : can not find child entity '5'.\n");

  EXPECT_TRUE(entities->AddGroup<IEntity>("a"));
  EXPECT_FALSE(entities->AddGroup<IEntity>("a"));
  EXPECT_TRUE(entities->GetGroup<IEntity>("a"));
  struct Other : IEntity {};
  // A group found under the name but made for another entity type raises a Fault instead of giving
  // null.
  EXPECT_THROW(entities->GetGroup<Other>("a"), Fault);
  entities->UpdateInternal(1);
}

struct Task : TaskBase {
  void OnUpdate(float) override {
    trace += std::to_string(id) + " ";
    if (id == 1) status = TaskStatus::Completed;
  }
};

TEST_F(ModuleTest, TasksRunByPriorityUntilTheyEnd) {
  auto tasks = SceneNode::Make("Tasks")->Add<TaskManager>();
  tasks->GenerateTask<Task>();
  const auto done = tasks->GenerateTask<Task>(5);
  tasks->GenerateTask<Task>(5);
  // Ids count from 0, so the tasks with priority 5 are 1 and 2. They run before 0, and in the
  // order they were made.
  tasks->UpdateInternal(1);
  EXPECT_EQ(Take(), "1 2 0 ");
  // Task 1 completed in the update and has left the list, so there is nothing to cancel. An
  // unknown id gives false too.
  EXPECT_FALSE(tasks->CancelTask(done));
  EXPECT_TRUE(tasks->CancelTask(0));
  EXPECT_FALSE(tasks->CancelTask(9));
  tasks->UpdateInternal(1);
  EXPECT_EQ(Take(), "2 ");
  EXPECT_EQ(tasks->count(), 1);
  // A task in the list must not be Idle when an update reaches it; the update raises a Fault.
  tasks->GenerateTask<Task>()->status = TaskStatus::Idle;
  EXPECT_THROW(tasks->UpdateInternal(1), Fault);
}

TEST_F(ModuleTest, TheStartFitsTheScreen) {
  struct Case {
    int width, height, setWidth, setHeight;
  };
  // Heights of 1440 and 1536 come down to 1280, a height of 1080 stays, and the upright 2340
  // becomes 1560. Widths follow the shape closely but not exactly: 3200 * 1280 / 1440 is 2844.4
  // where 2845 is expected.
  for (const auto& [width, height, setWidth, setHeight] : {Case{2560, 1440, 2274, 1280},
                                                           {3200, 1440, 2845, 1280},
                                                           {2048, 1536, 1707, 1280},
                                                           {1920, 1080, 1920, 1080},
                                                           {2340, 1080, 2340, 1080},
                                                           {1080, 2340, 721, 1560}}) {
    // Set anew for each case, as the start before it may have changed the resolution.
    engine::Screen::SetResolution(width, height);
    SceneNode::Make("Startup")->Add<G::Startup>();
    EXPECT_EQ(G::Format("{0}x{1}", engine::Screen::Width(), engine::Screen::Height()),
              G::Format("{0}x{1}", setWidth, setHeight));
  }
}

TEST_F(ModuleTest, TheStartMakesTheRootAndKeepsTime) {
  WriteFile("content/scenes/a.json", "{}");
  auto startup = SceneNode::Make("Startup")->Add<G::Startup>();
  // The zone is one hour ahead in seconds: the time set below is 12:26:40 in UTC and so 13:26
  // here.
  engine::Clock::SetZone([](std::int64_t) { return 3600; });
  engine::Clock::SetUtc(1'600'000'000'999);
  EXPECT_EQ(G::Startup::InstallTime(), "13:26");
  engine_.Run(1);
  EXPECT_TRUE(startup->Node().Find("KFramework"));
  EXPECT_EQ(TakeCaught(), 1u) << "the boot finds no main scene here";
  EXPECT_NEAR(G::Startup::RunningTime, 1, 0.05);
  EXPECT_NEAR(G::Startup::Timestamp, 1'600'000'001, 1);
  engine::Clock::SetUtc(1'600'012'345'000);
  // The first answer is kept. Read from the clock again, it would now be 16:52.
  EXPECT_EQ(G::Startup::InstallTime(), "13:26");

  G::Startup::LoadLevel("a");
  G::Startup::LoadLevelAsync("b");
  // The second load moves "a" to the last name and makes "b" the current one at once, though that
  // load is asynchronous.
  EXPECT_EQ(G::Startup::LastLevelName + G::Startup::CurrLevelName, "ab");
}

}  // namespace F::ModuleTests
