#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

class ExtendImage;

// The left column of the pages of inner arts: inner power, both master levels and the figure of one meridian.
struct WuXuePanelLeftCommonView : Component {
  Ref<ExtendImage> imgRole, imgNeiLiIcon, imgJingMaiName;
  Ref<Text> txtNeiLi, txtStar, txtXiuWei;
  Ref<Button> btnStar, btnXiuWei, btnIllustrated, btnOverview;

  void ServePage(const Ref<SceneNode>& page) const;  // binds the buttons: the ladders pop up inside that page
  void RefreshNeiLiView() const;
  void RefreshMasterViews() const;
  void RefreshJingMaiIcon(int id) const;

  void Fields(Binder& b) override;
  void Created() override;
};

}  // namespace G
