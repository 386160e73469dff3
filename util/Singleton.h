#pragma once

#include <memory>
#include <mutex>

#include "engine/Engine.h"
#include "engine/scene/Scene.h"
#include "util/Names.h"
#include "util/TypeNames.h"

namespace G {

// The one object of a plain class, made on first use from any thread.
template <class T>
class Singleton {
 public:
  static T& Instance() {
    const std::lock_guard hold(lock_);
    if (!instance_) {
      instance_ = std::make_unique<T>();
      engine::AtReset([] { instance_.reset(); });
    }
    return *instance_;
  }

 private:
  static inline std::mutex lock_;
  static inline std::unique_ptr<T> instance_;
};

// The one component of its class that a scene carries; none before that scene is loaded.
template <class T>
class Placed {
 public:
  static Ref<T> Instance() {
    if (!instance_) instance_ = engine::World::FindOne<T>();
    return instance_;
  }

 private:
  static inline Ref<T> instance_;
};

// The one component of its class: found in a scene or made on a node of its own. None once the client quits.
template <class T>
class ScriptletSingleton : public engine::Component {
 public:
  static Ref<T> Instance() {
    if (!instance_ && !engine::Engine::Current().Ended()) {
      instance_ = engine::World::FindOne<T>();
      if (!instance_) instance_ = Make(std::string("S_").append(ShortName<T>()));
    }
    return instance_;
  }

 private:
  static Ref<T> Make(const std::string& name) {
    const auto node = engine::SceneNode::Make(name);
    node->KeepAcrossScenes();
    return node->template Add<T>();
  }

  static inline Ref<T> instance_;
};

// The same without a look into the scenes.
template <class T>
class SingletonEmber : public engine::Component {
 public:
  static Ref<T> Instance() {
    if (!instance_) {
      const auto node = engine::SceneNode::Make(ShortName<T>());
      node->KeepAcrossScenes();
      instance_ = node->template Add<T>();
    }
    return instance_;
  }

 private:
  static inline Ref<T> instance_;
};

}  // namespace G
