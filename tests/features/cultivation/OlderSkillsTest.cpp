/*
 * Feeds the skill proxy with server packets built by hand, then checks what it stores, which
 * notifications it raises and which requests leave it. The numbers in a call stand in wire order,
 * so moving one changes the field it fills. A Heard must exist before the packet it is to notice,
 * and reading it empties it, so a later check counts from the last read. The proxy is reached
 * through its shared instance, and tests that depend on the hero, the bag or table rows set these
 * up first.
 */
#include "config/records/NewSkillPo.h"
#include "config/records/SchoolPo.h"
#include "config/records/SchoolSkillPo.h"
#include "features/cultivation/CultivationNotes.h"
#include "features/cultivation/OwnNotes.h"
#include "features/cultivation/SkillMessage.h"
#include "features/cultivation/SkillProxy.h"
#include "features/cultivation/SkillVos.h"
#include "features/items/ResourcePointType.h"
#include "features/role/RoleInfoProxy.h"
#include "framework/Notifier.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/GameTest.h"
#include "tests/GiveItem.h"
#include "tests/GiveRole.h"
#include "tests/GiveTables.h"
#include "tests/Heard.h"

namespace G::older_skills_test {

// Each number is packed as a variable-length integer: 7 takes one byte, 702 takes two. Fields of
// fixed width, such as counts and status bytes, have to be passed to Receive separately.
ByteArray Numbers(std::initializer_list<int> numbers) {
  ByteArray bytes;
  for (int number : numbers) RequestWriter::Put(bytes, Varint{number});
  return bytes;
}

// The two-byte count comes first and the entries follow without separators. An empty vector yields
// just a zero count.
ByteArray Counted(const std::vector<ByteArray>& entries) {
  return GameTest::Bytes(static_cast<std::int16_t>(entries.size()), entries);
}

class OlderSkills : public GameTest {
 protected:
  // The leading status byte of a reply. The refused replies below consist of this byte alone.
  static constexpr std::uint8_t kDone = 1, kRefused = 0;

  // After the skills come the total points (100), the current school (11) and the two exchange
  // counters (7 and 9). The closing list pairs a school with its resets: school 12 has 4, and
  // school 11 is left out so that its default can be checked.
  static void GiveSchoolSkills(const std::vector<ByteArray>& skills) {
    Receive(ProtocolOut::CMD_SCHOOL_PRE, Counted(skills), Numbers({100, 11, 7, 9}), Counted({Numbers({12, 4})}));
  }

