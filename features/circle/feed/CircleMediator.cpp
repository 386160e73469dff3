/*
 * Runs the window of the friends' circle, where the player reads posts, notices, visitors, gifts
 * and a ranking, or visits somebody else. Select resets the state of a tab and sends its request
 * through `kPages`; the answer comes back as a notification to OnNews, and Refresh then draws
 * posts or lines from what the proxy holds. One input field serves posts, comments and the
 * signature: Write sets it up with a sender, and Send passes the checked text to that sender.
 */
#include "features/circle/feed/CircleMediator.h"

#include "config/StaticGroup.h"
#include "config/helpers/StringUtil.h"
#include "config/records/NewItemPo.h"
#include "config/records/SystemParamPo.h"
#include "engine/widgets/ScrollView.h"
#include "engine/widgets/TextInput.h"
#include "features/circle/CircleNotes.h"
#include "features/circle/OwnNotes.h"
#include "features/circle/RankDataVO.h"
#include "features/friends/FriendFunctionProxy.h"
#include "features/friends/PersonalInfoViewProxy.h"
#include "features/gifts/SendGiftsProxy.h"
#include "features/items/ItemProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "framework/Facade.h"
#include "ui/Widgets.h"
#include "ui/dialogs/AskFirst.h"
#include "ui/dialogs/MayPost.h"
#include "ui/helpers/KitLite.h"
#include "ui/input/HotKey.h"
#include "ui/tabs/TabStrip.h"
#include "ui/widgets/OpenSources.h"
#include "util/Lists.h"
#include "util/Utf16.h"

