/*
 * Works out the size and position of a node's rectangle from its anchors, pivot, offset and size
 * delta, and writes the position into the node's transform. The setters store their values and end
 * in Place, which passes a changed area on to the children's rectangles and reports a new size to
 * the layout and the node's components. FollowPosition goes the other way, from a moved transform
 * back to the offset. The remaining methods turn the result into corners and test screen points
 * against it.
 */
#include "engine/canvas/UiRect.h"

#include "engine/canvas/Layout.h"
#include "engine/scene/FrameHooks.h"
#include "engine/scene/SceneNode.h"
#include "engine/space/Camera.h"

namespace engine {

const UiRect* UiRect::Above() const { return node_.parent_ ? node_.parent_->Rect() : nullptr; }

// A size of 100 by 40 with pivot {0.5, 0} starts at x -50, y 0.
Rect UiRect::Area() const { return {-pivot_.x * size_.x, -pivot_.y * size_.y, size_.x, size_.y}; }

Vector2 UiRect::AnchorPoint() const {
  const UiRect* above = Above();
  if (!above) return {};
  const Rect area = above->Area();
  // The pivot also picks the point between the two anchors: anchors 0 and 1 with pivot 0.5 give
  // 0.5, the middle of the parent.
  const Vector2 anchor = anchorMin_ + Scale(anchorMax_ - anchorMin_, pivot_);
  return area.Min() + Scale(area.Size(), anchor);
}

void UiRect::TakeOver(const UiRect& other) {
  anchorMin_ = other.anchorMin_;
  anchorMax_ = other.anchorMax_;
  pivot_ = other.pivot_;
  anchored_ = other.anchored_;
  sizeDelta_ = other.sizeDelta_;
  // The real size is taken along with the rest, as nothing is placed here.
  size_ = other.size_;
  depth_ = other.depth_;
}

void UiRect::Place(bool pivotMoved) {
  const UiRect* above = Above();
  // Anchors that lie apart add their share of the parent: in a width of 400, anchors 0 and 1 with
  // a delta of -20 give 380.
  const Vector2 spread = above ? Scale(above->size_, anchorMax_ - anchorMin_) : Vector2();
  const Vector2 size = sizeDelta_ + spread;
  const bool resized = !Same(size, size_);
  size_ = size;
  const Vector2 at = AnchorPoint() + anchored_;
  node_.transform_.position_ = {at.x, at.y, depth_};
  node_.transform_.Moved();
  // A mere move needs no pass over the children, as their anchor points are in this rectangle's
  // own space.
  if (resized || pivotMoved) {
    for (std::size_t i = 0; i < node_.children_.size(); ++i) {  // their hooks may add others
      SceneNode& child = *node_.children_[i];
      if (child.rect_) child.rect_->Place();
    }
  }
  if (!resized) return;
  ++resizes_;
  Layout::Touch(node_);
  for (std::size_t i = 0; i < node_.components_.size(); ++i) {
    Component& component = *node_.components_[i];
    if (!component.Alive() || !component.created_) continue;
    FrameHooks::Run(component, "RectChanged", [&] {
      if (component.class_->widget) static_cast<Widget&>(component).Resized();
      component.RectChanged();
    });
  }
}

void UiRect::Set(Vector2 anchorMin, Vector2 anchorMax, Vector2 anchored, Vector2 size) {
  const UiRect* above = Above();
  // The caller gives the real size, and the delta is what the anchors do not cover: 300 wide in a
  // parent of 400 with anchors 0 and 1 is -100.
  const Vector2 delta = size - (above ? Scale(above->size_, anchorMax - anchorMin) : Vector2());
  if (Same(anchorMin, anchorMin_) && Same(anchorMax, anchorMax_) && Same(anchored, anchored_) &&
      Same(delta, sizeDelta_)) {
    return;
  }
  anchorMin_ = anchorMin;
  anchorMax_ = anchorMax;
  anchored_ = anchored;
  sizeDelta_ = delta;
  Place();
}

void UiRect::FollowPosition(Vector3 position) {
  // The reverse of Place, where anchor point plus offset gives the position.
  anchored_ = Vector2(position) - AnchorPoint();
  depth_ = position.z;
}

Vector2 UiRect::OffsetMin() const { return anchored_ - Scale(sizeDelta_, pivot_); }
Vector2 UiRect::OffsetMax() const { return anchored_ + Scale(sizeDelta_, Vector2{1, 1} - pivot_); }

void UiRect::SetAnchors(Vector2 min, Vector2 max) {
  anchorMin_ = min;
  anchorMax_ = max;
  Place();
}

void UiRect::SetPivot(Vector2 pivot) {
  pivot_ = pivot;
  Place(true);
}

void UiRect::SetAnchored(Vector2 position) {
  anchored_ = position;
  Place();
}

void UiRect::SetAnchored3D(Vector3 position) {
  depth_ = position.z;
  SetAnchored(position);
}

void UiRect::SetSizeDelta(Vector2 size) {
  sizeDelta_ = size;
  Place();
}

void UiRect::SetOffsetMin(Vector2 offset) {
  // The upper right corner stays: raising the offset by 10 with pivot 0.5 takes 10 from the size
  // and moves the pivot by 5.
  const Vector2 change = offset - OffsetMin();
  sizeDelta_ -= change;
  anchored_ += Scale(change, Vector2{1, 1} - pivot_);
  Place();
}

void UiRect::SetOffsetMax(Vector2 offset) {
  const Vector2 change = offset - OffsetMax();
  sizeDelta_ += change;
  anchored_ += Scale(change, pivot_);
  Place();
}

void UiRect::SetWidth(float width) { SetSize({width, size_.y}); }
void UiRect::SetHeight(float height) { SetSize({size_.x, height}); }
void UiRect::SetSize(Vector2 size) {
  // Only the difference goes into the delta, so the anchors' share is not counted twice.
  if (!Same(size, size_)) SetSizeDelta(sizeDelta_ + size - size_);
}

std::array<Vector3, 4> UiRect::Corners() const {
  const Rect area = Area();
  const Vector2 low = area.Min(), high = area.Max();
  const Transform& place = node_.Transform();
  return {place.ToWorld(low), place.ToWorld(Vector2{low.x, high.y}), place.ToWorld(high),
          place.ToWorld(Vector2{high.x, low.y})};
}

bool UiRect::Contains(Vector2 screen, const Camera* camera) const {
  const auto local = ToLocal(screen, camera);
  return local && Area().Contains(*local);
}

std::optional<Vector2> UiRect::ToLocal(Vector2 screen, const Camera* camera) const {
  const Transform& place = node_.Transform();
  if (!camera) return Vector2(place.ToLocal(screen));
  // Where the ray through the point meets the plane of the rectangle.
  const Ray ray = camera->ScreenRay(screen);
  const Vector3 normal = place.Forward();
  const float slope = Dot(normal, ray.direction);
  // A ray along the plane never meets it in one point.
  if (std::abs(slope) < 1e-6f) return std::nullopt;
  const float way = Dot(normal, place.Position() - ray.from) / slope;
  // The plane lies behind the start of the ray.
  if (way < 0) return std::nullopt;
  return Vector2(place.ToLocal(ray.from + ray.direction * way));
}

}  // namespace engine
