/*
 * Checks that rows of the configuration tables land in the right record fields, and that the
 * records work out names, costs, rewards and patrol points from them. The first test runs over the
 * whole list of record types with generated tables and looks at the raw memory of the loaded rows.
 * The others fill a record by hand, often with the few table rows it refers to, and read its
 * derived values. Cells given as lists are pointed to, not copied, so the JSON document has to
 * outlive the record that uses them.
 */
#include <cstring>

#include "config/AllRecords.h"
#include "config/SceneDeployEntitiesPo.h"
#include "tests/EditRow.h"
#include "tests/EngineTest.h"
#include "tests/GiveTables.h"
#include "world/scene/SceneController.h"

namespace records_test {

using namespace G;

class RecordsTest : public EngineTest {};

// The columns that a record's fields hold, in the order of the fields. The table's first row has the texts of the
// numbers from `base` on, the second one lists.
template <class T>
std::vector<int> ColumnsOfFields(int base, const F::Cells& texts, const F::Cells& lists) {
  const auto* text = reinterpret_cast<const char*>(All<T>().at(0).Get());
  const auto* list = reinterpret_cast<const char*>(All<T>().at(1).Get());
  // Text fields point into the document, so an address between the first and the last cell's text
  // marks one. This relies on the texts lying in memory in the order of their columns.
  const char* const first = texts[0].Text().Text().data();
  const char* const last = texts[texts.size() - 1].Text().Text().data();
  std::vector<int> columns;
  for (std::size_t at = 0; at + sizeof(int) <= sizeof(T); at += sizeof(int)) {
    int number = 0;
    std::memcpy(&number, text + at, sizeof number);
    // With base 1001000, a field that holds 1001003 was filled from column 3.
    if (number >= base && number < base + 100) columns.push_back(number - base);
    // Pointers sit at aligned offsets only, and one that would reach past the end of the record
    // must not be read.
    if (at % sizeof(void*) || at + sizeof(void*) > sizeof(T)) continue;
    const void* pointer = nullptr;
    std::memcpy(&pointer, text + at, sizeof pointer);
    if (pointer >= first && pointer <= last) columns.push_back(std::atoi(static_cast<const char*>(pointer)) - base);
    std::memcpy(&pointer, list + at, sizeof pointer);
    for (std::size_t i = 0; i < lists.size(); ++i) {
      // The list cells are all empty, so only their addresses tell the columns apart.
      if (pointer == lists[i].List()) columns.push_back(static_cast<int>(i));
    }
  }
  return columns;
}

// Each table has numbers of its own: the gaps between fields still hold what lay there before.
int NextBase() {
  // The first base is 1001000. Steps of 1000 keep the hundred numbers of one table apart from
  // those of the next.
  static int base = 1'000'000;
  return base += 1000;
}

// Loads one row of a hundred numbered texts and one of a hundred empty lists, then expects the
// fields to name columns 0, 1, 2 and so on without a gap. A swapped or skipped column breaks that
// sequence.
template <class T>
void CheckColumns() {
  auto& table = F::Item::StaticGroup<T>::Get();
  const int base = NextBase();
  std::string texts, lists;
  for (int i = 0; i < 100; ++i) {
    texts += ",\"" + std::to_string(base + i) + "\"";
    lists += ",[]";
  }
  // Overwrites the leading comma, which would make the JSON arrays invalid.
  texts[0] = lists[0] = ' ';
  const auto document = F::ReadJsonTable("{\"" + table.table + "\":[[],[" + texts + "],[" + lists + "]]}");
  ASSERT_TRUE(table.Load(document)) << table.name;
  const F::Cells& rows = *document->Find(table.table)->List();
  const auto columns = ColumnsOfFields<T>(base, *rows[1].List(), *rows[2].List());
  ASSERT_GE(columns.size(), 2u) << table.name;
  // A failed ASSERT leaves only this function, so the remaining record types are still checked.
  for (std::size_t i = 0; i < columns.size(); ++i) ASSERT_EQ(columns[i], static_cast<int>(i)) << table.name;
  EXPECT_TRUE(Find<T>(All<T>().at(0)->id)) << table.name;
}

template <class... T>
void CheckAll(RecordList<T...>) {
  (CheckColumns<T>(), ...);
}

TEST_F(RecordsTest, EachFieldTakesItsOwnColumn) { CheckAll(AllRecords()); }

TEST_F(RecordsTest, ItemsTellTheirNamesColoursAndContents) {
  GiveTexts(R"([1, "剑"], [2, "利器"], [3, "气血"], [22500693, "项链"], [22500739, "其他"])");
  // Only attribute 6 has a row, with text 3 as its name. In the description 7 and 9 therefore show
  // a value without a name, and DicAttributes leaves them out.
  GiveTable<AttributePo>("[6, 3]");
  NewItemPo item;
  item.nameId = 1;
  item.descripId = 2;
  item.quality = 4;
  item.type = 2;
  item.subType = 8;
  item.atbExp = "6|120,7|40,10,9|-3";
  item.gemAtb1 = "3|250";
  // The second amount is above 2147483647, so it needs more than 32 bits. The comma at the end
  // adds no entry.
  item.itemDrop = "11|5,12|3000000000,";
  item.recommendedCollocation = "101|102||103";
  EXPECT_EQ(item.descrip(), "利器\n气血：120\n：40\n：-3");
  EXPECT_EQ(item.GetQualityHexColorName("+1"), "<color=#712bca>剑+1</color>");
  EXPECT_EQ(item.GetItemSubTypeInfo(), "项链");
  ASSERT_EQ(item.DicAttributes().size(), 1u);
  EXPECT_EQ(item.DicAttributes().At(6), 120);
  EXPECT_EQ(item.gemAtb1List()->value, 250);
  EXPECT_FALSE(item.gemAtb2List());
  EXPECT_EQ(item.RecommendCollocationList(), (std::vector<int>{101, 102, 103}));
  ASSERT_EQ(item.ItemDropList().size(), 2u);
  EXPECT_EQ(item.ItemDropList().at(1).itemNum, 3000000000);
  item.quality = 6;
  item.type = 1;
  item.subType = 99;
  EXPECT_EQ(item.GetQualityHexColorName(), "");
  EXPECT_EQ(item.GetItemSubTypeInfo(), "其他");
  EXPECT_EQ(item.descrip(), "利器");
}

TEST_F(RecordsTest, QuestsDescribeTheirGoal) {
  GiveTexts(R"([1, "打败{1}共{0}次{2}"])");
  NewTaskPo task;
  task.Simulation(5, "无此文", "打败{1}共{0}次{2}");
  // The first text isn't in the table, so the name gets id 0.
  EXPECT_EQ(task.nameId, 0);
  task.taskCondtionNum = 3;
  task.para1 = 7;
  task.para2 = "5|x|7";
  task.taskAwardId = "1001|2,1002|5,";
  // {0} is the count, {1} is para1 and {2} is the raw text of para2, whatever their order in the
  // sentence.
  EXPECT_EQ(task.taskDesc(), "打败7共3次5|x|7");
  // A part that isn't a number reads as 0 and keeps its place.
  EXPECT_EQ(task.ListPara2(), (std::vector<int>{5, 0, 7}));
  ASSERT_EQ(task.ListRewards().size(), 2u);
  EXPECT_EQ(task.ListRewards().at(1).itemNum, 5);
}

TEST_F(RecordsTest, MeridiansCostWhatTheNextRowSays) {
  GiveTable<MeridiansLevelPo>("[1], [2]");
  GiveTable<WuXueUnderstandPo>("[1], [2]");
  MeridiansLevelPo last;
  // Ids 1 and 2 are all there is, so a record with id 2 has no next row and takes the cost from
  // itself.
  last.id = 2;
  last.cost = "100002|50";
  last.attribute1 = "6|1,6|2";
  EXPECT_EQ(last.CostVo().itemCount, 50);
  // Attribute 6 is given twice and the later value stays.
  EXPECT_EQ(last.GetAttribute(9).At(6), 2);
  EXPECT_EQ(&last.GetAttribute(9), &last.GetAttribute(1));
  last.id = 1;
  EXPECT_EQ(last.CostVo().itemCount, 50);  // read once, then kept
}

TEST_F(RecordsTest, MartialArtsNameTheirBookAmongTheCosts) {
  GiveTable<NewItemPo>("[2001], [1001]");
  // An item of type 6 is taken for the book: wuXueCost answers with its baseId 2000 in place of
  // 2001, and ListCost leaves it out.
  EditRow<NewItemPo>(2001).type = 6;
  EditRow<NewItemPo>(2001).baseId = 2000;
  const auto document = F::ReadJsonTable(R"({"cost": [[2001, 1], [1001, 5], ["a", 2], [1001]]})");
  WuXueUnderstandPo star;
  star.cost = document->Find("cost")->List();
  star.passiveSkill = "";
  EXPECT_EQ(star.wuXueCost()->itemId, 2000);
  ASSERT_EQ(star.ListCost().size(), 3u);
  EXPECT_EQ(star.ListCost().at(0).itemCount, 5);
  // An entry with an unreadable id or without an amount stays in the list with the count -1.
  EXPECT_EQ(star.ListCost().at(1).itemCount, -1);
  EXPECT_EQ(star.ListCost().at(2).itemCount, -1);
  EXPECT_EQ(star.PassiveSkillIds(), std::vector<int>{-1});
  WuXueLevelPo level;
  level.attribute = "6|1200,7|30,x|5,9";
  EXPECT_EQ(level.DicAttributes().At(6), 1200);
  EXPECT_EQ(level.DicAttributes().At(9), -1);
  EXPECT_EQ(level.DicAttributes().size(), 2u);
}

TEST_F(RecordsTest, StoneRoomsHaveAListForEachCareer) {
  const auto document = F::ReadJsonTable(R"({"yf": [[6, 1500], [9, 80]], "cy": [[1, 2]]})");
  StoneroomPo room;
  room.yfAttr = document->Find("yf")->List();
  room.cyAward = document->Find("cy")->List();
  room.task = "5|x|0|7|5";
  EXPECT_EQ(room.GetListAward(3).at(1).itemNum, 80);
  EXPECT_EQ(room.GetListChallengeAward(2).at(0).itemId, 1);
  EXPECT_TRUE(room.GetListAward(1).empty());
  // Career 1 merely has no list here and gives an empty one, but 7 isn't a career at all.
  EXPECT_THROW(room.GetListAward(7), engine::Fault);
  // Unreadable parts and zeros are dropped, while the repeated 5 is kept.
  EXPECT_EQ(room.ListTask(), (std::vector<int>{5, 7, 5}));
}

TEST_F(RecordsTest, DeployFilesGiveThePatrolPoints) {
  const auto row = [](int priority, int monster, int x) {
    return Format(
        R"(<R groupId="1" priority="{0}" onlyId="1" dalayEnter="0" directTrigger="0" monsterid="{1}" rotate="1.5"
           interval="0" tag="0" activeRangeSize="0" aiBehaviour="0" pathType="0" x="{2}" y="0" z="0.5"/>)",
        priority, monster, x);
  };
  GiveTable<ScenePo>("[201003]");
  GiveTable<NewMonsterPo>("[1], [2]");
  EditRow<NewMonsterPo>(1).monsterType = 1;
  SceneController::curScenePo = Find<ScenePo>(201003);
  SceneController::sceneDeployEntitiesPo = New<SceneDeployEntitiesPo>();
  EXPECT_TRUE(SceneDeployEntitiesPo::GetSceneMapPointById(201003).empty());
  SceneController::sceneDeployEntitiesPo->sceneDeployEntityRecordPoList = SceneDeployEntitiesPo::readXML(
      "<RECORDS>" + row(0, 1, 9) + row(2, 1, 10) + row(2, 1, 20) + row(1, 1, 5) + row(3, 2, 7) + "</RECORDS>");
  const auto points = SceneDeployEntitiesPo::GetSceneMapPointById(201003);
  ASSERT_EQ(points.size(), 2u);
  // The two rows of priority 2 stand at x 10 and 20 and become one point in their middle, 15.
  EXPECT_EQ(points.at(2), (Vector3{15, 0, 0.5f}));
  // The second argument is the monster's id, not the priority: monster 2 stands at x 7.
  EXPECT_EQ(SceneDeployEntitiesPo::GetSceneDeployEntityRecordPoById(201003, 2)->x, 7);
  // Only the current scene is answered for.
  EXPECT_FALSE(SceneDeployEntitiesPo::GetSceneDeployEntityRecordPoById(201001, 2));
  // These are static and would otherwise carry over into later tests.
  SceneController::sceneDeployEntitiesPo = nullptr;
  SceneController::curScenePo = nullptr;
  for (const std::string& bad : {std::string("<RECORDS>text</RECORDS>"), std::string("<OTHER/>"),
                                 std::string("<RECORDS><R groupId=\"1\"/></RECORDS>")}) {
    EXPECT_THROW(SceneDeployEntitiesPo::readXML(bad), engine::Fault) << bad;
  }
}

}  // namespace records_test
