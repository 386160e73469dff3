#pragma once

#include "features/welfare/trail/ExperienceTaskView.h"
#include "ui/Window.h"

namespace G {

struct ExperiencePo;
struct ExperienceTaskShowVo;

// The panel in the trail's window: the map of a chapter and, in the current one, what the stage asks and gives.
class ExperienceTaskMediator : public WindowMediator<ExperienceTaskView> {
 public:
  ExperienceTaskMediator();

 private:
  void ShowView(const Ptr<ExperienceTaskShowVo>& vo);
  void ShowNext();
  void UpdateView();
  void SetXueWeiItems();
  void SetState();
  void ShowInfo(const ExperiencePo& stage);
  void RefreshTask(const ExperiencePo& stage);
  void OnQuestsChanged();

  int _contextId = 0;  // the chapter that is shown
};

}  // namespace G
