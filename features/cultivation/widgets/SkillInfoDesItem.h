#pragma once

#include "ui/lists/MultiSizeVerticalListRender.h"

namespace G {

struct SkillInfoDesDataVO : IMultiSizeData {
  std::string title, desc;

  SkillInfoDesDataVO(std::string title, std::string desc) : title(std::move(title)), desc(std::move(desc)) {}
  CacheVars GetRenderCacheVars() const override { return CacheVars::SkillInfoDesItem; }
};

// A row with a title, as high as its description needs.
class SkillInfoDesItem : public MultiSizeItem {
 public:
  Ref<Text> m_TxtTitle, m_TxtDesc;

  void OnRender() override;
  Vector2 GetSize() override;
  void ResetFromCache() override;

 protected:
  void Fields(Binder& b) override;
};

}  // namespace G
