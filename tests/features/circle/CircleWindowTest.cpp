/*
 * Plays the circle's web service and checks the window against it: a test lays out answers by
 * action name, presses buttons, then compares the requests posted and the texts shown. The
 * fixture's one handler records a call before it looks up the answer, so refused calls can be
 * checked as well. An answer has to be in place before the step that asks for it. Gifts, the
 * player menu and the personal card also use game messages, which go through Receive and WasSent
 * instead.
 */
#include "config/helpers/GameApp.h"
#include "engine/core/Json.h"
#include "engine/device/Web.h"
#include "engine/widgets/ScrollView.h"
#include "engine/widgets/TextInput.h"
#include "features/circle/CircleNotes.h"
#include "features/circle/OwnNotes.h"
#include "features/circle/RankDataVO.h"
#include "features/circle/card/PersonalInfoMediator.h"
#include "features/circle/feed/CircleMediator.h"
#include "features/circle/widgets/CirclePreview.h"
#include "features/friends/FriendFunctionProxy.h"
#include "features/friends/FriendNotes.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/GameTest.h"
#include "tests/GiveItem.h"
#include "tests/GiveRole.h"
#include "ui/Widgets.h"
#include "ui/dialogs/MessageBoxView.h"
#include "ui/tabs/TabStrip.h"
#include "util/Text.h"

namespace G {
namespace {

// The window, against a service that answers each action as the test has said.
class CircleWindow : public GameTest {
 protected:
  enum Tab { kFriends, kSquare, kMine, kNotices, kVisitors, kGifts, kRank, kGuest };

  CircleWindow() {
    GiveRole({.clan = 4, .level = 30});
    CircleProxy::circleUrl = "http://circle/";
    Web::On(CircleProxy::circleUrl, [this](const WebCall& call) -> WebAnswer {
      const std::string action = call.address.substr(CircleProxy::circleUrl.size());
      std::string line = action;
      // A call becomes one line, such as "zan sayId=5 roleid=7000000001", with its fields in the
      // order posted. As a space stands before each field, a search that ends in a space also
      // proves where a value stops.
      for (const auto& [name, value] : call.fields.value_or(Web::Pairs())) line += " " + name + "=" + value;
      posted_.push_back(line);
      const auto answer = answers.find(action);
      // Leaving an action out, or erasing it, is how a test makes the service fail.
      if (answer == answers.end()) return {.status = 500};
      return {answer->second};
    });
  }

  // The three parts are written to text first and set as text, not as nested objects. A post given
  // alone carries two empty lists.
  static std::string Entry(const SayInfoVO& say, const std::vector<ZanInfoVO>& likes = {},
                           const std::vector<CommentInfoVO>& comments = {}) {
    return Json().Set("say", Json::From(say).Write()).Set("zan", Text(likes)).Set("comment", Text(comments)).Write();
  }
  static std::string Text(const auto& records) {
    Json list = Json::List();
    for (const auto& record : records) list.Add(Json::From(record));
    return list.Write();
  }

  // What the service was asked for last, of that action.
  std::string Asked(std::string_view action) {
    Settle();
    std::string last;
    for (const auto& line : posted_) {
      // The space makes the whole name count: "getSay" would not find "getSays". A call without
      // fields is not found at all.
      if (line.starts_with(std::string(action) + " ")) last = line;
    }
    // Calls of other actions are dropped as well, so one stretch of play can be asked about only
    // once.
    posted_.clear();
    return last;
  }
  static Ref<CircleView> Open() {
    Notify(NotificationConstant::SHOW_MY_CIRCLE);
    Run(1);
    return View<CircleView>();
  }
  // The tab is an index into M_TabObjList, so Tab has to keep the order of the buttons.
  static void Choose(Tab tab) {
    Press(View<CircleView>()->cwd->M_TabObjList.at(tab));
    Settle();
  }
  static Ref<CirclePostRow> Post(int i) { return View<CircleView>()->posts->content->Child(i)->Get<CirclePostRow>(); }
  static Ref<CircleLineRow> Line(int i) { return View<CircleView>()->lines->content->Child(i)->Get<CircleLineRow>(); }
  static std::string Comments(int post) {
    std::string all;
    for (const auto& row : Post(post)->comments->Children()) {
      if (row->Active()) all += row->Get<engine::Text>()->GetText() + ";";
    }
    return all;
  }
  // Posts and comments share one field. Which of them is sent depends on what was pressed before.
  static void Write(const char* words) {
    const auto view = View<CircleView>();
    Type(view->input, words);
    Press(view->btnSend);
    Settle();
  }

