/*
 * Shows the inner power, two master levels and one meridian, reading the proxies anew at each
 * refresh and keeping no values of its own. Created fills the power and the levels, ServePage
 * gives the buttons their actions, and RefreshJingMaiIcon draws the meridian once an id is known.
 */
#include "features/martial/widgets/WuXuePanelLeftCommonView.h"

#include "config/records/MeridiansPo.h"
#include "config/records/WuXueAchievementPo.h"
#include "features/cultivation/JingMaiProxy.h"
#include "features/cultivation/YunGongProxy.h"
#include "features/items/ResourcePointType.h"
#include "features/items/widgets/ItemLook.h"
#include "features/martial/OwnNotes.h"
#include "features/martial/WuXueProxy.h"
#include "features/martial/panel/WuXueMediator.h"
#include "features/martial/widgets/MasterViews.h"
#include "framework/EmberFacade.h"
#include "framework/FindMediator.h"
#include "ui/Widgets.h"
#include "ui/helpers/Grey.h"
#include "ui/helpers/NADUtils.h"

namespace G {

void WuXuePanelLeftCommonView::Fields(Binder& b) {
  b.Part(imgRole, "Role");
  b.Part(imgNeiLiIcon, "NeiLi/Icon");
  b.Part(txtNeiLi, "NeiLi/ValueText");
  b.Part(imgJingMaiName, "imgJingMaiIcon");
  b.Part(btnStar, "btnStar");
  b.Part(txtStar, "btnStar/LevelBg/txtLevel");
  b.Part(btnXiuWei, "btnXiuWei");
  b.Part(txtXiuWei, "btnXiuWei/LevelBg/txtLevel");
  b.Part(btnIllustrated, "btnIllustrated");
  b.Part(btnOverview, "btnOverview");
}

void WuXuePanelLeftCommonView::Created() {
  ItemIcon(imgNeiLiIcon, ResourcePointType::NEILI, true);
  RefreshNeiLiView();
  RefreshMasterViews();
}

void WuXuePanelLeftCommonView::ServePage(const Ref<SceneNode>& page) const {
  Click(btnStar, [page] { MasterView::Open(MasterLadder::Kind::Star, page, {-150, -75, 0}); });
  Click(btnXiuWei, [page] { MasterView::Open(MasterLadder::Kind::XiuWei, page, {-150, -142, 0}); });
  Click(btnIllustrated, [page] {
    // The receiving node is looked up at the tap, not when the button is bound, so the page needs
    // a parent and a grandparent at that moment.
    EmberFacade::SendNotification(NotificationConstant::SHOW_WUXUE_ILLUSTRATED_VIEW, page->Parent()->Parent());
  });
  Click(btnOverview, [] { FindMediator<WuXueMediator>()->Open(); });
}

void WuXuePanelLeftCommonView::RefreshNeiLiView() const {
  txtNeiLi->SetText(NADUtils::NumToAdvancedChinese(YunGongProxy::Instance().NeiLi()));
}

void WuXuePanelLeftCommonView::RefreshMasterViews() const {
  const auto& arts = WuXueProxy::Instance();
  // No row means that no level has been reached yet, which reads as 0.
  const auto level = [](Row<WuXueAchievementPo> reached) { return std::to_string(reached ? reached->level : 0); };
  txtStar->SetText(level(arts.curStarPo));
  txtXiuWei->SetText(level(arts.curXiuWeiPo));
}

// The id must be present both in dictJingMai and in the meridians' table, as both entries are read
// directly.
void WuXuePanelLeftCommonView::RefreshJingMaiIcon(int id) const {
  const bool open = JingMaiProxy::Instance().dictJingMai.At(id)->IsOpen();
  imgRole->SetSprite("NeiGongIcon", Format("JinMaiIcon{0}", id), true);
  // The suffix picks the state of the name: a nameIcon of "a" gives "a2" when the meridian is open
  // and "a1" when it is closed.
  imgJingMaiName->SetSprite("JingMaiIcon", Format("{0}{1}", Find<MeridiansPo>(id)->nameIcon, open ? 2 : 1));
  SetDisabled(imgRole, !open);
}

}  // namespace G
