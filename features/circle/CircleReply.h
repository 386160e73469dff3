#pragma once

#include "engine/core/Json.h"
#include "features/circle/CircleVO.h"

namespace G {

struct NoticesInfo;
struct RankData;
struct RankDataVO;

// An object that the circle's service has answered. Numbers may come as texts, and records come as JSON inside a text.
// Every read raises on a missing key and on what can't be parsed.
class CircleReply {
 public:
  explicit CircleReply(std::string_view body) : json_(Json::Parse(body, "circle")) {}

  bool Succeeded() const { return json_.At("success") == Json("true"); }
  bool IsNull() const { return json_.IsNull(); }
  std::string Text(std::string_view key) const;
  int Int(std::string_view key) const;
  std::int64_t Long(std::string_view key) const;

  Ptr<CircleContentVO> Entry() const;
  Ptr<CircleContentVO> PostAlone() const;  // without likes and comments
  Ptr<PhotoInfo> Album() const;
  Ptr<SignInfoVO> Signature() const;  // empty after a refusal
  Ptr<RankDataVO> Ranking() const;

  // Of replies that are lists. A record that can't be read is missing, and costs none of the others.
  std::vector<Ptr<CircleContentVO>> Entries() const;
  std::vector<PhotoZanInfoVO> AlbumLikers() const;
  template <class Record>
  std::vector<Record> Records() const {
    std::vector<Record> records;
    EachItem([&](const Json& item) {
      records.push_back(item.As<Record>());
      Shorten(records.back());
    });
    return records;
  }

 private:
  CircleReply() = default;
  template <class T>
  T Nested(std::string_view key) const;
  template <class Record>
  std::vector<Record> NestedRecords(std::string_view key) const;
  void EachItem(const std::function<void(const Json& item)>& read) const;
  // What players have written is no longer than their own fields let them write.
  static void Shorten(SayInfoVO& say);
  static void Shorten(ZanInfoVO& like);
  static void Shorten(CommentInfoVO& comment);
  static void Shorten(NoticesInfo& notice);
  static void Shorten(LookInfo& visitor);
  static void Shorten(RankData& row);

  Json json_;
};

}  // namespace G
