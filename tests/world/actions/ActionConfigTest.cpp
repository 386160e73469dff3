/*
 * Writes small JSON files into the content folder and reads them back through the lookups of the
 * action and attack configurations. The lookups keep what they have loaded, so the tests use a new
 * id, or write the file first, where they need a fresh read. The last two tests work without
 * files, on stored controller paths and on the packing of a lash.
 */
#include "tests/EngineTest.h"
#include "world/actions/ActionConfig.h"
#include "world/actions/ActionConfig_old.h"
#include "world/actions/AttackConfig.h"

namespace G {

class ActionFiles : public EngineTest {
 protected:
  static void Give(const std::string& name, std::string_view text) {
    WriteFile("content/resources/Action/" + name + ".json", text);
  }
};

TEST_F(ActionFiles, ActionsAreFoundUnderTheIdOfTheirFile) {
  // A lookup that finds no file is not remembered: the same id is found once the file exists.
  EXPECT_FALSE(ActionConfig::GetCfg(7));
  // The name of the file decides, not the roleId inside it, so this is found under 7 and not under
  // 8. Unknown fields are passed over.
  Give("Configs/7", R"({"roleId": 8, "unknown": 1, "datas": [
      {"actionId": 7, "level": 1}, {"actionId": 7, "level": 2}, {"actionId": 11},
      {"actionId": 12, "animCurve": [{"time": 0, "value": 1}, {"time": 1, "value": 3}]}]})");
  const auto config = ActionConfig::GetCfg(7);
  ASSERT_TRUE(config);
  EXPECT_EQ(ActionConfig::GetCfg(7), config);
  EXPECT_FALSE(ActionConfig::GetCfg(8));
  // Action 7 is listed twice and counts twice; with 11 that makes three, and 12 is not counted.
  EXPECT_EQ(config->attackActCount, 3);
  // Of two entries for one action, Find gives the later.
  EXPECT_EQ(config->Find(ActionID::atk01)->level, 2);
  EXPECT_EQ(config->Find(ActionID::atk05)->animHash, NameHash("atk05"));
  // Values between two keys are interpolated: halfway from 1 to 3 is 2.
  EXPECT_FLOAT_EQ(config->Find(ActionID::jineng01)->animCurve.At(0.5f), 2);
  EXPECT_FALSE(config->Find(ActionID::hit));

  Give("ActionConfigs/7", R"({"datas": [{"attackDetail": {"skillId": 5}}]})");
  EXPECT_EQ(ActionConfig_old::GetCfg(7)->datas.at(0).attackDetail->skillId, 5);
}

TEST_F(ActionFiles, AMalformedFileIsReportedByNameAndCostsNoOther) {
  Give("Configs/9", "{}");
  int id = 0;
  for (const char* text : {R"({"datas": [)", R"({"datas": [null]})", R"({"datas": [{"velocity": 70000}]})", "[]"}) {
    // Each text gets an id of its own, so no result of an earlier round can answer for it.
    Give("Configs/" + std::to_string(++id), text);
    EXPECT_FALSE(ActionConfig::GetCfg(id)) << text;
    // The report is read before TakeCaught, which empties the list; that is why the next round
    // finds its own report at place 0.
    EXPECT_EQ(Output::Caught().at(0).source, "Action/Configs/" + std::to_string(id));
    EXPECT_EQ(TakeCaught(), 1);
  }
  Give("AttackCfg", R"({"attacks": [{"skillId": 1}, {"ballistic": 3}]})");
  // One bad entry costs the whole file, so the good attack of skill 1 is not found either.
  EXPECT_FALSE(AttackConfig::GetAttackData(1));
  EXPECT_EQ(Output::Caught().at(0).source, "Action/AttackCfg");
  EXPECT_EQ(TakeCaught(), 1);
  EXPECT_TRUE(ActionConfig::GetCfg(9));
}

TEST_F(ActionFiles, TheLastAttackOfASkillCounts) {
  EXPECT_FALSE(AttackConfig::GetAttackData(5));
  Give("AttackCfg", R"({"attacks": [{"skillId": 5}, {"skillId": 5, "ballistic": [
      {"template": "a/b", "collisionBound": {"x": 1, "y": 2, "z": 3}, "movePath": [{"z": 4, "w": 5}]}]}]})");
  const auto attack = AttackConfig::GetAttackData(5);
  EXPECT_EQ(attack->Ballistic(0)->template_, "a/b");
  EXPECT_EQ(attack->Ballistic(0)->collisionBound, (Vector3{1, 2, 3}));
  // The file does not give this field, so it keeps its default.
  EXPECT_EQ(attack->Ballistic(0)->initPosOffset, Vector3::Forward);
  EXPECT_EQ(attack->Ballistic(0)->movePath.at(0).w, 5);
  EXPECT_FALSE(AttackConfig::GetAttackData(6));
}

TEST_F(ActionFiles, ATemporaryConfigurationReplacesNoOther) {
  Give("Configs/1", "{}");
  const auto loaded = ActionConfig::GetCfg(1), temporary = ActionConfig::AddTempCfg();
  EXPECT_EQ(temporary->datas.size(), 28);
  EXPECT_EQ(ActionConfig::GetCfg(temporary->roleId), temporary);
  // The temporary configuration has an id of its own, so the one loaded for 1 stays in place.
  EXPECT_EQ(ActionConfig::GetCfg(1), loaded);
}

TEST_F(ActionFiles, OldControllerPathsLeadToTheNewFolders) {
  // The two known beginnings are replaced, and a path with neither is returned unchanged.
  const std::pair<const char*, const char*> cases[] = {
      {"Assets/Korv/Resources/a.controller", "Assets/YUL/Res/Animator/Role/a.controller"},
      {"Assets/Resources/Role/a", "Assets/Role/a"},
      {"Role/a", "Role/a"}};
  for (const auto& [stored, path] : cases) {
    ActionConfig config;
    config.animControllerPath = stored;
    EXPECT_EQ(config.AnimControllerPath(), path);
  }
}

TEST_F(ActionFiles, ALashFitsIntoTwoNumbers) {
  const PoseEffect::Lash lash{LashMode::selfBack, 500, 100, 300, 501};
  const auto [move, times] = PoseEffect::LashStructToNumParams(lash);
  // The second field sits six bits up and the third nineteen: 500 << 6 is 0x7D00 and 100 << 19 is
  // 0x03200000. The remaining 0x10 comes from the mode.
  EXPECT_EQ(move, 0x03207D10);
  // The times share one number of 32 bits, 501 (0x1F5) in the upper half and 300 (0x12C) in the
  // lower. It only carries bits, so they are compared and not its value.
  EXPECT_EQ(std::bit_cast<int>(times), 0x01F5012C);
  EXPECT_EQ(PoseEffect::NumParamsToLashStruct(move, times), lash);
  // The fields have 13 and 12 bits, and what exceeds them is cut off: 8692 becomes 500 and 4196
  // becomes 100. Larger values do not survive the round trip.
  EXPECT_EQ(PoseEffect::LashStructToNumParams({LashMode::closetoHitPos, 8192 + 500, 4096 + 100}).first, move);
}

}  // namespace G
