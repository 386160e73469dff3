#pragma once

#include "engine/scene/SceneNode.h"
#include "util/Names.h"

namespace G {

// Instances of templates, made when none is spare. One that is given back can be taken again in the same frame.
class SpawnPool : public Component {
 public:
  // All instances of one template.
  class InstanceTable {
   public:
    int activeCount() const { return active_; }  // those given back in this frame included
    int inactiveCount() const { return static_cast<int>(inactive_.size()); }
    int despawnCount() const { return static_cast<int>(despawned_.size()); }
    std::string ToString() const;

   private:
    friend class SpawnPool;
    Ref<SceneNode> AnyInactiveObject();

    Ref<SceneNode> template_;
    int active_ = 0;
    std::vector<Ref<SceneNode>> inactive_, despawned_;
  };

  // Made on first use, and anew after a change of scenes.
  static Ref<SpawnPool> Instance();

  // In the world, at its origin unless told otherwise.
  static Ref<SceneNode> Spawn(const Ref<SceneNode>& template_, Vector3 position = {}, Quaternion rotation = {});
  // Below a parent, in its space.
  static Ref<SceneNode> Spawn(const Ref<SceneNode>& template_, Vector3 localPosition, Vector3 localRotation,
                              const Ref<SceneNode>& linkParent) {
    return Spawn(template_, localPosition, localRotation, Vector3::One, linkParent);
  }
  static Ref<SceneNode> Spawn(const Ref<SceneNode>& template_, Vector3 localPosition, Vector3 localRotation,
                              Vector3 localScale, const Ref<SceneNode>& linkParent);
  // The instance's component of the same class.
  template <class T>
  requires std::derived_from<T, Component>
  static Ref<T> Spawn(const Ref<T>& template_, Vector3 position = {}, Quaternion rotation = {}) {
    if (!template_) return {};
    const auto instance = Spawn(RefTo(&template_->Node()), position, rotation);
    return instance ? instance->template Get<T>() : Ref<T>();
  }
  // What the pool didn't make is destroyed.
  static void Despawn(const Ref<SceneNode>& sceneNode);
  static void Despawn(const Ref<Component>& component) {
    if (component) Despawn(RefTo(&component->Node()));
  }

  InstanceTable& GetOrCreateTable(const Ref<SceneNode>& template_);
  // Until the template has so many instances.
  void DoPreSpawn(const Ref<SceneNode>& template_, int count);
  void DoDespawnTable(const InstanceTable& spawnTable);
  void DoDespawnAll();

 protected:
  void LateFrame() override;

 private:
  struct InstanceInfo {
    Ref<SceneNode> sceneNode;
    InstanceTable* instanceTable;
    bool inUse;
  };

  Ref<SceneNode> Spare(const Ref<SceneNode>& template_) { return GetOrCreateTable(template_).AnyInactiveObject(); }
  void Use(const Ref<SceneNode>& template_, const Ref<SceneNode>& instance);
  void Park(InstanceInfo& info);

  bool _needUpdate = false;
  std::map<Ref<SceneNode>, InstanceTable> _allInstanceTables;
  std::map<Ref<SceneNode>, InstanceInfo> _allInstanceInfos;
  static inline Ref<SpawnPool> _Instance;
};

}  // namespace G
