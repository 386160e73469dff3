/*
 * Converts chat between what is typed, what is sent and what is shown. On the way out, typed
 * emotion codes and item placeholders become markup, and SendStr2 appends a snapshot of each
 * linked item. On the way in, TakeSnapshots stores those under the speaker's id, while Spoken and
 * Announced rebuild the few tags they know and leave the rest as plain text. PlaceholderOf has to
 * register an item before its placeholder can turn into a link. Emotion codes stay as typed until
 * their sprites have loaded.
 */
#include "features/chat/ChatMarkup.h"

#include "config/helpers/GameApp.h"
#include "config/helpers/StringUtil.h"
#include "config/records/NewItemPo.h"
#include "engine/assets/Sprite.h"
#include "engine/core/PlainText.h"
#include "engine/core/Utf8.h"
#include "features/chat/Sendable.h"
#include "features/items/ItemProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "ui/helpers/KitLite.h"
#include "ui/helpers/Localized.h"
#include "ui/images/SpriteManager.h"
#include "util/Format.h"
#include "util/Numbers.h"
#include "util/Text.h"
#include "util/Utf16.h"

namespace G {
namespace {

using engine::PlainText;

constexpr char kChatEmotionAtlas[] = "chat_emotion";

// One animated emotion: the number typed after "#" and how many sprites it has.
struct ChatEmotion {
  int id, frames;

  // Frames count from 1 and are padded to three digits: frame 2 of the small emotion 3 is
  // "biaoqing_3_002".
  std::string Frame(int number) const {
    return Format("{0}_{1}_{2:000}", id > ChatMarkup::kLastSmallEmotion ? "bigbiaoqing" : "biaoqing", id, number);
  }
};

// The ids have gaps, so look an emotion up by its id and not by its position. The first entry
// needs a frame 1, because loadEmotionPic uses it to fetch the atlas.
constexpr ChatEmotion kChatEmotions[] = {
    {1, 2},    {2, 4},    {3, 2},    {4, 2},    {5, 2},    {7, 2},    {8, 4},    {10, 4},   {11, 2},
    {12, 2},   {13, 2},   {14, 7},   {15, 6},   {16, 2},   {17, 3},   {18, 4},   {19, 2},   {22, 7},
    {23, 2},   {24, 2},   {26, 4},   {27, 5},   {28, 2},   {29, 4},   {30, 4},   {31, 4},   {32, 2},
    {33, 3},   {34, 5},   {35, 7},   {36, 2},   {37, 5},   {38, 3},   {39, 2},   {40, 4},   {41, 4},
    {42, 4},   {43, 4},   {44, 2},   {45, 5},   {46, 6},   {1001, 8}, {1002, 8}, {1003, 8}, {1004, 8},
    {1005, 8}, {1006, 8}, {1007, 8}, {1008, 8}, {1009, 8}, {1010, 5},
};

// The width passed in applies to big emotions alone; small ones have a fixed one.
std::string ChatPicture(int emotion, float bigWidth) {
  const bool big = emotion > ChatMarkup::kLastSmallEmotion;
  const int side = big ? 100 : 23;
  return StringUtil::buildEmotionString(std::to_string(emotion), side, side, big ? bigWidth : 1.3f);
}

constexpr std::string_view kChatLinkEnd = "</href>";

// What the lines of others may hold besides words. They come as plain text; here their few forms become markup.
class ChatForms {
 public:
  // Players' lines are cut at a limit, lose their control characters and may link less. The
  // server's text has no such limit and may also set sizes.
  enum class Writer { Player, Server };

  ChatForms(Writer writer, std::int64_t speaker) : writer_(writer), speaker_(speaker) {}

  // Each round either replaces a whole known tag or copies a single character, so the text is read
  // once from front to back.
  std::string Read(std::string_view written) {
    constexpr std::size_t kMostBytes = 4000;  // twice a typed line that is all emotions
    // The closing 0 is needed because find_first_of reads this as a C string.
    static constexpr char kSigns[]{'<', '>', '\n', PlainText::kLess, 0};
    std::string shown;
    for (std::size_t at = 0; at < written.size();) {
      const bool full = seen_ >= ChatMarkup::kLongestLine || shown.size() >= kMostBytes;
      if (writer_ == Writer::Player && full) break;
      const auto rest = written.substr(at);
      // Looks for the first sign after the opening one. Only a '>' makes a tag: in "<a<b>" the
      // first sign meets another '<' and stays text, then "<b>" is read as a tag of its own.
      const std::size_t end = IsLess(rest.front()) ? rest.find_first_of(kSigns, 1) : rest.npos;
      const bool tag = end != rest.npos && rest.at(end) == '>';
      // An empty result swallows the tag, while none leaves it to be copied as text below.
      if (const auto made = tag ? Form(rest.substr(1, end - 1)) : std::nullopt) {
        shown += *made;
        at += end + 1;
        continue;
      }
      ++seen_;
      const std::size_t from = at;
      // Moves the position past the whole UTF-8 character, so its first byte is remembered for the
      // copy.
      const char32_t character = engine::NextCharacter(written, at);
      if (IsLess(rest.front())) {
        shown += PlainText::kLess;
      } else if (character < ' ' && writer_ == Writer::Player) {
        shown += ' ';  // a new row would look like another speaker's
      } else {
        shown += written.substr(from, at - from);
      }
    }
    // Closes a link that the writer left open or that the limit cut off.
    return linked_ ? shown.append(kChatLinkEnd) : shown;
  }

