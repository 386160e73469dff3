#include "standin/Tour.h"

#include <cstdio>

#include "boot/OwnNotes.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/Ui.h"
#include "engine/core/Files.h"
#include "engine/device/Screen.h"
#include "engine/scene/TemplateFile.h"
#include "engine/widgets/Text.h"
#include "framework/Note.h"
#include "hud/unlock/ElfProxy.h"
#include "hud/unlock/WindowJumps.h"
#include "net/HttpUtility.h"
#include "net/NetworkProxy.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "ui/UIManager.h"
#include "ui/WindowKind.h"
#include "ui/dialogs/PopTips.h"
#include "util/Lists.h"
#include "util/Text.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneState.h"

using G::UIManager;
using sight::Node;
using sight::Nodes;
using sight::Windows;

namespace {

constexpr float kMoment = 3;   // seconds in which a button comes to rest or a window goes
constexpr float kFade = 1;     // and in which what covers a button goes
constexpr float kSearch = 15;  // until the server has found what a window waits for, such as a team
constexpr engine::Vector2 kCorner{1, 1};

struct DeadEnd {
  const char* reason;
  std::vector<std::string_view> ways;  // entries by name, jumps by id
};

const DeadEnd kDeadEnds[] = {
    {"steers hero, camera or layout",
     {"Arrow", "BtnAutoAttack", "BtnCameraView", "BtnExpand", "BtnHPAdd", "BtnHorse", "BtnJump", "BtnResume",
      "BtnSkillMain", "BtnSwitch"}},
    {"chooses whom the hero fights", {"BtnPKAll", "BtnPKGuild", "BtnPKPeace", "BtnPKTeam"}},
    {"chooses a teammate", {"Member0", "Member1", "Member2", "Member3"}},
    {"for operators only", {"BattlePowerBG"}},
    {"leads the hero to a quest", {"Bg"}},
    {"leads to a question until its time is up", {"BtnAnswerQuestion"}},
    {"the game has no stalls, stove or item mall", {"20012", "20050", "20066"}},
    {"the jump to the mounts' handbook is switched off", {"20107"}},
};

// Presses that would end the tour.
const DeadEnd kLeftAlone[] = {
    {"leave the game", {"BackLoginButton", "ChangeRoleButton"}},
    {"lead into a fight",
     {"btnChallenge", "Btn_go", "ChargeButton", "Start", "Deed", "fight/btn", "fightBtn/btn", "NineTowersView/GoButton",
      "TigerDragonView/JoinButton", "Ready/Accept"}},
    {"lead into a lair, or to the guild's fire while it burns", {"EnterButton", "btn_backGang"}},
};

// A jump into a shop leads to one of its goods.
const std::map<G::Window_ID, int> kGoods = {
    {G::Window_ID::COMMERCE_SHANGHUI, 102002}, {G::Window_ID::COMMERCE_YUANBAO, 103001},
    {G::Window_ID::LIMIT_SHOP, 103006},        {G::Window_ID::SHOP_BANGGONG, 102001},
    {G::Window_ID::SHOP_MENPAI, 102002},       {G::Window_ID::SHOP_XIAYIZHI, 101001},
    {G::Window_ID::SHOP_WUZHENGQIN, 102004},   {G::Window_ID::SHOP_ZHANGONG, 102003},
    {G::Window_ID::YuBiShop, 101001},
};

const char* KnownReason(std::span<const DeadEnd> ends, std::string_view way) {
  return G::FirstWhere(ends, [=](const DeadEnd& end) { return std::ranges::count(end.ways, way) > 0; }).reason;
}

bool Shows(const Node& node) { return node && node->ActiveInScene(); }
bool IsInFront(const Node& window) { return Shows(window) && !Windows().empty() && Windows().back() == window; }

engine::Ref<G::Poptip> NewestTip() {
  const auto tips = UIManager::GetCanvasLayer(G::CanvasLayerOption::System)->Node().AllBelow<G::Poptip>();
  return tips.empty() ? nullptr : tips.back();
}

// "features/pets", "hud".
std::string FeatureOf(std::string_view file) {
  constexpr std::string_view kFeatures = "features/";
  file.remove_prefix(file.find_first_not_of("./"));
  return std::string(file.substr(0, file.find('/', file.starts_with(kFeatures) ? kFeatures.size() : 0)));
}

// Alike in all rows of a list.
std::string KindOf(const Node& button) {
  std::string path = sight::PathOf(button);
  const auto counts = [](char c) { return c == '#' || (c >= '0' && c <= '9'); };
  std::erase_if(path, counts);
  return path;
}

// Whoever travels comes to another scene.
bool IsInField() {
  return G::NetworkProxy::Instance().connected() && !TestPlayer::Sees("LoadingSceneView") &&
         G::SceneController::sceneState == G::SceneState::OpenWorld;
}

bool Fail(const std::string& what, const char* why) {
  std::printf("%s %s\n", what.c_str(), why);
  return false;
}

}  // namespace

