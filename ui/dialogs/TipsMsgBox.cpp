/*
 * Keeps a box of notice counts current: Started reads the list of scene ids, and Frame rebuilds
 * the text and decides whether the box is seen.
 */
#include "ui/dialogs/TipsMsgBox.h"

#include "config/helpers/StringUtil.h"
#include "config/records/ScenePo.h"
#include "config/records/SystemParamPo.h"
#include "engine/scene/Clock.h"
#include "engine/widgets/Text.h"
#include "features/games/GameNoticeProxy.h"
#include "ui/dialogs/PopTips.h"
#include "ui/input/PointerClickListener.h"
#include "world/scene/SceneController.h"

namespace G {

void TipsMsgBox::Fields(Binder& b) {
  b.Part(m_RectTrans, "Box");
  b.Part(m_TxtMsg, "Box/TxtMsg");
}

void TipsMsgBox::Started() {
  scenes = StringUtil::SplitOften1(Param(479));
  Click(m_RectTrans, [] { Tip(22500435); });
}

void TipsMsgBox::Frame() {
  const auto scene = SceneController::curScenePo;
  // Works on each 15th frame, four times a second at 60. Without a current scene the box stays as
  // it was.
  if (Clock::FrameCount() % 15 != 0 || !scene) return;
  std::string lines;
  for (const auto& [type, count] : GameNoticeProxy::Instance()->m_MapNoticeDict) {
    if (count < 1) continue;
    if (!lines.empty()) lines += '\n';
    lines += Format(KLocalization::GetLocalString(22500782), count);
  }
  m_TxtMsg->SetText(lines);
  // Ids are compared as text, so an entry must match what std::to_string prints.
  const bool here = std::find(scenes.begin(), scenes.end(), std::to_string(scene->id)) != scenes.end();
  m_RectTrans->SetActive(here && !lines.empty());
}

}  // namespace G
