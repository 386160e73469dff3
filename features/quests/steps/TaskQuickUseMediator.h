#pragma once

#include "ui/Window.h"

namespace G {

class ItemCell;
struct NewTaskPo;

struct TaskQuickUse : BaseUIView {
  static constexpr char kTemplate[] = "Template/QuickUse/TaskQuickUse";

  Ref<Button> m_Btn, m_BtnClose;
  Ref<Text> caption, m_Desc;
  Ref<ItemCell> m_Item;

  void Fields(Binder& b) override;
};

// Offers the item that a quest has the player use where it collects. Closing drops the quest's script.
class TaskQuickUseMediator : public WindowMediator<TaskQuickUse> {
 public:
  TaskQuickUseMediator();

 private:
  void Show(Row<NewTaskPo> quest);
  void Bind(int taskId);
  void Fill(const NewTaskPo& quest);
};

}  // namespace G
