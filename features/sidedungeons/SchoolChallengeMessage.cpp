/*
 * Turns two server messages into the state of the three challenges that SchoolChallengeProxy
 * holds. Each handler reads its fields in wire order, overwrites what the proxy held and then
 * sends a notification without a payload, so listeners must fetch the new values from the proxy.
 */
#include "features/sidedungeons/SchoolChallengeMessage.h"

#include "features/sidedungeons/OwnNotes.h"
#include "features/sidedungeons/SchoolChallengeProxy.h"

namespace Message {

void SchoolChallengeMessage::InitSchoolChallengeInfo(G::ByteArray& command) {
  const auto read = [&](G::SchoolChallengeVO& challenge, int grade, int passes, int entries) {
    challenge.m_challengeGrade = grade;
    challenge.m_passSum = passes;
    challenge.m_currentGradeRoleInfo.clear();
    // Ends at the announced count or at the end of the bytes, whichever comes first; a count of 0
    // leaves the cleared list empty.
    for (; entries > 0 && command.Position() < command.Length(); --entries) {
      // The braces make the reads run from left to right, as the wire order needs; plain function
      // arguments would not promise that.
      challenge.m_currentGradeRoleInfo.push_back({command.ReadVarint32(), command.ReadVarint32(), command.ReadLong(),
                                                  command.ReadVarint32(), command.ReadString()});
    }
  };
  const auto school = G::SchoolChallengeProxy::Instance();
  // The count is read as an argument, so it is taken from the bytes before the lambda reads the
  // entries behind it.
  read(school->m_schoolFirstChallengeVO, 3, 4, command.ReadShort());
  read(school->m_schoolTeacherChallengeVO, 2, 3, command.ReadShort());
  // No count is read for this challenge: it has one pass and so one entry at most.
  read(school->m_schoolProfessionChallengeVO, 1, 1, 1);
  G::NoteSender::SendNotification(G::NotificationConstant::UI_ACTIVITY_SCHOOL_CHALLENGE_UPDATE);
}

void SchoolChallengeMessage::GetReward(G::ByteArray& command) {
  G::SchoolChallengeProxy::Instance()->m_schoolFirstChallengeVO.m_reward = command.ReadString();
  G::NoteSender::SendNotification(G::NotificationConstant::UI_ACTIVITY_SCHOOL_CHALLENGE_UPDATE);
}

}  // namespace Message
