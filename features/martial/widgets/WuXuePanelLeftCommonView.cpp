#include "features/martial/widgets/WuXuePanelLeftCommonView.h"

#include "config/records/MeridiansPo.h"
#include "config/records/WuXueAchievementPo.h"
#include "features/cultivation/JingMaiProxy.h"
#include "features/cultivation/YunGongProxy.h"
#include "features/items/ResourcePointType.h"
#include "features/items/widgets/ItemLook.h"
#include "features/martial/WuXueProxy.h"
#include "features/martial/widgets/MasterViews.h"
#include "framework/EmberFacade.h"
#include "framework/NotificationConstant.h"
#include "ui/Widgets.h"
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
}

void WuXuePanelLeftCommonView::Created() {
  const auto bind = [](const Ref<Button>& button, const std::function<void()>& handler) {
    Click(button, [&handler] {
      if (handler) handler();
    });
  };
  ItemIcon(imgNeiLiIcon, ResourcePointType::NEILI, true);
  bind(btnStar, btnStarHandler);
  bind(btnXiuWei, btnXiuWeiHandler);
  bind(btnIllustrated, btnIllustratedHandler);
  RefreshNeiLiView();
  RefreshStarMarsterView();
  RefreshXiuWeiMarsterView();
}

void WuXuePanelLeftCommonView::ServePage(const Ref<SceneNode>& page) {
  btnStarHandler = [page] { MasterView::Open(MasterLadder::Kind::Star, page, {-150, -75, 0}); };
  btnXiuWeiHandler = [page] { MasterView::Open(MasterLadder::Kind::XiuWei, page, {-150, -142, 0}); };
  btnIllustratedHandler = [page] {
    EmberFacade::SendNotification(NotificationConstant::SHOW_WUXUE_ILLUSTRATED_VIEW, page->Parent()->Parent());
  };
}

void WuXuePanelLeftCommonView::RefreshNeiLiView() const {
  txtNeiLi->SetText(NADUtils::NumToAdvancedChinese(YunGongProxy::Instance().NeiLi()));
}

void WuXuePanelLeftCommonView::RefreshStarMarsterView() const {
  const auto reached = WuXueProxy::Instance().curStarPo;
  txtStar->SetText(std::to_string(reached ? reached->level : 0));
}

void WuXuePanelLeftCommonView::RefreshXiuWeiMarsterView() const {
  const auto reached = WuXueProxy::Instance().curXiuWeiPo;
  txtXiuWei->SetText(std::to_string(reached ? reached->level : 0));
}

void WuXuePanelLeftCommonView::RefreshJingMaiIcon(int id) const {
  const bool open = JingMaiProxy::Instance().dictJingMai.At(id)->IsOpen();
  imgRole->SetSprite("NeiGongIcon", Format("JinMaiIcon{0}", id), true);
  imgJingMaiName->SetSprite("JingMaiIcon", Format("{0}{1}", Find<MeridiansPo>(id)->nameIcon, open ? 2 : 1));
  NADUtils::SetImageGray(imgRole, !open);
}

}  // namespace G
