/*
 * Plays server messages into the client and checks what the guild battles make of them: the value
 * objects kept on the proxy, the notes sent out, the tips and the text in the views. A test writes
 * a message with Receive, field by field in wire order, and then reads the result through the
 * shared proxy reference. The steps inside a test build on each other, because a status message
 * decides between preliminary and final and a later message may change a view that an earlier one
 * opened. Listeners for notes are made before the messages they should hear. Requests go the other
 * way: a button or a static sender is used, then the sent command is looked up.
 */
#include "features/activities/YULActivityProxy.h"
#include "features/guild/GangVO.h"
#include "features/guildbattles/GuildBattleNotes.h"
#include "features/guildbattles/GuildBattlePreProxy.h"
#include "features/guildbattles/OwnNotes.h"
#include "features/guildbattles/wars/GuildWarsMediator.h"
#include "hud/HudNotes.h"
#include "hud/revive/ReviveProxy.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/EnterScene.h"
#include "tests/GiveGuild.h"
#include "tests/features/pvp/PvpTest.h"
#include "tests/hud/main/Overheard.h"
#include "world/characters/Hero.h"

namespace G {

// The aliases set the width of every number written to a message, so the type chosen in a test is
// part of the wire format. A U8 with several values stands for that many one-byte fields in a row,
// with no length before them: U8{8, 9} gives two kill counts.
class GuildWars : public PvpTest {
 protected:
  using U8 = std::vector<std::uint8_t>;
  using Short = std::int16_t;
  using Long = std::int64_t;
  using V = Varint;

  // Joins the values with spaces, so one expectation covers many fields and a failure prints them
  // side by side.
  static std::string Fields(const auto&... values) { return text::Join({Format("{0}", values)...}, " "); }
  // The killer is always 甲. Only the streak and the victim differ between calls, since those
  // decide about tips and the revive window.
  static void Kill(std::uint8_t streak, const char* victim) {
    Receive(ProtocolOut::CMD_GUILDBATTLEPRE_KILLINFO, U8{2, 9, streak}, "甲", victim, U8{3, 1, 4, 2});
  }
  // Blue has 21 players and red 22. The 3 after red's count is read as debuffNum, 400 as
  // nextShenZhangTime and 500 as nextZuZhouHuaTime. The number of relives isn't read from here but
  // from a message of its own.
  static void EnterFinal() {
    Receive(ProtocolOut::CMD_GUILDBATTLEFINAL_ENTER, "青云", U8{21, 2}, "赤霞", U8{22, 3}, V{400}, U8{4}, V{500},
            U8{5});
  }

