/*
 * Checks that a fault tells its kind and, in words, what went wrong: each case does one wrong
 * thing under Guard, and the fault it leaves is compared with the table.
 */
#include "config/StaticGroup.h"
#include "config/records/ScenePo.h"
#include "engine/canvas/UiRect.h"
#include "framework/Facade.h"
#include "framework/Mediator.h"
#include "net/CommandManager.h"
#include "tests/EngineTest.h"

namespace G::FaultsTests {

using FaultsTest = EngineTest;
using Kind = Fault::Kind;

struct Reader : Mediator {
  Reader() : Mediator("Reader") { Listen("NEWS", &Reader::Hear); }
  void Hear(const List<int>&) {}
};

TEST_F(FaultsTest, SayWhatAndWhere) {
  Reader reader;
  Facade::RegisterMediator(reader);
  CommandManager::Bind(7, [](ByteArray& command) { command.ReadInt(); });
  CommandManager::init();
  // Captureless lambdas fit plain function pointers. The last case sends three bytes: 7 in two,
  // low byte first, then one where ReadInt needs more. The length is given because the text holds
  // a zero.
  const struct {
    void (*act)();
    Kind kind;
    const char* text;
  } cases[] = {
      {[] { *Find<ScenePo>(12); }, Kind::None, "ScenePo has no row 12"},
      {[] { *Ptr<Note>(); }, Kind::None, "value G::Note is none"},
      {[] { Ref<SceneNode>()->Name(); }, Kind::None, "object engine::SceneNode is none"},
      {[] { SceneNode::Make("Solid")->Rect()->Width(); }, Kind::None, "rectangle of a node is none"},
      {[] { NoteSender::SendAny("NEWS", List<float>{1}); }, Kind::Cast,
       "list of float read as engine::List<int>, in G::FaultsTests::Reader on NEWS"},
      {[] { CommandManager::Deliver(*ByteArray::Create(std::string("\x07\0\x01", 3))); }, Kind::End,
       "beyond the end of the stream"},
  };
  for (const auto& [act, kind, text] : cases) {
    engine::Guard("case", act);
    // Copied before TakeCaught takes the faults away; the count is asserted so that front() has an
    // element.
    const auto caught = engine::Output::Caught();
    ASSERT_EQ(TakeCaught(), 1u) << text;
    EXPECT_EQ(caught.front().fault, kind) << text;
    EXPECT_TRUE(caught.front().text.ends_with(text)) << caught.front().text;
  }
}

}  // namespace G::FaultsTests
