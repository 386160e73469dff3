#pragma once

#include "util/Names.h"

namespace G {

class CharacterWrap;
struct BuffPo;

class ServerBuff {
 public:
  ServerBuff(Row<BuffPo> /*data*/, const Ref<CharacterWrap>& /*owner*/, bool /*isPlayStartEffect*/) {}

  int AbnormalStatus() const { return 0; }
  void Open(int /*curCount*/, int /*remainTime*/, int /*skillLv*/, int /*param*/) {}
  void Close(bool /*showEndEffect*/) {}
  void HideEffect(bool /*hide*/) {}
};

}  // namespace G
