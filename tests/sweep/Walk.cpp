#include "tests/sweep/Walk.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/PointerTrigger.h"
#include "engine/canvas/Ui.h"
#include "engine/core/Files.h"
#include "engine/core/Lacks.h"
#include "engine/core/Random.h"
#include "engine/scene/TemplateFile.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/TextInput.h"
#include "engine/widgets/Toggle.h"
#include "framework/Note.h"
#include "hud/unlock/WindowJumps.h"
#include "net/NetworkProxy.h"
#include "net/transport/GamePacket.h"
#include "net/wire/MessageHelper.h"
#include "standin/TestPlayer.h"
#include "tests/FakeLine.h"
#include "tests/FromEnvironment.h"
#include "tests/sweep/Escape.h"
#include "tests/sweep/Excused.h"
#include "tests/sweep/Look.h"
#include "ui/UIManager.h"
#include "ui/WindowKind.h"
#include "ui/input/Haste.h"
#include "ui/input/PointerClickListener.h"
#include "ui/input/PressEventTriggers.h"
#include "ui/input/UIEventListeners.h"
#include "ui/look/Looks.h"
#include "ui/look/WindowFrame.h"
#include "util/Format.h"
#include "world/scene/SceneController.h"

namespace G::sweep {

static void Trace(const std::string& line) {
  static const bool wanted = FromEnvironment("SWEEP_TRACE", 0);
  if (wanted) std::printf("sweep   %s\n", line.c_str());
}

template <class... Kinds>
static std::vector<Ref<SceneNode>> NodesWith(const SceneNode& root) {
  std::vector<Ref<SceneNode>> nodes;
  for (const auto& component : root.AllBelow<Component>()) {
    if ((dynamic_cast<Kinds*>(component.Get()) || ...)) nodes.push_back(RefTo(&component->Node()));
  }
  return nodes;
}

std::string Walk::PathOf(const SceneNode& node) {
  return node.Parent() && !node.Get<BaseUIView>() ? PathOf(*node.Parent()) + "/" + node.Name() : node.Name();
}

static std::string TextOf(const Any& body) {
  if (body.Is<bool>()) return body.As<bool>() ? "true" : "false";
  if (body.Is<int>()) return std::to_string(body.As<int>());
  if (body.Is<double>()) return std::to_string(body.As<double>());
  if (body.Is<std::string>()) return '"' + body.As<std::string>() + '"';
  std::string list;
  if (body) {
    for (const int number : body.As<List<int>>()) list += Format("[{0}]", number);
  }
  return list;
}

// An unknown name may be that of an enumeration.
static BodyKind KindNamed(std::string_view type) {
  if (type == engine::TypeName<bool>()) return BodyKind::Bool;
  if (type == engine::TypeName<float>() || type == engine::TypeName<double>()) return BodyKind::Real;
  return type == engine::TypeName<std::string>() ? BodyKind::Text : BodyKind::Integer;
}

// One, and those that a window needs to come: fewer the second time, which must not shift the steps.
static void PassFrames() {
  constexpr int kMost = 5;
  int frames = 0;
  do {
    engine::Engine::Current().Step();
  } while (++frames < kMost && UIManager::IsLoadingUI());
}

int Walk::Seed() { return FromEnvironment("SWEEP_SEED", 1); }

Walk::Walk(const std::string& folder)
    : watchdog_(Format("the walk of {0}, SWEEP_SEED={1}", folder, Seed())), feature_(folder), dice_(folder) {
  if (const char* pictures = std::getenv("PICTURES")) pictures_.emplace(pictures, folder);
  for (const std::string& path : feature_.templates) {
    const auto view = engine::TemplateFile::Prototype(path)->Get<BaseUIView>();
    if (!view) continue;
    windows_.emplace(engine::Files::NameOf(path));
    pathsByClass_.emplace(engine::NameOf(typeid(*view)), path);
  }
}

// Few ways in are soon walked.
int Walk::Length() const {
  constexpr int kMost = 1000, kForEach = 30;
  return feature_.Size() == 0
             ? 0
             : FromEnvironment("SWEEP_STEPS", std::min(kMost, kForEach * static_cast<int>(feature_.Size())));
}

void Walk::Run(int seed, const std::function<void(const std::string&)>& after) {
  constexpr int kPlainSteps = 100;
  const int length = Length();
  learned_ = {};
  for (number_ = 1; number_ <= length; ++number_) {
    // Each step has a seed of its own, so that a change to the client moves as few others as possible.
    const std::uint64_t own = static_cast<std::uint64_t>(seed) << 32 | static_cast<std::uint64_t>(number_);
    dice_.Seed(own);
    engine::Random::Seed(own);
    makesUp_ = number_ > std::min(kPlainSteps, length / 5);
    // The last tenth is walked by a dead hero.
    engine::Guard("step", [&] { number_ == length - length / 10 ? KillHero() : Step(); });
    PassFrames();
    LookAtWindows();
    Look::OnceSeen(2, makesUp_);
    SeeEscape();
    Judge();
    if (after) after(step_);
    GameTest::ForgetSent();
  }
}

void Walk::FollowJumps() {
  for (const Window_ID id : WindowJumps::Ids()) {
    Begin(Format("jump to {0}", static_cast<int>(id)));
    engine::Guard("step", [&] { WindowJumps::Run(id, {}); });
    PassFrames();
    LookAtWindows();
    SeeEscape();
    engine::Guard("step", [] { UIManager::CleanAllUIExcept(); });
    PassFrames();
    Judge();
    ++number_;
  }
}

void Walk::Step() {
  constexpr int kBetweenLogouts = 400, kLongestAway = 40, kRolls = 3;
  if (number_ % kBetweenLogouts == 0) return LogOutAndIn(Client::Guide::On);
  if (number_ % kLongestAway == 0 && !Client::InGame()) return LogOutAndIn(Client::Guide::Off);
  if (dice_.Chance(2)) return CloseWindows();
  if (dice_.Chance(8)) return Wait();
  for (int i = 0; i < kRolls; ++i) {
    const int roll = dice_.Below(100);
    if (roll < 25 ? Deliver() : roll < 50 ? Notify() : Press()) return;
  }
  Begin("one frame");
}

void Walk::Begin(const std::string& step) {
  step_ = Format("{0} {1}", number_, step);
  sent_.reset();
  watchdog_.Begin(step_);
  Trace(step_);
}

bool Walk::Notify() {
  if (feature_.notifications.empty()) return false;
  const auto [name, kind] = dice_.Pick(feature_.notifications);
  if (kind != BodyKind::Nothing && !makesUp_) return false;
  const auto learned = learned_.bodies.find(name);
  Send({name, dice_.Body(learned == learned_.bodies.end() ? kind : learned->second), kind != BodyKind::Other});
  return true;
}

void Walk::Send(const Notification& note) {
  Begin("notify " + note.name + " " + TextOf(note.body));
  sent_ = note;
  // A page comes without its host, which mostly shows its tab only for data that the dice never come up with.
  const auto page = learned_.pages.find(note.name);
  const auto view = page == learned_.pages.end() ? nullptr : UIManager::ShowUI({page->second});
  NoteSender::SendAny(note.name, view ? Any(RefTo(&view->Node())) : note.body);
}

void Walk::LookAtWindows() {
  SeeNews(std::exchange(windowsBefore_, {}));
  for (const auto& view : UIManager::rootCanvas()->Node().AllBelow<BaseUIView>()) {
    const std::string& name = view->uiAssetName();
    seen_.insert(name);
    if (windows_.contains(name) && learned_.opened.insert(name).second && sent_) learned_.openers.push_back(*sent_);
  }
  if (pictures_) pictures_->Look(windows_);
}

// They neither lift nor open a window over that which the player is in, unless he waits for it or is asked something.
void Walk::SeeNews(const sight::Nodes& before) {
  const sight::Nodes now = sight::Windows();
  if (before.size() < 2 || now.size() < 2 || now.back() == before.back()) return;
  if (std::ranges::count(now, before.back()) == 0) return;
  const std::string name = now.back()->Name();
  const WindowKind kind = WindowKind::Of(name);
  const bool lifted = std::ranges::count(before, now.back()) > 0;
  const bool isUsed = bool(before.back()->Get<WindowFrame>());  // not a board
  if (!isUsed || (!lifted && (kind.asks || kind.atOnce))) return;
  Fail(Format("news {0} {1} over {2}", lifted ? "lift" : "open", name, before.back()->Name()));
}

// A page that the walk has opened without its host has no way out of its own.
bool Walk::IsBarePage(const SceneNode& window) const {
  return std::ranges::any_of(learned_.pages,
                             [&](const auto& page) { return engine::Files::NameOf(page.second) == window.Name(); });
}

// Once on each window.
void Walk::SeeEscape() {
  const auto windows = sight::Windows();
  if (windows.size() < 2 || IsBarePage(*windows.back()) || !left_.insert(windows.back()->Name()).second) return;
  const auto wait = [](const auto& reached, float seconds) {
    constexpr float kFrame = 0.1f;
    for (float left = seconds; left > 0 && !reached(); left -= kFrame) engine::Engine::Current().Step(kFrame);
    return reached();
  };
  if (const auto fault = Escape::Press(windows.back(), wait); !fault.empty()) Fail(fault);
}

// Mostly in one of the feature's windows, else in the newest window, which may be its question, or anywhere.
// None when it is better to open one first.
Ref<SceneNode> Walk::WhereToPress() {
  const auto canvas = RefTo(&UIManager::rootCanvas()->Node());
  std::vector<Ref<SceneNode>> own;
  Ref<SceneNode> newest = canvas;
  for (const auto& view : canvas->AllBelow<BaseUIView>()) {
    const auto node = RefTo(&view->Node());
    if (node->Id() > newest->Id()) newest = node;
    if (windows_.contains(view->uiAssetName())) own.push_back(node);
  }
  if (dice_.Chance(own.empty() ? 50 : 8) && !learned_.openers.empty()) return {};
  const int roll = dice_.Below(100);
  if (roll < 75 && !own.empty()) return dice_.Pick(own);
  return roll < 97 ? newest : canvas;
}

// Rather one that hasn't been pressed yet: a list's many cells would outnumber the tabs.
Ref<SceneNode> Walk::WhatToPress(const std::vector<Ref<SceneNode>>& nodes) {
  constexpr int kTries = 8;
  for (int i = 0; i < kTries; ++i) {
    if (const auto node = dice_.Pick(nodes); learned_.pressed.insert(PathOf(*node)).second) return node;
  }
  return dice_.Pick(nodes);
}

bool Walk::Press() {
  const auto window = WhereToPress();
  if (!window) {
    Send(dice_.Pick(learned_.openers));
    return true;
  }
  const auto nodes =
      NodesWith<engine::Control, engine::PointerTrigger, PointerClickListener, PressEventTrigger, UIEventListenerUtil>(
          *window);
  if (nodes.empty()) return false;
  const auto node = WhatToPress(nodes);
  Begin("press " + PathOf(*node));
  const int asked = NetworkProxy::talk().asked;
  if (!engine::Ui::Click(node)) {
    Begin("(out of reach)");
    return false;
  }
  ++pressed_;
  if (NetworkProxy::talk().asked > asked) TapAgain(node);
  if (const auto input = node ? node->Get<engine::TextInput>() : nullptr) TestPlayer::Type(*input, dice_.Words());
  if (node && Looks::Is(*node, "Close")) SeeClose(node);
  return true;
}

// The second half of a double tap, after which nothing may have been asked for twice.
void Walk::TapAgain(const Ref<SceneNode>& button) {
  constexpr int kFinger = 0;
  const auto byTemplate = button ? button->Get<engine::Button>() : nullptr;
  const bool onlyOpens = byTemplate && !byTemplate->clicked.Empty();
  if (!button || onlyOpens || button->Get<engine::Toggle>()) return;  // whose second press takes back the first
  const std::string path = PathOf(*button);
  const int asked = NetworkProxy::talk().asked;
  engine::Engine::Current().Step(0.1f);
  const int byItself = NetworkProxy::talk().asked - asked;
  if (!engine::Ui::Press(button, kFinger) || !engine::Ui::Release(button, kFinger)) return;
  if (NetworkProxy::talk().asked > asked + byItself) Fail("a double tap on " + path + " asks the server twice");
}

static constexpr Excused kStay[] = {{"CommonTipsView/", "the next one comes"},
                                    {"FriendWishView/", "the next one comes"},
                                    {"GuildHelp/", "its controller lets go of it when a made-up note brings no panel"}};

// A cross takes its window or panel along, unless it asks first. A hasty press doesn't count.
void Walk::SeeClose(const Ref<SceneNode>& button) {
  constexpr int kFrames = 4;
  constexpr float kSeconds = 0.3f;
  const std::string path = PathOf(*button);
  const auto stays = [&] {
    for (int i = 0; i < kFrames && button && button->ActiveInScene(); ++i) engine::Engine::Current().Step(kSeconds);
    return button && engine::Output::Caught().empty();
  };
  if (Excused::Has(kStay, path)) return;
  if (stays() && engine::Ui::Click(button) && stays() && engine::Ui::Click(button)) Fail(path + " closes nothing");
}

bool Walk::Deliver() {
  const std::size_t kinds = feature_.messages.size() + feature_.commands.size();
  if (!makesUp_ || kinds == 0 || !NetworkProxy::Instance().connected()) return false;
  const bool isOnHisWay{SceneController::Instance()->getHeroFindPath()};  // to somebody who will then talk
  if (!Haste::Awaits() && !isOnHisWay) windowsBefore_ = sight::Windows();
  if (dice_.Below(kinds) < std::ssize(feature_.messages)) {
    const int id = dice_.Pick(feature_.messages);
    Begin(Format("message {0}", MessageHelper::GetMessageName(static_cast<std::uint16_t>(id))));
    FakeLine::Instance()->ToClient(GamePacket(id, dice_.Message(id)));
    ++messages_;
  } else {
    const int id = dice_.Pick(feature_.commands);
    Begin(Format("command {0}", id));
    FakeLine::Instance()->ToClient(GamePacket(dice_.Command(id)));
    ++commands_;
  }
  return true;
}

// In a few long frames: it is frames that cost, not seconds.
void Walk::Wait() {
  constexpr int kFrames = 3;
  static constexpr float kSeconds[] = {0.1f, 0.1f, 0.4f, 1.1f};
  const float seconds = dice_.Pick(kSeconds);
  Begin(Format("{0} frames of {1} s", kFrames, seconds));
  for (int i = 0; i < kFrames; ++i) engine::Engine::Current().Step(seconds);
}

void Walk::CloseWindows() {
  Begin("close windows");
  UIManager::CleanAllUIExcept();
}

void Walk::KillHero() {
  Begin("the hero dies");
  if (Client::InGame()) Client::KillHero();
}

// Nonsense may have left no way back, as when the game has quit.
void Walk::LogOutAndIn(Client::Guide guide) {
  Begin("log out and in");
  if (engine::Guard("step", [guide] { Client::ComeBack(guide); })) return;
  Judge();
  Begin("start the client anew");
  client_.emplace();
}

void Walk::Judge() {
  for (const auto& caught : engine::Output::Caught()) {
    Trace("  caught: " + caught.source + ": " + caught.text);
    if (!Learn(caught.text) && IsUnreadBody(caught)) Fail("a receiver can't read what the client sent: " + caught.text);
  }
  engine::Output::Forget();
  for (const std::string& missed : engine::Lacks::Take()) {
    Trace("  missed: " + missed);
    if (IsLacking(missed)) Fail("the content lacks: " + missed);
  }
}

// Whether the fault is that of a listener who wanted another body than the walk has tried. After a second refusal the
// notification goes without one for good.
bool Walk::Learn(std::string_view fault) {
  constexpr std::string_view kLeftOut = "value of kind none read as ", kNoPage = "object G::BaseUIView is none, in ";
  const std::size_t place = fault.find(", in ");
  const bool direct = place == fault.rfind(", in ") && IsUnsure() && fault.ends_with(" on " + sent_->name);
  if (!direct) return false;
  if (fault.starts_with(kNoPage)) LearnPage(fault.substr(kNoPage.size()));
  if (fault.starts_with(kLeftOut)) {
    learned_.bodies.emplace(sent_->name, KindNamed(fault.substr(kLeftOut.size(), place - kLeftOut.size())));
    return true;
  }
  const auto body = learned_.bodies.find(sent_->name);
  if (body == learned_.bodies.end()) return false;
  if (fault.starts_with("value of kind ")) body->second = BodyKind::Other;
  return true;
}

// A page's class is named like its controller.
void Walk::LearnPage(std::string_view listener) {
  const auto page = pathsByClass_.find(std::string(listener.substr(0, listener.find("Mediator on "))) + "View");
  if (page == pathsByClass_.end() || !learned_.bodies.emplace(sent_->name, BodyKind::Other).second) return;
  learned_.pages.emplace(sent_->name, page->second);
  learned_.openers.push_back(*sent_);
}

// The walk's own bodies are of the kind that a listener takes, or none. So any other is the client's, or two
// listeners disagree.
bool Walk::IsUnreadBody(const engine::OutputLine& caught) const {
  const bool inNotification = caught.text.find(", in ") != std::string::npos;
  if (caught.text.starts_with("value of kind none ")) return inNotification && !IsUnsure();
  return caught.text.starts_with("value of kind ") || (caught.text.starts_with("integer ") && inNotification);
}

// Made-up numbers and names end up as text ids and effects. Once there are such, only a text that the tables name is
// missed.
bool Walk::IsLacking(const std::string& missed) const {
  constexpr std::string_view kText = "text ", kFigure = "figure ";
  constexpr int kLeastTextId = 10'000'000;
  if (makesUp_ && missed.starts_with(kFigure)) return false;
  if (!makesUp_ || !missed.starts_with(kText)) return true;
  const int id = std::stoi(missed.substr(kText.size()));
  return id >= kLeastTextId && Dice::InTables(id);
}

void Walk::Fail(const std::string& finding) {
  if (found_.insert(finding).second) ADD_FAILURE() << finding << "\n" << watchdog_.Trail();
}

std::string Walk::Summary() const {
  std::string unseen;
  for (const std::string& window : windows_) {
    if (!seen_.contains(window)) unseen += (unseen.empty() ? "; not opened: " : " ") + window;
  }
  const auto opened = std::ranges::count_if(windows_, [this](const auto& window) { return seen_.contains(window); });
  return Format("{0} of {1} windows opened, {2} buttons pressed, {3} messages and {4} commands delivered{5}", opened,
                windows_.size(), pressed_, messages_, commands_, unseen);
}

}  // namespace G::sweep
