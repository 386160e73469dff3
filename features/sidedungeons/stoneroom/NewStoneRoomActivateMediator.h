#pragma once

#include "ui/Window.h"

namespace G {

class ExtendImage;
struct StoneroomPo;

struct NewStoneRoomActivateView : BaseUIView {
  static constexpr char kTemplate[] = "Template/StoneRoom/NewStoneRoomActivateView";

  Ref<Text> txtName;
  Ref<ExtendImage> imgIcon, imgTitle;
  std::vector<Ref<Text>> txtAttributes;
  Ref<Button> btnClose;

  void Fields(Binder& b) override;
  void Fill(const StoneroomPo& room) const;
};

// Tells what the won challenge of a room has brought. Closing it leaves the challenge's dungeon.
class NewStoneRoomActivateMediator : public WindowMediator<NewStoneRoomActivateView> {
 public:
  NewStoneRoomActivateMediator();

 private:
  static void Leave();
  void ShowView(int roomId);
  void CloseView() { view.Close(); }
};

}  // namespace G
