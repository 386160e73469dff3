/*
 * Keeps the players' pages: posts with likes and comments, follows, visitors, notices, a ranking
 * by popularity, voices and gifts. AnswerCircle serves the web requests and picks a handler by the
 * action's name, while ServeCircle ties the game's own commands and events to the same data. Both
 * sides work under one mutex on the Circle kept in the realm and on a snapshot of each player
 * taken at entry. Notices written by a request reach the player through a periodic check on the
 * game's side. Gifts are kept with their owner, and some of them raise the owner's place in the
 * ranking.
 */
#include "standin/server/circle/Circle.h"

#include <httplib.h>

#include <ranges>

#include "config/StaticGroup.h"
#include "config/define/CommonEnum.h"
#include "config/records/NewItemPo.h"
#include "engine/core/Json.h"
#include "features/circle/CircleVO.h"
#include "features/circle/NoticesInfo.h"
#include "features/circle/RankDataVO.h"
#include "standin/server/People.h"
#include "standin/server/circle/RedPackets.h"
#include "standin/server/friends/Friends.h"
#include "util/Format.h"
#include "util/IdNumberVo.h"
#include "util/Lists.h"
#include "util/Span.h"
#include "util/Text.h"

using engine::Json;

namespace {

// Now() counts milliseconds, records hold seconds. Ago(0) is the present.
int Ago(int seconds) { return static_cast<int>(Now() / 1000) - seconds; }

// Each request has a thread of its own, beside that of the game server. Keeping the records takes it, too.
std::recursive_mutex mutex;

// What others have done at somebody's page.
struct Page {
  std::vector<G::NoticesInfo> notices;  // the newest first
  std::vector<G::LookInfo> visitors;
  bool isNew = false, isTold = false;  // there are notices not yet looked at; the game has said so

  // isTold is not kept, so after a restart a page with unread notices is announced once more.
  void Fields(auto& f) { f("notices", notices, "visitors", visitors, "isNew", isNew); }
};

// The post also carries the number of likes and comments in zanNum and commentNum. Whoever changes
// a list must change its number with it.
struct Post {
  G::SayInfoVO say;
  std::vector<G::ZanInfoVO> likes;
  std::vector<G::CommentInfoVO> comments;

  void Fields(auto& f) { f("say", say, "likes", likes, "comments", comments); }
};

// Declared ahead because the initializers of Circle call them.
std::vector<Post> FirstPosts();
std::vector<G::RankData> FirstRanks();

struct Circle {
  std::map<std::int64_t, Page> pages;
  std::vector<Post> posts = FirstPosts();  // the newest first
  std::vector<G::RankData> ranks = FirstRanks();
  // By the role's id as text, just as the request brings it.
  std::map<std::string, std::string> signatures{{"9002", "仗剑天涯，快意恩仇。"}};
  std::map<std::int64_t, std::map<std::int64_t, bool>> follows;  // as each has said; of others, its friends
  // Members are initialized in the order of their declaration, so posts must stay above
  // newestPost. With three first posts the next one gets id 4. Comments continue at 101, clear of
  // the ids 1 and 2 used in the first posts.
  int newestNotice = 0, newestPost = static_cast<int>(posts.size()), newestComment = 100;

