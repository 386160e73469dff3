#pragma once

#include "features/items/ItemVO.h"
#include "ui/BaseUIView.h"

namespace G {

struct StartSLabelPo;

// What the panel hands to the controllers of its own pages. Each takes its page, and lets go of it for any other.
struct PageEnterData {
  Row<StartSLabelPo> Po;
  Ref<BaseUIView> Page;
};

struct NewAreaCellLook {
  float scale = 0.67f;
  bool qualityEffect = true;
  bool plainTip = false;  // a click opens the item's tip without its sources
};

// A cell under `parent` for each known item, with its count, be it 1.
void ShowNewAreaRewards(const Ref<SceneNode>& parent, const std::vector<ItemAndCount>& rewards,
                        const NewAreaCellLook& look = {});

// "have/need", the first in that colour.
std::string NewAreaProgress(int have, std::string_view need, std::string_view color = "49F676FF");

}  // namespace G
