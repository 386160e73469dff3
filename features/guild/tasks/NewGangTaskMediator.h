#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

class ChestItem;
class CommonProgressBar;
class ItemIconCell;
struct NewGangTaskInfo;
struct NewGangTaskProgress;

// The offer of one grade.
struct NewGangTaskItem : Component {
  std::vector<Ref<SceneNode>> stars;
  std::vector<Ref<ItemIconCell>> items;
  Ref<Text> txtNum;
  Ref<SceneNode> alreadyGet, txtCantGet;
  Ref<Button> btnGetTask;

  void Fields(Binder& b) override;
  void UpdateTaskInfo(const NewGangTaskInfo& info);
};

struct NewGangTaskView : BaseUIView {
  static constexpr char kTemplate[] = "Template/GangTask/NewGangTaskView";

  Ref<Button> btnClose, btnTips;
  Ref<SceneNode> tip;
  std::vector<Ref<NewGangTaskItem>> taskItems;
  Ref<Text> txtRestGetChance;
  Ref<CommonProgressBar> progressBar;
  std::vector<Ref<Text>> progressTexts;
  std::vector<Ref<ChestItem>> chests;

  void Fields(Binder& b) override;
  void Created() override;
};

// The board on which a member takes one of the guild's tasks, and the chests for those that all have finished.
class NewGangTaskMediator : public WindowMediator<NewGangTaskView> {
 public:
  NewGangTaskMediator();

 private:
  void Show();
  void Close() { view.Close(); }
  void MarkNewWeek();
  void ShowTasks();
  void ShowProgress();
  static void ShowChest(ChestItem& item, const NewGangTaskProgress& chest, int place);
  static float Fill(const std::vector<NewGangTaskProgress>& chests, int finished);
};

}  // namespace G
