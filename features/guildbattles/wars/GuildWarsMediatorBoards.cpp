/*
 * Turns the records that the guild war proxy holds into boards: a title, an optional note,
 * columns, rows and buttons. Each page function reads its record afresh and returns a value, so a
 * board is a picture of the moment it was built and changes only when it is filled again. The
 * records are used without a test for null, so a page may be built only once its data has come;
 * the notifications that open pages see to that order. Cells are matched to columns by position
 * alone.
 */
#include "config/helpers/GameApp.h"
#include "config/helpers/ShowTimeUtil.h"
#include "features/guild/GangPowerProxy.h"
#include "features/guildbattles/GuildBattlePreProxy.h"
#include "features/guildbattles/wars/GuildWarsMediator.h"
#include "features/role/NewClanType.h"
#include "features/role/RoleInfoProxy.h"
#include "ui/Widgets.h"

namespace G {

static std::string GuildWarsClan(int clan) { return std::string(NewClanType::GetClanName(clan).Text()); }

// As a time of day, since a number of seconds would stand still on the board.
static std::string GuildWarsTimeAfter(int seconds) {
  // The server's time is in milliseconds, so the seconds are scaled first: at 12:00:00, 90 seconds
  // add 90000 and give 12:01:30. The 64-bit factor keeps the product from overflowing an int,
  // which would happen from 2147484 seconds on.
  return ShowTimeUtil::TicksToDataTime(GameApp::getServerTime() + seconds * std::int64_t{1000}).Text("HH:mm:ss");
}

// The preliminary.

BattleBoard GuildWarsMediator::Scores() {
  const auto& view = *GuildBattlePreProxy::Instance()->guildBattlePreWaitViewVo;
  BattleBoard board{.title = Localized(70002346),
                    .note = Localized(70002347, view.myRank, view.score, view.honor, view.contrib),
                    .columns = BattleBoard::Columns(70002348),
                    .none = Localized(22500067)};
  // The rows keep the order of the list, and the rank is the one in the record, not a count made
  // here. For an empty list the board has the text in none.
  for (const auto& guild : view.guildScoreList) {
    board.rows.push_back({{std::to_string(guild.rank), guild.guildName, std::to_string(guild.score)}});
  }
  // This button and the one in Contributions lead to each other: each bears the title of the other
  // page and sends the request for its data.
  board.deeds = {{Localized(70002349), &GuildBattlePreProxy::sendWaitViewAllScore}};
  return board;
}

BattleBoard GuildWarsMediator::Contributions() {
  BattleBoard board{
      .title = Localized(70002349), .columns = BattleBoard::Columns(70002350), .none = Localized(22500067)};
  for (const auto& player : GuildBattlePreProxy::Instance()->guildBattlePreWaitViewAllScoreVo->playerList) {
    // Five cells, in the order of the columns in text 70002350; a change to one needs a change to
    // the other.
    board.rows.push_back({{player.playerName, GuildWarsClan(player.clan), std::to_string(player.power),
                           std::to_string(player.honor), std::to_string(player.contrib)}});
  }
  board.deeds = {{Localized(70002346), &GuildBattlePreProxy::sendWaitView}};
  return board;
}

// The two sides beside each other.
BattleBoard GuildWarsMediator::LineUp() {
  const auto& pair = *GuildBattlePreProxy::Instance()->guildBattlePrePkInfoVo;
  // The guilds' names serve as the column heads, so each column lists the players of one side.
  BattleBoard board{.title = Localized(70002351, pair.matchCount), .columns = {pair.guildName1, pair.guildName2}};
  const auto nameAt = [](const std::vector<GuildBattlePrePlayerVo>& side, std::size_t i) {
    // The shorter side runs out first and gives blank cells from there on, where at() alone would
    // throw.
    return i < side.size() ? side.at(i).playerName : "";
  };
  // Runs to the longer side: with 3 players against 5 there are five rows, and the last two are
  // blank on the left.
  for (std::size_t i = 0; i < std::max(pair.playerList1.size(), pair.playerList2.size()); ++i) {
    board.rows.push_back({{nameAt(pair.playerList1, i), nameAt(pair.playerList2, i)}});
  }
  return board;
}

BattleBoard GuildWarsMediator::MatchResult() {
  const auto& match = *GuildBattlePreProxy::Instance()->guildBattlePreThisTimeResultInfoVo;
  // The record has no value of its own for a tie: it is a match not won in which nobody is listed
  // as a winner. With isWin 0 and two winners listed it is a defeat; with isWin 0 and no winners,
  // a tie.
  const bool tie = match.isWin != 1 && match.winPlayerList.empty();
  // In a tie the same text stands for the result in the title and for the players' side in the
  // rows.
  const int lost = tie ? 70002383 : 70002353, losers = tie ? 70002383 : 70002357;
  BattleBoard board{
      .title = Localized(match.isWin == 1 ? 70002352 : lost),
      .note = Localized(70002354, match.score, match.honor, match.bangGong, match.guildGold, match.addExp),
      .columns = BattleBoard::Columns(70002355)};
  // The winners come first. In a tie that pass adds nothing, and the players in the other list are
  // marked with the text for a tie.
  for (const bool won : {true, false}) {
    for (const auto& player : won ? match.winPlayerList : match.loserPlayerList) {
      board.rows.push_back({{Localized(won ? 70002356 : losers), player.playerName, GuildWarsClan(player.clan),
                             std::to_string(player.killNum), std::to_string(player.deadNum)}});
    }
  }
  return board;
}

BattleBoard GuildWarsMediator::DayResult() {
  const auto& day = *GuildBattlePreProxy::Instance()->guildBattlePreDayResultVo;
  // Shares its column heads with Scores, so the cells have to stay rank, guild and score in both.
  BattleBoard board{.title = Localized(70002358),
                    .note = Localized(70002359, day.rank, day.winTimes, day.killNum, day.honor, day.totalAddBangGong),
                    .columns = BattleBoard::Columns(70002348),
                    .none = Localized(22500067)};
  for (const auto& guild : day.guildResultList) {
    board.rows.push_back({{std::to_string(guild.order), guild.guildName, std::to_string(guild.score)}});
  }
  return board;
}

// The final.

// The server doesn't answer: the new line-up shows that the member has gone.
static void SendOff(int uid) {
  // Has to go out before the request below, or the list that comes back could still hold the
  // member.
  GuildBattlePreProxy::sendFinalWaitKickOut(uid);
  GuildBattlePreProxy::sendFinalWaitView();
}

BattleBoard GuildWarsMediator::FinalLineUp() {
  const auto& rights = GangPowerProxy::Instance();
  BattleBoard board{
      .title = Localized(70002360), .columns = BattleBoard::Columns(70002361), .none = Localized(70002362)};
  for (const auto& player : GuildBattlePreProxy::Instance()->guildBattleFinalPlayerList) {
    // A higher number is a lower position. A leader at position 2 can remove a member at 3, but
    // not one at 2 or 1, and so not himself either. Without the right to lead, no row gets the
    // button.
    const bool removable = rights.Leads() && player.position > rights.heroPosition;
    // The uid is copied into the action, since the button is pressed long after the loop and its
    // player are gone.
    board.rows.push_back({{player.playerName, GuildWarsClan(player.clan), std::to_string(player.power)},
                          removable ? BattleBoard::Deed{Localized(70002363), [uid = player.uid] { SendOff(uid); }}
                                    : BattleBoard::Deed{}});
  }
  return board;
}

BattleBoard GuildWarsMediator::FinalPair() {
  const auto& pair = *GuildBattlePreProxy::Instance()->guildBattleFinalPKInfoVo;
  return {.title = Localized(70002351, pair.matchCount),
          .note = Localized(70002364, GuildWarsTimeAfter(pair.startTime)),
          .columns = BattleBoard::Columns(70002365),
          .rows = {{{pair.guildNameSelf, pair.guildLeaderSelf, std::to_string(pair.guildCountSelf)}},
                   {{pair.guildNameTarget, pair.guildLeaderTarget, std::to_string(pair.guildCountTarget)}}}};
}

BattleBoard GuildWarsMediator::FinalResult() {
  // Here a draw has a value of its own, 2, unlike in MatchResult, which works it out from the
  // lists. Whatever is neither 1 nor 2 counts as a defeat.
  enum { kWon = 1, kDrawn };
  const auto& end = *GuildBattlePreProxy::Instance()->guildBattleFinalBattleWinResultVo;
  return {.title = Localized(end.isWin == kWon     ? 70002352
                             : end.isWin == kDrawn ? 70002383
                                                   : 70002353),
          .note = Localized(70002366, end.topRank, end.getExp),
          .columns = BattleBoard::Columns(70002365),
          .rows = {{{end.guildNameBlue, end.guildLeaderBlue, std::to_string(end.guildPlusBlue)}},
                   {{end.guildNameRed, end.guildLeaderRed, std::to_string(end.guildPlusRed)}}}};
}

BattleBoard GuildWarsMediator::FinalKillers() {
  const auto& ranking = *GuildBattlePreProxy::Instance()->guildBattleFinalBattleKillerRankVo;
  BattleBoard board{
      .title = Localized(70002367), .columns = BattleBoard::Columns(70002368), .none = Localized(22500067)};
  // OnPraise changes the counts in this same list and then builds the page again, which is how a
  // new praise gets onto the board.
  for (const auto& killer : ranking.rankList) {
    board.rows.push_back(
        {{killer.name, killer.guildName, GuildWarsClan(killer.clan), std::to_string(killer.killerNum),
          std::to_string(killer.praise)},
         {Localized(70002259), [id = killer.roleid] { GuildBattlePreProxy::sendFinalGetSmallMap(id); }}});
  }
  return board;
}

// Where the own side stands, in metres.
BattleBoard GuildWarsMediator::Map() {
  // Positions come in hundredths of a metre. The division drops the fraction towards zero, so
  // 12345 shows as 123 and -50 as 0.
  constexpr int kHundredths = 100;
  const auto& map = *GuildBattlePreProxy::Instance()->guildBattleFinalBattleMapInfoVo;
  BattleBoard board{.title = Localized(70002369), .columns = BattleBoard::Columns(70002371)};
  // One time ahead is enough for the note; with both at zero the board has none.
  if (map.nextZuZhouHuaTime > 0 || map.nextShenZhangTime > 0) {
    board.note =
        Localized(70002370, GuildWarsTimeAfter(map.nextZuZhouHuaTime), GuildWarsTimeAfter(map.nextShenZhangTime));
  }
  for (const auto& at : map.infoList) {
    // The size is read before the row is added, so the numbers begin at 1.
    board.rows.push_back({{std::to_string(board.rows.size() + 1), std::to_string(at.x / kHundredths),
                           std::to_string(at.z / kHundredths)}});
  }
  return board;
}

}  // namespace G