  // Tests take references into the proxy's value objects only after the message that fills them,
  // because a later message may put a new object in place of the old one.
  GuildBattlePreProxy& wars = *GuildBattlePreProxy::Instance();
};

TEST_F(GuildWars, TheWaitingMapShowsScoresAndContributions) {
  // Take gives the heard names in order with spaces between, and a note's value after a colon. A
  // note that is sent twice, left out or out of turn therefore changes the text.
  Overheard notes({"GANG_WARS_PRELIMINARY_SHOW_OR_HIDE_BUTTON", "GANG_WARS_UPDATE_INFO", "GANG_WARS_UPDATE_JIFEN_INFO",
                   "GANG_WARS_UPDATE_GONGXIAN_INFO"});
  Receive(ProtocolOut::CMD_GUILDBATTLEPRE_WAIT_COUNT, Short{300}, V{400}, U8{2}, V{500});
  const auto& count = *wars.guildBattlePreWaitCountVo;
  EXPECT_EQ(Fields(count.playerCount, count.score, count.preMatchCount, count.second), "300 400 2 500");

  Receive(ProtocolOut::CMD_GUILDBATTLEPRE_WAIT_VIEW, U8{3}, V{200}, U8{2}, "青云", V{150}, "赤霞", V{900}, U8{7},
          V{310}, Short{41}, V{520}, V{630});
  const auto& view = *wars.guildBattlePreWaitViewVo;
  const auto& second = view.guildScoreList.at(1);
  EXPECT_EQ(Fields(view.preMatchCount, view.nextTime, second.rank, second.guildName, second.score, view.myRank,
                   view.score, view.playerCount, view.honor, view.contrib),
            "3 200 2 赤霞 900 7 310 41 520 630");

  // The power of 5,000,000,000 is above 4,294,967,295, the largest unsigned 32-bit number, so it
  // comes out whole only if 64 bits are read and kept.
  const auto member = Bytes("甲", U8{3, 2}, Long{5'000'000'000}, V{210}, V{320});
  Receive(ProtocolOut::CMD_GUILDBATTLEPRE_WAIT_VIEWALLSCORE, U8{1}, Short{3}, member, member, member);
  // Answers with the codes 2 and 4 carry no members. The count of -1 has nothing behind it and
  // must not be followed. Together they bring one tip, leave the three members of the first answer
  // in place and send no second note about contributions.
  Receive(ProtocolOut::CMD_GUILDBATTLEPRE_WAIT_VIEWALLSCORE, U8{2}, Short{-1});
  Receive(ProtocolOut::CMD_GUILDBATTLEPRE_WAIT_VIEWALLSCORE, U8{4}, Short{0});
  EXPECT_EQ(Tips(), TextOf(22500045));
  const auto& members = wars.guildBattlePreWaitViewAllScoreVo->playerList;
  const auto& last = members.at(2);
  EXPECT_EQ(Fields(last.playerName, last.clan, last.sex, last.power, last.honor, last.contrib),
            "甲 3 2 5000000000 210 320");
  // The background isn't in the message but follows from the place in the list: index 2 has it and
  // index 1 doesn't, which gives striped rows.
  EXPECT_TRUE(last.isShowBG && !members.at(1).isShowBG);
  EXPECT_EQ(notes.Take(),
            "GANG_WARS_PRELIMINARY_SHOW_OR_HIDE_BUTTON:true GANG_WARS_UPDATE_INFO GANG_WARS_UPDATE_JIFEN_INFO "
            "GANG_WARS_UPDATE_GONGXIAN_INFO");
}

TEST_F(GuildWars, AMatchRunsToTheResultOfTheDay) {
  Overheard notes({"GANG_WARS_BATTLE_INFO_UI", "GANG_WARS_UPDATE_BATTLE_INFO", "GANG_WARS_BATTLE_RESULT_UI",
                   "GANG_WARS_OPEN_UI", "GANG_WARS_BATTLE_RESULT_CLOSE_UI"});
  // The zero is the length of the first guild's player list. The second list must still start at
  // the right byte: one player, clan 5, sex 2, then the name.
  Receive(ProtocolOut::CMD_GUILDBATTLEPRE_PKINFO, U8{2}, "青云", "赤霞", U8{0}, U8{1, 5, 2}, "乙");
  const auto& foe = wars.guildBattlePrePkInfoVo->playerList2.at(0);
  EXPECT_EQ(Fields(wars.guildBattlePrePkInfoVo->guildName2, foe.clan, foe.sex, foe.playerName), "赤霞 5 2 乙");
  Receive(ProtocolOut::CMD_GUILDBATTLEPRE_CAMP, V{700}, U8{2});
  Receive(ProtocolOut::CMD_GUILDBATTLEPRE_ENTERINFO, "青云", "赤霞", U8{8, 9});
  EXPECT_EQ(Fields(wars.guildBattlePreCampVo->uid, wars.guildBattlePreEnterInfoVo->killNum2), "700 9");

  // No winners and one loser follow the five gains. The level is written as -1 and must come out
  // as 65535, so the two bytes are read without a sign. The last four bytes are clan, sex, kills
  // and deaths.
  Receive(ProtocolOut::CMD_GUILDBATTLEPRE_THISTIME_RESULTINFO, U8{1}, V{210}, V{320}, V{430}, V{540}, V{650}, U8{0, 1},
          "乙", Short{-1}, U8{5, 2, 7, 8});
  const auto& match = *wars.guildBattlePreThisTimeResultInfoVo;
  const auto& loser = match.loserPlayerList.at(0);
  EXPECT_EQ(Fields(match.bangGong, match.guildGold, match.honor, match.score, match.addExp, loser.level, loser.killNum,
                   loser.deadNum),
            "210 320 430 540 650 65535 7 8");

  // The guild's entry holds a name, the camp 2 and the score 870. Its order isn't sent; the 1
  // expected below comes from its being first in the list.
  Receive(ProtocolOut::CMD_GUILDBATTLEPRE_DAY_RESULT, U8{1, 4}, V{210}, V{320}, V{5}, V{3}, V{40}, V{650}, V{760},
          U8{1}, "青云", U8{2}, V{870});
  const auto& day = *wars.guildBattlePreDayResultVo;
  const auto& guild = day.guildResultList.at(0);
  EXPECT_EQ(Fields(day.rank, day.score, day.honor, day.winTimes, day.streakWinTimes, day.killNum, day.totalAddExp,
                   day.totalAddBangGong, guild.camp, guild.score, guild.order),
            "4 210 320 5 3 40 650 760 2 870 1");
  EXPECT_EQ(notes.Take(),
            "GANG_WARS_BATTLE_INFO_UI GANG_WARS_UPDATE_BATTLE_INFO GANG_WARS_BATTLE_RESULT_UI GANG_WARS_OPEN_UI "
            "GANG_WARS_BATTLE_RESULT_CLOSE_UI");
}

// One board serves the waiting list, the contributions, the match result and the result of the
// day. The same reference is kept throughout, so a reply has to refill the open board and not
// build another.
TEST_F(GuildWars, ThePreliminaryIsFollowedOnItsBoard) {
  EnterScene();
  Receive(ProtocolOut::CMD_GUILDBATTLEPRE_WAIT_COUNT, Short{300}, V{400}, U8{2}, V{500});
  const auto v = View<GuildWarsView>();
  EXPECT_EQ(v->txtState->GetText(), Localized(70002340, 2, 500));
  // The countdown runs in the client without a further message. The extra 0.2 seconds make sure
  // that the second step has happened, which takes 500 to 498.
  Run(2.2f);
  EXPECT_EQ(v->txtState->GetText(), Localized(70002340, 2, 498));
  Press(v->btnDetail);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_GUILDBATTLEPRE_WAIT_VIEW));
  Receive(ProtocolOut::CMD_GUILDBATTLEPRE_WAIT_VIEW, U8{3}, V{200}, U8{2}, "青云", V{150}, "赤霞", V{900}, U8{7},
          V{310}, Short{41}, V{520}, V{630});
  const auto board = View<BattleBoardView>();
  // Looks the cell up again on every call, because a reply fills the list anew and a kept cell
  // could belong to older rows.
  const auto row = [&](int i) { return CellOf<BattleBoardRow>(board->rows, i); };
  EXPECT_EQ(Line({row(1)->cells.at(0), row(1)->cells.at(1), row(1)->cells.at(2)}), "2 赤霞 900");
  Press(board->deeds.at(0));
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_GUILDBATTLEPRE_WAIT_VIEWALLSCORE));
  Receive(ProtocolOut::CMD_GUILDBATTLEPRE_WAIT_VIEWALLSCORE, U8{1}, Short{1}, "甲", U8{3, 2}, Long{5'000'000'000},
          V{210}, V{320});
  // The columns change with the list. Here 0, 2 and 4 are name, power and contribution, while in
  // the ranking above 0, 1 and 2 were rank, guild and score.
  EXPECT_EQ(Line({row(0)->cells.at(0), row(0)->cells.at(2), row(0)->cells.at(4)}), "甲 5000000000 320");

  Receive(ProtocolOut::CMD_GUILDBATTLEPRE_THISTIME_RESULTINFO, U8{1}, V{210}, V{320}, V{430}, V{540}, V{650}, U8{0, 1},
          "乙", Short{60}, U8{5, 2, 7, 8});
  EXPECT_EQ(Line({board->txtTitle, row(0)->cells.at(1), row(0)->cells.at(3)}), "本场获胜 乙 7");
  // A leading 0 means a draw in this message. Both the title and the first column then say so,
  // although the player is still in the list of losers.
  Receive(ProtocolOut::CMD_GUILDBATTLEPRE_THISTIME_RESULTINFO, U8{0}, V{210}, V{320}, V{430}, V{540}, V{650}, U8{0, 1},
          "乙", Short{60}, U8{5, 2, 0, 0});
  EXPECT_EQ(Line({board->txtTitle, row(0)->cells.at(0)}), "平手 平手");
  Receive(ProtocolOut::CMD_GUILDBATTLEPRE_DAY_RESULT, U8{1, 4}, V{210}, V{320}, V{5}, V{3}, V{40}, V{650}, V{760},
          U8{1}, "青云", U8{2}, V{870});
  EXPECT_EQ(Line({board->txtTitle, row(0)->cells.at(2)}), "今日战果 870");
  Press(board->btnClose);

  // Leaving has two commands: 19551 from the waiting map and 19552 once a match has been entered.
  // The second round therefore receives the enter message first. Both times the request goes out
  // after the player confirms it in the box.
  for (const int leave : {19551, 19552}) {
    if (leave == 19552) Receive(ProtocolOut::CMD_GUILDBATTLEPRE_ENTERINFO, "青云", "赤霞", U8{8, 9});
    Press(v->btnLeave);
    Press(View<MessageBoxView>()->btnOk);
    EXPECT_TRUE(WasSent(leave));
  }
  EXPECT_EQ(v->txtState->GetText(), "青云 8 : 9 赤霞");
  // The 2 picks the second guild and 10 is its count, so 8 : 9 becomes 8 : 10 and the first
  // guild's kills stay.
  Receive(ProtocolOut::CMD_GUILDBATTLEPRE_KILLINFO, U8{2, 10, 1}, "乙", "甲", U8{5, 2, 3, 1});
  EXPECT_EQ(v->txtState->GetText(), "青云 8 : 10 赤霞");
}

