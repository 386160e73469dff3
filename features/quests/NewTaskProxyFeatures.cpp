/*
 * Answers what single features ask about quests: the camps' battle, the hero's disguise,
 * experience and stone room quests, automatic submission, dialog lines and NPC positions. The
 * quest questions read `m_TaskList` or go through `FirstActive`, and the rest comes from
 * configuration, scene data or the device's preferences. Of the proxy's own state, just the two
 * battle replies change anything: the count of kills in a row and the table of camp figures.
 */
#include "config/SceneDeployEntitiesPo.h"
#include "config/StaticGroup.h"
#include "config/records/NewLinesPo.h"
#include "config/records/NewMonsterPo.h"
#include "config/records/NewTaskPo.h"
#include "config/records/SystemParamPo.h"
#include "config/records/WuXueLevelPo.h"
#include "engine/device/Preferences.h"
#include "features/pvp/CampFightResultVO.h"
#include "features/pvp/PvpNotes.h"
#include "features/quests/NewTaskProxy.h"
#include "features/quests/OwnNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "ui/dialogs/PopTips.h"
#include "util/Lists.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneType.h"

namespace G {

// The result panel opens in whatever scene; the count is kept in the camps' battle alone. Two
// kills show 1 and 2, a death sets the count to 0 without a panel, and the next kill shows 1
// again.
void NewTaskProxy::OnResponsePvpKillInfo(const Ptr<CampFightResultVO>& kill) {
  SendNotification(NotificationConstant::OPEN_CAMPFIGHTRESULTPANEL, kill);
  const auto scene = SceneController::curScenePo;
  if (!scene || scene->type != SceneType::CampBattle) return;
  if (kill->m_Type == CampFightResultVO::kWasKilled) return ClearCampKillCount();
  SendNotification(NotificationConstant::OPEN_CAMPKILLCOUNTPANEL, ++m_CampKillCount);
}

void NewTaskProxy::OnResponseCampInfo(int exp, int lv, int bekill, int kill) {
  // Replaced as a whole. Readers of `GetCampInfoTable` find the figures by these keys, so a
  // changed key must be changed there, too.
  m_hasCampTable = {{"exp", exp}, {"lv", lv}, {"bekill", bekill}, {"kill", kill}};
  SendNotification(NotificationConstant::UPDATA_CAMPFIGHTINFO);
}

bool NewTaskProxy::DisguisesHere(const NewTaskPo& quest) {
  constexpr int kDisguiseSceneParam = 366;
  const auto scene = SceneController::curScenePo;
  // The scene is null before the first one has loaded, and then there is no disguise.
  return scene && scene->id == ParamInt(kDisguiseSceneParam) && !quest.changeResource.Empty();
}

Ptr<ITriggerTask> NewTaskProxy::GetCamouflageMainLineTask() const {
  return FirstActive([](const ITriggerTask& quest) {
    return quest.GetTaskType() == TaskType::MainLine && DisguisesHere(*quest.GetNewTaskPo());
  });
}

bool NewTaskProxy::IsCamouflageState(bool isShowTip) const {
  if (!GetCamouflageMainLineTask()) return false;
  if (isShowTip) Tip(21800134);
  return true;
}

bool NewTaskProxy::ContainsTeacherTask() const {
  return std::ranges::any_of(m_TaskList, [](const auto& quest) { return quest->GetTaskType() == TaskType::Shi; });
}

std::vector<Ptr<TaskVO>> NewTaskProxy::GetExperienceTask() const {
  // A copy, so that the filter and the sorting leave the proxy's list and its order of arrival
  // alone.
  auto quests = m_TaskList;
  std::erase_if(quests, [](const auto& quest) { return quest->GetTaskType() != TaskType::EXPERIENCE; });
  StableSort(quests, &SortReprienceTask);
  return quests;
}

// Tuples compare from the left, and false comes before true: a quest at its count leads, then the
// higher `labelType`, then the lower id. So (false, -1, 9) stands before (true, -3, 2).
int NewTaskProxy::SortReprienceTask(const Ptr<TaskVO>& a, const Ptr<TaskVO>& b) {
  const auto rank = [](const TaskVO& quest) {
    const auto row = quest.GetNewTaskPo();
    return std::tuple(quest.condition != row->taskCondtionNum, -row->labelType, row->id);
  };
  return rank(*a) < rank(*b) ? -1 : 1;
}

// A count beyond the target is enough as well. The target comes from `GetTaskCondtionNum`, as for
// some conditions it isn't in `taskCondtionNum`.
bool NewTaskProxy::GetCanReceiveExperienceTask() const {
  return std::ranges::any_of(m_TaskList, [](const auto& quest) {
    return quest->GetTaskType() == TaskType::EXPERIENCE && quest->status == ITriggerTask::kRunning &&
           quest->condition >= GetTaskCondtionNum(quest->GetNewTaskPo());
  });
}

// A level condition keeps its target in `para1`: 40 there means 40 to reach. The two conditions
// below it are met or not, so their target is 1 whatever the row says.
int NewTaskProxy::GetTaskCondtionNum(Row<NewTaskPo> po) {
  switch (TaskFinishCondi{po->taskCondition}) {
    case TaskFinishCondi::IsRoleLevel:
      return po->para1;
    case TaskFinishCondi::MainLine:
    case TaskFinishCondi::UnlockJingMai:
      return 1;
    default:
      return po->taskCondtionNum;
  }
}

std::string NewTaskProxy::GetCurStoneRoomChallengeConditionDes(const TaskVO& taskVo) {
  if (taskVo.GetTaskType() != TaskType::STONE_ROOM) return {};
  return Format("<color=#BD470DFF>{0}</color>", StoneRoomChallenge(taskVo));
}

Str NewTaskProxy::StoneRoomChallenge(const TaskVO& quest) {
  // Fills the quest's text in a fixed order: what has been reached, then the three parameters.
  // Texts named by `taskDescId` have to keep to it.
  const auto describe = [row = quest.GetNewTaskPo()](const auto& reached) {
    return Format(KLocalization::GetLocalString(row->taskDescId), reached, row->para1, row->para2, row->para3);
  };
  switch (quest.GetCondition()) {
    case TaskFinishCondi::WuXueXiuWei: {
      // Here `condition` is the id of a level row, not a count. An id without a row gives a fixed
      // text in place of the description.
      const auto level = Find<WuXueLevelPo>(quest.condition);
      if (!level) return KLocalization::GetLocalString(20800009);
      return describe(level->FullName());
    }
    case TaskFinishCondi::RoleLevel:
      // Shows the role's present level and not the progress stored in the quest.
      return describe(RoleInfoProxy::GetRankLevelStrByLv2(MyRole().level));
    default:
      return describe(quest.condition);
  }
}

// Stored the other way round, so that a role who never chose has it on.
bool NewTaskProxy::GetSubmitAutoState() { return Preferences::Int(SubmitAutoKey()) == 0; }

void NewTaskProxy::SetSubmitAutoState(bool value) { Preferences::SetInt(SubmitAutoKey(), value ? 0 : 1); }

// The role's id is part of the key, so roles on one device choose separately: role 12 uses
// "SubmitAutoState12".
std::string NewTaskProxy::SubmitAutoKey() { return Format("SubmitAutoState{0}", MyRole().roleid); }

// Goes through the whole table on each call. It raises rather than return an empty list, so
// callers may count on a first line.
std::vector<Row<NewLinesPo>> NewTaskProxy::GetNewLinesByEventID(int eventID) {
  std::vector<Row<NewLinesPo>> lines;
  for (const Row<NewLinesPo> line : All<NewLinesPo>()) {
    if (line->eventId == eventID) lines.push_back(line);
  }
  if (lines.empty()) throw Fault(Format("@策划检查对话配置 NewLinesPo is null eventID={0}", eventID));
  StableSort(lines, [](const auto& a, const auto& b) { return a->textOrder - b->textOrder; });
  return lines;
}

// Loads the scene's entities anew for the look-up and takes the first match. A zero vector stands
// for a scene without a list as well as for an NPC that isn't in it, and can't be told from one
// placed at the origin.
Vector3 NewTaskProxy::getNpcPosition(int sceneId, int npcId) {
  SceneDeployEntitiesPo scene;
  scene.LoadSceneEntity(sceneId);
  if (!scene.sceneDeployEntityRecordPoList) return {};
  for (const auto& entity : scene.sceneDeployEntityRecordPoList) {
    if (entity->monsterid == npcId) return entity->Position();
  }
  return {};
}

}  // namespace G
