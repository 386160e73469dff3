#pragma once

#include "features/friends/adding/AddFriendViews.h"
#include "ui/Window.h"
#include "util/RateGate.h"

namespace G {

// Finds new friends, and answers those who ask to be one.
class AddFriendMediator : public WindowMediator<FAddFriendView> {
 public:
  AddFriendMediator();

 private:
  void Open();
  void Find();
  void Bind();
  void Reload(const List<Ptr<FriendVO>>& found, const Str& source);
  void Recommend();
  bool Ask(const Ptr<FriendVO>& fv);  // false when the player is too new to it
  void AskFromMenu(const Ptr<FriendVO>& fv);
  bool AskIfRoom(const Ptr<FriendVO>& fv);

  void ShowApplications();
  void BindApplications();
  void RenewApplications();
  void CloseApplications();
  void Answer(bool accept, const Ptr<FriendVO>& fv);
  void AnswerAll(bool accept);

  Window<AppListView> applications_;
  RateGate answers_;
};

}  // namespace G
