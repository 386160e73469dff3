/*
 * Turns the XML tables of stories into records. Triggers come from one table, steps from a table
 * per action group, and both go through the same row reader with a function for their own kind of
 * row. Steps are then sorted into one list per step number, so that the position in the result
 * gives the order of play. The Load functions fetch the asset and the Read functions take plain
 * text, so the parsing doesn't depend on the resource manager.
 */
#include "world/story/StoryTables.h"

#include "engine/assets/TextAsset.h"
#include "engine/core/Output.h"
#include "engine/core/Xml.h"
#include "resource/bundles/AssetProxy.h"
#include "ui/helpers/KitLite.h"
#include "util/Format.h"
#include "util/Text.h"

namespace G {

// Two guards nest here. The inner one drops a single row that raises and goes on with the next;
// the outer one catches a document that can't be parsed or has the wrong root, which gives an
// empty list. Comments between rows are passed over.
template <class Record>
static std::vector<Record> ReadStoryRows(std::string_view xml, std::string_view source,
                                         Record (*read)(const engine::Xml&)) {
  std::vector<Record> records;
  Guard(source, [&] {
    const auto root = engine::Xml::Parse(xml, source);
    if (root.name != "RECORDS") throw Fault(Fault::Kind::Format, "the root is not RECORDS");
    for (const auto& row : root.children) {
      if (row.kind != engine::Xml::Kind::Comment) Guard(source, [&] { records.push_back(read(row)); });
    }
  });
  return records;
}

static decltype(StoryTriggerPo::conditions) ReadStoryCondition(StoryType type, const std::string& conditions) {
  if (type == StoryType::MovePostion) return KitLite::ParseVector3(conditions, '|');
  // These comparisons rely on the order of StoryType. They also catch numbers outside the enum,
  // since the type is cast unchecked from the table: -1 or 9 gets an empty condition, while 5 with
  // the text "12" gets the integer 12.
  if (type <= StoryType::Init || type == StoryType::HpUnder || type > StoryType::DungeonFinished) return {};
  return text::Int(conditions);
}

static StoryTriggerPo ReadStoryTrigger(const engine::Xml& row) {
  const auto number = [&](std::string_view name) { return text::Int(row.Get(name)); };
  const auto type = static_cast<StoryType>(number("eventType"));
  return {.id = number("id"),
          .storyId = number("storyId"),
          .triggerName = row.Get("triggerName"),
          .eventType = type,
          .conditions = ReadStoryCondition(type, row.Get("conditions")),
          .specialId = number("specialId"),
          .actionGroup = number("actionGroup"),
          .showNpc = number("showNpc"),
          .notSkip = number("notSkip")};
}

static StoryActionPo ReadStoryAction(const engine::Xml& row) {
  constexpr int kMostSteps = 10'000;  // each takes memory, the empty ones too
  const auto number = [&](std::string_view name) { return text::Int(row.Get(name)); };
  const int step = number("groupId");
  // Raising here makes the row reader leave out this row alone: 10000 passes, 10001 doesn't. Zero
  // and negative steps pass and are dropped in ReadSteps.
  if (step > kMostSteps) throw Fault(Fault::Kind::Range, Format("step {0}", step));
  return {.id = number("id"),
          .funcType = row.Get("funcType"),
          .actType = row.Get("actType"),
          .specialValue = row.Get("specialValue"),
          .slot = row.Get("slot"),
          .angle = row.Get("angle"),
          .otherValue = row.Get("otherValue"),
          .groupId = step,
          .durationMs = number("durationMs"),
          .storySound = row.Get("storySound"),
          .ease = number("ease")};
}

std::vector<StoryTriggerPo> StoryTables::LoadTriggers() {
  constexpr char kPath[] = "StoryConfig/StoryTrigger";
  const auto table = ResourcesMgr::Load<engine::TextAsset>(kPath);
  // A missing table gives no triggers. The path is passed along as the name under which bad rows
  // are reported.
  return table ? ReadTriggers(table->Text(), kPath) : std::vector<StoryTriggerPo>();
}

StorySteps StoryTables::LoadSteps(int actionGroup) {
  const std::string path = Format("StoryConfig/StoryAction/{0}", actionGroup);
  const auto table = ResourcesMgr::Load<engine::TextAsset>(path);
  return table ? ReadSteps(table->Text(), path) : StorySteps();
}

std::vector<StoryTriggerPo> StoryTables::ReadTriggers(std::string_view xml, std::string_view source) {
  return ReadStoryRows(xml, source, ReadStoryTrigger);
}

// The last row tells how many steps there are.
StorySteps StoryTables::ReadSteps(std::string_view xml, std::string_view source) {
  auto rows = ReadStoryRows(xml, source, ReadStoryAction);
  // Counts by the last row that could be read. Steps 1, 1, 3 give three lists with two, no and one
  // action; steps 1, 4, 2 give two lists, and the action of step 4 is left out. The lower bound of
  // 0 keeps a negative step from becoming a huge size.
  const int count = rows.empty() ? 0 : std::max(rows.back().groupId, 0);
  StorySteps steps(count);
  for (auto& row : rows) {
    // Rows of the same step keep their order in the table.
    if (row.groupId >= 1 && row.groupId <= count) steps.at(row.groupId - 1).push_back(std::move(row));
  }
  return steps;
}

}  // namespace G
