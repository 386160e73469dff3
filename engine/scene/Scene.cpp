/*
 * Holds the scenes of the world, finds nodes in them and swaps scenes in and out. LoadScene and
 * UnloadScene only queue a request; SwapIn carries it out in a later frame, once it is allowed.
 * Swap builds the new nodes from provided text or a file, empties the old scenes if they are to be
 * replaced, lets the new roots enter and then raises the event. Everything lives in one
 * WorldState, which also has a kept scene for roots that outlast a replacement.
 */
#include "engine/scene/Scene.h"

#include <fstream>

#include "engine/Engine.h"
#include "engine/scene/Clock.h"
#include "engine/scene/TemplateFile.h"

namespace engine {

struct WorldState {
  std::unique_ptr<Scene> kept = std::make_unique<Scene>();
  std::vector<std::unique_ptr<Scene>> scenes;
  std::vector<std::unique_ptr<Scene>> left;  // until the frame after
  Ref<Scene> active;
  std::vector<Ptr<SceneRequest>> requests;
  std::map<std::string, std::string, std::less<>> provided;
  Event<const Ref<Scene>&, LoadSceneMode> loaded;
  Event<const Ref<Scene>&> unloaded;
};

static WorldState& Worlds() {
  static WorldState state;
  return state;
}

std::vector<Ref<SceneNode>> Scene::Roots() const { return {roots_.begin(), roots_.end()}; }

Event<const Ref<Scene>&, LoadSceneMode>& World::SceneLoaded() { return Worlds().loaded; }
Event<const Ref<Scene>&>& World::SceneUnloaded() { return Worlds().unloaded; }
Ref<Scene> World::ActiveScene() { return Worlds().active; }
void World::SetActiveScene(const Ref<Scene>& scene) {
  // An empty reference changes nothing, so this can't leave the world without an active scene.
  if (scene) Worlds().active = scene;
}
Scene& World::Kept() { return *Worlds().kept; }

// Always gives a scene: with none active the first one becomes active, and with none at all a
// nameless one is made.
Scene& World::Current() {
  auto& worlds = Worlds();
  if (!worlds.active) {
    if (worlds.scenes.empty()) worlds.scenes.push_back(std::make_unique<Scene>());
    worlds.active = worlds.scenes.front().get();
  }
  return *worlds.active;
}

std::vector<Scene*> World::Scenes() {
  std::vector<Scene*> all;
  for (const auto& scene : Worlds().scenes) all.push_back(scene.get());
  // The kept scene comes last, so searches look through the others first.
  all.push_back(Worlds().kept.get());
  return all;
}

Ref<Scene> World::Loaded(std::string_view name) {
  for (const auto& scene : Worlds().scenes) {
    if (scene->loaded_ && scene->name_ == name) return scene.get();
  }
  return {};
}

// "A/B/C" is split into "A" and "B/C". A needn't be a root itself. If the rest is missing or
// inactive below one A, the search goes on to others of that name.
Ref<SceneNode> World::Find(std::string_view path) {
  const auto slash = path.find('/');
  const std::string_view first = path.substr(0, slash);
  const std::string_view rest = slash == path.npos ? std::string_view() : path.substr(slash + 1);
  for (const Scene* scene : Scenes()) {
    for (const SceneNode* root : scene->roots_) {
      if (!root->activeInScene_) continue;
      Ref<SceneNode> found;
      root->Walk(false, [&](const SceneNode& node) {
        if (node.name_ != first) return false;
        found = node.Find(rest);
        if (found && !found->ActiveInScene()) found = nullptr;
        return bool(found);
      });
      if (found) return found;
    }
  }
  return {};
}

Ref<SceneNode> World::FindTag(std::string_view tag) {
  for (const Scene* scene : Scenes()) {
    for (SceneNode* root : scene->roots_) {
      if (!root->activeInScene_) continue;
      const SceneNode* found = nullptr;
      // The assignment is reached only when the tag matches, so found stays null otherwise.
      root->Walk(false, [&](const SceneNode& node) { return node.tag_ == tag && (found = &node); });
      if (found) return const_cast<SceneNode*>(found);
    }
  }
  return {};
}

void World::Provide(std::string_view name, std::string text) {
  Worlds().provided.insert_or_assign(std::string(name), std::move(text));
}

Ptr<SceneRequest> World::LoadScene(std::string_view name, LoadSceneMode mode) {
  auto request = New<SceneRequest>();
  request->name_ = name;
  request->mode_ = mode;
  request->frame_ = Clock::FrameCount();
  Worlds().requests.push_back(request);
  return request;
}

Ptr<SceneRequest> World::UnloadScene(std::string_view name) {
  if (!Loaded(name)) return {};
  // The request is queued before it is marked, which is fine as it isn't served before the next
  // frame.
  auto request = LoadScene(name);
  request->unload_ = true;
  return request;
}

void World::SwapIn() {
  auto& worlds = Worlds();
  // Frees the scenes that left during an earlier call; those leaving below stay in memory until
  // the next one.
  worlds.left.clear();
  const auto due = [](const Ptr<SceneRequest>& request) {
    return request->allowed_ && request->frame_ != Clock::FrameCount();
  };
  for (std::size_t i = 0; i < worlds.requests.size();) {
    const auto request = worlds.requests[i];
    if (due(request)) {
      // Taken out before the swap, whose hooks may queue more requests. The next one moves to the
      // same index, so i stays.
      worlds.requests.erase(worlds.requests.begin() + static_cast<std::ptrdiff_t>(i));
      Guard("scene " + request->name_, [&] { Swap(*request); });
      // Means that the request was dealt with, not that something changed: an unload whose scene
      // has gone meanwhile also ends here.
      request->done_ = true;
    } else {
      ++i;
    }
  }
}

void World::Empty(Scene& scene) {
  // Goes through the copy that Roots makes, as destroying a node may change the scene's own list.
  for (const auto& root : scene.Roots()) DestroyNow(root);
}

void World::Swap(SceneRequest& request) {
  auto& worlds = Worlds();
  // By now it is no scene of the world any more, so that nobody who hears of it finds it there.
  const auto leave = [&](std::unique_ptr<Scene> scene) {
    Empty(*scene);
    scene->loaded_ = false;
    const Ref<Scene> gone = scene.get();
    // Kept in memory so that listeners of the event can still use the reference.
    worlds.left.push_back(std::move(scene));
    worlds.unloaded.Raise(gone);
  };
  if (request.unload_) {
    // If no scene has that name, the search is for null, which matches none.
    const auto at = std::ranges::find(worlds.scenes, Loaded(request.name_).Get(), &std::unique_ptr<Scene>::get);
    if (at == worlds.scenes.end()) return;
    auto scene = std::move(*at);
    worlds.scenes.erase(at);
    if (worlds.active.Get() == scene.get()) worlds.active = nullptr;
    return leave(std::move(scene));
  }

  // Built before anything is destroyed: a scene that can't be read doesn't open, and the old one stays.
  const auto provided = worlds.provided.find(request.name_);
  std::optional<std::string> text;
  // Provided text goes before a file of the same name.
  if (provided != worlds.provided.end()) {
    text = provided->second;
  } else {
    std::ifstream file(Engine::Current().options().content + "/scenes/" + request.name_ + ".json");
    if (file) text = std::string(std::istreambuf_iterator<char>(file), {});
  }
  if (!text) throw Fault(Fault::Kind::None, "no such scene");
  const auto roots = TemplateFile::BuildScene(Json::Parse(*text, request.name_), request.name_);

  if (request.mode_ == LoadSceneMode::Replace) {
    // The world is emptied before the old scenes leave, so hooks and listeners that run meanwhile
    // don't find them in it.
    auto old = std::move(worlds.scenes);
    worlds.scenes.clear();
    worlds.active = nullptr;
    for (auto& scene : old) leave(std::move(scene));
  }
  // Refers to the scene itself and not to its place in the list, so it stays valid if the list
  // grows.
  Scene& scene = *worlds.scenes.emplace_back(std::make_unique<Scene>());
  scene.name_ = request.name_;
  scene.loaded_ = true;
  // Hooks of the old nodes may have made new ones, which lie in a scene without a name.
  if (!worlds.active || request.mode_ == LoadSceneMode::Replace) worlds.active = &scene;
  // All roots enter before Settle is called for them together.
  for (SceneNode* root : roots) root->EnterScene(root->keep_ ? worlds.kept.get() : &scene);
  SceneNode::Settle(roots);
  const Ref<Scene> entered = &scene;
  worlds.loaded.Raise(entered, request.mode_);
}

// The newest go first: their hooks may ask for what was there before them.
void World::Clear() {
  for (const Scene* scene : Scenes()) {
    const auto roots = scene->Roots();
    std::for_each(roots.rbegin(), roots.rend(), [](const auto& root) { DestroyNow(root); });
  }
  // Drops the event listeners, open requests and provided texts as well, and starts with a new
  // kept scene.
  Worlds() = {};
}

}  // namespace engine
