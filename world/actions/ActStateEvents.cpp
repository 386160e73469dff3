/*
 * Acts on the timed events of an action's clip. `ProcessEvent` chooses by kind: hits go to the
 * battle controller, status and interrupt events open or close bits that are queried elsewhere,
 * and others show effects, warnings and shakes or play sounds. For a fighter with a local
 * controller, an opening window can also end the attack or carry the combo on. The action must
 * have data, which `ActController` checks before it passes an event on.
 */
#include "config/helpers/StringUtil.h"
#include "util/Numbers.h"
#include "util/Text.h"
#include "world/actions/ActController.h"
#include "world/combat/ActBatSysUtils.h"
#include "world/combat/BatController.h"
#include "world/combat/CharacterWrap.h"
#include "world/combat/LocalCtrl.h"
#include "world/combat/SkillItem.h"
#include "world/effects/EffectHelper.h"

namespace G {

void ActState::ProcessEvent(float time, ActionEventType kind, float num, const std::string& text) {
  if (data->forceAnimLength > 1) {  // of a looping action each kind fires once
    // The bit belongs to the kind, not to the single event: a second hit event in the same clip is
    // dropped too, until `Reset`.
    if (_loopAnimHasHit & Bit(kind)) return;
    _loopAnimHasHit |= Bit(kind);
  }
  switch (kind) {
    case ActionEventType::fireHit:
      // The hits of a run are numbered from 0.
      return Owner()->BatCtrl()->OnFire(time, CurBindSkill(), data->chaseDistance != 0, _hitEventCount++);
    case ActionEventType::stateOpen:
      return OpenStatus(ToInt(num));
    case ActionEventType::stateClose:
      return SetInternalStatus(ToInt(num), false);
    case ActionEventType::interruptOpen:
      return OpenInterrupt(static_cast<ActionID>(ToInt(num)));
    case ActionEventType::interruptClose:
      _interruptStatus &= ~Bit(ToInt(num));
      return;
    case ActionEventType::addSceneNode:
      return ShowEffect(text, num * kMillisecond);
    case ActionEventType::addSound:
      return _actCtrl->PlayActSound(text);
    case ActionEventType::cameraShake:
      if (ByLeader()) Shake(text);
      return;
    case ActionEventType::broadCastShake:
      return Shake(text);
    case ActionEventType::warning:
      return ShowWarning(text);
    case ActionEventType::setLash:
    case ActionEventType::cameraStyle:
      return;
  }
}

void ActState::OpenStatus(int status) {
  if (!enable) return;
  SetInternalStatus(status, true);
  // Compared as a whole: 2 goes on from here, while a combined 6 only sets its bits.
  if (status != ActInternalStatus::overCast) return;
  if (const auto next = onComboNextAct) next();
  if (Owner()->BatCtrl()->localCtrl && _actCtrl->autoPlayLink) FinishAttack();
}

void ActState::OpenInterrupt(ActionID next) {
  // The bit is the id modulo 32, so 5 and 37 would share one.
  _interruptStatus |= Bit(next);
  const auto local = Owner()->BatCtrl()->localCtrl;
  if (!local) return;
  const auto act = _actCtrl->GetActionById(next);
  if (_actCtrl->autoPlayLink) {
    if (!act) return PlayFinish();
    // Only a higher id counts as the next step of the combo.
    if (next > actionId && local->BaseAttack(act, true, false)) return;  // after the last one, others have their turn
    FinishAttack();
  }
  if (act && ByLeader() && local->cachedInputAttack) local->BaseAttack(act, true, true);
}

void ActState::FinishAttack() {
  // The change to idle comes first, so it cannot undo an attack that the handler starts.
  PlayFinish();
  if (const auto finished = Owner()->BatCtrl()->localCtrl->onAttackFinish) finished();
}

void ActState::ShowEffect(std::string_view path, float seconds) {
  std::string_view endPath;
  if (const auto skill = CurBindSkill()) {
    // An effect named by the skill takes precedence over the one in the event.
    if (!skill->attackData->effect.empty()) path = skill->attackData->effect;
    if (const auto ballistic = skill->DefaultBallisticData()) endPath = ballistic->endTemplate;
  }
  EffectHelper::GetEffectItem0(path, RefTo(this), seconds, endPath, ActBatSysUtils::EffectLimit(Owner()));
}

void ActState::ShowWarning(std::string_view bulletIndex) {
  if (const auto skill = CurBindSkill()) Owner()->BatCtrl()->ShowWarningFrame(skill, text::Int(bulletIndex, 0));
}

// "duration|strength|randomness|vibrato"
void ActState::Shake(std::string_view text) {
  const auto parts = StringUtil::SplitOften1(text);
  if (parts.size() != 4) return;
  const auto duration = text::TryFloat(parts.at(0)), strength = text::TryFloat(parts.at(1));
  const auto randomness = text::TryFloat(parts.at(2));
  const auto vibrato = text::TryInt(parts.at(3));
  if (!duration || !strength || !randomness || !vibrato) return;
  // The last two change places: "0.3|1|90|10" is passed as 0.3, 1, 10, 90.
  ActBatSysUtils::ShakeCam(*duration, *strength, *vibrato, *randomness, false);
}

}  // namespace G
