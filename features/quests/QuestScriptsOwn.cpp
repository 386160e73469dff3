/*
 * Builds the table of quest scripts that pick their starting step, or make their condition object,
 * with code of their own. Each entry ties a finish condition to a path, to its actions where the
 * quest's row doesn't supply them, and to optional functions. The startAt functions defined here
 * return a position among the actions: 0 for the whole way, more when the hero is already where
 * the first steps would lead. They compare the current scene with one from a parameter, a dungeon
 * row or the quest, so a current scene must exist when they run.
 */
#include "config/define/SystemParamType.h"
#include "config/records/DungeonPo.h"
#include "config/records/NewTaskPo.h"
#include "config/records/SystemParamPo.h"
#include "features/quests/QuestScripts.h"
#include "features/quests/scripts/TaskFinishCondis.h"
#include "world/scene/SceneController.h"

namespace G {
namespace QuestStarts {
namespace {

// Counted from 0: in Run2NpcAction, ShowDialogsByNpcAction, DoNothingAction it picks
// DoNothingAction. Whoever reorders such actions must check this number too.
constexpr int kInside = 2;  // behind the walk to the NPC and the way in

// A quest that is started in its scene skips the way there.
int SkipIn(int scene, int cursor) { return SceneController::curScenePo->id == scene ? cursor : 0; }

// Also serves conditions 731 and 739, though the test belongs to 708. For WuZhengQin the result 2
// means StartAutoFightAction.
int OfDungeon(const NewTaskPo& quest) { return TaskFinishCondi708::IsInDungeonOf(quest) ? kInside : 0; }

int OfFirstDuel(const NewTaskPo&) { return SkipIn(ParamInt(SystemParamType::FristPVP_SceneId), kInside); }

// The parameter names a dungeon, not a scene, so the scene comes from the dungeon's row.
int OfFirstDungeon(const NewTaskPo&) {
  const int id = ParamInt(SystemParamType::FristPVE_DID);
  const auto dungeon = Find<DungeonPo>(id);
  if (!dungeon) throw Fault(Format("DungeonPo {0}不存在", id));
  return SkipIn(dungeon->sceneId, kInside);
}

// Only one action, the request, comes before DoNothingAction, hence 1: in the camp's scene the
// request is skipped.
int OfCampScene(const NewTaskPo& quest) { return SkipIn(quest.CampScene, 1); }

// Gives the condition classes one common signature, so that the table can hold their makers side
// by side.
template <class Script>
Ptr<NewTaskFinishCondi> Make(Row<NewTaskPo> quest, const QuestScript& script) {
  return New<Script>(quest, script);
}

}  // namespace
}  // namespace QuestStarts

std::span<const QuestScript> QuestScripts::WithOwnLogic() {
  using namespace QuestActions;
  using namespace QuestStarts;
  using C = TaskFinishCondi;
  using Path = QuestScript::Path;
  // Static because the returned span only points at the array; a local one would be gone on
  // return.
  static const QuestScript kScripts[] = {
      {.conditions = {C::FakePVP},
       .path = Path::Auto,
       .actions = {Run2NpcAction, ShowDialogsByNpcAction, DoNothingAction},
       .startAt = OfFirstDuel},
      {.conditions = {C::FakePVE},
       .path = Path::Auto,
       .actions = {Run2NpcAction, ShowDialogsByNpcAction, DoNothingAction},
       .startAt = OfFirstDungeon},
      {.conditions = {C::EnterFakePVP},
       .path = Path::Auto,
       .actions = {SendRequestAction, DoNothingAction},
       .startAt = OfCampScene},
      {.conditions = {C::ViewSceneAndPlayAni},
       .path = Path::Auto,
       .actions = {Run2OperationPointAction, ShowGeneralOperationAction},
       .startAt = FromTheStart},
      {.conditions = {C::WuZhengQin},
       .path = Path::Auto,
       .actions = {Run2NpcAction, ClickNpcEnterRaidAction, StartAutoFightAction},
       .startAt = OfDungeon,
       .make = Make<TaskFinishCondi731>},
      {.conditions = {C::Esort},
       .path = Path::Auto,
       .actions = {Run2NpcAction, ShowAlertAction, NotifyServerTaskFinishAction},
       .startAt = BesideNpc,
       .make = Make<TaskFinishCondi745>},
      // These take their actions from the quest's row.
      {.conditions = {C::FinishCopy}, .path = Path::Auto, .startAt = OfDungeon, .make = Make<TaskFinishCondi708>},
      {.conditions = {C::FinishTorvinDao}, .path = Path::Auto, .startAt = OfDungeon, .make = Make<TaskFinishCondi739>},
      {.conditions = {C::Collect}, .path = Path::Auto, .make = Make<TaskFinishCondi748>},
  };
  return kScripts;
}

}  // namespace G
