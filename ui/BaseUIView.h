#pragma once

#include "engine/motion/Tween.h"
#include "engine/scene/SceneNode.h"
#include "ui/CanvasLayerOption.h"
#include "ui/widgets/ExScriptlet.h"

namespace engine {
class FadeGroup;
}

namespace G {

// Base of every window and page: binds the parts that the controller works with. Shown and hidden by `UIManager`.
class BaseUIView : public ExScriptlet {
 public:
  std::vector<Ref<ExNoviceTrigger>> TriggerList;  // sent at each show
  CanvasLayerOption layer = {};                   // it was last shown on
  Event<const BaseUIView&> gone;                  // once, as soon as it is being destroyed, by whomever

  ~BaseUIView() override { StopLasting(); }  // one that was never seen isn't told of its end

  // The last part of the template's path: the window's key at the manager.
  const std::string& uiAssetName();
  Ref<FadeGroup> canvasGroup();

  virtual std::vector<std::string> PreLoadAtlas() { return {}; }
  virtual void ShowAni(const std::function<void(BaseUIView&)>& onShowAniEndAction) { onShowAniEndAction(*this); }
  virtual void HideAni(const std::function<void(BaseUIView&, bool)>& onHideAniEndAction, bool isDestroyed) {
    onHideAniEndAction(*this, isDestroyed);
  }
  virtual void DestoryUI();
  virtual void Show(bool playAni);
  void Hide(bool playAni, bool destroyed);
  // It fades away, and takes no touches any more.
  bool IsHiding() const { return hiding_; }
  // It is being destroyed, though it may still fade.
  bool IsLeaving() const { return hiding_ && destroyedWhenHide_; }
  // These last as long as the view, not only while it is seen: they go on while the window is covered.
  RoutineHandle StartLasting(Routine routine);
  RoutineHandle Later(float seconds, std::function<void()> act);
  void StopLasting();
  virtual void resetView() {}  // shown without an animation
  virtual void PlayUIShowAni();
  virtual void OnUIShowAniEnd();
  virtual void PlayUIHideAni();
  virtual void OnUIHideAniEnd();

  // None when missing. Parts that are always there are declared in `Fields`.
  Ref<SceneNode> Find(std::string_view path) const { return Node().Find(path); }
  template <class T>
  Ref<T> Find(std::string_view path) const {
    const auto node = Find(path);
    return node ? node->template Get<T>() : Ref<T>();
  }
  // In the middle of the parent, neither turned nor scaled.
  static void setParent(const Ref<SceneNode>& child, const Ref<SceneNode>& parent);
  void dispatchNoviceTrigger();

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Destroyed() override;  // to be called by those that override it

 private:
  static Routine RunLater(float seconds, std::function<void()> act);
  void Leave();
  void PauseTweens();
  void Fade(engine::Tween& tween, float alpha, void (BaseUIView::*end)());
  void Move(engine::Tween& tween, float height);

  std::string _UIAssetName;
  float initY_ = 0;
  bool hiding_ = false, destroyedWhenHide_ = false;
  std::vector<RoutineHandle> lasting_;
  engine::Tween showFade_, showMove_, hideFade_, hideMove_;  // made once, then restarted
};

}  // namespace G
