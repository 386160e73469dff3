/*
 * Enabled brings the mask to view, fades it away and only then has the words load their two
 * effects, which arrive in either order. Frame waits for both, places them and starts PlayAnim,
 * whose two timers swap the effects and at last call the parent's FadeOut. That closes the mask
 * again, clears the picture behind it, lifts it and destroys the window. Created must have linked
 * the words to their parent before then, or nothing would end the title.
 */
#include "features/quests/chapters/ChapterWords.h"

#include "engine/motion/Animator.h"
#include "engine/space/Renderer.h"
#include "resource/bundles/AssetProxy.h"
#include "ui/Widgets.h"
#include "ui/helpers/SceneNodeUtility.h"
#include "util/DebugUtil.h"
#include "world/effects/EffectController.h"

namespace G {

void ChapterForecastView_3::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Field(f_wait, "f_wait");
  b.Field(f_forward, "f_forward");
  b.Field(Pos, "Pos");
}

void ChapterForecastView_3::LoadEffect() {
  // Once the effects are placed, a further call only replays them.
  if (Effect_Appear) return PlayAnim();
  Load("words_appear", &ChapterForecastView_3::obj_appear);
  Load("words_disappear", &ChapterForecastView_3::obj_Disappear);
}

void ChapterForecastView_3::Load(std::string_view name, Ref<SceneNode> ChapterForecastView_3::*asset) {
  AssetProxy::LoadEffectAsync(EffectController::EffectPathFolderOther, name,
                              [self = RefTo(this), asset](const Ref<Object>& loaded) {
                                if (self) (*self).*asset = dynamic_cast<SceneNode*>(loaded.Get());
                              });
}

void ChapterForecastView_3::Frame() {
  if (!obj_appear || !obj_Disappear) return;
  // The exchange empties both loads, so the check above stops the next frame from placing a second
  // pair.
  Effect_Appear = Place(std::exchange(obj_appear, {}));
  Effect_Disappear = Place(std::exchange(obj_Disappear, {}));
  PlayAnim();
}

Ref<SceneNode> ChapterForecastView_3::Place(const Ref<SceneNode>& asset) {
  constexpr int kOrder = 10;
  const auto effect = SceneNode::Copy(asset, RefTo(&Node()));
  effect->Transform().SetLocalPosition(Pos);
  SceneNodeExtension::SetLayerIncludeChildren(effect, "ChapterForecast");
  for (const auto& renderer : effect->AllBelow<Renderer>(true)) {
    if (renderer->kind == Renderer::Kind::Mesh) renderer->sortingOrder = kOrder;
  }
  return effect;
}

void ChapterForecastView_3::PlayAnim() {
  Effect_Appear->SetActive(true);
  Effect_Disappear->SetActive(false);
  // Both timers count from now: with clips of 1.5 and 1 seconds, f_wait 3 and f_forward 0.25, the
  // swap comes at 4.5 and CloseUI at 5.25.
  const float shown = GetPlayTime(*Effect_Appear) + f_wait;
  After(RefTo(this), shown, [this] { ShowDisappear(); });
  After(RefTo(this), shown + GetPlayTime(*Effect_Disappear) - f_forward, [this] { CloseUI(); });
}

void ChapterForecastView_3::ShowDisappear() {
  Effect_Appear->SetActive(false);
  Effect_Disappear->SetActive(true);
}

void ChapterForecastView_3::CloseUI() {
  if (parent) parent->FadeOut();
}

float ChapterForecastView_3::GetPlayTime(const SceneNode& effect) {
  const auto animator = effect.Below<Animator>(true);
  // Without an animator, a controller or a clip the length is 0, so the words then stand for
  // f_wait alone.
  const auto controller = animator ? animator->controller : nullptr;
  const auto* clip = controller ? controller->Find(controller->First()) : nullptr;
  const float length = clip ? clip->length : 0;
  DebugUtil::log(Format("动画长度：{0}", length), DebugUtil::INFO);
  return length;
}

void ChapterForecastView_2::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(child, "Words");
  b.Part(Sprite_Mask, "Mask");
  b.Field(Wait_1, "Wait_1");
  b.Field(Wait_2, "Wait_2");
  b.Field(Wait_3, "Wait_3");
}

void ChapterForecastView_2::Created() {
  BaseUIView::Created();
  child->parent = RefTo(this);
}

void ChapterForecastView_2::Enabled() {
  Color color = Sprite_Mask->GetColor();
  // A mask saved with alpha 0 starts at 1 here, so that the fade to 0 has something to lift.
  color.a += 1;
  Sprite_Mask->SetColor(color);
  FadeMask(0, Wait_1, [this] { child->LoadEffect(); });
}

void ChapterForecastView_2::FadeOut() {
  FadeMask(1, Wait_2, [this] {
    // Hidden while the mask is at full alpha, so nobody sees it vanish.
    ShowPart(child->Find("New Sprite (1)"), false);
    FadeMask(0, Wait_3, [this] { DestoryUI(); });
  });
}

void ChapterForecastView_2::FadeMask(float alpha, float seconds, std::function<void()> then) {
  Tween::Fade(Sprite_Mask, alpha, seconds, {.onComplete = std::move(then)});
}

}  // namespace G
