/*
 * Presses, holds, releases, hides and drags nodes to check when the press triggers and listeners
 * report. Make puts one trigger on a touchable node and counts its long presses, while the
 * engine's steps supply the time for which it is held. A node hidden during a press must not go on
 * firing when it is shown again.
 */
#include "engine/canvas/Ui.h"
#include "engine/canvas/UiRect.h"
#include "engine/widgets/Toggle.h"
#include "tests/EngineTest.h"
#include "tests/Touchable.h"
#include "ui/input/PressEventTriggers.h"
#include "ui/input/UIEventListeners.h"

namespace G::presseventtriggers_test {

class PressTriggers : public EngineTest {
 protected:
  template <class T>
  Ref<T> Make() {
    node = Touchable(SceneNode::Make("Button"));
    const auto trigger = node->Add<T>();
    trigger->onLongPress.Add([this] { ++fired; });
    return trigger;
  }
  Ref<SceneNode> node;
  int fired = 0;
};

TEST_F(PressTriggers, FireWhileHeldAndAtTheRelease) {
  const auto trigger = Make<ButtonPressEventParentTrigger>();
  trigger->setDuration(0.5f);
  // A click is too short for a long press, so the one count comes from the release.
  Ui::Click(node);
  EXPECT_EQ(fired, 1);
  Ui::Press(node);
  EXPECT_EQ(node->Transform().LocalScale().x, 1.05f);
  // Ten steps make one second. The duration of 0.5 uses up half of them, the remaining five fire
  // once each, and the release below adds one more.
  for (int i = 0; i < 10; ++i) engine_.Step(0.1f);
  EXPECT_EQ(fired, 1 + 5);
  Ui::Release(node);
  EXPECT_EQ(fired, 1 + 5 + 1);
  EXPECT_EQ(node->Transform().LocalScale().x, 1);

  Ui::Press(node);
  node->SetActive(false);
  node->SetActive(true);
  // Set back after the hiding, so that only what fires once the node is shown again counts.
  fired = 0;
  engine_.Run(1);
  EXPECT_EQ(fired, 0) << "hidden while held, it is let go";
}

TEST_F(PressTriggers, OthersHaveTheirOwnReleaseEvent) {
  const auto held = Make<LongPressEventTrigger>();
  std::string events;
  held->onStart.Add([&] { events += "start "; });
  held->onLeave.Add([&] { events += "leave "; });
  Ui::Press(node);
  // With its own duration left as it is, this trigger stays silent at 0.05 seconds and has fired
  // by 0.15.
  engine_.Step(0.05f);
  EXPECT_EQ(fired, 0);
  engine_.Step(0.1f);
  EXPECT_EQ(fired, 1);
  Ui::Release(node);
  EXPECT_EQ(events, "start leave ");
  EXPECT_EQ(fired, 1);
  Ui::Press(node);
  // Hiding has to bring the leave event, as no release will follow.
  node->SetActive(false);
  EXPECT_EQ(events, "start leave start leave ") << "hidden while held";
}

TEST_F(PressTriggers, GiveWayTowardsTheirCorner) {
  const auto trigger = Make<BtnInCornerPress>();
  // Corner 3 shifts the node by 2 to the right and 2 down, and the release takes it back.
  trigger->corner = 3;
  Ui::Press(node);
  EXPECT_EQ(node->Rect()->Anchored(), (Vector2{2, -2}));
  Ui::Release(node);
  EXPECT_EQ(node->Rect()->Anchored(), (Vector2{0, 0}));
}

TEST_F(PressTriggers, ListenersForwardWhatIsAskedFor) {
  const auto go = Touchable(SceneNode::Make("Node"));
  std::string events;
  const auto listener = UIEventListenerUtil::Get(go);
  listener->onDown = [&](const auto&) { events += "down "; };
  listener->onClick = [&](const auto&) { events += "click "; };
  OnStartDragListener::Get(go)->onBeginDrag = [&](const auto& of) { events += "begin " + of->Name() + " "; };
  OnEndDragListener::Get(go)->onEndDrag = [&](const auto&) { events += "end "; };
  // Asking again gives the same listener, so handlers set earlier stay in place.
  EXPECT_TRUE(UIEventListenerUtil::Get(go) == listener);
  Ui::Click(go);
  // A drag begins with a press, which explains the second "down", but doesn't end in a click.
  Ui::Drag(go, {50, 0});
  EXPECT_EQ(events, "down click down begin Node end ");

  const auto toggle = go->Add<Toggle>();
  const auto split = go->Add<ExToggleSelectListener>();
  // These replace the text instead of adding to it, so each check sees the last event alone.
  split->OnSelect.Add([&](bool) { events = "on"; });
  split->OnUnSelect.Add([&](bool) { events = "off"; });
  engine_.Step();
  toggle->SetOn(true);
  EXPECT_EQ(events, "on");
  toggle->SetOn(false);
  EXPECT_EQ(events, "off");
}

}  // namespace G::presseventtriggers_test
