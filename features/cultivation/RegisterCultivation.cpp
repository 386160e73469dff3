#include "engine/Engine.h"
#include "features/cultivation/AngerProxy.h"
#include "features/cultivation/JingMaiProxy.h"
#include "features/cultivation/RoleWuXueSlotProxy.h"
#include "features/cultivation/SkillMessage.h"
#include "features/cultivation/SkillProxy.h"
#include "features/cultivation/SkillTipContentHandler.h"
#include "features/cultivation/widgets/RoleWuXueSlot.h"
#include "features/cultivation/widgets/SkillInfoDesItem.h"
#include "features/cultivation/widgets/SkillMiniTipsView.h"
#include "framework/Provide.h"
#include "net/CommandManager.h"
#include "net/wire/ProtocolOut.h"

namespace G {

void RegisterCultivation() {
  Provide<AngerProxy>();
  Provide<JingMaiProxy>();
  Provide<RoleWuXueSlotProxy>();
  Provide<SkillProxy>();
  engine::Register<RoleWuXueSlot>("RoleWuXueSlot");
  engine::Register<SkillInfoDesItem>("SkillInfoDesItem");
  engine::Register<SkillMiniTipsView>("SkillMiniTipsView");
  PropTip::AddContent<SkillTipContentHandler>(TipContent::Skill);

  CommandManager::Bind(ProtocolOut::CMD_ANGER_INFO, &Message::AngerMessage::GetAngerInfo);

  using Message::SkillMessage;
  CommandManager::Bind(ProtocolOut::CMD_SKILLPOSITION_ATTR, &SkillMessage::skillPositionAttr);
  CommandManager::Bind(ProtocolOut::CMD_SKILLPOSITION_INFO, &SkillMessage::skillPointInfo);
  CommandManager::Bind(ProtocolOut::CMD_SCHOOL_PRE, &SkillMessage::SkillGenrePreview);
  CommandManager::Bind(ProtocolOut::CMD_SCHOOL_SKILL_UPDATE, &SkillMessage::SkillGenreUpdate);
  CommandManager::Bind(ProtocolOut::CMD_SCHOOL_POINT, &SkillMessage::SkillGenrePoint);
  CommandManager::Bind(ProtocolOut::CMD_SCHOOL_SWITCH, &SkillMessage::SkillGenreSwitch);
  CommandManager::Bind(ProtocolOut::CMD_SCHOOL_MAX_LV_BY_ITEM, &SkillMessage::SkillGenreNew);
  CommandManager::Bind(ProtocolOut::CMD_LIFESKILL_PRE, &SkillMessage::LifeSkillPreview);
  CommandManager::Bind(ProtocolOut::CMD_LIFESKILL_EXP, &SkillMessage::LifeSkillExp);
  CommandManager::Bind(ProtocolOut::CMD_LIFESKILL_NEW, &SkillMessage::LifeSkillNew);
  CommandManager::Bind(ProtocolOut::CMD_LIFESKILL_USE, &SkillMessage::LifeSkillUse);
  CommandManager::Bind(ProtocolOut::CMD_TRAIN_PRE, &SkillMessage::SkillTrainPreview);
  CommandManager::Bind(ProtocolOut::CMD_TRAIN_EXP, &SkillMessage::SkillTrainLevelUp);
  CommandManager::Bind(ProtocolOut::CMD_TRAIN_POINT, &SkillMessage::SkillTrainUpdate);
  CommandManager::Bind(ProtocolOut::CMD_TRAIN_RESET, &SkillMessage::SkillTrainReset);
  AtReset([] { SkillMessage::isReset = false; });
}

}  // namespace G
