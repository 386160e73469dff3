/*
 * Fills the right pane of the item tip for one skill: name, description from SkillProxy, cooldown,
 * and a mark for a seated skill.
 */
#include "features/cultivation/SkillTipContentHandler.h"

#include "config/records/NewSkillPo.h"
#include "engine/canvas/LineLayout.h"
#include "features/cultivation/SkillProxy.h"
#include "ui/Widgets.h"

namespace G {

void SkillTipContentHandler::ContentHandler() {
  const auto skill = data.As<Row<NewSkillPo>>();
  const auto skills = SkillProxy::Instance();
  PropTipPane& pane = *propTipView.right;
  pane.icon->NativeSize();
  pane.imgPropQualityIcon->NativeSize();
  pane.txtPropName->SetText(Format("<color=#ddele3>{0}</color>", skill->name()));
  pane.txtPropDescLine02->SetText(KLocalization::GetLocalString(22500450));
  pane.propDescVerLayout->spacing = 8;

  // Clears the pane before the new lines are added.
  pane.Clear();
  pane.AddDivider(KLocalization::GetLocalString("技能描述"));
  pane.AddText(skills->createSkillDes(skill->id));
  pane.AddDivider({});
  // Dividing as a float keeps the fraction, so 1500 ms shows as 1.5.
  pane.AddText(Format("{0}{1}{2}", KLocalization::GetLocalString(21801644), static_cast<float>(skill->skillCd) / 1000,
                      KLocalization::GetLocalString(21800014)));
  // A skill only in the last seat gets no mark, since SeatLevel skips that seat.
  ShowPart(propTipView.imgSkillEquipedRight, skills->SeatLevel(skill->id).has_value());
}

}  // namespace G