  Ref<SkillProxy> skills = SkillProxy::Instance();
};

TEST_F(OlderSkills, SeatsAreCompletedSortedAndTellTheirChanges) {
  Heard upgraded(NotificationConstant::EVENT_SKILL_SLOT_UPGRADED),
      equipped(NotificationConstant::EVENT_SLOT_EQUIP_SKILL), updated(NotificationConstant::EVENT_UPDATE_SKILLSEAT);
  // An entry is seat, level, skill, sent here out of order. The first list has nothing to be
  // compared with, so it must not report any upgrade.
  Receive(ProtocolOut::CMD_SKILLPOSITION_INFO, Counted({Numbers({3, 4, 703}), Numbers({1, 2, 701})}));
  EXPECT_EQ(upgraded.Times(), 0);
  // Seat 3 goes from level 4 to 5 and seat 6 is new, while seat 1 stays at 2, hence the upgrades 3
  // and 6. The three entries become six seats, and the level total is 2 + 5 = 7: the 9 of seat 6
  // isn't counted.
  Receive(ProtocolOut::CMD_SKILLPOSITION_INFO,
          Counted({Numbers({6, 9, 706}), Numbers({3, 5, 703}), Numbers({1, 2, 701})}));
  EXPECT_EQ(upgraded.Take<int>(), (std::vector{3, 6}));
  EXPECT_EQ(std::tuple(skills->listSkills.size(), skills->AllSlotsLvTotal(), skills->GetSkillSlotIdBySkillId(706)),
            std::tuple(6, 7, 6));

  // Single-seat changes: seat 1 rises from 2 to 3, seat 2 gets skill 702, seat 3 loses its skill
  // at an unchanged level. Seat 7 is reported as equipped, yet looking up its skill 707 gives 0.
  Receive(ProtocolOut::CMD_SKILLPOSITION_ATTR, Numbers({1, 3, 701}));
  Receive(ProtocolOut::CMD_SKILLPOSITION_ATTR, Numbers({2, 0, 702}));
  Receive(ProtocolOut::CMD_SKILLPOSITION_ATTR, Numbers({3, 5, 0}));
  Receive(ProtocolOut::CMD_SKILLPOSITION_ATTR, Numbers({7, 1, 707}));
  EXPECT_EQ(upgraded.Take<int>(), std::vector{1});
  EXPECT_EQ(equipped.Take<int>(), (std::vector{2, 7}));
  // Two full lists and four single changes make six updates.
  EXPECT_EQ(updated.Times(), 6);
  EXPECT_EQ(std::pair(skills->GetSkillSlotIdBySkillId(702), skills->GetSkillSlotIdBySkillId(707)), std::pair(2, 0));

  EXPECT_FALSE(skills->isSkillInCD());
  SkillProxy::updateSkillCD(702, 5);
  EXPECT_TRUE(skills->isSkillInCD());
}

// The step from level n costs 20 n energy and 50 n copper.
TEST_F(OlderSkills, ASeatCanRiseWhenItIsPaidAndBelowTheRole) {
  GiveRole({.level = 3});
  // At level 2 the price is 20 * 2 = 40 energy and 50 * 2 = 100 copper, so the second and third
  // cases are each one short. The last three have plenty of both and are refused for another
  // reason: a seat level equal to the role's 3, a seat level of 0, or seat 6.
  const std::tuple<int, int, int, int, bool> cases[] = {{1, 2, 40, 100, true},   {1, 2, 39, 100, false},
                                                        {1, 2, 40, 99, false},   {1, 3, 900, 900, false},
                                                        {1, 0, 900, 900, false}, {6, 2, 900, 900, false}};
  for (const auto& [seat, level, energy, copper, can] : cases) {
    Receive(ProtocolOut::CMD_SKILLPOSITION_INFO, Counted({Numbers({seat, level, 0})}));
    GivePoint(ResourcePointType::ENERGY, energy);
    GivePoint(ResourcePointType::COPPER, copper);
    EXPECT_EQ(skills->IsSlotCanUpgrade(), can) << seat << " " << level << " " << energy << " " << copper;
  }
}

TEST_F(OlderSkills, AutoBattleTakesTheSeatedSkillsThatAreSelected) {
  // Skills 701 and 703 have a row here and 702 has none, so 702 drops out although it is seated.
  // The result keeps the order of the seats, not that of the rows.
  GiveTable<NewSkillPo>(R"([1, 0, "", 0, "", 0, 701, 0, 0, 0, 1, 1], [2, 0, "", 0, "", 0, 703, 0, 0, 0, 1, 1])");
  GiveRole();
  RoleInfoProxy::Instance()->SaveSkillReleaseSettings();
  Receive(ProtocolOut::CMD_SKILLPOSITION_INFO,
          Counted({Numbers({1, 1, 703}), Numbers({2, 1, 702}), Numbers({3, 1, 701})}));
  EXPECT_EQ(skills->GetAutoReleaseEquipedSkills(), (std::vector{703, 701}));
}

TEST_F(OlderSkills, RequestsHaveTheirWidths) {
  GiveRole();
  // The single free cell lets the first LifeSkillUse go out; the item given later fills it.
  GiveBagCells(1);
  SkillProxy::InsertSkill(2, 702);
  SkillProxy::UpgradeSelectedSlot(3);
  SkillProxy::UpgradeAllSlots();
  SkillProxy::GenreSkillUpdateOrReset(1101, SkillProxy::GenreSkillStep::Reset);
  SkillProxy::GenrePointExchange(5);
  SkillProxy::SwitchGenre(12);
  SkillProxy::LifeSkillExp(4, SkillProxy::LifeSkillMethod::Item, 10);
  SkillProxy::LifeSkillNew(6);
  SkillProxy::LifeSkillUse(3);
  Settle();
  // An int and a std::uint8_t argument stand for different widths on the wire, so the casts below
  // are part of what is checked. Both Reset and Item are sent as the byte 2.
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_SKILL_POSITION_ADD, 2, 702));
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_SKILL_POSITION_UPLV, 3));
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_SKILL_POSITION_ATUOUPLV));
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_SCHOOL_SKILL_UPDATE, 1101, std::uint8_t{2}));
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_SCHOOL_POINT, 5));
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_SCHOOL_SWITCH, 12));
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_LIFESKILL_EXP, 4, std::uint8_t{2}, std::uint8_t{10}));
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_LIFESKILL_NEW, std::uint8_t{6}));
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_LIFESKILL_USE, 3));

  GiveItem(102001);
  // Drops the tips raised so far, so that the next read holds only the one about the full bag.
  Tips();
  SkillProxy::LifeSkillUse(3);
  EXPECT_EQ(Tips(), TextOf(21800422));
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_LIFESKILL_USE));
}

