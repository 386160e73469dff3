/*
 * Shows how a defence against waves stands, in two widgets. DefendFBView keeps the last report and
 * the moment it came, and Frame counts down from these, so the clock runs on between reports.
 * DefendFBNewView keeps nothing and writes each report straight into its parts.
 */
#include "features/sidedungeons/widgets/DefendFBView.h"

#include "config/records/DungeonPo.h"
#include "config/records/NewMonsterPo.h"
#include "features/dungeons/MainDungeonProxy.h"
#include "ui/Widgets.h"
#include "ui/helpers/KitLite.h"
#include "util/Numbers.h"
#include "world/scene/SceneController.h"

namespace G {

void DefendFBView::Fields(Binder& b) {
  b.Part(Text_Boss, "Text_Boss");
  b.Part(Text_Wave, "Text_Wave");
  b.Part(Text_Num, "Text_Num");
  b.Part(Text_Time, "Next/Text_Time");
  b.Part(Text_Finish, "Text_Finish");
}

void DefendFBView::UpdateUI(const DungeonGuardData& data) {
  mData = data;
  time = Clock::Time();
  Text_Boss->SetText(Format("{0}%", data.NpcBlood));
  Text_Wave->SetText(Format("{0}/{1}", data.wave, data.groups));
  Text_Num->SetText(std::to_string(data.monsterCount));
  // Draws the countdown at once, so the old time does not stand until the next frame.
  Frame();
}

void DefendFBView::Clear() {
  // Without a report Frame returns early; otherwise it would fill the emptied texts again.
  mData.reset();
  for (const auto& text : {Text_Boss, Text_Wave, Text_Num, Text_Time, Text_Finish}) text->SetText("");
}

void DefendFBView::Frame() {
  if (!mData) return;
  // The maximum stops the countdown at 0: with nextTime 30, 12 passed leave 18, and 35 passed
  // leave 0.
  const int passed = ToInt(Clock::Time() - time), left = std::max(mData->nextTime, passed) - passed;
  const bool lastHasCome = left == 0 && mData->wave == mData->groups;
  // Hides the parent, so whatever stands beside the time goes with it.
  Text_Time->Node().Parent()->SetActive(!lastHasCome);
  Text_Time->SetText(KitLite::GetTimeFormatFS(left, false));
  Text_Finish->SetText(lastHasCome ? Localized(21801479) : "");
}

void DefendFBNewView::Fields(Binder& b) {
  b.Part(Text_Boss, "Text_Boss");
  b.Part(Image_Hp, "Image_Hp");
  b.Part(Text_Prompt, "Text_Prompt");
}

void DefendFBNewView::Show(const DefendDungeonNewData& data) {
  constexpr float kFullWidth = 124;
  if (SceneController::isInDungeon) return;
  Node().SetActive(true);
  const auto dungeon = MainDungeonProxy::Instance()->GetCurDungeonPo();
  if (!dungeon) return;
  if (const auto guarded = Find<NewMonsterPo>(dungeon->losePara1)) {
    Text_Boss->SetText(guarded->name());
    auto& bar = Image_Hp->Node().NeedRect();
    // NpcBlood is a percentage: 50 makes the bar 62 wide out of 124. The height is kept.
    bar.SetSizeDelta({static_cast<float>(data.NpcBlood) / 100 * kFullWidth, bar.SizeDelta().y});
  }
  Localize(Text_Prompt, 22500629, data.monsterCount, data.wave, data.allWave);
}

void DefendFBNewView::Hide() {
  if (!SceneController::isInDungeon) Node().SetActive(false);
}

}  // namespace G
