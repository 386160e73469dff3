/*
 * Checks the requests of the friends' circle, the lists and records built from the answers, and
 * the announcements that follow. The fixture's handler turns each post into one line of text and
 * returns the current answer, so a test typically sets an answer, calls the model and then looks
 * at the model or at what was heard. Two flags steer where results go: updateType chooses between
 * replacing and appending, and getMyDataOrOtherData between the player's own data and somebody
 * else's. The last tests feed the model through game messages instead of the web.
 */
#include "config/helpers/GameApp.h"
#include "engine/device/Web.h"
#include "features/circle/CircleProxy.h"
#include "features/circle/OwnNotes.h"
#include "features/circle/RankDataVO.h"
#include "features/friends/FriendFunctionProxy.h"
#include "login/UserPersistentData.h"
#include "net/AliCloudOSS.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/GameTest.h"
#include "tests/GiveRole.h"
#include "tests/Heard.h"
#include "ui/helpers/KitLite.h"
#include "util/Text.h"

namespace G {
namespace friends_circle_test {

namespace N = NotificationConstant;
using Feed = CircleProxy::Feed;
using Pairs = std::vector<SplitVO>;
using Ids = std::vector<int>;

class FriendsCircle : public GameTest {
 protected:
  FriendsCircle() {
    // The friend requests and the reload after a post take no ids from their caller; they use this
    // role and the saved server 77, which therefore show up in the expected lines.
    GiveRole({.clan = 4, .level = 30});
    const auto account = UserPersistentData::Get();
    account->newServerId = 77;
    UserPersistentData::Save(account);
    CircleProxy::circleUrl = "http://circle/";
    Web::On(CircleProxy::circleUrl, [this](const WebCall& call) {
      std::string line = call.address.substr(CircleProxy::circleUrl.size());
      // A plain fetch, such as that of a voice, has no fields at all and is logged as its bare
      // address. Media keys are new each time, so they are masked to make the line comparable.
      for (const auto& [name, value] : call.fields.value_or(Web::Pairs())) line += " " + name + "=" + Masked(value);
      posted_.push_back(line);
      return answer;
    });
  }

  // What has been posted since the last call, a line each.
  std::string Posted() {
    Settle();
    // Taking the list empties it, so every check sees only the posts made since the one before.
    return text::Join(std::exchange(posted_, {}), "\n");
  }
  // Lets all that is on its way be answered like this.
  void Answer(std::string body) {
    // Replaces the whole answer, and with it the failing status that the fixture starts with. The
    // posts made are discarded, so a test that wants to see them has to set answer itself and call
    // Posted.
    answer = {std::move(body)};
    Posted();
  }
  // With "KEY" for each media key, which must be new.
  std::string Masked(std::string value) {
    // Lower-case hexadecimal in groups of 8, 4, 4, 4 and 12.
    constexpr std::string_view kShape = "xxxxxxxx-xxxx-xxxx-xxxx-xxxxxxxxxxxx";
    const auto fits = [](char c, char shape) { return shape == '-' ? c == '-' : std::isxdigit(c) && !std::isupper(c); };
    // Each round replaces the first key left. The loop ends because "KEY" can't match the shape
    // itself. A key that was seen before in the same test fails the check, since two media under
    // one key would overwrite each other.
    while (const auto key = std::ranges::search(value, kShape, fits)) {
      EXPECT_TRUE(keys_.emplace(key.begin(), key.end()).second);
      value.replace(key.begin(), key.end(), "KEY");
    }
    return value;
  }
  // Builds a feed's answer: every record is a JSON text inside the JSON. The empty and the blank
  // text stand for an entry without likes or comments and must be accepted as such.
  static std::string Page(const Ids& ids) {
    Json page = Json::List();
    for (const int id : ids)
      page.Add(Json().Set("say", Json().Set("id", id).Write()).Set("zan", "").Set("comment", " "));
    return page.Write();
  }
  static Ids IdsOf(const Feed& feed) {
    Ids ids;
    for (const auto& entry : feed) ids.push_back(entry->sayInfoVo.id);
    return ids;
  }
  // Every value is its name followed by the type, such as "token1", so a check can tell which
  // reply a stored value came from.
  static std::string Credentials(const std::string& type) {
    Json reply = Json().Set("type", type);
    for (const char* key : {"endpoint", "accessKeyId", "accessKeySecret", "token", "bucketName"})
      reply.Set(key, key + type);
    return reply.Write();
  }
  std::string PostedAt(int seconds) {
    // The clock counts milliseconds.
    GameApp::SetCurrentTime(kNow + seconds * 1000);
    Settle();
    return Posted();
  }