  std::map<std::string, std::string> answers;

 private:
  std::vector<std::string> posted_;
};

TEST_F(CircleWindow, APostIsLikedAndAnswered) {
  answers["getSays"] =
      "[" +
      Entry({.id = 5, .roleId = 8, .name = "甲", .clan = 2, .words = "晴", .zanNum = 1, .commentNum = 1},
            {{.roleId = 9, .name = "乙"}}, {{.id = 6, .roleId = 9, .name = "乙", .comments = "好\n甲：坏"}}) +
      "]";
  answers["comment"] = R"({"success":"true","id":"7"})";
  Open();
  const auto post = Post(0);
  EXPECT_EQ(post->name->GetText() + post->words->GetText() + post->likes->GetText(), "甲晴♥ 乙");
  // The line break within the comment comes out as a space; otherwise its second half would pass
  // for a comment by 甲.
  EXPECT_EQ(Comments(0), "乙：好 甲：坏;");

  // No answer is laid out for "zan", yet the own name joins the likes and the button locks: the
  // window doesn't wait for success.
  Press(post->btnLike);
  EXPECT_TRUE(Asked("zan").starts_with("zan sayId=5 roleid=7000000001 "));
  EXPECT_EQ(post->likes->GetText(), "♥ 乙、云中鹤");
  EXPECT_FALSE(post->btnLike->interactable);

  // Pressing a comment answers it: the words get the prefix 回复乙： and the request names comment 6
  // and its writer.
  Press(post->comments->Child(0));
  Write("同去");
  EXPECT_NE(Asked("comment").find("comments=回复乙：同去 toCommentId=6 toRoleName=乙 "), std::string::npos);
  EXPECT_EQ(Comments(0), "乙：好 甲：坏;云中鹤：回复乙：同去;");

  const auto input = View<CircleView>()->input;
  answers.erase("comment");
  Press(post->comments->Child(0));
  Write("再会");
  EXPECT_EQ(Tips() + input->GetText(), TextOf(70002926) + "再会") << "to be sent again";
  Press(View<CircleView>()->btnCancel);
  Type(input, "雨");
  Press(post->comments->Child(0));
  Write("再会");
  EXPECT_EQ(input->GetText(), "再会") << "though a post had been begun";
  // Drops the failed comment from the record, so that the next check sees only what the long one
  // posts.
  Asked("comment");
  // With the four characters of 回复乙： in front, 137 letters make 141.
  Write(std::string(137, 'a').c_str());
  EXPECT_EQ(Asked("comment"), "") << "others would miss its end";
  Press(View<CircleView>()->btnCancel);
  EXPECT_EQ(input->GetText(), "雨");
}

TEST_F(CircleWindow, OlderCommentsGoOnBeforeTheOwnNewOne) {
  const auto by = [](int id, const char* words) {
    return CommentInfoVO{.id = id, .roleId = 9, .name = "乙", .comments = words};
  };
  answers["getSays"] = "[" + Entry({.id = 5, .commentNum = 3}, {}, {by(1, "一")}) + "]";
  answers["comment"] = R"({"success":"true","id":"7"})";
  // The page brings back id 7, the own comment, with other words. It must not be listed twice, and
  // the words already shown stay. The rows end up as ids 1, 2, 3, 7, 8.
  answers["getSayComments"] = Text(std::vector{by(2, "二"), by(3, "三"), by(7, "也算我的"), by(8, "四")});
  Open();
  Press(Post(0)->btnComment);
  Write("好");
  Press(Post(0)->btnMore);
  // Paging goes on from 1, the last comment the service listed, and not from the own 7, which
  // would skip 2 and 3.
  EXPECT_NE(Asked("getSayComments").find("beginId=1"), std::string::npos);
  EXPECT_EQ(Comments(0), "乙：一;乙：二;乙：三;云中鹤：好;乙：四;");
}

TEST_F(CircleWindow, WordsThatWereNotSentAreStillThere) {
  answers["getSays"] = "[" + Entry({.id = 5}) + "]";
  const auto view = Open();
  Write("晴");
  EXPECT_EQ(Tips(), TextOf(70002943));
  EXPECT_EQ(view->input->GetText(), "晴");

  Type(view->input, "雨");
  // The comment is begun while the post is still on its way. When the post then fails, its words
  // must not land in the field now used for the comment; they wait until that is cancelled.
  Press(view->btnSend);
  Press(Post(0)->btnComment);
  Settle();
  EXPECT_EQ(view->input->GetText(), "") << "here goes the comment";
  Press(view->btnCancel);
  EXPECT_EQ(view->input->GetText(), "雨");
}

TEST_F(CircleWindow, WordsAreSharedAndTakenBack) {
  Open();
  Press(View<CircleView>()->btnSend);
  EXPECT_EQ(Tips(), TextOf(21800360));
  answers["shareSay"] = "{}";
  answers["getSays"] = "[" + Entry({.id = 5, .roleId = TestRole::kId, .name = "云中鹤", .words = "晴"}) + "]";
  Write("晴");
  // Write settles once, for the share itself; the list is fetched anew after that.
  Settle();
  EXPECT_EQ(Post(0)->words->GetText(), "晴");
  EXPECT_EQ(View<CircleView>()->input->GetText(), "");

  Type(View<CircleView>()->input, "雨");
  Press(Post(0)->btnComment);
  EXPECT_EQ(View<CircleView>()->input->GetText(), "");
  Press(View<CircleView>()->btnCancel);
  EXPECT_EQ(View<CircleView>()->input->GetText(), "雨") << "of the next post";

  // The post is deleted while a comment on it is being written, so the field has to turn back to
  // posts.
  Press(Post(0)->btnComment);
  Press(Post(0)->btnDelete);
  Press(View<MessageBoxView>()->btnOk);
  EXPECT_NE(Asked("deleteShare").find("sayId=5"), std::string::npos);
  EXPECT_EQ(View<CircleView>()->hint->GetText(), TextOf(70002897)) << "nobody comments on what is gone";
  EXPECT_TRUE(View<CircleView>()->nothing->Node().Active());
}

TEST_F(CircleWindow, APostOfManyRowsFillsNoScreen) {
  answers["getSays"] = "[" + Entry({.id = 5, .words = "晴" + std::string(130, '\n') + "雨"}) + "]";
  Open();
  // Nine breaks make ten rows, cut down from 131.
  EXPECT_EQ(std::ranges::count(Post(0)->words->GetText(), '\n'), 9);
}

TEST_F(CircleWindow, OlderPostsFollowAtTheEndAlsoAfterANewOne) {
  const std::string post = "[" + Entry({.id = 5}) + "]";
  answers["shareSay"] = "{}";
  answers["getSays"] = post;
  Open();
  // The empty page in the first round says that nothing older is left. The second round proves
  // that sharing again lifts this, as the end of the list asks from post 5 once more.
  for (const char* words : {"晴", "雨"}) {
    answers["getSays"] = post;
    Write(words);
    Settle();
    // Clears the request that reloaded the list, which would otherwise be mixed up with the one
    // for older posts.
    Asked("getSays");
    answers["getSays"] = "[]";
    View<CircleView>()->posts->moved.Raise({0, 0});
    EXPECT_NE(Asked("getSays").find("beginId=5"), std::string::npos) << words;
  }
}

TEST_F(CircleWindow, NoticesLeadToPostsAndVisitorsToTheirOwnCircle) {
  answers["getNotices"] = Text(std::vector<NoticesInfo>{{.oppositeName = "甲", .sayId = 5, .words = "赞了你"},
                                                        {.words = std::string(140, 'a')}});
  answers["getSayById"] = Entry({.id = 5, .roleId = TestRole::kId, .words = "晴"});
  answers["getWhoLookedMe"] =
      Text(std::vector<LookInfo>{{.oppositeRoleId = 8, .oppositeServerId = 77, .oppositeName = "丙"}});
  answers["getSomeOneSays"] = "[" + Entry({.id = 9, .roleId = 8, .name = "丙", .words = "雨"}) + "]";
  Open();
  Choose(kNotices);
  Press(Line(0)->button);
  Settle();
  EXPECT_EQ(Post(0)->words->GetText(), "晴");
  answers["comment"] = R"({"success":"true","id":"7"})";
  // Nothing is pressed before writing: a post opened from a notice takes the words as a comment at
  // once.
  Write("好");
  EXPECT_EQ(Comments(0), "云中鹤：好;");
  Press(View<CircleView>()->btnCancel);
  EXPECT_EQ(Line(0)->remark->GetText(), "赞了你");
  EXPECT_EQ(Line(1)->remark->GetText(), std::string(25, 'a') + "…");
  answers["getSayById"] = "";
  Press(Line(0)->button);
  Settle();
  EXPECT_EQ(Tips(), "") << "it has been deleted";

  Choose(kVisitors);
  Press(Line(0)->button);
  Run(1);
  // The spaces at both ends keep roleId=8 from matching a longer id and show that the name ends
  // after 丙.
  EXPECT_NE(Asked("getSomeOneSays").find(" roleId=8 serverId=77 roleName=丙 "), std::string::npos);
  const auto view = View<CircleView>();
  EXPECT_EQ(view->name->GetText() + Post(0)->words->GetText(), "丙雨");
  EXPECT_FALSE(view->composer->Active());
  // Neither request has an answer laid out, and still the second press takes back the first.
  Press(view->btnFollow);
  EXPECT_NE(Asked("attention").find("oppositeId=8 oppositeServerId=77"), std::string::npos);
  Press(view->btnFollow);
  EXPECT_NE(Asked("deleteAttention").find("oppositeId=8"), std::string::npos);
  // Opens the circle of role 8 anew, so the label is read from the state at that moment.
  const auto offered = [] {
    Notify(NotificationConstant::SHOW_OTHER_CIRCLE,
           New<SendGetSomeOneSaysRequestVO>(CircleProxy::PostsOf(8, "77", "丙")));
    Run(1);
    return View<CircleView>()->followLabel->GetText();
  };
  const auto friends = FriendFunctionProxy::Instance();
  friends->SendAddOneFriend(8);
  EXPECT_EQ(offered(), TextOf(70002912)) << "whoever becomes a friend is followed";
  friends->SendDelOneFriend(8);
  EXPECT_EQ(offered(), TextOf(70002911));
}

TEST_F(CircleWindow, GiftsAreListedNewestFirstWithTheirGivers) {
  constexpr int kWine = 104011, kBlossom = 104021;
  // The values stand in wire order, and the number types matter as much as the order: the two role
  // ids are fixed 64-bit values, the other numbers Varints.
  const auto record = [](int item, int time, const char* name) {
    return Bytes(TestRole::kId, Varint{item}, Varint{2}, std::int64_t{8}, Varint{time}, name, Varint{4}, Varint{30});
  };
  Open();
  Choose(kGifts);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_FRIEND_ZONE_QUERY_PRESENTSLOTS_POS, TestRole::kId));
  // The text pairs an item with a number, and each item named in it is then asked for by a request
  // of its own.
  Receive(ProtocolOut::CMD_FRIEND_ZONE_QUERY_PRESENTSLOTS_POS, TestRole::kId, Format("{0}|2,{1}|4", kWine, kBlossom),
          "", "", "");
  for (const int item : {kWine, kBlossom}) {
    EXPECT_TRUE(WasSent(ProtocolIn::CMD_FRIEND_ZONE_GET_RECEIVE_POP_ITEMS_INFO, item));
  }
  constexpr int kReply = ProtocolOut::CMD_FRIEND_ZONE_GET_RECEIVE_POP_ITEMS_INFO;
  Receive(kReply, Varint{1}, record(kWine, 200, "乙"));
  // Sorting has to go across replies: times 300 and 100 come in the second, 200 in the first, and
  // the list reads 300, 200, 100.
  Receive(kReply, Varint{2}, record(kBlossom, 100, "甲"), record(kBlossom, 300, "丙"));
  EXPECT_EQ(Line(0)->name->GetText() + Line(1)->name->GetText() + Line(2)->name->GetText(), "丙乙甲");
  EXPECT_TRUE(Line(0)->remark->GetText().ends_with("桃花枝 × 2"));
}

