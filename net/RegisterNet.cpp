/*
 * Makes the two network proxies available and binds five legacy command numbers to the static
 * functions that read their arguments.
 */
#include "framework/Provide.h"
#include "net/CommandManager.h"
#include "net/HttpUtility.h"
#include "net/NetworkProxy.h"
#include "net/ReconnectProxy.h"
#include "net/ServerMessage.h"
#include "net/wire/ProtocolOut.h"

namespace G {

void RegisterNet() {
  Provide<NetworkProxy>();
  Provide<ReconnectProxy>();
  engine::Register<HttpUtility>();
  CommandManager::Bind(ProtocolOut::CMD_SERVER_GETTIME, &Message::ServerMessage::GetTime);
  // This reader and the one for CMD_WHAT_TIME have empty bodies: the commands are bound, but their
  // arguments are ignored.
  CommandManager::Bind(ProtocolOut::CMD_FETCH_SERVERINFO, &Message::ServerMessage::FetchServerInfo);
  CommandManager::Bind(ProtocolOut::CMD_WHAT_TIME, &Message::ServerMessage::WhatTime);
  CommandManager::Bind(ProtocolOut::CMD_ALERT_MSG, &Message::ErrorCodeMessage::alertMsg);
  CommandManager::Bind(ProtocolOut::CMD_ERROR_MESSAGE, &Message::ErrorCodeMessage::popTip);
}

}  // namespace G
