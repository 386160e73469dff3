/*
 * Answers the web requests of the friends' circle out of memory, and lets a role in the game hand
 * round a red packet. AnswerCircle picks a helper by the name of the action, and the helpers read
 * or change posts, signatures and counters that live as statics inside functions, so these start
 * afresh with each run of the server. It holds one lock for the whole call, because the helpers
 * take none themselves. ServeCircle registers the red packet, which comes as a game command and
 * touches none of the posts.
 */
#include "standin/server/Circle.h"

#include <httplib.h>

#include "engine/core/Json.h"
#include "features/circle/CircleVO.h"
#include "features/circle/NoticesInfo.h"
#include "features/circle/RankDataVO.h"
#include "features/items/ResourcePointType.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "standin/server/Belongings.h"
#include "util/Format.h"
#include "util/IdNumberVo.h"
#include "util/Text.h"

using engine::Json;

namespace {

using Points = G::ResourcePointType;

constexpr int kMinute = 60, kHour = 60 * kMinute;

// Now() counts milliseconds, the records whole seconds: Ago(kHour) is the second that lies 3600
// before the present one.
int Ago(int seconds) { return static_cast<int>(Now() / 1000) - seconds; }

// The newest first.
std::vector<G::CircleContentVO>& Posts() {
  // Built at the first call, so the ages count from the first request that needs the posts, not
  // from the start of the server. zanNum and commentNum repeat the lengths of the two lists behind
  // them, 2 and 2 for the first post; whatever changes a list has to change its number as well.
  static std::vector<G::CircleContentVO> posts{
      {{.id = 3,
        .roleId = 9002,
        .name = "萧十一",
        .serverId = 1,
        .level = 82,
        .clan = 2,
        .words = "华山之巅又落了雪。带了两壶好酒，今夜子时，谁来与我对饮？",
        .time = Ago(12 * kMinute),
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
        .time = Ago(5 * kHour),
        .zanNum = 1},
       {{.roleId = 9002, .name = "萧十一"}},
       {}},
      {{.id = 1,
        .roleId = 9001,
        .name = "柳如烟",
        .serverId = 1,
        .level = 46,
        .clan = 3,
        .words = "今日出师，多谢师父一路照拂。",
        .time = Ago(50 * kHour)},
       {},
       {}},
  };
  return posts;
}

// One JSON list, already written out as text; without records it is an empty list.
std::string Text(const auto& records) {
  Json list = Json::List();
  for (const auto& record : records) list.Add(Json::From(record));
  return list.Write();
}

// With an empty author everybody's posts are taken. The whole store goes out as the first page,
// which is why a request for a later one gets an empty list.
std::string Page(const httplib::Request& request, const std::string& author = {}) {
  Json page = Json::List();
  if (request.has_param("beginId") && request.get_param_value("beginId") != "0") return page.Write();  // no older ones
  for (const auto& post : Posts()) {
    if (!author.empty() && author != std::to_string(post.sayInfoVo.roleId)) continue;
    // The three values are strings that hold JSON themselves, so a reader has to parse each of
    // them once more.
    page.Add(Json()
                 .Set("say", Json::From(post.sayInfoVo).Write())
                 .Set("zan", Text(post.zanInfoVoList))
                 .Set("comment", Text(post.commentInfoVoList)));
  }
  return page.Write();
}

// The new post goes in front, since Page and getRoleLastSay rely on the newest being first.
// roleId, level and clan must be numbers: stoll throws on anything else, and then no post is
// inserted.
std::string Share(const httplib::Request& request) {
  const auto number = [&](const char* field) { return std::stoll(request.get_param_value(field)); };
  auto& posts = Posts();
  static int newest = static_cast<int>(posts.size());
  posts.insert(posts.begin(), {{.id = ++newest,
                                .roleId = number("roleId"),
                                .name = request.get_param_value("name"),
                                .serverId = 1,
                                .level = static_cast<int>(number("level")),
                                .clan = static_cast<int>(number("clan")),
                                .words = request.get_param_value("words"),
                                .time = Ago(0)}});
  return "{}";
}

// For fields that may be missing or unreadable: they count as 0, where stoll would throw. No post
// has the id 0, so such a sayId simply finds nothing.
int Number(const httplib::Request& request, const char* field) {
  return G::text::Int(request.get_param_value(field), 0);
}

// The verdict is the word "true" or "false" in quotes, not a JSON boolean.
std::string Verdict(bool done) { return done ? R"({"success":"true"})" : R"({"success":"false"})"; }

// Once from each role.
std::string Like(const httplib::Request& request) {
  const auto post =
      std::ranges::find(Posts(), Number(request, "sayId"), [](const auto& one) { return one.sayInfoVo.id; });
  // This action spells the field in lower case, unlike roleId elsewhere, and the lookup tells the
  // two apart.
  const std::int64_t role = std::stoll(request.get_param_value("roleid"));
  // The test for the end has to come first, for the second half reads the post. Role 9002 already
  // stands in the list of post 2, so a like from it there is refused and the number stays 1.
  if (post == Posts().end() || std::ranges::count(post->zanInfoVoList, role, &G::ZanInfoVO::roleId) > 0) {
    return Verdict(false);
  }
  post->zanInfoVoList.push_back({.sayId = post->sayInfoVo.id, .roleId = role, .name = request.get_param_value("name")});
  ++post->sayInfoVo.zanNum;
  return Verdict(true);
}

std::string Comment(const httplib::Request& request) {
  // One counter serves all posts, because DeleteComment looks a comment up by its id alone. The
  // first new one gets 101, well clear of the 1 and 2 that are there from the beginning.
  static int newest = 100;
  const auto post =
      std::ranges::find(Posts(), Number(request, "sayId"), [](const auto& one) { return one.sayInfoVo.id; });
  if (post == Posts().end()) return Verdict(false);
  post->commentInfoVoList.push_back({.id = ++newest,
                                     .saysId = post->sayInfoVo.id,
                                     .roleId = std::stoll(request.get_param_value("roleId")),
                                     .name = request.get_param_value("name"),
                                     .clan = Number(request, "clan"),
                                     .comments = request.get_param_value("comments"),
                                     .toCommentId = Number(request, "toCommentId"),
                                     .time = Ago(0)});
  ++post->sayInfoVo.commentNum;
  // The writer learns the new id here, which deleteComment will ask for.
  return Json().Set("success", "true").Set("id", std::to_string(newest)).Write();
}

// By whoever wrote it.
std::string Delete(const httplib::Request& request) {
  const std::string role = request.get_param_value("roleId");
  // Both the id and the author must match; for somebody else's post nothing is erased and the
  // verdict is false. Likes and comments lie inside the post and go with it.
  return Verdict(std::erase_if(Posts(), [&](const auto& post) {
                   return post.sayInfoVo.id == Number(request, "sayId") &&
                          std::to_string(post.sayInfoVo.roleId) == role;
                 }) > 0);
}

// The request names no post, so they are searched in turn until one has lost a comment. Whoever
// wrote the comment may remove it; being the author of the post doesn't count.
std::string DeleteComment(const httplib::Request& request) {
  const std::string role = request.get_param_value("roleId");
  for (auto& post : Posts()) {
    const auto erased = std::erase_if(post.commentInfoVoList, [&](const G::CommentInfoVO& comment) {
      return comment.id == Number(request, "id") && std::to_string(comment.roleId) == role;
    });
    // Harmless where nothing matched, as it then takes away 0.
    post.sayInfoVo.commentNum -= static_cast<int>(erased);
    if (erased > 0) return Verdict(true);
  }
  return Verdict(false);
}

std::string Signature(const httplib::Request& request) {
  static std::map<std::string, std::string> signatures{{"9002", "仗剑天涯，快意恩仇。"}};
  // A role that is not in the map yet gets an empty entry here, so asking for an unknown signature
  // answers with empty words.
  std::string& words = signatures[request.get_param_value("roleId")];
  // Reading and writing share this function: the presence of the field decides, not its content,
  // so an empty one clears the signature.
  if (request.has_param("words")) words = request.get_param_value("words");
  return Json()
      .Set("success", "true")
      .Set("id", 1)
      .Set("roleId", request.get_param_value("roleId"))
      .Set("serverId", 1)
      .Set("words", words)
      .Set("sighAddr", "")
      .Set("time", 0)
      .Set("dateTime", Ago(kHour))
      .Write();
}

// A fixed table, already in order of score. Likes and new posts don't move it.
std::string Ranking() {
  const std::vector<G::RankData> rows{
      {.roleId = 9002, .serverId = 1, .clan = 2, .name = "萧十一", .score = 860, .giftNum = 31},
      {.roleId = 9003, .serverId = 1, .clan = 4, .name = "沈青禾", .score = 540, .giftNum = 18},
      {.roleId = 9001, .serverId = 1, .clan = 3, .name = "柳如烟", .score = 120, .giftNum = 4}};
  return Json().Set("rankData", Text(rows)).Set("myRank", 0).Set("myWeekHits", 0).Set("myAllHits", 0).Write();
}

// Whoever is around shares it at once.
void SendRedPacket(Session& session, Role& role, G::ByteArray& command) {
  using G::Varint;
  static int newest = 0;
  constexpr Varint kZero{0}, kEmpty{2}, kGold{Points::GOLDINGOT};
  // The reads must keep the order of the command: target, kind, gold, shares, words.
  const auto target = static_cast<std::uint8_t>(command.ReadInt()), kind = static_cast<std::uint8_t>(command.ReadInt());
  const auto others = Others(role);
  const int gold = command.ReadInt(), shares = std::clamp(command.ReadInt(), 1, static_cast<int>(others.size()));
  const std::string words = command.ReadString();
  // Payment comes before the id is drawn and before anything is sent, so a role that can't pay
  // leaves no trace of a packet.
  if (!Pay(session, role, Points::GOLDINGOT, gold)) return;
  // Whole division: 100 gold in 3 shares shows 33 for each taker, while the message still names
  // the sum of 100.
  const Varint id{++newest}, share{gold / shares};
  std::string takers;
  for (const Role* taker : std::span(others).first(static_cast<std::size_t>(shares))) {
    // Takers are joined as name|gold with commas between them, such as A|33,B|33; the first has no
    // comma before it.
    takers += G::Format("{0}{1}|{2}", takers.empty() ? "" : ",", taker->name, gold / shares);
  }
  // Encoded once, as the message below carries it twice in a row.
  const auto first = Bytes(others.front()->name, share);
  session.Answer(G::ProtocolOut::CMD_REDPACKET_ADD, words, role.id, kZero, kZero, kZero, id);
  session.Answer(G::ProtocolOut::CMD_REDPACKET_INFO, std::int16_t{1}, target, kind, role.id, role.name, id, kGold,
                 Varint{gold}, first, first, words, words, kEmpty, takers, kZero, kZero, std::int64_t{0});
}

}  // namespace

