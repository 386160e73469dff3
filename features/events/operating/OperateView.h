#pragma once

#include "ui/BaseUIView.h"
#include "ui/lists/DynamicInfinityItem.h"

namespace G {

class DynamicInfinityListRenderer;
class OperateBanner;
struct OperateListData;

// An activity in the menu.
struct OperateItem : DynamicInfinityItem {
  Ref<SceneNode> m_GoFrame, m_GoArrow, m_GoRedPoint;
  Ref<Image> m_ImgIcon;
  Ref<Text> m_TxtName;

  void Fields(Binder& b) override;
  void Created() override;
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
  void ShowGears(const OperateListData& activity) const;

 private:
  static std::string White(std::string_view text);
};

}  // namespace G
