/*
 * Keeps a widget in step with one red point. It listens from `Created` to `Destroyed` and asks for
 * the current state in `Started`, since a change before its creation was never heard. The
 * subclasses decide what lit and dark look like.
 */
#include "hud/redpoints/RedPointItem.h"

#include "engine/canvas/LayoutHint.h"
#include "engine/widgets/Image.h"
#include "hud/redpoints/RedPointMgr.h"
#include "ui/helpers/SceneNodeUtility.h"

namespace G {

void RedPointWidget::UpdateState() {
  if (const auto point = RedPointMgr::GetRedPointById(PointId)) Show(point->isActive);
}

void RedPointWidget::OnStateChange(const RedPoint& point) {
  if (point.id == PointId) Show(point.isActive);
}

void RedPointWidget::Fields(Binder& b) { b.Field(PointId, "PointId"); }

void RedPointWidget::Created() {
  RedPointMgr::Instance().redPointStateChange.Add(this, &RedPointWidget::OnStateChange);
}

void RedPointWidget::Destroyed() {
  RedPointMgr::Instance().redPointStateChange.Remove(this, &RedPointWidget::OnStateChange);
}

void RedPointItem::Fields(Binder& b) {
  RedPointWidget::Fields(b);
  b.Part(icon, "");
}

void RedPointItem::Show(bool active) { icon->SetEnabled(active); }

void RedPointSceneNode::SetRedPoint(bool active) {
  if (active == _curActive) return;
  _curActive = active;
  Set(active);
}

void RedPointSceneNode::Set(bool active) {
  // Only the children are switched; the node that carries this component isn't.
  SceneNodeUtility::SetChildrenActive(&Node(), active);
  if (_layoutElement) _layoutElement->SetIgnore(!active);
}

void RedPointSceneNode::Created() {
  RedPointWidget::Created();
  if (Node().Rect()) _layoutElement = Node().GetOrAdd<LayoutHint>();
}

void RedPointSceneNode::Started() {
  // Forced through `Set`, because `SetRedPoint(false)` returns early while `_curActive` is still
  // false, and children left active in the asset would stay visible.
  Set(_curActive);
  RedPointWidget::Started();
}

}  // namespace G
