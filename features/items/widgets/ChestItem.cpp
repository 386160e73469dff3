/*
 * Draws one reward chest and handles its press. The owner sets the picture, the state and the
 * reward string; the state drives the effect, the taken mark and the red dot together.
 */
#include "features/items/widgets/ChestItem.h"

#include "features/items/ItemNotes.h"
#include "framework/Note.h"
#include "ui/Widgets.h"
#include "ui/effects/UiEffect.h"
#include "ui/widgets/Claim.h"

namespace G {

void ChestItem::Fields(Binder& b) {
  b.Part(imgIcon, "Icon");
  b.Part(btnChest, "");
  b.Part(goAlreadyGet, "AlreadyGet");
  b.PartIfAny(effectRoot, "EffectRoot");
  b.PartIfAny(redPoint, "RedPoint");
}

void ChestItem::Created() {
  ClickByDefault(btnChest, [this] { Pressed(); });
}

void ChestItem::SetChestType(std::string_view chestType) {
  // Type "2" gives the sprite baoxiang_lv02.
  imgIcon->SetSprite("Icon", Format("baoxiang_lv0{0}", chestType), true);
}

void ChestItem::SetChestState(ChestState state) {
  const bool ready = state == ChestState::CanGet;
  const Claim claim = ready ? Claim::Ready : state == ChestState::CantGet ? Claim::NotYet : Claim::Taken;
  ShowPart(effectRoot, ready);
  ShowClaim(claim, {.button = btnChest, .mark = goAlreadyGet, .dot = redPoint, .keepsButton = true});
  if (ready) ShowEffectRoot();
}

void ChestItem::ShowEffectRoot() {
  // Templates may lack this root, so the effect is skipped without it.
  if (effectRoot) UiEffect(effectRoot, "Q_MainIcon_04");
}

void ChestItem::SetClickState(bool raycastTarget) {
  imgIcon->catchesTouches = raycastTarget;
  if (const auto own = Node().Get<Graphic>()) own->catchesTouches = raycastTarget;
  if (const auto mark = goAlreadyGet->Get<Image>()) mark->catchesTouches = raycastTarget;
}

// The state is not looked at here, so an OnClick must check for itself whether the chest can be
// claimed.
void ChestItem::Pressed() const {
  // Copied first, since the action may replace OnClick while it runs.
  if (const auto act = OnClick) return act();
  NoteSender::SendNotification(NotificationConstant::SHOW_CHEST_TIP_VIEW, chestStr);
}

}  // namespace G
