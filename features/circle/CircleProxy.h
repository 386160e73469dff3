#pragma once

#include "features/circle/CircleRequests.h"
#include "features/circle/CircleVO.h"
#include "features/circle/NoticesInfo.h"
#include "features/circle/PersonalInfoVO.h"
#include "framework/ModelProxy.h"
#include "util/BuildingConfig.h"
#include "util/DateTime.h"
#include "util/IdNumberVo.h"

namespace G {

struct SendGetRankVO;

// The friends' circle: posts, albums and signatures from its web service, profiles and gifts from the game server.
// A callback belongs to its own request, and gets none (-1 for a comment) when that fails, is refused or can't
// be read.
class CircleProxy : public ModelProxy {
 public:
  using Feed = List<Ptr<CircleContentVO>>;
  static constexpr char NAME[] = "CircleProxy";
  static constexpr int kReplace = 0, kAppend = 2;   // values of `updateType`
  static constexpr int kUpload = 1, kDownload = 2;  // kinds of storage credentials

  static inline std::string circleUrl = BuildingConfig::CIRCLE_URL;  // until the game server names its own
  static inline bool CircleNew = false;                              // there are notices not yet looked at
  static inline std::int64_t wantedProfile = 0;                      // whose was asked for last

  // Set before a request, they say what becomes of its reply.
  int updateType = kReplace;
  bool showMyCircleSaysOrMySays = false;  // which feed is reloaded after a post
  bool getMyDataOrOtherData = true;

  SendShareWordsRequesetVO sendShareWords;  // the post being written
  OrderedMap<std::string, AtPeopleVO> atPeopleVoDic;

  Feed circleContentVoList = NoPosts(), squareSayContentVolist = NoPosts();
  Feed mySayContentVolist = NoPosts(), otherSayContentVolist = NoPosts();
  List<NoticesInfo> myCircleMessageList = std::vector<NoticesInfo>();
  List<LookInfo> myCircleSeeMeList = std::vector<LookInfo>();

  Ptr<PhotoInfo> myPhotoInfo = New<PhotoInfo>(), otherPhotoInfo = New<PhotoInfo>();
  std::vector<PhotoZanInfoVO> ZanHeadList;
  Ptr<SignInfoVO> mySignVoiceInfo = New<SignInfoVO>(), otherSignVoiceInfo = New<SignInfoVO>();
  std::vector<Ref<Sprite>> myPhotoList, otherPhotoList;  // kept for the windows
  std::vector<float> mySignVoice, otherSignVoice;

  Ptr<PersonalInfoVO> personalInfoVo = New<PersonalInfoVO>(), otherInfoVo = New<PersonalInfoVO>();
  std::vector<ReceiveGiftVO> receiveGiftRecordVolist;  // of one item
  std::vector<SplitVO> receiveGiftVolist, Medaolist;
  std::vector<SplitVO> GiftPoslist = FreePositions(kGiftPositions), OtherGiftPoslist = FreePositions(kGiftPositions);
  std::vector<SplitVO> MedaPoslist = FreePositions(kMedalPositions);

  CircleProxy() : ModelProxy(NAME) {}
  static Ref<CircleProxy> Instance();
  void Reset() override { CircleNew = false; }  // the feeds stay until the next answers

  static std::string getCircleUrl(std::string_view httpName) { return circleUrl + std::string(httpName); }
  static int GetServerID();
  static std::string CheckConstell(std::string_view mon, std::string_view days);  // the sign of the zodiac

  // Posts.

