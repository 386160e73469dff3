/*
 * Drives the dialogs the way a player meets them: it opens a view, lets the engine run, clicks
 * parts by view name and path, then checks what came of it. The first fixture hands out boxes
 * whose actions append words to a shared log, so one string shows which actions ran, how often and
 * in what order. The second counts frames instead of seconds, because the tips that float up are
 * queued and spaced by frames. Engine time moves only when a test steps it, so what is checked
 * right after a call is what that call did at once.
 */
#include "config/helpers/ColorUtil.h"
#include "config/helpers/StringUtil.h"
#include "config/records/NewItemPo.h"
#include "engine/device/Input.h"
#include "engine/widgets/Toggle.h"
#include "features/welfare/WelfareNotes.h"
#include "framework/EmberFacade.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "tests/GiveTables.h"
#include "tests/WindowTest.h"
#include "ui/UiNotes.h"
#include "ui/dialogs/ActivityIndicator.h"
#include "ui/dialogs/AskFirst.h"
#include "ui/dialogs/MsgBoxToggleProxy.h"
#include "ui/dialogs/PopTips.h"
#include "world/combat/GameCDMgr.h"

namespace dialogs_test {
namespace {

using engine::Ref;
using G::CanvasLayerOption;
using G::MessageBox;
using G::NoteSender;
using G::UIManager;
using Style = G::MessageBoxStyleType;

// The actions of a box capture this fixture, so a box may run them only while its test is alive.
class DialogsTest : public WindowTest {
 protected:
  // A box that writes down which of its actions ran.
  G::BoxSpec Box(Style style) {
    return {.title = "title",
            .msg = "text",
            .okAction = [this] { log += "ok "; },
            .stypeType = style,
            .cancleAction = [this] { log += "cancel "; },
            .timeoutAction = [this] { log += "late "; }};
  }
  // Each entry ends in a space, so an action that ran twice reads "ok ok " and differs from a
  // single answer.
  std::string log;
};

// Covers both ways out of a box: its own buttons and the close button of the title. With useHideUI
// set, the close button runs no action at all; without it, closing counts as cancelling, even for
// the OK style, which has no cancel button in this table. OK still runs its action when useHideUI
// is set.
TEST_F(DialogsTest, AnswersOnceAndCloses) {
  const struct {
    Style style;
    bool useHideUI;
    const char *button, *action;
  } cases[] = {
      {Style::OK, false, "BG/Style01/BtnOK", "ok "},
      {Style::OK, false, "BG/CommonTitle/BtnClose/Close", "cancel "},
      {Style::OK_CANCLE, false, "BG/Style02/BtnOK", "ok "},
      {Style::OK_CANCLE, false, "BG/Style02/BtnCancle", "cancel "},
      {Style::OK_CANCLE, true, "BG/CommonTitle/BtnClose/Close", ""},
      {Style::OK_CANCLE_SPECIAL_0, true, "BG/BtnOK", "ok "},
      {Style::OK_CANCLE_SPECIAL_0, false, "BG/CommonTitle/BtnClose/Close", "cancel "},
      {Style::OK_CANCLE_SPECIAL_0, true, "BG/CommonTitle/BtnClose/Close", ""},
  };
  for (const auto& [style, useHideUI, button, action] : cases) {
    auto box = Box(style);
    box.useHideUI = useHideUI;
    MessageBox::Show(box);
    engine_.Step();
    const std::string name = Shown(CanvasLayerOption::Overlay);
    // The view is named after the style, for example MessageBoxView-OK_CANCLE, and the other tests
    // rely on these names to find their box.
    EXPECT_EQ(name, "MessageBoxView-" + std::string(engine::EnumName(style)));
    EXPECT_TRUE(Click(name, button)) << button;
    EXPECT_EQ(log, action) << button;
    EXPECT_EQ(Shown(CanvasLayerOption::Overlay), "");
    // The log outlives a round of the loop, so without this the next row would also see the answer
    // of the row before.
    log.clear();
  }
}

TEST_F(DialogsTest, EnterAgrees) {
  MessageBox::Show(Box(Style::OK_CANCLE));
  engine_.Run(0.6f);
  // Press and release arrive with no frame between them, and one press must give one answer.
  for (const bool down : {true, false}) engine::Input::Key(engine::Input::kReturn, down);
  engine_.Run(0.2f);
  EXPECT_EQ(log, "ok ");
}

// Both boxes have the same style and so the same view name. If the first box closed by that name
// after running its action, it would take the new one with it. The first action only opens the
// second box and logs nothing, so the single "ok " comes from the second.
TEST_F(DialogsTest, ABoxThatAnAnswerOpensStays) {
  auto first = Box(Style::OK);
  first.okAction = [this] { MessageBox::Show(Box(Style::OK)); };
  MessageBox::Show(first);
  EXPECT_TRUE(Click("MessageBoxView-OK", "BG/Style01/BtnOK"));
  engine_.Step();
  EXPECT_TRUE(Click("MessageBoxView-OK", "BG/Style01/BtnOK"));
  EXPECT_EQ(log, "ok ");
  EXPECT_EQ(Shown(CanvasLayerOption::Overlay), "");
}

// AskHere ties a question to the present scene and LeaveQuestions takes it down without running
// any of its actions.
TEST_F(DialogsTest, AQuestionAboutTheSceneEndsWithIt) {
  G::AskHere(Box(Style::OK));
  G::LeaveQuestions();
  engine_.Step();
  EXPECT_EQ(Shown(CanvasLayerOption::Overlay), "");

  // This question is answered before the scene is left. The unrelated box that follows has the
  // same view name, so LeaveQuestions must tell them apart by more than the name. The "ok " in the
  // log is the answer to the scene's question.
  G::AskHere(Box(Style::OK));
  EXPECT_TRUE(Click("MessageBoxView-OK", "BG/Style01/BtnOK"));
  MessageBox::Show(Box(Style::OK));
  engine_.Step();
  G::LeaveQuestions();
  EXPECT_EQ(Shown(CanvasLayerOption::Overlay), "MessageBoxView-OK") << "another one, about something else";
  EXPECT_EQ(log, "ok ");
}

// The button shows the whole seconds that are left, rounded down: one step after opening with 10
// it reads 9, and with about 1.5 left it reads 1. When the time is up, timeoutAction runs in place
// of the other two and the box closes.
TEST_F(DialogsTest, CountsDown) {
  auto box = Box(Style::OK_CANCLE);
  box.remainTime = 10;
  box.okTitle = "yes";
  box.timeoutShowOk = true;
  MessageBox::Show(box);
  engine_.Step();
  EXPECT_EQ(TextAt("MessageBoxView-OK_CANCLE", "BG/Style02/BtnOK/Text"), "yes（9）");
  engine_.Run(8.5f);
  EXPECT_EQ(TextAt("MessageBoxView-OK_CANCLE", "BG/Style02/BtnOK/Text"), "yes（1）");
  EXPECT_EQ(log, "");
  engine_.Run(1);
  EXPECT_EQ(log, "late ");
  EXPECT_EQ(Shown(CanvasLayerOption::Overlay), "");

  // A remainTime of 0 means no countdown, not one that ends at once. The log still holds the "late
  // " of the first box, so an unchanged log proves that nothing ran.
  box.remainTime = 0;
  MessageBox::Show(box);
  engine_.Run(5);
  EXPECT_EQ(log, "late ") << "waits for a click";
}

TEST_F(DialogsTest, AsksWithASwitch) {
  auto& question = G::MsgBoxToggleProxy::Instance();
  // Asks and then waits for the view to settle, so that a question asked from inside an answer is
  // ready for the next click too.
  const auto ask = [&](std::function<void()> ok) {
    question.ShowMsgBox(
        "sure?", std::move(ok), {}, [this](bool on) { log += on ? "on " : "off "; }, true);
    Settle();
  };
  // The answer to the first question asks the second through the same view, which must stay up and
  // take over the new actions instead of closing after the first OK.
  ask([&] { ask([this] { log += "second "; }); });
  const auto view = UIManager::GetUI("MsgBoxToggleView");
  ASSERT_TRUE(view);
  EXPECT_TRUE(view->Find<engine::Toggle>("BG/Toggle")->IsOn());
  EXPECT_TRUE(Click("MsgBoxToggleView", "BG/Toggle"));
  EXPECT_EQ(log, "off ");
  EXPECT_TRUE(Click("MsgBoxToggleView", "BG/BtnOK"));
  EXPECT_TRUE(Click("MsgBoxToggleView", "BG/BtnOK")) << "the next question";
  EXPECT_EQ(log, "off second ");
  EXPECT_EQ(Shown(CanvasLayerOption::Window), "");
}

// Follows the offer to visit the money tree until the player chooses not to be asked again.
// Cancelling leaves no trace, so the next need asks again. Ticking the toggle and then going is
// remembered: later needs lead straight on, until ResetDataModel forgets the choice.
TEST_F(DialogsTest, LeadsToTheMoneyTree) {
  struct Welfare : G::Mediator {
    Welfare() { On(G::NotificationConstant::SHOW_FULI_VIEW, &Welfare::Show); }
    // Adds up the pages asked for. Each visit asks for page 1, so the sum doubles as a count of
    // visits, while a notice without a page would add nothing.
    void Show(const std::optional<int>& page) { pages += page.value_or(0); }
    int pages = 0;
  } welfare;
  G::EmberFacade::RemoveMediator("WelfareMediators");  // its pages need the tables
  G::EmberFacade::RegisterMediator(welfare);
  const auto need = [&] {
    // Opened again on every call, so the system also counts as open after the reset below.
    G::SystemOpenProxy::Instance()->updateSystemOpenFromServer(G::OpenSystemType::OPEN_SYSTEM_MONEYTREE, true);
    NoteSender::SendNotification(G::NotificationConstant::SHOW_NEED_TIPS_VIEW);
    Settle();
  };
  need();
  EXPECT_TRUE(Click("NeedTipsView", "CancelButton"));
  need();
  EXPECT_TRUE(Click("NeedTipsView", "ShowToggle"));
  EXPECT_TRUE(Click("NeedTipsView", "GoButton"));
  EXPECT_EQ(welfare.pages, 1);
  need();
  EXPECT_EQ(welfare.pages, 2) << "not asked again";
  EXPECT_EQ(Shown(), "");
  G::DataModelManager::ResetDataModel();
  need();
  EXPECT_EQ(Shown(), "NeedTipsView");
}

// The mask is a state and not a counter: two notices to show it are undone by one to hide it. Both
// clicks go to the same button, so only the mask can make the difference.
TEST_F(DialogsTest, MasksWhatLiesBelow) {
  MessageBox::Show(Box(Style::OK));
  const auto button = UIManager::GetUI("MessageBoxView-OK")->Find("BG/Style01/BtnOK");
  for (int i = 0; i < 2; ++i) NoteSender::SendNotification(G::NotificationConstant::SHOW_MASK_VIEW);
  EXPECT_FALSE(engine::Ui::Click(button));
  NoteSender::SendNotification(G::NotificationConstant::HIDE_MASK_VIEW);
  EXPECT_TRUE(engine::Ui::Click(button));
}

TEST_F(DialogsTest, ShowsThatItWaits) {
  GiveTexts(R"([21800119, "please wait"])");
  using Type = G::ActivityIndicatorViewType;
  // Called without a text, this type falls back on text 21800119. The next call changes the
  // indicator that is already open, with no hiding in between.
  G::ActivityIndicator::ShowActivityIndicatorView(Type::WITH_TXT_TIP);
  EXPECT_EQ(TextAt("ActivityIndicatorView", "TxtInfo"), "please wait");
  G::ActivityIndicator::ShowActivityIndicatorView(Type::NO_TXT_TIP, "");
  EXPECT_EQ(TextAt("ActivityIndicatorView", "TxtInfo"), "");
  EXPECT_FALSE(UIManager::GetUI("ActivityIndicatorView")->Find("title")->Active());
  G::ActivityIndicator::HideActivityIndicatorView();
  EXPECT_EQ(Shown(CanvasLayerOption::Loading), "");
  // Hides itself after about a second: still there at 0.9 s, gone at 1.1 s.
  G::ActivityIndicator::ShowNetWaitingForASecond();
  engine_.Run(0.9f);
  EXPECT_EQ(Shown(CanvasLayerOption::Loading), "ActivityIndicatorView");
  engine_.Run(0.2f);
  EXPECT_EQ(Shown(CanvasLayerOption::Loading), "");
}

class PopTipsTest : public WindowTest {
 protected:
  // Counts in engine steps, since turns are given out by the frame.
  void Frames(int count) {
    while (count-- > 0) engine_.Step();
  }
  // Lists the tips now alive, the oldest first, so back() is the newest. The layer is looked up
  // anew each time because a clean-up may have replaced it.
  static std::vector<Ref<G::Poptip>> Tips() {
    const auto layer = UIManager::GetCanvasLayer(CanvasLayerOption::System);
    return layer->Node().AllBelow<G::Poptip>();
  }
};

// All 21 tips are asked for before a frame runs. The first appears in frame 1 and the second in
// frame 11, one every ten frames, so tip "19" is due in frame 1 + 19 * 10 = 191. A queued "20"
// would come in frame 201, yet in frame 209 "19" is still the newest: twenty wait at most and the
// rest are dropped.
TEST_F(PopTipsTest, TheyTakeTurnsAndPushEachOtherUp) {
  for (int i = 0; i < 21; ++i) G::PopTips::ShowPopTips(std::to_string(i));
  Frames(1);
  ASSERT_EQ(Tips().size(), 1u);
  Frames(9);
  EXPECT_EQ(Tips().size(), 1u);
  Frames(1);
  ASSERT_EQ(Tips().size(), 2u);
  EXPECT_EQ(Tips()[0]->text->GetText(), "0");
  const auto height = [](const Ref<G::Poptip>& tip) { return tip->Node().Transform().LocalPosition().y; };
  Frames(8);
  // By frame 19 the newer tip has pushed the older one up by about its own row.
  EXPECT_GE(height(Tips()[0]), height(Tips()[1]) + 53.9f);
  Frames(10);
  EXPECT_LE(Tips().size(), 4u) << "those on top fade";
  Frames(180);
  EXPECT_EQ(Tips().back()->text->GetText(), "19") << "the 21st found no place";
  Frames(90);
  EXPECT_TRUE(Tips().empty());
}

// CleanAllUI destroys tip "a" while it is still known as the latest one. Tip "b" must neither wait
// for it nor fail on it, and must rise freely past a height of 100.
TEST_F(PopTipsTest, OutliveTheirLayer) {
  G::PopTips::ShowPopTips("a");
  Frames(12);
  UIManager::CleanAllUI();
  G::PopTips::ShowPopTips("b");
  Frames(20);
  ASSERT_EQ(Tips().size(), 1u);
  EXPECT_GT(Tips()[0]->Node().Transform().LocalPosition().y, 100) << "the dead one stops nobody";
}

TEST_F(PopTipsTest, TellWhatWasGained) {
  GiveTexts(R"([1, "sword"], [2, "copper"], [21801639, "got {0} {1}"], [21801640, "item {0} {1}"])");
  GiveTable<G::NewItemPo>(
      R"([10, 1, 0, 1, "", "", "", 1, 0, 0, 0, 0, 1, 1], [11, 2, 0, 1, "", "", "", 1, 0, 0, 0, 0, 3, 1])");
  // While this cooldown runs, the plain tip below is dropped and not kept for later, as the count
  // of two tips at the end shows.
  G::GameCDMgr::Instance().startCDTimer(G::GameCDMgr::dungeonEndDelayCD, 3);
  G::PopTips::ShowPopTips("not now");
  G::PopTips::ShowItems(10, 2);  // no role yet
  // Item 99 has no row in the table and yields no tip. The twelve frames exceed the gap of ten
  // between turns, so each tip is out before the next is asked for.
  for (const int item : {10, 99, 11}) {
    G::PopTips::ShowItems(item, 2, true);
    Frames(12);
  }
  ASSERT_EQ(Tips().size(), 2u);
  EXPECT_EQ(Tips()[0]->text->GetText(),
            "item 2 <color=#" + std::string(G::ColorUtil::GetQualityColorInBlackBG(1)).substr(1) + ">sword</color>");
  EXPECT_TRUE(Tips()[0]->Find("ItemCell"));
  EXPECT_FALSE(engine::Ui::Click(Tips()[0]->Find("ItemCell"))) << "whoever touches a tip means what lies behind it";
  EXPECT_TRUE(Tips()[1]->text->GetText().starts_with("got 2"));
  EXPECT_FALSE(Tips()[1]->Find("ItemCell"));
}

}  // namespace
}  // namespace dialogs_test
