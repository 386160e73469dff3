/*
 * Translates server states from two sources into the client's four and finds the text for them.
 */
#include "login/ServerInfoVO.h"

#include "config/KLocalization.h"

namespace G {

// For example, 3 (FIRESTORM) becomes BUSY, while 1, 5 and unknown numbers become NORMAL.
int ServerStateType::getClientType(int serverType) {
  switch (serverType) {
    case SERVER_DEFINE_DEFAULT:
    case SERVER_DEFINE_STOPSERVER:
      return MAINTAIN;
    case SERVER_DEFINE_FIRESTORM:
      return BUSY;
    case SERVER_DEFINE_HIDE:
      return HIDDEN;
    default:
      return NORMAL;
  }
}

int ServerStateType::getSDKClientType(int recommend, int status) {
  // A recommendation outranks the status, so (1, 0) gives NORMAL, not HIDDEN.
  if (recommend == 1) return NORMAL;
  switch (status) {
    case 0:
      return HIDDEN;
    case 1:
      return MAINTAIN;
    case 4:
      return BUSY;
    default:
      return NORMAL;
  }
}

Str ServerStateType::GetServerStateDesc(int serverState) {
  // BUSY, 2, gives text 21800124.
  return serverState >= NORMAL && serverState <= HIDDEN ? KLocalization::GetLocalString(21800122 + serverState) : "";
}

}  // namespace G
