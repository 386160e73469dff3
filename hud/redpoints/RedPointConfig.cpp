/*
 * Collects the rows of red points and builds the tree from them. `AddRedPoint` has to run for all
 * rows before `InitRedPoint`, which checks each parent against them.
 */
#include "hud/redpoints/RedPointConfig.h"

#include <ranges>

#include "engine/Engine.h"
#include "hud/redpoints/RedPointChecker.h"
#include "hud/redpoints/RedPointMgr.h"
#include "util/Format.h"

namespace G {

// The rows stay after the tree is built, so `RedPointMgr::Reset` can build it again.
static engine::EngineStatic<std::map<int, RedPointRow>> redPointRows;

void AddRedPoint(RedPointRow row) {
  const int id = row.id;
  if (row.lit) RedPointChecker::Add(id, row.lit);
  if (!redPointRows->try_emplace(id, std::move(row)).second) throw Fault(Format("two rows add the red point {0}", id));
}

void RedPointConfig::InitRedPoint() {
  // Pairs sort by turn, then id: (0, 12) comes before (1, 5).
  std::map<int, std::set<std::pair<int, int>>> children;  // by their turns
  for (const auto& [id, row] : *redPointRows) {
    if (row.feature != 0) RedPointMgr::LinkRedOpen(id, row.feature);
    if (row.parent != 0 && !redPointRows->contains(row.parent))
      throw Fault(Format("no row adds {0}, the parent of the red point {1}", row.parent, id));
    children[row.parent].emplace(row.turn, id);
  }
  // A second pass, because a parent's children are complete only after all rows are read.
  for (const auto& [id, row] : *redPointRows) {
    const auto own = children[id] | std::views::values;
    if (row.inTree) RedPointMgr::AddPoint(id, {own.begin(), own.end()});
  }
  RedPointMgr::BuildRefRelation();
}

}  // namespace G
