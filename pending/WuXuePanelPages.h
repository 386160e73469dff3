#pragma once

#include "ui/BaseUIView.h"

namespace G {

// Empty pages of the martial panel. Who builds one takes its line out.
inline void RegisterWuXuePanelPages() {
  struct PageToCome : BaseUIView {};
  engine::Register<PageToCome>("PageToCome", {
                                                 "Template/Meridians/TwelveMeridiansView",
                                                 "Template/NeiGongAssemble/NeiGongAssembleView",
                                                 "Template/WuXueStudy/WuXueStudyView",
                                                 "Template/XiuWei/XiuWeiView",
                                                 "Template/YunGong/YunGongView",
                                             });
}

}  // namespace G
