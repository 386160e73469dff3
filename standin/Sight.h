#pragma once

#include <string>
#include <vector>

#include "engine/scene/SceneNode.h"

// What a player makes out on the screen without knowing any feature. Only what shows counts.
namespace sight {

using Node = engine::Ref<engine::SceneNode>;
using Nodes = std::vector<Node>;

// Back to front, without the fixtures of the screen.
Nodes Windows();
// Whatever on the main screen does something when it is clicked.
Nodes Entries();
// Those of a page before those of its host.
Nodes Tabs(const Node& window);
// Whether it has tabs, but none that shows.
bool HidesTabs(const Node& window);
// Whatever else there does something when it is pressed.
Nodes Buttons(const Node& window);
// Whether it wants a yes or a no.
bool Asks(const Node& window);
// Its yes; none when it has none.
Node AgreeButton(const Node& window);
// The window's own, not that of a page, else its no, else its OK, else its refusal of a match. None when it has none of
// them.
Node CloseButton(const Node& window);
// From its window down. Copies of one row differ in it.
std::string PathOf(const Node& node);

}  // namespace sight
