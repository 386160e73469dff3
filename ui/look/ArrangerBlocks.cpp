/*
 * Sorts the children of a group into blocks, the units that are later given a size and a place.
 * Collect walks the children in order and asks the rest of the code here what kind a part is,
 * whether it shares the place of the one before, and whether it belongs to the frame. In a window
 * it also opens wrappers and sets masks, frame parts and popups aside in member lists. NoteTabs
 * has to run before Collect, since the names in tabs_ help to decide which neighbours share a
 * place.
 */
#include "engine/canvas/UiRect.h"
#include "engine/scene/TemplateFile.h"
#include "engine/widgets/Toggle.h"
#include "ui/look/Arranger.h"

namespace G {

// Parts that the code shows one at a time share a place: neighbours whose names both fit a line, and all children of a
// group of such a name.
static constexpr std::string_view kOneAtATime[] = {
    "state type",           "panelcan* panelhave* panelnot*", "*win *lose *success *fail", "active notactive",
    "open* noopen* close*", "summonfree summonnotfree",       "*can *cant no full",        "one ten",
};
static constexpr std::string_view kHoldsOneAtATime = "views pages states";
// Groups of a window that only hold its parts together.
static constexpr std::string_view kWrappers =
    "bg maskbg background panel content main view canvas highcanvas canvasmodel container root layout gobj* imagebg";

static std::string NameOfTab(const SceneNode& tab) {
  std::string name = PlainName(tab.Name());
  for (const std::string_view word : {"toggle", "tab", "btn"}) {
    if (const auto at = name.find(word); at != name.npos) name.erase(at, word.size());
  }
  return name;
}

void Arranger::NoteTabs(const SceneNode& root) {
  for (const auto& toggle : root.AllBelow<Toggle>(true)) {
    if (Kind(toggle->Node()) == PartKind::Tab) tabs_.push_back(NameOfTab(toggle->Node()));
  }
  // Names of one or two letters would be found inside too many part names.
  std::erase_if(tabs_, [](const std::string& name) { return name.size() < 3; });
}

PartKind Arranger::Kind(const SceneNode& part) {
  // Kept by the address of the node, so a node that changes after the first question keeps its old
  // kind.
  const auto [known, fresh] = kinds_.try_emplace(&part);
  if (fresh) known->second = KindOf(part);
  return known->second;
}

// The tab whose name the part bears; empty for none.
std::string_view Arranger::TabOf(const SceneNode& part) const {
  const std::string name = PlainName(part.Name());
  std::string_view best;
  for (const std::string& tab : tabs_) {
    // The longest name wins: with the tabs bag and bagitem, a part bagitemlist belongs to bagitem.
    // The result points into tabs_, so it must not be held while tabs_ changes.
    if (tab.size() > best.size() && name.find(tab) != name.npos) best = tab;
  }
  return best;
}

// Whether the code shows one at a time.
bool Arranger::ShareAPlace(const SceneNode& group, const SceneNode& first, const SceneNode& second) {
  if (NameMatches(group.Name(), kHoldsOneAtATime)) return true;
  // Two neighbours that are both switched off count as alternatives; when the first is a group,
  // both must be pages too.
  if (!first.Active() && !second.Active() && (!IsGroup(Kind(first)) || (IsPage(first) && IsPage(second)))) return true;
  if (!tabs_.empty() && Kind(first) >= PartKind::List && Kind(second) >= PartKind::List) {
    const auto tab = TabOf(first), other = TabOf(second);
    if (!tab.empty() && !other.empty() && tab != other) return true;
  }
  return std::ranges::any_of(kOneAtATime, [&](std::string_view names) {
    return NameMatches(first.Name(), names) && NameMatches(second.Name(), names);
  });
}

// None when there are none or several.
SceneNode* Arranger::OnlyPart(const SceneNode& group) {
  SceneNode* only = nullptr;
  for (const auto& child : group.Children()) {
    if (!TakesRoom(Kind(*child))) continue;
    if (only) return nullptr;
    only = child.Get();
  }
  return only;
}

PartBlock Arranger::BlockOf(SceneNode& part) {
  Block block{{&part}, Kind(part), &part, {}, {}};
  // Goes down through groups with a single part. The outer node stays in parts, as it is what gets
  // moved, while core and kind tell what it really holds: a list within two plain groups makes a
  // block of kind List.
  while (block.kind == PartKind::Group) {
    SceneNode* only = OnlyPart(*block.core);
    if (!only) break;
    block.core = only;
    block.kind = Kind(*only);
  }
  return block;
}

bool Arranger::HasFrame(const SceneNode& group, int depth) {
  for (const auto& child : group.Children()) {
    const PartKind kind = Kind(*child);
    if (IsFrame(kind) || kind == PartKind::Mask) return true;
    // Wrappers are opened down to depth 2, so three levels of children are looked at. A wrapper
    // that is switched off stays shut.
    if (depth < 2 && kind == PartKind::Group && child->Active() && NameMatches(child->Name(), kWrappers) &&
        HasFrame(*child, depth + 1)) {
      return true;
    }
  }
  return false;
}

bool Arranger::HoldsTall(const SceneNode& group, int depth) {
  for (const auto& child : group.Children()) {
    const PartKind kind = Kind(*child);
    if (IsTall(kind) || (IsGroup(kind) && depth < 2 && HoldsTall(*child, depth + 1))) return true;
  }
  return false;
}

bool Arranger::HoldsButton(const SceneNode& group) {
  const auto children = group.Children();
  return std::ranges::any_of(children, [&](const auto& child) { return IsPressed(Kind(*child)); });
}

// The tabs and titles of a page stand on top of it.
bool Arranger::OnFrame(const SceneNode& part, PartKind kind) {
  if (!page_) return IsFrame(kind) || (kind == PartKind::Title && part.ChildCount() == 0);
  const auto children = part.Children();
  return kind == PartKind::Close ||
         (kind == PartKind::TitleBar &&
          std::ranges::any_of(children, [&](const auto& child) { return Kind(*child) == PartKind::Close; }));
}

void Arranger::Collect(SceneNode& group, bool window, Blocks& blocks) {
  SceneNode* before = nullptr;
  const SceneNode* only = window ? OnlyPart(group) : nullptr;
  for (const auto& child : group.Children()) {
    const PartKind kind = Kind(*child);
    child->NeedRect();
    if (window && kind == PartKind::Mask) masks_.push_back(child.Get());
    if (!TakesRoom(kind)) continue;
    // What the file has placed takes no part in the flow.
    if (engine::TemplateFile::PlaceTold(*child)) {
      if (engine::TemplateFile::SizeTold(*child) && !IsFrame(kind) && kind != PartKind::Slots)
        placed_.push_back(child.Get());
      continue;
    }
    const bool wraps = window && kind == PartKind::Group && child->Active() && !engine::TemplateFile::SizeTold(*child);
    if (window && OnFrame(*child, kind)) {
      frame_.push_back(child.Get());
    } else if (wraps && (child.Get() == only || NameMatches(child->Name(), kWrappers))) {
      Cover(*child);
      Collect(*child, true, blocks);
    } else if (window && kind == PartKind::Group && HasFrame(*child)) {
      popups_.push_back(child.Get());
    } else {
      const bool shares = before && !blocks.empty() && ShareAPlace(group, *before, *child);
      // A group that is switched off gets no room unless it is a page or can lie on its neighbour.
      if (!shares && !child->Active() && IsGroup(kind) && !IsPage(*child)) {
        hidden_.push_back(child.Get());
        continue;
      }
      // Alternatives join the last block and so lie on one another in one place.
      if (shares) {
        blocks.back().parts.push_back(child.Get());
      } else {
        blocks.push_back(BlockOf(*child));
      }
      before = child.Get();
    }
  }
}

}  // namespace G