TEST_F(GuildWars, TheTimeLeftMayComeWhileThePanelLoads) {
  Receive(ProtocolOut::CMD_GUILDBATTLEPRE_ENTERINFO, "青云", "赤霞", U8{8, 9});
  // No view is looked up between the two messages, so the time can arrive before the panel is
  // ready to show it. It has to be kept until then: 300 seconds appear as 05:00.
  Receive(ProtocolOut::CMD_GUILDBATTLEPRE_STATUS, U8{1}, V{300}, U8{0});
  EXPECT_EQ(View<GuildWarsView>()->txtDetail->GetText(), Localized(70002342, "05:00"));
}

TEST_F(GuildWars, TheFinalsLeaderSendsMembersOffAndKillersArePraised) {
  EnterScene();
  // The buttons that send a member off belong to the leader, so the position has to be set before
  // the line-up is drawn.
  GiveGuild({.position = GangPosition::GANG_LEADER});
  Receive(ProtocolOut::CMD_GUILDBATTLEFINAL_WAIT_COUNT, V{60}, U8{1}, "青云", U8{20}, "赤霞", U8{18});
  // Changes the player's own side from 20 to 21. The other guild's 18 must survive from the
  // message before.
  Receive(ProtocolOut::CMD_GUILDBATTLEWAIT_PLAYERCOUNT, Long{3120}, Short{21});
  EXPECT_EQ(View<GuildWarsView>()->txtDetail->GetText(), "青云 21人 : 18人 赤霞");
  Press(View<GuildWarsView>()->btnDetail);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_GUILDBATTLEFINAL_WAIT_VIEW));
  // Two members follow, each with uid, name, clan, power, position and a kick flag. The first one
  // bears the player's own name.
  Receive(ProtocolOut::CMD_GUILDBATTLEFINAL_WAIT_VIEW, U8{2}, V{71}, "云中鹤", U8{3}, Long{900}, U8{1, 0}, V{72}, "乙",
          U8{4}, Long{800}, U8{2, 0});
  const auto board = View<BattleBoardView>();
  const auto row = [&](int i) { return CellOf<BattleBoardRow>(board->rows, i); };
  EXPECT_FALSE(Shown(row(0)->btnDeed)) << "the leader himself";
  Press(row(1)->btnDeed);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_GUILDBATTLEFINAL_WAIT_KICKOUT, 72));
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_GUILDBATTLEFINAL_WAIT_VIEW)) << "the line-up without the member";

  // The killers take over the board that showed the line-up, so the same button in a row now
  // praises where it sent a member off before. The last two numbers of an entry are kills and
  // praise.
  Receive(ProtocolOut::CMD_GUILDBATTLEFINAL_KILLERRANK, U8{1, 1, 1}, "青云", U8{1}, Long{72}, "乙", U8{4, 0}, "青云",
          Short{31}, Short{2});
  EXPECT_EQ(Line({row(0)->cells.at(0), row(0)->cells.at(3), row(0)->cells.at(4)}), "乙 31 2");
  Press(row(0)->btnDeed);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_GUILDBATTLEFINAL_PRAISE, Long{72}));
  // The number in the row changes with this answer, which names the killer by id and brings the
  // new total: 2 becomes 3.
  Receive(ProtocolOut::CMD_GUILDBATTLEFINAL_PRAISE, Long{72}, Short{3});
  EXPECT_EQ(row(0)->cells.at(4)->GetText(), "3");

  const auto killer = Bytes(Long{72}, "乙", U8{4, 0}, "青云", Short{31}, Short{2});
  // Thirty rows make the list longer than its window, since a list that fits can't show whether
  // its position is kept. Each round appends one more copy of the same killer behind the header.
  ByteArray many = Bytes(U8{1, 1, 1}, "青云", U8{30});
  for (int i = 0; i < 30; ++i) many = Bytes(many, killer);
  Receive(ProtocolOut::CMD_GUILDBATTLEFINAL_KILLERRANK, many);
  board->rows->ScrollTo(12);
  const auto place = [&] { return board->rows->content->Rect()->Anchored().y; };
  const float read = place();
  Receive(ProtocolOut::CMD_GUILDBATTLEFINAL_PRAISE, Long{72}, Short{4});
  // The position must also differ from 0, or the comparison would pass on a list that had not
  // scrolled at all.
  EXPECT_TRUE(read != 0 && place() == read) << "news throw the list back";
}

