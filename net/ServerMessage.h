#pragma once

#include "net/wire/ByteArray.h"

// Legacy commands that belong to no feature.
namespace Message {

struct ServerMessage {
  static void GetTime(G::ByteArray& command);
  static void FetchServerInfo(G::ByteArray&) {}
  static void WhatTime(G::ByteArray&) {}
};

struct ErrorCodeMessage {
  static void alertMsg(G::ByteArray& command);
  static void popTip(G::ByteArray& command);
};

}  // namespace Message
