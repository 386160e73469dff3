#pragma once

#include "ui/Window.h"

namespace msg {
struct S2CStoneroomRandom;
}  // namespace msg

namespace G {

class ExtendImage;
class StoneRoomChallengeView;
class StoneRoomJigsawView;
struct StoneRoomVO;

struct StoneRoomView : BaseUIView {
  static constexpr char kTemplate[] = "Template/StoneRoom/StoneRoomView";

  Ref<Button> btnClose, btnLeft, btnRight;
  std::vector<Ref<Button>> btnRooms;  // from room 1 on
  std::vector<Ref<ExtendImage>> imgRooms;
  std::vector<Ref<Text>> txtRooms, txtStates;
  Ref<engine::GridLayout> roomGrid;
  Ref<SceneNode> imgSelect;
  Ref<StoneRoomJigsawView> jigsaw;
  Ref<StoneRoomChallengeView> challenge;

  void Fields(Binder& b) override;
};

// The window of the stone rooms: a button for each, and the page of the selected one.
class StoneRoomMediator : public WindowMediator<StoneRoomView> {
 public:
  StoneRoomMediator();

 private:
  void ShowView();
  void CloseView() { view.Close(); }
  void Refresh();
  void RefreshMiniPanel();
  void RefreshRoomBtnView();
  static std::string StateOf(const StoneRoomVO& room);

  bool ShowsJigsaw() const;
  void OnDug(const Ptr<msg::S2CStoneroomRandom>& dug);
  void OnFragment();
  void OnAwarded();
  void OnMeansChanged();
  void OnQuests();
};

}  // namespace G