TEST_F(GuildWars, TheStatusNamesThePhase) {
  Overheard notes(
      {"GANG_WARS_UPDATE_BATTLE_TIME", "GANG_WARS_FINAL_UPDATE_BATTLE_TIME_INFO", "GANG_WARS_FINAL_UPDATE_PK_INFO"});
  // Status 1 speaks of the battle time under a different note in each phase, 0 in the final
  // concerns the pairing, and 2 sends none of the three. The flag changes between rows so that a
  // value left over from the row before would show.
  const std::tuple<std::uint8_t, bool, std::string> cases[] = {{2, true, ""},
                                                               {1, false, "GANG_WARS_UPDATE_BATTLE_TIME"},
                                                               {0, true, "GANG_WARS_FINAL_UPDATE_PK_INFO"},
                                                               {1, true, "GANG_WARS_FINAL_UPDATE_BATTLE_TIME_INFO"}};
  for (const auto& [status, isFinal, heard] : cases) {
    Receive(ProtocolOut::CMD_GUILDBATTLEPRE_STATUS, status, V{300}, std::uint8_t{isFinal});
    EXPECT_EQ(notes.Take(), heard);
    // Both flags follow the last byte even when the status itself sends no note, as in the first
    // row.
    EXPECT_EQ(YULActivityProxy::Instance()->isOpenGangWarsFinal, isFinal);
    EXPECT_EQ(YULActivityProxy::Instance()->isOpenGangWarsPre, !isFinal);
  }
}

