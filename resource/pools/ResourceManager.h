#pragma once

#include "engine/scene/SceneNode.h"
#include "util/Singleton.h"

namespace G {

enum class PoolInflationType { INCREMENT, DOUBLE };

// On every pooled node: where it belongs.
class PoolObject : public Component {
 public:
  std::string poolName;
  bool isPooled = false;  // parked
};

// Pools of scene objects, made from a built-in resource or from a node that a window holds. What is taken is still
// below its pool and looks as its last user left it: give it a parent and fill it.
class ResourceManager : public SingletonEmber<ResourceManager> {
 public:
  void InitPool(std::string_view poolName, int size, PoolInflationType type = PoolInflationType::DOUBLE);
  void InitPool(const Ref<SceneNode>& template_, int size, PoolInflationType type = PoolInflationType::DOUBLE);

  // None without a pool, unless autoCreate says how many objects a new one gets.
  Ref<SceneNode> GetObjectFromPool(std::string_view poolName, bool autoActive = true, int autoCreate = 0);
  Ref<SceneNode> GetObjectFromPool(const Ref<SceneNode>& template_, bool autoActive = true, int autoCreate = 0);
  // Nothing happens to a node that belongs to no pool.
  void ReturnObjectToPool(const Ref<SceneNode>& go);
  void ReturnTransformToPool(const Ref<SceneNode>& t);

 private:
  struct Pool {
    PoolInflationType inflationType;
    Ref<SceneNode> rootObj;
    Ref<SceneNode> madeFrom;  // none for a built-in resource
    std::vector<Ref<PoolObject>> availableObjStack;
    std::vector<Ref<PoolObject>> made;  // parked or in use
  };

  static std::string NameOf(const SceneNode& template_);
  Pool& AddPool(std::string_view poolName, const Ref<SceneNode>& source, int size, PoolInflationType type);
  static void AddObjectToPool(Pool& pool, const std::string& poolName, const Ref<SceneNode>& go);
  static void Park(Pool& pool, const Ref<PoolObject>& po);
  static Ref<SceneNode> NextAvailableObject(Pool& pool, const std::string& poolName, bool autoActive);
  void DropUnused();

  std::map<std::string, Pool, std::less<>> poolDict;
};

}  // namespace G
