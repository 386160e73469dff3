/*
 * Sizes and places the parts of a template right after it has been built. `Install` hooks this in,
 * and `Arrange` treats a root with a `BaseUIView` as a window and another one, unless it is a
 * cell, as a row. A window is sorted into blocks, while its frame, masks, popups and hidden groups
 * wait in lists of the arranger that later steps empty. The order therefore matters: first the
 * blocks, then the frame and popups, then hidden groups and prototypes, with `InsidePlaced` run in
 * between.
 */
#include "ui/look/Arrangement.h"

#include "engine/assets/Assets.h"
#include "engine/canvas/LineLayout.h"
#include "engine/canvas/UiRect.h"
#include "engine/scene/TemplateFile.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"
#include "engine/widgets/Toggle.h"
#include "ui/BaseUIView.h"
#include "ui/look/Arranger.h"
#include "ui/look/Surface.h"

namespace G {

// What lies over the scene all the time, the tips of items and the stickers of a photo are placed by hand. What several
// pages are made of is arranged with each.
static constexpr std::string_view kPlacedByHand[] = {
    "Template/Main/",     "UI/MainUI/",  "UI/HeadInfoView/",    "UI/NewTask/NewTaskMini", "UI/NewTask/TaskEntr",
    "Template/WorldMap/", "UI/PropTip/", "Template/TakePhoto/", "UI/TakePhoto/",          "UI/BossTrial/Common/"};

void Arranger::HeadLine(Text& text) {
  const bool measured = text.FontSize() == kFontSize;  // as any other text
  // A text of 18 whose size the file does not tell grows to 24; one of another size skips this
  // step.
  if (measured && !engine::TemplateFile::SizeTold(text.Node())) text.SetFontSize(kHeadSize);
  Readable(text, kHeadSize);
  text.SetAlignment(TextAnchor::MiddleCenter);
}

// At the left edge, one below the other; they may scroll.
void Arranger::Tabs(SceneNode& strip, Vector2 window) {
  const Vector2 view{kSideTab.x, window.y - kTitle - 2 * kGap};
  SetSize(strip, view);
  // The negative x lets the strip stand out to the left of the window, with only 10 of its width
  // inside.
  Put(strip, {10 - kSideTab.x, kTitle + kGap}, window);
  // Tabs hang on the strip itself or, where it has a `Viewport`, on a `TabMenu` in that or in its
  // `Content`. Such a strip must have that `TabMenu`.
  SceneNode* tabs = &strip;
  if (const auto viewport = strip.Find("Viewport")) {
    Cover(*viewport);
    Vector2 above = view;
    if (const auto content = viewport->Find("Content")) {
      SetSize(*content, view);
      Put(*content, {}, view);
      above = content->Rect()->Size();
      tabs = content->Find("TabMenu").Get();
    } else {
      tabs = viewport->Find("TabMenu").Get();
    }
    SetSize(*tabs, view);
    Put(*tabs, {}, above);
  }
  float y = 0;
  if (const auto line = tabs->Get<engine::LineLayout>()) {
    // The layout must not stretch the tabs, and uses the same gap as the places set by hand below,
    // so both agree.
    line->expandWidth = line->expandHeight = false;
    line->spacing = kSideTabGap;
  }
  for (const auto& tab : tabs->Children()) {
    // Other children are passed over and leave no gap, since `y` grows only for a tab.
    if (!tab->Get<Toggle>()) continue;
    SetSize(*tab, kSideTab);
    Put(*tab, {0, y}, tabs->Rect()->Size());
    Overlay(*tab);
    for (const auto& label : tab->AllBelow<Text>(true)) {
      if (!label->GetText().empty()) StandUpright(*label, label->GetText());
    }
    y += kSideTab.y + kSideTabGap;
  }
}

void Arranger::Frame(Vector2 window) {
  for (SceneNode* part : frame_) {
    const PartKind kind = Kind(*part);
    if (kind == PartKind::SideTabs) {
      Tabs(*part, window);
      continue;
    }
    if (kind == PartKind::Title) {
      // Leaves a square as wide as the bar is high free at both ends, the right one for the close
      // button.
      SetSize(*part, {window.x - 2 * kTitle, kTitle});
      Put(*part, {kTitle, 0}, window);
      HeadLine(*part->Get<Text>());
      continue;
    }
    // The close button is either a part of the frame by itself or a child of the title bar; both
    // ways end in the same corner.
    SceneNode* close = kind == PartKind::Close ? part : nullptr;
    if (!close) {
      SetSize(*part, {window.x, kTitle});
      Put(*part, {}, window);
      for (const auto& child : part->Children()) {
        if (Kind(*child) == PartKind::Close) {
          close = child.Get();
        } else {
          SetSize(*child, {window.x - 2 * kTitle, kTitle});
          Put(*child, {kTitle, 0}, {window.x, kTitle});
          Overlay(*child);
          if (const auto text = child->Below<Text>(true)) HeadLine(*text);
        }
      }
    }
    if (!close) continue;
    SetSize(*close, {40, 40});
    // In a window 700 wide it stands at 656 and ends at 696. The bar is as wide as the window, so
    // x is the same in either group.
    Put(*close, {window.x - 44, 4}, close == part ? window : Vector2{window.x, kTitle});
    Overlay(*close);
  }
}

// Catches touches on all of the screen, in halves: one that covers it whole would keep the code, too, from pressing
// what lies behind.
static void CatchTouches(SceneNode& veil, Vector2 size) {
  // For a width of 3000 each half is 1500 wide and is set 750 off the middle, so the two meet
  // there without a gap.
  for (const float side : {-1.0f, 1.0f}) {
    SceneNode& half = engine::TemplateFile::NodeAt(veil, side < 0 ? "LeftHalf" : "RightHalf");
    half.Add<Surface>();
    half.NeedRect().SetSize({size.x / 2, size.y});
    half.Rect()->SetAnchored({side * size.x / 4, 0});
  }
}

// Darkens what lies behind the window, and keeps touches from it. One beside the window reaches the part that closes
// it, if the code has one.
void Arranger::Shade(SceneNode& window) {
  for (SceneNode* mask : masks_) {
    if (!mask->Get<Button>()) continue;
    SetSize(*mask, kBeyondScreen);
    mask->ToFirst();
    if (!mask->Get<Graphic>() && mask->Parent().Get() == &window) CatchTouches(*mask, kBeyondScreen);
  }
  SceneNode& shade = engine::TemplateFile::NodeAt(window, "WindowShade");
  // Moved to the front of the order after the masks, so it is drawn behind them and a mask with a
  // button still gets its touches first.
  shade.ToFirst();
  const auto image = shade.Add<Image>();
  image->SetColor({0, 0, 0, 0.5f});
  // The picture only darkens; the two halves added below take the touches.
  image->catchesTouches = false;
  SetSize(shade, kBeyondScreen);
  CatchTouches(shade, kBeyondScreen);
}

// A window whose code shows no title bears its name.
void Arranger::Title(SceneNode& window, const std::string& name) {
  SceneNode* bar = nullptr;
  for (SceneNode* part : frame_) {
    // A title of the window's own wins, and so does a bar that holds any text, even a hidden one.
    if (Kind(*part) == PartKind::Title) return;
    if (Kind(*part) == PartKind::TitleBar) bar = part;
  }
  if (name.empty() || (bar && bar->Below<Text>(true))) return;
  const float width = window.Rect()->Width();
  if (!bar) {
    bar = &engine::TemplateFile::NodeAt(window, "WindowTitle");
    // With one mask moved to the front, the shade has index 0, the mask 1 and the bar 2.
    bar->SetIndex(static_cast<int>(masks_.size()) + 1);  // before what darkens the scene
    SetSize(*bar, {width, kTitle});
    Put(*bar, {}, window.Rect()->Size());
  }
  SceneNode& label = engine::TemplateFile::NodeAt(*bar, "Name");
  const auto text = label.Add<Text>();
  text->SetText(name);
  HeadLine(*text);
  text->catchesTouches = false;
  SetSize(label, {width - 2 * kTitle, kTitle});
}

// A title bar on top, then what the window holds; no larger than that needs.
void Arranger::Framed(SceneNode& window, Vector2 most) {
  const Vector2 from{kEdge, kTitle + kEdge / 2};
  std::vector<Vector2> sizes{{460, 360}, {700, 460}, {980, 580}};
  if (engine::TemplateFile::SizeTold(window)) sizes = {window.Rect()->Size()};
  for (const Vector2& size : sizes) {
    // A size as wide as `most` is the last one tried: a popup with 700 never gets to 980.
    const bool last = size == sizes.back() || size.x >= most.x;
    // Each try collects the parts anew, so what the try before has left must go first.
    frame_.clear();
    masks_.clear();
    popups_.clear();
    hidden_.clear();
    Blocks blocks;
    Collect(window, true, blocks);
    const bool full = std::ranges::any_of(blocks, [](const Block& one) { return one.kind == PartKind::PageHost; }) ||
                      std::ranges::any_of(frame_, [&](auto* part) { return Kind(*part) == PartKind::SideTabs; });
    // Page hosts and side tabs take whatever room there is, so smaller sizes are not tried for
    // them.
    if (full && !last) continue;
    const Vector2 room{size.x - 2 * from.x, size.y - from.y - kEdge};
    // The last size is taken whether or not the blocks fit; `SpreadToFit` then draws them smaller
    // if need be.
    const Vector2 used = last ? room : Flow(blocks, {room.x, 0});
    if (used.y > room.y || used.x > room.x) continue;
    const float fit = last ? SpreadToFit(blocks, room) : 1;
    // The width stays that of the size tried, while the height shrinks to what is used, though not
    // below 200. At the last size this gives back the full height.
    SetSize(window, {size.x, std::max(used.y + from.y + kEdge, 200.0f)});
    const Vector2 whole = window.Rect()->Size();
    Place(blocks, from, whole, fit);
    Frame(whole);
    if (!engine::TemplateFile::PlaceTold(window)) Shade(window);
    break;
  }
  // Framing a popup comes back to this method and clears these lists, but `Title` still needs
  // those of the outer window.
  const auto frame = frame_, masks = masks_;  // the title comes later
  // The list is taken out before the loop, as the call inside clears and refills `popups_`.
  for (SceneNode* popup : std::exchange(popups_, {})) {
    Framed(*popup, {700, 460});
    popup->ToLast();
  }
  frame_ = frame;
  masks_ = masks;
}

// Rows that code copies into a group: as wide as the window's lists.
void Arranger::Prototypes(SceneNode& root, float width) {
  for (const auto& child : root.Children()) {
    if (Kind(*child) == PartKind::Prototypes) {
      // A child without components only holds rows, and each of its children is one; otherwise the
      // child is the row itself.
      const bool holder = child->Components().empty();
      if (!holder && !rows_.contains(child.Get())) Row(*child, width);
      for (const auto& row : child->Children()) {
        if (holder && !rows_.contains(row.Get())) Row(*row, width);
      }
    } else {
      Prototypes(*child, width);
    }
  }
}

void Arranger::InsidePlaced() {
  // Filling one part can note further ones, so this repeats until none is left; each round works
  // on a list of its own.
  while (!placed_.empty()) {
    for (SceneNode* part : std::exchange(placed_, {})) {
      SizeOf(*part, part->Rect()->Size());
      Inside(*part, Kind(*part));
    }
  }
}

void Arranger::Window(SceneNode& root, const std::string& name, Vector2 room) {
  NoteTabs(root);
  page_ = room.x > 0;
  // A file may spread it over the screen.
  const bool screen = engine::TemplateFile::SizeTold(root) && root.Rect()->Width() < 1;
  // Only a window with a frame that is neither a page nor a whole screen gets a size by trial, a
  // shade and a title.
  if (!screen && !page_ && HasFrame(root)) {
    Framed(root, {980, 580});
    Title(root, name);
  } else {
    // A page of another window, or a screen of its own, on which windows lie.
    SetSize(root, page_ ? room : kPage);
    // A screen spread by the file has no width of its own yet, so it is reckoned as 1136 by 640.
    const Vector2 whole = screen ? kScreen : root.Rect()->Size();
    const Vector2 from = screen ? Vector2{kEdge, kEdge} : Vector2{};
    Blocks blocks;
    Collect(root, !screen, blocks);
    if (page_) {
      // The window around it has a title and a close button, and darkens the scene.
      for (SceneNode* part : std::exchange(frame_, {})) part->SetActive(false);
      for (SceneNode* part : std::exchange(masks_, {})) part->SetActive(false);
    }
    if (screen) {
      // Groups with a frame leave the blocks of a screen, so they take no room there and are
      // framed as popups later.
      std::erase_if(blocks, [&](const Block& block) {
        if (!IsGroup(Kind(*block.parts.front())) || !HasFrame(*block.parts.front())) return false;
        popups_.push_back(block.parts.front());
        return true;
      });
    }
    const bool tall = std::ranges::any_of(blocks, [&](const Block& block) {
      return IsTall(block.kind) || (IsGroup(block.kind) && HoldsTall(*block.core));
    });
    // Lists and other tall parts fill what room there is, so `used` is simply all of it and the
    // first branch below follows.
    const Vector2 inner = whole - from * 2, used = tall || screen ? inner : Spread(blocks, {inner.x, 0});
    if (used.y >= inner.y) {
      const float fit = SpreadToFit(blocks, inner);
      Place(blocks, from, whole, fit);
    } else if (page_) {
      Place(blocks, from, whole);
    } else {
      // Little stands in the middle, and is no larger than it needs.
      SetSize(root, used);
      Place(blocks, {}, root.Rect()->Size());
    }
    page_ = false;  // its popups have frames
    for (SceneNode* popup : std::exchange(popups_, {})) {
      Framed(*popup, {700, 460});
      popup->ToLast();
    }
  }
  InsidePlaced();
  // Where no list has set a width, half of the root is taken: 440 for one of 880.
  const float width = listWidth_ > 0 ? listWidth_ : root.Rect()->Width() / 2;
  // Arranging a hidden group can bring up more hidden ones, hence the rounds. Those in `rows_` are
  // done already.
  while (!hidden_.empty()) {
    for (SceneNode* part : std::exchange(hidden_, {})) {
      if (rows_.contains(part)) continue;
      if (part->Components().empty()) {
        Group(*part, {std::min(width, 460.0f), 0});
      } else {
        Row(*part, width);
      }
    }
  }
  InsidePlaced();
  // Comes after the hidden groups, so that `rows_` keeps a row from being arranged twice.
  Prototypes(root, width);
  InsidePlaced();
}

void Arrangement::Arrange(SceneNode& root, const std::string& name, Vector2 room) {
  // Without a rect there is nothing to place.
  if (!root.Rect()) return;
  Arranger arranger;
  if (root.Get<BaseUIView>()) {
    arranger.Window(root, name, room);
  } else if (KindOf(root) != PartKind::Cell) {
    arranger.Row(root, 320);
    arranger.InsidePlaced();
  }
}

void Arrangement::Install() {
  // Shared, so that the names are read once, when the first template that needs them is built, and
  // kept for later ones.
  const auto names = std::make_shared<std::optional<engine::Json>>();
  engine::TemplateFile::WhenBuilt([names](SceneNode& root, std::string_view path) {
    if (std::ranges::any_of(kPlacedByHand, [&](auto folder) { return path.starts_with(folder); })) return;
    if (!*names) {
      const auto text = engine::Assets::ResourceText("Look/WindowNames");
      *names = text ? engine::Json::Parse(*text, "WindowNames") : engine::Json::Object();
    }
    const engine::Json* name = (*names)->Find(path);
    // A template not noted as a page gets no room, which `Window` takes to mean that it stands for
    // itself.
    const auto page = pages_.find(path);
    Arrange(root, name ? name->Text() : "", page == pages_.end() ? Vector2() : page->second);
  });
  // Has no list of exceptions: templates placed by hand get their scroll views too.
  engine::TemplateFile::WhenBuilt([](SceneNode& root, std::string_view) { Arranger::ScrollViews(root); });
}

void Arrangement::NotePage(std::string_view path, Vector2 room) {
  // `emplace` leaves an entry that exists as it is, so a page told twice is brought down to the
  // lesser room here.
  const auto [page, added] = pages_.emplace(path, room);
  if (!added) page->second = Least(page->second, room);
}

}  // namespace G
