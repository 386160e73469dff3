/*
 * Checks the main screen: how it starts up, which buttons it shows and what its controls send out.
 * Entering a scene opens the view, which hands its areas to other panels by notification and then
 * sends the start requests; later scenes reuse it until the role logs out. The tests change
 * features, levels, red points or the scene record, wait for the screen to take this up, and
 * compare the parts that show. Overheard and Heard record the notifications, and taking them
 * empties the record, so a later check sees what came since.
 */
#include "boot/GameFsm.h"
#include "config/define/MainUIAddtionType.h"
#include "config/records/WuzheStatePo.h"
#include "engine/canvas/FadeGroup.h"
#include "engine/device/Input.h"
#include "engine/space/Camera.h"
#include "engine/widgets/ScrollView.h"
#include "engine/widgets/Slider.h"
#include "features/bag/BagNotes.h"
#include "features/items/ItemNotes.h"
#include "features/quests/QuestNotes.h"
#include "features/recharge/FirstRechargeProxyNew.h"
#include "features/recharge/RechargeNotes.h"
#include "features/recharge/widgets/FirstRechargeTips.h"
#include "hud/HudNotes.h"
#include "hud/OwnNotes.h"
#include "hud/main/MainMediator.h"
#include "hud/main/TouchAreaController.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "net/messages/Games.h"
#include "net/transport/GamePacket.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/EnterScene.h"
#include "tests/FakeLine.h"
#include "tests/GameTest.h"
#include "tests/GiveItem.h"
#include "tests/GiveRole.h"
#include "tests/GiveTables.h"
#include "tests/Heard.h"
#include "tests/OpenFeature.h"
#include "tests/hud/main/Overheard.h"
#include "ui/UIClean.h"
#include "ui/Widgets.h"
#include "world/WorldNotes.h"
#include "world/characters/Hero.h"
#include "world/combat/BattleProxy.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneType.h"

namespace G {

class MainScreen : public GameTest {
 protected:
  using Feature = OpenSystemType;