std::vector<Station> Tour::Stations() {
  const auto pressAll = [this] {
    if (!Settle()) return false;
    // The main screen looks at its entries only now and then, and what the game offers comes one after another.
    do {
      if (!VisitWindows()) return false;
      Linger(kMoment);
    } while (!Windows().empty());
    return PressEntries(sight::Entries());
  };
  const auto jump = [this](G::Window_ID id) { return TakeJump(static_cast<int>(id)); };
  return {{"entries", pressAll}, {"window jumps", [=] { return std::ranges::all_of(G::WindowJumps::Ids(), jump); }}};
}

bool Tour::Find(const std::string& window) {
  wanted_ = window;
  if (window == "OpenMVView") {  // nothing in the game asks for it yet
    constexpr float kIntoTheFilm = 4;
    Follow(window, [&] {
      G::NoteSender::SendNotification(G::NotificationConstant::OPEN_MV_SHOW);
      Linger(kIntoTheFilm);
      return true;
    });
    return found_;
  }
  for (const Station& station : Stations()) {
    if (!station.reach()) break;
  }
  return found_;
}

std::string Tour::Report() const {
  std::string lines;
  for (const auto& [reason, ways] : withoutWindow_) {
    lines += G::Format("no window, {0}: {1}\n", reason, G::text::Join(ways, " "));
  }
  for (const auto& [feature, windows] : seen_) {
    lines += G::Format("{0}: {1} {2}\n", feature, windows.size(), windows.size() == 1 ? "window" : "windows");
  }
  return lines;
}

// The opener of a menu brings its entries back, and puts them away in the end. Some windows come late.
bool Tour::PressEntries(const Nodes& entries, const Node& opener) {
  for (const Node& entry : entries) {
    if (!VisitWindows()) return false;
    if (!entry || !pressed_.insert(sight::PathOf(entry)).second) continue;
    if (opener && !Shows(entry) && !Press(opener)) return false;
    // An offer goes when another entry leads to it, and a menu's row when it is no longer due. Between the last events
    // and the next theirs is gone for a second.
    if (!player_.Wait([&] { return Shows(entry); }, kMoment)) continue;
    if (!PressEntry(entry)) return false;
  }
  return !opener || std::ranges::none_of(entries, Shows) || Press(opener);
}

bool Tour::PressEntry(const Node& entry) {
  const Nodes before = sight::Entries();
  if (!Follow(std::string(entry->Name()), [&] { return Press(entry); })) return false;
  const Nodes menu = G::Where(sight::Entries(), [&](const Node& one) { return std::ranges::count(before, one) == 0; });
  if (!menu.empty()) return PressEntries(menu, entry);
  // What has folded others away unfolds them again.
  const bool folds = entry && KnownReason(kDeadEnds, entry->Name()) &&
                     std::ranges::any_of(before, [](const Node& one) { return one && !Shows(one); });
  return !folds || Press(entry);
}

