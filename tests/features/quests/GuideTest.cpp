/*
 * Tests two kinds of tutorial: the guide, whose steps are reported to the server, and the novice
 * lessons, shown by NoviceView. Each test writes its own small table of steps, puts a clickable
 * widget on the screen and starts a step by a quest, a message or a trigger. It then checks where
 * the mask and the arrow are, what a tap reaches and which step follows. Marked widgets lead the
 * guide to its target, while the lessons find theirs by its name.
 */
#include "config/records/NewGuidePo.h"
#include "config/records/NewbiePo.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/Ui.h"
#include "engine/widgets/ScrollView.h"
#include "features/quests/OwnNotes.h"
#include "features/quests/QuestNotes.h"
#include "features/quests/guide/FristMediator.h"
#include "features/quests/guide/GuideHighlightMask.h"
#include "features/quests/guide/NewGuideView.h"
#include "features/quests/guide/NoviceView.h"
#include "features/quests/guide/WorldRect.h"
#include "features/quests/widgets/NewGuideTrigger.h"
#include "net/messages/Quests.h"
#include "net/wire/ProtocolOut.h"
#include "tests/EnterScene.h"
#include "tests/features/quests/QuestTest.h"
#include "ui/OwnNotes.h"
#include "ui/UIManager.h"
#include "ui/Widgets.h"
#include "ui/dialogs/MessageBoxView.h"
#include "world/Ground.h"

namespace G {
namespace guide_test {

namespace N = NotificationConstant;

class Guide : public QuestTest {
 protected:
  // The proxy is reset after the table has changed, so that it starts over with the new rows and
  // without the progress of an earlier round.
  static void GiveSteps(std::string_view rows) {
    GiveTable<NewGuidePo>(std::string(rows));
    NewGuideProxy::Instance().Reset();
  }
  // The odd size puts the edges on half units, 40.5 and 20.5 from the middle, which the checks on
  // the mask and the bubble use. Counting taps shows whether a press got through to the widget
  // itself.
  Ref<SceneNode> Target(std::string_view name, Vector2 at = {-100, 50}) {
    const auto node = SceneNode::Make(name, RefTo(&UIManager::GetCanvasLayer(CanvasLayerOption::System)->Node()));
    node->Add<Image>();
    node->Rect()->SetSize({81, 41});
    node->Rect()->SetAnchored(at);
    Click(node, [this] { ++taps; });
    return node;
  }
  Ref<SceneNode> TargetOf(int step, Vector2 at = {-100, 50}) {
    const auto node = Target("Target", at);
    NewGuideTrigger::Mark(*node, step);
    Run(0.5f);
    return node;
  }
  // Zero is a real report, sent at the end of a guide, so silence needs a value of its own.
  static int Reported() {
    const auto sent = Sent<msg::C2SLeading>();
    return sent ? sent->nodeId : -1;
  }

