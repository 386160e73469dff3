/*
 * Builds a fighter's actions from its configuration, finds them by id or animation hash, and
 * switches between them. A switch leaves the current action, starts the next and records it as
 * `curAction`, which `TickAction` then drives. Clip events take another path: they reach an action
 * by the hash of the animator state that fired them, whether or not it is the current one.
 */
#include "world/actions/ActController.h"

#include "config/helpers/StringUtil.h"
#include "engine/motion/Animator.h"
#include "engine/motion/AudioSource.h"
#include "gm/SettingProxy.h"
#include "resource/bundles/AssetProxy.h"
#include "util/Format.h"
#include "world/actions/CharacterEvent.h"
#include "world/characters/Character.h"
#include "world/combat/ActBatSysUtils.h"
#include "world/combat/BatController.h"
#include "world/combat/CharacterWrap.h"
#include "world/combat/RemoteCtrl.h"
#include "world/combat/SkillHelper.h"

namespace G {

ActController::ActController(const Ref<CharacterWrap>& owner)
    : actionCfg(ActionConfig::GetCfg(owner->ActCfgId())), _owner(owner), _character(owner->Trans()->Get<Character>()) {
  // An empty configuration takes the place of a missing one, so `actionCfg` can be read unchecked.
  if (!actionCfg) {
    DebugUtil::log(Format("ActionConfig Not Found ! id = {0}", owner->ActCfgId()), DebugUtil::INFO);
    actionCfg = New<ActionConfig>();
    return;
  }
  EquipCharacter();
  moveAttackInterval = actionCfg->attackInterval * kMillisecond;
  for (const auto& data : actionCfg->datas) {
    // The first entry of an id wins; later duplicates are dropped.
    if (GetActionById(data->actionId)) continue;
    if (data->actionId == ActionID::hit) data->alwaysCanBeInterrupt = true;
    Enter(New<ActState>(*this, data));
  }
  // Entered after the configured ones, so it replaces a configured run, while standing is only
  // added where the configuration has none.
  Enter(New<ActState>(*this, ActionID::actrun, "Run"));
  if (!GetActionById(ActionID::idle02)) Enter(New<ActState>(*this, ActionID::idle02, "Idle"));
}

void ActController::EquipCharacter() {
  if (!_character->animator) _character->animator = _character->Node().Add<Animator>();
  SceneNode& model = _character->animator->Node();
  // Added only if absent, so a second call leaves one receiver on the model.
  if (!model.Get<CharacterEvent>()) model.Add<CharacterEvent>()->_me = _character;
}

void ActController::Enter(const Ptr<ActState>& act) {
  _actionsDicByActId[act->actionId] = act;
  _actionsDicByAnimhash[act->AnimHash().value] = act;
}

Ref<Animator> ActController::cacheAnimator() const { return _owner ? _owner->Aanimator() : nullptr; }

bool ActController::IsPlayer() const { return _character->characterVo->type == RoleType::PLAYER; }

Ptr<ActState> ActController::GetActionById(ActionID id) const {
  const auto found = _actionsDicByActId.find(id);
  return found == _actionsDicByActId.end() ? nullptr : found->second;
}

Ptr<SkillItem> ActController::GetBindSkill(int skillId, bool set) {
  const auto* found = bindSkills.Find(skillId);
  if (!found) return {};
  const Ptr<SkillItem>& skill = *found;
  // Several skills can share one action, so the choice is noted on the action, where
  // `CurBindSkill` finds it.
  if (set && skill->actData) GetActionById(skill->actData->actionId)->curBindAttackId = skillId;
  return skill;
}

void ActController::InitBindSkills(int skillId, ActionID bindActId) {
  // Called from the constructor of an action, before `Enter` has made that action known by its id.
  bindSkills.Set(skillId, SkillHelper::GetSkillItem({skillId, _owner->ActCfgId(), bindActId}));
}

bool ActController::InternalChangeAct(Ptr<ActState> act, const ActState::Callback& onActPlay, bool legacyPlay) {
  // The copy keeps the act alive while its exit handlers run, as they may replace `curAction`.
  if (const auto left = curAction) left->Exit();
  if (!act) {
    _owner->ToIdleState();
    return true;
  }
  // A refusal comes after the old act has exited, and `curAction` still points to that one.
  if (!act->Start(onActPlay, {}, legacyPlay)) return false;
  if (act->actionId == ActionID::jineng11) _owner->PlayDodgeGhost();
  curAction = std::move(act);
  return true;
}

void ActController::TickAction() {
  if (const auto act = curAction) act->Update();
}

void ActController::OnExitBattleState(float blendTime) {
  if (const auto left = curAction) left->Exit();
  curAction = nullptr;
  _owner->BatCtrl()->OnExitBattleState();
  const auto animator = cacheAnimator();
  if (!animator) return;
  // A speed curve may have left another value, which the exit animation would inherit.
  animator->speed = 1;
  animator->CrossFade(exitAnim, blendTime);
}

void ActController::ProcessEvents(const ClipEvent& evt) {
  const auto found = _actionsDicByAnimhash.find(evt.state);
  if (found == _actionsDicByAnimhash.end()) return;
  const Ptr<ActState> act = found->second;
  if (act->data) act->ProcessEvent(evt.time, static_cast<ActionEventType>(evt.number), evt.real, evt.text);
}

void ActController::SetActSpeed(float speed) {
  const auto remote = _owner->BatCtrl()->remoteCtrl;
  // With a remote controller the speeds multiply: 1.5 at a play speed of 2 gives 3.
  if (const auto animator = cacheAnimator()) animator->speed = remote ? speed * remote->CurPlaySpeed() : speed;
}

void ActController::PlayActSound(std::string_view path) {
  if (!_owner->ByLeader() || !ActBatSysUtils::getActEffectSoundState()) return;
  if (!actSoundSources) actSoundSources = _owner->AudioSource();
  if (!actSoundSources) {
    actSoundSources = _owner->Trans()->Add<AudioSource>();
    actSoundSources->playOnStart = false;
  }
  const auto settings = ActBatSysUtils::Setting();
  const auto parts = StringUtil::Split(path, '\\');
  // A path needs both parts: "hero\swing" loads `swing` from "Battle/hero".
  if (!settings || !settings->SettingModel->blSoundEffect || parts.size() < 2) return;
  // The callback holds the source and the settings instead of `this`, so it does not touch the
  // controller when the clip arrives later.
  AssetProxy::LoadSoundAsync("Battle/" + parts.at(0), parts.at(1),
                             [source = actSoundSources, settings](const Ref<Object>& asset) {
                               const Ref<AudioClip> clip = dynamic_cast<AudioClip*>(asset.Get());
                               if (!clip || !source) return;
                               source->clip = clip;
                               source->loop = false;  // as steps do, which it cuts off
                               // The setting is a percentage: 80 gives 0.8.
                               source->volume = settings->SettingModel->iEffectSound / 100.f;
                               source->Play();
                             });
}

}  // namespace G
