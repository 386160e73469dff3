/*
 * Decides what a scene node is to the player, by its components, its name and what is around it.
 * KindOf first asks WidgetsOf, where some classes and widgets settle the kind at once. Otherwise
 * the widget bits and the name, cut down to small letters, go through kPartRules from the top, and
 * what no rule takes is told by its widgets and children. The kinds of children come from KindOf
 * again, so one question may walk down the tree. Nothing is kept between calls.
 */
#include "ui/look/Parts.h"

#include "engine/canvas/LayoutGroup.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/DropDown.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/LoopList.h"
#include "engine/widgets/ScrollBar.h"
#include "engine/widgets/Slider.h"
#include "engine/widgets/Text.h"
#include "engine/widgets/TextInput.h"
#include "engine/widgets/TextureImage.h"
#include "engine/widgets/Toggle.h"
#include "engine/widgets/ToggleGroup.h"
#include "ui/lists/InfinityGrid.h"
#include "ui/lists/MultiSizeVerticalListRender.h"
#include "ui/look/Looks.h"
#include "ui/look/Surface.h"

namespace G {

// What a node has by itself.
enum PartHas : unsigned {
  // WidgetsOf never sets this bit or the next. KindOf sets one of them where no widget bit was
  // found, so they never stand beside a widget's.
  kNothing = 1,   // neither widget nor children
  kChildren = 2,  // children only
  kText = 4,
  kPicture = 8,
  kTexture = 16,
  kButton = 32,
  kToggle = 64,
  kWidget = 128,  // a class of the client's own
  kBare = kNothing | kChildren,
  kAny = ~0u,
};

struct PartRule {
  PartKind kind;
  // One bit shared with the part is enough: kNothing | kPicture takes an empty node as well as a
  // picture.
  unsigned has;
  // Patterns split by spaces, held against the PlainName. The rule for Mark leaves them empty, as
  // kSigns decides there.
  std::string_view names;
};

// The first that fits holds.
static constexpr PartRule kPartRules[] = {
    {PartKind::Prototypes, kAny, "prototypes template *template itempre"},
    {PartKind::RedDot, kAny, "red redpoint* *redpoint redtip redtips reddot radpoint mailred"},
    {PartKind::Effect, kBare | kTexture, "*effect* *effects effectnode* pintutuowei"},
    {PartKind::Effect, kWidget, "*camera camera"},

    {PartKind::Close, kButton | kBare, "close *close btnclose closebtn closebutton clossbutton buttonclose"},
    {PartKind::Mask, kButton | kPicture | kNothing,
     "mask maskbg bgmask buttonmask btnmask imagemask btnother darkbg windowshade"},
    {PartKind::PageHost, kNothing, "tabparent views gobjviews pagecontainer gobjview *groupnode"},
    {PartKind::SideTabs, kBare | kWidget, "tabmenu tab"},
    {PartKind::TitleBar, kBare | kPicture,
     "commontitle title tittle titel titlebg tittlebg titlebar topbg windowtitle"},
    {PartKind::Title, kText, "txttitle title titletext titlename"},

    {PartKind::Background, kNothing | kPicture,
     "bg bgs background back backgroud *bg bg* imgbg* imagebg* *background line outline divide* img_bg"},
    {PartKind::Mark, kNothing | kPicture, ""},  // those of `kSigns`

    {PartKind::Tool, kButton,
     "*add *minus *sub add minus *tips *tip *help *info info btninfo* btnleft btnright left right *max btndetail *rule "
     "rulebtn "
     "*rulebtn"},
    {PartKind::Button, kButton, "numbuy"},
    {PartKind::MainButton, kButton,
     "*ok okbtn *sure *confirm *comfirm *yes *enter *start *go *get *receive *buy *activ* *levelup *upgrade *rankup "
     "*starup btnup *unlock btnpower btnrefine btnmake btnwash btncompose btndecompose btnfill btnexchange "
     "*recharge *send *join *summon *purchase exchangebtn *accept *agree *take *use "
     "btnrightuser btnrightequip composebtn btnreceived btnchallenge awardbutton btnaward getrewardbtn btntakereward "
     "btntakegoalreward getbutton getfreebutton btnlingqu "
     "buybutton buybtn"},

    {PartKind::Slots, kNothing,
     "grid* *grid *group *parent items *items icons cells *content content *root root rewards layout* *rewards "
     "*list props"},
};

// The first that fits holds.
static constexpr PartSign kSigns[] = {
    {"*select imgselect beselect selected choose choosebg high highlight", true, PartSign::Plate::Chosen},
    {"mine", false, PartSign::Plate::Chosen},
    {"bind", false, PartSign::Plate::None, "⇄", true},
    {"*lock", false, PartSign::Plate::Veil, "🔒"},
    {"mask imgmask gray dark", true, PartSign::Plate::Veil},
    {"noactive", false, PartSign::Plate::Veil},
    {"*received *receive *alreadyget done finish finished get complete", false, PartSign::Plate::Veil, "✔"},
    {"check checkmark tick imgtrue gobjtrue success", false, PartSign::Plate::None, "✔"},
    {"wrong imgfalse gobjfalse fail", false, PartSign::Plate::None, "✕"},
    {"add imgadd", false, PartSign::Plate::None, "＋"},
    {"up", false, PartSign::Plate::None, "▲", true},
    {"down", false, PartSign::Plate::None, "▼", true},
    {"piece", false, PartSign::Plate::None, "碎", true},
    {"leader isleader", false, PartSign::Plate::None, "👑", true},
    {"inbattle", false, PartSign::Plate::None, "⚔", true},
    {"new corner*", false, PartSign::Plate::Dot, "新", true},
    {"active activation light lit normal", true},
    {"*arrow* away cheng following* mark off offline on sign state winning"},
};

// Keeps just the Latin letters, as small ones: "Btn_Close2" gives "btnclose". A name without any
// becomes empty and fits no rule, so the widgets and children decide.
std::string PlainName(std::string_view name) {
  std::string plain;
  for (const char c : name) {
    if (c >= 'A' && c <= 'Z') plain += static_cast<char>(c + 32);
    if (c >= 'a' && c <= 'z') plain += c;
  }
  return plain;
}

// A star may stand for nothing: "*bg" fits "bg" and "imgbg", "bg*" fits "bgleft", "*arrow*" fits
// "imgarrowleft". Without a star the names must be equal.
static bool PatternFits(std::string_view name, std::string_view pattern) {
  // Must come first: a lone star counts as both the leading and the trailing one, and there is
  // just one character to take off.
  if (pattern == "*") return true;
  const bool open = pattern.starts_with('*'), ends = pattern.ends_with('*');
  if (open) pattern.remove_prefix(1);
  if (ends) pattern.remove_suffix(1);
  if (open && ends) return name.find(pattern) != name.npos;
  if (open) return name.ends_with(pattern);
  return ends ? name.starts_with(pattern) : name == pattern;
}

static bool PlainNameMatches(std::string_view name, std::string_view patterns) {
  while (!patterns.empty()) {
    const auto end = std::min(patterns.find(' '), patterns.size());
    if (end > 0 && PatternFits(name, patterns.substr(0, end))) return true;
    // Held to the size, because no space follows the last pattern. Between two spaces `end` is 0
    // and nothing is tested.
    patterns.remove_prefix(std::min(end + 1, patterns.size()));
  }
  return false;
}

bool NameMatches(std::string_view name, std::string_view patterns) {
  return PlainNameMatches(PlainName(name), patterns);
}

// The first fit from the top wins, so a new narrow pattern must stand above a wider one that also
// takes its name. The pointer is into the static table; null means no sign.
static const PartSign* SignOfPlainName(std::string_view name) {
  const auto sign = std::ranges::find_if(kSigns, [&](const auto& one) { return PlainNameMatches(name, one.names); });
  return sign == std::end(kSigns) ? nullptr : &*sign;
}

const PartSign* SignNamed(std::string_view name) { return SignOfPlainName(PlainName(name)); }

// Classes that are one thing to the player, whatever their parts.
static constexpr std::pair<std::string_view, PartKind> kPartClasses[] = {
    {"ItemCell", PartKind::Cell},
    {"ItemIconCell", PartKind::Cell},
    {"WuXueIcon", PartKind::Cell},
    {"HunShiIcon", PartKind::Cell},
    {"JingMaiIcon", PartKind::Cell},
    {"SoulSkillIcon", PartKind::Cell},
    {"LevelIcon", PartKind::Cell},
    {"WuXueCollectIcon", PartKind::Cell},
    {"HeadPortrait", PartKind::Cell},
    {"Star", PartKind::Stars},
    {"StarLevelItem", PartKind::Stars},
    {"RoleShowModelView", PartKind::Figure},
    {"ShowModelView", PartKind::Figure},
    {"ApperanceModelView", PartKind::Figure},
    {"PetModelView", PartKind::Figure},
    {"HorseShowModelView", PartKind::Figure},
    {"WeaponShowModelView", PartKind::Figure},
    {"RedPointItem", PartKind::RedDot},
};

// Lists that a view around them shows. Where the view holds nothing else, it is the list to the player.
static bool IsInnerList(const Component& component) {
  return dynamic_cast<const InfinityGrid*>(&component) || dynamic_cast<const MultiSizeVerticalListRender*>(&component);
}

// True when the part holds an inner list and no other active child of a kind after Mark, so the
// order of PartKind's members counts here and in IsCard. A child with an inner list must not be
// asked for its kind: WidgetsOf could then ask about this view again, without end.
static bool IsListView(const SceneNode& part) {
  bool list = false;
  for (const auto& child : part.Children()) {
    const auto components = child->Components();
    if (std::ranges::any_of(components, [](const auto& one) { return IsInnerList(*one); })) {
      list = true;
    } else if (child->Active() && KindOf(*child) > PartKind::Mark) {
      return false;
    }
  }
  return list;
}

struct PartWidgets {
  unsigned has = 0;
  std::optional<PartKind> kind;
};

// A strip of many tabs scrolls.
static bool HoldsSideTabs(const SceneNode& view) {
  return view.Find("Viewport/TabMenu") || view.Find("Viewport/Content/TabMenu");
}

static PartWidgets WidgetsOf(const SceneNode& part) {
  PartWidgets found;
  for (const auto& component : part.Components()) {
    const Component* one = component.Get();
    // Asked for each component, even when a widget before it has set a kind, so a class such as
    // ItemCell wins over a ScrollView on the same node. Among the widgets below, the first to give
    // a kind holds.
    const auto known =
        std::ranges::find(kPartClasses, one->Class().name, &std::pair<std::string_view, PartKind>::first);
    if (known != std::end(kPartClasses)) found.kind = known->second;
    if (found.kind) continue;
    if (IsInnerList(*one)) {
      const auto above = part.Parent();
      // Where the view around it is the List to the player, this one is just its Rows.
      found.kind = above && IsListView(*above) ? PartKind::Rows : PartKind::List;
    } else if (dynamic_cast<const LoopList*>(one)) {
      found.kind = PartKind::List;
    } else if (dynamic_cast<const ScrollView*>(one)) {
      found.kind = HoldsSideTabs(part) ? PartKind::SideTabs : IsListView(part) ? PartKind::List : PartKind::Scroll;
    } else if (dynamic_cast<const TextInput*>(one) || dynamic_cast<const DropDown*>(one)) {
      found.kind = PartKind::Field;
    } else if (dynamic_cast<const Slider*>(one) || dynamic_cast<const ScrollBar*>(one)) {
      found.kind = PartKind::Bar;
    } else if (dynamic_cast<const Toggle*>(one)) {
      found.has |= kToggle;
    } else if (dynamic_cast<const Button*>(one)) {
      found.has |= kButton;
    } else if (dynamic_cast<const Text*>(one)) {
      found.has |= kText;
    } else if (dynamic_cast<const TextureImage*>(one)) {
      found.has |= kTexture;
    } else if (dynamic_cast<const Image*>(one)) {
      found.has |= kPicture;
    } else if (!dynamic_cast<const LayoutGroup*>(one) && !dynamic_cast<const Surface*>(one) &&
               !dynamic_cast<const Looks*>(one)) {
      // Layout groups, surfaces and Looks leave no bit, so a node with nothing but these still
      // counts as bare.
      found.has |= kWidget;
    }
  }
  return found;
}

// More than a label with an icon, or its parts are themselves for the player to read.
static bool IsCard(const SceneNode& part) {
  int parts = 0;
  for (const auto& child : part.Children()) {
    const PartKind kind = KindOf(*child);
    if (!child->Active() || kind <= PartKind::Mark) continue;
    // One of these makes a card by itself. Otherwise it takes three active parts of kinds after
    // Mark; with two the node stays a plain button or toggle.
    if (kind == PartKind::Cell || kind == PartKind::Figure || kind == PartKind::Stars || kind == PartKind::Bar)
      return true;
    ++parts;
  }
  return parts > 2;
}

// Some blocks of a window have a title's name, too.
static bool IsTitleBar(const SceneNode& part) {
  // Passes with fewer than three texts and no button but those to close, with names like
  // "BtnClose"; having no button is fine. When it fails, KindOf goes on to the later rules.
  const auto buttons = part.AllBelow<Button>(true);
  return part.AllBelow<Text>(true).size() < 3 && std::ranges::all_of(buttons, [](const auto& button) {
           return PlainName(button->Node().Name()).find("close") != std::string::npos;
         });
}

PartKind KindOf(const SceneNode& part) {
  const PartWidgets widgets = WidgetsOf(part);
  if (widgets.kind) return *widgets.kind;
  unsigned has = widgets.has;
  // Otherwise a button with an image on a node called "bg" would be taken for a Background, and
  // one with a text called "title" for a Title.
  if (has & (kButton | kToggle)) has &= ~(kPicture | kText | kWidget);  // whatever it is drawn with, it is pressed
  if (has == 0) has = part.ChildCount() > 0 ? kChildren : kNothing;

  const std::string name = PlainName(part.Name());
  for (const PartRule& rule : kPartRules) {
    if (!(rule.has & has)) continue;
    if (rule.kind == PartKind::Mark ? !SignOfPlainName(name) : !PlainNameMatches(name, rule.names)) continue;
    if (rule.kind != PartKind::TitleBar || IsTitleBar(part)) return rule.kind;
  }
  // Comes before the toggles, so one that is full of parts is a Card and not a Tab.
  if ((has & (kButton | kToggle)) && IsCard(part)) return PartKind::Card;
  if (has & kToggle) {
    const auto toggle = part.Get<Toggle>();
    const auto above = part.Parent();
    // A toggle with a group, its own or on its parent, is one choice among several and so a Tab.
    // One that stands alone is a Switch.
    return toggle->Group() || (above && above->Get<ToggleGroup>()) ? PartKind::Tab : PartKind::Switch;
  }
  if (has & kButton) return PartKind::Button;
  if (has & kText) return PartKind::Text;
  if (has & kTexture) return PartKind::Figure;
  // A picture with children goes on, as it is the ground for them: what it holds makes it a List,
  // SideTabs or a Group.
  if ((has & kPicture) && part.ChildCount() == 0) return PartKind::Picture;
  if (IsListView(part)) return PartKind::List;
  if (HoldsSideTabs(part)) return PartKind::SideTabs;
  // Without children, just an empty node or one with a class of the client's own comes this far.
  return part.ChildCount() > 0 ? PartKind::Group : PartKind::Point;
}

}  // namespace G
