#pragma once

#include "ui/Window.h"
#include "ui/lists/DynamicInfinityItem.h"

namespace G {

class DynamicInfinityListRenderer;
class ExtendImage;

// A missed activity, with the time that is left to find it back. Nothing is taken for a token yet.
class Welfare_AwardFindItem : public DynamicInfinityItem {
 public:
  Ref<ExtendImage> icon;
  Ref<Text> text_Name, text_Time;
  Ref<Button> btn_FreeFind, btn_TokenFind, btn_GetWay;
  Ref<SceneNode> get;
  Ref<SceneNode> text_ymfzh, text_ylpzh;  // found back for free, and for a token

  static std::string GetTime(std::int64_t seconds);  // in its two largest units
  void OnRenderer() override;

 protected:
  void Fields(Binder& b) override;

 private:
  void ShowActivity(int retrieveId);
  void ShowTime();
  void Time();

  std::int64_t time = 0;
};

struct Welfare_AwardFindPanel : BaseUIView {
  static constexpr char kTemplate[] = "UI/Welfare/Welfare_AwardFindPanel";

  Ref<DynamicInfinityListRenderer> list;

  void Fields(Binder& b) override;
};

// The activity hall's page of missed activities.
class Welfare_AwardFindMediator : public WindowMediator<Welfare_AwardFindPanel> {
 public:
  Welfare_AwardFindMediator();

 private:
  void Show(const Ref<SceneNode>& page);
  void Fill();
};

}  // namespace G
