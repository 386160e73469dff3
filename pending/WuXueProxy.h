/*
 * Holds two public lists of WuXueVo behind one shared instance, built at first use. Creating adds
 * nothing to them: CreateWuXueVo returns an empty pointer, which callers have to expect, and the
 * three checks answer false.
 */
#pragma once

#include "features/martial/WuXueVo.h"

namespace msg {
struct MartialSkillMsg;
}

namespace G {

class WuXueProxy {
 public:
  static WuXueProxy& Instance() {
    static WuXueProxy instance;
    return instance;
  }
  std::vector<Ptr<WuXueVo>> neigongWuXueList, waigongWuXueList;
  Ptr<WuXueVo> CreateWuXueVo(const msg::MartialSkillMsg& /*data*/) { return {}; }
  void CreateWaiGongSkillPo(const Ptr<WuXueVo>& /*vo*/) {}
  void CreateNeiGongSkillPo(const Ptr<WuXueVo>& /*vo*/) {}
  bool CheckCanStudy(const Ptr<WuXueVo>& /*vo*/) { return false; }
  bool CheckIsStudy(const Ptr<WuXueVo>& /*vo*/) { return false; }
  bool CheckCanUnderstand(const Ptr<WuXueVo>& /*vo*/) { return false; }
};

}  // namespace G
