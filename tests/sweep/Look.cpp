#include "tests/sweep/Look.h"

#include <gtest/gtest.h>

#include "engine/canvas/Canvas.h"
#include "engine/canvas/EventSystem.h"
#include "engine/canvas/FadeGroup.h"
#include "engine/canvas/Graphic.h"
#include "engine/canvas/Layout.h"
#include "engine/canvas/LayoutGroup.h"
#include "engine/canvas/LayoutHint.h"
#include "engine/canvas/UiRect.h"
#include "engine/core/Files.h"
#include "engine/device/Screen.h"
#include "engine/draw/Look.h"
#include "engine/scene/TemplateFile.h"
#include "engine/space/Camera.h"
#include "engine/space/Records.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/ScrollView.h"
#include "engine/widgets/Text.h"
#include "engine/widgets/TextInput.h"
#include "engine/widgets/TextureImage.h"
#include "engine/widgets/Toggle.h"
#include "features/appearance/photo/RectransformOperator.h"
#include "features/chat/window/ChatView.h"
#include "features/items/widgets/ItemCell.h"
#include "features/items/widgets/ItemIconCell.h"
#include "hud/headbars/CharacterInfoBar.h"
#include "hud/maps/MapView.h"
#include "standin/Sight.h"
#include "standin/TestPlayer.h"
#include "ui/UIManager.h"
#include "ui/helpers/Ink.h"
#include "ui/images/ExtendImage.h"
#include "ui/input/PointerClickListener.h"
#include "ui/input/UIEventListeners.h"
#include "ui/keyboard/SmallKeyboardMediator.h"
#include "ui/look/WindowFrame.h"
#include "ui/tabs/TabHost.h"
#include "ui/tabs/TabStrip.h"
#include "util/Format.h"
#include "util/Lists.h"
#include "world/dialogs/NpcMiniDialogMediator.h"

