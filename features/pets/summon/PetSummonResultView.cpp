/*
 * Holds the moving parts of a draw's result: slots that are concealed, revealed with a flash and
 * settled at the end, and the window around them with its circle, glow and introduction of a pet.
 * The mediator decides the order, and a slot reports back through the function passed to Reveal.
 * Effects and timers can come due after a slot has been given another award, so they carry the
 * filling_ they were started with and do nothing if it has changed. The circle is drawn by its own
 * camera into a texture used as the background.
 */
#include "features/pets/summon/PetSummonResultView.h"

#include "config/StaticGroup.h"
#include "config/define/CommonEnum.h"
#include "config/records/NewItemPo.h"
#include "engine/assets/Texture.h"
#include "engine/canvas/FadeGroup.h"
#include "engine/space/Camera.h"
#include "engine/widgets/TextureImage.h"
#include "features/items/widgets/ItemCell.h"
#include "features/pets/PetProxy.h"
#include "features/pets/widgets/PetLook.h"
#include "features/pets/widgets/PetModelView.h"
#include "resource/bundles/AssetProxy.h"
#include "ui/Widgets.h"
#include "ui/effects/UiEffect.h"
#include "ui/widgets/OpenSources.h"
#include "util/Lists.h"
#include "util/TimerMgr.h"

namespace G {

void PetDrawItem::Fields(Binder& b) {
  b.Part(group, "group");
  b.Part(itemCell, "group/ItemCell");
  b.Part(itemPet, "group/HeadBg");
  b.Part(imgQuality, "group/HeadBg/Quality");
  b.Part(imgQualityHead, "group/HeadBg/QualityHead");
  b.Part(imgHead, "group/HeadBg/imgHead");
  b.Part(txtName, "group/txtName");
  b.Part(effectRoot, "effect");
}

// Loads an award into the slot while it is invisible, shrunk and closed to touches.
void PetDrawItem::Conceal(int awardId, int count) {
  revealed_ = false;
  SetLook(0, 0.1f, false);
  const auto item = Find<NewItemPo>(awardId);
  // An award counts as a pet only if its item unlocks one and that pet is found. Otherwise pet is
  // null and the item cell is used, with an empty name for an unknown item. The mediator reads pet
  // to decide on introductions.
  const bool isToken = item && item->subType == CommonEnum::PropSubType::PetUnlockItem;
  pet = isToken ? PetProxy::Instance().FindPet(item->useValue) : nullptr;
  txtName->SetText(item ? item->name() : Str());
  ShowPart(itemCell, !pet);
  ShowPart(itemPet, bool(pet));
  if (!pet) return itemCell->UpdateItemCell2(awardId, count);
  PetLook::Frame(imgQuality, *pet);
  PetLook::Head(imgHead, imgQualityHead, *pet);
  Click(itemPet, [awardId] { OpenSources(awardId); });
}

void PetDrawItem::Reveal(std::function<void()> next) {
  // Only the first call after Conceal goes on, so next runs at most once for each award.
  if (std::exchange(revealed_, true)) return;
  UiEffect(effectRoot, "pet_shanguang_effect01", [this, filling = filling_, next = std::move(next)] {
    // If the slot was filled anew before the effect was ready, the numbers differ and the old
    // award does not fade in.
    if (filling == filling_) FadeIn(next);
  });
  effectRoot->SetActive(false);
}

void PetDrawItem::FadeIn(std::function<void()> next) {
  // The next step starts before this one ends: it begins at 0.2 seconds, the fade is done at 0.5
  // and the flash goes off at 1.
  constexpr float kFlash = 1, kFade = 0.5f, kHeadStart = 0.2f;
  effectRoot->SetActive(true);
  Later("PetDrawItem.HideEffectRootTimerKey", kFlash, [this] { effectRoot->SetActive(false); });
  tween1 = engine::Tween::Fade(group, 1, kFade);
  tween2 = engine::Tween::Scale(RefTo(&group->Node()), Vector3::One, kFade);
  Later("PetDrawItem.ShowTweenTimerKey", kHeadStart, std::move(next));
}

// Jumps to the final look, cutting short a fade that still runs, and only now lets the slot take
// touches.
void PetDrawItem::Finish() { SetLook(1, 1, true); }

void PetDrawItem::SetLook(float alpha, float scale, bool takesTaps) {
  // Running tweens would go on overwriting the alpha and scale set below, so they end first.
  tween1.Kill();
  tween2.Kill();
  group->alpha = alpha;
  group->blocksTouches = takesTaps;
  group->Node().Transform().SetLocalScale({scale, scale, 0});
}

// Not a routine: the slots are hidden while a pet is introduced.
void PetDrawItem::Later(std::string_view timer, float seconds, std::function<void()> act) {
  // When the timer fires, the slot may be gone or hold another award; in both cases the action is
  // dropped.
  const auto due = [slot = RefTo(this), filling = filling_, act = std::move(act)] {
    if (slot && slot->filling_ == filling) act();
  };
  // The index in the name keeps the timers of different slots apart.
  TimerMgr::Instance()->CreateTimerByTime(Format("{0}{1}", timer, Node().Index()), due, seconds, 1);
}

void PetSummonResultView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(RImgBg, "bg");
  b.Parts(circleNodes_, "EffectNode{0}", 1, 2);
  b.Part(GobjMask, "mask");
  b.Part(panelItems, "content");
  b.EachChild(petDrawItems, "content", 10);
  b.Part(panelResult, "result");
  b.Part(panelPigStone, "result/bg");
  b.Part(imgPigStone, "result/bg/Image");
  b.Part(txtStoneNumber, "result/bg/txtNum");
  b.Part(btnAgain, "result/btnAgain");
  b.Part(txtFree, "result/btnAgain/TextFree");
  b.Part(txtOne, "result/btnAgain/TextOne");
  b.Part(txtTen, "result/btnAgain/TextTen");
  b.Part(btnCancel, "result/btnCancel");
  b.Part(imgItem, "result/useItem/imgItem");
  b.Part(txtItemCount, "result/useItem/Text");
  b.Part(panelGetPet, "getPet");
  b.Part(petModelView, "getPet/PetModelMask/PetModelView");
  b.Part(btnConfirm, "getPet/btnConfirm");
  b.Part(TxtTextBtnConfirm, "getPet/btnConfirm/Text");
  b.Part(imgQuality, "getPet/qualityBg/imgQuality");
  b.Part(txtName, "getPet/txtName");
  b.Part(txtDescribe, "getPet/txtDescribe");
  b.Part(btnSkip, "btnSkip");
}

