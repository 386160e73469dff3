/*
 * Checks the widgets a player presses, drags or types into, mostly through the events they raise.
 * Handlers append short words to said_, and Said hands these over and empties the record, so each
 * check covers only what happened since the last one. Many tests are one chain in which a step
 * relies on the state left by the step before, so their order matters.
 */
#include "engine/assets/Assets.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/Ui.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/DropDown.h"
#include "engine/widgets/GlyphMark.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/ScrollBar.h"
#include "engine/widgets/SecretText.h"
#include "engine/widgets/Slider.h"
#include "engine/widgets/Text.h"
#include "engine/widgets/TextInput.h"
#include "engine/widgets/Toggle.h"
#include "engine/widgets/ToggleGroup.h"
#include "tests/EngineTest.h"
#include "tests/Touchable.h"

namespace engine::widgettest {

class Widgets : public EngineTest {
 protected:
  template <class T>
  Ref<T> Make(std::string_view name = "Widget") {
    return Touchable(SceneNode::Make(name))->Add<T>();
  }
  // Writes down what a toggle says: "A+" and "A-".
  Ref<Toggle> MakeToggle(const std::string& name, const Ref<ToggleGroup>& group = {}) {
    const auto toggle = Make<Toggle>(name);
    toggle->SetGroup(group);
    toggle->changed.Add([this, name](bool on) { said_ += name + (on ? "+" : "-"); });
    return toggle;
  }
  // Taking the text also clears it; a step whose words aren't taken would show up in the next
  // check.
  std::string Said() { return std::exchange(said_, {}); }