  void Fields(auto& f) {
    const std::lock_guard lock(mutex);
    f("pages", pages, "posts", posts, "ranks", ranks, "signatures", signatures, "follows", follows);
    f("newestNotice", newestNotice, "newestPost", newestPost, "newestComment", newestComment);
  }
};

// The game server asks first, at a role's entry: the realm belongs to its thread.
Circle& TheCircle() {
  // The static holds the reference after the first call, so later calls from request threads no
  // longer go through the realm.
  static Circle& circle = Realm().Of<Circle>();
  return circle;
}

struct Person {
  std::int64_t id = 0;
  std::string name;
  int clan = 0, level = 0;
  std::set<std::int64_t> friends;
};

std::map<std::int64_t, Person>& Players() {  // as they were when they entered
  static std::map<std::int64_t, Person> players;
  return players;
}

// Nobody is told of his own doings. Callers may therefore pass any owner without comparing first.
void Notify(std::int64_t owner, const Person& other, int post, const std::string& words) {
  if (owner == other.id) return;
  Page& page = TheCircle().pages[owner];
  page.notices.insert(page.notices.begin(), {.id = ++TheCircle().newestNotice,
                                             .oppositeClan = other.clan,
                                             .oppositeName = other.name,
                                             .oppositeRoleId = other.id,
                                             .oppositeRoleLevel = other.level,
                                             .sayId = post,
                                             .time = Ago(0),
                                             .words = words});
  // Clearing isTold makes the periodic check announce the page again, even if earlier notices are
  // still unread.
  page.isNew = true;
  page.isTold = false;
}

// Once in the list, whoever comes again only steps on.
void Visit(std::int64_t host, const Person& guest, int steps) {
  auto& visitors = TheCircle().pages[host].visitors;
  auto known = std::ranges::find(visitors, guest.id, &G::LookInfo::oppositeRoleId);
  if (known == visitors.end()) {
    // The size is taken before the insertion, so the first visitor gets id 1. New visitors go to
    // the front; a known one keeps his place along with the name and level of his first visit.
    known = visitors.insert(visitors.begin(), {.id = static_cast<int>(visitors.size()) + 1,
                                               .oppositeRoleId = guest.id,
                                               .oppositeServerId = 1,
                                               .oppositeClan = guest.clan,
                                               .oppositeRoleLevel = guest.level,
                                               .oppositeName = guest.name});
  }
  // With 0 steps, as for somebody who only looks at the page, just the time moves.
  known->stepNumber += steps;
  known->time = Ago(0);
}

// The ids fall from 3 to 1 because the list runs from the newest to the oldest. The times are
// counted back from the moment the Circle is first made.
std::vector<Post> FirstPosts() {
  return {
      {{.id = 3,
        .roleId = 9002,
        .name = "萧十一",
        .serverId = 1,
        .level = 80,
        .clan = 2,
        .words = "华山之巅又落了雪。带了两壶好酒，今夜子时，谁来与我对饮？",
        .time = Ago(12 * G::span::kMinute),
        .zanNum = 2,
        .commentNum = 2,
        .city = "华山"},
       {{.roleId = 9001, .name = "柳如烟"}, {.roleId = 9003, .name = "沈青禾"}},
       {{.id = 1, .roleId = 9001, .name = "柳如烟", .comments = "算我一个！"},
        {.id = 2, .roleId = 9003, .name = "沈青禾", .comments = "上回输的三坛，师兄可还记得？"}}},
      {{.id = 2,
        .roleId = 9003,
        .name = "沈青禾",
        .serverId = 1,
        .level = 78,
        .clan = 4,
        .words = "襄阳城外的桃花开了。",
        .photos = "a|b,c|d",
        .time = Ago(5 * G::span::kHour),
        .zanNum = 1},
       {{.roleId = 9002, .name = "萧十一"}},
       {}},
      {{.id = 1,
        .roleId = 9001,
        .name = "柳如烟",
        .serverId = 1,
        .level = 46,
        .clan = 5,
        .words = "今日出师，多谢师父一路照拂。",
        .time = Ago(50 * G::span::kHour)},
       {},
       {}},
  };
}

// The list is returned as text because it is set as a string inside another object. Its reader has
// to parse twice, as getSayById does.
std::string Text(const auto& records) {
  Json list = Json::List();
  for (const auto& record : records) list.Add(Json::From(record));
  return list.Write();
}

constexpr std::size_t kCommentsAtOnce = 5;

// All wanted posts go out in the first answer, so a request that continues from another id gets an
// empty list. Each post brings its first five comments at most; the others are fetched through
// Comments.
std::string Posts(const httplib::Request& request, const std::function<bool(std::int64_t author)>& wanted) {
  Json page = Json::List();
  if (request.has_param("beginId") && request.get_param_value("beginId") != "0") return page.Write();  // no older ones
  for (const auto& post : TheCircle().posts) {
    if (!wanted(post.say.roleId)) continue;
    page.Add(Json()
                 .Set("say", Json::From(post.say).Write())
                 .Set("zan", Text(post.likes))
                 .Set("comment", Text(post.comments | std::views::take(kCommentsAtOnce))));
  }
  return page.Write();
}

bool Anybody(std::int64_t) { return true; }

std::string PostsOf(const httplib::Request& request) {
  // The id must be a number, since std::stoll throws on anything else. It is read once, before the
  // walk through the posts.
  return Posts(request, [role = std::stoll(request.get_param_value("roleId"))](auto author) { return author == role; });
}

// Those of the role itself, and of whom it follows.
std::string Feed(const httplib::Request& request) {
  const std::int64_t role = std::stoll(request.get_param_value("roleId"));
  // What the role has said about an author outweighs friendship: a stored false hides a friend's
  // posts, a stored true shows a stranger's. Only without an entry do the friends from the last
  // entry decide.
  return Posts(request, [role, &said = TheCircle().follows[role]](std::int64_t author) {
    const auto found = said.find(author);
    return author == role || (found == said.end() ? Players()[role].friends.contains(author) : found->second);
  });
}

// Reads all, and likes it.
const Person kReader{9001, "柳如烟", 5, 46};

std::string Share(const httplib::Request& request) {
  const auto number = [&](const char* field) { return std::stoll(request.get_param_value(field)); };
  auto& posts = TheCircle().posts;
  const int id = ++TheCircle().newestPost;
  // The new post goes to the front to keep the newest first. It starts with the reader's like
  // already in the list, hence zanNum 1, and the notice below tells the writer of it.
  posts.insert(posts.begin(), {{.id = id,
                                .roleId = number("roleId"),
                                .name = request.get_param_value("name"),
                                .serverId = 1,
                                .level = static_cast<int>(number("level")),
                                .clan = static_cast<int>(number("clan")),
                                .words = request.get_param_value("words"),
                                .time = Ago(0),
                                .zanNum = 1},
                               {{.roleId = kReader.id, .name = kReader.name}},
                               {}});
  Notify(number("roleId"), kReader, id, "赞了你的动态");
  return "{}";
}

int Number(const httplib::Request& request, const char* field) {
  return G::text::Int(request.get_param_value(field), 0);
}

// The name of the id's field is passed in because requests differ: likes send "roleid", comments
// "roleId". The friends stay empty.
Person Author(const httplib::Request& request, const char* id) {
  return {std::stoll(request.get_param_value(id)), request.get_param_value("name"), Number(request, "clan"),
          Number(request, "level")};
}

// Success is the text "true" or "false", not a JSON boolean.
std::string Verdict(bool done) { return done ? R"({"success":"true"})" : R"({"success":"false"})"; }

// Once from each role.
std::string Like(const httplib::Request& request) {
  auto& posts = TheCircle().posts;
  const auto post = std::ranges::find(posts, Number(request, "sayId"), [](const Post& one) { return one.say.id; });
  const std::int64_t role = std::stoll(request.get_param_value("roleid"));
  // A missing post and a second like get the same refusal, and neither changes anything. The
  // missing post must be tested first, since the second test reads the post.
  if (post == posts.end() || std::ranges::count(post->likes, role, &G::ZanInfoVO::roleId) > 0) {
    return Verdict(false);
  }
  post->likes.push_back({.sayId = post->say.id, .roleId = role, .name = request.get_param_value("name")});
  ++post->say.zanNum;
  Notify(post->say.roleId, Author(request, "roleid"), post->say.id, "赞了你的动态");
  return Verdict(true);
}

std::string Comment(const httplib::Request& request) {
  auto& posts = TheCircle().posts;
  const auto post = std::ranges::find(posts, Number(request, "sayId"), [](const Post& one) { return one.say.id; });
  if (post == posts.end()) return Verdict(false);
  const Person author = Author(request, "roleId");
  const std::string words = request.get_param_value("comments");
  for (const auto& one : post->comments) {
    // The writer of the post is left out here because the notice at the end reaches him anyway. On
    // post 3, written by 9002, an answer to comment 1 of 9001 tells both of them; an answer to a
    // comment by 9002 himself tells him once.
    const bool isAnswered = one.id == Number(request, "toCommentId") && one.roleId != post->say.roleId;
    if (isAnswered) Notify(one.roleId, author, post->say.id, words);
  }
  post->comments.push_back({.id = ++TheCircle().newestComment,
                            .saysId = post->say.id,
                            .roleId = author.id,
                            .name = author.name,
                            .clan = author.clan,
                            .comments = words,
                            .toCommentId = Number(request, "toCommentId"),
                            .time = Ago(0)});
  ++post->say.commentNum;
  Notify(post->say.roleId, author, post->say.id, words);
  // The counter still holds the id just given, since the mutex is held for the whole request.
  return Json().Set("success", "true").Set("id", std::to_string(TheCircle().newestComment)).Write();
}

// Only its writer deletes a post.
std::string Delete(const httplib::Request& request) {
  const std::string role = request.get_param_value("roleId");
  // Id and writer must both match, and the number of erased posts decides the verdict. Likes and
  // comments go with the post, while notices about it stay on the pages.
  return Verdict(std::erase_if(TheCircle().posts, [&](const auto& post) {
                   return post.say.id == Number(request, "sayId") && std::to_string(post.say.roleId) == role;
                 }) > 0);
}

// The request is matched by the comment's id alone, so every post is searched until one loses a
// comment. This relies on comment ids being shared by all posts, not counted for each.
std::string DeleteComment(const httplib::Request& request) {
  const std::string role = request.get_param_value("roleId");
  for (auto& post : TheCircle().posts) {
    const auto erased = std::erase_if(post.comments, [&](const G::CommentInfoVO& comment) {
      return comment.id == Number(request, "id") && std::to_string(comment.roleId) == role;
    });
    post.say.commentNum -= static_cast<int>(erased);
    if (erased > 0) return Verdict(true);
  }
  return Verdict(false);
}

// Serves both reading and writing: the words change only if the request has the field, and an
// empty field clears them. A role without a signature gets an empty one.
std::string Signature(const httplib::Request& request) {
  std::string& words = TheCircle().signatures[request.get_param_value("roleId")];
  if (request.has_param("words")) words = request.get_param_value("words");
  return Json()
      .Set("success", "true")
      .Set("id", 1)
      .Set("roleId", request.get_param_value("roleId"))
      .Set("serverId", 1)
      .Set("words", words)
      .Set("sighAddr", "")
      .Set("time", 0)
      .Set("dateTime", Ago(G::span::kHour))
      .Write();
}

std::string Comments(const httplib::Request& request) {
  std::vector<G::CommentInfoVO> later;
  for (const auto& post : TheCircle().posts) {
    if (post.say.id != Number(request, "sayId")) continue;
    // Comments are appended with rising ids, so the last id received is where the next request
    // begins. After 101 to 105, a beginId of 105 brings 106 and those that follow.
    std::ranges::copy_if(post.comments, std::back_inserter(later),
                         [&](const auto& one) { return one.id > Number(request, "beginId"); });
  }
  // The minimum keeps resize from growing a short list, which would fill it up with blank
  // comments.
  later.resize(std::min(later.size(), kCommentsAtOnce));
  Json list = Json::List();
  for (const auto& comment : later) list.Add(Json::From(comment));
  return list.Write();
}

// Must be listed from the highest score down: Ranking reads the rank from the position, and
// sorting happens only in Admire.
std::vector<G::RankData> FirstRanks() {
  return {{.roleId = 9002, .serverId = 1, .clan = 2, .name = "萧十一", .score = 860, .giftNum = 31},
          {.roleId = 9003, .serverId = 1, .clan = 4, .name = "沈青禾", .score = 540, .giftNum = 18},
          {.roleId = 9001, .serverId = 1, .clan = 5, .name = "柳如烟", .score = 120, .giftNum = 4}};
}

std::string Ranking(const httplib::Request& request) {
  const auto& rows = TheCircle().ranks;
  const auto own = std::ranges::find(rows, std::stoll(request.get_param_value("roleId")), &G::RankData::roleId);
  // Rank 0 means the role is not in the list, and its score is then 0 without touching the end
  // iterator. For 9003 in the first ranks, position 1 gives rank 2 and score 540.
  const int rank = own == rows.end() ? 0 : static_cast<int>(own - rows.begin()) + 1, score = rank ? own->score : 0;
  return Json()
      .Set("rankData", Text(rows))
      .Set("myRank", rank)
      .Set("myWeekHits", score)
      .Set("myAllHits", score)
      .Write();
}

// Takes the lock itself because it is reached from the game's side through KeepGift, not through
// AnswerCircle.
void Admire(const Role& role, int hits, int gifts) {
  const std::lock_guard lock(mutex);
  auto& rows = TheCircle().ranks;
  auto row = std::ranges::find(rows, role.id, &G::RankData::roleId);
  if (row == rows.end()) {
    row = rows.insert(row, {.roleId = role.id, .serverId = 1, .clan = role.clan, .name = role.name});
  }
  row->score += hits;
  row->giftNum += gifts;
  // Equal scores keep their order, so one must pass another to overtake. If 9001 rises from 120 by
  // 420 to 540, she stays behind 9003.
  std::ranges::stable_sort(rows, std::greater(), &G::RankData::score);
}

std::string Follow(const httplib::Request& request, bool follows) {
  const std::int64_t role = std::stoll(request.get_param_value("myRoleId"));
  // Ending a follow stores false instead of erasing the entry. Without an entry, Feed would fall
  // back on friendship and show a friend's posts again.
  TheCircle().follows[role][std::stoll(request.get_param_value("oppositeId"))] = follows;
  return Verdict(true);
}

std::string Guest(const httplib::Request& request, const char* host, int steps) {
  const std::int64_t id = std::stoll(request.get_param_value(host)),
                     guest = std::stoll(request.get_param_value("myRoleId"));
  // A look at one's own page leaves no trace, yet is answered as a success.
  if (id != guest) Visit(id, Players()[guest], steps);
  return Verdict(true);
}

// The chat's newest voices. Nobody here understands their words.
std::map<int, std::string>& Voices() {
  static std::map<int, std::string> voices;
  return voices;
}

std::string KeepVoice(const std::string& voice) {
  constexpr std::size_t kMost = 200;
  auto& voices = Voices();
  // One above the highest key in use. The map is sorted by key, so its first entry is the oldest:
  // the 201st voice removes key 1, and the keys go on rising.
  const int key = voices.empty() ? 1 : voices.rbegin()->first + 1;
  voices[key] = voice;
  if (voices.size() > kMost) voices.erase(voices.begin());
  return Json().Set("result", "ok").Set("voice", "（语音）").Set("key", std::to_string(key)).Write();
}

std::string KeptVoice(const std::string& key) {
  // Keys start at 1, so 0 finds no voice. An empty voice is answered with "no".
  const std::string voice = G::ValueOr(Voices(), G::text::Int(key, 0));
  return Json().Set("result", voice.empty() ? "no" : "ok").Set("value", voice).Write();
}

// Gifts between players, and how their owner displays them.

struct Gift {
  // KeepGift fills these by position, so their order must match the list there. Name, clan and
  // level are the giver's at the time of giving and do not follow later changes.
  int item = 0, count = 0, time = 0;
  std::int64_t giver = 0;
  std::string name;
  int clan = 0, level = 0;

