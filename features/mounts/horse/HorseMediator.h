#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"
#include "ui/tabs/TabHost.h"

namespace G {

class HorseModelView;

class HorseView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "Template/Horse/HorseView";

  struct Tab {
    Ref<Button> button;
    Ref<SceneNode> on, icon;
    Ref<Text> caption;
  };
  std::array<Tab, 4> tabs;
  Ref<Button> btnClose, btnRotate, btnHandbook;
  Ref<Text> txtbattlePower;
  Ref<HorseModelView> horseModelView;
  Ref<SceneNode> parent;

  void SetBtnState(int index);
  void Slide(bool left);  // to the left, the model makes room for the pages
  void ShowPower();

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Frame() override;

 private:
  void Rotate();

  bool isLeft_ = true;
  float lastAnimTime = 0;
};

// The mount window: the model of the mount that is looked at, and four pages of other controllers.
class HorseMediator : public WindowMediator<HorseView> {
 public:
  HorseMediator();

 private:
  enum { kGrade, kSelect, kControl, kMaster };
  static const std::array<TabPage, 4> kPages;

  void Show(int asked, const Str& horseId);
  void BindEvent();
  void OpenSystem();
  void SelectView(int index, const Str& horseId = {});
  void SetHorseModel();
  void SetBattlePower();
  void OnHandbookChanged();
  void OnHeroCreated();
  void CloseView();
  void Closed() override;

  TabHost pages_;
  std::string wantedHorse_;  // for the page of the collection
};

struct HorsePanelView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Horse/HorsePanelView";

  Ref<Button> btnClose;
  Ref<SceneNode> tabParent;

  void Fields(Binder& b) override;
};

// Holds the handbook of the mounts.
class HorsePanelMediator : public WindowMediator<HorsePanelView> {
 public:
  HorsePanelMediator();

 private:
  void Show();
  void HideView() { view.Close(); }

  TabHost pages_;
};

}  // namespace G
