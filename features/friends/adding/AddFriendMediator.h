#pragma once

#include "features/friends/adding/AddFriendViews.h"
#include "ui/Window.h"

namespace G {

// Finds new friends, and answers those who ask to be one.
class AddFriendMediator : public WindowMediator<FAddFriendView> {
 public:
  AddFriendMediator();

 private:
  void Open();
  void Bind();
  void Reload(const Note& note);
  void Recommend();
  void Ask(const Ptr<FriendVO>& fv);
  bool AskIfRoom(const Ptr<FriendVO>& fv);

  void ShowApplications();
  void BindApplications();
  void Answer(bool accept, const Ptr<FriendVO>& fv);
  void AnswerAll(bool accept);

  Window<AppListView> applications_;
};

}  // namespace G
