/*
 * Keeps the player's counted resources in a plain struct and reaches its fields by id, through a
 * table of member pointers. A change takes two steps: `UpdatePoint` shows the gain by comparing
 * the new count with the stored one, and `SetNumById` stores the count, informs the features
 * concerned and broadcasts it. That order matters, since after the store the difference would be
 * zero. The static checks answer whether a cost can be paid, for resources and bag items alike.
 */
#include "features/items/ResourcePointProxy.h"

#include "config/define/CommonEnum.h"
#include "config/helpers/ColorUtil.h"
#include "config/records/NewItemPo.h"
#include "features/chat/ChatProxy.h"
#include "features/cultivation/JingMaiProxy.h"
#include "features/cultivation/RoleWuXueSlotProxy.h"
#include "features/cultivation/YunGongProxy.h"
#include "features/equipment/EquipProxy.h"
#include "features/items/ItemNotes.h"
#include "features/items/ItemProxy.h"
#include "features/items/OwnNotes.h"
#include "features/items/PointNotes.h"
#include "features/mounts/HunShiProxy.h"
#include "features/recharge/VipProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "features/role/RoleNotes.h"
#include "features/welfare/ExperienceProxy.h"
#include "features/welfare/WelfareNotes.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "ui/UiNotes.h"
#include "ui/dialogs/PopTips.h"
#include "util/host/TalkingDataUtil.h"

