#pragma once

#include "features/quests/NewTaskFinishCondi.h"

namespace G {

// A dungeon that is entered through an NPC, whose function tells how.
class TaskFinishCondi708 : public NewTaskFinishCondi {
 public:
  using NewTaskFinishCondi::NewTaskFinishCondi;

  static bool IsInDungeonOf(const NewTaskPo& quest);  // raises when the table lacks it

 protected:
  void InitActions() override;
  virtual QuestAction DungeonInfoAction() const;

 private:
  std::vector<QuestAction> Actions() const;
  std::vector<QuestAction> ActionsByWindow() const;
};

// The challenge of a stone room. Outside its dungeon a click opens the room.
class TaskFinishCondi739 : public TaskFinishCondi708 {
 public:
  using TaskFinishCondi708::TaskFinishCondi708;

  bool GetClickDoingEnable() override { return !IsInDungeonOf(*m_Task); }
  void DefaultClickDoing() override;

 protected:
  QuestAction DungeonInfoAction() const override;
};

// The raid of the martial trial, which only a captain runs by itself.
class TaskFinishCondi731 : public NewTaskFinishCondi {
 public:
  using NewTaskFinishCondi::NewTaskFinishCondi;

  bool IsAutoExec() const override;
};

// An escort. While it is under way, a click on the quest does nothing.
class TaskFinishCondi745 : public NewTaskFinishCondi {
 public:
  using NewTaskFinishCondi::NewTaskFinishCondi;

  bool GetClickDoingEnable() override;
};

// Collecting: again and again, or once after an item was used or a call was made.
class TaskFinishCondi748 : public NewTaskFinishCondi {
 public:
  using NewTaskFinishCondi::NewTaskFinishCondi;

  static constexpr std::string_view kRepeated = "0", kAfterItem = "1", kAfterCall = "2";  // the row's `para2`

 protected:
  void InitActions() override;
  void Destory(bool isStopAutoBattle) override;

 private:
  static Routine EndCollect(Row<NewTaskPo> quest);
  void AddCollecting();

  RoutineHandle m_Cor;
};

}  // namespace G
