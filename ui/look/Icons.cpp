#include "ui/look/Icons.h"

#include "config/KLocalization.h"
#include "config/StaticGroup.h"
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
#include "config/records/TwelveMeridiansPo.h"
#include "config/records/WorldBossPo.h"
#include "config/records/WuzheStatePo.h"
#include "engine/Engine.h"
#include "engine/core/Utf8.h"
#include "ui/look/Parts.h"
#include "util/Text.h"

namespace G {

// A sign, and the words that call for it: of sprites and parts in small letters, and of names as players read them.
// The last word of a name decides, as it says what the thing is: 剑谱 is a book, 破军魂石 a stone.
struct IconWords {
  const char* sign;
  const char* words;
};
static constexpr IconWords kIconWords[] = {
    // What the main screen leads to.
    {"🎒", "bag parcel backpack 背包 行囊"},
    {"🏆", "rank ranking rankings frist paihang 排行 榜"},
    {"🐲", "boss dragon kirin 首领 龙 麒麟 蛟"},
    {"⚔", "arena fight battle challenge compete pk attack kuafu cross 竞技 比武 战 刀 攻击 破军"},
    {"⚖", "mall shop store business market commerce 商城 商店 集市"},
    {"📅", "activity calendar everyday daily day week seven fourteen sprint kfcc 活动 日常 每日"},
    {"🎁", "gift welfare reward award carnival receive lingqu 福利 礼包 礼 奖励"},
    {"📦", "box chest baoxiang pack goods 宝箱 箱 盒"},
    {"📨", "mail letter 邮件 信"},
    {"👥", "friend friends team group social corps invite members 好友 队伍 组队 帖"},
    {"🏯", "guild gang faction sect 帮会 帮贡 门派 帮"},
    {"🐎", "horse mount ride 坐骑 马 驹 骓 缰绳 鞭"},
    {"🐾", "pet pets beast 宠物 灵兽 兽 契约 灵"},
    {"🌍", "map world scene 地图 世界"},
    {"⚙", "setting settings set config system 设置"},
    {"💬", "chat talk talking qipao bubble answer ask 聊天 气泡"},
    {"📢", "horn speaker loud notice bullet rumour chuanwen 喇叭 传音 传闻 公告"},
    {"🎤", "voice speak 语音"},
    {"📷", "photo camera picture 拍照 相框"},
    {"🏮", "lantern 灯 灯笼"},
    {"🌲", "pine 松 三友"},
    {"⚒", "forge make made equip zbxt smelt darksteel 锻造 打造 强化 铁 铭文"},
    {"👑", "vip title crown wuzhe 称号 冠 王 巾 帽"},
    {"⛃",
     "money gold copper silver coin coins ingot recharge charge pay price fund tzjh cash free buy 铜钱 钱 银锭 银 元宝 "
     "金币 "
     "金 充值 基金"},
    {"🏷", "tag tehui sale discount 特惠"},
    {"🔗", "merge 合服"},
    {"🎟", "ticket card 月卡 票"},
    {"🎲", "dice lucky luck chance draw turntable fortune 抽奖 骰 运"},
    {"💪", "stronger strong strengthen 变强 刚劲"},
    {"📜", "quest task renwu mission scroll 任务 符 卷 令 残页 图谱 残片 碎片"},
    {"⛩", "dungeon tower stoneroom room torvin 副本 塔 石室 洞"},
    {"🚩", "flag camp qizhi 旗 阵营"},
    // Arts and forces.
    {"☯", "wuxue neigong martial cultivation genre soul hunshi 武学 内力 修为 武魂 魂 境界 阴 阳 武意 意 归宗"},
    {"📖",
     "book study handbook skill learn illustrated wuyi 技能 书 经 谱 籍 剑法 棍法 掌法 刀法 心法 功 心得 奥义 法 精要"},
    {"🧘",
     "yungong meridians meridian jingmai xiuwei exp lilian experience practice 修炼 历练 经验 经脉 脉 运功 打坐 息 僧"},
    {"🔥", "rage anger fire wrath 怒气 怒 火 炎 焰"},
    {"❄", "ice frost snow 冰 雪 寒 霜"},
    {"🌀", "wind storm teleport transmit 风 气"},
    {"⚡", "thunder strike 雷 电"},
    {"💧", "water 水 露"},
    {"🌊", "river wave 河 海 浪 潮"},
    {"🌧", "rain 雨"},
    {"☁", "cloud 云"},
    {"🌫", "mist fog 雾"},
    {"✨", "shine 光"},
    {"💫", "sweep 横扫"},
    {"☠", "poison 剧毒 磷"},
    {"🐘", "elephant 龙象"},
    {"⛵", "boat 航 舟"},
    {"💮", "lotus 莲 莲台"},
    {"🍃", "willow 絮 柳"},
    {"🌙", "moon 月"},
    {"💃", "dance 舞"},
    {"👀", "glance 顾盼"},
    {"🏃", "jump dodge run follow following shoes 轻功 跳跃 闪避 飞鞋"},
    {"👊", "fist parry kick 拳 掌 力"},
    {"👆", "tap"},
    {"❤", "hp blood bottle heal health love favour resume 气血 血 治疗 同心结 心"},
    {"🛡", "shield defend defence armour protect 防御 防 盾 铁壁 固本"},
    // What a bag holds.
    {"🗡", "sword weapon blade 武器 剑 兵"},
    {"🏹", "bow 弓 弩"},
    {"👘", "cloth clothes dress fashion look dazzle suit huaxing 衣 袍 服 裙 时装 锦 布 甲"},
    {"👖", "trousers 腿 裤"},
    {"👢", "boots 靴 鞋 履"},
    {"💍", "ring 戒 戒指 镯"},
    {"📿", "necklace amulet 项链 珠 链 佩"},
    {"💎", "gem stone jade crystal artifact 宝石 玉璧 玉 石 晶 璧 精华 精魄"},
    {"⚱", "pill pills medicine 丹 丸 散 粉"},
    {"⚗", "potion 药 金创药"},
    {"🍶", "wine drink 酒 女儿红"},
    {"🍗", "food chicken meat 食物 鸡 肉"},
    {"🐟", "fish 鱼 鲈鱼"},
    {"🍰", "cake 糕 饼 豆"},
    {"🌿", "grass herb leaf bamboo 草 草料 叶 竹 枝 参"},
    {"🌹", "flower rose flowers petals plum 花 玫瑰 梅 花篮"},
    {"🧧", ""},
    {"✉", "envelope redpacket packet 红包 封"},
    {"🔑", "key unlock 钥匙"},
    {"🔒", "lock suo 锁"},
    {"👛", "purse 钱袋 袋"},
    {"🕊", "wing crane feather 翅膀 翼 鹤 羽 翎"},
    {"✂", "decompose resolve 分解"},
    {"🎣", "fishing 钓"},
    {"⛏", "mine collect gather 采集 矿"},
    // Beasts and people.
    {"🐯", "tiger 虎"},
    {"🐺", "wolf 狼"},
    {"🐍", "snake 蛇 蟒"},
    {"🐢", "turtle 龟"},
    {"🐒", "monkey 猴 猿"},
    {"🦊", "fox 狐"},
    {"🦌", "deer 鹿"},
    {"🦁", "lion 狮"},
    {"🐻", "bear 熊"},
    {"🐗", "boar 猪"},
    {"🦅", "eagle 鹰 雕"},
    {"🕷", "spider 蛛"},
    {"🐂", "ox 牛"},
    {"👺", "bandit monster 贼 匪 寇 盗 徒 魔 谷主"},
    {"🔪", "sabre 屠夫"},
    {"👴", "elder 伯 翁 老 长 叟"},
    {"👩", "woman 娘 姑 女 婆 姐"},
    {"👨", "man clan role head portrait career school companion 游侠 客 人 弟子 公子 掌柜"},
    // The clans.
    {"❄", "xueshan lingxiao"},
    {"🎯", "tangmen aim 千机"},
    {"🗡", "qingcheng"},
    {"☸", "shaolin dingchan"},
    {"🌸", "emei"},
    {"🐍", "wudu"},
    // What a small button does.
    {"✕", "close cancel quit exit"},
    {"＋", "add plus increase more"},
    {"－", "sub minus reduce decrease less"},
    {"？", "tip tips info help rule detail explain introduction ruhe"},
    {"❮", "left prev pre back return"},
    {"❯", "right next go goto arrow"},
    {"▲", "up levelup open zhankai expand upgrade"},
    {"▼", "down shousuo hide"},
    {"✔", "ok sure yes confirm check tick agree accept finish"},
    {"🔍", "search find look view watch"},
    {"🔄", "refresh reset rotate turn switch exchange replace change convert sort arrangement"},
    {"🗑", "trash delete remove clear drop sell"},
    {"✏", "edit rename modify name 笔"},
    {"📋", "record log history list"},
    {"🕐", "time clock countdown cd wait"},
    {"⭐", "star stars 星"},
    {"⏳", "auto bot"},
    {"💃", "action dance"},
};

// Pictures of words, by plain names.
static constexpr std::pair<std::string_view, const char*> kWordPictures[] = {
    {"win", "胜"},
    {"lose", "负"},
    {"draw", "平"},
    {"three", "三"},
    {"two", "二"},
    {"one", "一"},
    {"start", "战"},
    {"maincampkillcount", "连斩"},
    {"crit", "暴击"},
    {"wear", "穿透"},
    {"wearcrit", "穿透"},
    {"block", "格挡"},
    {"miss", "闪避"},
    {"mianyi", "免疫"},
    {"redenvelopecheng", "×"},
};

static bool IconIsLetter(char c) { return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z'); }
static bool IconIsSmall(char c) { return c >= 'a' && c <= 'z'; }
static bool IconIsDigit(char c) { return c >= '0' && c <= '9'; }

using IconIndex = std::unordered_map<std::string_view, std::string_view>;

static const IconIndex& IconByWord() {
  static const IconIndex index = [] {
    IconIndex made;
    for (const IconWords& row : kIconWords) {
      std::string_view words = row.words;
      while (!words.empty()) {
        const auto end = std::min(words.find(' '), words.size());
        if (end > 0) made.emplace(words.substr(0, end), row.sign);
        words.remove_prefix(std::min(end + 1, words.size()));
      }
    }
    return made;
  }();
  return index;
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
      if (capital && begin + 1 < end && IconIsSmall(name[begin + 1])) break;
      if (capital && begin > 0 && IconIsSmall(name[begin - 1])) break;
    }
    word.assign(name.substr(begin, end - begin));
    for (char& c : word) c = IconIsSmall(c) ? c : static_cast<char>(c + 32);
    const auto found = IconByWord().find(word);
    if (found != IconByWord().end()) return found->second;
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
  for (int end = count; end > 0; --end) {
    for (int from = std::max(end - kLongest, 0); from < end; ++from) {
      const auto begin = marks.at(static_cast<std::size_t>(from));
      const auto found = IconByWord().find(words.substr(begin, marks.at(static_cast<std::size_t>(end)) - begin));
      if (found != IconByWord().end() && !IconIsLetter(found->first.front())) return found->second;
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

template <class T>
void LearnIcons(IconSubjects& all, std::initializer_list<Cell T::*> pictures, int T::*name,
                std::type_identity_t<int T::*> quality = {}, bool inWords = false) {
  for (const auto& row : F::Item::StaticGroup<T>::Get().GetItemList()) {
    for (const auto picture : pictures) {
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
  LearnIcons(all, {&TitelPo::resourceID}, &TitelPo::nameId, &TitelPo::quality, true);
  LearnIcons(all, {&StoneroomPo::titlePic1, &StoneroomPo::titlePic2}, &StoneroomPo::name, {}, true);
  LearnIcons(all, {&WorldBossPo::image}, &WorldBossPo::nameId);
  LearnIcons(all, {&GameSystemPo::icon}, &GameSystemPo::nameId);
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
    all.try_emplace(Format("wjzz_lv2_{0:00}", row->id), row->name, 0, true);
    all.try_emplace(Format("wjzz_lv_{0:00}", row->id), row->name);
  }
  LearnIcons(all, {&SystemNoticePo::textImage}, &SystemNoticePo::nameId, {}, true);
  LearnIcons(all, {&OpenSystemPo::icon, &OpenSystemPo::battleIcon}, &OpenSystemPo::nameId);
  LearnIcons(all, {&StoneroomPo::roomTitleIcon}, &StoneroomPo::name, {}, true);
  LearnIcons(all, {&StoneroomPo::roomIcon, &StoneroomPo::roomSmallIcon}, &StoneroomPo::name);
  LearnIcons(all, {&MeridiansPo::icon}, &MeridiansPo::nameId, {}, true);
  constexpr int kMeridian = 19910009;  // for those whose pictures don't show their names
  for (const auto& row : F::Item::StaticGroup<MeridiansPo>::Get().GetItemList()) {
    for (const char* state : {"1", "2"})
      all.try_emplace(std::string(row->nameIcon.Text()) + state, row->nameId, 0, true);
    all.try_emplace("JinMaiIcon" + std::to_string(row->id), kMeridian);
  }
  for (const auto& row : F::Item::StaticGroup<TwelveMeridiansPo>::Get().GetItemList()) {
    constexpr int kFirst = 131001, kFirstName = 12019001;
    const int meridian = row->normalMeridiansId;
    all.try_emplace(std::to_string(meridian), kFirstName + meridian - kFirst, 0, true);
  }
  return all;
}

// Their names end in what they show.
std::string_view Icons::DigitsOf(std::string_view name) {
  constexpr std::string_view kOfDigits[] = {"",         "plus",  "minus", "minus_player", "crit", "wear",
                                            "wearCrit", "block", "power", "RedEnvelope",  "word_"};
  auto begin = name.size();
  while (begin > 0 && IconIsDigit(name[begin - 1])) --begin;
  const std::string_view digits = name.substr(begin), front = name.substr(0, begin);
  constexpr std::size_t kLongest = 3;  // longer ones are ids
  if (digits.empty() || digits.size() > kLongest) return {};
  if (NameMatches(front, "baoxiang*")) return {};  // chests, by how fine they are
  const bool shown = std::ranges::find(kOfDigits, front) != std::end(kOfDigits) ||
                     NameMatches(front, "*shuzi* *zhanli* *wenzi* *nub* *lv *dengji");
  return shown ? digits.substr(std::min(digits.find_first_not_of('0'), digits.size() - 1)) : std::string_view();
}

// An emotion of the chat, "biaoqing_12_001": the font has a row of faces, a big one is a cat's.
static std::string EmotionFace(std::string_view sprite) {
  constexpr int kFirstBig = 1001, kFirstCat = 56, kFaces = 80, kInBlock = 64;
  const auto from = sprite.find('_');
  if (from == sprite.npos || !sprite.substr(0, from).ends_with("biaoqing")) return {};
  const int number = text::Int(sprite.substr(from + 1, sprite.rfind('_') - from - 1), 0);
  const int face = number < kFirstBig ? number : number - kFirstBig + kFirstCat;
  if (face < 0 || face >= kFaces) return {};
  return {'\xF0', '\x9F', static_cast<char>(0x98 + face / kInBlock), static_cast<char>(0x80 + face % kInBlock)};
}

// A die, "touzi_5".
static std::string DieFace(std::string_view sprite) {
  constexpr std::string_view kDie = "touzi_";
  const int value = sprite.starts_with(kDie) ? text::Int(sprite.substr(kDie.size()), 0) : 0;
  return value < 1 || value > 6 ? std::string() : std::string{'\xE2', '\x9A', static_cast<char>(0x7F + value)};
}

// A portrait, "clan_4": a career is either men's or women's.
static std::string_view CareerFace(std::string_view sprite) {
  constexpr int kWomen = 2;
  if (!NameMatches(sprite, "clan rolebust")) return {};
  const auto career = Find<CareerPo>(text::Int(sprite.substr(sprite.rfind('_') + 1), 0));
  return career && career->sex == kWomen ? "👩" : "";
}

static Icon MakeIcon(std::string_view name) {
  static engine::EngineStatic<IconSubjects> subjects;
  if (subjects->empty()) *subjects = IconsOfTables();
  const auto subject = subjects->find(std::string(name));
  if (subject != subjects->end() && !subject->second.like.empty()) return MakeIcon(subject->second.like);
  if (subject != subjects->end()) {
    const Str called = KLocalization::GetLocalString(subject->second.nameId);
    const std::string_view text = called.Text();
    const std::string_view sign = subject->second.inWords ? text : Icons::SignFor(text);
    if (!text.empty()) {
      return {std::string(sign.empty() ? text.substr(0, engine::CharacterAt(text, 1)) : sign), subject->second.quality,
              !subject->second.inWords};
    }
  }
  if (auto face = EmotionFace(name); !face.empty()) return {std::move(face), 0, false};
  if (auto face = DieFace(name); !face.empty()) return {std::move(face)};
  if (const auto face = CareerFace(name); !face.empty()) return {std::string(face)};
  // Written signs are called what they say.
  if (!name.empty() && static_cast<unsigned char>(name.front()) > 0x7F) return {std::string(name), 0, false};
  if (const auto digits = Icons::DigitsOf(name); !digits.empty()) return {std::string(digits), 0, false};
  constexpr std::string_view kMedal = "paihang_no";  // with its place
  if (name.starts_with(kMedal) && name.size() > kMedal.size()) return {std::string(1, name[kMedal.size()]), 0, false};
  const std::string plain = PlainName(name);
  const auto words = std::ranges::find(kWordPictures, plain, &std::pair<std::string_view, const char*>::first);
  if (words != std::end(kWordPictures)) return {words->second, 0, false};
  if (NameMatches(name, "*dikang *sb")) return {"抵抗", 0, false};  // a buff that failed
  if (const auto sign = SignForPartName(name); !sign.empty()) return {std::string(sign)};
  return {.text = std::string(name.substr(0, engine::CharacterAt(name, 1))), .unknown = true};
}

const Icon& Icons::Of(std::string_view name) {
  static engine::EngineStatic<std::map<std::string, Icon, std::less<>>> known;
  const auto found = known->find(name);
  return found != known->end() ? found->second : known->emplace(name, MakeIcon(name)).first->second;
}

}  // namespace G
