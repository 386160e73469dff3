#include "features/dungeons/MainDungeonUtil.h"

#include "config/StaticGroup.h"
#include "config/define/CommonEnum.h"
#include "config/records/CareerPo.h"
#include "config/records/NewItemPo.h"
#include "engine/scene/SceneNode.h"
#include "framework/Note.h"
#include "resource/bundles/AssetProxy.h"

namespace G {

Ref<SceneNode> MainDungeonUtil::CreateUITemplate(std::string_view path, const Ref<SceneNode>& parent) {
  return SceneNode::Copy(ResourcesMgr::Load<SceneNode>(path), parent);
}

void MainDungeonUtil::DelaySendNotification(std::string name, Any body, float seconds) {
  SceneNode::Make("MainDungeonTimer")->Add<MainDungeonTimer>()->StartTime(std::move(name), std::move(body), seconds);
}

Str MainDungeonUtil::GetCareerName(int clan) { return Find<CareerPo>(clan)->name(); }

bool MainDungeonUtil::IsResourceItem(int itemId) {
  const auto item = Find<NewItemPo>(itemId);
  return item && CommonEnum::ItemType{item->type} == CommonEnum::ItemType::Resource;
}

void MainDungeonTimer::StartTime(std::string msg, Any obj, float delayTime) {
  After(RefTo(this), delayTime, [node = RefTo(&Node()), msg = std::move(msg), obj = std::move(obj)] {
    NoteSender::SendNotification(msg, obj);
    Destroy(node);
  });
}

}  // namespace G
