#include "login/ServerInfoVO.h"

namespace G {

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

}  // namespace G