  CircleProxy& model = *CircleProxy::Instance();
  // Until a test assigns something else, every request fails.
  WebAnswer answer{.status = 500};

 private:
  std::vector<std::string> posted_;
  std::set<std::string> keys_;
};

TEST_F(FriendsCircle, EachActionPostsItsForm) {
  // Nearly every argument differs from its neighbours, so two swapped fields would show in the
  // lines below.
  model.sendGetCircleSaysData({1, "s", "b", "t"});
  model.getSomeOneSays({1, "ms", 2, "s", "n", "b", "t", "c", "l"});
  model.getWorldCircleData({"si", "s", "t", "b", "c", "to"});
  model.getSayById(5);
  model.getSaysComments("5", "6", {});
  model.getNewestSayByID({1, "s"}, {});
  model.SendZan({"5", 1, "s", "n", "g", "c", "l"});
  model.SendCommen({"5", 1, "s", "n", "g", "w", "tc", "tn", "ts", "c", "l"}, {});
  model.SenddeleteShare({1, "s", "5"});
  model.SendDeleteComment(6, 1, 2);
  FriendFunctionProxy::Instance()->SendAddOneFriend(8);
  FriendFunctionProxy::Instance()->SendDelOneFriend(9);
  model.SendStepOnRequest({1, "ms", "o", "os"});
  model.SendGivenGift({1, "s", "i", "h", "n", "c"});
  model.SendUploadPhotos({1, "s", "3", "bytes"});
  model.SendDeletePhotos(1, 2, 3);
  model.ChangeAvator(1, 2, 3);
  model.SendGetPhotoInfo(1, "s", 2, "os");
  model.SendPhotoZan({1, "ms", "n", "l", "c", "a", 2, "os", "3"});
  model.SendGetPhotoZanInfo(1, 2);
  model.SendSignWords({1, "s", "w", "bytes", "9"});
  model.SendSignVoice({1, "s", "w", "bytes", "9"});
  model.SendDeleteSign(1, 2);
  model.SendGetSignWords(1, "s");
  model.SendGetCircleNewMessage(1, 2);
  model.SendGetMyMessageDataRequest(1, 2);
  model.SendGetWhoLookedMe({1, "s"});
  model.SendGetRank({"i", 1, "s"});
  model.roleLevelUp(1, 2, 3);
  model.SendGetAliyunToken(2);
  model.SendGetAliyunUrl("k", {});
  // The names are pinned as they are sent, including uneven ones such as roleid in zan and
  // oppsiteClan in sendGift. Photos and recordings appear as keys only; their bytes aren't part of
  // the form.
  EXPECT_EQ(Posted(), R"(getSays roleId=1 serverId=s type=t beginId=b
getSomeOneSays myRoleId=1 myServerId=ms roleId=2 serverId=s roleName=n type=t beginId=b myClan=c myLevel=l
getWorldSays site=si serverId=s type=t beginId=b city=c topic=to
getSayById sayId=5
getSayComments sayId=5 beginId=6
getRoleLastSay roleId=1 serverId=s
zan sayId=5 roleid=1 serverId=s name=n guildname=g clan=c level=l
comment sayId=5 roleId=1 serverId=s name=n guildname=g comments=w toCommentId=tc toRoleName=tn toRoleServerId=ts clan=c level=l
deleteShare roleId=1 serverId=s sayId=5
deleteComment id=6 roleId=1 serverId=2
attention myRoleId=7000000001 myServerId=77 oppositeId=8 oppositeServerId=77
deleteAttention myRoleId=7000000001 myServerId=77 oppositeId=9 oppositeServerId=77
step myRoleId=1 myServerId=ms oppositeId=o oppositeServerId=os
sendGift roleId=1 serverId=s itemId=i hits=h name=n oppsiteClan=c
uploadPhotos roleId=1 serverId=s site=3 photo1=KEY
deletePhotos roleId=1 serverId=2 site=3
changeAvator roleId=1 serverId=2 site=3
getPhotoInfo myRoleId=1 myServerId=s oppositeRoleId=2 oppositeServerId=os
photoZan myRoleId=1 myServerId=ms name=n level=l clan=c avator=a oppositeRoleId=2 oppositeServerId=os site=3
getPhotoZanInfo roleId=1 serverId=2
signWords roleId=1 serverId=s words=w
sign roleId=1 serverId=s url=KEY voiceSeconds=9
deleteSign roleId=1 serverId=2
getSignInfo roleId=1 serverId=s
getNoLookedNotice roleId=1 serverId=2
getNotices roleId=1 serverId=2
getWhoLookedMe roleId=1 serverId=s
getRank id=i roleId=1 serverId=s
roleLevelUp roleId=1 serverId=2 level=3
getToken type=2
getFileUrl key=k)");
}

TEST_F(FriendsCircle, APostNamesItsMediaByKeysAndReloadsAFeed) {
  auto& post = model.sendShareWords;
  // A cover and a small photo alone are no content: the post is refused with a tip and nothing is
  // sent.
  post = {.videoPic = "cover", .smallPhotoDic = {{0, "small"}}};
  model.SendShareWords();
  EXPECT_EQ(Tips(), TextOf(21800360));
  EXPECT_EQ(Posted(), "");

  post = {1, "n", "l", "c", "s", "t", "", "a", "to", "ci", "", "", "cover", "0", {{3, "one"}, {1, "two"}}};
  model.SendShareWords();
  // Photos are joined by a bar. In video the clip's key stands before the bar and the cover's
  // behind it, so a cover alone gives "|KEY" and a clip alone "KEY|".
  EXPECT_EQ(Posted(),
            "shareSay roleId=1 name=n level=l clan=c serverId=s type=t words= at=a topic=to city=ci voice= "
            "voiceSecond=0 photos=KEY|KEY, video=|KEY");

  // The same body answers the post and the reload that follows it. After the failed post above
  // there was no reload.
  answer = {Page({4})};
  // Both flags are set against the reload on purpose. It has to switch back to replacing, and its
  // page has to land in the player's own list although the flag points to the other one.
  model.updateType = CircleProxy::kAppend;
  model.getMyDataOrOtherData = false;  // by now the player looks at somebody else's posts
  post = {.voice = "voice", .video = "video", .voiceSecond = "3"};
  model.SendShareWords();
  Settle();
  EXPECT_TRUE(Posted().ends_with(
      "voice=KEY voiceSecond=3 photos= video=KEY|\ngetSomeOneSays myRoleId=7000000001 myServerId=77 roleId=7000000001 "
      "serverId=77 roleName=云中鹤 type=1 beginId=0 myClan=4 myLevel=" +
      KitLite::GetLevelString(30, false)));
  EXPECT_EQ(model.updateType, CircleProxy::kReplace);
  EXPECT_TRUE(!model.mySayContentVolist->empty() && model.otherSayContentVolist->empty());

  // With this flag the circle's feed is reloaded in place of the player's own posts, again from
  // the start with beginId 0.
  model.showMyCircleSaysOrMySays = true;
  model.SendShareWords();
  Settle();
  EXPECT_TRUE(Posted().ends_with("\ngetSays roleId=7000000001 serverId=77 type=1 beginId=0"));
}

TEST_F(FriendsCircle, APageReplacesItsFeedOrIsAppended) {
  const struct {
    std::function<void()> ask;
    const Feed& feed;
    std::string_view announcement;
    bool mine;
    // How often the feed is announced after a page of type 0, 2 and 1, in the order in which the
    // loop sends them.
    Ids times;
  } feeds[] = {
      {[&] { model.sendGetCircleSaysData({}); },
       model.circleContentVoList,
       N::UPDATE_CIRCLE_SAYS_DATA,
       true,
       {1, 1, 1}},
      {[&] { model.getWorldCircleData({}); },
       model.squareSayContentVolist,
       N::UPDATE_SQUARE_SAYS_DATA,
       true,
       {1, 1, 1}},
      {[&] { model.getSomeOneSays({}); }, model.mySayContentVolist, N::UPDATE_MY_SAYS_DATA, true, {1, 2, 0}},
      {[&] { model.getSomeOneSays({}); }, model.otherSayContentVolist, N::UPDATE_OTHER_SAYS_DATA, false, {1, 2, 0}},
  };
  for (const auto& [ask, feed, announcement, mine, times] : feeds) {
    SCOPED_TRACE(announcement);
    Heard heard(announcement);
    model.getMyDataOrOtherData = mine;
    // A stale entry, which the first page has to remove.
    feed->push_back(New<CircleContentVO>());
    Ids announced;
    // Type 0 replaces the feed with 9, type 2 appends 8 and 7, and type 1 leaves it as it is, so 6
    // doesn't appear.
    for (const auto& [type, page] : {std::pair{0, Ids{9}}, {2, Ids{8, 7}}, {1, Ids{6}}}) {
      model.updateType = type;
      ask();
      Answer(Page(page));
      const auto bodies = heard.Take<Feed>();
      // Counts the announcements that carry this very list, since a feed is compared as a pointer.
      // An append to somebody's posts is announced twice and a page of type 1 not at all, while
      // the circle and the square announce each page once.
      announced.push_back(static_cast<int>(std::ranges::count(bodies, feed)));
    }
    EXPECT_EQ(IdsOf(feed), (Ids{9, 8, 7}));
    EXPECT_EQ(announced, times);
  }
}

TEST_F(FriendsCircle, AnEntryHoldsItsRecordsAsTexts) {
  // The three parts are texts that have to be parsed a second time. The role id doesn't fit into
  // 32 bits, and the empty record among the comments must do no harm.
  const std::string body = Json()
                               .Set("say", R"({"id":5,"roleId":7000000002,"words":"晴","zanNum":1,"new":0})")
                               .Set("zan", R"([{"sayId":5,"name":"甲"}])")
                               .Set("comment", R"([{"saysId":5,"comments":"好"},{}])")
                               .Write();
  Heard shown(N::SHOW_MYMESSAGEINFO);
  // The blank reply means there is no such entry and announces nothing, so one entry is heard for
  // two requests.
  for (const std::string& reply : {std::string(" "), body}) {
    model.getSayById(5);
    Answer(reply);
  }
  const auto entries = shown.Take<Ptr<CircleContentVO>>();
  ASSERT_EQ(entries.size(), 1);
  EXPECT_EQ(entries[0]->sayInfoVo.roleId, 7000000002);
  EXPECT_EQ(entries[0]->sayInfoVo.words, "晴");
  EXPECT_EQ(entries[0]->zanInfoVoList.at(0).name, "甲");
  EXPECT_EQ(entries[0]->commentInfoVoList.at(0).comments, "好");

  Ptr<CircleContentVO> newest;
  model.getNewestSayByID({}, [&](Ptr<CircleContentVO> entry) { newest = entry; });
  Answer(body);
  EXPECT_EQ(newest->sayInfoVo.id, 5);
  // The newest post is read from its "say" part only; the likes in the same body are left out.
  EXPECT_TRUE(newest->zanInfoVoList.empty());
}

TEST_F(FriendsCircle, OnlyTheTextTrueIsASuccess) {
  const std::tuple<std::function<void()>, std::string_view, std::string> actions[] = {
      {[&] { model.SendUploadPhotos({}); }, N::UPLOAD_PHOTO_SUC, TextOf(21800361)},
      {[&] { model.ChangeAvator(1, 2, 3); }, N::CHANGE_AVATORSUC, TextOf(21800362)},
      {[&] { model.SendDeletePhotos(1, 2, 3); }, N::DELETE_PHOTOSUC, TextOf(21800363)},
      {[&] { model.SendPhotoZan({}); }, N::ZAN_HEAD_SUC, ""},
      {[&] { model.SendSignVoice({}); }, N::SEND_SIGNSUC, ""},
      {[&] { model.SendDeleteSign(1, 2); }, N::DELETE_SIGNSUC, ""},
  };
  for (const auto& [send, announcement, tip] : actions) {
    Heard heard(announcement);
    // A JSON true counts as a refusal; the service reports success as the text "true". The first
    // three actions tell the player about a refusal, the others stay quiet.
    for (const Json& success : {Json(true), Json("true")}) {
      send();
      Answer(Json().Set("success", success).Set("photoAddr", "k").Write());
      const bool refused = success == Json(true);
      EXPECT_EQ(heard.Times(), refused ? 0 : 1) << announcement;
      EXPECT_EQ(Tips(), refused ? tip : "") << announcement;
    }
  }
}

TEST_F(FriendsCircle, AlbumsAndTheirLikersAreKept) {
  const std::string album = R"({"roleId":"7000000002","serverId":77,"addrs":"a,b","avator":"1","number1":11,
                                "number2":12,"number3":13,"number4":14,"number5":15,"zan":"z"})";
  // The album gives the role id as text and the server as a number, and both are converted. The
  // replies "null" and nothing at all must leave the album that is already held.
  for (const std::string& reply : {album, std::string("null"), std::string()}) {
    model.SendGetPhotoInfo(1, "s", 1, "s");
    Answer(reply);
  }
  // Refers to the model's own object, so the uploads below are seen through it.
  const PhotoInfo& mine = *model.myPhotoInfo;
  EXPECT_EQ(std::tie(mine.roleId, mine.serverId, mine.photoAddr, mine.number1, mine.number5, mine.zan),
            std::tuple(7000000002, "77", "a,b", 11, 15, "z"));
  // An upload returns the complete list of photos. The avatar at 1 stays valid with three photos
  // and falls back to 0 when just one is left.
  for (const auto& [keys, avator] : {std::pair{"a,b,c", 1}, {"c", 0}}) {
    model.SendUploadPhotos({});
    Answer(Json().Set("success", "true").Set("photoAddr", keys).Write());
    EXPECT_EQ(std::tie(mine.photoAddr, mine.avator), std::tuple(keys, avator));
  }
  model.getMyDataOrOtherData = false;
  model.SendGetPhotoInfo(1, "s", 2, "s");
  Answer(album);
  // The other role's album is "a,b", while the player's own is still "c" from the upload.
  EXPECT_EQ(model.otherPhotoInfo->photoAddr + model.myPhotoInfo->photoAddr, "a,bc");

