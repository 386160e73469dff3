/*
 * Shows a room as a jigsaw of fragments, with a progress bar, its rewards and the two buttons that
 * draw fragments or complete the room. RefreshView sets roomVo before its three parts are drawn,
 * and ShowImagePop reads it too, so RefreshView must come first. The buttons and reward cells only
 * send requests; what changed appears with the next refresh. A drawn fragment flies to its slot
 * first, and the jigsaw is redrawn when it lands.
 */
#include "features/sidedungeons/stoneroom/StoneRoomJigsawView.h"

#include <cmath>

#include "config/helpers/ColorUtil.h"
#include "config/records/NewItemPo.h"
#include "engine/canvas/GridLayout.h"
#include "features/items/ItemProxy.h"
#include "features/items/widgets/ItemLook.h"
#include "features/role/RoleInfoProxy.h"
#include "features/sidedungeons/StoneRoomProxy.h"
#include "features/sidedungeons/stoneroom/StoneRoomTexts.h"
#include "ui/Widgets.h"
#include "ui/helpers/CUtils.h"
#include "ui/helpers/Grey.h"
#include "ui/helpers/NADUtils.h"
#include "ui/images/ExtendImage.h"
#include "ui/widgets/Claim.h"
#include "util/Text.h"

namespace G {

// The item must have a record, as the row is read without a check.
static void ShowBigIcon(ExtendImage& image, int itemId) {
  const auto item = Find<NewItemPo>(itemId);
  image.SetSprite(item->atlas.Text(), item->bigIcon.Text(), true);
}

void StoneRoomRewardCell::Fields(Binder& b) {
  b.Part(button, "");
  b.Part(txtCondition, "txtCondition");
  b.Part(txtReceive, "txtReceive");
  b.Part(imgRewardIcon, "imgRewardIcon");
  b.Part(txtRewardNum, "txtRewardNum");
}

void StoneRoomRewardCell::Created() {
  // Both shakes are made once and start paused; UpdateCell later restarts or pauses these same two
  // instead of making new ones.
  const engine::TweenOptions endless{.delay = 0.05f, .loops = -1, .thereAndBack = true, .paused = true, .kept = true};
  const auto icon = RefTo(&imgRewardIcon->Node());
  shakeScale = engine::Tween::Punch(icon, Vector3::One * 0.01f, 1, 20, 1, endless);
  shakePos = engine::Tween::Shake(icon, 1, 2, 20, 10, false, endless);
  Click(button, [this] {
    // Asked at the press and not when the handler is bound, because the cell's reward and the
    // fragments owned change in between.
    if (!CanTake()) return;
    StoneRoomProxy::SendStoneroomProgressAward(StoneRoomProxy::Instance().CurSlectStoneRoomVo()->Po->id,
                                               rewardVo.condition);
  });
}

void StoneRoomRewardCell::UpdateCell(const StoneRoomProgressReward& reward) {
  // Stored first, because CanTake below and the button's handler both read it.
  rewardVo = reward;
  txtCondition->SetText(std::to_string(reward.condition));
  ShowPart(txtReceive, StoneRoomProxy::Instance().CurSlectStoneRoomVo()->IsAwardTaken(reward.condition));
  ShowBigIcon(*imgRewardIcon, reward.itemId);
  txtRewardNum->SetText(std::to_string(reward.itemNum));
  // The icon shakes only while its reward waits to be taken.
  for (const auto& shake : {shakeScale, shakePos}) CanTake() ? shake.Restart() : shake.Pause();
}

bool StoneRoomRewardCell::CanTake() const {
  const auto room = StoneRoomProxy::Instance().CurSlectStoneRoomVo();
  // For a condition of 5, four fragments are too few and five are enough, until the reward is
  // taken.
  return room->FragmentsOwned() >= rewardVo.condition && !room->IsAwardTaken(rewardVo.condition);
}

void StoneRoomJigsawView::Fields(Binder& b) {
  constexpr int kSlots = 16;
  b.Part(txtName, "txtName");
  b.Part(goActivati, "goActivati");
  b.Part(imgRoom, "goActivati/imgRoom");
  b.Part(txtActivatiAttribute, "goActivati/txtActivatiAttribute");
  b.Part(goUnActivati, "goUnActivati");
  b.Part(imgGroup, "goUnActivati/imgGroup");
  // Slots and counts share one index: the text at i belongs to the picture at i.
  b.Parts(slots, "goUnActivati/imgGroup/imgJigsaw{0}", 1, kSlots);
  b.Parts(slotCounts, "goUnActivati/imgGroup/imgJigsaw{0}/Image/Text", 1, kSlots);
  b.Part(imgTitle, "goUnActivati/imgTitle");
  b.Part(txtUnActivatiAttribute, "goUnActivati/txtUnActivatiAttribute");
  b.Part(imgPsb, "imgPsbBg/imgPsb");
  b.Parts(rewards, "imgPsbBg/imgPsb/reward{0}", 1, 2);
  b.Part(txtPsbNum, "txtPsbNum");
  b.Part(imgCurrency, "imgCurrency");
  b.Part(txtCurrencyNum, "txtCurrencyNum");
  b.Part(txtCost, "txtCost");
  b.Part(btnDigInto, "btnDigInto");
  b.Part(btnUnderstand, "btnUnderstand");
  b.Part(txtUnderstand, "btnUnderstand/Text");
  b.Part(popHolder, "StoneRoomPop");
  b.Part(imgPop, "StoneRoomPop/imgPop");
}

void StoneRoomJigsawView::Created() {
  HideParts(popHolder);
  Click(btnDigInto, [] {
    // Passing true lets the check tell the player what is missing; the request goes out only if it
    // succeeds.
    if (StoneRoomProxy::Instance().GetIsCanDigInto(true)) StoneRoomProxy::Instance().SendStoneroomRandom();
  });
  ClickEnabled(btnUnderstand, [] { StoneRoomProxy::Instance().SendStoneroomDelve(); });
}

void StoneRoomJigsawView::RefreshView() {
  roomVo = StoneRoomProxy::Instance().CurSlectStoneRoomVo();
  txtName->SetText(roomVo->Po->Name());
  RefreshJigSawView();
  RefreshRewardView();
  RefreshBtnView();
}

void StoneRoomJigsawView::RefreshJigSawView() const {
  const StoneroomPo& room = *roomVo->Po;
  const bool whole = roomVo->IsDelved();
  goActivati->SetActive(whole);
  goUnActivati->SetActive(!whole);
  (whole ? txtActivatiAttribute : txtUnActivatiAttribute)
      ->SetText(StoneRoomAttributes(room.GetListAward(MyRole().clan), " +"));
  // A completed room is one picture, so the fragments needn't be drawn.
  if (whole) return imgRoom->SetSprite(room.roomIcon.Text(), room.roomIcon.Text());
  imgTitle->SetSprite(kStoneRoomTitles, room.titlePic1.Text());
  ShowFragments();
}

void StoneRoomJigsawView::ShowFragments() const {
  const int count = roomVo->FragmentsInAll();
  // The fragments form a square as large as the whole picture: with 9 of them the root is 3, and a
  // picture 600 wide gives cells of 200. The check keeps a room without fragments from dividing by
  // zero.
  if (count > 0) imgGroup->cellSize = imgRoom->Node().Rect()->SizeDelta() / std::sqrt(static_cast<float>(count));
  FillCells(slots, count, [this](ExtendImage& slot, int i) {
    // The index runs up to FragmentsInAll, so ListFragment must have at least that many entries.
    const int fragment = roomVo->Po->ListFragment().at(i), owned = roomVo->CountOf(fragment);
    ItemIcon(RefTo(&slot), fragment);
    SetDisabled(RefTo(&slot), owned < 1);
    slot.SetColor(ColorUtil::IntToColor(owned < 1 ? 0x929292 : 0xFFFFFF));
    slotCounts.at(i)->SetText(std::to_string(owned));
    slotCounts.at(i)->SetColor(ColorUtil::IntToColor(owned < 1 ? 0xF1FFE2 : 0xC3FF82));
  });
}

void StoneRoomJigsawView::RefreshRewardView() const {
  const auto& steps = roomVo->Po->ListProgress();
  const float height = imgPsb->Node().Rect()->Height();
  FillCells(rewards, static_cast<int>(steps.size()), [&](StoneRoomRewardCell& cell, int i) {
    cell.UpdateCell(steps.at(i));
    const float share = NADUtils::GetProgressBarValue(steps.at(i).condition, roomVo->FragmentsInAll());
    // Places the reward along the bar, measured from its middle: a share of 0.25 on a height of
    // 400 gives (0.25 - 0.5) * 400 = -100, a quarter of the way up.
    cell.Node().Transform().SetLocalPosition({0, (share - 0.5f) * height, 0});
  });
}

void StoneRoomJigsawView::RefreshBtnView() const {
  const bool delved = roomVo->IsDelved();
  // A completed room counts as having all its fragments, whatever FragmentsOwned says, so its bar
  // is full.
  const int all = roomVo->FragmentsInAll(), owned = delved ? all : roomVo->FragmentsOwned();
  imgPsb->SetFillAmount(NADUtils::GetProgressBarValue(owned, all));
  txtPsbNum->SetText(Format("{0}/{1}", owned, all));
  // Just one of the buttons shows at a time: at 7/9 the one to dig, with its price, and at 9/9 the
  // one to understand.
  ShowPart(btnDigInto, owned < all);
  ShowPart(txtCost, owned < all);
  ShowPart(btnUnderstand, owned >= all);
  Localize(txtUnderstand, delved ? 19911164 : 19911163);
  // Once the room is completed the button stays in sight with another text, but can't be pressed
  // again.
  EnableButton(btnUnderstand, !delved);
  ShowCost();
}

void StoneRoomJigsawView::ShowCost() const {
  const bool affordable = StoneRoomProxy::Instance().GetIsCanDigInto(false);
  SetGrey(btnDigInto, !affordable);  // a press tells what is missing
  const auto& cost = roomVo->Po->ListActiveCost();
  std::vector<std::string> prices;
  for (const auto& each : cost) prices.push_back(CUtils::GetItemName(each.itemId) + std::to_string(each.itemCount));
  Localize(txtCost, 12905114, text::Join(prices, "、"));
  // The price text lists the whole cost, but the currency shown is the first entry alone, so an
  // empty cost has to stop here.
  if (cost.empty()) return;
  ShowBigIcon(*imgCurrency, cost.front().itemId);
  txtCurrencyNum->SetText(std::to_string(ItemProxy::Instance()->GetParcelItemNumByID(cost.front().itemId)));
  txtCurrencyNum->SetColor(ColorUtil::IntToColor(affordable ? 0x4A415E : 0xFF002F));
}

void StoneRoomJigsawView::ShowImagePop(const msg::S2CStoneroomRandom& data) {
  const auto& fragments = roomVo->Po->ListFragment();
  const auto found = std::ranges::find(fragments, data.stoneroomFragmentMsg->fragmentId);
  // At1 counts from 1: a fragment found at index 2 asks for slot 3. A fragment beyond the bound
  // slots gives null, and the next line drops it.
  const auto slot = At1(slots, static_cast<int>(found - fragments.begin()) + 1, nullptr);
  if (found == fragments.end() || !slot) return;
  const auto item = Find<NewItemPo>(*found);
  const auto fly = [this, slot] { FlyTo(slot->Node().Transform().Position()); };
  // The flight is handed over as a callback, so that it starts with the new picture in place, and
  // is bound to this view being alive.
  ShowSprite(imgPop, item->atlas.Text(), item->icon.Text(), true, WhenAlive(RefTo(this), fly));
}

void StoneRoomJigsawView::FlyTo(Vector3 slot) {
  const auto picture = RefTo(&imgPop->Node());
  // An earlier flight must end first, or its landing would hide the holder in the middle of the
  // new one.
  flight_.Kill();
  popHolder->Transform().SetLocalScale(Vector3::One);
  // The last flight left the holder at its slot, so it goes back to the start. The picture begins
  // at scale zero, to grow from nothing.
  popHolder->Transform().SetLocalPosition({});
  popHolder->SetActive(true);
  picture->Transform().SetLocalPosition({});
  picture->Transform().SetLocalScale({});
  const auto land = [this] {
    HideParts(popHolder);
    // Redrawn only now, so that the slot's count changes as the picture reaches it.
    RefreshJigSawView();
  };
  // The picture grows for 0.4 seconds and then travels for 0.6, so land runs after one second.
  flight_ = engine::Sequence()
                .Append(engine::Tween::Scale(picture, Vector3::One, 0.4f))
                .Append(engine::Tween::Move(popHolder, slot, 0.6f))
                .Call(WhenAlive(RefTo(this), land));
}

}  // namespace G
