/*
 * Gives out instances of templates and takes them back, through one component that Instance makes
 * when none is alive. Spawn takes a spare from the template's table or copies the template, and
 * Use records the instance with its table. Despawn finds that record and parks the instance in
 * despawned_; LateFrame later moves it to inactive_ and lowers the count.
 */
#include "resource/pools/SpawnPool.h"

#include "util/Format.h"

namespace G {

std::string SpawnPool::InstanceTable::ToString() const {
  return Format("{0} {1}", template_ ? template_->Name() : "", activeCount() + inactiveCount() + despawnCount());
}

// What was given back since the last LateFrame goes first. It is still part of active_, so one is
// taken off here and Use adds it again: 3 becomes 2, then 3. Instances in inactive_ aren't counted
// there.
Ref<SceneNode> SpawnPool::InstanceTable::AnyInactiveObject() {
  for (auto* spare : {&despawned_, &inactive_}) {
    if (spare->empty()) continue;
    const auto instance = spare->back();
    spare->pop_back();
    if (spare == &despawned_) --active_;  // it counted on
    return instance;
  }
  return {};
}

Ref<SpawnPool> SpawnPool::Instance() {
  if (!_Instance) _Instance = SceneNode::Make("SpawnPool")->Add<SpawnPool>();
  return _Instance;
}

// InstanceInfo keeps pointers to these tables. They stay valid because a std::map doesn't move its
// entries when it grows.
SpawnPool::InstanceTable& SpawnPool::GetOrCreateTable(const Ref<SceneNode>& template_) {
  InstanceTable& table = _allInstanceTables[template_];
  table.template_ = template_;
  return table;
}

// With 2 active and 3 inactive instances, a count of 8 makes 3 more. They get a record only when
// Use first hands them out.
void SpawnPool::DoPreSpawn(const Ref<SceneNode>& template_, int count) {
  InstanceTable& table = GetOrCreateTable(template_);
  for (int i = table.activeCount() + table.inactiveCount(); i < count; ++i) {
    const auto instance = SceneNode::Copy(template_);
    instance->SetActive(false);
    table.inactive_.push_back(instance);
  }
}

void SpawnPool::Use(const Ref<SceneNode>& template_, const Ref<SceneNode>& instance) {
  InstanceTable& table = GetOrCreateTable(template_);
  ++table.active_;
  // A reused instance overwrites its old record, which sets inUse again so that it can be given
  // back once more.
  _allInstanceInfos[instance] = {instance, &table, true};
}

Ref<SceneNode> SpawnPool::Spawn(const Ref<SceneNode>& template_, Vector3 position, Quaternion rotation) {
  const auto pool = Instance();
  auto instance = pool->Spare(template_);
  if (instance) {
    instance->Transform().SetPosition(position);
    instance->Transform().SetRotation(rotation);
    // Shown only after it was placed, so it doesn't appear where its last user left it.
    instance->SetActive(true);
  } else {
    instance = SceneNode::Copy(template_, position, rotation);
  }
  pool->Use(template_, instance);
  return instance;
}

Ref<SceneNode> SpawnPool::Spawn(const Ref<SceneNode>& template_, Vector3 localPosition, Vector3 localRotation,
                                Vector3 localScale, const Ref<SceneNode>& linkParent) {
  const auto pool = Instance();
  auto instance = pool->Spare(template_);
  if (instance) {
    instance->SetParent(linkParent, false);
  } else {
    instance = SceneNode::Copy(template_, linkParent);
  }
  instance->Transform().SetLocalPosition(localPosition);
  instance->Transform().SetLocalEuler(localRotation);
  instance->Transform().SetLocalScale(localScale);
  instance->SetActive(true);
  pool->Use(template_, instance);
  return instance;
}

void SpawnPool::Despawn(const Ref<SceneNode>& sceneNode) {
  if (!sceneNode) return;
  const auto pool = Instance();
  const auto known = pool->_allInstanceInfos.find(sceneNode);
  if (known == pool->_allInstanceInfos.end()) {
    Destroy(sceneNode);
  } else {
    pool->Park(known->second);
  }
}

// Giving an instance back twice has no effect the second time, or it would stand in despawned_
// twice. The map itself isn't changed, so the loops below can call this while they walk it.
void SpawnPool::Park(InstanceInfo& info) {
  if (!info.inUse || !info.sceneNode) return;
  info.inUse = false;
  info.sceneNode->SetActive(false);
  info.sceneNode->SetParent({}, false);
  info.instanceTable->despawned_.push_back(info.sceneNode);
  _needUpdate = true;
}

void SpawnPool::DoDespawnTable(const InstanceTable& spawnTable) {
  for (auto& [instance, info] : _allInstanceInfos) {
    // Tables are told apart by address, so the caller has to pass the pool's own table and not a
    // copy.
    if (info.instanceTable == &spawnTable) Park(info);
  }
}

void SpawnPool::DoDespawnAll() {
  for (auto& [instance, info] : _allInstanceInfos) Park(info);
}

void SpawnPool::LateFrame() {
  if (!std::exchange(_needUpdate, false)) return;
  for (auto& [template_, table] : _allInstanceTables) {
    // Must come before the clear, which sets despawnCount to 0. With 5 active, 2 given back and 1
    // of those taken again, active_ is still 5 and 1 is subtracted, which leaves 4.
    table.active_ -= table.despawnCount();
    table.inactive_.insert(table.inactive_.end(), table.despawned_.begin(), table.despawned_.end());
    table.despawned_.clear();
  }
}

}  // namespace G
