#include "hud/chatbar/ActivityGroupView.h"

#include "ui/Widgets.h"

namespace G {

void ActivityGroupView::Fields(Binder& b) {
  b.Part(parent, "Parent");
  b.Part(teamChild, "TeamChild");
}

void ActivityGroupView::setData(const ActivityNotices& datas) {
  if (!datas) return;
  for (const auto& notice : datas) {
    if (notice->notifyType != NotifyMessageType::Team) continue;
    auto& button = dicItemView[notice->id];
    if (!button) button = SceneNode::Copy(teamChild, parent);
    ShowPart(button, true);
    Click(button, [notice] {
      if (notice->action) notice->action(notice->id);
    });
  }
}

void ActivityGroupView::delItemView(int id) {
  if (const auto entry = dicItemView.extract(id)) Destroy(RefTo(&entry.mapped()->Node()));
}

}  // namespace G
