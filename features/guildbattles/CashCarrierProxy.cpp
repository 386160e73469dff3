/*
 * Keeps the guild's cart, its grades and the map of its run, and reads costs and rewards from the
 * GuildDartsPo table. The leader's requests are checked here but change no state; the server's
 * replies do that, through updateCashCarrier, onUpgradeResponse and onRunCashCarrierResponse,
 * until an announcement ends the run. Quality, from 1 to 6, is a carrier's place in its camp's
 * list and picks the entry in the value columns. While sceneOfRun_ is set, the timer of
 * findCashCarrier asks where the cart is, and onFindCashCarrierResponse sends the hero there.
 */
#include "features/guildbattles/CashCarrierProxy.h"

#include "config/StaticGroup.h"
#include "config/define/ChatType.h"
#include "config/define/MapType.h"
#include "config/helpers/ColorUtil.h"
#include "config/helpers/StringUtil.h"
#include "config/records/GuildDartsPo.h"
#include "config/records/NewMonsterPo.h"
#include "features/chat/ChatProxy.h"
#include "features/guild/GangPowerProxy.h"
#include "features/guildbattles/GuildBattleNotes.h"
#include "features/guildbattles/OwnNotes.h"
#include "features/items/ResourcePointProxy.h"
#include "features/items/ResourcePointType.h"
#include "features/role/RoleInfoProxy.h"
#include "features/teams/TeamProxy.h"
#include "framework/EmberFacade.h"
#include "hud/HudNotes.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "ui/dialogs/PopTips.h"
#include "ui/helpers/Localized.h"
#include "util/DebugUtil.h"
#include "util/Lists.h"
#include "util/Text.h"
#include "world/WorldNotes.h"
#include "world/characters/Hero.h"
#include "world/combat/BattleProxy.h"
#include "world/combat/CharacterWrap.h"
#include "world/combat/GameCDMgr.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneMessage.h"

