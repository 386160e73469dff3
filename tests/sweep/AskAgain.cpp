#include "tests/sweep/AskAgain.h"

#include <gtest/gtest.h>

#include "engine/canvas/Ui.h"
#include "net/NetworkProxy.h"
#include "standin/Tour.h"
#include "tests/sweep/Excused.h"
#include "util/Text.h"
#include "world/scene/SceneController.h"

namespace G::sweep {

// What asks once and has its reason. By folder.
static constexpr Excused kAsksOnce[] = {
    {"SocialConnectionsView/SocialViewGroupNode/FriendFunctionView",
     "features/friends: recommends others once a while"},
};

// Whatever is pressed: a meditation's minutes, and what a window asks when it comes back into sight, as the guild's
// quiz in the chat and the standing in a rotating event.
static constexpr std::string_view kByThemselves[] = {"C2SMartialDaZuoTaiTick", "C2SRotatePowerRankNowMsg",
                                                     "C2SRotateTodayPayNowMsg", "command 24106"};

void AskAgain::OnPage(const Node& window) {
  standIn_.Set("refuse", "1");
  auto questions = Refuse(window);
  // The count stands last in the condition, so it only moves on pages with questions: the first,
  // the ninth and the seventeenth of them get a cut.
  const bool cuts = window && !questions.empty() && pages_++ % kPagesForACut == 0;
  // Another row may have been chosen since, with which there is nothing to ask.
  if (cuts) std::erase_if(questions, [&](const Question& question) { return !AsksAgain(window, question); });
  // Refusing ends before the cut, since the client must first get back into the game. The cut
  // switches it on again for its own checks.
  standIn_.Set("refuse", "");
  if (cuts) Cut(window, questions);
}

std::vector<AskAgain::Question> AskAgain::Refuse(const Node& window) {
  std::vector<Question> questions;
  // What the page asks for unpressed is gathered before the first press. Otherwise it would be put
  // down to whichever button was pressed at the time.
  Hands::Pass(2.4f);
  player_.HearEcho();
  byItself_ = TakeRefused();
  byItself_.insert(std::begin(kByThemselves), std::end(kByThemselves));
  if (!window) return questions;
  for (const Node& button : sight::Buttons(window)) {
    if (!window) break;
    // The kind is noted last, so a button that is skipped for another reason doesn't use it up.
    // Kinds are remembered across pages, so a second button of the same kind isn't pressed again.
    if (!button || Tour::LeadsAway(button) || !tried_.insert(Hands::KindOf(button)).second) continue;
    const Question question{button, Press(window, button)};
    if (question.asked.empty()) continue;
    if (AsksAgain(window, question)) {
      // Only buttons that have proved to ask again go on to the cut, so a failure there is due to
      // the lost line.
      questions.push_back(question);
    } else if (button && button->ActiveInScene() && !Excused::Has(kAsksOnce, sight::PathOf(button))) {
      ADD_FAILURE() << sight::PathOf(button) << " asks no more after a refusal of " << *question.asked.begin();
    }
  }
  return questions;
}

void AskAgain::Cut(const Node& window, const std::vector<Question>& questions) {
  const auto connected = [] { return NetworkProxy::Instance().connected(); };
  standIn_.Order("cut");
  // The clicks below must fall into the time without a line, so its loss is waited for first.
  player_.Wait([=] { return !connected(); });
  for (const Question& question : questions) engine::Ui::Click(question.button);
  // A connection alone isn't enough: there is a hero again only when the client is back in a
  // scene. A failed assertion leaves this function while refusing is still off.
  ASSERT_TRUE(player_.Wait([=] { return connected() && bool(SceneController::CurrentHero()); }));
  Hands::Pass(1.2f);
  ASSERT_TRUE(player_.HearEcho());
  hands_.ReturnTo(window);
  standIn_.Set("refuse", "1");
  for (const Question& question : questions) {
    if (!question.button || !question.button->ActiveInScene() || !Hands::IsInFront(window)) continue;
    EXPECT_TRUE(AsksAgain(window, question))
        << sight::PathOf(question.button) << " asks no more after a lost line for " << *question.asked.begin();
  }
  standIn_.Set("refuse", "");
}

// Some first choose or unfold, some rest for three seconds, and one that has gone isn't judged.
bool AskAgain::AsksAgain(const Node& window, const Question& question) {
  constexpr int kPresses = 3;
  for (int i = 0; i < kPresses; ++i) {
    if (i > 0) Hands::Pass(3);
    if (!question.button || !question.button->ActiveInScene() || !engine::Ui::Touch(*question.button)) return true;
    const Requests again = Press(window, question.button);
    // One request in common is enough, as a second press may ask for less than the first.
    if (std::ranges::any_of(question.asked, [&](const auto& request) { return again.contains(request); })) return true;
  }
  return false;
}

AskAgain::Requests AskAgain::Press(const Node& window, const Node& button) {
  // Called only to empty the list, so that what is read below has come since.
  TakeRefused();
  if (!button || !button->ActiveInScene() || !Hands::IsInFront(window) || !engine::Ui::Click(button)) return {};
  Hands::Pass(0.6f);
  // Some buttons ask the player first and the server only after a yes, so a question that has come
  // over the window is agreed to.
  if (!Hands::IsInFront(window) && !sight::Windows().empty() && sight::Asks(sight::Windows().back())) {
    engine::Ui::Click(sight::AgreeButton(sight::Windows().back()));
    Hands::Pass(0.6f);
  }
  player_.HearEcho();
  Requests refused = TakeRefused();
  for (const std::string& request : byItself_) refused.erase(request);
  hands_.ReturnTo(window);
  return refused;
}

AskAgain::Requests AskAgain::TakeRefused() {
  Requests requests;
  // The answer "ok" stands for an empty list. Otherwise the names are parted by commas, and the
  // spaces before each are dropped.
  const std::string told = standIn_.Ask("refused");
  if (told != "ok")
    text::EachPiece(told, ',',
                    [&](std::string_view piece) { requests.emplace(piece.substr(piece.find_first_not_of(' '))); });
  return requests;
}

}  // namespace G::sweep