// As the list of an item's sources takes it.
bool Tour::TakeJump(int id) {
  return Follow(std::to_string(id), [=, this] {
    G::ElfProxy::OpenUIByID(id, {id, G::ValueOr(kGoods, static_cast<G::Window_ID>(id))});
    return Settle();
  });
}

// Whether windows came and went, or there is a reason for none.
bool Tour::Follow(const std::string& way, const std::function<bool()>& take) {
  if (!player_.Wait(std::not_fn(G::PopTips::HasWaiting))) return false;
  const auto oldTip = NewestTip();
  const Nodes oldEntries = sight::Entries();
  const auto reason = [&]() -> std::string {
    if (const char* known = KnownReason(kDeadEnds, way)) return known;
    if (const auto tip = NewestTip(); tip && tip != oldTip) return "gives the tip " + tip->text->GetText();
    return sight::Entries() != oldEntries ? "opens or closes a menu" : "";
  };
  if (!take()) return false;
  if (!player_.Wait([&] { return !Windows().empty() || !reason().empty(); })) return Fail(way, "opens nothing");
  if (Windows().empty()) withoutWindow_[reason()].push_back(way);
  if (!VisitWindows()) return false;
  while (std::exchange(cutShort_, false)) {
    take();
    player_.Wait([] { return !Windows().empty(); }, kMoment);
    if (!VisitWindows()) return false;
  }
  return true;
}

bool Tour::VisitWindows() {
  constexpr int kMost = 20;  // without anything new in them
  std::size_t known = pressed_.size();
  bool searched = false;
  for (int visited = 0; !Windows().empty(); ++visited) {
    const Node window = Windows().back();
    if (std::exchange(known, pressed_.size()) < pressed_.size()) visited = 0;
    if (visited == kMost) {
      if (std::exchange(searched, true) || !player_.Wait([&] { return !Shows(window); }, kSearch)) {
        return Fail(window->Name(), "can't be closed, or keeps coming back");
      }
      visited = 0;
    }
    if (!Settle() || !StayInField()) return false;
    if (!window) continue;  // some go by themselves
    if (!GoThrough(window) || found_) return false;
    if (IsInFront(window)) Close(window);
  }
  return true;
}

// What a press opens comes first, and the rest when this window is in front again.
bool Tour::GoThrough(const Node& window) {
  const auto isNew = [this](const std::string& path) { return !pressed_.contains(path); };
  bool news = !taken_.contains(window->Name());
  for (NoteWindows(); IsInFront(window); NoteWindows()) {
    const bool wanted = TestPlayer::Sees(wanted_);
    if (found_ && !wanted) break;  // a tab of its host has led away
    found_ = wanted;
    if (std::exchange(news, false) && (wanted || wanted_.empty())) TakePicture(window);
    const Nodes buttons = glances || sight::Asks(window) || wanted ? Nodes() : sight::Buttons(window);
    const Node button = G::FirstWhere(buttons, [&](const Node& one) { return isNew(KindOf(one)); });
    if (!button && onPage) onPage(window);
    if (glances || !IsInFront(window)) break;
    const Node tab = G::FirstWhere(sight::Tabs(window), [&](const Node& one) { return isNew(sight::PathOf(one)); });
    if (!button && !tab) break;
    pressed_.insert(button ? KindOf(button) : sight::PathOf(tab));
    const bool last = !button || std::ranges::none_of(buttons, [&](const Node& one) { return isNew(KindOf(one)); });
    if (button ? !Try(window, button) : !Press(tab)) return false;
    cutShort_ |= !last && !Shows(window);
    if (onPress && IsInFront(window)) onPress(window, button ? button : tab);
    news = !button;
  }
  return true;
}

bool Tour::LeadsAway(const Node& button) {
  const std::string within = button->Parent()->Name() + "/" + button->Name();
  return KnownReason(kLeftAlone, button->Name()) || KnownReason(kLeftAlone, within);
}

// Some buttons stay covered, as a page opens over another.
bool Tour::Try(const Node& window, const Node& button) {
  if (LeadsAway(button)) return true;
  const std::string path = sight::PathOf(button);
  if (!press || !press(window, button)) Reach(button);
  return Settle() && (StayInField() || Fail(path, "leads out of the field"));
}

