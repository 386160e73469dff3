#pragma once

#include "world/characters/Character.h"

namespace G {

struct NewMonsterPo;

// A monster, a boss or an escort cart.
class Monster : public Character {
 public:
  static constexpr int kCart = 15;  // a sub type of its row
  // The moments at which it has something to say.
  static constexpr int Init = 1, HpUnder = 2, LockHero = 3, BattleRandom = 4;

  Row<NewMonsterPo> monsterPo;
  Ref<NavAgent> cashCarrierAgent;
  Vector3 ownScale = Vector3::One;  // of its model, when it is calm

  bool IsBoss() const;
  static bool HasDebut(const NewMonsterPo& row);  // it makes an entrance

  void AddModelObj(const Ref<SceneNode>& model, bool isCamera) override;
  void Violent(bool bol) override;
  void Die() override;
  void Dispose() override;

  void CheckShowChat(int type, std::string_view value);  // for `HpUnder` the value is a percentage
  Str PickChat(int type) const;                          // one of its lines for that moment, or none

 protected:
  void Started() override;
  void Frame() override;

 private:
  void InitMonsterPos();
  void ChangeMat(const std::string& matName);
  void MakeEntrance();
  void JoinBattle();
  void UpdateShowChat();
  void ShowChatMsg(int type);
  bool HpAbove(int percent) const;
  bool HpBelow(int percent) const;

  float talkTime = 0;  // of its last word, or of the last chance for one
};

}  // namespace G
