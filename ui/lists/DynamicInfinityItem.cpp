/*
 * Binds a list row to its data and its place, and hides it while it has none.
 */
#include "ui/lists/DynamicInfinityItem.h"

#include "engine/scene/SceneNode.h"
#include "util/Format.h"

namespace G {

std::string DynamicRect::ToString() const {
  return Format("index:{0},x:{1},y:{2},w:{3},h:{4}", Index, mRect.x, mRect.y, mRect.width, mRect.height);
}

void DynamicInfinityItem::SetData(const Any& data) {
  if (data.None()) return;
  // Stored first, because OnRenderer reads it.
  mData = data;
  OnRenderer();
  if (OnUpdateDataHandler) OnUpdateDataHandler(*this);
}

void DynamicInfinityItem::SetDRect(const DynamicRect& rect) {
  mDRect = rect;
  Node().SetActive(rect.Index >= 0);
}

}  // namespace G
