#pragma once

#include <set>

#include "framework/DataModelManager.h"
#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

class ExtendImage;
class OutLine;
class TaskVO;
struct NewTaskPo;
struct TwelveMeridiansActivationPo;

// One task of the quest that opens a meridian.
struct MeridiansItem : Component {
  Ref<Button> btnReceive, btnGo;
  Ref<Text> txtTarget;
  Ref<SceneNode> rewardImage;
  Ref<ExtendImage> imgIcon;

  void SetData(Row<NewTaskPo> task) const;
  void Fields(Binder& b) override;

 private:
  static std::string CountText(Row<NewTaskPo> task, int count);
  static void Go(Ptr<TaskVO> quest);
};

struct MeridiansView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Meridians/MeridiansView";
  static constexpr int kTasks = 6;

  Ref<Button> btnClose, btnActivation;
  Ref<ExtendImage> pic;
  Ref<SceneNode> effectRoot;
  // For each task: its row, its shard of the picture with the glow, and the line between the two.
  std::vector<Ref<MeridiansItem>> list;
  std::vector<Ref<ExtendImage>> suiList;
  std::vector<Ref<OutLine>> glowList;
  std::vector<Ref<SceneNode>> lineList;

  void Fields(Binder& b) override;
};

// The window of the quest that opens the twelve meridians.
class MeridiansMediator : public WindowMediator<MeridiansView>, public IDataModel {
 public:
  MeridiansMediator();
  void Reset() override { listCompleteMeridiansPatch.clear(); }

 private:
  static constexpr char kEffect[] = "activationBtn";

  void Show();
  void OnQuestChanged();
  void UpdateView();
  void ShowTask(const TwelveMeridiansActivationPo& step, int k);
  void Activate();
  void OnActivity();
  void CloseView() { view.Close(); }

  std::set<int> listCompleteMeridiansPatch;  // the shards that have lit up before
  bool activating_ = false;
};

}  // namespace G
