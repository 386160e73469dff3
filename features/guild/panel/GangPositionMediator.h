#pragma once

#include "features/guild/panel/GangPart.h"
#include "ui/Window.h"

namespace G {

struct GangZhiWeiInfo;

struct GangPositionPanel : GangPart {
  std::vector<Ref<GangZhiWeiInfo>> zhiWeiList;
  Ref<Button> btn_zhiWei_close, btn_zhiWei_ok;

  GangPositionPanel();
  void Fields(Binder& b) override;
};

// A panel of the guild window: the choice of a member's position.
class GangPositionMediator : public WindowMediator<GangPositionPanel> {
 public:
  GangPositionMediator();

 private:
  void Show(const Ref<SceneNode>& panel);
  void Bind();
  void refreshZhiWeiList();
  void ConfirmPosition();
  void AppointIfVacant();
  void Appoint();
  void Hide();
};

}  // namespace G
