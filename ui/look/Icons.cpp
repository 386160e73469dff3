/*
 * Finds a short text to stand where a picture is missing, given just the sprite's name. Icons::Of
 * keeps each answer and asks MakeIcon on the first request. MakeIcon first looks in a map built
 * from the config tables, which tells the name and quality of the thing a sprite shows. When that
 * gives no text, it reads the sprite's name itself, as an emotion, a die, digits, a medal or known
 * words. Both ways use the same word list, where the last word that has a sign wins. The map, the
 * list and the answers are shared statics, filled on first use.
 */
#include "ui/look/Icons.h"

#include "config/KLocalization.h"
#include "config/StaticGroup.h"
#include "config/helpers/StringUtil.h"
#include "config/records/BuffPo.h"
#include "config/records/CareerPo.h"
#include "config/records/DecoPo.h"
#include "config/records/DecoratePo.h"
#include "config/records/DressPo.h"
#include "config/records/GameSystemPo.h"
#include "config/records/GuildBossPo.h"
#include "config/records/HeroPo.h"
#include "config/records/InternalForcePo.h"
#include "config/records/MartialArtBossPo.h"
#include "config/records/MeridiansPo.h"
#include "config/records/MountMasterPo.h"
#include "config/records/NewItemPo.h"
#include "config/records/NewMonsterPo.h"
#include "config/records/NewPetPo.h"
#include "config/records/NewSkillPo.h"
#include "config/records/NewStoneBasicPo.h"
#include "config/records/OpenSystemPo.h"
#include "config/records/PassiveSkillPo.h"
#include "config/records/SoulPo.h"
#include "config/records/StoneroomPo.h"
#include "config/records/SystemNoticePo.h"
#include "config/records/TitelPo.h"
#include "config/records/TrailGradePo.h"
#include "config/records/TwelveMeridiansActivationPo.h"
#include "config/records/TwelveMeridiansPo.h"
#include "config/records/WorldBossPo.h"
#include "config/records/WuzheStatePo.h"
#include "engine/Engine.h"
#include "engine/assets/Assets.h"
#include "engine/core/Json.h"
#include "engine/core/Utf8.h"
#include "ui/look/Skin.h"
#include "util/Text.h"

