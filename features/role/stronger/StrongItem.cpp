/*
 * Binds the parts of the older guide's entries, categories and point stages; an entry passes its
 * clicks on to callbacks set by its owner.
 */
#include "features/role/stronger/StrongItem.h"

#include "ui/Widgets.h"

namespace G {

void StrongItem::Fields(Binder& b) {
  b.Part(txtName, "Name");
  b.Parts(txtLevels, "Level{0}", 1, 2);
  b.Part(icon, "Icon");
  b.Part(rewards, "Rewards");
  b.Part(tick, "Tick");
  b.Part(btnGo, "BtnGo");
  b.Part(btnReceive, "BtnReceive");
}

void StrongItem::Created() {
  // Callback and id are read at the click, so the owner can set or change them after creation. An
  // unset callback makes the button do nothing.
  Click(btnGo, [this] {
    if (onGo) onGo(id);
  });
  Click(btnReceive, [this] {
    if (onReceive) onReceive(TaskID);
  });
}

void StrongBtnView::Fields(Binder& b) {
  b.Part(button, "");
  b.Part(border, "Border");
  b.Part(icon, "Icon");
  b.Part(txtName, "Name");
  b.Part(arrow, "Arrow");
}

void StrongJifenItem::Fields(Binder& b) {
  b.Part(background, "Background");
  b.Part(icon, "Icon");
  b.Part(received, "Received");
  b.Part(btnStage, "BtnStage");
  b.Part(btnIcon, "Icon");
}

}  // namespace G
