/*
 * Shows the block of combat buttons and passes state on to them; it casts nothing itself. Created
 * measures and parks the jump and dodge buttons, and Frame later slides them in and out of that
 * one place as the battle state changes. The skill, rage and dodge buttons are reached by
 * behaviour through ButtonOf. The potion button is driven by showHPBottle, which hooks this view
 * up to the bottle's cooldown so that its ticks redraw the overlay and the number.
 */
#include "hud/skillbar/MainSkillControlView.h"

#include "config/define/MainUIAddtionType.h"
#include "engine/canvas/FadeGroup.h"
#include "features/cultivation/SkillProxy.h"
#include "features/quests/NewTaskProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "hud/skillbar/RageSkillView.h"
#include "hud/skillbar/SkillMiniTipsView.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "ui/Widgets.h"
#include "ui/helpers/Grey.h"
#include "ui/input/PressEventTriggers.h"
#include "util/Lists.h"
#include "util/Numbers.h"
#include "world/botting/BotProxy.h"
#include "world/combat/BattleProxy.h"
#include "world/combat/GameCDMgr.h"
#include "world/scene/SceneFunction.h"

namespace G {

void MainSkillControlView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(root, "Root");
  // The names run from Skill1 to Skill4, so the list holds behaviour 1 at index 0, and ButtonOf
  // looks it up counting from one.
  b.Parts(skills, "Root/Skill/Skill{0}", 1, kSkills);
  b.Part(dodge, "Root/Skill/Dodge");
  b.Part(rage, "Root/Skill/Rage");
  b.Part(btnSkillMain, "Root/Skill/BtnSkillMain");
  b.Part(longPress, "Root/Skill/BtnSkillMain");
  b.Part(skillMainEffect.parent, "Root/Skill/BtnSkillMain/SkillEffect");
  b.Part(skillMiniView, "Root/Skill/SkillTips");
  b.Part(btnJump, "Root/BtnJump");
  b.Part(btnSwitch, "Root/BtnSwitch");
  b.Part(btnHPAdd, "Root/BtnHPAdd");
  b.Part(hpDefault, "Root/BtnHPAdd/Default");
  b.Part(hpPotion, "Root/BtnHPAdd/Potion");
  b.Part(hpBackground, "Root/BtnHPAdd/BG");
  b.Part(imgHPBottle, "Root/BtnHPAdd/Image");
  b.Part(txtHPBottleLeft, "Root/BtnHPAdd/Text");
  b.Part(imgHPCD, "Root/BtnHPAdd/CD");
  b.Part(txtHPCD, "Root/BtnHPAdd/TxtCD");
  b.Part(useHpBottleTip, "Root/BtnHPAdd/HPBottleTip");
}

void MainSkillControlView::Created() {
  BaseUIView::Created();
  skillMainEffect.Load();
  // The place has to be read before the loop moves the button away. Both buttons start aside,
  // which matches the two shown flags being false.
  _px = btnJump->Node().Transform().LocalPosition().x;
  for (Transform* place : {&btnJump->Node().Transform(), &dodge->Node().Transform()}) {
    place->SetLocalPosition(place->LocalPosition() + Vector3{kAside, 0, 0});
  }
}

void MainSkillControlView::Enabled() {
  constexpr float kOvershoot = -15;
  // An entrance still running from an earlier showing would fight over the same position and
  // alpha.
  entrance_.Kill();
  canvasGroup()->alpha = 0;
  root->Transform().SetLocalPosition({kAside, 0, 0});
  // The block runs past its place to -15 in 0.3 s and settles at 0 by 0.4 s. The fade starts at
  // 0.2 s and ends with it.
  entrance_ = Sequence()
                  .Append(Tween::MoveLocal(root, Axis::X, kOvershoot, 0.3f))
                  .Append(Tween::MoveLocal(root, Axis::X, 0, 0.1f))
                  .Insert(0.2f, Tween::Fade(canvasGroup(), 1, 0.2f));
  onStateChangeHandler.Raise(true);
  MainUIAddtionType::mainUIRightBottomToggleState = MainUIRightBottomToggleState::IN_SKILL;
}

void MainSkillControlView::Frame() {
  constexpr int kFramesApart = 11;
  // The old count is tested, so the work is done on the first frame and then on every eleventh
  // one.
  if (std::exchange(_count, (_count + 1) % kFramesApart) != 0) return;
  Slide(btnJump->Node(), _isShowJump, MayJump());
  Slide(dodge->Node(), _isShowDodge, BattleProxy::inBattle());
}

