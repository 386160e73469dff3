/*
 * Keeps the state of recruiting heroes: the free recruits, the limited event with its ranks, and
 * the grade of the scripture. Requests go out through the Request methods, and the static
 * OnResponse handlers read the answers, store them in the instance and then send a notification.
 * The queries in between combine that state with prices from the system parameters and with the
 * player's items. Answers are read strictly in the order of the wire, so reads must not be added
 * or moved on this side alone.
 */
#include "features/companions/QTRecruitProxy.h"

#include "config/StaticGroup.h"
#include "config/helpers/GameApp.h"
#include "config/helpers/StringUtil.h"
#include "config/records/HeroPo.h"
#include "config/records/SystemParamPo.h"
#include "config/records/TaixuanjingPo.h"
#include "features/companions/CompanionNotes.h"
#include "features/companions/OwnNotes.h"
#include "features/companions/TorvinDaoProxy.h"
#include "features/items/ItemProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "ui/dialogs/PopTips.h"
#include "ui/helpers/Localized.h"
#include "ui/widgets/OpenSources.h"
#include "util/Lists.h"
#include "util/Text.h"
#include "world/characters/Character.h"
#include "world/characters/CharacterVo.h"
#include "world/scene/SceneController.h"

namespace G {

// Gives fewer than three when the ranks are short, since first(3) on a shorter span is undefined.
// The span points into Members and is valid only while that stays unchanged.
std::span<const LimitRecSVO::RankMember> LimitRecSVO::Member123() const {
  return std::span(Members).first(std::min<std::size_t>(Members.size(), 3));
}

// Counts from 0, so the third in the ranks gets 2; -1 means the player isn't among them.
int LimitRecSVO::GetMyRank() const {
  const auto me = std::ranges::find(Members, MyRole().roleid, &RankMember::RoleID);
  return me == Members.end() ? -1 : static_cast<int>(me - Members.begin());
}

Row<HeroPo> LimitRecSVO::GetHeroPo() const { return Find<HeroPo>(HeroId); }

std::vector<int> LimitRecSVO::GetHeroSkills() const {
  std::vector<int> ids;
  for (const auto& entry : StringUtil::SplitToList1(GetHeroPo()->heroSkillList)) ids.push_back(text::Int(entry.at(0)));
  return ids;
}

// StoreEvent calls this for every event that arrives, so whatever is cleared here is lost then
// too. The free recruits and the scripture are left alone.
void QTRecruitProxy::Reset() {
  LimitRecSvoData = {};
  LimitTimeRecord = LimitCleanRecord = {};
}

IdNumberVo QTRecruitProxy::GetCfg(Kind type, int count) {
  constexpr int kCommonPriceParam = 424, kSuperPriceParam = 426;  // each followed by that of ten
  if (count != 1 && count != 10) throw Fault("策划检查配置  抽奖");
  // The comparison adds 1 for ten: a super recruit of ten reads parameter 426 + 1 = 427. Its first
  // value is the item's id, the second the price.
  const int param = (type == kCommon ? kCommonPriceParam : kSuperPriceParam) + (count == 10);
  return {ParamInt(param, 0), ParamInt(param, 1)};
}

int QTRecruitProxy::GetFreeCount(Kind type) const {
  constexpr int kCommonFreeCountParam = 429;
  if (type == kCommon) return ParamInt(kCommonFreeCountParam) - CommonFreeNum;
  // The super kind has one free recruit or none: one without a record or once the wait is over.
  return !RecordSuperTime || RecordSuperTime->IsOutdated() ? 1 : 0;
}

const std::optional<ServerMoment>& QTRecruitProxy::GetTimeRecord(Kind type) const {
  return type == kCommon ? RecordCommonTime : RecordSuperTime;
}

bool QTRecruitProxy::CanQtRecuit(Kind type, int count) const {
  const auto [itemId, price] = GetCfg(type, count);
  // Only a single recruit can be free; ten always need the full price in items.
  return ItemProxy::Instance()->GetParcelItemNumByID(itemId) >= price || (count == 1 && IsFree(type));
}

bool QTRecruitProxy::IsFree(Kind type) const {
  const auto& wait = GetTimeRecord(type);
  // Without a record nothing is free yet, even though GetFreeCount gives 1 for the super kind in
  // that case.
  return HasFreeCount(type) && wait && wait->IsOutdated();
}

bool QTRecruitProxy::CanAnyQtRecuit() const {
  return SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_PET_WASH) &&
         (CanQtRecuit(kCommon, 1) || CanQtRecuit(kCommon, 10) || CanQtRecuit(kSuper, 1) || CanQtRecuit(kSuper, 10));
}

