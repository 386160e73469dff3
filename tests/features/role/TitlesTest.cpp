/*
 * Checks how TitleViewProxy keeps the role's titles in step with the server and how the characters
 * in the scene show them. The fixture starts with two titles, 51 and 52, of which 52 is worn; Tell
 * then plays the server's message about a single change. Such a message can concern the own role
 * or another one, and it names the title worn afterwards, so the list and the shown title are
 * checked separately. Numbers built from the row number make each field recognisable.
 */
#include "config/records/TitelPo.h"
#include "features/role/OwnNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "features/role/RoleNotes.h"
#include "features/role/TitleViewProxy.h"
#include "hud/HudNotes.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/EnterScene.h"
#include "tests/GameTest.h"
#include "tests/GiveItem.h"
#include "tests/GiveRole.h"
#include "tests/Heard.h"
#include "util/Format.h"
#include "world/characters/Hero.h"

namespace G::titles_test {

enum class Change { Worn, Added, Removed };

// The grant 50 + n is of the row n, is called "Tn" and has the power 100 n.
class Titles : public GameTest {
 protected:
  // The members are built before this body runs, so updated is already listening when the list
  // arrives. Tests that count two updates after two changes thus also show that the list itself
  // raises none.
  Titles() {
    GiveRole({.title = 52});
    Receive(ProtocolOut::CMD_TITLE_INFO, std::int16_t{2}, Grant(1), std::int64_t{100}, Grant(2), std::int64_t{200});
  }

  // Writes the fields in the order in which they are read: id, role, row, quality, the mark for
  // new, creation, limit and name. Row 2 gives id 52, quality 4 and the name "T2". Changing the
  // order or an integer type shifts everything that follows.
  static ByteArray Grant(int row, std::int64_t roleId = TestRole::kId) {
    return Bytes(Varint{50 + row}, roleId, Varint{row}, Varint{row + 2}, Varint{9}, std::int64_t{11}, std::int64_t{12},
                 "T" + std::to_string(row));
  }
  // Being worn has no flag of its own: with both flags at 0 only wornId matters. A gain or a loss
  // carries wornId as well, so it can leave the worn title alone or change it in the same message.
  static void Tell(Change change, int row, int wornId, std::int64_t roleId = TestRole::kId) {
    Receive(ProtocolOut::CMD_TITLE_ATTR, Grant(row, roleId), std::uint8_t{change == Change::Added},
            std::uint8_t{change == Change::Removed}, Varint{wornId}, "sworn", std::int64_t{100} * row);
  }
  static std::string Worn(const Character& character) {
    return Format("{0} {1} {2}", character.characterVo->title, character.characterVo->titleName,
                  character.characterVo->titleNo);
  }
  // The ids mean different things by list: entries that are held have the grant's id, such as 51,
  // while configuration rows have the row's, such as 1.
  static std::vector<int> Ids(const auto& list) {
    std::vector<int> ids;
    for (const auto& entry : list) ids.push_back(entry->id);
    return ids;
  }

