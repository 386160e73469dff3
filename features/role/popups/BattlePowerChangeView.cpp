/*
 * Plays a change of power: the digits count from the old total to the new, then an arrow and the
 * amount appear beside them, and all of it fades out. Play may come again in the middle, so what
 * is still running is stopped before it starts anew. Afterwards the view stays, at alpha 0, and
 * Frame goes on calling onCheck, which lets the owner start the next change.
 */
#include "features/role/popups/BattlePowerChangeView.h"

#include "config/helpers/StringUtil.h"
#include "engine/canvas/FadeGroup.h"
#include "engine/canvas/LineLayout.h"
#include "ui/Widgets.h"
#include "ui/dialogs/Floats.h"
#include "ui/helpers/SceneNodeUtility.h"
#include "ui/images/NumberAtlasUtility.h"
#include "util/RateGate.h"

namespace G {

void BattlePowerChangeView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(item, "BattlePowerChangeItemTemplate");
  b.Part(power, "BattlePowerChangeItemTemplate/Power");
  b.Part(oldRoot, "BattlePowerChangeItemTemplate/OldRoot");
  b.Part(sign, "BattlePowerChangeItemTemplate/Sign");
  b.Part(signRoot, "BattlePowerChangeItemTemplate/Sign/Root");
}

void BattlePowerChangeView::Frame() {
  if (onCheck && EveryNth(15, 10)) onCheck();
  // The place is worked out anew in each frame while the popup can be seen, since the room that
  // Floats gives it may change. A covered popup is left alone, or this would bring it back into
  // sight.
  if (!isCovered && item->alpha > 0) PutBack();
}

void BattlePowerChangeView::PutBack() {
  constexpr Vector2 kPlace{0, -133};
  // Floats takes a corner and a size, so half the size is taken off the middle: 200 by 60 gives
  // the corner (-100, -163). The answer moves the popup only up or down.
  const Vector2 size = item->Node().Rect()->Size(), corner = kPlace - size / 2;
  const float aside = Floats::Aside(Floating::Power, {corner.x, corner.y, size.x, size.y});
  Node().Rect()->SetAnchored(kPlace + Vector2{0, aside});
}

void BattlePowerChangeView::Play(std::int64_t total, std::int64_t change) {
  // Half of a digit's advance in CountUp, (43 - 5) / 2, so it must follow the size and the space
  // there. A total of 12345 is 95 to each side, which puts power at -155 and the sign at 115.
  constexpr float kHalfDigit = 19;
  total = std::max<std::int64_t>(total, 0);
  const float halfWidth = kHalfDigit * static_cast<float>(std::to_string(total).size());
  FadeInAndOut(change > 0);
  power->NeedRect().SetAnchored({-60 - halfWidth, 0});
  // An older count would go on writing its digits into the same holder.
  StopRoutines();
  StartRoutine(CountUp(total, change));
  StartRoutine(ShowSign(change, halfWidth + 20));
}

Ref<SceneNode> BattlePowerChangeView::ShowDigits(const Ref<SceneNode>& holder, const char* prefix, std::int64_t number,
                                                 Vector2 size, float space) {
  SceneNodeUtility::removeAllChild(holder);
  const auto digits = NumberAtlasUtility::GetAssembledNumberNew(kAtlas, {}, prefix, number, space);
  digits->Get<engine::RowLayout>()->spacing = space;  // also below 0: the pictures have margins
  for (const auto& digit : digits->Children()) digit->Rect()->SetSize(size);
  digits->SetParent(holder, false);
  return digits;
}

void BattlePowerChangeView::FadeInAndOut(bool rising) {
  using engine::Tween;
  const auto body = RefTo(&item->Node());
  // The old fade would otherwise work against the new one. The new one comes in over half a
  // second, stays until 2 and is gone at 2.5; a gain slides up from below, a loss down from above.
  body_.Kill();
  item->alpha = 0;
  item->blocksTouches = false;  // it stays on its layer, unseen
  body->NeedRect().SetAnchored({0, rising ? -40.f : 40.f});
  body_ = engine::Sequence()
              .Insert(0, Tween::Fade(item, 1, 0.5f))
              .Insert(0, Tween::MoveLocal(body, engine::Axis::Y, 0, 0.5f))
              .Insert(2, Tween::Fade(item, 0, 0.5f));
}

Routine BattlePowerChangeView::CountUp(std::int64_t total, std::int64_t change) {
  constexpr int kSteps = 8;
  // Starts from the old total: 1200 after a gain of 200 counts up from 1000. Eight steps of 0.05
  // seconds take 0.4, so the count is over before the sign appears at 0.5.
  for (const std::int64_t shown : StringUtil::divNumbers(total - change, total, kSteps)) {
    ShowDigits(oldRoot, "zongzhanli_huang_0", shown, {43, 56}, -5);
    co_await Seconds(0.05f);
  }
}

Routine BattlePowerChangeView::ShowSign(std::int64_t change, float x) {
  using engine::Tween;
  const auto arrow = RefTo(&sign->Node());
  const bool loss = change < 0;
  arrow_.Kill();
  arrow->SetActive(false);
  co_await Seconds(0.5f);

  arrow->SetActive(true);
  // A pulse that was killed halfway may have left the arrow enlarged.
  arrow->Transform().SetLocalScale(Vector3::One);
  arrow->NeedRect().SetAnchored({x, loss ? 20.f : -20.f});
  sign->SetSprite(kAtlas, loss ? "zjm_zongzhanli_icon_jiangdi" : "zjm_zongzhanli_icon_zengjia");
  engine::Sequence moves;
  moves.Append(Tween::Anchored(arrow, engine::Axis::Y, 0, 0.2f));
  if (!loss)
    moves.Append(Tween::Scale(arrow, Vector3::One * 1.4f, 0.3f)).Append(Tween::Scale(arrow, Vector3::One, 0.3f));
  arrow_ = moves;

  // The arrow and the other set of pictures tell a loss, so the minus is dropped: -350 is drawn as
  // 350.
  const auto digits =
      ShowDigits(signRoot, loss ? "zongzhanli_hong_0" : "zongzhanli_lv_0", loss ? -change : change, {24, 31}, -3);
  // Held at the left edge, the amount grows to the right, away from the arrow, however many digits
  // it has.
  digits->Rect()->SetAnchors({0, 0.5f}, {0, 0.5f});
  digits->Rect()->SetPivot({0, 0.5f});
  digits->Rect()->SetAnchored({-12, 0});
}

}  // namespace G
