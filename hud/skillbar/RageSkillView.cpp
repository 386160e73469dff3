/*
 * Shows the rage as a rising level that trails the real value. Nothing moves until
 * updateRageEffect has set displayRage for the first time; from then on Frame brings it closer to
 * the real rage. Each change goes through updateDisplayRage, which sets the level, clips the water
 * effects to it and makes the button usable when full. The same path starts the lesson about full
 * rage, once in the life of the view.
 */
#include "hud/skillbar/RageSkillView.h"

#include "features/cultivation/AngerProxy.h"
#include "features/quests/NewGuideProxy.h"
#include "features/quests/QuestNotes.h"
#include "hud/skillbar/SkillTouchController.h"
#include "ui/UIManager.h"
#include "ui/Widgets.h"
#include "ui/helpers/AtWindow.h"
#include "ui/helpers/Grey.h"
#include "ui/images/CircleImage.h"
#include "world/characters/Hero.h"
#include "world/combat/GameCDMgr.h"
#include "world/effects/EffectController.h"
#include "world/scene/SceneController.h"
#include "world/states/CharacterStatus.h"

namespace G {

void RageSkillView::Fields(Binder& b) {
  MainUISkillView::Fields(b);
  b.Part(imgColorMask, "Image/MaskColor");
  b.Part(imgColor, "Image/MaskColor/imgColor");
  b.Part(angerCircleMask, "Image/MaskCircle");
  b.Part(angerLineMask, "Image/MaskLine");
  b.Part(angerEffectCircle, "Image/EffectCircle");
  b.Part(angerEffectLine, "Image/MaskCircle/EffectLine");
  b.Part(angerEffectSpark, "Image/EffectSpark");
  b.Part(angerEffectWen, "Image/EffectWen");
}

void RageSkillView::Created() {
  MainUISkillView::Created();
  imgColor->SetEnabled(false);
  imgColor->SetSegments(kSegments);
}

// The coloured copy can take its sprite only now, when the grey icon below it has one.
void RageSkillView::OnIconLoaded() { imgColor->SetSprite(img->GetSprite()); }

void RageSkillView::OnSecondsLeft(int seconds) {
  // A running cooldown keeps the button unusable. In the last second this no longer interferes, so
  // the state can come back.
  if (seconds >= 2) ShowFull(false);
}

float RageSkillView::Rage() { return static_cast<float>(AngerProxy::Instance().Rage()); }

void RageSkillView::updateRageEffect() {
  if (!displayRage) displayRage = Rage();
  updateDisplayRage();
}

void RageSkillView::Frame() {
  constexpr float kStep = 0.1f;   // of the way that is left
  constexpr float kNear = 0.04f;  // of the maximum
  const float rage = Rage();
  if (!displayRage) return;
  // The lesson may have been held up by a window or a walking hero, so it is tried again while the
  // rage stands still.
  if (displayRage == rage) return CheckGuide();
  const auto most = static_cast<float>(AngerProxy::RageMax());
  // This needs the shown value from before the step below, which still tells that the button was
  // full.
  if (AngerProxy::IsFull(*displayRage) && !AngerProxy::IsFull(rage)) {
    NoteSender::SendNotification(NotificationConstant::CLOSE_ANGER_GUIDE);
  }
  const float next = Lerp(*displayRage, rage, kStep);
  // With a maximum of 100, going from 50 to 100 shows 55 first, then 59.5. Once the next step
  // would be within 4 of the goal, the exact value is taken, which lets the comparison above
  // succeed. Under a cooldown overlay, or without a maximum, it jumps at once.
  const bool snaps = skillCDImage->Node().Active() || most < 1 || std::abs(next - rage) < kNear * most;
  displayRage = snaps ? rage : next;
  updateDisplayRage();
}

void RageSkillView::updateDisplayRage() {
  const auto most = static_cast<float>(AngerProxy::RageMax());
  CheckGuide();
  // A maximum below 1 counts as empty, which avoids dividing by zero.
  ShowLevel(most < 1 ? 0 : std::clamp(*displayRage / most, 0.0f, 1.0f));
  ShowWater();
  ShowFull(AngerProxy::IsFull(*displayRage));
}

// The lesson closes all windows and stops the hero, and the next window ends it.
static bool MayTeach() {
  const auto hero = SceneController::CurrentHero();
  const bool walks = hero && hero->Body()->currentStatus() == CharacterStatusType::MOVE;
  return !walks && !IsAtWindow() && !UIManager::IsLoadingUI();
}

// A hidden button doesn't follow the rage.
void RageSkillView::CheckGuide() {
  // The flag stays set, so the lesson isn't triggered twice. A hidden icon means there is no skill
  // to teach.
  if (isShowAngerGuide || !img->Node().Active()) return;
  isShowAngerGuide = AngerProxy::IsFull(Node().ActiveInScene() ? *displayRage : Rage()) && MayTeach();
  if (isShowAngerGuide) NewGuideProxy::Instance().ActiveTrigger(NewGuideType::AngerMax);
}

void RageSkillView::ShowLevel(float share) {
  constexpr float kDiameter = 68;
  // This is the width of the water's surface in a round bowl of diameter 1: filled to 0.2 it is
  // 0.8, at half it is 1, and at the bottom and top it is 0.
  const float chord = 2 * std::sqrt(share * (1 - share));
  angerCircleMask->Transform().SetLocalScale({1, share, 1});
  angerLineMask->Transform().SetLocalScale({chord, 1, 1});
  imgColorMask->Rect()->SetSizeDelta({kDiameter, kDiameter * share});
  // Created switched the coloured icon off so that it isn't seen in full before its mask has a
  // height.
  imgColor->SetEnabled(true);
}

void RageSkillView::ShowWater() {
  // The effects are requested once; later calls only fit them to the moved masks. The first
  // clipping waits for each effect to be ready.
  if (std::exchange(waterRequested_, true)) return ClipWater();
  const auto clip = WhenAlive(this, [this] { ClipWater(); });
  PlayEffect("nuqiqiu_shui", angerEffectCircle, 1, clip);
  PlayEffect("nuqiqiu_shuimian", angerEffectLine, 2, clip);
}

void RageSkillView::ClipWater() const {
  EffectController::Instance()->setParticleMask(angerEffectCircle, angerCircleMask);
  EffectController::Instance()->setParticleMask(angerEffectLine, angerLineMask);
}

void RageSkillView::ShowFull(bool full) {
  SetGrey(img, !full);
  button->interactable = full;
  skillTouch->canUseSkill = full;
  ShowPart(angerEffectSpark, full);
  ShowPart(angerEffectWen, full);
  // The order of the test matters: the flag is set only when full, so the burst is requested at
  // the first full rage. Afterwards showing its parents is enough.
  if (!full || std::exchange(burstRequested_, true)) return;
  PlayEffect("nuqiqiu_baofa", angerEffectSpark, 4);
  PlayEffect("nuqiqiu_baofa_1", angerEffectWen, -1);
}

void RageSkillView::PlayEffect(std::string_view name, const Ref<SceneNode>& root, int order,
                               std::function<void()> done) {
  EffectController::Instance()->playEffect(
      EffectController::EffectPathFolderUI, name, root,
      {.layerOption = CanvasLayerOption::Main, .order = order, .callback = std::move(done)});
}

void RageSkillView::removeCD() {
  const int skill = AngerProxy::Instance().skillId();
  // Without any rage, or with no rage skill, there is nothing to end.
  if (Rage() >= 1 && skill != 0) GameCDMgr::getInstance().removeCD(skill, true);
}

}  // namespace G