  Heard liked(N::GTE_PHOTOZANINFO_SUC);
  const auto likers = Json().Add(R"({"roleId":8,"serverId":"2","name":"甲","level":30,"clan":4,"avator":"k"})").Write();
  // The second identical reply replaces the likers and doesn't add to them. The empty one is not
  // announced and leaves the list as it was.
  for (const std::string& reply : {likers, likers, std::string()}) {
    model.SendGetPhotoZanInfo(1, 2);
    Answer(reply);
  }
  EXPECT_EQ(liked.Times(), 2);
  ASSERT_EQ(model.ZanHeadList.size(), 1);
  const auto& liker = model.ZanHeadList[0];
  EXPECT_EQ(std::tie(liker.roleId, liker.serverId, liker.level, liker.clan), std::tuple(8, 2, 30, 4));
}

TEST_F(FriendsCircle, ASignatureIsKeptUnlessACallbackTakesIt) {
  const std::string signature =
      R"({"success":"true","id":1,"roleId":8,"serverId":2,"words":"侠","sighAddr":"k","time":"3","dateTime":4})";
  Heard mine(N::UPDATA_MYSIGN), other(N::UPDATA_OTHERSIGN);
  Ptr<SignInfoVO> taken;
  // The callback gets the signature and nothing is announced. Numbers are read from texts too: "3"
  // becomes 3.
  model.SendGetSignWords(8, "2", [&](Ptr<SignInfoVO> sign) { taken = sign; });
  Answer(signature);
  EXPECT_EQ(std::tie(taken->id, taken->serverId, taken->time, taken->dateTime), std::tuple(1, 2, 3, 4));
  EXPECT_EQ(mine.Times(), 0);

  model.SendGetSignWords(8, "2");
  Answer(signature);
  // The announcement carries the same object that the model keeps.
  EXPECT_EQ(mine.Take<Ptr<SignInfoVO>>(), std::vector{model.mySignVoiceInfo});
  model.getSingVoice("http://circle/k");
  // Four bytes are one float, low byte first: 00 00 80 3f is 1.
  Answer(std::string("\0\0\x80\x3f", 4));
  EXPECT_EQ(model.mySignVoice, std::vector{1.0f});
  model.getSingVoice("version.txt");
  Settle();
  EXPECT_EQ(model.mySignVoice, std::vector{1.0f}) << "a file of the app is no voice";
  // A successful deletion drops the voice and its address but keeps the words.
  model.SendDeleteSign(8, 2);
  Answer(signature);
  EXPECT_TRUE(model.mySignVoice.empty());
  EXPECT_EQ(model.mySignVoiceInfo->words + model.mySignVoiceInfo->sighAddr, "侠");

  model.getMyDataOrOtherData = false;
  model.SendGetSignWords(8, "2");
  // A refusal still announces a signature, an empty one with id 0, so that the viewer doesn't go
  // on showing that of another role.
  Answer(R"({"success":"false"})");
  EXPECT_EQ(other.Take<Ptr<SignInfoVO>>().at(0)->id, 0);
}

