/*
 * Hooks the login into the rest of the program in three steps. It provides the proxies, mediators
 * and the command that notes and lookups reach, then registers the component types with their
 * templates, and last binds the server's login messages to the handlers in UserMessage. A new
 * login screen or message needs its entry here as well as its class.
 */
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
#include "ui/WindowKind.h"

namespace G {

void RegisterLogin() {
  // The login form fetches GameServerProxy and UserProxy through Facade::Proxy and relies on both
  // being there, so neither may be dropped from this list.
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
  // A command has no window and keeps no state here; it answers a note in its Execute.
  ProvideCommand<RoleCreateOrDeleteCommond>();

  engine::Register<AligamesSDKCallbackHandler>();
  // Views that are opened by path give their kTemplate, the same constant their mediator passes to
  // Open, so the path is written in one place. Types without a path, such as ServerItemView, are
  // parts found inside another template.
  engine::Register<CreateRoleView>({CreateRoleView::kTemplate});
  engine::Register<EnterGameView>({EnterGameView::kTemplate});
  engine::Register<Hero_Create>();
  // This one is registered under a string, which the compiler can't check against the places that
  // use it.
  engine::StateHook::Register<StateEvent>("StateEvent");
  engine::Register<HuaweiSDKCallBackHandler>();
  engine::Register<HvsdkGameHandler>();
  // Registered through RegisterWindow, unlike the views around it, because it takes an option of
  // its own.
  RegisterWindow<LoginQueueView>(LoginQueueView::kTemplate, {.atOnce = true});
  engine::Register<NoticeItem>();
  engine::Register<NoticeToggle>();
  engine::Register<NoticeView>({NoticeView::kTemplate});
  engine::Register<PMSDKCallBackHandler>();
  engine::Register<PMSDKIOSCallBackHandler>();
  engine::Register<QuickSDKCallbackHandler>();
  engine::Register<RootLoginView>({RootLoginView::kTemplate});
  engine::Register<SDKInitHandler>();
  engine::Register<SelectRoleView>({SelectRoleView::kTemplate});
  engine::Register<ServerGroupView>();
  engine::Register<ServerItemView>();
  engine::Register<ServerListView>({ServerListView::kTemplate});
  engine::Register<TaiwanSDKCallback>();
  engine::Register<UserLoginView>({UserLoginView::kTemplate});
  engine::Register<YSDKCallbackHandler>();
  engine::Register<YSDKLoginView>({YSDKLoginView::kTemplate});

  using Message::UserMessage;
  // ProtocolOut numbers the messages that come from the server, while requests to it use
  // ProtocolIn. Each handler takes the message's bytes and has to read the fields in the order in
  // which they were written.
  CommandManager::Bind(ProtocolOut::CMD_CREATE_USER, &UserMessage::CreateAndCheckUserAccount);
  CommandManager::Bind(ProtocolOut::CMD_LOGIN_QUEUE, &UserMessage::LoginQueue);
  CommandManager::Bind(ProtocolOut::CMD_LOGIN_HAVISTO, &UserMessage::loginHavisto);
  CommandManager::Bind(ProtocolOut::CMD_CREATE_ROLE, &UserMessage::CreateRole);
  CommandManager::Bind(ProtocolOut::CMD_ROLE_REMOVE, &UserMessage::DeleteRole);
  CommandManager::Bind(ProtocolOut::CMD_INDULGE, &UserMessage::indulge);
  CommandManager::Bind(ProtocolOut::CMD_LOGIN, &UserMessage::RoleLogin);
  CommandManager::Bind(ProtocolOut::CMD_LEGAL_GAG, &UserMessage::RoleLegal);
  CommandManager::Bind(ProtocolOut::CMD_ROLE_LOGOFF, &UserMessage::RoleLogout);
  // The two renames are answered apart, because they close different dialogs: this one ends with
  // CHANGENAME_HIDE, the next with CLOSE_CHANGENAME_VIEW.
  CommandManager::Bind(ProtocolOut::CMD_ROLE_RENAME, &UserMessage::reName);
  // Number and handler share a name here; the scope in front tells them apart.
  CommandManager::Bind(ProtocolOut::CMD_ROLE_ITEM_RENAME, &UserMessage::CMD_ROLE_ITEM_RENAME);
  CommandManager::Bind(ProtocolOut::CMD_GIFTBAG_NUM, &UserMessage::CMD_GIFTBAG_NUM);
}

}  // namespace G
