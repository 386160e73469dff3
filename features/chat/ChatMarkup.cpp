#include "features/chat/ChatMarkup.h"

#include "config/helpers/StringUtil.h"
#include "config/records/NewItemPo.h"
#include "engine/assets/Sprite.h"
#include "engine/core/Utf8.h"
#include "features/items/ItemProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "ui/helpers/KitLite.h"
#include "ui/helpers/Localized.h"
#include "ui/images/SpriteManager.h"
#include "util/Format.h"
#include "util/Numbers.h"
#include "util/Text.h"

namespace G {
namespace {

constexpr char kChatEmotionAtlas[] = "chat_emotion";

struct ChatEmotion {
  int id, frames;

  std::string Frame(int number) const {
    return Format("{0}_{1}_{2:000}", id > ChatMarkup::kLastSmallEmotion ? "bigbiaoqing" : "biaoqing", id, number);
  }
};

constexpr ChatEmotion kChatEmotions[] = {
    {1, 2},    {2, 4},    {3, 2},    {4, 2},    {5, 2},    {7, 2},    {8, 4},    {10, 4},   {11, 2},
    {12, 2},   {13, 2},   {14, 7},   {15, 6},   {16, 2},   {17, 3},   {18, 4},   {19, 2},   {22, 7},
    {23, 2},   {24, 2},   {26, 4},   {27, 5},   {28, 2},   {29, 4},   {30, 4},   {31, 4},   {32, 2},
    {33, 3},   {34, 5},   {35, 7},   {36, 2},   {37, 5},   {38, 3},   {39, 2},   {40, 4},   {41, 4},
    {42, 4},   {43, 4},   {44, 2},   {45, 5},   {46, 6},   {1001, 8}, {1002, 8}, {1003, 8}, {1004, 8},
    {1005, 8}, {1006, 8}, {1007, 8}, {1008, 8}, {1009, 8}, {1010, 5},
};

// The same picture in a size that becomes it; nothing for what is none.
std::string ChatPicture(std::string_view tag) {
  constexpr std::string_view kMarks = "@main_ui@";  // from the atlas that is always there
  const auto picture = Markup::Find(tag, TagKind::Emotion);
  if (!picture) return {};
  const auto& [name, x, y, width] = picture->parts;
  const int emotion = text::Int(name, 0);
  if (emotion <= 0 && !name.starts_with(kMarks)) return {};
  const bool big = emotion > ChatMarkup::kLastSmallEmotion;
  const float most = big ? 100 : 25, widest = big ? 5.2f : 1.3f;
  const auto side = [most](std::string_view text) { return ToInt(std::min(text::Float(text, 0), most)); };
  return StringUtil::buildEmotionString(name, side(x), side(y), std::min(text::Float(width, 0), widest));
}

}  // namespace

std::string ChatMarkup::Tamed(std::string_view written) {
  constexpr std::size_t kLongest = 4000;  // in bytes: twice a typed line that is all emotions
  static constexpr std::string_view kTags[] = {"<href=", "</href>", "<color=", "</color>",
                                               "<b>",    "</b>",    "<i>",     "</i>"};
  std::string shown;
  for (std::size_t at = 0; at < written.size() && shown.size() < kLongest;) {
    const std::size_t from = at;
    const auto rest = written.substr(from);
    const std::size_t end = rest.front() == '<' ? rest.find_first_of("<>\n", 1) : rest.npos;
    const auto tag = end != rest.npos && rest.at(end) == '>' ? rest.substr(0, end + 1) : std::string_view();
    if (std::ranges::any_of(kTags, [tag](std::string_view known) { return tag.starts_with(known); })) {
      shown += tag;
      at += tag.size();
    } else if (tag.starts_with("<quad")) {
      shown += ChatPicture(tag);
      at += tag.size();
    } else {
      engine::NextCharacter(written, at);
      // No sign of a tag is left over: taking links away could complete one.
      shown += rest.front() == '<' ? "＜" : rest.substr(0, at - from);
    }
  }
  return shown;
}

std::string ChatMarkup::buildShowItemString(int itemID) {
  const auto item = Find<NewItemPo>(itemID);
  return Format("<href=1.{0}.0.0.0><color=#{1}>[{2}]</color></href>", itemID,
                StringUtil::buildQualityPrevColor(item ? item->quality : 0), KitLite::GetItemName(item));
}

std::string ChatMarkup::buildShowEquipString(int itemID, std::string_view dicKey) {
  const auto item = Find<NewItemPo>(itemID);
  const std::string_view color = item && item->quality != 1 ? item->GetQualityHexColor() : "FFFFFF";
  return Format("<href=2.{0}.{1}.0.0><color=#{2}>[{3}]</color></href>", MyRole().userId, dicKey, color,
                KitLite::GetItemName(item));
}

int ChatMarkup::addDicInputEquip(int key, const std::string& name) {
  if (dicInputEquip.Find(key)) return 0;
  const auto namesakes =
      std::ranges::count_if(dicInputEquip, [&](const auto& chosen) { return chosen.second == name; });
  dicInputEquip.Add(key, name);
  return static_cast<int>(namesakes);
}

void ChatMarkup::addShowItemString(const std::string& key, const std::string& value) {
  if (!key.empty()) dicShowItemString.Set(key, value);
}

void ChatMarkup::addSendItemVoJasonStr(const std::string& key, const Ptr<ItemVO>& vo) {
  dicSendItemVoJasonStr.Set(key, ItemProxy::toJasonStrByItemVo(vo));
}

void ChatMarkup::addReceiveItemVoJasonStr(const std::string& key, const Ptr<ItemVO>& vo) {
  addReceiveJasonStr(key, ItemProxy::toJasonStrByItemVo(vo));
}

void ChatMarkup::addReceiveJasonStr(const std::string& key, std::string jason) {
  constexpr std::size_t kMostSnapshots = 50;
  Texts& kept = dicReceiveItemVoJasonStr;
  kept.Remove(key);  // so that it counts as the newest
  kept.Add(key, std::move(jason));
  if (kept.size() > kMostSnapshots) kept.Remove(kept.begin()->first);
}

std::string ChatMarkup::SendStr(std::string_view s) { return WithLinks(WithEmotions(s, 2.6f)); }

std::string ChatMarkup::SendStr2(std::string_view s) {
  std::string wireText;
  for (const char c : WithLinks(WithEmotions(s, 5.2f))) {
    // Readers take all behind a plain one for snapshots.
    wireText += c == '&' ? "＆" : std::string_view(&c, 1);
  }
  for (const auto& [key, snapshot] : dicSendItemVoJasonStr) wireText += Format("&{0}-{1}", key, snapshot);
  return wireText;
}

std::string ChatMarkup::TakeSnapshots(std::string_view wireText) {
  const std::string_view shown = ShownPart(wireText);
  text::EachPiece(wireText.substr(shown.size()), '&', [this](std::string_view piece) {
    const std::size_t dash = piece.find('-');
    if (dash == std::string_view::npos) return;
    if (const auto item = ItemProxy::toItemVoByJson(piece.substr(dash + 1))) {
      addReceiveItemVoJasonStr(std::string(piece.substr(0, dash)), item);
    }
  });
  return std::string(shown);
}

std::string ChatMarkup::WithEmotions(std::string_view s, float bigWidth) {
  loadEmotionPic();
  std::string shown;
  while (const auto code = Markup::Find(s, TagKind::TypedEmotion)) {
    const std::string_view typed = s.substr(code->from, code->to - code->from), id = typed.substr(1);
    shown += s.substr(0, code->from);
    if (!dicDynamicEmotion.Find(id) || shown.ends_with("<color=")) {
      shown += typed;
    } else if (text::Int(id) > kLastSmallEmotion) {
      shown += StringUtil::buildEmotionString(id, 100, 100, bigWidth);
    } else {
      shown += StringUtil::buildEmotionString(id, 23, 23, 1.3f);
    }
    s.remove_prefix(code->to);
  }
  return shown += s;
}

// In one pass, because a link shows a name in brackets, which may be another placeholder.
std::string ChatMarkup::WithLinks(std::string_view s) const {
  std::string shown;
  while (!s.empty()) {
    const auto link =
        std::ranges::find_if(dicShowItemString, [&](const auto& one) { return s.starts_with(one.first); });
    const bool found = link != dicShowItemString.end();
    shown += found ? link->second : s.substr(0, 1);
    s.remove_prefix(found ? link->first.size() : 1);
  }
  return shown;
}

void ChatMarkup::loadEmotionPic() {
  if (!dicDynamicEmotion.empty()) return;
  // The first frame brings the atlas, and with it all others.
  SpriteManager::LoadSpriteAsync(kChatEmotionAtlas, kChatEmotions[0].Frame(1), [this](const Ref<Sprite>& first) {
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
    if (!frames.empty()) dicDynamicEmotion.Add(std::to_string(emotion.id), std::move(frames));
  }
}

const ChatMarkup::Emotions& ChatMarkup::_dicDynamicEmotion() {
  loadEmotionPic();
  return dicDynamicEmotion;
}

List<Ref<Sprite>> ChatMarkup::getListSprite(std::string_view key) const {
  const auto* frames = dicDynamicEmotion.Find(key);
  return frames ? *frames : List<Ref<Sprite>>();
}

std::vector<std::string> ChatMarkup::fastTermList() {
  std::vector<std::string> phrases;
  for (int id = 21800330; id <= 21800342; ++id) phrases.push_back(Localized(id));
  return phrases;
}

}  // namespace G
