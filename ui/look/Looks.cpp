/*
 * Tells which skin a scene node is drawn with. The plate named in the node's Looks component comes
 * first; without one, the node's widgets decide. Looks::Of keeps the answer by the node's id, so
 * that it needn't be worked out at each call, and Looks::Is compares against it.
 */
#include "ui/look/Looks.h"

#include "engine/Engine.h"
#include "engine/scene/Binder.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/DropDown.h"
#include "engine/widgets/LoopList.h"
#include "engine/widgets/ScrollBar.h"
#include "engine/widgets/Slider.h"
#include "engine/widgets/TextInput.h"
#include "engine/widgets/Toggle.h"
#include "engine/widgets/ToggleGroup.h"
#include "ui/BaseUIView.h"
#include "ui/lists/DynamicInfinityItem.h"
#include "ui/lists/LoopItem.h"
#include "ui/look/Skin.h"

namespace G {

void Looks::Fields(Binder& b) {
  b.Field(manner, "manner");
  b.Field(plate, "plate");
  b.Field(sign, "sign");
  b.Field(leaves, "leaves");
}

bool Looks::IsRow(const SceneNode& part) { return part.Get<DynamicInfinityItem>() || part.Get<LoopItem>(); }

static std::string_view PlateOfWidgets(const SceneNode& part) {
  if (part.Get<BaseUIView>()) return "";
  // An item, an art, a pet: a framed icon, whatever its parts.
  static constexpr std::string_view kCells[] = {"HeadPortrait",  "HunShiIcon",       "ItemCell",
                                                "ItemIconCell",  "JingMaiIcon",      "LevelIcon",
                                                "SoulSkillIcon", "WuXueCollectIcon", "WuXueIcon"};
  for (const auto& component : part.Components()) {
    const std::string_view name = component->Class().name;
    if (name == "RedPointItem") return "RedPoint";
    if (std::ranges::count(kCells, name) > 0) return "Cell";
  }
  if (part.Get<engine::TextInput>() || part.Get<engine::DropDown>()) return "Field";
  if (part.Get<engine::Slider>()) return "Bar";
  if (part.Get<engine::ScrollBar>()) return "Groove";
  if (part.Get<engine::LoopList>()) return "List";
  if (const auto toggle = part.Get<engine::Toggle>()) {
    const auto above = part.Parent();
    return toggle->Group() || (above && above->Get<engine::ToggleGroup>()) ? "Tab" : "Switch";
  }
  // Where a node has several widgets, the order of these tests decides: a list row that is also a
  // button stays a Row.
  return Looks::IsRow(part) ? "Row" : part.Get<engine::Button>() ? "Button" : "";
}

const Skin* Looks::Of(const SceneNode& part) {
  constexpr std::size_t kMost = 50000;
  static engine::EngineStatic<std::unordered_map<int, const Skin*>> known;  // by the node's id
  // No entry is taken out when its node goes, so past 50000 all are dropped, which costs just
  // working them out again. Until then a later change to a node's plate or widgets isn't seen.
  if (known->size() > kMost) known->clear();
  const auto [skin, fresh] = known->try_emplace(part.Id());
  if (fresh) {
    const auto looks = part.Get<Looks>();
    const bool told = looks && !looks->plate.empty();
    skin->second = Skin::Named(told ? looks->plate : PlateOfWidgets(part));
    // A plate that a layout names must exist, while one chosen by widgets may have no skin and
    // gives null.
    if (told && !skin->second) throw engine::Fault(engine::Fault::Kind::Format, "no plate " + looks->plate);
  }
  return skin->second;
}

bool Looks::Is(const SceneNode& part, std::string_view plate) {
  // Skins are compared by address. A node without one is on no plate, even if Named gives null for
  // the name asked.
  const Skin* skin = Of(part);
  return skin && skin == Skin::Named(plate);
}

}  // namespace G
