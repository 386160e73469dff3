/*
 * Shares objects by counting their holders. Register puts an object into a list and two maps, by
 * name and by target, which must change together; Spawn and Unspawn move its count and stamp its
 * last use. Release passes run at the end of Register and Unspawn, on a lowered limit and on the
 * timer in Update; a filter then picks what goes from among the unheld, unlocked objects.
 */
#include "resource/framework/ObjectPool.h"

#include "engine/scene/Clock.h"
#include "framework/FrameworkLog.h"

namespace F {

ObjectBase::ObjectBase(std::string name, Target target, bool locked)
    : name(std::move(name)), target(std::move(target)), locked(locked), reuseTime(engine::Clock::UtcNow()) {
  if (!Valid()) FrameworkLog::LogErrorFormat("Target '{0}' is invalid.", this->name);
}

void ObjectPool::SetCapacity(int capacity) {
  if (capacity < 1) return;
  const bool lower = capacity < capacity_;
  capacity_ = capacity;
  if (lower) Release();
}

void ObjectPool::SetExpireTime(float seconds) {
  if (!(seconds > 0)) return;
  const bool lower = seconds < expireTime_;
  expireTime_ = seconds;
  if (lower) Release();
}

void ObjectPool::Register(const Ptr<ObjectBase>& object, bool spawned) {
  if (!object) return;
  if (!object->Valid()) throw Fault(Fault::Kind::None, name + ": '" + object->name + "' has no target");
  object->spawnCount = spawned ? 1 : 0;
  if (spawned) object->OnSpawn();
  if (!byTarget_.contains(object->target)) {
    if (Find(object->name)) throw Fault(name + ": '" + object->name + "' is taken");
    objects_.push_back(object);
    byTarget_.emplace(object->target, object);
    byName_.emplace(object->name, object);
  }
  // A newly registered object that nobody holds can go in this very pass when the pool is over its
  // capacity.
  Release();
}

Ptr<ObjectBase> ObjectPool::Find(std::string_view name) const {
  const auto found = byName_.find(name);
  return found == byName_.end() ? nullptr : found->second;
}

bool ObjectPool::CanSpawn(std::string_view name) const {
  const auto object = Find(name);
  return object && (allowMultiSpawn_ || object->spawnCount == 0);
}

Ptr<ObjectBase> ObjectPool::Spawn(std::string_view name) {
  if (!CanSpawn(name)) return {};
  auto object = Find(name);
  ++object->spawnCount;
  object->reuseTime = engine::Clock::UtcNow();
  object->OnSpawn();
  return object;
}

void ObjectPool::Unspawn(const ObjectBase::Target& target) {
  const auto found = byTarget_.find(target);
  if (found == byTarget_.end()) return;
  const auto object = found->second;
  // Called while the count still includes this holder, so that a pass set off from within the hook
  // can't release this object.
  object->OnUnspawn();
  object->reuseTime = engine::Clock::UtcNow();
  if (--object->spawnCount < 0) FrameworkLog::LogError("Spawn count is less than 0.");
  Release();
}

void ObjectPool::Release(int releaseCount, const ReleaseObjectFilterCallback& filter) {
  autoReleaseTime_ = 0;
  auto usedBefore = std::numeric_limits<std::int64_t>::min();
  if (expireTime_ < std::numeric_limits<float>::max()) {
    // Times are in milliseconds: with 60 seconds, what was last used before now - 60000 has
    // expired. An unlimited time leaves the minimum, below which no time lies.
    usedBefore = engine::Clock::UtcNow() - static_cast<std::int64_t>(expireTime_ * 1000.0);
  }
  Objects candidates;
  for (const auto& object : objects_) {
    if (object->spawnCount <= 0 && !object->locked && object->customReleaseFlag()) candidates.push_back(object);
  }
  for (const auto& object : filter(std::move(candidates), std::max(releaseCount, 0), usedBefore)) {
    // Out of the pool first, so that whatever Release sets off no longer finds it.
    Remove(object);
    object->Release(false);
  }
}

ObjectPool::Objects ObjectPool::DefaultReleaseObjectFilterCallback(Objects candidates, int releaseCount,
                                                                   std::int64_t usedBefore) {
  // Expired objects come to the front and all go, even beyond releaseCount. With 5 candidates, 2
  // of them expired, and a releaseCount of 3, one more goes: a partial selection sort brings the
  // oldest of the 3 fresh ones forward. With a releaseCount of 1, just the 2 expired go.
  const auto fresh = std::stable_partition(candidates.begin(), candidates.end(),
                                           [&](const auto& object) { return object->reuseTime < usedBefore; });
  const auto expired = fresh - candidates.begin();
  const auto more = std::clamp<std::ptrdiff_t>(releaseCount - expired, 0, candidates.end() - fresh);
  for (auto oldest = fresh; oldest != fresh + more; ++oldest) {
    for (auto other = oldest + 1; other != candidates.end(); ++other) {
      if ((*oldest)->reuseTime > (*other)->reuseTime) std::swap(*oldest, *other);
    }
  }
  candidates.resize(static_cast<std::size_t>(expired + more));
  return candidates;
}

void ObjectPool::Remove(const Ptr<ObjectBase>& object) {
  std::erase(objects_, object);
  byTarget_.erase(object->target);
  byName_.erase(object->name);
}

void ObjectPool::Update(float delta) {
  autoReleaseTime_ += delta;
  if (autoReleaseTime_ > autoReleaseInterval) Release();
}

void ObjectPool::Close() {
  while (!objects_.empty()) {
    // A copy, since Remove erases the element that a reference would point at.
    const auto object = objects_.front();
    Remove(object);
    object->Release(true);
  }
}

}  // namespace F
