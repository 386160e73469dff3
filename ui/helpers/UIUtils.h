#pragma once

#include "engine/core/Event.h"
#include "engine/scene/SceneNode.h"
#include "util/IdNumberVo.h"

namespace G {

class ItemCell;

// Grey pictures and grids of items. None in place of a node or picture does nothing.
class UIUtils {
 public:
  static Ref<Material> uiGray();
  static void SetSpriteGray(const Ref<Image>& image, bool status);
  // All active pictures and texts from the node down.
  static void SetSpriteGray(const Ref<SceneNode>& node, bool status);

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
