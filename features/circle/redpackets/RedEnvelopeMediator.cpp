/*
 * Runs the window that lists red packets, with one tab for the world and one for the guild. The
 * packets live in RedEnvelopeProxy and are fetched anew for each full refresh. The guild toggle
 * alone decides which list is drawn, so it has to be right before refreshView runs. Pressing a
 * packet asks the proxy to take it or leads to its details, and the two send buttons lead to the
 * sending window.
 */
#include "features/circle/redpackets/RedEnvelopeMediator.h"

#include "features/circle/CircleNotes.h"
#include "features/circle/OwnNotes.h"
#include "features/circle/RedEnvelopeProxy.h"
#include "ui/Widgets.h"

namespace G {

RedEnvelopeMediator::RedEnvelopeMediator() : WindowMediator("RedEnvelopeMediator") {
  On(NotificationConstant::RED_ENVELOPE_UI_OPEN, &RedEnvelopeMediator::showView);
  On(NotificationConstant::RED_ENVELOPE_UPDATE_ALL, &RedEnvelopeMediator::refreshView, When::Live);
  On(NotificationConstant::RED_ENVELOPE_UPDATE_ONE, &RedEnvelopeMediator::OnUpdateOne, When::Live);
}

void RedEnvelopeMediator::showView(RedEnvelopeSendType type) {
  view.Open({.path = RedEnvelopeView::kTemplate, .history = true, .animation = true},
            [this, type](RedEnvelopeView& v, bool fresh) {
              // bindEvent adds listeners, and a second run on the same view would make each press
              // count twice.
              if (fresh) bindEvent();
              // Set quietly, so that the tabs' own listeners don't refresh too: the one call below
              // draws the list. Any type but GUILD lands on the world tab.
              v.tgWorld->SetQuietly(type != RedEnvelopeSendType::GUILD);
              v.tgGuild->SetQuietly(type == RedEnvelopeSendType::GUILD);
              refreshView();
            });
}

void RedEnvelopeMediator::bindEvent() {
  Click(view->btnClose, [this] { view.Close(true, true); });
  Click(view->btnWorld, [this] { OpenSending(RedEnvelopeSendType::WORLD); });
  Click(view->btnGuild, [this] { OpenSending(RedEnvelopeSendType::GUILD); });
  view->onRedEnvelopeItemClick.Add(&onRedEnvelopeItemClick);
  view->onRedEnvelopeDetailClick.Add(&onDetailClick);
  for (const auto& tab : {view->tgWorld, view->tgGuild}) {
    tab->changed.Add([this](bool on) {
      // A change of tab turns one toggle off and the other on. Only the latter may draw, or the
      // list would be filled twice.
      if (on) refreshView();
    });
  }
}

void RedEnvelopeMediator::refreshView() {
  const auto model = RedEnvelopeProxy::Instance();
  view->showRedEnvelope(view->tgGuild->IsOn() ? model->getGuidRedEnveloped() : model->getWorldRedEnveloped());
}

void RedEnvelopeMediator::OnUpdateOne(const Ptr<RedEnvelopeVO>& vo) {
  if (vo) view->refreshOne(*vo);
}

void RedEnvelopeMediator::onRedEnvelopeItemClick(int id) {
  const auto model = RedEnvelopeProxy::Instance();
  const auto vo = model->getRedEnvelop(id);
  // Only a packet known to be taken leads to its details. One that the proxy doesn't find is still
  // asked for.
  if (vo && vo->status == RedEnvelopeStateType::ALREADYTAKE) return onDetailClick(id);
  model->takeRedEnvelope(id);
}

void RedEnvelopeMediator::onDetailClick(int id) {
  const auto vo = RedEnvelopeProxy::Instance()->getRedEnvelop(id);
  // The details are built from the packet itself, so without it there is nothing to open.
  if (!vo) return;
  SendNotification(
      NotificationConstant::RED_ENVELOPE_DETAIL_UI_OPEN,
      New<RedEnvelopDetailVo>(vo->redType, vo->Words(), vo->owner, vo->best, vo->worst, vo->listPlayer, vo->costItem));
}

// On the tab on which the packet will lie.
void RedEnvelopeMediator::OpenSending(RedEnvelopeSendType target) {
  (target == RedEnvelopeSendType::GUILD ? view->tgGuild : view->tgWorld)->SetOn(true);
  // Has to be set before the note goes out, which carries only the packet's type: the sending
  // window reads its target from the proxy as it opens.
  RedEnvelopeProxy::Instance()->sendType = target;
  SendNotification(NotificationConstant::RED_ENVELOPE_SEND_UI_OPEN, RedEnvelopeType::NORMAL);
}

}  // namespace G