  // Asks for the newest posts of a role.
  static SendGetSomeOneSaysRequestVO PostsOf(std::int64_t roleId, std::string serverId, std::string roleName);
  void SendShareWords(Delegate<> failed = {});
  void sendGetCircleSaysData(const GetCircleDataRequestVO& vo);
  void getSomeOneSays(const SendGetSomeOneSaysRequestVO& vo);
  void getWorldCircleData(const SendGetWorldsSaysRequestVO& vo);
  static void getSayById(int id);
  static void getSaysComments(const std::string& sayId, const std::string& beginId,
                              Delegate<List<CommentInfoVO>> getCommentSuc);
  static void getNewestSayByID(const SendGetNewestSayByIDRequestVO& vo,
                               Delegate<Ptr<CircleContentVO>> returnNewwestSay);
  static void SendZan(const SendZanRequestVO& vo);
  static void SendCommen(const SendCommentRequestVO& vo, Delegate<int> comSuc);
  static void SenddeleteShare(const SenddeleteShareVO& vo);
  static void SendDeleteComment(int commentid, std::int64_t roleId, int serverId);

  // Other players.

  static bool Follows(std::int64_t roleId);  // whether the player does
  static void SendConcernRequest(const SendConCernRequestVO& vo);
  static void SendCancelConcernRequest(const SendConCernRequestVO& vo);
  static void SendStepOnRequest(const SendConCernRequestVO& vo);
  static void SendGivenGift(const SendGiftVO& vo);
  static void SendGetCircleNewMessage(std::int64_t roleId, int serverId);
  void SendGetMyMessageDataRequest(std::int64_t roleId, int serverId);
  void SendGetWhoLookedMe(const SendGetNewestSayByIDRequestVO& vo);
  static void SendGetRank(const SendGetRankVO& vo);
  static void roleLevelUp(std::int64_t roleId, int serverId, int Level);

  // Albums.

  void SendUploadPhotos(const SenduploadPhotosVO& vo);
  static void SendDeletePhotos(std::int64_t roleId, int servereId, int site);
  static void ChangeAvator(std::int64_t roleId, int servereId, int site);
  void SendGetPhotoInfo(std::int64_t roleId, const std::string& serverId, std::int64_t oppositeRoleId,
                        const std::string& oppositeServerId);
  static void SendPhotoZan(const ZanPhotoVO& vo);
  void SendGetPhotoZanInfo(std::int64_t roleId, int serverId);

  // Signatures.

  static void SendSignWords(const SendSignRequestVO& vo);
  static void SendSignVoice(const SendSignRequestVO& vo);
  void SendDeleteSign(std::int64_t roleId, int serverId);
  // Without a callback the signature is kept and announced.
  void SendGetSignWords(std::int64_t roleId, const std::string& serverId, Delegate<Ptr<SignInfoVO>> returnSign = {});
  void getSingVoice(const std::string& url);

  // The game server.

  static void SendSomeOneCircleBaseData(std::int64_t roleId);
  static void ChangeHeadIcon(const std::string& url);
  static void GetGiftInfo(std::int64_t roleId);
  static void ChangeGiftInfo(const std::string& changeInfo);
  static void GetReceiveGiftRecord(int itemId);
  static void Receive();

  // Media. They go to the cloud store, and only their keys to the service.

  static std::string GetGuid();
  void SendGetAliyunToken(int type);  // after the first reply both kinds are renewed by themselves
  static void SendGetAliyunUrl(const std::string& guid, Delegate<const std::string&> callback);

 private:
  static constexpr int kGiftPositions = 10, kMedalPositions = 8;

  static Feed NoPosts() { return std::vector<Ptr<CircleContentVO>>(); }
  static std::vector<SplitVO> FreePositions(int count);

  void SaySuc();
  void AskPosts(const SendGetSomeOneSaysRequestVO& vo, bool mine);
  void TakePage(Feed& feed, std::string_view body, const NoteName<Feed>& announcement) const;
  void TakeRolePage(const std::string& body, bool mine);
  void PhotoUploaded(const std::string& body);
  void TakeSignature(const std::string& body);

  // Each gives the new keys, and nothing without bytes.
  static std::string Upload(const std::string& bytes);
  static std::string Upload(const SendShareWordsRequesetVO::Photos& photos);
  void GetAliyunTokenSuc(const std::string& body);
  void UpdateTime();

  bool renewing_ = false;           // new credentials are on their way
  DateTime lastTime, lastRenewal_;  // when they last came, and when they were last asked for
};

}  // namespace G
