#pragma once

#include "util/Names.h"

namespace F {

// A loaded thing that several holders share.
class ObjectBase {
 public:
  // A scene is known by its name alone.
  using Target = std::variant<Ref<Object>, std::string>;

  ObjectBase(std::string name, Target target, bool locked = false);
  ObjectBase(const ObjectBase&) = delete;
  virtual ~ObjectBase() = default;

  bool Valid() const { return target != Target(); }
  // While false, no release pass takes it.
  virtual bool customReleaseFlag() const { return true; }
  virtual void OnSpawn() {}
  virtual void OnUnspawn() {}
  virtual void Release(bool isClosePool) = 0;

  const std::string name;
  const Target target;  // its identity in the pool
  bool locked;
  int spawnCount = 0;  // current holders
  std::int64_t reuseTime;
};

// Keeps shared things by name and target, and releases those that nobody has held for too long or that are too many.
class ObjectPool {
 public:
  using Objects = std::vector<Ptr<ObjectBase>>;
  // Chooses among the idle objects: what was last used before a moment, and as many more as the pool wants to lose.
  using ReleaseObjectFilterCallback =
      std::function<Objects(Objects candidates, int releaseCount, std::int64_t usedBefore)>;

  ObjectPool(std::string name, bool allowMultiSpawn) : name(std::move(name)), allowMultiSpawn_(allowMultiSpawn) {}

  int count() const { return static_cast<int>(objects_.size()); }
  int capacity() const { return capacity_; }
  void SetCapacity(int capacity);
  float expireTime() const { return expireTime_; }
  void SetExpireTime(float seconds);

  // A target that is known already is not added again. Names must be free.
  void Register(const Ptr<ObjectBase>& object, bool spawned);
  bool CanSpawn(std::string_view name) const;
  // None when it isn't there, or is held in a pool without sharing.
  Ptr<ObjectBase> Spawn(std::string_view name);
  void Unspawn(const ObjectBase::Target& target);

  void Release() { Release(count() - capacity_); }
  void Release(int releaseCount, const ReleaseObjectFilterCallback& filter = DefaultReleaseObjectFilterCallback);
  void Update(float delta);
  // Releases everything, held or not.
  void Close();

  const std::string name;
  float autoReleaseInterval = 0;
  int priority = 0;

 private:
  static Objects DefaultReleaseObjectFilterCallback(Objects candidates, int releaseCount, std::int64_t usedBefore);
  Ptr<ObjectBase> Find(std::string_view name) const;
  void Remove(const Ptr<ObjectBase>& object);

  bool allowMultiSpawn_;
  int capacity_ = std::numeric_limits<int>::max();
  float expireTime_ = std::numeric_limits<float>::max();
  float autoReleaseTime_ = 0;
  Objects objects_;  // as registered
  std::map<ObjectBase::Target, Ptr<ObjectBase>> byTarget_;
  std::map<std::string, Ptr<ObjectBase>, std::less<>> byName_;
};

}  // namespace F
