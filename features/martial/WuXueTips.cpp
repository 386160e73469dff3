/*
 * Shows one shared tip view, loaded on first use and drawn into again later. Both Show forms hand
 * WhenLoaded a draw function, which runs at once or when loading ends; HideAll keeps the view for
 * the next request.
 */
#include "features/martial/WuXueTips.h"

#include "config/records/NewItemPo.h"
#include "config/records/WuXueUnderstandPo.h"
#include "engine/canvas/Canvas.h"
#include "features/martial/WuXueProxy.h"
#include "features/martial/widgets/WuXueTipView.h"
#include "ui/UIManager.h"
#include "ui/UIViewLoader.h"
#include "ui/Widgets.h"

namespace G {

void WuXueTips::Show(const Ptr<WuXueVo>& vo) {
  Instance().WhenLoaded([vo](WuXueTipView& tip) { tip.UpdateWuXue(vo); });
}

void WuXueTips::Show(Row<NewItemPo> po, int wuXueStudyLv, int wuXueUnderstandLv) {
  const auto before = WuXueProxy::Instance().UnderstandRow(po->baseId, wuXueUnderstandLv - 1);
  // Turns the level within the stage into the overall one, the reverse of StudyStageOf: 4 after a
  // row with openLv 10 gives 14.
  const int studyLv = wuXueStudyLv + (before ? before->openLv : 0);
  Instance().WhenLoaded([=](WuXueTipView& tip) { tip.UpdateWuXue(po, studyLv, wuXueUnderstandLv); });
}

bool WuXueTips::HideAll() {
  const auto tip = Instance().view;
  const bool shown = tip && tip->Node().ActiveInScene();
  if (tip) tip->HideView();
  return shown;
}

void WuXueTips::WhenLoaded(std::function<void(WuXueTipView&)> draw) {
  if (view) return draw(*view);
  // Tests and sets the flag in one step. The callback clears it before it looks at the source, so
  // a failed load can be tried again.
  if (std::exchange(isLoadIng, true)) return;
  UIViewLoader::LoadUIViewAsync(WuXueTipView::kTemplate, [this, draw = std::move(draw)](const Ref<SceneNode>& source) {
    isLoadIng = false;
    if (!source) return;
    CreateNode();
    view = UIViewLoader::LoadUITemplate<WuXueTipView>(source, m_parent);
    Click(view->btnBg, HideAll);
    draw(*view);
  });
}

void WuXueTips::CreateNode() {
  if (m_parent) return;
  m_parent = SceneNode::Make("WuXuePopTipsNode", RefTo(&UIManager::GetCanvasLayer(CanvasLayerOption::System)->Node()));
}

}  // namespace G
