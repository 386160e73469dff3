#pragma once

#include "framework/ModelProxy.h"

namespace G {

// Idle botting: the player meditates in one area of one scene, for a run of points that the server counts down. Only
// the server begins and ends it. Also the two hints that depend on where the hero stands.
class BotProxy : public ModelProxy {
 public:
  static Ref<BotProxy> Instance();

  BotProxy() : ModelProxy("BotProxy") {}
  void Reset() override;

  // As the server last told them.
  int currentLeftTime = 0;   // points of the present run
  int todayLeftBotTime = 0;  // runs
  std::vector<std::int64_t> inBotAreaPlayers;

  bool InBot() const { return _InBot; }
  static int botItemId();
  static int botItemCount();  // in the bag
  static int maxPoints();
  static int maxBotTime();

  // The area.
  bool inBotArea();
  void gotoBotArea();
  void validateHeroInBotArea();                 // tells of the hero's entering and leaving
  bool showBotBulletScreen(std::int64_t role);  // that role's chat flies over the scene

  // Requests. A refusal is a tip.
  void requestCostItem();  // begins a run with an item, unless one is left to go on with
  void requestBot();       // goes on with it
  void stopBotRequest();

  // The server's word on the player.
  void requestBotResponse();
  void stopBotResponse();

  // Hints.
  void validateHeroInSceneDescArea();  // one line that the scene has for this place, each line once
  void ResetSceneDescId() { m_CurrentSceneDescIdHs.clear(); }
  void validateHeroInSceneCloseToNpcArea();  // the hero's bar marks that somebody near knows of a hearsay
  int RumorRad();

 private:
  static constexpr int kSettings = 248;  // the parameter

  struct Area {
    int scene;
    Vector3 center;
    float radius;
  };

  const Area& BotArea();
  static void SendContinue();
  void SetInBot(bool on);
  void continueBot();
  static void standUp();

  bool _InBot = false, lastInBotArea = false;
  bool getsUp_ = false;  // the server was told
  std::optional<Area> area_;
  int rumorRad = 0;  // 0 until it is read
  std::set<int> m_CurrentSceneDescIdHs;
};

}  // namespace G