  int taps = 0;
};

TEST_F(Guide, LeadsFromItsTriggerToItsLastStep) {
  // In each row the first column is the step, the second its type, the third what starts it and
  // the fourth the step reported when it is done. Step 4 names 0 and so ends the guide.
  GiveSteps(R"([1,0,"0",2,"","",0,""],[2,2,"5|5510010",3,"1|2|3","",12591007,""],[3,1,"3",4,"3","",12591008,""],)"
            R"([4,0,"3",0,"6","Go",12591011,""])");
  const auto first = TargetOf(2), second = TargetOf(3, {100, -50});
  TargetOf(4);
  EXPECT_FALSE(View<NewGuideView>());

  GiveQuests({{.id = TestQuest::kBag}});
  Run(0.5f);
  const auto view = View<NewGuideView>();
  ASSERT_TRUE(view);
  EXPECT_EQ(view->txtTip->GetText(), TextOf(12591007));
  EXPECT_NEAR(Distance(Vector2(view->arrow->Transform().LocalPosition()), {-10, 10}), 0, 0.01);
  EXPECT_NEAR(view->arrow->Transform().LocalEuler().z, 60, 0.01);
  // While step 2 holds the mask, other widgets take no taps and other windows do not open.
  EXPECT_FALSE(Ui::Click(second));
  EXPECT_FALSE(UIManager::ShowUI({.path = "Any/AwardFind"}));

  Press(view->btnClick);
  Run(0.5f);
  EXPECT_EQ(Reported(), 3);
  EXPECT_NEAR(Distance(Vector2(view->arrow->Transform().LocalPosition()), {10, -10}), 0, 0.01);
  EXPECT_FALSE(view->Tip->Active());

  // The widget dies inside its own click. The step must still count as done and not as broken off
  // by the loss of its target.
  Click(second, [second] { Destroy(second); });  // as a close button does
  Press(view->btnClick);
  Run(0.5f);
  EXPECT_EQ(Reported(), 4);
  // Step 4 is of type 0, which points without a mask.
  EXPECT_FALSE(view->forceMask->Node().Active());

  Press(view->btnGoTo);
  EXPECT_EQ(Reported(), 0);
  EXPECT_EQ(taps, 2);
  EXPECT_FALSE(View<NewGuideView>());
}

TEST_F(Guide, EachTypeEndsInItsOwnWay) {
  using Event = std::function<void(const Ref<SceneNode>& target)>;
  const Event hidden = [](auto&target) { target->SetActive(false); }, destroyed = [](auto&target) { Destroy(target); },
              window = [](auto&) { Notify(N::SHOW_FRIST_VIEW); }, spent = [](auto&) { Notify(N::CLOSE_ANGER_GUIDE); },
              own = [](auto&) { Notify(N::CLOSE_NEW_GUIDE_BY_FINISH_BTN, 1); },
              other = [](auto&) { Notify(N::CLOSE_NEW_GUIDE_BY_FINISH_BTN, 2); };
  // Finished means that the next step was reported, pointing that the guide is still on the
  // screen. Both can be false: a type 1 step that loses its target disappears without counting as
  // done. Type 0 treats a hidden target as done, but not a destroyed one.
  const struct {
    int type;
    Event event;
    bool finished, pointing;
  } cases[] = {{0, hidden, true, false},     {1, hidden, false, false}, {0, destroyed, false, false},
               {1, destroyed, false, false}, {0, window, true, false},  {1, window, false, true},
               {0, own, true, false},        {1, own, false, true},     {1, other, false, false},
               {1, spent, true, false}};
  for (const auto& c : cases) {
    SCOPED_TRACE(&c - cases);
    GiveSteps(Format(R"([1,{0},"4",2,"1","",12591002,""],[2,0,"0",0,"","",0,""])", c.type));
    const auto target = TargetOf(1);
    // Starts the step, whose third column names this trigger.
    NewGuideProxy::Instance().ActiveTrigger(NewGuideType::AngerMax);
    const auto view = View<NewGuideView>();
    c.event(target);
    Settle();
    EXPECT_EQ(Reported(), c.finished ? 2 : -1);
    EXPECT_EQ(view->guide->ActiveInScene(), c.pointing);
    // A widget left over would still carry the mark of step 1 in the next round.
    Destroy(target);
    Settle();
  }
}

TEST_F(Guide, OnlyAMaskWaitsForTheEndOfAFight) {
  const auto fight = [](bool begins) { Receive(ProtocolOut::CMD_MAP_ENTERBATTLE, std::uint8_t{begins}); };
  auto& guide = NewGuideProxy::Instance();
  EnterScene();
  for (const bool forced : {false, true}) {
    // The flag becomes the type in the second column, so the same step runs once without a mask
    // and once with it.
    GiveSteps(Format(R"([1,{0},"4",2,"1","",12591002,""],[2,0,"0",0,"","",0,""])", int{forced}));
    const auto target = TargetOf(1);
    fight(true);
    guide.ActiveTrigger(NewGuideType::AngerMax);
    // Three seconds of fighting show that the masked step really waits and is not merely slow to
    // appear.
    Run(3);
    EXPECT_FALSE(guide.IsForcing());
    EXPECT_EQ(guide.IsInNormalGuide(), !forced);
    fight(false);
    Run(0.1f);
    EXPECT_EQ(guide.IsForcing(), forced);
    Destroy(target);
    Settle();
  }
}

TEST_F(Guide, AMaskBringsItsTargetIntoSight) {
  GiveSteps(R"([1,1,"4",2,"1","",12591002,""],[2,0,"0",0,"","",0,""])");
  const auto list = Target("List"), viewport = SceneNode::Make("Viewport", list);
  // The target lies 400 below the middle of a content 900 high, seen through a window of 100.
  const auto content = SceneNode::Make("Content", viewport), target = TargetOf(1, {0, -400});
  for (const auto& window : {list, viewport}) window->NeedRect().SetSize({100, 100});
  content->NeedRect().SetSize({100, 900});
  list->Add<ScrollView>();
  // Keeps the local position, so that the 400 now count from the content.
  target->SetParent(content, false);
  const auto below = [&] { return list->Transform().Position().y - target->Transform().Position().y; };
  EXPECT_GT(below(), 300);
  NewGuideProxy::Instance().ActiveTrigger(NewGuideType::AngerMax);
  Run(0.5f);
  // Less than half the window's height from its middle, so the target is in view.
  EXPECT_LT(below(), 50) << "nobody can scroll there";
  const Vector2 finger = View<NewGuideView>()->finger->Transform().Position();
  // The finger has to be placed after the scrolling, or it would point to where the target was.
  EXPECT_NEAR(Distance(finger, Vector2(target->Transform().Position())), 0, 0.1);
}

TEST_F(Guide, AStepWaitsForItsWidgetWithoutAMask) {
  GiveSteps(R"([1,0,"0",2,"","",0,""],[2,1,"3",3,"1","",12591002,""],[3,1,"3",0,"1","",12591002,""])");
  const auto target = TargetOf(2);
  // A second widget for the same step comes and goes. The first must still be found afterwards.
  Destroy(TargetOf(2));
  target->SetActive(false);
  Receive(msg::S2CLeading{.nodeId = 2});
  EXPECT_FALSE(View<NewGuideView>());
  target->SetActive(true);
  Run(0.5f);
  Press(View<NewGuideView>()->btnClick);
  EXPECT_EQ(Reported(), 3);  // whose widget never comes
  // With no widget for step 3 a mask would lock the player out, so taps must pass freely.
  EXPECT_TRUE(Ui::Click(target));
}

TEST_F(Guide, TheStudyStepChoosesASlotByItself) {
  GiveSteps(R"([23,0,"0",25,"","",0,""],[25,1,"7",26,"","",0,""],[26,0,"0",0,"","",0,""])");
  Receive(msg::S2CLeading{.nodeId = 23});
  Heard chosen(N::AUTO_SELECT_SKILL_SLOT);
  // The widget stands ready before step 25 begins. The step then picks slot 2 and reports 26
  // without any press.
  TargetOf(25);
  Receive(msg::S2CLeading{.nodeId = 25});
  EXPECT_EQ(chosen.Take<int>(), Ids{2});
  EXPECT_EQ(Reported(), 26);
  EXPECT_FALSE(View<NewGuideView>());
}

TEST_F(Guide, ThePromptStartsTheFirstQuest) {
  GiveQuests({{.id = TestQuest::kTalk}});
  Notify(N::SHOW_FRIST_VIEW, Quests().GetITriggerTask(TestQuest::kTalk));
  Heard started(N::OnClick_Task_Navigation);
  Press(View<FristView>()->btnFrist);
  EXPECT_EQ(started.Take<int>(), Ids{TestQuest::kTalk});
  EXPECT_FALSE(View<FristView>());

  Notify(N::SHOW_FRIST_VIEW, Quests().GetITriggerTask(TestQuest::kTalk));  // in the next scene on its way
  EXPECT_TRUE(View<FristView>());
  RemoveQuest(TestQuest::kTalk);  // done without the prompt
  EXPECT_FALSE(View<FristView>());
}

class Walkthrough : public Guide {
 protected:
  static constexpr int kTrigger = 900;

