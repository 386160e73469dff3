#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

class ItemCell;

// A task of the tiger-dragon battle, with its progress and rewards.
struct TigerDragonBattleItem : Component {
  using Rows = std::vector<Ref<TigerDragonBattleItem>>;

  Ref<Text> txtTaskName, txtTaskState;
  std::vector<Ref<ItemCell>> awardItemList;

  static void BindRows(Binder& b, Rows& rows) { b.Parts(rows, "TaskPanel/listContainer/MultiList/TaskItem{0}", 1, 4); }
  static void ShowTasks(const Rows& rows);  // the player's

  void Fields(Binder& b) override;
  void SetTask(int index, int taskId, int progress) const;
};

}  // namespace G
