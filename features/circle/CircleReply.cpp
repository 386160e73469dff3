/*
 * Reads the service's JSON into the circle's records. Single values go through Text, which evens
 * out numbers and texts, and Nested and NestedRecords parse the JSON that is packed inside a text.
 * Lists go through EachItem, which guards each item on its own. Player-written names and words
 * pass through Shorten or the same helpers before a record is handed out.
 */
#include "features/circle/CircleReply.h"

#include "config/helpers/ShownName.h"
#include "engine/core/Output.h"
#include "features/circle/NoticesInfo.h"
#include "features/circle/RankDataVO.h"
#include "util/Text.h"

namespace G {

std::string CircleReply::Text(std::string_view key) const {
  const Json& value = json_.At(key);
  if (value.IsNull()) return {};
  // A text comes without its quotes and anything else as written JSON, so both 7 and "7" give "7".
  // A null gives an empty text, while a missing key raises in At.
  return value.kind() == Json::Kind::Text ? value.Text() : value.Write();
}

// Going through Text lets a number be read whether it came as a number or as a text.
int CircleReply::Int(std::string_view key) const { return text::Int(Text(key)); }

std::int64_t CircleReply::Long(std::string_view key) const { return text::Long(Text(key)); }

template <class T>
T CircleReply::Nested(std::string_view key) const {
  const std::string inner = Text(key);
  // A blank text stands for a record that wasn't filled in and gives a default one.
  return text::IsBlank(inner) ? T() : Json::Parse(inner, key).As<T>();
}

void CircleReply::EachItem(const std::function<void(const Json& item)>& read) const {
  // The guard sits inside the loop, so an item that raises ends only its own reading.
  for (const Json& item : json_.Items()) Guard("circle", [&] { read(item); });
}

template <class Record>
std::vector<Record> CircleReply::NestedRecords(std::string_view key) const {
  const std::string inner = Text(key);
  // The text is itself a list, so it gets a reply of its own, and Records shortens and guards its
  // items as it does for a whole body.
  return text::IsBlank(inner) ? std::vector<Record>() : CircleReply(inner).Records<Record>();
}

void CircleReply::Shorten(SayInfoVO& say) {
  say.name = ShownName(say.name);
  say.words = ShownWords(say.words);
  say.city = ShownName(say.city);
}

void CircleReply::Shorten(ZanInfoVO& like) { like.name = ShownName(like.name); }

void CircleReply::Shorten(CommentInfoVO& comment) {
  comment.name = ShownName(comment.name);
  // Line breaks are taken out of comments only; the words of posts and notices keep theirs.
  comment.comments = WithoutBreaks(ShownWords(comment.comments));
}

void CircleReply::Shorten(NoticesInfo& notice) {
  notice.oppositeName = ShownName(notice.oppositeName);
  notice.words = ShownWords(notice.words);
}

void CircleReply::Shorten(LookInfo& visitor) { visitor.oppositeName = ShownName(visitor.oppositeName.Text()); }

void CircleReply::Shorten(RankData& row) { row.name = ShownName(row.name); }

Ptr<CircleContentVO> CircleReply::Entry() const {
  const auto entry = PostAlone();
  entry->zanInfoVoList = NestedRecords<ZanInfoVO>("zan");
  entry->commentInfoVoList = NestedRecords<CommentInfoVO>("comment");
  // With comments 3, 8 and 9 in that order, lastTold becomes 9. Without comments it keeps its
  // default.
  if (!entry->commentInfoVoList.empty()) entry->lastTold = entry->commentInfoVoList.back().id;
  return entry;
}

Ptr<CircleContentVO> CircleReply::PostAlone() const {
  const auto entry = New<CircleContentVO>(CircleContentVO{.sayInfoVo = Nested<SayInfoVO>("say")});
  // A nested post doesn't pass through Records, so it has to be shortened here.
  Shorten(entry->sayInfoVo);
  return entry;
}

Ptr<PhotoInfo> CircleReply::Album() const {
  // The values are matched by position and must follow the order of PhotoInfo's fields.
  return New<PhotoInfo>(PhotoInfo{Long("roleId"), Text("serverId"), Text("addrs"), Int("avator"), Int("number1"),
                                  Int("number2"), Int("number3"), Int("number4"), Int("number5"), Text("zan")});
}

Ptr<SignInfoVO> CircleReply::Signature() const {
  // Checked first, because a refusal may lack the keys below and reading them would raise.
  if (!Succeeded()) return New<SignInfoVO>();
  return New<SignInfoVO>(SignInfoVO{Int("id"), Long("roleId"), Int("serverId"),
                                    ShownWords(Text("words"), SignInfoVO::kLongest), Text("sighAddr"), Int("time"),
                                    Int("dateTime")});
}

Ptr<RankDataVO> CircleReply::Ranking() const {
  return New<RankDataVO>(
      RankDataVO{NestedRecords<RankData>("rankData"), Int("myRank"), Int("myWeekHits"), Int("myAllHits")});
}

std::vector<Ptr<CircleContentVO>> CircleReply::Entries() const {
  std::vector<Ptr<CircleContentVO>> entries;
  EachItem([&](const Json& item) {
    CircleReply entry;
    // The items of a feed are objects already, so the parsed value is taken over instead of being
    // parsed from text.
    entry.json_ = item;
    entries.push_back(entry.Entry());
  });
  return entries;
}

std::vector<PhotoZanInfoVO> CircleReply::AlbumLikers() const {
  std::vector<PhotoZanInfoVO> likers;
  EachItem([&](const Json& item) {
    // Here each item is a text that holds JSON, so it has to be parsed once more.
    const CircleReply liker(item.Text());
    likers.push_back({liker.Long("roleId"), liker.Int("serverId"), ShownName(liker.Text("name")), liker.Int("level"),
                      liker.Int("clan"), liker.Text("avator")});
  });
  return likers;
}

}  // namespace G
