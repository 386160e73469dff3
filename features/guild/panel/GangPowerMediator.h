#pragma once

#include "features/guild/panel/GangPart.h"
#include "ui/Window.h"

namespace G {

// The box of one right.
struct GangPowerCheck : Component {
  Ref<Button> button;
  Ref<Image> box, tick;

  void Fields(Binder& b) override;
  void Show(bool held, bool editable) const;
};

struct GangPowerPanel : GangPart {
  std::vector<Ref<Button>> pages;  // by position
  std::vector<Ref<SceneNode>> powerPageBtnSelectedList;
  std::vector<Ref<GangPowerCheck>> checks;  // by right
  Ref<Button> btn_power_close;

  GangPowerPanel();
  void Fields(Binder& b) override;
};

// A panel of the guild window: the rights of each position, some of which the leader can change.
class GangPowerMediator : public WindowMediator<GangPowerPanel> {
 public:
  GangPowerMediator();

 private:
  void Show(const Ref<SceneNode>& panel);
  void Bind();
  void SelectPowerPage(int position);
  void SelectPowerButton(int right);
  void Close();

  int _curPosition = 0;  // whose rights are shown
};

}  // namespace G
