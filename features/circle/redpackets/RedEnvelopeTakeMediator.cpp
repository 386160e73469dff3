/*
 * Asks the player to confirm a packet's key and then requests the packet. A notification opens the
 * window, whose button hands the packet to Confirm; that compares the typed text with the key,
 * sends the request and closes.
 */
#include "features/circle/redpackets/RedEnvelopeTakeMediator.h"

#include "config/helpers/ShownName.h"
#include "engine/widgets/TextInput.h"
#include "features/chat/ChatProxy.h"
#include "features/circle/OwnNotes.h"
#include "features/circle/RedEnvelopeProxy.h"
#include "ui/Widgets.h"
#include "ui/input/HotKey.h"

namespace G {

void RedEnvelopeTakeView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnTake, "BtnTake");
  b.Part(inputKey, "InputKey");
  b.Part(words, "Words");
  b.Part(btnClose, "Title/CloseButton");
}

RedEnvelopeTakeMediator::RedEnvelopeTakeMediator() : WindowMediator("RedEnvelopeTakeMediator") {
  On(NotificationConstant::RED_ENVELOPE_TAKE_UI_OPEN, &RedEnvelopeTakeMediator::Show);
}

void RedEnvelopeTakeMediator::Show(const Ptr<RedEnvelopeVO>& vo) {
  view.Open({.path = RedEnvelopeTakeView::kTemplate, .animation = true}, [this, vo](RedEnvelopeTakeView& v, bool) {
    Click(v.btnTake, [this, vo] { Confirm(*vo); });
    EnterPresses(v.inputKey, v.btnTake);
    Click(v.btnClose, [this] { view.Close(true, true); });
    // Confirm strips the key in the same way, so the text filled in here passes unchanged.
    v.inputKey->SetText(WithoutBreaks(vo->key));
    // Only a packet for the world can cost something, and only while world chat has a price.
    const bool costs = vo->sendType == RedEnvelopeSendType::WORLD && ChatProxy::getWorldChatCost() > 0;
    Localize(v.words, costs ? 70003014 : 70003013, ChatProxy::getWorldChatCost());
  });
}

void RedEnvelopeTakeMediator::Confirm(const RedEnvelopeVO& vo) {
  // On a mismatch the window stays open for another try. The request below carries the key
  // unstripped.
  if (view->inputKey->GetText() != WithoutBreaks(vo.key)) return Tip(21801104);
  RedEnvelopeProxy::Instance()->takeRedEnvelope(vo.id, vo.redType, vo.sendType, vo.key);
  view.Close();
}

}  // namespace G
