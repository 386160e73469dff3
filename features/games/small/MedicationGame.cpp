/*
 * Lets the player drag ingredients into a pool and then plays the pounding and the end panel. The
 * items follow the pointer by themselves, while the game compares their positions with the pool in
 * Frame and marks those in reach as Taken. From then on an item ignores the pointer, shrinks and
 * reports through onAnimFinish. The fifth report wins the game and starts the closing animations.
 */
#include "features/games/small/MedicationGame.h"

#include "config/StaticGroup.h"
#include "config/records/NewItemPo.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Binder.h"
#include "engine/space/Camera.h"
#include "features/items/PropTip.h"
#include "features/items/widgets/ItemCell.h"
#include "ui/UIManager.h"
#include "ui/Widgets.h"
#include "world/combat/GameCDMgr.h"

namespace G {

void MedicationGameItem::Fields(Binder& b) {
  b.Part(page, "");
  b.Part(img, "Icon");
}

void MedicationGameItem::Started() {
  // Noted once, before the item is first dragged; reset always returns here.
  initPos = Node().Transform().LocalPosition();
  reset();
}

void MedicationGameItem::playDisApearAnim() {
  constexpr float kSeconds = 0.3f;
  Tween::Fade(img, 0, kSeconds);
  // The callback is handed over now, so the game has to set it before an item can be taken.
  Tween::Scale(&Node(), {}, kSeconds, {.onComplete = onAnimFinish});
}

bool MedicationGameItem::PointerEvent(PointerKind kind, PointerData& data) {
  switch (kind) {
    case PointerKind::Down:
      OnPointerDown(data.position);
      return true;
    case PointerKind::Drag:
      // A finger may still hold an item the pool has taken. Without this check it would pull the
      // item out while it shrinks, and lifting it would restore position and size.
      if (state == State::Free) move(data.position);
      return true;
    case PointerKind::Up:
      if (state == State::Free) reset();
      return true;
    default:
      return false;
  }
}

void MedicationGameItem::OnPointerDown(Vector2 pointer) {
  constexpr float kHeldScale = 1.2f;
  // Called before the state is checked, so that touching even a taken item hides the finger hint.
  onPointerDown();
  if (state != State::Free) return;
  move(pointer);
  Node().Transform().SetLocalScale(Vector3::One * kHeldScale);
  page->SetEnabled(false);
}

void MedicationGameItem::reset() {
  Node().Transform().SetLocalPosition(initPos);
  Node().Transform().SetLocalScale(Vector3::One);
  page->SetEnabled(true);
}

void MedicationGameItem::move(Vector2 pointer) const {
  SmallGameUnit::MoveToPointer(Node(), *UIManager::uiCamera(), pointer);
}

void MedicationGameItem::setIcon(int itemId) const {
  const auto item = Find<NewItemPo>(itemId);
  ShowSprite(img, item->atlas.Text(), item->icon.Text());
}

void MedicationGame::Fields(Binder& b) {
  b.Part(startPanel, "Start");
  b.Parts(listItem, "Start/Item{0}", 1, kIngredients);
  b.Part(pool, "Start/Pool");
  b.Part(poolTop, "Start/Pool/PoolTop");
  b.Part(poolHandle, "Start/Pool/PoolHandle");
  b.Part(poolBottom, "Start/Pool/PoolBottom");
  b.Part(poolMedicationHalf, "Start/Pool/PoolMedicationHalf");
  b.Part(poolMedicationFull, "Start/Pool/PoolMedicationFull");
  b.Part(btnClose, "Start/BtnClose");
  b.Part(fingerTip, "Start/Tips");
  b.Part(effectGreenParent, "Start/EffectGreen");
  b.PartIfAny(effectFinger, "Start/EffectTip");
  b.Part(endPanel, "End");
  b.Part(btnMask, "End/BtnMask");
  b.Part(successTip, "End/success");
  b.Part(itemCellView, "End/ItemCell");
  b.Part(effectYellowParent, "End/EffectYellow");
}

void MedicationGame::Created() {
  constexpr float kFingerSeconds = 6.5f;
  for (const auto& button : {btnClose, btnMask}) Click(button, [this] { CloseGame(); });
  for (const auto& item : listItem) {
    item->onAnimFinish = [this] { onItemAnimFinish(); };
    item->onPointerDown = [this] { hideFinerEffect(); };
  }
  PlayEffect("zhiyao_shouzhi", effectFinger);
  // The hint goes after 6.5 seconds or at the first touch, whichever comes first.
  GameCDMgr::getInstance().startDelay(kFingerSeconds)->addTimeEndListener(this, TimeEvent(this, [this](GameCD&) {
                                                                            hideFinerEffect();
                                                                          }));
}

void MedicationGame::Frame() {
  for (const auto& item : listItem) {
    if (item->state != MedicationGameItem::State::Free || !checkItemCollidePool(*item)) continue;
    // Marked before the animation starts, or the next frame would take the item again and count it
    // twice.
    item->state = MedicationGameItem::State::Taken;
    item->playDisApearAnim();
  }
}

bool MedicationGame::checkItemCollidePool(const MedicationGameItem& item) const {
  constexpr float kReach = 40;
  // Local positions can be compared because pool and items are both children of Start. The edge
  // belongs to the pool: an offset of (24, 32) is exactly 40 and is taken, (30, 30) is about 42.4
  // and isn't.
  const Vector2 middle(pool->Transform().LocalPosition());
  return Distance(middle, Vector2(item.Node().Transform().LocalPosition())) <= kReach;
}

void MedicationGame::onItemAnimFinish() {
  ++itemAnimFinishNum;
  // One item shows neither filling, two show the half one, three to five the full one.
  poolMedicationHalf->SetActive(itemAnimFinishNum == kHalfFull);
  poolMedicationFull->SetActive(itemAnimFinishNum >= kFull);
  if (itemAnimFinishNum < kIngredients) return;
  // Set before the animations, so that closing the window during them doesn't cost the player the
  // quest step.
  Win();
  fingerTip->SetActive(false);
  poolHandle->SetActive(true);
  PlayEffect("DaoyaoGreen", effectGreenParent);
  playPoolAnim();
}

void MedicationGame::playPoolAnim() {
  constexpr float kStroke = 0.15f;
  const auto self = RefTo(this);
  // Each loop takes 0.15 seconds down and 0.15 up, so five give 1.5 seconds of pounding besides
  // the delay. The callbacks are skipped if the game is gone by then.
  Sequence({.delay = 0.3f, .loops = 5, .onComplete = WhenAlive(self, [this] { showIconPannel(); })})
      .Append(Tween::Anchored(poolHandle, Axis::Y, -10, kStroke, {.ease = Ease::OutQuint}))
      .Call(WhenAlive(self, [this] { playPoolShakeAnim(); }))
      .Append(Tween::Anchored(poolHandle, Axis::Y, 0, kStroke));
}

void MedicationGame::playPoolShakeAnim() const {
  constexpr float kSwing = 0.075f;
  for (const auto& part : {poolTop, poolBottom, poolMedicationHalf, poolMedicationFull}) {
    // Out and back take 0.15 seconds together, as long as the handle's way up, so a shake is over
    // when the next stroke begins.
    Sequence().Append(Tween::Anchored(part, {1, 0}, kSwing)).Append(Tween::Anchored(part, {0, 0}, kSwing));
  }
}

void MedicationGame::showIconPannel() {
  startPanel->SetActive(false);
  endPanel->SetActive(true);
  PlayEffect("DaoyaoYellow", effectYellowParent);
  successTip->Box().SetAnchored({0, 20});
  Tween::Anchored(&successTip->Node(), {0, 100}, 0.3f);
  // Set up before CompleteGame, which throws without a quest; the window closes even then. The
  // later CloseGame doesn't report a second time.
  CloseAfter(2);
  CompleteGame();
}

void MedicationGame::showIcon(int itemId) const {
  ShowPart(itemCellView, true);
  itemCellView->UpdateItemCell2(itemId, 1);
  itemCellView->onClickAction = [itemId](const Any&) { PropTip::Show(Find<NewItemPo>(itemId)); };
}

void MedicationGame::hideFinerEffect() const { ShowPart(effectFinger, false); }

}  // namespace G