bool QTRecruitProxy::IsOpenLimitRec() const {
  return LimitRecSvoData && LimitRecSvoData->IsRunning() && GameApp::SecondsUntil(LimitRecSvoData->Start) < 0;
}

bool QTRecruitProxy::AwaitsAward() const {
  // The award waits between End and Finish: with an End of 1000 and a Finish of 1600, it can be
  // due at 1200. IsOpenLimitRec has to stay ahead of the ranks, as it also makes sure that there
  // is an event.
  const bool runs = LimitTimeRecord && !LimitTimeRecord->IsOutdated();
  return !runs && IsOpenLimitRec() && LimitCleanRecord && !LimitCleanRecord->IsOutdated() &&
         LimitRecSvoData->IsInRanks() && LimitRecSvoData->AwardState == 0;
}

ListIterator<Row<TaixuanjingPo>> QTRecruitProxy::GetTaiXuanIt() {
  std::vector<Row<TaixuanjingPo>> rows(All<TaixuanjingPo>().begin(), All<TaixuanjingPo>().end());
  // Rows with the same serial number keep the order of the table.
  std::ranges::stable_sort(rows, {}, [](auto row) { return row->Serialnumber; });
  return ListIterator<Row<TaixuanjingPo>>(std::move(rows));
}

Row<TaixuanjingPo> QTRecruitProxy::GetTaiXuanPoById(int id) { return Find<TaixuanjingPo>(id); }

QTRecruitProxy::Condition QTRecruitProxy::GetCondiState(int condi, int condivalue) const {
  // By power, by the island's rooms and by the scripture's grade.
  const std::array<std::pair<std::int64_t, int>, 3> reached{
      {{MyRole().totalPower, 22500106}, {TorvinDaoProxy::Instance()->m_UnLockID, 22500107}, {m_TxjGradeLv, 22500108}}};
  // The fallback holds condivalue itself, so a condi without an entry counts as met and its text
  // id 0 is never looked up.
  const auto [value, textId] = At1(reached, condi, std::pair<std::int64_t, int>(condivalue, 0));
  if (value >= condivalue) return {true, Localized(22500104)};
  return {false, Localized(22500105, Localized(textId, value))};
}

void QTRecruitProxy::RequestRecuit(Kind type, int count) {
  constexpr float kPause = 2;
  if (Clock::Time() - recTimeStamp <= kPause) return Tip(22500103);
  // The time is noted before the price is checked, so an attempt without enough items starts the
  // two-second pause as well.
  recTimeStamp = Clock::Time();
  if (!CanQtRecuit(type, count)) return OpenSources(GetCfg(type, count).id);
  Request(ProtocolIn::CMD_HERO_RECRUIT, static_cast<int>(type), count);
}

void QTRecruitProxy::RequestTxUp() { Request(ProtocolIn::CMD_TAIXAUN_UP); }

void QTRecruitProxy::RequestPickLimitAward() { Request(ProtocolIn::CMD_LIMITRECRUIT_GETAWARD); }

void QTRecruitProxy::OnResponseHeroRecruitInfo(ByteArray& bytes) {
  const int commonUsed = bytes.ReadVarint32();
  // Declarators are evaluated from left to right, so the common time is read before the super one.
  const std::int64_t commonTime = bytes.ReadLong(), superTime = bytes.ReadLong();
  const int count = bytes.ReadVarint32();
  Instance()->StoreFreeRecruits(commonUsed, commonTime, superTime, count);
}