TEST_F(GuildWars, StreaksAreToldAndOnlyTheFinalNamesThePlayersKiller) {
  // Listens from the start, so the count of 0 further down also covers the first kill, where the
  // player falls in the preliminary.
  Heard revive(NotificationConstant::ROLE_REVIVE);
  Kill(3, "云中鹤");
  Kill(4, "乙");
  Kill(12, "乙");
  // Streaks of 3, 4 and 12 give two tips, so not every kill is announced. Both tips name the
  // killer and not the victim.
  EXPECT_EQ(Tips(), Localized(22500047, "甲") + "\n" + Localized(22500051, "甲"));
  // The last byte turns the final on. From here on a kill of the player himself opens the revive
  // window with the killer's name, while the death of 乙 still doesn't.
  Receive(ProtocolOut::CMD_GUILDBATTLEPRE_STATUS, U8{1}, V{300}, U8{1});
  Kill(1, "乙");
  EXPECT_EQ(revive.Times(), 0);
  Kill(1, "云中鹤");
  EXPECT_EQ(revive.Times(), 1);
  EXPECT_EQ(ReviveProxy::Instance()->killer, "甲");
  // Logging out drops the last kill, but the killer's name for the final is kept apart from it and
  // stays.
  LogOut();
  EXPECT_FALSE(wars.guildBattlePreKillInfoVo);
  EXPECT_EQ(wars.guildBattleFinalBattleKillerName, "甲");
}

