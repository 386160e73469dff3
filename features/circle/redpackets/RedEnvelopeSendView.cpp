/*
 * Binds the widgets of the red packet sending window and turns presses on its plus and minus
 * steppers into amounts kept within limits. A stepper changes its RedEnvelopeAmount, then
 * ShowMoney works out the shown sum from both amounts and redType. The steppers of both amounts
 * share pressed and lastTime, which tell a tap from a hold. Welfare packets go another way:
 * ShowWelfare rebuilds the list from copies of a prototype, and each copy counts down its own
 * expiry in Frame.
 */
#include "features/circle/redpackets/RedEnvelopeSendView.h"

#include "config/StaticGroup.h"
#include "config/helpers/GameApp.h"
#include "config/records/NewItemPo.h"
#include "engine/scene/Clock.h"
#include "engine/widgets/TextInput.h"
#include "engine/widgets/ToggleGroup.h"
#include "features/items/widgets/ItemLook.h"
#include "ui/Widgets.h"
#include "ui/helpers/SceneNodeUtility.h"
#include "ui/input/PressEventTriggers.h"
#include "util/Text.h"

namespace G {

void RedEnvelopeAmount::Fields(Binder& b) {
  b.Part(field, "Field");
  b.Part(text, "Field/Text");
  b.Part(minus, "Minus");
  b.Part(plus, "Plus");
  b.Part(keyboardAnchor, "Keyboard");
}

// A zero leaves both value and text as they were, which keeps ShowMoney from dividing by 0 shares.
// The limits aren't checked here: Add, Subtract and Clamp apply them before they call this.
void RedEnvelopeAmount::Set(int value) {
  if (value == 0) return;
  value_ = value;
  text->SetText(std::to_string(value));
}

// Until this has run both limits are 0, so a step either way ends in Set(0) and changes nothing.
void RedEnvelopeAmount::Limit(int least, int most) {
  least_ = least;
  most_ = most;
  Set(least);
}

void RedEnvelopeAmount::Add(int step) {
  // With a most of 100 and a step of 10, 95 is cut from 105 to 100 and 90 lands on 100 exactly;
  // both show the tip.
  if (value_ + step >= most_) Tip(21801654);
  Set(std::min(most_, value_ + step));
}

void RedEnvelopeAmount::Subtract(int step) {
  // Steps count from the current value and don't round: from 1, a step of 10 up gives 11, and one
  // down gives 1 again, with the tip.
  if (value_ - step <= least_) Tip(21801653);
  Set(std::max(least_, value_ - step));
}

void RedEnvelopeWelfareItemView::Fields(Binder& b) {
  b.Part(toggle, "");
  b.Part(frame, "Frame");
  b.Part(icon, "Frame/Icon");
  b.Part(txtName, "TxtName");
  b.Part(txtTime, "TxtTime");
  b.Part(txtCount, "TxtCount");
}

void RedEnvelopeWelfareItemView::showView(const Ptr<RedEnvelopeWelfareVO>& vo) {
  data = vo;
  // Without a row for the award, the icon and frame stay as the prototype has them.
  if (const auto award = Find<NewItemPo>(vo->awardIcon)) {
    ShowSprite(icon, award->atlas.Text(), award->icon.Text());
    ItemLook({}, frame, award);
  }
  txtCount->SetText(Localized(21801655) + std::to_string(vo->awardNum) + Localized(21800204));
  if (const auto packet = Find<NewItemPo>(text::Int(vo->awardItem))) txtName->SetText(packet->name());
}

void RedEnvelopeWelfareItemView::Frame() {
  updateTime += Clock::DeltaTime();
  // While there is no data the sum keeps growing, so the time appears on the first frame after
  // showView and then about once a second.
  if (updateTime < 1 || !data) return;
  updateTime = 0;
  // The server time is divided by 1000 to match expireTime, which is in seconds. An expired packet
  // stays at 00:00:00 instead of going negative.
  const std::int64_t left = std::max<std::int64_t>(data->expireTime - GameApp::getServerTime() / 1000, 0);
  // 3725 seconds left give 01:02:05. The hours don't wrap at a day, so 90000 seconds give
  // 25:00:00.
  txtTime->SetText(Format("{0:00}:{1:00}:{2:00}", left / 3600, left / 60 % 60, left % 60));
}

void RedEnvelopeSendView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  // Both sides name their children alike, so a tab added to one must exist under the other too.
  for (const auto& [side, name] : {std::pair{&world, "World"}, {&guild, "Guild"}}) {
    b.Part(side->background, Format("Bg{0}", name));
    b.Part(side->tabs, Format("Tabs{0}", name));
    b.Part(side->luck, Format("Tabs{0}/Luck", name));
    b.Part(side->normal, Format("Tabs{0}/Normal", name));
    b.Part(side->key, Format("Tabs{0}/Key", name));
  }
  b.Part(tgWelfare, "TabsGuild/Welfare");
  b.Part(btnSend, "BtnSend");
  b.Part(btnClose, "Title/CloseButton");
  b.Part(normalLayout, "Normal");
  b.Part(num, "Normal/Num");
  b.Part(gold, "Normal/Gold");
  b.Part(input, "Normal/Input");
  b.Part(hint, "Normal/Input/Placeholder");
  b.Part(txtMoneyLabel, "Normal/Money/Label");
  b.Part(txtMoney, "Normal/Money/Value");
  b.Part(welfareLayout, "Welfare");
  b.Part(welfareList, "Welfare/Scroll View/Viewport/Content");
  b.Part(welfareHint, "Welfare/Hint");
  b.Part(welfareItem, "Prototypes/WelfareItem");
}

