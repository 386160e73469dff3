/*
 * Runs the window in which the player makes up a red packet: its type, the number of shares, the
 * gold and the words. The type sets the limits of both amounts and is kept in the view, from which
 * onSendClick reads it. Digits come as notes from a small keyboard, and each note names the field
 * it is meant for. The target is taken from the proxy, so whoever opens the window has to set it
 * there first.
 */
#include "features/circle/redpackets/RedEnvelopeSendMediator.h"

#include "engine/widgets/TextInput.h"
#include "features/circle/CircleNotes.h"
#include "features/circle/OwnNotes.h"
#include "features/circle/RedEnvelopeProxy.h"
#include "ui/UiNotes.h"
#include "ui/Widgets.h"
#include "util/Utf16.h"

namespace G {

RedEnvelopeSendMediator::RedEnvelopeSendMediator() : WindowMediator("RedEnvelopeSendMediator") {
  On(NotificationConstant::RED_ENVELOPE_SEND_UI_OPEN, &RedEnvelopeSendMediator::showView);
  On(NotificationConstant::SMALL_KEYBOARD_VIEW_SEND, &RedEnvelopeSendMediator::OnKeyboard, When::Live);
  On(NotificationConstant::RED_ENVELOPE_SEND_UI_CLOSE, &RedEnvelopeSendMediator::hideView);
}

void RedEnvelopeSendMediator::showView(RedEnvelopeType type) {
  view.Open({.path = RedEnvelopeSendView::kTemplate, .history = true, .animation = true},
            [this, type](RedEnvelopeSendView& v, bool fresh) {
              const auto model = RedEnvelopeProxy::Instance();
              // Listeners are added and not replaced, so this may run only once for each view.
              if (fresh) Bind();
              v.redType = type;
              v.setToggle(type);
              setConstraint(v.redType);
              v.setSendType(model->sendType);
              v.ShowMoney();
              // A welfare packet chosen earlier must not carry over, so each opening starts from
              // index 0.
              model->setWillSendWelfareIndex(0);
            });
}

void RedEnvelopeSendMediator::hideView() { view.Close(true, true); }

void RedEnvelopeSendMediator::Bind() {
  Click(view->btnSend, [this] { onSendClick(); });
  Click(view->btnClose, [this] { hideView(); });
  Click(view->num->field, [this] { OpenKeyboard(*view->num, KeySources::RED_ENVELOPE_NUM); });
  Click(view->gold->field, [this] { OpenKeyboard(*view->gold, KeySources::RED_ENVELOPE_VALUE); });
  // World and guild have a set of tabs each, but the same types behind them. The target isn't
  // touched here.
  for (const auto& side : {view->world, view->guild}) {
    BindTab(*side.normal, RedEnvelopeType::NORMAL);
    BindTab(*side.luck, RedEnvelopeType::LUCK);
    BindTab(*side.key, RedEnvelopeType::KEY);
  }
  BindTab(*view->tgWelfare, RedEnvelopeType::WELFARE);
}

void RedEnvelopeSendMediator::BindTab(Toggle& tab, RedEnvelopeType type) {
  tab.changed.Add([this, type](bool on) {
    if (on) setViewByType(type);
  });
}

void RedEnvelopeSendMediator::setViewByType(RedEnvelopeType type) {
  const bool welfare = type == RedEnvelopeType::WELFARE;
  setConstraint(type);
  view->redType = type;
  view->ShowMoney();
  // The layouts are switched as a pair, so one of them is always active. The welfare rows are made
  // only when they are about to be seen.
  view->normalLayout->SetActive(!welfare);
  view->welfareLayout->SetActive(welfare);
  if (welfare) ShowWelfare();
}

void RedEnvelopeSendMediator::setConstraint(RedEnvelopeType type) {
  view->num->Limit(RedEnvelopeProxy::getMinNumByType(type), RedEnvelopeProxy::getMaxNumByType(type));
  // Only the minimum of the gold depends on the type, its maximum is one for all. The shares have
  // both by type.
  view->gold->Limit(RedEnvelopeProxy::getMinGoldByType(type), RedEnvelopeSendView::MaxGold);
  view->hint->SetText(RedEnvelopeProxy::DefaultWords(type));
}

void RedEnvelopeSendMediator::ShowWelfare() {
  const auto model = RedEnvelopeProxy::Instance();
  view->ShowWelfare(model->listRedEnvelopeWelfare);
  for (const auto& entry : view->listItemView) {
    // The index is copied into the listener, which then no longer needs the entry.
    entry->toggle->changed.Add([model, idx = entry->data->idx](bool on) {
      if (on) model->setWillSendWelfareIndex(idx);
    });
  }
  model->setWillSendWelfareIndex(0);
}

void RedEnvelopeSendMediator::OpenKeyboard(const RedEnvelopeAmount& amount, KeySources source) {
  // Counts the digits typed since the keyboard opened, so that the first one replaces the old
  // amount instead of being added to it.
  inputcount = 0;
  amount.Node().ToLast();  // the keyboard hangs there, over the rows below
  // The name sent along comes back with each key, and OnKeyboard tells by it which field to
  // change.
  SendNotification(NotificationConstant::SMALL_KEYBOARD_VIEW_SHOW, amount.keyboardAnchor, EnumName(source));
}

void RedEnvelopeSendMediator::OnKeyboard(SmallKeyboardKeyValue::KeyValue key, const Str& source) {
  const bool shares = source == EnumName(KeySources::RED_ENVELOPE_NUM);
  // Keys typed for any other field are left alone.
  if (!shares && !(source == EnumName(KeySources::RED_ENVELOPE_VALUE))) return;
  Type(shares ? *view->num : *view->gold, key);
  view->ShowMoney();
}

// The amount may be too small until the player confirms it.
void RedEnvelopeSendMediator::Type(RedEnvelopeAmount& amount, SmallKeyboardKeyValue::KeyValue key) {
  using enum SmallKeyboardKeyValue::KeyValue;
  if (key == Back) {
    // Integer division drops the last digit: 128 gives 12, to which the lower bound is then
    // applied.
    amount.Set(std::max(RedEnvelopeProxy::getMinNumByType(view->redType), amount.Value() / 10));
  } else if (key == Sure) {
    amount.Clamp();
  } else if (key >= Zero && key <= Nine) {
    // Needs the keys Zero to Nine to have the values 0 to 9.
    const int digit = static_cast<int>(key);
    // Adding nine times the amount and the digit makes it ten times as large plus the digit: 12
    // and then 5 gives 12 + 108 + 5 = 125.
    ++inputcount == 1 ? amount.Set(digit) : amount.Add(amount.Value() * 9 + digit);
  }
}

void RedEnvelopeSendMediator::onSendClick() {
  constexpr int kLongest = 20;
  const std::string& words = view->input->GetText();
  // Counts UTF-16 units, so an emoji outside the basic plane takes two of the 20. Words that are
  // too long send nothing and leave the window open for changes.
  if (u16::Length(words) > kLongest) {
    return PopTips::ShowPopTips(Localized(21801102) + std::to_string(kLongest) + Localized(21801103));
  }
  view->num->Clamp();  // a keyboard that was left doesn't. Gold isn't raised: nobody pays more than he has typed
  RedEnvelopeProxy::Instance()->sendRedEnvelope(view->redType, view->num->Value(), view->gold->Value(), words);
}

}  // namespace G
