#pragma once

#include "world/characters/Character.h"

namespace G {

struct NewMonsterPo;

// Whoever and whatever stands in a scene and doesn't fight: people, chests, collection points, walls, loot.
class NPC : public Character {
 public:
  // Rows of those that wait for an event of the first guide: to come with `m_show`, or to go with `m_airShow`.
  static constexpr int kFirstFind = 230000601, kSecondFind = 230000602, kRevealed = 230000010, kBarrier = 230000702;
  // Effects of loot: the first of five, one for each quality.
  static constexpr int EffectDrop = 150105, EffectFly = 150110, EffectIn = 150115;

  Row<NewMonsterPo> monsterPo;
  Ref<Character> master;  // whom a follower follows
  bool m_show = false, m_airShow = true;

  void AddModelObj(const Ref<SceneNode>& model, bool isCamera) override;
  void Dispose() override;

  void DoWayPath(std::string_view pathsWay);  // round and round the scene's route of that name, if there is one
  bool CheckChestHide() const;                // it belongs to the player's own camp

 protected:
  void Fields(Binder& b) override;
  void Started() override;
  void Frame() override;

 private:
  static constexpr int kGlint = 150046;
  static constexpr int kCheckFrames = 30;

  void InitData();
  void UpdatePerSecond();
  bool IsCheckDue() const;

  void StartFollowing();
  void PlayIdle2();
  void Greet(const Character& hero);

  bool IsEventPoint() const;
  void UpdateCollection(const Character& hero);
  void UpdateEventPoint(const Character& hero);
  void WithdrawOffer();
  void ClickEventCollect(int targetUid, int taskId);

  void Drop();
  void FlyTo(const Character& hero);
  void PlayLootEffect(int series, SceneNode& on, float height = 0) const;

  Ref<RouteWalker> navMove;
  float lastDist = 100;  // to the hero, at the last check
  int _frameCount = 0;   // spreads the checks of all over the frames
  bool isLoadCollectionEffect = false;
  bool treasureFly = false;
  bool m_hasShow = false;
};

}  // namespace G