namespace G::sweep {

using engine::Graphic;
using engine::Rect;
using engine::Screen;

namespace {

// The path of the template that a window or page was made from.
const std::string* SourceOf(const BaseUIView& view) {
  static const std::map<std::string, std::string> sources = [] {
    std::map<std::string, std::string> known;
    for (const auto& [path, file] : engine::TemplateFile::Claimed()) {
      known.try_emplace(std::string(engine::Files::NameOf(path)), path);
    }
    return known;
  }();
  const auto source = sources.find(const_cast<BaseUIView&>(view).uiAssetName());
  return source == sources.end() ? nullptr : &source->second;
}

// The window or page that a feature has made, and the part's path in it.
struct Place {
  const std::string* source = nullptr;
  std::string path;
};

Place PlaceOf(const SceneNode& part) {
  Place place{.path = part.Name()};
  const SceneNode* node = &part;
  for (; node; node = node->Parent().Get()) {
    if (node != &part) place.path = node->Name() + "/" + place.path;
    const auto view = node->Get<BaseUIView>();
    place.source = view ? SourceOf(*view) : nullptr;
    if (place.source) break;
  }
  return place;
}

// Hidden when its window opens, so whoever shows it means it to cover the rest.
bool StartsHidden(const SceneNode& node) {
  const Place place = PlaceOf(node);
  const auto slash = place.path.find('/');
  const auto window = place.source ? engine::TemplateFile::Prototype(*place.source) : nullptr;
  const auto part = window && slash != std::string::npos ? window->Find(place.path.substr(slash + 1)) : nullptr;
  return part && !part->Active();
}

bool IsControl(const SceneNode& node) {
  const auto listener = node.Get<PointerClickListener>();
  const auto other = node.Get<UIEventListenerUtil>();
  return node.Get<engine::Button>() || node.Get<engine::Toggle>() || (listener && listener->onClick) ||
         (other && !other->onDrag && (other->onClick || other->onDown));
}

const SceneNode* ControlAbove(const SceneNode& node) {
  for (const SceneNode* above = &node; above; above = above->Parent().Get()) {
    if (IsControl(*above)) return above;
  }
  return nullptr;
}

bool Holds(const Rect& outer, const Rect& inner, float spare) {
  return inner.x >= outer.x - spare && inner.y >= outer.y - spare && inner.Max().x <= outer.Max().x + spare &&
         inner.Max().y <= outer.Max().y + spare;
}

// Tags that aren't read as such, places that nothing has filled, line ends that stay as written.
bool IsRaw(const engine::Text& text) {
  const std::string_view shown = text.GetText();
  for (std::size_t i = 0; i + 1 < shown.size(); ++i) {
    const char next = shown[i + 1];
    if (shown[i] == '{' && next >= '0' && next <= '9') return true;
    if ((shown[i] == '/' || shown[i] == '\\') && next == 'n') return true;
    if (shown[i] == '<' && !text.richText && (next == '/' || shown.substr(i).starts_with("<color"))) return true;
  }
  return false;
}

}  // namespace

Look::Look(const SceneNode& root) : root_(root), canvas_(UIManager::rootCanvas()->Node()) {
  Collect(root, std::nullopt);
}

// It brings a shade that keeps touches from all else, as windows do and the list of a drop-down.
bool Look::BringsShade(const SceneNode& panel) const {
  const Rect screen = canvas_.Rect()->Area();
  return std::ranges::any_of(panel.Children(), [&](const auto& part) {
    return part->Active() && part->Rect() && Holds(OnCanvas(*part, part->Rect()->Area()), screen, 0);
  });
}

bool Look::IsOpenedOver(const SceneNode& lower, const SceneNode& upper) const {
  for (const SceneNode* node = &upper; node && !lower.IsBelow(*node); node = node->Parent().Get()) {
    const bool passes = node->Name() == "PopTip" || node->Name() == "Image_Mask";  // while a figure loads
    if (passes || StartsHidden(*node) || BringsShade(*node)) return true;
  }
  return false;
}

void Look::Collect(const SceneNode& node, std::optional<Rect> clip) {
  constexpr float kFaint = 0.05f;
  if (!node.Rect()) return;
  const Rect whole = OnCanvas(node, node.Rect()->Area());
  const auto cut = [&](const Rect& area) { return clip ? Common(area, *clip) : area; };
  const auto graphic = node.Get<Graphic>();
  const bool live = graphic && graphic->IsLive();
  if (live && graphic->catchesTouches && engine::FadeGroup::TakesTouches(node)) {
    touched_.emplace_back(graphic.Get(), cut(whole));
  }
  if (live && graphic->ShownAlpha() > kFaint) {
    const auto text = node.Get<engine::Text>();
    const Rect area = text ? OnCanvas(node, InkOf(*text)) : whole, seen = cut(area);
    if (seen.width > 0 && seen.height > 0) shown_.push_back({graphic.Get(), seen, !Holds(seen, area, 1)});
  }
  // What lies mostly out of a list's view is scrolled away.
  const float spare = std::min(whole.width, whole.height) / 4;
  const bool hidden =
      engine::FadeGroup::AlphaAt(node) <= kFaint || !engine::FadeGroup::TakesTouches(node) || whole.width <= 0;
  if (IsControl(node) && !hidden && Holds(cut(whole), whole, spare)) controls_.emplace_back(&node, cut(whole));

  const auto view = node.Get<engine::ScrollView>();
  const auto mask = node.Get<engine::Mask>();
  if (view || (mask && mask->IsLive())) clip = cut(whole);
  for (int i = 0; i < node.ChildCount(); ++i) {
    if (node.Child(i)->Active()) Collect(*node.Child(i), clip);
  }
}

// Twenty rows of a list, the tabs of a strip or numbered cells have a fault together: one failure stands for them.
static void Blame(const SceneNode& part, const std::string& fault, std::string key) {
  static std::set<std::string> known;
  key += fault.substr(0, fault.find(' '));
  std::erase_if(key, [](char c) { return c >= '0' && c <= '9'; });
  if (!known.insert(key).second) return;
  ADD_FAILURE() << "a player finds fault: " << PlaceOf(part).path << " " << fault;
}

// Of a row that code has copied.
constexpr std::string_view kCopied = "(Clone)";

static std::string GroupOf(const SceneNode& part) { return PlaceOf(*part.Parent()).path; }

// A picture, a text, or the sign that stands for a picture. A letter only tells what the part is called in the code.
static bool SaysSomething(const Graphic& graphic) {
  if (dynamic_cast<const engine::Text*>(&graphic) || dynamic_cast<const engine::TextureImage*>(&graphic)) return true;
  if (engine::Dresser::dress) {
    const std::string sign = engine::Dresser::dress(graphic).glyph;
    return !sign.empty() && !std::isalpha(static_cast<unsigned char>(sign.front()));
  }
  const auto* image = dynamic_cast<const engine::Image*>(&graphic);
  return image && image->ShownSprite();
}

// Such as a draw without draws left: it is meant to take no touch.
static bool IsGreyedOut(const SceneNode& part) {
  const auto plate = part.Get<Graphic>();
  return plate && !plate->catchesTouches && plate->GetMaterial();
}

std::vector<const SceneNode*> Look::HitsAt(Vector2 point) const {
  const auto camera = UIManager::rootCanvas()->Camera();
  const Vector2 finger(camera->WorldToScreen(canvas_.Transform().ToWorld(point)));
  std::vector<const SceneNode*> hits;
  for (const auto& [graphic, area] : std::views::reverse(touched_)) {
    if (area.Contains(point) && graphic->HitTest(finger, camera.Get())) hits.push_back(&graphic->Node());
  }
  return hits;
}

// A touch that reaches neither the control nor another one is lost. A red dot may take a corner.
void Look::TouchAllOver(const SceneNode& control, const Rect& area) const {
  constexpr int kAcross = 5, kMost = 2;
  const Rect seen = Common(area, canvas_.Rect()->Area());
  int lost = 0;
  const SceneNode* taker = nullptr;
  for (int i = 0; i < kAcross * kAcross; ++i) {
    const Vector2 cell{static_cast<float>(i % kAcross), static_cast<float>(i / kAcross)};
    const auto hits = HitsAt(seen.Min() + Scale(seen.Size(), (cell + Vector2{0.5f, 0.5f}) / kAcross));
    const SceneNode* front = hits.empty() ? nullptr : hits.front();
    if (front && (front->IsBelow(control) || IsOpenedOver(control, *front))) continue;
    const SceneNode* other = front ? ControlAbove(*front) : nullptr;
    if (other && !control.IsBelow(*other)) continue;
    ++lost;
    taker = front;
  }
  if (lost <= kMost) return;
  const std::string where = taker ? PlaceOf(*taker).path : "the scene";
  Blame(control, Format("takes {0} of {1} touches, {2} the others", kAcross * kAcross - lost, kAcross * kAcross, where),
        GroupOf(control));
}

void Look::LookAtControls() const {
  const Rect screen = canvas_.Rect()->Area();
  for (const auto& [node, area] : controls_) {
    if (Holds(area, screen, 1)) continue;               // closes its window when the finger is beside it
    if (node->Above<RectransformOperator>()) continue;  // stickers lie where the player has put them
    if (IsGreyedOut(*node)) continue;
    const auto hits = HitsAt(area.Center());
    const SceneNode* other = hits.empty() ? nullptr : ControlAbove(*hits.front());
    const bool isPlate = other && !node->IsBelow(*other) && Holds(area, OnCanvas(*other, other->Rect()->Area()), 0);
    if (std::ranges::none_of(hits, [&](const SceneNode* hit) { return hit->IsBelow(*node); })) {
      if (screen.Contains(area.Center())) Blame(*node, "has nothing to touch", GroupOf(*node));
    } else if (!hits.front()->IsBelow(*node) && !isPlate && !IsOpenedOver(*node, *hits.front())) {
      const Place cover = PlaceOf(*hits.front());
      Blame(*node, "is covered by " + cover.path, GroupOf(*node) + cover.path.substr(0, cover.path.find('/')));
    } else {
      TouchAllOver(*node, area);
    }
    // What a check box is for stands beside it; a cell may be empty, and a click on a plain area has no need of a sign.
    if (area.width >= screen.width) continue;  // a strip across the screen, such as a story's curtain
    const bool box = bool(node->Get<engine::Toggle>());
    if ((!box && !node->Get<engine::Button>()) || node->Below<ItemCell>(true) || node->Below<ItemIconCell>(true))
      continue;
    const Rect whole = OnCanvas(*node, node->Rect()->Area());  // also what a list has moved out of sight
    const bool bears = std::ranges::any_of(shown_, [&](const Shown& one) {
      const bool beside = box && one.graphic->Node().IsBelow(*node->Parent());
      return (beside || whole.Contains(one.area.Center())) && SaysSomething(*one.graphic);
    });
    const auto isOnItsWay = [](const auto& image) { return image->IsNeedDisable && !image->GetSprite(); };
    if (!bears && std::ranges::none_of(node->AllBelow<ExtendImage>(), isOnItsWay)) {
      Blame(*node, "bears neither label nor picture", PlaceOf(*node).path);
    }
  }
}

void Look::LookAtTexts() const {
  std::vector<const Shown*> texts;
  for (const Shown& one : shown_) {
    const auto* text = dynamic_cast<const engine::Text*>(one.graphic);
    if (!text) continue;
    const SceneNode& node = text->Node();
    const auto field = node.Above<engine::TextInput>();  // shows what the player has typed
    if (!field && IsRaw(*text)) Blame(node, "shows " + text->GetText(), PlaceOf(node).path);
    const float spare = static_cast<float>(text->FontSize()) / 2;
    // A name below its icon may be wider.
    if (const SceneNode* control = ControlAbove(node); control && !one.cutAway) {
      const Rect button = OnCanvas(*control, control->Rect()->Area());
      if (button.Contains(one.area.Center()) && !Holds(button, one.area, spare)) {
        Blame(node, "is too long for its button", PlaceOf(node).path);
      }
    }
    for (const Shown* other : texts) {
      const Rect both = Common(one.area, other->area);
      const SceneNode& below = other->graphic->Node();
      // The name over a figure goes wherever the figure walks.
      const bool walks = node.Above<CharacterInfoBar>() != below.Above<CharacterInfoBar>();
      const bool twins = static_cast<const engine::Text*>(other->graphic)->GetText() == text->GetText();
      if (both.width < spare || both.height < spare || twins || walks || IsOpenedOver(below, node)) continue;
      Blame(node, "lies on " + PlaceOf(below).path, GroupOf(node) + GroupOf(below));
    }
    texts.push_back(&one);
  }
}

// Rows that code has copied, were there more of them: a finger must be able to drag the list to its last one.
void Look::LookAtLists() const {
  constexpr int kRows = 40;
  // These never have more rows than they have room for.
  constexpr std::string_view kFixed[] = {
      "AngerView/Left/Level",
      "DecorateView/TabGrid",
      "LuckDrawView/ShenfuPanel/Scroll View/Viewport/Content",
      "RoleOperationView/Node/OperationNode",
      "SoulStoneView/AffixPage/Holes",
      "TorvinView/Recruit/Result/Gains",
      "TwelveMeridiansView/ScrollRectItems/Viewport/Content",
      "YULActivity_Panel_Activity_Week_View/Panel/Panel_",
  };
  static std::set<std::string> known;
  for (const auto& group : root_.AllBelow<engine::LayoutGroup>()) {
    SceneNode& list = group->Node();
    const auto rows =
        Where(list.Children(), [](const auto& row) { return row->Active() && row->Name().ends_with(kCopied); });
    if (rows.empty() || !list.ActiveInScene()) continue;
    const std::string path = PlaceOf(list).path;
    const bool fixed = path.find(kCopied) != path.npos ||
                       std::ranges::any_of(kFixed, [&](std::string_view few) { return path.starts_with(few); });
    if (fixed || !known.insert(path).second) continue;
    // Facts and prizes are few.
    const SceneNode& last = *rows.back();
    auto view = list.Above<engine::ScrollView>();
    if (view && !(view->content && list.IsBelow(*view->content))) view = {};  // it stands beside what is scrolled
    if (!view && (last.Get<ItemCellBase>() || !last.Below<engine::Control>())) continue;
    if (!view) {
      Blame(list, "can't be scrolled", path);
      continue;
    }
    std::vector<Ref<SceneNode>> more;
    for (int i = static_cast<int>(rows.size()); i < kRows; ++i) {
      const auto& row = more.emplace_back(SceneNode::Make("Row", RefTo(&list)));
      row->NeedRect().SetSize(last.Rect()->Size());
      row->Add<engine::LayoutHint>()->SetPreferred(last.Rect()->Size());
    }
    engine::Layout::Now(root_.Rect());
    const auto areaOf = [&](const SceneNode& node) { return OnCanvas(node, node.Rect()->Area()); };
    const Rect seen = areaOf(*view->content->Parent()), all = areaOf(*view->content);
    const Vector2 end = areaOf(more.empty() ? last : *more.back()).Center();
    const Rect &across = view->horizontal ? all : seen, &up = view->vertical ? all : seen;
    const bool reached = end.x > across.x && end.x < across.Max().x && end.y > up.y && end.y < up.Max().y;
    std::ranges::for_each(more, engine::DestroyNow);
    engine::Layout::Now(root_.Rect());
    if (!reached) Blame(list, "can't be scrolled to its end", path);
  }
}

// It moves whatever a finger can.
void Look::LookAtWheel() const {
  constexpr float kRoom = 8;
  static std::set<std::string> known;
  for (const auto& view : root_.AllBelow<engine::ScrollView>()) {
    SceneNode& node = view->Node();
    if (!node.ActiveInScene() || !view->content || !known.insert(PlaceOf(node).path).second) continue;
    const Vector2 room = view->content->Rect()->Size() - view->ViewSize(), place = view->content->Rect()->Anchored();
    if (!(view->horizontal && room.x > kRoom) && !(view->vertical && room.y > kRoom)) continue;
    bool moved = false;
    for (const float turn : {-1.0f, 1.0f}) {
      engine::PointerData data;
      data.scroll = {0, turn};
      engine::EventSystem::Raise(RefTo(&node), engine::PointerKind::Scroll, data);
      moved |= !Same(view->content->Rect()->Anchored(), place);
    }
    view->content->Rect()->SetAnchored(place);
    if (!moved) Blame(node, "isn't moved by the wheel", PlaceOf(node).path);
  }
}

static bool IsOnItsWay(const SceneNode& node) {
  for (Ref<SceneNode> above(const_cast<SceneNode*>(&node)); above; above = above->Parent()) {
    if (engine::Tween::IsTweening(above)) return true;
  }
  return false;
}

// What a window shows lies in its frame. Its tabs hang at the left edge, and money stands above.
void Look::LookAtFrames(bool texts) const {
  constexpr float kSpare = 8, kAbove = 32;
  const float high = canvas_.Rect()->Height();  // what is higher darkens the scene
  const auto areaOf = [&](const SceneNode& node) { return OnCanvas(node, node.Rect()->Area()); };
  const auto look = [&](const SceneNode& node, const Rect& area) {
    const SceneNode* window = &node;
    Ref<SceneNode> panel;
    for (; window && !panel; window = panel ? window : window->Parent().Get())
      panel = window->Find(WindowFrame::kPanel);
    if (!panel || !panel->IsBelow(root_) || node.Above<SmallKeyboardView>()) return;
    Rect frame = areaOf(*panel);
    frame = {frame.x - kSideTab.x, frame.y, frame.width + kSideTab.x, frame.height + kAbove};
    if (Holds(frame, area, kSpare) || area.height > high || IsOpenedOver(*panel, node) || IsOnItsWay(node)) return;
    const SceneNode* part = &node;
    for (auto above = node.Parent(); above.Get() != window; above = above->Parent()) {
      if (!Holds(frame, areaOf(*above), kSpare) && areaOf(*above).width > 0) part = above.Get();
    }
    Blame(*part, "leaves the window's frame", PlaceOf(*part).path);
  };
  for (const auto& [node, area] : controls_) look(*node, area);
  for (const Shown& one : shown_) {
    if (texts && dynamic_cast<const engine::Text*>(one.graphic)) look(one.graphic->Node(), one.area);
  }
}

// The count of an item lies on it, or is a line below.
void Look::LookAtCounts() const {
  for (const Shown& one : shown_) {
    const auto cell = one.graphic->Node().Above<ItemCellBase>();
    if (!cell || one.cutAway || !dynamic_cast<const engine::Text*>(one.graphic)) continue;
    const SceneNode& frame = cell->imgItemQuality->Node();
    const Rect area = OnCanvas(frame, frame.Rect()->Area());
    const float at = one.area.Center().x;
    if (at > area.x && at < area.Max().x) continue;
    Blame(one.graphic->Node(), Format("lies beside its cell: at {0}, not from {1} to {2}", at, area.x, area.Max().x),
          PlaceOf(one.graphic->Node()).path);
  }
}

void Look::LookAtEdges(bool texts) const {
  constexpr float kSpare = 4;
  const Rect screen = canvas_.Rect()->Area();
  const auto leaves = [&](const SceneNode& node, const Rect& area) {
    if (Holds(screen, area, kSpare)) return;
    // A menu of the main screen, a story's curtain or a remark that has slid away, or is on its way.
    const bool slides = &root_ == &canvas_ || node.Above<NpcMiniDialogPanel>();
    if (slides && !screen.Overlaps(area)) return;
    // The chat rises to make room for the panel of signs.
    if (const auto chat = node.Above<ChatView>(); chat && chat->IsRaised()) return;
    if (node.Above<CharacterInfoBar>()) return;  // goes with its owner
    // A map that is larger than the screen is dragged.
    if (const auto map = node.Above<MapView>(); map && node.IsBelow(map->Grid_SecondaryMap->Node())) return;
    if (IsOnItsWay(node)) return;
    // The whole group, if it stands in the wrong place.
    const SceneNode* part = &node;
    for (auto above = node.Parent(); above && above.Get() != &root_ && !above->Get<BaseUIView>();
         above = above->Parent()) {
      const Rect whole = OnCanvas(*above, above->Rect()->Area());
      if (!Holds(screen, whole, kSpare) && !Holds(whole, screen, 0) && whole.width > 0) part = above.Get();
    }
    // Named once, at the first of the screens.
    static std::set<std::string> known;
    const std::string path = PlaceOf(*part).path;
    if (!known.insert(path).second) return;
    Blame(*part, Format("leaves the screen at {0} × {1}", Screen::Width(), Screen::Height()), path);
  };
  for (const auto& [node, area] : controls_) {
    if (!Holds(area, screen, 1)) leaves(*node, area);
  }
  for (const Shown& one : shown_) {
    if (texts && dynamic_cast<const engine::Text*>(one.graphic)) leaves(one.graphic->Node(), one.area);
  }
}

void Look::AtPages() {
  constexpr float kMost = 1.1f;  // it may reach into the frame's edge
  for (const auto& [path, room] : TabHost::Rooms()) {
    const auto page = engine::TemplateFile::Prototype(path);
    if (!page || page->Get<WindowFrame>()) continue;  // some come as windows
    const Vector2 size = page->NeedRect().Size();
    if (size.x > room.x * kMost || size.y > room.y * kMost)
      Blame(*page, Format("is {0} × {1} in a room of {2} × {3}", size.x, size.y, room.x, room.y), std::string(path));
  }
}

void Look::At(const Ref<SceneNode>& root, bool madeUp) {
  const auto canvas = UIManager::rootCanvas();
  const int width = Screen::Width(), height = Screen::Height();
  const auto resize = [&](int across, int up) {
    Screen::SetResolution(across, up);
    canvas->SetCamera(canvas->Camera());  // fits it at once
    engine::Layout::Now(root->Rect());
  };
  for (const auto& [across, up] : {std::pair(1280, 720), std::pair(1024, 768), std::pair(2400, 1080)}) {
    resize(across, up);
    Look look(*root);
    look.LookAtEdges(!madeUp);
    if (across == 1280) look.LookAtFrames(!madeUp);
    if (madeUp) continue;
    if (across != 1280 && root.Get() != &canvas->Node()) continue;  // all others stay as they are in the middle
    look.LookAtControls();
    look.LookAtTexts();
    if (across != 1280) continue;
    look.LookAtCounts();
    look.LookAtLists();
    look.LookAtWheel();
  }
  resize(width, height);
  for (const auto& view : root->AllBelow<BaseUIView>()) {
    if (const std::string* source = SourceOf(*view)) std::printf("looked %s\n", source->c_str());
  }
}

// Its pages, what holds the buttons of its panels, and the tabs that are on.
static std::string StateOf(const SceneNode& window) {
  std::set<std::string> panels;
  for (const auto& button : window.AllBelow<engine::Button>()) panels.insert(button->Node().Parent()->Name());
  std::string state = window.Name();
  for (const std::string& panel : panels) state += " " + panel;
  for (const auto& view : window.AllBelow<BaseUIView>()) state += " " + view->Node().Name();
  for (const auto& toggle : window.AllBelow<engine::Toggle>()) {
    if (toggle->Group() && toggle->IsOn()) state += " " + toggle->Node().Name();
  }
  return state;
}

void Look::OnceSeen(int calls, bool madeUp) {
  static std::map<std::string, int> seen;
  static std::set<std::string> looked;
  if (UIManager::IsLoadingUI() || TestPlayer::Sees("ActivityIndicatorView")) return;
  // For a moment a shield takes late taps.
  const auto shield = UIManager::GetCanvasLayer(CanvasLayerOption::Quit)->Node().Find("LateTaps");
  if (shield && shield->Active()) return;
  const auto windows = sight::Windows();
  // The bar of currencies goes a moment after its window.
  if (windows.empty() && (!UIManager::GetUI("MainView") || TestPlayer::Sees("NaviView"))) return;
  const auto root = windows.empty() ? RefTo(&UIManager::rootCanvas()->Node()) : windows.back();
  const auto slides = [](const auto& tab) { return engine::Tween::IsTweening(RefTo(&tab->Node())); };
  if (engine::Tween::IsTweening(root) || std::ranges::any_of(root->AllBelow<engine::Toggle>(), slides)) return;
  // Nonsense shows what excludes each other, and texts of any length.
  if (madeUp && looked.contains(root->Name())) return;
  if (++seen[windows.empty() ? "" : StateOf(*root)] != calls) return;
  looked.insert(root->Name());
  At(root, madeUp);
}

}  // namespace G::sweep
