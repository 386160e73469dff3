/*
 * Fills the item tip with the artifact at the step held in `data`: button, item, level, attributes
 * with the skill, description and power. The pane is cleared before its sections are added, and
 * they appear in the order of the calls.
 */
#include "features/equipment/artifact/ArtifactTipContentHandler.h"

#include "config/Entries.h"
#include "config/records/ArtifactPo.h"
#include "config/records/NewItemPo.h"
#include "config/records/PassiveSkillPo.h"
#include "features/equipment/ArtifactProxy.h"
#include "features/equipment/OwnNotes.h"
#include "features/role/RoleAttributeType.h"
#include "ui/Widgets.h"

namespace G {

void ArtifactTipContentHandler::ContentHandler() {
  // The texts use at least step 1, while the button goes by the raw value: 0 shows step 1 without
  // it, 3 shows step 3 with it.
  const int step = std::max(data.As<int>(), 1);
  ShowPart(propTipView.btnLevelUp, data.As<int>() > 0);
  Click(propTipView.btnLevelUp, [] { NoteSender::SendNotification(NotificationConstant::SHOW_ARTIFACT_VIEW); });
  // Without a record for the following step there is nothing to upgrade to, so the button offers a
  // look instead.
  propTipView.texLevelUp->SetText(
      KLocalization::GetLocalString(ArtifactProxy::GetArtifactPo(step + 1) ? "升级" : "查看"));

  const auto po = Find<NewItemPo>(ArtifactProxy::kItemId);
  PropTipPane& pane = *propTipView.right;
  pane.ShowBackground(po->quality, true);
  pane.ShowItem(po);
  pane.txtPropDescLine02->SetText(
      Format(KLocalization::GetLocalString("<color=8b98a1>{0}级</color>"), ArtifactProxy::GetArtifactPo(step)->level));
  pane.Clear();
  pane.AddSection(KLocalization::GetLocalString("基础属性"), Attributes(step));
  pane.AddDivider(KLocalization::GetLocalString("物品说明"));
  pane.AddText(po->descrip().Text());
  pane.ShowPower(ArtifactProxy::GetArtifactPower(step));
}

std::string ArtifactTipContentHandler::Attributes(int step) {
  std::string lines;
  for (const auto& [id, value] : ReadEntries<IdNumberVo>(ArtifactProxy::GetArtifactPo(step)->value)) {
    lines += Format("{0}：{1}\n", RoleAttributeType::GetRoleAttributeNameByTypeId(id), value);
  }
  // Every attribute line ends in a newline, so the skill text starts on a line of its own.
  const auto skill = ArtifactProxy::GetSkill(step);
  return skill ? lines + skill->descrip().Text() : lines;
}

}  // namespace G
