#include "tests/sweep/Fresh.h"

#include <gtest/gtest.h>

#include "engine/assets/Sprite.h"
#include "engine/canvas/Ui.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"
#include "engine/widgets/Toggle.h"
#include "features/role/RoleInfoProxy.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "standin/Tour.h"
#include "tests/sweep/Excused.h"
#include "ui/UIManager.h"
#include "ui/input/Haste.h"
#include "util/Format.h"
#include "util/Lists.h"

namespace G::sweep {

// What is as it was when the player opened it, and rightly so. By folder.
static constexpr Excused kStaysAsOpened[] = {
    {"EquipReceive/", "features/equipment: the piece is shown once the hammer has fallen"},
    {"HorseView/Parent/HorseGrade/TxtSelectCost", "features/mounts: opening chooses the first feed, news the one held"},
    {"LuckyRoundTableTemplate/Result", "features/games: what the last turn has brought"},
    {"MergeServerPanelView/TabParent/MergeServerActiveTaskView/",
     "features/events: opens on the tasks of the newest day"},
    {"RoleOperationView/Node/RoleInfo/Shuoshuo/Time", "features/friends: how long ago, as it was opened"},
    {"SeeEquipmentView/", "features/friends: another's card, as the server told it"},
    {"RankView/", "features/pvp: the ranking as the server told it"},
    {"PetSummonResultView/", "features/pets: the cards turn anew"},
    {"WuXuePanelView/TabParent/YunGongView/NeiLiPopRoot", "features/cultivation: a number rises with each gain"},
};

// The same, where the player had pressed something or the answer was lost.
static constexpr Excused kStaysAsPressed[] = {
    {"SellOrDecomposeView/", "features/bag: its switches stand as they were pressed"},
    {"ExpTrialView/RightPanel/TxtDayMaxKills", "features/dungeons: is told once more, in another colour"},
    {"SsFeQdActivityView/", "features/games: asks again as it is opened"},
    {"NewGangBattleSelfRankView/", "features/guildbattles: the ranking as the server told it"},
    {"MapView/", "hud/maps: the map that was chosen"},
    {"SevenRankPanel/TxtRewardState", "features/welfare: follows the answer on each tenth frame alone"},
};

Fresh::Fresh(TestPlayer& player, StandIn& standIn, News news) : player_(player), standIn_(standIn), news_(news) {
  Filling::watch = [this](SceneNode& view, const Filling::Fill& again) {
    std::erase_if(fills_, [&](const auto& known) { return !known.first || known.first == RefTo(&view); });
    fills_.emplace_back(&view, again);
  };
}

void Fresh::AfterPage(const Node& window) {
  std::string name = window->Name();
  const sight::Nodes pages = PagesOf(window);
  for (const auto& page : pages) name += " " + page->Name();
  if (pages.empty() || !pages_.insert(name).second) return;
  Rest();             // what was pressed last
  FillAgain(window);  // what the player had chosen
  // What happened just while the page was filled, such as a beast's fall, doesn't do so each time.
  constexpr int kTimes = 4;
  Facts missed = Missed(window);
  for (int again = 1; again < kTimes && !missed.empty(); ++again) {
    const Facts now = Missed(window);
    std::erase_if(missed, [&](const auto& change) { return !now.contains(change.first); });
  }
  if (missed.empty()) return;
  const auto& [path, change] = *missed.begin();
  ADD_FAILURE() << name << " has missed " << (news_ == News::Told ? "news: " : "what went down with the line: ") << path
                << " " << change << " (and " << missed.size() - 1 << " more)";
}

Fresh::Facts Fresh::Missed(const Node& window) {
  news_ == News::Told ? BringNews() : LoseNews(window);
  Rest();
  if (!window || !window->Active()) return {};  // some close with the news
  if (!window->ActiveInScene()) hands_.ReturnTo(window);
  Facts changes = FillAgain(window);
  if (changes.empty()) return {};
  // Clocks run on by themselves, and some pages begin something each time.
  for (const auto& [path, change] : FillAgain(window)) changes.erase(path);
  std::erase_if(changes, [this](const auto& change) {
    return Excused::Has(kStaysAsOpened, change.first) ||
           (news_ == News::Lost && Excused::Has(kStaysAsPressed, change.first));
  });
  return changes;
}

// The client asks for the time only now and then.
void Fresh::BringNews() {
  static constexpr const char* kCover = "Template/SoulView/SoulView";
  // Whatever hears the news behind another window also does in front.
  const auto cover = UIManager::ShowUI({.path = kCover, .history = true});
  standIn_.SkipTo("5:01");
  Request(ProtocolIn::CMD_MAP_HEARTBEAT);
  player_.HearEcho();
  Earn();
  Rest();
  if (cover) UIManager::HideUI(cover->uiAssetName());
}

// The server does what the player asks for, but the line is gone before it can answer.
void Fresh::LoseNews(const Node& window) {
  constexpr int kMost = 6;  // else the client notices the silence
  std::set<std::string> kinds;
  standIn_.Set("deaf", "1");
  for (const Node& button : Hands::IsInFront(window) ? sight::Buttons(window) : sight::Nodes()) {
    if (!button || !button->ActiveInScene() || Tour::LeadsAway(button)) continue;
    if (!kinds.insert(Hands::KindOf(button)).second || !engine::Ui::Click(button)) continue;
    Hands::Pass(0.6f);
    if (Haste::Awaits() || !Hands::IsInFront(window) || kinds.size() == kMost) break;
  }
  Fill(window);  // what the presses have chosen
  Earn();
  standIn_.Set("deaf", "");
  hands_.LoseLine(standIn_);
}

// Loot, a payment and a level.
void Fresh::Earn() {
  constexpr int kLowest = 30, kHighest = 89;
  standIn_.Set("level", std::to_string(MyRole().level < kHighest ? MyRole().level + 1 : kLowest));
  for (const char* news : {"spoils", "pay", "rise"}) standIn_.Order(news);
}

// Its innermost pages alone, as what holds them would turn to the first.
sight::Nodes Fresh::PagesOf(const Node& window) const {
  sight::Nodes pages;
  for (const auto& [node, fill] : fills_) {
    if (node && node->ActiveInScene() && (node == window || node->IsBelow(*window))) pages.push_back(node);
  }
  return Where(pages, [&](const Node& page) {
    return std::ranges::none_of(pages, [&](const Node& one) { return !(one == page) && one->IsBelow(*page); });
  });
}

Fresh::Facts Fresh::FillAgain(const Node& window) {
  if (!window || !window->ActiveInScene()) return {};
  const Facts before = Read(window);
  Fill(window);
  Rest();
  return window && window->ActiveInScene() ? Hands::Compare(before, Read(window)) : Facts();
}

void Fresh::Fill(const Node& window) {
  if (!window || !window->ActiveInScene()) return;
  for (const auto& page : PagesOf(window)) {
    const auto known = std::ranges::find(fills_, page, &std::pair<Node, Filling::Fill>::first);
    if (!page || known == fills_.end()) continue;  // gone with the one before
    const auto fill = known->second;               // which brings another
    fill();
  }
}

void Fresh::Rest() {
  Hands::Pass(0.6f);
  player_.HearEcho();
  Hands::Pass(1.4f);  // also until an errand that a lost line broke off is taken up
}

// The numbers of a date or a countdown change with the clock alone.
static std::string WithoutClock(const std::string& text) {
  const auto tells = [&](const char* unit) { return text.find(unit) != std::string::npos; };
  return std::ranges::any_of(std::array{"月", "天", "小时", "分钟"}, tells) ? Hands::WithoutNumbers(text) : text;
}

Fresh::Facts Fresh::Read(const Node& window) {
  return Hands::Read(window, [](const SceneNode& node) {
    std::string fact;
    if (const auto text = node.Get<engine::Text>()) fact += "says " + WithoutClock(text->GetText());
    if (const auto image = node.Get<engine::Image>(); image && image->ShownSprite()) {
      fact += "shows " + image->ShownSprite()->name;
    }
    if (const auto toggle = node.Get<engine::Toggle>()) fact += toggle->IsOn() ? " is on" : " is off";
    if (const auto control = node.Get<engine::Control>(); control && !control->interactable) fact += " takes no touch";
    if (const auto graphic = node.Get<engine::Graphic>()) {
      const auto& colour = graphic->GetColor();
      fact += Format(" in {0:0.0} {1:0.0} {2:0.0}", colour.r, colour.g, colour.b);
      if (graphic->GetMaterial()) fact += " and grey";
    }
    return fact;
  });
}

}  // namespace G::sweep