// Some ways lead to an event, once its hour has come.
bool Tour::StayInField() {
  if (player_.Wait(IsInField, kSearch)) return true;
  G::Request(G::ProtocolIn::CMD_LEAVE_RAID, std::int16_t{0});
  return player_.Wait(IsInField);
}

// What has no button for it, such as a tip, goes with a touch beside it. Some first close a panel of theirs.
void Tour::Close(const Node& window) {
  if (onClose) onClose(window);
  if (!Shows(window)) return;
  if (const Node button = sight::CloseButton(window)) {
    Reach(button);
    player_.Wait([&] { return !Shows(button); }, kFade);
    return;
  }
  for (const engine::Vector2 corner : {kCorner, engine::Screen::Size() - kCorner}) {
    player_.Tap(corner);
    if (player_.Wait([&] { return !Shows(window); }, kFade)) return;
  }
}

// A new one is looked at for long enough that its timers run.
void Tour::NoteWindows() {
  constexpr float kGlance = 1.1f;
  bool anyNew = false;
  for (const auto& [path, file] : engine::TemplateFile::Claimed()) {
    const auto name = engine::Files::NameOf(path);
    if (TestPlayer::Sees(name) && !G::WindowKind::Of(name).fixture)
      anyNew |= seen_[FeatureOf(file)].insert(path).second;
  }
  if (anyNew) Linger(kGlance);
}

// "pets-PetPanelView-2": the window as it came, or as its next tab shows it.
void Tour::TakePicture(const Node& window) {
  const std::string& name = window->Name();
  const int number = ++taken_[name];
  if (!album_) return;
  std::string feature = "other";
  for (const auto& [path, file] : engine::TemplateFile::Claimed()) {
    if (engine::Files::NameOf(path) == name) feature = engine::Files::NameOf(FeatureOf(file));
  }
  album_->Take(G::Format("{0}-{1}-{2}", feature, name, number));
}

void Tour::Linger(float seconds) {
  player_.Wait([] { return false; }, seconds);
}

// What a window shows over itself, before the button.
static Node CoverOf(const Node& button) {
  Node cover = button && button->ActiveInScene() ? engine::Ui::Touch(*button) : nullptr;
  while (cover && cover->Parent() && !button->IsBelow(*cover->Parent())) cover = cover->Parent();
  return cover;
}

// A journey may close the window before, and some buttons slide out of sight, as that for jumps in a fight.
bool Tour::Press(const Node& button) {
  const std::string path = sight::PathOf(button);
  if (Reach(button) || !CoverOf(button)) return Settle();
  const std::string cover = sight::PathOf(engine::Ui::Touch(*button));
  if (player_.Wait([&] { return engine::Ui::Click(button); }, kSearch)) return Settle();
  return Fail(path, ("is out of reach behind " + cover).c_str());
}

// A button on the move ignores the press. What lies over it goes with its own button, or with a touch beside it.
bool Tour::Reach(const Node& button) {
  const auto press = [&] { return engine::Ui::Click(button); };
  player_.Wait([&] { return !engine::Tween::IsTweening(button); }, kMoment);
  if (player_.Wait(press, kFade)) return true;
  constexpr int kMost = 4;  // what the game offers comes one after another
  for (int covers = 0; covers < kMost; ++covers) {
    const Node cover = CoverOf(button);
    if (!cover) return false;
    if (!engine::Ui::Click(sight::CloseButton(cover))) player_.Tap(kCorner);
    if (player_.Wait(press, kFade)) return true;
  }
  return false;
}

// Until the windows on their way have come, and the server has answered whatever they ask.
bool Tour::Settle() {
  const auto loaded = [] { return !UIManager::IsLoadingUI() && !G::HttpUtility::Instance()->IsWaiting(); };
  do {
    if (!player_.Wait(loaded) || !player_.HearEcho()) return false;
  } while (!loaded());
  return true;
}