namespace G {

// Maps an id to its field, or to null when the client keeps no such resource. A new resource needs
// a field in `AllResourcePointVO` and a row here, at its place by id; the third value turns on the
// record of its historical total.
const ResourcePointProxy::Point* ResourcePointProxy::FindPoint(int id) {
  using All = AllResourcePointVO;
  static constexpr Point kPoints[] = {
      {Type::EXPERIENCE, &All::Experience, true},
      {Type::COPPER, &All::Copper, true},
      {Type::SILVERINGOT, &All::Silveringot, true},
      {Type::GOLDINGOT, &All::Goldingot, true},
      {Type::JADE, &All::Jade, true},
      {Type::GAMGCONTRIBUTION, &All::Gamgcontribution, true},
      {Type::MILITARYEXPLOITS, &All::Militaryexploits, true},
      {Type::CHIVALROUS, &All::Chivalrous, true},
      {Type::CLANCONTRIBUTION, &All::Clancontribution, true},
      {Type::SEAL, &All::Seal, true},
      {Type::ENERGY, &All::Enegry, true},
      {Type::GANGFUNDS, &All::Gangfunds, true},
      {Type::LIMITLESSSCORE, &All::LimitlessScore, true},
      {Type::DOUBLEEXP, &All::DoubleExp, true},
      {Type::DAIZHONGTIAN, &All::DaiZhongTian, true},
      {Type::EXPERIENC, &All::Experienc, true},
      {Type::NEILI, &All::NeiLi},
      {Type::WUXUEXIUWEI, &All::WuXueXiuWei},
      {Type::CHEATS, &All::Cheats},
      {Type::HUALI, &All::HuaLi},
      {Type::JINGCHUN, &All::JingChun},
      {Type::XUANCAI, &All::XuanCai},
      {Type::QI, &All::Qi},
      {Type::SEVEN_DAY_SCORE, &All::SEVEN_DAY_SCORE, true},
      {Type::HorseExp, &All::HorseExp},
      {Type::HorseGradeExp, &All::HorseGradeExp},
      {Type::STATE_EXP, &All::State_Exp},
      {Type::SOUL_CRYSTAL, &All::SoulCrystal},
      {Type::DECORATE_POINT, &All::DecoratePoint},
      {Type::DECORATE_ESSENCE, &All::DecorateEssence},
      {Type::TRANQUIL_POWDER, &All::TranquilPowder},
      {Type::CARNIVAL, &All::Carnival},
      {Type::VIP_EXP, &All::VipExp},
      {Type::DARKSTEEL_EXP, &All::DarksteelExp, true},
      {Type::WUXUE_FRAGMENT, &All::WuXueFragment},
      {Type::TIGER_DRAGON_SCORE, &All::TigerDragonScore},
      {Type::HEFU_ACTIVE_POINT, &All::HefuActivePoint},
      {Type::ATLAS_RENMAI, &All::AtlasRenmai},
      {Type::ATLAS_DUMAI, &All::AtlasDumai},
      {Type::ATLAS_CHONGMAI, &All::AtlasChongmai},
      {Type::ATLAS_DAIMAI, &All::AtlasDaimai},
      {Type::ATLAS_YANGWEI, &All::AtlasYangwei},
      {Type::ATLAS_YINWEI, &All::AtlasYinwei},
      {Type::ATLAS_YANGQIAO, &All::AtlasYangqiao},
      {Type::ATLAS_YINQIAO, &All::AtlasYinqiao},
      {Type::PET_EXCHANGE_POINT, &All::Pet_Exchange_Point},
  };
  // The binary search below relies on this order, so a misplaced row stops the build. Equal ids
  // would pass the check, and the search would then find only the first of them.
  static_assert(std::ranges::is_sorted(kPoints, {}, &Point::id));
  const Point* found = std::ranges::lower_bound(kPoints, id, {}, &Point::id);
  // `lower_bound` gives the first id that is not smaller, which may be a larger one or the end, so
  // both tests are needed.
  return found != std::end(kPoints) && found->id == id ? found : nullptr;
}

void ResourcePointProxy::Reset() {
  allResourcePointVo = {};
  goldCoin = silverCoin = goldBullion = bindgoldBullion = 0;
}

int ResourcePointProxy::getPoint(int id) const {
  const Point* point = FindPoint(id);
  // `->` binds tighter than `.*`, so this picks the field named by the table row out of the stored
  // struct.
  return point ? allResourcePointVo.*point->field : 0;
}

std::int64_t ResourcePointProxy::gethistoricalResourcePoint(int id) const {
  // Looked up with `find`, since `[]` would add an entry for each id asked about and can't be used
  // in a const method.
  const auto found = allHistoricalResourcePointVo.find(id);
  return found == allHistoricalResourcePointVo.end() ? 0 : found->second;
}

Str ResourcePointProxy::getPointName(int id) {
  if (const auto item = Find<NewItemPo>(id)) return item->name();
  DebugUtil::log("该资源不存在！", DebugUtil::ERROR);
  return {};
}

// An id without an item row is never enough, even for a need of 0. The row's type decides where to
// count: resources in this proxy, everything else in the bag. Having exactly `need` suffices.
bool ResourcePointProxy::IsItemEnough(int id, int need, bool isShowNeedTips) {
  const auto item = Find<NewItemPo>(id);
  if (!item) return false;
  const bool isPoint = item->type == CommonEnum::ItemType::Resource;
  if ((isPoint ? Instance()->getPoint(id) : ItemProxy::Instance()->GetParcelItemNumByID(id)) >= need) return true;
  if (isShowNeedTips && id == Type::COPPER) SendNotification(NotificationConstant::SHOW_NEED_TIPS_VIEW);
  return false;
}

bool ResourcePointProxy::IsItemEnough(const List<Ptr<IdNumberVo>>& cost, bool isShowNeedTips) {
  // The check stops at the first part that falls short, so at most one prompt is sent. An empty
  // list counts as enough, while a null one does not. Parts are compared one by one and not
  // summed, so a cost should name each id once with its full number.
  const auto enough = [=](const Ptr<IdNumberVo>& part) { return IsItemEnough(part->id, part->num, isShowNeedTips); };
  return cost && std::ranges::all_of(*cost, enough);
}

bool ResourcePointProxy::IsItemEnough(const List<Ptr<ItemVO>>& cost) {
  // This form never prompts.
  const auto enough = [](const Ptr<ItemVO>& part) { return IsItemEnough(part->itemId, part->num, false); };
  return cost && std::ranges::all_of(*cost, enough);
}

// Stores nothing here itself, so it has to run before `SetNumById`. With 200 stored and 250
// arriving, the gain is 50. For experience, 30 arriving with a historical value of 500 sets the
// role's experience to 30 and shows a gain of 500.
void ResourcePointProxy::UpdatePoint(int pointid, int pointNum, std::int64_t historicalResourcePoint,
                                     int source) const {
  constexpr int kSourceWithoutChat = 125;
  if (IsSilent(pointid)) return;
  // Experience starts anew with each level, so the server tells its gain in place of the total.
  const bool isExperience = pointid == Type::EXPERIENCE;
  // Done before the test of the gain, so the role's experience is kept current even when there is
  // nothing to show.
  if (isExperience) SetRoleExperience(pointNum);
  const int gain = isExperience ? static_cast<int>(historicalResourcePoint) : pointNum - getPoint(pointid);
  // Spending and unchanged counts end here, as do the points that are never announced.
  if (pointid == Type::GENREPOINT || gain < 1) return;

  // This source leaves out the chat line only; the popup and the report still follow.
  if (source != kSourceWithoutChat) ChatProxy::Instance()->receiveResourceChat(pointid, gain);
  PopTips::ShowItems(pointid, gain);
  ReportGain(pointid, gain);
}

// An id outside the table is not stored and reaches no feature, but its update is still broadcast
// with the values given.
void ResourcePointProxy::SetNumById(int id, int value, std::int64_t historicalResourcePoint) {
  if (const Point* point = FindPoint(id)) {
    allResourcePointVo.*point->field = value;
    // For experience the last argument carries a gain and not a total, so the current value is
    // recorded in its place.
    if (point->hasHistory) allHistoricalResourcePointVo[id] = id == Type::EXPERIENCE ? value : historicalResourcePoint;
    // Comes after the store, so that a feature that reads the count back gets the new one.
    TellFeatures(id, value);
  }
  // The two horse points are stored like the rest but not broadcast.
  if (IsSilent(id)) return;
  SendNotification(NotificationConstant::RESOURCEPOINT_UPDATA,
                   New<ResourcePointVO>(id, value, historicalResourcePoint));
}

void ResourcePointProxy::updateAllPoint() { SendNotification(NotificationConstant::RESOURCEPOINT_ALL_UPDATA); }

void ResourcePointProxy::receiveResourceTips(int resourceId, int num) {
  // Number and name are joined without a space, and only this part is coloured; the text before it
  // keeps the default colour.
  const std::string gain = std::to_string(num) + getPointName(resourceId).Text();
  PopTips::ShowPopTips(KLocalization::GetLocalString(21800495).Text() +
                       ColorUtil::ColorText(ColorUtil::COLOR_UI_GREEN, gain));
}

void ResourcePointProxy::SetRoleExperience(int value) {
  const auto role = RoleInfoProxy::Instance()->roleBaseInfo;
  role->exp = value;
  // Marks the level as unchanged by this update, so a listener that compares the two levels sees
  // no rise.
  role->lastLevel = role->level;
  SendNotification(NotificationConstant::ROLE_BASE_INFO_UPDATE, role);
}

// Reports only the resources in the table, each under its localized name; a gain of anything else
// passes through without effect.
void ResourcePointProxy::ReportGain(int id, int gain) {
  static constexpr std::pair<int, int> kNames[] = {
      {Type::COPPER, 21800492},    {Type::SILVERINGOT, 21800493},     {Type::GOLDINGOT, 21800494},
      {Type::EXPERIENC, 10700057}, {Type::SEVEN_DAY_SCORE, 23200501},
  };
  for (const auto& [point, textId] : kNames) {
    if (point == id) TalkingDataUtil::awardDiamond(gain, KLocalization::GetLocalString(textId).Text());
  }
}

// The notifications of the currencies bear older names than their ids.
void ResourcePointProxy::TellFeatures(int id, int value) {
  // Every case returns, so none runs into the next, and an id without a case informs nobody here.
  // Some features get the new value handed over, others are only told to refresh.
  switch (id) {
    case Type::COPPER:
      RoleWuXueSlotProxy::Instance().RefreshSkillTab2RedPoint();
      EquipProxy::UpdateRedPoint();
      return SendNotification(NotificationConstant::CURRENCY_SILVERCOIN_UPDATE, value);
    case Type::SILVERINGOT:
      return SendNotification(NotificationConstant::CURRENCY_GOLDCOIN_UPDATE, value);
    case Type::GOLDINGOT:
      return SendNotification(NotificationConstant::CURRENCY_GOLDBULLION_UPDATE, value);
    case Type::JADE:
      return SendNotification(NotificationConstant::CURRENCY_BINDGOLDBULLION_UPDATE, value);
    case Type::MILITARYEXPLOITS:
      return SendNotification(NotificationConstant::CURRENCY_MILITARYEXPLOITS_UPDATE, value);
    case Type::ENERGY:
      // Copper and energy both refresh this red point, so a change to what it depends on concerns
      // the two cases.
      RoleWuXueSlotProxy::Instance().RefreshSkillTab2RedPoint();
      return EquipProxy::UpdateGroupRedPoint();
    case Type::EXPERIENC:
      ExperienceProxy::Instance().SyncListReward();
      return SendNotification(NotificationConstant::EXPERIENC_UPDATE, value);
    case Type::NEILI:
      return YunGongProxy::Instance().SyncNeiLi(value);
    case Type::WUXUEXIUWEI:
      // Written straight into the other proxy, with no notification from here.
      JingMaiProxy::Instance().XiuWei = value;
      return;
    case Type::SEVEN_DAY_SCORE:
      return SendNotification(NotificationConstant::SEVEN_DAY_ACTIVITY_SCORE_UPDATE);
    case Type::STATE_EXP:
      return SendNotification(NotificationConstant::UPDATE_STATE_EXP);
    case Type::SOUL_CRYSTAL:
      return HunShiProxy::UpdateRedPoints();
    case Type::CARNIVAL:
      return RedPointMgr::UpdatePoint(RedPointType::COLLECT_CARNIVAL);
    case Type::VIP_EXP:
      // The value is dropped when there is no VIP proxy.
      if (const auto vip = VipProxy::Instance()) vip->OnResponseVipInfo(value);
      return;
    case Type::PET_EXCHANGE_POINT:
      return SendNotification(NotificationConstant::REFRESH_PET_EXCHANGE_POINT);
  }
}

}  // namespace G
