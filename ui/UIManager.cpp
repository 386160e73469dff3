/*
 * Turns requests for windows into shown views and keeps track of them by name. A request for a
 * view not yet known waits in the queue for its template, and a frame builds and shows at most the
 * front one. The immediate way skips the queue, but both end in the ShowUI that takes a view,
 * which puts it on its layer, on the navigation stack if asked, and into the table of views.
 * HideUI undoes this and brings back the window beneath. Created must have filled the layers
 * before a window is shown.
 */
#include "ui/UIManager.h"

#include "engine/assets/Assets.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasScale.h"
#include "engine/core/Files.h"
#include "engine/core/Lacks.h"
#include "engine/core/Output.h"
#include "engine/device/App.h"
#include "engine/scene/Clock.h"
#include "engine/scene/TemplateFile.h"
#include "engine/space/Camera.h"
#include "features/items/ItemNotes.h"
#include "features/pvp/PvpNotes.h"
#include "features/quests/NewGuideProxy.h"
#include "features/quests/QuestNotes.h"
#include "framework/Note.h"
#include "resource/bundles/SceneLoader.h"
#include "ui/OwnNotes.h"
#include "ui/UIClean.h"
#include "ui/UIViewLoader.h"
#include "ui/UiNotes.h"
#include "ui/WindowKind.h"
#include "ui/input/LateKeys.h"
#include "util/DebugUtil.h"
#include "util/Format.h"

