/*
 * Holds the main screen's buttons by strip and tells whether one is due and lit. AddEntry files an
 * entry under its strip, in the order of the calls, and EntriesOf hands out that list; IsDue and
 * IsLit ask anew each time.
 */
#include "hud/entries/MainEntry.h"

#include "config/StaticGroup.h"
#include "config/records/OpenSystemPo.h"
#include "engine/Engine.h"
#include "engine/core/Output.h"
#include "features/role/RoleInfoProxy.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneState.h"

namespace G {

static engine::EngineStatic<std::map<EntryStrip, std::vector<MainEntry>>> mainEntries;

bool MainEntry::IsDue() const {
  bool due = false;  // a feature that can't answer loses only its own button
  // Feature 0 counts as open and a missing test as passed, so an entry with neither is due.
  engine::Guard(button, [&] { due = (feature == 0 || SystemOpenProxy::isSystemOpen(feature)) && (!shows || shows()); });
  return due;
}

bool MainEntry::IsLit() const { return (dot != 0 && RedPointMgr::IsRedPointActive(dot)) || (lit && lit()); }

bool IsNear(int feature) {
  const auto row = Find<OpenSystemPo>(feature);
  return row && MyRole().level >= row->readyLv;
}

bool SceneShows(SceneGroup group) { return SystemOpenProxy::isFunctionGroupNeedShow(static_cast<int>(group)); }

bool HasChatBar() {
  return SceneShows(SceneGroup::Chat) &&
         SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_MAIN_UI_CENTERBOTTOM);
}

bool ShowsEntries() {
  return SceneController::sceneState == SceneState::OpenWorld || SystemOpenProxy::Instance()->rightBottomSystemOpening;
}

// This may move the strip's entries in memory, so don't call it while walking over EntriesOf.
void AddEntry(MainEntry entry) { (*mainEntries)[entry.strip].push_back(std::move(entry)); }

const std::vector<MainEntry>& EntriesOf(EntryStrip strip) { return (*mainEntries)[strip]; }

}  // namespace G
