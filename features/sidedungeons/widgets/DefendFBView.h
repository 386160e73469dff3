#pragma once

#include <optional>

#include "features/dungeons/DungeonData.h"
#include "ui/Window.h"

namespace G {

// In a dungeon of waves against a guarded NPC: its health, the wave, and the time to the next one.
class DefendFBView : public Component {
 public:
  static constexpr char kTemplate[] = "Template/Main/DefendFBView";

  Ref<Text> Text_Boss, Text_Wave, Text_Num, Text_Time, Text_Finish;

  void UpdateUI(const DungeonGuardData& data);
  void Clear();  // until the first report of the next defence

 protected:
  void Fields(Binder& b) override;
  void Frame() override;

 private:
  std::optional<DungeonGuardData> mData;
  float time = 0;  // when it came
};

// The same for a defence in the open world.
class DefendFBNewView : public Component {
 public:
  static constexpr char kTemplate[] = "Template/Main/DefendFBNewView";

  Ref<Text> Text_Boss, Text_Prompt;
  Ref<Image> Image_Hp;

  // Neither does anything inside a dungeon.
  void Show(const DefendDungeonNewData& data);
  void Hide();

 protected:
  void Fields(Binder& b) override;
};

}  // namespace G