bool MainSkillControlView::MayJump() {
  // Being out of battle is required here and being in battle shows the dodge, so the two buttons
  // never claim the shared place together.
  return !BotProxy::Instance()->InBot() && !SceneForbids(SceneFunction::Jumps) &&
         !NewTaskProxy::Instance()->IsCamouflageState(false) &&
         SystemOpenProxy::HasLevelFor(OpenSystemType::OPEN_SYSTEM_FLY) && !BattleProxy::inBattle();
}

void MainSkillControlView::Slide(SceneNode& button, bool& shown, bool show) const {
  // A tween starts only when the wanted state differs from the last one; otherwise each check
  // would start the same move again.
  if (std::exchange(shown, show) != show) Tween::MoveLocal(&button, Axis::X, show ? _px : _px + kAside, 0.1f);
}

Ref<MainUISkillView> MainSkillControlView::ButtonOf(int behaviour) const {
  if (behaviour == SkillProxy::kDodgeBehavior) return dodge;
  if (behaviour == SkillProxy::kRageBehavior) return rage;
  return At1(skills, behaviour, Ref<MainUISkillView>());
}

void MainSkillControlView::showSkillCD(int behaviour, const Ptr<GameCD>& cd) const {
  if (const auto button = ButtonOf(behaviour)) button->refreshSkill(cd);
}

void MainSkillControlView::showSkillMainEffect(bool stopLast) {
  if (stopLast) skillMainEffect.Stop();
  skillMainEffect.Play();
}

void MainSkillControlView::lockMainSKill(bool value) const {
  // The click and the long press are separate components on one node, so both have to be switched
  // off or holding would still get through.
  btnSkillMain->SetEnabled(!value);
  longPress->SetEnabled(!value);
  SetGrey(btnSkillMain->Node().Get<Image>(), value);
}

void MainSkillControlView::showHPBottle(int id, int num) {
  // With a count below 1 the default pictures replace the potion, the overlay is filled and the
  // bottle's cooldown is dropped. The id is stored in either case.
  const bool any = num >= 1;
  currentHPID = RoleInfoProxy::Instance()->CurrentUseHpItemID = id;
  for (const auto& part : {hpDefault, hpPotion}) ShowPart(part, !any);
  ShowPart(hpBackground, any);
  ShowPart(imgHPBottle, any);
  ShowPart(txtHPBottleLeft, any);

  auto& cooldowns = GameCDMgr::getInstance();
  if (!any) {
    imgHPCD->SetFillAmount(1);
    return cooldowns.removeCD(GameCDMgr::HPBottleCD, true);
  }
  txtHPBottleLeft->SetText(std::to_string(num));
  // The last bottle leaves the tip as it is; only two or more take it away.
  if (num > 1) showHPBottleTip(false);
  const auto cooldown = cooldowns.getGameCD(GameCDMgr::HPBottleCD);
  if (!cooldown) return imgHPCD->SetFillAmount(0);
  cooldown->addTimeTickListener(this, {this, &MainSkillControlView::OnBottleCooling});
  cooldown->addTimeEndListener(this, {this, &MainSkillControlView::OnBottleReady});
}

void MainSkillControlView::OnBottleCooling(GameCD& cd) {
  // With 3 of 10 seconds left the overlay covers 0.3 of the picture.
  imgHPCD->SetFillAmount(cd.leftTime() / cd.cd);
  txtHPCD->SetText(std::to_string(ToInt(cd.leftTime())));
}

void MainSkillControlView::OnBottleReady(GameCD&) {
  imgHPCD->SetFillAmount(0);
  txtHPCD->SetText("");
}

void MainSkillControlView::showHPBottleTip(bool value) {
  // The pulse loops without end, so the old one is stopped before the tip is hidden or a new pulse
  // begins.
  hpSequence.Kill();
  ShowPart(useHpBottleTip, value);
  if (!value) return;
  hpSequence = Sequence({.loops = -1, .thereAndBack = true})
                   .Append(Tween::Scale(useHpBottleTip, Vector3::One, 0.2f))
                   .Append(Tween::Scale(useHpBottleTip, Vector3::One * 1.05f, 0.2f));
}

}  // namespace G
