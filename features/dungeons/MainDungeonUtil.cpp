#include "features/dungeons/MainDungeonUtil.h"

#include "config/StaticGroup.h"
#include "config/define/CommonEnum.h"
#include "config/records/NewItemPo.h"
#include "config/records/ScenePo.h"
#include "features/dungeons/DungeonNotes.h"
#include "framework/Note.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "resource/bundles/AssetProxy.h"
#include "ui/Widgets.h"
#include "util/DebugUtil.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneType.h"

namespace G {

Ref<SceneNode> MainDungeonUtil::CreateUITemplate(std::string_view path, const Ref<SceneNode>& parent) {
  return SceneNode::Copy(ResourcesMgr::Load<SceneNode>(path), parent);
}

void MainDungeonUtil::Log(const std::string& line) { DebugUtil::log(line, DebugUtil::INFO); }

void MainDungeonUtil::ClickLogged(const Ref<Button>& button, std::string line, std::function<void()> act) {
  Click(button, [line = std::move(line), act = std::move(act)] {
    Log(line);
    if (act) act();
  });
}

bool MainDungeonUtil::IsResourceItem(int itemId) {
  const auto item = Find<NewItemPo>(itemId);
  return item && CommonEnum::ItemType{item->type} == CommonEnum::ItemType::Resource;
}

bool MainDungeonUtil::InActivityScene() {
  const auto& scene = SceneController::curScenePo;
  return scene && scene->type == SceneType::Dungeon;
}

void MainDungeonUtil::Quit() {
  Log(InActivityScene() ? "发送 退出活动场景" : "发送 退出副本消息");
  if (InActivityScene()) return Request(ProtocolIn::CMD_ACTIVITY_LEAVE_SCENE);
  NoteSender::SendNotification(NotificationConstant::UI_MAIN_DUNGEON_REQUEST_EXIT);
}

}  // namespace G