namespace G {

// Plain ASCII ranges: the bytes of a multibyte UTF-8 character lie outside them, so SignFor can
// tell Latin words from Chinese ones by the first byte.
static bool IconIsLetter(char c) { return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z'); }
static bool IconIsSmall(char c) { return c >= 'a' && c <= 'z'; }
static bool IconIsDigit(char c) { return c >= '0' && c <= '9'; }

// "Look/Signs.json" has the words that call for each sign: of pictures in small letters, and of things as players read
// them. The last word of a name decides, as it says what the thing is: 剑谱 is a book, 破军魂石 a stone.
struct IconSigns {
  std::map<std::string, std::string, std::less<>> ofWord;

  IconSigns() {
    const auto text = engine::Assets::ResourceText("Look/Signs");
    const auto file = text ? engine::Json::Parse(*text, "Signs") : engine::Json::Object();
    for (const auto& [sign, words] : file.Members()) {
      // A word listed under two signs keeps the one that comes first, as emplace doesn't
      // overwrite.
      for (const auto& word : StringUtil::Split(words.Text(), ' ')) ofWord.emplace(word, sign);
    }
  }
};

// The view returned points into the static map, which isn't changed once built, so it doesn't
// depend on the word asked for.
static std::string_view SignOfWord(std::string_view word) {
  static engine::EngineStatic<IconSigns> signs;
  const auto found = signs->ofWord.find(word);
  return found == signs->ofWord.end() ? std::string_view() : found->second;
}

// "BtnGuildTreasure", "open_horse_title": the words from the last to the first.
static std::string_view SignForPartName(std::string_view name) {
  std::string word;
  std::size_t end = name.size();
  while (end > 0) {
    while (end > 0 && !IconIsLetter(name[end - 1])) --end;
    std::size_t begin = end;
    while (begin > 0 && IconIsLetter(name[begin - 1])) {
      --begin;
      const bool capital = !IconIsSmall(name[begin]);
      // A word begins at a capital that stands before a small letter or after one.
      // "BtnGuildTreasure" yields "treasure", then "guild", then "btn". In "roleHP" the P goes on,
      // as a capital is before it, and the H stops after the small e, so "hp" stays whole.
      if (capital && begin + 1 < end && IconIsSmall(name[begin + 1])) break;
      if (capital && begin > 0 && IconIsSmall(name[begin - 1])) break;
    }
    word.assign(name.substr(begin, end - begin));
    for (char& c : word) c = IconIsSmall(c) ? c : static_cast<char>(c + 32);
    if (const auto sign = SignOfWord(word); !sign.empty()) return sign;
    end = begin;
  }
  return {};
}

std::string_view Icons::SignFor(std::string_view words) {
  constexpr int kLongest = 4;
  // Where the last characters begin, and the end of all.
  std::vector<std::size_t> marks;
  for (std::size_t at = 0; at < words.size(); engine::NextCharacter(words, at)) marks.push_back(at);
  marks.push_back(words.size());
  const int count = static_cast<int>(marks.size()) - 1;
  // For each end, from the last character back, the longest piece is tried first. 破军魂石 is tried
  // whole, then as 军魂石, 魂石 and 石, and only then does the end move back to 魂. So a later word beats
  // an earlier one, and of two with the same end the longer wins.
  for (int end = count; end > 0; --end) {
    for (int from = std::max(end - kLongest, 0); from < end; ++from) {
      const auto begin = marks.at(static_cast<std::size_t>(from));
      const auto word = words.substr(begin, marks.at(static_cast<std::size_t>(end)) - begin);
      // Pieces that begin with a Latin letter are left to SignForPartName, which takes whole
      // words; else "hat" could be found inside "that".
      if (const auto sign = IconIsLetter(word.front()) ? std::string_view() : SignOfWord(word); !sign.empty())
        return sign;
    }
  }
  return SignForPartName(words);
}

namespace {

// What the tables call the thing on a picture.
struct IconSubject {
  int nameId = 0, quality = 0;
  bool inWords = false;  // the picture shows the name itself
  std::string like;      // another picture of the same thing
};

using IconSubjects = std::unordered_map<std::string, IconSubject>;

// Adds an entry for each of the given pictures in each row of a table. try_emplace leaves an
// existing entry alone, so where tables share a sprite the one learned first names it, and the
// order of calls in IconsOfTables matters. type_identity_t keeps `quality` out of the deduction of
// T, so that `{}` can be passed for it.
template <class T>
void LearnIcons(IconSubjects& all, std::initializer_list<Cell T::*> pictures, int T::*name,
                std::type_identity_t<int T::*> quality = {}, bool inWords = false) {
  for (const auto& row : F::Item::StaticGroup<T>::Get().GetItemList()) {
    for (const auto picture : pictures) {
      // Cuts up to the first slash: "a/b" gives "b". Without a slash find gives npos, and npos + 1
      // is 0, so the whole path stays.
      const std::string_view path = ((*row).*picture).Text(), sprite = path.substr(path.find('/') + 1);
      if (!sprite.empty()) all.try_emplace(std::string(sprite), (*row).*name, quality ? (*row).*quality : 0, inWords);
    }
  }
}

}  // namespace

static IconSubjects IconsOfTables() {
  IconSubjects all;
  for (const auto& row : F::Item::StaticGroup<MartialArtBossPo>::Get().GetItemList()) {
    const auto monster = Find<NewMonsterPo>(row->bossId);
    if (monster && !monster->smallImg.Empty()) {
      // Must come before the monsters are learned below: their try_emplace then leaves this entry
      // as it is, and MakeIcon follows `like` to the boss's picture.
      all[std::string(monster->smallImg.Text())].like = std::string(row->bossImg.Text());
    }
  }
  LearnIcons(all, {&NewItemPo::icon, &NewItemPo::bigIcon}, &NewItemPo::nameId, &NewItemPo::quality);
  LearnIcons(all, {&NewPetPo::icon}, &NewPetPo::nameId, &NewPetPo::quality);
  LearnIcons(all, {&DressPo::imageBig, &DressPo::imageSmall}, &DressPo::nameId, &DressPo::quality);
  LearnIcons(all, {&HeroPo::icon}, &HeroPo::nameId, &HeroPo::quality);
  LearnIcons(all, {&NewStoneBasicPo::icon}, &NewStoneBasicPo::name, &NewStoneBasicPo::quality);
  LearnIcons(all, {&SoulPo::icon}, &SoulPo::name, &SoulPo::quality);
  LearnIcons(all, {&SoulPo::nameIcon}, &SoulPo::name, &SoulPo::quality, true);
  LearnIcons(all, {&NewSkillPo::icon}, &NewSkillPo::nameId);
  LearnIcons(all, {&PassiveSkillPo::icon}, &PassiveSkillPo::nameId);
  LearnIcons(all, {&BuffPo::icon}, &BuffPo::nameId);
  LearnIcons(all, {&BuffPo::fineHint1, &BuffPo::fineHint2}, &BuffPo::nameId, {}, true);
  LearnIcons(all, {&InternalForcePo::icon}, &InternalForcePo::name);
  LearnIcons(all, {&MountMasterPo::icon}, &MountMasterPo::nameId);
  LearnIcons(all, {&DecoPo::icon}, &DecoPo::name);
  LearnIcons(all, {&DecoratePo::icon}, &DecoratePo::shownameId);
  LearnIcons(all, {&NewMonsterPo::smallImg, &NewMonsterPo::bigImg}, &NewMonsterPo::nameId);
  LearnIcons(all, {&GuildBossPo::bossPic}, &GuildBossPo::nameId);
  for (const auto& row : F::Item::StaticGroup<GuildBossPo>::Get().GetItemList()) {
    // This sets `like` even on an entry that is there already, and MakeIcon looks at `like` before
    // the name, so both sizes show the same.
    all[Format("{0}_big", row->bossPic)].like = std::string(row->bossPic.Text());
  }
  LearnIcons(all, {&TitelPo::resourceID}, &TitelPo::nameId, &TitelPo::quality, true);
  LearnIcons(all, {&StoneroomPo::titlePic1, &StoneroomPo::titlePic2}, &StoneroomPo::name, {}, true);
  LearnIcons(all, {&WorldBossPo::image}, &WorldBossPo::nameId);
  LearnIcons(all, {&GameSystemPo::icon}, &GameSystemPo::nameId);
  // Added whatever the tables hold, so the finished map is never empty, which MakeIcon takes to
  // mean that it isn't built yet.
  all.try_emplace("title_0", 70002521, 0, true);  // of what is still to come
  for (const auto& row : F::Item::StaticGroup<GameSystemPo>::Get().GetItemList()) {
    if (!row->icon.Empty()) all.try_emplace(std::string(row->icon.Text()) + "text", row->nameId, 0, true);
    all.try_emplace("title_" + std::to_string(row->id), row->nameId, 0, true);
  }
  for (const auto& row : F::Item::StaticGroup<TrailGradePo>::Get().GetItemList()) {
    const int name = text::Int(row->name, 0);
    all.try_emplace(std::string(row->icon.Text()), name);
    all.try_emplace("sst_" + std::to_string(row->id), name, 0, true);
  }
  for (const auto& row : F::Item::StaticGroup<CareerPo>::Get().GetItemList()) {
    all.try_emplace("img" + std::to_string(row->id), row->nameId);
    for (const char* camp : {"b", "r"}) all.try_emplace(camp + std::to_string(row->id), row->nameId, 0, true);
  }
  for (const auto& row : F::Item::StaticGroup<WuzheStatePo>::Get().GetItemList()) {
    // The ids are padded to two digits: 7 gives "wjzz_lv2_07" for the written name and
    // "wjzz_lv_07" for the picture.
    all.try_emplace(Format("wjzz_lv2_{0:00}", row->id), row->name, 0, true);
    all.try_emplace(Format("wjzz_lv_{0:00}", row->id), row->name);
  }
  LearnIcons(all, {&SystemNoticePo::textImage}, &SystemNoticePo::nameId, {}, true);
  LearnIcons(all, {&OpenSystemPo::icon, &OpenSystemPo::battleIcon}, &OpenSystemPo::nameId);
  LearnIcons(all, {&StoneroomPo::roomTitleIcon}, &StoneroomPo::name, {}, true);
  LearnIcons(all, {&StoneroomPo::roomIcon, &StoneroomPo::roomSmallIcon}, &StoneroomPo::name);
  constexpr int kMeridian = 19910009;  // for those whose pictures don't show their names
  for (const auto& row : F::Item::StaticGroup<MeridiansPo>::Get().GetItemList()) {
    for (const char* state : {"1", "2"})
      all.try_emplace(std::string(row->nameIcon.Text()) + state, row->nameId, 0, true);
    all.try_emplace("JinMaiIcon" + std::to_string(row->id), kMeridian);
  }
  for (const auto& row : F::Item::StaticGroup<TwelveMeridiansPo>::Get().GetItemList()) {
    constexpr int kFirst = 131001, kFirstName = 12019001;
    const int meridian = row->normalMeridiansId;
    // Names run parallel to ids: 131003 is two after the first, so its name is 12019003.
    all.try_emplace(std::to_string(meridian), kFirstName + meridian - kFirst, 0, true);
  }
  for (const auto& row : F::Item::StaticGroup<TwelveMeridiansActivationPo>::Get().GetItemList()) {
    for (const int shard : row->meridiansPatchList()) all.try_emplace(std::to_string(shard), kMeridian);
  }
  return all;
}

// Their names end in what they show.
std::string_view Icons::DigitsOf(std::string_view name) {
  const Skin* skin = Skin::OfSprite(name);
  if (!skin || skin->shape != Skin::Shape::Word || !skin->sign.empty()) return {};
  auto begin = name.size();
  while (begin > 0 && IconIsDigit(name[begin - 1])) --begin;
  const std::string_view digits = name.substr(begin);
  constexpr std::size_t kLongest = 3;  // longer ones are ids
  if (digits.empty() || digits.size() > kLongest) return {};
  // Leading zeros go, but one digit stays: "07" gives "7". For "000" find gives npos, which min
  // turns into the last index, so "0" is left. The result is a view into `name` and lives no
  // longer than that.
  return digits.substr(std::min(digits.find_first_not_of('0'), digits.size() - 1));
}

// An emotion of the chat, "biaoqing_12_001": the font has a row of faces, a big one is a cat's.
static std::string EmotionFace(std::string_view sprite) {
  constexpr int kFirstBig = 1001, kFirstCat = 56, kFaces = 80, kInBlock = 64;
  const auto from = sprite.find('_');
  if (from == sprite.npos || !sprite.substr(0, from).ends_with("biaoqing")) return {};
  // Reads what lies between the first and the last underscore. With just one underscore the length
  // wraps round to npos, and the rest of the name is read.
  const int number = text::Int(sprite.substr(from + 1, sprite.rfind('_') - from - 1), 0);
  const int face = number < kFirstBig ? number : number - kFirstBig + kFirstCat;
  if (face < 0 || face >= kFaces) return {};
  // The UTF-8 bytes of U+1F600 plus the face. Number 12 ends in 98 8C, U+1F60C; the big 1001
  // becomes face 56 and ends in 98 B8, U+1F638, the first cat. From face 64 on the third byte is
  // 99.
  return {'\xF0', '\x9F', static_cast<char>(0x98 + face / kInBlock), static_cast<char>(0x80 + face % kInBlock)};
}

// A die, "touzi_5".
static std::string DieFace(std::string_view sprite) {
  constexpr std::string_view kDie = "touzi_";
  // 5 gives E2 9A 84, U+2684. Any value outside 1 to 6 gives an empty text, and MakeIcon goes on.
  const int value = sprite.starts_with(kDie) ? text::Int(sprite.substr(kDie.size()), 0) : 0;
  return value < 1 || value > 6 ? std::string() : std::string{'\xE2', '\x9A', static_cast<char>(0x7F + value)};
}

static Icon MakeIcon(std::string_view name) {
  static engine::EngineStatic<IconSubjects> subjects;
  if (subjects->empty()) *subjects = IconsOfTables();
  const auto subject = subjects->find(std::string(name));
  // Starts over with the other picture's name, so all the ways below are open to that one, too.
  if (subject != subjects->end() && !subject->second.like.empty()) return MakeIcon(subject->second.like);
  if (subject != subjects->end()) {
    const Str called = KLocalization::GetLocalString(subject->second.nameId);
    const std::string_view text = called.Text();
    const std::string_view sign = subject->second.inWords ? text : Icons::SignFor(text);
    // A thing whose name has no text falls through to the ways that read the sprite's name.
    if (!text.empty()) {
      return {std::string(sign.empty() ? text.substr(0, engine::CharacterAt(text, 1)) : sign), subject->second.quality,
              !subject->second.inWords};
    }
  }
  if (auto face = EmotionFace(name); !face.empty()) return {std::move(face), 0, false};
  if (auto face = DieFace(name); !face.empty()) return {std::move(face)};
  // Written signs are called what they say.
  if (!name.empty() && static_cast<unsigned char>(name.front()) > 0x7F) return {std::string(name), 0, false};
  if (const auto digits = Icons::DigitsOf(name); !digits.empty()) return {std::string(digits), 0, false};
  constexpr std::string_view kMedal = "paihang_no";  // with its place
  // Takes one character after the prefix: "paihang_no3" shows "3".
  if (name.starts_with(kMedal) && name.size() > kMedal.size()) return {std::string(1, name[kMedal.size()]), 0, false};
  const Skin* skin = Skin::OfSprite(name);
  if (skin && skin->shape == Skin::Shape::Word && !skin->sign.empty()) return {skin->sign, 0, false};
  if (const auto sign = SignForPartName(name); !sign.empty()) return {std::string(sign)};
  return {.text = std::string(name.substr(0, engine::CharacterAt(name, 1))), .unknown = true};
}

// A std::map keeps its nodes in place, so a reference handed out stays good while other names are
// added.
const Icon& Icons::Of(std::string_view name) {
  static engine::EngineStatic<std::map<std::string, Icon, std::less<>>> known;
  const auto found = known->find(name);
  return found != known->end() ? found->second : known->emplace(name, MakeIcon(name)).first->second;
}

}  // namespace G
