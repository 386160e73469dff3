#pragma once

#include <array>
#include <optional>

#include "engine/core/Math.h"

namespace engine {

class Camera;
class SceneNode;

// The rectangle of a node on a canvas: anchors in the parent's rectangle, pivot, and size beyond the anchors.
class UiRect {
 public:
  Vector2 AnchorMin() const { return anchorMin_; }
  Vector2 AnchorMax() const { return anchorMax_; }
  Vector2 Pivot() const { return pivot_; }
  Vector2 Anchored() const { return anchored_; }
  Vector3 Anchored3D() const { return {anchored_.x, anchored_.y, depth_}; }
  Vector2 SizeDelta() const { return sizeDelta_; }
  Vector2 OffsetMin() const;
  Vector2 OffsetMax() const;
  void SetAnchors(Vector2 min, Vector2 max);
  void SetPivot(Vector2 pivot);
  void SetAnchored(Vector2 position);
  void SetAnchored3D(Vector3 position);
  void SetSizeDelta(Vector2 size);
  void SetOffsetMin(Vector2 offset);
  void SetOffsetMax(Vector2 offset);

  // The real size, whatever the anchors add to it.
  Vector2 Size() const { return size_; }
  float Width() const { return size_.x; }
  float Height() const { return size_.y; }
  void SetWidth(float width);
  void SetHeight(float height);
  void SetSize(Vector2 size);

  // The rectangle in the node's own space; the pivot is its zero.
  Rect Area() const;
  // In the world, from bottom left clockwise.
  std::array<Vector3, 4> Corners() const;
  // Screen points, seen by a camera or, without one, as world points. ToLocal may fail.
  bool Contains(Vector2 screen, const Camera* camera = nullptr) const;
  std::optional<Vector2> ToLocal(Vector2 screen, const Camera* camera = nullptr) const;

  SceneNode& Node() const { return node_; }

 private:
  friend class Layout;
  friend class LayoutGroup;
  friend class SceneNode;
  friend class Transform;
  friend class TreeCopy;
  friend class Widget;
  explicit UiRect(SceneNode& node) : node_(node) {}
  const UiRect* Above() const;
  Vector2 AnchorPoint() const;         // in the parent's space
  void TakeOver(const UiRect& other);  // all values
  void Set(Vector2 anchorMin, Vector2 anchorMax, Vector2 anchored, Vector2 size);
  // Size and position from the anchors. What lies below follows when the area changed, by size or by pivot.
  void Place(bool pivotMoved = false);
  void FollowPosition(Vector3 position);  // the transform was moved by hand

  SceneNode& node_;
  Vector2 anchorMin_{0.5f, 0.5f}, anchorMax_{0.5f, 0.5f}, pivot_{0.5f, 0.5f};
  Vector2 anchored_, sizeDelta_{100, 100}, size_{100, 100};
  float depth_ = 0;
  std::int16_t arrangers_ = 0;  // live widgets here that place or size nodes
  bool touched_ = false;        // waits for the layout
  static inline unsigned resizes_ = 0;
};

}  // namespace engine
