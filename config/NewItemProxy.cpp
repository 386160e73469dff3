#include "config/NewItemProxy.h"

#include "config/ItemManager.h"
#include "config/records/AiClassPo.h"
#include "config/records/AiNamePo.h"
#include "config/records/AiPo.h"
#include "config/records/AiPropertyPo.h"
#include "config/records/AttributePo.h"
#include "config/records/CareerPo.h"
#include "config/records/CharacterEffectPo.h"
#include "config/records/CharacterPo.h"
#include "config/records/CommonTaskPo.h"
#include "config/records/FlyingEffectPo.h"
#include "config/records/InstanceAiPo.h"
#include "config/records/MonsterPropertyPo.h"
#include "config/records/NewLvConfigPo.h"
#include "config/records/NewMonsterPo.h"
#include "config/records/NewStrongPo.h"
#include "config/records/NewTaskPo.h"
#include "config/records/RelivePo.h"
#include "config/records/ResourcePo.h"
#include "config/records/RobotPo.h"
#include "config/records/RoleStepAtbPo.h"
#include "config/records/RoleStepPo.h"
#include "config/records/ScenePo.h"
#include "config/records/SchoolPo.h"
#include "config/records/SelectNodePo.h"
#include "config/records/StateLevelPo.h"
#include "config/records/StrongerPo.h"
#include "config/records/StrongleveLPo.h"
#include "config/records/SystemParamPo.h"
#include "framework/KFramework.h"
#include "resource/bundles/AssetProxy.h"

namespace G {

template <class... Records>
static void AddGroups(bool isGlobal = false) {
  (KFramework::ItemManager().AddStaticGroup(F::Item::StaticGroup<Records>::Get(), isGlobal), ...);
}

// In the order of loading.
void NewItemProxy::Init() {
  KFramework::ItemManager().SetItemGroupHelper([](std::string_view table) -> std::optional<std::string> {
    const auto asset = AssetProxy::LoadConfigSync(table);
    return asset ? std::optional(asset->bytes) : std::nullopt;
  });

  AddGroups<AiClassPo, AiNamePo, AiPo, AiPropertyPo, AttributePo, CareerPo, CharacterEffectPo, CharacterPo,
            FlyingEffectPo, InstanceAiPo, MonsterPropertyPo, NewLvConfigPo, NewMonsterPo, NewTaskPo, RelivePo,
            ResourcePo, RobotPo, RoleStepAtbPo, RoleStepPo, ScenePo, SchoolPo, StrongerPo, SystemParamPo, NewStrongPo,
            StrongleveLPo, StateLevelPo, SelectNodePo, CommonTaskPo>();
}

void NewItemProxy::Load() { KFramework::ItemManager().LoadAll(); }

}  // namespace G
