#include "features/events/ExcitingActivityProxy.h"

#include "config/records/RechargePo.h"
#include "features/items/ItemProxy.h"
#include "features/items/ResourcePointType.h"
#include "features/recharge/RechargeProxy.h"
#include "features/shop/PayOrPrompt.h"
#include "framework/NotificationConstant.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "net/messages/Events.h"
#include "ui/Widgets.h"
#include "ui/dialogs/TipUtils.h"
#include "ui/helpers/CUtils.h"
#include "ui/widgets/OpenSources.h"
#include "util/Lists.h"
#include "util/RunDown.h"

namespace G {

Ptr<ExcitingActivityVo> ExcitingActivityProxy::Activity(Type kind) const { return ValueOr(dicActivity, kind); }

bool ExcitingActivityProxy::ShowExcitingActivity() const {
  return SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_EXCITING_ACTIVITY) && !dicActivity.empty();
}

const std::vector<ExcitingStepVo>& ExcitingActivityProxy::Steps(Type kind) const {
  return kind == Type::CumulativeRecharge ? rechargeBaseList : costBaseList;
}

int ExcitingActivityProxy::Total(Type kind) const {
  const auto activity = Activity(kind);
  return activity ? activity->total.value_or(0) : 0;
}

Claim ExcitingActivityProxy::StepState(Type kind, const ExcitingStepVo& step) const {
  if (kind == Type::CumulativeRecharge ? RechargeIsGetAward(step.id) : CostIsGetAward(step.id)) return Claim::Taken;
  return Total(kind) < step.needScore ? Claim::NotYet : Claim::Ready;
}

bool ExcitingActivityProxy::RechargeIsGetAward(int id) const {
  return Activity(Type::CumulativeRecharge) && std::ranges::count(rechargePeriodAwards, id) > 0;
}

bool ExcitingActivityProxy::CostIsGetAward(int id) const {
  return Activity(Type::CumulativeCost) && std::ranges::count(costPeriodAwards, id) > 0;
}

Ptr<ExcitingThemeGiftBaseVo> ExcitingActivityProxy::GetThemeGiftVO(int giftId) const {
  return FirstWhere(themeGiftBaseList, [=](const auto& gift) { return gift->id == giftId; });
}

std::optional<ExcitingThemeGiftOffer> ExcitingActivityProxy::GetThemeGiftMsg(int giftId) const {
  const auto activity = Activity(Type::ThemeGift);
  if (!activity) return {};
  const auto offer = std::ranges::find(activity->themeGiftMsg, giftId, &ExcitingThemeGiftOffer::giftId);
  return offer == activity->themeGiftMsg.end() ? std::nullopt : std::optional(*offer);
}

int ExcitingActivityProxy::ThemeGiftState(int giftId) const {
  const auto offer = GetThemeGiftMsg(giftId);
  return offer ? offer->giftState : 0;
}

bool ExcitingActivityProxy::ThemeGiftIsFree(int giftId) const {
  const auto gift = GetThemeGiftVO(giftId);
  return gift && gift->type != ExcitingThemeGiftBaseVo::kForMoney && gift->price == 0;
}

bool ExcitingActivityProxy::ThemeGiftIsCanBuy(int giftId, bool isTip) {
  const auto offer = GetThemeGiftMsg(giftId);
  const auto gift = GetThemeGiftVO(giftId);
  if (!offer || !gift || offer->giftState == ExcitingThemeGiftOffer::kBought) return false;
  if (!gift->CostsIngots()) return true;
  const bool forGold = gift->type == ExcitingThemeGiftBaseVo::kForGold;
  const int currency = forGold ? ResourcePointType::GOLDINGOT : ResourcePointType::SILVERINGOT;
  if (!isTip) return CUtils::IsHaveResourcePointCount(currency, gift->price);
  const auto tellShort = [currency] { TipUtils::ShowItemDontShort(currency); };
  return PayOrPrompt(currency, gift->price, [=, this] { ReqC2SActivityBuyThemeGift(giftId); },
                     {.whole = true, .withJadePrompt = tellShort});
}

void ExcitingActivityProxy::ReqC2SActivityBuyThemeGift(int giftId) {
  if (!ThemeGiftIsCanBuy(giftId, true)) return;
  const auto gift = GetThemeGiftVO(giftId);
  gift->CostsIngots() ? Send(msg::C2SActivityBuyThemeGift{.giftId = giftId}) : OrderThemeGift(gift->price);
}

void ExcitingActivityProxy::OrderThemeGift(int productKey) {
  constexpr int kCooldown = 15;
  if (rechargeCD > 0) return Tip(22200077, rechargeCD);
  const auto product = RechargeProxy::getRechargePoByKeyId(productKey);
  if (!product) return PopTips::ShowPopTips(KLocalization::GetLocalString("商品不存在"));
  RechargeProxy::buyProductByRechargetId(product->id);
  rechargeCD = kCooldown;
  RunDown("ExcitingThemeGiftBuyCD", rechargeCD);
}

