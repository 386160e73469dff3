#pragma once

namespace G {

// Global parameters; those that one place alone reads may have their names there.
struct SystemParamType {
  static constexpr int Bag_Open = 1;  // a price for each row of cells that can be bought
  static constexpr int Fortune_Fresh_Cost = 12;
  static constexpr int Guild_System_Param = 29;
  static constexpr int ActivityUI_Job_NpcId = 123;
  static constexpr int PARKOUR_NORMAL_NPC = 131;
  static constexpr int PARKOUR_MARSTER_NPC = 132;
  static constexpr int Newbie_TaskTrackEff_Lv = 145;
  static constexpr int FristPVP_SceneId = 177;
  static constexpr int FristPVE_DID = 179;
  static constexpr int AssistRewardLimit = 289;
  static constexpr int AssistExpValue = 290;
  static constexpr int Player_Start_Camera = 473;
  static constexpr int Lucky_Round_Table = 487;
  static constexpr int AutoFreezeEnemiesRange = 523;
  static constexpr int GuildHelpNum = 539;
  static constexpr int GuildHelpMeNum = 540;
  static constexpr int GuildHelpAward = 541;
  static constexpr int GuildContributeNum = 542;
  static constexpr int GuildMembersLimit = 543;
  static constexpr int SoulStoneChouPrice = 598;
  static constexpr int EnterDungeonShowFirstRecharge = 607;
};

}  // namespace G
