#pragma once

#include "ui/BaseUIView.h"

namespace G {

// Empty pages of the tabbed windows. Who builds one takes its line out.
inline void RegisterPagesToCome() {
  struct PageToCome : BaseUIView {};
  engine::Register<PageToCome>("PageToCome", {
                                                 "UI/YULActivity/YULActivity_Panel_Battle_View",
                                                 "UI/YULActivity/YULActivity_Panel_Camp_View",
                                             });
}

}  // namespace G
