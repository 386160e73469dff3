#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

enum class GangPositionSetState { NotSelected, BeSelected, CantSelect };

// The head of a column, which sorts the list by it.
struct GangSortButton : Component {
  Ref<Button> button;
  Ref<SceneNode> up, down;

  void Fields(Binder& b) override;
  void ShowArrow(bool sorted, bool descending) const;
};

// A position that a member can be given.
struct GangZhiWeiInfo : Component {
  int id = 0;  // a `GangPosition`
  Ref<Image> img_selected;
  Ref<Button> btn_onClick;

  void Fields(Binder& b) override;
  void SetState(GangPositionSetState state) const;
};

// An entry of the welfare page.
struct GangFuLiInfo : Component {
  Ref<Text> txt_name, txt_des;
  Ref<Button> btn_open;

  void Fields(Binder& b) override;
};

}  // namespace G
