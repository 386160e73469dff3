/*
 * Presses the back key on the window in front and answers with a sentence on what went wrong, or
 * an empty string. Three of the tables make exceptions by the start of the window's name, the
 * fourth by that of a window which the key uncovers. The texts and the number of open windows are
 * noted first, and after each press they are compared with what is there then. The server's count
 * of requests is read around each press, so a window can fail for asking as well as for staying.
 */
#include "tests/sweep/Escape.h"

#include "engine/canvas/Ui.h"
#include "engine/core/Output.h"
#include "engine/widgets/Text.h"
#include "net/NetworkProxy.h"
#include "tests/sweep/Excused.h"
#include "ui/UIClean.h"
#include "ui/input/PointerClickListener.h"
#include "util/Format.h"

namespace G::sweep {

// These are passed over before a key is pressed. As Excused::Has compares beginnings, an entry
// also covers longer names that start with it.
static constexpr Excused kStay[] = {
    {"ChangeNameTemplate", "a name has to be chosen"},
    {"CommonTipsView", "a gain shows for a second at least"},
    {"DeathFightMatchView", "the search is called off by its button"},
    {"EnterGameView", "nothing lies behind it"},
    {"EquipReceive", "forging takes its time"},
    {"GodHideLandEnd", "a chest has to be chosen"},
    {"HunShi", "a search takes its time"},
    {"PetSummonResultView", "the cards turn first, and skipping takes two"},
    {"RedEnvelopeBroadcastTemplate", "goes by itself"},
    {"RootLoginView", "nothing lies behind it"},
    {"SelectRoleView", "nothing lies behind it"},
    {"YULActivity_Panel_Battle_MatchingView", "the search is called off by its button"}};

// The player goes on behind these, and the key takes away what he has opened there.
static constexpr Excused kBoards[] = {{"BattleScoreView", "the camps' battle"},
                                      {"CompeteStartView", "a duel"},
                                      {"GangPlan", "the guild's battle"},
                                      {"GoldCopyUI", "floors"},
                                      {"GuildWarsView", "the guilds' war"},
                                      {"MainDungeon_TianGangDiSha_Exit_Button", "the way out of a dungeon"},
                                      {"NewGangBattleSceneView", "the guild's battle"},
                                      {"PeachRobberyView", "the grove's board"},
                                      {"ReviveView", "the hero has fallen"},
                                      {"TigerDragonBattle", "the camps' battle"},
                                      {"UIStoryQTEView", "a story waits for a press"}};

// This lifts only the check on requests: such a window still has to close within the tries.
static constexpr Excused kAsk[] = {{"CompeteInviteView", "refuses"},
                                   {"DragonTowerFinishedView", "leads out of a fight that is over"},
                                   {"ExpTrialFinishedView", "leads out of a fight that is over"},
                                   {"MainDungeon_Panel_Enter_Ready_Template", "refuses"},
                                   {"MainDungeon_Panel_Win_Account_Template", "leads out of a fight that is over"},
                                   {"MasterAcceptView", "refuses"},
                                   {"MessageBoxView", "refuses"},
                                   {"NewStoneRoomActivateView", "leads out of a fight that is over"},
                                   {"QuickUse", "a better piece is put on all the same"},
                                   {"WuzheStateFinishedView", "leads out of a fight that is over"}};

// When they come back into sight.
static constexpr Excused kAskAnew[] = {{"ChatTemplate", "the guild's quiz may have gone on"},
                                       {"RotateActivityPlanPanelView", "the player may have paid or grown stronger"}};

// All texts go into one string, so a change in any of them counts as an answer to the key.
static std::string TextsOfWindow(const sight::Node& window) {
  std::string texts;
  for (const auto& text : window->AllBelow<engine::Text>()) texts += text->GetText() + " ";
  return texts;
}

// Without a button in reach, it waits for what covers it, or goes by itself.
static bool CanBeLeft(const SceneNode& window) {
  // One button is enough. It needs an onClick, and a touch on it has to land on something within
  // the window: where a cover lies over the button, the touch meets the cover instead.
  return std::ranges::any_of(window.AllBelow<PointerClickListener>(), [&](const auto& button) {
    const auto met = button->onClick ? engine::Ui::Touch(button->Node()) : nullptr;
    return met && met->IsBelow(window);
  });
}

// Only a window that wasn't among those before the press counts; one that stood open all along
// excuses no request.
static bool BringsBackNews(const sight::Nodes& before) {
  return std::ranges::any_of(sight::Windows(), [&](const auto& window) {
    return std::ranges::count(before, window) == 0 && Excused::Has(kAskAnew, window->Name());
  });
}

std::string Escape::Press(const sight::Node& window, const Wait& wait) {
  constexpr int kMost = 3;  // tips on it go first, and a gain's takes no key in its first second
  // Both are taken before the first press, since the messages below still need them when the
  // window may be gone.
  const std::string name = window->Name(), before = TextsOfWindow(window);
  const std::size_t open = sight::Windows().size();
  // At least one window has to be open here, as the last is taken without asking whether there is
  // one.
  if (sight::Windows().back() != window || Excused::Has(kStay, name) || !CanBeLeft(*window)) return "";
  const bool isBoard = Excused::Has(kBoards, name);
  // A window more than at the start is no success. With three open, a question that opens on top
  // makes four and fails this, while a tip that goes and changes the texts leaves three and
  // passes. The texts come last, so they are read only while the window is still in front.
  const auto closes = [&] {
    const auto windows = sight::Windows();
    return windows.size() <= open && (windows.empty() || windows.back() != window || TextsOfWindow(window) != before);
  };
  for (int i = 0; i < kMost; ++i) {
    // Between two frames: whatever is asked is the key's own doing.
    const auto shown = sight::Windows();
    const int asked = NetworkProxy::talk().asked;
    const bool takes = UIClean::CloseFront();
    if (NetworkProxy::talk().asked > asked && !BringsBackNews(shown) && !Excused::Has(kAsk, name)) {
      return Format("the Escape key asks the server on {0}, which shows {1}", name, before);
    }
    // A board is done after one press without a wait, so for it only the check on requests counts.
    // Others get up to 1.5 seconds to change before the next try.
    if (isBoard || wait(closes, 1.5f)) return "";
    if (!takes && i > 0) return Format("the Escape key quits the game from {0}", name);  // not while it still loads
  }
  // Three tries were in vain. If the output has already caught something, that stands for itself
  // and no second complaint is made.
  const bool overNonsense = !engine::Output::Caught().empty();
  return overNonsense ? "" : Format("the Escape key doesn't close {0}, which shows {1}", name, before);
}

}  // namespace G::sweep