void RedEnvelopeSendView::Created() {
  BaseUIView::Created();
  BindSteppers(num, 10);
  BindSteppers(gold, 100);
}

void RedEnvelopeSendView::setToggle(RedEnvelopeType type) {
  using enum RedEnvelopeType;
  if (type == WELFARE) return tgWelfare->SetOn(true);
  // Both sides are switched, so setSendType can swap them without losing the choice. Whatever is
  // neither NORMAL nor KEY counts as luck here.
  for (const Side& side : {world, guild})
    (type == NORMAL ? side.normal : type == KEY ? side.key : side.luck)->SetOn(true);
}

void RedEnvelopeSendView::setSendType(RedEnvelopeSendType type) {
  const bool toGuild = type == RedEnvelopeSendType::GUILD;
  for (const auto& part : {world.tabs, world.background}) part->SetActive(!toGuild);
  for (const auto& part : {guild.tabs, guild.background}) part->SetActive(toGuild);
}

void RedEnvelopeSendView::ShowMoney() {
  using enum RedEnvelopeType;
  if (redType != NORMAL && redType != LUCK && redType != KEY) return;
  const bool even = redType == NORMAL;
  Localize(txtMoneyLabel, even ? 21801652 : 21801651);
  // An even packet shows the copper of one share, the others the whole sum. Multiplying before
  // dividing matters: 1 gold in 10 shares would otherwise be 0. What doesn't divide evenly is
  // dropped.
  txtMoney->SetText(std::to_string(gold->Value() * kCopperPerGold / (even ? num->Value() : 1)));
}

void RedEnvelopeSendView::ShowWelfare(const std::vector<Ptr<RedEnvelopeWelfareVO>>& list) {
  const auto content = RefTo(&welfareList->Node());
  SceneNodeUtility::removeAllChild(content);
  listItemView.clear();
  for (const auto& vo : list) {
    // Entries are appended in the order of the list, so an index into listItemView fits the list
    // as well.
    const auto entry = SceneNode::Copy(RefTo(&welfareItem->Node()), content)->Get<RedEnvelopeWelfareItemView>();
    entry->toggle->SetGroup(welfareList);
    entry->showView(vo);
    listItemView.push_back(entry);
  }
  welfareHint->SetActive(list.empty());
}

void RedEnvelopeSendView::BindSteppers(const Ref<RedEnvelopeAmount>& amount, int step) {
  // The lambdas copy the Ref, since the parameter is a reference that is gone by the time of a
  // press.
  BindStepper(*amount->minus, [amount, step] { amount->Subtract(step); });
  BindStepper(*amount->plus, [amount, step] { amount->Add(step); });
}

// A tap steps once, on release. Holding steps twice a second, and the release after such a step adds nothing.
void RedEnvelopeSendView::BindStepper(LongPressEventTrigger& stepper, const std::function<void()>& change) {
  constexpr float kRepeat = 0.5f;
  const auto step = [this, change] {
    change();
    ShowMoney();
  };
  // Setting the last step 0.25 seconds back lets the first held step come after 0.25 seconds,
  // while later ones are 0.5 apart.
  stepper.onStart.Add([this] { lastTime = Clock::Time() - kRepeat / 2; });  // an unhurried tap is still one
  stepper.onLeave.Add([this, step] {
    // The exchange reads and clears the flag at once, so the next press starts as a tap again.
    if (!std::exchange(pressed, false)) step();
  });
  stepper.onLongPress.Add([this, step] {
    if (Clock::Time() - lastTime <= kRepeat) return;
    pressed = true;
    lastTime = Clock::Time();
    step();
  });
}

}  // namespace G
