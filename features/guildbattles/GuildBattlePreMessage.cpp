/*
 * Decodes the server's guild war messages and passes them on to `GuildBattlePreProxy`. `Bind` ties
 * each command to a handler, and the handler reads the fields one after another into a record.
 * Where storing is enough, the record goes to `Keep` with the member of `GuildWarsReports` that it
 * belongs to and the notes for the views; where more has to happen, it goes to a method of the
 * proxy. Each read moves the stream on, so a field that is left out, added or read with another
 * width spoils those behind it. Lists come as a count and then the rows, which `ReadMany` reads
 * with one of the small row readers.
 */
#include "features/guildbattles/GuildBattlePreMessage.h"

#include "features/activities/YULActivityProxy.h"
#include "features/guildbattles/GuildBattleNotes.h"
#include "features/guildbattles/GuildBattlePreProxy.h"
#include "features/guildbattles/OwnNotes.h"
#include "hud/HudNotes.h"
#include "net/CommandManager.h"
#include "net/wire/MessageUtil.h"
#include "net/wire/ProtocolOut.h"
#include "ui/dialogs/PopTips.h"

// Braces are evaluated from left to right, so each record reads as it lies on the wire.
namespace G::GuildWarCommands {
namespace {

using Reports = GuildWarsReports;
namespace N = NotificationConstant;

// The reference outlives the `Ref` that it is taken from, so the proxy must exist and be held
// elsewhere while a message is handled.
GuildBattlePreProxy& Wars() { return *GuildBattlePreProxy::Instance(); }

// The preliminary.

GuildBattlePreGuildScoreVo ReadGuildScore(ByteArray& in) {
  // The rank isn't on the wire; `waitView` sets it from the row's place in the list.
  return {.guildName = in.ReadString(), .score = in.ReadVarint32()};
}

// Leaves `isShowBG` to `waitViewAllScore`, since it depends on the row's place and not on the
// stream.
GuildBattlePrePlayerVo ReadContributor(ByteArray& in) {
  return {.playerName = in.ReadString(),
          .clan = in.ReadByte(),
          .sex = in.ReadByte(),
          .power = in.ReadLong(),
          .honor = in.ReadVarint32(),
          .contrib = in.ReadVarint32()};
}

GuildBattlePrePlayerVo ReadFighter(ByteArray& in) {
  // On the wire the name comes after clan and sex, but the struct declares it before them, and
  // designators must follow the declaration. So the name is assigned afterwards; moving it into
  // the braces would read it first and take the clan byte for part of the string.
  GuildBattlePrePlayerVo player{.clan = in.ReadByte(), .sex = in.ReadByte()};
  player.playerName = in.ReadString();
  return player;
}

// The level takes two bytes, kills and deaths one each, so the widths can't be swapped for one
// another.
GuildBattlePreResultPlayerVo ReadPlayerResult(ByteArray& in) {
  return {.playerName = in.ReadString(),
          .level = in.ReadUShort(),
          .clan = in.ReadByte(),
          .sex = in.ReadByte(),
          .killNum = in.ReadByte(),
          .deadNum = in.ReadByte()};
}

// `order` isn't sent; `dayResult` numbers the guilds once the list is complete.
GuildBattlePreGuildResultVo ReadGuildResult(ByteArray& in) {
  return {.guildName = in.ReadString(), .camp = in.ReadByte(), .score = in.ReadVarint32()};
}

// Nothing is stored, so the static method of the proxy gets the bare result code.
void waitEnter(ByteArray& in) { GuildBattlePreProxy::waitEnter(in.ReadByte()); }

void waitCount(ByteArray& in) {
  const GuildBattlePreWaitCountVo vo{.playerCount = in.ReadShort(),
                                     .score = in.ReadVarint32(),
                                     .preMatchCount = in.ReadByte(),
                                     .second = in.ReadVarint32()};
  // Sent on each count that comes, not just on the first, so a listener must bear being told to
  // show what is already shown.
  NoteSender::SendNotification(N::GANG_WARS_PRELIMINARY_SHOW_OR_HIDE_BUTTON, true);
  Wars().Keep(&Reports::guildBattlePreWaitCountVo, vo, {N::GANG_WARS_UPDATE_INFO});
}

void waitView(ByteArray& in) {
  // The count byte of the list is an argument of `ReadMany`, so it is read before the first row,
  // and `myRank` is read only after the last one.
  GuildBattlePreWaitViewVo vo{.preMatchCount = in.ReadByte(),
                              .nextTime = in.ReadVarint32(),
                              .guildScoreList = ReadMany(in, in.ReadByte(), ReadGuildScore),
                              .myRank = in.ReadByte(),
                              .score = in.ReadVarint32(),
                              .playerCount = in.ReadShort(),
                              .honor = in.ReadVarint32(),
                              .contrib = in.ReadVarint32()};
  // The list's order is taken as the ranking: three guilds get 1, 2 and 3. Equal scores still get
  // different ranks, and an empty list is left as it is.
  for (int rank = 0; auto& guild : vo.guildScoreList) guild.rank = ++rank;
  Wars().Keep(&Reports::guildBattlePreWaitViewVo, vo, {N::GANG_WARS_UPDATE_JIFEN_INFO});
}

void waitViewAllScore(ByteArray& in) {
  // The head count is read whatever the result is, and it serves both as a figure to show and as
  // the number of rows. The proxy judges the result only after the rows are read.
  GuildBattlePreWaitViewAllScoreVo vo{.result = in.ReadByte(), .playerCount = in.ReadShort()};
  vo.playerList = ReadMany(in, vo.playerCount, ReadContributor);
  // Marks every other row, beginning with the first: of four rows, those at index 0 and 2 get the
  // background.
  for (int i = 0; auto& player : vo.playerList) player.isShowBG = i++ % 2 == 0;
  Wars().waitViewAllScore(vo);
}

// Each side has its own count right before its rows. With three fighters against two, the stream
// holds a 3, three rows, a 2 and two rows, so the second count can't be read until the first list
// is done.
void pkInfo(ByteArray& in) {
  Wars().Keep(&Reports::guildBattlePrePkInfoVo,
              {.matchCount = in.ReadByte(),
               .guildName1 = in.ReadString(),
               .guildName2 = in.ReadString(),
               .playerList1 = ReadMany(in, in.ReadByte(), ReadFighter),
               .playerList2 = ReadMany(in, in.ReadByte(), ReadFighter)},
              {N::GANG_WARS_BATTLE_INFO_UI});
}

// Sets the score of both guilds at the start. Later kill reports overwrite `killNum1` or
// `killNum2` in this stored record, so it must come first for them to have something to update.
void enterInfo(ByteArray& in) {
  Wars().Keep(&Reports::guildBattlePreEnterInfoVo,
              {.guildName1 = in.ReadString(),
               .guildName2 = in.ReadString(),
               .killNum1 = in.ReadByte(),
               .killNum2 = in.ReadByte()},
              {N::GANG_WARS_UPDATE_BATTLE_INFO});
}

// `playerName1` is the killer and `playerName2` the one killed, as the proxy uses them. Both names
// come before the clan and sex of either. It needs a method of its own because a kill also changes
// the stored score and may start the player's wait for revival.
void killInfo(ByteArray& in) {
  Wars().killInfo({.campKiller = in.ReadByte(),
                   .teamKillNum = in.ReadByte(),
                   .continueKillNum = in.ReadByte(),
                   .playerName1 = in.ReadString(),
                   .playerName2 = in.ReadString(),
                   .clan1 = in.ReadByte(),
                   .sex1 = in.ReadByte(),
                   .clan2 = in.ReadByte(),
                   .sex2 = in.ReadByte()});
}

// The rows are split by outcome and not by camp: winners first, then losers, each with a count of
// its own.
void thisTimeResultInfo(ByteArray& in) {
  Wars().Keep(&Reports::guildBattlePreThisTimeResultInfoVo,
              {.isWin = in.ReadByte(),
               .bangGong = in.ReadVarint32(),
               .guildGold = in.ReadVarint32(),
               .honor = in.ReadVarint32(),
               .score = in.ReadVarint32(),
               .addExp = in.ReadVarint32(),
               .winPlayerList = ReadMany(in, in.ReadByte(), ReadPlayerResult),
               .loserPlayerList = ReadMany(in, in.ReadByte(), ReadPlayerResult)},
              {N::GANG_WARS_BATTLE_RESULT_UI});
}

void dayResult(ByteArray& in) {
  GuildBattlePreDayResultVo vo{.islast = in.ReadByte(),
                               .rank = in.ReadByte(),
                               .score = in.ReadVarint32(),
                               .honor = in.ReadVarint32(),
                               .winTimes = in.ReadVarint32(),
                               .streakWinTimes = in.ReadVarint32(),
                               .killNum = in.ReadVarint32(),
                               .totalAddExp = in.ReadVarint32(),
                               .totalAddBangGong = in.ReadVarint32(),
                               .guildResultList = ReadMany(in, in.ReadByte(), ReadGuildResult)};
  // Numbers the guilds from 1 in the order in which they came, as `waitView` does with its ranks.
  for (int order = 0; auto& guild : vo.guildResultList) guild.order = ++order;
  // Two notes for one report: the view of the day opens, and the result of the single battle,
  // which may still be up, closes.
  Wars().Keep(&Reports::guildBattlePreDayResultVo, vo, {N::GANG_WARS_OPEN_UI, N::GANG_WARS_BATTLE_RESULT_CLOSE_UI});
}

void status(ByteArray& in) {
  const GuildBattlePreStatusVo vo{.status = in.ReadByte(), .time = in.ReadVarint32()};
  // This flag lies behind the fields of the record and isn't part of it, so it must be read after
  // the braces above.
  const bool isFinal = in.ReadBool();
  // Both flags are set from the one value, so after a status report exactly one of them is true.
  // This must happen before `status` is called, because that method picks its notes by these
  // flags; otherwise the first report of a final would be treated by the old ones.
  YULActivityProxy::Instance()->isOpenGangWarsFinal = isFinal;
  YULActivityProxy::Instance()->isOpenGangWarsPre = !isFinal;
  Wars().status(vo);
}

// Stored without a note, so no view is told; whoever needs the camp looks it up.
void camp(ByteArray& in) {
  Wars().Keep(&Reports::guildBattlePreCampVo, {.uid = in.ReadVarint32(), .camp = in.ReadByte()});
}

// The final.

GuildBattleFinalInfoPlayerVo ReadWaitingPlayer(ByteArray& in) {
  // The id is a varint of 32 bits here, while the killer rank and the praise send theirs as a
  // long.
  return {.uid = in.ReadVarint32(),
          .playerName = in.ReadString(),
          .clan = in.ReadByte(),
          .power = in.ReadLong(),
          .position = in.ReadByte(),
          .iskick = in.ReadByte()};
}

// For the small map, whose rows have no flag byte. `ReadRelivePoint` reads one more byte a row, so
// the two can't stand in for each other.
GuildBattleFinalBattlePlayerPositionInfoVo ReadPlace(ByteArray& in) {
  return {.x = in.ReadVarint32(), .y = in.ReadVarint32(), .z = in.ReadVarint32()};
}

GuildBattleFinalBattlePlayerPositionInfoVo ReadRelivePoint(ByteArray& in) {
  return {.x = in.ReadVarint32(), .y = in.ReadVarint32(), .z = in.ReadVarint32(), .flag = in.ReadByte()};
}

GuildBattleFinalBattleKillerRankInfoVo ReadKiller(ByteArray& in) {
  // The braces stop after the clan because an unused byte follows, and a designated initializer
  // has no place for a read without a member. The rest is assigned line by line.
  GuildBattleFinalBattleKillerRankInfoVo killer{
      .roleid = in.ReadLong(), .name = in.ReadString(), .clan = in.ReadByte()};
  // Read only to step over it. Without this the guild's name would start one byte too early.
  in.ReadByte();
  killer.guildName = in.ReadString();
  killer.killerNum = in.ReadShort();
  killer.praise = in.ReadShort();
  return killer;
}

void FinalWaitEnter(ByteArray& in) {
  // Read into a local first: the order in which function arguments are evaluated is unspecified,
  // so two reads within one call could come out swapped. Braces don't have this problem.
  const int errorResult = in.ReadByte();
  GuildBattlePreProxy::FinalWaitEnter(errorResult, in.ReadVarint32());
}

// A new waiting count also means that the last match is over, hence the second note, which closes
// its result.
void FinalWaitCount(ByteArray& in) {
  Wars().Keep(&Reports::guildBattleFinalInfoVo,
              {.nextMatchTime = in.ReadVarint32(),
               .matchCount = in.ReadByte(),
               .guildNameSelf = in.ReadString(),
               .guildCountSelf = in.ReadByte(),
               .guildNameTarget = in.ReadString(),
               .guildCountTarget = in.ReadByte()},
              {N::GANG_WARS_UPDATE_FINAL_INFO, N::GANG_WARS_FINAL_CLOSE_RESULT_UI});
}

void FinalWaitView(ByteArray& in) { Wars().FinalWaitView(ReadMany(in, in.ReadByte(), ReadWaitingPlayer)); }

void FinalPkInfo(ByteArray& in) {
  // `startTime` is a single byte here, unlike the varint times of the other reports of the final.
  Wars().Keep(&Reports::guildBattleFinalPKInfoVo,
              {.startTime = in.ReadByte(),
               .matchCount = in.ReadByte(),
               .guildCamp = in.ReadByte(),
               .guildNameSelf = in.ReadString(),
               .guildLeaderSelf = in.ReadString(),
               .guildCountSelf = in.ReadByte(),
               .guildNameTarget = in.ReadString(),
               .guildLeaderTarget = in.ReadString(),
               .guildCountTarget = in.ReadByte()},
              {N::GANG_WARS_FINAL_OPEN_PK_INFO_UI});
}

void FinalReliveNum(ByteArray& in) { Wars().FinalReliveNum(in.ReadByte()); }

// A success may come without the points.
void FinalGetRelivePoint(ByteArray& in) {
  constexpr int kFirstRefusal = 2;
  // Codes from 2 up show a tip and end here, so the points stored before stay as they were. Codes
  // 0 and 1 go on.
  if (in.ReadByte() >= kFirstRefusal) return Tip(22500057);
  GuildBattleFinalBattlePositionInfoVo vo;
  // When nothing follows the result byte, both counts stay 0, so the next line asks for no rows.
  // The empty record is still stored and replaces the former points.
  if (in.Position() < in.Length()) vo = {.mySelfCount = in.ReadByte(), .targetCount = in.ReadByte()};
  // The rows of both sides come in one run: counts of 3 and 2 give five rows.
  vo.infoList = ReadMany(in, vo.mySelfCount + vo.targetCount, ReadRelivePoint);
  Wars().Keep(&Reports::guildBattleFinalBattlePositionInfoVo, vo);
}

void FinalGetSmallMap(ByteArray& in) {
  // The byte is sent once but needed twice, as a member and as the number of rows, so it is read
  // ahead of the braces.
  const int count = in.ReadByte();
  Wars().Keep(&Reports::guildBattleFinalBattleMapInfoVo,
              {.mySelfCount = count,
               .infoList = ReadMany(in, count, ReadPlace),
               .nextZuZhouHuaTime = in.ReadVarint32(),
               .nextZuZhouHuaPos = in.ReadByte(),
               .nextShenZhangTime = in.ReadVarint32(),
               .ShenZhangTmp = in.ReadByte(),
               .x = in.ReadVarint32(),
               .y = in.ReadVarint32(),
               .z = in.ReadVarint32()},
              {N::GANG_WARS_FINAL_UPDATE_BATTLE_MINI_MAP_INFO});
}

// `type` tells which event is announced; the proxy gets it with both names and decides what to do.
void FinalCast(ByteArray& in) {
  Wars().FinalCast({.type = in.ReadByte(), .guildName = in.ReadString(), .playerName = in.ReadString()});
}

// The full state of the scene on entering. `FinalZZSZ` later brings the changing part of it, in
// another order.
void FinalEnter(ByteArray& in) {
  Wars().FinalEnter({.guildNameBlue = in.ReadString(),
                     .guildPlusBlue = in.ReadByte(),
                     .debuffNumBlue = in.ReadByte(),
                     .guildNameRed = in.ReadString(),
                     .guildPlusRed = in.ReadByte(),
                     .debuffNum = in.ReadByte(),
                     .nextShenZhangTime = in.ReadVarint32(),
                     .ShenZhangTmp = in.ReadByte(),
                     .nextZuZhouHuaTime = in.ReadVarint32(),
                     .canReliveNum = in.ReadByte()});
}

// Blue's name, count and leader come before red's, whichever side won; `isWin` alone tells the
// outcome.
void FinalWinResult(ByteArray& in) {
  Wars().Keep(&Reports::guildBattleFinalBattleWinResultVo,
              {.isWin = in.ReadByte(),
               .finalMatchCount = in.ReadByte(),
               .topRank = in.ReadByte(),
               .getExp = in.ReadVarint32(),
               .guildNameBlue = in.ReadString(),
               .guildPlusBlue = in.ReadByte(),
               .guildLeaderBlue = in.ReadString(),
               .guildNameRed = in.ReadString(),
               .guildPlusRed = in.ReadByte(),
               .guildLeaderRed = in.ReadString()},
              {N::GANG_WARS_FINAL_OPEN_RESULT_UI});
}

// The figures of the match come first, then one count byte and the rows of `ReadKiller`.
void FinalKillerRank(ByteArray& in) {
  Wars().FinalKillerRank({.isWin = in.ReadByte(),
                          .finalMatchCount = in.ReadByte(),
                          .topRank = in.ReadByte(),
                          .guildName = in.ReadString(),
                          .rankList = ReadMany(in, in.ReadByte(), ReadKiller)});
}

// Carries one player and one number, not the whole ranking, so a view has to find the row by
// `roleid`.
void FinalPraise(ByteArray& in) {
  Wars().Keep(&Reports::guildBattleFinalPraiseVo, {.roleid = in.ReadLong(), .praise = in.ReadShort()},
              {N::GANG_WARS_FINAL_UPDATE_DIANZAN_INFO});
}

// `time` is a short in this message, not a varint.
void FinalRefreshBox(ByteArray& in) {
  Wars().FinalRefreshBox({.result = in.ReadByte(), .treasureCount = in.ReadByte(), .time = in.ReadShort()});
}

void FinalPlayerCount(ByteArray& in) {
  Wars().FinalPlayerCount({.guildPlusBlue = in.ReadByte(), .guildPlusRed = in.ReadByte()});
}

// Names the guild by id, so one message speaks of one guild only, while `FinalPlayerCount` gives
// both sides at once.
void FinalWaitPlayerCount(ByteArray& in) {
  Wars().FinalWaitPlayerCount({.guildId = in.ReadLong(), .guildCount = in.ReadShort()});
}

// Here the two debuff numbers stand side by side, blue first, whereas `FinalEnter` has red's name
// and count between them. The record is stored apart from the one of `FinalEnter`, which keeps its
// older values.
void FinalZZSZ(ByteArray& in) {
  Wars().Keep(&Reports::guildBattleFinalBattleSceneInfo,
              {.debuffNumBlue = in.ReadByte(),
               .debuffNum = in.ReadByte(),
               .nextShenZhangTime = in.ReadVarint32(),
               .ShenZhangTmp = in.ReadByte(),
               .nextZuZhouHuaTime = in.ReadVarint32()},
              {N::GANG_WARS_FINAL_UPDATE_SCENE_INFO});
}

}  // namespace
}  // namespace G::GuildWarCommands

