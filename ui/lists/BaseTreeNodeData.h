#pragma once

#include "util/Names.h"

namespace G {

// An element of a tree, with the elements below it.
class BaseTreeNodeData {
 public:
  template <class T>
  void SetChildren(const List<T>& children) {
    m_Children = children;
  }
  // None when they are of another type.
  template <class T>
  List<T> GetChildren() const {
    return m_Children.Try<List<T>>().value_or(nullptr);
  }

 private:
  Any m_Children;
};

}  // namespace G
