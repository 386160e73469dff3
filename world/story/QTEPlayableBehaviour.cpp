/*
 * Lets scene data call playQte by name; each call logs the id and sends it out as a STORY_QTE
 * message with this component as sender.
 */
#include "world/story/QTEPlayableBehaviour.h"

#include "config/define/MsgType.h"
#include "engine/scene/Binder.h"
#include "framework/MessagerMgr.h"
#include "util/DebugUtil.h"
#include "util/Format.h"

namespace G {

void QTEPlayableBehaviour::Fields(Binder& b) { b.Op("playQte", &QTEPlayableBehaviour::playQte); }

void QTEPlayableBehaviour::playQte(int qteId) {
  DebugUtil::log(Format("开始QTE qteId:{0}", qteId), DebugUtil::INFO);
  MessagerMgr::getInstance().sendMessage(RefTo(this), MsgType::STORY_QTE, std::vector<Any>{qteId});
}

}  // namespace G
