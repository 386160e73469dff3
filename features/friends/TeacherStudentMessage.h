/*
 * Receives the server's mentorship commands as byte buffers in static handlers; the class has no
 * fields, so it keeps no state of its own between commands. Bind is the only entry from outside,
 * and the private helpers share out reading and announcing among the handlers.
 */
#pragma once

#include "features/friends/TeacherStudentVO.h"
#include "net/wire/ByteArray.h"

namespace Message {

// What the server tells about the player's teacher and students.
class TeacherStudentMessage {
 public:
  static void Bind();

 private:
  static void onRecommendResponse(G::ByteArray& command);
  static void onMentorShipResponse(G::ByteArray& command);
  static void onMENTORCONFIGResponse(G::ByteArray& command);
  static void onStudentReceiveOpenUI(G::ByteArray&);
  static void onStudentConfirm(G::ByteArray& command);
  static void onCreate(G::ByteArray& command);
  static void onStudyResponse(G::ByteArray& command);
  static void onStudyConfirmResponse(G::ByteArray& command);
  static void onTeachResponse(G::ByteArray& command);
  static void onFinishResponse(G::ByteArray&);
  static void onDisPoseAlert(G::ByteArray&);
  static void onFinishAlert(G::ByteArray&);
  static void onLocationSet(G::ByteArray&);

  static void Announce(int textId);
  // Takes the handler's own buffer by mutable reference, so reading here can move its position and
  // the order of calls matters.
  static std::string ReadAnnouncement(G::ByteArray& command);
  static void ReadPartner(G::ByteArray& command, const std::vector<Ptr<G::TeacherStudentInfoVO>>& known);
  static bool SkipCard(G::ByteArray& command);  // answers whether it has entries
  static void CloseAcceptance();
};

}  // namespace Message
