/*
 * Draws one skill button from two inputs: the cooldown given to refreshSkill, and the level, seat
 * and skill given to refreshSkillLock. Both also write canUseSkill on the touch controller, which
 * decides whether a press counts. While a cooldown runs, its ticks update the overlay and the
 * number; at its end onCDOver lets the owner choose between cdOver and lockCDOver. Without that
 * choice the button keeps refusing touches after a cooldown.
 */
#include "hud/skillbar/MainUISkillView.h"

#include "config/records/NewSkillPo.h"
#include "config/records/SkillSeatPo.h"
#include "engine/assets/Material.h"
#include "features/cultivation/SkillProxy.h"
#include "features/role/NewClanType.h"
#include "hud/main/MainView.h"
#include "hud/skillbar/SkillTouchController.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "ui/Widgets.h"
#include "ui/helpers/Grey.h"
#include "ui/images/CircleImage.h"
#include "util/Numbers.h"
#include "world/combat/GameCDMgr.h"

namespace G {

void MainUISkillView::Fields(Binder& b) {
  b.Part(button, "");
  b.Part(img, "Image");
  b.Part(skillCDImage, "CDImage");
  b.Part(txtSkillCD, "TxtLeftTime");
  b.Part(tranLock, "Lock");
  b.Part(txtOpenLv, "TxtOpenLv");
  b.PartIfAny(empty, "Empty");
  b.Part(startEffect.parent, "SkillEffect");
  b.Part(endEffect.parent, "SkillEndEffect");
  b.Part(skillTouch, "Touch");
}

void MainUISkillView::Created() {
  startEffect.Load();
  endEffect.Load();
}

void MainUISkillView::refreshSkill(const Ptr<GameCD>& cd) {
  // Listeners are dropped only when the cooldown is another one. Left in place, the old one would
  // go on writing its time on this button.
  if (thisCD && !(thisCD == cd)) thisCD->removeListener(this);  // of the art that stood here before
  thisCD = cd;
  // An absent or finished cooldown clears the overlay and the number but leaves canUseSkill alone.
  if (!cd || !cd->isInCD()) {
    showSkillCD(false);
    return showSkillCDText(0);
  }
  PlayIfInFront(startEffect);
  cd->addTimeTickListener(this, {this, &MainUISkillView::onSKillCD});
  cd->addTimeEndListener(this, {this, &MainUISkillView::OnCooledDown});
  skillTouch->canUseSkill = false;
}

void MainUISkillView::onSKillCD(GameCD& cd) {
  showSkillCD(cd.runTime < cd.cd);
  // Rounding up keeps a 1 on the button until the very end: 5.3 of 8 seconds run leaves 2.7, shown
  // as 3.
  showSkillCDText(ToInt(std::ceil(cd.cd - cd.runTime)));
}

void MainUISkillView::OnCooledDown(GameCD&) {
  if (onCDOver) onCDOver();
}

// The overlay doesn't wind down: the number tells the time.
void MainUISkillView::showSkillCD(bool running) {
  skillCDImage->SetFillAmount(1);
  ShowPart(skillCDImage, running);
}

void MainUISkillView::showSkillCDText(int seconds) {
  // Ticks come more often than the number changes, so the text and the hook run once per new
  // value. The first call gets through even with 0, because nothing has been written yet, and so
  // hides the label.
  if (std::exchange(_left, seconds) == seconds) return;
  ShowPart(txtSkillCD, seconds >= 1);
  if (seconds < 1) return;
  txtSkillCD->SetText(std::to_string(seconds));
  OnSecondsLeft(seconds);
}

void MainUISkillView::cdOver() {
  skillTouch->canUseSkill = true;
  lockCDOver();
}

void MainUISkillView::lockCDOver() {
  showSkillCD(false);
  showSkillCDText(0);
  PlayIfInFront(endEffect);
}

// Effects would shine through a window.
void MainUISkillView::PlayIfInFront(ButtonEffect& effect) {
  if (MainView::IsInFront()) effect.Play();
}

void MainUISkillView::refreshSkillLock(int curLv, Row<SkillSeatPo> skillSeat, Row<NewSkillPo> skillPo, int clan,
                                       bool showOpenLv) {
  // A missing seat means an empty place without a level, unless the skill is the rage skill, whose
  // level comes from the system's opening instead.
  if (!skillSeat && !(skillPo && SkillProxy::IsRageSkill(skillPo))) {
    HideParts(txtOpenLv);
    return ShowWithoutSkill(true);
  }
  const int need = skillSeat ? skillSeat->needLv : SystemOpenProxy::OpenLevel(OpenSystemType::OPEN_SYSTEM_ANGER);
  const bool locked = curLv < need;
  // At level 20 with 30 needed the button is locked, and the 30 is seen only if the caller wants
  // it. Once the level is reached, a seat without a skill shows as empty, not locked.
  ShowPart(txtOpenLv, locked && showOpenLv);
  if (locked) txtOpenLv->SetText(std::to_string(need) + KLocalization::GetLocalString(21800311).Text());
  if (locked || !skillPo) return ShowWithoutSkill(locked);
  ShowSkill(*skillPo, clan);
}

void MainUISkillView::ShowSkill(const NewSkillPo& skill, int clan) {
  HideParts(tranLock, empty);
  ShowPart(img, true);
  // The callback waits for the icon and is bound to this button's life, since a subclass copies
  // the sprite from it.
  ShowSprite(img, NewClanType::getClanSkillIconPath(clan), skill.icon.Text(), false,
             WhenAlive(this, [this] { OnIconLoaded(); }));
  img->SetSegments(kSegments);
  button->SetEnabled(true);
  skillTouch->canUseSkill = true;
  skillTouch->skillType = skill.chooseType;
}

void MainUISkillView::ShowWithoutSkill(bool locked) {
  ShowPart(tranLock, locked);
  ShowPart(empty, !locked);
  HideParts(img);
  button->SetEnabled(false);
  skillTouch->canUseSkill = false;
}

// Only the touch is refused here; the button component stays enabled, unlike in ShowWithoutSkill.
void MainUISkillView::showLockSkill(bool value) {
  constexpr Color kGray{0.5f, 0.5f, 0.5f, 1};
  SetGrey(img, value);
  img->SetColor(value ? kGray : Color::White);
  skillTouch->canUseSkill = !value;
  ShowPart(tranLock, value);
}

void DodgeSkillView::Fields(Binder& b) {
  MainUISkillView::Fields(b);
  b.Field(bg, "bg");
  b.Field(dodgeMat, "dodgeMat");
}

void DodgeSkillView::showSkillCD(bool running) {
  MainUISkillView::showSkillCD(running);
  // Without its own material the background loses the shine while the cooldown runs.
  bg->SetMaterial(running ? nullptr : dodgeMat);
}

}  // namespace G
