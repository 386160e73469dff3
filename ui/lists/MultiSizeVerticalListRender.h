#pragma once

#include "ui/lists/IMultiSizeData.h"

namespace engine {
class ScrollView;
}

namespace G {

// Base of the entries: fills itself from its element in `OnRender` and may resize itself there.
class MultiSizeItem : public Component {
 public:
  float m_TimeIgnore = 0;  // game time of the last click that counted
  Ptr<IMultiSizeData> m_Data;

  virtual void OnRender() {}
  virtual Vector2 GetSize() { return {}; }
  virtual void ResetFromCache() {}  // taken over from another element

  void SetData(const Ptr<IMultiSizeData>& value) {
    m_Data = value;
    OnRender();
  }
  const Ptr<IMultiSizeData>& GetData() const { return m_Data; }
  // Raises when the element is of another type.
  template <class T>
  Ptr<T> GetData() const {
    const auto data = std::dynamic_pointer_cast<T>(m_Data.Shared());
    if (m_Data && !data) throw Fault(Fault::Kind::Cast, "the entry shows another type");
    return Ptr<T>(data);
  }
  Vector2 GetRectTransformSize() const;

 protected:
  void Fields(Binder& b) override { b.Op("ResetFromCache", &MultiSizeItem::ResetFromCache); }
};

// A list of entries of several kinds and heights, one for each element, from the caches of their kinds. Stands on the
// content of a scroll view.
class MultiSizeVerticalListRender : public Component {
 public:
  using Datas = List<Ptr<IMultiSizeData>>;

  void InitRendererList() { m_HasInited = true; }

  // A shorter list than before is shown from its top.
  void SetDataProvider(const Datas& values);
  const Datas& GetDataProvider() const { return m_DataProvider; }
  void MoveToTop();
  void MoveToData(const Ptr<IMultiSizeData>& data);

 protected:
  void Fields(Binder& b) override { b.Field(m_AxisSpaceY, "m_AxisSpaceY"); }
  void Created() override;
  void Frame() override;

 private:
  struct Entry {
    Ptr<IMultiSizeData> data;
    Ref<MultiSizeItem> item;
  };
  Ref<MultiSizeItem> ItemOf(const Ptr<IMultiSizeData>& data) const;
  void MoveTo(float y);

  float m_AxisSpaceY = 0;
  Ref<ScrollView> m_ScrollRect;
  Datas m_DataProvider;
  std::vector<Entry> m_DictDataRender;
  bool m_HasInited = false;
  float m_HeightOfListRender = 0;
};

}  // namespace G
