/*
 * Swaps a tab's two pictures whenever its state changes. Join draws the look once itself, since
 * its handler is added only afterwards; the handler redraws before it calls `turned`.
 */
#include "features/teams/widgets/TeamTabToggle.h"

#include "engine/widgets/ToggleGroup.h"
#include "ui/Widgets.h"

namespace G {

void TeamTabToggle::Fields(Binder& b) {
  Toggle::Fields(b);
  b.Part(normal_, "Background/Normal");
  b.Part(checkmark_, "Background/Checkmark");
}

void TeamTabToggle::Join(const Ref<engine::ToggleGroup>& tabs, std::function<void(bool)> turned) {
  SetGroup(tabs);
  ShowLook();
  changed.Add([this, turned = std::move(turned)](bool on) {
    ShowLook();
    turned(on);
  });
}

void TeamTabToggle::ShowLook() const {
  normal_->SetActive(!IsOn());
  checkmark_->SetActive(IsOn());
}

}  // namespace G
