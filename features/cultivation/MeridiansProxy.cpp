/*
 * Tracks the quest for the twelve meridians: the current table row, the quest's state and the
 * finished tasks. One server answer replaces all three, then the red point and the view are
 * refreshed from them. The red point combines this with the progress kept by NewTaskProxy.
 */
#include "features/cultivation/MeridiansProxy.h"

#include "config/records/TwelveMeridiansActivationPo.h"
#include "features/cultivation/OwnNotes.h"
#include "features/quests/NewTaskProxy.h"
#include "features/quests/TaskVO.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "net/messages/Cultivation.h"
#include "util/Lists.h"

namespace G {

void MeridiansProxy::Init() {
  On(&MeridiansProxy::OnS2CZhengJingResp);
  DataModelManager::RegisterDataModel(this);
}

void MeridiansProxy::Reset() {
  // Until an answer names a row, CurrentPo looks for id 0.
  currentTableId = 0;
  state = State::Running;
  finishTaskIds.clear();
}

Row<TwelveMeridiansActivationPo> MeridiansProxy::CurrentPo() const {
  return FirstWhere(All<TwelveMeridiansActivationPo>(),
                    [this](const auto& row) { return row->normalMeridiansId == currentTableId; });
}

bool MeridiansProxy::IsShowRed() const {
  // Ready needs no look at the tasks; otherwise one task that can be handed in is enough.
  if (state == State::Ready) return true;
  const auto step = CurrentPo();
  return step && std::ranges::any_of(step->meridiansTaskList(), [this](int task) { return CanHandIn(task); });
}

void MeridiansProxy::C2SZhengJingActivityReq() { Send(msg::C2SZhengJingActivityReq{}); }

bool MeridiansProxy::CanHandIn(int taskId) const {
  const auto quest = NewTaskProxy::Instance()->GetTaskVO(taskId);
  // Progress of 5 out of 5 passes, 4 does not, and a finished task never counts again.
  return !isTaskComplete(taskId) && quest &&
         quest->condition >= NewTaskProxy::GetTaskCondtionNum(quest->GetNewTaskPo());
}

void MeridiansProxy::OnS2CZhengJingResp(const msg::S2CZhengJingResp& quest) {
  currentTableId = quest.currentTableId;
  state = static_cast<State>(quest.state);
  // Unreadable parts are skipped, and the set is replaced, not extended.
  const auto finished = text::Ints(quest.finishTaskIds, ',', text::Bad::Skip);
  finishTaskIds = {finished.begin(), finished.end()};
  RedPointMgr::UpdatePoint(RedPointType::MERIDIANS);
  SendNotification(NotificationConstant::UPDATE_MERIDIANS_VIEW);
}

}  // namespace G
