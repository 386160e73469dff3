#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"
#include "util/DateTime.h"

namespace G {

class NewGangProxy;

struct GangLingzhu_BoxView : BaseUIView {
  static constexpr char kTemplate[] = "UI/GangLingzhu/BoxPanel";

  Ref<SceneNode> Image_BG, Image_BG1, Text_left, Text_Right;
  Ref<Text> Text_lzmz;                // the title
  Ref<Text> Text_bhlz, Text_jlxybbx;  // the time to the end and to the next wave
  Ref<Text> Text_bxbc, Text_bxffwb;   // the wave, and that it was the last
  Ref<Text> Text_bxsysl;              // the boxes left

  void Fields(Binder& b) override;
  void Created() override;
};

// The waves of treasure boxes that follow the fight against the guild's bosses.
class GangLingZhu_BoxMediator : public WindowMediator<GangLingzhu_BoxView> {
 public:
  GangLingZhu_BoxMediator();

 private:
  static constexpr char kEndTimer[] = "GuildLingZhuEndTimer", kBoxTimer[] = "GuildBoxEndTimer";

  static void Follow(const char* timer, const Ref<Text>& label, int NewGangProxy::*seconds);

  void ShowView();
  void Fill() const;
  void ShowFrame(bool show);
  void Close();
};

}  // namespace G
