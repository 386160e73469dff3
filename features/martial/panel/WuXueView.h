#pragma once

#include "features/martial/widgets/MasterViews.h"

namespace G {

class ExtendImage;
class WuXueIcon;
struct WuXueVo;

struct WuXueItem : Component {
  Ref<WuXueIcon> wuXueIcon;

  void setWuXue(const Ptr<WuXueVo>& vo) const;
  void Fields(Binder& b) override;
};

// The school, all placed arts and both ladders on one page.
struct WuXueView : BaseUIView {
  static constexpr char kTemplate[] = "Template/WuXuePanel/WuXueView";

  Ref<Button> btnClose;
  Ref<ExtendImage> imgRole, imgTitle;
  Ref<Text> txtZhuShuXing, txtClan;
  std::vector<Ref<WuXueItem>> neiGongList, waiGongList;  // the meridians; the slots from the second on
  MasterLadder stars{MasterLadder::Kind::Star}, xiuWei{MasterLadder::Kind::XiuWei};

  void Fields(Binder& b) override;
};

}  // namespace G
