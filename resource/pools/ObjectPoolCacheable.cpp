/*
 * Hands out list entries by kind and takes them back for reuse. A cache enters the static map when
 * its component is created; Get and Put look it up through Of, which raises for a kind without a
 * living cache. Get takes the oldest spare or copies m_Target, and Put parks the entry below the
 * cache's node.
 */
#include "resource/pools/ObjectPoolCacheable.h"

#include "util/Format.h"

namespace G {

void ObjectPoolCacheable::Fields(Binder& b) {
  b.Field(m_Count, "m_Count");
  b.Field(m_Var, "m_Var");
  b.Field(m_Target, "m_Target");
}

void ObjectPoolCacheable::Created() {
  if (m_Var == CacheVars::None) throw Fault("set cacheVar first.");
  // The first of a kind serves it as long as it lives: a window that is built again brings a new one.
  auto& registered = s_DictPool[m_Var];
  // A destroyed predecessor tests false here, so a new cache takes over its place.
  if (registered) return;
  registered = RefTo(this);
  Node().SetActive(false);
}

ObjectPoolCacheable& ObjectPoolCacheable::Of(CacheVars cv) {
  const auto found = s_DictPool.find(cv);
  if (found == s_DictPool.end() || !found->second) {
    throw Fault(Fault::Kind::None, Format("{0} is null.", EnumName(cv)));
  }
  return *found->second;
}

Ref<SceneNode> ObjectPoolCacheable::Get(CacheVars cv, const Ref<SceneNode>& parent) {
  ObjectPoolCacheable& cache = Of(cv);
  Ref<SceneNode> entry;
  // A spare may have been destroyed while it was parked, so dead ones are dropped until a living
  // one turns up or none is left.
  while (!entry && !cache.m_QueObjs.empty()) {
    entry = cache.m_QueObjs.front();
    cache.m_QueObjs.pop_front();
  }
  const bool reused = bool(entry);
  if (reused) {
    entry->SetParent(parent, false);
  } else {
    entry = SceneNode::Copy(cache.m_Target, parent);
  }
  entry->Transform().SetLocalPosition({});
  entry->Transform().SetLocalRotation({});
  entry->Transform().SetLocalScale(Vector3::One);
  entry->SetLayer(parent->Layer());
  if (reused) entry->Send("ResetFromCache");
  return entry;
}

void ObjectPoolCacheable::Put(CacheVars cv, const Ref<SceneNode>& o) {
  if (!o) throw Fault(Fault::Kind::None, "SceneNode is null.");
  ObjectPoolCacheable& cache = Of(cv);
  auto& parked = cache.m_QueObjs;
  // With m_Count at 50, the 51st entry pushes out the oldest. The test for empty keeps front()
  // valid when m_Count is 0; one entry is then still kept.
  if (!parked.empty() && std::ssize(parked) >= cache.m_Count) {
    Destroy(parked.front());
    parked.pop_front();
  }
  o->SetParent(RefTo(&cache.Node()), false);
  o->SetLayer(cache.Node().Layer());
  parked.push_back(o);
}

void ObjectPoolCacheable::Reset() {
  // Only Created fills the map, so Get raises after this until a new cache is created.
  for (const auto& [kind, cache] : std::exchange(s_DictPool, {})) {
    if (cache) cache->Clear();
  }
}

}  // namespace G