TEST_F(FriendsCircle, NoticesVisitorsAndTheRankingAreAnnounced) {
  Heard news(N::CIRCLE_NEW), notices(N::UPDATE_MYMESSAGEDATA), visitors(N::UPDATE_SEEMEDATA);
  Heard ranking(N::UPDATE_CIRCLE_RANK_DATA);
  // The reply is compared exactly: a line break behind "true" already means nothing new.
  for (const auto& [reply, isNew] : {std::pair{"true", true}, {"true\n", false}}) {
    model.SendGetCircleNewMessage(1, 2);
    Answer(reply);
    EXPECT_EQ(CircleProxy::CircleNew, isNew);
  }
  Receive(ProtocolOut::CMD_FRIEND_ZONE_NOTICE);
  EXPECT_EQ(news.Times(), 2);

  model.SendGetMyMessageDataRequest(1, 2);
  model.SendGetWhoLookedMe({});
  // Both requests are still waiting and get the same body; each takes the field that it knows.
  Answer(R"([{"sayId":5,"stepNumber":6}])");
  EXPECT_EQ(notices.Take<List<NoticesInfo>>().at(0).at(0).sayId, 5);
  EXPECT_EQ(visitors.Take<List<LookInfo>>().at(0).at(0).stepNumber, 6);

  model.SendGetRank({});
  // The ranking is again a text inside the answer, and the own rank is a number given as text.
  Answer(R"({"rankData":"[{\"score\":9}]","myRank":"3","myWeekHits":4,"myAllHits":5})");
  const auto rank = ranking.Take<Ptr<RankDataVO>>().at(0);
  EXPECT_EQ(std::tie(rank->rankDataList.at(0).score, rank->myRank, rank->myWeekHits, rank->myAllHits),
            std::tuple(9, 3, 4, 5));
}

TEST_F(FriendsCircle, CredentialsAreRenewedEvery25MinutesAndAfterAFailure) {
  for (const char* type : {"1", "2"}) {
    // Type 1 is requested both times, so it is the reply's type that decides where the keys go: 1
    // fills those for uploads, 2 those for downloads. The endpoint and the bucket are shared, and
    // the later reply wins.
    model.SendGetAliyunToken(1);
    Answer(Credentials(type));
  }
  using Store = AliCloudOSS;
  EXPECT_EQ(text::Join({Store::endpoint, Store::bucketName, Store::accessKeyIdUpload, Store::accessKeySecretUpload,
                        Store::securityTokenUpload, Store::accessKeyIdDownload, Store::accessKeySecretDownload,
                        Store::securityTokenDownload},
                       " "),
            "endpoint2 bucketName2 accessKeyId1 accessKeySecret1 token1 accessKeyId2 accessKeySecret2 token2");

  const std::string both = "getToken type=1\ngetToken type=2";
  answer = {.status = 500};
  EXPECT_EQ(PostedAt(1495), "");
  // 25 minutes are 1500 seconds, so nothing is due at 1495 and both types are at 1502.
  EXPECT_EQ(PostedAt(1502), both);
  EXPECT_EQ(PostedAt(1550), "");
  answer = {" "};
  // After the failure at 1502 nothing is asked at 1550, 48 seconds later, but both are at 1565.
  // The blank reply given here counts as a failure too and brings the next attempt at 1630.
  EXPECT_EQ(PostedAt(1565), both);
  answer = {Credentials("1")};
  EXPECT_EQ(PostedAt(1630), both);
  // The renewal at 1630 succeeded, and 1370 seconds later its credentials are still good.
  EXPECT_EQ(PostedAt(3000), "");
  // A clock that has been set back also causes a renewal; otherwise the next one would wait until
  // the old time is reached again.
  EXPECT_EQ(PostedAt(0), both);
}

TEST_F(FriendsCircle, AProfileGoesWhereTheFlagSays) {
  // Both profiles carry the player's own id, so only the flag can separate them.
  const auto receive = [](int serverId) {
    Receive(ProtocolOut::CMD_FRIEND_ZONE_QUREY_ONE, TestRole::kId, Varint{30}, Varint{4}, Varint{2}, Varint{5}, "星",
            "号", "生", "帮", "头", "乡", "城", "侣", "旧", "服", "谢", "_刀__剑_", Varint{6}, Varint{7}, Varint{8},
            Varint{serverId}, "名");
  };
  Heard mine(N::UPDATE_MYCIRCLE_BASEDATA), other(N::UPDATE_OTHERCIRCLE_BASEDATA);
  receive(1);
  model.getMyDataOrOtherData = false;
  receive(9);
  EXPECT_EQ(std::pair(mine.Times(), other.Times()), std::pair(1, 1));
  // For server 1 the name sent with the profile gives way to "S1"; for server 9, below, it is
  // kept.
  EXPECT_EQ(model.personalInfoVo->serverName, "S1");

  PersonalInfoVO& vo = *model.otherInfoVo;
  // Each text is a different character, so a field read out of order would change the joined
  // string.
  EXPECT_EQ(vo.constel + vo.appelation + vo.birthday + vo.gang + vo.headUrl + vo.homeTown + vo.liveCity + vo.mate +
                vo.oldName + vo.serverName + vo.thanksWords + vo.name,
            "星号生帮头乡城侣旧服谢名");
  EXPECT_EQ((Ids{vo.level, vo.clan, vo.certificate, vo.popularDegree, vo.weeklyPopDegree, vo.starCoin, vo.serverId}),
            (Ids{30, 4, 5, 6, 7, 8, 9}));
  std::string tags;
  for (const auto& tag : vo.ParseTags()) tags += "[" + tag.tip + "]";
  // The text is split at the underscores into four tags at most: two may be empty, and the fourth
  // takes the rest with the underscore in it.
  EXPECT_EQ(tags, "[][刀][][剑_]");
  EXPECT_EQ(vo.M_Sex(), TextOf(21800640));
  vo.gender = 3;
  // A gender without a name is a fault and not an empty text.
  EXPECT_THROW(vo.M_Sex(), Fault);
}

TEST_F(FriendsCircle, GiftsAndMedalsTakeTheirPositions) {
  Heard mine(N::UPDATE_EGIFT_AND_MEDALIST), other(N::UPDATE_OTHERGIFT), record(N::UPDATE_RECEIVEGIFT_RECORD);
  // Positions outside the slots are ignored: 10 and -1 for the gifts, whose last slot is 9, and 8
  // for the medals, whose last is 7.
  Receive(ProtocolOut::CMD_FRIEND_ZONE_QUERY_PRESENTSLOTS_POS, TestRole::kId, "501|2,502|3", "9|501,10|502,-1|502",
          "601|1", "7|601,8|601");
  // Here the role id in the message decides, so the gifts of role 8 go to the other lists without
  // a change of the flag.
  Receive(ProtocolOut::CMD_FRIEND_ZONE_QUERY_PRESENTSLOTS_POS, std::int64_t{8}, "503|1", "9|503", "602|1", "7|602");
  // Blank lists are announced but leave the earlier gifts and medals in place.
  Receive(ProtocolOut::CMD_FRIEND_ZONE_QUERY_PRESENTSLOTS_POS, TestRole::kId, " ", "", "", "");
  EXPECT_EQ(std::pair(mine.Times(), other.Times()), std::pair(2, 1));
  EXPECT_EQ(model.receiveGiftVolist, (Pairs{{501, 2}, {502, 3}}));
  EXPECT_EQ(model.Medaolist, (Pairs{{601, 1}}));
  // Every slot has an entry, so slot 8, which no gift was given, reads as item 0.
  EXPECT_EQ((Pairs{model.GiftPoslist.at(8), model.GiftPoslist.back(), model.OtherGiftPoslist.back(),
                   model.MedaPoslist.back()}),
            (Pairs{{8, 0}, {9, 501}, {9, 503}, {7, 601}}));

  // The values run from 1 to 7, so the expected record also shows the order in which the fields
  // are read.
  Receive(ProtocolOut::CMD_FRIEND_ZONE_GET_RECEIVE_POP_ITEMS_INFO, Varint{1}, std::int64_t{1}, Varint{2}, Varint{3},
          std::int64_t{4}, Varint{5}, "甲", Varint{6}, Varint{7});
  EXPECT_EQ(record.Times(), 1);
  const auto& gift = model.receiveGiftRecordVolist.at(0);
  EXPECT_EQ(std::tie(gift.itemId, gift.num, gift.senderId, gift.createTiem, gift.clan, gift.level),
            std::tuple(2, 3, 4, 5, 6, 7));

  model.SendSomeOneCircleBaseData(8);
  model.ChangeHeadIcon("k");
  model.GetGiftInfo(9);
  model.ChangeGiftInfo("1|2");
  model.GetReceiveGiftRecord(501);
  model.Receive();
  Settle();
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_FRIEND_ZONE_QUREY_ONE, std::int64_t{8}) &&
              WasSent(ProtocolIn::CMD_FRIEND_ZONE_CHANGE_HEAD, "k") &&
              WasSent(ProtocolIn::CMD_FRIEND_ZONE_QUERY_PRESENTSLOTS_POS, std::int64_t{9}));
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_FRIEND_ZONE_CHANGE_PRESENTSLOTS_POS, "1|2") &&
              WasSent(ProtocolIn::CMD_FRIEND_ZONE_GET_RECEIVE_POP_ITEMS_INFO, 501) &&
              WasSent(ProtocolIn::CMD_ITEM_FZONE_RECEIVE));
}

TEST_F(FriendsCircle, ADateHasItsSignOfTheZodiac) {
  // The days lie on both sides of a change of sign. The sign that begins on December 22 runs on
  // through January 19, and an impossible month 13 gets the same one.
  for (const auto& [month, day, sign] : {std::tuple{"1", "19", 21800375},
                                         {"1", "20", 21800364},
                                         {"6", "21", 21800368},
                                         {"12", "21", 21800374},
                                         {"12", "22", 21800375},
                                         {"13", "1", 21800375}}) {
    EXPECT_EQ(CircleProxy::CheckConstell(month, day), TextOf(sign)) << month << "/" << day;
  }
}

}  // namespace friends_circle_test
}  // namespace G
