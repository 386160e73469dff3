/*
 * Holds what the dungeon windows share: copying templates, logged clicks, advice buttons after a
 * defeat, delayed notifications and the way out. The helpers keep no state of their own. What has
 * to happen later is carried by a callback, or by a timer on a scene node made for it.
 */
#include "features/dungeons/MainDungeonUtil.h"

#include "config/StaticGroup.h"
#include "config/define/CommonEnum.h"
#include "config/records/CareerPo.h"
#include "config/records/NewItemPo.h"
#include "config/records/ScenePo.h"
#include "features/dungeons/DungeonNotes.h"
#include "framework/Note.h"
#include "hud/unlock/ElfProxy.h"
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
  // Both values are moved into the callback, as the click comes long after this call has returned.
  Click(button, [line = std::move(line), act = std::move(act)] {
    Log(line);
    if (act) act();
  });
}

void MainDungeonUtil::BindAdvice(const std::vector<Ref<Button>>& buttons) {
  static constexpr std::pair<const char*, Window_ID> kWays[] = {{"我要变强", Window_ID::GROWSTRONGER},
                                                                {"装备打造", Window_ID::EQUIPMAKE},
                                                                {"灵兽培养", Window_ID::PET_UPGRADE},
                                                                {"技能流派", Window_ID::SKILL_LIUPAI}};
  // Counts back from the end of the table. With three buttons it starts at 4 - 3 = 1, so the first
  // button gets 装备打造 and the last 技能流派. There may be at most four buttons, or the start would lie
  // before the table.
  auto way = std::end(kWays) - static_cast<std::ptrdiff_t>(buttons.size());
  for (const auto& button : buttons) {
    ClickLogged(button, way->first, [window = way->second] { ElfProxy::OpenUIByID(window); });
    ++way;
  }
}

void MainDungeonUtil::DelaySendNotification(std::string name, Any body, float seconds) {
  // The timer gets a node of its own, so the delay does not hang on the window that asked for it.
  SceneNode::Make("MainDungeonTimer")->Add<MainDungeonTimer>()->StartTime(std::move(name), std::move(body), seconds);
}

Str MainDungeonUtil::GetCareerName(int clan) { return Find<CareerPo>(clan)->name(); }

bool MainDungeonUtil::IsResourceItem(int itemId) {
  const auto item = Find<NewItemPo>(itemId);
  return item && CommonEnum::ItemType{item->type} == CommonEnum::ItemType::Resource;
}

bool MainDungeonUtil::InActivityScene() {
  const auto& scene = SceneController::curScenePo;
  // `curScenePo` may be empty, which counts as not being in an activity.
  return scene && scene->type == SceneType::Dungeon;
}

void MainDungeonUtil::Quit() {
  Log(InActivityScene() ? "发送 退出活动场景" : "发送 退出副本消息");
  // Only one of the two ways is taken: an activity gets its command directly, while a dungeon goes
  // through a notification.
  if (InActivityScene()) return Request(ProtocolIn::CMD_ACTIVITY_LEAVE_SCENE);
  NoteSender::SendNotification(NotificationConstant::UI_MAIN_DUNGEON_REQUEST_EXIT);
}

void MainDungeonTimer::StartTime(std::string msg, Any obj, float delayTime) {
  // The callback owns its copies of the name and body, and holds the node so that it can remove it
  // after sending.
  After(RefTo(this), delayTime, [node = RefTo(&Node()), msg = std::move(msg), obj = std::move(obj)] {
    NoteSender::SendAny(msg, obj);
    Destroy(node);
  });
}

}  // namespace G