namespace G {

// In the order of the tabs. The last one shows while the player is somebody's guest.
const std::array<CircleMediator::Page, 8> CircleMediator::kPages = [] {
  namespace N = NotificationConstant;
  using Me = CircleMediator;
  // Each row holds the tab's name, the text for an empty page, the footer (0 for none), the
  // notification that answers, the request, and the source of the content. Exactly one of the last
  // two is set: a feed of the proxy or a function that makes lines. Refresh relies on this, and
  // `kPages.at(tab_)` on the order.
  return std::array<Page, 8>{{
      {70002880, 70002890, 0, N::UPDATE_CIRCLE_SAYS_DATA, &Me::AskFriends, &CircleProxy::circleContentVoList, nullptr},
      {70002881, 70002891, 0, N::UPDATE_SQUARE_SAYS_DATA, &Me::AskSquare, &CircleProxy::squareSayContentVolist,
       nullptr},
      {70002882, 70002892, 0, N::UPDATE_MY_SAYS_DATA, &Me::AskRole, &CircleProxy::mySayContentVolist, nullptr},
      {70002883, 70002893, 70002920, N::UPDATE_MYMESSAGEDATA, &Me::AskNotices, nullptr, &Me::Notices},
      {70002884, 70002894, 70002921, N::UPDATE_SEEMEDATA, &Me::AskVisitors, nullptr, &Me::Visitors},
      {70002945, 70002946, 70002947, N::UPDATE_RECEIVEGIFT_RECORD, &Me::AskGifts, nullptr, &Me::Gifts},
      {70002885, 70002895, 70002922, N::UPDATE_CIRCLE_RANK_DATA, &Me::AskRank, nullptr, &Me::Ranking},
      {70002886, 70002896, 70002942, N::UPDATE_OTHER_SAYS_DATA, &Me::AskRole, &CircleProxy::otherSayContentVolist,
       nullptr},
  }};
}();

CircleMediator::CircleMediator() : WindowMediator("CircleMediator") {
  namespace N = NotificationConstant;
  using Me = CircleMediator;
  On(N::SHOW_MY_CIRCLE, &Me::ShowOwn);
  On(N::SHOW_OTHER_CIRCLE, &Me::ShowOther);
  // The pages share one handler, which tells them apart by the name of the notification. It and
  // the handlers below use `view` unchecked, so they must run only while the window exists.
  for (const Page& page : kPages) Listen(page.news, &Me::OnNews, When::Live);
  On(N::SHOW_MYMESSAGEINFO, &Me::OnPost, When::Live);
  On(N::UPDATE_EGIFT_AND_MEDALIST, &Me::AskGivers, When::Live);
  On(N::UPDATE_MYCIRCLE_BASEDATA, &Me::ShowPerson, When::Live);
  On(N::UPDATE_OTHERCIRCLE_BASEDATA, &Me::ShowPerson, When::Live);
  On(N::CIRCLE_NEW, &Me::OnNotice, When::Live);
}

// Ways in.

void CircleMediator::ShowOther(const Ptr<SendGetSomeOneSaysRequestVO>& host) {
  // Set before Open, because selecting the guest tab reads the host for its requests and for the
  // name at the top.
  host_ = host;
  Open(kGuest);
}

void CircleMediator::Open(Tab tab) {
  view.Open({.path = CircleView::kTemplate, .history = true}, [this, tab](CircleView&, bool fresh) {
    // A window that is merely shown again keeps its handlers and its draft. Binding it twice would
    // add a second AskOlder to the scroll event.
    if (fresh) Bind();
    // Forgets whose data were asked for last, so that the tab selected below asks again even for
    // the same person.
    person_ = 0;
    view->OfferTabs([tab](int one) { return one != kGuest || tab == kGuest; });
    CircleProxy::SendGetCircleNewMessage(MyRole().roleid, CircleProxy::GetServerID());
    TabStrip::SetSelectedByIndex(view->cwd, tab);
  });
}

// Others who ask for the player's own data rely on it.
void CircleMediator::Closed() {
  // Select sets this to false on the guest tab. The proxy may be gone when the window closes,
  // hence the check.
  if (const auto model = CircleProxy::Instance()) model->getMyDataOrOtherData = true;
}

void CircleMediator::Bind() {
  draft_.clear();
  std::vector<std::string> names;
  for (const Page& page : kPages) names.push_back(Localized(page.name));
  view->BuildTabs(std::move(names), [this](int tab) { Select(tab); });
  view->posts->moved.Add([this](Vector2 position) { AskOlder(position); });
  Click(view->btnClose, [this] { view.Close(); });
  Click(view->btnSign, [this] { WriteSignature(); });
  Click(view->btnCard, [] { Facade::Proxy<PersonalInfoViewProxy>()->SendToLoadPerInfo(); });
  Click(view->btnFollow, [this] { Follow(); });
  Click(view->btnGift, [this] { GiveGift(); });
  Click(view->btnStep, [this] {
    CircleProxy::SendStepOnRequest(TowardsHost());
    Tip(70002918);
  });
  Click(view->btnSend, [this] { Send(); });
  EnterPresses(view->input, view->btnSend);
  Click(view->btnCancel, [this] {
    // Cleared before WritePost, which would otherwise offer a comment on the single post again
    // instead of leaving it.
    single_ = {};
    WritePost();
    Refresh();
  });
}

// Starts a tab from nothing: what the last tab had asked, received or opened is forgotten first,
// then the page is drawn as waiting, and the request goes out last. With `answered_` still false,
// Refresh doesn't show what an earlier visit left in the proxy.
void CircleMediator::Select(int tab) {
  tab_ = static_cast<Tab>(tab);
  answered_ = false;
  asked_ = 0;
  single_ = {};
  // Set before the requests below go out, since it tells the proxy whether the player's own data
  // or another's are wanted.
  CircleProxy::Instance()->getMyDataOrOtherData = tab_ != kGuest;
  if (tab_ == kNotices) {
    // Opening the tab counts as having seen the notices. The button on the main screen reads the
    // same flag.
    CircleProxy::CircleNew = false;
    TabStrip::ShowRedPoint(view->cwd, kNotices, false);
  }
  AskForPerson();
  WritePost();
  Refresh();
  // 1 is the top, as AskOlder takes 0 for the end. Should these calls raise a scroll event, it
  // asks for nothing, because `answered_` is false.
  view->posts->SetVertical(1);
  view->lines->SetVertical(1);
  Ask(kFromTheNewest);
}

void CircleMediator::Visit(std::int64_t roleId, int serverId, const std::string& name) {
  // The player's own name leads nowhere, as the guest tab is meant for others.
  if (roleId == MyRole().roleid) return;
  SendNotification(NotificationConstant::SHOW_OTHER_CIRCLE,
                   New<SendGetSomeOneSaysRequestVO>(CircleProxy::PostsOf(roleId, std::to_string(serverId), name)));
}

// What is shown.

void CircleMediator::Ask(const std::string& begin) {
  // Set before the request, since the answer is treated by it. The first page replaces the feed;
  // any other `begin` is the id of the last post held, and what follows it is appended.
  CircleProxy::Instance()->updateType = begin == kFromTheNewest ? CircleProxy::kReplace : CircleProxy::kAppend;
  (this->*kPages.at(tab_).ask)(begin);
}

void CircleMediator::AskFriends(const std::string& begin) {
  CircleProxy::Instance()->sendGetCircleSaysData(
      {.roleid = MyRole().roleid, .serverid = OwnServer(), .begin = begin, .type = "1"});
}

void CircleMediator::AskSquare(const std::string& begin) {
  CircleProxy::Instance()->getWorldCircleData({.serverId = OwnServer(), .type = "1", .beginId = begin, .topic = "0"});
}

void CircleMediator::AskRole(const std::string& begin) {
  // A copy, so that the `begin` of one request doesn't stay in `host_` for the next.
  auto request = tab_ == kGuest ? *host_ : CircleProxy::PostsOf(MyRole().roleid, OwnServer(), MyRole().name());
  request.begin = begin;
  CircleProxy::Instance()->getSomeOneSays(request);
}

void CircleMediator::AskNotices(const std::string&) {
  CircleProxy::Instance()->SendGetMyMessageDataRequest(MyRole().roleid, CircleProxy::GetServerID());
}

void CircleMediator::AskVisitors(const std::string&) {
  CircleProxy::Instance()->SendGetWhoLookedMe({.roleId = MyRole().roleid, .serverId = OwnServer()});
}

void CircleMediator::AskGifts(const std::string&) {
  CircleProxy::SendSomeOneCircleBaseData(MyRole().roleid);  // they have made the player more popular
  // Gifts take two steps. UPDATE_EGIFT_AND_MEDALIST leads to AskGivers, which asks for the records
  // of each kind, and OnNews gathers those in `gifts_`.
  CircleProxy::GetGiftInfo(MyRole().roleid);
}

// Who has given them is told of one kind at a time.
void CircleMediator::AskGivers() {
  if (tab_ != kGifts) return;
  const auto& kinds = CircleProxy::Instance()->receiveGiftVolist;
  gifts_.clear();
  for (const SplitVO& kind : kinds) CircleProxy::GetReceiveGiftRecord(kind.arg1);
  // Without any kind no request goes out and so no answer will come. The page has to count as
  // answered here, or it would show the waiting text for good.
  answered_ = kinds.empty();
  Refresh();
}

void CircleMediator::AskRank(const std::string& begin) {
  CircleProxy::SendGetRank({.id = begin, .roleId = MyRole().roleid, .serverId = OwnServer()});
}

// The player has reached the end of a feed.
void CircleMediator::AskOlder(Vector2 position) {
  const auto posts = kPages.at(tab_).posts;
  if (position.y > 0 || !posts || !answered_) return;
  const auto& feed = CircleProxy::Instance().Get()->*posts;
  // Asks once for each length of the feed. With 20 posts `asked_` becomes 20, and more scrolling
  // at the end does nothing until an answer makes the feed longer; if it brings none, the asking
  // stops. An empty feed also ends here, as 0 equals the initial `asked_`, so the index below
  // can't fall under 0.
  if (feed.size() == asked_) return;
  asked_ = feed.size();
  Ask(std::to_string(feed.at(asked_ - 1)->sayInfoVo.id));
}

void CircleMediator::OnNews(const Note& news) {
  // A new post only reloads the friends' feed, also when it was written on the square.
  if (tab_ == kSquare && news.name == NotificationConstant::UPDATE_CIRCLE_SAYS_DATA) return Ask(kFromTheNewest);
  // News for a tab that isn't shown can be dropped, since Select asks afresh.
  if (news.name != kPages.at(tab_).news) return;
  if (tab_ == kRank) {
    // Kept before `answered_` is set, because Ranking reads it without a check. A rank of 0 leaves
    // the page's usual footer in place.
    ranking_ = news.body.As<Ptr<RankDataVO>>();
    if (ranking_->myRank > 0) {
      Localize(view->footer, 70002929, ranking_->myRank, ranking_->myWeekHits, ranking_->myAllHits);
    }
  }
  if (tab_ == kGifts) {
    const auto& given = CircleProxy::Instance()->receiveGiftRecordVolist;
    // Each answer holds the records of one kind, so the first record names it. Assigning replaces
    // what an earlier answer brought for that kind instead of doubling it. An empty answer stores
    // nothing but still ends the waiting.
    if (!given.empty()) gifts_[given.front().itemId] = given;
  }
  answered_ = true;
  // A reloaded feed may be just as long as the old one was at its last request. Without the reset,
  // 20 new posts would match an `asked_` of 20 and older ones would never be asked for.
  if (CircleProxy::Instance()->updateType == CircleProxy::kReplace) asked_ = 0;
  Refresh();
}

void CircleMediator::OnPost(const Post& post) {
  if (tab_ != kNotices) return;  // the player has gone on meanwhile
  // From now until Cancel or another tab, the notices page shows this post in place of its lines,
  // and WritePost leads back to commenting on it.
  single_ = post;
  WriteComment(post);
  Refresh();
}

void CircleMediator::OnNotice() { TabStrip::ShowRedPoint(view->cwd, kNotices, tab_ != kNotices); }

void CircleMediator::Refresh() {
  const Page& page = kPages.at(tab_);
  // A single post takes precedence over the page, which is how the notices tab, a page of lines,
  // comes to show a post.
  const bool showsPosts = page.posts || single_;
  std::size_t rows = 0;
  if (showsPosts) {
    std::vector<Post> posts;
    if (single_) {
      posts = {single_};
    } else if (answered_) {
      posts = *(CircleProxy::Instance().Get()->*page.posts);
    }
    rows = posts.size();
    view->ShowPosts(posts, std::bind_front(&CircleMediator::BindPost, this));
  } else {
    // The function isn't called before the answer, as Ranking would read a `ranking_` that may not
    // be set yet.
    const Lines lines = answered_ ? (this->*page.lines)() : Lines();
    rows = lines.size();
    view->ShowLines(lines);
  }
  ShowPart(view->posts, showsPosts);
  ShowPart(view->lines, !showsPosts);
  ShowPart(view->nothing, rows == 0);
  // An empty page says either that it is still waiting (70002889) or, once answered, that there is
  // nothing.
  Localize(view->nothing, answered_ ? page.nothing : 70002889);
}

void CircleMediator::AskForPerson() {
  const std::int64_t roleId = tab_ == kGuest ? host_->roleId : MyRole().roleid;
  // Shows at once what is already known; the answers fill in the rest.
  ShowPerson();
  // Asks only when the person changes. If the player is 7 and the host 9, the first own tab turns
  // 0 into 7 and asks, further own tabs return here, and the guest tab turns 7 into 9 and asks
  // again.
  if (std::exchange(person_, roleId) == roleId) return;
  Localize(view->signature, 70002928);
  CircleProxy::SendSomeOneCircleBaseData(roleId);
  CircleProxy::Instance()->SendGetSignWords(roleId, tab_ == kGuest ? host_->serverId : OwnServer(),
                                            [this, roleId](const Ptr<SignInfoVO>& signature) {
                                              // By the time of the answer the window may be closed
                                              // or show somebody else. An empty signature leaves
                                              // the placeholder set above.
                                              if (view && signature && !signature->words.empty() && person_ == roleId) {
                                                view->signature->SetText(signature->words);
                                              }
                                            });
}

void CircleMediator::ShowPerson() {
  const bool own = tab_ != kGuest;
  const auto model = CircleProxy::Instance();
  const auto& me = MyRole();
  // A copy, so that blanking it below leaves the proxy's record alone. A blank one has role id 0,
  // which hides the popularity until the right data arrive.
  PersonalInfoVO info = own ? *model->personalInfoVo : *model->otherInfoVo;
  if (info.roleId != (own ? me.roleid : host_->roleId)) info = {};  // that of the last one
  // The player's own details come from the role and need no answer. For a host, HostName falls
  // back on the name in the request.
  own ? view->ShowPerson(me.clan, me.level, me.name()) : view->ShowPerson(info.clan, info.level, HostName());
  Localize(view->popularity, 70002917, info.popularDegree, info.weeklyPopDegree);
  ShowPart(view->popularity, info.roleId != 0);
  ShowPart(view->own, own);
  ShowPart(view->other, !own);
  if (!own) Localize(view->followLabel, CircleProxy::Follows(host_->roleId) ? 70002912 : 70002911);
}

CircleMediator::Lines CircleMediator::Notices() const {
  constexpr int kRoom = 25;  // the post shows the whole
  Lines lines;
  // Here and in the functions below, each press keeps copies of what it needs, because the list
  // may be replaced while its rows are still on screen.
  for (const NoticesInfo& notice : CircleProxy::Instance()->myCircleMessageList) {
    lines.push_back({notice.oppositeClan, notice.oppositeRoleLevel, notice.oppositeName,
                     CircleBrief(notice.words, kRoom), CircleAgo(notice.time),
                     [id = notice.sayId] { CircleProxy::getSayById(id); }});
  }
  return lines;
}

CircleMediator::Lines CircleMediator::Visitors() const {
  Lines lines;
  for (const LookInfo& visitor : CircleProxy::Instance()->myCircleSeeMeList) {
    lines.push_back(
        {visitor.oppositeClan, visitor.oppositeRoleLevel, visitor.oppositeName.Text(),
         visitor.stepNumber > 0 ? Localized(70002919, visitor.stepNumber) : "", CircleAgo(visitor.time),
         [visitor] { Visit(visitor.oppositeRoleId, visitor.oppositeServerId, visitor.oppositeName.Text()); }});
  }
  return lines;
}

CircleMediator::Lines CircleMediator::Gifts() const {
  std::vector<ReceiveGiftVO> gifts;
  for (const auto& [item, given] : gifts_) gifts.insert(gifts.end(), given.begin(), given.end());
  // `gifts_` is grouped by item, so the groups are merged here with the newest first: times 5 and
  // 9 of one item and 7 of another give 9, 7, 5.
  std::ranges::stable_sort(gifts, std::greater(), &ReceiveGiftVO::createTiem);
  Lines lines;
  for (const ReceiveGiftVO& gift : gifts) {
    lines.push_back({gift.clan, gift.level, gift.senderName,
                     Format("{0} × {1}", KitLite::GetItemName(Find<NewItemPo>(gift.itemId)), gift.num),
                     CircleAgo(gift.createTiem),
                     [gift] { Visit(gift.senderId, CircleProxy::GetServerID(), gift.senderName); }});
  }
  return lines;
}

CircleMediator::Lines CircleMediator::Ranking() const {
  Lines lines;
  for (const RankData& row : ranking_->rankDataList) {
    // The place is the number of lines made so far plus one, so it follows the order of the list:
    // the first row gets 1.
    lines.push_back({row.clan, 0, Format("{0}  {1}", lines.size() + 1, row.name), Localized(70002923, row.giftNum),
                     Localized(70002924, row.score), [row] { Visit(row.roleId, row.serverId, row.name); }});
  }
  return lines;
}

// What the player does.

void CircleMediator::BindPost(const CirclePostRow& row, const Post& post) {
  Click(row.head, [post] {
    const SayInfoVO& say = post->sayInfoVo;
    Visit(say.roleId, say.serverId, say.name);
  });
  ClickEnabled(row.btnLike, [this, post] { Like(post); });
  Click(row.btnComment, [this, post] { WriteComment(post); });
  Click(row.btnDelete, [this, post] { AskToDelete(post); });
  Click(row.btnMore, [this, post] { AskForComments(post); });
  const auto comments = row.comments->Children();
  // Expects the row to have a child for each comment, in the same order. The comment is copied
  // into its press, as the list can grow or shrink before that happens.
  for (std::size_t i = 0; i < post->commentInfoVoList.size(); ++i) {
    Click(comments.at(i), [this, post, comment = post->commentInfoVoList.at(i)] { PressComment(post, comment); });
  }
}

// The service only says whether it took a like, so it is shown at once.
void CircleMediator::Like(const Post& post) {
  SayInfoVO& say = post->sayInfoVo;
  const auto& me = MyRole();
  CircleProxy::SendZan({.sayId = std::to_string(say.id),
                        .roleid = me.roleid,
                        .serverId = OwnServer(),
                        .name = me.name(),
                        .guildname = me.guild,
                        .clan = std::to_string(me.clan),
                        .level = std::to_string(me.level)});
  // The list and the number belong together and are changed on the shared post, so other feeds
  // that hold the same object show the like too.
  post->zanInfoVoList.push_back({.sayId = say.id, .roleId = me.roleid, .name = me.name(), .clan = me.clan});
  ++say.zanNum;
  Refresh();
}

void CircleMediator::AskToDelete(const Post& post) {
  AskFirst(Localized(70002887), Localized(70002914), [this, post] {
    const auto model = CircleProxy::Instance();
    CircleProxy::SenddeleteShare(
        {.roleId = MyRole().roleid, .serverId = OwnServer(), .sayId = std::to_string(post->sayInfoVo.id)});
    // The post may stand in several feeds, so it is taken out of each one. The proxy is updated
    // even if the window was closed while the question stood.
    for (const auto& page : kPages) {
      if (page.posts) std::erase(*(model.Get()->*page.posts), post);
    }
    if (!view) return;
    // The field must not go on offering a comment on a deleted post. The exchange comes first and
    // clears `single_`, since WritePost would otherwise return to that post.
    if (std::exchange(single_, {}) || commented_ == post->sayInfoVo.id) WritePost();
    Refresh();
  });
}

void CircleMediator::AskForComments(const Post& post) {
  CircleProxy::getSaysComments(std::to_string(post->sayInfoVo.id), std::to_string(post->lastTold),
                               [this, post](const List<CommentInfoVO>& older) {
                                 if (!older) return Tip(70002889);
                                 post->AddComments(*older);
                                 // An empty answer means that there are no older comments, so the
                                 // count is set to what is held. If the post claimed 12 and 10 are
                                 // here, it becomes 10.
                                 if (older->empty()) {
                                   post->sayInfoVo.commentNum = static_cast<int>(post->commentInfoVoList.size());
                                 }
                                 if (view) Refresh();
                               });
}

// The player's own can only be taken back.
void CircleMediator::PressComment(const Post& post, const CommentInfoVO& comment) {
  if (comment.roleId != MyRole().roleid) return WriteComment(post, comment);
  AskFirst(Localized(70002887), Localized(70002915), [this, post, id = comment.id] {
    CircleProxy::SendDeleteComment(id, MyRole().roleid, CircleProxy::GetServerID());
    // The count drops by what was really removed: 1 as a rule, 0 if the comment has gone from the
    // list meanwhile.
    post->sayInfoVo.commentNum -= static_cast<int>(
        std::erase_if(post->commentInfoVoList, [id](const CommentInfoVO& one) { return one.id == id; }));
    if (view) Refresh();
  });
}

void CircleMediator::Follow() {
  const bool follows = CircleProxy::Follows(host_->roleId);
  follows ? CircleProxy::SendCancelConcernRequest(TowardsHost()) : CircleProxy::SendConcernRequest(TowardsHost());
  ShowPerson();
}

SendConCernRequestVO CircleMediator::TowardsHost() const {
  return {.myRoleId = MyRole().roleid,
          .myServerId = OwnServer(),
          .oppositeId = std::to_string(host_->roleId),
          .oppositeServerId = host_->serverId};
}

// Whoever wrote the link that led here may have named somebody else.
std::string CircleMediator::HostName() const {
  const auto& told = *CircleProxy::Instance()->otherInfoVo;
  return told.roleId == host_->roleId && !told.name.empty() ? told.name : host_->roleName;
}

// The first popularity gift in the bag.
void CircleMediator::GiveGift() {
  constexpr int kPopularityGifts = 185;
  const auto gifts = StringUtil::SplitInt1(Param(kPopularityGifts));
  // The order of the parameter's list decides which gift is offered. 0 means that the player holds
  // none of them.
  const int held = FirstWhere(gifts, [](int id) { return ItemProxy::Instance()->GetParcelItemNumByID(id) > 0; });
  if (held == 0) return Tip(70002916);
  const auto item = Find<NewItemPo>(held);
  // The host is captured by value, so the gift goes to the one named in the question even if the
  // player has moved on to another host before answering.
  AskFirst(Localized(70002887), Localized(70002913, HostName(), KitLite::GetItemName(item)), [host = host_, item] {
    SendGiftsProxy::Instance()->SendToSendGifts(item->id, 1, host->roleId);
    CircleProxy::SendSomeOneCircleBaseData(host->roleId);  // the gift has made it more popular
  });
}

// The input field.

void CircleMediator::Write(const std::string& hint, int label, Sender send, int most) {
  // The cancel button tells what the field holds: hidden, a post; visible, a comment or a
  // signature. Only a post is kept as a draft. If "Hel" is typed and a comment begun, `draft_`
  // gets "Hel" and the field is emptied; Cancel then finds the button visible, leaves the draft
  // alone and WritePost puts "Hel" back. This has to run before the field is cleared and the
  // button shown.
  if (!view->btnCancel->Node().Active()) draft_ = view->input->GetText();
  send_ = std::move(send);
  commented_ = 0;
  most_ = most;
  view->input->SetText("");
  view->hint->SetText(hint);
  Localize(view->sendLabel, label);
  ShowPart(view->composer, true);
  ShowPart(view->btnCancel, true);
  ShowPart(view->footer, false);
}

// Also what a finished or cancelled comment goes back to. Guests write none, and a post alone is only commented on.
void CircleMediator::WritePost() {
  if (single_) return WriteComment(single_);
  Write(Localized(70002897), 70002900, [this](const std::string& words) {
    const auto model = CircleProxy::Instance();
    const auto& me = MyRole();
    // False on the tab of the player's own posts, true elsewhere.
    model->showMyCircleSaysOrMySays = tab_ != kMine;
    model->sendShareWords = {.roleId = me.roleid,
                             .name = me.name(),
                             .level = std::to_string(me.level),
                             .clan = std::to_string(me.clan),
                             .serverId = OwnServer(),
                             .type = "0",
                             .words = words,
                             .topic = "0",
                             .voiceSecond = "0"};
    // What wasn't sent goes back into the field, unless something else is written there by now.
    model->SendShareWords([this, words] {
      Tip(70002943);
      if (!view) return;
      if (view->btnCancel->Node().Active()) {
        if (draft_.empty()) draft_ = words;
      } else if (view->input->GetText().empty()) {
        view->input->SetText(words);
      }
    });
    // Sets the field up for the next post without waiting for the answer. Send has emptied it by
    // now, so the draft saved on the way is empty too.
    WritePost();
  });
  const Page& page = kPages.at(tab_);
  // Takes back what Write has just shown for any kind of text: posts have no cancel button, and
  // pages of lines and the guest tab have no field.
  ShowPart(view->composer, page.posts && tab_ != kGuest);
  ShowPart(view->btnCancel, false);
  view->input->SetText(draft_);
  ShowPart(view->footer, page.footer != 0);
  if (page.footer != 0) Localize(view->footer, page.footer);
}

// A default `answered` has id 0 and means a comment on the post itself. The focus is set here and
// not in OfferComment, so that a comment which comes back after a failure doesn't seize it.
void CircleMediator::WriteComment(const Post& post, const CommentInfoVO& answered) {
  OfferComment(post, answered);
  view->input->Focus();
}

void CircleMediator::OfferComment(const Post& post, const CommentInfoVO& answered) {
  const std::string& author = answered.id != 0 ? answered.name : post->sayInfoVo.name;
  const auto send = [this, post, answered](const std::string& words) {
    const auto& me = MyRole();
    // The comment as it will stand in the list, still without its id. That comes with the answer,
    // and PressComment needs it to delete the comment later.
    const CommentInfoVO written{.saysId = post->sayInfoVo.id,
                                .roleId = me.roleid,
                                .name = me.name(),
                                .clan = me.clan,
                                .comments = answered.id != 0 ? Localized(70002925, answered.name, words) : words,
                                .toCommentId = answered.id};
    CircleProxy::SendCommen({.sayId = std::to_string(post->sayInfoVo.id),
                             .roleId = me.roleid,
                             .serverId = OwnServer(),
                             .name = me.name(),
                             .guildname = me.guild,
                             .comments = written.comments,
                             .toCommentId = std::to_string(answered.id),
                             .toRoleName = answered.name,
                             .toRoleServerId = std::to_string(answered.serverId),
                             .clan = std::to_string(me.clan),
                             .level = std::to_string(me.level)},
                            [this, post, answered, words, written](int id) {
                              // A negative id means failure. The bare words go back, not
                              // `written.comments`, because sending them again adds the beginning
                              // with the name once more.
                              if (id < 0) return TakeBackComment(post, answered, words);
                              post->commentInfoVoList.push_back(written);
                              post->commentInfoVoList.back().id = id;
                              ++post->sayInfoVo.commentNum;
                              if (view) Refresh();
                            });
    WritePost();
  };
  // Others see no more of an answer than of any comment, its beginning included.
  const int beginning = answered.id != 0 ? u16::Length(Localized(70002925, answered.name, "")) : 0;
  Write(Localized(70002898, author), 70002901, send, kLongestPost - beginning);
  // After Write, which resets it to 0.
  commented_ = post->sayInfoVo.id;
}

// What wasn't sent goes back into the field, unless something else is written there by now.
void CircleMediator::TakeBackComment(const Post& post, const CommentInfoVO& answered, const std::string& words) {
  Tip(70002926);
  if (!view) return;
  const std::string& written = view->input->GetText();
  const bool isPost = !view->btnCancel->Node().Active();
  // The field is taken by a comment on another post, or by a signature, for which `commented_` is
  // 0.
  if (!isPost && commented_ != post->sayInfoVo.id) return;
  // A post in the field gives way only if it is still the restored draft. An untouched "Hel"
  // returns to `draft_` through Write; once it has been changed to "Hello", it stays and the
  // failed comment isn't put back.
  if (!written.empty() && !(isPost && written == draft_)) return;  // a draft can wait once more
  OfferComment(post, answered);
  view->input->SetText(words);
}

void CircleMediator::WriteSignature() {
  Write(
      Localized(70002899), 70002902,
      [this](const std::string& words) {
        CircleProxy::SendSignWords({.roleId = MyRole().roleid, .serverId = OwnServer(), .words = words});
        // Shown at once, without waiting for an answer.
        view->signature->SetText(words);
        WritePost();
      },
      SignInfoVO::kLongest);
  view->input->Focus();
}

void CircleMediator::Send() {
  const std::string words = view->input->GetText();
  // A refused text stays in the field, to be corrected.
  if (!MayPost(words, most_, 21800360, 70002927)) return;
  // Emptied before the sender runs, since that ends in WritePost, where Write would take the sent
  // post for an unsent draft and put it back.
  view->input->SetText("");
  const auto send = send_;  // it sets the next one
  send(words);
}

std::string CircleMediator::OwnServer() { return std::to_string(CircleProxy::GetServerID()); }

}  // namespace G