TEST_F(OlderSkills, SchoolPointsAreSpentBySchool) {
  Heard shown(NotificationConstant::SCHOOL_PRE), switched(NotificationConstant::EVENT_SWITCH_SKILL_GENRE),
      upgraded(NotificationConstant::EVENT_GENRE_SKILL_UPGRADED);
  GiveSchoolSkills({Numbers({1101, 2, 0, 0}), Numbers({1102, 3, 0, 0}), Numbers({1201, 1, 0, 0})});
  const auto genre = shown.Take<Ptr<GenreSkillsVO>>().at(0);
  EXPECT_EQ(std::tuple(genre->curGenreId, genre->exchangePoint, genre->totalExchangePoint), std::tuple(11, 7, 9));
  // Each school is charged for its own skills out of the same 100 points. In school 11, 1101 at
  // level 2 takes 10 and 1102 at level 3 takes 30, which leaves 60; in school 12, 1201 at level 1
  // takes 5, which leaves 95.
  EXPECT_EQ(std::pair(genre->RemainPoint(11), genre->RemainPoint(12)), std::pair(60, 95));
  EXPECT_EQ(std::pair(genre->resetTimesByGenreId(11), genre->resetTimesByGenreId(12)), std::pair(0, 4));

  // The object taken from the first notification is updated in place, so the genre pointer already
  // shows the new numbers.
  Receive(ProtocolOut::CMD_SCHOOL_POINT, Numbers({102, 8, 10}));
  EXPECT_EQ(std::tuple(genre->allPoint, genre->exchangePoint, genre->totalExchangePoint, shown.Times()),
            std::tuple(102, 8, 10, 1));
  EXPECT_EQ(Tips(), TextOf(22500009));
  Receive(ProtocolOut::CMD_SCHOOL_SWITCH, Varint{12});
  EXPECT_EQ(Tips(), TextOf(21800230) + Find<SchoolPo>(12)->name().Text());
  EXPECT_EQ(switched.Take<int>(), std::vector{12});
  // An id of 0 must not be announced as an upgraded skill.
  for (int id : {0, 1102}) Receive(ProtocolOut::CMD_SCHOOL_SKILL_UPDATE, Varint{id});
  EXPECT_EQ(upgraded.Take<int>(), std::vector{1102});
  EXPECT_EQ(std::pair(SkillProxy::getSkillGenreByCareer(4, true), SkillProxy::getSkillGenreByCareer(4, false)),
            std::pair(41, 42));
}

TEST_F(OlderSkills, ABreakthroughTellsTheGainOfItsStageUntilItIsDone) {
  Heard done(NotificationConstant::UI_SKILL_BREACH_SUCCEED);
  GiveSchoolSkills({Numbers({1101, 3, 1, 0}), Numbers({1102, 3, 1, 0})});
  // The value 45 is stored for 1102 although it raises no tip, so storing and telling are separate
  // steps. Only 1101 gives a tip, with its gain of 15.
  for (int id : {1101, 1102, 1201}) Receive(ProtocolOut::CMD_SCHOOL_MAX_LV_BY_ITEM, Numbers({id, 45}));
  EXPECT_EQ(Tips(), TextOf(21800229) + "15");  // the second has no such stage, the third isn't learned
  EXPECT_EQ(std::pair(skills->genreSkillsVO->GetSchoolSkillDataById(1102)->value3, done.Times()), std::pair(45, 0));
  // A zero ends the breakthrough: the success notification is raised once and no gain is told.
  Receive(ProtocolOut::CMD_SCHOOL_MAX_LV_BY_ITEM, Numbers({1101, 0}));
  EXPECT_EQ(std::pair(Tips(), done.Times()), std::pair(std::string(), 1));
}

TEST_F(OlderSkills, ABreakthroughSkillIsThatOfTheSchoolSkillsLevel) {
  GiveTable<NewSkillPo>(R"([701, 0, "", 0, "", 0, 701, 0, 0, 0, 1], [702, 0, "", 0, "", 0, 701, 0, 0, 0, 2])");
  GiveTable<SchoolSkillPo>(R"([1, 0, 0, "", 11, 0, ""], [2, 0, 0, "", 11, 0, "701|703|704"])");
  // Without any school skill data the id comes back unchanged.
  EXPECT_EQ(skills->GetSkillIdByBreakThrough(702), 702);
  // The levels 0, 2 and 9 pick the first, second and third id of "701|703|704", so even a level
  // far beyond the list's length gives a valid skill.
  for (const auto& [level, skill] : {std::pair(0, 701), {2, 703}, {9, 704}}) {
    GiveSchoolSkills({Numbers({2, level, 0, 0})});
    EXPECT_EQ(skills->GetSkillIdByBreakThrough(702), skill);
  }
  EXPECT_EQ(skills->GetSkillIdByBreakThrough(701), 701);
}

