/*
 * Checks how a template is built from a component's Fields() together with an optional JSON file,
 * and how scenes are loaded from such files. Fields() names the parts a class needs, so loading
 * can make those nodes by itself; a file adds or changes what it names. Most tests write files
 * with Resource(), load the template through Assets and copy it before they look at its parts.
 * Scene loading is put off until the next engine step.
 */
#include "engine/assets/Assets.h"
#include "engine/canvas/UiRect.h"
#include "engine/scene/Binder.h"
#include "engine/scene/Scene.h"
#include "tests/EngineTest.h"

namespace engine::templatetest {

struct Cell : Widget {
  Ref<SceneNode> icon;
  int count = 3;
  void Fields(Binder& b) override {
    b.Part(icon, "Icon");
    b.Field(count, "count");
  }
};

struct Pager : Widget {
  Ref<SceneNode> row;
  void Fields(Binder& b) override { b.RowField(row); }
};

// Has one field for each way of binding: a needed part, an optional one, numbered parts, rows,
// counted children, a reference, an event and an operation. The paths given here are also the
// nodes that are made when no file exists.
struct Window : Component {
  Ref<SceneNode> title, extra, target;
  std::vector<Ref<Cell>> cells, rewards;
  Ref<Pager> pager;
  Event<> closed;
  std::string said;
  void Fields(Binder& b) override {
    b.Part(title, "Top/Title");
    b.PartIfAny(extra, "Extra");
    b.Parts(cells, "Cells/Cell{0}", 1, 2);
    b.Rows<Cell>(pager, "List");
    b.EachChild(rewards, "Rewards", 3);
    b.Field(target, "target");
    b.Field(closed, "closed");
    b.Op("OnClosed", &Window::OnClosed);
  }
  void OnClosed(std::string text) { said += text; }
};

class Template : public EngineTest {
 protected:
  Template() {
    // The cell has no path of its own and is known to files by its name. The window can also be
    // loaded from its path without a file.
    Register<Cell>({}, "TemplateTestCell");
    Register<Window>({"Template/Test/Window"}, "TemplateTestWindow");
  }
  static void Resource(const std::string& path, std::string_view text) {
    WriteFile("content/resources/" + path + ".json", text);
  }
};

TEST_F(Template, AClassNeedsNoFile) {
  const auto window = SceneNode::Copy(Assets::Load<SceneNode>("Template/Test/Window"))->Get<Window>();
  EXPECT_EQ(window->title, window->Node().Find("Top/Title"));
  // PartIfAny() takes a node that is there but makes none, unlike Part().
  EXPECT_FALSE(window->extra);
  // The numbers in the names begin at 1, so index 1 holds "Cell2".
  EXPECT_EQ(window->cells.at(1)->icon->Parent()->Name(), "Cell2");
  ASSERT_TRUE(window->pager->row);
  EXPECT_FALSE(window->pager->row->ActiveInScene());
  EXPECT_TRUE(window->pager->row->Get<Cell>());
  EXPECT_TRUE(window->title->Rect());
  // A path with neither a file nor a class gives an empty reference, not a Fault.
  EXPECT_FALSE(Assets::Load<SceneNode>("Template/Test/Missing"));
}

TEST_F(Template, AFileSaysWhatTheDeclarationLeavesOpen) {
  Resource("Template/Test/Cell", R"({"": {"TemplateTestCell": {"count": 7}}, "Icon": {"size": [20, 10]}})");
  // Keys are paths from the root, and "" is the root itself. A value that begins with "@" points
  // to a node, here to one inside a cell that another file describes.
  Resource("Template/Test/Window", R"({
    "": {"TemplateTestWindow": {"target": "@Cells/Cell2/Icon", "closed": [{"to": "@", "call": "OnClosed", "arg": "x"}]}},
    "Extra": {"active": false, "layer": "UI", "anchors": [0, 0, 1, 1]},
    "Cells/Cell2": {"use": "Template/Test/Cell", "scale": [0.5, 0.5, 1]}})");
  const auto window = SceneNode::Copy(Assets::Load<SceneNode>("Template/Test/Window"))->Get<Window>();
  EXPECT_EQ(window->extra->Layer(), 5);
  EXPECT_FALSE(window->extra->Active());
  // The file of the cell is used for Cell2 alone, so Cell1 keeps the 3 of its class.
  EXPECT_EQ(window->cells.at(0)->count, 3);
  EXPECT_EQ(window->cells.at(1)->count, 7);
  EXPECT_EQ(window->target, window->cells.at(1)->icon);
  EXPECT_EQ(window->target->Rect()->Width(), 20);
  // RemoveAll() does not take away the calls that the file wired up, so raising the event still
  // reaches OnClosed with "x".
  window->closed.RemoveAll();
  window->closed.Raise();
  EXPECT_EQ(window->said, "x");
}

static std::string ChildrenOf(const SceneNode& node) {
  std::string names;
  for (const auto& child : node.Children()) names += child->Name() + " ";
  return names;
}

TEST_F(Template, AFileThatNamesOnePartMovesAndDropsNoOther) {
  Resource("Template/Test/Window", R"({"Cells/Cell2/Text": {}, "Rewards/2": {"scale": [2, 2, 1]}, "Glow": {}})");
  const auto window = SceneNode::Copy(Assets::Load<SceneNode>("Template/Test/Window"))->Get<Window>();
  // The nodes keep the order of the declaration although the file names Cell2 and the second
  // reward first. "Glow", which no field asks for, comes last.
  EXPECT_EQ(ChildrenOf(window->Node()), "Top Cells List Prototypes Rewards Glow ");
  EXPECT_EQ(ChildrenOf(*window->Node().Find("Cells")), "Cell1 Cell2 ");
  EXPECT_EQ(ChildrenOf(*window->Node().Find("Rewards")), "1 2 3 ");
}