bool ExcitingActivityProxy::RequireHuntItems(int num) {
  const int missing = HuntCost(num) - ItemProxy::Instance()->GetParcelItemNumByID(kHuntItem);
  if (missing > 0) OpenQuickBuy(kHuntItem, missing);
  return missing <= 0;
}

void ExcitingActivityProxy::GoActivityWabao(int num) {
  if (RequireHuntItems(num)) ReqC2SActivityWabao(num);
}

Claim ExcitingActivityProxy::WabaoTargetState(const ExcitingWabaoBaseVo& stage, int rewardState) const {
  constexpr int kUntaken = 0, kTaken = 1;
  if (rewardState == kUntaken && wabaoCount >= stage.stageRewardNeed) return Claim::Ready;
  return rewardState == kTaken ? Claim::Taken : Claim::NotYet;
}

// Either score is enough.
Claim ExcitingActivityProxy::CostLeagueState(const ExcitingCostLeagueBaseVo& target) const {
  if (!costLeagueList.contains(target.id)) return Claim::NotYet;
  const auto& state = costLeagueList.at(target.id);
  if (state.nowServerScore < target.needServerScore && state.nowScore < target.needScore) return Claim::NotYet;
  return state.rewardState ? Claim::Taken : Claim::Ready;
}

bool ExcitingActivityProxy::StepWaits(Type kind) const {
  const auto activity = Activity(kind);
  return activity && activity->total &&
         std::ranges::any_of(Steps(kind), [&](const auto& step) { return StepState(kind, step) == Claim::Ready; });
}

bool ExcitingActivityProxy::ThemeGiftRedPoint() const {
  return std::ranges::any_of(themeGiftList, [this](const auto& gift) { return ThemeGiftIsFree(gift->id); });
}

bool ExcitingActivityProxy::OptionalGiftRedPoint() const {
  return std::ranges::any_of(selectGiftSingleList, [](const auto& pack) {
    return pack.second.buyLimitTime < ExcitingSelectGiftSingleVo::kMostPurchases && pack.second.IsComplete();
  });
}

bool ExcitingActivityProxy::SevenLoginRedPoint() const {
  return std::ranges::any_of(sevenLoginSingleList, [](const auto& day) { return day.second.state == Claim::Ready; });
}

bool ExcitingActivityProxy::SpecialTimeRedPoint() const {
  return std::ranges::any_of(specialTimeSingleList, [](const auto& slot) { return slot.second.state == Claim::Ready; });
}

bool ExcitingActivityProxy::HuntTreasureRedPoint() const {
  const auto waits = [](const auto& stage) { return stage.second.rewardState == Claim::Ready; };
  return (Activity(Type::HuntTreasure) && HasFreeHunt()) || std::ranges::any_of(wabaoTragetState, waits);
}

bool ExcitingActivityProxy::CostLeagueRedPoint() const {
  return std::ranges::any_of(costLeagueBaseList,
                             [this](const auto& target) { return CostLeagueState(target) == Claim::Ready; });
}

void ExcitingActivityProxy::ReqC2SActivityCumulativeRechargeAward(int id) {
  Send(msg::C2SActivityCumulativeRechargeAward{.id = id});
}

void ExcitingActivityProxy::ReqC2SActivityCumulativeCostAward(int id) {
  Send(msg::C2SActivityCumulativeCostAward{.id = id});
}

void ExcitingActivityProxy::ReqC2SActivityGetEveryday(int needTarget) {
  Send(msg::C2SActivityGetEveryday{.needTarget = needTarget});
}

void ExcitingActivityProxy::ReqC2SActivityGetTarget(int day, int needTarget) {
  Send(msg::C2SActivityGetTarget{.day = day, .needTarget = needTarget});
}

void ExcitingActivityProxy::ReqC2SActivitySelectGift(int type, int rewardPos, const std::string& reward) {
  Send(msg::C2SActivitySelectGift{.type = type, .rewardPos = rewardPos, .reward = reward});
}

void ExcitingActivityProxy::ReqC2SActivitySevenLoginGet(int day) { Send(msg::C2SActivitySevenLoginGet{.day = day}); }

void ExcitingActivityProxy::ReqC2SActivitySpecialTimeGet(int id) { Send(msg::C2SActivitySpecialTimeGet{.id = id}); }

void ExcitingActivityProxy::ReqC2SActivityWabao(int num) { Send(msg::C2SActivityWabao{.type = num}); }

void ExcitingActivityProxy::ReqC2SActivityWabaoStageReward(int stageRewardNeed) {
  Send(msg::C2SActivityWabaoStageReward{.stageRewardNeed = stageRewardNeed});
}

void ExcitingActivityProxy::ReqC2SActivityCostLeagueAward(int id) { Send(msg::C2SActivityCostLeagueAward{.id = id}); }

}  // namespace G
