#pragma once

#include "ui/lists/MultiSizeVerticalListRender.h"

namespace G {

class FlyShoes;
class ITriggerTask;
struct TaskEntryKind;

// A quest in the tracker. Its lines and its click are those of its `TaskEntryKind`; the caches of all kinds stand in
// the template "UI/NewTask/TaskEntries".
class MultiNewTaskItem : public MultiSizeItem {
 public:
  Ref<Image> m_RectBg;  // takes the clicks
  Ref<Text> m_TxtTaskName, m_TxtTaskDes;
  Ref<SceneNode> m_GoAutoExec;
  Ref<FlyShoes> m_FlyShoes;

  void OnRender() override;
  Vector2 GetSize() override;
  void ResetFromCache() override;

 protected:
  void Fields(Binder& b) override;
  void Started() override;
  void Frame() override;

  Ptr<ITriggerTask> Quest() const;
  bool RunsByItself() const;

 private:
  const TaskEntryKind& Kind() const;
  void OnClick();
};

// Draws the eye to a quest that has just come.
class MultiNewTaskMainLineItem : public MultiNewTaskItem {
 public:
  Ref<SceneNode> m_GoNewEffect, m_GoGuideEffect;

  void OnRender() override;

 protected:
  void Fields(Binder& b) override;
};

// A bounty, with a bar for its progress.
class MultiNewTaskRewardItem : public MultiNewTaskItem {
 public:
  Ref<Image> m_ImgBar;

  void OnRender() override;
  Vector2 GetSize() override;

 protected:
  void Fields(Binder& b) override;
};

}  // namespace G
