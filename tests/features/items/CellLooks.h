#pragma once

#include "engine/assets/Sprite.h"
#include "engine/widgets/TextureImage.h"
#include "ui/Widgets.h"

// What the player sees of a cell or a tip, as texts to compare.
namespace looks {

// "-" while it is hidden.
inline std::string Seen(const engine::Ref<engine::Image>& image) {
  return image->IsLive() && image->GetSprite() ? image->GetSprite()->name : "-";
}
inline std::string Seen(const engine::Ref<engine::Text>& text) { return text->IsLive() ? text->GetText() : "-"; }
// The corner of the shared picture.
inline std::string Seen(const engine::Ref<engine::TextureImage>& overlay) {
  return overlay && overlay->IsLive() ? G::Format("{0}/{1}", overlay->Uv().x, overlay->Uv().y) : "-";
}

// The names of the shown children, but for the parts that have a `Seen`.
inline std::string Marks(const engine::Component& cell) {
  std::string marks;
  for (const auto& child : cell.Node().Children()) {
    const std::string name = child->Name().substr(0, child->Name().find("(Clone)"));
    if (!child->Active() || name == "ItemIcon" || name == "imgIcon" || name == "Count" || name == "RawImage") continue;
    marks += (marks.empty() ? "" : " ") + name;
  }
  return marks;
}

inline std::string Stars(const engine::Component& cell) {
  std::string stars;
  for (const auto& child : cell.Node().Find("Star")->Children()) {
    if (child->ActiveInScene()) stars += (stars.empty() ? "" : " ") + Seen(child->Get<engine::Image>());
  }
  return stars;
}

inline int CountNodes(const engine::SceneNode& node) {
  int count = 1;
  for (const auto& child : node.Children()) count += CountNodes(*child);
  return count;
}

}  // namespace looks
