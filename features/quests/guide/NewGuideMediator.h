#pragma once

#include "features/quests/guide/NewGuideView.h"
#include "ui/Window.h"

namespace G {

// Shows the steps of the guide, and ends each in the way of its type.
class NewGuideMediator : public WindowMediator<NewGuideView> {
 public:
  static constexpr char NAME[] = "NEWGUIDEMEDIATOR";
  static Ref<NewGuideMediator> Instance();

  NewGuideMediator();

  bool IsPointing() const { return view && view->guide->ActiveInScene(); }

 private:
  void showView(const Row<NewGuidePo>& step);
  void closeGuide(bool tapped);
  void OnTapped();
  void OnInterrupted();
  void closeAngerGuide();
  void OnFinishButton(int guideId);
  void OnQuestAdded(int id);
  void OnActivityOpened(int id);
  void Finish();
  void closeView();
};

}  // namespace G