namespace G {

Ref<CashCarrierProxy> CashCarrierProxy::Instance() { return EmberFacade::Proxy<CashCarrierProxy>(); }

void CashCarrierProxy::Reset() {
  _listCashCarrierVo.clear();
  sceneOfRun_.reset();
  _curCarrier = 0;
  GameCDMgr::Instance().removeCD(GameCDMgr::cashCarrierTraceCD);  // the next role hasn't asked for the way
}

// The list covers just the map the player was on at the last updateCashCarrier, so another map
// finds nothing.
std::optional<CashCarrierVO> CashCarrierProxy::getCashCarrierVo(int scene, int carrier) const {
  for (const auto& grade : _listCashCarrierVo) {
    if (grade.scene == scene && grade.carrierId == carrier) return grade;
  }
  return {};
}

// The table.

int CashCarrierProxy::getQuality(int scene, int carrier) {
  const auto row = RowOf(scene);
  if (!row) return 0;
  // Both camps' lists are searched, so the caller needn't know the camp. With lists 11, 12, 13 and
  // 21, 22, 23, carrier 22 is at index 1 of its list and has quality 2.
  for (const auto& carriers : StringUtil::SplitIntArray3(row->dartsList)) {
    const auto found = std::ranges::find(carriers, carrier);
    if (found != carriers.end()) return static_cast<int>(found - carriers.begin()) + 1;
  }
  return 0;
}

// The way back from getQuality within one camp. Slots count from 1, just as qualities do.
int CashCarrierProxy::getCarrierId(int scene, int slot, int faction) {
  const auto row = RowOf(scene);
  if (!row) return 0;
  return At1(CarriersOf(*row, faction), slot, 0);
}

std::optional<int> CashCarrierProxy::getUpgradeGoldCost(int scene, int carrier) {
  return CostOf(scene, carrier, &GuildDartsPo::upCostRmb);
}

std::optional<int> CashCarrierProxy::getUpgradeGuildMoneyCost(int scene, int carrier) {
  return CostOf(scene, carrier, &GuildDartsPo::upCostCoin);
}

std::optional<int> CashCarrierProxy::getRunCost(int scene, int carrier) {
  return CostOf(scene, carrier, &GuildDartsPo::startMoney);
}

Row<GuildDartsPo> CashCarrierProxy::RowOf(int scene) {
  const auto row = Find<GuildDartsPo>(scene);
  if (!row) DebugUtil::log("帮会运镖数据未找到", DebugUtil::ERROR);
  return row;
}

std::vector<int> CashCarrierProxy::CarriersOf(const GuildDartsPo& row, int faction) {
  // The first list belongs to the central camp, the second serves every other faction value. A row
  // needs both, as at() throws on a missing one.
  return StringUtil::SplitIntArray3(row.dartsList).at(faction == kCentralCamp ? 0 : 1);
}

int CashCarrierProxy::ValueOf(Cell column, int quality) {
  // The column is a list of entries, one for each quality in order, and the value is the second
  // item of an entry. With entries 1, 100 and 2, 250, quality 2 gives 250. Quality must be at
  // least 1: for 0 the index would be out of range and at() would throw.
  return text::Int(StringUtil::SplitToList1(column).at(quality - 1).at(1));
}

// The three cost getters differ only in the column, which comes in as a pointer to member. An
// unknown map or carrier gives no value rather than 0, so that callers stop instead of taking the
// step as free.
std::optional<int> CashCarrierProxy::CostOf(int scene, int carrier, Cell GuildDartsPo::*column) {
  const auto row = RowOf(scene);
  if (!row) return {};
  if (const int quality = getQuality(scene, carrier); quality > 0) return ValueOf((*row).*column, quality);
  DebugUtil::log("品质错误", DebugUtil::ERROR);
  return {};
}

// What the leader does.

bool CashCarrierProxy::isPresident() { return GangPowerProxy::Instance().Leads(); }

void CashCarrierProxy::requestInitCashCarrier() { Request(ProtocolIn::CMD_GUILDDART_APPLY_DART); }

void CashCarrierProxy::requestUpgrade(int type, int scene) const {
  if (!isPresident()) return Tip(21800313);
  if (getQuality(scene, _curCarrier) >= kBestQuality) return Tip(21800314);
  if (type != kPayGold && type != kPayGuildMoney) return DebugUtil::log("镖车升级类型错误", DebugUtil::ERROR);
  const bool inGold = type == kPayGold;
  // Carrier ids of neighbouring grades are taken to be consecutive, and a step's cost is kept with
  // the grade it leads to. From carrier 22 of quality 2, the cost is that of carrier 23 at quality
  // 3. An id the table doesn't have yields no cost, which ends the request.
  const int next = _curCarrier + 1;
  const auto cost = inGold ? getUpgradeGoldCost(scene, next) : getUpgradeGuildMoneyCost(scene, next);
  if (!cost) return;
  // Gold comes from the player's own points, guild money from the last amount the server told.
  const std::int64_t held =
      inGold ? ResourcePointProxy::Instance()->getPoint(ResourcePointType::GOLDINGOT) : guildMoney;
  if (held < *cost) return Tip(inGold ? 21800315 : 21800316);
  // The server is sent the present carrier, not the next one.
  Request(ProtocolIn::CMD_GUILDDART_UPGRADE_DART, _curCarrier, type);
}

void CashCarrierProxy::requestRun(int scene) const {
  if (!isPresident()) return Tip(21800318);
  if (isRunning()) return Tip(21800319);
  const auto cost = getRunCost(scene, _curCarrier);
  if (!cost) return;
  if (guildMoney < *cost) return Tip(21800316);
  // The run isn't marked here: isRunning stays false until the reply sets sceneOfRun_. The two
  // panels close without waiting for it.
  Request(ProtocolIn::CMD_GUILDDART_DART_START);
  SendNotification(NotificationConstant::CLOSE_CASH_CARRIER_VIEW);
  SendNotification(NotificationConstant::CLOSE_NPCDIALOGPANEL);
}

// What the server tells.

void CashCarrierProxy::updateCashCarrier(int id) {
  // Must be set before the grades are built, because AddGrade compares each carrier with it for
  // lockState.
  _curCarrier = id;
  // The grades are rebuilt as a whole. Without the clearing, each reply would add six more.
  _listCashCarrierVo.clear();
  for (int quality = 1; quality <= kBestQuality; ++quality) AddGrade(CurrentScene(), quality);
  SendNotification(NotificationConstant::SHOW_CASH_CARRIER_VIEW);
}

void CashCarrierProxy::AddGrade(int scene, int quality) {
  const auto row = RowOf(scene);
  if (!row) return;
  const int carrier = getCarrierId(scene, quality, MyRole().camp);
  // The price of the next step sits in the next quality's entry, so grade 2 shows entry 3. The
  // best grade has no step left and gets 0, which also keeps ValueOf from reading past entry 6.
  const auto stepUp = [quality](Cell costs) { return quality < kBestQuality ? ValueOf(costs, quality + 1) : 0; };
  _listCashCarrierVo.push_back({
      .scene = scene,
      .slot = quality,
      .carrierId = carrier,
      .quality = quality,
      .lockState = carrier != _curCarrier,
      .playerExp = ValueOf(row->rewardExp, quality),
      .playerGuildContribution = ValueOf(row->rewardContribute, quality),
      .guildMoney = ValueOf(row->rewardCoin, quality),
      .upgradeGoldCost = stepUp(row->upCostRmb),
      .upgradeGuildMoneyCost = stepUp(row->upCostCoin),
      .runGoldCost = ValueOf(row->startMoney, quality),
      .faction = MyRole().camp,
      .carrierdList = CarriersOf(*row, MyRole().camp),
  });
}

void CashCarrierProxy::onUpgradeResponse(int id) {
  // A carrier the table doesn't know has quality 0 and gets no tip, but it still becomes the
  // present one below.
  if (const int quality = getQuality(CurrentScene(), id); quality >= 1 && quality <= kBestQuality) {
    Tip(21800317,
        ColorUtil::GetColorStringByQualityBlack(ColorUtil::GetQualityDescByItemQuality(quality).Text(), quality));
  }
  updateCashCarrier(id);
}

void CashCarrierProxy::onRunCashCarrierResponse(int scene) {
  // An empty optional equals no scene, so the first word of a run does show the tip.
  if (sceneOfRun_ != scene) Tip(21800320);  // it is told again after a lost line
  sceneOfRun_ = scene;
  SendNotification(NotificationConstant::CASH_CARRIER_START);
}

void CashCarrierProxy::startBroadcast(int camp, std::string_view guild, int scene, int carrier) {
  // The quality both proves that the carrier belongs to this map and colours its name in the
  // message.
  const int quality = getQuality(scene, carrier);
  const auto cart = Find<NewMonsterPo>(carrier);
  if (quality == 0 || !cart) return DebugUtil::log("镖车品质错误", DebugUtil::ERROR);
  const auto map = Find<ScenePo>(scene);
  if (!map) return DebugUtil::log("场景配置数据找不到", DebugUtil::ERROR);
  // The camp's emblem is put into the line of text as an inline quad tag.
  const auto icon = Format("<quad name=@main_ui@{0} x=25 y=22 width=1.2/>",
                           camp == kCentralCamp ? "FactionSmallCentral" : "FactionSmallWestern");
  const auto name = ColorUtil::GetColorStringByQualityBlack(cart->name().Text(), quality);
  SendNotification(NotificationConstant::SYSTEM_BRAODCAST_UI_SHOW, Localized(21800324, icon, guild, map->name(), name));
}

void CashCarrierProxy::cashCarrierEnd() {
  if (const auto hero = SceneController::CurrentHero()) hero->stopContinueMove();
  // With no scene set, IsCartHere turns false. A trace timer that is still running then sends no
  // more questions, and late positions are ignored.
  sceneOfRun_.reset();
  SendNotification(NotificationConstant::CASH_CARRIER_END);
}

// Success, failure and timeout differ only in their text. Each ends the run first and then puts a
// notice in the guild channel.
void CashCarrierProxy::Announce(int textId) {
  cashCarrierEnd();
  ChatProxy::Instance()->receiveNotice(ChatType::CHAT_TYPE_CHANNEL_GUILD, Localized(textId), 0, "1");
}

int CashCarrierProxy::CurrentScene() { return SceneController::curScenePo ? SceneController::curScenePo->id : 0; }

// The way to the cart.

void CashCarrierProxy::findCashCarrier() {
  constexpr float kFollowSeconds = 360;
  // These tests refuse only the start. AskWhereCartIs repeats the first two at each tick, so a
  // later fight suspends the asking without ending the timer.
  if (IsAutoBattle()) return Tip(21800321);
  if (BattleProxy::inBattle()) return Tip(21800322);
  // He would ride to and fro between the two.
  if (TeamProxy::FollowsCaptain() && !TeamProxy::Instance()->LeadsTeam()) return Tip(21800628);
  Tip(21800323);
  SceneController::NewOrder();
  // The cooldown serves as the timer: for 360 seconds its ticks ask again, since the cart keeps
  // moving.
  GameCDMgr::Instance()
      .startCDTimer(GameCDMgr::cashCarrierTraceCD, kFollowSeconds)
      ->addTimeTickListener(RefTo(this), {this, &CashCarrierProxy::AskWhereCartIs});
}

bool CashCarrierProxy::IsCartHere() const { return sceneOfRun_ && *sceneOfRun_ == CurrentScene(); }

void CashCarrierProxy::AskWhereCartIs(GameCD&) {
  if (IsCartHere() && !IsAutoBattle() && !BattleProxy::inBattle()) Request(ProtocolIn::CMD_GUILDDART_DART_TRACE);
}

bool CashCarrierProxy::IsAutoBattle() {
  const auto hero = SceneController::CurrentHero();
  return hero && hero->characterWrap && hero->characterWrap->isAutoBattle();
}

void CashCarrierProxy::onFindCashCarrierResponse(std::string_view position) {
  constexpr float kNearEnough = 5;
  const auto hero = SceneController::CurrentHero();
  const auto hundredths = StringUtil::SplitFloatArray(position, ',');
  // The size test has to come before at(2) below, and the ride needs a map to run on.
  if (!hero || !SceneController::curScenePo || SceneController::curMapUid == 0 || hundredths.size() < 3) return;
  // The answer may come late. It counts only while the run is on this map and the trace cooldown
  // is on.
  if (!Instance()->IsCartHere() || !GameCDMgr::Instance().checkGameCD(GameCDMgr::cashCarrierTraceCD)) return;
  // Positions come in hundredths: 1250, 0, -340 is x 12.5 and z -3.4. Height is left out on both
  // sides, so a slope doesn't add to the distance.
  const Vector3 cart{hundredths.at(0) / 100, 0, hundredths.at(2) / 100};
  // Within 5 units no new ride is ordered, so the hero isn't sent off again at every answer while
  // he is beside the cart.
  if (Distance(cart, {hero->Position().x, 0, hero->Position().z}) > kNearEnough) {
    SceneController::autoFindRoad({.findType = MapType::TYPE_POINT,
                                   .sceneId = CurrentScene(),
                                   .targetPos = cart,
                                   .mapUid = SceneController::curMapUid,
                                   .goesOn = true});
  }
}

bool CashCarrierProxy::IsOpenTo(int scene) {
  const auto map = Find<ScenePo>(scene);
  // Both limits are included: a map from level 30 to 50 is open at 30 and at 50, but not at 51. A
  // map without a record is closed.
  return map && MyRole().level >= map->mapLv && MyRole().level <= map->mapLvLimit;
}

// True means that the request was sent, not that the player has arrived.
bool CashCarrierProxy::transferToMap(int scene) {
  if (!IsOpenTo(scene)) return false;
  Request(ProtocolIn::CMD_MAP_TELEPORT, scene);
  Message::SceneMessage::CancelFollow2Leader();  // who would take him back at once
  return true;
}

int CashCarrierProxy::FitCashCarrierMap() {
  // The order of the array decides when several maps fit the level.
  return FirstWhere(std::array{mapZhengJiang, mapJiangBian, mapYangZhou}, &IsOpenTo);
}

void CashCarrierProxy::TransferToFitCashCarrierMap() {
  if (!transferToMap(FitCashCarrierMap())) Tip(21800328);
}

void CashCarrierProxy::TransferToCashCarrierMap() const {
  // This test also guards the dereference of sceneOfRun_ below.
  if (!isRunning()) return Tip(21800329);
  if (!transferToMap(*sceneOfRun_)) Tip(21800328);
}

}  // namespace G
