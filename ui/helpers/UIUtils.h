#pragma once

#include "engine/core/Event.h"
#include "engine/scene/SceneNode.h"
#include "util/IdNumberVo.h"

namespace G {

class ItemCell;

// Grey pictures, components by name and grids of items. None in place of a node or picture does nothing.
class UIUtils {
 public:
  static Ref<Material> uiGray();
  static void SetSpriteGray(const Ref<Image>& image, bool status);
  static void SetSpriteGray(const Ref<SceneNode>& node, bool status);  // and all that shows below it

  // Component classes by name; none for a class that nobody registered.
  static const engine::ClassInfo* GetType(std::string_view name);
  static Ref<Component> GetComponent(const Ref<SceneNode>& node, std::string_view typeName);
  static Ref<Component> AddComponent(const Ref<SceneNode>& node, std::string_view typeName);
  static Ref<Component> GetOrAddComponent(const Ref<SceneNode>& node, std::string_view typeName);

  // From the root down, with a "/" behind each name.
  static std::string GetSceneNodePath(const Ref<SceneNode>& node);

  // However often this runs, the action is there once.
  template <class... Args>
  static void AddListenerForOnce(Event<Args...>& event, const std::type_identity_t<Delegate<Args...>>& action) {
    event.Remove(action);
    event.Add(action);
  }

  // Rewards and costs as item cells, one for each pair; none for no list. Cells that are left over are hidden.
  static void SetItemsByListIdNumber(const List<Ptr<IdNumberVo>>& list, const Ref<SceneNode>& grid, float scale);
  static void SetItemCellByIdNumber(const Ref<ItemCell>& cell, const IdNumberVo& pair);
};

}  // namespace G
