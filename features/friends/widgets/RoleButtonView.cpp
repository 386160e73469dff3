/*
 * Shows a character as a button with one of two images and sends a click to the action for its
 * kind.
 */
#include "features/friends/widgets/RoleButtonView.h"

#include "config/define/RoleType.h"
#include "ui/Widgets.h"
#include "world/characters/CharacterVo.h"

namespace G {

void RoleButtonView::Fields(Binder& b) {
  b.Part(button, "");
  b.Part(otherImage, "Img0");
  b.Part(playerImage, "Img2");
  b.Part(label, "Text");
}

void RoleButtonView::ResetValue(const Ptr<CharacterVo>& vo, std::function<void(std::int64_t)> showRole,
                                std::function<void(const Ptr<CharacterVo>&)> findNpc) {
  const bool isPlayer = vo->type == RoleType::PLAYER;
  label->SetText(vo->name());
  ShowPart(playerImage, isPlayer);
  ShowPart(otherImage, !isPlayer);
  button->graphic = isPlayer ? playerImage : otherImage;
  // Copies the character and both actions, because the parameters are gone when the click comes.
  Click(button, [=] { isPlayer ? showRole(vo->roleId) : findNpc(vo); });
}

}  // namespace G