namespace G {

EasyUISettings::EasyUISettings() {
  for (const auto& [order, name] : EnumTable(CanvasLayerOption())) canvasLayers.push_back({std::string(name), order});
}

// Needs the settings on this same node and, under CanvasLayers beside it, a child for each layer
// they list.
void UIManager::Created() {
  for (const auto& [name, order] : Node().Get<EasyUISettings>()->canvasLayers) {
    const auto node = Node().Parent()->Find("CanvasLayers/" + name);
    canvasLayers_[order] = node->Get<Canvas>();
    if (order == CanvasLayerOption::Temp) node->SetActive(false);
  }
}

bool UIManager::IsOfFeature(const WindowSpec& window) {
  return window.layer == CanvasLayerOption::Game || window.layer == CanvasLayerOption::Window;
}

// While the guide leads by the hand, some windows stay closed; opening any other ends a guide that only points.
bool UIManager::GuideAllows(const WindowSpec& window, bool atOnce) {
  const auto guide = NewGuideProxy::instance;
  // Without a guide, and for layers other than Game and Window, nothing is forbidden and no guide
  // is ended.
  if (!guide || !IsOfFeature(window)) return true;
  const auto name = engine::Files::NameOf(window.path);
  const auto kind = WindowKind::Of(name).guide;
  using enum WindowKind::Guide;
  if (guide->IsForcing()) {
    // A BarsAtOnce window asked for through ShowUI is refused while the guide forces, but through
    // ShowUIAsync it passes. A window that the guide itself lists passes either way.
    const bool barred = kind == Bars || (kind == BarsAtOnce && atOnce);
    return !barred || guide->isContainInTemplates(name);
  }
  // Bars and BarsAtOnce count like Ends here: the window opens and the pointing guide is closed.
  if (guide->IsInNormalGuide() && kind != GoesOn && !guide->isContainInTemplates(name)) {
    NoteSender::SendNotification(NotificationConstant::ClOSE_NEW_GUIDE, false);
  }
  return true;
}

void UIManager::ShowUIAsync(const WindowSpec& window, ViewLoaded viewLoadedCallback) {
  const auto manager = Instance();
  const std::string name(engine::Files::NameOf(window.path));
  // The guide is asked first, so even a request then dropped as a duplicate can end a pointing
  // guide.
  if (!GuideAllows(window, false) || IsLoadingUI(window.path)) return;
  // A known view, hidden or not, overtakes the queue. The callback then runs before this returns,
  // so callers must set up their own state beforehand.
  if (const auto view = GetUI(name)) {
    ShowUI(view, window.layer, window.history, window.animation);
    if (viewLoadedCallback) viewLoadedCallback(view);
    return;
  }
  const auto known = manager->templates_.find(window.path);
  // The end of a scene's load closes what came before it.
  const bool loaded = known != manager->templates_.end() && !SceneLoader::isLoadingSene();
  // A kept template saves the loading, not the turn: the request still waits for a frame to build
  // it.
  manager->queue_.push_back({window, name, std::move(viewLoadedCallback), loaded ? known->second : nullptr, loaded});
  if (loaded) return;
  UIViewLoader::LoadUIViewAsync(window.path, [manager, path = window.path](const Ref<SceneNode>& uiObj) {
    if (manager) manager->OnUIViewLoaded(path, uiObj);
  });
}

// One arrival answers each waiting request for that path. A failed load is marked done as well, or
// it would block the front of the queue for good; it isn't kept, so a later request tries again.
void UIManager::OnUIViewLoaded(const std::string& path, const Ref<SceneNode>& uiObj) {
  if (uiObj) templates_[path] = uiObj;
  for (auto& request : queue_) {
    if (request.window.path != path) continue;
    request.loadedUIObj = uiObj;
    request.isDone = true;
  }
}

// Only the front counts, so a slow template holds back those behind it. With A loading and B
// ready, B waits; once A has arrived, one frame builds A and the next one B.
void UIManager::Frame() {
  if (queue_.empty() || !queue_.front().isDone) return;
  // Taken out before anything is shown, since the callback may open or hide windows and so change
  // the queue.
  const LoadUIInfo request = std::move(queue_.front());
  queue_.pop_front();
  // Looked up again because the immediate ShowUI may have made this window while the request
  // waited.
  auto view = GetUI(request.uiName);
  if (!view) view = Build(request.loadedUIObj, request.window.path);
  if (!view) return;
  ShowUI(view, request.window.layer, request.window.history, request.window.animation);
  if (request.loadedAction) request.loadedAction(view);
}

Ref<BaseUIView> UIManager::Build(const Ref<SceneNode>& uiObj, std::string_view path) {
  const auto node = UIViewLoader::Copy(uiObj);
  const auto view = node ? node->Get<BaseUIView>() : nullptr;
  if (!view) {
    // The copy exists before its view is looked for, so without a view it has to be removed again.
    if (node) Destroy(node);
    engine::Output::Report("UIManager", Fault(Fault::Kind::None, "no window template " + std::string(path)));
  }
  return view;
}

// A template loaded here isn't kept in templates_; only asynchronous loads and Preload fill that.
// A queued request for the same window stays queued and later shows this view again.
Ref<BaseUIView> UIManager::ShowUI(const WindowSpec& window) {
  if (!GuideAllows(window, true)) return {};
  auto view = GetUI(engine::Files::NameOf(window.path));
  if (!view) {
    const auto manager = Instance();
    const auto known = manager->templates_.find(window.path);
    view = Build(known == manager->templates_.end() ? ResourcesMgr::Load<SceneNode>(window.path) : known->second,
                 window.path);
    if (!view) return {};
  }
  ShowUI(view, window.layer, window.history, window.animation);
  return view;
}

void UIManager::ShowUI(const Ref<BaseUIView>& view, CanvasLayerOption layerOption, bool addToNavigationHistory,
                       bool playAni) {
  const auto manager = Instance();
  const Ref<SceneNode> layer(&GetCanvasLayer(layerOption)->Node());
  // Asked before the view is moved, since the lines below put it in front and would spoil the
  // answer.
  if (!IsInFront(view, layerOption, addToNavigationHistory)) LateKeys::Came(view->Node());
  if (view->Node().Parent() != layer) view->Node().SetParent(layer, false);
  view->Node().ToLast();
  view->layer = layerOption;
  if (addToNavigationHistory) {
    if (const auto top = getPeekView()) {
      // Already on top: it gets no second entry on the stack, and no notification goes out.
      if (top == view) return view->Show(playAni);
      top->Hide(playAni, false);
    }
    // A covered window may enter twice: with A under B, showing A gives A, B, A. Closing A removes
    // both entries and B comes back.
    manager->stack_.push_back(view);
  }
  auto& known = manager->views_[view->uiAssetName()];
  // The first view under a name keeps it for as long as it exists; a later one takes over only an
  // empty entry.
  if (!known) known = view;
  view->Show(playAni);
  if (layerOption != CanvasLayerOption::CachePool) {
    NoteSender::SendNotification(NotificationConstant::UI_OPEN_FROM_UI_MANAGER, view);
  }
}

void UIManager::HideUI(std::string_view uiName, bool destroyed, bool playAni) {
  const auto manager = Instance();
  if (!manager) return;
  // Comes before the search for a view, because a window on its way may have none yet. Its
  // template goes on loading and is still kept on arrival.
  std::erase_if(manager->queue_, [&](const LoadUIInfo& request) { return request.uiName == uiName; });
  const auto view = GetUI(uiName);
  if (!view) return;
  const auto& stack = manager->stack_;
  // Holds for a covered window too; the one on top is then merely told to show again.
  if (std::find(stack.begin(), stack.end(), view) != stack.end()) {
    StatckPop(view);
    if (const auto top = getPeekView()) top->Show(playAni);
  }
  if (destroyed) manager->views_.erase(view->uiAssetName());  // first: whoever hears of it may open the next one
  view->Hide(playAni, destroyed);
}

Ref<BaseUIView> UIManager::GetUI(std::string_view uiName) {
  const auto manager = Instance();
  if (!manager) return {};
  const auto found = manager->views_.find(uiName);
  return found != manager->views_.end() && found->second ? found->second : nullptr;
}

bool UIManager::HasView(std::string_view name) { return bool(GetUI(name)); }

// A covered window has been hidden, so its node alone would count as closed; the stack tells that
// it is only waiting.
bool UIManager::IsOpen(const Ref<BaseUIView>& view) {
  const auto manager = Instance();
  if (!manager || !view) return false;
  const auto& stack = manager->stack_;
  return (view->Node().Active() && !view->IsHiding()) || std::find(stack.begin(), stack.end(), view) != stack.end();
}

bool UIManager::IsInFront(const Ref<BaseUIView>& view, CanvasLayerOption layerOption, bool ofNavigation) {
  if (!view->Node().Active() || view->IsHiding()) return false;
  if (ofNavigation && getPeekView() != view) return false;
  const SceneNode& layer = GetCanvasLayer(layerOption)->Node();
  if (view->Node().Parent() != RefTo(&layer)) return false;
  // Later children lie above earlier ones. With five children and the view at index 2, children 3
  // and 4 are checked, and inactive ones don't count. Other layers aren't looked at.
  for (int above = view->Node().Index() + 1; above < layer.ChildCount(); ++above) {
    if (layer.Child(above)->Active()) return false;
  }
  return true;
}

bool UIManager::IsLoadingUI(std::string_view uiAssetPath) {
  const auto manager = Instance();
  return manager && std::any_of(manager->queue_.begin(), manager->queue_.end(),
                                [&](const LoadUIInfo& request) { return request.window.path == uiAssetPath; });
}

bool UIManager::IsLoadingUI() {
  const auto manager = Instance();
  return manager && !manager->queue_.empty();
}

Ref<BaseUIView> UIManager::getPeekView() {
  const auto manager = Instance();
  return manager && !manager->stack_.empty() ? manager->stack_.back() : nullptr;
}

// Removes each entry of the view, however deep, and those that have become none. It shows nothing,
// so the caller has to bring the new top back, as HideUI does.
void UIManager::StatckPop(const Ref<BaseUIView>& view) {
  std::erase_if(Instance()->stack_, [&](const Ref<BaseUIView>& known) { return !known || known == view; });
}

void UIManager::CleanAllUI() {
  const auto manager = Instance();
  if (!manager) return;
  // Windows of the cache pool survive but lose their names as well: GetUI finds them again only
  // after another ShowUI. The templates stay, so reopening needs no new load.
  manager->views_.clear();
  manager->stack_.clear();
  std::erase_if(manager->queue_, [](const LoadUIInfo& request) {
    // Relies on the order of the enum's values: what is below Loading is dropped, and Temp is
    // named separately.
    return request.window.layer < CanvasLayerOption::Loading || request.window.layer == CanvasLayerOption::Temp;
  });
  for (const auto& [order, canvas] : manager->canvasLayers_) {
    if (order == CanvasLayerOption::CachePool) continue;
    for (const auto& window : canvas->Node().Children()) Destroy(window);
  }
  engine::Assets::UnloadUnused();
}

static bool IsKnownWindow(std::string_view window) {
  return std::ranges::any_of(engine::TemplateFile::Claimed(),
                             [=](const auto& known) { return engine::Files::NameOf(known.first) == window; });
}

void UIManager::CleanAllUIExcept(std::vector<std::string> excepetList) {
  const auto isListed = [&](std::string_view name) { return std::ranges::count(excepetList, name) > 0; };
  bool listsAll = false;
  for (const std::string& name : excepetList) {
    // One listed window that speaks for all is enough to switch off the `stays` mark, so that
    // windows bearing it close too unless listed. An unknown name is only noted and changes
    // nothing else.
    listsAll |= WindowKind::Of(name).speaksForAll;
    if (!IsKnownWindow(name)) engine::Lacks::Note("window " + name);
  }
  const auto stays = [&](const std::string& name) {
    return isListed(name) || (!listsAll && WindowKind::Of(name).stays);
  };
  for (const auto option : {CanvasLayerOption::Game, CanvasLayerOption::Window}) {
    for (const auto& window : GetCanvasLayer(option)->Node().Children()) {
      const auto view = window ? window->Get<BaseUIView>() : nullptr;
      if (view && !stays(view->uiAssetName())) UIClean::HideUi(view->uiAssetName(), true);
    }
  }
  for (const NoteName<>& close :
       {NotificationConstant::HIDE_RESOURCE_POINT_NAVI_VIEW_CLEAN, NotificationConstant::HIDE_GET_WAY_VIEW,
        NotificationConstant::HIDE_CHEST_TIP_VIEW, NotificationConstant::CLOSE_UI}) {
    NoteSender::SendNotification(close);
  }
}

void UIManager::Preload(std::string_view uiAssetPath) {
  const auto manager = Instance();
  const std::string path(uiAssetPath);
  if (manager->templates_.contains(path)) return;
  // Requests already waiting for this path are answered by this load too. The logged time includes
  // any wait for a scene to finish loading.
  UIViewLoader::LoadUIViewAsync(path, [manager, path, began = Clock::RealTime()](const Ref<SceneNode>& uiObj) {
    if (manager) manager->OnUIViewLoaded(path, uiObj);
    DebugUtil::log(Format("{0} loaded in {1} s", path, Clock::RealTime() - began), DebugUtil::INFO);
  });
}

// None without a manager, and for a layer that the settings don't list.
Ref<Canvas> UIManager::GetCanvasLayer(CanvasLayerOption layerOption) {
  const auto manager = Instance();
  if (!manager) return {};
  const auto found = manager->canvasLayers_.find(layerOption);
  return found == manager->canvasLayers_.end() ? nullptr : found->second;
}

// Switches the canvases only; the table of views and the stack stay as they are.
void UIManager::SetBaseLayerActive(bool isActive) {
  for (const auto option : {CanvasLayerOption::Main, CanvasLayerOption::Game, CanvasLayerOption::Window}) {
    if (const auto canvas = GetCanvasLayer(option)) canvas->Node().SetActive(isActive);
  }
}

Ref<SceneNode> UIManager::InRoot(std::string_view name) {
  const auto manager = Instance();
  return manager ? manager->Node().Parent()->Find(name) : nullptr;
}

Ref<Canvas> UIManager::rootCanvas() {
  const auto node = InRoot("CanvasLayers");
  return node ? node->Get<Canvas>() : nullptr;
}

Ref<CanvasScale> UIManager::canvasScaler() {
  const auto node = InRoot("CanvasLayers");
  return node ? node->Get<CanvasScale>() : nullptr;
}

Ref<Camera> UIManager::uiCamera() {
  const auto node = InRoot("UI Camera");
  return node ? node->Get<Camera>() : nullptr;
}

}  // namespace G
