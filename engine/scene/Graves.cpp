/*
 * Destroys nodes and components in two steps. End takes them out of the scene and queues them;
 * Bury later runs their Disabled and Destroyed hooks and only then frees them. Nodes given to
 * Later wait in a timed list that Bury also serves.
 */
#include "engine/scene/Graves.h"

#include "engine/scene/Clock.h"
#include "engine/scene/FrameHooks.h"

namespace engine {

struct GraveState {
  struct Due {
    Ref<SceneNode> node;
    float time;
  };
  std::vector<SceneNode*> trees;
  std::vector<Component*> components;
  std::vector<Due> due;
};

static GraveState graves;

void Graves::End(SceneNode& tree) {
  tree.EndTree();
  tree.Detach();
  graves.trees.push_back(&tree);
}

void Graves::End(Component& component) {
  component.Leave();
  graves.components.push_back(&component);
}

void Graves::Later(const Ref<SceneNode>& node, float seconds) { graves.due.push_back({node, Clock::Time() + seconds}); }

void Graves::RunHooks(Component& component) {
  if (component.live_) {
    // The flag falls before the hook, so that a second pass doesn't call it again.
    component.live_ = false;
    FrameHooks::Run(component, "Disabled", [&] { component.Disabled(); });
  }
  if (component.created_) {
    component.created_ = false;
    FrameHooks::Run(component, "Destroyed", [&] { component.Destroyed(); });
  }
}

void Graves::RunHooks(SceneNode& tree) {
  std::vector<Component*> all;
  tree.Collect(false, all);
  for (Component* component : all) RunHooks(*component);
}

void Graves::Bury() {
  for (std::size_t i = 0; i < graves.due.size();) {
    if (graves.due[i].time <= Clock::Time() || !graves.due[i].node) {
      // Copied, since erase moves the entries.
      const auto node = graves.due[i].node;
      graves.due.erase(graves.due.begin() + static_cast<std::ptrdiff_t>(i));
      Destroy(node);
    } else {
      ++i;
    }
  }
  // The hooks may destroy more.
  std::size_t tree = 0, component = 0;
  while (tree < graves.trees.size() || component < graves.components.size()) {
    if (tree < graves.trees.size()) {
      RunHooks(*graves.trees[tree++]);
    } else {
      RunHooks(*graves.components[component++]);
    }
  }
  // Components go before trees, because their node may belong to a dead tree and is still needed
  // here.
  for (Component* dead : graves.components) {
    std::erase_if(dead->Node().components_, [dead](const auto& owned) { return owned.get() == dead; });
  }
  for (SceneNode* dead : graves.trees) delete dead;
  graves.components.clear();
  graves.trees.clear();
}

void Graves::Clear() {
  // Nodes still waiting for their time are forgotten, not destroyed.
  graves.due.clear();
  Bury();
}

}  // namespace engine
