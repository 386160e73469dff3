/*
 * Walks an NPC from point to point and, when none is left, moves its quest on and destroys the
 * NPC. Frame drives updateMove, which steers to the front of listPath and drops that point once it
 * is reached; the emptied list leads to Arrive. The end of the NPC also deletes the finish
 * condition of its quest.
 */
#include "world/characters/PatrolNPC.h"

#include "config/records/NewMonsterPo.h"
#include "config/records/NewTaskPo.h"
#include "features/quests/NewTaskFinishCondi.h"
#include "features/quests/NewTaskProxy.h"
#include "util/RateGate.h"
#include "world/characters/SceneNodeFactory.h"

namespace G {

void PatrolNPC::Frame() {
  NPC::Frame();
  if (!hasDestroyed && !listPath.empty()) updateMove();
}

void PatrolNPC::Destroyed() {
  NPC::Destroyed();
  if (taskID != 0) NewTaskFinishCondi::Delete(taskID);
}

void PatrolNPC::updateMove() {
  constexpr float kThere = 1;
  constexpr int kLookFrames = 3;
  // The exchange gives the order to run once for each point.
  if (!std::exchange(moving, true)) RunToPoint(listPath.front());
  if (Distance(Position(), listPath.front()) > kThere || !EveryNth(kLookFrames)) return;
  listPath.erase(listPath.begin());
  moving = false;
  if (listPath.empty()) Arrive();
}

// Whoever has begun another errand meanwhile has escorted him all the same.
static void EndEscort(int taskID) {
  const auto quest = NewTaskProxy::Instance()->GetITriggerTask(taskID);
  const bool followed =
      NewTaskFinishCondi::IsNewTaskCondiActive(taskID) && NewTaskFinishCondi::Get(taskID)->GetActionProcess() > 0;
  if (followed || !quest) return NewTaskProxy::Move2NextTriggerAndExecute(taskID);
  NewTaskProxy::RequestTaskNotify(quest->GetNewTaskPo()->taskCondition, quest->GetNewTaskPo()->para1);
}

void PatrolNPC::Arrive() {
  // The quest is settled first, because Destroyed deletes the condition that EndEscort still
  // reads.
  if (taskID != 0) EndEscort(taskID);
  SceneNodeFactory::delPatroling(monsterPo->id, taskID);
  Destroy(RefTo(&Node()));
}

}  // namespace G