  const Ref<TitleViewProxy> titles = Facade::Proxy<TitleViewProxy>();
  Heard updated{NotificationConstant::ROLE_TITLE_UPDATE};
};

TEST_F(Titles, ComeAsAListAndGoAtTheLogout) {
  const auto title = titles->getTitleVoByID(52);
  EXPECT_EQ((std::vector<std::int64_t>{title->roleId, title->titleId, title->quality, title->checkNew,
                                       title->createTime, title->limitTime, title->power}),
            (std::vector<std::int64_t>{TestRole::kId, 2, 4, 9, 11, 12, 200}));
  EXPECT_EQ(titles->nowTitleID, 52);
  EXPECT_EQ(titles->CalcPowers(), 300);
  EXPECT_EQ(Ids(titles->getTitleDataListByQuality(3)), std::vector{51});
  EXPECT_EQ(Ids(titles->GetHasTitles()), (std::vector{2, 1}));
  // The tab also lists titles that are not held; row 3 comes after the two that are.
  EXPECT_EQ(Ids(titles->GetTitlesByTabID(1)), (std::vector{2, 1, 3}));

  // The count promises two titles but only one follows, so reading fails. The old list must
  // survive this, which requires that it is not replaced until the whole message has been read.
  Receive(ProtocolOut::CMD_TITLE_INFO, std::int16_t{2}, Grant(3), std::int64_t{300});
  EXPECT_EQ(TakeCaught(), 1);
  EXPECT_EQ(Ids(titles->titles), (std::vector{51, 52}));
  LogOut();
  EXPECT_TRUE(titles->titles.empty());
}

TEST_F(Titles, AGainIsAnnouncedAndGoesToTheEnd) {
  Heard gained(NotificationConstant::SHOW_COMMON_TIPS_VIEW);
  EnterScene();
  Tell(Change::Added, 4, 52);
  EXPECT_EQ(Tips(), TextOf(21800255) + "T4" + TextOf(21800254));
  // Title 51 is already held, so it moves to the end and is not doubled: 200 + 400 + 100 = 700.
  Tell(Change::Added, 1, 52);
  EXPECT_EQ(TitleVo::GetTitleName(*titles->titles.back()), Find<TitelPo>(1)->name().Text());
  EXPECT_EQ(Ids(titles->titles), (std::vector{52, 54, 51}));
  EXPECT_EQ(titles->CalcPowers(), 700);
  EXPECT_EQ(updated.Times(), 2);

  const auto announced = gained.Take<Ptr<TitleVo>>();
  ASSERT_EQ(announced.size(), 2);
  // Row 4 takes the name that came with the change, "sworn", whereas row 1 above takes the one
  // from its configuration.
  EXPECT_EQ(TitleVo::GetTitleName(*announced.front()), "sworn");
  EXPECT_EQ(TitleVo::GetTitleName(announced.front()->GetPO()), announced.front()->GetPO()->descrip().Text());
}

TEST_F(Titles, ALossIsToldAlsoWhileAnotherIsWorn) {
  const auto hero = EnterScene();
  Tell(Change::Worn, 2, 52);
  // Wearing 52 stays untouched while 51 is lost, and the tip has to name the lost title and not
  // the worn one.
  Tell(Change::Removed, 1, 52);
  EXPECT_EQ(Worn(*hero), "52 T2 2");
  EXPECT_EQ(Tips(), TextOf(21800253) + "T1" + TextOf(21800254));
  EXPECT_EQ(Ids(titles->titles), std::vector{52});
  EXPECT_EQ(updated.Times(), 2);
}

TEST_F(Titles, ShowOnTheCharacterThatWearsThem) {
  const auto hero = EnterScene();
  const auto other = Appear({.kind = RoleType::PLAYER, .roleId = 8});
  Tell(Change::Worn, 1, 51);
  Tell(Change::Added, 3, 51);
  Tell(Change::Worn, 4, 54, 8);
  EXPECT_EQ(Worn(*hero), "51 T1 1");
  // A gain and a loss that leave 54 worn must not alter what the other character shows, although
  // both messages describe row 3.
  Tell(Change::Added, 3, 54, 8);
  Tell(Change::Removed, 3, 54, 8);
  EXPECT_EQ(Worn(*other), "54 sworn 4");
  Tell(Change::Added, 3, 53, 8);
  EXPECT_EQ(Worn(*other).substr(0, 2), "53") << "put on as it was granted";
  // A wornId of 0 takes the title off. Only the id is reset; the name and the number stay on the
  // character, so the id has to be asked whether a title is worn.
  Tell(Change::Worn, 1, 0);
  EXPECT_EQ(Worn(*hero), "0 T1 1");
}

TEST_F(Titles, AnItemThatGrantsOneIsUsedAsItArrives) {
  constexpr int kPill = 217001, kTitleItem = 217003;
  EnterScene();
  for (const int item : {kPill, kTitleItem}) Receive(ProtocolOut::CMD_ITEM_GET, Varint{GiveItem(item, 3)}, Varint{1});
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ITEM_USE, 2, 3, std::int64_t{kTitleItem}));
}

TEST_F(Titles, AreWornAndSeenWhenTheServerAgrees) {
  Heard seen(NotificationConstant::ROLE_TITLE_CHECK);
  TitleViewProxy::RequestUnloadTitle(52);
  TitleViewProxy::RequestLoadTitle(51);
  TitleViewProxy::RequestCheckInTitles();
  // The three requests are static calls that send later, so the checks have to wait until they
  // have gone out.
  Settle();
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ROLE_TITLE_UNLOAD, 52));
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ROLE_TITLE_LOAD, 51));
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ROLE_TITLE_CHECK_IN));

  Tell(Change::Worn, 1, 51);
  // A gain for another role must touch neither the own list nor the worn title, and it shows no
  // tip.
  Tell(Change::Added, 3, 53, TestRole::kId + 1);
  EXPECT_EQ(std::pair(titles->nowTitleID, MyRole().title), std::pair(51, 51));
  EXPECT_EQ(Ids(titles->titles), (std::vector{51, 52}));
  EXPECT_EQ(Tips(), "");
  Receive(ProtocolOut::CMD_TITLE_CHECK);
  // Both marks started at 9, so a sum of 0 shows that the answer cleared them for the whole list.
  EXPECT_EQ(titles->titles.front()->checkNew + titles->titles.back()->checkNew, 0);
  EXPECT_EQ(seen.Times(), 1);
}

}  // namespace G::titles_test