 private:
  static bool IsLess(char sign) { return sign == '<' || sign == PlainText::kLess; }

  // The markup for a tag; none when it stays as it was written.
  std::optional<std::string> Form(std::string_view tag) {
    constexpr std::size_t kLongest = 200;  // in bytes
    static constexpr std::string_view kMarks[] = {"b", "/b", "i", "/i", "/color"};
    if (tag.size() > kLongest) return std::nullopt;
    if (std::ranges::count(kMarks, tag) > 0 || tag.starts_with("color=")) return Format("<{0}>", tag);
    // A closing tag counts only while a link is open; a stray one vanishes.
    if (tag == "/href") return std::string(std::exchange(linked_, false) ? kChatLinkEnd : "");
    if (tag.starts_with("href=")) return Link(tag.substr(5));
    if (tag.starts_with("quad name=")) return Emotion(tag.substr(10));
    if (writer_ == Writer::Server && (tag == "/size" || tag.starts_with("size="))) return Size(tag);
    return std::nullopt;
  }

  // Players' clients link items and teams only. Whose item it is, the server says.
  std::string Link(std::string_view name) {
    const auto fields = StringUtil::Split(name, '.');
    const int kind = text::Int(fields.front(), 0);
    // Links can't be nested, and a name with a space is refused. Only the opening tag disappears;
    // the words inside it stay.
    if (linked_ || name.find(' ') != name.npos) return "";
    if (writer_ == Writer::Player && ((kind != 2 && kind != 3) || fields.size() < 5)) return "";
    linked_ = true;
    // The owner's id is replaced by the speaker's: "2.999.k.0.0" sent by player 7 becomes
    // "2.7.k.0.0". The snapshot is therefore looked up under the one who really spoke.
    return kind == 2 && writer_ == Writer::Player ? Format("<href=2.{0}.{1}.0.0>", speaker_, fields.at(2))
                                                  : Format("<href={0}>", name);
  }

  // It takes as much of a line as its code did when it was typed.
  std::string Emotion(std::string_view sizes) {
    const int id = text::Int(sizes.substr(0, sizes.find(' ')), 0);
    if (std::ranges::count(kChatEmotions, id, &ChatEmotion::id) == 0) return "";
    // More than one big one would cover the lines around.
    if (id > ChatMarkup::kLastSmallEmotion && std::exchange(big_, true)) return "";
    // Emotion 12 adds 3, the length of "#12", to the count that ends a player's line.
    seen_ += u16::Length("#" + std::to_string(id));
    return ChatPicture(id, 5.2f);
  }

  // Mails and notices have headings; names in them may hold such tags as well.
  static std::string Size(std::string_view tag) {
    constexpr int kHeading = 28;
    // Caps the size: 40 becomes 28, while 20 stays. A value that is no number becomes 0.
    return tag == "/size" ? "</size>" : Format("<size={0}>", std::min(text::Int(tag.substr(5), 0), kHeading));
  }

