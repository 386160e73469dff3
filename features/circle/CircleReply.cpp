#include "features/circle/CircleReply.h"

#include "features/circle/RankDataVO.h"
#include "util/Text.h"

namespace G {

std::string CircleReply::Text(std::string_view key) const {
  const Json& value = json_.At(key);
  if (value.IsNull()) return {};
  return value.kind() == Json::Kind::Text ? value.Text() : value.Write();
}

int CircleReply::Int(std::string_view key) const { return text::Int(Text(key)); }

std::int64_t CircleReply::Long(std::string_view key) const { return text::Long(Text(key)); }

template <class T>
T CircleReply::Nested(std::string_view key) const {
  const std::string inner = Text(key);
  return text::IsBlank(inner) ? T() : Json::Parse(inner, key).As<T>();
}

Ptr<CircleContentVO> CircleReply::Entry() const {
  const auto entry = PostAlone();
  entry->zanInfoVoList = Nested<std::vector<ZanInfoVO>>("zan");
  entry->commentInfoVoList = Nested<std::vector<CommentInfoVO>>("comment");
  if (!entry->commentInfoVoList.empty()) entry->lastTold = entry->commentInfoVoList.back().id;
  return entry;
}

Ptr<CircleContentVO> CircleReply::PostAlone() const {
  return New<CircleContentVO>(CircleContentVO{.sayInfoVo = Nested<SayInfoVO>("say")});
}

Ptr<PhotoInfo> CircleReply::Album() const {
  return New<PhotoInfo>(PhotoInfo{Long("roleId"), Text("serverId"), Text("addrs"), Int("avator"), Int("number1"),
                                  Int("number2"), Int("number3"), Int("number4"), Int("number5"), Text("zan")});
}

Ptr<SignInfoVO> CircleReply::Signature() const {
  if (!Succeeded()) return New<SignInfoVO>();
  return New<SignInfoVO>(SignInfoVO{Int("id"), Long("roleId"), Int("serverId"), Text("words"), Text("sighAddr"),
                                    Int("time"), Int("dateTime")});
}

Ptr<RankDataVO> CircleReply::Ranking() const {
  return New<RankDataVO>(
      RankDataVO{Nested<std::vector<RankData>>("rankData"), Int("myRank"), Int("myWeekHits"), Int("myAllHits")});
}

std::vector<Ptr<CircleContentVO>> CircleReply::Entries() const {
  std::vector<Ptr<CircleContentVO>> entries;
  for (const Json& item : json_.Items()) {
    CircleReply entry;
    entry.json_ = item;
    entries.push_back(entry.Entry());
  }
  return entries;
}

std::vector<PhotoZanInfoVO> CircleReply::AlbumLikers() const {
  std::vector<PhotoZanInfoVO> likers;
  for (const Json& item : json_.Items()) {
    const CircleReply liker(item.Text());
    likers.push_back({liker.Long("roleId"), liker.Int("serverId"), liker.Text("name"), liker.Int("level"),
                      liker.Int("clan"), liker.Text("avator")});
  }
  return likers;
}

}  // namespace G
