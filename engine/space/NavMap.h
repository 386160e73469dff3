#pragma once

#include <optional>
#include <vector>

#include "engine/core/Math.h"
#include "engine/space/Nav.h"

namespace engine {

// The ground cut into cells along the sides of all areas, so that each cell is wholly free or blocked. Shortest ways
// turn only at corners that stick out into the free ground.
class NavMap {
 public:
  struct Area {
    Vector2 min, max;  // x and z
    float height;
    bool blocked;
    friend bool operator==(const Area&, const Area&) = default;
  };

  static const NavMap& Current();  // built anew when an area has changed

  bool Path(Vector2 from, Vector2 to, std::vector<Vector2>& corners, bool& complete) const;
  std::optional<Vector2> Blocked(Vector2 from, Vector2 to) const;  // where the straight way leaves the free ground
  bool Free(Vector2 point) const { return RegionAt(point) != 0; }
  std::optional<Vector2> Nearest(Vector2 point, int region = 0) const;
  std::optional<NavEdge> Edge(Vector2 point) const;
  float Height(Vector2 point) const;

  static void Join(NavArea& area);
  static void Leave(NavArea& area);

 private:
  static constexpr float kTouch = 1e-4f;  // a way along a side is free

  void Build();
  void MarkFree();
  void Number();
  void FindTurns();
  int Columns() const { return std::max(static_cast<int>(xs_.size()) - 1, 0); }
  int Rows() const { return std::max(static_cast<int>(zs_.size()) - 1, 0); }
  int& Cell(int x, int z) { return regions_[static_cast<std::size_t>(z * Columns() + x)]; }
  int Region(int x, int z) const;  // 0: blocked; connected cells share a number
  // The region that a point touches, that one if it is among them.
  int RegionAt(Vector2 point, int wanted = 0) const;
  static std::vector<float> Lines(std::vector<float> lines);

  std::vector<Area> areas_;
  std::vector<float> xs_, zs_;
  std::vector<int> regions_;  // of the cells, row by row
  std::vector<Vector2> turns_;
  std::vector<float> ways_;  // between all turns; endless where the sight is blocked
};

}  // namespace engine
