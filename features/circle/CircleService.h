/*
 * Lists the web service's actions and declares the one way to send them. An Action holds a name
 * and its form fields, and a caller passes Post the values in the same order. Nothing but position
 * ties a value to its field, so changing a field list means changing the calls that use it. An
 * answer arrives as raw text, which the caller has to interpret.
 */
#pragma once

#include "util/Names.h"

namespace G {

// The web service of the friends' circle, which also keeps the voices of the chat. Each action is a posted form.
class CircleService {
 public:
  // Both are views, so they must refer to text that outlives the action, as the literals below do.
  struct Action {
    // Separated by single spaces, the character at which Post splits them.
    std::string_view name, fields;  // the fields in their order
  };
  // The constructors are implicit, so a call can mix numbers and texts in one list. A number is
  // sent as decimal text: 42 becomes "42".
  struct Value {
    Value(std::string value) : text(std::move(value)) {}
    Value(std::int64_t number) : text(std::to_string(number)) {}
    std::string text;
  };
  using Reply = Delegate<const std::string&>;

  // The odd spellings are the service's own.
  static constexpr Action kShareSay{
      "shareSay", "roleId name level clan serverId type words at topic city voice voiceSecond photos video"};
  // The type comes before beginId, whereas GetCircleDataRequestVO declares begin first, so values
  // can't be copied over in the order of the struct.
  static constexpr Action kGetSays{"getSays", "roleId serverId type beginId"};
  static constexpr Action kGetSomeOneSays{"getSomeOneSays",
                                          "myRoleId myServerId roleId serverId roleName type beginId myClan myLevel"};
  static constexpr Action kGetWorldSays{"getWorldSays", "site serverId type beginId city topic"};
  static constexpr Action kGetSayById{"getSayById", "sayId"};
  static constexpr Action kGetSayComments{"getSayComments", "sayId beginId"};
  static constexpr Action kGetRoleLastSay{"getRoleLastSay", "roleId serverId"};
  // Here roleid has no capital, unlike in the other actions; the names are sent exactly as
  // written.
  static constexpr Action kZan{"zan", "sayId roleid serverId name guildname clan level"};
  static constexpr Action kComment{
      "comment", "sayId roleId serverId name guildname comments toCommentId toRoleName toRoleServerId clan level"};
  static constexpr Action kDeleteShare{"deleteShare", "roleId serverId sayId"};
  static constexpr Action kDeleteComment{"deleteComment", "id roleId serverId"};
  static constexpr Action kAttention{"attention", "myRoleId myServerId oppositeId oppositeServerId"};
  // Takes over the fields of kAttention, which must therefore be declared above. A change there
  // also changes this action and kStep.
  static constexpr Action kDeleteAttention{"deleteAttention", kAttention.fields};
  static constexpr Action kStep{"step", kAttention.fields};
  static constexpr Action kSendGift{"sendGift", "roleId serverId itemId hits name oppsiteClan"};
  // The photo1 field takes the storage key of the photo, not its bytes.
  static constexpr Action kUploadPhotos{"uploadPhotos", "roleId serverId site photo1"};
  static constexpr Action kDeletePhotos{"deletePhotos", "roleId serverId site"};
  static constexpr Action kChangeAvator{"changeAvator", "roleId serverId site"};
  static constexpr Action kGetPhotoInfo{"getPhotoInfo", "myRoleId myServerId oppositeRoleId oppositeServerId"};
  static constexpr Action kPhotoZan{"photoZan",
                                    "myRoleId myServerId name level clan avator oppositeRoleId oppositeServerId site"};
  static constexpr Action kGetPhotoZanInfo{"getPhotoZanInfo", "roleId serverId"};
  static constexpr Action kSignWords{"signWords", "roleId serverId words"};
  // The url field takes the storage key under which the voice was put.
  static constexpr Action kSign{"sign", "roleId serverId url voiceSeconds"};
  static constexpr Action kDeleteSign{"deleteSign", "roleId serverId"};
  // Serves both ways of asking for a signature, with a callback or with a notification.
  static constexpr Action kGetSignInfo{"getSignInfo", "roleId serverId"};
  static constexpr Action kGetNoLookedNotice{"getNoLookedNotice", "roleId serverId"};
  static constexpr Action kGetNotices{"getNotices", "roleId serverId"};
  static constexpr Action kGetWhoLookedMe{"getWhoLookedMe", "roleId serverId"};
  static constexpr Action kGetRank{"getRank", "id roleId serverId"};
  static constexpr Action kRoleLevelUp{"roleLevelUp", "roleId serverId level"};
  // The type chooses between access data for uploads and for downloads, and the reply repeats it.
  static constexpr Action kGetToken{"getToken", "type"};
  // The key is the one that was made when the file was uploaded.
  static constexpr Action kGetFileUrl{"getFileUrl", "key"};
  static constexpr Action kUploadVoice{"uploadVoice", "roleId voiceTxt"};
  static constexpr Action kGetVoice{"getVoice", "key"};

  // With a value for each field. One of the two callbacks runs, in a later frame.
  static void Post(const Action& action, const std::vector<Value>& values, Reply success = {}, Delegate<> failed = {});
};

}  // namespace G
