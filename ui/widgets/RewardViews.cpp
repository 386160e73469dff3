/*
 * Ties the parts of the reward windows and their rows to nodes by path. Fixed parts are bound in
 * Fields, while a preview row's rewards are searched for at each call, so a row may have fewer of
 * them.
 */
#include "ui/widgets/RewardViews.h"

#include "engine/widgets/Button.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"

namespace G {

void ArrangeRewardView::Fields(Binder& b) {
  b.Part(m_content, "BG/Image/Image/Content");
  b.Part(m_closeBtn, "");
}

void ArrangeRewardItemView::Fields(Binder& b) {
  b.Part(m_level, "Image/Arrange");
  b.Part(m_reward, "Image/Reward");
}

void PreviewRewardView::Fields(Binder& b) {
  b.Part(m_contentTran, "BG/Image/Image/Content");
  b.Part(m_closeBtn, "");
}

void PreviewRewardItemView::Fields(Binder& b) { b.Part(m_layerText, "Layer"); }

// The index goes into the path as given: 2 with "/Item" looks for "Rewards/Content/Reward2/Item".
// A missing node gives an empty Ref.
template <class T>
Ref<T> PreviewRewardItemView::InReward(int index, std::string_view part) const {
  const auto node = Node().Find(("Rewards/Content/Reward" + std::to_string(index)).append(part));
  return node ? node->template Get<T>() : Ref<T>();
}

Ref<Image> PreviewRewardItemView::GetRewardQualityImage(int index) const { return InReward<Image>(index); }
Ref<Image> PreviewRewardItemView::GetRewardItemImage(int index) const { return InReward<Image>(index, "/Item"); }
Ref<Button> PreviewRewardItemView::GetRewardItemBtn(int index) const { return InReward<Button>(index); }

}  // namespace G
