/*
 * Tests how modules, models, commands and mediators are registered and reached through the
 * facades. The classes below write what is called on them to one global trace, and the tests
 * compare the text that Take hands over. A fault thrown by one module or model is caught and
 * counted while the others still get their turn. Classes are provided before the facade is first
 * used.
 */
#include "engine/core/Lacks.h"
#include "engine/scene/Scene.h"
#include "framework/Provide.h"
#include "net/messages/Pets.h"
#include "tests/EngineTest.h"
#include "world/WorldNotes.h"

namespace G::FacadeTests {

// What a notification may be sent with, and a handler may take of it. All else doesn't compile.
enum class Kind { One };
enum class OtherKind { One };
// True if a value of every From may go to a To. kTakesNone isn't its negation: it wants each
// single one refused, so a mixed list fails both.
template <class To, class... From>
constexpr bool kTakesEach = (... && Suits<To, From>());
template <class To, class... From>
constexpr bool kTakesNone = (... && !Suits<To, From>());
static_assert(kTakesEach<int, int, std::int64_t, Kind>);
// Stricter than C++ itself, which turns a bool or a float into an int unasked.
static_assert(kTakesNone<int, bool, float, std::string, std::optional<int>, List<int>, Any>);
static_assert(kTakesEach<Kind, Kind> && kTakesNone<Kind, int, OtherKind>);
static_assert(kTakesEach<bool, bool> && kTakesNone<bool, int, Kind, Ref<Mediator>>);
static_assert(kTakesEach<float, double> && kTakesNone<float, int>);
static_assert(kTakesEach<std::optional<int>, int, Kind> && kTakesNone<std::optional<int>, bool, std::string>);
static_assert(kTakesEach<Str, std::string, const char*> && kTakesNone<Str, int>);
// A reference may widen to its base but not narrow to a derived class.
static_assert(kTakesEach<Ref<Object>, Ref<SceneNode>> && kTakesNone<Ref<SceneNode>, Ref<Object>, Ref<Mediator>>);
static_assert(kTakesNone<List<int>, List<float>, List<Any>, int>);
static_assert(kTakesEach<Any, int, std::string, Ref<SceneNode>>);

std::string trace;  // what the classes below did, in order

class FacadeTest : public EngineTest {
 protected:
  // The trace is global and outlives a test, so what an earlier one left has to go.
  FacadeTest() { trace.clear(); }
  static std::string Take() { return std::exchange(trace, {}); }
};

struct PetProxy : GameProxy {
  static PetProxy& Instance() { return Module<PetProxy>(); }
  void Init() override {
    trace += "pet ";
    On(&PetProxy::OnPetInfo);
  }
  void InitComplete() override { trace += "pet+ "; }
  void UpdatePerSecond() override { trace += "pet "; }
  void OnPetInfo(const msg::S2CPetInfo& info) { trace += "pet" + std::to_string(info.position1) + " "; }
  void Upgrade(int id) { Send(msg::C2SPetUpGrade{.petId = id}); }
};

struct PetSummonProxy : GameProxy {
  int priority() const override { return 9; }
  void Init() override {
    trace += "summon ";
    On(&PetSummonProxy::OnPetInfo);
    // Thrown after On, so the handler stays registered: messages still reach it in the tests
    // below.
    throw Fault("broken");
  }
  void Load() override { throw Fault("broken"); }
  void UpdatePerSecond() override { trace += "summon "; }
  void OnPetInfo(const Ptr<msg::S2CPetInfo>& info) {
    trace += "summon ";
    if (info->position1 == 0) throw Fault("broken");
  }
};

struct LanguageProxy : GameProxy {
  int priority() const override { return 99; }
  void Load() override { trace += "language "; }
  void LoadCompleted() override { trace += "language+ "; }
  void UpdatePerSecond() override { trace += "language "; }
};

TEST_F(FacadeTest, ModulesStartByPriorityEachOnItsOwn) {
  Provide<LanguageProxy>();
  Provide<PetProxy>();
  Provide<PetSummonProxy>();
  auto& facade = GameFacade::Instance();
  EXPECT_EQ(&facade.Node(), World::Find("GameFacade").Get());
  EXPECT_EQ(&PetProxy::Instance(), EmberFacade::Proxy<PetProxy>().Get());
  EXPECT_EQ(&PetProxy::Instance(), facade.GetPoxy<PetProxy>().Get());
  EXPECT_THROW(GameFacade second, Fault);

  facade.Init();
  // Priority 9 puts PetSummonProxy before PetProxy, though it was provided later. Its fault
  // doesn't keep pet's Init and InitComplete from running.
  EXPECT_EQ(Take(), "summon pet pet+ ");
  EXPECT_EQ(TakeCaught(), 1u);
  facade.Load();
  EXPECT_EQ(Take(), "language language+ ");
  EXPECT_EQ(TakeCaught(), 1u);
}

TEST_F(FacadeTest, MessagesReachAllTheirReceivers) {
  Provide<PetProxy>();
  Provide<PetSummonProxy>();
  auto& facade = GameFacade::Instance();
  facade.Init();
  Take();
  // Summon's Init ran first, so PetProxy was the last to register for 311 and hears the message
  // first.
  facade.Recv(311, msg::S2CPetInfo{.position1 = 7});
  EXPECT_EQ(Take(), "pet7 summon ");  // the last registered first
  // An empty record, number 0 and a number that isn't this message's: none gets through, and none
  // raises a fault. The one counted below is still Init's, as Take cleared the trace but not the
  // count.
  facade.Recv(311, {});
  facade.Recv(0, msg::S2CPetInfo{});
  facade.Recv(312, msg::S2CPetInfo{});
  EXPECT_EQ(Take(), "");
  EXPECT_EQ(TakeCaught(), 1u);

  facade.RegisterResp(311, PetProxy::Instance(), [](const msg::Record&) { throw Fault("broken"); });
  facade.Recv(311, msg::S2CPetInfo{.position1 = 8});
  EXPECT_EQ(Take(), "pet8 summon ");
  EXPECT_EQ(TakeCaught(), 1u);

  PetProxy::Instance().Upgrade(1);  // no connection: dropped
  int sent = 0;
  // The product checks two things at once: 298, the number of C2SPetUpGrade, and the petId 2.
  GameFacade::SetSender([&](int id, const msg::Record& data) { sent = id * data.As<msg::C2SPetUpGrade>()->petId; });
  PetProxy::Instance().Upgrade(2);
  EXPECT_EQ(sent, 298 * 2);
}

TEST_F(FacadeTest, OneModuleAFrameIsUpdated) {
  Provide<PetProxy>();
  Provide<PetSummonProxy>();
  Provide<LanguageProxy>();
  GameFacade::Instance();
  engine_.Step(1);
  EXPECT_EQ(Take(), "");
  // A step updates one module at most. Three steps serve the three, two pass idle, and pet's next
  // turn comes five steps of 0.6, so three seconds, after its first.
  for (const char* done : {"pet ", "summon ", "language ", "", "", "pet "}) {
    engine_.Step(0.6f);
    EXPECT_EQ(Take(), done);
  }
}

struct UserProxy : ModelProxy {
  UserProxy() : ModelProxy("UserProxy") {}
  void Reset() override { trace += "user "; }
};
struct ChatProxy : ModelProxy {
  ChatProxy() : ModelProxy("ChatProxy") {}
  void Reset() override {
    trace += "chat ";
    throw Fault("broken");
  }
};

TEST_F(FacadeTest, ModelsAreFoundByNameAndResetTogether) {
  Provide<UserProxy>();
  Provide<ChatProxy>();
  const auto user = EmberFacade::Instance().Proxy<UserProxy>();
  ASSERT_TRUE(user);
  // Registered once more by hand, yet reset once. ChatProxy goes first and throws, which mustn't
  // cost user its reset.
  DataModelManager::RegisterDataModel(user.Get());
  EXPECT_FALSE(EmberFacade::Proxy<PetProxy>());
  DataModelManager::ResetDataModel();
  EXPECT_EQ(Take(), "chat user ");  // in the facade's order, each once
  EXPECT_EQ(TakeCaught(), 1u);

  // A later proxy takes the place of the earlier one of its name. The name then leads to an object
  // of another class, and the typed lookup throws instead of handing it out.
  PlainProxy other("UserProxy");
  EmberFacade::RegisterProxy(other);
  EXPECT_EQ(EmberFacade::RetrieveProxy("UserProxy"), Ref<IProxy>(&other));
  EXPECT_THROW(EmberFacade::Proxy<UserProxy>(), Fault);
  EXPECT_THROW(EmberFacade::ProvideModel("Late", nullptr), Fault);
}

struct RoleCommand : Command {
  void Execute(const Note& note) override { trace += "command:" + std::string(note.name) + " "; }
};

// The order of registration is the facade's, not that of `Provide`.
struct MainMediator : Mediator {
  MainMediator() : Mediator("MainMediator") {
    On(NotificationConstant::ROLE_CONTROL_JUMP, &MainMediator::Jump);
    // The handler's parameter decides what it gets: the body as an int here, the whole note for
    // NOTE, nothing for Jump.
    Listen("NUMBER", &MainMediator::Number);
    Listen("NOTE", &MainMediator::Whole);
    // Live asks that ViewNode exists, Active that the node's own switch is on as well. Without a
    // view neither handler runs.
    Listen("LIVE", &MainMediator::Jump, When::Live);
    Listen("ACTIVE", &MainMediator::Jump, When::Active);
  }
  void Jump() { trace += "main "; }
  void Number(int number) { trace += std::to_string(number) + " "; }
  void Whole(const Note& note) { trace += note.body.As<std::string>() + note.type.Text() + " "; }
  Ref<SceneNode> ViewNode() const override { return view; }
  Ref<SceneNode> view;
};
struct BagPackMediator : Mediator {
  BagPackMediator() : Mediator("BagPackMediator") {
    On(NotificationConstant::ROLE_CONTROL_JUMP, &BagPackMediator::Jump);
  }
  void Jump() {
    trace += "bag ";
    // Takes itself off while the note is still being passed round, so the round has to bear a list
    // that changes under it.
    EmberFacade::RemoveMediator("BagPackMediator");
  }
};

// By this, a registration without its class fails every test of the whole client.
TEST_F(FacadeTest, NotesTheClassesThatNobodyProvides) {
  Provide<MainMediator>();
  ProvideCommand<RoleCommand>();
  EmberFacade::Instance();
  // Names the classes that the facade expects and nobody provided. BagPackMediator is defined
  // above but not provided in this test, so it is among them.
  const auto lacks = engine::Lacks::Take();
  for (const char* name : {"class TeamProxy", "class ItemCommand", "class BagPackMediator"}) {
    EXPECT_TRUE(lacks.contains(name)) << name;
  }
  for (const char* name : {"class MainMediator", "class RoleCommand"}) EXPECT_FALSE(lacks.contains(name)) << name;
}

TEST_F(FacadeTest, NotificationsReachTheCommandThenTheMediatorsInOrder) {
  Provide<BagPackMediator>();
  Provide<MainMediator>();
  ProvideCommand<RoleCommand>();
  EmberFacade::SendNotification(NotificationConstant::ROLE_CONTROL_JUMP);
  EXPECT_EQ(Take(), "command:Role_Control_jump main bag ");
  EmberFacade::SendAny("Role_Control_jump");
  EXPECT_EQ(Take(), "command:Role_Control_jump main ");
  // Here the constant's identifier is sent, not its text; names differ by case, so nobody hears
  // it.
  EmberFacade::SendAny("ROLE_CONTROL_JUMP");
  EXPECT_EQ(Take(), "");

  EmberFacade::SendAny("NUMBER", 12);
  EmberFacade::SendAny("NOTE", "text", "type");
  EXPECT_EQ(Take(), "12 texttype ");
  EXPECT_THROW(EmberFacade::SendAny("NUMBER", "text"), Fault);

  // Unlike a proxy, a second mediator of a known name is turned away: the lookup doesn't find it,
  // and the last line hears "main " once.
  MainMediator second;
  EmberFacade::RegisterMediator(second);
  EXPECT_NE(EmberFacade::RetrieveMediator("MainMediator"), Ref<Mediator>(&second));
  EmberFacade::RemoveCommand(NotificationConstant::ROLE_CONTROL_JUMP);
  EmberFacade::SendNotification(NotificationConstant::ROLE_CONTROL_JUMP);
  EXPECT_EQ(Take(), "main ");
}

TEST_F(FacadeTest, HandlersMayAskForAView) {
  Provide<MainMediator>();
  const auto main = dynamic_cast<MainMediator*>(EmberFacade::RetrieveMediator("MainMediator").Get());
  const auto send = [] {
    EmberFacade::SendAny("LIVE");
    EmberFacade::SendAny("ACTIVE");
    return Take();
  };
  EXPECT_EQ(send(), "");
  main->view = SceneNode::Make("View");
  EXPECT_EQ(send(), "main main ");
  const auto host = SceneNode::Make("Host");
  main->view->SetParent(host);
  // The view's own switch stays on under a host that is off, and Active looks no further than
  // that.
  host->SetActive(false);
  EXPECT_EQ(send(), "main main ") << "covered";
  main->view->SetActive(false);
  EXPECT_EQ(send(), "main ");
  Destroy(main->view);
  EXPECT_EQ(send(), "");
}

}  // namespace G::FacadeTests
