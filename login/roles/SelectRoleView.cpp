/*
 * Binds the parts of the role screen and paints its slots, leaving the decisions to whoever
 * listens to its toggles and buttons. RoleSlot::Show paints one slot from a role or from none.
 * SelectRoleView wires up just the delete bar by itself: a button brings it out at 0, and a tap on
 * its cover puts it away.
 */
#include "login/roles/SelectRoleView.h"

#include "engine/widgets/ToggleGroup.h"
#include "login/UserPo.h"
#include "ui/Widgets.h"
#include "ui/input/GoesByTap.h"
#include "ui/widgets/LevelIcon.h"
#include "ui/widgets/Slider_Nad.h"
#include "util/Lists.h"

namespace G {

void RoleSlot::Fields(Binder& b) {
  b.Part(toggle, "");
  b.Part(name, "Label_Name");
  b.Part(level, "LevelIcon");
  b.Part(add, "Background/Add");
  b.Part(iconOff, "Background/IconOff");
  b.Part(checkmark, "Background/Checkmark");
  b.Part(iconOn, "Background/Checkmark/IconOn");
}

void RoleSlot::Show(const Ptr<RoleBriefVO>& role, bool chosen) {
  // Indexed by the clan number, so the order of the names matters.
  static constexpr std::array kIcons = {"icon_xueshan", "icon_Tangmen", "icon_qingcheng",
                                        "icon_shaolin", "icon_emei",    "icon_wudu"};
  Node().SetName(role ? std::to_string(role->roleId) : "empty");
  name->SetText(role ? role->roleName().Text() : "");
  level->Node().SetActive(bool(role));
  level->SetLv(role ? role->roleLv : 0);
  add->SetActive(!role);
  // A free slot shows the add sign, an unchosen role iconOff, and the chosen one the checkmark
  // with iconOn inside it.
  iconOff->Node().SetActive(role && !chosen);
  checkmark->SetActive(role && chosen);
  // The sprites of an earlier role may stay, since the nodes that hold them have just been hidden.
  if (!role) return;
  const std::string icon = At1(kIcons, role->clan, "icon_qingcheng");
  iconOff->SetSprite("CreateRole3", icon + "_off");
  if (chosen) iconOn->SetSprite("CreateRole3", icon + "_on");
}

void SelectRoleView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Field(RotationRate, "RotationRate");
  b.Part(dragArea, "Image_BG");
  b.Part(divider, "Image_line");
  b.Part(slotGroup, "LeftGrid");
  // Toggle01 to Toggle03, in the order of the account's roles.
  b.Parts(slots, "LeftGrid/Toggle0{0}", 1, 3);
  b.Part(btnDelete, "LeftGrid/Button_Delete");
  b.Part(btnBack, "LeftGrid/Button_Back");
  b.Part(btnEnter, "Button_Enter");
  b.Part(bar, "Slider_Delete");
  b.Part(barCover, "Slider_Delete/Image_Mask");
  b.Part(barHint, "Slider_Delete/Background/Text");
  b.Part(barGlow, "Slider_Delete/Background/Image_Light");
  b.Part(blocker, "Image_Mask");
}

void SelectRoleView::Created() {
  BaseUIView::Created();
  btnBack->Node().SetActive(false);
  for (const auto& slot : slots) slot->toggle->SetGroup(slotGroup);
  bar->changed.Add([this](float value) {
    // The hint fades as the bar is pulled: at 0.25 it is still three quarters visible.
    barHint->CrossFade(1 - value, 0);
    barGlow->SetActive(value > kPulledThrough);
  });
  bar->Node().GetOrAdd<GoesByTap>();  // for the back key: the bar itself is there to be pulled
  Click(barCover, [this] { bar->Node().SetActive(false); });
  Click(btnDelete, [this] {
    bar->Node().SetActive(true);
    bar->SetValue(0);
  });
}

void SelectRoleView::SetLoading(bool loading) {
  for (const auto& slot : slots) slot->toggle->interactable = !loading;
  blocker->SetActive(loading);
}

}  // namespace G
