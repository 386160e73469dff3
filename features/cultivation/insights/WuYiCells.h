#pragma once

#include "engine/scene/Routine.h"
#include "features/cultivation/insights/WuYiLook.h"
#include "ui/lists/DynamicInfinityItem.h"

namespace G {

// Tells a single click from a double one, by waiting a moment for the second.
class WuYiClicks {
 public:
  // Of the cell that holds it.
  void Take(Component& cell, std::function<void()> once, const std::function<void()>& twice);

 private:
  engine::RoutineHandle wait_;
};

// An insight in the bag: a click shows its tip, a double click puts it on.
class WuYiItem : public DynamicInfinityItem {
 public:
  WuYiLook look;
  Ref<Text> txtName, txtLevel;
  Ref<Button> btnTips;
  Ref<SceneNode> goSelect;
  Ptr<msg::WushuMsg> insight;

  void OnRenderer() override;

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  virtual void OnPointerClick();
  virtual bool IsSelected() const { return false; }
  virtual CanvasLayerOption GetLayer() const { return CanvasLayerOption::Game; }

 private:
  WuYiClicks clicks_;
};

// An insight that a click selects for resolving, or spares.
class WuYiResolveItem : public WuYiItem {
 protected:
  void OnPointerClick() override;
  bool IsSelected() const override;
  CanvasLayerOption GetLayer() const override { return CanvasLayerOption::Window; }
};

// A position: a click shows the tip of its insight, a double click takes that off.
class WuYiPos : public Component {
 public:
  WuYiLook look;
  Ref<Text> txtLevel, txtType, txtName;
  Ref<SceneNode> itemBg, lock;
  Ref<Button> btnTips;

  void SetPosId(int posId);

 protected:
  void Fields(Binder& b) override;
  void Created() override;

 private:
  void OnPointerClick();

  Ptr<msg::WushuMsg> insight;  // none while it is empty
  WuYiClicks clicks_;
};

}  // namespace G
