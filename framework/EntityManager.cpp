/*
 * Keeps groups by name and a tree of entities by id. The tree's records hold plain pointers to
 * each other, so `SetParentEntity` has to change both ends of a link together. An update lets the
 * queued entities recycle before the groups run.
 */
#include "framework/EntityManager.h"

#include "framework/FrameworkLog.h"

namespace F {

void EntityManager::GetAllGroups(std::vector<Ptr<EntityGroup>>& results) const {
  for (const auto& [name, group] : _entityGroups) results.push_back(group);
}

bool EntityManager::Add(std::string_view groupName, const Ptr<EntityGroup>& group) {
  if (groupName.empty()) {
    FrameworkLog::LogError("entity group name is null.");
  } else if (HasGroup(groupName)) {
    FrameworkLog::LogError("add entity group failed.");
  } else {
    _entityGroups.Add(std::string(groupName), group);
    return true;
  }
  return false;
}

// The pointer survives later insertions, since an unordered_map doesn't move its elements; erasing
// the record ends it.
const EntityManager::EntityInfo* EntityManager::Find(int id) const {
  const auto found = _entityInfos.find(id);
  return found == _entityInfos.end() ? nullptr : &found->second;
}

EntityManager::EntityInfo* EntityManager::Find(int id) {
  const auto found = _entityInfos.find(id);
  return found == _entityInfos.end() ? nullptr : &found->second;
}

Ptr<IEntity> EntityManager::GetEntity(int id) const {
  const auto* info = Find(id);
  return info ? info->entity : nullptr;
}

Ptr<IEntity> EntityManager::GetEntityParent(int id) const {
  const auto* info = Find(id);
  return info && info->parent ? info->parent->entity : nullptr;
}

bool EntityManager::GetEntityChildren(int id, std::vector<Ptr<IEntity>>& results) const {
  const auto* info = Find(id);
  if (!info) return false;
  for (const auto* child : info->children) results.push_back(child->entity);
  return true;
}

void EntityManager::SetParentEntity(int id, int parentId) {
  if (id == parentId) return FrameworkLog::LogErrorFormat("can not set self for parent '{0}'.", id);
  auto* child = Find(id);
  if (!child) return FrameworkLog::LogErrorFormat("can not find child entity '{0}'.", id);
  auto* parent = Find(parentId);
  // Equal also when both are null: an entity without a parent that is given an unknown parent id
  // stays as it is.
  if (child->parent == parent) return;
  // The old parent lets go first: moving 7 from 3 to 9 takes it out of 3's children before 9 gains
  // it.
  if (child->parent) std::erase(child->parent->children, child);
  if (parent) parent->children.push_back(child);
  child->parent = parent;
}

void EntityManager::UpdateInternal(float deltaTime) {
  // The queue is emptied before the walk, so an entity queued by `OnRecycle` waits for the next
  // update and can't upset this loop.
  for (const auto& entity : std::exchange(_recycleQueue, {})) entity->OnRecycle();
  for (const auto& [name, group] : _entityGroups) group->Update(deltaTime);
}

void EntityManager::Close() {
  _entityInfos.clear();
  _entityGroups.clear();
  _recycleQueue.clear();
}

}  // namespace F
