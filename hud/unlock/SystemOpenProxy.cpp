/*
 * Keeps what the server says about features: which ids are open, which are closed, and which have
 * already been considered for a pop-up. A feature counts as open only while it is in the open set
 * and not in the closed list, so a closing outweighs every opening until Reset. The save methods
 * merely send requests; the state changes through the update and add methods. An id passed to
 * addOpenedSystem goes into the queue that feeds the pop-up if its row asks for a notice. The rest
 * answers questions from this state and the config rows, about tips, levels, button paths and
 * recommendations.
 */
#include "hud/unlock/SystemOpenProxy.h"

#include "config/StaticGroup.h"
#include "config/helpers/StringUtil.h"
#include "config/records/OpenSystemPo.h"
#include "config/records/ScenePo.h"
#include "features/role/RoleInfoProxy.h"
#include "features/sidedungeons/StoneRoomTaskProxy.h"
#include "framework/EmberFacade.h"
#include "hud/HudNotes.h"
#include "hud/OwnNotes.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "ui/dialogs/PopTips.h"
#include "util/DebugUtil.h"
#include "util/RandomUtil.h"
#include "util/Text.h"
#include "world/scene/SceneController.h"

namespace G {

Ref<SystemOpenProxy> SystemOpenProxy::Instance() { return EmberFacade::Proxy<SystemOpenProxy>(); }

void SystemOpenProxy::Reset() {
  systemOpenFromServer.clear();
  _openedSystem.clear();
  listServerCloseSystem.clear();
  // std::queue has no clear, hence the fresh one.
  queWaitToShowSystem = {};
  rightBottomSystemOpening = false;
}

bool SystemOpenProxy::isSystemOpen(int openID) {
  const auto features = Instance();
  return features->systemOpenFromServer.contains(openID) && !features->isSystemHideByServer(openID);
}

int SystemOpenProxy::OpenLevel(int feature) {
  const auto row = Find<OpenSystemPo>(feature);
  // With 0 for an unknown id, HasLevelFor holds at any level from 0 up, so it doesn't prove that
  // the feature exists.
  return row ? row->openLv : 0;
}

bool SystemOpenProxy::HasLevelFor(int feature) { return MyRole().level >= OpenLevel(feature); }

bool SystemOpenProxy::checkAndShowSystemNotOpenTip(int systemId) {
  if (isSystemOpen(systemId)) return true;
  showSystemNotOpenTip(systemId);
  return false;
}

void SystemOpenProxy::showSystemNotOpenTip(int systemID) {
  const auto feature = Find<OpenSystemPo>(systemID);
  // Without a row there is no name to show: the player sees nothing, though
  // checkAndShowSystemNotOpenTip still returns false.
  if (!feature) return;
  const std::string name = feature->name().Text();
  const auto parts = StringUtil::Split(name, '-');  // "window-tab"
  // "Forge-Gems" is shown as "Gems"; a name without a dash, or with two of them, is shown whole.
  PopTips::ShowPopTips((parts.size() == 2 ? parts.back() : name) + KLocalization::GetLocalString(21800511).Text());
}

bool SystemOpenProxy::isSystemHideByServer(int id) const { return std::ranges::count(listServerCloseSystem, id) > 0; }

void SystemOpenProxy::saveSystemOpenState(int systemID) const {
  // An id that the server has closed isn't even asked for. The two loops below rely on this test
  // as well.
  if (!isSystemHideByServer(systemID)) Request(ProtocolIn::CMD_OPENEDSYATEM_SET, systemID);
}

void SystemOpenProxy::saveSystemOpenStateByType(SystemOpenTriggerType type) const {
  // Lets GET_HORSE, GET_HERO and ENTER_DUNGEON through, the values 1 to 3. NONE, TAKE_FINISH and
  // LV_UP send nothing.
  if (type < SystemOpenTriggerType::GET_HORSE || type > SystemOpenTriggerType::ENTER_DUNGEON) return;
  for (const auto feature : All<OpenSystemPo>()) {
    // The level is inclusive: at level 30 a row with openLv 30 is requested, one with 31 is not.
    if (feature->trigger == static_cast<int>(type) && feature->openLv <= MyRole().level)
      saveSystemOpenState(feature->id);
  }
}

void SystemOpenProxy::openAllSystem() const {
  for (const auto feature : All<OpenSystemPo>()) {
    // Neither trigger nor level matters here. Each remaining row costs a request of its own.
    if (feature->id != OpenSystemType::OPEN_SYSTEM_YUNGONG) saveSystemOpenState(feature->id);
  }
}

void SystemOpenProxy::updateSystemOpenFromServer(int systemID, bool isOpen) {
  if (isOpen) {
    systemOpenFromServer.insert(systemID);
  } else {
    systemOpenFromServer.erase(systemID);
  }
  // Comes after the change to the set, so that a red point that asks isSystemOpen sees the new
  // state. An opening is stored even for an id in the closed list, but isSystemOpen stays false
  // for it.
  UpdateRedPoints(systemID);
  DebugUtil::log(Format("功能开放 id:{0}", systemID), DebugUtil::INFO);
}

void SystemOpenProxy::UpdateRedPoints(int systemID) {
  using enum OpenSystemType::Id;
  using enum RedPointType::Id;
  // Points to refresh on top of what UpdateRedByOpenId does. A point may belong to several
  // features: PET_ATTRBUTE is refreshed for three single pet features and again for
  // OPEN_SYSTEM_NEW_PET, which covers the battle and summon points too.
  static const std::map<int, std::vector<int>> kPoints = {
      {OPEN_SYSTEM_ROLE_GEM,
       {GEM_ARMS, GEM_CLOTHES, GEM_LEGGINGS, GEM_HELMET, GEM_SHOE, GEM_RING, GEM_WAIST, GEM_NECKLACE, GEM_LV_UP}},
      {OPEN_SYSTEM_NEW_PET_INFO, {PET_ATTRBUTE}},
      {OPEN_SYSTEM_NEW_PET_RANK_UP, {PET_ATTRBUTE}},
      {OPEN_SYSTEM_NEW_PET_STAR_UP, {PET_ATTRBUTE}},
      {OPEN_SYSTEM_NEW_PET_BATTLE, {PET_BATTLE}},
      {OPEN_SYSTEM_NEW_PET_SUMMON, {PET_SUMMON}},
      {OPEN_SYSTEM_NEW_PET, {PET_ATTRBUTE, PET_BATTLE, PET_SUMMON}},
      {OPEN_SYSTEM_ROLE_QUALITYUP,
       {EQUIP_QUALITYUP, EQUIP_QUALITYUP_ARMS, EQUIP_QUALITYUP_LEGGINGS, EQUIP_QUALITYUP_HELMET, EQUIP_QUALITYUP_SHOE,
        EQUIP_QUALITYUP_RING, EQUIP_QUALITYUP_WAIST, EQUIP_QUALITYUP_NECKLACE}},
      {OPEN_SYSTEM_ROLE_LEVELUP,
       {EQUIP_LEVELUP, EQUIP_LEVELUP_ARMS, EQUIP_LEVELUP_LEGGINGS, EQUIP_LEVELUP_HELMET, EQUIP_LEVELUP_SHOE,
        EQUIP_LEVELUP_RING, EQUIP_LEVELUP_WAIST, EQUIP_LEVELUP_NECKLACE}},
  };
  RedPointMgr::UpdateRedByOpenId(systemID);
  if (systemID == OPEN_SYSTEM_STONEROOM) StoneRoomTaskProxy::Instance().updateRedPoint();
  const auto found = kPoints.find(systemID);
  if (found == kPoints.end()) return;
  for (const int point : found->second) RedPointMgr::UpdatePoint(point);
}

void SystemOpenProxy::addListServerClose(int systemId) {
  // Holds each id once, however often it is reported. Only Reset takes it out again.
  if (!isSystemHideByServer(systemId)) listServerCloseSystem.push_back(systemId);
}

void SystemOpenProxy::startTriggerByID(int systemID) {
  if (Find<OpenSystemPo>(systemID)) SendNotification(NotificationConstant::SYSTEM_OPEN_TRIGGER, systemID);
}

void SystemOpenProxy::addOpenedSystem(int key) {
  // The insert tells whether the id is new. A repeated one stops here, and an id without a notice
  // is recorded too, so each is considered once until Reset.
  if (!_openedSystem.insert(key).second) return;
  const auto feature = Find<OpenSystemPo>(key);
  if (feature && feature->isNotice == 1) addWaitToShowSystem(key);
}

void SystemOpenProxy::addWaitToShowSystem(int key) {
  // Queued before the notification, because the pop-up does nothing when the queue is empty. While
  // another feature is being shown it does nothing either, and the id waits until a flying icon
  // asks for the next one.
  queWaitToShowSystem.push(key);
  SendNotification(NotificationConstant::MAINUI_SYSTEM_OPEN_SHOW);
}

const std::map<int, std::string_view>& SystemOpenProxy::dicMainUIFunctionOpen() {
  using enum OpenSystemType::Id;
  // The views point at string literals and so stay valid. Paths aren't unique, since BtnHorse
  // serves two ids, so a path can't be turned back into a feature. The pop-up's icon doesn't use
  // this map: it flies to the templateLocation of the row.
  static const std::map<int, std::string_view> kPaths = {
      {OPEN_SYSTEM_GUILD, "BtnGuild"},
      {OPEN_SYSTEM_HORSE, "BtnHorse"},
      {OPEN_SYSTEM_PET, "topBtnLayout/BtnPet"},
      {OPEN_SYSTEM_BUSINESS, "BtnMall"},
      {OPEN_SYSTEM_STORE, "CenterBottom/BtnSell"},
      {OPEN_SYSTEM_WELFARE, "BtnWelfare"},
      {OPEN_SYSTEM_ACTIVITYHALL, "BtnActivityCenter"},
      {OPEN_SYSTEM_CHARGE, "BtnFirstCharge"},
      {OPEN_SYSTEM_BAGPACK, "OtherEntrysTemplate/Group/BtnDraw"},
      {OPEN_SYSTEM_ROLE, "BtnRole"},
      {OPEN_SYSTEM_SKILL, "BtnSkill"},
      {OPEN_SYSTEM_FORGE, "BtnForge"},
      {OPEN_SYSTEM_FRIEND, "CenterBottom/BtnFriend"},
      {OPEN_SYSTEM_AUTO_ATTACK, "CenterBottom/Scroll View/BG/BtnAutoAttack"},
      {OPEN_SYSTEM_PET_MAIN, "GrowthEntrysTemplate/Group/BtnHero"},
      {OPEN_SYSTEM_PET_WASH, "GrowthEntrysTemplate/Group/BtnHeroRecruit"},
      {OPEN_SYSTEM_BUSINESS_CHARGE, "OtherEntrysTemplate/Group/BtnCharge"},
      {OPEN_SYSTEM_SKILL_GHOST_STONE, "GrowthEntrysTemplate/Group/BtnSoul"},
      {OPEN_SYSTEM_MODEL_FASHION, "BtnModel"},
      {OPEN_SYSTEM_MODEL_HORSE, "BtnHorse"},
      {OPEN_SYSTEM_MODEL_WING, "BtnDazzle"},
      {OPEN_SYSTEM_MODEL_BATTLE_FASHION, "BtnWeapon"},
      {OPEN_SYSTEM_GUILD_MAIN, "CenterBottom/Scroll View/BG/BtnGuild"},
      {OPEN_SYSTEM_SETTING_SYSTEM, "GrowthEntrysTemplate/Group/BtnSetting"},
      {OPEN_SYSTEM_MADICINE, "RightBottom/Root/BtnHPAdd"},
      {OPEN_SYSTEM_GROW_UP, "topBtnLayout/BtnGrowUp"},
      {OPEN_SYSTEM_SKILL_GENRE, "BtnOpenSwitchGenre"},
      {OPEN_SYSTEM_ANSWER_QUESTION, "CenterBottom/Scroll View/BG/BtnTakePhoto/BtnAnswerQuestion"},
      {OPEN_SYSTEM_NEW_HELP, "CenterBottom/Scroll View/BG/BtnAutoTeamHelp"},
      {OPEN_SYSTEM_GUILD_DRAGON, "BtnGuildDragon"},
      {OPEN_SYSTEM_SCORE_STORE, "BtnBusiness"},
      {OPEN_SYSTEM_HOLY_BOOK, "GrowthEntrysTemplate/Group/BtnHolyBook"},
      {OPEN_SYSTEM_MAIN_UI_LEGEND, "GrowthEntrysTemplate/Group/BtnLegend"},
      {OPEN_SYSTEM_MAIN_UI_CHARACTER, "GrowthEntrysTemplate/Group/BtnCharacter"},
      {OPEN_SYSTEM_MAIN_UI_CENTERBOTTOM, "MainPart_MAIN_UI_CENTERBOTTOM"},
      {OPEN_SYSTEM_LUCKY_ROUND_TABLE, "BtnLuckyRoundTable"},
      {OPEN_SYSTEM_EQUIPGROUP, "BtnEquipGroup"},
      {OPEN_SYSTEM_MAIN_UI_WUXUE, "BtnWuxue"},
      {OPEN_SYSTEM_BOSS, "BtnBoss"},
      {OPEN_SYSTEM_MONTHCARD, "BtnMonthCard"},
      {OPEN_SYSTEM_WEEKENDREWARD, "BtnWeekendReward"},
      {OPEN_SYSTEM_NEWSERVER, "BtnNewServerChargeActivity"},
      {OPEN_SYSTEM_ONLINEREWARD, "BtnOnlineReward"},
      {OPEN_SYSTEM_SURVEY, "BtnSurvey"},
      {OPEN_SYSTEM_WUSOUL, "BtnSoul"},
      {OPEN_SYSTEM_WUYI, "BtnWuYi"},
  };
  return kPaths;
}

std::string_view SystemOpenProxy::getPathByKey(int key) {
  const auto& paths = dicMainUIFunctionOpen();
  const auto found = paths.find(key);
  // The fallback isn't empty, so a caller can't test for an empty path. To learn whether a feature
  // has a button, look for its id in dicMainUIFunctionOpen.
  return found == paths.end() ? "ABCDEFG12345679" : found->second;
}

bool SystemOpenProxy::isFunctionGroupNeedShow(int row) {
  const auto scene = SceneController::curScenePo;
  // With "2|5" the rows 2 and 5 are hidden and row 3 shows. As long as there is no current scene,
  // every row shows.
  return !scene || std::ranges::count(text::Ints(scene->hiddenButtonList.Text(), '|', text::Bad::Skip), row) == 0;
}

std::vector<Row<OpenSystemPo>> SystemOpenProxy::getRecommendSystem(int lv) {
  std::vector<Row<OpenSystemPo>> features;
  for (const auto feature : All<OpenSystemPo>()) {
    // The level must match exactly; getRecommendSuitForLv does the walk through the lower levels.
    if (feature->isBattleFail == 1 && feature->openLv == lv) features.push_back(feature);
  }
  return features;
}

// The newest features first, those of one level in random order.
std::vector<Row<OpenSystemPo>> SystemOpenProxy::getRecommendSuitForLv(int lv, int count) {
  std::vector<Row<OpenSystemPo>> features;
  // Ends at level 1, so a row with openLv 0 is never recommended, and a lv below 1 gives an empty
  // list.
  for (; lv >= 1; --lv) {
    for (const auto feature : RandomUtil::randomSortList(getRecommendSystem(lv))) {
      // With a count of 3, two rows at level 10 and two at level 9, a call for level 10 returns
      // both of level 10 and a random one of level 9. If the levels run out first, the list is
      // shorter than count.
      if (std::ssize(features) >= count) return features;
      features.push_back(feature);
    }
  }
  return features;
}

bool RequireOpen(int feature, int tip) {
  if (SystemOpenProxy::isSystemOpen(feature)) return true;
  // The text is chosen by the caller's number, so it appears even for an id without a row, unlike
  // the tip of showSystemNotOpenTip, which needs the row's name.
  Tip(tip);
  return false;
}

void ShowIfOpen(const Ref<SceneNode>& part, std::initializer_list<int> features) {
  // An empty list shows the part. The state is read just once, so this has to be called again
  // after a feature opens or closes.
  part->SetActive(std::ranges::all_of(features, &SystemOpenProxy::isSystemOpen));
}

}  // namespace G
