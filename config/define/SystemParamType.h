/*
 * Names the rows of global parameters, so features ask for a setting by name and not by a bare
 * number. A constant is the key of a row and not its value: `ArenaScene` passes `SST` to
 * `ParamInt` and gets a scene back, while 93 itself is no scene. Keys run without gaps up to 35
 * and are sparse after that. A row may hold several values, which a second argument picks, as
 * `GuildWarScene` does with row 205.
 */
#pragma once

namespace G {

// Numbers of global parameters.
struct SystemParamType {
  static constexpr int Bag_Open = 1;  // a price for each row of cells that can be bought
  static constexpr int Guild_Answer_Award_First = 2;
  static constexpr int Guild_Answer_Award_Wright = 3;
  static constexpr int Guild_Answer_Award_Wrong = 4;
  static constexpr int World_Answer_Award_Wright = 5;
  // Right and wrong answers have separate rows for guild (3, 4) and world (5, 6); the first-answer
  // award in row 2 is named for the guild alone.
  static constexpr int World_Answer_Award_Wrong = 6;
  static constexpr int Life_Skill_Up_Cost = 7;
  // The three steps sit in rows 8 to 10, so step n is row 7 + n; row 11 already belongs to another
  // rule.
  static constexpr int Train_Skill_Point_Need_Player_Lv1 = 8;
  static constexpr int Train_Skill_Point_Need_Player_Lv2 = 9;
  static constexpr int Train_Skill_Point_Need_Player_Lv3 = 10;
  static constexpr int Train_Skill_Lv_Need_Player_Lv = 11;
  static constexpr int Fortune_Fresh_Cost = 12;
  static constexpr int Position_Gem_Type = 13;
  static constexpr int Life_Skill_One_Day_Item_Up_Times = 14;
  static constexpr int School_Point_Exchange = 15;
  static constexpr int Hero_Add_Point_Reset = 16;
  static constexpr int Hero_Skill_Lock_Cost = 17;
  static constexpr int School_Reset_Cost = 18;
  static constexpr int Gem_Lv_Num = 19;
  static constexpr int Hero_Aptitude_Item = 20;
  static constexpr int Stove_Up_Item = 21;
  // Item and resource rows alternate: the item has cost 22 and times 24, the resource 23 and 25.
  // Going one row up switches between them, so keep the pairs together by name.
  static constexpr int Train_Skill_Up_Cost_Item = 22;
  static constexpr int Train_Skill_Up_Cost_Resource = 23;
  static constexpr int Train_Skill_Up_Item_Times = 24;
  static constexpr int Train_Skill_Up_Resource_Times = 25;
  static constexpr int Energy_Item = 26;
  static constexpr int Hero_Exp_Item = 27;
  static constexpr int Train_Skill_Exp_Item = 28;
  static constexpr int Guild_System_Param = 29;
  static constexpr int Guild_Join_Reward = 30;
  static constexpr int Guild_Service_Cost = 31;
  static constexpr int Guild_Week_Prosperity_Cost = 32;
  static constexpr int Guild_Popularity_Cost = 33;
  static constexpr int Horn_Item = 34;
  static constexpr int Red_Package_Item = 35;
  static constexpr int Question_NpcId = 53;
  // Read by `ArenaScene`; a wrong number here would send the arena to another row's value or to 0.
  static constexpr int SST = 93;
  // Read by `MingGuangScene` in the same way.
  static constexpr int HSZD = 103;
  static constexpr int Team_Distance = 116;
  static constexpr int ActivityUI_Job_NpcId = 123;
  static constexpr int PARKOUR_NORMAL_NPC = 131;
  static constexpr int PARKOUR_MARSTER_NPC = 132;
  static constexpr int Newbie_TaskTrackEff_Lv = 145;
  static constexpr int TaskTrackUi_TaskCondition_List = 153;
  static constexpr int Guild_MapId = 168;
  // Scene and task of the first fight between players are neighbouring rows, 177 and 178, and must
  // be set to fit each other. The spelling `Frist` is part of the name, so search for it that way.
  static constexpr int FristPVP_SceneId = 177;
  static constexpr int FristPVP_TaskId = 178;
  static constexpr int FristPVE_DID = 179;
  static constexpr int FristPVE_TaskId = 180;
  static constexpr int FristStory_Line_Id = 237;
  static constexpr int Guild_PlantLottery_Limit = 253;
  static constexpr int AssistRewardLimit = 289;
  static constexpr int AssistExpValue = 290;
  static constexpr int Player_Start_Camera = 473;
  static constexpr int Player_Restore_Camera = 475;
  static constexpr int Lucky_Round_Table = 487;
  // The matching price is row 521, not the next one; limit and price are read separately.
  static constexpr int CEYSChallengeTimesSuperiorLimit = 501;
  static constexpr int VipBossDailyNum = 505;
  static constexpr int JHTJChallengeTimesSuperiorLimit = 506;
  static constexpr int NMTZBossSweepAway = 510;
  static constexpr int KFZBChallengeTimesSuperiorLimit = 512;
  static constexpr int CEYSChallengeTimesPrice = 521;
  static constexpr int AutoFreezeEnemiesRange = 523;
  static constexpr int GuildHelpNum = 539;
  static constexpr int GuildHelpMeNum = 540;
  static constexpr int GuildHelpAward = 541;
  static constexpr int GuildContributeNum = 542;
  static constexpr int GuildMembersLimit = 543;
  // Time and number are two rows, 544 and 545, so reading one doesn't bring the other.
  static constexpr int FreeMoneyTreeTime = 544;
  static constexpr int FreeMoneyTreeNum = 545;
  static constexpr int NewStone_Bag = 593;
  static constexpr int NewStone_Unlock = 594;
  static constexpr int SoulStoneChouPrice = 598;
  static constexpr int NewStone_Chou_Freeonce = 601;
  static constexpr int EnterDungeonShowFirstRecharge = 607;
  // This 609 is a parameter row and has nothing to do with `CHAT_TAB_KUAFU` (9) or its channel
  // (1024), which share the word.
  static constexpr int KUAFU = 609;
  static constexpr int Rmbshop_Chongwuzms = 641;
};

}  // namespace G
