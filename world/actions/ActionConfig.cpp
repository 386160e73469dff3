/*
 * Reads action configurations from JSON, keeps them by role id and indexes their actions. The
 * `Fields` methods tie each key to a member, so the quoted names have to match the data.
 * `BuildIndex` fills the table that `Find` searches and gives each action its animation name and
 * hash. An `ActState` copies those two when it is constructed, so the index has to be built
 * before.
 */
#include "world/actions/ActionConfig.h"

#include "engine/core/Files.h"
#include "world/actions/ActionFile.h"
#include "world/combat/ActBatScriptlet.h"

namespace G {

void ActionInterruptData::Fields(JsonFields& f) {
  f("id", id);
  f("name", name);
  f("actionId", actionId);
  f("beginTime", beginTime);
  f("endTime", endTime);
  f("switchConditions", switchConditions);
}

void ActionEventData::Fields(JsonFields& f) {
  f("id", id);
  f("name", name);
  f("begginTime", begginTime);
  f("eventType", eventType);
  f("strParam", strParam);
  f("intParam", intParam);
}

void BindAttackInfo::Fields(JsonFields& f) {
  f("id", id);
  f("bindAttackId", bindAttackId);
  f("attackRange", attackRange);
  f("overrideEffect", overrideEffect);
  f("bindDelay", bindDelay);
}

void ActionData::Fields(JsonFields& f) {
  f("actionId", actionId);
  f("name", name);
  f("autoLinkActionID", autoLinkActionID);
  f("animName", animName);
  f("animResPath", animResPath);
  f("animSpeed", animSpeed);
  // A curve is a series of keys rather than one value, so it goes through its own helper.
  ActionFile::Keys(f, "animCurve", animCurve);
  f("forceAnimLength", forceAnimLength);
  f("fsmState", fsmState);
  f("level", level);
  f("velocity", velocity);
  f("rotaSpeed", rotaSpeed);
  f("ignoreGravity", ignoreGravity);
  f("canHurt", canHurt);
  f("rotateOnHit", rotateOnHit);
  f("lookTarget", lookTarget);
  f("autoFindTarget", autoFindTarget);
  f("alwaysCanBeInterrupt", alwaysCanBeInterrupt);
  f("chaseDistance", chaseDistance);
  f("indicatorType", indicatorType);
  f("range", range);
  f("castFinishTime", castFinishTime);
  f("animLength", animLength);
  f("interrupts", interrupts);
  f("events", events);
  f("bindAttacks", bindAttacks);
  f("poseEventDatas", poseEventDatas);
}

Ptr<ActionConfig> ActionConfig::GetCfg(int roleId) {
  return ActionFolder<ActionConfig>::Instance().Get("Action/Configs", roleId);
}

Ptr<ActionConfig> ActionConfig::AddTempCfg(const std::vector<ActionID>& actions) {
  const auto config = New<ActionConfig>();
  for (const ActionID id : actions) config->datas.emplace_back(New<ActionData>())->actionId = id;
  auto& loaded = ActionFolder<ActionConfig>::Instance().loaded;
  // Starts at the number of loaded entries and moves up to a free id: with 0, 1 and 3 loaded, 3 is
  // taken and the result is 4.
  config->roleId = static_cast<int>(loaded.size());
  while (!loaded.emplace(config->roleId, config).second) ++config->roleId;
  return config;
}

Ptr<ActionConfig> ActionConfig::AddTempCfg() {
  std::vector<ActionID> all;
  for (const auto& entry : EnumTable(ActionID())) {
    // `max` stands for no action.
    if (entry.value != ActionID::max) all.push_back(entry.value);
  }
  return AddTempCfg(all);
}

Ptr<ActionData> ActionConfig::Find(ActionID id) const {
  const auto found = actionDic.find(id);
  return found == actionDic.end() ? nullptr : found->second;
}

std::string ActionConfig::AnimControllerPath() {
  constexpr std::string_view kFolder = "/Resources/";
  if (animControllerPath.find("Korv") != std::string::npos) {
    // This branch also stores its result in the member, whereas the one below works on a copy.
    return animControllerPath = Format("Assets/YUL/Res/Animator/Role/{0}", Files::NameOf(animControllerPath));
  }
  std::string path = animControllerPath;
  // "A/Resources/B" becomes "A/B". The search goes on one character after the last match, so the
  // slash just written cannot begin another.
  for (auto at = path.find(kFolder); at != std::string::npos; at = path.find(kFolder, at + 1)) {
    path.replace(at, kFolder.size(), "/");
  }
  return path;
}

void ActionConfig::Fields(JsonFields& f) {
  f("roleId", roleId);
  f("roleType", roleType);
  f("animControllerPath", animControllerPath);
  f("attackInterval", attackInterval);
  f("datas", datas);
}

void ActionConfig::BuildIndex() {
  for (const auto& action : datas) {
    if (std::ranges::count(action->events, ActionEventType::addSceneNode, &ActionEventData::eventType) > 0) {
      ActBatScriptlet::Instance();  // the root of its effects is there before the fight
    }
    // Adds to the count without clearing it, so a second run over the same configuration would
    // count its combo steps twice.
    if (IsComboStep(action->actionId)) ++attackActCount;
    // Of two entries with one id the later wins here, while `ActController` builds its action from
    // the first.
    actionDic[action->actionId] = action;
    action->animStateName = EnumName(action->actionId);
    // Made from the name, which therefore has to be set first.
    action->animHash = action->animStateName;
  }
}

}  // namespace G