TEST_F(CircleWindow, ThePlayerMenuShowsTheLatestAndLeadsThere) {
  const int now = static_cast<int>(GameApp::getSreverSecond());
  // The post is 120 seconds old and the signature 300, so the later post is shown, with 120 / 60 =
  // 2 minutes. A few seconds lost in the test don't change the 2.
  answers["getRoleLastSay"] = Entry({.words = "雨", .time = now - 120});
  answers["getSignInfo"] = Json()
                               .Set("success", "true")
                               .Set("id", 1)
                               .Set("roleId", 8)
                               .Set("serverId", 77)
                               .Set("words", "侠")
                               .Set("sighAddr", "")
                               .Set("time", 0)
                               .Set("dateTime", now - 300)
                               .Write();
  Notify(NotificationConstant::ROLE_OPERATION_VIEW_SHOW, std::int64_t{8});
  Receive(ProtocolOut::CMD_ROLE_MINI_INFO_QUERY, std::int64_t{8}, Varint{1}, "乙", Varint{2}, Varint{3}, Varint{44},
          "青城", Varint{1}, Varint{0}, std::int64_t{0}, Varint{70}, Varint{0}, Varint{0});
  Settle();
  const auto preview = View<CirclePreview>();
  EXPECT_EQ(preview->Node().Find("Words")->Get<engine::Text>()->GetText(), "雨");
  EXPECT_EQ(preview->Node().Find("Time")->Get<engine::Text>()->GetText(), Localized(70002909, 2));
  Press(preview);
  Run(1);
  EXPECT_EQ(View<CircleView>()->name->GetText(), "乙");
  EXPECT_FALSE(View<CirclePreview>());
}

