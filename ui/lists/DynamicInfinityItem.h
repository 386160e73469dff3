#pragma once

#include "ui/widgets/ExScriptlet.h"

namespace G {

// The place of a data element in a virtual list. The content's top edge is y = 0.
struct DynamicRect {
  Rect mRect;
  int Index = -1;  // of the element; below 0: of none

  std::string ToString() const;
};

// Base of the rows of virtual lists. A row fills its controls in `OnRenderer` from the element it is bound to.
class DynamicInfinityItem : public ExScriptlet {
 public:
  using Handler = std::function<void(DynamicInfinityItem& item)>;

  virtual void OnRenderer() {}

  // None changes nothing.
  void SetData(const Any& data);
  const Any& GetData() const { return mData; }
  // Raises when the list holds another type.
  template <class T>
  T GetData() const {
    return mData.As<T>();
  }

  const DynamicRect& DRect() const { return mDRect; }
  // Shown while it is bound.
  void SetDRect(const DynamicRect& rect);

  Handler OnSelectHandler, OnUpdateDataHandler;  // set by the list

 protected:
  // The player picked this row.
  void Select() {
    if (OnSelectHandler) OnSelectHandler(*this);
  }

  Any mData;

 private:
  DynamicRect mDRect;
};

}  // namespace G