TEST_F(GuildWars, RefusalsAndEventsAreTips) {
  // Most commands have a code with a tip next to one without, which shows that unlisted codes stay
  // silent. In 19566 the numbers change places: the bytes hold 6 and then 300, the text takes 300
  // first, then 6, then a 0 that isn't in the bytes. The 300 needs its two bytes.
  const std::tuple<int, ByteArray, std::string> cases[] = {
      {19540, Bytes(U8{4}), TextOf(22500044)},
      {19540, Bytes(U8{5}), ""},
      {19553, Bytes(U8{6}, V{30}), TextOf(22500052)},
      {19553, Bytes(U8{9}, V{300}), Localized(22500055, 300)},
      {19553, Bytes(U8{11}, V{30}), ""},
      {19559, Bytes(U8{2}), TextOf(22500057)},
      {19561, Bytes(U8{2}, "青云", "甲"), Localized(22500059, "青云", "甲")},
      {19561, Bytes(U8{5}, "青云", "甲"), ""},
      {19566, Bytes(U8{1, 6}, Short{300}), Localized(22500062, 300, 6, 0)},
      {19566, Bytes(U8{2, 6}, Short{300}), ""},
  };
  for (const auto& [command, bytes, tip] : cases) {
    Receive(command, bytes);
    // Reading the tips also clears them. Otherwise the silent rows would still find the tip of the
    // row before.
    EXPECT_EQ(Tips(), tip) << command;
  }
}

TEST_F(GuildWars, TheFinalistsWaitAndArePaired) {
  Receive(ProtocolOut::CMD_GUILDBATTLEFINAL_WAIT_COUNT, V{300}, U8{2}, "青云", U8{21}, "赤霞", U8{22});
  const auto& wait = *wars.guildBattleFinalInfoVo;
  EXPECT_EQ(Fields(wait.nextMatchTime, wait.guildCountSelf, wait.guildNameTarget, wait.guildCountTarget),
            "300 21 赤霞 22");
  Receive(ProtocolOut::CMD_GUILDBATTLEFINAL_WAIT_VIEW, U8{1}, V{700}, "甲", U8{3}, Long{9000}, U8{40, 1});
  // A copy, so it stays valid whatever the following messages do to the list.
  const auto player = wars.guildBattleFinalPlayerList.at(0);
  EXPECT_EQ(Fields(player.uid, player.clan, player.power, player.position, player.iskick), "700 3 9000 40 1");
  Receive(ProtocolOut::CMD_GUILDBATTLEWAIT_PLAYERCOUNT, Long{3120}, Short{300});
  EXPECT_EQ(wars.guildBattleFinalWaitPlayerCountVo->guildCount, 300);
  // The first byte is the start time 10 and the third the camp 1. Then each guild gives its name,
  // leader and number of players.
  Receive(ProtocolOut::CMD_GUILDBATTLEFINAL_PKINFO, U8{10, 2, 1}, "青云", "甲", U8{21}, "赤霞", "乙", U8{22});
  const auto& pair = *wars.guildBattleFinalPKInfoVo;
  EXPECT_EQ(Fields(pair.startTime, pair.guildCamp, pair.guildLeaderSelf, pair.guildLeaderTarget, pair.guildCountTarget),
            "10 1 甲 乙 22");

  GuildBattlePreProxy::sendFinalWaitKickOut(700);
  // With an id this sender issues the praise command. Without one it asks for the map with 19560,
  // as the table of plain requests shows.
  GuildBattlePreProxy::sendFinalGetSmallMap(kMe);
  Settle();
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_GUILDBATTLEFINAL_WAIT_KICKOUT, 700));
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_GUILDBATTLEFINAL_PRAISE, kMe));
}