void PetSummonResultView::Created() {
  constexpr float FADE_TIMER = 1.5f;
  BaseUIView::Created();
  // The fade towards 1 needs a transparent start to pulse over the full range.
  TxtTextBtnConfirm->SetAlpha(0);
  engine::Tween::Fade(TxtTextBtnConfirm, 1, FADE_TIMER, {.loops = -1, .thereAndBack = true});
}

void PetSummonResultView::Destroyed() {
  BaseUIView::Destroyed();
  // Closing the window before Finish must end the draw as well.
  PetProxy::EndDraw();
  if (_rtShowEffect) engine::RenderTexture::GiveBack(_rtShowEffect);
}

void PetSummonResultView::PlayCircle(PetSummonType type) {
  // The number picks both the node and the asset, so Advanced plays pet_fazhen_effect01 under the
  // first node.
  const int number = type == PetSummonType::Advanced ? 1 : 2;
  for (const auto& node : circleNodes_) node->SetActive(false);
  const auto node = At1(circleNodes_, number);
  // A circle is loaded once per type and stays under its node; later draws only restart it.
  if (node->ChildCount() > 0) {
    Restart(node);
  } else {
    const auto circle = ResourcesMgr::Load<SceneNode>(Format("Template/Pet/pet_fazhen_effect0{0}", number));
    setParent(SceneNode::Copy(circle), node);
    node->SetActive(true);
  }
  // One texture serves both circles and is kept until Destroyed gives it back. The camera of the
  // current circle is pointed at it each time.
  if (!_rtShowEffect) _rtShowEffect = engine::RenderTexture::Take(1136, 640);
  node->Child(0)->Find("Main Camera")->Get<Camera>()->target = _rtShowEffect;
  RImgBg->SetTexture(_rtShowEffect);
  // Each circle has its own glow, so it is looked up again here. It stays hidden until PlayGlow.
  glow = node->Child(0)->Find("pet_fazhen_effect03");
  ShowPart(glow, false);
}

// The introduction panel is hidden in both cases. Before a pet is introduced this leaves only the
// circle and its glow until Introduce is due.
void PetSummonResultView::ShowSlots(bool shown) {
  GobjMask->SetActive(shown);
  panelItems->SetActive(shown);
  ShowPart(panelGetPet, false);
}

void PetSummonResultView::PlayGlow() { glow && glow->Active() ? Restart(glow) : ShowPart(glow, true); }

void PetSummonResultView::Restart(const Ref<SceneNode>& effect) {
  effect->SetActive(false);
  // Switching on waits for a zero delay, so that the effect is really off in between and plays
  // from its start.
  After(RefTo(this), 0, [effect] { ShowPart(effect, true); });
}

void PetSummonResultView::Introduce(const Pet& pet) {
  ShowPart(panelGetPet, true);
  // A fade left from the previous pet would fight over the alpha with the new one.
  tweenGetPet.Kill();
  panelGetPet->alpha = 0;
  tweenGetPet = engine::Tween::Fade(panelGetPet, 1, 0.3f);
  PetLook::Frame(imgQuality, pet);
  txtName->SetText(pet.name);
  txtDescribe->SetText(pet.descripe);
  petModelView->SetPetView(pet.id, PetLook::kRenderGroup, false);
}

}  // namespace G