  void Fields(auto& f) {
    f("item", item, "count", count, "time", time, "giver", giver, "name", name, "clan", clan, "level", level);
  }
};

struct Gifts {
  std::vector<Gift> all;
  std::string display;  // "position|item,position|item"

  void Fields(auto& f) { f("all", all, "display", display); }
};

// Any known role may be asked about, not just one's own. Gifts of the same item are added up, and
// the map sorts them by item: two of item 7, one of item 5 and three more of item 7 become
// "5|1,7|5".
void TellGifts(Session& session, Role&, ByteArray& command) {
  const Role* owner = Known(command.ReadLong());
  if (!owner) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  std::map<int, int> counts;
  for (const Gift& gift : owner->Of<Gifts>().all) counts[gift.item] += gift.count;
  std::string gifts;
  for (const auto& [item, count] : counts) gifts += G::Format(gifts.empty() ? "{0}|{1}" : ",{0}|{1}", item, count);
  const std::string noMedals;
  session.Answer(ProtocolOut::CMD_FRIEND_ZONE_QUERY_PRESENTSLOTS_POS, owner->id, gifts, owner->Of<Gifts>().display,
                 noMedals, noMedals);
}

void TellGivers(Session& session, Role& role, ByteArray& command) {
  const int item = command.ReadInt();
  std::vector<ByteArray> told;
  // Only the role's own gifts are told, one record for each giving and not added up, with their
  // number sent ahead.
  for (const Gift& gift : role.Of<Gifts>().all) {
    if (gift.item != item) continue;
    told.push_back(Bytes(role.id, Varint{item}, Varint{gift.count}, gift.giver, Varint{gift.time}, gift.name,
                         Varint{gift.clan}, Varint{gift.level}));
  }
  session.Answer(ProtocolOut::CMD_FRIEND_ZONE_GET_RECEIVE_POP_ITEMS_INFO, Varint{static_cast<int>(told.size())}, told);
}

void Display(Session&, Role& role, ByteArray& command) { role.Of<Gifts>().display = command.ReadString(); }

}  // namespace

