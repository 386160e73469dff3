/*
 * SetDisplay lays out a step's parts and looks up its trigger; from then on Frame follows that
 * trigger, moves the pointers when it moves and narrows the mask's hole. The view doesn't end a
 * step itself: it sends ClOSE_NEW_GUIDE, with true after a tap and false when the trigger is lost
 * or hidden. As outside code runs in the middle of several methods, trigger and step are checked
 * again after such calls.
 */
#include "features/quests/guide/NewGuideView.h"

#include "config/records/NewGuidePo.h"
#include "engine/assets/Material.h"
#include "engine/widgets/ScrollView.h"
#include "features/quests/QuestNotes.h"
#include "features/quests/widgets/NewGuideTrigger.h"
#include "framework/Facade.h"
#include "hud/skillbar/SkillTouchController.h"
#include "ui/Widgets.h"
#include "world/effects/EffectController.h"

namespace G {

void NewGuideView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(guide, "Guide");
  b.Part(angerImg, "Guide/Anger");
  b.Part(forceMask, "Guide/Force");
  b.Part(btnClick, "Guide/Force/Click");
  b.Part(Tip, "Guide/Tip");
  b.Part(txtTip, "Guide/Tip/Image/Text");
  b.Part(arrow, "Guide/Arrow");
  b.Part(finger, "Guide/Hand");
  b.Part(fingerEffect, "Guide/Hand/HandEffect");
  b.Part(goToO, "Guide/Goto");
  b.Part(goToPicture, "Guide/Goto/Image");
  b.Part(btnGoTo, "Guide/Goto/btnGoTo");
}

void NewGuideView::Created() {
  BaseUIView::Created();
  for (const auto& button : {btnClick, btnGoTo}) Click(button, [this] { onBtnClick(); });
}

void NewGuideView::SetDisplay(Row<NewGuidePo> po) {
  step = po;
  ShowParts();
  trigger = NewGuideProxy::Instance().TriggerOf(step->id);
  lastActive = trigger && trigger->Node().ActiveInScene();
  guide->SetActive(lastActive);
  // Closing other windows may take the trigger along, hence the check that follows.
  if (lastActive) NewGuideProxy::CloseOtherUI(step->template_);
  if (!trigger) return;  // the next frame closes the window
  lastPosition = trigger->Node().Transform().Position();
  Localize(txtTip, step->text);
  t = kWideOpen;
  PointTrigger();
  UpdateMask();
  btnClick->Node().Rect()->SetSize(trigger->Node().Rect()->Size());
}

void NewGuideView::ShowParts() {
  using Part = NewGuideDisplayType;
  // The record lists NewGuideDisplayType numbers: 1|3 shows the finger and the arrow. Entries that
  // aren't numbers are skipped.
  const auto parts = text::Ints(step->showType, '|', text::Bad::Skip);
  const auto times = [&](Part part) { return std::ranges::count(parts, static_cast<int>(part)); };
  const bool goTo = times(Part::GoToTip) > 0;
  finger->SetActive(times(Part::Finger) > 0);
  Tip->SetActive(times(Part::Tip) > 0);
  arrow->SetActive(times(Part::Arrow) > 0);
  angerImg->SetActive(times(Part::Anger) > 0);
  goToO->SetActive(goTo);
  ShowPart(forceMask, step->guideType != NewGuideProxy::kNormal && !goTo);
  // It lies below forceMask, so it is seen only with it; closeViewExcepetMask may have hidden it
  // in the step before.
  ShowPart(btnClick, true);
  if (goTo) goToPicture->SetSprite(step->pictureName.Text(), step->pictureName.Text(), true);
  if (finger->Active()) {
    EffectController::Instance()->playEffect(EffectController::EffectPathFolderUI, "guide_01", fingerEffect,
                                             {.layerOption = CanvasLayerOption::UIMask, .order = -1});
  }
}

void NewGuideView::closeViewExcepetMask() {
  // Unless SetDisplay sets a new trigger before the next Frame, the lack of one closes the window.
  trigger = {};
  step = {};
  HideParts(angerImg, btnClick, Tip, arrow, finger);
  forceMask->GetMaterial()->Set("_Silder", kWideOpen);
}

