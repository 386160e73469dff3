#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Event.h"
#include "engine/scene/SceneNode.h"

namespace engine {

class Scene : public Object {
 public:
  const std::string& Name() const { return name_; }
  bool IsLoaded() const { return loaded_; }
  std::vector<Ref<SceneNode>> Roots() const;

 private:
  friend class SceneNode;
  friend class World;
  std::string name_;
  bool loaded_ = false;
  std::vector<SceneNode*> roots_;
};

enum class LoadSceneMode { Replace, Add };

// A scene on its way in or out.
class SceneRequest {
 public:
  bool Done() const { return done_; }
  // Rests at 0.9 until the scene may swap in.
  float Progress() const { return done_ ? 1 : 0.9f; }
  void AllowActivation(bool allowed) { allowed_ = allowed; }

 private:
  friend class World;
  std::string name_;
  LoadSceneMode mode_ = LoadSceneMode::Replace;
  bool unload_ = false, allowed_ = true, done_ = false;
  int frame_ = 0;
};

// All loaded scenes.
class World {
 public:
  // Active nodes of all scenes only; the path may begin at any node.
  static Ref<SceneNode> Find(std::string_view path);
  static Ref<SceneNode> FindTag(std::string_view tag);
  template <class T>
  static Ref<T> FindOne();
  template <class T>
  static std::vector<Ref<T>> FindAll();

  // Both swap in at the earliest in the next frame.
  static Ptr<SceneRequest> LoadScene(std::string_view name, LoadSceneMode mode = LoadSceneMode::Replace);
  // None when the scene is not loaded.
  static Ptr<SceneRequest> UnloadScene(std::string_view name);
  static Ref<Scene> ActiveScene();
  static void SetActiveScene(const Ref<Scene>& scene);
  static Ref<Scene> Loaded(std::string_view name);

  static Event<const Ref<Scene>&, LoadSceneMode>& SceneLoaded();
  static Event<const Ref<Scene>&>& SceneUnloaded();

  // Where scenes come from when the packed folder has none of that name: bundles give their content here.
  static void Provide(std::string_view name, std::string text);

 private:
  friend class Engine;
  friend class SceneNode;
  static Scene& Current();
  static Scene& Kept();
  static std::vector<Scene*> Scenes();
  static void SwapIn();
  static void Swap(SceneRequest& request);
  static void Clear();
  static void Empty(Scene& scene);
};

template <class T>
std::vector<Ref<T>> World::FindAll() {
  std::vector<Ref<T>> found;
  for (const Scene* scene : Scenes()) {
    for (const auto& root : scene->Roots()) {
      for (auto& match : root->AllBelow<T>()) found.push_back(std::move(match));
    }
  }
  return found;
}

template <class T>
Ref<T> World::FindOne() {
  for (const Scene* scene : Scenes()) {
    for (const auto& root : scene->Roots()) {
      if (auto found = root->Below<T>()) return found;
    }
  }
  return {};
}

}  // namespace engine
