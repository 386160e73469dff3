/*
 * Shows lists by reusing the nodes already there, adding copies only where they run out.
 */
#include "ui/helpers/Rows.h"

namespace G {

void FillRows(const Ref<SceneNode>& parent, const Ref<SceneNode>& row, int n,
              const std::function<void(SceneNode& row, int i)>& fill, int skip) {
  for (int i = 0; i < n; ++i) {
    const auto node = i + skip < parent->ChildCount() ? parent->Child(i + skip) : SceneNode::Copy(row, parent);
    // An earlier, shorter fill may have hidden this node.
    node->SetActive(true);
    fill(*node, i);
  }
  // With 3 rows and a skip of 1, children from index 4 on are hidden.
  for (int i = n + skip; i < parent->ChildCount(); ++i) parent->Child(i)->SetActive(false);
}

void ShowPart(const Ref<SceneNode>& part, bool show) {
  if (part) part->SetActive(show);
}

void ShowPart(const Ref<Component>& part, bool show) {
  if (part) part->Node().SetActive(show);
}

}  // namespace G
