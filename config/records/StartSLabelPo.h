/*
 * Reads one page of the new-server panel and resolves its texts. The name and singleDes have an id
 * column each, while des packs the title and subtitle ids into one cell that DesText splits.
 */
#pragma once

#include "config/Record.h"
#include "config/helpers/StringUtil.h"
#include "util/Text.h"

namespace G {

// One row per page of the new-server area panel.
struct StartSLabelPo {
  static constexpr char ASSET_NAME[] = "StartSLabel";

  int id = 0, nameId = 0;
  Cell icon;
  int type = 0, tagSort = 0, timetype = 0, startTime = 0, endTime = 0, lastTime = 0, status = 0, activityId = 0;
  Cell par1, par2, par3, reward, rewardNum, des;
  int singleDesId = 0, isClose = 0, isShow = 0;

  void Load(const F::Cells* row) {
    ReadRow(row, id, nameId, icon, type, tagSort, timetype, startTime, endTime, lastTime, status, activityId, par1,
            par2, par3, reward, rewardNum, des, singleDesId, isClose, isShow);
  }

  LOCAL_TEXT(name, nameId)
  LOCAL_TEXT(singleDes, singleDesId)

  Str getTittleDes() const { return DesText(0); }
  Str getSubDes() const { return DesText(1); }

 private:
  // For des 501|502, part 0 looks up 501 and part 1 looks up 502. The size check must stay first,
  // as it guards ids[part]. A missing part or an id of 0 gives an empty string without a lookup.
  Str DesText(std::size_t part) const {
    const auto ids = StringUtil::Split(des.Text(), '|');
    return part < ids.size() && text::Int(ids[part], 0) ? KLocalization::GetLocalString(text::Int(ids[part])) : "";
  }
};

}  // namespace G
