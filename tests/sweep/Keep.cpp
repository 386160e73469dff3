/*
 * Checks that what the player has chosen, typed or scrolled in a window outlasts what happens
 * meanwhile. AfterPress tries this when a press has unfolded something, AfterPage once for each
 * page with several kinds of events. Both hand the event and a way to choose again to Judge, which
 * reads the window before and after and fails the test on what is lost twice. The last reading,
 * the pages seen and the buttons that lead away are kept between calls.
 */
#include "tests/sweep/Keep.h"

#include <gtest/gtest.h>

#include "engine/canvas/Ui.h"
#include "engine/canvas/UiRect.h"
#include "engine/widgets/Text.h"
#include "engine/widgets/TextInput.h"
#include "engine/widgets/Toggle.h"
#include "features/items/ResourcePointProxy.h"
#include "features/items/ResourcePointType.h"
#include "framework/Note.h"
#include "tests/FromEnvironment.h"
#include "tests/sweep/Excused.h"
#include "ui/UIManager.h"
#include "ui/dialogs/PopTips.h"
#include "util/Format.h"
#include "util/Numbers.h"
#include "world/OwnNotes.h"
#include "world/WorldNotes.h"

namespace G::sweep {

// What changes all the same. By folder.
static constexpr Excused kChangesAnyway[] = {
    {"LuckyRoundTableTemplate/BtnGo", "features/activities: the wheel comes to rest"},
    {"BossTrial/", "features/bosses: they rise by themselves"},
    {"BagPackView/Bg/ComposeView/Compose/Loop", "features/bag: what can be made unfolds with each gain"},
    {"ChatTemplate/BG/Text", "features/chat: counts the lines below"},
    {"ChatTemplate/Content/ContentBG/Scroll View/Viewport/Content", "features/chat: the news are its lines"},
    {"Equip/TabParent/EquipRefine/Cost", "features/equipment: goes on until nothing is left to refine"},
    {"PetSummonResultView", "features/pets: the cards turn by themselves"},
    {"WuXuePanelView/TabParent/YunGongView/NeiLiPopRoot", "features/cultivation: a number rises with each gain"},
};

Keep::Keep(TestPlayer& player, StandIn& standIn) : player_(player), hands_(player), standIn_(standIn) {
  const auto watcher = SceneNode::Make("Begun");
  // The watcher has to outlive a change of scene, as TellAgain still asks it afterwards.
  watcher->KeepAcrossScenes();
  begun_ = watcher->Add<Begun>();
}

void Keep::AfterPress(const Node& window, const Node& button) {
  const Facts now = Read(window);
  // Only a path that the last reading lacked counts, not another text on a known one. The reading
  // is replaced even when nothing unfolds, so each press is measured against the one before.
  const bool unfolds = std::ranges::any_of(now, [&](const auto& fact) { return !last_.contains(fact.first); });
  last_ = now;
  if (!unfolds) return;
  Judge(
      window, [&] { Fight(); }, [&] { Press(window, button); }, "the auto battle");
}

void Keep::AfterPage(const Node& window) {
  if (!pages_.insert(Hands::PageOf(window)).second) return;
  Places places;
  // Each step may bring another window to the front, so the next one asks first whether this
  // window is still there.
  const auto choose = [&] {
    Choose(window);
    if (Hands::IsInFront(window)) TypeInto(window);
    if (Hands::IsInFront(window)) places = Scroll(window);
  };
  // Judge chooses anew only from its second trial on, so the first choice has to be made here.
  choose();
  Judge(
      window, [&] { Fight(); }, choose, "the auto battle");
  Judge(
      window, [] { Talk(); }, choose, "a talk");
  Judge(
      window, [&] { TellAgain(); }, choose, "what is told again");
  // Puts the lists back where the last Scroll found them, and passes over those that have gone
  // meanwhile.
  for (const auto& [view, place] : places) {
    if (view && view->content) view->content->Rect()->SetAnchored(place);
  }
}

void Keep::Fight() {
  const auto copper = [] { return ResourcePointProxy::Instance()->getPoint(ResourcePointType::COPPER); };
  standIn_.Order("spoils");
  // The old amount is taken as the wait begins, after the order, so the spoils have to arrive
  // during the wait to end it.
  player_.Wait([&, before = copper()] { return copper() != before; });
  Hands::Pass(1.2f);
}

void Keep::Talk() {
  constexpr int kGreeting = 5600020;
  NoteSender::SendAny(NotificationConstant::OPEN_NPCDIALGOPANEL_BY_SCENARIO, List<int>{kGreeting, 0});
  // The talk gets a frame to open before it is closed again.
  Hands::Pass(0.6f);
  NoteSender::SendNotification(NotificationConstant::CLOSE_NPCDIALOGPANEL);
  Hands::Pass(1.2f);
}

// Some things begin by themselves, now or each time.
void Keep::TellAgain() {
  // With RETURNS set to anything but 0 the line is cut and taken up again; otherwise the server
  // only repeats what it has told.
  const bool cuts = FromEnvironment("RETURNS", 0) != 0;
  if (cuts) player_.Wait(std::not_fn(PopTips::HasWaiting));  // else they would float meanwhile
  const auto tell = [=, this] { cuts ? hands_.LoseLine(standIn_) : standIn_.Order("retell"); };
  std::set<std::string> begun = BegunAfter(tell);
  if (begun.empty()) return;
  // What counts has to begin after both tellings, but not in a quiet spell of the same length. If
  // the first begins A, B and C, the second A and B, and the quiet spell B, only A is left.
  const auto again = BegunAfter(tell), anyway = BegunAfter([] {});
  std::erase_if(begun, [&](const auto& one) { return !again.contains(one) || anyway.contains(one); });
  if (begun.empty()) return;
  ADD_FAILURE() << "what is told again begins " << *begun.begin() << " (and " << begun.size() - 1 << " more)";
}

std::set<std::string> Keep::BegunAfter(const std::function<void()>& happen) {
  // Empties what was noted earlier, so that the answer below holds only what has begun since.
  begun_->Take();
  happen();
  player_.HearEcho();
  Hands::Pass(1.2f);
  return begun_->Take();
}

// Something may have changed by itself just then. So only what is lost again, once the player has chosen again, counts.
void Keep::Judge(const Node& window, const std::function<void()>& happen, const std::function<void()>& again,
                 const char* cause) {
  constexpr int kTrials = 3;  // the second press of some buttons takes back the first
  std::map<std::string, int> lost;
  // A first trial without a change ends the matter, so most of the cost falls on windows where
  // something moved. Later trials choose again first, as the event may have taken the choice away.
  for (int trial = 0; trial < kTrials && Hands::IsInFront(window); ++trial) {
    if (trial > 0) again();
    if (!Hands::IsInFront(window)) return;
    const Facts before = AtRest(window);
    happen();
    // The news may close a window for good, as a talk does with those that lead to people.
    if (before.empty() || !window || !UIManager::IsOpen(window->Get<BaseUIView>())) return;
    // The quick reading spares the long wait when nothing has changed. Only a difference is worth
    // a second look at rest, which then replaces it.
    Facts changes = Compare(before, Read(window));
    if (!changes.empty()) changes = Compare(before, AtRest(window));  // the server may still be answering
    if (trial == 0 && changes.empty()) return;
    for (const auto& [path, change] : changes) {
      // Losses are counted by path, and the trials needn't follow each other: one lost in the
      // first and the third is reported, one lost a single time is not.
      if (++lost[path] < 2) continue;
      ADD_FAILURE() << cause << " takes from the player: " << path << " " << change << " (and " << changes.size() - 1
                    << " more)";
      return;
    }
  }
}

// The second of each kind, twice, as some only then show what can be done with it; then one of these deeds.
void Keep::Choose(const Node& window) {
  // Groups the buttons by their path without numbers, so the rows of a list fall together. It is
  // empty when another window lies in front.
  const auto buttons = [&] {
    std::map<std::string, sight::Nodes> kinds;
    if (!Hands::IsInFront(window)) return kinds;
    for (const Node& node : sight::Buttons(window)) kinds[Hands::KindOf(node)].push_back(node);
    return kinds;
  };
  const auto before = buttons();
  // These nodes were gathered before the first press, and one press may remove others, so Press
  // checks each again.
  for (const auto& [kind, nodes] : before) {
    if (nodes.size() > 1) Press(window, nodes.at(1));
    if (nodes.size() > 1) Press(window, nodes.at(1));
  }
  Node offered;
  // A kind that wasn't there before and bears a text is taken for a deed. Of several the last in
  // order of kind is pressed, and with none Press gets an empty node and does nothing.
  for (const auto& [kind, nodes] : buttons()) {
    if (!before.contains(kind) && nodes.front()->Below<engine::Text>()) offered = nodes.front();
  }
  Press(window, offered);
}

void Keep::Press(const Node& window, const Node& button) {
  if (!button || !button->ActiveInScene() || !Hands::IsInFront(window)) return;
  const std::string kind = Hands::KindOf(button);
  if (leadAway_.contains(kind) || !engine::Ui::Click(button)) return;
  Hands::Pass(0.6f);
  player_.HearEcho();
  if (Hands::IsInFront(window)) return;
  // From now on no button of this kind is pressed, on later pages either, which spares the way
  // back each time.
  leadAway_.insert(kind);
  hands_.ReturnTo(window);
}

void Keep::TypeInto(const Node& window) {
  for (const auto& input : window->AllBelow<engine::TextInput>()) TestPlayer::Type(*input, "一二");
}

// Answers where all stood, since a scrolled list may lie over its tabs.
Keep::Places Keep::Scroll(const Node& window) {
  constexpr float kWay = 60;
  Places places;
  for (const auto& view : window->AllBelow<engine::ScrollView>()) {
    if (!view->content) continue;
    // The place is noted before the drag, since the drag moves it.
    places.emplace_back(view, view->content->Rect()->Anchored());
    engine::Ui::Drag(RefTo(&view->Node()), view->vertical ? Vector2{0, kWay} : Vector2{-kWay, 0});
  }
  return places;
}

Keep::Facts Keep::Read(const Node& window) {
  // A drag of 60 spans seven and a half such steps and so shows up, while a slight drift tends to
  // stay within one.
  constexpr float kStep = 8;  // units that nobody sees
  return Hands::Read(window, [](const SceneNode& node) {
    std::string fact;
    // Numbers are left out, so a counter that rises with the news is no loss.
    if (const auto text = node.Get<engine::Text>()) fact += "says " + Hands::WithoutNumbers(text->GetText());
    if (const auto toggle = node.Get<engine::Toggle>()) fact += toggle->IsOn() ? "is on" : "is off";
    if (const auto input = node.Get<engine::TextInput>()) fact += "holds " + input->GetText();
    if (const auto view = node.Get<engine::ScrollView>(); view && view->content) {
      const Vector2 at = view->content->Rect()->Anchored() / kStep;
      fact += Format("stands at {0}, {1}", ToInt(at.x), ToInt(at.y));
    }
    if (const auto control = node.Get<engine::Control>(); control && !control->interactable) fact += "is grey";
    // A picture without any other fact still gets one, so that its going or coming is noticed.
    return fact.empty() && node.Get<engine::Graphic>() ? "is seen" : fact;
  });
}

// Whatever runs by itself ends first, or is in the same state again.
Keep::Facts Keep::AtRest(const Node& window) {
  constexpr int kMost = 4;
  Facts facts = Read(window);
  for (int i = 0; i < kMost; ++i) {
    Hands::Pass(2.4f);
    player_.HearEcho();  // and so has all that the server was asked for
    // The exchange stores the new reading and hands back the old one for the comparison. So the
    // latest is answered even if the window is still moving after four rounds.
    if (const Facts later = Read(window); later == std::exchange(facts, later)) break;
  }
  return facts;
}

Keep::Facts Keep::Compare(const Facts& before, const Facts& after) {
  Facts changes = Hands::Compare(before, after);
  std::erase_if(changes, [](const auto& change) { return Excused::Has(kChangesAnyway, change.first); });
  return changes;
}

}  // namespace G::sweep
