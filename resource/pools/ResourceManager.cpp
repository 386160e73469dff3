/*
 * Keeps named pools of copied nodes: InitPool fills one, GetObjectFromPool takes from it and
 * ReturnObjectToPool parks the node again. A pool made from a node is keyed by that node's name
 * and id, one made from a resource by the name it is loaded under. A PoolObject on each copy holds
 * the key, which is how a returned node finds its pool. The parked ones wait in availableObjStack,
 * while made also lists those in use.
 */
#include "resource/pools/ResourceManager.h"

#include "resource/bundles/AssetProxy.h"

namespace G {

// Two templates of one name have two pools.
std::string ResourceManager::NameOf(const SceneNode& template_) {
  return template_.Name() + std::to_string(template_.Id());
}

void ResourceManager::InitPool(std::string_view poolName, int size, PoolInflationType type) {
  if (poolDict.contains(poolName)) return;
  if (const auto source = ResourcesMgr::Load<SceneNode>(poolName)) {
    AddPool(poolName, source, size, type);
  } else {
    DebugUtil::log("[ResourceManager] Invalide template name for pooling :" + std::string(poolName), DebugUtil::ERROR);
  }
}

void ResourceManager::InitPool(const Ref<SceneNode>& template_, int size, PoolInflationType type) {
  const std::string name = NameOf(*template_);
  if (poolDict.contains(name)) return;
  // Reached only when a new pool is needed, so later calls for the same template skip the sweep.
  DropUnused();
  AddPool(name, template_, size, type).madeFrom = template_;
}

// A window that is built again brings new templates, so the pools of the old ones have to go.
void ResourceManager::DropUnused() {
  std::erase_if(poolDict, [](const auto& entry) {
    const Pool& pool = entry.second;
    // A pool from a built-in resource never had madeFrom set and is kept for good. One from a node
    // becomes a candidate once that node is gone.
    const bool ofWindow = pool.madeFrom.LifeOf() != nullptr;
    if (!ofWindow || pool.madeFrom) return false;
    // An object in use still needs its pool to return to, so the pool stays until a later sweep.
    if (std::ranges::any_of(pool.made, [](const auto& po) { return po && !po->isPooled; })) return false;
    Destroy(pool.rootObj);
    return true;
  });
}

// Size 5 makes six copies, size 0 or 1 makes two. The returned reference stays valid when other
// pools are added, since a std::map doesn't move its entries.
ResourceManager::Pool& ResourceManager::AddPool(std::string_view poolName, const Ref<SceneNode>& source, int size,
                                                PoolInflationType type) {
  const std::string name(poolName);
  Pool& pool = poolDict[name];
  pool.inflationType = type;
  pool.rootObj = SceneNode::Make(name + "Pool", RefTo(&Node()));
  // One more than asked for: the last one stays to be copied.
  for (int i = 0; i <= std::max(size, 1); ++i) AddObjectToPool(pool, name, SceneNode::Copy(source, pool.rootObj));
  return pool;
}

void ResourceManager::AddObjectToPool(Pool& pool, const std::string& poolName, const Ref<SceneNode>& go) {
  // A copy of a parked object brings a PoolObject along, so one is added only where it is lacking.
  const auto po = go->GetOrAdd<PoolObject>();
  po->poolName = poolName;
  pool.made.push_back(po);
  Park(pool, po);
}

void ResourceManager::Park(Pool& pool, const Ref<PoolObject>& po) {
  po->Node().SetActive(false);
  po->Node().SetName(po->poolName);
  po->Node().SetParent(pool.rootObj, false);
  po->isPooled = true;
  pool.availableObjStack.push_back(po);
}

Ref<SceneNode> ResourceManager::NextAvailableObject(Pool& pool, const std::string& poolName, bool autoActive) {
  auto& parked = pool.availableObjStack;
  // Parked objects can be destroyed from outside. They go first, so that the size below counts
  // living ones.
  std::erase_if(parked, [](const auto& po) { return !po; });
  if (parked.empty()) return {};
  // The last parked object is the source for copies, so the stack is refilled before it is taken.
  // INCREMENT adds one. DOUBLE adds as many as still live: with 6 made and 5 of them in use, 6
  // more are parked, which leaves 6 after this call takes one.
  if (parked.size() == 1) {
    std::erase_if(pool.made, [](const auto& po) { return !po; });  // gone with the windows that held them
    const std::size_t more = pool.inflationType == PoolInflationType::INCREMENT ? 1 : pool.made.size();
    for (std::size_t i = 0; i < more; ++i) {
      AddObjectToPool(pool, poolName, SceneNode::Copy(RefTo(&parked.back()->Node()), pool.rootObj));
    }
  }
  const auto po = parked.back();
  parked.pop_back();
  po->isPooled = false;
  if (autoActive) po->Node().SetActive(true);
  return RefTo(&po->Node());
}

Ref<SceneNode> ResourceManager::GetObjectFromPool(std::string_view poolName, bool autoActive, int autoCreate) {
  if (autoCreate >= 1) InitPool(poolName, autoCreate, PoolInflationType::INCREMENT);
  const auto found = poolDict.find(poolName);
  return found == poolDict.end() ? nullptr : NextAvailableObject(found->second, found->first, autoActive);
}

Ref<SceneNode> ResourceManager::GetObjectFromPool(const Ref<SceneNode>& template_, bool autoActive, int autoCreate) {
  if (autoCreate >= 1) InitPool(template_, autoCreate, PoolInflationType::INCREMENT);
  // No autoCreate is passed on: the other overload would try to load this key as a resource.
  return GetObjectFromPool(NameOf(*template_), autoActive);
}

void ResourceManager::ReturnObjectToPool(const Ref<SceneNode>& go) {
  const auto po = go ? go->Get<PoolObject>() : nullptr;
  const auto found = po ? poolDict.find(po->poolName) : poolDict.end();
  // An object that is already parked is left alone. A second place in the stack would hand it to
  // two users.
  if (found != poolDict.end() && !po->isPooled) Park(found->second, po);
}

void ResourceManager::ReturnTransformToPool(const Ref<SceneNode>& t) {
  if (!t) return;
  t->SetActive(false);
  // A node that belongs to no pool ends up hidden and without a parent as well.
  t->SetParent({}, false);
  ReturnObjectToPool(t);
}

}  // namespace G