// Locks for itself, like Admire. A role without a row has 0.
int PopularityOf(std::int64_t role) {
  const std::lock_guard lock(mutex);
  const auto& rows = TheCircle().ranks;
  const auto row = std::ranges::find(rows, role, &G::RankData::roleId);
  return row == rows.end() ? 0 : row->score;
}

void KeepGift(Role& owner, const Role& giver, int item, int count) {
  owner.Of<Gifts>().all.push_back({item, count, NowInSeconds(), giver.id, giver.name, giver.clan, giver.level});
  // The item must have a row, as it is read without a test.
  const auto row = G::Find<G::NewItemPo>(item);
  if (G::CommonEnum::PropSubType{row->subType} == G::CommonEnum::PropSubType::RenqiGifts) {
    // Hits are the item's value times the count, gifts the count alone: three of an item worth 10
    // add 30 to the score and 3 to the gifts.
    Admire(owner, row->useValue * count, count);
  }
}

void ServeCircle(GameServer& server) {
  server.OnRole({{ProtocolIn::CMD_FRIEND_ZONE_CHANGE_PRESENTSLOTS_POS, Display},
                 {ProtocolIn::CMD_FRIEND_ZONE_GET_RECEIVE_POP_ITEMS_INFO, TellGivers},
                 {ProtocolIn::CMD_FRIEND_ZONE_QUERY_PRESENTSLOTS_POS, TellGifts}});
  server.OnEntry([](Session&, Role& role) {
    const std::lock_guard lock(mutex);
    // Called for its first effect only: it fetches the Circle on the game's thread before a
    // request can ask for it.
    TheCircle();
    std::set<std::int64_t> friends;
    for (const Role* other : Others(role)) {
      if (RelationTo(role, *other) == Relation::Friend) friends.insert(other->id);
    }
    // Replaced at each entry. A new level or friendship shows in the pages only after the next
    // one.
    Players()[role.id] = {role.id, role.name, role.clan, role.level, std::move(friends)};
  });
  server.OnPromotion([](Role& role) {
    const std::lock_guard lock(mutex);
    Notify(role.id, kReader, 3, "在这条动态下提到了你");
    // Each promotion adds three more steps to the same visitor, who is listed once.
    Visit(role.id, {9003, "沈青禾", 4, 78}, 3);
  });
  constexpr int kBreath = 2000;
  server.Every(kBreath, [](Session& session, Role& role) {
    const std::lock_guard lock(mutex);
    Page& page = TheCircle().pages[role.id];
    // isTold is touched only while there is something new. It silences further rounds until Notify
    // clears it, so one batch of notices is announced once.
    if (page.isNew && !std::exchange(page.isTold, true)) session.Answer(ProtocolOut::CMD_FRIEND_ZONE_NOTICE);
  });
  server.Hear({ProtocolIn::CMD_FRIEND_ZONE_CHANGE_HEAD, ProtocolIn::CMD_ITEM_FZONE_RECEIVE});
  ServeRedPackets(server);
}

