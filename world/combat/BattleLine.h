#pragma once

#include "util/Names.h"

namespace G {

class CharacterWrap;
class EffectNode;

// The hate line from a boss to the player that it hunts. It stretches after one who flees, and snaps shorter at once.
class BattleLine {
 public:
  BattleLine(int bossId, int playerId) : fromId(bossId), toId(playerId) { Init(); }

  int fromId, toId;

  void Init();  // looks both up anew
  void Update(float deltaTime);
  void recycle();
  bool IsEmpty() const { return !from; }  // recycled, or its boss has gone

 private:
  void Stretch(float deltaTime) const;

  Ref<EffectNode> effect;
  Ref<CharacterWrap> from, to;
};

}  // namespace G