  Walkthrough() { Run(NoviceView::NoviceTime + 1); }  // past the village's own lesson

  // Fills a table with a single lesson of the given type and step, bound to the trigger and to the
  // widget named Target, and gives it half a second to appear.
  static Ref<NoviceView> Begin(int type, int step) {
    GiveTable<NewbiePo>(
        Format(R"([1,{0},7,{1},900,"",0,0,"Target",0,"","","",0,12591101,1,0,0,0,0,0,0,0,0,"",0,0,0,""])", type, step));
    Notify(N::START_DO_NOVICE, kTrigger);
    Run(0.5f);
    return View<NoviceView>();
  }
};

TEST_F(Walkthrough, TapsOnTheMaskSkipAStepByItsType) {
  const auto target = Target("Target");
  for (const auto& [type, skipping] : {std::pair{NoviceType::NoForce, 1}, {NoviceType::HalfForce, 3}}) {
    // The type doubles as the step number, so that each lesson has its own: one that has been
    // shown does not come again.
    const auto view = Begin(type, type);
    for (int tap = 0; tap < skipping; ++tap) Press(view->m_mask);
    EXPECT_FALSE(view->m_mask->Active());
    EXPECT_EQ(Tips(), TextOf(21801514));
  }
  const auto view = Begin(NoviceType::Force, 1);
  // Five taps are more than the other types need. It is the hidden target that lets the next tap
  // take the mask away, since the player could no longer do what is asked.
  for (int tap = 0; tap < 5; ++tap) Press(view->m_mask);
  target->SetActive(false);
  Press(view->m_mask);
  EXPECT_FALSE(view->m_mask->Active());
}

TEST_F(Walkthrough, AStepEndsWithItsTargetOrItsTimeAndComesOnce) {
  // Close to the lower right corner, where a bubble centred on the target would run off the
  // canvas.
  const auto target = Target("Target", {500, -280});
  const auto view = Begin(NoviceType::NoneForce, 1);
  const auto box = view->m_messageBox;
  EXPECT_EQ(box->m_msgText->GetText(), TextOf(12591101));
  const Rect bubble = WorldRectOf(*box->m_messageBg);
  // From the target's middle up by half its height of 41 and a gap of 24, which makes -235.5.
  EXPECT_NEAR(bubble.y, -280 + 20.5 + 24, 0.1);
  EXPECT_NEAR(bubble.Max().x, WorldRectOf(UIManager::rootCanvas()->Node()).Max().x, 0.1);
  Press(target);
  EXPECT_EQ(taps, 1);
  // The same step a second time shows nothing.
  Begin(NoviceType::NoneForce, 1);
  EXPECT_FALSE(box->Node().Active());

  Begin(NoviceType::NoneForce, 2);
  // With the half second in Begin this is 2.7 seconds into step 2. The timer of step 1 must have
  // been stopped, or it would close this box too early; its own time is up by 3.7 seconds.
  Run(2.2f);  // past the first one's time
  EXPECT_TRUE(box->Node().Active());
  Run(1);
  EXPECT_FALSE(box->Node().Active());
}

TEST_F(Walkthrough, ATargetThatClosesItselfEndsItsStep) {
  const auto target = Target("Target");
  const auto view = Begin(NoviceType::Force, 1);
  // The target is gone before the lesson can look at it again, and the mask must not outlive it.
  Click(target, [target] { Destroy(target); });
  Press(target);
  Run(0.1f);
  EXPECT_FALSE(view->m_mask->Active());
}

TEST_F(Walkthrough, AQuestionIsAnsweredBeforeTheMask) {
  Target("Target");
  Begin(NoviceType::Force, 1);
  MessageBox::Show({.msg = "?"});
  Run(0.5f);
  // The press is the whole check: the message box has to take the tap although the mask is up.
  Press(View<MessageBoxView>()->btnOk);
}

TEST_F(Walkthrough, TheMaskLeavesAHoleOverTheTarget) {
  // A lesson without its widget shows no mask and is not used up, as the same step works once the
  // widget is there.
  EXPECT_FALSE(Begin(NoviceType::Force, 1)->m_mask->Active());  // no such target
  Target("Target");
  const auto mask = Begin(NoviceType::Force, 1)->m_mask->Get<GuideHighlightMask>();
  const auto& corners = mask->Mesh().vertices;
  // Four rectangles of four corners each surround the hole.
  ASSERT_EQ(corners.size(), 16u);
  // The target is 81 by 41 around (-100, 50), so the hole runs from -140.5 to -59.5 across and
  // from 70.5 down to 29.5.
  EXPECT_EQ(corners.at(4).position, (Vector3{-140.5f, 70.5f, 0}));
  EXPECT_EQ(corners.at(14).position, (Vector3{-59.5f, 29.5f, 0}));
  // The point at -60 is just inside the right edge, so the mask lets the tap through; -58 is
  // outside and is caught.
  EXPECT_FALSE(mask->HitTest({-60, 50}, nullptr));
  EXPECT_TRUE(mask->HitTest({-58, 50}, nullptr));
}

}  // namespace guide_test
}  // namespace G
