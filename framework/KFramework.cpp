/*
 * Makes the seven framework modules in a fixed order, puts them on scene nodes and calls them
 * frame by frame. Created fills both the static handles and the list that Frame walks, so a module
 * made without Add would get no updates from here. Frame calls UpdateInternal on all of them, the
 * last made first, and UpdatePerSecond on at most one.
 */
#include "framework/KFramework.h"

#include "config/ItemManager.h"
#include "engine/scene/Clock.h"
#include "engine/scene/SceneNode.h"
#include "framework/EntityManager.h"
#include "framework/EventManager.h"
#include "framework/FsmManager.h"
#include "net/transport/NetworkManager.h"
#include "resource/framework/DownloadHelper.h"
#include "resource/framework/DownloadManager.h"
#include "resource/framework/ResourceManager.h"

namespace G {

template <class Module>
Ref<Module> KFramework::Add(SceneNode& node) {
  const auto module = node.Add<Module>();
  _frameworkModules.push_back(module);
  return module;
}

void KFramework::Created() {
  fsm_ = Add<F::FsmManager>(Node());
  event_ = Add<F::EventManager>(Node());
  network_ = Add<F::NetworkManager>(Node());
  // Made before the resource manager, which is handed it below.
  download_ = Add<F::DownloadManager>(*SceneNode::Make("DownloadManager", &Node()));
  for (int i = 0; i < 2; ++i) download_->AddDownloadWorkerHelper(download_->Node().Add<F::WebDownloadHelper>());
  resource_ = Add<F::ResourceManager>(*SceneNode::Make("ResourceManager", &Node()));
  resource_->SetResourceHelper(resource_->Node().Add<F::EmberResourceHelper>());
  resource_->SetDownloadManager(download_);
  entity_ = Add<F::EntityManager>(Node());
  item_ = Add<F::Item::ItemManager>(Node());
}

void KFramework::Frame() {
  const float delta = Clock::DeltaTime();
  // Each has its own border: a module that fails must not cost the others their frame.
  for (auto module = _frameworkModules.rbegin(); module != _frameworkModules.rend(); ++module) {
    engine::Guard((*module)->Class().name, [&] { (*module)->UpdateInternal(delta); });
  }
  // The work of each second is spread over frames, one module in each.
  _updateTimer -= delta;
  if (_updateTimer >= 0) return;
  // The index moves on before the call, so a module that raises here is passed over until the next
  // round. With seven modules a round takes seven frames, then the timer waits one second.
  if (_updateIndex < _frameworkModules.size()) _frameworkModules.at(_updateIndex++)->UpdatePerSecond();
  if (_updateIndex >= _frameworkModules.size()) {
    _updateIndex = 0;
    _updateTimer = 1;
  }
}

}  // namespace G