// The handlers are local to this source file, so one without a line here can't be reached. They
// share one signature and keep no state, so the order of these lines carries no meaning, but a
// handler tied to the wrong command would misread its bytes.
void Message::GuildBattlePreMessage::Bind() {
  namespace Do = G::GuildWarCommands;
  using G::CommandManager, G::ProtocolOut;
  CommandManager::Bind(ProtocolOut::CMD_GUILDBATTLEPRE_WAIT_ENTER, Do::waitEnter);
  CommandManager::Bind(ProtocolOut::CMD_GUILDBATTLEPRE_WAIT_COUNT, Do::waitCount);
  CommandManager::Bind(ProtocolOut::CMD_GUILDBATTLEPRE_WAIT_VIEW, Do::waitView);
  CommandManager::Bind(ProtocolOut::CMD_GUILDBATTLEPRE_WAIT_VIEWALLSCORE, Do::waitViewAllScore);
  CommandManager::Bind(ProtocolOut::CMD_GUILDBATTLEPRE_PKINFO, Do::pkInfo);
  CommandManager::Bind(ProtocolOut::CMD_GUILDBATTLEPRE_ENTERINFO, Do::enterInfo);
  CommandManager::Bind(ProtocolOut::CMD_GUILDBATTLEPRE_KILLINFO, Do::killInfo);
  CommandManager::Bind(ProtocolOut::CMD_GUILDBATTLEPRE_THISTIME_RESULTINFO, Do::thisTimeResultInfo);
  CommandManager::Bind(ProtocolOut::CMD_GUILDBATTLEPRE_DAY_RESULT, Do::dayResult);
  CommandManager::Bind(ProtocolOut::CMD_GUILDBATTLEPRE_STATUS, Do::status);
  CommandManager::Bind(ProtocolOut::CMD_GUILDBATTLEPRE_CAMP, Do::camp);
  CommandManager::Bind(ProtocolOut::CMD_GUILDBATTLEFINAL_WAIT_ENTER, Do::FinalWaitEnter);
  CommandManager::Bind(ProtocolOut::CMD_GUILDBATTLEFINAL_WAIT_COUNT, Do::FinalWaitCount);
  CommandManager::Bind(ProtocolOut::CMD_GUILDBATTLEFINAL_WAIT_VIEW, Do::FinalWaitView);
  CommandManager::Bind(ProtocolOut::CMD_GUILDBATTLEFINAL_PKINFO, Do::FinalPkInfo);
  CommandManager::Bind(ProtocolOut::CMD_GUILDBATTLEFINAL_RELIVENUM, Do::FinalReliveNum);
  CommandManager::Bind(ProtocolOut::CMD_GUILDBATTLEFINAL_GETRELIVEPOINT, Do::FinalGetRelivePoint);
  CommandManager::Bind(ProtocolOut::CMD_GUILDBATTLEFINAL_GETSMALLMAP, Do::FinalGetSmallMap);
  CommandManager::Bind(ProtocolOut::CMD_GUILDBATTLEFINAL_CAST, Do::FinalCast);
  CommandManager::Bind(ProtocolOut::CMD_GUILDBATTLEFINAL_ENTER, Do::FinalEnter);
  CommandManager::Bind(ProtocolOut::CMD_GUILDBATTLEFINAL_WINRESULT, Do::FinalWinResult);
  CommandManager::Bind(ProtocolOut::CMD_GUILDBATTLEFINAL_KILLERRANK, Do::FinalKillerRank);
  CommandManager::Bind(ProtocolOut::CMD_GUILDBATTLEFINAL_PRAISE, Do::FinalPraise);
  CommandManager::Bind(ProtocolOut::CMD_GUILDBATTLEFINAL_REFRESHBOX, Do::FinalRefreshBox);
  CommandManager::Bind(ProtocolOut::CMD_GUILDBATTLEFINAL_PLAYERCOUNT, Do::FinalPlayerCount);
  // The command's prefix differs from its neighbours', yet it belongs to the final like them.
  CommandManager::Bind(ProtocolOut::CMD_GUILDBATTLEWAIT_PLAYERCOUNT, Do::FinalWaitPlayerCount);
  CommandManager::Bind(ProtocolOut::CMD_GUILDBATTLEFINAL_ZZSZ, Do::FinalZZSZ);
}