void ServeCircle(GameServer& server) { server.OnRole({{G::ProtocolIn::CMD_REDPACKET_ADD, SendRedPacket}}); }

std::string AnswerCircle(const std::string& action, const httplib::Request& request) {
  static std::mutex mutex;  // each request has a thread of its own
  // Held until the answer is written out, because the helpers keep references and iterators into
  // the shared posts while they work.
  const std::lock_guard lock(mutex);
  if (action == "getSays" || action == "getWorldSays") return Page(request);
  if (action == "getSomeOneSays") return Page(request, request.get_param_value("roleId"));
  if (action == "shareSay") return Share(request);
  if (action == "getSignInfo" || action == "signWords") return Signature(request);
  if (action == "getSayById") return Json::Parse(Page(request)).At(0).Write();
  if (action == "getRoleLastSay") {
    // The first on an author's page is the latest, as posts are stored that way. An author without
    // posts gets an object with an empty say instead of an error.
    const auto posts = Json::Parse(Page(request, request.get_param_value("roleId"))).Items();
    return posts.empty() ? R"({"say":""})" : posts.front().Write();
  }
  if (action == "getRank") return Ranking();
  if (action == "zan") return Like(request);
  if (action == "comment") return Comment(request);
  if (action == "deleteShare") return Delete(request);
  if (action == "deleteComment") return DeleteComment(request);
  if (action == "getNotices") {
    // The same notice for everybody. Its time is worked out at each call, so it always seems an
    // hour old.
    return Text(std::vector<G::NoticesInfo>{{.id = 1,
                                             .oppositeClan = 2,
                                             .oppositeName = "萧十一",
                                             .oppositeRoleId = 9002,
                                             .oppositeRoleLevel = 82,
                                             .sayId = 3,
                                             .time = Ago(kHour),
                                             .words = "赞了你的动态"}});
  }
  if (action == "getWhoLookedMe") {
    return Text(std::vector<G::LookInfo>{{.id = 1,
                                          .oppositeRoleId = 9003,
                                          .oppositeServerId = 1,
                                          .oppositeClan = 4,
                                          .oppositeRoleLevel = 78,
                                          .stepNumber = 3,
                                          .time = Ago(kHour),
                                          .oppositeName = "沈青禾"}});
  }
  // An unknown action ends here, with an ordinary refusal.
  return Verdict(false);
}
