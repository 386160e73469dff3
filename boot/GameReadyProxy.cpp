#include "boot/GameReadyProxy.h"

#include "features/activities/YULActivitypanelBossViewProxy.h"
#include "features/bosses/FightBossProxy.h"
#include "features/circle/CircleProxy.h"
#include "features/equipment/ArtifactProxy.h"
#include "features/equipment/EquipProxy.h"
#include "features/events/NewAreaProxy.h"
#include "features/friends/FriendFunctionProxy.h"
#include "features/friends/TeacherStudentProxy.h"
#include "features/mounts/HorseProxy.h"
#include "features/recharge/VipProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "framework/EmberFacade.h"
#include "net/ReconnectProxy.h"

namespace G {

// A feature that is absent or fails must not keep the player from the main screen.
template <class T>
static void GameReadyAsk(std::initializer_list<void (T::*)()> requests) {
  engine::Guard(ShortName<T>(), [&] {
    const auto feature = EmberFacade::Proxy<T>();
    if (!feature) return;
    for (const auto request : requests) (*feature.*request)();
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

// The answers may have gone down with the line.
void GameReadyProxy::Renew() {
  if (isReady_) OnGameReady();
}

void GameReadyProxy::OnGameReady() {
  isReady_ = true;
  InitAreaActivityInfos();
  GameReadyAsk<FriendFunctionProxy>({&FriendFunctionProxy::RequestAllData});  // whose invitations to take
  GameReadyAsk<TeacherStudentProxy>({&TeacherStudentProxy::RequestAll});
  GameReadyAsk<HorseProxy>({&HorseProxy::RequestSkillInfo, &HorseProxy::RequestMasterList});
  GameReadyAsk<EquipProxy>({&EquipProxy::RequestGroupInfo});
  engine::Guard(CircleProxy::NAME,
                [] { CircleProxy::SendGetCircleNewMessage(MyRole().roleid, CircleProxy::GetServerID()); });
}

}  // namespace G
