/*
 * Keeps the known red packets, the welfare grants waiting to be sent and the counts of packets
 * taken, and tells the views when these change. The server's messages fill it through the update,
 * add and delete methods; the player's actions come in through the take and send methods, which
 * check the rules locally and then make a request. A request changes none of the lists or counts
 * here: they change when the server reports back. The guild red point is refreshed along with the
 * list and the counts.
 */
#include "features/circle/RedEnvelopeProxy.h"

#include "config/StaticGroup.h"
#include "config/records/RedPacketPo.h"
#include "features/circle/CircleNotes.h"
#include "features/circle/OwnNotes.h"
#include "features/guild/GangProxy.h"
#include "features/items/ResourcePointType.h"
#include "features/shop/PayOrPrompt.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "ui/dialogs/PopTips.h"
#include "ui/helpers/Localized.h"
#include "util/Lists.h"
#include "util/MaskWord.h"
#include "util/Text.h"

namespace G {

namespace {

constexpr int kRedEnvelopeNeedsGuild = 21800485, kRedEnvelopeComeAndTake = 21800033;

}  // namespace

// Sends no notification, so views that are open keep what they show.
void RedEnvelopeProxy::Reset() {
  listRedEnvelope.clear();
  listRedEnvelopeWelfare.clear();
  _takedWorld = _takedGuild = 0;
  _willSendWelfareIdx = 0;
  sendType = RedEnvelopeSendType::WORLD;
}

// Gives an empty Ptr for an unknown id, which callers have to test.
Ptr<RedEnvelopeVO> RedEnvelopeProxy::getRedEnvelop(int id) const {
  return FirstWhere(listRedEnvelope, [id](const auto& vo) { return vo->id == id; });
}

Ptr<RedEnvelopeWelfareVO> RedEnvelopeProxy::getRedEnvelopeWelfareVO(std::int64_t idx) const {
  return FirstWhere(listRedEnvelopeWelfare, [idx](const auto& vo) { return vo->idx == idx; });
}

// Each target is capped by its own limit before adding, so spare takes in the world don't count
// for guild packets.
int RedEnvelopeProxy::getUnTakedRed() const {
  return Takeable(RedEnvelopeSendType::WORLD) + Takeable(RedEnvelopeSendType::GUILD);
}

bool RedEnvelopeProxy::IsRedPointGuild() const { return Takeable(RedEnvelopeSendType::GUILD) > 0; }

std::string RedEnvelopeProxy::DefaultWords(RedEnvelopeType redType) {
  // A text number of 0 stands for no default words and is not looked up.
  const int text = RulesOf(redType).blessing;
  return text == 0 ? "" : Localized(text);
}

Row<RedPacketPo> RedEnvelopeProxy::getRedPacketPo(int itemId) { return Find<RedPacketPo>(itemId); }

void RedEnvelopeProxy::updatelistRedEnvelope(Packets list) {
  // The new list is in place before the notification, so a listener that asks the proxy sees the
  // new state.
  listRedEnvelope = std::move(list);
  UpdateGuildPoint();
  SendNotification(NotificationConstant::RED_ENVELOPE_UPDATE_ALL);
}

void RedEnvelopeProxy::addRedEnvelop(const Ptr<RedEnvelopeVO>& vo) {
  if (!vo) return;
  UpdateGuildPoint();
  // A known packet is replaced where it stands, which keeps the order of the list and announces
  // nothing. The rest of the method concerns packets seen for the first time.
  if (const auto known = getRedEnvelop(vo->id)) {
    *std::ranges::find(listRedEnvelope, known) = vo;
    return SendNotification(NotificationConstant::RED_ENVELOPE_UPDATE_ONE, vo);
  }
  listRedEnvelope.push_back(vo);
  SendNotification(NotificationConstant::RED_ENVELOPE_UPDATE_ALL);
  if (vo->status != RedEnvelopeStateType::UNTAKE) return;
  SendNotification(NotificationConstant::RED_ENVELOPE_NEW_RED_ADD);
  // A password packet is announced with a general invitation, so the broadcast doesn't reveal its
  // content.
  const bool secret = vo->redType == RedEnvelopeType::KEY;
  SendNotification(NotificationConstant::RED_ENVELOPE_BROADCAST_UI_OPEN,
                   New<RedEnvelopeBroadCastVO>(vo->ownName, secret ? Localized(kRedEnvelopeComeAndTake) : vo->content,
                                               vo->sendType));
}

void RedEnvelopeProxy::delRedEnvelope(int id) {
  const auto known = getRedEnvelop(id);
  if (!known) return;
  // The copy of the Ptr keeps the comparison valid while std::erase shifts the elements.
  std::erase(listRedEnvelope, known);
  UpdateGuildPoint();
  SendNotification(NotificationConstant::RED_ENVELOPE_UPDATE_ALL);
}

// Goes through the ordinary update, so the red point and the views follow. The counts of packets
// taken stay as they are.
void RedEnvelopeProxy::ForgetGuild() { updatelistRedEnvelope(SentTo(RedEnvelopeSendType::WORLD)); }

void RedEnvelopeProxy::setTakedNum(int world, int guild) {
  _takedWorld = world;
  _takedGuild = guild;
  UpdateGuildPoint();
  SendNotification(NotificationConstant::RED_ENVELOPE_UPDATE_TAKE_NUM);
}

void RedEnvelopeProxy::addWelfareRed(std::int64_t index, int num, int itemId, std::int64_t createTime,
                                     std::int64_t expireTime) {
  constexpr int kMostListed = 99;  // each becomes a row, and those of a grant are all alike
  const auto vo = New<RedEnvelopeWelfareVO>(RedEnvelopeWelfareVO{
      .idx = index, .awardItem = std::to_string(itemId), .createTime = createTime, .expireTime = expireTime});
  // An item without a configuration row is still listed, with the award fields at their defaults.
  if (const auto po = getRedPacketPo(itemId)) {
    vo->awardNum = po->AwardNum;
    vo->awardName = po->AwardName().Text();
    vo->awardIcon = po->AwardIcon;
    vo->timeLimit = po->TimeLimit;
  }
  // The same object is added each time, so a change to one entry shows in all of its copies. A num
  // of 120 gives 99 entries, and 0 or less gives none.
  for (int i = 0; i < std::min(num, kMostListed); ++i) listRedEnvelopeWelfare.push_back(vo);
}

void RedEnvelopeProxy::quickTakeRedEnvelope() const {
  // Skips packets whose target has no takes left, so a used-up world limit doesn't block a guild
  // packet further on. If the first match needs a password, its window opens instead of a request
  // going out.
  const auto first = FirstWhere(listRedEnvelope, [this](const auto& vo) {
    return vo->status == RedEnvelopeStateType::UNTAKE && TakesLeft(vo->sendType) > 0;
  });
  if (first) takeRedEnvelope(first->id);
}

// Decides by the packet's state and type, then leaves limits and guild membership to the overload
// below. A password packet stops at its window, since the key has to come from the player.
void RedEnvelopeProxy::takeRedEnvelope(int id) const {
  using enum RedEnvelopeStateType;
  const auto vo = getRedEnvelop(id);
  if (!vo) return;
  if (vo->status == ALREADYTAKE || vo->status == EMPTY) return Tip(21800491);
  if (vo->status != UNTAKE) return;
  if (vo->redType == RedEnvelopeType::KEY) return SendNotification(NotificationConstant::RED_ENVELOPE_TAKE_UI_OPEN, vo);
  takeRedEnvelope(id, vo->redType, vo->sendType, vo->key);
}

void RedEnvelopeProxy::takeRedEnvelope(int id, RedEnvelopeType redType, RedEnvelopeSendType senType,
                                       const std::string& key) const {
  using enum RedEnvelopeSendType;
  // Comes before the limit, because TakesLeft also gives 0 without a guild and the player would be
  // told of a used-up limit instead.
  if (senType == GUILD && !GangProxy::haveGuild()) return Tip(kRedEnvelopeNeedsGuild);
  if (senType == GUILD && TakesLeft(GUILD) <= 0) return Tip(21800486);
  if (senType == WORLD && TakesLeft(WORLD) <= 0) return Tip(21800484);
  Request(ProtocolIn::CMD_REDPACKET_ROB, id, static_cast<int>(senType), static_cast<int>(redType), key);
}

void RedEnvelopeProxy::sendRedEnvelope(RedEnvelopeType redType, int num, int value, std::string key) {
  const bool welfare = redType == RedEnvelopeType::WELFARE;
  // Welfare packets go to the guild whatever was chosen. It must be set before the guild check
  // below, and it stays set for sendWelfare, which reads the member.
  if (welfare) sendType = RedEnvelopeSendType::GUILD;
  if (sendType == RedEnvelopeSendType::GUILD && !GangProxy::haveGuild()) return Tip(kRedEnvelopeNeedsGuild);
  if (welfare && !getRedEnvelopeWelfareVO(_willSendWelfareIdx)) return Tip(70003015);
  // Masked before the choice of words below, so what is sent is the masked text.
  if (MaskWord::Instance().BlMaskWords(key)) key = MaskWord::Instance().MaskWords(key);
  if (welfare) {
    sendWelfare();
  } else if (const Rules rules = RulesOf(redType); rules.minGold > 0) {
    // Words of blanks alone count as none and give way to the type's default.
    SendPaid(rules, sendType, num, value, text::IsBlank(key) ? DefaultWords(redType) : key);
  }
  SendNotification(NotificationConstant::RED_ENVELOPE_SEND_UI_CLOSE);
}

RedEnvelopeProxy::Rules RedEnvelopeProxy::RulesOf(RedEnvelopeType redType) {
  static constexpr Rules kRules[] = {
      {RedEnvelopeType::NORMAL, MinGoldNormal, MinNumNormal, MaxNumNormal, 21800488},
      {RedEnvelopeType::LUCK, MinGoldLuck, MinNumLuck, MaxNumLuck, kRedEnvelopeComeAndTake},
      {RedEnvelopeType::KEY, MinGoldKey, MinNumKey, MaxNumKey, kRedEnvelopeComeAndTake},
  };
  // WELFARE has no row, as it costs the sender no gold and takes its own path.
  return FirstWhere(kRules, [redType](const Rules& rules) { return rules.type == redType; });
}

RedEnvelopeProxy::Packets RedEnvelopeProxy::SentTo(RedEnvelopeSendType target) const {
  return Where(listRedEnvelope, [target](const auto& vo) { return vo->sendType == target; });
}

int RedEnvelopeProxy::UntakenIn(RedEnvelopeSendType target) const {
  return static_cast<int>(std::ranges::count_if(listRedEnvelope, [target](const auto& vo) {
    return vo->sendType == target && vo->status == RedEnvelopeStateType::UNTAKE;
  }));
}

int RedEnvelopeProxy::TakesLeft(RedEnvelopeSendType target) const {
  if (target == RedEnvelopeSendType::WORLD) return maxWorldTaked - _takedWorld;
  // Without a guild nothing is left to take there, which also keeps the guild's red point off.
  return target == RedEnvelopeSendType::GUILD && GangProxy::IsJoinGuild() ? maxGuildTaked - _takedGuild : 0;
}

int RedEnvelopeProxy::Takeable(RedEnvelopeSendType target) const {
  // With 5 untaken packets and 2 takes left the answer is 2; with 1 packet and 2 takes it is 1.
  return std::min(UntakenIn(target), TakesLeft(target));
}

// Checked a moment later.
void RedEnvelopeProxy::UpdateGuildPoint() { RedPointMgr::UpdatePoint(RedPointType::GANG_RED_PECKET); }

void RedEnvelopeProxy::SendPaid(const Rules& rules, RedEnvelopeSendType target, int num, int value,
                                const std::string& words) {
  // Holds copies of the rules and words, so it doesn't depend on the caller's references, and a
  // retry passes through the checks again.
  const auto again = [=] { SendPaid(rules, target, num, value, words); };
  // First, or the player would exchange money for a packet that can't be sent.
  if (value < rules.minGold) {
    return PopTips::ShowPopTips(Localized(21800489) + std::to_string(rules.minGold) + Localized(21800490));
  }
  if (!PayOrPrompt(ResourcePointType::GOLDINGOT, value, again, {.whole = true})) return Tip(21800451);
  // The words go twice, filling two fields of the request. The closing 0 sits where sendWelfare
  // puts the grant's index, and is written as 64 bits so that it isn't passed as an int.
  Request(ProtocolIn::CMD_REDPACKET_ADD, static_cast<int>(target), static_cast<int>(rules.type), value, num, words,
          words, std::int64_t{0});
}

// Relies on sendRedEnvelope having set the target and found the grant. Amount and number go as 0,
// and the index tells which grant is meant.
void RedEnvelopeProxy::sendWelfare() const {
  const std::string words = Localized(kRedEnvelopeComeAndTake);
  Request(ProtocolIn::CMD_REDPACKET_ADD, static_cast<int>(sendType), static_cast<int>(RedEnvelopeType::WELFARE), 0, 0,
          words, words, _willSendWelfareIdx);
}

}  // namespace G
