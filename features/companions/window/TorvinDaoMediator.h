#pragma once

#include "features/companions/TorvinDaoProxy.h"
#include "net/Asked.h"
#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

class ExtendImage;
class JackPot;
class RoomBtnView;

struct TorvinDaoPracticeView : BaseUIView {
  static constexpr char kTemplate[] = "UI/TorvinDaoPractice/TorvinDaoPracticeView";
  struct Token {
    Ref<Button> button;
    Ref<ExtendImage> icon;
    Ref<Text> held;
  };

  Ref<Button> btnClose, btnJackpot, btnAward;
  std::vector<Ref<RoomBtnView>> rooms;
  Ref<Text> txtRoom, txtAbout, txtPoint, txtDraws;
  std::array<Token, 2> tokens;
  Ref<SceneNode> practice;
  Ref<JackPot> jackpot;

  void Fields(Binder& b) override;
};

// The island's rooms, in which the companions practise for a token.
class TorvinDaoPracticeMediator : public WindowMediator<TorvinDaoPracticeView> {
 public:
  TorvinDaoPracticeMediator();

 private:
  void Show();
  void Bind();
  void ChooseNewest();
  void OnRooms();
  void OnItems();
  void OnPractised() { practising_.Take(); }
  void Refresh();
  void ShowRoom();
  void ShowResult(const Ptr<RoomVO>& practised);
  void ShowJackpot();

  int room_ = 1;
  int newest_ = 0;         // room
  bool choosing_ = false;  // until the rooms have come
  Asked<> practising_;     // a further token would be lost in a room that is at its end
};

}  // namespace G
