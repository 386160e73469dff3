#pragma once

#include "features/welfare/ChengZhangProxy.h"
#include "ui/Window.h"
#include "ui/lists/LoopItem.h"

namespace G {

struct ChengZhangBtn;

struct GrowthChapterItem : LoopItem {
  // A chapter in the menu.
  struct Data {
    std::string name, level;
    bool open = false, chosen = false, waits = false;  // with something to take
    std::function<void()> choose;
  };

  Ref<Button> button;
  Ref<Text> txtName, txtLevel;
  Ref<SceneNode> mark, lock, redPoint;

  void Fields(Binder& b) override;
  void ScrollCellContent(const List<Any>& obj) override;
};

struct GrowthTaskItem : LoopItem {
  struct Data {
    int chapter = 0;
    Row<GrowTaskPo> po;
    ChengZhangRengWuVo state;
  };

  Ref<Image> icon;
  Ref<Text> txtName, txtDes, txtProgress, txtScore;
  Ref<SceneNode> rewards, taken;
  Ref<ChengZhangBtn> btnGo;
  Ref<Button> btnTake;

  void Fields(Binder& b) override;
  void ScrollCellContent(const List<Any>& obj) override;
};

// A reward for so much score.
struct GrowthBoxItem : Component {
  Ref<SceneNode> reward, taken;
  Ref<Text> txtScore;
  Ref<Button> btnTake;

  void Fields(Binder& b) override;
  void Show(const GrowTaskPo& box) const;
};

struct GrowthTasksView : BaseUIView {
  static constexpr char kTemplate[] = "Template/GrowthTasks/GrowthTasksView";

  Ref<Button> btnClose, btnChapter;
  Ref<LoopList> chapters, tasks;
  Ref<SceneNode> closed, chapterRewards, chapterTaken;
  Ref<Text> txtScore, txtTime;
  std::vector<Ref<GrowthBoxItem>> boxes;

  void Fields(Binder& b) override;
};

// The growth tasks: chapters of tasks, with a reward for each task, for each chapter and for the score.
class GrowthTasksMediator : public WindowMediator<GrowthTasksView> {
 public:
  GrowthTasksMediator();

 private:
  void Open();
  void Update();
  void RewardTaken();
  void ShowChapters();
  void ShowTasks();
  void ShowBoxes() const;
  void ShowTime() const;

  int chapter_ = 0;
};

}  // namespace G
