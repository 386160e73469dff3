#pragma once

#include <unordered_map>

#include "framework/FrameworkModule.h"
#include "util/OrderedMap.h"

namespace F {

class IEntity {
 public:
  virtual ~IEntity() = default;
  virtual void OnRecycle() {}
  virtual void OnUpdate(float /*deltaTime*/) {}
};

// Entities that are updated together, in this order.
class EntityGroup {
 public:
  virtual ~EntityGroup() = default;
  virtual void Update(float deltaTime) = 0;
};

template <class Entity>
class EntityGroupOf : public EntityGroup {
 public:
  void Update(float deltaTime) override {
    for (const auto& entity : std::vector(_entities)) entity->OnUpdate(deltaTime);
  }

 private:
  std::vector<Ptr<Entity>> _entities;
};

// Groups of entities, and a tree of entities by id. Misuse is logged and changes nothing.
class EntityManager : public FrameworkModule {
 public:
  int entityCount() const { return static_cast<int>(_entityInfos.size()); }
  int groupCount() const { return static_cast<int>(_entityGroups.size()); }

  bool HasGroup(std::string_view groupName) const { return _entityGroups.Find(groupName); }
  // None when missing; raises when the group is of another entity class.
  template <class Entity>
  Ptr<EntityGroupOf<Entity>> GetGroup(std::string_view groupName) const {
    const auto* group = _entityGroups.Find(groupName);
    if (!group) return {};
    auto found = std::dynamic_pointer_cast<EntityGroupOf<Entity>>(group->Shared());
    if (!found) throw Fault(Fault::Kind::Cast, "the group has other entities");
    return Ptr(std::move(found));
  }
  void GetAllGroups(std::vector<Ptr<EntityGroup>>& results) const;
  // None without a name and when the name is taken.
  template <class Entity>
  Ptr<EntityGroupOf<Entity>> AddGroup(std::string_view groupName) {
    const auto group = New<EntityGroupOf<Entity>>();
    return Add(groupName, group) ? group : nullptr;
  }

  bool HasEntity(int id) const { return _entityInfos.contains(id); }
  Ptr<IEntity> GetEntity(int id) const;
  Ptr<IEntity> GetEntityParent(int id) const;
  bool GetEntityChildren(int id, std::vector<Ptr<IEntity>>& results) const;
  // A parent that doesn't exist detaches the entity.
  void SetParentEntity(int id, int parentId);

  void UpdateInternal(float deltaTime) override;
  void Close() override;

 protected:
  struct EntityInfo {
    Ptr<IEntity> entity;
    EntityInfo* parent = nullptr;
    std::vector<EntityInfo*> children;
  };

  std::unordered_map<int, EntityInfo> _entityInfos;
  std::vector<Ptr<IEntity>> _recycleQueue;

 private:
  bool Add(std::string_view groupName, const Ptr<EntityGroup>& group);
  const EntityInfo* Find(int id) const;
  EntityInfo* Find(int id);

  G::OrderedMap<std::string, Ptr<EntityGroup>> _entityGroups;
};

}  // namespace F
