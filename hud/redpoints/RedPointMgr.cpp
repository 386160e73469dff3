/*
 * Holds the state of the red points and carries changes up from the leaves. `UpdatePoint` sets a
 * timer for a leaf, `CheckLeaf` asks its check, and `Change` stores a new state and pushes it to
 * the listeners and the parent. The parent is worked out again from its children in the same way,
 * so the climb ends at the first one whose state stays the same.
 */
#include "hud/redpoints/RedPointMgr.h"

#include "hud/redpoints/RedPointChecker.h"
#include "hud/redpoints/RedPointConfig.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "util/DebugUtil.h"
#include "util/TimerMgr.h"

namespace G {

void RedPointMgr::Init() {
  DataModelManager::RegisterDataModel(&Instance());
  RedPointConfig::InitRedPoint();
}

// The states go with the points: after the rebuild, each point starts dark.
void RedPointMgr::Reset() {
  _dicRedOpen.clear();
  _dicReds.clear();
  Init();
}

void RedPointMgr::UpdatePoint(int id) {
  const auto point = GetRedPointById(id);
  if (!point || !IsGateOpen(id)) return;
  if (!point->refPoints.empty()) return Change(*point, AnyChildActive(*point));
  // Checks scan bags and lists. A timer replaces the one of its name, so a burst of updates costs one check.
  const auto check = [id] { CheckLeaf(id); };
  // The timer keeps the id and not the point, so a check that comes due after `Reset` looks in the
  // new tree.
  TimerMgr::Instance()->CreateTimerByTime(TIMER_CHECK_RED_POINT_KEY + std::to_string(id), check, kCheckDelay, 1);
}

void RedPointMgr::CheckRefPoint(int id) {
  const auto point = GetRedPointById(id);
  if (!point) return;
  for (const int child : point->refPoints) UpdatePoint(child);
}

void RedPointMgr::UpdateAll() {
  for (const auto& [id, point] : Instance()._dicReds) {
    // Parents are left out, as a changed leaf reaches them through `PushPoint`.
    if (point->refPoints.empty()) UpdatePoint(id);
  }
}

void RedPointMgr::UpdateRedByOpenId(int openId) {
  for (const auto& [point, feature] : Instance()._dicRedOpen) {
    if (feature == openId) return UpdatePoint(point);
  }
}

// A closed feature forces the state to false here, whereas `UpdatePoint` would leave it alone. The
// old state isn't compared, so listeners hear of it even without a change.
void RedPointMgr::SetUpdate(int id, bool state) {
  SetActive(id, state && IsGateOpen(id));
  PushPoint(id);
  NoticeItem(id);
}

bool RedPointMgr::IsRedPointActive(int id) {
  const auto point = GetRedPointById(id);
  return point && point->isActive;
}

Ptr<RedPoint> RedPointMgr::GetRedPointById(int id) {
  const auto& points = Instance()._dicReds;
  const auto found = points.find(id);
  return found == points.end() ? nullptr : found->second;
}

// Serves both kinds of point: a leaf has no children, so its check decides, and a leaf without a
// check gives false. Nothing is stored.
bool RedPointMgr::CheckState(int id) {
  const auto point = GetRedPointById(id);
  return point && IsGateOpen(id) && (AnyChildActive(*point) || RedPointChecker::CheckPoint(id));
}

void RedPointMgr::SetActive(int id, bool value) {
  if (const auto point = GetRedPointById(id)) point->isActive = value;
}

void RedPointMgr::NoticeItem(int id) {
  if (const auto point = GetRedPointById(id)) Instance().redPointStateChange.Raise(*point);
}

void RedPointMgr::PushPoint(int id) {
  const auto point = GetRedPointById(id);
  if (!point) return;
  NoticeItem(id);
  // The parent of a root is 0, which names no point, so the climb ends there.
  UpdatePoint(point->referencedPoint);
}

void RedPointMgr::LinkRedOpen(int redId, int openId) { Instance()._dicRedOpen.try_emplace(redId, openId); }

void RedPointMgr::AddPoint(int id, std::vector<int> refPoints) {
  // An id that is already there keeps its state and only gets new children.
  auto& point = Instance()._dicReds[id];
  if (!point) point = New<RedPoint>(RedPoint{.id = id});
  point->refPoints = std::move(refPoints);
}

void RedPointMgr::BuildRefRelation() {
  for (const auto& [id, point] : Instance()._dicReds) {
    for (const int childId : point->refPoints) {
      // A child whose row has `inTree` false was never added, so it is skipped here and counts as
      // dark for its parent.
      if (const auto child = GetRedPointById(childId)) child->referencedPoint = id;
    }
  }
}

bool RedPointMgr::IsGateOpen(int id) {
  const auto& links = Instance()._dicRedOpen;
  const auto link = links.find(id);
  // A point without a link is open, and so is each point while there is no `SystemOpenProxy`.
  return link == links.end() || !SystemOpenProxy::Instance() || SystemOpenProxy::isSystemOpen(link->second);
}

bool RedPointMgr::AnyChildActive(const RedPoint& point) {
  return std::ranges::any_of(point.refPoints, &IsRedPointActive);
}

void RedPointMgr::CheckLeaf(int id) {
  const auto point = GetRedPointById(id);
  if (!point || !RedPointChecker::Has(id)) return;  // whoever has set it also clears it
  const bool active = RedPointChecker::CheckPoint(id);
  if (active != point->isActive && id >= RedPointType::EXCITING_ACTIVITY) DebugUtil::log("===> ", DebugUtil::INFO);
  Change(*point, active);
}

void RedPointMgr::Change(const RedPoint& point, bool active) {
  if (active == point.isActive) return;
  // Stored before the push, because the parent reads this state from its children.
  SetActive(point.id, active);
  PushPoint(point.id);
}

}  // namespace G
