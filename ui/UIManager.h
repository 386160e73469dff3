#pragma once

#include <deque>

#include "ui/BaseUIView.h"
#include "util/Singleton.h"

namespace engine {
class Canvas;
class CanvasScale;
}  // namespace engine

namespace G {

struct WindowSpec {
  std::string path;  // of the template
  CanvasLayerOption layer = CanvasLayerOption::Game;
  bool history = false;  // covers the window in front, which comes back when this one closes
  bool animation = false;
};

struct CanvasLayer {
  std::string name;
  CanvasLayerOption order;
};

// Which canvases of the window root are layers.
class EasyUISettings : public Component {
 public:
  EasyUISettings();
  std::vector<CanvasLayer> canvasLayers;
};

// Opens, stacks, keeps and closes all windows. Shown windows are known by the last part of their template's path.
// Controllers use `Window`, which does the bookkeeping of one window.
class UIManager : public Component, public Placed<UIManager> {
 public:
  using ViewLoaded = std::function<void(const Ref<BaseUIView>& view)>;

  // At once when the window is known, else when its turn has come: at most one is built in a frame, in the order of the
  // requests. Ignored while the same path is on its way; the guide may forbid it. Neither calls back.
  static void ShowUIAsync(const WindowSpec& window, ViewLoaded viewLoadedCallback = {});
  // None when there is no such template, or when the guide forbids it.
  static Ref<BaseUIView> ShowUI(const WindowSpec& window);
  template <class V>
  static Ref<V> ShowUI(const WindowSpec& window) {
    return Ref<V>(dynamic_cast<V*>(ShowUI(window).Get()));
  }
  static void ShowUI(const Ref<BaseUIView>& view, CanvasLayerOption layerOption, bool addToNavigationHistory = false,
                     bool playAni = false);
  // A window that is still on its way doesn't come any more.
  static void HideUI(std::string_view uiName, bool destroyed = true, bool playAni = false);

  static Ref<BaseUIView> GetUI(std::string_view uiName);
  static bool HasView(std::string_view name);       // also a hidden one
  static bool IsOpen(const Ref<BaseUIView>& view);  // shown, or covered by another window of the navigation
  static bool IsLoadingUI(std::string_view uiAssetPath);
  static bool IsLoadingUI();
  static Ref<BaseUIView> getPeekView();  // in front of the navigation
  // Shown on that layer, with no other window over it.
  static bool IsInFront(const Ref<BaseUIView>& view, CanvasLayerOption layerOption, bool ofNavigation);
  static void StatckPop(const Ref<BaseUIView>& view);

  // Destroys every window but those of the cache pool. Feature windows on their way don't come any more; a loading
  // screen does.
  static void CleanAllUI();
  // Closes the feature windows but those listed and a few that always stay.
  static void CleanAllUIExcept(std::vector<std::string> excepetList = {});
  static void Preload(std::string_view uiAssetPath);

  static Ref<Canvas> GetCanvasLayer(CanvasLayerOption layerOption);
  static void SetBaseLayerActive(bool isActive);
  static Ref<Canvas> rootCanvas();
  static Ref<Camera> uiCamera();
  static Ref<CanvasScale> canvasScaler();

 protected:
  void Created() override;
  void Frame() override;

 private:
  struct LoadUIInfo {
    WindowSpec window;
    std::string uiName;
    ViewLoaded loadedAction;
    Ref<SceneNode> loadedUIObj;  // none when there is no such template
    bool isDone = false;
  };

  static bool IsOfFeature(const WindowSpec& window);
  static bool GuideAllows(const WindowSpec& window, bool atOnce);
  // None, with a line in the log, when there is no such window.
  static Ref<BaseUIView> Build(const Ref<SceneNode>& uiObj, std::string_view path);
  static Ref<SceneNode> InRoot(std::string_view name);
  void OnUIViewLoaded(const std::string& path, const Ref<SceneNode>& uiObj);

  std::map<std::string, Ref<SceneNode>, std::less<>> templates_;  // by path
  std::map<std::string, Ref<BaseUIView>, std::less<>> views_;     // every window that was shown, by name
  std::vector<Ref<BaseUIView>> stack_;                            // the navigation; the last one is in front
  std::map<CanvasLayerOption, Ref<Canvas>> canvasLayers_;
  std::deque<LoadUIInfo> queue_;
};

}  // namespace G