TEST_F(GuildWars, EachPlainRequestHasItsCommand) {
  using Wars = GuildBattlePreProxy;
  // A default argument isn't part of a function's type, so the sender with an optional id needs a
  // lambda to fit the pointer.
  const std::pair<void (*)(), int> requests[] = {
      {Wars::sendWaitEnter, 19540},
      {Wars::sendWaitView, 19542},
      {Wars::sendWaitViewAllScore, 19543},
      {Wars::sendLeaveWaitMap, 19551},
      {Wars::sendLeave, 19552},
      {Wars::sendFinalWaitEnter, 19553},
      {Wars::sendFinalWaitView, 19555},
      {Wars::sendFinalGetRelivePoint, 19559},
      {[] { Wars::sendFinalGetSmallMap(); }, 19560},
  };
  for (const auto& [send, command] : requests) {
    send();
    // The request has to pass through the queue before it can be found.
    Settle();
    EXPECT_TRUE(WasSent(command)) << command;
  }
}

TEST_F(GuildWars, TheFinalKeepsRelivesAndPlaces) {
  const auto hero = EnterScene();
  Overheard notes({"GANG_WARS_FINAL_UPDATE_BATTLE_REVIVE_INFO", "GANG_WARS_FINAL_BATTLE_REVIVE"});
  // Comes before any scene data exists. The note still goes out with its 9, and nothing may rely
  // on the missing scene.
  Receive(ProtocolOut::CMD_GUILDBATTLEFINAL_RELIVENUM, U8{9});
  EnterFinal();
  Receive(ProtocolOut::CMD_GUILDBATTLEFINAL_RELIVENUM, U8{1});
  const auto& scene = *wars.guildBattleFinalBattleSceneEnterVo;
  EXPECT_EQ(Fields(scene.guildPlusBlue, scene.debuffNum, scene.nextShenZhangTime, scene.nextZuZhouHuaTime,
                   scene.canReliveNum),
            "21 3 400 500 1");
  // Entering with no health left means that the player came back dead. The first entry, with a
  // living hero, sent no revive note, so the single one below belongs to this entry.
  hero->characterVo->batHp = 0;
  Heard revive(NotificationConstant::ROLE_REVIVE);
  EnterFinal();
  EXPECT_EQ(revive.Times(), 1) << "the window with the ways";
  EXPECT_EQ(notes.Take(),
            "GANG_WARS_FINAL_UPDATE_BATTLE_REVIVE_INFO:9 GANG_WARS_FINAL_UPDATE_BATTLE_REVIVE_INFO:1 "
            "GANG_WARS_FINAL_BATTLE_REVIVE");

  const auto place = Bytes(V{210}, V{320}, V{430});
  // The message ends after its first byte. The result must be an empty list and not a read past
  // the end.
  Receive(ProtocolOut::CMD_GUILDBATTLEFINAL_GETRELIVEPOINT, U8{1});
  EXPECT_TRUE(wars.guildBattleFinalBattlePositionInfoVo->infoList.empty());
  // A flag byte follows every place here, and the second one is 2. The map message below uses the
  // same three numbers without a flag.
  Receive(ProtocolOut::CMD_GUILDBATTLEFINAL_GETRELIVEPOINT, U8{1, 1, 1}, place, U8{1}, place, U8{2});
  EXPECT_EQ(wars.guildBattleFinalBattlePositionInfoVo->infoList.at(1).flag, 2);
  Receive(ProtocolOut::CMD_GUILDBATTLEFINAL_GETSMALLMAP, U8{1}, place, V{500}, U8{6}, V{700}, U8{8}, V{1}, V{2}, V{3});
  const auto& map = *wars.guildBattleFinalBattleMapInfoVo;
  EXPECT_EQ(Fields(map.infoList.at(0).z, map.nextZuZhouHuaTime, map.nextZuZhouHuaPos, map.nextShenZhangTime, map.z),
            "430 500 6 700 3");
  Receive(ProtocolOut::CMD_GUILDBATTLEFINAL_PLAYERCOUNT, U8{18, 19});
  EXPECT_EQ(View<GuildWarsView>()->txtState->GetText(), "青云 18人 : 19人 赤霞");
  // A new entry brings its own numbers, and the panel must prefer them to the 18 and 19 of the
  // last count.
  EnterFinal();
  EXPECT_EQ(View<GuildWarsView>()->txtState->GetText(), "青云 21人 : 22人 赤霞") << "the next battle";
  // The last number, 500, goes to a scene info object separate from the one filled on entry. The
  // player count object still holds red's 19, although the panel has since shown 22.
  Receive(ProtocolOut::CMD_GUILDBATTLEFINAL_ZZSZ, U8{1, 2}, V{300}, U8{4}, V{500});
  EXPECT_EQ(Fields(wars.guildBattleFinalBattlePlayerCountVo->guildPlusRed,
                   wars.guildBattleFinalBattleSceneInfo->nextZuZhouHuaTime),
            "19 500");
}

