/*
 * Crosses what the hero may be about to do with the orders and mishaps that may follow, and checks
 * which of them end it. For each pair SetScene builds the village afresh, the state begins, its
 * holds is asked, the order is given and holds is asked again. The names tie the two tables
 * together: a state lists in outlives the names of the orders that leave it alone. A second test
 * looks at the one order that waits for a walk to be over.
 */
#include "config/define/MapType.h"
#include "config/define/MsgType.h"
#include "engine/device/Input.h"
#include "engine/space/Camera.h"
#include "features/guildbattles/CashCarrierProxy.h"
#include "features/quests/FlyShoes.h"
#include "features/quests/NewTaskProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "framework/MessagerMgr.h"
#include "hud/main/MainView.h"
#include "hud/main/TouchAreaController.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/EnterScene.h"
#include "tests/GameTest.h"
#include "tests/GiveQuest.h"
#include "ui/UIManager.h"
#include "ui/dialogs/GeneralOperationBox.h"
#include "world/WorldNotes.h"
#include "world/actions/ActController.h"
#include "world/characters/AutoFindVo.h"
#include "world/characters/Hero.h"
#include "world/combat/ActBatScriptlet.h"
#include "world/combat/BatController.h"
#include "world/combat/CharacterWrap.h"
#include "world/combat/GameCDMgr.h"
#include "world/combat/LocalCtrl.h"
#include "world/combat/SkillIndicator.h"
#include "world/scene/SceneController.h"
#include "world/story/StoryMgr.h"

namespace G {

// Whatever the hero is about to do ends with the next order, and with whatever befalls him.
class Orders : public GameTest {
 protected:
  static constexpr int kFar = 11, kNear = 12, kTrader = 13, kWhirl = 301013, kWave = 301011;
  static constexpr int kAmbush = 2010011, kErrand = 5500020;

  // The strings in outlives must match the names in AllOrders letter for letter. A misspelt one
  // matches nothing, and the order would then be expected to end the state.
  struct State {
    std::string name;
    std::function<void()> begin;
    std::function<bool()> holds;
    std::set<std::string> outlives;
  };
  using Order = std::pair<std::string, std::function<void()>>;

  static SceneController& Here() { return *SceneController::Instance(); }
  // Asks for the hero anew at each call, because SetScene enters the scene again for each pair.
  static BatController& Battle() { return *Here().hero->BatCtrl(); }
  static bool Runs(int cooldown) { return GameCDMgr::getInstance().checkGameCD(cooldown); }
  // Settles first, so that a request still on its way is counted.
  static bool IsAsked(int command) {
    Settle();
    return bool(SentCommand(command));
  }

  static void Touch(TouchPhase phase, Vector3 at) {
    Input::Touch(0, phase, at.x, at.y);
    Run(0.05f);
  }
  static void Tap(Vector3 point) {
    const Vector3 at = Camera::Main()->WorldToScreen(point);
    Touch(TouchPhase::Began, at);
    Touch(TouchPhase::Ended, at);
  }
  static void TapCharacter(int id) { Tap(Here().getCharacter(id)->Position() + Vector3::Up); }
  static void Steer() {
    const Vector3 stick = View<MainView>()->touchController->Node().Transform().Position();
    const auto at = [&](float x) { return UIManager::uiCamera()->WorldToScreen(stick + Vector3{x, 0, 0}); };
    Touch(TouchPhase::Began, at(0));
    Touch(TouchPhase::Moved, at(50));
    Touch(TouchPhase::Ended, at(50));
  }
  // Selects kFar before the press, so that the target is out of reach and the hero has a run
  // before him which an order can break off.
  static void RunToCast(const std::function<void()>& press) {
    Here().setSelectTarget(Here().getCharacter(kFar));
    press();
  }

  static std::vector<State> States() {
    const auto walk = [](AutoFindVo path) { return [path] { SceneController::autoFindRoad(path); }; };
    const auto runs = [] { return Battle().localCtrl->IsAboutToCast(); };
    const auto works = [] { return GeneralOperationBox::IsRunning; };
    // The orders that each kind of state survives. Giving up kErrand ends the states that were
    // begun for it, so "gives up" is missing from errand and bar but stands in the others. Aiming
    // survives the nine things a player can do himself; a story, a death and a change of scene end
    // it.
    const std::set<std::string>
        ownWill = {"gives up"},
        errand = {"fights by himself"}, bar = {"fights by himself", "flies"}, fights = {"strikes", "gives up"},
        plays = {"steers",  "taps the ground",   "taps a wolf", "taps a trader", "chooses the next enemy",
                 "strikes", "fights by himself", "gives up",    "flies"};
    return {
        {"walks for an errand",
         walk({.findType = MapType::TYPE_POINT,
               .sceneId = TestScene::kVillage,
               .targetPos = {50, 0, 180},
               .taskId = kErrand}),
         [] { return SceneController::autoFindVo && SceneController::autoFindVo->taskId == kErrand; }, errand},
        {"is about to leave",
         walk({.findType = MapType::TYPE_POINT,
               .sceneId = TestScene::kCity,
               .targetPos = {60, 0, 60},
               .taskId = kErrand}),
         works, bar},
        {"digs",
         walk({.findType = MapType::TYPE_DIGGING,
               .sceneId = TestScene::kVillage,
               .targetPos = {51, 0, 50},
               .taskId = kErrand}),
         works, bar},
        {"runs to cast", [] { RunToCast([] { Battle().TryRequestCastSkill(kWhirl, false); }); }, runs, fights},
        {"runs to strike", [] { RunToCast([] { Battle().TryRequestBaseAttack(); }); }, runs, fights},
        {"looks for a player",
         [] {
           MessagerMgr::getInstance().sendMessage({}, MsgType::FOLLOW_TO_PLAYER, std::vector<Any>{std::int64_t{8}});
         },
         [] { return Here().followRoleId != 0; }, ownWill},
        {"follows the cart",
         [] {
           // The answer that names the cart's scene has to be there before the search. Whether he
           // still follows is then read from the running cooldown of the trace.
           CashCarrierProxy::Instance()->onRunCashCarrierResponse(TestScene::kVillage);
           CashCarrierProxy::Instance()->findCashCarrier();
         },
         [] { return Runs(GameCDMgr::cashCarrierTraceCD); }, ownWill},
        {"rests",
         [] {
           // Resting counts as going on until a request to stop it is sent. SetScene forgets
           // earlier packets at its end, so a stop from the pair before is not taken for this one.
           Receive(ProtocolOut::CMD_ITEM_EFFECT_QINGYIJIU, std::uint8_t{1}, Varint{1}, Varint{0}, MyRole().roleid,
                   std::int64_t{0});
         },
         [] { return !IsAsked(ProtocolIn::CMD_ITEM_STOP_QINGYIJIU); }, ownWill},
        // With the other thumb.
        {"aims", [] { Battle().SwitchIndicatorOpen(kWave, true); },
         [] {
           // Seen from the other side: while the indicator is open for kWave it does not serve
           // kWhirl, and once it would do so again the aiming is over.
           return !ActBatScriptlet::Instance()->indicator->Serves(*Here().hero->ActCtrl()->GetBindSkill(kWhirl, false));
         },
         plays},
    };
  }

