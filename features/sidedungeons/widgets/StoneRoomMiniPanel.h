#pragma once

#include "ui/Window.h"

namespace G {

class ExtendImage;
struct StoneRoomVO;

// On the main screen: how far the current stone room has come. A touch opens it.
class StoneRoomMiniPanel : public Component {
 public:
  Ref<ExtendImage> imgName;
  Ref<Text> txtStatu;

  void RefreshView(const Ptr<StoneRoomVO>& curVo);

 protected:
  void Fields(Binder& b) override;
  void Created() override;

 private:
  static std::string StatusOf(const StoneRoomVO& room);

  int roomId_ = 0;
};

}  // namespace G