TEST_F(CircleWindow, ThePersonalCardKeepsWhatIsSavedBeforeTheServerHasToldIt) {
  Press(Open()->btnCard);
  Run(1);
  Type(View<PersonalInfoView>()->introduction, "侠");
  Type(View<PersonalInfoView>()->thanks, "谢");
  // No message from the server follows the save, so what the card shows next can only come from
  // the client's own copy.
  Press(View<PersonalInfoView>()->btnSave);
  Run(1);
  Press(View<CircleView>()->btnCard);
  EXPECT_EQ(View<PersonalInfoView>()->thanks->GetText(), "谢");
}

TEST_F(CircleWindow, BothTextsOfThePersonalCardAreSaved) {
  Press(Open()->btnCard);
  Run(1);
  const auto card = View<PersonalInfoView>();
  // The data arrives after the card was opened, so the open card has to take it over on the
  // notice.
  CircleProxy::Instance()->personalInfoVo =
      New<PersonalInfoVO>(PersonalInfoVO{.roleId = TestRole::kId, .gang = "青云门", .thanksWords = "谢"});
  Notify(NotificationConstant::UPDATE_MYCIRCLE_BASEDATA);  // later than the card
  EXPECT_EQ(card->facts->Child(0)->Find("Value")->Get<engine::Text>()->GetText(), "青云门");
  Press(card->btnSave);
  EXPECT_EQ(Tips(), TextOf(70002941));
  Type(card->introduction, "侠");
  Press(card->btnSave);
  // One message carries both texts. The untouched thanks must go along, or saving the introduction
  // would wipe them.
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_FRIEND_ZONE_CHANGE_INFO, "侠", "谢"));
  Run(1);
  Press(View<CircleView>()->btnCard);
  EXPECT_EQ(View<PersonalInfoView>()->introduction->GetText(), "侠");
}

}  // namespace
}  // namespace G
