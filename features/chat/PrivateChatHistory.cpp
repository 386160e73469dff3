/*
 * Keeps private conversations as text in the device's preferences: a list of partner ids, a record
 * per partner, a block of lines per partner, and a list of unread ids. A new line enters through
 * addPrivateChatInfor, which updates the partner first, then appends and trims the lines, saves,
 * and notifies. The keys contain the player's role id, so that must be known before any call. The
 * two partial delete methods don't save; deletePrivateChatHistory does it for them.
 */
#include "features/chat/PrivateChatHistory.h"

#include "config/helpers/ShownName.h"
#include "engine/device/Preferences.h"
#include "features/chat/ChatNotes.h"
#include "features/friends/FriendFunctionProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "net/wire/ByteArray.h"
#include "util/Format.h"
#include "util/Text.h"

namespace G {
namespace {

// What is stored, in its order.
auto PrivateChatFields(PrivateChatRoleVo& vo) {
  // The position is all that identifies a stored field. Moving one would misread existing records,
  // so new fields belong at the end.
  return std::tie(vo.roleId, vo.roleName, vo.lv, vo.clan, vo.guildId, vo.signature, vo.faction);
}

auto PrivateChatFields(PrivateChatInfoVo& vo) {
  // Twenty fields, of which the last two, the decorations, may be missing in older records. The
  // receiver's decorations are left out.
  return std::tie(vo.senderRoleId, vo.senderRoleName, vo.senderLv, vo.senderClan, vo.senderFaction, vo.senderGuildId,
                  vo.senderSignature, vo.receiverRoleId, vo.receiverRoleName, vo.receiverLv, vo.receiverClan,
                  vo.receiverFaction, vo.receiverGuildId, vo.receiverSignature, vo.content, vo.sendTime, vo.voiceKey,
                  vo.voiceSec, vo.myPhotoId, vo.myPopId);
}

// The stored form: fields joined by '|', records by '@'.
class PrivateChatRecord {
 public:
  static constexpr char kFieldMark = '|', kRecordMark = '@';

  static std::vector<std::string> Load(const std::string& key, char mark) {
    const std::string stored = engine::Preferences::Text(key);
    // An empty entry means no pieces, not a single empty one. Storing an empty list relies on
    // this.
    return stored.empty() ? std::vector<std::string>() : StringUtil::Split(stored, mark);
  }

  static void Store(const std::string& key, const std::vector<std::string>& pieces, char mark) {
    engine::Preferences::SetText(key, text::Join(pieces, std::string(1, mark)));
  }

  // Takes a copy, since PrivateChatFields ties references to members that can be changed.
  static std::string Write(auto vo) {
    const auto join = [](const auto&... field) { return text::Join(std::vector{Written(field)...}, "|"); };
    return std::apply(join, PrivateChatFields(vo));
  }

  // None when damaged. Older records end early: the members from `required` on then keep their defaults.
  template <class Vo>
  static Ptr<Vo> Read(std::string_view record, std::size_t required) {
    // Splitting comes before unescaping. Written leaves no bare mark inside a field, so each mark
    // found here is a real border.
    const auto pieces = StringUtil::Split(record, kFieldMark);
    const auto vo = New<Vo>();
    const auto read = [&](auto&... field) {
      // With 20 fields and 18 required, records of 18 to 20 pieces pass, while 17 or 21 count as
      // damaged.
      if (pieces.size() < required || pieces.size() > sizeof...(field)) return false;
      auto piece = pieces.begin();
      // Fields are filled from the left until one fails. Once the pieces run out, the rest succeed
      // untouched: 18 pieces leave both decorations at 0.
      return ((piece == pieces.end() || Take(*piece++, field)) && ...);
    };
    return std::apply(read, PrivateChatFields(*vo)) ? vo : Ptr<Vo>();
  }

 private:
  // Older records escaped nothing, so the escape is a character that nobody can have typed.
  static constexpr char kEscape = '\x1b';
  // The two strings pair up by position, so they must keep equal length and order: '|' becomes
  // escape and 'b', '@' escape and 'a', the escape itself escape and 'e'. No letter may be a mark,
  // or Split would cut there.
  static constexpr std::string_view kReserved = "|@\x1b", kEscaped = "bae";