TEST_F(OlderSkills, LifeSkillsCountTheirItemsAndClaimWhatTheyYield) {
  Heard shown(NotificationConstant::LIFE_SKILL_PRE), yielded(NotificationConstant::EVENT_LIFE_SKILL_OUTPUT);
  // An entry is type, level, experience and item count, then its own counted id list. The count of
  // -1 stands for no ids and must not consume bytes, or the second entry would be read from the
  // wrong place.
  Receive(ProtocolOut::CMD_LIFESKILL_PRE, Counted({Bytes(Numbers({1, 1, 0, 0}), std::int16_t{-1}),
                                                   Bytes(Numbers({2, 3, 40, 5}), std::int16_t{2}, Numbers({21, 22}))}));
  const auto skill = shown.Take<Ptr<LifeSkillsVO>>().at(0)->GetLifeSkillVOByType(2);
  EXPECT_EQ(std::tuple(skill->lv, skill->exp, skill->expItemCount, skill->ownLifeSkillIdList),
            std::tuple(3, 40, 5, std::vector{21, 22}));
  // Only the first reply changes the count, from 5 to 6. Type 9 isn't in the list, and the refused
  // reply has no numbers to read.
  Receive(ProtocolOut::CMD_LIFESKILL_EXP, kDone, Numbers({2, 6}));
  Receive(ProtocolOut::CMD_LIFESKILL_EXP, kDone, Numbers({9, 7}));
  Receive(ProtocolOut::CMD_LIFESKILL_EXP, kRefused);
  EXPECT_EQ(skill->expItemCount, 6);

  // The reply to a use does two things: it announces the yielded item and at once sends the
  // request that claims it.
  Receive(ProtocolOut::CMD_LIFESKILL_USE, Varint{102001});
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_LIFESKILL_AWARD));
  EXPECT_EQ(yielded.Take<int>(), std::vector{102001});
}

TEST_F(OlderSkills, TrainingKeepsThePointsListedRightAfterAReset) {
  Heard shown(NotificationConstant::UI_TRAINSKILL_PRE);
  int events = 0;
  Notifier listener;
  listener.Add(Message::SkillMessage::TY::CMD_TRAIN_POINT, [&](const Notification&) { ++events; });
  // The previews differ only in the skill of their last list, which shows afterwards which one was
  // kept.
  const auto preview = [](int resetSkill) {
    Receive(ProtocolOut::CMD_TRAIN_PRE, Numbers({9, 70, 4, 6}), Counted({Numbers({1, 2}), Numbers({2, 3})}),
            Counted({Numbers({resetSkill, 1})}));
  };
  skills->LoadAllPoint();
  Receive(ProtocolOut::CMD_TRAIN_RESET, kRefused);
  Receive(ProtocolOut::CMD_TRAIN_POINT, kRefused);
  preview(31);
  Receive(ProtocolOut::CMD_TRAIN_RESET, kDone);
  EXPECT_EQ(Tips(), TextOf(21800232));
  // The first preview after a granted reset is remembered, so 32 stays in the temporary list while
  // 33 replaces it in the reset list. The earlier 31 is gone from both.
  preview(32);
  preview(33);
  const auto train = shown.Take<Ptr<TrainVO>>().at(2);
  ASSERT_EQ(train->tempTrainSkillList.size(), 1);
  EXPECT_EQ(std::pair(train->tempTrainSkillList.at(0).id, train->resetTrainSkillList.at(0).id), std::pair(32, 33));
  EXPECT_EQ(std::tuple(train->remainPoint(), train->remainItemPoint(), train->remainResourcePoint()),
            std::tuple(3, 26, 14));

  // Two training point replies have come by now, the refused one included, and the listener has
  // been told twice.
  Receive(ProtocolOut::CMD_TRAIN_POINT, kDone);
  EXPECT_EQ(std::pair(Tips(), events), std::pair(TextOf(21800231), 2));
  Receive(ProtocolOut::CMD_TRAIN_EXP, Numbers({10, 5, 5, 6}));
  EXPECT_EQ(std::tuple(Tips(), train->m_trainLevel, train->m_trainExp, shown.Times()),
            std::tuple(TextOf(21800233), 10, 5, 1));
}

TEST_F(OlderSkills, TrainingLimitsRiseWithTheRole) {
  skills->LoadTrainLimit();
  // UpdateGrade runs twice on the same training data, so the grades checked below are those left
  // after the move from 19 to 30.
  for (int level : {19, 30}) {
    GiveRole({.level = level});
    skills->UpdateGrade();
  }
  const TrainVO& train = *skills->trainSkillsVO;
  EXPECT_EQ(
      std::tuple(train.m_firstTrainGrade, train.m_secondTrainGrade, train.m_thirdTrainGrade, train.m_tranLevelGrade),
      std::tuple(1, 0, 1, 1));
  EXPECT_EQ(train.thirdTrainLimit, (std::vector{3, 6, 9}));
  EXPECT_EQ(train.tranLevelLimit, (std::vector{10, 20, 30}));
}

}  // namespace G::older_skills_test
