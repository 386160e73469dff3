/*
 * Declares the chapter map and the panel around it. The mediator turns stages into Stop values and
 * hands them to ShowMap, which spreads them over point and ray items, so these types need no
 * access to the trail's data.
 */
#pragma once

#include "ui/BaseUIView.h"

namespace G {

class DynamicInfinityListRenderer;
class ExtendImage;
class ItemCell;

// A stage on the map of its chapter.
class ExperiencePointItem : public Component {
 public:
  enum class State { Current, Passed, Ahead };

  Ref<Image> image;
  Ref<Text> txtName;
  Ref<Button> button;
  Ref<SceneNode> passedEffect, currentEffect;

  void SetState(State state);

 protected:
  void Fields(Binder& b) override;

 private:
  // Empty until the first SetState, so that no state is taken as already drawn.
  std::optional<State> lastState;
};

// The line between two stages.
struct ExperienceRayItem : Component {
  // Both lie in the same place, and Show leaves one of them visible.
  Ref<Image> passedLine, lineAhead;

  void Fields(Binder& b) override;
  void Show(Vector2 from, Vector2 to, bool passed);
};

struct ExperienceTaskView : BaseUIView {
  // The order of the stops matters, since neighbours are joined by a line.
  struct Stop {
    int stage = 0;
    std::string name;
    Vector2 place;
    ExperiencePointItem::State state;
  };

  Ref<ExtendImage> roleImageName, EImgBg;
  Ref<SceneNode> TranPoint, TranRay, tranShow, taskArea, GobjEffectNode1;
  Ref<ItemCell> rewardItem;
  Ref<Text> rewardName, txtAttr, txtPower, TxtTargetLabel, TxtBg1;
  Ref<Button> btnOpen;
  Ref<DynamicInfinityListRenderer> listTask;
  Ref<ExperiencePointItem> GobjExperiencePoint;  // what points and lines are copied from
  Ref<ExperienceRayItem> GobjExperienceRay;

  void Fields(Binder& b) override;
  void Created() override;
  void ShowRole(int chapter);
  void ShowMap(const std::vector<Stop>& stops);
};

}  // namespace G