  std::string said_;
};

TEST_F(Widgets, WhoHearsOfAnEndFindsTheWholeWindowGone) {
  const auto window = SceneNode::Make("Window");
  const auto input = SceneNode::Make("Input", window)->Add<TextInput>();
  const auto list = SceneNode::Make("List", window);
  input->Focus();
  // Destroying the window ends the editing, so this handler runs in the middle of the destruction.
  // It holds list by reference, and by then that must already read as empty.
  input->endEdit.Add([&](const std::string&) {
    said_ += list ? "there" : "gone";
    // Adding many components to a node that is being destroyed makes its collection grow at the
    // worst moment, which it has to bear.
    for (int i = 0; i < 20; ++i) input->Node().Add<Image>();
  });
  Destroy(window);
  EXPECT_EQ(Said(), "gone");
}

TEST_F(Widgets, ChangesSetFromCodeAreToldOnceAndOnlyWhenReal) {
  const auto slider = Make<Slider>();
  const auto bar = Make<ScrollBar>();
  const auto choice = Make<DropDown>();
  const auto input = Make<TextInput>();
  const auto toggle = MakeToggle("T");
  slider->SetRange(0, 10);
  slider->SetWholeNumbers(true);
  choice->SetOptions({"all", "mine"});
  // The handlers are added after the range and the options are set, so the setup itself leaves no
  // words.
  slider->changed.Add([this](float value) { said_ += "s" + std::to_string(static_cast<int>(value)); });
  bar->changed.Add([this](float) { said_ += "b"; });
  choice->changed.Add([this](int value) { said_ += "d" + std::to_string(value); });
  input->changed.Add([this](const std::string& text) { said_ += "i" + text; });
  // The limit counts characters, not bytes: two Chinese characters fit although they take six
  // bytes in UTF-8.
  input->limit = 2;

  // The steps build on each other. 3.4 becomes 3, so 2.9, which also rounds to 3, says nothing. A
  // value that is no number falls to the lower end, 0. After the quiet change to 5, going to 6 is
  // told even though the slider is hidden.
  const struct {
    const char* what;
    std::function<void()> act;
    const char* said;
  } cases[] = {
      {"a slider rounds to whole numbers", [&] { slider->SetValue(3.4f); }, "s3"},
      {"the same number again", [&] { slider->SetValue(2.9f); }, ""},
      {"a slider keeps to its range", [&] { slider->SetValue(99); }, "s10"},
      {"a value that is no number", [&] { slider->SetValue(std::nanf("")); }, "s0"},
      {"a quiet change", [&] { slider->SetQuietly(5); }, ""},
      {"a hidden slider", [&] { slider->Node().SetActive(false), slider->SetValue(6); }, "s6"},
      {"a scroll bar", [&] { bar->SetValue(0.5f), bar->SetValue(0.5f); }, "b"},
      {"a choice", [&] { choice->SetValue(7), choice->SetValue(1); }, "d1"},
      {"a text is cut to its limit", [&] { input->SetText("侠客行"); }, "i侠客"},
      {"the cut text is the same again", [&] { input->SetText("侠客岛"); }, ""},
      {"a toggle that is off", [&] { toggle->SetOn(false); }, ""},
      {"a toggle", [&] { toggle->SetOn(true); }, "T+"},
      {"a disabled toggle", [&] { toggle->SetEnabled(false), toggle->SetOn(false); }, "T-"},
      {"a hidden toggle", [&] { toggle->Node().SetActive(false), toggle->SetOn(true); }, "T+"},
  };
  for (const auto& one : cases) {
    one.act();
    EXPECT_EQ(Said(), one.said) << one.what;
  }
}

TEST_F(Widgets, ADropDownUnfoldsWhereThereIsRoom) {
  const auto canvas = SceneNode::Make("Canvas");
  canvas->Add<Raycaster>();
  canvas->Add<Canvas>();
  engine_.Step();
  const float edge = canvas->Rect()->Height() / 2;
  const std::vector<std::string> few{"a", "b", "c"}, tooMany(99, "a");
  // The first two stand 50 from the upper and the lower edge and must unfold towards the middle.
  // With 99 options neither side has room for all, and the larger side is taken: down from 50, up
  // from -50.
  for (const auto& [y, options] : {std::pair(edge - 50, few), {50 - edge, few}, {50, tooMany}, {-50, tooMany}}) {
    const auto choice = Make<DropDown>();
    choice->Node().SetParent(canvas, false);
    choice->Node().NeedRect().SetSize({100, 40});
    choice->Node().Rect()->SetAnchored({0, y});
    choice->SetOptions(options);
    Ui::Click(RefTo(&choice->Node()));
    // This child is three rows of 40 from the box, so it stands at 120 below or above it.
    const auto last = choice->Node().Find("Unfolded")->Child(3);
    EXPECT_EQ(last->Transform().LocalPosition().y, y > 0 ? -120 : 120);
  }
}

TEST_F(Widgets, AHiddenSliderKnowsTheRangeOfItsFile) {
  // The node is inactive from the start, so the slider is never enabled. Its value must still be
  // brought into the range, from 0 up to 1.
  WriteFile("content/resources/UI/Count.json", R"({"": {"active": false, "Slider": {"min": 1, "max": 5}}})");
  const auto slider = SceneNode::Copy(Assets::Load<SceneNode>("UI/Count"))->Get<Slider>();
  EXPECT_EQ(slider->Value(), 1);
}

TEST_F(Widgets, OfAGroupOneIsOn) {
  const auto group = Make<ToggleGroup>("Group");
  const auto a = MakeToggle("A", group), b = MakeToggle("B", group), c = MakeToggle("C", group);
  a->SetOn(true);
  EXPECT_EQ(Said(), "A+");
  b->SetOn(true);
  EXPECT_EQ(Said(), "A-B+");
  // While allowOff is unset, a click on the toggle that is on changes nothing.
  Ui::Click(&b->Node());
  EXPECT_EQ(Said(), "") << "a click can't switch the last one off";
  b->SetOn(false);
  EXPECT_EQ(Said(), "B-") << "code can";
  group->allowOff = true;
  Ui::Click(&c->Node());
  Ui::Click(&c->Node());
  EXPECT_EQ(Said(), "C+C-");
  // Hidden members count, those that left don't.
  a->Node().SetActive(false);
  // A hidden toggle still belongs to its group: it is switched off when B goes on. C has left, so
  // it neither switches A off nor is switched off by B.
  a->SetOn(true);
  c->SetGroup({});
  c->SetOn(true);
  b->SetOn(true);
  EXPECT_EQ(Said(), "A+C+A-B+");
  c->SetGroup(group);
  EXPECT_EQ(Said(), "B-") << "one that joins while on is the new one";
  // Switching A on first switches C off, and C's handler then asks for A again in the middle of
  // that change. A must still be told only once.
  c->changed.Add([&](bool on) {
    if (!on) a->SetOn(true);
  });
  a->SetOn(true);
  EXPECT_EQ(Said(), "C-A+") << "a change is told once, whoever makes it";
}

TEST_F(Widgets, ACopiedGroupKeepsItsOwnToggles) {
  const auto panel = SceneNode::Make("Panel");
  const auto group = panel->Add<ToggleGroup>();
  for (const char* name : {"A", "B"}) {
    SceneNode::Make(name, panel)->Add<Toggle>()->SetGroup(group);
  }
  panel->Find("A")->Get<Toggle>()->SetOn(true);
  const auto copy = SceneNode::Copy(panel);
  // The copied toggles must belong to the copied group. If they still pointed to the first one, A
  // in the copy would stay on and A in the panel would go off.
  copy->Find("B")->Get<Toggle>()->SetOn(true);
  EXPECT_FALSE(copy->Find("A")->Get<Toggle>()->IsOn());
  EXPECT_TRUE(panel->Find("A")->Get<Toggle>()->IsOn());
}

TEST_F(Widgets, TypingNeedsTheFocus) {
  const auto input = Make<TextInput>();
  input->limit = 4;
  input->changed.Add([&](const std::string& text) {
    said_ += text + ";";
    // Setting the text inside its own change event raises the event once more. The test for "ab"
    // ends the chain, as the second round brings "AB".
    if (text == "ab") input->SetText("AB");
  });
  input->endEdit.Add([this](const std::string& text) { said_ += "end " + text; });
  // Without the focus the typed text is dropped and no event comes.
  input->Type("x");
  EXPECT_EQ(Said(), "");
  Ui::Click(&input->Node());
  EXPECT_TRUE(input->HasFocus());
  input->Type("ab");
  EXPECT_EQ(Said(), "ab;AB;") << "the handler may set the text again";
  input->SetCaret(1);
  // Two of the four places are taken, so only the first two of the three characters go in at the
  // caret. Back then removes the one before the caret.
  input->Type("剑气剑");
  input->Back();
  EXPECT_EQ(Said(), "A剑气B;A剑B;");
  Ui::Click(&MakeToggle("T")->Node());
  EXPECT_FALSE(input->HasFocus());
  EXPECT_EQ(Said(), "end A剑BT+") << "a press beside it ends the editing first";
}

TEST_F(Widgets, AFieldIsEditedAsOnADesktop) {
  const auto input = Make<TextInput>();
  input->onSubmit = [&] { said_ += "sent"; };
  // Each step starts from the text and caret of the one before. A pasted line break turns into one
  // blank and the last one is dropped, so the caret goes from 1 to 1 + 3 = 4. Typing over marked
  // text replaces all of it; once the caret is set, the mark is gone and x goes in at the front.
  const struct {
    const char* what;
    std::function<void()> act;
    const char* text;
    int caret;
  } cases[] = {
      {"the caret goes where the finger is", [&] { Ui::Click(&input->Node()); }, "剑气", 1},
      {"behind the caret", [&] { input->Delete(); }, "剑", 1},
      {"nothing is behind", [&] { input->Delete(); }, "剑", 1},
      {"lines are pasted as one", [&] { input->Paste("a\r\nb\n"); }, "剑a b", 4},
      {"what is marked goes", [&] { (input->Mark(), input->Type("x")); }, "x", 1},
      {"all at once", [&] { (input->Mark(), input->Back()); }, "", 0},
      {"an arrow takes the mark away",
       [&] { (input->Type("yz"), input->Mark(), input->SetCaret(0), input->Type("x")); }, "xyz", 1},
      {"Enter ends the line", [&] { input->Type("\n"); }, "xyz", 1},
  };
  input->SetText("剑气");
  // Its middle lies between the two.
  input->label->SetAlignment(TextAnchor::MiddleCenter);
  for (const auto& [what, act, text, caret] : cases) {
    // Nothing may be sent before the last step. Only Enter submits, and it gives up the focus
    // without adding to the text.
    EXPECT_EQ(Said(), "") << what;
    act();
    EXPECT_EQ(std::pair(input->GetText(), input->Caret()), std::pair(std::string(text), caret)) << what;
  }
  EXPECT_EQ(Said(), "sent");
  EXPECT_FALSE(input->HasFocus());
}

TEST_F(Widgets, TheNextFieldIsTheNextToBeReadThatAFingerReaches) {
  const auto place = [&](const char* name, float x, float y) {
    const auto field = Make<TextInput>(name);
    field->Node().Transform().SetLocalPosition({x, y, 0});
    return field;
  };
  // Fields are made in another order than they are read, so the result can only come from their
  // places: upper ones first, then from left to right.
  const auto last = place("Last", 0, -150), second = place("Second", 150, 150), first = place("First", -150, 150);
  place("Hidden", 0, 0)->Node().SetActive(false);
  engine_.Step();
  std::string order;
  // Starting from no field gives the first one, and after the last it begins again. The hidden
  // field is passed over. With true as second argument the search runs backwards, so First leads
  // to Last.
  auto at = TextInput::Next(nullptr);
  for (int i = 0; i < 4; ++i, at = TextInput::Next(at.Get())) order += at->Node().Name() + " ";
  EXPECT_EQ(order, "First Second Last First ");
  EXPECT_EQ(TextInput::Next(first.Get(), true), last);
}

TEST_F(Widgets, FieldsShowWhatIsTypedUnlessItIsSecret) {
  const auto name = Make<TextInput>();
  name->SetText("侠客");
  ASSERT_TRUE(name->label);
  EXPECT_EQ(name->label->GetText(), "侠客");

  const auto secret = SceneNode::Make("Text")->Add<SecretText>();
  secret->SetText("侠a客");
  const auto& corners = secret->Mesh().vertices;
  ASSERT_EQ(corners.size(), 3u * 4);
  // Each corner's uv tells which character is drawn there, so the mesh shows that all three places
  // draw a star.
  for (const UiVertex& corner : corners) EXPECT_EQ(GlyphMark::Of(corner.uv).character, U'*');
}

TEST_F(Widgets, WhatAnInputMethodHoldsBackStandsAtTheCaret) {
  const auto input = Make<TextInput>();
  input->SetText("你们");
  input->Focus();
  input->SetCaret(1);
  // Text still being composed is only shown: the label has it at the caret while GetText stays as
  // it was. Typing puts the final text in its place, and losing the focus throws away what was
  // left unfinished.
  input->Compose("hao");
  EXPECT_EQ(input->label->GetText() + "|" + input->GetText(), "你hao们|你们");
  input->Type("好");
  EXPECT_EQ(input->label->GetText() + "|" + input->GetText(), "你好们|你好们");
  input->Compose("ma");
  input->EndFocus();
  EXPECT_EQ(input->label->GetText(), "你好们");
}

TEST_F(Widgets, AHintStandsInAFieldUntilThePlayerTypes) {
  const auto input = Make<TextInput>();
  input->placeholder = Make<Text>("Hint");
  input->SetText("");
  const auto shown = [&] { return input->placeholder->IsEnabled(); };
  EXPECT_TRUE(shown());
  input->Focus();
  EXPECT_TRUE(shown()) << "it may name the price";
  input->Compose("xia");
  EXPECT_FALSE(shown());
  // Composed text hides the hint although the field's own text is still empty, so an empty
  // composition must bring it back.
  input->Compose("");
  EXPECT_TRUE(shown());
  input->SetText("侠");
  EXPECT_FALSE(shown());
}

}  // namespace engine::widgettest