  // Twelve orders against nine states make 108 scenes. A new one is tried on all the states at
  // once, and belongs in the outlives of those it should not end.
  static std::vector<Order> AllOrders() {
    return {
        {"steers", &Steer},
        {"taps the ground",
         [] {
           // A step away on both axes, so that the touch falls on the ground beside the hero and
           // not on himself.
           Tap(Here().hero->Position() + Vector3{1, 0, 1});
         }},
        {"taps a wolf", [] { TapCharacter(kNear); }},
        {"taps a trader", [] { TapCharacter(kTrader); }},
        {"chooses the next enemy", [] { Here().ManualSelectTarget(); }},
        {"strikes", [] { Battle().TryRequestBaseAttack(); }},
        {"fights by himself", [] { Notify(NotificationConstant::ROLE_CONTROL_SWITCH_AUTO_BATTLE0); }},
        {"gives up", [] { RemoveQuest(kErrand); }},
        {"flies", [] { FlyShoes::roleFlyByPosition(kErrand, TestScene::kVillage, 16000, 0, 16000); }},
        {"meets a story", [] { StoryMgr::playStoryAction(kAmbush); }},
        {"falls", [] { Receive(ProtocolOut::CMD_MAP_DIE, Varint{TestScene::kHeroUid}, Varint{0}, ""); }},
        {"is taken elsewhere", [] { EnterScene({.id = TestScene::kCity}); }},
    };
  }

  // Starts over completely, as the pair before may have left the hero dead, in the city or without
  // his quest. The packets are forgotten last, after the second in which the newcomers settle.
  static void SetScene() {
    EnterScene({.id = TestScene::kVillage});
    GiveQuests({{.id = kErrand}});
    Battle().SwitchAutoBattle(false);  // a wolf that was tapped has begun it
    Appear({.id = kFar, .at = {50, 0, 65}});
    Appear({.id = kNear, .at = {52, 0, 48}});
    Appear({.id = kTrader, .kind = RoleType::NPC, .row = 201001203, .at = {46, 0, 50}});
    Run(1);
    ForgetSent();
  }
};

TEST_F(Orders, EndWhateverTheHeroWasAboutToDo) {
  for (const auto& state : States()) {
    for (const auto& [name, give] : AllOrders()) {
      SetScene();
      state.begin();
      Run(0.3f);
      // Without this check a state that had not begun would look like one that was ended.
      EXPECT_TRUE(state.holds()) << state.name;
      give();
      Run(0.1f);
      // Compares both ways, so an order that wrongly ends a state fails like one that wrongly
      // spares it. "digs" followed by "flies" must still hold, while "walks for an errand"
      // followed by "flies" must not.
      EXPECT_EQ(state.holds(), state.outlives.contains(name)) << "He " << state.name << ", then " << name;
    }
  }
}

TEST_F(Orders, ToFightComeAfterTheWayUnlessThatHasBrokenOff) {
  // True once he fights by himself with no path left to follow. The last check of the loop wants
  // the switch on in both cases, so the path alone makes the difference.
  const auto finds = [] { return Here().hero->characterWrap->isAutoBattle() && !SceneController::autoFindVo; };
  for (const bool isOnWay : {true, false}) {
    SetScene();
    // Relies on "walks for an errand" being the first entry of States.
    States().front().begin();
    Run(0.3f);
    // Stops the run from the hero's own body, with no new order, so the path is broken off and the
    // fight need not wait for it.
    if (!isOnWay) Here().hero->Body()->RunStop(true);
    Notify(NotificationConstant::ROLE_CONTROL_SWITCH_AUTO_BATTLE0);
    EXPECT_EQ(Until(finds, 1), !isOnWay);
    EXPECT_TRUE(Here().hero->characterWrap->isAutoBattle());
  }
}

}  // namespace G
