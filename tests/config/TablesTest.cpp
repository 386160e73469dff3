/*
 * Checks how tables are loaded into groups and how rows, parameters and entities are then found by
 * id. Load registers a static group for schools and a global one for parameters with a fresh
 * ItemManager, lets a helper hand out the JSON texts, and collects what is logged during LoadAll.
 * Tests then ask the groups, which are reached through static calls, or the manager itself. The
 * last test does the same with the packed tables and needs the contents of build/packed.
 */
#include "config/AllRecords.h"
#include "config/ItemManager.h"
#include "engine/assets/Bundle.h"
#include "engine/assets/TextAsset.h"
#include "engine/scene/Scene.h"
#include "tests/EngineTest.h"
#include "tests/GiveTables.h"

namespace tables_test {

class TablesTest : public EngineTest {
 protected:
  // Loads the tables of schools and parameters from these texts and answers what was logged.
  static std::vector<std::string> Load(std::map<std::string, std::string, std::less<>> texts) {
    auto& manager = *engine::SceneNode::Make("tables")->Add<F::Item::ItemManager>();
    // The helper keeps its own copy of the texts, since the manager outlives this call. Answering
    // nullopt means that there is no such table.
    manager.SetItemGroupHelper([texts](std::string_view table) {
      const auto text = texts.find(table);
      return text == texts.end() ? std::nullopt : std::optional(text->second);
    });
    manager.AddStaticGroup(F::Item::StaticGroup<G::SchoolPo>::Get());
    manager.AddGlobalGroup<G::SystemParamPo>();
    return Load(manager);
  }
  static std::vector<std::string> Load(F::Item::ItemManager& manager) {
    std::vector<std::string> log;
    // The listener writes to a local, so it has to be removed before this function returns.
    const int listener = engine::Output::Listen([&](const engine::OutputLine& line) { log.push_back(line.text); });
    manager.LoadAll();
    engine::Output::Unlisten(listener);
    return log;
  }
};

TEST_F(TablesTest, RowsAreFoundByIdAndInOrder) {
  // Text before the first brace is skipped, and the table's name is matched whatever its case.
  const auto log = Load({{"School", R"(x{"SCHOOL": [["id"], [5, 51], [7, 71], [5, 52]]})"},
                         {"SystemParam", R"({"SystemParam": [["id"], [1, "a", 30], [1], [2]]})"}});
  EXPECT_EQ(G::Find<G::SchoolPo>(5)->nameId, 51);
  EXPECT_FALSE(G::Find<G::SchoolPo>(6));
  const auto& schools = G::All<G::SchoolPo>();
  ASSERT_EQ(schools.size(), 3u);
  // A repeated id is logged but its row isn't dropped: All keeps all three rows in order, while
  // Find answers with the first, whose nameId is 51.
  EXPECT_EQ(schools.at(2)->nameId, 52);
  EXPECT_EQ(schools.at(0), G::Find<G::SchoolPo>(5));
  EXPECT_EQ(log, (std::vector<std::string>{"Log : group G.Model.PO.SchoolPo item id [5] repeat.",
                                           "Log : global static item id [1] repeat."}));
}

TEST_F(TablesTest, ABadTableCostsOnlyItself) {
  // In the first case one row isn't a list, which costs the table its good row too. In the second
  // the helper has no School text at all. The parameters load either way.
  for (const char* bad : {R"({"School": [["id"], [1], "row"]})", ""}) {
    std::map<std::string, std::string, std::less<>> texts{{"SystemParam", R"({"SystemParam": [["id"], [1]]})"}};
    if (*bad) texts["School"] = bad;
    EXPECT_EQ(Load(texts), std::vector<std::string>{"Log : item group [G.Model.PO.SchoolPo] load error"});
    EXPECT_TRUE(G::All<G::SchoolPo>().empty());
    EXPECT_TRUE(G::Find<G::SystemParamPo>(1));
  }
  // Text that parses but holds no rows counts as an empty table, not as an error, so nothing is
  // logged.
  for (const char* empty : {"[]", "{}", R"({"School": [["id"]]})", R"({"School": 5})"}) {
    EXPECT_TRUE(Load({{"School", empty}, {"SystemParam", "{}"}}).empty()) << empty;
    EXPECT_TRUE(G::All<G::SchoolPo>().empty());
  }
}

TEST_F(TablesTest, CellsOfOtherKindsReadAsNothing) {
  struct Case {
    const char* cell;
    int number;
    G::Cell text;
  };
  // Numbers may have spaces and a plus sign around them, but a fraction or a value beyond int
  // reads as 0: 2147483648 is one too many. A plain null gives the text "null", and only lists and
  // tables give no text.
  for (const auto& [cell, number, text] :
       {Case{"\" +12 \"", 12, " +12 "}, Case{"-3", -3, "-3"}, Case{"1.5", 0, "1.5"}, Case{"null", 0, "null"},
        Case{"\"\"", 0, ""}, Case{"[1]", 0, nullptr}, Case{"2147483648", 0, "2147483648"}, Case{"{}", 0, nullptr}}) {
    // The same cell stands once in the name column and once in the id column, so it is read both
    // as text and as number.
    GiveTable<G::SystemParamPo>("[1, " + std::string(cell) + "], [" + cell + ", 1]");
    const auto& rows = G::All<G::SystemParamPo>();
    EXPECT_EQ(rows.at(0)->name, text) << cell;
    EXPECT_EQ(rows.at(1)->id, number) << cell;
    // The row ends after two cells, and a column beyond the end reads as none.
    EXPECT_TRUE(rows.at(0)->param.None());
  }
}

TEST_F(TablesTest, ParametersGiveTextsAndNumbers) {
  GiveTable<G::SystemParamPo>(R"([1, "", "30"], [2, "", "7|x|9"], [3])");
  EXPECT_EQ(G::Param(2), "7|x|9");
  EXPECT_TRUE(G::Param(3).None() && G::Param(4).None());
  EXPECT_EQ(G::ParamInt(1), 30);
  // The second argument picks a part between the bars, counted from 0: part 2 of "7|x|9" is 9. The
  // third is the answer if the part is no number or the row is missing.
  EXPECT_EQ(G::ParamInt(2, 2), 9);
  EXPECT_EQ(G::ParamInt(2, 1, 5), 5);
  EXPECT_EQ(G::ParamInt(4, 0, 6), 6);
}

TEST_F(TablesTest, EntitiesOfAllGroupsShareTheirIds) {
  struct Chest {
    int id = 0;
  };
  struct Trap {
    int id = 0;
  };
  auto& chests = F::Item::EntityGroup<Chest>::Get();
  auto& traps = F::Item::EntityGroup<Trap>::Get();
  const auto chest = engine::New<Chest>(Chest{1});
  EXPECT_TRUE(chests.AddItem(chest));
  // Id 1 is taken by the chest until that is removed, even though the two groups hold different
  // types.
  EXPECT_FALSE(traps.AddItem(engine::New<Trap>(Trap{1})));
  EXPECT_EQ(chests.GetItem(1), chest);
  EXPECT_THROW(traps.GetItem(1), engine::Fault);
  EXPECT_TRUE(chests.RemoveItem(1));
  EXPECT_FALSE(chests.RemoveItem(1));
  EXPECT_TRUE(traps.AddItem(engine::New<Trap>(Trap{1})));
}

TEST_F(TablesTest, GlobalRowsAndEntitiesAreFoundByIdAlone) {
  Load({{"School", R"({"School": [["id"], [5]]})"}, {"SystemParam", R"({"SystemParam": [["id"], [1], [1], [2]]})"}});
  auto& manager = *engine::World::FindOne<F::Item::ItemManager>();
  // Ids 1 and 2 count once each; the repeated row 1 isn't added.
  EXPECT_EQ(manager.staticItemCount(), 2);
  EXPECT_EQ(manager.GetStaticItem(1).As<engine::Row<G::SystemParamPo>>(), G::All<G::SystemParamPo>().front());
  EXPECT_FALSE(manager.HasStaticItem(5)) << "of a table that isn't global";

  struct Flag {
    int id = 0;
  };
  const auto flag = engine::New<Flag>(Flag{7});
  EXPECT_FALSE(manager.AddEntityItem("flags", flag)) << "before its group";
  EXPECT_TRUE(manager.AddEntityGroup<Flag>("flags"));
  // A name must not be empty or belong to another group, static ones included.
  for (const char* taken : {"", "flags", "G.Model.PO.SchoolPo"}) EXPECT_FALSE(manager.AddEntityGroup<Flag>(taken));
  EXPECT_TRUE(manager.AddEntityItem("flags", flag));
  EXPECT_EQ(manager.GetEntityItem(7).As<engine::Ptr<Flag>>(), flag);
  EXPECT_TRUE(manager.RemoveEntityItem<Flag>("flags", 7));
  EXPECT_EQ(manager.entityItemCount(), 0u);

  manager.AddEntityItem("flags", flag);
  manager.Clear();
  EXPECT_EQ(manager.staticItemCount(), 0);
  EXPECT_EQ(manager.entityItemCount(), 0u);
  EXPECT_FALSE(manager.HasGroup("G.Model.PO.SchoolPo"));
  // Clear drops the groups as well as their items, so the name is free again and the new group
  // starts empty.
  ASSERT_TRUE(manager.AddEntityGroup<Flag>("flags"));
  EXPECT_EQ(manager.GetGroup<Flag>("flags")->itemCount(), 0u);
}

template <class... T>
void AddAll(F::Item::ItemManager& manager, G::RecordList<T...>) {
  (manager.AddStaticGroup(F::Item::StaticGroup<T>::Get()), ...);
}

TEST_F(TablesTest, TheShippedTablesAndTextsLoad) {
  std::filesystem::copy("build/packed", Folder() + "/packed", std::filesystem::copy_options::recursive);
  const auto bundle = engine::Bundle::Open("bundles/config_bundle_yul.bundle");
  auto& manager = *engine::SceneNode::Make("tables")->Add<F::Item::ItemManager>();
  // Captures the bundle by reference, so the bundle must live until loading is done.
  manager.SetItemGroupHelper([&](std::string_view table) -> std::optional<std::string> {
    const auto text = bundle->Asset<engine::TextAsset>(table);
    return text ? std::optional(text->bytes) : std::nullopt;
  });
  AddAll(manager, G::AllRecords());
  // An empty log means that no shipped table failed to load or repeated an id.
  EXPECT_EQ(Load(manager), std::vector<std::string>());
  auto& languages = *engine::SceneNode::Make("languages")->Add<G::LanguageProxy>();
  // Scene names are looked up through the language module, so it has to be ready before they are
  // checked.
  languages.Load(F::ReadJsonTable(bundle->Asset<engine::TextAsset>("language")->bytes));
  languages.ApplyLanguage();
  EXPECT_EQ(G::All<G::CareerPo>().size(), 6u);
  for (const auto& scene : G::All<G::ScenePo>()) EXPECT_FALSE(scene->name().Empty()) << scene->id;
}

}  // namespace tables_test
