#pragma once

#include "engine/core/Math.h"
#include "ui/look/Parts.h"
#include "ui/look/Surface.h"
#include "ui/tabs/TabStrip.h"

namespace engine {
class Text;
}

namespace G {

class InfinityGrid;

// Parts that share a place, and the room that they take.
struct PartBlock {
  std::vector<SceneNode*> parts;
  PartKind kind;        // of the first; a group of one is its part
  SceneNode* core;      // that part
  Vector2 size, place;  // from the top left corner of the group
};

// Places what one template holds; the work behind `Arrangement`.
class Arranger {
 public:
  void Window(SceneNode& root, const std::string& name, Vector2 room);
  void Row(SceneNode& row, float width);
  void InsidePlaced();
  // Makes scroll views of the parts that are called so and hold rows or a text.
  static void ScrollViews(SceneNode& root);

 private:
  using Block = PartBlock;
  using Blocks = std::vector<Block>;

  static constexpr Vector2 kScreen{1136, 640}, kBeyondScreen{3000, 2000};
  static constexpr Vector2 kPage{880, 460};  // fits into its window wherever that puts it
  static constexpr float kTitle = Surface::kTitle, kEdge = 24, kGap = 8;
  static constexpr float kColumn = 220, kLine = 22, kSign = 24, kCell = 84, kCellScale = 0.75f;
  static constexpr float kButtonIcon = 28;
  static constexpr float kTallLeast = 220, kTall = 260;
  static constexpr int kFontSize = 18, kHeadSize = 24;
  static constexpr int kUnsaidFontSize = 14;  // the engine's own, which no file asks for

  static bool TakesRoom(PartKind kind) { return kind > PartKind::Mark; }
  static bool IsFrame(PartKind kind) {
    return kind == PartKind::TitleBar || kind == PartKind::Close || kind == PartKind::SideTabs;
  }
  static bool IsList(PartKind kind) { return kind == PartKind::List || kind == PartKind::Scroll; }
  static bool IsTall(PartKind kind) { return IsList(kind) || kind == PartKind::Figure || kind == PartKind::PageHost; }
  static bool IsPressed(PartKind kind) { return kind == PartKind::Button || kind == PartKind::MainButton; }
  static bool IsIcon(PartKind kind) { return kind == PartKind::Picture || kind == PartKind::Cell; }
  static bool IsGroup(PartKind kind) { return kind == PartKind::Group || kind == PartKind::Card; }

  // The frame of a window.
  void Framed(SceneNode& window, Vector2 most);
  void Frame(Vector2 window);
  void Tabs(SceneNode& strip, Vector2 window);
  static void HeadLine(Text& text);
  void Shade(SceneNode& window);
  void Title(SceneNode& window, const std::string& name);
  void Prototypes(SceneNode& root, float width);

  // Which parts make a block.
  PartKind Kind(const SceneNode& part);
  SceneNode* OnlyPart(const SceneNode& group);
  Block BlockOf(SceneNode& part);
  void NoteTabs(const SceneNode& root);
  std::string_view TabOf(const SceneNode& part) const;
  bool ShareAPlace(const SceneNode& group, const SceneNode& first, const SceneNode& second);
  bool HasFrame(const SceneNode& group, int depth = 0);
  bool OnFrame(const SceneNode& part, PartKind kind);
  bool HoldsTall(const SceneNode& group, int depth = 0);
  bool HoldsButton(const SceneNode& group);
  // What starts hidden and is too much to come in front of the rest.
  bool IsPage(const SceneNode& group) { return HoldsTall(group) && !HasFrame(group); }
  void Collect(SceneNode& group, bool window, Blocks& blocks);

  // Where the blocks of a group stand; each returns the room that they take.
  Vector2 Spread(Blocks& blocks, Vector2 room);
  Vector2 Flow(Blocks& blocks, Vector2 room);
  float Columns(Blocks& groups, float width, float y);
  static float PlaceInLines(Blocks& blocks, float width, float y, float x0 = 0);
  static Vector2 ExtentOf(const Blocks& blocks);
  Vector2 Group(SceneNode& group, Vector2 room);
  static bool IsFact(const Blocks& blocks);
  bool HoldsFact(SceneNode& group);
  Vector2 Fact(SceneNode& group, const Blocks& blocks, float width);
  float RowLine(Blocks& blocks, float width);
  // What needs more than the room is drawn smaller, as far as it can still be read; returns how much.
  float SpreadToFit(Blocks& blocks, Vector2 room);
  void Place(const Blocks& blocks, Vector2 from, Vector2 group, float fit = 1);

  // How large a part is, and what lies on it.
  void Size(Block& block, Vector2 room);
  Vector2 SizeOf(SceneNode& part, Vector2 room);
  static Vector2 SizeOfText(Text& text, Vector2 room);
  Vector2 ButtonSize(SceneNode& part);
  static float LabelWidth(const SceneNode& part);
  static Vector2 Slots(SceneNode& part, Vector2 room);
  void Inside(SceneNode& part, PartKind kind);
  void Overlay(SceneNode& group);
  void OnButton(SceneNode& button);
  void Icon(SceneNode& icon);
  void Counts(SceneNode& icon);
  static void StarRow(SceneNode& stars);
  static void RedDot(SceneNode& dot, Vector2 group);  // on the upper right corner
  void Signs(SceneNode& group);
  static void Readable(Text& text, int size = kFontSize);
  // What the file says holds. The place counts from the top left corner of the group.
  static void SetSize(SceneNode& part, Vector2 size);
  static void Put(SceneNode& part, Vector2 place, Vector2 group);
  static void Cover(SceneNode& part);

  // Lists and what else is as high as there is room.
  void Tall(SceneNode& part, Vector2 size);
  void Scroll(SceneNode& content, float width);
  float ListWish(SceneNode& part);
  float StripHeight(SceneNode& part);
  static Ref<InfinityGrid> GridOf(const SceneNode& list);
  static Ref<SceneNode> RowOf(const SceneNode& list);
  static int LanesOf(const SceneNode& list);

  std::unordered_map<const SceneNode*, PartKind> kinds_;
  std::vector<std::string> tabs_;   // what the tabs are called
  std::vector<SceneNode*> frame_;   // the window's, wherever they hang
  std::vector<SceneNode*> masks_;   // behind it
  std::vector<SceneNode*> popups_;  // windows within the window
  std::vector<SceneNode*> placed_;  // by the file, with the room for what they hold
  std::vector<SceneNode*> hidden_;  // groups that take no room: they come in front of the others, or are copied
  std::set<const SceneNode*> rows_;
  std::set<const InfinityGrid*> sized_;
  float listWidth_ = 0;
  bool page_ = false;  // of another window
};

}  // namespace G