TEST_F(GuildWars, TheFinalEndsWithItsKillers) {
  Overheard notes(
      {"GANG_WARS_FINAL_OPEN_RESULT_UI", "GANG_WARS_FINAL_CLOSE_RESULT_UI", "UI_YULACTIVITY_PANEL_BATTLE_FINISH_INFO"});
  Receive(ProtocolOut::CMD_GUILDBATTLEFINAL_WINRESULT, U8{1, 2, 3}, V{400}, "青云", U8{21}, "甲", "赤霞", U8{22}, "乙");
  const auto& result = *wars.guildBattleFinalBattleWinResultVo;
  EXPECT_EQ(Fields(result.topRank, result.getExp, result.guildLeaderBlue, result.guildPlusRed, result.guildLeaderRed),
            "3 400 甲 22 乙");
  const auto board = View<BattleBoardView>();
  EXPECT_EQ(board->txtTitle->GetText(), "本场获胜");
  // In the final a draw is 2, while the result of a preliminary match uses 0 for it. The open
  // board changes its title in place.
  Receive(ProtocolOut::CMD_GUILDBATTLEFINAL_WINRESULT, U8{2, 2, 1}, V{400}, "青云", U8{21}, "甲", "赤霞", U8{22}, "乙");
  EXPECT_EQ(board->txtTitle->GetText(), "平手");
  const auto killer = Bytes(kMe, "甲", U8{3, 99}, "青云", Short{300}, Short{400});
  Receive(ProtocolOut::CMD_GUILDBATTLEFINAL_KILLERRANK, U8{1, 2, 3}, "青云", U8{2}, killer, killer);
  const auto& second = wars.guildBattleFinalBattleKillerRankVo->rankList.at(1);
  EXPECT_EQ(Fields(second.roleid, second.clan, second.guildName, second.killerNum, second.praise),
            "7000000001 3 青云 300 400");
  Receive(ProtocolOut::CMD_GUILDBATTLEFINAL_PRAISE, kMe, Short{401});
  EXPECT_EQ(wars.guildBattleFinalPraiseVo->praise, 401);
  // The ranking closes the result and reports 3, the last of its three leading bytes. The second
  // result had 1 in that position, so the number isn't left over from there.
  EXPECT_EQ(notes.Take(),
            "GANG_WARS_FINAL_OPEN_RESULT_UI GANG_WARS_FINAL_OPEN_RESULT_UI GANG_WARS_FINAL_CLOSE_RESULT_UI "
            "UI_YULACTIVITY_PANEL_BATTLE_FINISH_INFO:3");
}

}  // namespace G