// The times are those of the last free recruits, -1 for none.
void QTRecruitProxy::StoreFreeRecruits(int commonUsed, std::int64_t commonTime, std::int64_t superTime, int count) {
  constexpr int kCommonStepParam = 430, kSuperStepParam = 433;
  const auto after = [](std::int64_t last, int stepParam) {
    // A last recruit at 1000 with a wait of 600 gives 1600. For -1 a default moment is stored and
    // not an empty record, so IsFree still has something to ask.
    return last == -1 ? ServerMoment() : ServerMoment(last + ParamInt(stepParam));
  };
  CommonFreeNum = commonUsed;
  RecordCommonTime = after(commonTime, kCommonStepParam);
  RecordSuperTime = after(superTime, kSuperStepParam);
  UseCount = count;
  SendNotification(NotificationConstant::UPDATE_RECINFO);
}

void QTRecruitProxy::OnResponseHeroRecruit(ByteArray& bytes) {
  SendNotification(NotificationConstant::OPEN_RECPANEL, List<std::string>(StringUtil::Split(bytes.ReadString(), ',')));
}

void QTRecruitProxy::OnResponseTxInfo(ByteArray& bytes) {
  const auto model = Instance();
  // The list of pointers is the order on the wire: id, grade, experience.
  for (int* field : {&model->m_TxjID, &model->m_TxjGradeLv, &model->m_TxjExp}) *field = bytes.ReadVarint32();
  SendNotification(NotificationConstant::UPDATE_ZJINFO, false);
}

void QTRecruitProxy::OnResponseTxUp(ByteArray& bytes) {
  Instance()->m_TxjID = bytes.ReadVarint32();
  SendNotification(NotificationConstant::UPDATE_ZJINFO, true);
}

void QTRecruitProxy::OnResponseOtherTxInfo(ByteArray& bytes) {
  const auto scene = SceneController::Instance();
  // A role that isn't in the current scene is passed over.
  const auto character = scene ? scene->getCharacterByRoleId(bytes.ReadLong()) : nullptr;
  if (character && character->characterVo) character->characterVo->zjLv = bytes.ReadVarint32();
}

void QTRecruitProxy::OnResponseLimitRecInfo(ByteArray& bytes) {
  LimitRecSVO event;
  for (int* field : {&event.Has, &event.Start, &event.End, &event.Finish, &event.Open, &event.GameId, &event.HeroId}) {
    *field = bytes.ReadVarint32();
  }
  event.HeroDesc = bytes.ReadString();
  event.MinRank = bytes.ReadVarint32();
  for (int left = bytes.ReadVarint32(); left > 0; --left) {
    // Braces evaluate their parts from left to right, which the arguments of a function call would
    // not promise; the three reads rely on it.
    event.Members.push_back({bytes.ReadLong(), bytes.ReadString(), bytes.ReadLong()});
  }
  event.MyScore = bytes.ReadLong();
  event.AwardState = bytes.ReadVarint32();
  Instance()->StoreEvent(New<LimitRecSVO>(std::move(event)));
}

void QTRecruitProxy::StoreEvent(const Ptr<LimitRecSVO>& event) {
  // The old records go first, because an event that isn't running sets none; AwaitsAward then
  // stays false.
  Reset();
  if (event->IsRunning()) {
    LimitTimeRecord = ServerMoment(event->End);
    LimitCleanRecord = ServerMoment(event->Finish);
  }
  LimitRecSvoData = event;
  SendNotification(NotificationConstant::UPDATE_LIMIT_RECINFO);
}

void QTRecruitProxy::OnResponseLimitRecGetAward(ByteArray&) {
  const auto event = Instance()->LimitRecSvoData;
  if (!event) return;
  // The answer holds no new state, so the award is marked here, which makes AwaitsAward false
  // without asking for the event again.
  event->AwardState = 1;
  SendNotification(NotificationConstant::UPDATE_LIMIT_RECINFO);
}

}  // namespace G
