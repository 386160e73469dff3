#pragma once

#include <set>

#include "util/Names.h"

namespace G {

class ByteArray;

// Someone with whom the player has talked in private.
struct PrivateChatRoleVo {
  std::int64_t roleId = 0;
  std::string roleName;
  int lv = 0, clan = 0;
  std::int64_t guildId = 0;
  std::string signature;
  int faction = 0;
};

// One private line, to the player or from them.
struct PrivateChatInfoVo {
  std::int64_t senderRoleId = 0;
  std::string senderRoleName;
  int senderLv = 0, senderClan = 0, senderFaction = 0;
  std::int64_t senderGuildId = 0;
  std::string senderSignature;
  int myPhotoId = 0, myPopId = 0;  // the sender's photo frame and bubble

  std::int64_t receiverRoleId = 0;
  std::string receiverRoleName;
  int receiverLv = 0, receiverClan = 0, receiverFaction = 0;
  std::int64_t receiverGuildId = 0;
  std::string receiverSignature;
  int targetPhotoId = 0, targetPopId = 0;  // the receiver's; not stored

  std::string content;
  std::int64_t sendTime = 0;
  int voiceSec = 0;
  std::string voiceKey;

  void ReadFromByteArray(ByteArray& bytes);
  bool IsMine() const;
  PrivateChatRoleVo Partner() const;
};

// The private conversations of the player's role. They are kept on the device, and outlast logout and process.
class PrivateChatHistory {
 public:
  // Stores the line with its partner, and sends "ADD_PRIVATE_CHAT_INFOR".
  static void addPrivateChatInfor(const Ptr<PrivateChatInfoVo>& vo);
  // The latest lines, oldest first; none without a history. A damaged one is skipped.
  static List<Ptr<PrivateChatInfoVo>> readPrivateChatInforList(std::int64_t roleID);

  static Ptr<PrivateChatRoleVo> readPrivateChatRole(std::int64_t roleID);
  // In the order of their first lines; none for a partner without a record.
  static std::vector<Ptr<PrivateChatRoleVo>> readAllPrivateChatRole();

  static void deletePrivateChatHistory(std::int64_t roleId);  // the lines and the partner
  static void deletePrivateChatInfor(std::int64_t roleId);
  static void deletePrivateChatRole(std::int64_t roleId);

  // Whose lines the player hasn't seen yet.
  static std::set<std::int64_t> Unread();
  static void MarkUnread(std::int64_t roleId, bool isUnread);

 private:
  static void updateAllPrivateRole(const PrivateChatRoleVo& vo);
  static void ForgetStrangers(const std::vector<std::string>& ids);
  static void updatePrivateRole(const PrivateChatRoleVo& vo);

  static std::string PartnersKey();
  static std::string UnreadKey();
  static std::string PartnerKey(std::int64_t roleId);
  static std::string LinesKey(std::int64_t roleId);
};

}  // namespace G
