#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

class ExtendImage;
class LevelIcon;
struct CompeteInviteInfo;
enum class CompeteAcceptState;

struct CompeteInviteView : BaseUIView {
  static constexpr char kTemplate[] = "UI/Compete/CompeteInviteView";

  Ref<Button> btnGiveUp, btnAccept;
  Ref<Text> txtInvite;
  Ref<ExtendImage> imgHead;
  Ref<LevelIcon> levelIcon;

  void Fields(Binder& b) override;
  void setData(const Ptr<CompeteInviteInfo>& info);
};

// Shows who invites the player to a duel, and takes the answer.
class CompeteInviteMediator : public WindowMediator<CompeteInviteView> {
 public:
  CompeteInviteMediator();

 private:
  void Show();
  void Answer(CompeteAcceptState answer);
  void Close() { view.Close(); }
};

}  // namespace G
