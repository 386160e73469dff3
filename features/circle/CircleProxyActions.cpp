/*
 * Sends the player's actions in the friends' circle as form posts through CircleService::Post and
 * turns the answers into stored feeds, notifications or callbacks. Requests with a callback mostly
 * go through AskCircle, plain yes-or-no actions through CircleVerdict, and feeds through TakePage
 * or TakeRolePage. Answers come in a later frame, and much of the state is read only then:
 * updateType decides whether a page replaces or extends a feed, and getMyDataOrOtherData decides
 * whether an album or signature is stored as the player's own. Callers set both before asking and
 * must leave them until the answer is in.
 */
#include "engine/device/Preferences.h"
#include "engine/device/Web.h"
#include "features/chat/VoiceProcess.h"
#include "features/circle/CircleProxy.h"
#include "features/circle/CircleReply.h"
#include "features/circle/CircleService.h"
#include "features/circle/OwnNotes.h"
#include "features/circle/RankDataVO.h"
#include "features/friends/FriendFunctionProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "net/AliCloudOSS.h"
#include "net/HttpUtility.h"
#include "ui/dialogs/PopTips.h"
#include "ui/helpers/KitLite.h"
#include "util/Format.h"
#include "util/Text.h"

namespace G {
namespace {

// The caller is answered in any case: with none when the request fails or its reply can't be read.
template <class Answer>
void AskCircle(const CircleService::Action& action, const std::vector<CircleService::Value>& values, auto read,
               Delegate<Answer> callback) {
  // std::invoke lets read be a pointer to a CircleReply member as well as a lambda that takes the
  // reply; both are used below.
  const auto answer = [read, callback](const std::string& body) {
    Answer result;
    // The reply is parsed inside the guard too, since the constructor raises on text that isn't
    // JSON. The result then keeps its default value and the callback still runs.
    Guard("CircleProxy", [&] { result = std::invoke(read, CircleReply(body)); });
    callback(result);
  };
  CircleService::Post(action, values, answer, [callback] { callback({}); });
}

// For an action that only succeeds or is refused.
CircleService::Reply CircleVerdict(const NoteName<>& announcement, std::optional<int> refusalTip = {}) {
  // Everything is captured by copy, because the reply arrives after the parameters are gone.
  // Without a refusalTip a refusal passes silently.
  return [=](const std::string& body) {
    if (CircleReply(body).Succeeded()) return NoteSender::SendNotification(announcement);
    if (refusalTip) Tip(*refusalTip);
  };
}

// The actions sent through here share the field list of kAttention, so one order of values serves
// them all.
void PostCircleVisit(const CircleService::Action& action, const SendConCernRequestVO& vo) {
  CircleService::Post(action, {vo.myRoleId, vo.myServerId, vo.oppositeId, vo.oppositeServerId});
}

}  // namespace

// Posts.

void CircleProxy::SendShareWords(Delegate<> failed) {
  const auto& post = sendShareWords;
  // A post without words or media ends here with a tip. Nothing is sent, so failed isn't called
  // either.
  if (post.words.empty() && post.photoDic.empty() && post.voice.empty() && post.video.empty()) return Tip(21800360);
  // Uploads two sets of media and joins their keys. Photos with keys a and b and small ones with c
  // and d become "a|b,c|d". When both sides are empty only the separator is left, a size of 1, and
  // the field is sent empty instead.
  const auto both = [](const auto& first, char separator, const auto& second) {
    std::string keys = Upload(first) + separator;
    keys += Upload(second);
    return keys.size() > 1 ? keys : std::string();
  };
  // The values follow the order of kShareSay's fields. The uploads run while this list is being
  // built, so the media are handed to the storage before the post that names their keys is sent.
  CircleService::Post(
      CircleService::kShareSay,
      {post.roleId, post.name, post.level, post.clan, post.serverId, post.type, post.words, post.at, post.topic,
       post.city, Upload(post.voice), post.voiceSecond, both(post.photoDic, ',', post.smallPhotoDic),
       both(post.video, '|', post.videoPic)},
      [this](const std::string&) { SaySuc(); }, std::move(failed));
}

// Fills a request in the local player's name for the posts of the given role. It starts at "0", so
// it suits an updateType of kReplace, which the caller has to set.
SendGetSomeOneSaysRequestVO CircleProxy::PostsOf(std::int64_t roleId, std::string serverId, std::string roleName) {
  const auto& me = MyRole();
  return {.myRoleId = me.roleid,
          .myServerId = std::to_string(GetServerID()),
          .roleId = roleId,
          .serverId = std::move(serverId),
          .roleName = std::move(roleName),
          .begin = "0",
          .type = "1",
          .myClan = std::to_string(me.clan),
          .myLevel = KitLite::GetLevelString(me.level, false)};
}

// Reloads the list on show after a post was shared. kReplace must be set before the request, or
// the reloaded page could be appended to the posts already there. The own posts are asked for with
// mine as true, whatever getMyDataOrOtherData says at the time.
void CircleProxy::SaySuc() {
  updateType = kReplace;
  const auto& role = MyRole();
  const std::string server = std::to_string(GetServerID());
  if (showMyCircleSaysOrMySays) {
    return sendGetCircleSaysData({.roleid = role.roleid, .serverid = server, .begin = "0", .type = "1"});
  }
  AskPosts(PostsOf(role.roleid, server, role.name()), true);
}

// The page is handled by the updateType that holds when the reply arrives, not by the one at the
// time of this call.
void CircleProxy::sendGetCircleSaysData(const GetCircleDataRequestVO& vo) {
  CircleService::Post(CircleService::kGetSays, {vo.roleid, vo.serverid, vo.type, vo.begin},
                      [this](const std::string& body) {
                        TakePage(circleContentVoList, body, NotificationConstant::UPDATE_CIRCLE_SAYS_DATA);
                      });
}

void CircleProxy::getWorldCircleData(const SendGetWorldsSaysRequestVO& vo) {
  CircleService::Post(CircleService::kGetWorldSays, {vo.site, vo.serverId, vo.type, vo.beginId, vo.city, vo.topic},
                      [this](const std::string& body) {
                        TakePage(squareSayContentVolist, body, NotificationConstant::UPDATE_SQUARE_SAYS_DATA);
                      });
}

// With 10 posts in the feed and 5 in the page, kReplace leaves 5 and kAppend leaves 15. With
// another update type the feed stays as it is but is still announced. Posts that can't be read are
// already left out by Entries.
void CircleProxy::TakePage(Feed& feed, std::string_view body, const NoteName<Feed>& announcement) const {
  const auto page = CircleReply(body).Entries();
  if (updateType == kReplace) feed = page;
  if (updateType == kAppend) feed->insert(feed.end(), page.begin(), page.end());
  SendNotification(announcement, feed);
}

// The flag is read now and travels with the request, so switching to another player before the
// reply comes doesn't put the posts into the wrong feed.
void CircleProxy::getSomeOneSays(const SendGetSomeOneSaysRequestVO& vo) { AskPosts(vo, getMyDataOrOtherData); }

void CircleProxy::AskPosts(const SendGetSomeOneSaysRequestVO& vo, bool mine) {
  CircleService::Post(
      CircleService::kGetSomeOneSays,
      {vo.myRoleId, vo.myServerId, vo.roleId, vo.serverId, vo.roleName, vo.type, vo.begin, vo.myClan, vo.myLevel},
      [this, mine](const std::string& body) { TakeRolePage(body, mine); });
}

// Unlike the other feeds, a role's posts are announced one by one as they are appended.
void CircleProxy::TakeRolePage(const std::string& body, bool mine) {
  Feed& feed = mine ? mySayContentVolist : otherSayContentVolist;
  const auto& announcement =
      mine ? NotificationConstant::UPDATE_MY_SAYS_DATA : NotificationConstant::UPDATE_OTHER_SAYS_DATA;
  // A replaced feed is announced once, even when the page is empty.
  if (updateType == kReplace) return TakePage(feed, body, announcement);
  // Here another update type drops the page without an announcement, unlike in TakePage.
  if (updateType != kAppend) return;
  // Three new posts give three notifications, with the feed one longer each time. An empty page
  // gives none.
  for (const auto& entry : CircleReply(body).Entries()) {
    feed->push_back(entry);
    SendNotification(announcement, feed);
  }
}

void CircleProxy::getSayById(int id) {
  CircleService::Post(CircleService::kGetSayById, {id}, [](const std::string& body) {
    // A blank body holds no post, so it is dropped before parsing and nothing is announced.
    if (text::IsBlank(body)) return;
    SendNotification(NotificationConstant::SHOW_MYMESSAGEINFO, CircleReply(body).Entry());
  });
}

void CircleProxy::getSaysComments(const std::string& sayId, const std::string& beginId,
                                  Delegate<List<CommentInfoVO>> getCommentSuc) {
  // One unreadable comment is merely left out by Records, while a failed request or an unreadable
  // body gives the callback a default-built list.
  AskCircle(CircleService::kGetSayComments, {sayId, beginId}, &CircleReply::Records<CommentInfoVO>, getCommentSuc);
}

void CircleProxy::getNewestSayByID(const SendGetNewestSayByIDRequestVO& vo,
                                   Delegate<Ptr<CircleContentVO>> returnNewwestSay) {
  // Uses PostAlone, so the reply needs no "zan" or "comment" keys, which Entry would raise on. The
  // callback has to cope with a default Ptr when the request fails.
  AskCircle(CircleService::kGetRoleLastSay, {vo.roleId, vo.serverId}, &CircleReply::PostAlone, returnNewwestSay);
}

void CircleProxy::SendZan(const SendZanRequestVO& vo) {
  CircleService::Post(CircleService::kZan,
                      {vo.sayId, vo.roleid, vo.serverId, vo.name, vo.guildname, vo.clan, vo.level});
}

void CircleProxy::SendCommen(const SendCommentRequestVO& vo, Delegate<int> comSuc) {
  // AskCircle answers a failure with a default-built value, which for a plain int would be 0. The
  // wrapper makes that default -1.
  struct CommentId {
    int id = -1;
  };
  // A reply that succeeds with id 57 passes 57 to comSuc. A refusal, a failed request and a
  // missing id all pass -1.
  AskCircle<CommentId>(
      CircleService::kComment,
      {vo.sayId, vo.roleId, vo.serverId, vo.name, vo.guildname, vo.comments, vo.toCommentId, vo.toRoleName,
       vo.toRoleServerId, vo.clan, vo.level},
      [](const CircleReply& reply) { return reply.Succeeded() ? CommentId{reply.Int("id")} : CommentId{}; },
      [comSuc](CommentId comment) { comSuc(comment.id); });
}

void CircleProxy::SenddeleteShare(const SenddeleteShareVO& vo) {
  CircleService::Post(CircleService::kDeleteShare, {vo.roleId, vo.serverId, vo.sayId});
}

void CircleProxy::SendDeleteComment(int commentid, std::int64_t roleId, int serverId) {
  CircleService::Post(CircleService::kDeleteComment, {commentid, roleId, serverId});
}

// Other players.

// The service doesn't tell whom the player follows, so what it was last told is kept.
static std::string CircleFollowKey(std::int64_t role, const std::string& other) {
  // The player's own role is part of the key, so several roles on one device keep separate
  // records. Role 12 following role 34 is kept under "circleFollows_12_34".
  return Format("circleFollows_{0}_{1}", role, other);
}

bool CircleProxy::Follows(std::int64_t roleId) {
  const bool isFriend = FriendFunctionProxy::Instance()->CheckIfFriend(roleId);
  // Friendship is only the default for a role with no record. After a cancelled follow the stored
  // 0 wins, even if the two are friends. The key is built from the decimal text of roleId, so the
  // oppositeId of a follow request must be written the same way to be found here.
  return engine::Preferences::Int(CircleFollowKey(MyRole().roleid, std::to_string(roleId)), isFriend) != 0;
}

void CircleProxy::SendConcernRequest(const SendConCernRequestVO& vo) {
  // Recorded without waiting for the service, so Follows gives the new answer at once.
  engine::Preferences::SetInt(CircleFollowKey(vo.myRoleId, vo.oppositeId), 1);
  PostCircleVisit(CircleService::kAttention, vo);
}

void CircleProxy::SendCancelConcernRequest(const SendConCernRequestVO& vo) {
  engine::Preferences::SetInt(CircleFollowKey(vo.myRoleId, vo.oppositeId), 0);
  PostCircleVisit(CircleService::kDeleteAttention, vo);
}

void CircleProxy::SendStepOnRequest(const SendConCernRequestVO& vo) { PostCircleVisit(CircleService::kStep, vo); }

void CircleProxy::SendGivenGift(const SendGiftVO& vo) {
  CircleService::Post(CircleService::kSendGift, {vo.roleId, vo.serverId, vo.itemId, vo.hits, vo.name, vo.clan});
}

void CircleProxy::SendGetCircleNewMessage(std::int64_t roleId, int serverId) {
  CircleService::Post(CircleService::kGetNoLookedNotice, {roleId, serverId}, [](const std::string& body) {
    // This reply is the bare word rather than an object with a "success" key, so it is compared as
    // text. A reply of no news clears the flag without a notification.
    CircleNew = body == "true";
    if (CircleNew) SendNotification(NotificationConstant::CIRCLE_NEW);
  });
}

void CircleProxy::SendGetMyMessageDataRequest(std::int64_t roleId, int serverId) {
  CircleService::Post(CircleService::kGetNotices, {roleId, serverId}, [this](const std::string& body) {
    // The whole list is replaced, whatever updateType says. If the body can't be parsed, the
    // assignment is never reached and the former list stays.
    myCircleMessageList = CircleReply(body).Records<NoticesInfo>();
    SendNotification(NotificationConstant::UPDATE_MYMESSAGEDATA, myCircleMessageList);
  });
}

void CircleProxy::SendGetWhoLookedMe(const SendGetNewestSayByIDRequestVO& vo) {
  CircleService::Post(CircleService::kGetWhoLookedMe, {vo.roleId, vo.serverId}, [this](const std::string& body) {
    myCircleSeeMeList = CircleReply(body).Records<LookInfo>();
    SendNotification(NotificationConstant::UPDATE_SEEMEDATA, myCircleSeeMeList);
  });
}

void CircleProxy::SendGetRank(const SendGetRankVO& vo) {
  CircleService::Post(CircleService::kGetRank, {vo.id, vo.roleId, vo.serverId}, [](const std::string& body) {
    // The ranking isn't stored here; it exists only in the notification.
    SendNotification(NotificationConstant::UPDATE_CIRCLE_RANK_DATA, CircleReply(body).Ranking());
  });
}

void CircleProxy::roleLevelUp(std::int64_t roleId, int serverId, int Level) {
  CircleService::Post(CircleService::kRoleLevelUp, {roleId, serverId, Level});
}

// Albums.

void CircleProxy::SendUploadPhotos(const SenduploadPhotosVO& vo) {
  // The form's photo1 field carries this key, while the bytes go to the storage under the same
  // key.
  const std::string key = GetGuid();
  CircleService::Post(CircleService::kUploadPhotos, {vo.roleId, vo.serverId, vo.site, key},
                      {this, &CircleProxy::PhotoUploaded});
  AliCloudOSS::Instance().PutObject(key, vo.photo1);
}

void CircleProxy::PhotoUploaded(const std::string& body) {
  const CircleReply reply(body);
  // After a refusal the known album is left untouched.
  if (!reply.Succeeded()) return Tip(21800361);
  myPhotoInfo->photoAddr = reply.Text("photoAddr");
  // The addresses are separated by commas. "a" has none, so it is the only photo and avator
  // becomes 0; "a,b" has one, and avator keeps its value.
  const bool onlyOne = myPhotoInfo->photoAddr.find(',') == std::string::npos;
  if (onlyOne) myPhotoInfo->avator = 0;
  SendNotification(NotificationConstant::UPLOAD_PHOTO_SUC);
}

void CircleProxy::SendDeletePhotos(std::int64_t roleId, int servereId, int site) {
  // The stored album isn't changed here. Listeners to the notification have to bring it up to
  // date.
  CircleService::Post(CircleService::kDeletePhotos, {roleId, servereId, site},
                      CircleVerdict(NotificationConstant::DELETE_PHOTOSUC, 21800363));
}

void CircleProxy::ChangeAvator(std::int64_t roleId, int servereId, int site) {
  CircleService::Post(CircleService::kChangeAvator, {roleId, servereId, site},
                      CircleVerdict(NotificationConstant::CHANGE_AVATORSUC, 21800362));
}

void CircleProxy::SendGetPhotoInfo(std::int64_t roleId, const std::string& serverId, std::int64_t oppositeRoleId,
                                   const std::string& oppositeServerId) {
  const auto take = [this](const std::string& body) {
    if (text::IsBlank(body)) return;
    const CircleReply reply(body);
    // A JSON null means there is no album to read, and Album would raise on its missing keys, so
    // the former one is kept. The flag is read when the reply arrives. No notification follows.
    if (!reply.IsNull()) (getMyDataOrOtherData ? myPhotoInfo : otherPhotoInfo) = reply.Album();
  };
  CircleService::Post(CircleService::kGetPhotoInfo, {roleId, serverId, oppositeRoleId, oppositeServerId}, take);
}

void CircleProxy::SendPhotoZan(const ZanPhotoVO& vo) {
  // No tip is given for a refusal, unlike with the other album actions that use CircleVerdict.
  CircleService::Post(CircleService::kPhotoZan,
                      {vo.myRoleId, vo.myServerId, vo.name, vo.level, vo.clan, vo.avator, vo.oppositeRoleId,
                       vo.oppositeServerId, vo.site},
                      CircleVerdict(NotificationConstant::ZAN_HEAD_SUC));
}

void CircleProxy::SendGetPhotoZanInfo(std::int64_t roleId, int serverId) {
  CircleService::Post(CircleService::kGetPhotoZanInfo, {roleId, serverId}, [this](const std::string& body) {
    if (text::IsBlank(body)) return;
    ZanHeadList = CircleReply(body).AlbumLikers();
    // The notification carries no data, so ZanHeadList must be filled before it is sent.
    SendNotification(NotificationConstant::GTE_PHOTOZANINFO_SUC);
  });
}

// Signatures.

void CircleProxy::SendSignWords(const SendSignRequestVO& vo) {
  CircleService::Post(CircleService::kSignWords, {vo.roleId, vo.serverId, vo.words});
}

void CircleProxy::SendSignVoice(const SendSignRequestVO& vo) {
  // The same key goes into the form's url field and names the voice in the storage.
  const std::string key = GetGuid();
  CircleService::Post(CircleService::kSign, {vo.roleId, vo.serverId, key, vo.voiceSeconds},
                      CircleVerdict(NotificationConstant::SEND_SIGNSUC));
  AliCloudOSS::Instance().PutObject(key, vo.voice);
}

void CircleProxy::SendDeleteSign(std::int64_t roleId, int serverId) {
  CircleService::Post(CircleService::kDeleteSign, {roleId, serverId}, [this](const std::string& body) {
    // The local voice and its address are cleared only once the service has confirmed, so a
    // refusal leaves both usable.
    if (!CircleReply(body).Succeeded()) return;
    mySignVoice.clear();
    mySignVoiceInfo->sighAddr.clear();
    SendNotification(NotificationConstant::DELETE_SIGNSUC);
  });
}

void CircleProxy::SendGetSignWords(std::int64_t roleId, const std::string& serverId,
                                   Delegate<Ptr<SignInfoVO>> returnSign) {
  // With a callback the signature goes to the caller alone: nothing is stored or announced, and
  // the caller is answered even on failure. Without one, TakeSignature stores and announces it.
  if (returnSign)
    return AskCircle(CircleService::kGetSignInfo, {roleId, serverId}, &CircleReply::Signature, returnSign);
  CircleService::Post(CircleService::kGetSignInfo, {roleId, serverId}, {this, &CircleProxy::TakeSignature});
}

void CircleProxy::TakeSignature(const std::string& body) {
  // A refusal gives an empty signature, which replaces the stored one and is announced like any
  // other.
  const auto signature = CircleReply(body).Signature();
  (getMyDataOrOtherData ? mySignVoiceInfo : otherSignVoiceInfo) = signature;
  SendNotification(getMyDataOrOtherData ? NotificationConstant::UPDATA_MYSIGN : NotificationConstant::UPDATA_OTHERSIGN,
                   signature);
}

void CircleProxy::getSingVoice(const std::string& url) {
  if (!engine::Web::IsRemote(url)) return;  // another player gave it
  // The flag is read when the bytes arrive, so it must still point to the player whose voice was
  // asked for.
  const auto take = [this](const std::string& bytes) {
    (getMyDataOrOtherData ? mySignVoice : otherSignVoice) = VoiceProcess::SetData(bytes);
  };
  HttpUtility::Instance()->sendHttpGetRequest(url, take, {});
}

}  // namespace G
