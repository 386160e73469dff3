/*
 * Gives the request for all activities an empty body, so no message is sent.
 */
#include "features/events/NewAreaProxy.h"

namespace G {

void NewAreaProxy::RequestAllActivity() {}

}  // namespace G
