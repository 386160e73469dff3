/*
 * Draws the map of a chapter as points joined by lines, beside the parts that the mediator fills
 * in. ShowMap receives the stops in order and makes one row per stop and one per gap between
 * neighbours, copying the two hidden templates. Each point keeps its last state to avoid needless
 * redrawing, while the lines are set again on each call. A click on a point leaves the view as a
 * notification.
 */
#include "features/welfare/trail/ExperienceTaskView.h"

#include "features/items/widgets/ItemCell.h"
#include "features/welfare/OwnNotes.h"
#include "features/welfare/trail/ExperienceRows.h"
#include "features/welfare/trail/TrailLooks.h"
#include "framework/Note.h"
#include "ui/Widgets.h"
#include "ui/effects/UiEffect.h"
#include "ui/helpers/Grey.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "world/effects/EffectController.h"

namespace G {

void ExperiencePointItem::SetState(State state) {
  constexpr auto kEffectLayer = CanvasLayerOption::Overlay;
  // exchange stores the new state and returns the old one, so a repeated state ends here and does
  // not start its effect again. The first call gets through because lastState is still empty.
  if (std::exchange(lastState, state) == state) return;
  ShowPart(image, state == State::Ahead);
  ShowPart(passedEffect, state == State::Passed);
  ShowPart(currentEffect, state == State::Current);
  switch (state) {
    case State::Passed:
      return UiEffect(passedEffect, "lilian_point_01", {}, false, kEffectLayer);
    case State::Current:
      return UiEffect(currentEffect, "lilian_point_02", {}, false, kEffectLayer);
    case State::Ahead:
      // The grey need not be taken back, as the image is visible in this state alone.
      SetGrey(image, true);
      return image->SetColor({75 / 255.0f, 62 / 255.0f, 62 / 255.0f, 1});
  }
}

void ExperiencePointItem::Fields(Binder& b) {
  b.Part(button, "");
  b.Part(txtName, "Name");
  b.Part(image, "Image");
  b.Part(passedEffect, "EffectNode1");
  b.Part(currentEffect, "EffectNode2");
}

void ExperienceRayItem::Fields(Binder& b) {
  b.Part(passedLine, "ImgLine1");
  b.Part(lineAhead, "ImgLine2");
}

void ExperienceRayItem::Show(Vector2 from, Vector2 to, bool passed) {
  const Vector2 way = to - from;
  Node().NeedRect().SetAnchored(from);
  // atan2 gives radians and the transform takes degrees: a way of (30, 40) is 50 long and turned
  // by about 53.
  Node().Transform().SetLocalEuler({0, 0, std::atan2(way.y, way.x) * 180 / std::numbers::pi_v<float>});
  // Just the length changes; the thickness comes from passedLine and is given to both lines.
  const Vector2 size{std::hypot(way.x, way.y), passedLine->Node().NeedRect().Height()};
  for (const auto& line : {passedLine, lineAhead}) line->Node().NeedRect().SetSizeDelta(size);
  ShowPart(passedLine, passed);
  ShowPart(lineAhead, !passed);
}

void ExperienceTaskView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(roleImageName, "Canvas0/Role/NameImage");
  b.Part(EImgBg, "Canvas0/Role/EImgBg");
  b.Part(TranRay, "Canvas0/Role/EImgBg/Ray");
  b.Part(TranPoint, "Canvas0/Role/EImgBg/Point");
  b.Part(tranShow, "Canvas0/Show");
  b.Part(rewardItem, "Canvas0/Show/Reward/ItemCell");
  b.Part(rewardName, "Canvas0/Show/Reward/ItemName");
  b.Part(txtAttr, "Canvas0/Show/Reward/AttrText");
  b.Part(txtPower, "Canvas0/Show/Task/PowerText");
  b.Part(TxtTargetLabel, "Canvas0/Show/Task/TargetLabel");
  b.Part(btnOpen, "Canvas0/Show/OpenButton");
  b.Part(TxtBg1, "Canvas0/Show/TxtBg1");
  b.Part(taskArea, "Canvas0/Show/listContainer");
  b.Rows<ExperienceItem>(listTask, "Canvas0/Show/listContainer/List");
  b.Part(GobjExperiencePoint, "ExperiencePoint");
  b.Part(GobjExperienceRay, "ExperienceRay");
  b.Part(GobjEffectNode1, "EffectNode1");
}

void ExperienceTaskView::Created() {
  BaseUIView::Created();
  // The templates stay in the view, hidden, because ShowMap copies them whenever it needs rows.
  HideParts(GobjExperiencePoint, GobjExperienceRay);
  EffectController::Instance()->playEffect(EffectController::EffectPathFolderUI, "lilian_ui_effect", GobjEffectNode1,
                                           {.scale = {400, 400, 400}, .order = 2});
}

void ExperienceTaskView::ShowRole(int chapter) {
  TrailLooks::ShowChapterName(roleImageName, chapter, false);
  // The chapter number goes in unchanged, so each chapter needs a picture of its own here.
  EImgBg->SetSprite("ExperienceBg9", Format("lilian_renwu{0}", chapter), true);
}

void ExperienceTaskView::ShowMap(const std::vector<Stop>& stops) {
  const int count = static_cast<int>(stops.size());
  FillRows(TranPoint, RefTo(&GobjExperiencePoint->Node()), count, [&](SceneNode& point, int i) {
    point.NeedRect().SetAnchored(stops.at(i).place);
    const auto& stop = stops.at(i);
    auto& item = *point.Get<ExperiencePointItem>();
    item.txtName->SetText(stop.name);
    // The handler outlives stops, so it copies the stage id and the index. The receiver counts
    // from 1: the first stop sends its id and 1.
    Click(item.button, [stage = stop.stage, i] {
      NoteSender::SendNotification(NotificationConstant::SHOW_EXPERIENCE_INFO_VIEW,
                                   List<int>(std::vector{stage, i + 1}));
    });
    item.SetState(stop.state);
  });
  // Four stops need three lines; max keeps an empty map at 0 instead of -1.
  FillRows(TranRay, RefTo(&GobjExperienceRay->Node()), std::max(count - 1, 0), [&](SceneNode& line, int i) {
    const Stop& before = stops.at(i);
    // The line starts at the later stop and runs back to the earlier one, whose state decides its
    // look. With Passed, Current and Ahead, the first line is passed and the second is not.
    line.Get<ExperienceRayItem>()->Show(stops.at(i + 1).place, before.place,
                                        before.state == ExperiencePointItem::State::Passed);
  });
}

}  // namespace G
