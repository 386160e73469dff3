/*
 * Stacks entries of different heights from the top down and keeps the entry of an element that
 * stays in the list. `SetDataProvider` gives back the entries no longer needed, fetches new ones
 * and adds up the heights. Once `InitRendererList` has been called, each frame passes that sum to
 * the content and lets it scroll only if it is higher than the view.
 */
#include "ui/lists/MultiSizeVerticalListRender.h"

#include "engine/canvas/UiRect.h"
#include "engine/widgets/ScrollView.h"

namespace G {

Vector2 MultiSizeItem::GetRectTransformSize() const { return Node().Rect()->Size(); }

void MultiSizeVerticalListRender::Created() { m_ScrollRect = Node().Parent()->Above<ScrollView>(); }

Ref<MultiSizeItem> MultiSizeVerticalListRender::ItemOf(const Ptr<IMultiSizeData>& data) const {
  const auto found = std::ranges::find(m_DictDataRender, data, &Entry::data);
  return found == m_DictDataRender.end() ? nullptr : found->item;
}

void MultiSizeVerticalListRender::SetDataProvider(const Datas& values) {
  const bool shrinks = m_DataProvider && values->size() < m_DataProvider->size();
  m_DataProvider = values;
  std::erase_if(m_DictDataRender, [&](const Entry& entry) {
    if (std::ranges::find(*values, entry.data) != values->end()) return false;
    // The kind an element names must stay the same while it has an entry, as the entry goes back
    // to the cache of that kind.
    ObjectPoolCacheable::Put(entry.data->GetRenderCacheVars(), RefTo(&entry.item->Node()));
    return true;
  });
  m_HeightOfListRender = 0;
  for (const auto& data : *values) {
    auto item = ItemOf(data);
    if (!item) {
      item = ObjectPoolCacheable::Get(data->GetRenderCacheVars(), RefTo(&Node()))->Get<MultiSizeItem>();
      if (!item->Node().ActiveInScene()) item->ResetFromCache();  // behind a window no word of the cache reaches it
      m_DictDataRender.push_back({data, item});
    }
    // Comes before the height is read, because the entry may resize itself while it fills.
    item->SetData(data);
    UiRect& rect = *item->Node().Rect();
    rect.SetPivot({rect.Pivot().x, 1});
    rect.SetAnchors({rect.AnchorMin().x, 1}, {rect.AnchorMax().x, 1});
    // With a space of 10 and heights of 50 and 80, the entries stand at -10 and -70, and the sum
    // is 150.
    rect.SetAnchored({0, -m_HeightOfListRender - m_AxisSpaceY});
    m_HeightOfListRender += rect.Height() + m_AxisSpaceY;
  }
  if (shrinks) MoveToTop();
}

void MultiSizeVerticalListRender::Frame() {
  if (!m_HasInited) return;
  Node().Rect()->SetHeight(m_HeightOfListRender);
  if (!m_ScrollRect) return;
  const bool scrolls = m_ScrollRect->Box().Height() < m_HeightOfListRender;
  // `exchange` hands back the old setting, so the list jumps to the top only in the frame in which
  // scrolling ends.
  if (std::exchange(m_ScrollRect->vertical, scrolls) && !scrolls) MoveToTop();  // no finger could bring it back
}

// Nor does it glide on: where it may not scroll, nothing would bring it back.
void MultiSizeVerticalListRender::MoveTo(float y) {
  Node().Rect()->SetAnchored({Node().Rect()->Anchored().x, y});
  if (m_ScrollRect) m_ScrollRect->Stop();
}

void MultiSizeVerticalListRender::MoveToTop() { MoveTo(0); }

void MultiSizeVerticalListRender::MoveToData(const Ptr<IMultiSizeData>& data) {
  const auto item = ItemOf(data);
  if (!item || !m_ScrollRect || !m_ScrollRect->vertical) return;
  // Entries count downwards from 0 and the content moves upwards, so an entry at -70 needs an
  // offset of 70.
  MoveTo(std::min(std::abs(item->Node().Rect()->Anchored().y), m_HeightOfListRender));
}

}  // namespace G
