/*
 * Finds ways over flat ground made of rectangles. The edges of all areas cut the plane into a
 * grid, so the middle of a cell can speak for the whole of it. Build marks the walkable cells,
 * numbers those that hang together as regions and then collects the turns, the corners that a way
 * may have to bend round; each step needs the one before. Current compares the live areas with
 * those last built from and builds again only after a change, and the queries then read that one
 * shared map.
 */
#include "engine/space/NavMap.h"

#include "engine/scene/SceneNode.h"

namespace engine {

static std::vector<NavArea*> liveNavAreas;
static constexpr float kNoWay = std::numeric_limits<float>::infinity();

void NavMap::Join(NavArea& area) { liveNavAreas.push_back(&area); }
void NavMap::Leave(NavArea& area) { std::erase(liveNavAreas, &area); }

const NavMap& NavMap::Current() {
  static NavMap map;
  static std::vector<Area> areas;
  // Gathered anew on each call, as nothing here is told when a node moves or an area's size
  // changes.
  areas.clear();
  for (const NavArea* area : liveNavAreas) {
    if (!area->Alive()) continue;
    const Transform& place = area->Node().Transform();
    const Vector3 at = place.Position(), scale = place.WorldScale();
    // Size 10 under scale 2 reaches 10 to each side. The absolute value keeps min below max under
    // a negative scale.
    const Vector2 half{std::abs(area->size.x * scale.x) / 2, std::abs(area->size.y * scale.z) / 2}, middle{at.x, at.z};
    areas.push_back({middle - half, middle + half, at.y, area->blocked});
  }
  if (areas != map.areas_) {
    map.areas_ = areas;
    map.Build();
  }
  return map;
}

std::vector<float> NavMap::Lines(std::vector<float> lines) {
  std::sort(lines.begin(), lines.end());
  // Edges that almost meet become one line, so that no sliver of a cell is left between two areas
  // laid side by side.
  lines.erase(std::unique(lines.begin(), lines.end(), [](float a, float b) { return b - a < 2 * kTouch; }),
              lines.end());
  return lines;
}

void NavMap::Build() {
  std::vector<float> xs, zs;
  for (const Area& area : areas_) {
    xs.insert(xs.end(), {area.min.x, area.max.x});
    zs.insert(zs.end(), {area.min.y, area.max.y});
  }
  xs_ = Lines(std::move(xs));
  zs_ = Lines(std::move(zs));
  regions_.assign(static_cast<std::size_t>(Columns() * Rows()), 0);
  MarkFree();
  Number();
  FindTurns();
}

// Walkable, but not yet in a region. It lasts from MarkFree to Number; afterwards 0 is no ground
// and regions count from 1.
constexpr int kUnnumbered = -1;

void NavMap::MarkFree() {
  for (int z = 0; z < Rows(); ++z) {
    for (int x = 0; x < Columns(); ++x) {
      const Vector2 middle{(xs_[x] + xs_[x + 1]) / 2, (zs_[z] + zs_[z + 1]) / 2};
      bool walkable = false, blocked = false;
      for (const Area& area : areas_) {
        if (middle.x < area.min.x || middle.x > area.max.x || middle.y < area.min.y || middle.y > area.max.y) continue;
        (area.blocked ? blocked : walkable) = true;
      }
      // One blocked area outweighs any number of walkable ones, in whatever order they come.
      if (walkable && !blocked) Cell(x, z) = kUnnumbered;
    }
  }
}

// Fills each region from its first unnumbered cell, through shared sides only, so cells that touch
// just at a corner stay apart.
void NavMap::Number() {
  int region = 0;
  std::vector<std::pair<int, int>> open;
  for (int i = 0; i < Columns() * Rows(); ++i) {
    if (regions_[static_cast<std::size_t>(i)] != kUnnumbered) continue;
    ++region;
    open.emplace_back(i % Columns(), i / Columns());
    while (!open.empty()) {
      const auto [x, z] = open.back();
      open.pop_back();
      // Neighbours are put in unchecked: those off the grid read as 0 and those met twice have
      // their number already, so both drop out here.
      if (Region(x, z) != kUnnumbered) continue;
      Cell(x, z) = region;
      open.insert(open.end(), {{x - 1, z}, {x + 1, z}, {x, z - 1}, {x, z + 1}});
    }
  }
}

void NavMap::FindTurns() {
  turns_.clear();
  for (int z = 0; z <= Rows(); ++z) {
    for (int x = 0; x <= Columns(); ++x) {
      const int free =
          (Region(x, z) != 0) + (Region(x - 1, z) != 0) + (Region(x, z - 1) != 0) + (Region(x - 1, z - 1) != 0);
      // Three free cells around a grid point mean that the fourth juts into the ground, and the
      // shortest way may bend there. Two or fewer make a straight side, an outer corner or cells
      // that meet at a point.
      if (free == 3) turns_.push_back({xs_[x], zs_[z]});
    }
  }
  const std::size_t count = turns_.size();
  ways_.assign(count * count, 0);
  for (std::size_t a = 0; a < count; ++a) {
    for (std::size_t b = 0; b < a; ++b) {
      // Each pair is tested once and stored both ways, so that Path need not test the ways between
      // turns again.
      ways_[a * count + b] = ways_[b * count + a] =
          Blocked(turns_[a], turns_[b]) ? kNoWay : Distance(turns_[a], turns_[b]);
    }
  }
}

int NavMap::Region(int x, int z) const {
  return x >= 0 && z >= 0 && x < Columns() && z < Rows() ? regions_[static_cast<std::size_t>(z * Columns() + x)] : 0;
}

int NavMap::RegionAt(Vector2 point, int wanted) const {
  const auto cell = [](const std::vector<float>& lines, float at) {
    // With lines at 0, 10 and 20, a point at 12 gives cell 1. Before the first line it is -1,
    // which Region takes as no ground.
    return static_cast<int>(std::upper_bound(lines.begin(), lines.end(), at) - lines.begin()) - 1;
  };
  int found = 0;
  for (int z = cell(zs_, point.y - kTouch); z <= cell(zs_, point.y + kTouch); ++z) {
    for (int x = cell(xs_, point.x - kTouch); x <= cell(xs_, point.x + kTouch); ++x) {
      const int region = Region(x, z);
      // A point on a border touches several cells. The first ground found counts unless the wanted
      // region is among them.
      if (region != 0 && (found == 0 || region == wanted)) found = region;
    }
  }
  return found;
}

// Cuts the way at each grid line it crosses and tests the middle of each part. From x 5 to 15 over
// a line at 10 the cut is at 0.5 and the middles are 7.5 and 12.5; if the second is not free, the
// answer is x 10, where that part begins.
std::optional<Vector2> NavMap::Blocked(Vector2 from, Vector2 to) const {
  static std::vector<float> cuts;  // kept, so that a ray needs no new memory
  cuts.assign({0, 1});
  const auto cut = [&](const std::vector<float>& lines, float a, float b) {
    const auto end = std::lower_bound(lines.begin(), lines.end(), std::max(a, b));
    // Only lines strictly between the ends count. When a equals b there are none, so nothing is
    // divided by 0.
    for (auto line = std::upper_bound(lines.begin(), lines.end(), std::min(a, b)); line < end; ++line) {
      cuts.push_back((*line - a) / (b - a));
    }
  };
  cut(xs_, from.x, to.x);
  cut(zs_, from.y, to.y);
  std::sort(cuts.begin(), cuts.end());
  for (std::size_t i = 1; i < cuts.size(); ++i) {
    // A way through a grid point crosses two lines at once, and the part between them has no
    // length to test.
    if (i > 1 && cuts[i] == cuts[i - 1]) continue;
    if (!Free(from + (to - from) * ((cuts[i - 1] + cuts[i]) / 2))) return from + (to - from) * cuts[i - 1];
  }
  return {};
}

bool NavMap::Path(Vector2 from, Vector2 to, std::vector<Vector2>& corners, bool& complete) const {
  corners.clear();
  const int region = RegionAt(from);
  if (region == 0) return false;
  complete = RegionAt(to, region) == region;
  // The region holds at least the cell of the start, so there is always a nearest point.
  if (!complete) to = *Nearest(to, region);
  corners.push_back(from);
  if (Blocked(from, to)) {
    // Dijkstra from the end, so that the steps come out in order.
    struct Step {
      float length;
      int next;  // -1: the end itself
      bool done;
    };
    static std::vector<Step> steps;
    const std::size_t count = turns_.size();
    steps.clear();
    for (const Vector2& turn : turns_) steps.push_back({Blocked(turn, to) ? kNoWay : Distance(turn, to), -1, false});
    float best = kNoWay;
    int first = -1;
    for (;;) {
      std::size_t nearest = count;
      for (std::size_t i = 0; i < count; ++i) {
        // Turns no nearer to the end than the best whole way cannot improve on it, so the search
        // stops once only such are left.
        if (!steps[i].done && steps[i].length < (nearest < count ? steps[nearest].length : best)) nearest = i;
      }
      if (nearest == count) break;
      steps[nearest].done = true;
      const float whole = steps[nearest].length + Distance(from, turns_[nearest]);
      // The costly test comes last, only for a turn that would make the way shorter.
      if (whole < best && !Blocked(from, turns_[nearest])) {
        best = whole;
        first = static_cast<int>(nearest);
      }
      for (std::size_t i = 0; i < count; ++i) {
        const float length = steps[nearest].length + ways_[nearest * count + i];
        // A blocked way is infinite, and so is any sum with it, so it never counts as shorter.
        if (length < steps[i].length) steps[i] = {length, static_cast<int>(nearest), false};
      }
    }
    for (int i = first; i >= 0; i = steps[static_cast<std::size_t>(i)].next) {
      // A start that lies on a turn would otherwise appear twice.
      if (turns_[static_cast<std::size_t>(i)] != corners.back()) corners.push_back(turns_[static_cast<std::size_t>(i)]);
    }
  }
  corners.push_back(to);
  return true;
}

std::optional<Vector2> NavMap::Nearest(Vector2 point, int region) const {
  std::optional<Vector2> nearest;
  for (int z = 0; z + 1 < static_cast<int>(zs_.size()); ++z) {
    for (int x = 0; x + 1 < static_cast<int>(xs_.size()); ++x) {
      if (Region(x, z) == 0 || (region != 0 && Region(x, z) != region)) continue;
      // The nearest point of a cell is the point held within its sides: 14 against a cell from 0
      // to 10 gives 10. A point inside stays as it is, at distance 0.
      const Vector2 inside{std::clamp(point.x, xs_[x], xs_[x + 1]), std::clamp(point.y, zs_[z], zs_[z + 1])};
      if (!nearest || Distance(point, inside) < Distance(point, *nearest)) nearest = inside;
    }
  }
  return nearest;
}

std::optional<NavEdge> NavMap::Edge(Vector2 point) const {
  std::optional<NavEdge> nearest;
  const auto side = [&](Vector2 a, Vector2 b, Vector2 inward) {
    // Needs a to be the lower end on both axes. For a side from (0, 0) to (0, 10) and the point
    // (3, 4) this gives (0, 4), at distance 3.
    const Vector2 at = Most(a, Least(b, point));
    const float distance = Distance(point, at);
    if (!nearest || distance < nearest->distance) nearest = NavEdge{{at.x, 0, at.y}, {inward.x, 0, inward.y}, distance};
  };
  for (int z = 0; z + 1 < static_cast<int>(zs_.size()); ++z) {
    for (int x = 0; x + 1 < static_cast<int>(xs_.size()); ++x) {
      if (Region(x, z) == 0) continue;
      const Vector2 min{xs_[x], zs_[z]}, max{xs_[x + 1], zs_[z + 1]};
      // Only sides next to a cell without ground are edges; those between two walkable cells are
      // passed over.
      if (Region(x - 1, z) == 0) side(min, {min.x, max.y}, {1, 0});
      if (Region(x + 1, z) == 0) side({max.x, min.y}, max, {-1, 0});
      if (Region(x, z - 1) == 0) side(min, {max.x, min.y}, {0, 1});
      if (Region(x, z + 1) == 0) side({min.x, max.y}, max, {0, -1});
    }
  }
  return nearest;
}

float NavMap::Height(Vector2 point) const {
  for (const Area& area : areas_) {
    // Holding the point within the area leaves it unchanged only if it was inside. Where walkable
    // areas overlap, the first in the list gives the height, and off the ground it is 0.
    const Vector2 inside = Most(area.min, Least(area.max, point));
    if (!area.blocked && inside == point) return area.height;
  }
  return 0;
}

}  // namespace engine
