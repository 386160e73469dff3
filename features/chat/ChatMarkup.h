#pragma once

#include "util/OrderedMap.h"

namespace engine {
class Sprite;
}

namespace G {

struct ItemVO;

// What a chat text carries besides words: emotions, links, and snapshots of linked items, so that everyone who clicks
// sees that very piece. The chat model offers all of it.
class ChatMarkup {
 public:
  using Texts = OrderedMap<std::string, std::string>;
  using Emotions = OrderedMap<std::string, List<Ref<Sprite>>>;  // frames by id

  // Emotions with a higher id are big.
  static constexpr int kLastSmallEmotion = 1000;
  static constexpr int kLongestLine = 100;  // in characters that are seen
  // Unseen behind the code of a chosen emotion, or a number that is typed next would belong to it.
  static constexpr std::string_view kCodeEnd = "\u200b";

  Texts dicReceiveItemVoJasonStr;  // the latest snapshots by key, for clicks

  static std::string buildShowItemString(int itemID);
  static std::string buildShowEquipString(int itemID, std::string_view dicKey);

  // What stands for the item in an input box, such as "[name]". It means the same piece until the logout.
  std::string PlaceholderOf(const Ptr<ItemVO>& item);
  bool HoldsItem(std::string_view typed) const;
  void addReceiveItemVoJasonStr(const std::string& key, const Ptr<ItemVO>& vo);
  void addReceiveJasonStr(const std::string& key, std::string jason);

  // What others write is plain text. These two make markup of what it may hold: emotions, colours and links, in a
  // player's line to items and teams only. Any other tag stays as it was written, and an endless text is cut.
  static std::string Spoken(std::string_view line, std::int64_t speaker);
  static std::string Announced(std::string_view notice);
  // A typed text as a speech bubble shows it.
  std::string SendStr(std::string_view s);
  // A typed text as it is sent: what is shown, then "&key-snapshot" for each item that it names.
  std::string SendStr2(std::string_view s);
  static std::string_view ShownPart(std::string_view wireText) { return wireText.substr(0, wireText.find('&')); }
  // Keeps the snapshots for clicks, but for broken ones, and answers what is shown.
  std::string TakeSnapshots(std::string_view wireText, std::int64_t speaker);
  // Speakers choose the keys of their snapshots.
  static std::string SnapshotKey(std::int64_t speaker, std::string_view key);

  void loadEmotionPic();
  const Emotions& _dicDynamicEmotion();  // empty while the atlas is on its way
  List<Ref<Sprite>> getListSprite(std::string_view key) const;
  static std::vector<std::string> fastTermList();

 protected:
  struct LinkedItem {
    std::string link, key, snapshot;
  };
  // Answers under which key: that one, unless the speaker's link to another piece has it.
  std::string KeepSnapshot(std::int64_t speaker, std::string key, const Ptr<ItemVO>& item);

  OrderedMap<std::string, LinkedItem> dicShowItemString;  // by placeholder

 private:
  void loadEmotionSprite();
  std::string WithEmotions(std::string_view s, float bigWidth);
  std::string WithLinks(std::string_view s, std::string* snapshots = nullptr) const;

  Emotions dicDynamicEmotion;
};

}  // namespace G
