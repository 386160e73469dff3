/*
 * Drives windows that belong to no single feature: the currency bar, the operation box, the number
 * keyboard and the dark screen. They are reached through UIManager, static calls and
 * notifications, and the engine is then run for a set time, since windows load and animate over
 * several frames. What is checked is what the player would see, or what a callback was given.
 * Within a test each part starts from the state that the one before it left, so the order of the
 * parts matters.
 */
#include "config/records/MoneyShowPo.h"
#include "config/records/NewTaskPo.h"
#include "engine/canvas/FadeGroup.h"
#include "engine/canvas/UiRect.h"
#include "engine/widgets/Image.h"
#include "features/items/ItemVO.h"
#include "features/shop/ShopNotes.h"
#include "framework/FindMediator.h"
#include "framework/GameFacade.h"
#include "login/LoginNotes.h"
#include "tests/GiveTables.h"
#include "tests/WindowTest.h"
#include "ui/OwnNotes.h"
#include "ui/UiNotes.h"
#include "ui/dialogs/GeneralOperationBox.h"
#include "ui/keyboard/CountInput.h"
#include "ui/navi/NaviMediator.h"
#include "util/TimerMgr.h"

namespace shared_windows_test {
namespace {

using engine::Ref;
using engine::SceneNode;
using G::CanvasLayerOption;
using G::GeneralOperationBox;
using G::NoteSender;
using G::OperationType;
using G::UIManager;
namespace Names = G::NotificationConstant;

// Both windows are empty: the rows of MoneyShowPo find them by name, and the bar needs no more of
// them.
struct RichView : G::BaseUIView {};
struct PoorView : G::BaseUIView {};

// Windows that many features open.
class SharedWindowsTest : public WindowTest {
 protected:
  SharedWindowsTest() : WindowTest({.invent = true}) {
    engine::Register<RichView>({"Template/RichView"});
    engine::Register<PoorView>({"Template/PoorView"});
    // A frame lasts about 0.033 seconds, so the tenth of a second left on either side of an
    // operation's end is some three frames.
    engine::Clock::SetTargetFrameRate(30);
    G::GameFacade::Instance();  // makes the modules
  }
  // Which currencies the bar shows, by slot.
  std::string Bar() {
    // The run lets the bar load or leave. Without a bar the result is empty, which differs from
    // "....", a bar with no slot in use.
    engine_.Run(0.7f);
    const auto bar = UIManager::GetUI("NaviView");
    std::string slots;
    for (int i = 0; bar && i < 4; ++i) slots += bar->Find("Grid/Res" + std::to_string(i))->Active() ? "x" : ".";
    return slots;
  }
};

TEST_F(SharedWindowsTest, CurrencyBarFollowsTheFrontWindow) {
  // The last column picks the side that is filled: with 0 two currencies give "..xx", with 1 a
  // single one gives "x...". RichView has two rows and the first counts, or the bar would show
  // "...x". "Many" lists five currencies for the four slots that Bar reads.
  GiveTable<G::MoneyShowPo>(R"([0, "None", "", 0, 0],
                               [1, "RichView", "100002|100003", 1, 0], [2, "PoorView", "100004", 0, 1],
                               [3, "RichView", "1", 0, 0], [4, "Many", "1|2|3|4|5", 0, 1])");
  EXPECT_EQ(Bar(), "");
  UIManager::ShowUI({.path = "Template/RichView"});
  EXPECT_EQ(Bar(), "..xx");
  EXPECT_TRUE(UIManager::GetUI("NaviView")->Find("Grid/BtnShop")->Active());
  UIManager::ShowUI({.path = "Template/PoorView"});
  EXPECT_EQ(Bar(), "x...");
  UIManager::HideUI("PoorView", false);
  EXPECT_EQ(Bar(), "..xx");
  UIManager::HideUI("RichView");
  EXPECT_EQ(Bar(), "");

  UIManager::ShowUI({.path = "Template/RichView"});
  UIManager::HideUI("RichView");
  EXPECT_EQ(Bar(), "") << "closed before the bar came";

  UIManager::ShowUI({.path = "Template/RichView"});
  EXPECT_EQ(Bar(), "..xx");
  UIManager::CleanAllUI();  // the player changes the role
  G::TimerMgr::Instance()->Clear();
  NoteSender::SendNotification(Names::USER_CREATE_CLEARSCENE);
  UIManager::ShowUI({.path = "Template/RichView"});
  EXPECT_EQ(Bar(), "..xx");
  UIManager::HideUI("RichView");
  EXPECT_EQ(Bar(), "");

  // No window is called "Many": a notification can ask for a row by its name alone.
  NoteSender::SendAny(Names::OPEN_NAVIGATION, "Many");
  EXPECT_EQ(Bar(), "xxxx");
  NoteSender::SendNotification(Names::HIDE_RESOURCE_POINT_NAVI_VIEW_CLEAN);
  EXPECT_EQ(Bar(), "");

  NoteSender::SendAny(Names::OPEN_NAVIGATION, "Many");
  EXPECT_EQ(Bar(), "xxxx");
  const auto bar = G::FindMediator<G::NaviMediator>();
  bar->doFadeAnimation();
  engine_.Run(0.4f);
  EXPECT_LT(UIManager::GetUI("NaviView")->canvasGroup()->alpha, 1);
  // The fade is under way and has to be called off. Were it only covered up, its end would still
  // take the bar away within the 0.7 seconds that Bar runs, as it does after the last
  // doFadeAnimation.
  bar->doAnimation();
  EXPECT_EQ(Bar(), "xxxx");
  EXPECT_FLOAT_EQ(UIManager::GetUI("NaviView")->Node().Rect()->Anchored().y, -22);
  bar->doFadeAnimation();
  EXPECT_EQ(Bar(), "");
}

TEST_F(SharedWindowsTest, ThePagesCurrenciesComeBackWithItsWindow) {
  GiveTable<G::MoneyShowPo>(R"([1, "RichView", "100002|100003", 0, 0], [2, "Page", "1|2|3", 0, 0])");
  UIManager::ShowUI({.path = "Template/RichView", .history = true});
  // The page's currencies are laid over those of RichView, the window in front. PoorView has no
  // row in this table, so the bar goes while it covers RichView, and closing it has to bring back
  // the page's three, not the window's two.
  NoteSender::SendAny(Names::OPEN_NAVIGATION, "Page");
  EXPECT_EQ(Bar(), ".xxx");
  UIManager::ShowUI({.path = "Template/PoorView", .history = true});
  EXPECT_EQ(Bar(), "");
  UIManager::HideUI("PoorView");
  EXPECT_EQ(Bar(), ".xxx");
  NoteSender::SendAny(Names::HIDE_RESOURCE_POINT_NAVI_VIEW, "Page");  // another page was chosen
  EXPECT_EQ(Bar(), "..xx");
  UIManager::ShowUI({.path = "Template/PoorView", .history = true});
  EXPECT_EQ(Bar(), "");
  UIManager::HideUI("PoorView");
  EXPECT_EQ(Bar(), "..xx");
}

TEST_F(SharedWindowsTest, OperationActsWhenTheBarIsFull) {
  std::string done;
  const auto finish = [&](int select, int task) { done += G::Format("{0},{1} ", select, task); };
  GeneralOperationBox::Show("go", OperationType::Teleport, 7, 8, finish);
  // The operation's second starts when its bar is there, not at Show, so the loading is waited out
  // before the time is measured: nothing after 0.9 seconds, done by 1.1.
  engine_.RunUntil([] { return UIManager::HasView("GeneralOperationBar"); }, 1);
  EXPECT_EQ(GeneralOperationBox::currType, OperationType::Teleport);
  engine_.Run(0.9f);
  EXPECT_EQ(done, "");
  engine_.Run(0.2f);
  EXPECT_EQ(done, "7,8 ");
  EXPECT_FALSE(GeneralOperationBox::IsRunning || UIManager::HasView("GeneralOperationBar"));

  GeneralOperationBox::Show("go", OperationType::Teleport, 1, 1, finish);
  GeneralOperationBox::Hide();
  engine_.Run(2);
  EXPECT_EQ(done, "7,8 ") << "cancelled while it loaded";

  // The callback begins another operation. If the box cleared its state after calling back, it
  // would wipe out the one just begun, and "2,2" would never come.
  GeneralOperationBox::Show("go", OperationType::Work, 1, 1,
                            [&](int, int) { GeneralOperationBox::Show("go on", OperationType::Work, 2, 2, finish); });
  engine_.Run(1.3f);
  EXPECT_TRUE(GeneralOperationBox::IsRunning) << "the next one was begun by the first";
  engine_.Run(1);
  EXPECT_EQ(done, "7,8 2,2 ");

  GeneralOperationBox::Show("go", OperationType::Work, 3, 3, finish);
  engine_.Run(0.8f);
  // Another operation starts from nothing: 0.8 and 0.8 seconds would be enough for one, yet
  // neither 3,3 nor 4,4 is done. Asking for the same one again keeps its progress, so 0.8 and 0.4
  // seconds finish it.
  GeneralOperationBox::Show("fly", OperationType::Fly, 4, 4, finish);
  engine_.Run(0.8f);
  EXPECT_EQ(done, "7,8 2,2 ") << "it doesn't go on from where another one was";
  GeneralOperationBox::Show("fly", OperationType::Fly, 4, 4, finish);
  engine_.Run(0.4f);
  EXPECT_EQ(done, "7,8 2,2 4,4 ") << "the same one isn't held up by being asked for again";
}

TEST_F(SharedWindowsTest, PromptStaysUntilTheNextOperation) {
  int pressed = 0;
  GeneralOperationBox::Show("take it?", OperationType::Prompt, 0, 0, [&](int, int) { ++pressed; });
  engine_.Run(2);
  EXPECT_FALSE(GeneralOperationBox::IsRunning) << "windows wait for no offer";
  // Hide ends an operation, but an offer outlasts it and can still be pressed.
  GeneralOperationBox::Hide();
  EXPECT_FALSE(GeneralOperationBox::IsRunning);
  EXPECT_EQ(GeneralOperationBox::currType, OperationType::Prompt);
  EXPECT_TRUE(Click("GeneralOperationBar", "BtnClick"));
  EXPECT_EQ(pressed, 1);
  // Shown without a text, the bar keeps its words, but it now belongs to an operation, so the next
  // Hide closes it.
  GeneralOperationBox::Show({}, OperationType::Fly, 0, 0);
  EXPECT_EQ(TextAt("GeneralOperationBar", "txtInfo"), "take it?");
  GeneralOperationBox::Hide();
  EXPECT_FALSE(UIManager::HasView("GeneralOperationBar"));

  GeneralOperationBox::Show("take it?", OperationType::Prompt, 0, 0);
  engine_.Run(1);
  UIManager::CleanAllUI();
  engine_.Step();
  EXPECT_EQ(GeneralOperationBox::currType, OperationType::None) << "a logout takes it away";
}

TEST_F(SharedWindowsTest, NumberKeysMakeACount) {
  using Input = G::CountInput;
  // Two counts hear the same notification, and each takes only the keys that carry its own source.
  // That is why Key can hand every press to both.
  struct Shop : G::Mediator {
    Shop() { On(Names::SMALL_KEYBOARD_VIEW_SEND, &Shop::Key); }
    void Key(G::SmallKeyboardKeyValue::KeyValue key, const engine::Str& source) {
      bought.Press(key, source);
      given.Press(key, source);
    }
    // While typing 0 is allowed, so that the count can be emptied before a new number; once typing
    // ends, 1 is the least. So 4, then 42, then 420 cut to 50; Back gives 5 and then 0, and Sure
    // turns 0 into 1.
    static int Limit(int wanted, bool typing) { return std::clamp(wanted, typing ? 0 : 1, 50); }
    Input bought{Input::KeySources::NewShop, Limit}, given{Input::KeySources::CircleGivenGift, Limit};
  } shop;
  G::Facade::RegisterMediator(shop);
  const auto place = SceneNode::Make("Place", RefTo(&UIManager::GetCanvasLayer(CanvasLayerOption::System)->Node()));
  const auto press = [&](const char* key) {
    // The mask lies beside the keys and not among them, so its path has no "Keys/".
    EXPECT_TRUE(Click("SmallKeyboardView", key == std::string("Mask") ? "Mask" : "Keys/" + std::string(key))) << key;
    return shop.bought.Count();
  };
  shop.bought.OpenKeyboard(place);
  Settle();
  EXPECT_EQ(place->ChildCount(), 1);
  // The first key after opening replaces the old count: 1 becomes 4, not 14.
  EXPECT_EQ(press("Four"), 4);
  EXPECT_EQ(press("Two"), 42);
  EXPECT_EQ(press("Zero"), 50);
  EXPECT_EQ(press("Back"), 5);
  EXPECT_EQ(press("Back"), 0);
  EXPECT_EQ(press("Sure"), 1);
  EXPECT_FALSE(UIManager::HasView("SmallKeyboardView"));
  shop.bought.Most();
  shop.bought.Plus();
  EXPECT_EQ(shop.bought.Count(), 50);
  EXPECT_EQ(shop.given.Count(), 1) << "keys of another window";

  shop.given.OpenKeyboard(place);
  Settle();
  press("Seven");
  // A touch beside the keys closes the keyboard and keeps what was typed.
  press("Mask");
  EXPECT_EQ(shop.given.Count(), 7);
  EXPECT_FALSE(UIManager::HasView("SmallKeyboardView"));
}

TEST_F(SharedWindowsTest, DarkensTheScreen) {
  // Requests aren't counted: a close with nothing open doesn't cancel the next show, and one close
  // ends two shows.
  NoteSender::SendNotification(Names::CLOSE_DARKVIEW);
  NoteSender::SendNotification(Names::SHOW_DARKVIEW);
  NoteSender::SendNotification(Names::SHOW_DARKVIEW);
  EXPECT_EQ(Shown(), "DarkView");
  NoteSender::SendNotification(Names::CLOSE_DARKVIEW);
  EXPECT_EQ(Shown(), "");
}

}  // namespace
}  // namespace shared_windows_test
