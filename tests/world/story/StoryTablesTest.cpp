/*
 * Builds small XML tables in memory and checks which rows StoryTables puts into which step or
 * trigger. StepsOf numbers the rows from 1 in the order given, so the ids in the result tell where
 * each row went. Malformed input must not throw: it is counted through TakeCaught, and the good
 * rows around it stay.
 */
#include "tests/EngineTest.h"
#include "util/Format.h"
#include "world/story/StoryTables.h"

namespace G {

class StoryTable : public EngineTest {
 protected:
  // The ids in each step, of rows with these step numbers and the ids 1, 2, 3…
  static std::vector<std::vector<int>> StepsOf(const std::vector<std::string>& numbers) {
    std::string xml = "<RECORDS><!-- no row -->";
    for (int id = 0; const auto& step : numbers) {
      xml += Format(R"(<row id="{0}" groupId="{1}" durationMs="0" ease="0"/>)", ++id, step);
    }
    std::vector<std::vector<int>> steps;
    for (const auto& step : StoryTables::ReadSteps(xml + "</RECORDS>", "test")) {
      // A list is added for a step without rows too, so gaps show in the result.
      std::ranges::transform(step, std::back_inserter(steps.emplace_back()), &StoryActionPo::id);
    }
    return steps;
  }
};

TEST_F(StoryTable, TheLastRowTellsHowManyStepsThereAre) {
  using Steps = std::vector<std::vector<int>>;
  // The last row says 3, so there are three steps, and the second is empty.
  EXPECT_EQ(StepsOf({"1", "1", "3"}), (Steps{{1, 2}, {}, {3}}));
  // The last row says 2: the rows with 5 and 0 lie outside 1 to 2 and drop out.
  EXPECT_EQ(StepsOf({"5", "0", "1", "2"}), (Steps{{3}, {4}}));
  // A negative number in the last row leaves no steps, not even for the row with 1.
  EXPECT_EQ(StepsOf({"1", "-4"}), Steps{});
}

TEST_F(StoryTable, WhatIsMalformedIsReportedAndLeftOut) {
  // The huge number stands last, yet it is reported and does not set the count of steps.
  EXPECT_EQ(StepsOf({"1", "x", "1", "2000000000"}), (std::vector<std::vector<int>>{{1, 3}}));
  EXPECT_EQ(TakeCaught(), 2u);
  for (const char* xml : {"<RECORDS><row", "<OTHER/>"}) {
    EXPECT_TRUE(StoryTables::ReadSteps(xml, "test").empty());
    EXPECT_EQ(TakeCaught(), 1u) << xml;
  }
  const auto triggers = StoryTables::ReadTriggers(R"(<RECORDS>
      <a id="1" storyId="9" eventType="4" conditions="1|2" specialId="0" actionGroup="1" showNpc="0" notSkip="0"/>
      <b id="2" storyId="9" eventType="6" conditions="55" specialId="3" actionGroup="8" showNpc="0" notSkip="1"/>
      </RECORDS>)",
                                                  "test");
  // Row 1, with two conditions for event type 4, is the one reported and left out.
  EXPECT_EQ(TakeCaught(), 1u);
  ASSERT_EQ(triggers.size(), 1u);
  const auto& row = triggers.front();
  EXPECT_EQ(row.eventType, StoryType::TaskReferable);
  // std::get throws unless the single condition is held as an int.
  EXPECT_EQ(std::tuple(std::get<int>(row.conditions), row.specialId, row.actionGroup, row.showNpc, row.notSkip),
            std::tuple(55, 3, 8, 0, 1));
}

}  // namespace G
