/*
 * Exports the walkable cells of a simple ground through NavExport and compares the written files
 * as hex digits, once by calling the tool and once through its button.
 */
#include "engine/core/Files.h"
#include "engine/device/App.h"
#include "engine/device/Gui.h"
#include "engine/space/Collider.h"
#include "tests/WindowTest.h"
#include "util/Text.h"
#include "world/scene/NavExport.h"

namespace G {

class BlockExport : public WindowTest {
 protected:
  static std::string Written(const std::string& ending) {
    // A file that was not written reads as empty and fails the comparison.
    const std::string bytes = Files::Read(Folder() + "/Block/mainScene" + ending).value_or("");
    return text::Hex(std::vector<std::uint8_t>(bytes.begin(), bytes.end()));
  }
};

TEST_F(BlockExport, ACellOverAnEdgeIsOnlyInTheLenientFile) {
  App::SetData(Folder());
  const auto ground = SceneNode::Make("Ground");
  ground->SetLayer("Nav");
  ground->Add<BoxCollider>()->size = {22, 1, 100};  // begins at x = -11, inside the second column
  const auto tool = SceneNode::Make("Tool")->Add<NavExport>();
  tool->Node().Transform().SetPosition({-12.345f, 0, 2});
  tool->wide = 3;
  tool->height = 2;

  tool->Exp();
  // Places are whole hundredths: -12.345 is cut to -1234, FFFFFB2E, and 2 becomes 200, C8. The
  // size follows as 3 by 2.
  const std::string origin = "FFFFFB2E000000C8", size = "0000000300000002";
  // Each cell is a pair of 16-bit numbers, column and then row.
  const std::string second = "0001000000010001", third = "0002000000020001";
  EXPECT_EQ(Written(".block"), origin + size + second + third);
  EXPECT_EQ(Written("_Fix.block"), origin + size + third);

  Gui::Press("Export");
  engine_.Run(0.1f);
  // With two columns the third is left out, and the second lies over the edge, so no cell follows
  // the size.
  EXPECT_EQ(Written("_Fix.block"), origin + "0000000200000003");
}

}  // namespace G
