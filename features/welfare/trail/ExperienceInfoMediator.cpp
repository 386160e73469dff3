/*
 * Draws a stage of the trail, both as an item to click and in the pop-up that describes it. An
 * item's click sends the stage's id and the picture's index, in that order; ShowView reads them
 * back in the same order, opens the window and lets UpdateView fill it. The pop-up holds an item
 * of the same type, so setData and setIndex serve both. ExperienceProxy tells whether the stage is
 * passed, which decides masks, colours and wording.
 */
#include "features/welfare/trail/ExperienceInfoMediator.h"

#include "config/StaticGroup.h"
#include "config/records/ExperiencePo.h"
#include "features/items/widgets/ItemCell.h"
#include "features/role/RoleAttributeType.h"
#include "features/welfare/ExperienceProxy.h"
#include "features/welfare/OwnNotes.h"
#include "features/welfare/trail/TrailLooks.h"
#include "hud/HudNotes.h"
#include "ui/Widgets.h"
#include "world/effects/EffectController.h"

namespace G {

void ExperienceTaskItem::setData(Row<ExperiencePo> po) {
  _po = po;
  const bool passed = ExperienceProxy::Instance().isActive(po->id);
  ShowPart(mask, !passed);
  // The item has no label for the reward's name, so an empty ref goes in its place; the pop-up
  // passes a real one.
  TrailLooks::ShowReward(itemCell, {}, po->reward);
  // A reward outweighs progress: a stage that has one gets the same effect whether passed or not.
  // Only stages without a reward differ by being passed.
  const char* effect = !po->reward.Empty() ? "LiLianItem_teshu" : passed ? "LiLianItem_1" : "LiLianItem_2";
  EffectController::Instance()->playEffect(EffectController::EffectPathFolderUI, effect, effectRoot,
                                           {.scale = {0.15f, 0.15f, 0.15f}, .order = 3});
}

void ExperienceTaskItem::setIndex(int index) {
  constexpr float kDegreesApart = -30;
  _index = index;
  // The turn is made in the callback, which reads the members when it runs. Index 3 gives -90
  // degrees and index 12 a full circle. With rotation off the angle is left as it was, so
  // setRotation has to come before setIndex.
  icon->SetSprite("ExperienceXueWei", Format("lilian_{0}", index), [this] {
    if (_isRotation) icon->Node().Transform().SetLocalEuler({0, 0, static_cast<float>(_index) * kDegreesApart});
  });
}

void ExperienceTaskItem::Fields(Binder& b) {
  b.Part(icon, "Icon");
  b.Part(itemCell, "Reward/ItemCell");
  b.Part(mask, "Mask");
  b.Part(lock, "Lock");
  b.Part(effectRoot, "effectRoot");
  b.Part(button, "");
}

void ExperienceTaskItem::Created() {
  ShowPart(lock, false);
  Click(button, [this] {
    // Before setData there is no stage, and a click does nothing.
    if (_po)
      NoteSender::SendNotification(NotificationConstant::SHOW_EXPERIENCE_INFO_VIEW,
                                   List<int>(std::vector{_po->id, _index}));
  });
}

void ExperienceInfo::Fields(Binder& b) {
  constexpr int kAttributes = 3;
  BaseUIView::Fields(b);
  b.Part(btnClose, "CloseButton");
  b.Part(txtTitle, "TitleText");
  b.Part(txtPower, "PowerText");
  b.Part(txtItemName, "ItemName");
  b.Part(txtTips, "TipsText");
  b.Part(txtWord, "WordText");
  b.Part(itemCell, "ItemCell");
  b.Parts(attrNames, "AttrText{0}", 1, kAttributes);
  b.Parts(attrValues, "AttrText{0}/ValueText", 1, kAttributes);
  b.Part(xueWeiItem, "XueWeiItem");
}

ExperienceInfoMediator::ExperienceInfoMediator() : WindowMediator("EXPERIENCE_INFO_MEDIATOR") {
  namespace N = NotificationConstant;
  On(N::SHOW_EXPERIENCE_INFO_VIEW, &ExperienceInfoMediator::ShowView);
  On(N::CLOSE_EXPERIENCE_INFO_VIEW, &ExperienceInfoMediator::CloseView);
  On(N::ELF_ClOSE_SECOND_VIEW, &ExperienceInfoMediator::CloseView);
}

void ExperienceInfoMediator::ShowView(const List<int>& stageAndIcon) {
  const auto stage = Find<ExperiencePo>(stageAndIcon.at(0));
  // An id without a record opens no window.
  if (!stage) return;
  // The stage and index are captured by value, as the window may be filled after this call has
  // returned. The item's rotation is switched off before UpdateView, because setIndex there relies
  // on the flag.
  view.Open({.path = ExperienceInfo::kTemplate, .layer = CanvasLayerOption::Window},
            [this, stage, index = stageAndIcon.at(1)](ExperienceInfo& v, bool) {
              Click(v.btnClose, [this] { CloseView(); });
              v.xueWeiItem->setRotation(false);
              UpdateView(stage, index);
            });
}

void ExperienceInfoMediator::UpdateView(Row<ExperiencePo> stage, int index) {
  constexpr Color kPassed{1, 1, 1, 1}, kAhead{0.9882353f, 0.68235296f, 0, 1};
  const bool passed = ExperienceProxy::Instance().isActive(stage->id);
  view->txtTitle->SetText(Format("历练：{0}", stage->name()));
  view->txtPower->SetColor(passed ? kPassed : kAhead);
  view->txtPower->SetText(Format(passed ? "战斗力:{0}" : "打通后获得战斗力:{0}", stage->combat));
  view->txtWord->SetText(stage->word());
  ShowPart(view->txtWord, passed);
  ShowPart(view->txtTips, !passed);
  view->xueWeiItem->setData(stage);
  // A stage shows either its acupoint or its reward. With a reward the acupoint is hidden and its
  // picture is not set, so it may still hold that of an earlier stage.
  ShowPart(view->xueWeiItem, stage->reward.Empty());
  if (stage->reward.Empty()) view->xueWeiItem->setIndex(index);
  TrailLooks::ShowReward(view->itemCell, view->txtItemName, stage->reward);
  ShowPart(view->itemCell->imgMask, !passed);
  ShowAttributes(*stage);
}

// A value's label is a child of its name's label, so a hidden name hides its value too and only
// the names have to be counted. Both lists hold three labels, and a stage must not have more
// attributes than that.
void ExperienceInfoMediator::ShowAttributes(const ExperiencePo& stage) {
  const auto attributes = ExperienceProxy::AttributesOf(stage);
  FillCells(view->attrNames, static_cast<int>(attributes.size()), [&](Text& name, int i) {
    const auto [type, value] = attributes.at(i);
    name.SetText(RoleAttributeType::GetRoleAttributeNameByTypeId(type));
    view->attrValues.at(i)->SetText(std::to_string(value));
  });
}

}  // namespace G
