/*
 * Sends the features their first requests in two batches. OnGameReady raises isReady_ and sends
 * the first; Renew, which ReconnectProxy calls, sends both and then a heartbeat. The reply to that
 * heartbeat reaches OnHeartBeat, which ends the renewing and has ItemMessageProxy announce what it
 * holds. Reset lowers both flags, so a line that comes back before the next OnGameReady asks for
 * nothing.
 */
#include "boot/GameReadyProxy.h"

#include "config/helpers/GameApp.h"
#include "engine/scene/Clock.h"
#include "features/activities/YULActivitypanelBossViewProxy.h"
#include "features/appearance/ApperanceProxy.h"
#include "features/bag/FoodProxy.h"
#include "features/bosses/FightBossProxy.h"
#include "features/circle/CircleProxy.h"
#include "features/equipment/ArtifactProxy.h"
#include "features/equipment/EquipProxy.h"
#include "features/events/NewAreaProxy.h"
#include "features/friends/FriendFunctionProxy.h"
#include "features/friends/TeacherStudentProxy.h"
#include "features/guild/GangProxy.h"
#include "features/items/ItemMessageProxy.h"
#include "features/martial/WuXueProxy.h"
#include "features/mounts/HorseProxy.h"
#include "features/pets/PetProxy.h"
#include "features/pvp/CampProxy.h"
#include "features/pvp/YULActivityBattleProxy.h"
#include "features/recharge/VipProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "features/shop/NewShopProxy.h"
#include "features/welfare/FundTrack.h"
#include "features/welfare/NewWelfareProxy.h"
#include "features/welfare/WelfareProxy.h"
#include "framework/EmberFacade.h"
#include "net/NetworkProxy.h"
#include "net/ReconnectProxy.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"

namespace G {

// A feature that is absent or fails must not keep the player from the main screen.
template <class T>
static void GameReadyAsk(std::initializer_list<void (T::*)()> requests) {
  // One guard spans the whole list: a request that throws takes the later ones of its own feature
  // with it, but not those of the next feature.
  engine::Guard(ShortName<T>(), [&] {
    const auto feature = EmberFacade::Proxy<T>();
    if (!feature) return;
    for (const auto request : requests) (*feature.*request)();
  });
}

// Chosen for plain function pointers, so no proxy is looked up here and T only lends its name to
// the guard. Lambdas without captures fit too, which lets a caller fix the arguments of a request.
template <class T>
static void GameReadyAsk(std::initializer_list<void (*)()> requests) {
  engine::Guard(ShortName<T>(), [&] {
    for (const auto request : requests) request();
  });
}

void GameReadyProxy::InitAreaActivityInfos() {
  GameReadyAsk<NewAreaProxy>({&NewAreaProxy::RequestAllActivity});
  GameReadyAsk<VipProxy>({&VipProxy::RequestInfo});
  GameReadyAsk<FightBossProxy>({&FightBossProxy::RequestPmInfos});
  GameReadyAsk<YULActivitypanelBossViewProxy>({&YULActivitypanelBossViewProxy::RequestWorldBossNianOpenState});
  GameReadyAsk<ArtifactProxy>({&ArtifactProxy::SendC2SFindRoleData});
}

GameReadyProxy::GameReadyProxy() : ModelProxy(NAME) { ReconnectProxy::Renew().Add(this, &GameReadyProxy::Renew); }

// The answers may have gone down with the line. They come in order, so the heartbeat's is the last.
void GameReadyProxy::Renew() {
  // Before the main screen is ready nothing has been asked yet, and OnGameReady will do it in its
  // time.
  if (!isReady_) return;
  OnGameReady();
  AskForTheRest();
  // Raised before the heartbeat goes out, so its reply can't find the flag still down.
  isRenewing_ = true;
  GameApp::m_HeatSendTime = Clock::RealTime();
  Request(ProtocolIn::CMD_MAP_HEARTBEAT);
}

// If the line drops again before the reply, the flag stays up but this turns false until there is
// a connection.
bool GameReadyProxy::IsRenewing() {
  const auto ready = Facade::Proxy<GameReadyProxy>();
  return ready && ready->isRenewing_ && NetworkProxy::Instance().connected();
}

void GameReadyProxy::OnHeartBeat() {
  // Ordinary heartbeats find the flag down and pass. The first reply after a Renew takes it down,
  // so the announcement comes once for each renewal.
  if (std::exchange(isRenewing_, false)) ItemMessageProxy::Instance().AnnounceAll();
}

// The first time only this batch is sent; AskForTheRest follows only in Renew.
void GameReadyProxy::OnGameReady() {
  isReady_ = true;
  InitAreaActivityInfos();
  GameReadyAsk<FriendFunctionProxy>({&FriendFunctionProxy::RequestAllData});  // whose invitations to take
  GameReadyAsk<TeacherStudentProxy>({&TeacherStudentProxy::RequestAll});
  GameReadyAsk<HorseProxy>({&HorseProxy::RequestSkillInfo, &HorseProxy::RequestMasterList});
  GameReadyAsk<EquipProxy>({&EquipProxy::RequestGroupInfo});
  // A lambda, as the request needs arguments; the role id is read when it is sent.
  GameReadyAsk<CircleProxy>(
      {[] { CircleProxy::SendGetCircleNewMessage(MyRole().roleid, CircleProxy::GetServerID()); }});
}

// What a login tells unasked, or what the main screen and the first scene ask for.
void GameReadyProxy::AskForTheRest() {
  GameReadyAsk<EquipProxy>({&EquipProxy::RequestPositions});
  GameReadyAsk<PetProxy>({&PetProxy::SendC2SFindPet, &PetProxy::SendC2SPetInfo});
  GameReadyAsk<WuXueProxy>({&WuXueProxy::C2SMartialBag});
  GameReadyAsk<GangProxy>({&GangProxy::requestGuildAnswerInfo});
  GameReadyAsk<ApperanceProxy>({&ApperanceProxy::SendC2SAppearance});
  GameReadyAsk<FoodProxy>({&FoodProxy::SendC2SFood});
  GameReadyAsk<CampProxy>({&CampProxy::RequestCounts});
  GameReadyAsk<YULActivityBattleProxy>({&YULActivityBattleProxy::QueryMingGuangTaskList});
  GameReadyAsk<YULActivitypanelBossViewProxy>({&YULActivitypanelBossViewProxy::RequestBossData});
  GameReadyAsk<WelfareProxy>({&WelfareProxy::Request});
  GameReadyAsk<NewWelfareProxy>({&NewWelfareProxy::SendMoneyTree});
  GameReadyAsk<NewShopProxy>({&NewShopProxy::RequestCounts});
  // Both kinds of fund share one function, so each gets its own lambda.
  GameReadyAsk<FundTrack>(
      {[] { FundTrack::RequestInfo(FundTrack::kLevelFund); }, [] { FundTrack::RequestInfo(FundTrack::kLoginReward); }});
}

}  // namespace G