void NewGuideView::Frame() {
  if (!trigger) return Facade::SendNotification(NotificationConstant::ClOSE_NEW_GUIDE, false);
  const bool active = trigger->Node().ActiveInScene();
  // The exchange stores the new state and gives the old one, so the block runs only in the frame
  // where the target appears or vanishes.
  if (std::exchange(lastActive, active) != active) {
    guide->SetActive(active);
    if (!active) return Facade::SendNotification(NotificationConstant::ClOSE_NEW_GUIDE, false);
    NewGuideProxy::CloseOtherUI(step->template_);
    if (!trigger) return;
    PointTrigger();  // it may have moved while it was hidden
  }
  const Vector3 position = trigger->Node().Transform().Position();
  if (std::exchange(lastPosition, position) != position && active) PointTrigger();
  UpdateMask();
}

void NewGuideView::PointTrigger() const {
  // This has to come before the position is read, as scrolling moves the target.
  if (const auto list = trigger->Node().Above<ScrollView>(); list && forceMask->Node().Active()) {
    list->Reveal(*trigger->Node().Rect());  // beneath the mask nobody could scroll there
  }
  const Vector3 p = trigger->Node().Transform().Position();
  const Vector2 size = trigger->Node().Rect()->Size();
  const Vector3 half{std::trunc(size.x / 2), std::trunc(size.y / 2), 0};
  forceMask->GetMaterial()->Set("_Center", Vector3{p.x, p.y, 0});
  for (SceneNode* part : {&btnClick->Node(), &*angerImg, &*finger}) part->Transform().SetLocalPosition(p);
  const float turn = p.y > 0 ? 60 : 120;
  // The angle depends on the quarter of the screen: a target at 200,100 gives 300, at -200,100 it
  // gives 60, at 200,-100 it gives 240, and at -200,-100 it gives 120.
  arrow->Transform().SetLocalEuler({0, 0, p.x > 0 ? 360 - turn : turn});
  // For a target of 100 by 60 at 200,100 the half is 50,30 and the offset 100,50. Both coordinates
  // are positive, so it is subtracted and the arrow lands at 100,50.
  SetGuidePos(*arrow, half + Vector3{50, 20, 0}, p);
  SetGuidePos(*Tip, half + Vector3{298, 109, 0}, p);
}

// On the side that faces the middle of the screen.
void NewGuideView::SetGuidePos(SceneNode& g, Vector3 dis, Vector3 destPos) {
  g.Transform().SetLocalPosition(destPos +
                                 Vector3{destPos.x > 0 ? -dis.x : dis.x, destPos.y > 0 ? -dis.y : dis.y, dis.z});
}

void NewGuideView::UpdateMask() {
  const Vector2 size = trigger->Node().Rect()->Size();
  // Each call covers a tenth of what is left towards half the longer side: for a goal of 50, t
  // goes from 1500 to 1355 and then 1224.5. The pace thus hangs on the frame rate.
  t = Lerp(t, std::max(size.x, size.y) / 2, 0.1f);
  if (forceMask->Node().Active()) forceMask->GetMaterial()->Set("_Silder", t);
}

void NewGuideView::onBtnClick() {
  if (!trigger) return;
  // The tap may itself bring up another step. The comparison below then fails, and the new step
  // isn't closed in place of the tapped one.
  const auto tapped = step;
  PassTapOn(RefTo(&trigger->Node()), true);
  if (step == tapped) Facade::SendNotification(NotificationConstant::ClOSE_NEW_GUIDE, true);
}

void NewGuideView::PassTapOn(Ref<SceneNode> node, bool toToggles) {
  for (; node; node = node->Parent()) {
    // On each node a skill comes first, then a click listener, a button and a toggle. A skill or
    // listener with no handler is passed over, and the climb ends at the first that has one.
    if (const auto skill = node->Get<SkillTouchController>(); skill && !skill->onMoveEnd.Empty()) {
      return skill->onMoveEnd.Raise(false);
    }
    if (const auto listener = node->Get<PointerClickListener>(); listener && listener->onClick) {
      return std::function(listener->onClick)(node);  // a copy: the handler may replace itself
    }
    if (const auto button = node->Get<Button>()) return button->clicked.Raise();
    if (const auto toggle = node->Get<Toggle>(); toggle && toToggles) return toggle->changed.Raise(true);
  }
}

}  // namespace G
