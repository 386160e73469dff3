/*
 * Builds, looks over and destroys the features' templates, holds the manifest's listeners against
 * the feature folders, and sends seeded walks through the features. Walk itself fails the running
 * test on what it finds. Outcomes records what each step of a walk sends and shows, so that
 * SecondRole can print where a role that follows another differs from a fresh one; that comparison
 * runs only when SWEEP_ROLES is set.
 */
#include "config/helpers/GameApp.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/LayoutGroup.h"
#include "engine/canvas/UiRect.h"
#include "engine/scene/TemplateFile.h"
#include "engine/widgets/Control.h"
#include "engine/widgets/Text.h"
#include "features/items/widgets/ItemCellBase.h"
#include "hud/redpoints/RedPointItem.h"
#include "hud/redpoints/RedPointMgr.h"
#include "net/transport/GamePacket.h"
#include "net/wire/Codec.h"
#include "net/wire/MessageHelper.h"
#include "net/wire/ProtocolIn.h"
#include "tests/FakeLine.h"
#include "tests/sweep/Walk.h"
#include "ui/UIManager.h"
#include "ui/UIViewLoader.h"
#include "ui/look/Looks.h"
#include "ui/look/Surface.h"

namespace G::sweep {

class Sweep : public Client {};

// Whatever no layout file places, and no group, lies in the middle, as large as the engine makes it.
static bool IsPlaced(const SceneNode& part) {
  // One difference from the default is enough: a part of 120 by 100 in the middle counts as
  // placed. So do a root, a child of a layout group and a part without a rect, which have nothing
  // to compare.
  const auto above = part.Parent();
  if (!above || above->Get<engine::LayoutGroup>() || !part.Rect()) return true;
  const UiRect& rect = *part.Rect();
  const Vector2 middle{0.5f, 0.5f};
  return !Same(rect.SizeDelta(), {100, 100}) || !Same(rect.Anchored(), {}) || !Same(rect.AnchorMin(), middle) ||
         !Same(rect.AnchorMax(), middle);
}

// Rows are hidden until a list copies them. An item's cell has its size from its own file.
static bool IsInRow(const SceneNode& part) {
  return !part.Get<ItemCellBase>() && Walk::PathOf(part).find("/Prototypes/") != std::string::npos;
}

TEST_F(Sweep, BuildsAndDestroysEveryTemplate) {
  Watchdog watchdog("the templates");
  for (const auto& [path, file] : engine::TemplateFile::Claimed()) {
    if (Feature::FolderOf(file).empty()) continue;  // another test's
    watchdog.Begin(path);
    engine::Guard("build", [&] {
      const auto copy = UIViewLoader::Copy(engine::TemplateFile::Prototype(path));
      for (const auto& text : copy->AllBelow<engine::Text>(true)) {
        if (text->Node().Get<engine::Text>() != text)
          ADD_FAILURE() << path << ": another text hides that of " << Walk::PathOf(text->Node());
      }
      for (const auto& part : copy->AllBelow<Component>(true)) {
        if (!part->Node().ActiveInScene() && !IsInRow(part->Node())) continue;
        if (!dynamic_cast<engine::Control*>(part.Get()) && !dynamic_cast<engine::Text*>(part.Get())) continue;
        if (!IsPlaced(part->Node())) ADD_FAILURE() << path << ": nobody has placed " << Walk::PathOf(part->Node());
      }
      for (const auto& surface : copy->AllBelow<Surface>(true)) {
        if (surface->letsThrough && Looks::Is(surface->Node(), "Beside"))
          ADD_FAILURE() << path << ": touches go through " << Walk::PathOf(surface->Node());
      }
      for (const auto& dot : copy->AllBelow<RedPointWidget>()) {
        if (dot->PointId != 0 && !RedPointMgr::GetRedPointById(dot->PointId))
          ADD_FAILURE() << path << ": no row adds the red point " << dot->PointId;
      }
      engine::DestroyNow(copy);
    });
    // Read after the copy is gone, so that what its destruction puts out is charged to this
    // template as well.
    for (const auto& line : engine::Output::Caught()) ADD_FAILURE() << path << ": " << line.source << ": " << line.text;
    TakeCaught();
    EXPECT_EQ(TakeLacks(), "") << path;
  }
}

TEST_F(Sweep, LeavesNoListenerWithoutAWalk) {
  const Manifest& manifest = Manifest::Current();
  std::set<std::string_view> files;
  for (const auto& interest : manifest.interests) files.insert(interest.file);
  for (const auto& message : manifest.messages) files.insert(message.file);
  for (const auto& command : manifest.commands) files.insert(command.file);
  // A listener in a file without a feature folder would get no walk. EXPECT goes on after a
  // failure, so one run names all such files.
  for (const std::string_view file : files) EXPECT_NE(Feature::FolderOf(file), "") << file;
}

// For the total of ./test: one feature may open the windows of another.
static void PrintWindowsSeen(const Walk& walk) {
  for (const std::string& window : walk.WindowsSeen()) std::printf("seen %s\n", window.c_str());
}

TEST(SweepJumps, BringBodiesThatTheirWindowsRead) {
  Walk walk("hud/unlock");
  // Run is not called, so makesUp_ stays false and nothing that Judge finds lacking is excused as
  // the fruit of made-up data.
  walk.FollowJumps();
  PrintWindowsSeen(walk);
}

class Walks : public testing::TestWithParam<std::string> {};

TEST_P(Walks, FindNothing) {
  Walk walk(GetParam());
  walk.Run(Walk::Seed());
  std::printf("sweep %s: %s\n", GetParam().c_str(), walk.Summary().c_str());
  PrintWindowsSeen(walk);
}

// What a step has sent, and what is to be read after it.
struct Outcome {
  std::string step;
  std::set<std::string> lines;
};

static std::string RequestText(const GamePacket& packet) {
  if (packet.command) {
    packet.command->SetPosition(0);
    const int id = packet.command->ReadShort();
    if (id == ProtocolIn::CMD_MAP_HEARTBEAT || id == ProtocolIn::CMD_MAP_HEARTBEAT_EX) return "";
    return "command " + std::to_string(id) + " " + testing::PrintToString(packet.command->innerStream.Rest());
  }
  return std::string(MessageHelper::GetMessageName(static_cast<std::uint16_t>(packet.id))) + " " +
         testing::PrintToString(msg::Encoder().Encode(packet.data));
}

static std::vector<Outcome> Outcomes(const std::string& folder, bool afterAnother) {
  Walk walk(folder);
  if (afterAnother) {
    // The first role takes other steps: with a seed of 1 it walks 2, and the comparison is then
    // over 1 for both.
    walk.Run(Walk::Seed() + 1);
    walk.LogOutAndIn(Client::Guide::Off);
  }
  GameTest::Tips();  // those that still wait
  GameTest::Run(5);
  // The walk before may have moved the clock, and a time on show would differ for that alone.
  // ForgetSent comes last, so that the first step isn't charged with what was sent on the way
  // here.
  engine::Clock::SetUtc(GameTest::kNow);
  GameApp::SetCurrentTime(GameTest::kNow);
  GameTest::ForgetSent();
  std::vector<Outcome> outcomes;
  walk.Run(Walk::Seed(), [&](const std::string& step) {
    // Run calls this before it forgets what was sent, so the packets are this step's own. The set
    // merges equal lines, so how often a request was repeated is not compared.
    auto& lines = outcomes.emplace_back(step).lines;
    for (const auto& packet : FakeLine::Instance()->FromClient()) {
      if (const std::string request = RequestText(*packet); !request.empty()) lines.insert("sends " + request);
    }
    for (const auto& text : UIManager::rootCanvas()->Node().AllBelow<engine::Text>()) {
      if (!text->GetText().empty()) lines.insert("shows " + Walk::PathOf(text->Node()) + ": " + text->GetText());
    }
  });
  return outcomes;
}

// A list to read, since much is kept on purpose. It ends where the two walks take different steps.
class SecondRole : public Walks {};

TEST_P(SecondRole, ListsWhatTheFirstLeftBehind) {
  const auto fresh = Outcomes(GetParam(), false), second = Outcomes(GetParam(), true);
  std::set<std::string> listed;
  const auto list = [&](const char* who, const Outcome& one, const Outcome& other) {
    for (const std::string& line : one.lines) {
      // A line is listed at its first difference only, for either role and across all steps, since
      // both calls share the set.
      if (other.lines.contains(line) || !listed.insert(line).second) continue;
      std::printf("sweep %s, step %s: only the %s role %s\n", GetParam().c_str(), one.step.c_str(), who, line.c_str());
    }
  };
  std::size_t i = 0;
  // Both walks have the same length, so i fits both. A step's name holds its number and action:
  // when the 41st of 300 differs, i stops at 40, since later differences could come from the steps
  // themselves.
  for (; i < fresh.size() && fresh.at(i).step == second.at(i).step; ++i) {
    list("fresh", fresh.at(i), second.at(i));
    list("second", second.at(i), fresh.at(i));
  }
  const std::string end = i == fresh.size() ? "" : ", then " + fresh.at(i).step + " against " + second.at(i).step;
  std::printf("sweep %s, %zu of %zu steps compared%s\n", GetParam().c_str(), i, fresh.size(), end.c_str());
}

static std::string TestName(const testing::TestParamInfo<std::string>& folder) {
  std::string name = folder.param;
  // GoogleTest takes no slash in a test name: hud/unlock becomes hud_unlock.
  std::ranges::replace(name, '/', '_');
  return name;
}

INSTANTIATE_TEST_SUITE_P(Sweep, Walks, testing::ValuesIn(Feature::Folders()), TestName);
// Any value of SWEEP_ROLES will do, even 0. Without it the list is empty, which GoogleTest would
// report as a failure but for the macro below.
INSTANTIATE_TEST_SUITE_P(Sweep, SecondRole,
                         testing::ValuesIn(std::getenv("SWEEP_ROLES") ? Feature::Folders()
                                                                      : std::vector<std::string>()),
                         TestName);
GTEST_ALLOW_UNINSTANTIATED_PARAMETERIZED_TEST(SecondRole);

}  // namespace G::sweep
