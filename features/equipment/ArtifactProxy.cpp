/*
 * Keeps the step that the artifact has reached and works out its power, its next cost and its red
 * point. The direct reply to a step up and the general role data both end in SetStep, which stores
 * the step, refreshes the red points and announces a change. The step is not touched when a
 * request is sent, so it moves when a reply arrives.
 */
#include "features/equipment/ArtifactProxy.h"

#include "config/Entries.h"
#include "config/records/ArtifactPo.h"
#include "config/records/PassiveSkillPo.h"
#include "features/equipment/EquipmentNotes.h"
#include "features/equipment/OwnNotes.h"
#include "features/equipment/PowerProxy.h"
#include "features/items/ItemProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "net/messages/Equipment.h"
#include "net/messages/Role.h"

namespace G {

void ArtifactProxy::Init() {
  On(&ArtifactProxy::OnStep);
  On(&ArtifactProxy::OnRoleData);
  DataModelManager::RegisterDataModel(this);
}

Row<ArtifactPo> ArtifactProxy::GetArtifactPo(int step) { return Find<ArtifactPo>(step); }

Row<PassiveSkillPo> ArtifactProxy::GetSkill(int step) {
  // The step must have a record, as it is read without a test. The skill itself may be missing,
  // which GetArtifactPower counts as 0.
  return Find<PassiveSkillPo>(text::Int(GetArtifactPo(step)->passiveSkill, 0));
}

int ArtifactProxy::GetArtifactPower(int step) {
  ItemVO::Attributes attributes;
  for (const auto& [key, value] : ReadEntries<IdNumberVo>(GetArtifactPo(step)->value)) {
    attributes.push_back({key, value});
  }
  const auto skill = GetSkill(step);
  return PowerProxy::getAttrPower(attributes, MyRole().clan) + (skill ? skill->power : 0);
}

bool ArtifactProxy::IsLevelUp(int step) {
  const auto from = GetArtifactPo(step), to = GetArtifactPo(step + 1);
  // Neighbouring steps can share a level: from level 3 to 3 gives false, from 3 to 4 true. The
  // last step has no successor and gives false.
  return from && to && to->level > from->level;
}

std::optional<IdNumberVo> ArtifactProxy::NextCost() const {
  // The price stands in the record of the step to be entered: at id 4, the item of step 5 is read.
  const auto next = GetArtifactPo(id + 1);
  if (!next) return {};
  return ReadEntry<IdNumberVo>(next->item);
}

bool ArtifactProxy::IsRed() const {
  const auto cost = NextCost();
  // Before activation id is 0 and the mark stays off, even if the cost of step 1 is at hand.
  return id > 0 && cost && ItemProxy::Instance()->GetParcelItemNumByID(cost->id) >= cost->num;
}

void ArtifactProxy::OpenView() const {
  SendNotification(id != 0 ? NotificationConstant::SHOW_ARTIFACT_VIEW : NotificationConstant::SHOW_ACTIVATION_ARTIFACT);
}

void ArtifactProxy::SendRoleLv3Up() { Send(msg::C2SRoleLv3Up{}); }

void ArtifactProxy::SendC2SFindRoleData() {
  constexpr int kRoleIdField = 1;
  Send(msg::C2SFindRoleData{.roleId = MyRole().roleid, .fieldMap = {{kRoleIdField, 1}, {kStepField, 1}}});
}

void ArtifactProxy::OnStep(const msg::S2CRoleLv3Up& reply) { SetStep(reply.lv3); }

void ArtifactProxy::OnRoleData(const msg::S2CFindRoleData& data) {
  // The data may be about another role or come without the step field. Taking lv3 from it would
  // then overwrite the own step with a foreign or unset value.
  if (data.roleId == MyRole().roleid && std::ranges::count(data.fieldMap, kStepField, &msg::KvIntInt::key) > 0) {
    SetStep(data.lv3);
  }
}

void ArtifactProxy::SetStep(int step) {
  // The exchange stores the new step and yields the old one, so the flag is set by a difference in
  // either direction. The red points below are refreshed even without one.
  const bool rises = std::exchange(id, step) != step;
  RedPointMgr::UpdatePoint(RedPointType::ARTIFACT);
  RedPointMgr::UpdatePoint(RedPointType::ROLE_ATTRIBUTE);
  if (rises) SendNotification(NotificationConstant::UPDATE_ARTIFACT_INFO);
}

}  // namespace G
