#pragma once

#include "ui/Window.h"
#include "ui/lists/LoopItem.h"

namespace G {

struct NewStrongPo;

// A category of the guide.
struct StrongerTagVO {
  Row<NewStrongPo> po;  // its first row
  bool selected = false;
  std::function<void(int category)> select;
};

struct StrongerTagLoopItem : LoopItem {
  Ref<Button> button;
  Ref<Text> label;
  Ref<SceneNode> mark;

  void Fields(Binder& b) override;
  void ScrollCellContent(const List<Any>& obj) override;
};

// What both kinds of entries have: a picture, a description and the way to the feature.
struct StrongerLoopItem : LoopItem {
  Ref<Image> icon;
  Ref<Text> txtDes;
  Ref<Button> btnGo;
  Row<NewStrongPo> po;

  void Fields(Binder& b) override;
  void ScrollCellContent(const List<Any>& obj) override;
};

// The power of one system against its maximum. It looks again every thirty frames, for answers that come late.
struct StrongerPowerLoopItem : StrongerLoopItem {
  Ref<Text> txtName, txtPowerDes, txtPowerValue;
  Ref<Image> bar;

  void Fields(Binder& b) override;
  void ScrollCellContent(const List<Any>& obj) override;
  void Frame() override;
  void ShowPower() const;
};

// A hint, rated by stars.
struct StrongerResourceLoopItem : StrongerLoopItem {
  Ref<Text> txtGo;
  std::vector<Ref<SceneNode>> stars;

  void Fields(Binder& b) override;
  void ScrollCellContent(const List<Any>& obj) override;
};

struct StrongerView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Stronger/StrongerView";

  Ref<LoopList> loopTag, loopPower, loopResource;
  Ref<Text> txtPower, txtRecommend;
  std::vector<Ref<SceneNode>> ratings;
  Ref<Button> btnClose, btnTasks;
  Ref<SceneNode> tasksDot;

  void Fields(Binder& b) override;
  void SetData(int category, const std::function<void(int)>& select) const;
  void ShowTotal() const;
};

// The guide that tells how strong the role is for its level, and where it can grow.
class StrongerMediator : public WindowMediator<StrongerView> {
 public:
  static constexpr char NAME[] = "StrongerMediator";

  StrongerMediator();

 private:
  void Select(int category);
  void Show();
  void Fill();
  void OnPowerChanged();
  void ShowTasksDot(int lit) { view->tasksDot->SetActive(lit != 0); }
  void Close() { view.Close(); }

  int _curType = 0;
};

}  // namespace G
