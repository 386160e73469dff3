#include "framework/Provide.h"
#include "login/EnterGameMediator.h"
#include "login/GameServerProxy.h"
#include "login/LoginQueueMediator.h"
#include "login/NoticeMediator.h"
#include "login/RoleCreateOrDeleteCommond.h"
#include "login/RootLoginMediator.h"
#include "login/ServerListMediator.h"
#include "login/UserLoginMediator.h"
#include "login/UserMessage.h"
#include "login/UserProxy.h"
#include "login/channels/AligamesSDK.h"
#include "login/channels/HuaweiSDK.h"
#include "login/channels/HvsdkGameHandler.h"
#include "login/channels/PMSDK.h"
#include "login/channels/QuickSDKHandler.h"
#include "login/channels/SDKInitHandler.h"
#include "login/channels/TaiwanSDK.h"
#include "login/channels/YSDK.h"
#include "login/channels/YSDKLoginMediator.h"
#include "login/roles/CreateRoleView.h"
#include "login/roles/CreateRoleViewMediator.h"
#include "login/roles/Hero_Create.h"
#include "login/roles/SelectRoleView.h"
#include "login/roles/SelectRoleViewMediator.h"
#include "net/CommandManager.h"
#include "net/wire/ProtocolOut.h"

namespace G {

void RegisterLogin() {
  Provide<GameServerProxy>();
  Provide<HttpRequestServerListProxy>();
  Provide<UserProxy>();
  Provide<CreateRoleViewMediator>();
  Provide<EnterGameMediator>();
  Provide<LoginQueueMediator>();
  Provide<NoticeMediator>();
  Provide<RootLoginMediator>();
  Provide<SelectRoleViewMediator>();
  Provide<ServerListMediator>();
  Provide<UserLoginMediator>();
  Provide<YSDKLoginMediator>();
  ProvideCommand<RoleCreateOrDeleteCommond>();

  engine::Register<AligamesSDKCallbackHandler>("AligamesSDKCallbackHandler");
  engine::Register<CreateRoleView>("CreateRoleView", {CreateRoleView::kTemplate});
  engine::Register<EnterGameView>("EnterGameView", {EnterGameView::kTemplate});
  engine::Register<Hero_Create>("Hero_Create");
  engine::StateHook::Register<StateEvent>("StateEvent");
  engine::Register<HuaweiSDKCallBackHandler>("HuaweiSDKCallBackHandler");
  engine::Register<HvsdkGameHandler>("HvsdkGameHandler");
  engine::Register<LoginQueueView>("LoginQueueView", {LoginQueueView::kTemplate});
  engine::Register<NoticeItem>("NoticeItem");
  engine::Register<NoticeToggle>("NoticeToggle");
  engine::Register<NoticeView>("NoticeView", {NoticeView::kTemplate});
  engine::Register<PMSDKCallBackHandler>("PMSDKCallBackHandler");
  engine::Register<PMSDKIOSCallBackHandler>("PMSDKIOSCallBackHandler");
  engine::Register<QuickSDKCallbackHandler>("QuickSDKCallbackHandler");
  engine::Register<RootLoginView>("RootLoginView", {RootLoginView::kTemplate});
  engine::Register<SDKInitHandler>("SDKInitHandler");
  engine::Register<SelectRoleView>("SelectRoleView", {SelectRoleView::kTemplate});
  engine::Register<ServerGroupView>("ServerGroupView");
  engine::Register<ServerItemView>("ServerItemView");
  engine::Register<ServerListView>("ServerListView", {ServerListView::kTemplate});
  engine::Register<TaiwanSDKCallback>("TaiwanSDKCallback");
  engine::Register<UserLoginView>("UserLoginView", {UserLoginView::kTemplate});
  engine::Register<YSDKCallbackHandler>("YSDKCallbackHandler");
  engine::Register<YSDKLoginView>("YSDKLoginView", {YSDKLoginView::kTemplate});

  using Message::UserMessage;
  CommandManager::Bind(ProtocolOut::CMD_CREATE_USER, &UserMessage::CreateAndCheckUserAccount);
  CommandManager::Bind(ProtocolOut::CMD_LOGIN_QUEUE, &UserMessage::LoginQueue);
  CommandManager::Bind(ProtocolOut::CMD_LOGIN_HAVISTO, &UserMessage::loginHavisto);
  CommandManager::Bind(ProtocolOut::CMD_CREATE_ROLE, &UserMessage::CreateRole);
  CommandManager::Bind(ProtocolOut::CMD_ROLE_REMOVE, &UserMessage::DeleteRole);
  CommandManager::Bind(ProtocolOut::CMD_INDULGE, &UserMessage::indulge);
  CommandManager::Bind(ProtocolOut::CMD_LOGIN, &UserMessage::RoleLogin);
  CommandManager::Bind(ProtocolOut::CMD_LEGAL_GAG, &UserMessage::RoleLegal);
  CommandManager::Bind(ProtocolOut::CMD_ROLE_LOGOFF, &UserMessage::RoleLogout);
  CommandManager::Bind(ProtocolOut::CMD_ROLE_RENAME, &UserMessage::reName);
  CommandManager::Bind(ProtocolOut::CMD_ROLE_ITEM_RENAME, &UserMessage::CMD_ROLE_ITEM_RENAME);
  CommandManager::Bind(ProtocolOut::CMD_GIFTBAG_NUM, &UserMessage::CMD_GIFTBAG_NUM);
}

}  // namespace G