  static std::string Written(std::int64_t number) { return std::to_string(number); }
  static std::string Written(const std::string& plain) {
    std::string stored;
    for (const char c : plain) {
      const std::size_t reserved = kReserved.find(c);
      stored += reserved == std::string_view::npos ? std::string{c} : std::string{kEscape, kEscaped.at(reserved)};
    }
    return stored;
  }

  template <std::integral T>
  static bool Take(std::string_view stored, T& number) {
    const auto value = text::TryLong(stored);
    // A number that doesn't fit its member spoils the record instead of wrapping: 3000000000 is
    // refused for an int.
    if (!value || !std::in_range<T>(*value)) return false;
    number = static_cast<T>(*value);
    return true;
  }
  static bool Take(std::string_view stored, std::string& plain) {
    bool escaped = false;
    for (const char c : stored) {
      // The escape has already been appended, so a known letter replaces it: escape and 'b' end as
      // '|'. After an unknown letter both characters stay.
      if (escaped && kEscaped.find(c) != std::string_view::npos) {
        plain.back() = kReserved.at(kEscaped.find(c));
      } else {
        plain += c;
      }
      // Tests the stored character, not the restored one. Otherwise a restored escape would
      // swallow the letter after it.
      escaped = c == kEscape;
    }
    return true;
  }
};

}  // namespace

// Reads in the order of the message, which differs from that of the stored record. Each read moves
// the position, so none can be skipped or swapped.
void PrivateChatInfoVo::ReadFromByteArray(ByteArray& bytes) {
  senderRoleId = bytes.ReadLong();
  senderRoleName = ShownName(bytes.ReadString());
  for (int* field : {&senderLv, &senderClan, &senderFaction}) *field = bytes.ReadVarint32();
  senderGuildId = bytes.ReadLong();
  senderSignature = ShownWords(bytes.ReadString());
  for (int* field : {&myPhotoId, &myPopId}) *field = bytes.ReadVarint32();

  receiverRoleId = bytes.ReadLong();
  receiverRoleName = ShownName(bytes.ReadString());
  for (int* field : {&receiverLv, &receiverClan, &receiverFaction}) *field = bytes.ReadVarint32();
  receiverGuildId = bytes.ReadLong();
  receiverSignature = ShownWords(bytes.ReadString());

  content = bytes.ReadString();
  for (int* field : {&targetPhotoId, &targetPopId}) *field = bytes.ReadVarint32();
  sendTime = bytes.ReadLong();
  voiceSec = bytes.ReadVarint32();
  // The key is in the message only when there are seconds of voice.
  if (voiceSec > 0) voiceKey = bytes.ReadBytes();
  // A key above 100 bytes is dropped along with its seconds, which leaves a plain text line with
  // its content.
  if (ChatVO::IsVoiceKey(voiceKey)) return;
  voiceSec = 0;
  voiceKey.clear();
}

bool PrivateChatInfoVo::IsMine() const { return senderRoleId == MyRole().roleid; }

// The other side of the talk, whichever way the line went. The values follow the member order of
// PrivateChatRoleVo, where the faction comes last.
PrivateChatRoleVo PrivateChatInfoVo::Partner() const {
  if (!IsMine())
    return {senderRoleId, senderRoleName, senderLv, senderClan, senderGuildId, senderSignature, senderFaction};
  return {receiverRoleId,  receiverRoleName,  receiverLv,     receiverClan,
          receiverGuildId, receiverSignature, receiverFaction};
}

void PrivateChatHistory::addPrivateChatInfor(const Ptr<PrivateChatInfoVo>& vo) {
  constexpr std::size_t kMostLines = 31, kMostBytes = 30'000;  // each line writes all of them anew
  const PrivateChatRoleVo partner = vo->Partner();
  // This may forget strangers, and it runs before the line is stored. ForgetStrangers therefore
  // gives a new partner special treatment.
  updateAllPrivateRole(partner);
  updatePrivateRole(partner);

  const std::string key = LinesKey(partner.roleId);
  auto records = PrivateChatRecord::Load(key, PrivateChatRecord::kRecordMark);
  records.push_back(PrivateChatRecord::Write(*vo));
  std::size_t bytes = 0, kept = 0;
  // Counts from the newest line back, and keeps the newest whatever its size. With records of
  // 12000 bytes two stay, since a third would make 36000.
  for (const std::string& record : records | std::views::reverse) {
    bytes += record.size();
    if (kept == kMostLines || (kept > 0 && bytes > kMostBytes)) break;
    ++kept;
  }
  records.erase(records.begin(), records.end() - static_cast<std::ptrdiff_t>(kept));
  PrivateChatRecord::Store(key, records, PrivateChatRecord::kRecordMark);
  engine::Preferences::Save();  // nobody else keeps it, and the game may end without notice
  // Sent last, so that a listener who reads the history finds the line in it.
  NoteSender::SendNotification(NotificationConstant::ADD_PRIVATE_CHAT_INFOR, vo);
}

List<Ptr<PrivateChatInfoVo>> PrivateChatHistory::readPrivateChatInforList(std::int64_t roleID) {
  constexpr std::size_t kWithoutDecorations = 18;
  const auto records = PrivateChatRecord::Load(LinesKey(roleID), PrivateChatRecord::kRecordMark);
  // No history gives no list, while one with nothing but damaged records gives an empty list.
  // Callers have to expect both.
  if (records.empty()) return {};
  std::vector<Ptr<PrivateChatInfoVo>> lines;
  for (const std::string& record : records) {
    if (const auto line = PrivateChatRecord::Read<PrivateChatInfoVo>(record, kWithoutDecorations))
      lines.push_back(line);
  }
  return lines;
}

Ptr<PrivateChatRoleVo> PrivateChatHistory::readPrivateChatRole(std::int64_t roleID) {
  // The signature and the faction may be missing in older records.
  constexpr std::size_t kWithoutSignature = 5;
  return PrivateChatRecord::Read<PrivateChatRoleVo>(engine::Preferences::Text(PartnerKey(roleID)), kWithoutSignature);
}

std::vector<Ptr<PrivateChatRoleVo>> PrivateChatHistory::readAllPrivateChatRole() {
  std::vector<Ptr<PrivateChatRoleVo>> partners;
  for (const std::string& id : PrivateChatRecord::Load(PartnersKey(), PrivateChatRecord::kFieldMark)) {
    partners.push_back(readPrivateChatRole(text::Long(id, 0)));
  }
  return partners;
}

void PrivateChatHistory::deletePrivateChatHistory(std::int64_t roleId) {
  deletePrivateChatInfor(roleId);
  deletePrivateChatRole(roleId);
  MarkUnread(roleId, false);
  // MarkUnread saves only when the mark changes, so the deletions need a save of their own.
  engine::Preferences::Save();
}

void PrivateChatHistory::deletePrivateChatInfor(std::int64_t roleId) { engine::Preferences::Delete(LinesKey(roleId)); }

void PrivateChatHistory::deletePrivateChatRole(std::int64_t roleId) {
  auto ids = PrivateChatRecord::Load(PartnersKey(), PrivateChatRecord::kFieldMark);
  if (std::erase(ids, std::to_string(roleId)) > 0)
    PrivateChatRecord::Store(PartnersKey(), ids, PrivateChatRecord::kFieldMark);
  engine::Preferences::Delete(PartnerKey(roleId));
}

std::set<std::int64_t> PrivateChatHistory::Unread() {
  const auto ids = PrivateChatRecord::Load(UnreadKey(), PrivateChatRecord::kFieldMark);
  std::set<std::int64_t> unread;
  for (const std::string& id : ids) unread.insert(text::Long(id, 0));
  return unread;
}

void PrivateChatHistory::MarkUnread(std::int64_t roleId, bool isUnread) {
  auto ids = PrivateChatRecord::Load(UnreadKey(), PrivateChatRecord::kFieldMark);
  const bool was = std::erase(ids, std::to_string(roleId)) > 0;
  // The id has been taken out of the local copy only. Marking an unread role again returns here,
  // and the stored list still has it.
  if (was == isUnread) return;
  if (isUnread) ids.push_back(std::to_string(roleId));
  PrivateChatRecord::Store(UnreadKey(), ids, PrivateChatRecord::kFieldMark);
  engine::Preferences::Save();
}

void PrivateChatHistory::updateAllPrivateRole(const PrivateChatRoleVo& vo) {
  auto ids = PrivateChatRecord::Load(PartnersKey(), PrivateChatRecord::kFieldMark);
  const std::string id = std::to_string(vo.roleId);
  // A known partner keeps its place, so the list stays in the order of first lines. Only a
  // newcomer can set off the trimming.
  if (std::ranges::find(ids, id) != ids.end()) return;
  ids.push_back(id);
  PrivateChatRecord::Store(PartnersKey(), ids, PrivateChatRecord::kFieldMark);
  if (std::ssize(ids) > FriendFunctionProxy::MaxLatelyCount) ForgetStrangers(ids);
}

// Strangers can write from any number of roles, and each stored talk makes the next line slower. Those that have rested
// longest go. Talks with friends stay, so none goes before the friends are known, and so do those that the player has
// answered.
void PrivateChatHistory::ForgetStrangers(const std::vector<std::string>& ids) {
  const auto friends = Facade::Proxy<FriendFunctionProxy>();
  if (!friends || !friends->KnowsFriends()) return;
  std::vector<std::pair<std::int64_t, std::int64_t>> strangers;  // by their last line
  for (const std::string& id : ids) {
    const std::int64_t roleId = text::Long(id, 0);
    if (friends->CheckIfFriend(roleId)) continue;
    const auto lines = readPrivateChatInforList(roleId);
    if (lines && std::ranges::any_of(*lines, &PrivateChatInfoVo::IsMine)) continue;
    // The newcomer was just put at the end and its line isn't stored yet. Without this it could
    // count as time 0 and be the first to go.
    const bool isNew = id == ids.back();
    strangers.emplace_back(isNew                      ? std::numeric_limits<std::int64_t>::max()
                           : lines && !lines->empty() ? lines->back()->sendTime
                                                      : 0,
                           roleId);
  }
  std::ranges::sort(strangers);
  // The limit is applied to strangers alone. If it were 50, then 53 of them would lose three, and
  // 40 would give -10, which becomes 0 because take needs a count that isn't negative.
  const auto tooMany = std::max(std::ssize(strangers) - FriendFunctionProxy::MaxLatelyCount, std::ptrdiff_t{0});
  for (const auto& [time, roleId] : strangers | std::views::take(tooMany)) deletePrivateChatHistory(roleId);
}

void PrivateChatHistory::updatePrivateRole(const PrivateChatRoleVo& vo) {
  // Overwritten with each line, so name, level and signature are those of the latest one. The
  // player's own role gets no record.
  if (vo.roleId != MyRole().roleid) engine::Preferences::SetText(PartnerKey(vo.roleId), PrivateChatRecord::Write(vo));
}

// The player's role id is part of each key, which keeps roles on one device apart. A changed
// pattern would leave the stored talks out of reach.
std::string PrivateChatHistory::PartnersKey() { return Format("Msg_Private_Infor_ALL_Key_{0}_", MyRole().roleid); }

std::string PrivateChatHistory::UnreadKey() { return Format("Msg_Private_Unread_Key_{0}_", MyRole().roleid); }

std::string PrivateChatHistory::PartnerKey(std::int64_t roleId) {
  return Format("Msg_Private_Role_Key_{0}_{1}", MyRole().roleid, roleId);
}

std::string PrivateChatHistory::LinesKey(std::int64_t roleId) {
  return Format("Msg_Private_Infor_Key_{0}_{1}", MyRole().roleid, roleId);
}

}  // namespace G
