/*
 * Puts a server buff on a fighter: the constructor takes its effects from the pool, adds its
 * restrictions to the owner's abnormal status and may force a pose. Open then stores the numbers
 * of each report and shows the effects; Close shuts them, may play an end effect and lets the pose
 * go. Pooled effects can change hands, so Open, Close and HideEffect first check the owner.
 */
#include "world/combat/ServerBuff.h"

#include "config/records/BuffPo.h"
#include "engine/space/Renderer.h"
#include "gm/SettingProxy.h"
#include "util/DebugUtil.h"
#include "util/Text.h"
#include "world/actions/ActController.h"
#include "world/combat/ActBatSysUtils.h"
#include "world/combat/BatController.h"
#include "world/combat/CharacterWrap.h"
#include "world/combat/ServerBuffVo.h"
#include "world/effects/EffectHelper.h"

namespace G {

// Fields are set up in the order in which the class declares them. ForcedPose reads _data and
// _owner, so both must stay declared before _change2Act.
ServerBuff::ServerBuff(Row<BuffPo> data, const Ref<CharacterWrap>& owner, bool isPlayStartEffect)
    : _data(data), _owner(owner), _types(KindsOf(*data)), _change2Act(ForcedPose()) {
  const bool overHead = std::ranges::any_of(
      _types, [](ServerDebuffType kind) { return kind == ServerDebuffType::dizz || kind == ServerDebuffType::noCure; });
  // Extents are half sizes, so the keep effect of these two kinds is scaled by half the owner's
  // height. Without a renderer the scale stays 1.
  if (overHead && owner->Renderer()) meshScale = owner->Renderer()->WorldBounds().extents.y;
  DebugUtil::log("----------释放服务器特效！" + data->name().Text(), DebugUtil::INFO);

  if (isPlayStartEffect && !data->beginEffect.Empty()) PlayBeginEffect();
  _keepEffect = TakeEffect(data->keepEffect.Text());
  if (HasLabel() && (owner->ByLeader() || ActBatSysUtils::Setting()->SettingModel->iQuality > 0)) {
    owner->SetSaiYanEffect(data->buffLabel);
  }
  beginServerBuffEffect();
}

// Effects are written "kind|values,kind|values".
std::vector<ServerDebuffType> ServerBuff::KindsOf(const BuffPo& data) {
  std::vector<ServerDebuffType> kinds;
  text::EachPiece(data.effect.Text(), ',', [&](std::string_view effect) {
    // "1|50,5|0" gives attribModify and dizz. A piece without a bar is read whole, and one whose
    // head is no number is skipped.
    if (const auto kind = text::TryInt(effect.substr(0, effect.find('|')))) kinds.push_back(ServerDebuffType{*kind});
  });
  return kinds;
}

void ServerBuff::Open(const ServerBuffVo& report) {
  overlayCount = report.stack;
  remainTime = report.leftTime;
  skillLv = report.skillLv;
  param = report.param;
  if (Owns(_beginEffect)) _beginEffect->Open();
  if (Owns(_keepEffect)) _keepEffect->Open(meshScale);
}

void ServerBuff::Close(bool showEndEffect) {
  if (Owns(_beginEffect)) _beginEffect->Close();
  if (Owns(_keepEffect)) _keepEffect->Close();
  if (showEndEffect) TakeEffect(_data->endEffect.Text());
  if (HasLabel()) _owner->SetSaiYanEffect(0);
  closeServerBuffEffect();
}

void ServerBuff::HideEffect(bool hide) {
  for (const auto& effect : {_beginEffect, _keepEffect}) {
    if (Owns(effect)) effect->Hide(hide);
  }
}

int ServerBuff::StatusOf(ServerDebuffType kind) {
  // Only three kinds restrict the fighter, and dizz has the bits of debar and silence together.
  switch (kind) {
    case ServerDebuffType::dizz:
      return AbnormalType::notMove | AbnormalType::notAttack | AbnormalType::notSpell;
    case ServerDebuffType::debar:
      return AbnormalType::notMove;
    case ServerDebuffType::silence:
      return AbnormalType::notAttack | AbnormalType::notSpell;
    default:
      return AbnormalType::none;
  }
}

bool ServerBuff::HasLabel() const { return _data->buffLabel >= 1 && _data->buffLabel <= 4; }

// A soul's buff that comes while another's effect plays shows none.
void ServerBuff::PlayBeginEffect() {
  if (_data->soulBuff != 0 && _owner->IsSoulBuff()) return _owner->SetSoulBuff(false);
  // Only the value 1 sets the owner's flag, though any nonzero value is held back by it. The
  // callback has its own reference to the owner, so it needs nothing of this buff.
  if (_data->soulBuff == 1) _owner->SetSoulBuff(true);
  _beginEffect = TakeEffect(_data->beginEffect.Text(), [owner = _owner] {
    if (owner) owner->SetSoulBuff(false);
  });
}

Ref<EffectNode> ServerBuff::TakeEffect(std::string_view path, std::function<void()> ended) const {
  constexpr float kOwnedTime = 300;
  return EffectHelper::GetEffectItem0(path, _owner, kOwnedTime, {}, 0, std::move(ended));
}

// One that has run out is back in the pool, and may be another fighter's by now.
bool ServerBuff::Owns(const Ref<EffectNode>& effect) const { return effect && effect->owner.Get() == _owner.Get(); }

// An act that loops is not cut short.
ActionID ServerBuff::ForcedPose() const {
  const auto act = _owner->ActCtrl()->curAction;
  if (!act || !act->data || act->data->forceAnimLength > 1) return ActionID::max;
  return EnumValue<ActionID>(_data->action.Text()).value_or(ActionID::max);
}

void ServerBuff::beginServerBuffEffect() {
  const auto battle = _owner->BatCtrl();
  // Bits are only added, so that what other buffs have set on the owner stays. Debar with silence
  // restricts as much as dizz.
  for (const ServerDebuffType kind : _types) _curAbnormalType |= StatusOf(kind);
  battle->curAbnormalStatus |= _curAbnormalType;
  if (_curAbnormalType & AbnormalType::notMove) battle->HoldStill();
  if (!_types.empty() && _change2Act != ActionID::max) battle->SetPoseAction(_change2Act, true);
}

void ServerBuff::closeServerBuffEffect() {
  _curAbnormalType = AbnormalType::none;
  // The same condition as for striking the pose, so a buff that forced none doesn't put its owner
  // into idle02.
  const bool posed = _change2Act != ActionID::max && !_types.empty();
  if (posed && !_owner->IsDirty(false)) _owner->BatCtrl()->SetPoseAction(ActionID::idle02, true);
}

}  // namespace G
