#pragma once

#include "engine/scene/SceneNode.h"
#include "util/Names.h"

namespace G {

// What a part of a window is for a player. Its place and its look go by this.
enum class PartKind {
  // They take no room of their own.
  Point,       // where code hangs something, or nothing at all
  Effect,      // where effects play
  Prototypes,  // what rows are copied from
  Background,  // lies behind all that its group holds
  Rows,        // the content of a list, which holds its rows
  Mask,        // covers the screen behind a window, and may close it
  RedDot,
  Mark,  // a sign on its group: chosen, locked, taken

  // The frame of a window.
  TitleBar,
  Title,
  Close,
  SideTabs,  // the strip at the left edge
  PageHost,  // where a page of the window comes in

  // What a player reads and presses.
  Text,
  Stars,
  Picture,
  Cell,    // an item, an art, a pet: a framed icon with its count
  Figure,  // a model in its view
  Bar,
  Switch,  // a check box
  Tab,     // one of several, of which one is on
  Field,   // to type into, or to choose from
  Button,
  MainButton,  // what the window is opened for
  Tool,        // a small round button: help, more, less
  List,        // its rows are copies of one prototype
  Scroll,      // any content, seen through a window
  Slots,       // filled by code with cells or rows
  Card,        // a group that is pressed as a whole
  Group,
};

PartKind KindOf(const SceneNode& part);

// A `Mark` by its name: where it lies and how it looks.
struct PartSign {
  enum class Plate { None, Chosen, Veil, Dot };

  std::string_view names;
  bool whole = false;  // lies on all that it marks, else in a corner
  Plate plate = Plate::None;
  const char* glyph = "";
  bool small = false;  // the glyph, in the upper left corner
};
const PartSign* SignNamed(std::string_view name);  // null for a name that is no sign's

// In small letters, without digits and signs.
std::string PlainName(std::string_view name);
// A blank-separated list of plain names such as "btnok *close*".
bool NameMatches(std::string_view name, std::string_view patterns);

}  // namespace G
