/*
 * Binds the nodes of the settlement window, lets its owner fill in figures, a count line and item
 * cells, and plays the entrance. Fields ties the members to the template and has to run first,
 * because the other methods use them without a check. The entrance begins from Started and takes
 * its end positions and scales from the template, so the filling methods don't affect it.
 */
#include "features/dungeons/settlement/MainDungeonWuZhengQinAccountView.h"

#include "engine/canvas/FadeGroup.h"
#include "features/items/widgets/ItemCell.h"
#include "ui/Widgets.h"

namespace G {

void MainDungeonWuZhengQinAccountView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(tran_BG_1, "Bg_1");
  b.Part(tran_BG_0, "Bg_0");
  b.Part(tran_BG_2, "Image_TongGuan");
  b.Part(Text_TianGangDiSha, "Bg_0/Text_TianGangDiSha");
  b.Part(TimeCount, "Bg_0/TimeCount");
  b.Part(Text_Time, "Bg_0/TimeCount/Text_Time");
  b.Part(Text_CountToday, "Bg_0/TimeCount/Text (1)");
  b.Part(Text_Count, "Bg_0/TimeCount/Text_Count");
  // The names in the template count from 1, so index 0 holds Image_AwardIcon_1, in step with
  // Text_Value below.
  b.Parts(Image_AwardIcon, "Bg_0/Receive/Image_AwardIcon_{0}", 1, 3);
  b.Part(Text_Value.at(0), "Bg_0/Receive/Image_AwardIcon_1/Text_Value_1");
  b.Part(Text_Value.at(1), "Bg_0/Receive/Image_AwardIcon_2/Text_Value_2");
  b.Part(Text_Value.at(2), "Bg_0/Receive/Image_AwardIcon_3/Text_Value_3");
  b.Part(AwardItem, "Bg_0/AwardItem");
}

// Takes an index from 0 to 2; at() throws beyond that. It turns its icon on and leaves the others
// as they are.
void MainDungeonWuZhengQinAccountView::ShowFigure(int index, int amount) {
  Image_AwardIcon.at(index)->SetActive(true);
  Text_Value.at(index)->SetText(std::to_string(amount));
}

void MainDungeonWuZhengQinAccountView::ShowCount(const Str& count) {
  ShowPart(Text_CountToday, !count.None());
  ShowPart(Text_Count, !count.None());
  Text_Count->SetText(count.Text());
}

// Adds one more cell with each call and removes none. The test is for the presence of an amount,
// so a 0 still goes through UpdateItemCell2.
void MainDungeonWuZhengQinAccountView::AddSlot(int itemId, std::optional<int> amount) {
  constexpr float kScale = 0.6f;
  const auto cell = ItemCell::Create();
  amount ? cell->UpdateItemCell2(itemId, *amount) : cell->UpdateItemCell(itemId);
  cell->Node().SetParent(AwardItem, false);
  cell->Node().Transform().SetLocalScale({kScale, kScale, kScale});
}

// The boards slide in from the left, and the stamp comes down on them.
void MainDungeonWuZhengQinAccountView::PlayAni() {
  constexpr float kSeconds = 0.5f, kSlide = 100, kStampDelay = 0.1f, kStampFade = 1;
  for (const auto& board : {tran_BG_0, tran_BG_1}) {
    SceneNode& node = board->Node();
    // Read before the shift, since it is where the slide ends: a board at x 40 starts at -60 and
    // comes back to 40.
    const Vector3 home = node.Transform().LocalPosition();
    node.Transform().SetLocalPosition(home - Vector3{kSlide, 0, 0});
    Tween::MoveLocal(RefTo(&node), home, kSeconds);
  }
  Tween::Fade(tran_BG_0, 1, kSeconds);
  tran_BG_1->alpha = 1;
  Tween::RotateLocal(RefTo(&tran_BG_1->Node()), {}, kSeconds);

  SceneNode& stamp = tran_BG_2->Node();
  const Vector3 scale = stamp.Transform().LocalScale();
  // The stamp shrinks from this size to the scale saved above. With the delay the shrinking ends
  // after 0.6 seconds, the fade after 1.1.
  stamp.Transform().SetLocalScale({4, 4, 1});
  Tween::Scale(RefTo(&stamp), scale, kSeconds, {.delay = kStampDelay});
  Tween::Fade(tran_BG_2, 1, kStampFade, {.delay = kStampDelay});
}

}  // namespace G
