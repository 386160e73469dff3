#pragma once

namespace G {

// Values of a scene's `type`.
struct SceneType {
  static constexpr int Field = 1, Story = 2, Town = 3, CampBattle = 4, BossField = 5, Dungeon = 6;
  static constexpr int Arena = 8, ExpTrial = 9, CrossServer = 10, CompanionBoss = 16;

  // Where players come and go as they like, with no activity under way.
  static constexpr bool IsOpenWorld(int type) { return type == Field || type == Town || type == BossField; }
  static constexpr bool BarsPets(int type) { return type == CrossServer || type == 15; }
};

// Values of a scene's `subType`.
struct SceneSubType {
  static constexpr int PeachRobbery = 1;  // of a dungeon
  static constexpr int DragonGate = 2, GuildBoss = 3, CampFight = 6;
  static constexpr int BossFight = 7;          // of a boss field
  static constexpr int CrossServerBattle = 8;  // of a cross-server scene
};

// Values of a scene's `pkType`: who may fight whom.
struct eScenePKType {
  static constexpr int SENCE_NO_PK = 0;
  static constexpr int SENCE_FORCE_PK = 1;  // by the players' modes
  static constexpr int SENCE_PVP_PK = 2;    // by the camps that they have joined
  static constexpr int ByCamp = 3, AllAgainstAll = 4;
};

}  // namespace G
