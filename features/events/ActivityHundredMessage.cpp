/*
 * Turns the server's messages about the battle into value objects and hands them to
 * ActivityHundredProxy. Nothing is kept here: each handler reads its fields from the ByteArray one
 * after another and makes its call at the end. The order of the reads is the layout of the
 * message, and a braced initialiser evaluates its members from left to right. As designated
 * members must also follow their declaration, the order of the fields in ActivityHundredVO.h is
 * bound to the messages too.
 */
#include "features/events/ActivityHundredMessage.h"

#include "features/events/ActivityHundredProxy.h"
#include "net/wire/ByteArray.h"

namespace Message {

using G::ActivityHundredProxy;
using G::ActivityHundredRankVO;

static std::vector<ActivityHundredRankVO> ReadHundredRanking(G::ByteArray& command) {
  std::vector<ActivityHundredRankVO> riders;
  // The list starts with its length: 2 is followed by name, score, name, score. A length of 0 or
  // less gives an empty list and reads nothing more.
  for (int left = command.ReadVarint32(); left > 0; --left) {
    riders.push_back({.name = command.ReadString(), .score = command.ReadVarint32()});
  }
  return riders;
}

static std::vector<ActivityHundredRankVO> ReadHundredRaid(G::ByteArray& command) {
  std::vector<ActivityHundredRankVO> riders;
  for (int left = command.ReadVarint32(); left > 0; --left) {
    // Here the clan comes before the name, while the struct declares it after the name. It has to
    // be read into a local first; read inside the initialiser, it would be taken from the bytes of
    // the name.
    const int clan = command.ReadVarint32();
    riders.push_back({.name = command.ReadString(), .clan = clan});
  }
  return riders;
}

void ActivityHundredMessage::baiqiCampInfo(G::ByteArray& command) {
  // Six numbers in a row, all of type int: exchanging two of them both here and in the struct
  // would still compile, but would mix up their values.
  ActivityHundredProxy::Instance()->responseBaiqiCampInfo({.camp = command.ReadVarint32(),
                                                           .leftTime = command.ReadVarint32(),
                                                           .shadowScore = command.ReadVarint32(),
                                                           .windyScore = command.ReadVarint32(),
                                                           .wave = command.ReadVarint32(),
                                                           .allWave = command.ReadVarint32()});
}

void ActivityHundredMessage::baiqiWaveInfo(G::ByteArray& command) {
  ActivityHundredProxy::responseBaiqiWaveInfo({.success = command.ReadVarint32(),
                                               .myWave = command.ReadVarint32(),
                                               .myTime = command.ReadVarint32(),
                                               .oppositeWave = command.ReadVarint32(),
                                               .oppositeTime = command.ReadVarint32(),
                                               .allWave = command.ReadVarint32(),
                                               .score = command.ReadVarint32(),
                                               .award = command.ReadString(),
                                               .finish = command.ReadVarint32()});
}

void ActivityHundredMessage::baiqiRaidMonsterInfo(G::ByteArray& command) {
  ActivityHundredProxy::responseBaiqiRaidMonsterInfo({.leftTime = command.ReadVarint32(),
                                                      .myWave = command.ReadVarint32(),
                                                      .opppositeWave = command.ReadVarint32(),
                                                      .myMonsterNum = command.ReadVarint32(),
                                                      .myAllMonsterNum = command.ReadVarint32(),
                                                      .oppositeMonsterNum = command.ReadVarint32(),
                                                      .oppositeAllMonsterNumve = command.ReadVarint32()});
}

void ActivityHundredMessage::baiqiRankInfo(G::ByteArray& command) {
  // The numbers of the enumerators are those of the message: 0 for the standing, 1 for the result.
  enum Kind { kStanding, kResult };
  const G::ActivityHundredRankInfoVO ranking{.shdowScore = command.ReadVarint32(),
                                             .shadowScoreRankList = ReadHundredRanking(command),
                                             .windyScore = command.ReadVarint32(),
                                             .windyScoreRankList = ReadHundredRanking(command),
                                             .myScore = command.ReadVarint32(),
                                             .award = command.ReadString()};
  // The kind comes last, so the whole ranking is read before it is known who gets it. Both kinds
  // share one layout; any other number is dropped without a call.
  const int kind = command.ReadVarint32();
  if (kind == kStanding) ActivityHundredProxy::responseBaiqiRankInfo(ranking);
  if (kind == kResult) ActivityHundredProxy::responseBaiqiResultInfo(ranking);
}

void ActivityHundredMessage::baiqiRaidMatch(G::ByteArray& command) {
  // Both lists come before the two raid ids, unlike in the ranking, where numbers and lists
  // alternate.
  ActivityHundredProxy::responseBaiqiRaidMatch({.shawodMatchList = ReadHundredRaid(command),
                                                .windyMatchList = ReadHundredRaid(command),
                                                .shadowRaidId = command.ReadVarint32(),
                                                .windyRaidId = command.ReadVarint32()});
}

// The message itself is the news, so its body isn't read.
void ActivityHundredMessage::baiqiRaidEmpty(G::ByteArray&) { ActivityHundredProxy::responseBaiqiRaidEmpty(); }

void ActivityHundredMessage::baiqiRaidCamp(G::ByteArray& command) {
  ActivityHundredProxy::Instance()->responseBaiqiRaidCamp(command.ReadVarint32());
}

void ActivityHundredMessage::leaveCamp(G::ByteArray&) { ActivityHundredProxy::leaveCamp(); }

}  // namespace Message