std::string AnswerCircle(const std::string& action, const httplib::Request& request) {
  const std::lock_guard lock(mutex);
  // The return type must be spelled as a reference. Otherwise the lambda would return a copy, and
  // clearing isNew below would be lost.
  const auto own = [&]() -> Page& { return TheCircle().pages[std::stoll(request.get_param_value("roleId"))]; };
  if (action == "getSays") return Feed(request);
  if (action == "getWorldSays") return Posts(request, Anybody);
  if (action == "getSomeOneSays") {
    // Opening somebody's page counts as a visit without a step; "step" below adds one.
    Guest(request, "roleId", 0);
    return PostsOf(request);
  }
  if (action == "shareSay") return Share(request);
  if (action == "getSignInfo" || action == "signWords") return Signature(request);
  if (action == "getSayById") {
    for (const Json& post : Json::Parse(Posts(request, Anybody)).Items()) {
      // The post is text within the list, so it is parsed again to reach its id, which is then
      // compared as text with the request's.
      if (Json::Parse(post.At("say").Text()).At("id").Write() == request.get_param_value("sayId")) return post.Write();
    }
    return "";
  }
  if (action == "getSayComments") return Comments(request);
  if (action == "getRoleLastSay") {
    const auto posts = Json::Parse(PostsOf(request)).Items();
    // The first one is the latest, since posts are kept with the newest in front.
    return posts.empty() ? R"({"say":""})" : posts.front().Write();
  }
  if (action == "getRank") return Ranking(request);
  if (action == "sendGift") return Verdict(true);  // the game server has counted it
  if (action == "zan") return Like(request);
  if (action == "comment") return Comment(request);
  if (action == "deleteShare") return Delete(request);
  if (action == "deleteComment") return DeleteComment(request);
  if (action == "attention" || action == "deleteAttention") return Follow(request, action == "attention");
  if (action == "step") return Guest(request, "oppositeId", 1);
  if (action == "getNoLookedNotice") return own().isNew ? "true" : "false";
  if (action == "getNotices") {
    // Fetching the notices marks them as looked at, which also ends the announcements. The notices
    // themselves stay on the page.
    own().isNew = false;
    return Text(own().notices);
  }
  if (action == "getWhoLookedMe") return Text(own().visitors);
  if (action == "uploadVoice") return KeepVoice(request.get_param_value("voiceTxt"));
  if (action == "getVoice") return KeptVoice(request.get_param_value("key"));
  return Verdict(false);
}