  Writer writer_;
  std::int64_t speaker_;
  bool linked_ = false, big_ = false;
  int seen_ = 0;  // in characters
};

}  // namespace

std::string ChatMarkup::Spoken(std::string_view line, std::int64_t speaker) {
  return ChatForms(ChatForms::Writer::Player, speaker).Read(line);
}

std::string ChatMarkup::Announced(std::string_view notice) {
  // Speaker 0 will do, because owners are replaced only in players' links.
  return ChatForms(ChatForms::Writer::Server, 0).Read(notice);
}

std::string ChatMarkup::buildShowItemString(int itemID) {
  const auto item = Find<NewItemPo>(itemID);
  std::string_view color = StringUtil::buildQualityPrevColor(item ? item->quality : 0);
  if (color.empty() && item) color = item->GetQualityHexColor();  // the best have none of their own
  return Format("<href=1.{0}.0.0.0><color=#{1}>[{2}]</color></href>", itemID, color, KitLite::GetItemName(item));
}

std::string ChatMarkup::buildShowEquipString(int itemID, std::string_view dicKey) {
  const auto item = Find<NewItemPo>(itemID);
  // Quality 1 and unknown items are written in white.
  const std::string_view color = item && item->quality != 1 ? item->GetQualityHexColor() : "FFFFFF";
  return Format("<href=2.{0}.{1}.0.0><color=#{2}>[{3}]</color></href>", MyRole().userId, dicKey, color,
                KitLite::GetItemName(item));
}

// Gives the bracketed name that stands for an item in the box. Different items of one name are
// told apart by a number: "[Sword]", then "[Sword1]", then "[Sword2]". The key joins the user's id
// with seven times the slot, so user 12 and slot 3 give "1221". An item in the same slot gets its
// old placeholder back.
std::string ChatMarkup::PlaceholderOf(const Ptr<ItemVO>& item) {
  const std::string name = KitLite::GetItemName(Find<NewItemPo>(item->itemId)),
                    key = Format("{0}{1}", MyRole().userId, item->index * 7);
  std::string placeholder = Format("[{0}]", name);
  for (int namesakes = 1;; ++namesakes) {
    const LinkedItem* taken = dicShowItemString.Find(placeholder);
    if (!taken || taken->key == key) break;
    placeholder = Format("[{0}{1}]", name, namesakes);
  }
  // Overwrites an existing entry, so the link and the snapshot follow the item's present state.
  dicShowItemString.Set(placeholder,
                        {buildShowEquipString(item->itemId, key), key, ItemProxy::toJasonStrByItemVo(item)});
  return placeholder;
}

bool ChatMarkup::HoldsItem(std::string_view typed) const {
  return std::ranges::any_of(dicShowItemString, [&](const auto& one) { return typed.find(one.first) != typed.npos; });
}

void ChatMarkup::addReceiveItemVoJasonStr(const std::string& key, const Ptr<ItemVO>& vo) {
  addReceiveJasonStr(key, ItemProxy::toJasonStrByItemVo(vo));
}

// Keys are chosen by each sender, so the speaker's id keeps equal keys of two players apart.
std::string ChatMarkup::SnapshotKey(std::int64_t speaker, std::string_view key) {
  return Format("{0}.{1}", speaker, key);
}

void ChatMarkup::addReceiveJasonStr(const std::string& key, std::string jason) {
  constexpr std::size_t kMostSnapshots = 50;
  Texts& kept = dicReceiveItemVoJasonStr;
  kept.Remove(key);  // so that it counts as the newest
  kept.Add(key, std::move(jason));
  // The first entry is the oldest, so the 51st snapshot pushes it out.
  if (kept.size() > kMostSnapshots) kept.Remove(kept.begin()->first);
}

// Leaves out the item snapshots and draws big emotions at half the width that SendStr2 uses.
std::string ChatMarkup::SendStr(std::string_view s) { return WithLinks(WithEmotions(s, 2.6f)); }

std::string ChatMarkup::SendStr2(std::string_view s) {
  std::string snapshots;
  const std::string shown = Sendable(WithLinks(WithEmotions(s, 5.2f), &snapshots));
  // Appended after Sendable has run, so that it works on the visible part alone and the item data
  // goes out as it was made.
  return shown + snapshots;
}

// The key only tells the slot. What is shown out of it next leaves the links of earlier lines alone: it gets a key that
// nobody has, which then stands in its own line.
std::string ChatMarkup::TakeSnapshots(std::string_view wireText, std::int64_t speaker) {
  std::string shown(ShownPart(wireText));
  // What follows the visible part is a row of pieces such as "&1221-{...}".
  text::EachPiece(wireText.substr(shown.size()), '&', [&](std::string_view piece) {
    // Splits at the first dash, so dashes inside the item data do no harm.
    const std::size_t dash = piece.find('-');
    if (dash == std::string_view::npos) return;
    const auto item = ItemProxy::toItemVoByJson(piece.substr(dash + 1));
    // Data that can't be read is skipped; its link stays in the line without a new snapshot.
    if (!item) return;
    const std::string sent(piece.substr(0, dash)), key = KeepSnapshot(speaker, sent, item);
    // Matches the key together with the tail of its link, so that the same digits elsewhere in the
    // line are left alone.
    if (key != sent) shown = text::Replaced(shown, Format(".{0}.0.0", sent), Format(".{0}.0.0", key));
  });
  return shown;
}

// Stores a snapshot and returns the key it ended up under. An unchanged item sent again keeps its
// key. If the key already holds different data, the server's time is tried as a new one and
// counted up until it is free or holds the same data.
std::string ChatMarkup::KeepSnapshot(std::int64_t speaker, std::string key, const Ptr<ItemVO>& item) {
  // Written anew from the parsed item, so that equal items compare equal however the sender
  // spelled them.
  const std::string snapshot = ItemProxy::toJasonStrByItemVo(item);
  // Reads key by reference, so each round of the loop tests the new value.
  const auto isTaken = [&] {
    const std::string* earlier = dicReceiveItemVoJasonStr.Find(SnapshotKey(speaker, key));
    return earlier && *earlier != snapshot;
  };
  for (std::int64_t free = GameApp::getServerTime(); isTaken(); ++free) key = std::to_string(free);
  addReceiveJasonStr(SnapshotKey(speaker, key), snapshot);
  return key;
}

std::string ChatMarkup::WithEmotions(std::string_view s, float bigWidth) {
  // Only starts the loading. Until the sprites arrive the dictionary is empty, and every code
  // passes through as typed.
  loadEmotionPic();
  std::string shown;
  while (const auto code = Markup::Find(s, TagKind::TypedEmotion)) {
    const std::string_view typed = s.substr(code->from, code->to - code->from), id = typed.substr(1);
    shown += s.substr(0, code->from);
    // After "<color=" the sign and digits are a colour value and must not become a picture.
    if (!dicDynamicEmotion.Find(id) || shown.ends_with("<color=")) {
      shown += typed;
    } else {
      shown += ChatPicture(text::Int(id), bigWidth);
    }
    s.remove_prefix(code->to);
    // The end mark only separates the code from what follows, so it is dropped whether or not a
    // picture was made.
    if (s.starts_with(kCodeEnd)) s.remove_prefix(kCodeEnd.size());
  }
  return shown += s;
}

// In one pass, because a link shows a name in brackets, which may be another placeholder.
std::string ChatMarkup::WithLinks(std::string_view s, std::string* snapshots) const {
  std::string shown;
  while (!s.empty()) {
    // Tests the placeholders at each position and otherwise copies one byte, which keeps longer
    // UTF-8 characters whole. The closing bracket stops "[Sword]" from matching the start of
    // "[Sword1]".
    const auto found =
        std::ranges::find_if(dicShowItemString, [&](const auto& one) { return s.starts_with(one.first); });
    if (found == dicShowItemString.end()) {
      shown += s.front();
      s.remove_prefix(1);
      continue;
    }
    const auto& [placeholder, item] = *found;
    const std::string snapshot = Format("&{0}-{1}", item.key, item.snapshot);
    // An item linked twice in a line has its snapshot attached once.
    if (snapshots && snapshots->find(snapshot) == snapshots->npos) *snapshots += snapshot;
    shown += item.link;
    s.remove_prefix(placeholder.size());
  }
  return shown;
}

void ChatMarkup::loadEmotionPic() {
  if (!dicDynamicEmotion.empty()) return;
  // The first frame brings the atlas, and with it all others.
  SpriteManager::LoadSpriteAsync(kChatEmotionAtlas, kChatEmotions[0].Frame(1), [this](const Ref<Sprite>& first) {
    // Checked again because several loads may have been started before the first one ended. If the
    // sprite did not come, the dictionary stays empty and the next call tries again.
    if (first && dicDynamicEmotion.empty()) loadEmotionSprite();
  });
}

void ChatMarkup::loadEmotionSprite() {
  for (const ChatEmotion& emotion : kChatEmotions) {
    std::vector<Ref<Sprite>> frames;
    for (int number = 1; number <= emotion.frames; ++number) {
      if (const auto frame = SpriteManager::GetSprite(kChatEmotionAtlas, emotion.Frame(number)))
        frames.push_back(frame);
    }
    // An emotion without a single frame is not entered, so its code stays text.
    if (!frames.empty()) dicDynamicEmotion.Add(std::to_string(emotion.id), std::move(frames));
  }
}

// The first call may return an empty dictionary, which fills later through the same reference.
const ChatMarkup::Emotions& ChatMarkup::_dicDynamicEmotion() {
  loadEmotionPic();
  return dicDynamicEmotion;
}

// Does not start the loading itself; an unknown or not yet loaded key gives an empty list.
List<Ref<Sprite>> ChatMarkup::getListSprite(std::string_view key) const {
  const auto* frames = dicDynamicEmotion.Find(key);
  return frames ? *frames : List<Ref<Sprite>>();
}

std::vector<std::string> ChatMarkup::fastTermList() {
  std::vector<std::string> phrases;
  // Both ends are included, which makes 13 phrases.
  for (int id = 21800330; id <= 21800342; ++id) phrases.push_back(Localized(id));
  return phrases;
}

}  // namespace G