TEST_F(Template, ARootThatUsesAnotherIsItsChangedCopy) {
  Resource("Template/Test/Cell", R"({"": {"TemplateTestCell": {"count": 7}}, "Icon": {"size": [20, 10]}})");
  // "use" stands after "Icon" here, yet the icon's change still lies on top of the copied cell.
  Resource("Template/Test/Twin", R"({"Icon": {"active": false}, "": {"use": "Template/Test/Cell"}})");
  const auto twin = Assets::Load<SceneNode>("Template/Test/Twin");
  EXPECT_EQ(twin->Name(), "Twin");
  // The file's "Icon" is the copied one, not a second child beside it.
  ASSERT_EQ(twin->ChildCount(), 1);
  EXPECT_EQ(twin->Get<Cell>()->count, 7);
  EXPECT_EQ(twin->Get<Cell>()->icon, twin->Child(0));
  EXPECT_FALSE(twin->Child(0)->Active());
  // Changing the twin must leave the template it came from alone.
  EXPECT_TRUE(Assets::Load<SceneNode>("Template/Test/Cell")->Child(0)->Active());
}

TEST_F(Template, ABadFileIsReportedWithItsPlace) {
  const std::pair<const char*, const char*> cases[] = {
      {R"({"A": {"NoSuchClass": {}}})", "\"A\": no component class NoSuchClass"},
      {R"({"": {"TemplateTestWindow": {"target": "@Nowhere"}}})", "TemplateTestWindow.target: no node \"@Nowhere\""},
      {R"({"A": {"TemplateTestCell": {"cuont": 1}}})", "TemplateTestCell has no field cuont"},
      {R"({"A": {"pos": "left"}})", "\"A\""},
      {R"({"A": {"use": "Template/Test/Bad"}})", "Template/Test/Bad lies inside itself"},
      {R"({"A": )", "Template/Test/Bad:1:7"},
      {"[]", "Template/Test/Bad"},
  };
  for (const auto& [text, message] : cases) {
    // The same path is written anew for each case, so a failed load must not be remembered.
    Resource("Template/Test/Bad", text);
    try {
      Assets::Load<SceneNode>("Template/Test/Bad");
      ADD_FAILURE() << text;
    } catch (const Fault& fault) {
      EXPECT_NE(std::string(fault.what()).find(message), std::string::npos) << fault.what();
    }
  }
  // A path of 100001 names has to end in a Fault. Code that called itself once per level could run
  // out of stack here.
  std::string deep = "A";
  for (int i = 0; i < 100000; ++i) deep += "/A";
  Resource("Template/Test/Bad", "{\"" + deep + "\": {}}");
  EXPECT_THROW(Assets::Load<SceneNode>("Template/Test/Bad"), Fault);
}

TEST_F(Template, ScenesReplaceEachOtherAndKeepWhatSaysSo) {
  struct Leaver : Component {
    void Destroyed() override { SceneNode::Make("Made at the end"); }
  };
  WriteFile("content/scenes/one.json", R"({"Kept": {"keep": true}, "Left/Child": {}})");
  WriteFile("content/scenes/two.json", R"({"Next": {}})");
  WriteFile("content/scenes/bad.json", R"({"Next": {"Nothing": {}}})");
  std::string entered;
  World::SceneLoaded().Add([&](const Ref<Scene>& scene, LoadSceneMode) { entered += scene->Name() + " "; });
  const auto first = World::LoadScene("one");
  EXPECT_FALSE(first->Done());
  engine_.Step();
  EXPECT_TRUE(first->Done());
  const auto left = World::Find("Left/Child");
  ASSERT_TRUE(left);

  World::LoadScene("bad");
  engine_.Step();
  // A scene that cannot be built leaves the present one standing, and its error is caught within
  // the step.
  EXPECT_TRUE(left);
  EXPECT_EQ(TakeCaught(), 1u);

  // Makes a node while its scene is being taken down, which the change of scenes has to survive.
  left->Add<Leaver>();
  World::LoadScene("two");
  engine_.Step();
  EXPECT_FALSE(left);
  EXPECT_TRUE(World::Find("Kept"));
  EXPECT_TRUE(World::Find("Next"));
  // "one" went when "two" replaced it, so there is nothing to unload. Added later, it stands
  // beside "two", which stays the active scene.
  EXPECT_FALSE(World::UnloadScene("one"));
  World::LoadScene("one", LoadSceneMode::Add);
  engine_.Step();
  EXPECT_EQ(World::ActiveScene()->Name(), "two");
  EXPECT_EQ(entered, "one two one ");

  // Starts as true, so the later check fails if the handler never runs as well as if it still
  // finds something.
  bool found = true;
  World::SceneUnloaded().Add([&](const Ref<Scene>&) { found = World::Loaded("one") || World::Find("Left/Child"); });
  const auto unload = World::UnloadScene("one");
  engine_.Step();
  EXPECT_TRUE(unload->Done());
  EXPECT_FALSE(found);
  EXPECT_TRUE(World::Find("Next"));
}

}  // namespace engine::templatetest