  static MainView& Main() { return *MainMediator::Instance()->view; }
  // Counts the parents too: a button in a hidden area does not show even if it is active itself.
  static bool Shown(std::string_view path) { return Main().Find(path)->ActiveInScene(); }
  static std::string TextAt(std::string_view path) { return Main().Find<Text>(path)->GetText(); }
  // The screen takes up changes such as opened features after a while rather than at once; this is
  // long enough for that.
  static void Poll() { Run(0.6f); }
  // The names of those that show.
  static std::string ShownOf(std::initializer_list<std::string_view> paths) {
    std::vector<std::string> names;
    for (const auto path : paths) {
      if (Shown(path)) names.push_back(Main().Find(path)->Name());
    }
    return text::Join(names, " ");
  }
  // The reference may be written to directly. The copy is static as the current scene refers to
  // it, and a later call in the same scene keeps the earlier edits.
  static ScenePo& EditScene() {
    static ScenePo scene;
    scene = *SceneController::curScenePo;
    SceneController::curScenePo = Row<ScenePo>(&scene);
    return scene;
  }
  static void Light(std::initializer_list<int> points) {
    for (const int point : points) {
      // The state is set first, so that whoever hears the notice reads the new value.
      RedPointMgr::SetActive(point, true);
      RedPointMgr::NoticeItem(point);
    }
  }
  // x is an offset from the middle of the node in world units, turned into screen pixels by the UI
  // camera. The wait lets the game handle one phase before the next arrives.
  static void Finger(TouchPhase phase, float x, Ref<SceneNode> on = RefTo(&Main().touchController->Node())) {
    const Vector3 at = UIManager::uiCamera()->WorldToScreen(on->Transform().Position() + Vector3{x, 0, 0});
    Input::Touch(0, phase, at.x, at.y);
    Run(0.3f);
  }
};

TEST_F(MainScreen, HandsOutItsAreasAndStartsTheGameWithoutAnyAnswer) {
  Overheard notes({"MAIN_UI_READY", "MAIN_UI_SHOW_CHAT_BAR", "MAIN_UI_SHOW_RIGHT_BOTTOM_ENTRY",
                   "MAIN_UI_SHOW_RIGHT_TOP_ENTRY", "MAIN_UI_SHOW_ROLE_INFO", "MAIN_UI_SHOW_SKILL_AREA",
                   "MAIN_UI_SHOW_MINI_MAP", "SHOW_MAIN_ACTIVITY_TIPS_VIEW", "MAIN_UI_ALL_LOADED", "ON_SCENE_LOADED"});
  EnterScene();
  EXPECT_EQ(notes.Take(),
            "MAIN_UI_READY MAIN_UI_SHOW_CHAT_BAR:ChatBar MAIN_UI_SHOW_RIGHT_BOTTOM_ENTRY:GrowthEntry "
            "MAIN_UI_SHOW_RIGHT_TOP_ENTRY:ActivityEntry MAIN_UI_SHOW_ROLE_INFO:RoleInfor "
            "MAIN_UI_SHOW_SKILL_AREA:SkillControl MAIN_UI_SHOW_MINI_MAP:MiniMap "
            "SHOW_MAIN_ACTIVITY_TIPS_VIEW:ActivityTips MAIN_UI_ALL_LOADED ON_SCENE_LOADED");
  EXPECT_EQ(GameFsm::LastEvent(), GameFsm::GET_LOAD_FINISH);
  EXPECT_TRUE(MainUIAddtionType::loadingFinish);

  const auto first = View<MainView>();
  // A second scene reuses the view: no area is handed out again, and the state machine gets the
  // event for a loaded scene instead of the one for the first start.
  EnterScene({.id = TestScene::kVillage});
  EXPECT_EQ(View<MainView>(), first);
  EXPECT_EQ(notes.Take(), "ON_SCENE_LOADED");
  EXPECT_EQ(GameFsm::LastEvent(), GameFsm::SCENE_LOAD_END_EVENT);
}

TEST_F(MainScreen, SendsTheStartRequestsInOrderForEachRole) {
  // Of all features; the short numbers are those of records. A feature that is closed leaves its own out.
  const std::vector kOrder{18404, 249,   111,   138,   17204, 19486, 19450, 19450, 19301, 5000, 5500,
                           19530, 15000, 19525, 17500, 383,   8102,  19456, 383,   123,   127,  105};
  const auto startRequests = [&] {
    std::vector<int> ids;
    for (const auto& packet : FakeLine::Instance()->FromClient()) {
      // Rewound because the id is read from the front of the buffer. Packets without such a buffer
      // carry their id themselves.
      if (packet->command) packet->command->SetPosition(0);
      const int id = packet->command ? packet->command->ReadShort() : packet->id;
      if (std::ranges::count(kOrder, id) > 0) ids.push_back(id);
    }
    return ids;
  };
  // The second role must cause the same requests again, neither losing any of those checked below
  // nor sending them double.
  for (const int role : {8, 9}) {
    GiveRole({.id = role});
    EnterScene();
    const auto sent = startRequests();
    auto next = kOrder.begin();
    for (const int id : sent) {
      // Searches onward from the last match, so requests may be missing but not come late: 249,
      // 138 passes without 111, while 138, 111 fails.
      next = std::find(next, kOrder.end(), id);
      // Stepping past the match makes a repeated id use up its own entry, as with 19450, which
      // stands in the order twice.
      ASSERT_NE(next++, kOrder.end()) << id << " is out of turn in " << testing::PrintToString(sent);
    }
    for (const int id : {111, 138, 19486, 19301}) EXPECT_EQ(std::ranges::count(sent, id), 1) << id;
    EXPECT_EQ(std::ranges::count(sent, 19450), 2);
    EXPECT_TRUE(WasSent(ProtocolIn::CMD_MAP_BUFF, TestScene::kHeroUid));
    EXPECT_TRUE(WasSent(ProtocolIn::CMD_EXP_ADDREDUCE_SERVERLV));
    EXPECT_TRUE(WasSent(ProtocolIn::CMD_SERVER_AUC_MSG));
    EXPECT_TRUE(WasSent(ProtocolIn::CMD_WORLDBOSS_OPENSTATE));
    EXPECT_EQ(GameFsm::LastEvent(), GameFsm::GET_LOAD_FINISH);
    LogOut();
    SignIn();
  }
}

TEST_F(MainScreen, OpensInSpiteOfAFailingPanel) {
  // Throws while the chat bar is handed out, which comes before the mini map. Hearing of the mini
  // map afterwards proves that the start went on.
  struct Broken : Mediator {
    Broken() : Mediator("Broken") { On(NotificationConstant::MAIN_UI_SHOW_CHAT_BAR, &Broken::Show); }
    void Show() { throw Fault("broken panel"); }
  } broken;
  Facade::RegisterMediator(broken);
  Heard later(NotificationConstant::MAIN_UI_SHOW_MINI_MAP);
  EnterScene();
  // The facade must let go of it before the local object is destroyed at the end of the test.
  Facade::RemoveMediator("Broken");
  EXPECT_EQ(TakeCaught(), 1u);
  EXPECT_EQ(later.Times(), 1);
  EXPECT_EQ(GameFsm::LastEvent(), GameFsm::GET_LOAD_FINISH);
}

TEST_F(MainScreen, ComesAnewForTheNextRoleEvenAfterALogoutDuringADialog) {
  EnterScene();
  // A dialog takes the main view away, and its end brings it back.
  Notify(NotificationConstant::NPCDIALOGPANEL_STATE, true);
  EXPECT_FALSE(View<MainView>());
  Notify(NotificationConstant::NPCDIALOGPANEL_STATE, false);
  EXPECT_TRUE(View<MainView>());

  // Logging out at this point meets a hidden view. It has to be let go all the same, or the next
  // role would get the old one.
  Notify(NotificationConstant::NPCDIALOGPANEL_STATE, true);
  LogOut();
  EXPECT_FALSE(MainMediator::Instance()->view);
  SignIn();
  Heard ready(NotificationConstant::MAIN_UI_READY), bag(NotificationConstant::BAGPACK_OPEN);
  GiveRole({.id = 9, .level = 2, .exp = 100});
  EnterScene();
  // One press must open the bag once; a handler left from the earlier view would make it two.
  Press(Main().btnBag);
  EXPECT_EQ(ready.Times(), 1);
  EXPECT_EQ(bag.Times(), 1);
  // 100 points fill a quarter of the bar at level 2.
  EXPECT_FLOAT_EQ(Main().Find<Slider>("CenterBottom/Exp/CommonProgressBar")->Value(), 0.25f);
}

TEST_F(MainScreen, ShowsTheButtonsThatAreOpenAndThatTheSceneAllows) {
  const auto shown = [] {
    return ShownOf({"RightCenter/BtnSwitchFunction", "RightBottom/SkillControl/BtnSystemOpen", "LeftTop/BtnExpTask",
                    "LeftTop/DestInfor/BtnBecomeStronger", "CenterBottom/BtnBag", "CenterBottom/BtnMail",
                    "CenterBottom/BtnFriend", "CenterBottom/ChatBar", "LeftCenter/NewTaskMiniPanel",
                    "LeftBottom/BtnHorse"});
  };
  EnterScene();
  Poll();
  // Before any feature is opened, three of the listed parts show.
  EXPECT_EQ(shown(), "BtnSwitchFunction BtnBag NewTaskMiniPanel");
  EXPECT_FALSE(Shown("CenterBottom/BtnAutoAttack"));
  OpenFeature(OpenSystemType::OPEN_SYSTEM_AUTO_ATTACK);
  Poll();
  EXPECT_TRUE(Shown("CenterBottom/BtnAutoAttack"));

  // Opened together so that from here on the hidden list of the scene alone decides what is
  // missing.
  OpenFeatures({5203, 5276, 5286, 5291, 5318, 5340});
  // The numbers name groups of parts. The switch button is gone under 1|2|3 but stays under
  // 2|3|4|8, so it belongs to 1; by the same comparison bag, mail and chat bar belong to 5.
  const struct {
    const char *hidden, *shown, *notes;
  } kCases[] = {
      {"", "BtnSwitchFunction BtnSystemOpen BtnExpTask BtnBecomeStronger BtnBag BtnMail ChatBar NewTaskMiniPanel", ""},
      {"1|2|3", "BtnBecomeStronger BtnBag BtnMail ChatBar", "HIDE_DECORATOR_NEWTASKMINI:0"},
      {"4|5|8", "BtnSwitchFunction BtnSystemOpen BtnExpTask NewTaskMiniPanel", "HIDE_DECORATOR_NEWTASKMINI:1"},
      {"2|3|4|8", "BtnSwitchFunction BtnBag BtnMail ChatBar",
       "HIDE_DECORATOR_NEWTASKMINI:0 HIDE_DECORATOR_NEWTASKMINI:1"},
  };
  Overheard notes({"HIDE_DECORATOR_NEWTASKMINI"});
  for (const auto& one : kCases) {
    EditScene().hiddenButtonList = one.hidden;
    Notify(NotificationConstant::CLOSE_SIGN);
    Poll();
    // The horse button is added here because none of the lists hides it.
    EXPECT_EQ(shown(), std::string(one.shown) + " BtnHorse") << one.hidden;
    EXPECT_EQ(notes.Take(), one.notes);
  }
  // With the chat bar open, the button for automatic attack is found inside it, no longer beside
  // it.
  EXPECT_TRUE(Shown("CenterBottom/ChatBar/Scroll View/BG/btns/BtnAutoAttack"));
}

TEST_F(MainScreen, ShowsTheTemporaryBagWhileItHoldsSomething) {
  // Lies in the range of slots that belongs to the temporary bag.
  constexpr int kFirstTempSlot = 1001;
  EnterScene();
  GiveItem(101001, 3, kFirstTempSlot);
  Notify(NotificationConstant::UPDATE_TEMP_ITEM);
  Heard opened(NotificationConstant::TEMP_OPEN);
  Press(Main().btnTempBag);
  EXPECT_EQ(opened.Times(), 1);
  // Emptying the bag takes the button away once the deletion is reported.
  TakeItem(kFirstTempSlot);
  Notify(NotificationConstant::DELETE_TEMPBAG_ITEM_SUC);
  EXPECT_FALSE(Shown("CenterBottom/BtnTempBag"));
}

TEST_F(MainScreen, AnnouncesTheNextFeatureAndBreathesWhileItsRewardWaits) {
  constexpr char kCaption[] = "RightBottom/SkillControl/BtnSystemOpen/Text";
  const auto breathes = [] {
    // The wait catches the button in the middle of its movement, when it is smaller than its full
    // size. A button at rest stays at 1.
    Run(0.3f);
    return Main().btnSystemOpen->Node().Transform().LocalScale().x < 1;
  };
  EnterScene();
  OpenFeature(Feature::OPEN_SYSTEM_FUNCTION_NOTICE);
  Poll();
  EXPECT_EQ(TextAt(kCaption), "武徒8级奖励");
  EXPECT_FALSE(breathes());
  // Reaches the level named in the caption, so the reward can be fetched.
  GiveLevel(8);
  EXPECT_TRUE(breathes());
  // The answer marks the first reward as taken. The caption goes on to the next one and, as its
  // level is not reached, the button comes to rest.
  Receive(ProtocolOut::CMD_LEVEL_REWARD, "1");
  Poll();
  EXPECT_EQ(TextAt(kCaption), "武者2级奖励");
  EXPECT_FALSE(breathes());
}

TEST_F(MainScreen, OffersTheNextRankOnlyAtFullExperience) {
  EnterScene();
  GiveTable<WuzheStatePo>("[2, 17810002, 10]");
  OpenFeature(Feature::OPEN_SYSTEM_WUZHESTATE);
  // One point short and exactly enough, to fix the edge of the condition.
  for (const auto& [exp, offered] : {std::pair{9'999, false}, {10'000, true}}) {
    GiveRole({.level = 10, .exp = exp});
    Poll();
    EXPECT_EQ(Shown("LeftTop/DestInfor/btnWuzhe"), offered) << exp;
  }
}

TEST_F(MainScreen, SwitchesTheCornerButNotTwiceInHalfASecond) {
  const auto corner = [] { return ShownOf({"RightBottom/SkillControl", "RightBottom/GrowthEntry"}); };
  EnterScene();
  Heard toggled(NotificationConstant::MAINUI_UI_ON_TOGGLE_RIGHT_BOTTOM_CLICK);
  Press(Main().btnSwitchFunction);
  // Comes at once and is refused with a tip, so the corner stays where the first press put it.
  Press(Main().btnSwitchFunction);
  EXPECT_EQ(corner(), "GrowthEntry");
  // The notification is not held to the waiting time: it switches back although the press was a
  // moment ago.
  Notify(NotificationConstant::ToggleSkillGrow);
  EXPECT_EQ(corner(), "SkillControl");
  EXPECT_EQ(Tips(), "请稍后");
  Run(0.5f);
  Press(Main().btnSwitchFunction);
  Run(0.5f);
  EXPECT_NEAR(Main().Find("RightCenter/BtnSwitchFunction/Image")->Transform().LocalEuler().z, 135, 0.01f);
  // A new scene returns the corner to the skills.
  EnterScene({.id = TestScene::kVillage});
  EXPECT_EQ(corner(), "SkillControl");
  // Three entries for the press, the notification and the last press. Neither the refused press
  // nor the return in the new scene is announced.
  EXPECT_EQ(toggled.Take<bool>(), (std::vector{false, true, false}));
}

TEST_F(MainScreen, FoldsWhateverLiesOpenAtTheBackKey) {
  OpenFeature(Feature::OPEN_SYSTEM_MAIN_UI_CENTERBOTTOM);
  EnterScene();
  // With nothing unfolded the back key finds nothing here to close and is left to others.
  EXPECT_FALSE(UIClean::CloseFront());
  for (const char* opener :
       {"RightCenter/BtnSwitchFunction", "CenterBottom/ChatBar/BtnExpand", "LeftTop/RoleInfor/BtnPKMode"}) {
    Press(Main().Find(opener));
    // The first call folds what the opener unfolded and reports it; the second must find nothing
    // left.
    EXPECT_TRUE(UIClean::CloseFront()) << opener;
    Settle();
    EXPECT_FALSE(UIClean::CloseFront()) << opener;
  }
  EXPECT_EQ(ShownOf({"RightBottom/SkillControl", "RightBottom/GrowthEntry"}), "SkillControl");
}

TEST_F(MainScreen, TellsThatItsPanelsFoldAndItsSkillsMakeRoom) {
  EnterScene();
  Overheard notes({"MAIN_UI_TELL_DUNGEON_SHOW", "MAIN_UI_ANIM", "MAIN_UI_ANIM_ACTION"});
  for (const bool talk : {true, false}) Notify(NotificationConstant::NPCDIALOGPANEL_STATE, talk);
  // The start of the talk sends the first two, its end the third.
  EXPECT_EQ(notes.Take(), "MAIN_UI_TELL_DUNGEON_SHOW:false MAIN_UI_ANIM:false MAIN_UI_ANIM:true");
  for (int i = 0; i < 2; ++i) Notify(NotificationConstant::ToggleSkillGrow);
  EXPECT_EQ(notes.Take(), "MAIN_UI_ANIM_ACTION:false MAIN_UI_ANIM_ACTION:true");
}

TEST_F(MainScreen, GoesAtOnceBehindAWindowThatDarkensTheSceneAndStaysBesideTheChat) {
  constexpr const char *kMail = "Template/Mail/MailView", *kChat = "Template/Chat/ChatTemplate";
  const auto shows = [] {
    // Much too short for the opening animation of a window, so the screen has to change at once.
    // It is faded by its alpha and not closed.
    Run(0.05f);
    return Main().canvasGroup()->alpha > 0;
  };
  EnterScene();
  UIManager::ShowUI({.path = kMail, .history = true, .animation = true});
  EXPECT_FALSE(shows());
  // Chat opened over the mail brings the main screen back; closing it returns to the mail and
  // hides the screen again.
  UIManager::ShowUI({.path = kChat, .history = true, .animation = true});
  EXPECT_TRUE(shows());
  UIManager::HideUI("ChatTemplate", true, true);
  EXPECT_FALSE(shows());
  UIManager::HideUI("MailView", true, true);
  EXPECT_TRUE(shows());
}

TEST_F(MainScreen, SteersTheHeroWithTheStickExceptInAnArena) {
  const auto hero = EnterScene();
  Overheard notes({"INTERRUPT_TASK_AUTO_EXECUTION", "ROLE_CONTROL_MOVE_START", "ROLE_CONTROL_MOVE_END",
                   "ROLE_CONTROL_PAUSE_AUTO_ATTACK"});
  // Returns how far the hero moved during one full gesture of touching, dragging by 50 units and
  // letting go.
  const auto push = [&] {
    const Vector3 from = hero->Position();
    Finger(TouchPhase::Began, 0);
    Finger(TouchPhase::Moved, 50);
    Finger(TouchPhase::Ended, 50);
    return Distance(from, hero->Position());
  };
  EXPECT_GT(push(), 1);
  // The space at the end requires that more notifications follow: automatic questing is stopped
  // before the hero starts to move.
  EXPECT_TRUE(notes.Take().starts_with("INTERRUPT_TASK_AUTO_EXECUTION:touchcontroller "));
  // In an arena the same gesture must neither move the hero nor send any of the four
  // notifications.
  EditScene().type = SceneType::Arena;
  EXPECT_EQ(push(), 0);
  EXPECT_EQ(notes.Take(), "");
}

TEST_F(MainScreen, RefusesToRideInBattleAndWithoutAMount) {
  EnterScene();
  OpenFeature(Feature::OPEN_SYSTEM_HORSE);
  Poll();
  Heard ride(NotificationConstant::ROLE_CONTROL_RIDE_HORSE);
  // The role has no mount yet, which is the first reason to refuse.
  Press(Main().btnHorse);
  EXPECT_EQ(Tips(), TextOf(21800024));
  BattleProxy::LeaderEnterBattle(true);
  // Throws away what entering battle may have told, so that the next check sees the answer to the
  // press.
  Tips();
  Press(Main().btnHorse);
  EXPECT_EQ(Tips(), TextOf(21800842));
  EXPECT_EQ(ride.Times(), 0);
}

TEST_F(MainScreen, ListsTheWaysToBecomeStrongerThatAreDue) {
  const auto rows = [] {
    std::vector<std::string> names;
    for (const auto& label : Main().strongerList->AllBelow<Text>()) names.push_back(label->GetText());
    return text::Join(names, " ");
  };
  EnterScene();
  OpenFeature(Feature::OPEN_SYSTEM_GROW_UP);
  Poll();
  Overheard windows({"SHOW_STRONGER_VIEW", "SHOW_EQUIP_VIEW", "SHOW_HORSE_VIEW"});
  // With nothing due, the button opens the full view directly instead of unfolding the list.
  Press(Main().btnBecomeStronger);
  EXPECT_EQ(windows.Take(), "SHOW_STRONGER_VIEW");
  Notify("HIDE_STRONGER_VIEW");
  EXPECT_FALSE(Shown("LeftTop/DestInfor/BtnBecomeStronger/RedPoint"));

  // Lit out of order on purpose: the rows keep an order of their own, with the general entry at
  // the end.
  Light({303, 205, 201});  // enhancing is still closed
  Poll();
  EXPECT_TRUE(Shown("LeftTop/DestInfor/BtnBecomeStronger/RedPoint"));
  // Opened to see that unfolding the list puts this reminder away, as both would show at once
  // otherwise.
  ShowPart(Main().firstRechargeTips, true);
  Press(Main().btnBecomeStronger);
  EXPECT_FALSE(Main().firstRechargeTips->Active());
  EXPECT_EQ(rows(), "宝石镶嵌 坐骑精通 变强");
  EXPECT_FALSE(Main().strongerScroll->vertical);
  // The first row is the gems, which open the equipment window at page 5. Choosing a row also
  // folds the list.
  Press(Main().strongerList->Child(0));
  EXPECT_EQ(windows.Take(), "SHOW_EQUIP_VIEW:5");
  EXPECT_FALSE(Main().strongerPanel->Active());

  // Three more make six rows, more than fit, so the list can now be scrolled; with three it stood
  // still.
  Light({202, 301, 302});
  Press(Main().btnBecomeStronger);
  EXPECT_EQ(rows(), "装备打造 宝石镶嵌 坐骑幻化 坐骑骑术 坐骑精通 变强");
  EXPECT_TRUE(Main().strongerScroll->vertical);
  Press(Main().strongerList->Child(2));
  EXPECT_EQ(windows.Take(), "SHOW_HORSE_VIEW:1");
}

TEST_F(MainScreen, CountsTheFirstRechargeDownAndThenTheLuckyChance) {
  const auto offers = [] {
    return ShownOf({"LeftTop/RoleInfor/BtnFirstRecharge", "LeftTop/RoleInfor/BtnLuckyChance"});
  };
  // The seconds left, kept by the proxy. The test writes them directly instead of waiting for the
  // time to pass.
  int& first = FirstRechargeProxyNew::Instance()->firstPayOpenTime;
  EnterScene();
  OpenFeatures({Feature::OPEN_SYSTEM_CHARGE, Feature::OPEN_SYSTEM_LUCKYCHANCE});
  first = 300;
  Receive(msg::S2CRefreshLuckyChance{.luckyChanceId = 1});
  Notify(NotificationConstant::FIRSTRECHARGEVIEWUPDATE);
  Run(2);
  // The lucky chance has arrived too, but its button waits until the first recharge is over.
  EXPECT_EQ(offers(), "BtnFirstRecharge");
  EXPECT_FALSE(Main().firstTips->Active());
  // The reminder comes up below 300 seconds: it was absent at exactly 300.
  first = 299;
  Run(1);
  EXPECT_EQ(TextAt("LeftTop/RoleInfor/BtnFirstRecharge/Timer"), "04:59");
  Heard opened(NotificationConstant::FIRSTRECHARGEVIEWOPEN);
  // Real touches rather than Press, as a reminder lying over the button could otherwise swallow
  // them unnoticed.
  for (const auto phase : {TouchPhase::Began, TouchPhase::Ended}) {
    Finger(phase, 0, RefTo(&Main().btnFirstRecharge->Node()));
  }
  EXPECT_EQ(opened.Times(), 1) << "under its reminder";
  EXPECT_TRUE(Main().firstTips->Active());
  UIManager::CleanAllUIExcept({"MainView"});
  Press(Main().btnCloseFirstTips);
  // The time is still below 300, yet a reminder that was closed must not come back.
  Run(2);
  EXPECT_FALSE(Main().firstTips->Active());

  // At 0 the first recharge gives up its place and the lucky chance takes it.
  first = 0;
  Notify(NotificationConstant::FIRST_RECHARGE_CLOSE_TIPS);
  EXPECT_EQ(offers(), "BtnLuckyChance");
  // 3600 seconds are written with hours; one second later the hours are dropped and 59:59 is left.
  Receive(msg::S2CRefreshLuckyChance{.plusTime = 3600, .luckyChanceId = 1});
  EXPECT_EQ(TextAt("LeftTop/RoleInfor/BtnLuckyChance/Timer"), "01:00:00");
  Run(1.1f);
  EXPECT_EQ(TextAt("LeftTop/RoleInfor/BtnLuckyChance/Timer"), "59:59");
  LogOut();
  Run(2);  // the countdown outlives the view
}

}  // namespace G
