/*
 * Gives static access to the framework modules and declares the root component that makes and
 * drives them. The handles are shared by the whole process and stay empty until Created has run,
 * so the accessors, which dereference them directly, are for use after that. The list and the
 * counters of the per-second work belong to the object.
 */
#pragma once

#include "framework/FrameworkModule.h"
#include "util/Names.h"

namespace F {
// Only declared, so a caller that uses a manager includes its header itself.
class DownloadManager;
class EntityManager;
class EventManager;
class FsmManager;
class NetworkManager;
class ResourceManager;
}  // namespace F

namespace F::Item {
class ItemManager;
}

namespace G {

// The root of the framework: makes its modules, which live as long as the process, and drives them.
class KFramework : public Component {
 public:
  static constexpr char Version[] = "1.0.0";

  static F::FsmManager& FsmManager() { return *fsm_; }
  static F::EventManager& EventManager() { return *event_; }
  static F::NetworkManager& NetworkManager() { return *network_; }
  static F::DownloadManager& DownloadManager() { return *download_; }
  static F::ResourceManager& ResourceManager() { return *resource_; }
  static F::EntityManager& EntityManager() { return *entity_; }
  static F::Item::ItemManager& ItemManager() { return *item_; }

 protected:
  void Created() override;
  void Frame() override;

 private:
  template <class Module>
  Ref<Module> Add(SceneNode& node);

  static inline Ref<F::FsmManager> fsm_;
  static inline Ref<F::EventManager> event_;
  static inline Ref<F::NetworkManager> network_;
  static inline Ref<F::DownloadManager> download_;
  static inline Ref<F::ResourceManager> resource_;
  static inline Ref<F::EntityManager> entity_;
  static inline Ref<F::Item::ItemManager> item_;

  std::vector<Ref<F::FrameworkModule>> _frameworkModules;  // in the order of making
  std::size_t _updateIndex = 0;
  // Seconds until the next round; at 0 the first frame in which time has passed starts one.
  float _updateTimer = 0;
};

}  // namespace G
