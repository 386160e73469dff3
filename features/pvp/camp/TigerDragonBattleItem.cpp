/*
 * Fills the rows of the battle's tasks from the list that TigerDragonProxy holds. Both the panel
 * inside the battle and the entry window bind their rows with BindRows and draw them with
 * ShowTasks.
 */
#include "features/pvp/camp/TigerDragonBattleItem.h"

#include "config/helpers/StringUtil.h"
#include "config/records/CommonTaskPo.h"
#include "features/items/widgets/ItemCell.h"
#include "features/items/widgets/RewardCells.h"
#include "features/pvp/TigerDragonProxy.h"
#include "ui/Widgets.h"

namespace G {

void TigerDragonBattleItem::ShowTasks(const Rows& rows) {
  const auto& tasks = TigerDragonProxy::Instance().campBattleTask;
  FillCells(rows, static_cast<int>(tasks.size()),
            [&](const TigerDragonBattleItem& row, int i) { row.SetTask(i, tasks.at(i).taskId, tasks.at(i).progress); });
}

void TigerDragonBattleItem::Fields(Binder& b) {
  b.Part(txtTaskName, "TaskName");
  b.Part(txtTaskState, "TaskState");
  b.Parts(awardItemList, "ItemGroup/ItemCell{0}", 1, 4);
}

void TigerDragonBattleItem::SetTask(int index, int taskId, int progress) const {
  const auto task = TigerDragonProxy::GetCommonTaskPoByTaskId(taskId);
  // A task without a record leaves the row's former texts and rewards as they were.
  if (!task) return;
  // The index counts from 0 but is shown from 1: index 0 with progress 3 of 10 ends up as "1", the
  // name and "(3/10)".
  txtTaskName->SetText(Format("{0} {1}({2}/{3})", index + 1, task->taskNameStr(), progress, task->count));
  ShowPart(txtTaskState, progress >= task->count);
  ShowRewards(awardItemList, StringUtil::GetIdNumberVoList(task->award));
}

}  // namespace G
