/*
 * Declares one window class for team activities, with a thin subclass for each activity. The view
 * subclasses add just a template path, so the shared mediator can work with the base view, and the
 * mediator subclasses add just a constructor that supplies the Panel.
 */
#pragma once

#include "ui/Window.h"

namespace G {

struct TeamActivityView : BaseUIView {
  Ref<Button> BtnCloseClick, BtnCreateTeamClick, BtnFastJoinClick, BtnGetTaskClick;
  Ref<Text> TxtNum, TxtDes1, TxtDes2;
  Ref<SceneNode> GobjGridReward;

  void Fields(Binder& b) override;
};

struct FuDiDongTianView : TeamActivityView {
  static constexpr char kTemplate[] = "Template/FuDiDongTian/FuDiDongTianView";
};

struct KillBadPersonView : TeamActivityView {
  static constexpr char kTemplate[] = "Template/KillBadPerson/KillBadPersonView";
};

// The way into an activity for teams: found one, join one, or take the task with the one at hand.
class TeamActivityMediator : public WindowMediator<TeamActivityView> {
 public:
  static bool isHaveMyTeam(int needNum, bool isTip);

 protected:
  // What sets one activity's window apart from another's. The path is a bare pointer, so it must
  // outlive the mediator; the static kTemplate arrays do.
  struct Panel {
    int activity;
    const char* path;
    NoteName<> openName, refreshName;
    int firstText, secondText;
  };

  TeamActivityMediator(std::string_view name, const Panel& panel);

 private:
  void Show();
  void Init();
  void Update();
  void OnClickBtnCreateTeam();
  void OnClickBtnFastJoin();
  void OnClickBtnGetTask();
  static bool RequireNoTeam();

  const Panel panel_;
};

class FuDiDongTianMediator : public TeamActivityMediator {
 public:
  FuDiDongTianMediator();
};

class KillBadPersonMediator : public TeamActivityMediator {
 public:
  KillBadPersonMediator();
};

}  // namespace G
