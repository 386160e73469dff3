#pragma once

#include "framework/DataModelManager.h"
#include "util/Singleton.h"

namespace G {

// Goes round the red points and asks each check about once a second, so that a change of which nobody has told
// `RedPointMgr` shows late, but shows.
class RedPointRound : public Object, public IDataUpdater, public Singleton<RedPointRound> {
 public:
  void Update() override;  // some of them in each frame

 private:
  int last_ = 0;
  float due_ = 0;          // ids
  std::set<int> failing_;  // these would fail each second
};

}  // namespace G
