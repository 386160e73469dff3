#pragma once

#include "util/Names.h"
#include "world/actions/ActionID.h"
#include "world/combat/BattleTypes.h"

namespace G {

class CharacterWrap;
class EffectNode;
struct BuffPo;
struct ServerBuffVo;

enum class ServerDebuffType {
  attribModify = 1,
  silence,
  noCure,
  debar,  // rooted
  dizz,   // stunned
  shield,
  keepCure,
  keepHurt,
  promoteSkill,
  sneer,
  beatBack
};

// A buff on one fighter: its effects, the pose that it forces and what it keeps the fighter from.
class ServerBuff {
 public:
  // Takes hold of the owner at once.
  ServerBuff(Row<BuffPo> data, const Ref<CharacterWrap>& owner, bool isPlayStartEffect);

  static std::vector<ServerDebuffType> KindsOf(const BuffPo& data);
  int AbnormalStatus() const { return _curAbnormalType; }  // bits of `AbnormalType`
  void Open(const ServerBuffVo& report);                   // anew with each report of the server
  // The owner's status stays: its controller rebuilds that from the buffs that are left.
  void Close(bool showEndEffect);
  void HideEffect(bool hide);

  // As last reported.
  int overlayCount = 0, remainTime = 0, skillLv = 0, param = 0;

 private:
  static int StatusOf(ServerDebuffType kind);
  bool HasLabel() const;
  void PlayBeginEffect();
  Ref<EffectNode> TakeEffect(std::string_view path, std::function<void()> ended = {}) const;
  bool Owns(const Ref<EffectNode>& effect) const;
  ActionID ForcedPose() const;
  void beginServerBuffEffect();
  void closeServerBuffEffect();

  Row<BuffPo> _data;
  Ref<CharacterWrap> _owner;
  std::vector<ServerDebuffType> _types;
  int _curAbnormalType = AbnormalType::none;
  ActionID _change2Act = ActionID::max;
  float meshScale = 1;  // of the keep effect
  Ref<EffectNode> _beginEffect, _keepEffect;
};

}  // namespace G
