/*
 * Reads the game server's answers on profiles, gifts and medals, keeps them in CircleProxy and
 * then announces them. The values carry no names, so each must be read in exactly the order in
 * which it was written; a read left out or moved would shift all that follow. Whether data goes to
 * the player's own fields or to those for another role is decided by a flag for profiles and by
 * the role id for gifts.
 */
#include "features/circle/CircleMessage.h"

#include "config/helpers/ShownName.h"
#include "config/helpers/StringUtil.h"
#include "features/circle/CircleProxy.h"
#include "features/circle/OwnNotes.h"
#include "features/friends/TeacherStudentProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "framework/Facade.h"
#include "login/HttpRequestServerListProxy.h"
#include "net/wire/MessageUtil.h"
#include "util/Text.h"

namespace Message {

using G::ByteArray;
using G::CircleProxy;
using G::NoteSender;
using G::SplitVO;
namespace NotificationConstant = G::NotificationConstant;

// Other features ask for profiles, too: those of teachers and students aren't for the circle.
void CircleMessage::GetCircleData(ByteArray& command) {
  const auto profile = ReadProfile(command);
  // This comes before the check below, so teachers and students are updated even by profiles that
  // the circle then ignores.
  G::TeacherStudentProxy::Instance()->updateTSInfo(*profile);
  // The name from the server list replaces the one in the message, which stays if the list doesn't
  // know the id.
  if (const auto server = G::Facade::Proxy<G::HttpRequestServerListProxy>()->GetServerInfoById(profile->serverId)) {
    profile->serverName = server->strServerName;
  }
  const auto model = CircleProxy::Instance();
  const bool mine = model->getMyDataOrOtherData;
  // The player's own profile always passes. Another's passes only if other data is wanted and it
  // is the one asked for last: with 7 wanted, a late answer for 8 is dropped.
  if (profile->roleId != G::MyRole().roleid && (mine || profile->roleId != CircleProxy::wantedProfile)) return;
  (mine ? model->personalInfoVo : model->otherInfoVo) = profile;
  NoteSender::SendNotification(mine ? NotificationConstant::UPDATE_MYCIRCLE_BASEDATA
                                    : NotificationConstant::UPDATE_OTHERCIRCLE_BASEDATA);
}

Ptr<G::PersonalInfoVO> CircleMessage::ReadProfile(ByteArray& command) {
  const auto vo = New<G::PersonalInfoVO>();
  vo->roleId = command.ReadLong();
  for (int* number : {&vo->level, &vo->clan, &vo->gender, &vo->certificate}) *number = command.ReadVarint32();
  for (std::string* text : {&vo->constel, &vo->appelation, &vo->birthday, &vo->gang, &vo->headUrl, &vo->homeTown,
                            &vo->liveCity, &vo->mate, &vo->oldName, &vo->serverName, &vo->thanksWords, &vo->tags}) {
    *text = command.ReadString();
  }
  for (int* number : {&vo->popularDegree, &vo->weeklyPopDegree, &vo->starCoin, &vo->serverId}) {
    *number = command.ReadVarint32();
  }
  vo->name = command.ReadString();
  return vo;
}

// A blank text leaves its list as it is. Of another role only the displayed gifts are kept.
void CircleMessage::getGiftInfo(ByteArray& command) {
  const auto model = CircleProxy::Instance();
  const bool mine = command.ReadLong() == G::MyRole().roleid;
  // The list is read before the role is checked, because the positions come after it in the
  // message even when the gifts aren't kept.
  if (const auto gifts = ReadPairs(command); mine && !gifts.empty()) model->receiveGiftVolist = gifts;
  Place(ReadPairs(command), mine ? model->GiftPoslist : model->OtherGiftPoslist);
  if (!mine) return NoteSender::SendNotification(NotificationConstant::UPDATE_OTHERGIFT);
  if (const auto medals = ReadPairs(command); !medals.empty()) model->Medaolist = medals;
  Place(ReadPairs(command), model->MedaPoslist);
  NoteSender::SendNotification(NotificationConstant::UPDATE_EGIFT_AND_MEDALIST);
}

std::vector<SplitVO> CircleMessage::ReadPairs(ByteArray& command) {
  std::vector<SplitVO> pairs;
  const std::string list = command.ReadString();
  if (G::text::IsBlank(list)) return pairs;
  for (const auto& pair : G::StringUtil::BuildIdNumberVoList(list)) pairs.push_back({pair->id, pair->num});
  return pairs;
}

// A pair's arg1 is its index, so of ten positions 9 is filled and 10 is skipped. Positions that no
// pair names keep their content, and the last of two pairs for one position wins.
void CircleMessage::Place(const std::vector<SplitVO>& pairs, std::vector<SplitVO>& positions) {
  for (const SplitVO& pair : pairs) {
    if (pair.arg1 >= 0 && pair.arg1 < std::ssize(positions)) positions.at(pair.arg1) = pair;
  }
}

void CircleMessage::GetReceiveGiftRecord(ByteArray& command) {
  // Braced initialisers are evaluated from left to right, so the order of these fields is also the
  // reading order.
  const auto gifts = G::ReadList<G::Varint, G::ReceiveGiftVO>(command, [](ByteArray& from) {
    return G::ReceiveGiftVO{.roleId = from.ReadLong(),
                            .itemId = from.ReadVarint32(),
                            .num = from.ReadVarint32(),
                            .senderId = from.ReadLong(),
                            .createTiem = from.ReadVarint32(),
                            .senderName = G::ShownName(from.ReadString()),
                            .clan = from.ReadVarint32(),
                            .level = from.ReadVarint32()};
  });
  // Without a list the old record is emptied, so that the gifts of an item viewed earlier don't
  // remain.
  CircleProxy::Instance()->receiveGiftRecordVolist = gifts ? *gifts : std::vector<G::ReceiveGiftVO>();
  NoteSender::SendNotification(NotificationConstant::UPDATE_RECEIVEGIFT_RECORD);
}

void CircleMessage::CircleNew(ByteArray&) {
  // The flag is set first, so a listener that reads it on the note finds it true.
  CircleProxy::CircleNew = true;
  NoteSender::SendNotification(NotificationConstant::CIRCLE_NEW);
}

}  // namespace Message
