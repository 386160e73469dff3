#pragma once

#include "features/events/widgets/ActivityMenuRow.h"
#include "ui/BaseUIView.h"

namespace G {

class DynamicInfinityListRenderer;
class OperateBanner;
struct OperateListData;

// An activity in the menu.
struct OperateItem : ActivityMenuRow {
  void Frame() override;
  void OnRenderer() override;

 private:
  void ShowRedPoint();

  float lastStateChangeTime = 0;
};

struct OperateView : BaseUIView {
  static constexpr char kTemplate[] = "UI/OperateView/OperateView";

  Ref<Button> m_BtnClose, btnCharge;
  Ref<DynamicInfinityListRenderer> m_Dl, m_PageList;  // the menu, the gears
  Ref<OperateBanner> m_Banner;
  Ref<Text> m_DesText, m_DesText1, m_DesText2;  // the last one is the time left
  Ptr<OperateListData> curData;

  void Fields(Binder& b) override;
  void Frame() override;
  void setData(const Ptr<OperateListData>& activity);
  void Begin(const OperateListData& activity) const;  // at its first gear, with its banner

 private:
  static std::string White(std::string_view text);
};

}  // namespace G
